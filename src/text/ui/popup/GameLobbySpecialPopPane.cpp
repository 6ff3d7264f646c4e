/*
 * Carries the notices that play over a screen without taking its touches: broadcasts, finished
 * tasks and achievements. Each notice is added when it gets something to show and removed when it
 * raises its closing event. When the last one has gone, the pane leaves its own parent, and
 * nothing here puts it back, so its user must add it again for later notices.
 */
#include "text/ui/popup/GameLobbySpecialPopPane.h"

#include <cmath>

#include "common/ApplicationConst.h"

namespace {
constexpr double kLaBaY = 90;
}

GameLobbySpecialPopPane::GameLobbySpecialPopPane() {
  ignoreTouches();
  laBaUI_.setY(kLaBaY);
  taskShowerUI_.setX(std::round((ApplicationConst::SCREEN_WIDTH - taskShowerUI_.width()) / 2));
  chengJiuShowerUI_.moveTo(std::round((ApplicationConst::SCREEN_WIDTH - chengJiuShowerUI_.width()) / 2),
                           std::round((ApplicationConst::SCREEN_HEIGHT - chengJiuShowerUI_.height()) / 2));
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

// The removal has to come before the test, or the closing notice would still count as a child and
// the pane would stay.
void GameLobbySpecialPopPane::closed(Sprite& notice) {
  remove(notice);
  if (children().empty()) removeFromParent();
}
