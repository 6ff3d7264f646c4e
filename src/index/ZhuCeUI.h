#pragma once
#include "index/LoginInputTextUI.h"
#include "platform/core/Http.h"
#include "platform/view/Picture.h"
#include "platform/view/TextField.h"

// The screen on which a new account is made. It raises "ClickZhuCeReturnBtn", and "ZhuCeSuccess" when the web
// server has made the account.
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
  Picture returnBtn_{"index", "ZhuCeReturnBtn"};
  Picture confirmBtn_{"index", "ZhuCeQueDingBtn"};
  LoginUsernameInputTextUI userName_;
  LoginPasswordInputTextUI password1_, password2_;
  TextField hint_;
  HttpRequest request_;
};
