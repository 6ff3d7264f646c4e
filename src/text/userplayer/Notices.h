#pragma once
// What both servers tell the player without being asked: broadcasts, words of the game masters, finished
// tasks and achievements, mail. The client controller owns it; it keeps the player's record up to date and
// shows the rest.
#include "text/socketdata/ServerMessage.h"

class ChoiceSeat;

class Notices {
 public:
  explicit Notices(ChoiceSeat& seat) : seat_(seat) {}
  bool handle(const ServerMessage& message);  // false for what is no notice

 private:
  // Broadcasts
  void playerLaBa(const ServerMessage& message);
  void playerDaLaBa(const ServerMessage& message);
  void getWheelAllMsg(const ServerMessage& message);

  // Game masters, and another sign-in of the same account
  void gmMsg(const ServerMessage& message);
  void gmKick(const ServerMessage& message);
  void gmKickSaveObject(const ServerMessage& message);
  void getRoomPlayerInfo(const ServerMessage& message);
  void getYiDiLoginMsg(const ServerMessage& message);

  // What the player has, and what waits for him
  void updateMyFigure(const ServerMessage& message);
  void iticketsCountToClient(const ServerMessage& message);
  void showCompleteNewAchievement(const ServerMessage& message);
  void completeNewTask(const ServerMessage& message);
  void getUserUsableTaskCount(const ServerMessage& message);
  void setNextOnlineAwardRemainTime(const ServerMessage& message);
  void userCheckinPrompt(const ServerMessage& message);
  void haveNewMail(const ServerMessage& message);
  void alertUserMsg(const ServerMessage& message);

  ChoiceSeat& seat_;
};
