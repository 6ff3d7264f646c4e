/*
 * Gathers the prizes of all chests in a purchase into one list and shows it in pages of sixteen.
 * The grid turns its pages with pager_, which therefore has to be declared before it. The confirm
 * button only raises an event; the dialog stays until its owner removes it.
 */
#include "gameluckybox/ShowAllAwardUI.h"

namespace gameluckybox {

namespace {
constexpr int kColumns = 4, kRows = 4;
constexpr QPointF kAwards(72, 135);
constexpr double kPager = 720, kConfirmBtn = 800;
}  // namespace

ShowAllAwardUI::ShowAllAwardUI()
    : DialogUI({.package = "gameluckybox", .background = "AllAwardBGPic", .middle = kStageMiddle}),
      awards_(pager_, {.columns = kColumns,
                       .rows = kRows,
                       .stepX = ReceiveAwardCellUI::kSize,
                       .stepY = ReceiveAwardCellUI::kSize}),
      confirmBtn_({"gameluckybox", "RewardConfirmBtnPic"}) {
  const double width = background_.width();
  // These places are measured within the background, whose corner is passed along at the end.
  arrange({{awards_, kAwards},
           {pager_, {centred(pager_.width(), width), kPager}},
           {confirmBtn_, {centred(confirmBtn_.width(), width), kConfirmBtn}}},
          {background_.x(), background_.y()});
  confirmBtn_.onClick(this, "CloseAllawardUIEvent");
}

void ShowAllAwardUI::showAllAward(const std::vector<Chest>& chests) {
  std::vector<Award> all;
  // Copies the awards, since the chests still belong to the caller; their order stays as drawn.
  for (const Chest& chest : chests) all.insert(all.end(), chest.awards.begin(), chest.awards.end());
  awards_.showAll(std::move(all));
}

}  // namespace gameluckybox
