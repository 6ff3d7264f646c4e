#pragma once
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

// The small close button at a window's corner. It takes touches as large as a fingertip.
class CloseBtnUI : public ThreeStatusWithNoteCommonBtnUI {
 public:
  explicit CloseBtnUI(const QString& package) : ThreeStatusWithNoteCommonBtnUI({package, "CloseBtnPic"}) {
    constexpr double kFingertip = 80;
    setTouchMargin((kFingertip - width()) / 2);
    setLeadsBack(true);
  }
};
