#pragma once
#include "index/LoginInputTextUI.h"
#include "platform/core/Http.h"
#include "platform/view/TextField.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

// The form on which a new account is made, over the village of the login screen. It raises
// "ClickZhuCeReturnBtn", and "ZhuCeSuccess" when the web server has made the account.
class ZhuCeUI : public Sprite {
 public:
  ZhuCeUI();
  void initZhuCeInfo();
  QString getUsername() const { return userName_.text(); }
  QString getPassword1() const { return password1_.text(); }

 private:
  void clickConfirm();
  void readAnswer(const QByteArray& body);
  void failed();

  Picture background_{"index", "ZhuCeBGPic"};
  ThreeStatusWithNoteCommonBtnUI returnBtn_{{"index", "ZhuCeReturnBtn"}};
  ThreeStatusWithNoteCommonBtnUI confirmBtn_{{"index", "ZhuCeQueDingBtn"}};
  LoginUsernameInputTextUI userName_;
  LoginPasswordInputTextUI password1_, password2_{"Password again"};
  TextField hint_;
  HttpRequest request_;
};
