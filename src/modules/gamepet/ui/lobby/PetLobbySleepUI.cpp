/*
 * Lays out a sleep button with a tip bubble and a price tag, both hidden until showTipUI() gets
 * the number of free sleeps used. A count of 0 brings the free-of-charge text without a price;
 * another count brings the other text and the price. hideTipUI() goes back to the bare button.
 */
#include "gamepet/ui/lobby/PetLobbySleepUI.h"

#include "terms/Terms.h"

namespace gamepet {

namespace {
constexpr QPointF kTip(-54, -88), kPriceTag(7, 100), kCurrency(17, 108), kPrice(50, 105);
}  // namespace

PetLobbySleepUI::PetLobbySleepUI()
    : button_({"gamepet", "SleepBtnNormalPic"}),
      tip_({.size = 19, .color = Qt::black, .align = TextStyle::Align::Center}),
      price_({.size = 23, .color = Qt::black, .bold = true}) {
  arrange({{button_, {}},
           {tipBackground_, kTip},
           {tip_, kTip},
           {priceBackground_, kPriceTag},
           {currency_, kCurrency},
           {price_, kPrice}});
  // The price parts lie on the button, so they let touches through to it.
  for (Sprite* part : children())
    if (part != &button_) part->ignoreTouches();
  price_.setText(QString::number(terms::SLEEP_PRICE));
  button_.onClick(this, "ClickSleepBtnEvent");
  hideTipUI();
}

void PetLobbySleepUI::showTipUI(int freesleepcount) {
  const bool isFree = freesleepcount == 0;
  tip_.setText(isFree ? "Free once per day.\nReset time is at 24:00"
                      : "Free-sleep has\nbeen used.\nReset time is at 24:00");
  // Centred after setText(), because the two texts differ in size.
  tip_.moveTo(kTip.x() + centred(tip_.width(), tipBackground_.width()),
              kTip.y() + centred(tip_.height(), tipBackground_.height()));
  for (Sprite* part : Sprites{&tipBackground_, &tip_}) part->setVisible(true);
  for (Sprite* part : Sprites{&priceBackground_, &currency_, &price_}) part->setVisible(!isFree);
}

void PetLobbySleepUI::hideTipUI() {
  for (Sprite* part : Sprites{&tipBackground_, &tip_, &priceBackground_, &currency_, &price_})
    part->setVisible(false);
}

}  // namespace gamepet
