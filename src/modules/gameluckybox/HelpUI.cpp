#include "gameluckybox/HelpUI.h"

#include "rules/CommonEventName.h"

namespace gameluckybox {

HelpUI::HelpUI()
    : DialogUI({.package = "gameluckybox",
                .background = "HelpBGPic",
                .middle = ApplicationConst::SCREEN_HEIGHT / 2.0 - 100}) {
  addCloseButton();
  closeBtn_.listen(CommonEventName::CommonBtnClickEvent, this, [this] { removeFromParent(); });
}

}  // namespace gameluckybox
