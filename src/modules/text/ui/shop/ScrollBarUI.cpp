/*
 * Draws a rounded bar whose thickness is fixed at construction and redraws it whole for each new
 * length; a length meant for the other direction is ignored.
 */
#include "text/ui/shop/ScrollBarUI.h"

#include <algorithm>

ScrollBarUI::ScrollBarUI(QColor color, double barWidth, double barHeight, Type type)
    : type_(type), color_(color), barRound_(type == Vertical ? barWidth : barHeight) {
  drawBar(barWidth, barHeight);
}

void ScrollBarUI::drawBar(double width, double height) {
  clear();
  fillRoundRect({0, 0, width, height}, barRound_ / 2, color_);
}

void ScrollBarUI::resetBarHeight(double height) {
  if (type_ == Vertical) drawBar(barRound_, std::max(height, 2 * barRound_));
}

void ScrollBarUI::resetBarWidth(double width) {
  if (type_ == Horizontal) drawBar(std::max(width, 2 * barRound_), barRound_);
}
