#pragma once
#include "platform/view/Picture.h"
#include "platform/view/TextField.h"

// The small badge with a number: how many of a gift the player owns, or how many lines are unread.
class GiftCellCountTextUI : public Sprite {
 public:
  GiftCellCountTextUI();
  void setUIText(const QString& text);

 private:
  Picture background_{"text", "GiftCellCountBGPic"};
  TextField text_;
};
