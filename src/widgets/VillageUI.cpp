/*
 * Stacks the background, the moving details and the title in this order, none of them taking
 * touches.
 */
#include "widgets/VillageUI.h"

namespace {
constexpr double kTitleTop = 132;
}

VillageUI::VillageUI() {
  title_.moveTo(centred(title_.width(), background_.width()), kTitleTop);
  for (Sprite* part : Sprites{&background_, &life_, &title_}) {
    part->ignoreTouches();
    add(*part);
  }
}
