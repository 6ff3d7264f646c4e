/*
 * Lets the player choose goods by category and kind, and feeds them to a paged grid. A tab click
 * goes through changeFenLei() and, where there are kinds, clickXiaoFenLeiBtn() to showGoodsOf(),
 * which takes the goods from the web, from owned_ or from the starter catalogue. When the goods in
 * sight change, meetPage() hands them to the shared Fitting; taps go there too, and refresh()
 * brings its statuses back into the cells. Suits go another way: an event calls on the owner, who
 * hands in the goods of one through showAllGoodsInfo().
 */
#include "text/ui/shop/DJSCGoodsUI.h"

#include "rules/util/KillGameConst.h"
#include "widgets/PublicCommonUICollection.h"

namespace {

constexpr double kXiaoFenLeiY = 100, kGoodsY = 178, kFoot = 519;
constexpr QPointF kXiaoFenLei(10, kXiaoFenLeiY + 5), kGoods(8, 22), kPager(609, 25);
constexpr double kXiaoFenLeiWidth = 700, kXiaoFenLeiHeight = 73;
constexpr double kThreeFenLeiX = 60;
constexpr double kFenLeiGap = 1, kXiaoFenLeiGap = 7;
constexpr int kColumns = 5, kRows = 2;
constexpr double kStepX = 120, kStepY = 153;
constexpr int kTouchDelay = 100;  // of two quick touches only the second counts

// The categories, from the left. The first two share a place.
struct FenLei {
  QString value;
  const char* picture;
  const char* modes;    // that have it
  int xiaoFenLei = -1;  // its list of kinds
};
// The order counts: tab ids are the index plus one, showFirstBtn() names the ids 1 to 3, and
// xiaoFenLei is an index into both kXiaoFenLeiTypes and xiaoFenLei_.
const FenLei kFenLei[] = {
    {KillGameConst::BAG_TYPE_ALL, "BagAllPic", "2"},
    {KillGameConst::SHOP_TYPE_NEW, "ShopNewPic", "1"},
    {KillGameConst::SHOP_TYPE_TOU, "ShopTouPic", "012", 0},
    {KillGameConst::SHOP_TYPE_YIFU, "ShopYiFuPic", "012", 1},
    {KillGameConst::SHOP_TYPE_GEXING, "ShopGeXingPic", "012", 2},
    {KillGameConst::SHOP_TYPE_POP, "ShopPopPic", "12"},
    {KillGameConst::SHOP_TYPE_TAOZHUANG, "ShopTaoZhuangPic", "12", 3},
};
const QStringList* const kXiaoFenLeiTypes[] = {
    &KillGameConst::TOU_XIAOFENLEI_ARR, &KillGameConst::YIFU_XIAOFENLEI_ARR,
    &KillGameConst::GEXING_XIAOFENLEI_ARR, &KillGameConst::TAOZHUANG_XIAOFENLEI_ARR};
constexpr int kSuits = 3;
enum { kAll = 1, kBack };  // the buttons above the goods of a suit

TabsUI::Places fenLeiTabs() {
  TabsUI::Places places;
  for (int i = 0; i < int(std::size(kFenLei)); ++i) {
    // Index 1 opens no place of its own but joins that of index 0, so the seven categories take
    // six places.
    if (i != 1) places.emplace_back();
    places.back().push_back({i + 1, kFenLei[i].picture});
  }
  return places;
}

TabsUI xiaoFenLeiTabs(int list) {
  TabsUI::Places places;
  for (const QString& type : *kXiaoFenLeiTypes[list]) {
    const QString name = (list == kSuits ? "ShopSuit" : "Shop") + type;
    // Ids start at 1, as places is still empty when the first is made; clickXiaoFenLeiBtn() takes
    // the 1 off again.
    places.push_back(
        {{int(places.size()) + 1, name + "NormalPic", list == kSuits ? name + "ChosePic" : QString()}});
  }
  return TabsUI("text", places, kXiaoFenLeiGap);
}

}  // namespace

