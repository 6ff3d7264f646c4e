/*
 * Lays a number over a picture and centres it again whenever the picture changes.
 */
#include "widgets/NumberPlateUI.h"

NumberPlateUI::NumberPlateUI(const QString& package, const QString& background, const QString& digits)
    : package_(package), digits_(package, digits) {
  ignoreTouches();
  add({background_, digits_});
  showBackground(background);
}

void NumberPlateUI::showBackground(const QString& name) {
  background_.show(package_, name);
  // This drops an earlier gap, so call setGap() after showBackground().
  setGap({background_.width() / 2, background_.height() / 2});
}

void NumberPlateUI::setGap(QPointF middle) { digits_.moveTo(middle); }
