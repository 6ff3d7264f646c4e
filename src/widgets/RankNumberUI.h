#pragma once
#include "widgets/DigitsUI.h"

// A player's level in the competition: an insignia, a plate and the number. Only 1 to 14 have them; at any
// other level the plate stands alone.
class RankNumberUI : public Sprite {
 public:
  RankNumberUI();
  void show(int level);

 private:
  Picture insignia_, plate_{"text", "RankBGPic"};
  DigitsUI digits_{"text", "Rank"};
};