DJSCGoodsUI::DJSCGoodsUI(const QString& category, Fitting& fitting)
    : category_(category),
      fitting_(fitting),
      fenLeiUI_("text", fenLeiTabs(), kFenLeiGap),
      xiaoFenLeiUI_(kXiaoFenLeiWidth, kXiaoFenLeiHeight),
      xiaoFenLei_{xiaoFenLeiTabs(0), xiaoFenLeiTabs(1), xiaoFenLeiTabs(2), xiaoFenLeiTabs(3)},
      goods_(pager_, {.columns = kColumns,
                      .rows = kRows,
                      .stepX = kStepX,
                      .stepY = kStepY,
                      .empty = category == KillGameConst::CATEGORY_BAG ? "You own nothing of this kind yet."
                               : category == KillGameConst::CATEGORY_SHOP ? "Nothing here yet."
                                                                          : "The village shop has these."}) {
  arrange({{xiaoFenLeiBG_, {0, kXiaoFenLeiY}},
           {goodsBG_, {}},
           {fenLeiUI_, {}},
           {xiaoFenLeiUI_, kXiaoFenLei},
           {goods_, kGoods},
           {pager_, kPager}});
  for (int i = 0; i < int(std::size(kFenLei)); ++i) {
    const bool isHere = QString(kFenLei[i].modes).contains(category);
    // A category that is not here is hidden, except that in the bag the second one is left alone,
    // since the first shows in the place they share.
    if (isHere || i != 1 || category == KillGameConst::CATEGORY_REGEDITER) fenLeiUI_.setShown(i + 1, isHere);
  }
  // Without the first and the last two it still stands in the middle.
  if (category == KillGameConst::CATEGORY_REGEDITER) fenLeiUI_.setX(kThreeFenLeiX);

  fenLeiUI_.listen(this, [this](const ClickTabEvent& event) { changeFenLei(event.id); });
  for (int list = 0; list < int(xiaoFenLei_.size()); ++list)
    xiaoFenLei_[list].listen(this, [this, list](const ClickTabEvent& event) {
      list == kSuits ? clickSuitBtn(event.id) : clickXiaoFenLeiBtn(event.id);
    });
  goods_.listen(this, [this](const PageWantedEvent& event) { getShopClothingInfo(event.page); });
  goods_.listen(ItemList::kTap, this, [this](const ItemEvent& tap) {
    // The good is kept and not its index, because the page can change before the timer ends;
    // touchCell() then looks for it again.
    touched_ = goods_.items[tap.index].goods;
    touching_.once(kTouchDelay);
  });
  // The grid has turned its page by now; the server's pages come later.
  for (const char* turn : {"ClickPrevPageBtnEvent", "ClickNextPageBtnEvent"})
    pager_.listen(turn, this, &DJSCGoodsUI::meetPage);
}

void DJSCGoodsUI::showFirstBtn(const QString& wait) {
  wait_ = wait;
  changeFenLei(category_ == KillGameConst::CATEGORY_BAG    ? 1
               : category_ == KillGameConst::CATEGORY_SHOP ? 2
                                                           : 3);
  // Just the request made inside changeFenLei() carries the words; later ones go out without them.
  wait_.clear();
}

// Where there are no kinds to choose from, the goods are larger.
double DJSCGoodsUI::roomOfKinds() const {
  return kFenLei[fenLei_].xiaoFenLei < 0 ? kGoodsY - kXiaoFenLeiY : 0;
}

void DJSCGoodsUI::layOutGoods() {
  // With 78 more, top is 100 instead of 178, the background is 419 high instead of 341, and each
  // of the two rows gains 39, which makes a step of 192.
  const double more = roomOfKinds(), top = kGoodsY - more;
  xiaoFenLeiBG_.setVisible(more == 0);
  goodsBG_.setY(top);
  goodsBG_.setHeight(kFoot - top);
  goods_.setY(top + kGoods.y());
  goods_.setStepY(kStepY + more / kRows);
  pager_.setY(top + kPager.y() + more / 2);
}

// Stores the category before layOutGoods(), which reads it through roomOfKinds(). Ordinary
// categories end in showGoodsOf(), at once or by way of their first kind; suits instead empty the
// grid and leave it to the owner to bring goods.
void DJSCGoodsUI::changeFenLei(int id) {
  fenLei_ = id - 1;
  fenLeiUI_.select(id);
  layOutGoods();
  const FenLei& fenLei = kFenLei[fenLei_];
  if (fenLei.xiaoFenLei < 0) {
    xiaoFenLeiUI_.removeCartBody();
    return showGoodsOf(fenLei.value);
  }
  xiaoFenLeiUI_.setCartBody(xiaoFenLei_[fenLei.xiaoFenLei]);
  if (fenLei.xiaoFenLei != kSuits) return clickXiaoFenLeiBtn(1);
  type_.clear();
  goods_.showAll({});
  meetPage();
  raiseForSuits("ShowSuitInfoEvent");
}

void DJSCGoodsUI::clickXiaoFenLeiBtn(int id) {
  const int list = kFenLei[fenLei_].xiaoFenLei;
  xiaoFenLei_[list].select(id);
  showGoodsOf(kXiaoFenLeiTypes[list]->at(id - 1));
}

