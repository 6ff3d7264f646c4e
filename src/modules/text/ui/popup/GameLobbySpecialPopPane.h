#pragma once
#include <deque>

#include "platform/core/Clock.h"
#include "text/ui/popup/ChengJiuShowerUI.h"
#include "text/ui/popup/TaskShowerUI.h"

// The topmost layer: cards of completed tasks and achievements, in the lobby and at the table, one after
// another in the order of their arrival. It takes no touches. The client controller puts it on top with every
// notice, and holds the cards back while the player must see his game; it takes itself off after the last.
class GameLobbySpecialPopPane : public Sprite {
 public:
  GameLobbySpecialPopPane();
  void setCompleteNewTaskInfo(const QString& completeNewTask);  // "<category>_<id>_<text>" joined by ","
  void showCompleteNewAchievement(const QString& completeAchievement);  // "<id>_<name>", perhaps with
                                                                        // "_<title>", joined by ","
  void hold(bool isHeld);  // a card that shows by then comes again afterwards

 private:
  struct Notice {
    NoticeUI* card;
    QString item;
  };
  void append(NoticeUI& card, const QString& list);
  void showFirst();
  void nextFrame();

  TaskShowerUI taskShowerUI_;
  ChengJiuShowerUI chengJiuShowerUI_;
  std::deque<Notice> notices_;  // the first is on show
  bool isHeld_ = false;
  int frame_ = 0;
  Timer frames_{[this] { nextFrame(); }};
};
