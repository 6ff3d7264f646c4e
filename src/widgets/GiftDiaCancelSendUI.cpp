/*
 * Lays a gift's picture and a label on a background, both centred on its height, and makes one
 * button of them.
 */
#include "widgets/GiftDiaCancelSendUI.h"

#include "widgets/ButtonUI.h"

namespace {
constexpr double kGiftX = 176, kGiftScale = 1.25, kLabelX = 270;
}

GiftDiaCancelSendUI::GiftDiaCancelSendUI(const QString& package)
    : background_(package, "GiftDiaCancelSendBGPic"),
      label_({.size = 35, .bold = true, .outline = TextStyle::Outline::Thin}) {
  const double middle = background_.height() / 2;
  gift_.moveTo(kGiftX, middle);
  gift_.setScale(kGiftScale);
  label_.setText("CANCEL");
  label_.moveTo(kLabelX, std::round(middle - label_.textHeight() / 2));
  add({background_, gift_, label_});
  // The click handler is on the strip, so its parts must not take the touch.
  setChildrenTakeTouches(false);
  onSoundingClick(*this, this, "CancelSendGiftEvent");
}
