/*
 * Keeps one pet figure centred on the origin. show() and dye() only pass on what is wanted; the
 * figure's loaded callback runs stand(), which builds and fits it.
 */
#include "gamepet/ui/screens/StandingPetUI.h"

#include "rules/entity/UserEntity.h"

namespace gamepet {

namespace {
constexpr double kLargest = 7;  // times its natural size: the young stay small
}  // namespace

StandingPetUI::StandingPetUI(QSizeF room) : room_(room), figure_({.loaded = [this] { stand(); }}) {
  ignoreTouches();
  add(figure_);
}

void StandingPetUI::stand() {
  // clear() may have come while the files were loading; the late figure is then left unbuilt.
  if (!petId_) return;
  figure_.dealShowFigure();
  const QRectF body = figure_.bounds();
  if (body.isEmpty()) return;
  // A body of 100 by 200 in a room of 300 by 300 gets min(7, 3, 1.5) = 1.5.
  const double scale = std::min({kLargest, room_.width() / body.width(), room_.height() / body.height()});
  figure_.setScale(scale);
  figure_.moveTo(-body.center().x() * scale, -body.center().y() * scale);
}

void StandingPetUI::show(int petId, int colorId) {
  if (petId <= 0) return clear();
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
  figure_.clear();
  figure_.removePetFigure();
}

}  // namespace gamepet
