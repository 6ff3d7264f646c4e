/*
 * Shows a fixed message with one button, which opens the download address and starts the timer
 * that ends the application.
 */
#include "index/AskUpdateGameForm.h"

#include "platform/core/Device.h"

namespace {
constexpr int kDelayTime = 2000;  // until the browser has come up
constexpr double kTextWidth = 560;
constexpr double kButtonAbove = 36;
const QString kText = "The version you're using is too low, please update to the newest version.";
}  // namespace

AskUpdateGameForm::AskUpdateGameForm()
    : DialogUI({.package = "index", .title = "Update Tips"}),
      text_({.size = 28, .color = QColor(kInk)}, kTextWidth),
      updateBtn_({"index", "GotoUpdateNormalBtnPic"}),
      exit_([this] {
        removeFromParent();
        Device::exit();
      }) {
  text_.setText(kText);
  placeAtBottom(updateBtn_, kButtonAbove);
  layMessage(text_);
  updateBtn_.onClick(this, &AskUpdateGameForm::gotoUpdate);
}

void AskUpdateGameForm::gotoUpdate() {
  // If the address is empty or could not be opened, the timer does not start and the form stays,
  // so the button can be touched again. setDownloadUrl() therefore has to come before the touch.
  if (!downloadUrl_.isEmpty() && Device::openAddress(downloadUrl_)) exit_.once(kDelayTime);
}
