#pragma once
#include "text/ui/shop/DJSCGoodsInfoCellUI.h"
#include "widgets/PagedGrid.h"
#include "widgets/TransparentShelterUI.h"

struct DeleteCartGoodsFields {
  Goods goods;
};
using DeleteCartGoodsEvent = TypedEvent<"DeleteCartGoodsEvent", DeleteCartGoodsFields>;

// What the player is about to buy, over everything but the figure. Each good has a mark that takes it out.
class DJSCGoodsCartUI : public Sprite {
 public:
  DJSCGoodsCartUI();
  void showAllReadyBuyGoods(const std::vector<Goods>& goods);

 private:
  void clickCancelMark(const TouchEvent& event);

  TransparentShelterUI shade_;
  Picture frame_{"text", "ShopCartBGFramePic"};
  DJSCPageBtnUI pager_;
  PagedGrid<DJSCGoodsInfoCellUI> goods_;
};
