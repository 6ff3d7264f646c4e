#pragma once
#include "platform/view/InputField.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

// The first step of a new player: a name, and male or female. Raises "CheckRegisterName".
class RegisterNameUI : public Sprite {
 public:
  RegisterNameUI();
  void initRegisterFun();  // no name, male
  QString getNickname() const { return nickname_.text(); }
  void setNickname(const QString& nickname) { nickname_.setText(nickname); }
  int getChoseSex() const { return sex_; }  // 0 male, 1 female

 private:
  void choose(int sex);

  Picture nicknameTip_{"text", "RegisterNicknameTipPic"}, nicknameBG_{"text", "RegisterNicknameInputBGPic"},
      prompt_{"text", "RegisterPromptPic"}, sexTip_{"text", "RegisterSexTipPic"},
      maleFigure_{"text", "RegisterMaleFigurePic"}, femaleFigure_{"text", "RegisterFemaleFigurePic"};
  InputField nickname_;
  ThreeStatusWithNoteCommonBtnUI maleBtn_, femaleBtn_, okBtn_, resetBtn_;
  int sex_ = 0;
};
