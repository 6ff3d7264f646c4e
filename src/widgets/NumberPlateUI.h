#pragma once
#include "widgets/DigitsUI.h"

// A picture with a number in its middle, or in the gap that its words leave. It takes no touches.
class NumberPlateUI : public Sprite {
 public:
  NumberPlateUI(const QString& package, const QString& background, const QString& digits);

  void showNumber(int number, int places = 1) { digits_.show(number, places); }
  void showBackground(const QString& name);
  void setGap(QPointF middle);  // of the number

 private:
  const QString package_;
  Picture background_;
  DigitsUI digits_;
};
