#pragma once
#include <deque>

#include "platform/core/Clock.h"
#include "text/ui/popup/ChengJiuShowerUI.h"
#include "text/ui/popup/TaskShowerUI.h"

// Cards of completed tasks and achievements, in the lobby and at the table, one after another in the order of
// their arrival. They are a letter of their own that takes no touches and shows while there is nothing else
// to read; a card that is interrupted comes again. The client controller owns them.
class GameLobbySpecialPopPane : public Sprite {
 public:
  GameLobbySpecialPopPane();
  void setCompleteNewTaskInfo(const QString& completeNewTask);  // "<category>_<id>_<text>" joined by ","
  void showCompleteNewAchievement(const QString& completeAchievement);  // "<id>_<name>", perhaps with
                                                                        // "_<title>", joined by ","

 private:
  struct Notice {
    NoticeUI* card;
    QString item;
  };
  void append(NoticeUI& card, const QString& list);
  void showFirst();
  void begin();
  void nextFrame();

  TaskShowerUI taskShowerUI_;
  ChengJiuShowerUI chengJiuShowerUI_;
  std::deque<Notice> notices_;  // the first is on show
  int frame_ = 0;
  Timer frames_{[this] { nextFrame(); }};
};
