#include "widgets/PressAndHold.h"

#include "platform/view/Stage.h"

// Milliseconds. After a busy time, however long, what has come meanwhile is read first: perhaps that the
// finger has gone.
static constexpr int kReading = 50;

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
