#pragma once
#include "family/ui/lobby/DailyStarUI.h"
#include "widgets/ReturnBtnUI.h"

namespace family {

// The ground on which all screens of the clans stand: the way out, the star of the day in the clan's lobby,
// and the strip that tells a player that a clan still has to answer him. Raises "ClickGoBackBtnEvent" and
// "ClickJieChuBtnFun", which withdraws the application.
class FamilyPane : public Sprite {
 public:
  FamilyPane();

  void showFamilyUI() { add(dailyStarUI); }
  void removeFamilyUI() { remove(dailyStarUI); }
  void showPending(const QString& familyname);
  void removeApplyWaitUI() { remove(applyWaitUI_); }

  DailyStarUI dailyStarUI;

 private:
  Picture xingKongBG_{"family", "XingKongBG"};
  ReturnBtnUI goBackBtn_{{"family", "PresidentRoomReturnBtnPic"}};
  Sprite applyWaitUI_;
  Picture pendingBG_{"family", "PendingBG"};
  TextField pendingText_;
  ThreeStatusWithNoteCommonBtnUI cancelBtn_;
};

}  // namespace family
