/*
 * A login screen that keeps the given name and password, for the tests to read.
 */
#pragma once
#include "widgets/LoginScreen.h"

struct SampleLogin : LoginScreen {
  void setUserNameAndPwd(const QString& username, const QString& password) override {
    fields = {username, password};
  }
  void clickLoginBtn() override { signedIn = fields; }

  QStringList fields, signedIn;
};
