/*
 * Shrinks a text until it fits the background picture and centres it there, anew for each text.
 */
#include "widgets/GiftCellCountTextUI.h"

#include "rules/ApplicationConst.h"

namespace {
constexpr double kRaised = 1;  // on phones
constexpr double kMargin = 8;  // between long numbers and the edge
}  // namespace

GiftCellCountTextUI::GiftCellCountTextUI() : text_({.size = 30, .bold = true}) {
  add({background_, text_});
  ignoreTouches();
}

void GiftCellCountTextUI::setUIText(const QString& text) {
  text_.setText(text);
  // On a background 46 wide a text of 60 gets (46 - 16) / 60, half its size. The inner 1.0 keeps
  // an empty text from dividing by zero.
  const double scale = std::min(1.0, (background_.width() - 2 * kMargin) / std::max(1.0, text_.textWidth()));
  text_.setScale(scale);
  text_.moveTo((background_.width() - text_.textWidth() * scale) / 2,
               (background_.height() - text_.textHeight() * scale) / 2 -
                   (ApplicationConst::RUN_MOBILE_OS == "PC" ? 0 : kRaised));
}
