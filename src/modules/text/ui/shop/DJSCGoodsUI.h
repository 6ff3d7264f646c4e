#pragma once
#include <array>

#include "text/ui/shop/DJSCGoodsInfoCellUI.h"
#include "text/ui/shop/ScrollBarToolCrosswise.h"
#include "text/ui/shop/ShopActions.h"
#include "widgets/PagedGrid.h"
#include "widgets/TabsUI.h"

// The lower half of the shop: the categories, below them the kinds of goods of the chosen one, and the goods,
// page by page. The shop's goods come from the web server, those of the first figure from the catalogue and
// those of the bag from whoever has asked for it; "BagWantedEvent" asks again. The category of suits has no
// goods of its own: then "ShowSuitInfoEvent" is raised, and the owner shows the suits and gives the goods of
// one.
class DJSCGoodsUI : public Sprite {
 public:
  DJSCGoodsUI(const QString& category, Fitting& fitting);

  using Bag = std::optional<std::vector<Goods>>;  // none: it has not come
  void setBag(Bag owned) { owned_ = std::move(owned); }
  void awaitBag() { goods_.awaitAnotherList(); }
  void showFirstBtn(const QString& wait = {});  // with these words until the first goods are there
  void showAllGoodsInfo(std::vector<Goods> goods);
  void refresh();  // the player has put on something else
  const QString& getCurrentGooodsType() const { return type_; }

 private:
  double roomOfKinds() const;
  void layOutGoods();
  std::vector<GoodsInCell> cellsOf(const std::vector<Goods>& goods) const;
  void changeFenLei(int id);
  void clickXiaoFenLeiBtn(int id);
  void clickSuitBtn(int id);
  void raiseForSuits(const QString& event);
  void showGoodsOf(const QString& type);
  void getShopClothingInfo(int page);
  void meetPage();
  void touchCell();

  QString category_;
  Fitting& fitting_;
  Bag owned_;
  int fenLei_ = 0;  // the chosen category
  QString type_;    // whose goods show
  QString wait_;

  TabsUI fenLeiUI_;
  Picture xiaoFenLeiBG_{"text", "DJSCXiaoFenLeiBGPic"}, goodsBG_{"text", "DJSCGoodsBGPic"};
  ScrollBarToolCrosswise xiaoFenLeiUI_;
  std::array<TabsUI, 4> xiaoFenLei_;  // of the categories that have some
  DJSCPageBtnUI pager_;
  PagedGrid<DJSCGoodsInfoCellUI> goods_;
  Goods touched_;
  Timer touching_{[this] { touchCell(); }};
  ShopActions web_{this};
};
