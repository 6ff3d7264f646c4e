#pragma once
#include "text/ui/popup/ChengJiuShowerUI.h"
#include "text/ui/popup/TaskShowerUI.h"

// The topmost layer: banners of completed tasks and achievements, in the lobby and at the table. It takes no
// touches. The client controller puts it on top with every notice; it takes itself off
// after the last.
class GameLobbySpecialPopPane : public Sprite {
 public:
  GameLobbySpecialPopPane();
  void setCompleteNewTaskInfo(const QString& completeNewTask);
  void showCompleteNewAchievement(const QString& completeAchievement);

 private:
  void closed(Sprite& notice);

  TaskShowerUI taskShowerUI_;
  ChengJiuShowerUI chengJiuShowerUI_;
};
