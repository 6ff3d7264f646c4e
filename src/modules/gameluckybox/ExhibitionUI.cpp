/*
 * Shows prizes in one row of four cells on a strip with a button for either direction. The grid
 * works with the pager handed to its constructor, so pager_ has to be declared before awards_.
 */
#include "gameluckybox/ExhibitionUI.h"

namespace gameluckybox {

namespace {
constexpr int kCells = 4;
}

ExhibitionUI::Pager::Pager()
    : PagerUI({.package = "gameluckybox",
               .background = "ExhibitionBGPic",
               .prev = "PreviousNormalBtnPic",
               .next = "NextNormalBtnPic"}) {
  remove(text_);
}

ExhibitionUI::ExhibitionUI()
    : awards_(pager_, {.columns = kCells,
                       .rows = 1,
                       .stepX = ReceiveAwardCellUI::kSize,
                       .stepY = ReceiveAwardCellUI::kSize}) {
  add({pager_, awards_});
  awards_.moveTo(centred(kCells * ReceiveAwardCellUI::kSize, pager_.width()),
                 centred(ReceiveAwardCellUI::kSize, pager_.height()));
}

}  // namespace gameluckybox
