/*
 * Shows a short text in the middle of a background and lets touches through.
 */
#include "common/ui/GiftCellCountTextUI.h"

#include "common/ApplicationConst.h"

namespace {
constexpr double kRaised = 1;  // on phones
}

GiftCellCountTextUI::GiftCellCountTextUI() : text_({.size = 30, .bold = true}) {
  add(background_);
  add(text_);
  ignoreTouches();
}

void GiftCellCountTextUI::setUIText(const QString& text) {
  text_.setText(text);
  // Measured after the text is set; on a phone it sits one unit higher.
  text_.moveTo((background_.width() - text_.textWidth()) / 2,
               (background_.height() - text_.textHeight()) / 2 -
                   (ApplicationConst::RUN_MOBILE_OS == "PC" ? 0 : kRaised));
}
