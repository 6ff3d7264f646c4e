#pragma once
// What the loader knows of the login screen, which is the entry class of the first package.
#include "platform/view/Sprite.h"

struct LoginScreen : Sprite {
  static inline const QString kClass = QStringLiteral("com.vzk.application.mirbkillindex.main.MainCDC");

  virtual void setUserNameAndPwd(const QString& userName, const QString& password) = 0;
  virtual void clickLoginBtn() = 0;  // signs in with what the two fields hold
};
