#pragma once
#include "rules/entity/GoodsEntity.h"
#include "text/ui/shop/ShopActions.h"
#include "widgets/PagedGrid.h"
#include "widgets/TabsUI.h"

struct Suit {
  int id = 0;
  QString name;
  bool isChosen = false;
};

struct ShowOneSuitAllGoodsFields {
  int suitId = 0;
};
using ShowOneSuitAllGoodsEvent = TypedEvent<"ShowOneSuitAllGoods", ShowOneSuitAllGoodsFields>;

class DJSCSuitInfoCellUI : public Sprite {
 public:
  DJSCSuitInfoCellUI();
  void show(const Suit& suit);

 private:
  Picture background_{"text", "ShopSuitInfoCellBG1Pic"};
  TextField name_;
};

// The suits of the shop or of the bag, in two tabs, instead of single goods.
class DJSCSuitInfoUI : public Sprite {
 public:
  explicit DJSCSuitInfoUI(const QString& category);
  // One good is enough to have its suit here. Without a bag "BagWantedEvent" asks for it.
  void setBag(const std::optional<std::vector<Goods>>& owned);
  void showSuits(int type = 1);  // 2: honour suits; from the first page

 private:
  void ask(int page);
  void choose(const ItemEvent& tap);

  QString category_;
  std::optional<std::map<int, std::vector<Suit>>> owned_;  // by type
  int type_ = 1;
  Picture background_{"text", "SuitFenLeiBgPic"};
  TabsUI tabs_;
  DJSCPageBtnUI pager_;
  PagedGrid<DJSCSuitInfoCellUI> suits_;
  ShopActions web_{this};
};
