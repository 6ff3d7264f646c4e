#pragma once
// The messages of the common server that only the clans understand.
#include "rules/socketdata/ServerMessage.h"

namespace family {

struct XmlDataHelper {
  static std::optional<ServerMessage> dateHelper(const QString& xml);
};

}  // namespace family
