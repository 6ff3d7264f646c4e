#pragma once
#include "platform/view/InputField.h"

// The fields for an account's name and password, on the login screen and at registration. The limits bind the
// typist only; a remembered password is shown and sent as it is.
class LoginUsernameInputTextUI : public InputField {
 public:
  explicit LoginUsernameInputTextUI(double width) : InputField({.size = 40}, width, 70) {
    limits.length = 20;
  }
};

class LoginPasswordInputTextUI : public LoginUsernameInputTextUI {
 public:
  explicit LoginPasswordInputTextUI(double width) : LoginUsernameInputTextUI(width) {
    setMasked(true);
    limits.characters = "a-zA-z0-9";  // from capital A to lower-case z there are six signs too
  }
};
