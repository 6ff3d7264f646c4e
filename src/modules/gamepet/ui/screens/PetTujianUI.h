#pragma once
#include "gamepet/ui/screens/PetJieShaoUI.h"
#include "gamepet/ui/screens/PetTreeUI.h"
#include "gamepet/ui/screens/ScreenParts.h"
#include "widgets/PagedGrid.h"
#include "widgets/TabsUI.h"

namespace gamepet {

// A species in the list, or a question mark for one that the player has never had.
class PetInfoCellUI : public Sprite {
 public:
  PetInfoCellUI();
  void show(const AtlasEntry& pet);

 private:
  Picture background_{"gamepet", "PetInfoCellBGPic"}, unknown_{"gamepet", "HaveNoPetPic"};
  PetPictureUI picture_{124};
  TextField number_;
};

// The atlas of all pets: family trees, lists by stage, and a page for each species. It opens with the view
// that was left last. Raises "CloseBtnEvent".
class PetTujianUI : public PetScreenUI {
 public:
  PetTujianUI();
  void setAllData(const QMap<int, int>& atlas);  // how many of each species the player has ever had

 private:
  QList<AtlasEntry> entriesOf(const QList<PetInfo>& species) const;
  void fillList();
  void showView(Sprite& view, bool hasTabs);
  void showTree();
  void showList(int category);
  void showSpecies(int petId);

  QMap<int, int> atlas_;
  std::optional<int> category_;  // of the list; none before the first choice
  TabsUI tabs_;
  PetTreeUI tree_;
  PetJieShaoUI species_;
  Sprite list_;
  Picture listTitle_{"gamepet", "PetTuJianTitlePic"};
  AtlasPagerUI listPager_;
  PagedGrid<PetInfoCellUI> pets_;
  ThreeStatusWithNoteCommonBtnUI listTreeBtn_;
};

}  // namespace gamepet
