#pragma once
// The room and its eighteen seats: who sits where, what the player can do about it, and taking a seat.
#include "platform/core/Event.h"
#include "rules/socketdata/MessageHandlers.h"

class GameLogicEngine;

class TableSeats : public Notifier {
 public:
  explicit TableSeats(GameLogicEngine& engine);
  bool handle(const ServerMessage& message);

  // Decides all buttons anew. Call it whenever something has changed that they depend on.
  void showButtons();
  void showRoom();    // its rules, or the roles that are left
  void showPlates();  // of all seats, with the roles that the player knows

  void sendSitDownXml(const QString& password);
  void updateMyNickName();

 private:
  void roomInfoToClient(const ServerMessage& room);
  void tableAllSeatInfoToClient(const ServerMessage& seats);
  void oneSitUserInfoToClient(const ServerMessage& seat);
  void realInSeatPlayerCountToClient(const ServerMessage& count);
  void shenFenRemainCountToClient(const ServerMessage& counts);
  void playSitDownMCInfoToClient(const ServerMessage& seat);
  void allCheckedPlayerInfoToClient(const ServerMessage& roles);
  void playerComeBackInChairToClient(const ServerMessage& player);
  void allVoteInfoToClient(const ServerMessage& votes);
  void divePromptToClient(const ServerMessage& chairs);
  void playerForcedLeaveToClient(const ServerMessage& player);
  void updateUserTitleToClient(const ServerMessage& title);

  void dealOneSitUserInfo(int chair, const QString& record, bool onlyFigure);
  void showFigure(int chair);
  void joinGameEvent();

  GameLogicEngine& engine_;
};
