/*
 * Shows one pet figure, scaled and centred on this sprite's origin. petId_ is 0 while there is no
 * pet, and the loaded handler checks it, so a picture that arrives after clear() does not bring
 * the pet back.
 */
#include "gamepet/ui/screens/StandingPetUI.h"

#include "text/entity/UserEntity.h"

namespace gamepet {

namespace {
constexpr double kNaturalSize = 34;
}  // namespace

StandingPetUI::StandingPetUI(double size)
    : figure_({.loaded = [this] {
        if (petId_) figure_.dealShowFigure();
      }}) {
  ignoreTouches();
  figure_.setScale(size / kNaturalSize);
  // For a size of 68 the scale is 2 and the offset -34.
  figure_.moveTo(-size / 2, -size / 2);
  add(figure_);
}

void StandingPetUI::show(int petId, int colorId) {
  if (petId <= 0) return clear();
  // Set before loading starts, since the loaded handler shows nothing while it is 0.
  petId_ = petId;
  figure_.setPetInfo(PublicCommonEntity::myUserEntity->cdnUrl, petId, colorId);
  figure_.playActionByMotionNumber();
}

void StandingPetUI::dye(int colorId) {
  figure_.setPetInfo(PublicCommonEntity::myUserEntity->cdnUrl, petId_, colorId);
  figure_.changeChoseColor(colorId);
}

void StandingPetUI::clear() {
  petId_ = 0;
  figure_.stopLoading();
  figure_.removePetFigure();
}

}  // namespace gamepet
