/*
 * Answers questions about clan gifts from one list, which is filtered out of the carried table on
 * first use and then kept. Callers get copies.
 */
#include "family/util/FamilyGiftConstant.h"

namespace family {

namespace {

constexpr int kFirstFood = 48;  // its id; drinks come before it

const QList<GiftInfo>& gifts() {
  static const QList<GiftInfo> gifts = [] {
    auto all = rowsOf<GiftInfo>(carriedRows("giftInfo"));
    all.removeIf([](const GiftInfo& gift) { return gift.familyflag != 1; });
    return all;
  }();
  return gifts;
}

}  // namespace

// The id alone decides: 47 is a drink, 48 is food. A drink added with a higher id would count as
// food.
int FamilyGiftConstant::getCategory(const GiftInfo& gift) {
  return gift.id < kFirstFood ? GIFT_TYPE_YIN_PIN : GIFT_TYPE_MEI_SHI;
}

QList<GiftInfo> FamilyGiftConstant::getGiftInfoListByType(int category) {
  QList<GiftInfo> list = gifts();
  list.removeIf([category](const GiftInfo& gift) { return getCategory(gift) != category; });
  return list;
}

std::optional<GiftInfo> FamilyGiftConstant::getGiftObjectById(int giftId) {
  for (const GiftInfo& gift : gifts())
    if (gift.id == giftId) return gift;
  return {};
}

}  // namespace family
