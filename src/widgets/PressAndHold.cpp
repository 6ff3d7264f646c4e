#include "widgets/PressAndHold.h"

#include "platform/view/Stage.h"

PressAndHold::PressAndHold(Sprite& sprite, int milliseconds, std::function<void()> action, TapAfterIt tap)
    : timer_([this, &sprite, action = std::move(action), tap] {
        if (tap == TapAfterIt::IsLost && sprite.stage()) sprite.stage()->dragBegins(finger_);
        action();
      }) {
  sprite.listen(touch::kDown, this, [this, milliseconds](const TouchEvent& event) {
    finger_ = event.id;
    timer_.once(milliseconds);
  });
  for (const QString& end : {touch::kUp, touch::kLeave}) sprite.listen(end, this, &PressAndHold::stop);
}
