#pragma once
#include "platform/core/Clock.h"
#include "platform/view/Picture.h"
#include "platform/view/Shape.h"
#include "platform/view/TextField.h"

// The loudspeaker strip: the latest broadcast on one line. It stays for five seconds, or until a line that is
// longer than the strip has run through once; before and after that it is invisible.
class LaBaUI : public Sprite {
 public:
  LaBaUI();
  // "big" is a world broadcast, "small" a local one. The message is markup, the names are plain text.
  void setLaBaMessage(const QString& type, const QString& msg, const QString& familyNickname,
                      const QString& fromGameName = {});

 private:
  void run();
  void close();

  Picture background_{"text", "LaBa1BGPic"}, icon_;
  Shape window_;  // of the line
  TextField line_;
  qint64 start_ = 0;
  Timer frames_{[this] { run(); }}, closing_{[this] { close(); }};
};
