/*
 * Lays four buttons on a shade and passes their clicks on as events. A click on the invitation
 * locks that button until the timer again_ runs out, which then unlocks it if isAllowed_ still
 * holds.
 */
#include "text/ui/table/GameExpandDiaUI.h"

#include "rules/util/KillGameConst.h"

GameExpandDiaUI::GameExpandDiaUI()
    : sheZhiBtn_({"text", "SheZhiBtnPic", Hover::Pressed}),
      helpBtn_({"text", "HelpBtnPic", Hover::Pressed}),
      jieSuanBtn_({"text", "GameJieSuanBtnPic", Hover::Pressed}),
      vipInviteBtn_({"text", "VipInviteNormalBtn", Hover::Pressed}) {
  add(shade_);
  const double width = shade_.width(), height = shade_.height();
  // The centres lie at 1, 3, 5 and 7 eighths of the width: for 720 at 90, 270, 450 and 630.
  int eighth = 1;
  for (Sprite* button : Sprites{&sheZhiBtn_, &helpBtn_, &jieSuanBtn_, &vipInviteBtn_}) {
    button->moveTo(std::trunc(width * eighth / 8 - button->width() / 2),
                   std::trunc((height - button->height()) / 2));
    add(*button);
    eighth += 2;
  }
  sheZhiBtn_.onClick(this, "ClickSheZhiBtnEvent");
  helpBtn_.onClick(this, "ClickHelpBtnEvent");
  jieSuanBtn_.onClick(this, "ClickGameJieSuanBtnEvent");
  vipInviteBtn_.onClick(this, &GameExpandDiaUI::invite);
}

void GameExpandDiaUI::setVipInvite(bool isAllowed) {
  // Repeating the same permission must not cut a running wait short.
  if (isAllowed == isAllowed_) return;
  isAllowed_ = isAllowed;
  // A real change ends the wait and takes effect at once.
  again_.stop();
  showVipInviteBtn(isAllowed);
}

void GameExpandDiaUI::showVipInviteBtn(bool isEnabled) {
  vipInviteBtn_.setEnabled(isEnabled);
  raise("VipInviteChanged");
}

void GameExpandDiaUI::invite() {
  showVipInviteBtn(false);
  again_.once(KillGameConst::INTERVAL_DURATION);
  raise("ClickVIPInviteBtnEvent");
}
