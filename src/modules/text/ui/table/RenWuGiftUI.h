#pragma once
#include <array>
#include <memory>

#include "platform/view/Sprite.h"

// The presents at a player's feet: the last five, one on the other.
class RenWuGiftUI : public Sprite {
 public:
  RenWuGiftUI() { ignoreTouches(); }
  void showGiftPic(std::shared_ptr<Sprite> giftPic);
  void removeAllGiftPic();

 private:
  std::array<std::shared_ptr<Sprite>, 5> gifts_;
  size_t next_ = 0;
};
