/*
 * Asks whether to leave the game and ends the application when the player agrees; closing the
 * dialog only raises an event for its owner.
 */
#include "loader/ExitAskForm.h"

#include "platform/core/Device.h"
#include "widgets/TextBlock.h"

namespace {
constexpr double kTextWidth = 560;
constexpr double kButtonAboveBottom = 38;
}  // namespace

ExitAskForm::ExitAskForm()
    : DialogUI({.package = "loader", .title = "Tips"}),
      message_(
          {.size = 38, .color = QColor(kInk), .align = TextStyle::Align::Center, .lineSpacing = pcSpacing(2)},
          kTextWidth),
      okBtn_(confirmPictures("loader")) {
  message_.setText("Exit game now?");
  placeAtBottom(okBtn_, kButtonAboveBottom);
  layMessage(message_);
  addCloseButton();
  okBtn_.onClick(this, &ExitAskForm::exit);
}

void ExitAskForm::exit() {
  // Listeners hear of the exit and the form leaves the screen before the device call ends the
  // application.
  raise("GameExitEvent");
  removeFromParent();
  Device::exit();
}
