#include "widgets/PressAndHold.h"

#include "platform/view/Stage.h"

// After a busy time it takes so long to read what has come meanwhile: perhaps that the finger has gone.
static constexpr int kReading = 100;

PressAndHold::PressAndHold(Sprite& sprite, int milliseconds, std::function<void()> action, TapAfterIt tap)
    : held_([this, &sprite, action = std::move(action), tap] {
        if (!sprite.stage() || !sprite.stage()->mayClick(finger_)) return;
        if (tap == TapAfterIt::IsLost) sprite.stage()->dragBegins(finger_);
        action();
      }),
      nearly_([this] { held_.once(kReading); }) {
  sprite.listen(touch::kDown, this, [this, milliseconds](const TouchEvent& event) {
    finger_ = event.id;
    nearly_.once(milliseconds - kReading);
  });
  for (const QString& end : {touch::kUp, touch::kLeave}) sprite.listen(end, this, &PressAndHold::stop);
}

void PressAndHold::stop() {
  nearly_.stop();
  held_.stop();
}
