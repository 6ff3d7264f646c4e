#pragma once
#include "platform/view/Picture.h"
#include "platform/view/TextField.h"
#include "text/ui/popup/NoticeQueueUI.h"

// The banner of completed tasks. Each slides in from the top edge of the screen and out again.
class TaskShowerUI : public NoticeQueueUI {
 public:
  TaskShowerUI();
  void showCompleteTask(const QString& completeNewTask);  // "<category>_<id>_<text>" joined by ","

 private:
  bool fill(const QString& item) override;
  void step(int frame) override;

  Picture background_{"text", "TaskShowerBGPic"};
  TextField text_;
};
