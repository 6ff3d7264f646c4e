#pragma once
#include "art/clips/Figure.h"

inline Sketch fine() {  // outlines thin enough for small things
  Sketch part;
  part.outline = 0.8;
  return part;
}
