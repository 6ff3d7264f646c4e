#pragma once
#include "widgets/ResourceUI.h"

// The picture of a gift, centred on its origin. Showing the same one again fetches only what is missing.
class GiftPicUI : public ResourceUI {
 public:
  GiftPicUI() : ResourceUI({.isCentred = true, .isKept = true}) {}
  void show(int type, int number);  // nothing when one of them is 0 or less
};
