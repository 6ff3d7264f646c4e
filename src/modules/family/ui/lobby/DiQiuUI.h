#pragma once
#include "widgets/LineUI.h"
#include "widgets/PressAndHold.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"
#include "widgets/TipTextUI.h"

namespace family {

// The lobby of a clan: its little world with the doors to the leader's room, the rest room and the bank, what
// the clan is worth, and what else a member can do here. A finger that rests on a door learns how many people
// are behind it. Raises "ClickPresidentRoomBtnEvent", "ClickMemberRestRoomBtnEvent",
// "ClickFamilyBankBtnEvent", "ClickPaiHangEvent", "ClickFamilyMemberBtnEvent", "ClickGaoShiBtnEvent" and
// "ClickUserLeaveFamilyEvent".
class DiQiuUI : public Sprite {
 public:
  DiQiuUI();
  void setRankTextValue(const QString& num, const QString& strength);

  QString huiZhangShiNumber = "0", xiuXiShiNumber = "0", bankNumber = "0";  // of people in the three rooms

 private:
  void addDoor(ThreeStatusWithNoteCommonBtnUI& door, std::function<QString()> explain);
  void removeTip();

  Picture diQiuBG_{"family", "DiQiuBG"}, goOnBtn_{"family", "GoOnNormalBtn"},
      familyTotalMeiLiLable_{"family", "FamilyTotalMeiLiLable"},
      familyRankLable_{"family", "FamilyRankLable"};
  LineUI meiLi_, rank_;
  ThreeStatusWithNoteCommonBtnUI huiZhangShiBtn_, daTingBtn_, bankBtn_;
  ThreeStatusWithNoteCommonBtnUI paiHangBtn_, familyMemberBtn_, gaoShiBtn_, leaveFamilyBtn_;
  std::vector<std::unique_ptr<PressAndHold>> holds_;  // of the doors
  TipTextUI tip_;
};

}  // namespace family
