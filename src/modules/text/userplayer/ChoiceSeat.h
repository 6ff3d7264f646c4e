#pragma once
// The client controller: it takes the player from the sign-in to a table and back, and ends with the sign-in.
// It carries the main screens, shows one of them at a time, and owns the player's record. Collaborators of
// one duty each listen to the screens and talk to the servers; they work on what is public here.
#include "rules/GameConfig.h"
#include "rules/entity/NewUserEntity.h"
#include "rules/table/GameLogicEngine.h"
#include "text/ui/lobby/FaXianPane.h"
#include "text/ui/lobby/GameLobbyFooterPane.h"
#include "text/ui/lobby/GameLobbyPane.h"
#include "text/ui/lobby/GameServerInfoUI.h"
#include "text/ui/lobby/RegisterFigureUI.h"
#include "text/ui/popup/GMNoticeForm.h"
#include "text/ui/popup/GameLobbyPopPane.h"
#include "text/ui/popup/LaBaUI.h"
#include "text/ui/popup/ModuleHost.h"
#include "text/ui/table/GamePane.h"
#include "text/userplayer/CommonTraffic.h"
#include "text/userplayer/DataSync.h"
#include "text/userplayer/FriendRelay.h"
#include "text/userplayer/GameTraffic.h"
#include "text/userplayer/LastSignIn.h"
#include "text/userplayer/LocationFollower.h"
#include "text/userplayer/ModuleNews.h"
#include "text/userplayer/Notices.h"
#include "text/userplayer/ProfileRelay.h"
#include "text/userplayer/ResultRelay.h"
#include "text/userplayer/TableRelay.h"

class ChoiceSeat : public Sprite {
 public:
  explicit ChoiceSeat(LastSignIn& lastSignIn);

  void startGame(const QString& userName, const QString& passWord,
                 const std::vector<GameConfig>& gameConfigList);
  QString dealUserLogout();  // silently; returns what he still has to read
  // Brings the login screen back, where the message shows.
  void userLogout(const QString& message = {}, const QString& formType = {}) {
    leave("SocketCloseAndReturnLogin", message, formType);
  }
  void connectionLost(const QString& message = {});  // the same, with a way back to a running game

  // The main screens
  void showGameServerInfoUI(bool askForList);
  void showAllLobbyPane();
  void showGamePane();
  void showPersonalInfoPane();     // the player's own
  void openYouXi();                // the game tab: the lobby, or the server list while no server is signed in
  void clickGameLobbyReturnBtn();  // leaves the game server for the server list

  void closePopUps();      // which the player has open over the main screen
  void showFaXianTiShi();  // the marks for what waits behind the discover tab

  const GameConfig* findServer(const QString& gameType,
                               int gameRoomId) const;  // of those that the sign-in named

  void sendToBoth(const QString& message);  // the game server and the common one

  LastSignIn& lastSignIn;
  UserEntity myUserEntity;
  NewUserEntity myNewUserEntity;
  bool IS_LoginFlg = false;  // a game server has accepted the sign-in
  ServerConnection gameSocket, commonSocket;

  GameServerInfoUI gameServerInfoUI;
  GameLobbyPane gameLobbyPane;
  FaXianPane faXianPane;
  PersonalInfoPane personalInfoPane{PersonalInfoPane::Look::Page};
  GamePane gamePane;
  GameLogicEngine gameLogicEngine{myUserEntity, lastSignIn.gameSyncEntity, gamePane,
                                  [this](const QString& message) { gameSocket.send(message); }};
  GameLobbyFooterPane gameLobbyFooterPane;
  GameLobbyPopPane gameLobbyPopPane;
  ModuleHost moduleHost{gameLobbyPopPane};
  GMNoticeForm gmNoticeForm;
  LaBaUI laBaUI;  // under the top bar, where nothing else is

  GameTraffic gameTraffic{*this};
  CommonTraffic commonTraffic{*this};
  Notices notices{*this};
  ModuleNews moduleNews{*this};
  TableRelay tableRelay{*this};
  ProfileRelay profileRelay{*this};
  ResultRelay resultRelay{*this};
  LocationFollower locationFollower{*this};
  FriendRelay friendRelay{*this};

 private:
  void leave(const QString& event, const QString& message = {}, const QString& formType = {});
  void loadCharacter();
  void getUserGameInfoComplete(const XmlNode& info);
  void clickFanHui();
  void showActivities();
  void showGameServerInfoFun();
  void showRegisterFigureUI();
  void sendMailInfoXml();
  void sendUnreadMailCountComplete(const QByteArray& answer);
  void showFaXianPane();
  void showFriends(const Event& tab);
  void show(Sprite& screen);

  // Rehearsed at the sign-in: people on them take long to dress.
  Picture hall_{"text", "PKBGPic"}, messages_{"friend", "FriendGroundPic"}, quests_{"task", "RenwuBgPic"},
      clan_{"family", "DiQiuBG"};
  std::vector<GameConfig> gameConfigList_;
  std::unique_ptr<RegisterFigureUI> registerFigureUI_;  // only for who has no character yet
  DataSync dataSync_;
  HttpRequest userInfo_, mailInfo_;
};
