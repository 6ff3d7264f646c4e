#pragma once
// Finds what a test looks for on a screen.
#include "platform/view/Sprite.h"

// The first part of this class at or below a sprite, or none.
template <class Part>
Part* findPart(Sprite& sprite) {
  if (auto part = dynamic_cast<Part*>(&sprite)) return part;
  for (Sprite* child : sprite.children())
    if (Part* part = findPart<Part>(*child)) return part;
  return nullptr;
}
