#pragma once
#include "platform/view/Sprite.h"
#include "rules/ApplicationConst.h"

// Where a part begins in the middle of the stage's width.
inline double centredOnStage(const Sprite& part) {
  return centred(part.width(), ApplicationConst::SCREEN_WIDTH);
}
