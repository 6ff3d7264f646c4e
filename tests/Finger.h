#pragma once
#include "platform/view/Stage.h"

// A finger that taps the middle of what it sees.
inline void tap(Sprite& sprite) {
  Stage& stage = *sprite.stage();  // the tap may take the sprite off it
  const QPointF middle = sprite.toStage(sprite.bounds().center());
  stage.fingerDown(0, middle);
  stage.fingerUp(0, middle, false);
}
