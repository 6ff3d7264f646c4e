#pragma once
#include "platform/core/Clock.h"
#include "platform/view/Shape.h"
#include "platform/view/TextField.h"

// A short message that fades in at the middle of the screen while it rises, stays two seconds and leaves the
// same way. It raises "ShowMessageText" when its owner is to put it on top, takes itself off and raises
// "MessageShowCompleteEvent" at the end. A new message replaces the one on show at once.
class MessageTextUI : public Sprite {
 public:
  MessageTextUI();
  void setMessage(const QString& msg);

 private:
  void rise();

  Shape plate_;  // keeps the text readable over whatever lies below
  TextField text_;
  int frame_ = 0;
  Timer frames_{[this] { rise(); }};
  Timer staying_;
};
