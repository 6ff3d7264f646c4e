#pragma once
#include "platform/view/Clip.h"

namespace gamepet {

// A clip of a lobby that is kept: it moves only while it can be seen.
class SeenClip : public Clip {
 public:
  explicit SeenClip(const QString& name) : Clip(name) {
    stop();
    listen(kCameOnScreen, this, [this] {
      if (isVisible()) play();
    });
    listen(kWentOffScreen, this, [this] { stop(); });
  }

  void setShown(bool isShown) {  // from its first frame on
    if (isShown == isVisible()) return;
    setVisible(isShown);
    isOnScreen() && isShown ? playFrom(1) : stopAt(1);
  }
};

}  // namespace gamepet
