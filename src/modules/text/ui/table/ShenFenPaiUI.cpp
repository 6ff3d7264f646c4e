#include "text/ui/table/ShenFenPaiUI.h"

#include "rules/table/GameRole.h"
#include "rules/util/GameClientConst.h"

namespace {
constexpr double kCardWidth = 28;

QList<int> rolesOf(const QString& tableType, const QString& userDefined) {
  if (tableType == GameClientConst::GameRoom_Type_4 || tableType == GameClientConst::GameRoom_Type_7 ||
      GameClientConst::getTableNameByTableType(tableType).isEmpty())
    return {};
  if (tableType != GameClientConst::GameRoom_Type_USER_DEFINED) {
    const GameClientConst::Roles& roles = GameClientConst::getShenFenListByGameType(tableType);
    return {roles.begin(), roles.end()};
  }
  QList<int> roles;
  for (const QString& role : userDefined.split(',').first(
           std::min<qsizetype>(KillGameConst::TABLE_SEAT_COUNT, userDefined.count(',') + 1)))
    roles += role.toInt();
  return roles;
}
}  // namespace

QString ShenFenPaiUI::cardOf(int role) {
  const QString sign = GameRole::of(role).sign;
  return sign.isEmpty() ? QString() : QString("ShenFenPai%1Pic").arg(sign);
}

void ShenFenPaiUI::showShenFenPaiByTableType(const QString& tableType, const QString& userDefinedShenFen) {
  const QList<int> roles = rolesOf(tableType, userDefinedShenFen);
  if (roles == roles_) return;
  roles_ = roles;
  cards_.clear();
  for (const int role : roles) {
    Picture& card = cards_.emplace_back("text", cardOf(role));
    card.setX(kCardWidth * double(cards_.size() - 1));
    add(card);
  }
}
