#pragma once
#include "platform/view/InputField.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"
#include "widgets/TransparentShelterUI.h"

// Where a player who has just died writes his last words, with a clock that fills up while he may. Raises
// "SendYiYanEvent".
class YiYanInputDiaUI : public Sprite {
 public:
  YiYanInputDiaUI();
  void begin();  // an empty line and an empty clock
  void playTimerMC(double angle);
  QString getInputText() const { return input_.text(); }

 private:
  TransparentShelterUI shade_;
  Picture background_{"text", "YiYanInputDiaBGPic"};
  Sprite clock_;
  Shape sector_, hand_;
  Picture circle_{"text", "YiYanInputDiaTimerCirclePic"};
  Picture field_{"text", "YiYanInputDiaTFBGPic"};
  ThreeStatusWithNoteCommonBtnUI sendBtn_;
  InputField input_;
};
