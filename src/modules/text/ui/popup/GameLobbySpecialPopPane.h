#pragma once
#include "text/ui/popup/ChengJiuShowerUI.h"
#include "text/ui/popup/LaBaUI.h"
#include "text/ui/popup/TaskShowerUI.h"

// The topmost layer: broadcasts and banners of completed tasks and achievements, in the lobby and at the
// table. It takes no touches. The client controller puts it on top with every notice; it takes itself off
// after the last.
class GameLobbySpecialPopPane : public Sprite {
 public:
  GameLobbySpecialPopPane();
  // "big" is a world broadcast, "small" a local one. The message is markup, the names are plain text.
  void setLaBaMessage(const QString& type, const QString& msg, const QString& familyNickname = {},
                      const QString& fromGameName = {});
  void setCompleteNewTaskInfo(const QString& completeNewTask);
  void showCompleteNewAchievement(const QString& completeAchievement);

 private:
  void closed(Sprite& notice);

  LaBaUI laBaUI_;
  TaskShowerUI taskShowerUI_;
  ChengJiuShowerUI chengJiuShowerUI_;
};
