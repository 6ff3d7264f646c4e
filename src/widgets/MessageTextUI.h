#pragma once
#include "platform/core/Clock.h"
#include "platform/view/Shape.h"
#include "platform/view/TextField.h"

// A short message that fades in at the middle of the screen while it rises, stays until it can be read, two
// seconds at least, and leaves the same way. It raises "ShowMessageText" when its owner is to put it on top,
// begins once it is on the screen, and anew if it was taken off, takes itself off and raises
// "MessageShowCompleteEvent" at the end. What comes while a question stands there follows it.
class MessageTextUI : public Sprite {
 public:
  MessageTextUI();
  void setMessage(const QString& msg);  // replaces the one on show at once; the same one stays on
  void takeBack(const QString& msg);    // if it is on show or waits

 private:
  void show(const QString& msg);
  void begin();
  void stayOn();
  void rise();

  Shape plate_;  // keeps the text readable over whatever lies below
  TextField text_;
  QStringList unread_;  // since a question lay over them
  int frame_ = 0;
  Timer frames_{[this] { rise(); }};
  Timer staying_;
};
