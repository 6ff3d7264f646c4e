#pragma once
#include <algorithm>

#include "platform/view/Picture.h"
#include "platform/view/Shape.h"

namespace mirbkillfriend {

constexpr QRgb kNight = 0x1B2E45;  // behind all lists

// People of the village at the foot of a screen, below some rows of a list. They stand in the dark behind
// them: the rows of who is offline would let them shine through.
class GroundUI : public Sprite {
 public:
  GroundUI() {
    people_.setY(kTop);
    add({people_, night_});
    ignoreTouches();
  }
  void showBelow(size_t rows) {
    setVisible(rows <= kMostRows);
    night_.clear();
    night_.fillRect({0, kTop, people_.width(), std::max(0.0, kRowsTop + kRow * double(rows) - kTop)}, kNight);
  }

 private:
  static constexpr size_t kMostRows = 5;  // more would stand before the people
  static constexpr double kTop = 500, kRowsTop = 92, kRow = 135;
  Picture people_{"friend", "FriendGroundPic"};
  Shape night_;
};

}  // namespace mirbkillfriend
