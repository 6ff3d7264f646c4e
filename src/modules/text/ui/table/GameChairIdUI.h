#pragma once
#include "rules/entity/UserTableEntity.h"
#include "widgets/NumberPlateUI.h"

// The plate below a seat: its number, in the colour and with the sign of the role that the player knows.
// Before a game the host's is golden, with a crown.
class GameChairIdUI : public Sprite {
 public:
  explicit GameChairIdUI(int chair);
  void showChairInfo(const UserTableEntity& table);
  double plateWidth() const { return plate_.width(); }  // without the sign that stands out to the left

 private:
  const int chair_;
  NumberPlateUI plate_{"text", "GameChairIdBlackBGPic", "ChairIdTxt"};
  Picture icon_;
};
