/*
 * Picks from a fixed table the tips and fingers that fit the current step and place, and lays them
 * over the lobby. The step and place come in through show, the position of the egg through
 * pointAtEgg; both end in showHints, which drops the old hints and builds the fitting ones anew.
 */
#include "gamepet/ui/lobby/GuideUI.h"

#include "gamepet/ui/lobby/SeenClip.h"
#include "platform/view/Picture.h"

namespace gamepet {

namespace {

struct Row {
  const char* step;     // "" for any
  // Place values joined as bits, so one row can serve several places: GARDEN | PROPS is 3 and
  // matches either of them.
  int places;           // where it shows
  const char* picture;  // none for a finger
  double x, y;
};
constexpr Row kRows[] = {
    // Buy an egg
    {"1_1", GuideUI::SHOP, "Guide1_1Pic", 208, 896},
    // Hatch it
    {"2_1", GuideUI::SHOP, "Guide2_1Pic", 208, 896},
    {"2_1", GuideUI::SHOP, nullptr, 138, 539},
    // At once
    {"2_2", GuideUI::GARDEN, "Guide2_2Pic", 190, 342},
    {"2_2", GuideUI::GARDEN, nullptr, 489, 285},
    // Use a prop
    {"3_1", GuideUI::GARDEN, "Guide3_1Pic", 208, 112},
    {"3_1", GuideUI::GARDEN | GuideUI::PROPS, "Guide3_2Pic", 532, 348},
    {"3_1", GuideUI::GARDEN | GuideUI::PROPS, "Guide3_3Pic", 208, 906},
    {"3_1", GuideUI::GARDEN, nullptr, 212, 330},
    // Go on an adventure
    {"4_1", GuideUI::GARDEN, "Guide4_1Pic", 10, 588},
    {"4_1", GuideUI::MAP, "Guide4_2Pic", 352, 368},
    {"4_1", GuideUI::MAP, "Guide4_3Pic", 208, 50},
    {"4_1", GuideUI::GARDEN, nullptr, 91, 800},
    {"4_1", GuideUI::MAP, nullptr, 163, 572},
    // Be back at once
    {"4_2", GuideUI::GARDEN, "Guide4_4Pic", 190, 342},
    {"4_2", GuideUI::GARDEN, nullptr, 489, 285},
    // Carry the pet
    {"5_1", GuideUI::GARDEN, "Guide5_1Pic", 260, 476},
    {"5_1", GuideUI::CARD, "Guide5_2Pic", 330, 800},
    {"5_1", GuideUI::GARDEN, nullptr, 327, 740},
    {"5_1", GuideUI::CARD, nullptr, 395, 937},
    // Touch the pet, whose state is over
    {"", GuideUI::READY, nullptr, 337, 685},
};

}  // namespace

void GuideUI::show(const QString& step, Place place) {
  // Repeated calls with the same step and place keep the present hints instead of building them
  // again.
  if (step == step_ && place == place_) return;
  step_ = step;
  place_ = place;
  showHints();
}

void GuideUI::pointAtEgg(QPointF aside) {
  egg_ = aside;
  showHints();
}

void GuideUI::showHints() {
  hints_.clear();
  for (const Row& row : kRows) {
    // An empty step shows nothing, not even the row for any step, whose "" every text starts with.
    if (step_.isEmpty() || !step_.startsWith(row.step) || !(row.places & place_)) continue;
    QPointF corner(row.x, row.y);
    // Only the shop's finger depends on the egg, and it is left out until pointAtEgg has been
    // called. With an egg 100 to the right of the first, it goes to 138 + 100 = 238.
    if (!row.picture && row.places == SHOP) {
      if (!egg_) continue;
      corner += *egg_;
    }
    hints_.push_back(row.picture ? std::unique_ptr<Sprite>(new Picture("gamepet", row.picture))
                                 : std::make_unique<SeenClip>("FingerMC"));
    hints_.back()->moveTo(corner);
    add(*hints_.back());
  }
}

}  // namespace gamepet
