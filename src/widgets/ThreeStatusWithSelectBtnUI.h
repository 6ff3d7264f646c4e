#pragma once
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

// The picture button of tabs, choices and simple actions: normal, selected, disabled. A click changes no
// picture: the owner selects one of a row and shows the others as normal. A selected button still raises its
// "CommonBtnClickEvent".
class ThreeStatusWithSelectBtnUI : public ButtonUI {
 public:
  explicit ThreeStatusWithSelectBtnUI(const ButtonPictures& pictures);

  void showNomalBtn();  // these two also enable
  void showSelBtn();
  void showDisBtn();  // and disable; nothing without a disabled picture
  void setEnabled(bool isEnabled) { isEnabled ? showNomalBtn() : showDisBtn(); }
  void removeAllBtn() { removeAll(); }
  bool getFlg() const { return flg_; }
  void lookPressed(bool pressed) override { Sprite::lookPressed(pressed && flg_); }

 private:
  void showOnly(Picture& picture);
  void mouseClickBtn();

  Picture nomalBtn_, selBtn_, disBtn_;
  bool flg_ = false;
};
