#pragma once
#include <functional>

#include "platform/view/Stage.h"

// A finger that taps the middle of what it sees.
inline void tap(Sprite& sprite) {
  Stage& stage = *sprite.stage();  // the tap may take the sprite off it
  const QPointF middle = sprite.toStage(sprite.bounds().center());
  stage.fingerDown(0, middle);
  stage.fingerUp(0, middle, false);
}

// The same twice, as quickly as who doubts whether the first tap has arrived. Something may happen between.
inline void tapTwice(
    Sprite& sprite, const std::function<void()>& between = [] {}) {
  Stage& stage = *sprite.stage();
  const QPointF middle = sprite.toStage(sprite.bounds().center());
  for (const bool isSecond : {false, true}) {
    stage.fingerDown(0, middle, Clock::now(), isSecond);
    stage.fingerUp(0, middle, false);
    between();
  }
}
