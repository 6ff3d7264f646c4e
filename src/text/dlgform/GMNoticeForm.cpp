/*
 * Shows a notice in a box that fits its text up to a limit. The button only raises an event and
 * leaves the closing to whoever listens.
 */
#include "text/dlgform/GMNoticeForm.h"

#include "common/ApplicationConst.h"
#include "common/CommonEventName.h"

namespace {
constexpr double kTextSize = 38;
constexpr double kTextWidth = 560;
constexpr double kTallestText = 230;  // the rest stays hidden
}  // namespace

GMNoticeForm::GMNoticeForm()
    : DialogUI({.background = "GMNoticeFormBGPic", .shade = 0, .title = "GM Notification", .titleSize = 45}),
      message_({.size = kTextSize,
                .color = QColor(kInk),
                .lineSpacing = ApplicationConst::RUN_MOBILE_OS == "PC" ? 2.0 : 0.0},
               kTextWidth),
      confirmBtn_(confirmPictures()) {
  message_.ignoreTouches();
  placeAtBottom(confirmBtn_);
  confirmBtn_.listen(CommonEventName::CommonBtnClickEvent, this, [this] { raise("CloseGMNoticeFormEvent"); });
}

void GMNoticeForm::setGMInfo(const QString& message) {
  // An earlier long notice may have left a fixed height, so that goes before the new text is
  // measured.
  message_.setBox(kTextWidth);
  message_.setText(message);
  // A text 300 high is cut to 230; one of 200 keeps its height.
  if (message_.textHeight() > kTallestText) message_.setBox(kTextWidth, kTallestText);
  layMessage(message_, kTextSize);
}
