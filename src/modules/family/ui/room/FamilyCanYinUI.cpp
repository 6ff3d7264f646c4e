/*
 * Offers gifts of two categories in a paged grid and turns a tap into an event once the right
 * balance covers the price. Switching tabs files the page being left and brings back the page of
 * the category being opened. Holding a gift gives its details as text.
 */
#include "family/ui/room/FamilyCanYinUI.h"

#include "family/util/Characters.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "rules/util/KillGameConst.h"
#include "widgets/PublicCommonUICollection.h"

namespace family {

namespace {
constexpr double kCell = 92, kPictureScale = 1.5;
constexpr double kStepX = 116, kStepY = 126, kLeft = 20, kTop = 112;
const TabsUI::Places kTabs{{{FamilyGiftConstant::GIFT_TYPE_MEI_SHI, "MeiShiBtnPic"}},
                           {{FamilyGiftConstant::GIFT_TYPE_YIN_PIN, "YinPinBtnPic"}}};
}  // namespace

FamilyCanYinPropCellUI::FamilyCanYinPropCellUI() : area_(kCell, kCell, Qt::transparent) {
  picture_.moveTo(kCell / 2, kCell / 2);
  picture_.setScale(kPictureScale);
  add({area_, picture_});
  setChildrenTakeTouches(false);
}

void FamilyCanYinPropCellUI::show(const GiftInfo& gift) {
  picture_.show(gift.type.value_or(0), gift.number.value_or(0));
}

FamilyCanYinUI::FamilyCanYinUI()
    : PickerUI(kTabs, {.height = 384, .package = "family", .background = "FamilyRoomMemberBGPic"}),
      cells_(pager_, {.columns = 5, .rows = 2, .stepX = kStepX, .stepY = kStepY}) {
  addCells(cells_, kLeft, kTop);
  openTab(FamilyGiftConstant::GIFT_TYPE_MEI_SHI);
}

void FamilyCanYinUI::initBuildAllList() {
  pages_.clear();
  cells_.showAll(std::move(cells_.items));
}

void FamilyCanYinUI::showTab(int category) {
  // Has to run before category_ changes and the cells are refilled, since it files the current
  // page under the category being left. Leave a tab on page 3 and it opens on 3 again; a category
  // without an entry opens on 1.
  pages_[category_] = cells_.page();
  category_ = category;
  const QList<GiftInfo> gifts = FamilyGiftConstant::getGiftInfoListByType(category);
  cells_.showAll({gifts.begin(), gifts.end()}, pages_.value(category, 1));
}

void FamilyCanYinUI::pick(int index) {
  const GiftInfo gift = cells_.items[index];
  const UserEntity& player = *::PublicCommonEntity::myUserEntity;
  const bool isForGold = gift.pricetype == KillGameConst::MONEY_TYPE_SILVER;
  // A price equal to the balance passes. An unset price compares lower than any number, so it
  // passes too.
  if (gift.price > (isForGold ? player.silver : player.money))
    return PublicCommonUICollection::showMessage(isForGold ? Characters::FAMILY_SILVER_NOT_ENGOUGH
                                                           : Characters::FAMILY_MONEY_NOT_ENGOUGH);
  // The event points at the local copy, which ends with this method; a listener that needs the
  // gift later has to copy it.
  raise(GiftDiaClickOneGiftEvent({.giftObject = &gift}));
}

QString FamilyCanYinUI::hold(int index) {
  const GiftInfo& gift = cells_.items[index];
  const bool isForGold = gift.pricetype == KillGameConst::MONEY_TYPE_SILVER;
  const QString tip = QString("%1\ncharisma:%2\nfame:%3\ncost:%4 %5")
                          .arg(gift.name)
                          .arg(gift.charm.value_or(0))
                          .arg(gift.known.value_or(0))
                          .arg(gift.price.value_or(0))
                          .arg(isForGold ? "gold" : "diamonds");
  // Only gifts paid in diamonds get the extra line.
  return isForGold ? tip : tip + QString("\nthe other:%1 diamonds").arg(gift.addgold.value_or(0));
}

}  // namespace family
