#pragma once
#include "platform/view/Shape.h"

// The shade behind a dialog or a module, over the stage and whatever a wide screen shows beside it. It takes
// every touch aimed at what lies below, also when it is invisible.
class TransparentShelterUI : public Shape {
 public:
  static constexpr double kBeside = 10000;  // further than the widest windows reach

  TransparentShelterUI() { cover({-kBeside, 0, 720 + 2 * kBeside, 1280}); }
  TransparentShelterUI(double width, double height) { cover({0, 0, width, height}); }

 private:
  void cover(const QRectF& area) {
    fillRect(area, Qt::black);
    setAlpha(0.8);
  }
};
