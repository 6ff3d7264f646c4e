/*
 * Gives a screen its shade, its horizontally centred background and a close button that raises
 * "CloseBtnEvent". Parts are placed from the background's top left corner. The constructor does
 * not add the close button; addCloseButton() does, and what is added before it lies beneath it.
 */
#include "gamepet/ui/screens/ScreenParts.h"

#include <cmath>

#include "common/ApplicationConst.h"
#include "common/CommonEventName.h"

namespace gamepet {

namespace {
constexpr double kCloseStandsOut = 10;
constexpr double kFingertip = 80;
}  // namespace

PetScreenUI::PetScreenUI(const QString& background, double top, const ButtonPictures& close)
    : background_("gamepet", background), closeBtn_(close) {
  shade_.setAlpha(0.5);
  background_.moveTo(std::round((ApplicationConst::SCREEN_WIDTH - background_.width()) / 2), top);
  add(shade_);
  add(background_);
  closeBtn_.listen(CommonEventName::CommonBtnClickEvent, this, [this] { raise("CloseBtnEvent"); });
}

void PetScreenUI::addAt(Sprite& part, double x, double y) {
  part.moveTo(background_.x() + x, background_.y() + y);
  add(part);
}

void PetScreenUI::addCloseButton() {
  addAt(closeBtn_, background_.width() - closeBtn_.width() + kCloseStandsOut, -kCloseStandsOut);
  // Widens the touch area to kFingertip: a button 50 wide gets a margin of 15 on each side.
  closeBtn_.setTouchMargin((kFingertip - closeBtn_.width()) / 2);
}

}  // namespace gamepet
