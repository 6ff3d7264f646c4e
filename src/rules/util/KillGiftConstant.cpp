/*
 * Holds the table of gifts, sorts them into the tabs of the picker, and tells how a gift is shown
 * and heard. The lookups read the one shared list behind GIFT_CONST_ARY(), while the questions
 * about flowers, fireworks and sound look only at the id or type passed in.
 */
#include "rules/util/KillGiftConstant.h"

#include <algorithm>

#include "rules/util/KillGameConst.h"

// The carried rows are read once, at the first call; later changes through the reference stay.
QList<GiftInfo>& KillGiftConstant::GIFT_CONST_ARY() {
  static auto gifts = rowsOf<GiftInfo>(carriedRows("giftInfo"));
  return gifts;
}

// The price keeps its fraction and may stay empty. No column fills giftCount, so it starts at 0.
GiftInfo GiftInfo::of(const QVariantMap& row) {
  const auto number = [&row](const char* column) { return numberOf(row, column); };
  return {.id = number("id"),
          .name = row["name"].toString(),
          .type = number("type"),
          .number = number("number"),
          .familyflag = number("familyflag"),
          .pricetype = number("pricetype"),
          .price = decimalOf(row, "price"),
          .known = number("known"),
          .charm = number("charm"),
          .lovevalue = number("lovevalue"),
          .addgold = number("addgold"),
          .effecttime = number("effecttime"),
          .buyuseflag = number("buyuseflag"),
          .discount = number("discount"),
          .note = row["note"].toString()};
}

QList<GiftInfo> KillGiftConstant::getGiftInfoListByType(int listType) {
  const auto isInTab = [listType](const GiftInfo& gift) {
    // These two lover presents are for everybody.
    const bool isForAll = gift.id == GIFT_ID_LOVER_CAISHEN || gift.id == GIFT_ID_LOVER_FUJIA;
    const auto isOneOf = [&gift](std::initializer_list<int> types) {
      return std::find(types.begin(), types.end(), gift.type) != types.end();
    };
    switch (listType) {
      case KillGameConst::GIFT_LIST_TYPE_PROP:
        return isOneOf({GIFT_TYPE_SHEN_FEN_CARD, GIFT_TYPE_SCENE_PROP, GIFT_TYPE_FUNCTION_CARD});
      case KillGameConst::GIFT_LIST_TYPE_TRICKY:
        // The two presents for everybody come in by id, whatever their type, and the lover tab
        // leaves them out in turn.
        return isForAll || isOneOf({GIFT_TYPE_PRENSENT, GIFT_TYPE_EFFECTS, GIFT_TYPE_MAGIC});
      case KillGameConst::GIFT_LIST_TYPE_LOVER:
        return !isForAll && isOneOf({GIFT_TYPE_LOVER_PRENSENT, GIFT_TYPE_COUPLE_PRENSENT});
    }
    return false;
  };
  QList<GiftInfo> gifts;
  for (const GiftInfo& gift : std::as_const(GIFT_CONST_ARY())) {
    // A row without a familyflag number is left out too, as only an explicit 0 passes. An unknown
    // list type gives an empty list.
    if (gift.familyflag == 0 && isInTab(gift)) gifts += gift;
  }
  return gifts;
}

// Hands out a copy of the first match, so changing it leaves the table as it was.
std::optional<GiftInfo> KillGiftConstant::getGiftObjectById(int giftId) {
  for (const GiftInfo& gift : std::as_const(GIFT_CONST_ARY())) {
    if (gift.id == giftId) return gift;
  }
  return {};
}

bool KillGiftConstant::isFlowerByGiftId(int giftId) { return QList{17, 18, 19, 71}.contains(giftId); }
// Goes by id, while the sound below goes by type, so a new firework has to be added here as well.
bool KillGiftConstant::isYanHuoByGiftId(int giftId) {
  return QList{10, 11, 12, 13, 14, GIFT_ID_COUPLE_PRENSENT_RING}.contains(giftId);
}

QString KillGiftConstant::getGiftSoundNameByGiftType(int giftType) {
  return giftType == GIFT_TYPE_SCENE_PROP || giftType == GIFT_TYPE_COUPLE_PRENSENT ? "FireworksSound" : "";
}
