/*
 * Places two buttons on a dialog; each raises its event, and a click takes the dialog off.
 */
#include "text/ui/popup/HelpUI.h"

namespace {
constexpr double kButtonsY = 190, kAside = 95;  // from the top and the middle of the background
}  // namespace

HelpUI::HelpUI()
    : DialogUI({.background = "HelpBGPic", .middle = kStageMiddle}),
      tutorialBtn_({"text", "FaststartBtnPic"}),
      manualBtn_({"text", "GameExplainBtnPic"}) {
  const double middle = ApplicationConst::SCREEN_WIDTH / 2.0, y = background_.y() + kButtonsY;
  // The inner edges lie 95 to either side of the middle, so the left button is moved by its own
  // width as well.
  arrange({{tutorialBtn_, {middle + kAside, y}}, {manualBtn_, {middle - kAside - manualBtn_.width(), y}}});
  tutorialBtn_.onClick(this, "ShowHelpMovieEvent");
  manualBtn_.onClick(this, "ShowManualEvent");
  listen(touch::kClick, this, [this] { removeFromParent(); });
}
