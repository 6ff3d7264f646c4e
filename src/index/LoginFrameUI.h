#pragma once
#include "index/LoginTextUI.h"

// Name, password, the remember-password box and the two buttons of the login screen. It only shows and
// collects; the login screen answers "ClickLoginBtn", "ClickZhuCeBtn", "SavePassWord" and
// "CancelSavePassWord". Touching a field opens the sheet to type on.
class LoginFrameUI : public Sprite {
 public:
  LoginFrameUI();

  QString getUsername() const { return userName_.text(); }
  QString getPassword() const { return password_.text(); }
  void setUsername(const QString& text) { userName_.setText(text); }
  void setPassword(const QString& text) { password_.setText(text); }
  void showSavePassBtn();     // the box unticked
  void showSavePassSelBtn();  // ticked

 private:
  void openSheet(LoginTextUI::FocusType focusType);
  void closeSheet();

  Picture input_{"index", "LoginInputBGPic"};
  LoginUsernameInputTextUI userName_;
  LoginPasswordInputTextUI password_;
  Picture savePassBtn_{"index", "SavePassBtnPic"};
  Picture savePassSelBtn_{"index", "SavePassSelBtnPic"};
  ThreeStatusWithNoteCommonBtnUI zhuCeBtn_{
      {"index", "ZhuCeBtnPic", "ZhuCeClickBtnPic", "ZhuCeClickBtnPic", {}}};
  ThreeStatusWithNoteCommonBtnUI loginBtn_{
      {"index", "LoginBtnPic", "LoginClickBtnPic", "LoginClickBtnPic", {}}};
  LoginTextUI sheet_;
};
