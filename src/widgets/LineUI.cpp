#include "widgets/LineUI.h"

#include <algorithm>

#include "platform/core/ShownText.h"

namespace {
constexpr double kSmallest = 0.75;
const QString kCut = QStringLiteral("...");
}  // namespace

LineUI::LineUI(const TextStyle& style, double width) : text_(style), width_(width) {
  ignoreTouches();
  text_.setSingleLine(true);
  add(text_);
}

void LineUI::setText(const QString& words) {
  words_ = shownText(words, LineBreaks::Blanks);
  text_.setBox(0);
  text_.setText(words_);
  const double scale = std::clamp(width_ / std::max(1.0, text_.textWidth()), kSmallest, 1.0);
  const double room = width_ / scale;
  if (text_.textWidth() > room + 1) {
    text_.setText(kCut);
    const double left = room - text_.textWidth();
    text_.setText(words_);
    int end = text_.cursorNear({left, 0});
    if (end > 0 && text_.cursorAt(end).x() > left) --end;
    if (end > 0 && words_[end - 1].isHighSurrogate()) --end;
    text_.setText(words_.first(end).trimmed() + kCut);
  }
  text_.setBox(room);
  text_.setScale(scale);
  text_.setY(text_.textHeight() * (1 - scale) / 2);  // around the same middle
}

void LineUI::setWidthOfLine(double width) {
  width_ = width;
  setText(QString(words_));
}

void LineUI::setColor(const QColor& color) {
  TextStyle style = text_.style();
  style.color = color;
  text_.setStyle(style);
}
