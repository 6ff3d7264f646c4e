#pragma once
#include "platform/view/InputField.h"
#include "platform/view/Picture.h"

// The fields for an account's name and password, on the login screen and at registration. The limits bind the
// typist only; a remembered password is shown and sent as it is.
class LoginUsernameInputTextUI : public InputField {
 public:
  explicit LoginUsernameInputTextUI(const QString& placeholder = "Username")
      : InputField({.size = 34}, kWidth, kHeight) {
    limits.length = 20;
    isExact = true;
    setPlaceholder(placeholder);
  }
  // On its well, of which the pictures show one or several.
  void placeInWell(double x, double y) { moveTo(x + kIcon, y); }

 private:
  static constexpr double kWidth = 408, kHeight = 74, kIcon = 76;
};

class LoginPasswordInputTextUI : public LoginUsernameInputTextUI {
 public:
  explicit LoginPasswordInputTextUI(const QString& placeholder = "Password")
      : LoginUsernameInputTextUI(placeholder) {
    setMasked(true);
    limits.characters = "a-zA-z0-9";  // from capital A to lower-case z there are six signs too
  }
};

// Name and password one below the other, on their wells.
struct LoginFieldsUI : Sprite {
  LoginFieldsUI() {
    background.ignoreTouches();
    userName.placeInWell(0, 0);
    passwd.placeInWell(0, kStep);
    add({background, userName, passwd});
  }

  Picture background{"index", "LoginInputBGPic"};
  LoginUsernameInputTextUI userName;
  LoginPasswordInputTextUI passwd;

 private:
  static constexpr double kStep = 90;
};
