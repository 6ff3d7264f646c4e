/*
 * Keeps up to five gift pictures in a ring of slots, where a new one takes the place of the oldest
 * once all are full. The slot decides position and angle, so kPlaces needs an entry for each.
 */
#include "text/ui/table/RenWuGiftUI.h"

namespace {
// Where each lies, turned around its own middle; the first one on top.
constexpr struct {
  double x, y, degrees;
} kPlaces[] = {{-8, 79, 55}, {6, 80, 108}, {-13, 69, 33}, {0, 63, 59}, {11, 68, 105}};
constexpr double kSize = 0.6;
}  // namespace

void RenWuGiftUI::showGiftPic(std::shared_ptr<Sprite> giftPic) {
  if (!giftPic) return;
  if (gifts_[next_]) remove(*gifts_[next_]);
  const auto& [x, y, degrees] = kPlaces[next_];
  giftPic->moveTo(x, y);
  giftPic->setRotation(degrees);
  giftPic->setScale(kSize);
  gifts_[next_] = std::move(giftPic);
  next_ = (next_ + 1) % gifts_.size();
  // Adds from the last slot down, so that slot 0 comes last and lies on top even when another is
  // newer.
  for (size_t i = gifts_.size(); i-- > 0;)
    if (gifts_[i]) add(*gifts_[i]);
}

void RenWuGiftUI::removeAllGiftPic() {
  removeAll();
  gifts_ = {};
  next_ = 0;
}
