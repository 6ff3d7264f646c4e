#pragma once
#include "gamepet/ui/screens/AtlasParts.h"
#include "gamepet/ui/screens/StandingPetUI.h"
#include "platform/view/ScrollArea.h"
#include "widgets/PetGrowthStageUI.h"
#include "widgets/PetPictures.h"
#include "widgets/StarsUI.h"

namespace gamepet {

// The page of one species. It tells of every species, and shows those that the player has had. Raises
// "ClickPetTreeBtnEvent".
class PetJieShaoUI : public Sprite {
 public:
  PetJieShaoUI();
  void setAllData(const QList<AtlasEntry>& pets);  // stays on its page
  void showPet(int petId);

 private:
  void turnTo(int page);
  void showPage();

  QList<AtlasEntry> pets_;
  int page_ = 0;  // from 0

  Picture title_{"gamepet", "PetInfoTitlePic"}, panel_{"gamepet", "PetJieShaoBGPic"};
  Picture unknown_{"gamepet", "HaveNoPetPic"};
  PetPictureUI egg_{186};
  StandingPetUI figure_{{340, 276}};
  Picture countBackground_{"gamepet", "PetHaveCountPic"};
  TextField count_, name_, number_, stageName_, introduction_;
  ScrollArea introductionArea_;
  StarsUI stars_{"gamepet", "PetJieShaoStarPic"};
  PetGrowthStageUI stage_{"gamepet"};
  AtlasPagerUI pager_{true};
  ThreeStatusWithNoteCommonBtnUI treeBtn_;
};

}  // namespace gamepet
