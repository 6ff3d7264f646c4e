#pragma once
#include "platform/view/Sprite.h"

namespace family {

// Puts the parts of a screen on it from the bottom up, each at its place from this corner.
inline void arrange(Sprite& screen, const std::vector<std::pair<Sprite*, QPointF>>& parts,
                    QPointF corner = {}) {
  for (const auto& [part, place] : parts) {
    part->moveTo(corner.x() + place.x(), corner.y() + place.y());
    screen.add(*part);
  }
}

}  // namespace family
