// What figures do.
#include "art/clips/Acting.h"
#include "art/clips/Recipes.h"

using namespace palette;
using namespace body;

ClipNode figureMotion(int number) {
  if (number != 1) return {};
  Acting rest;
  rest.add(Sketch().fill(faded(kInk, 0.3), oval(kFeet.x(), kFeet.y() + 1, 17, 3.6)), {.order = -1});
  return rest.clip();
}
