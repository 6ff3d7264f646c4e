#pragma once
// The pens that dye a pet, one for each colour. A shade has the id by which PetColors knows it.
#include "rules/util/PetColors.h"

namespace gamepet {

struct ColorPen {
  int number = 0;  // 1 to 11, also of its button picture

  int id() const { return number + 1; }  // as the server counts them
  int shade(int place) const { return (number - 1) * PetColors::kShades + place + 1; }  // from 0, the darkest
};

}  // namespace gamepet
