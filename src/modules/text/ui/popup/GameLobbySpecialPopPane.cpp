#include "text/ui/popup/GameLobbySpecialPopPane.h"

GameLobbySpecialPopPane::GameLobbySpecialPopPane() {
  ignoreTouches();
  taskShowerUI_.listen("CloseEvent", this, [this] { closed(taskShowerUI_); });
  chengJiuShowerUI_.listen("CloseEvent", this, [this] { closed(chengJiuShowerUI_); });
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
