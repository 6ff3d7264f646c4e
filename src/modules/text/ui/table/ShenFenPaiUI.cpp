/*
 * Finds the roles that a kind of table deals and shows a card for each in a row. The cards are
 * rebuilt only when the list of roles changes. Their places are worked out then, and again on
 * coming to the screen, because the step depends on the stage.
 */
#include "text/ui/table/ShenFenPaiUI.h"

#include <cmath>

#include "platform/view/Stage.h"
#include "rules/table/GameRole.h"
#include "rules/util/GameClientConst.h"

namespace {
constexpr double kStep = 29;

QList<int> rolesOf(const QString& tableType, const QString& userDefined) {
  if (tableType == GameClientConst::GameRoom_Type_4 || tableType == GameClientConst::GameRoom_Type_7 ||
      GameClientConst::getTableNameByTableType(tableType).isEmpty())
    return {};
  if (tableType != GameClientConst::GameRoom_Type_USER_DEFINED) {
    const GameClientConst::Roles& roles = GameClientConst::getShenFenListByGameType(tableType);
    return {roles.begin(), roles.end()};
  }
  QList<int> roles;
  // Reads at most as many roles as there are seats. The number of commas plus one is the number of
  // parts, which keeps first() within the list: "1,2,3" has two commas and three parts. A part
  // that is not a number reads as 0.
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

ShenFenPaiUI::ShenFenPaiUI() {
  ignoreTouches();
  listen(kCameOnScreen, this, &ShenFenPaiUI::layOut);
}

void ShenFenPaiUI::showShenFenPaiByTableType(const QString& tableType, const QString& userDefinedShenFen) {
  const QList<int> roles = rolesOf(tableType, userDefinedShenFen);
  if (roles == roles_) return;
  roles_ = roles;
  cards_.clear();
  for (const int role : roles) {
    // A deque does not move its elements when it grows at the end, so the cards already added stay
    // valid.
    cards_.emplace_back("text", cardOf(role));
    add(cards_.back());
  }
  layOut();
}

// On whole pixels of the screen that it has come to, so that all gaps are alike.
void ShenFenPaiUI::layOut() {
  // The size of one screen pixel in stage units, or 1 while there is no stage to measure.
  const double pixel = stage() && !stage()->pixels().isEmpty()
                           ? double(stage()->size().width()) / stage()->pixels().width()
                           : 1;
  // Rounds the step down to whole pixels. A stage 960 wide on 1440 pixels has pixels of 2/3; 29
  // units are 43.5 of them, so the step is 43 pixels, or about 28.67 units.
  const double step = std::floor(kStep / pixel) * pixel;
  for (size_t i = 0; i < cards_.size(); ++i) cards_[i].setX(step * double(i));
}
