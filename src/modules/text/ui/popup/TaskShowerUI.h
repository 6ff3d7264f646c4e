#pragma once
#include "platform/view/Picture.h"
#include "platform/view/TextField.h"
#include "text/ui/popup/NoticeUI.h"

// The card of a completed task. It slides in from the top edge of the screen and out again.
class TaskShowerUI : public NoticeUI {
 public:
  TaskShowerUI();

 private:
  void fill(const QString& item) override;  // "<category>_<id>_<text>"
  bool step(int frame) override;

  Picture background_{"text", "TaskShowerBGPic"};
  TextField text_;
};
