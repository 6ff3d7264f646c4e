#pragma once
#include "gamepet/PetPropConstant.h"
#include "platform/view/TextField.h"
#include "widgets/PetPictures.h"

namespace gamepet {

// One prop to choose: its picture, its price and how many the player has.
class PetLobbyPropCellUI : public Sprite {
 public:
  explicit PetLobbyPropCellUI(const PetProp& prop);

  void load();  // the picture, unless it is here
  void showCount(int count);
  const PetProp& prop() const { return prop_; }

 private:
  const PetProp& prop_;
  Picture background_{"gamepet", "PropCellBGPic"}, currency_, countBackground_{"gamepet", "CountBGPic"};
  PetPropUtil picture_;
  TextField price_, count_;
};

}  // namespace gamepet
