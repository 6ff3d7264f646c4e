#include "text/ui/popup/SheDingUI.h"

#include "rules/CommonEventName.h"

namespace {
constexpr QPointF kToggle(350, 144);  // on the panel
}

SheDingUI::SheDingUI()
    : DialogUI({.background = "ShengYinSetIconPic"}),
      shengYinBtn_({"text", "ShengYinBtnPic"}),
      jingYinBtn_({"text", "JingYinBtnPic"}) {
  addCloseButton();
  closeBtn_.listen(CommonEventName::CommonBtnClickEvent, this, [this] { removeFromParent(); });
  for (Sprite* toggle : {&shengYinBtn_, &jingYinBtn_})
    toggle->moveTo(background_.x() + kToggle.x(), background_.y() + kToggle.y());
  shengYinBtn_.listen(CommonEventName::CommonBtnClickEvent, this, [this] { raise("ClickShengYinBtnEvent"); });
  jingYinBtn_.listen(CommonEventName::CommonBtnClickEvent, this, [this] { raise("ClickJingYinBtnEvent"); });
}

void SheDingUI::showShengYinBtn(bool flg) {
  remove(flg ? jingYinBtn_ : shengYinBtn_);
  add(flg ? shengYinBtn_ : jingYinBtn_);
}
