#pragma once
#include "widgets/DialogUI.h"

// The settings panel: one button that says whether the sound is on, and switches it. Raises
// "ClickShengYinBtnEvent" when the player wants silence and "ClickJingYinBtnEvent" when he wants to hear
// again; whoever switches the sound then shows the other button.
class SheDingUI : public DialogUI {
 public:
  SheDingUI();
  void showShengYinBtn(bool flg);  // true: the sound is on

 private:
  ThreeStatusWithNoteCommonBtnUI shengYinBtn_, jingYinBtn_;
};
