#pragma once
// Every message of the game server and the common server that the main client understands.
#include "rules/socketdata/ServerMessage.h"

struct XmlDataHelper {
  static const ServerMessageTypes& types();
  // Nothing for what it does not know: from the common server that is a message for the family module.
  static std::optional<ServerMessage> dateHelper(const QString& xml) { return types().read(xml); }
};
