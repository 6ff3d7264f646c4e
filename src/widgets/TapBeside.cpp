/*
 * Listens on the root of the stage and compares the panel open at touch down with the one open at
 * the click.
 */
#include "widgets/TapBeside.h"

#include "platform/view/Stage.h"

TapBeside::TapBeside(Sprite& scene, ShownPanel shownPanel, std::function<void(Sprite&)> close)
    : scene_(scene), shownPanel_(std::move(shownPanel)), close_(std::move(close)) {
  scene.listen(kCameOnScreen, this, &TapBeside::cameOnScreen);
  if (scene.stage()) cameOnScreen();
}

void TapBeside::cameOnScreen() {
  scene_.stage()->root.listen(touch::kDown, this, &TapBeside::down);
  scene_.stage()->root.listen(touch::kClick, this, &TapBeside::tap);
}

void TapBeside::down() { openAtTouch_ = shownPanel_(); }

void TapBeside::tap(const TouchEvent& touch) {
  Sprite* const panel = std::exchange(openAtTouch_, nullptr);
  if (!panel || panel != shownPanel_() || !touch.target || touch.target->isInside(*panel)) return;
  // A touch on something that contains the scene, such as the root behind it, also counts as
  // beside the panel.
  if (touch.target->isInside(scene_) || scene_.isInside(*touch.target)) close_(*panel);
}
