/*
 * Lays out one champion's card around a fixed middle axis; show() can fill it again, so the same
 * card serves page after page.
 */
#include "halloffame/ChampionUI.h"

#include <cmath>

namespace halloffame {

namespace {
constexpr double kMiddle = 90, kMargin = 10, kNumber = 26, kPicture = 100, kLines[] = {160, 191, 219};
constexpr int kShownNumbers = 100;
TextStyle style(double size, const QColor& color, bool isBold) {
  return {.size = size, .color = color, .bold = isBold, .align = TextStyle::Align::Center};
}
}  // namespace

ChampionUI::ChampionUI()
    : name_(style(26, Qt::white, true), 2 * (kMiddle - kMargin)),
      date_(style(22, QColor(0xC9CCF2), false), 2 * (kMiddle - kMargin)),
      score_(style(24, QColor(0xFFDF94), true), 2 * (kMiddle - kMargin)) {
  picture_.moveTo(kMiddle, kPicture);
  for (int i = 0; LineUI* const line : {&name_, &date_, &score_}) line->moveTo(kMargin, kLines[i++]);
  for (Sprite* part : Sprites{&background_, &picture_, &number_, &sign_, &name_, &date_, &score_, &frame_}) {
    // The background is left to take the touches for the parts that lie on it.
    if (part != &background_) part->ignoreTouches();
    add(*part);
  }
  setChosen(false);
}

void ChampionUI::show(const Champion& champion) {
  // A number below 10 asks for one place, others for two. 105 leaves 5 after the remainder, and a
  // negative number counts as 0.
  number_.show(std::max(champion.number, 0) % kShownNumbers, champion.number < 10 ? 1 : 2);
  // Number and sign are centred as a pair, anew each time because the digits change the width. If
  // they are 40 and 30 wide, they start at 90 - 35 = 55, with the number's middle at 75 and the
  // sign at 95.
  const double left = std::round(kMiddle - (number_.width() + sign_.width()) / 2);
  number_.moveTo(left + std::round(number_.width() / 2), kNumber);
  sign_.moveTo(left + number_.width(), std::round(kNumber - sign_.height() / 2));
  picture_.show(champion.userpic);
  name_.setText(champion.nickname);
  date_.setText(champion.gamedate);
  score_.setText(QString::number(champion.score));
}

}  // namespace halloffame
