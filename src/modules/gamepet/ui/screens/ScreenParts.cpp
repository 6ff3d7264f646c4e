#include "gamepet/ui/screens/ScreenParts.h"

#include "rules/CommonEventName.h"

namespace gamepet {

PetScreenUI::PetScreenUI(const QString& background, double middle, const ButtonPictures& close)
    : DialogUI({.package = "gamepet", .background = background, .middle = middle, .close = close}) {
  closeBtn_.listen(CommonEventName::CommonBtnClickEvent, this, [this] { raise("CloseBtnEvent"); });
}

void PetScreenUI::addAt(Sprite& part, double x, double y) {
  part.moveTo(background_.x() + x, background_.y() + y);
  add(part);
}

}  // namespace gamepet
