#pragma once
#include "text/ui/shop/DJSCFootUI.h"
#include "text/ui/shop/DJSCGoodsCartUI.h"
#include "text/ui/shop/DJSCGoodsUI.h"
#include "text/ui/shop/DJSCHeadUI.h"
#include "text/ui/shop/DJSCSuitInfoUI.h"
#include "text/ui/shop/RenWuColorUI.h"
#include "widgets/RenWuXingXiangUI.h"

// The dress-up screen, for one of three purposes that never changes: a new player's first figure, the shop or
// the bag. Its owner keeps one for each, calls the fitting show operation at every opening, and listens for
//   "ClickReturnBtn"
//   "RegisterFigureComplete"                        first figure: the player wants this one
//   "ClickShopGoToBagBtn", "ClickBagGoToShopBtn"
//   "BuySuccessEvent", "AfterChangeFigureInBagEvent"  the player's record has the new figure and balances
//   CompleteAchievementEvent, CompleteNewTaskEvent, "MoneyNotEnoughEvent"
class DJSCUI : public Sprite {
 public:
  explicit DJSCUI(const QString& category);  // KillGameConst::CATEGORY_...

  void showInitShop();
  void showInitBag();
  void showInitCreateFigue();
  QString getUserChoseFigureWithIdStr() const;  // as the registration wants it

 private:
  void addModeButtons();
  void refresh();
  void showFigure();
  void dyeFigure();

  void readBag(const XmlNode& bag);
  void showBag(DJSCGoodsUI::Bag owned);
  void showOneSuitAllGoods(const ShowOneSuitAllGoodsEvent& event);
  void clickSaveFigureBtn();
  void clickShopCartBtn();
  void showAllGoods();
  void deleteCartGoods(const DeleteCartGoodsEvent& event);
  void clickShopBuyBtn();
  QString order() const;
  void buy();
  void buyComplete(const XmlNode& answer);

  QString category_;
  Fitting fitting_;
  std::vector<Goods> owned_;
  UserFigure shown_;  // by the figure view

  Picture background_{"text", "DJSCBGPic"};
  RenWuXingXiangUI figure_;
  DJSCHeadUI head_;
  std::vector<std::unique_ptr<ThreeStatusWithNoteCommonBtnUI>> modeButtons_;
  RenWuColorUI color_;
  DJSCGoodsUI goods_;
  DJSCSuitInfoUI suits_;
  DJSCGoodsCartUI cart_;
  DJSCFootUI foot_;
  ShopActions web_{this};
};
