#pragma once
// The table at which the player is: so far its number, the way out and the settings. The client controller
// makes the one engine there is, starts it at every table and hands it the table's messages. Raises
// "BackChoiceTable" when the server has let the player go, and "ClickSheZhiBtnEvent".
#include "common/ui/ThreeStatusWithNoteCommonBtnUI.h"
#include "platform/view/TextField.h"
#include "text/entity/GameSyncEntity.h"
#include "text/entity/UserEntity.h"
#include "text/socketdata/ServerConnection.h"
#include "text/socketdata/ServerMessage.h"
#include "text/userplayer/AwaitedAnswer.h"

class GameLogicEngine : public Sprite {
 public:
  GameLogicEngine(ServerConnection& gameSocket, const UserEntity& myUserEntity,
                  const GameSyncEntity& gameSyncEntity);

  bool inGame = false;  // at a table, whether a game runs there or not
  int tableId = 0;      // 0 at none

  void startGame(int tableId, const QString& tableType);
  void gameDateHelper(const ServerMessage& message);
  void sendExitXml();  // asks the server to let the player go
  void userLeaveTableToClient(bool dispatchFlg = true);

 private:
  ServerConnection& gameSocket_;
  const UserEntity& myUserEntity_;
  const GameSyncEntity& gameSyncEntity_;
  AwaitedAnswer exit_;

  Picture background_, head_{"text", "GameLobbyHeadBGPic"};
  TextField title_;
  ThreeStatusWithNoteCommonBtnUI exitBtn_{{"text", "GameLobbyReturnBtn", {}, "GameLobbyReturnClickBtn", {}}};
  ThreeStatusWithNoteCommonBtnUI settingsBtn_{{"text", "SheZhiBtnPic", {}, "SheZhiClickBtnPic", {}}};
};
