/*
 * Shows a number over a picture, in a box between the picture's side margins.
 */
#include "text/ui/results/ResultBadgeUI.h"

#include "widgets/TextBlock.h"

namespace {
constexpr double kNumberHeight = 64, kMargin = 14, kSmallest = 0.3;
}

ResultBadgeUI::ResultBadgeUI(double middle)
    : number_(
          {.size = 50, .bold = true, .align = TextStyle::Align::Center, .outline = TextStyle::Outline::Thin}),
      middle_(middle) {
  add({picture_, number_});
  ignoreTouches();
}

void ResultBadgeUI::show(const QString& picture, const QString& number) {
  picture_.show("text", picture);
  number_.setText(number);
  // The box takes its width from the picture, so the picture must be set first. With middle_ at 50
  // it reaches from 18 to 82.
  layTextBlock(number_, {kMargin, middle_ - kNumberHeight / 2, picture_.width() - 2 * kMargin, kNumberHeight},
               kSmallest);
}
