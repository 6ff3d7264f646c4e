/*
 * Fits a single line into a given width by shrinking it, down to half size at the least.
 */
#include "common/ui/LineUI.h"

#include <algorithm>

namespace {
constexpr double kSmallest = 0.5;
}

LineUI::LineUI(const TextStyle& style, double width) : text_(style, width), width_(width) {
  ignoreTouches();
  text_.setSingleLine(true);
  add(text_);
}

void LineUI::setText(const QString& words) {
  text_.setText(words);
  text_.setBox(0);
  // Width 200 and text 250 give scale 0.8 and a box of 250, which is 200 again when drawn.
  const double scale = std::clamp(width_ / std::max(1.0, text_.textWidth()), kSmallest, 1.0);
  text_.setBox(width_ / scale);
  text_.setScale(scale);
  text_.setY(text_.textHeight() * (1 - scale) / 2);  // around the same middle
}

void LineUI::setWidthOfLine(double width) {
  width_ = width;
  setText(QString(text_.text()));
}

void LineUI::setColor(const QColor& color) {
  TextStyle style = text_.style();
  style.color = color;
  text_.setStyle(style);
}
