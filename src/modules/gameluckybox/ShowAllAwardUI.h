#pragma once
#include "gameluckybox/ReceiveAwardCellUI.h"
#include "widgets/DialogUI.h"
#include "widgets/PagedGrid.h"

namespace gameluckybox {

// All prizes of one purchase. Raises "CloseAllawardUIEvent" when the player has seen them; its owner takes it
// off.
class ShowAllAwardUI : public DialogUI {
 public:
  ShowAllAwardUI();
  void showAllAward(const std::vector<Chest>& chests);

 private:
  AwardPageBtnUI pager_{"gameluckybox", "WuPinPageBGPic"};
  PagedGrid<ReceiveAwardCellUI> awards_;
  ThreeStatusWithNoteCommonBtnUI confirmBtn_;
};

}  // namespace gameluckybox
