#include "text/dlgform/GMNoticeForm.h"

#include "common/ApplicationConst.h"
#include "common/CommonEventName.h"

namespace {
constexpr double kTextWidth = 560;
constexpr double kTallestText = 230;  // the rest stays hidden
constexpr double kTextAbove = 11;
}  // namespace

GMNoticeForm::GMNoticeForm()
    : DialogUI({.shade = 0, .title = "GM Notification", .titleSize = 45}),
      message_({.size = 38, .lineSpacing = ApplicationConst::RUN_MOBILE_OS == "PC" ? 2.0 : 0.0}, kTextWidth),
      confirmBtn_(confirmPictures()) {
  message_.ignoreTouches();
  placeAtBottom(confirmBtn_);
  confirmBtn_.listen(CommonEventName::CommonBtnClickEvent, this, [this] { raise("CloseGMNoticeFormEvent"); });
}

void GMNoticeForm::setGMInfo(const QString& message) {
  message_.setBox(kTextWidth);
  message_.setText(message);
  if (message_.textHeight() > kTallestText) message_.setBox(kTextWidth, kTallestText);
  layMessage(message_, kTextAbove);
}
