/*
 * Shows gifts in a paged grid under three tabs, with the player's balances above. Counts arrive as
 * text, pass through take and are kept in owned_ by type and number. showTab copies them into the
 * gifts of the tab being opened, and showCounts refreshes those already in the grid. The selection
 * is kept in the grid's items too, so a tab that is filled again starts without one. A pick
 * selects the cell and raises an event with the gift; a hold selects it and returns its note.
 */
#include "text/ui/table/GiftDiaUI.h"

#include <QLocale>

#include "rules/ApplicationConst.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "rules/util/KillGameConst.h"
#include "widgets/TextBlock.h"

using Const = KillGameConst;

namespace {

constexpr double kHeight = 465;
constexpr double kMoneyX = 30, kMoneyY = 90, kMoneyGap = 40;
constexpr double kStepX = 117, kStepY = 160, kLeft = 8, kTop = 145;
constexpr double kNameTop = 4, kNameHeight = 26, kPictureY = 78, kPictureScale = 1.6, kMark = 28;
constexpr double kPriceTop = 1, kIconGap = 4;
constexpr int kMostShown = 99;

const TabsUI::Places kTabs{{{Const::GIFT_LIST_TYPE_TRICKY, "GiftDiaTrickyTypeBtnPic"}},
                           {{Const::GIFT_LIST_TYPE_PROP, "GiftDiaPropTypeBtnPic"}},
                           {{Const::GIFT_LIST_TYPE_LOVER, "GiftDiaLoverTypeBtnPic"}}};

// Uses as few digits as give the same number back, and no exponent: 300 gives "300" and 12.5 gives
// "12.5".
QString amountText(double amount) { return QString::number(amount, 'f', QLocale::FloatingPointShortest); }

}  // namespace

GiftDiaMoneyUI::Plate::Plate(const QString& iconName) : icon("text", iconName), text({.size = 30}) {
  // The middle of the icon lies on the left edge of the plate, so half of it stands out.
  icon.moveTo(-icon.width() / 2, centred(icon.height(), background.height()));
  add({background, icon, text});
}

void GiftDiaMoneyUI::Plate::show(double amount) {
  text.setText(amountText(amount));
  // The text begins after the inner half of the icon. With an icon 40 wide, left is 24 and the
  // text gets the width of the plate less 28.
  const double left = icon.width() / 2 + kIconGap;
  layTextBlock(text, {left, 0, background.width() - left - kIconGap, background.height()});
}

GiftDiaMoneyUI::GiftDiaMoneyUI() {
  add({money_, silver_});
  silver_.setX(money_.background.width() + kMoneyGap);
  ignoreTouches();
}

void GiftDiaMoneyUI::showMoneyInfo(double money, double silver) {
  money_.show(money);
  silver_.show(silver);
}

GiftDiaCellUI::GiftDiaCellUI()
    : background_("text", "GameGiftCellBGPic"), name_({.size = 19}), price_({.size = 24}) {
  picture_.moveTo(background_.width() / 2, kPictureY);
  picture_.setScale(kPictureScale * ApplicationConst::uprightWidth(),
                    kPictureScale * ApplicationConst::uprightHeight());
  discount_.setY(kMark);
  count_.moveTo(background_.width() - count_.width(), background_.height() - count_.height());
  add({background_, picture_, discount_, name_, count_, currency_, price_});
  setChildrenTakeTouches(false);
}

