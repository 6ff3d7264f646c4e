#pragma once
#include "platform/core/Clock.h"
#include "platform/view/Picture.h"
#include "platform/view/TextField.h"

// The loudspeaker strip: the latest broadcast, for five seconds. Raises "CloseSpecialPopPaneEvent" when it
// has taken itself off.
class LaBaUI : public Sprite {
 public:
  LaBaUI();
  // "big" is a world broadcast, "small" a local one. The message is markup, the names are plain text.
  void setLaBaMessage(const QString& type, const QString& msg, const QString& familyNickname,
                      const QString& fromGameName);
  void removeLaBaUI();

 private:
  Picture background_, icon_;
  TextField line_;
  Timer closing_{[this] { removeLaBaUI(); }};
};
