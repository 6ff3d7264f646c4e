#pragma once
// Which member function handles which message of a server: {"UserJoinTable", &Table::userJoinTableToClient}.
#include "rules/socketdata/ServerMessage.h"

template <class Owner>
struct MessageHandlers : QHash<QString, void (Owner::*)(const ServerMessage&)> {
  using QHash<QString, void (Owner::*)(const ServerMessage&)>::QHash;

  // False for a message that is none of the owner's.
  bool handle(Owner& owner, const ServerMessage& message) const {
    const auto handler = this->value(message.type);
    if (handler) (owner.*handler)(message);
    return handler;
  }
};
