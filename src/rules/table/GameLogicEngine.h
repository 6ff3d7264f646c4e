#pragma once
// The client's side of one table: it mirrors what the server says of the room, the seats and the game, tells
// the scene what to show, and sends what the player does. The server decides everything. The client
// controller makes the engine, starts it at every table and hands it the table's messages. It draws nothing
// and needs no screen.
//
// Collaborators of one duty each read their own messages and work on what is public here. Towards the
// controller the engine raises "BackChoiceTable" when the player has left, and what concerns other screens:
// the results of a game, "MoneyNotEnoughEvent", "ShowPasswdFormEvent" ...
#include "rules/entity/GameSyncEntity.h"
#include "rules/entity/UserEntity.h"
#include "rules/socketdata/AwaitedAnswers.h"
#include "rules/socketdata/ServerMessage.h"
#include "rules/sound/SoundTimeHelper.h"
#include "rules/table/Deaths.h"
#include "rules/table/GamePhases.h"
#include "rules/table/NightResults.h"
#include "rules/table/SeatMotions.h"
#include "rules/table/SeatTouches.h"
#include "rules/table/TableChat.h"
#include "rules/table/TableGifts.h"
#include "rules/table/TableHost.h"
#include "rules/table/TableScene.h"
#include "rules/table/TableSeats.h"

class GameLogicEngine : public Notifier {
 public:
  using Send = std::function<void(const QString& message)>;
  GameLogicEngine(UserEntity& player, GameSyncEntity& syncIds, TableScene& scene, Send send);

  bool inGame = false;  // at a table, whether a game runs there or not
  void startGame(int tableId, const QString& tableType, const QString& matchTableFlag);
  void gameDateHelper(const ServerMessage& message);
  void refused();  // something that the player wanted; he has read why

  // The player is in a game, dead or alive, sees how it ends, or the last seconds before the next one:
  // nothing unasked may cover the table.
  bool needsPlayer() const;

  // Asks first whoever plays, dead or alive. `ended` follows that question, whatever he answers, and a leave
  // that the server does not answer.
  void leave(std::function<void()> ended = {});
  void sendExitXml(std::function<void()> failed = {});  // asks the server to let the player go
  void userLeaveTableToClient(bool dispatchFlg = true);
  void loseTable();  // the connection broke: the next sign-in leads back to a running game

  // What the collaborators share
  OneUserEntity& mySeat() { return table.seat(table.chairId); }
  QString label(int chair) const;                      // "[5][Moon-Greta]" for a line of chat
  void tell(const QString& markup);                    // to the system's channel and the public one
  void tellStep(const QString& text, int chair = -1);  // of the game; "@" is the player on this chair

  UserEntity& player;
  GameSyncEntity& syncIds;
  TableScene& scene;
  const Send send;
  UserTableEntity table;
  SoundTimeHelper sounds;
  AwaitedAnswers awaited{[this](const QString& words) {
    scene.prompt(words);
    seats.showButtons();
  }};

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
  bool checkFilter(const ServerMessage& message);  // false for one that came already
  void stopAll();
  void closeTable();

  QStringList filterList_;  // ids of messages that came already
};
