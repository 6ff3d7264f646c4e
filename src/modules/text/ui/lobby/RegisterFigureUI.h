#pragma once
#include "platform/core/Http.h"
#include "platform/core/Xml.h"
#include "text/ui/lobby/RegisterNameUI.h"
#include "text/ui/shop/DJSCUI.h"
#include "widgets/ReturnBtnUI.h"

// Where an account without a character gets one: first a name, then a figure. Raises "ReturnLogin" when the
// player gives up, and "RegisterComplete" once the web server knows the character.
class RegisterFigureUI : public Sprite {
 public:
  RegisterFigureUI();
  void initRegisterUI();  // from the start

 private:
  void clickReturnBtn();
  void checkRegisterName();
  void sendCheckUserNickname(const QString& name);
  void registerNameComplete();
  void showRegisterNameUI();
  void ifNotSaved(std::function<void()> goOn);
  void sendRegisterPlayer();
  using Answered = std::function<void(const XmlNode& answer)>;
  void ask(const QString& path, const QString& body, Answered answered);

  Picture background_{"text", "RegisterBGPic"}, head_{"text", "HeadRegisterPic"};
  ReturnBtnUI returnBtn_{"text"};
  RegisterNameUI name_;
  DJSCUI figure_;
  bool isSaveUnanswered_ = false;  // so there may be a character already
  HttpRequest request_;
};
