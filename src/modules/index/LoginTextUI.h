#pragma once
#include "index/LoginInputTextUI.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"
#include "widgets/TransparentShelterUI.h"

// The sheet over the login screen on which name and password are typed, above the soft keyboard. It raises
// "UpdateUserNameTextEvent" and "UpdatePasswdTextEvent" when a field has been left, "RemoveLoginTextUIEvent"
// for a tap beside the fields and "ClickStartGameBtn".
class LoginTextUI : public Sprite {
 public:
  enum FocusType { UserName = 0, Passwd = 1 };

  LoginTextUI();
  void setFoucs(FocusType focusType);
  void removeFoucs();

  LoginFieldsUI fields;

 private:
  void clickStart();

  TransparentShelterUI shade_;
  Picture dialog_{"index", "LoginDiaBGPic"};
  ThreeStatusWithNoteCommonBtnUI startBtn_{{"index", "StartGameBtnPic"}};
};
