/*
 * Builds one of two bottom strips by category. The shop gets two cost fields and buttons that
 * switch between browsing (cart) and the open cart (buy and cancel); other categories get a save
 * button alone. Clicks leave as named events, and the owner calls the show methods to switch the
 * buttons and renew the costs.
 */
#include "text/ui/shop/DJSCFootUI.h"

#include "rules/util/KillGameConst.h"
#include "widgets/TextBlock.h"

namespace {
constexpr QPointF kCartBtn(7, 4);
constexpr QPointF kCancelBtn(552, -413);  // on the title line of the cart
constexpr QRectF kSilver(325, 24, 130, 38), kMoney(555, 24, 130, 38);
constexpr double kTabBarHeight = 110;  // there is none yet while a player is being made
const TextStyle kCost{.size = 25, .align = TextStyle::Align::Center};
}  // namespace

DJSCFootUI::DJSCFootUI(const QString& category)
    : background_("text", category == KillGameConst::CATEGORY_SHOP ? "SHopFootBGPic" : "BagFootBGPic"),
      saveBtn_({"text", "SaveFigureBtn"}),
      cartBtn_({"text", "ShopCartBtnPic"}),
      buyBtn_({"text", "ShopBuyBtn"}),
      cancelBtn_({"text", "ShopCancelBtn"}),
      silverText_(kCost),
      moneyText_(kCost) {
  add(background_);
  saveBtn_.onClick(this, "ClickSaveFigureBtn");
  cartBtn_.onClick(this, "ClickShopCartBtn");
  buyBtn_.onClick(this, "ClickShopBuyBtn");
  cancelBtn_.onClick(this, "ClickShopCancelBtn");

  if (category == KillGameConst::CATEGORY_SHOP) {
    // The cart and buy buttons share this place, so the two show methods keep just one of them
    // added.
    cartBtn_.moveTo(kCartBtn);
    buyBtn_.moveTo(kCartBtn);
    cancelBtn_.moveTo(kCancelBtn);
    add({silverText_, moneyText_});
    showShopAllGoodsUIBtn();
    return;
  }
  // Done before the button is centred, so that it stands in the middle of the taller strip.
  if (category == KillGameConst::CATEGORY_REGEDITER)
    background_.setHeight(background_.height() + kTabBarHeight);
  saveBtn_.moveTo(centred(saveBtn_.width(), background_.width()),
                  centred(saveBtn_.height(), background_.height()));
  add(saveBtn_);
}

void DJSCFootUI::showNeedSilverAndMoney(const Fitting::Costs& costs) {
  silverText_.setText(QString::number(costs.silver));
  moneyText_.setText(QString::number(costs.money));
  layTextBlock(silverText_, kSilver);
  layTextBlock(moneyText_, kMoney);
}

void DJSCFootUI::showShopCartUIBtn() {
  remove(cartBtn_);
  add({buyBtn_, cancelBtn_});
}

// Also sets the first state from the constructor, before buy and cancel have been added.
void DJSCFootUI::showShopAllGoodsUIBtn() {
  remove(buyBtn_);
  remove(cancelBtn_);
  add(cartBtn_);
}
