#include "text/ui/lobby/LobbyTableEntity.h"

#include <QStringList>

#include "rules/util/CommonMethod.h"
#include "rules/util/KillGameConst.h"

static constexpr int kLongestInfo = 1000;  // what comes behind is no table's

LobbyTableEntity::LobbyTableEntity(const QString& tableInfoStr) {
  const QStringList fields = tableInfoStr.left(kLongestInfo).split('_');
  const auto isSet = [&fields](int field) { return fields.value(field) == "1"; };
  tableId = fields.value(0);
  tableType = fields.value(1);
  fastFlag = isSet(2);
  lowScore = CommonMethod::wholeNumber(fields.value(3));
  passwordFlag = isSet(4);
  sitPlayerCount = CommonMethod::wholeNumber(fields.value(5));
  maxPlayerCount = fields.value(6);
  gameStart = fields.value(7);
  // 8 and 9 are the roles of a custom table, which only the table itself shows.
  vipFlag = isSet(10);
  ipFlag = isSet(11);
  jinYanFlag = isSet(12);
}

int LobbyTableEntity::seatCount() const {
  const int limit = CommonMethod::wholeNumber(maxPlayerCount), chairs = KillGameConst::TABLE_SEAT_COUNT;
  return limit > 0 ? std::min(limit, chairs) : chairs;
}
