#include "widgets/VillageUI.h"

#include <cmath>

namespace {
constexpr double kTitleTop = 132;
}

VillageUI::VillageUI() {
  title_.moveTo(std::round((background_.width() - title_.width()) / 2), kTitleTop);
  for (Sprite* part : std::initializer_list<Sprite*>{&background_, &life_, &title_}) {
    part->ignoreTouches();
    add(*part);
  }
}