void DJSCGoodsUI::clickSuitBtn(int id) {
  if (id == kBack) return raiseForSuits("ClickBackBtnEvent");
  // The other button puts on the goods of the current page together, not those on further pages of
  // the suit.
  std::vector<Goods> inSight;
  for (const GoodsInCell& cell : goods_.itemsInSight()) inSight.push_back(cell.goods);
  fitting_.putOn(inSight);
}

void DJSCGoodsUI::raiseForSuits(const QString& event) {
  xiaoFenLeiBG_.setVisible(false);  // it would look out behind their panel
  raise(event);
}

// Keeps the type first, since the request reads it from type_. The suit panel is told to go
// whether or not it was open.
void DJSCGoodsUI::showGoodsOf(const QString& type) {
  type_ = type;
  raise("RemoveSuitInfoEvent");
  if (category_ == KillGameConst::CATEGORY_SHOP) {
    goods_.awaitAnotherList();
    meetPage();
    return getShopClothingInfo(1);
  }
  std::vector<Goods> goods;
  if (category_ == KillGameConst::CATEGORY_BAG) {
    if (!owned_) {
      goods_.awaitAnotherList();
      goods_.showLastPage();  // offers to try again
      return meetPage();
    }
    for (const Goods& one : *owned_)
      if (type == KillGameConst::BAG_TYPE_ALL || one->type == type) goods.push_back(one);
  } else if (const ClothingInfo* const catalogue = PublicCommonUICollection::getClothingInfo()) {
    const QList<Goods> starters = catalogue->getCreateFigureObjectListByType(type);
    goods.assign(starters.begin(), starters.end());
  }
  showAllGoodsInfo(std::move(goods));
}

std::vector<GoodsInCell> DJSCGoodsUI::cellsOf(const std::vector<Goods>& goods) const {
  GoodsInCell cell{.hasTerms = category_ != KillGameConst::CATEGORY_REGEDITER};
  // Has to grow along with the step in layOutGoods(): 189 in a step of 192 leaves the same gap of
  // 3 as 150 in 153.
  cell.height += roomOfKinds() / kRows;
  std::vector<GoodsInCell> cells(goods.size(), cell);
  for (size_t i = 0; i < goods.size(); ++i) cells[i].goods = goods[i];
  return cells;
}

// Also the way in for the goods of one suit: layOutGoods() then shows the strip of kinds again,
// which raiseForSuits() had hidden.
void DJSCGoodsUI::showAllGoodsInfo(std::vector<Goods> goods) {
  layOutGoods();
  goods_.showAll(cellsOf(goods));
  meetPage();
}

// Serves the first page as well as those that the grid wants later. The bag comes whole from the
// owner, so there the page number plays no part.
void DJSCGoodsUI::getShopClothingInfo(int page) {
  if (category_ == KillGameConst::CATEGORY_BAG) return raise("BagWantedEvent");
  web_.ask("GetShopClothingInfoByMobile",
           {{"itemtype", type_},
            {"page", QString::number(page)},
            {"showCount", QString::number(kColumns * kRows)}},
           [this](const XmlNode& answer) {
             std::vector<Goods> goods;
             for (const XmlNode& clothing : answer.children)
               if (clothing.name == "clothing") goods.push_back(GoodsEntity::ofShop(clothing));
             // The page and the total are taken from the answer, not from the request.
             goods_.showPage(cellsOf(goods), CommonMethod::wholeNumber(answer.text("current")),
                             CommonMethod::wholeNumber(answer.text("totalPage")));
             meetPage();
           },
           {.failed =
                [this] {
                  goods_.showLastPage();
                  meetPage();
                },
            .mayBeEmpty = true,
            .wait = wait_});
}

// Has to follow a change of what is in sight, or Fitting is not told of the new goods.
void DJSCGoodsUI::meetPage() {
  std::vector<Goods> inSight;
  for (const GoodsInCell& cell : goods_.itemsInSight()) inSight.push_back(cell.goods);
  fitting_.meet(inSight);
}

void DJSCGoodsUI::refresh() {
  // Covers the items beyond the current page too, so that their status is right when the player
  // turns to them.
  for (GoodsInCell& cell : goods_.items) cell.status = fitting_.statusOf(cell.goods);
  goods_.redraw();
}

void DJSCGoodsUI::touchCell() {
  const auto inSight = goods_.itemsInSight();
  // A good that has left the page in the meantime is not passed on.
  if (std::ranges::find(inSight, touched_, &GoodsInCell::goods) != inSight.end()) fitting_.touch(touched_);
}
