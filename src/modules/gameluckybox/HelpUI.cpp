#include "gameluckybox/HelpUI.h"

namespace gameluckybox {

HelpUI::HelpUI()
    : DialogUI({.package = "gameluckybox",
                .background = "HelpBGPic",
                .middle = ApplicationConst::SCREEN_HEIGHT / 2.0 - 100}) {
  addCloseButton();
}

}  // namespace gameluckybox
