#pragma once
// What the login screen knows of the game client, which is a package of its own.
#include "platform/view/Sprite.h"
#include "rules/GameConfig.h"
#include "rules/socketdata/OperatorTools.h"

// The entry of the game client's package. It raises "ReturnLogin", "SocketCloseAndReturnLogin" or
// "LoadGameDataErrorAndReturnLogin" when it has logged the player out.
class GameClientEntry : public Sprite {
 public:
  static inline const QString kClass = QStringLiteral("com.vzk.application.mirbkilltext.main.MainCDC");

  virtual void initGameClient() = 0;
  virtual void startGame(const QString& userName, const QString& passWord,
                         const std::vector<GameConfig>& gameConfigList) = 0;
  virtual void userLogout() = 0;

  // For the host of a game master; no screen offers them. "GetRoomPlayerInfoCompleteEvent" tells that the
  // list of players has come.
  virtual OperatorTools operatorTools() = 0;
};
