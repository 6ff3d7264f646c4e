#include "text/ui/table/GameExpandDiaUI.h"

#include "rules/CommonEventName.h"
#include "rules/util/KillGameConst.h"

GameExpandDiaUI::GameExpandDiaUI()
    : sheZhiBtn_({"text", "SheZhiBtnPic", Hover::Pressed}),
      helpBtn_({"text", "HelpBtnPic", Hover::Pressed}),
      jieSuanBtn_({"text", "GameJieSuanBtnPic", Hover::Pressed}),
      vipInviteBtn_({"text", "VipInviteNormalBtn", Hover::Pressed}) {
  add(shade_);
  const double width = shade_.width(), height = shade_.height();
  int eighth = 1;
  for (Sprite* button : Sprites{&sheZhiBtn_, &helpBtn_, &jieSuanBtn_, &vipInviteBtn_}) {
    button->moveTo(std::trunc(width * eighth / 8 - button->width() / 2),
                   std::trunc((height - button->height()) / 2));
    add(*button);
    eighth += 2;
  }
  const QString& click = CommonEventName::CommonBtnClickEvent;
  sheZhiBtn_.listen(click, this, [this] { raise("ClickSheZhiBtnEvent"); });
  helpBtn_.listen(click, this, [this] { raise("ClickHelpBtnEvent"); });
  jieSuanBtn_.listen(click, this, [this] { raise("ClickGameJieSuanBtnEvent"); });
  vipInviteBtn_.listen(click, this, &GameExpandDiaUI::invite);
}

void GameExpandDiaUI::setVipInvite(bool isAllowed) {
  if (isAllowed == isAllowed_) return;
  isAllowed_ = isAllowed;
  again_.stop();
  showVipInviteBtn(isAllowed);
}

void GameExpandDiaUI::showVipInviteBtn(bool isEnabled) {
  isEnabled ? vipInviteBtn_.showNomalBtn() : vipInviteBtn_.showDisBtn();
  raise("VipInviteChanged");
}

void GameExpandDiaUI::invite() {
  showVipInviteBtn(false);
  again_.once(KillGameConst::INTERVAL_DURATION);
  raise("ClickVIPInviteBtnEvent");
}