void GiftDiaCellUI::show(const GiftItem& item) {
  const GiftInfo& gift = item.gift;
  const double width = background_.width(), price = gift.price.value_or(0);
  background_.show("text", item.isSelected ? "GameGiftCellSelBGPic" : "GameGiftCellBGPic");
  picture_.show(gift.type.value_or(0), gift.number.value_or(0));
  discount_.setVisible(gift.discount == 1);
  name_.setText(gift.name);
  layTextBlock(name_, {2, kNameTop, width - 4, kNameHeight});
  count_.setVisible(gift.giftCount > 0);
  // Caps only what is written: 120 owned read as 99, while the item keeps 120.
  count_.setUIText(QString::number(std::min(gift.giftCount, kMostShown)));

  // The count and the price exclude each other: an owned gift shows no price, and neither does one
  // whose price is missing or 0.
  const bool hasPrice = gift.giftCount <= 0 && price > 0;
  // A price in some other currency is still written, but without an icon.
  currency_.show("text", !hasPrice                                    ? QString()
                         : gift.pricetype == Const::MONEY_TYPE_GOLD   ? "GiftDiaTinyGoldIconPic"
                         : gift.pricetype == Const::MONEY_TYPE_SILVER ? "GiftDiaTinySilverIconPic"
                                                                      : QString());
  price_.setText(hasPrice ? amountText(price) : QString());
  const double icon = currency_.width() + kIconGap;
  // Centres icon and price as one group below the cell. With a width of 110, an icon of 20 and a
  // text of 30, left is (110 - 24 - 30) / 2 = 28 and the price starts at 52. A group too wide for
  // the cell starts at 0 and runs over on the right.
  const double left = std::max(0.0, (width - icon - price_.textWidth()) / 2);
  currency_.moveTo(left, background_.height() + kPriceTop + centred(currency_.height(), price_.textHeight()));
  price_.moveTo(left + icon, background_.height() + kPriceTop);
}

GiftDiaUI::GiftDiaUI()
    : PickerUI(kTabs, {.height = kHeight}),
      cells_(pager_, {.columns = 5, .rows = 2, .stepX = kStepX, .stepY = kStepY}) {
  money_.moveTo(kMoneyX, kMoneyY);
  add(money_);
  addCells(cells_, kLeft, kTop);
}

void GiftDiaUI::initBuildAllList() {
  if (UserEntity* const player = PublicCommonEntity::myUserEntity)
    player->listen(UserEntity::kBalanceChangeEvent, this, &GiftDiaUI::showMyMoneyUI);
  // The event tells only of later changes, so the present balance is drawn here.
  showMyMoneyUI();
  openTab(Const::GIFT_LIST_TYPE_TRICKY);
}

void GiftDiaUI::showMyMoneyUI() {
  if (const UserEntity* const player = PublicCommonEntity::myUserEntity)
    money_.showMoneyInfo(player->money, player->silver);
}

void GiftDiaUI::showTab(int kind) {
  std::vector<GiftItem> items;
  for (GiftInfo& gift : KillGiftConstant::getGiftInfoListByType(kind)) {
    gift.giftCount = owned(gift);
    items.push_back({gift});
  }
  cells_.showAll(std::move(items));
}

void GiftDiaUI::setAllUserPropInfo(const QString& list) {
  // The list replaces all that was known; a gift it does not name counts as 0 from now on.
  owned_.clear();
  for (const QString& item : list.split(',', Qt::SkipEmptyParts)) take(item);
  showCounts();
}

void GiftDiaUI::updateOneGiftCount(const QString& item) {
  take(item);
  showCounts();
}

void GiftDiaUI::take(const QString& item) {
  const QStringList parts = item.split('_');
  // "3_12_5" sets the count of type 3, number 12 to 5; it replaces the old count and is not added
  // to it. Parts that are missing or not numbers read as 0, and a negative count becomes 0.
  owned_[{parts.value(0).toInt(), parts.value(1).toInt()}] = std::max(0, parts.value(2).toInt());
}

int GiftDiaUI::owned(const GiftInfo& gift) const {
  return owned_.value({gift.type.value_or(0), gift.number.value_or(0)});
}

void GiftDiaUI::showCounts() {
  // Reaches only the gifts now in the grid. Other tabs take their counts from owned_ when showTab
  // fills them.
  for (auto& [gift, isSelected] : cells_.items) gift.giftCount = owned(gift);
  cells_.redraw();
}

void GiftDiaUI::select(int index) {
  // Compares addresses, so one item is selected even if two hold the same gift. The index must be
  // that of an existing item.
  for (GiftItem& item : cells_.items) item.isSelected = &item == &cells_.items[index];
  cells_.redraw();
}

void GiftDiaUI::pick(int index) {
  select(index);
  const GiftInfo gift = cells_.items[index].gift;  // the list may change while others hear of it
  // The event points at the local copy, which ends with this method; a listener that needs the
  // gift later has to copy it.
  raise(GiftDiaClickOneGiftEvent({.giftObject = &gift}));
}

QString GiftDiaUI::hold(int index) {
  select(index);
  return QString(cells_.items[index].gift.note).replace('|', '\n');
}
