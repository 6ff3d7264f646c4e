#include "widgets/GMNoticeForm.h"

#include "rules/ApplicationConst.h"

namespace {
constexpr double kTextWidth = 560;
}  // namespace

GMNoticeForm::GMNoticeForm()
    : DialogUI({.background = "GMNoticeFormBGPic", .shade = 0, .title = "GM Notification", .titleSize = 45}),
      message_({.size = 38,
                .color = QColor(kInk),
                .lineSpacing = ApplicationConst::RUN_MOBILE_OS == "PC" ? 2.0 : 0.0},
               kTextWidth),
      confirmBtn_(confirmPictures()) {
  placeAtBottom(confirmBtn_);
  confirmBtn_.onClick(this, "CloseGMNoticeFormEvent");
}

void GMNoticeForm::setGMInfo(const QString& message) {
  message_.setText(message);
  layMessage(message_, 1);  // it keeps its size, and the end of a long one stays hidden
}
