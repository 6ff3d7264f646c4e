#pragma once
#include <array>

#include "platform/view/Picture.h"

// How rare a pet is, in stars: up to five in a row.
class StarsUI : public Sprite {
 public:
  StarsUI(const QString& package, const QString& star, double gap = 4);
  void show(int count);

 private:
  std::array<Picture, 5> stars_;
};
