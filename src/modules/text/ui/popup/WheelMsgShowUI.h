#pragma once
#include "platform/view/Picture.h"
#include "platform/view/TextField.h"
#include "text/ui/popup/NoticeQueueUI.h"

// The strip that tells which prizes players have won at the lucky wheel.
class WheelMsgShowUI : public NoticeQueueUI {
 public:
  WheelMsgShowUI();
  void showWheelMsg(const QString& msg);  // "<prize>_<nickname>_<number>"; waits for those before it

 private:
  bool fill(const QString& msg) override;
  void step(int frame) override;

  Picture background_{"text", "WheelMsgBgPic"}, frame_{"text", "WheelGoodsBgPic"}, prize_;
  TextField text_;
};
