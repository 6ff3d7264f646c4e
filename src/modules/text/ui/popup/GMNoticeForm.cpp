/*
 * Puts one text on a scrolling page inside a dialog, whose button raises the closing event.
 */
#include "text/ui/popup/GMNoticeForm.h"

#include "widgets/OnStage.h"
#include "widgets/TextBlock.h"

namespace {
constexpr double kTextWidth = 560, kTextHeight = 222, kTextTop = 86, kThumbRoom = 14;
}  // namespace

GMNoticeForm::GMNoticeForm()
    : DialogUI({.background = "GMNoticeFormBGPic", .shade = 0, .title = "GM Notification", .titleSize = 45}),
      page_(kTextWidth + 2 * kThumbRoom, kTextHeight),
      message_({.size = 38, .color = QColor(kInk), .lineSpacing = pcSpacing(2)}, kTextWidth),
      confirmBtn_(confirmPictures()) {
  placeAtBottom(confirmBtn_);
  confirmBtn_.onClick(this, "CloseGMNoticeFormEvent");
  page_.moveTo(centredOnStage(page_), background_.y() + kTextTop);
  page_.setThumb("text", "Bar1Pic");
  page_.content.add(message_);
  add(page_);
}

void GMNoticeForm::setGMInfo(const QString& message) {
  message_.setText(message);
  // A text 100 high starts at 61, in the middle of the 222. A higher one would get a negative
  // offset and lose its first lines above the page, so it starts at 0.
  message_.moveTo(kThumbRoom + centred(message_.textWidth(), kTextWidth),
                  std::max(0.0, centred(message_.textHeight(), kTextHeight)));
  // The last notice may have been left scrolled down.
  page_.scrollTo(0);
}
