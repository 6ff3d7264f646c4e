#include "Screenshot.h"
#include "Shop.h"

namespace {

// Every state of the three screens, for somebody to look at.
struct Looks : Shop {
  void look(const QString& name) {
    for (int i = 0; i < 30; ++i) {
      settle();
      clock.advance(42);
    }
    screenshot(stage, name);
  }
};

TEST_F(Looks, FirstFigure) {
  open(KillGameConst::CATEGORY_REGEDITER);
  look("register-1");
  press("RandomBtn");
  press("ShopYiFuPic");
  touchCell(1);
  look("register-2");
}

TEST_F(Looks, ShopScreens) {
  open(KillGameConst::CATEGORY_SHOP);
  look("shop-new");
  for (const QString category : {"ShopTouPic", "ShopYiFuPic", "ShopGeXingPic", "ShopPopPic"}) {
    press(category);
    touchCell(0);
    look("shop-" + category);
  }
  press("ShopTouPic");
  press("ShopNoseNormalPic");
  look("shop-empty");
  press("ShopTaoZhuangPic");
  look("shop-suits");
  press("ShopSuitInfoCellBG1Pic");
  press("ShopSuitAllNormalPic");
  look("shop-suit");
  press("ShopCartBtnPic");
  look("shop-cart");
  press("ShopBuyBtn");
  look("shop-ask");
}

TEST_F(Looks, BagScreens) {
  open(KillGameConst::CATEGORY_BAG);
  look("bag-all");
  press("ShopTaoZhuangPic");
  look("bag-suits");
  press("ShopSuitInfoCellBG1Pic");
  press("ShopSuitAllNormalPic");
  look("bag-suit");
}

}  // namespace
