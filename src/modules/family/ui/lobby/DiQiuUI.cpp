/*
 * Lays out the clan's lobby and turns clicks on its buttons into named events for the owner. The
 * three doors also get a PressAndHold through addDoor(), which shows a shared tip over the door
 * being held. removeTip() ends that again when the finger lifts, slides off or the lobby leaves
 * the screen. The owner writes the head counts straight into the public strings, and they are read
 * only when a tip appears.
 */
#include "family/ui/lobby/DiQiuUI.h"

#include "rules/ApplicationConst.h"

namespace family {

namespace {
constexpr QPointF kGlobe(60, 250), kGoOn(452, 633);
constexpr QPointF kHuiZhangShi(74, 426), kDaTing(210, 233), kBank(495, 312);
constexpr QPointF kLables(10, 122);
constexpr double kValueGap = 10, kValueWidth = 200, kLineGap = 7, kMargin = 10, kMembersLower = 30;
constexpr int kHoldTime = 500;

// Counts come as text: "1" gives "1 People" and "2" gives "2 Peoples". Text that is not a number
// counts as 0 and takes the first form.
QString people(const QString& count) { return count + (count.toInt() > 1 ? " Peoples" : " People"); }
}  // namespace

DiQiuUI::DiQiuUI()
    : meiLi_({.size = 26, .color = QColor(0xFF5EB9), .bold = true}, kValueWidth),
      rank_({.size = 26, .color = QColor(0x00F7F5), .bold = true}, kValueWidth),
      huiZhangShiBtn_({"family", "HuiZhangShiNormalBtn"}),
      daTingBtn_({"family", "DaTingNormalBtn"}),
      bankBtn_({"family", "BankNormalBtn"}),
      paiHangBtn_({"family", "FamilyPaiHangNormalBtn"}),
      familyMemberBtn_({"family", "FamilyMemberNormalBtnPic"}),
      gaoShiBtn_({"family", "GaoShiBtnPic"}),
      leaveFamilyBtn_({"family", "LeaveFamilyBtnPic"}) {
  constexpr double width = ApplicationConst::SCREEN_WIDTH, bottom = ApplicationConst::SCREEN_HEIGHT - kMargin;
  // Rows are stacked by the real heights of the pictures: the rank label stands 7 below the charm
  // label, and the buttons 7 below the rank label. The values start 10 to the right of the charm
  // label, so a new label picture moves its neighbours along.
  const double rankY = kLables.y() + familyTotalMeiLiLable_.height() + kLineGap;
  const double valueX = kLables.x() + familyTotalMeiLiLable_.width() + kValueGap;
  const double buttonsY = rankY + familyRankLable_.height() + kLineGap;
  arrange(
      {{diQiuBG_, kGlobe},
       {huiZhangShiBtn_, kHuiZhangShi},
       {daTingBtn_, kDaTing},
       {bankBtn_, kBank},
       {goOnBtn_, kGoOn},
       {familyTotalMeiLiLable_, kLables},
       {familyRankLable_, {kLables.x(), rankY}},
       {meiLi_, {valueX, kLables.y()}},
       {rank_, {valueX, rankY}},
       {paiHangBtn_, {kMargin, buttonsY}},
       {familyMemberBtn_, {width - familyMemberBtn_.width() - kMargin, buttonsY - kMembersLower}},
       {gaoShiBtn_, {kMargin, bottom - gaoShiBtn_.height()}},
       {leaveFamilyBtn_, {width - leaveFamilyBtn_.width() - kMargin, bottom - leaveFamilyBtn_.height()}}});
  setTakesTouches(false);
  // These pictures only decorate, and some may overlap the doors, so they must not catch the
  // touches meant for the buttons.
  for (Picture* picture : {&diQiuBG_, &goOnBtn_, &familyTotalMeiLiLable_, &familyRankLable_})
    picture->ignoreTouches();

  huiZhangShiBtn_.onClick(this, "ClickPresidentRoomBtnEvent");
  daTingBtn_.onClick(this, "ClickMemberRestRoomBtnEvent");
  bankBtn_.onClick(this, "ClickFamilyBankBtnEvent");
  paiHangBtn_.onClick(this, "ClickPaiHangEvent");
  familyMemberBtn_.onClick(this, "ClickFamilyMemberBtnEvent");
  gaoShiBtn_.onClick(this, "ClickGaoShiBtnEvent");
  leaveFamilyBtn_.onClick(this, "ClickUserLeaveFamilyEvent");

  // The lambda reads the count at the moment of the tip, so a changed number needs no call to
  // refresh it.
  addDoor(huiZhangShiBtn_, [this] { return "Leader's Room\n" + huiZhangShiNumber + " People"; });
  addDoor(daTingBtn_, [this] { return "Rest Room\n" + people(xiuXiShiNumber); });
  addDoor(bankBtn_, [this] { return "Bank\n" + people(bankNumber); });
  listen(kWentOffScreen, this, &DiQiuUI::removeTip);
}

void DiQiuUI::addDoor(ThreeStatusWithNoteCommonBtnUI& door, std::function<QString()> explain) {
  // The door is captured by reference and must outlive its hold, which it does as a member of this
  // class. The explanation is copied, since the argument ends with this call.
  holds_.push_back(std::make_unique<PressAndHold>(door, kHoldTime, [this, &door, explain] {
    add(tip_);
    tip_.showOver(door, explain());
  }));
  for (const QString& end : {touch::kUp, touch::kLeave}) door.listen(end, this, &DiQiuUI::removeTip);
}

void DiQiuUI::removeTip() {
  // All holds are stopped, not just the one that fired. A hold still short of its 500 would
  // otherwise bring up the tip after the finger had gone.
  for (const auto& hold : holds_) hold->stop();
  remove(tip_);
}

void DiQiuUI::setRankTextValue(const QString& num, const QString& strength) {
  rank_.setText(num);
  meiLi_.setText(strength);
}

}  // namespace family
