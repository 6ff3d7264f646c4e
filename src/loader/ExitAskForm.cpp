#include "loader/ExitAskForm.h"

#include "platform/core/Device.h"
#include "rules/ApplicationConst.h"
#include "rules/CommonEventName.h"

namespace {
constexpr double kTextWidth = 560;
constexpr double kButtonAboveBottom = 38;
}  // namespace

ExitAskForm::ExitAskForm()
    : DialogUI({.package = "loader", .title = "Tips"}),
      message_({.size = 38,
                .color = QColor(kInk),
                .align = TextStyle::Align::Center,
                .lineSpacing = ApplicationConst::RUN_MOBILE_OS == "PC" ? 2.0 : 0.0},
               kTextWidth),
      okBtn_(confirmPictures("loader")) {
  message_.setText("Exit game now?");
  placeAtBottom(okBtn_, kButtonAboveBottom);
  layMessage(message_);
  addCloseButton();
  okBtn_.listen(CommonEventName::CommonBtnClickEvent, this, &ExitAskForm::exit);
  closeBtn_.listen(CommonEventName::CommonBtnClickEvent, this, [this] { raise("CloseExitAskFormEvent"); });
}

void ExitAskForm::exit() {
  raise("GameExitEvent");
  removeFromParent();
  Device::exit();
}
