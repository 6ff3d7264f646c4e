#pragma once
#include "platform/core/Clock.h"
#include "platform/view/Shape.h"
#include "platform/view/Stage.h"

// Lies unseen where something has just gone, until the player has seen that: taps there were meant for it.
class ShieldUI : public Shape {
 public:
  ShieldUI() { setAlpha(0); }
  void replace(const Sprite& part, Sprite& parent) {
    clear();
    fillRect(part.bounds().translated(part.x(), part.y()), Qt::black);
    parent.add(*this);
    ignoreHastyTaps();
    leaving_.once(Stage::kGlance);
  }

 private:
  Timer leaving_{[this] { removeFromParent(); }};
};
