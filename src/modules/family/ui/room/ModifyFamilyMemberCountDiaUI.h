#pragma once
#include "family/ui/room/MoneyTextUI.h"
#include "widgets/DialogUI.h"

namespace family {

// What the next grade of the clan brings and costs: room for more members. Raises
// "UpgradeFamilyMemberCountEvent".
class ModifyFamilyMemberCountDiaUI : public DialogUI {
 public:
  ModifyFamilyMemberCountDiaUI();
  void showAllInfo(int grade);  // of the clan now

 private:
  TextField currentTotal_, upgradeTotal_;
  Picture totals_{"family", "ModifyFamilyMemberCountTextBGPic"};  // an arrow between both
  MoneyTextUI money_, silver_;
  ThreeStatusWithNoteCommonBtnUI upgradeBtn_;
};

}  // namespace family
