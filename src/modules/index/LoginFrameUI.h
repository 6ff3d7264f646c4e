#pragma once
#include "index/LoginTextUI.h"

// Name, password, the remember-password box and the two buttons of the login screen. It only shows and
// collects; the login screen answers "ClickLoginBtn", "ClickZhuCeBtn", "SavePassWord" and
// "CancelSavePassWord". Touching a field opens the sheet to type on.
class LoginFrameUI : public Sprite {
 public:
  LoginFrameUI();

  QString getUsername() const { return fields_.userName.text(); }
  QString getPassword() const { return fields_.passwd.text(); }
  void setUsername(const QString& text) { fields_.userName.setText(text); }
  void setPassword(const QString& text) { fields_.passwd.setText(text); }
  void showSavePassBtn();     // the box unticked
  void showSavePassSelBtn();  // ticked

 private:
  void openSheet(LoginTextUI::FocusType focusType);
  void closeSheet();

  Sprite form_;  // all but the sheet
  Picture background_{"index", "LoginFormBGPic"};
  LoginFieldsUI fields_;
  Picture savePassBtn_{"index", "SavePassBtnPic"};
  Picture savePassSelBtn_{"index", "SavePassSelBtnPic"};
  ThreeStatusWithNoteCommonBtnUI loginBtn_{{"index", "LoginBtnPic", Hover::Pressed}};
  ThreeStatusWithNoteCommonBtnUI zhuCeBtn_{{"index", "ZhuCeBtnPic", Hover::Pressed}};
  LoginTextUI sheet_;
};
