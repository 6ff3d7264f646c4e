#pragma once
#include <deque>

#include "gamepet/ui/screens/AtlasParts.h"
#include "widgets/PetPictures.h"
#include "widgets/PressAndHold.h"
#include "widgets/StarsUI.h"
#include "widgets/TipTextUI.h"

namespace gamepet {

// A form in the family tree, with its stars once the player has had it.
class PetTreeCellInfoUI : public Sprite {
 public:
  PetTreeCellInfoUI();
  void setPetTreeInfo(const AtlasEntry& pet);
  const PetInfo& species() const { return species_; }

 private:
  PetInfo species_;
  Picture level_{"gamepet", "PetLevelBGPic"}, unknown_{"gamepet", "HaveNoPetPic"};
  PetPictureUI picture_{84};
  StarsUI stars_{"gamepet", "LevelStarPic", 1};
};

// What can become of each egg: its family from the egg below to the adults on top. A tap on one raises
// ShowSpeciesEvent, a longer touch tells its name. Raises "ClickPetJieShaoBtnEvent" too.
class PetTreeUI : public Sprite {
 public:
  PetTreeUI();
  void setAllData(const QList<AtlasEntry>& pets);  // from the first egg

 private:
  struct Shape;
  static const Shape kShapes[];
  void showPage();
  void place(const Shape& shape, const QList<AtlasEntry>& family);

  QList<AtlasEntry> pets_, eggs_;
  int page_ = 0;  // from 0

  Picture title_{"gamepet", "PetTreeTitlePic"}, nameBackground_{"gamepet", "PetNameBGPic"};
  TextField name_;
  Sprite tree_;
  Picture branches_;
  static constexpr int kMostCells = 9;
  std::array<PetTreeCellInfoUI, kMostCells> cells_;
  std::deque<PressAndHold> holds_;
  TipTextUI tip_;
  AtlasPagerUI pager_;
  ThreeStatusWithNoteCommonBtnUI aboutBtn_;
};

}  // namespace gamepet
