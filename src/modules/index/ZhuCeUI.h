#pragma once
#include "index/LoginInputTextUI.h"
#include "platform/core/Http.h"
#include "platform/view/TextField.h"
#include "widgets/ReturnBtnUI.h"

// The form on which a new account is made, over the village of the login screen. It raises
// "ClickZhuCeReturnBtn", "ZhuCeSuccess" when the web server has made the account, and kMaybeDone when it
// seems to have done so before, without being heard.
class ZhuCeUI : public Sprite {
 public:
  static inline const QString kMaybeDone = QStringLiteral("ZhuCeMaybeDone");

  ZhuCeUI();
  void initZhuCeInfo();
  QString getUsername() const { return userName_.text(); }
  QString getPassword1() const { return password1_.text(); }

 private:
  void clickConfirm();
  void readAnswer(const QByteArray& body, bool isRepeated);
  void failed();

  Picture background_{"index", "ZhuCeBGPic"};
  ReturnBtnUI returnBtn_{{"index", "ZhuCeReturnBtn"}};
  ThreeStatusWithNoteCommonBtnUI confirmBtn_{{"index", "ZhuCeQueDingBtn"}};
  LoginUsernameInputTextUI userName_;
  LoginPasswordInputTextUI password1_, password2_{"Password again"};
  TextField hint_;
  HttpRequest request_;
  QString unanswered_;  // the last question, until it is known whose the account is
};
