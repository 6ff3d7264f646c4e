/*
 * Lists pet eggs on a paged grid, where the player buys those he lacks and hatches those he holds.
 * setAllInfo builds the list from his counts and the egg species, and from then on the choice
 * lives in the isChosen flags of the grid's items. Every change of the choice redraws the grid and
 * lets showButtons work out the buttons again. Buying and hatching only raise events, and the
 * owner reports a purchase back through buyPetEggCompleteFun. Silver and money follow the player's
 * balance event, while charm is handed in by the owner.
 */
#include "gamepet/ui/screens/PetShopUI.h"

#include <cmath>

#include "gamepet/Entities.h"
#include "gamepet/Events.h"
#include "gamepet/PetSpecies.h"
#include "rules/entity/UserEntity.h"

namespace gamepet {

namespace {
constexpr double kMiddle = 730;
constexpr int kColumns = 3, kRows = 2;
constexpr double kStepX = 184, kStepY = 227;
constexpr QPointF kEggs(73, 130), kPager(130, 596);
constexpr double kBalanceWidth = 130, kBalanceTop = 76;
constexpr double kCharm = 84, kSilver = 300, kMoney = 516;
constexpr double kButtons = 690, kButtonGap = 24;
// On a cell
constexpr double kMargin = 6, kNameTop = 132, kPriceTop = 168, kIconGap = 5;
constexpr QPointF kPicture(88, 72), kCount(138, 8);

const TextStyle kValue{.size = 24, .bold = true, .outline = TextStyle::Outline::Thin};
TextStyle centredText(TextStyle style) {
  style.align = TextStyle::Align::Center;
  return style;
}
}  // namespace

PetShopCellUI::PetShopCellUI()
    : frame_("gamepet", "ShopPetNormalPic"),
      name_(centredText({.size = 23, .bold = true}), frame_.width() - 2 * kMargin),
      price_(kValue),
      count_(centredText({.size = 20, .bold = true}), countBackground_.width()) {
  arrange({{frame_, {}},
           {picture_, kPicture},
           {name_, {kMargin, kNameTop}},
           {icon_, {}},
           {price_, {}},
           {countBackground_, kCount},
           {count_, kCount}});
  setChildrenTakeTouches(false);
}

void PetShopCellUI::show(const ShopEgg& egg) {
  // Holding at least one egg switches the whole cell from sale to hatching: the charm needed
  // replaces the price, the charm icon replaces the currency's, and the count appears. For an egg
  // not held, a currency other than 0 or 1 gets an empty picture name.
  const bool isHeld = egg.count > 0;
  frame_.show("gamepet", egg.isChosen ? "ShopPetPressedPic" : "ShopPetNormalPic");
  picture_.show(egg.species.id.value_or(0));
  name_.setText(egg.species.name);
  price_.setText(QString::number((isHeld ? egg.species.hatchcharm : egg.species.price).value_or(0)));
  const int currency = egg.species.pricetype.value_or(-1);
  icon_.show("gamepet", isHeld          ? "ShopXiaoMeiLiIcon"
                        : currency == 0 ? "XiaoJinDouIconPic"
                        : currency == 1 ? "XiaoYinBiIconPic"
                                        : "");
  // Icon and price are centred together, measured by the text and not by its field. An icon of 30,
  // the gap of 5 and a text of 45 make 80; on a frame 170 wide the icon starts at 45 and the price
  // at 80.
  const double width = icon_.width() + kIconGap + price_.textWidth();
  icon_.moveTo(centred(width, frame_.width()),
               std::round(kPriceTop + (price_.height() - icon_.height()) / 2));
  price_.moveTo(icon_.x() + icon_.width() + kIconGap, kPriceTop);
  countBackground_.setVisible(isHeld);
  count_.setText(isHeld ? QString::number(egg.count) : QString());
  count_.setY(kCount.y() + centred(count_.height(), countBackground_.height()));
}

PetShopUI::PetShopUI()
    : PetScreenUI("ShopBG", kMiddle),
      charmText_(centredText(kValue), kBalanceWidth),
      silverText_(centredText(kValue), kBalanceWidth),
      moneyText_(centredText(kValue), kBalanceWidth),
      eggs_(pager_,
            {.columns = kColumns, .rows = kRows, .stepX = kStepX, .stepY = kStepY, .empty = "Sold out."}),
      buyBtn_({"gamepet", "BuyBtnPic"}),
      hatchBtn_({"gamepet", "FuHuaBtnPic"}),
      cancelBtn_({"gamepet", "QuXiaoBtnPic"}) {
  addAt(charmText_, kCharm, kBalanceTop);
  addAt(silverText_, kSilver, kBalanceTop);
  addAt(moneyText_, kMoney, kBalanceTop);
  addAt(eggs_, kEggs.x(), kEggs.y());
  addAt(pager_, kPager.x(), kPager.y());
  // Buying and hatching share one place, as showButtons never shows both. The pair is centred by
  // the width of the buy button.
  const double left = (background_.width() - buyBtn_.width() - kButtonGap - cancelBtn_.width()) / 2;
  addAt(buyBtn_, left, kButtons);
  addAt(hatchBtn_, left, kButtons);
  addAt(cancelBtn_, left + buyBtn_.width() + kButtonGap, kButtons);
  addCloseButton();
  showButtons();

  eggs_.listen(ItemList::kTap, this, [this](const ItemEvent& tap) { choose(tap.index); });
  // Turning the page drops the choice, so that the buttons do not act on an egg that is out of
  // sight.
  for (const char* turn : {"ClickPrevPageBtnEvent", "ClickNextPageBtnEvent"})
    pager_.listen(turn, this, &PetShopUI::cancel);
  buyBtn_.onClick(this, [this] {
    if (const ShopEgg* egg = chosen()) raise(BuyPetEggEvent({.petId = egg->species.id.value_or(0)}));
  });
  hatchBtn_.onClick(this, &PetShopUI::hatch);
  cancelBtn_.onClick(this, &PetShopUI::cancel);
  PublicCommonEntity::myUserEntity->listen(UserEntity::kBalanceChangeEvent, this, &PetShopUI::showBalances);
}

void PetShopUI::setAllInfo(const QString& peteggInfo, double charm, bool shopPageShowFlg) {
  const QList<std::pair<int, int>> held = readCounts(peteggInfo);
  const QList<PetInfo> species = PetSpecies::of(PetSpecies::EGG);
  std::vector<ShopEgg> eggs;
  // Only held eggs with showinshop 0 go in here, because the next loop adds those on sale with
  // their counts and they would otherwise stand twice. With "7_2,9_1" and only 9 on sale, 7 comes
  // first with a count of 2, and 9 follows among the eggs on sale with a count of 1. A held id
  // that is no egg species is dropped.
  for (const auto& [petId, count] : held)
    for (const PetInfo& egg : species)
      if (egg.id == petId && egg.showinshop == 0) eggs.push_back({egg, count});
  for (const PetInfo& egg : species) {
    if (egg.showinshop != 1) continue;
    const auto own = std::ranges::find(held, egg.id.value_or(0), &std::pair<int, int>::first);
    eggs.push_back({egg, own == held.end() ? 0 : own->second});
  }
  // What is chosen stays so, but not if he has just bought or hatched it: the other button stands there now.
  const ShopEgg* const before = isOnScreen() ? chosen() : nullptr;
  // `before` points into the grid's present items, so it must be compared before showAll replaces
  // them.
  for (ShopEgg& egg : eggs)
    egg.isChosen = before && egg.species.id == before->species.id && egg.count == before->count;
  eggs_.showAll(std::move(eggs), isOnScreen() ? eggs_.page() : 1);
  shopPageShowFlg ? add(pager_) : remove(pager_);
  charm_ = charm;
  setCharm(charm);
  showBalances();
  showButtons();
}

QPointF PetShopUI::showHeldEgg() {
  const auto held = std::ranges::find_if(eggs_.items, [](const ShopEgg& egg) { return egg.count > 0; });
  // Without a held egg this falls back to the first item. With six cells on a page, index 10 is on
  // page 2 in column 1 and row 1, both from 0, which gives the offset (184, 227).
  const int index = held == eggs_.items.end() ? 0 : int(held - eggs_.items.begin());
  constexpr int kOnPage = kColumns * kRows;
  eggs_.turnTo(index / kOnPage + 1);
  return {index % kColumns * kStepX, index % kOnPage / kColumns * kStepY};
}

void PetShopUI::setCharm(double charm) { charmText_.setText(CommonMethod::balanceText(charm)); }

void PetShopUI::showBalances() {
  const UserEntity& player = *PublicCommonEntity::myUserEntity;
  silverText_.setText(CommonMethod::balanceText(player.silver));
  moneyText_.setText(CommonMethod::balanceText(player.money));
}

void PetShopUI::buyPetEggCompleteFun(int petId) {
  // The list keeps its order and only the count goes up. The choice is then dropped, since the
  // same egg would now offer hatching in the place where buying was.
  for (ShopEgg& egg : eggs_.items)
    if (egg.species.id == petId) ++egg.count;
  cancel();
}

// Null when nothing is chosen. The pointer leads into the grid's items, so it must not be kept
// across a call that replaces them.
ShopEgg* PetShopUI::chosen() {
  const auto egg = std::ranges::find(eggs_.items, true, &ShopEgg::isChosen);
  return egg == eggs_.items.end() ? nullptr : &*egg;
}

void PetShopUI::choose(int index) {
  // Remembered before the loop clears all flags, so that a second tap on the chosen egg takes the
  // choice back.
  const bool wasChosen = eggs_.items[index].isChosen;
  for (ShopEgg& egg : eggs_.items) egg.isChosen = false;
  eggs_.items[index].isChosen = !wasChosen;
  eggs_.redraw();
  showButtons();
}

void PetShopUI::cancel() {
  for (ShopEgg& egg : eggs_.items) egg.isChosen = false;
  eggs_.redraw();
  showButtons();
}

void PetShopUI::showButtons() {
  const ShopEgg* const egg = chosen();
  buyBtn_.setVisible(egg && egg->count <= 0);
  hatchBtn_.setVisible(egg && egg->count > 0);
  cancelBtn_.setVisible(egg);
}

void PetShopUI::hatch() {
  const ShopEgg* const egg = chosen();
  if (!egg || egg->count <= 0) return;
  const int needed = egg->species.hatchcharm.value_or(0);
  // The flag tells that charm falls short, measured by the value from the last setAllInfo and not
  // by what setCharm shows. If 50 is needed, a charm of 30 gives true and 50 gives false; an egg
  // that needs none gives false.
  raise(HatchPetEvent({.petId = egg->species.id.value_or(0), .moneyFlag = needed > 0 && charm_ < needed}));
}

}  // namespace gamepet
