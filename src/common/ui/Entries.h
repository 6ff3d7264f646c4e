#pragma once
// What the loader, the login screen and the game client know of each other, though each is a package of its
// own.
#include "common/GameConfig.h"
#include "platform/view/Sprite.h"

// The entry of the first package: the login screen.
class LoginEntry : public Sprite {
 public:
  static inline const QString kClass = QStringLiteral("com.vzk.application.mirbkillindex.main.MainCDC");

  virtual void setUserNameAndPwd(const QString& username, const QString& password) = 0;
  virtual void clickLoginBtn() = 0;
};

// The entry of the game client's package. It raises "ReturnLogin", "SocketCloseAndReturnLogin" or
// "LoadGameDataErrorAndReturnLogin" when it has logged the player out.
class GameClientEntry : public Sprite {
 public:
  static inline const QString kClass = QStringLiteral("com.vzk.application.mirbkilltext.main.MainCDC");

  virtual void initGameClient() = 0;
  virtual void startGame(const QString& userName, const QString& passWord,
                         const std::vector<GameConfig>& gameConfigList) = 0;
  virtual void userLogout() = 0;
};
