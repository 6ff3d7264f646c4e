#pragma once
#include "platform/view/Picture.h"

namespace mirbkillfriend {

// People of the village at the foot of a screen, where no rows lie: those of who is offline would let them
// shine through.
class GroundUI : public Picture {
 public:
  GroundUI() : Picture("friend", "FriendGroundPic") {
    setY(500);
    ignoreTouches();
  }
};

}  // namespace mirbkillfriend
