#pragma once
#include <deque>

#include "gamepet/ui/screens/ScreenParts.h"
#include "platform/view/Clip.h"
#include "widgets/PetPictures.h"

namespace gamepet {

// The map of the adventures: the player sends the shown pet to one of three places, or sees where it is.
// Raises PetMaoXianEvent and "CloseBtnEvent".
class PetMaoxianUI : public PetScreenUI {
 public:
  PetMaoxianUI();
  void petTakingRiskFun(int riskid, int petid);  // it is away; an unknown place shows none
  void petMaoXianInitFun();                      // the choice is open again

 private:
  void pointAt(int map);
  void pointAtNone();

  Picture title_{"gamepet", "MaoXianTitlePic"};
  std::deque<ThreeStatusWithNoteCommonBtnUI> signs_;
  Sprite regionLayer_;  // below the signs
  Picture region_;
  Clip selection_{"MaoXianMapSelMC"};
  Sprite marker_;
  Picture markerPicture_{"gamepet", "PetTakingRiskPic"};
  PetPictureUI pet_{74};
};

}  // namespace gamepet
