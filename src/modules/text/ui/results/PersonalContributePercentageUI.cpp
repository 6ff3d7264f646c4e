/*
 * Shows a clamped percentage, centred together with its percent picture, and a line of text below.
 */
#include "text/ui/results/PersonalContributePercentageUI.h"

#include <cmath>

namespace {
constexpr double kDigitsY = 68, kScoreY = 90;
}

PersonalContributePercentageUI::PersonalContributePercentageUI()
    : score_(
          {.size = 26, .bold = true, .align = TextStyle::Align::Center, .outline = TextStyle::Outline::Thin},
          background_.width()) {
  score_.setY(kScoreY);
  add({background_, digits_, percent_, score_});
  ignoreTouches();
}

void PersonalContributePercentageUI::getMemberCount(int number) {
  digits_.show(std::clamp(number, 0, 100));
  // The digits are placed by their middle, the percent picture by its corner: with widths of 200,
  // 60 and 20, left is 60, the digits go to 90 and the sign to 120.
  const double digits = digits_.width(), left = (background_.width() - digits - percent_.width()) / 2;
  digits_.moveTo(std::round(left + digits / 2), kDigitsY);
  percent_.moveTo(std::round(left + digits), std::round(kDigitsY - percent_.height() / 2));
}

void PersonalContributePercentageUI::setScoreText(const QString& score) { score_.setText(score); }
