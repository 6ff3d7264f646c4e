#pragma once
#include "platform/view/Shape.h"

// The shade behind a dialog or a module. It takes every touch aimed at what lies below, also when it is
// invisible.
class TransparentShelterUI : public Shape {
 public:
  explicit TransparentShelterUI(double widthV = 720, double heightV = 1280, QColor color = Qt::black)
      : Shape(widthV, heightV, color) {
    setAlpha(0.8);
  }
  void lookPressed(bool) override {}  // it is no button, though a touch may close what lies over it
};
