#pragma once
// Food and drinks, which members treat each other to in the rest room. No data set of the servers changes
// them.
#include "rules/util/KillGiftConstant.h"

namespace family {

struct FamilyGiftConstant {
  static constexpr int GIFT_TYPE_YIN_PIN = 7, GIFT_TYPE_MEI_SHI = 8;  // categories: drinks and food

  static int getCategory(const GiftInfo& gift);
  static QList<GiftInfo> getGiftInfoListByType(int category);
  static std::optional<GiftInfo> getGiftObjectById(int giftId);
};

}  // namespace family
