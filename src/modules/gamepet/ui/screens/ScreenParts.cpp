/*
 * Opens a dialog with the gamepet pictures and places parts relative to its background, so their
 * coordinates hold wherever the window stands.
 */
#include "gamepet/ui/screens/ScreenParts.h"

namespace gamepet {

PetScreenUI::PetScreenUI(const QString& background, double middle, const ButtonPictures& close)
    : DialogUI({.package = "gamepet", .background = background, .middle = middle, .close = close}) {}

void PetScreenUI::addAt(Sprite& part, double x, double y) {
  part.moveTo(background_.x() + x, background_.y() + y);
  add(part);
}

}  // namespace gamepet
