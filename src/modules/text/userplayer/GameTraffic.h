#pragma once
// The client's talk with the game server: the sign-in, the tables of the lobby, and the way to a table and
// back. The client controller owns it and shows the screens that follow.
#include "rules/entity/GameSyncEntity.h"
#include "rules/socketdata/AwaitedAnswers.h"
#include "rules/socketdata/ServerConnection.h"
#include "rules/socketdata/ServerMessage.h"
#include "widgets/PublicCommonUICollection.h"

class ChoiceSeat;

class GameTraffic : public Notifier {
 public:
  explicit GameTraffic(ChoiceSeat& seat);

  bool enterChoseGameServer(int choseServerId);  // false: the sign-in named no such server
  void sendEnterGameRoomRequest(const QString& tableId);
  // "1": and buys the tickets it lacks. A boost that can't be paid is forgotten there.
  void sendEnterCompetitionTableXml(const QString& buyTicketsFlg, bool keepsBoost);
  void close();

  // What the game server still has to answer, but for what a table asks.
  AwaitedAnswers awaited{
      [](const QString& words) { PublicCommonUICollection::setCommonPromptMessage(words); }};

 private:
  void connected();
  void awaitOrDisconnect(const QString& answer, const QString& words, bool mustCome = true);
  void disconnected();
  void gameDateHelper(const ServerConnection::MessageEvent& event);
  void checkSuccess(const ServerMessage& loginInfo);
  void getCommonServerId(const ServerMessage& id);
  void userMessageToClient(const ServerMessage& message);

  // The lobby
  void sendGetChairStatusData();
  void setTableInfo(const ServerMessage& page);
  void setOneTableInfo(const ServerMessage& table);
  void createTableToClient(const ServerMessage& table);
  void deleteTableToClient(const ServerMessage& table);
  void tryToOfflineBack();
  void clickQuickStartBtn();
  void clickCreateTableBtn();

  // To a table and back
  void vipCreateTableResultToClient(const ServerMessage& result);
  void userJoinTableToClient(const ServerMessage& table);
  void enter(const QString& request, bool keepsBoost = true);
  void joinTable(int tableId, const QString& tableType, const QString& matchTableFlag);
  void backChoice();
  void inRoomSynIdToClient(const ServerMessage& id);
  void outRoomSynIdToClient(const ServerMessage& id);

  ChoiceSeat& seat_;
  QString refusal_;  // what the server said instead of accepting the sign-in, before it closes the connection
  bool keepsBoost_ = true;      // on the way to a table
  QString allTableStatusData_;  // the pages so far of a list that is on its way
  Waiting connecting_;
};
