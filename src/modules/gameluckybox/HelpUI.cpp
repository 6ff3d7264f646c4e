/*
 * Shows one fixed picture with a close button, slightly above the stage's middle.
 */
#include "gameluckybox/HelpUI.h"

namespace gameluckybox {

HelpUI::HelpUI()
    : DialogUI({.package = "gameluckybox", .background = "HelpBGPic", .middle = kStageMiddle - 100}) {
  addCloseButton();
}

}  // namespace gameluckybox
