#pragma once
// The client controller: it takes the player from the sign-in to a table and back. It carries the main
// screens, shows one of them at a time, and owns the player's record. There is one for the whole run; every
// sign-in uses it again. Collaborators of one duty each listen to the screens and talk to the servers; they
// work on what is public here.
#include "common/GameConfig.h"
#include "text/dlgform/GMNoticeForm.h"
#include "text/entity/NewUserEntity.h"
#include "text/ui/lobby/FaXianPane.h"
#include "text/ui/lobby/GameLobbyFooterPane.h"
#include "text/ui/lobby/GameLobbyPane.h"
#include "text/ui/lobby/GameServerInfoUI.h"
#include "text/ui/popup/GameLobbyPopPane.h"
#include "text/ui/popup/GameLobbySpecialPopPane.h"
#include "text/userplayer/CommonTraffic.h"
#include "text/userplayer/DataSync.h"
#include "text/userplayer/GameLogicEngine.h"
#include "text/userplayer/GameTraffic.h"
#include "text/userplayer/LocationFollower.h"
#include "text/userplayer/Notices.h"

class ChoiceSeat : public Sprite {
 public:
  ChoiceSeat();

  // A logged-in period. It ends silently, or with an event that brings the login screen back, where the
  // message shows.
  void startGame(const QString& userName, const QString& passWord,
                 const std::vector<GameConfig>& gameConfigList);
  void dealUserLogout();
  void userLogout(const QString& message = {}) { leave("SocketCloseAndReturnLogin", message); }

  // The main screens
  void showGameServerInfoUI(bool askForList);
  void showAllLobbyPane();
  void showGameLogicEngine();
  void openYouXi();                // the game tab: the lobby, or the server list while no server is signed in
  void clickGameLobbyReturnBtn();  // leaves the game server for the server list

  GameLobbySpecialPopPane& showTopLayer();
  void showFaXianTiShi();  // the marks for what waits behind the discover tab

  const GameConfig* findServer(const QString& gameType,
                               int gameRoomId) const;  // of those that the sign-in named

  UserEntity myUserEntity;
  NewUserEntity myNewUserEntity;
  GameSyncEntity gameSyncEntity;
  bool IS_LoginFlg = false;  // a game server has accepted the sign-in
  ServerConnection gameSocket, commonSocket;

  GameGfxUI gameGfxUI;
  GameServerInfoUI gameServerInfoUI{gameGfxUI};
  GameLobbyPane gameLobbyPane{gameGfxUI};
  FaXianPane faXianPane{gameGfxUI};
  GameLogicEngine gameLogicEngine{gameSocket, myUserEntity, gameSyncEntity};
  GameLobbyFooterPane gameLobbyFooterPane;
  GameLobbyPopPane gameLobbyPopPane;
  GMNoticeForm gmNoticeForm;

  GameTraffic gameTraffic{*this};
  CommonTraffic commonTraffic{*this};
  Notices notices{*this};
  LocationFollower locationFollower{*this};

 private:
  void leave(const QString& event, const QString& message = {});
  void sendGetUserMirbGameInfo();
  void getUserGameInfoComplete(const QByteArray& answer);
  void sendMailInfoXml();
  void sendUnreadMailCountComplete(const QByteArray& answer);
  void showFaXianPane();
  void show(Sprite& screen, void (GameGfxUI::*showLists)());

  std::vector<GameConfig> gameConfigList_;
  QString commonServerId_;
  GameLobbySpecialPopPane gameLobbySpecialPopPane_;
  DataSync dataSync_;
  HttpRequest userInfo_, mailInfo_;
};
