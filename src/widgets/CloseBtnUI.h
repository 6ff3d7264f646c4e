#pragma once
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

// The button that closes a window, mostly an X at its corner. It takes touches as large as a fingertip.
struct CloseBtnUI : ThreeStatusWithNoteCommonBtnUI {
  explicit CloseBtnUI(const QString& package) : CloseBtnUI(ButtonPictures{package, "CloseBtnPic"}) {}
  explicit CloseBtnUI(const ButtonPictures& pictures) : ThreeStatusWithNoteCommonBtnUI(pictures) {
    constexpr double kFingertip = 80;
    setTouchMargin((kFingertip - width()) / 2);
    setLeadsBack(true);
  }
};
