#pragma once
#include "gameluckybox/ReceiveAwardCellUI.h"
#include "widgets/PagedGrid.h"

namespace gameluckybox {

// The strip with what the chests may hold besides clothes, four prizes at a time.
class ExhibitionUI : public Sprite {
 public:
  ExhibitionUI();
  void show(std::vector<Award> awards) { awards_.showAll(std::move(awards)); }

 private:
  // A button at either end, and no numbers between them.
  struct Pager : PagerUI {
    Pager();
  };
  Pager pager_;
  PagedGrid<ReceiveAwardCellUI> awards_;
};

}  // namespace gameluckybox
