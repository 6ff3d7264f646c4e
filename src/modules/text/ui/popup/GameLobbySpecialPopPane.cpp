#include "text/ui/popup/GameLobbySpecialPopPane.h"

GameLobbySpecialPopPane::GameLobbySpecialPopPane() {
  ignoreTouches();
  laBaUI_.listen("CloseSpecialPopPaneEvent", this, [this] { closed(laBaUI_); });
  taskShowerUI_.listen("CloseEvent", this, [this] { closed(taskShowerUI_); });
  chengJiuShowerUI_.listen("CloseEvent", this, [this] { closed(chengJiuShowerUI_); });
}

void GameLobbySpecialPopPane::setLaBaMessage(const QString& type, const QString& msg,
                                             const QString& familyNickname, const QString& fromGameName) {
  laBaUI_.setLaBaMessage(type, msg, familyNickname, fromGameName);
  add(laBaUI_);
}

void GameLobbySpecialPopPane::setCompleteNewTaskInfo(const QString& completeNewTask) {
  if (!has(taskShowerUI_)) add(taskShowerUI_);
  taskShowerUI_.showCompleteTask(completeNewTask);
}

void GameLobbySpecialPopPane::showCompleteNewAchievement(const QString& completeAchievement) {
  if (!has(chengJiuShowerUI_)) add(chengJiuShowerUI_);
  chengJiuShowerUI_.showCompleteAchievement(completeAchievement);
}

void GameLobbySpecialPopPane::closed(Sprite& notice) {
  remove(notice);
  if (children().empty()) removeFromParent();
}
