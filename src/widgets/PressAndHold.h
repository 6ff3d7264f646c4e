#pragma once
// Does something when a finger has rested on a sprite for a while. It ends with the finger: who lifts it or
// slides off sooner has only tapped, and who scrolls holds nothing.
//   PressAndHold hold_{figure_, 500, [this] { raise("ShowPetInfoEvent"); }};
#include "platform/core/Clock.h"
#include "platform/view/Sprite.h"

class PressAndHold : public Notifier {
 public:
  enum class TapAfterIt { IsLost, Counts };

  PressAndHold(Sprite& sprite, int milliseconds, std::function<void()> action,
               TapAfterIt tap = TapAfterIt::IsLost);
  void stop();

 private:
  int finger_ = 0;
  Timer held_, nearly_;
};
