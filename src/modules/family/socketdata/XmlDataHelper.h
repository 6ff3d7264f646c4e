#pragma once
// The messages of the common server that only the clans understand.
#include "rules/socketdata/ServerMessage.h"

namespace family {

struct XmlDataHelper {
  static const ServerMessageTypes& types();
  static std::optional<ServerMessage> dateHelper(const QString& xml) { return types().read(xml); }
};

}  // namespace family
