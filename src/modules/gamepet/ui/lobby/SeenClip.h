#pragma once
#include "platform/view/Clip.h"
#include "widgets/OnStage.h"

namespace gamepet {

// A clip of a lobby that is kept: it moves only while it can be seen, and has its proportions on all screens.
class SeenClip : public Clip {
 public:
  explicit SeenClip(const QString& name) : Clip(name) {
    stop();
    keepUpright(*this);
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
