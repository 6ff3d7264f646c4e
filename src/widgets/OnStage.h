#pragma once
#include "platform/view/Sprite.h"
#include "rules/ApplicationConst.h"

// Where a part begins in the middle of the stage's width.
inline double centredOnStage(const Sprite& part) {
  return centred(part.width(), ApplicationConst::SCREEN_WIDTH);
}

// The part keeps its proportions on all screens, and this point of it stays where it is.
inline void keepUpright(Sprite& part, QPointF still = {}) {
  const double width = ApplicationConst::uprightWidth(), height = ApplicationConst::uprightHeight();
  part.moveTo(part.x() + still.x() * (part.scaleX() - width),
              part.y() + still.y() * (part.scaleY() - height));
  part.setScale(width, height);
}
