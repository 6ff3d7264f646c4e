#include "gamepet/ui/lobby/GuideUI.h"

namespace gamepet {

namespace {

// When a row shows: before the touch, after it, or all the time.
enum { BEFORE, AFTER, ALWAYS };

struct Row {
  int guide, step, click;
  const char* picture;  // none for a finger
  double x, y;
};
constexpr Row kRows[] = {
    // Buy an egg
    {1, 1, BEFORE, "Guide1_1Pic", 208, 896},
    // Hatch it
    {2, 1, BEFORE, "Guide2_1Pic", 208, 896},
    {2, 1, BEFORE, nullptr, 138, 539},
    // At once
    {2, 2, BEFORE, "Guide2_2Pic", 190, 342},
    {2, 2, BEFORE, nullptr, 489, 285},
    // Use a prop
    {3, 1, BEFORE, "Guide3_1Pic", 208, 112},
    {3, 1, ALWAYS, "Guide3_2Pic", 532, 348},
    {3, 1, ALWAYS, "Guide3_3Pic", 208, 906},
    {3, 1, BEFORE, nullptr, 212, 330},
    // Go on an adventure
    {4, 1, BEFORE, "Guide4_1Pic", 10, 588},
    {4, 1, AFTER, "Guide4_2Pic", 352, 368},
    {4, 1, AFTER, "Guide4_3Pic", 208, 50},
    {4, 1, BEFORE, nullptr, 91, 800},
    {4, 1, AFTER, nullptr, 163, 572},
    // Be back at once
    {4, 2, BEFORE, "Guide4_4Pic", 190, 342},
    {4, 2, BEFORE, nullptr, 489, 285},
    // Carry the pet
    {5, 1, BEFORE, "Guide5_1Pic", 260, 476},
    {5, 1, AFTER, "Guide5_2Pic", 330, 800},
    {5, 1, BEFORE, nullptr, 327, 740},
    {5, 1, AFTER, nullptr, 395, 937},
};

constexpr int kEggs = 6, kEggsInRow = 3;  // on a page of the shop
constexpr double kEggStepX = 184, kEggStepY = 227;

}  // namespace

void GuideUI::setGuideUI(const QString& guiding) {
  const int guide = guiding.section('_', 0, 0).toInt(), step = guiding.section('_', 1, 1).toInt();
  isClicked_ = false;
  showRows(guide, step, false);
  if (guide == 1 || (guide == 2 && step == 1)) return raise("ClickShopBtnEvent");
  showRows(guide, step, true);
}

void GuideUI::showClickGuideTip() {
  isClicked_ = !isClicked_;
  showHalf();
}

void GuideUI::setFingerCoordinateByFingerIndex(int place) {
  const int onPage = std::max(place, 0) % kEggs;
  isClicked_ = false;
  showRows(2, 1, true, {onPage % kEggsInRow * kEggStepX, onPage / kEggsInRow * kEggStepY});
}

void GuideUI::showRows(int guide, int step, bool areFingers, QPointF aside) {
  std::vector<Shown>& shown = areFingers ? fingers_ : tips_;
  shown.clear();
  for (const Row& row : kRows) {
    if (row.guide != guide || row.step != step || !row.picture != areFingers) continue;
    Shown& part = shown.emplace_back(row.click);
    if (areFingers)
      part.finger = std::make_unique<Clip>("FingerMC");
    else
      part.tip = std::make_unique<Picture>("gamepet", row.picture);
    Sprite& sprite = areFingers ? static_cast<Sprite&>(*part.finger) : *part.tip;
    sprite.moveTo(row.x + aside.x(), row.y + aside.y());
    areFingers ? add(sprite) : addAt(sprite, int(tips_.size()) - 1);
  }
  showHalf();
}

void GuideUI::showHalf() {
  const int half = isClicked_ ? AFTER : BEFORE;
  for (const Shown& part : tips_) part.tip->setVisible(part.click == half || part.click == ALWAYS);
  for (const Shown& part : fingers_) {
    part.finger->setVisible(part.click == half);
    part.click == half ? part.finger->playFrom(1) : part.finger->stopAt(1);
  }
}

}  // namespace gamepet
