#pragma once
// What the clans' screens tell the engine. Notices without values are plain events. Where a name says gold or
// money it means diamonds, and silver means gold.
#include "platform/core/TypedEvent.h"

namespace family {

// The clan list

struct ClickTabIconFields {
  int currentPage = 1;
  QString searchkey;
  QString listType;        // "0" recruiting, "1" in founding, "2" the ranking
  QString showflag = "1";  // "0" asks the ranking for the totals of both other tabs
};
using ClickTabIconEvent = TypedEvent<"ClickTabIconEvent", ClickTabIconFields>;

struct ClickDetailBtnFunFields {
  QString familyId;
};
using ClickDetailBtnFunEvent = TypedEvent<"ClickDetailBtnFunEvent", ClickDetailBtnFunFields>;

struct FamilyApplyRequestFields {
  QString familyId, applyRequest;
};
using FamilyApplyRequestEvent = TypedEvent<"FamilyApplyRequestEvent", FamilyApplyRequestFields>;

struct ClickFamilyFoundFields {
  QString familyName, familyNickname, recruitIntroduction, familyIntroduction;
};
using ClickFamilyFoundEvent = TypedEvent<"ClickFamilyFoundEvent", ClickFamilyFoundFields>;

struct QuickCreateFamilyFields {
  int needMoney = 0;  // for the empty places of the founders
};
using QuickCreateFamilyEvent = TypedEvent<"QuickCreateFamilyEvent", QuickCreateFamilyFields>;

// The clan

struct DonationFields {
  QString donateGold, donateSilver;  // as typed
};
using DonationEvent = TypedEvent<"DonationEvent", DonationFields>;

struct UpdateUserPositionFields {
  QString uidStr;  // who is now more, or less, than before
};
using UpdateUserPositionEvent = TypedEvent<"UpdateUserPositionEvent", UpdateUserPositionFields>;

enum Membership { kJoined, kLeft, kDismissed };
struct UpdateFamilyInfoFields {
  QString uidStr;
  Membership joinOrLeave = kJoined;
};
using UpdateFamilyInfoEvent = TypedEvent<"UpdateFamilyInfoEvent", UpdateFamilyInfoFields>;

// The rooms

struct ClickRenWuFields {
  int choseChairId = -1;
  int uid = 0;          // who sits there
  QString operateName;  // Constant::RENWU_OPERATE_FLG_...
  int giftId = 0;
  QString giftName;
};
using ClickRenWuEvent = TypedEvent<"ClickRenWuEvent", ClickRenWuFields>;

struct PlayOneExpressionFields {
  int expressionId = 0;
  int expressionType = 0, expressionPriceType = 0;
  double expressionPriceValue = 0;
};
using PlayOneExpressionEvent = TypedEvent<"PlayOneExpressionEvent", PlayOneExpressionFields>;

struct SendChatFields {
  int uiType = 0;  // Constant::CHAT_UI_TYPE_...
  QString chatStr;
};
using SendChatEvent = TypedEvent<"SendChatEvent", SendChatFields>;

}  // namespace family
