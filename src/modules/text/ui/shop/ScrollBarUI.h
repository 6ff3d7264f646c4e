#pragma once
#include "platform/view/Shape.h"

// The rounded bar of a scroll view, whose length its owner sets. It is never shorter than twice its
// thickness.
class ScrollBarUI : public Shape {
 public:
  enum Type { Vertical = 0, Horizontal = 1 };

  ScrollBarUI(QColor color, double barWidth, double barHeight, Type type);
  void resetBarHeight(double height);  // of a vertical bar only
  void resetBarWidth(double width);    // of a horizontal bar only

 private:
  void drawBar(double width, double height);

  Type type_;
  QColor color_;
  double barRound_;  // the thickness
};
