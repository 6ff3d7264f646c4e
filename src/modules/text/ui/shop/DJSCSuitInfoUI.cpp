/*
 * Lists outfits of two types in a paged grid and reports the chosen one with
 * ShowOneSuitAllGoodsEvent. showSuits() takes them from the bag given to setBag(), if there is
 * one, or else asks the web server page by page. In the bag category the server is not asked:
 * BagWantedEvent calls for the bag, and once setBag() has it, showSuits() must be called again to
 * show it.
 */
#include "text/ui/shop/DJSCSuitInfoUI.h"

#include "rules/util/CommonMethod.h"
#include "rules/util/KillGameConst.h"
#include "widgets/TextBlock.h"

namespace {
constexpr QPointF kTabs(9, 12), kSuits(9, 104), kPager(609, 108);
constexpr double kTabGap = 5;
constexpr int kColumns = 3, kRows = 3;
constexpr double kStepX = 205, kStepY = 105;
constexpr double kNameGap = 8;
const TextStyle kName{.size = 28, .color = QColor(0x9C5600), .bold = true, .align = TextStyle::Align::Center};
}  // namespace

DJSCSuitInfoCellUI::DJSCSuitInfoCellUI() : name_(kName) {
  // So that a tap counts for the cell and not for its name or background.
  setChildrenTakeTouches(false);
  add({background_, name_});
}

void DJSCSuitInfoCellUI::show(const Suit& suit) {
  background_.show("text", suit.isChosen ? "ShopSuitInfoCellBG2Pic" : "ShopSuitInfoCellBG1Pic");
  name_.setText(suit.name);
  layTextBlock(name_, {kNameGap, 0, background_.width() - 2 * kNameGap, background_.height()});
  name_.setStyle(kName);  // centred also on several lines
  name_.setX(kNameGap);
}

// The tab ids 1 and 2 double as suit types: they pick the list in owned_ and are the type sent to
// the server.
DJSCSuitInfoUI::DJSCSuitInfoUI(const QString& category)
    : category_(category),
      tabs_("text",
            {{{1, "ShopSuitNormalPic", "ShopSuitChosePic"}},
             {{2, "ShopHonourSuitNormalPic", "ShopHonourSuitChosePic"}}},
            kTabGap),
      suits_(pager_, {.columns = kColumns,
                      .rows = kRows,
                      .stepX = kStepX,
                      .stepY = kStepY,
                      .empty = category == KillGameConst::CATEGORY_BAG ? "You own nothing of these yet."
                                                                       : "No outfits here yet."}) {
  arrange({{background_, {}}, {tabs_, kTabs}, {suits_, kSuits}, {pager_, kPager}});
  tabs_.listen(this, [this](const ClickTabEvent& event) { showSuits(event.id); });
  suits_.listen(this, [this](const PageWantedEvent& event) { ask(event.page); });
  suits_.listen(ItemList::kTap, this, &DJSCSuitInfoUI::choose);
}

// Groups the goods by suit type and keeps each suit once, in the order of its first good. Goods of
// one type with the suitids 7, 0, 7, 9 give the suits 7 and 9, as 0 stands for no suit. Without a
// bag the former lists are dropped.
void DJSCSuitInfoUI::setBag(const std::optional<std::vector<Goods>>& owned) {
  owned_.reset();
  if (!owned) return;
  owned_.emplace();
  for (const Goods& goods : *owned) {
    std::vector<Suit>& suits = (*owned_)[goods->suitType.toInt()];
    if (goods->suitid != 0 && std::ranges::find(suits, goods->suitid, &Suit::id) == suits.end())
      suits.push_back({.id = goods->suitid, .name = goods->suitName});
  }
}

void DJSCSuitInfoUI::showSuits(int type) {
  type_ = type;
  tabs_.select(type);
  if (owned_) return suits_.showAll((*owned_)[type]);
  suits_.awaitAnotherList();
  // A missing bag is not asked for at once: the grid first offers to try again, and that leads to
  // ask().
  category_ == KillGameConst::CATEGORY_BAG ? suits_.showLastPage() : ask(1);
}

void DJSCSuitInfoUI::ask(int page) {
  if (category_ == KillGameConst::CATEGORY_BAG) return raise("BagWantedEvent");
  web_.ask(
      "GetShopSuitInfoByMobile",
      {{"type", QString::number(type_)},
       {"page", QString::number(page)},
       {"showCount", QString::number(kColumns * kRows)}},
      [this](const XmlNode& answer) {
        std::vector<Suit> suits;
        for (const XmlNode& suit : answer.children)
          if (suit.name == "suit")
            suits.push_back({.id = CommonMethod::wholeNumber(suit.text("id")), .name = suit.text("name")});
        suits_.showPage(std::move(suits), CommonMethod::wholeNumber(answer.text("current")),
                        CommonMethod::wholeNumber(answer.text("totalPage")));
      },
      {.failed = [this] { suits_.showLastPage(); }, .mayBeEmpty = true});
}

// Takes the mark off the loaded suits first, on other pages too, so that just the tapped one stays
// chosen.
void DJSCSuitInfoUI::choose(const ItemEvent& tap) {
  for (Suit& suit : suits_.items) suit.isChosen = false;
  Suit& chosen = suits_.items[tap.index];
  chosen.isChosen = true;
  suits_.redraw();
  raise(ShowOneSuitAllGoodsEvent({.suitId = chosen.id}));
}
