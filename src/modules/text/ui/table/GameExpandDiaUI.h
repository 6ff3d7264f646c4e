#pragma once
#include "platform/core/Clock.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"
#include "widgets/TransparentShelterUI.h"

// What else the player may do at the table: settings, the manual, the last results, and calling VIPs to an
// empty seat, which he can repeat after a while. Raises "ClickSheZhiBtnEvent", "ClickHelpBtnEvent",
// "ClickGameJieSuanBtnEvent" and "ClickVIPInviteBtnEvent", and "VipInviteChanged" when that one comes or
// goes.
class GameExpandDiaUI : public Sprite {
 public:
  GameExpandDiaUI();
  void setVipInvite(bool isAllowed);
  bool canInvite() const { return vipInviteBtn_.getFlg(); }

 private:
  void showVipInviteBtn(bool isEnabled);
  void invite();

  TransparentShelterUI shade_{720, 263};
  ThreeStatusWithNoteCommonBtnUI sheZhiBtn_, helpBtn_, jieSuanBtn_, vipInviteBtn_;
  bool isAllowed_ = false;
  Timer again_{[this] { showVipInviteBtn(isAllowed_); }};
};
