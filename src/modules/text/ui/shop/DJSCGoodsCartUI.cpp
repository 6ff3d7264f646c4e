/*
 * Lays a shade and a framed, paged grid of the chosen goods over the shop. showAllReadyBuyGoods()
 * fills the grid; a click on a cell's cancel mark goes out as DeleteCartGoodsEvent, and the list
 * stays as it is until the owner fills it again.
 */
#include "text/ui/shop/DJSCGoodsCartUI.h"

#include "widgets/BtnSoundHelper.h"

namespace {
constexpr double kFrameY = 662, kShade = 0.5;
constexpr QPointF kGoods(8, kFrameY + 81 + 22), kPager(609, kFrameY + 81 + 25);
constexpr int kColumns = 5, kRows = 2;
constexpr double kStepX = 120, kStepY = 153;
}  // namespace

DJSCGoodsCartUI::DJSCGoodsCartUI()
    : goods_(pager_, {.columns = kColumns, .rows = kRows, .stepX = kStepX, .stepY = kStepY}) {
  shade_.setAlpha(kShade);
  arrange({{shade_, {}}, {frame_, {0, kFrameY}}, {goods_, kGoods}, {pager_, kPager}});
  goods_.listen(touch::kClick, this, &DJSCGoodsCartUI::clickCancelMark);
}

void DJSCGoodsCartUI::showAllReadyBuyGoods(const std::vector<Goods>& goods) {
  std::vector<GoodsInCell> cells;
  for (const Goods& one : goods) cells.push_back({.goods = one, .isInCart = true});
  goods_.showAll(std::move(cells));
}

// The only thing in a cell that takes touches.
void DJSCGoodsCartUI::clickCancelMark(const TouchEvent& event) {
  // The target is the mark, so its parent is the cell; with another kind of parent the cast gives
  // null and the click is dropped.
  const auto cell = dynamic_cast<DJSCGoodsInfoCellUI*>(event.target->parent());
  if (!cell) return;
  BtnSoundHelper::playBtnSound();
  raise(DeleteCartGoodsEvent({.goods = cell->goods()}));
}
