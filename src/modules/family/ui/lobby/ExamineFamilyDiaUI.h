#pragma once
#include "family/entity/Answers.h"
#include "terms/Terms.h"
#include "widgets/DialogUI.h"
#include "widgets/LineUI.h"
#include "widgets/PortraitUI.h"

namespace family {

// A clan that still looks for founders, as each of them sees it: who is there, and how many days are left.
// Its leader may fill the empty places with diamonds (QuickCreateFamilyEvent), the others may leave
// ("ClickJieChuBtnFun"). It has no close button, since its founders have nothing else here.
class ExamineFamilyDiaUI : public DialogUI {
 public:
  ExamineFamilyDiaUI();
  void showCreatingMemberList(const CreatingFamily& family, bool isCreateUser);

 private:
  void quickCreate();

  int needMoney_ = 0;
  PortraitUI leaderPic_;
  LineUI name_, leader_, count_, days_;
  TextField note_;
  std::array<std::unique_ptr<PortraitUI>, terms::FOUNDERS> founders_;
  ThreeStatusWithNoteCommonBtnUI jiechuBtn_, quickCreateBtn_;
};

}  // namespace family
