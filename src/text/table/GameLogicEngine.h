#pragma once
// The client's side of one table: it mirrors what the server says of the room, the seats and the game, tells
// the scene what to show, and sends what the player does. The server decides everything. The client
// controller makes the engine, starts it at every table and hands it the table's messages. It draws nothing
// and needs no screen.
//
// Collaborators of one duty each read their own messages and work on what is public here. Towards the
// controller the engine raises "BackChoiceTable" when the player has left, and what concerns other screens:
// the results of a game, "MoneyNotEnoughEvent", "ShowPasswdFormEvent" ...
#include "text/entity/GameSyncEntity.h"
#include "text/entity/UserEntity.h"
#include "text/socketdata/AwaitedAnswer.h"
#include "text/socketdata/ServerMessage.h"
#include "text/sound/SoundTimeHelper.h"
#include "text/table/Deaths.h"
#include "text/table/GamePhases.h"
#include "text/table/NightResults.h"
#include "text/table/SeatMotions.h"
#include "text/table/SeatTouches.h"
#include "text/table/TableChat.h"
#include "text/table/TableGifts.h"
#include "text/table/TableHost.h"
#include "text/table/TableScene.h"
#include "text/table/TableSeats.h"

class GameLogicEngine : public Notifier {
 public:
  using Send = std::function<void(const QString& message)>;
  GameLogicEngine(UserEntity& player, GameSyncEntity& syncIds, TableScene& scene, Send send);

  bool inGame = false;  // at a table, whether a game runs there or not
  void startGame(int tableId, const QString& tableType, const QString& matchTableFlag);
  void gameDateHelper(const ServerMessage& message);
  void answered();  // the server has refused something, and the player read why

  void exitGameEvent();  // asks first who would lose points
  void sendExitXml();    // asks the server to let the player go
  void userLeaveTableToClient(bool dispatchFlg = true);

  // What the collaborators share
  OneUserEntity& mySeat() { return table.seat(table.chairId); }
  QString label(int chair) const;    // "[5][Moon-Greta]" for a line of chat
  void tell(const QString& markup);  // to the system's channel and the public one

  UserEntity& player;
  GameSyncEntity& syncIds;
  TableScene& scene;
  const Send send;
  UserTableEntity table;
  SoundTimeHelper sounds;

  TableSeats seats{*this};
  TableHost host{*this};
  GamePhases phases{*this};
  SeatTouches touches{*this};
  NightResults nightResults{*this};
  Deaths deaths{*this};
  SeatMotions motions{*this};
  TableChat chat{*this};
  TableGifts gifts{*this};

 private:
  bool isNew(const ServerMessage& message);
  void noAnswer();
  void stopAll();

  QStringList filterList_;  // ids of messages that came already
  AwaitedAnswer entry_{[this] { noAnswer(); }}, exit_{[this] { noAnswer(); }};
};
