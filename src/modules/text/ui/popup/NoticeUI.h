#pragma once
#include "platform/view/Sprite.h"

// A card that tells of one finished thing, and leaves. The top layer decides when which card shows what.
class NoticeUI : public Sprite {
 public:
  virtual void fill(const QString& item) = 0;
  virtual bool step(int frame) = 0;  // from 0, which is the look before it moves; false when it is over
};
