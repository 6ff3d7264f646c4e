/*
 * Shows a text in a dialog, with a stock sentence in place of an empty one.
 */
#include "family/ui/lobby/NoticeBoardDiaUI.h"

namespace family {

namespace {
constexpr double kTextWidth = 600;
}

NoticeBoardDiaUI::NoticeBoardDiaUI()
    : DialogUI({.package = "family", .background = "NoticeBoardRevealBGPic", .shade = 0.8}),
      text_({.size = 26, .color = QColor(kInk), .bold = true, .lineSpacing = 2, .isOwn = true}, kTextWidth) {
  addCloseButton();
}

void NoticeBoardDiaUI::setContentText(const QString& text) {
  // Trimming serves the test only: spaces alone count as empty, while other text keeps its own.
  text_.setText(text.trimmed().isEmpty() ? "No news from your leader." : text);
  layMessage(text_);
}

}  // namespace family
