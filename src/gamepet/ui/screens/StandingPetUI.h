#pragma once
#include "common/ui/FigureBridges.h"

namespace gamepet {

// A pet that stands still around the origin. It shows once it has loaded, unless it is no longer wanted by
// then; the one before it stays until then.
class StandingPetUI : public Sprite {
 public:
  explicit StandingPetUI(double size);
  void show(int petId, int colorId = 0);
  void dye(int colorId);  // also a pet that is still on its way
  void clear();

 private:
  int petId_ = 0;
  PetFigureUtil figure_;
};

}  // namespace gamepet
