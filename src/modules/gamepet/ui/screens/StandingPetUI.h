#pragma once
#include "widgets/FigureBridges.h"

namespace gamepet {

// A pet that stands still around the origin, as large as its room allows. It shows once it has loaded, unless
// it is no longer wanted by then; the one before it stays until then.
class StandingPetUI : public Sprite {
 public:
  explicit StandingPetUI(QSizeF room);
  void show(int petId, int colorId = 0);
  void dye(int colorId);  // also a pet that is still on its way
  void clear();

 private:
  void stand();

  QSizeF room_;
  int petId_ = 0;
  PetFigureUtil figure_;
};

}  // namespace gamepet
