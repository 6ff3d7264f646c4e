#pragma once
// What both servers tell the player without being asked: broadcasts, words of the game masters, finished
// tasks and achievements, mail. The client controller owns it; it keeps the player's record up to date and
// shows the rest.
#include "rules/event/Events.h"
#include "rules/socketdata/ServerMessage.h"
#include "text/ui/popup/ChengJiuShowerUI.h"
#include "text/ui/popup/TaskShowerUI.h"

class ChoiceSeat;

class Notices {
 public:
  explicit Notices(ChoiceSeat& seat) : seat_(seat) {}
  // Each server has notices of its own; false for a message that is none of them.
  bool handleOfGameServer(const ServerMessage& message);
  bool handleOfCommonServer(const ServerMessage& message);

  // The texts of the events of these names
  void completeNewAchievement(const QString& achievements) { chengJiuShowerUI_.show(achievements); }
  void completeNewTask(const QString& tasks);
  void setUsableTaskCount(const UpdateUnrewardTaskFields& counts);

 private:
  // Broadcasts
  void playerLaBa(const ServerMessage& message);
  void playerDaLaBa(const ServerMessage& message);
  void getWheelAllMsg(const ServerMessage& message);

  void inviteTogetherGame(const ServerMessage& invitation);

  // Game masters, and another sign-in of the same account
  void gmMsg(const ServerMessage& message);
  void gmKick(const ServerMessage& message);
  void gmKickSaveObject(const ServerMessage& message);
  void getRoomPlayerInfo(const ServerMessage& message);
  void getYiDiLoginMsg(const ServerMessage& message);

  // What the player has, and what waits for him
  void updateMyFigure(const ServerMessage& message);
  void iticketsCountToClient(const ServerMessage& message);
  void achievementToClient(const ServerMessage& message) {
    completeNewAchievement(message.text("completeAchievement"));
  }
  void taskToClient(const ServerMessage& message) { completeNewTask(message.text("completeNewTask")); }
  void getUserUsableTaskCount(const ServerMessage& message);
  void userOnlineTimeTask(const ServerMessage& message);
  void setNextOnlineAwardRemainTime(const ServerMessage& message);
  void userCheckinPrompt(const ServerMessage& message);
  void haveNewMail(const ServerMessage& message);
  void alertUserMsg(const ServerMessage& message);

  ChoiceSeat& seat_;
  TaskShowerUI taskShowerUI_;
  ChengJiuShowerUI chengJiuShowerUI_;
};
