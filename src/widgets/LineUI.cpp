/*
 * Fits markup into a fixed width, first by scaling and then by shortening. A new width or style
 * starts again from the kept markup, since the field may hold a shortened one.
 */
#include "widgets/LineUI.h"

#include <algorithm>
#include <cmath>

#include "platform/core/ShownText.h"

static constexpr double kSmallest = 0.75;

LineUI::LineUI(const TextStyle& style, double width) : text_(style), width_(width) {
  ignoreTouches();
  text_.setSingleLine(true);
  add(text_);
}

void LineUI::setText(const QString& words) { setMarkup(ownWords(words)); }

void LineUI::setMarkup(const QString& markup) {
  markup_ = markup;
  text_.setBox(0);
  text_.setMarkup(markup);
  // At a width of 300, a text of 350 is scaled to 0.86 and stays whole. One of 500 stops at 0.75
  // and is shortened to 300 / 0.75 = 400.
  const double scale = std::clamp(width_ / std::max(1.0, text_.textWidth()), kSmallest, 1.0);
  const double room = width_ / scale;
  if (text_.textWidth() > room + 1) text_.shorten(room);
  text_.setBox(std::max(room, std::ceil(text_.textWidth())));  // or the last letter may have no room
  text_.setScale(scale);
  text_.setY(text_.textHeight() * (1 - scale) / 2);  // around the same middle
}

void LineUI::setWidthOfLine(double width) {
  width_ = width;
  setMarkup(QString(markup_));
}

void LineUI::setStyle(const TextStyle& style) {
  text_.setStyle(style);
  setMarkup(QString(markup_));
}

void LineUI::setColor(const QColor& color) {
  TextStyle style = text_.style();
  style.color = color;
  text_.setStyle(style);
}
