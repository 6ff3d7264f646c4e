/*
 * Stacks a title, centred across, on a background; neither takes touches.
 */
#include "common/ui/VillageUI.h"

#include <cmath>

namespace {
constexpr double kTitleTop = 132;
}

VillageUI::VillageUI() {
  title_.moveTo(std::round((background_.width() - title_.width()) / 2), kTitleTop);
  for (Picture* picture : {&background_, &title_}) {
    picture->ignoreTouches();
    add(*picture);
  }
}
