#pragma once
#include <algorithm>

#include "platform/view/Picture.h"
#include "platform/view/ScrollArea.h"
#include "platform/view/Shape.h"

namespace mirbkillfriend {

constexpr QRgb kNight = 0x1B2E45;  // behind all lists

// People of the village at the foot of a screen, below some rows of a list. The rows bring the night with
// them: those of who is offline would let the people shine through. It fades below the last one, which would
// cut the houses.
class GroundUI : public Sprite {
 public:
  explicit GroundUI(ScrollArea& list) {
    people_.setY(kTop);
    add(people_);
    ignoreTouches();
    night_.ignoreTouches();
    list.content.addAt(night_, 0);
  }
  void showBelow(size_t rows) {
    setVisible(rows <= kMostRows);
    night_.clear();
    if (!isVisible()) return;
    const double width = people_.width(), end = kRow * double(rows);
    night_.fillRect({0, 0, width, end}, kNight);
    QColor dusk = kNight;
    dusk.setAlphaF(kDusk);
    for (double deep = kStep; deep <= kDeepest; deep += kStep) night_.fillRect({0, end, width, deep}, dusk);
  }

 private:
  static constexpr size_t kMostRows = 5;  // more would hide heads
  static constexpr double kTop = 500, kRow = 135;
  static constexpr double kStep = 4, kDeepest = 72, kDusk = 0.16;
  Picture people_{"friend", "FriendGroundPic"};
  Shape night_;
};

}  // namespace mirbkillfriend
