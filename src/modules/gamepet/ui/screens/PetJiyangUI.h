#pragma once
#include "gamepet/Entities.h"
#include "gamepet/ui/screens/ScreenParts.h"
#include "gamepet/ui/screens/StandingPetUI.h"
#include "widgets/PagedGrid.h"
#include "widgets/PetGrowthStageUI.h"
#include "widgets/PetPictures.h"
#include "widgets/StarsUI.h"
#include "widgets/TipTextUI.h"

namespace gamepet {

struct FosterGrid {
  std::optional<UserPetInfoEntity> pet;
  bool isLocked = false;  // the next one to be had
  bool isChosen = false;
};

// A place in fostering, with how far the time of its pet has run.
class PetJiyangCellUI : public Sprite {
 public:
  PetJiyangCellUI();
  void show(const FosterGrid& grid);
  void showPercent();  // now

 private:
  std::optional<UserPetInfoEntity> pet_;
  Picture frame_, percent_, lock_{"gamepet", "JiYangUnlockPic"};
  PetPictureUI picture_;
};

// The pets in fostering. The player looks at one, takes it back, for diamonds while its time still runs, or
// opens one more grid. Raises ClickJieChuBtnEvent, kClickJiYangUnlockEvent and "CloseBtnEvent".
class PetJiyangUI : public PetScreenUI {
 public:
  PetJiyangUI();

  // An open screen stays at its page and its pet.
  void setAllInfo(int petCount, const QList<UserPetInfoEntity>& allFreezePetInfo, int mudroomgridcount);
  void userOpenMudroomGridComplete();
  // The list has already lost this pet, or got one more at its end.
  void showAfterJieChuPetInfo(const QList<UserPetInfoEntity>& allFreezePetInfo, int userPetId);
  void userFreezePetCompleteFun(const QList<UserPetInfoEntity>& allFreezePetInfo);

 private:
  void fillPage(int page);  // each pet in the grid of its place in the list
  void touchGrid(int index);
  void choose(int index);
  void showPet(const std::optional<UserPetInfoEntity>& pet);
  void showCount(int petCount);
  void takeBack();

  QList<UserPetInfoEntity> pets_;
  int petCount_ = 0, openGrids_ = 0;
  std::optional<UserPetInfoEntity> shownPet_;

  StandingPetUI figure_{{250, 260}};
  PetGrowthStageUI stage_{"gamepet"};
  StarsUI stars_{"gamepet", "PetJieShaoStarPic"};
  Picture healthIcon_{"gamepet", "JiYangHealthPlusIcon"}, healthTrough_{"gamepet", "JiYangHealthBG"},
      healthBar_;
  TextField hint_, nickname_, birthday_, stageName_, grow_, health_, count_;
  ThreeStatusWithNoteCommonBtnUI takeBackBtn_;
  PageBtnUI pager_{"gamepet"};
  PagedGrid<PetJiyangCellUI> grids_;
  TipTextUI tip_;
  Timer seconds_;
};

}  // namespace gamepet
