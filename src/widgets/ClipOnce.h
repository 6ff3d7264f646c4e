#pragma once
#include "platform/view/Clip.h"

// Plays a clip once, from the first frame to the last, on the screen or off it, puts it away and then tells:
// whoever hears it may start the same clip again.
//   ClipOnce sitting_;  ...  sitting_.play(sitDownMC_);
class ClipOnce {
 public:
  explicit ClipOnce(std::function<void()> ended = {}) : ended_(std::move(ended)) {}

  void play(Clip& clip);  // another one that still plays is put away without a word
  void stop();            // puts it away and tells nobody

 private:
  void check();

  const std::function<void()> ended_;
  Weak<Clip> clip_;
  Timer frames_{[this] { check(); }};
};
