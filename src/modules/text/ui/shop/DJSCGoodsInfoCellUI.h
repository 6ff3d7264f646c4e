#pragma once
#include "platform/view/Shape.h"
#include "platform/view/TextField.h"
#include "text/ui/shop/Fitting.h"
#include "widgets/GoodsUI.h"

// A good in a cell of the shop, the bag or the cart.
struct GoodsInCell {
  Goods goods;
  Fitting::Status status = Fitting::kNone;
  bool hasTerms = true;   // how long it lasts and what it costs
  bool isInCart = false;  // then only its cancel mark takes taps
  double height = 150;    // of the cell; a taller one shows a larger picture
};

// Shows what the good looks like, how long it lasts, what it costs, and whether it is tried on.
class DJSCGoodsInfoCellUI : public Sprite {
 public:
  DJSCGoodsInfoCellUI();
  static QString key(const GoodsInCell& content) {
    return QString("%1_%2_%3").arg(content.goods->type).arg(content.goods->number).arg(content.status);
  }
  void show(const GoodsInCell& content);
  const Goods& goods() const { return goods_; }

 private:
  void layOut(double height);

  // A currency and an amount on a plate.
  class Price : public Sprite {
   public:
    explicit Price(const QString& plate);
    void show(int pricetype, int price);
    void strike();  // the price is another one
    Picture plate;

   private:
    Picture icon_;
    TextField text_;
    Shape stroke_;
  };

  Goods goods_;
  Picture background_, frame_{"text", "ShopGoodsCellBG4Pic"};
  GoodsUI picture_;
  TextField dayCount_;
  Price price_{"ShopGoodsPriceBG1Pic"}, discountPrice_{"ShopGoodsDiscountPriceBGPic"};
  Picture newMark_{"text", "ShopGoodsNewIconPic"}, vipMark_{"text", "ShopGoodsVipIconPic"},
      noSaleMark_{"text", "ShopGoodsNoSaleIconPic"};
  Picture cancelBtn_{"text", "ShopGoodsCellCancelBtn"};
};
