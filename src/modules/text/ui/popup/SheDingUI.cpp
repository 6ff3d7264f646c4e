/*
 * Puts two toggle buttons on the same spot and keeps one of them on the panel, so that a click
 * raises the event of the button on show.
 */
#include "text/ui/popup/SheDingUI.h"

namespace {
constexpr QPointF kToggle(350, 144);  // on the panel
}

SheDingUI::SheDingUI()
    : DialogUI({.background = "ShengYinSetIconPic"}),
      shengYinBtn_({"text", "ShengYinBtnPic"}),
      jingYinBtn_({"text", "JingYinBtnPic"}) {
  addCloseButton();
  for (Sprite* toggle : {&shengYinBtn_, &jingYinBtn_})
    toggle->moveTo(background_.x() + kToggle.x(), background_.y() + kToggle.y());
  shengYinBtn_.onClick(this, "ClickShengYinBtnEvent");
  jingYinBtn_.onClick(this, "ClickJingYinBtnEvent");
}

void SheDingUI::showShengYinBtn(bool flg) {
  // The constructor adds neither button, so the panel has no toggle until this is called.
  remove(flg ? jingYinBtn_ : shengYinBtn_);
  add(flg ? shengYinBtn_ : jingYinBtn_);
}
