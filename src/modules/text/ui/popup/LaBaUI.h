#pragma once
#include <deque>

#include "platform/core/Clock.h"
#include "platform/view/Picture.h"
#include "platform/view/Shape.h"
#include "platform/view/TextField.h"

// The loudspeaker strip: the latest broadcast on one line, or who has won at the lucky wheel. A line stays
// for five seconds, or until one that is longer than the strip has run through once; before and after that
// the strip is invisible. Broadcasts take their place at once, and the news of the wheel comes after them.
class LaBaUI : public Sprite {
 public:
  LaBaUI();
  // "big" is a world broadcast, "small" a local one. The message is markup, the names are plain text.
  void setLaBaMessage(const QString& type, const QString& msg, const QString& familyNickname,
                      const QString& fromGameName = {});
  void showWheelMsg(const QString& msg);  // "<prize>_<nickname>_<number>"; others win nothing worth telling

 private:
  struct Win {
    const char* icon;
    QString markup;
  };
  void show(const QString& markup, const char* icon);
  void showWin();
  void run();
  void close();

  Picture background_{"text", "LaBa1BGPic"}, icon_;
  Shape window_;  // of the line
  TextField line_;
  std::deque<Win> wins_;
  bool isWin_ = false;  // the first of them is on show
  qint64 start_ = 0;
  Timer frames_{[this] { run(); }}, closing_{[this] { close(); }};
};
