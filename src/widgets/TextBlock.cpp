/*
 * Fits text into limited room, either by shrinking it or by cutting it, measuring again after each
 * try.
 */
#include "widgets/TextBlock.h"

#include <cmath>

#include "rules/util/ChatUtil.h"

namespace {
constexpr double kShrink = 0.95;
constexpr int kLongest = 100;  // letters; more never fits on a few lines
}  // namespace

void layTextBlock(TextField& text, const QRectF& box, double smallest, TextStyle::Align lines) {
  double scale = 1;
  text.setBox(box.width());
  // Smaller letters also get longer lines, so the height falls roughly with the square of the
  // scale. With smallest 0.5 and a box 100 high, a text of 900 gives 225, above 200, and skips the
  // steps.
  if (text.textHeight() * smallest * smallest > 2 * box.height()) scale = smallest;  // fits at no size
  while (text.textHeight() * scale > box.height() && scale > smallest) {
    scale *= kShrink;
    // The box grows as the scale falls, so that the scaled lines still fill its width.
    text.setBox(box.width() / scale);
  }
  text.setBox(box.width() / scale, box.height() / scale);
  text.setScale(scale);

  const bool isBlock = text.lineCount() > 1 && lines == TextStyle::Align::Left;
  TextStyle style = text.style();
  style.align = isBlock ? TextStyle::Align::Left : TextStyle::Align::Center;
  text.setStyle(style);
  const double width = isBlock ? text.textWidth() * scale : box.width();
  const double height = std::min(text.textHeight() * scale, box.height());
  text.moveTo(std::round(box.center().x() - width / 2), std::round(box.center().y() - height / 2));
}

void showBeginning(TextField& text, const QString& markup, int lines) {
  int length = kLongest;
  text.setMarkup(ChatUtil::cut(markup, length));
  while (text.lineCount() > lines && length > 1) {
    // Goes on from what really shows: 60 letters make the next limit 58. The upper bound length -
    // 1 makes each round shorter, so the loop ends.
    length = std::clamp(int(text.text().size()) - 2, 1, length - 1);  // without the last word and "…"
    text.setMarkup(ChatUtil::cut(markup, length));
  }
}
