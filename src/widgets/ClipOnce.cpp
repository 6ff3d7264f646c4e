/*
 * Plays a clip by checking its frame on a timer until the last one is reached.
 */
#include "widgets/ClipOnce.h"

void ClipOnce::play(Clip& clip) {
  stop();
  clip_ = &clip;
  clip.setVisible(true);
  clip.playFrom(1);
  frames_.everyFrame();
}

void ClipOnce::stop() {
  frames_.stop();
  if (const Weak<Clip> clip = std::exchange(clip_, {})) {
    clip->stopAt(1);
    clip->setVisible(false);
  }
}

void ClipOnce::check() {
  // A clip that was destroyed meanwhile also counts as ended, so the owner is still told.
  if (clip_ && clip_->frame() < clip_->frameCount()) return;
  stop();
  if (const auto ended = ended_) ended();  // whoever hears it may end this object
}
