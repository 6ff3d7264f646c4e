#pragma once
#include "platform/core/Clock.h"
#include "platform/view/Sprite.h"

// A card that tells of one finished thing. It moves in, stays a moment and takes itself off.
class NoticeUI : public Sprite {
 public:
  NoticeUI();
  void show(const QString& list);  // of items, joined by ",": each is a letter of its own

 private:
  virtual void fill(const QString& item) = 0;
  virtual bool step(int frame) = 0;  // from 0, which is the look before it moves; false when it is over

  int frame_ = 0;
  Timer frames_;
};
