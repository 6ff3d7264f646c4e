#pragma once
#include "platform/view/TextField.h"
#include "text/ui/shop/Fitting.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

// The strip at the bottom: "ClickSaveFigureBtn" for a figure or, in the shop, what the chosen goods cost and
// the way to pay them ("ClickShopCartBtn", "ClickShopBuyBtn", "ClickShopCancelBtn").
class DJSCFootUI : public Sprite {
 public:
  explicit DJSCFootUI(const QString& category);
  void showNeedSilverAndMoney(const Fitting::Costs& costs);
  void showShopCartUIBtn();
  void showShopAllGoodsUIBtn();

 private:
  Picture background_;
  ThreeStatusWithNoteCommonBtnUI saveBtn_, cartBtn_, buyBtn_, cancelBtn_;
  TextField silverText_, moneyText_;
};
