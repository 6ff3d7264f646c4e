#pragma once
// The clan's rest room. Members sit down, act expressions and treat each other to food and drinks. The server
// decides everything; the player's wishes go out as ClickRenWuEvent (a seat, or who gets a present),
// PlayOneExpressionEvent, "ClickBuyVipBtnEvent" and "MoneyNotEnoughEvent". A player who leaves by
// "ExitMemberRestRoomEvent" stands up first, by "PlayerStandUpEvent".
#include "family/engine/RoomEngine.h"
#include "family/ui/room/MemberRestRoomPane.h"

namespace family {

class MemberRestRoomEngine : public RoomEngine {
 public:
  explicit MemberRestRoomEngine(FamilyEntity& family);

  void startRoomEngine() override;
  bool handle(const ServerMessage& message) override;
  void releaseMouse();  // the player gives nothing any more

 private:
  void seatsChanged() override;
  void clickReturnBtn();
  void clickRenWuEvent(const ::ClickRenWuEvent& touch);
  void giftDiaClickOneGiftEvent(const GiftDiaClickOneGiftEvent& choice);
  void playOneExpressionEvent(const ::PlayOneExpressionEvent& choice);
  void giftMoveArriveEvent(const GiftMoveArriveEvent& arrival);

  void allRestRoomMemberInfoToClient(const ServerMessage& list);
  void restRoomJoinMemberInfoToClient(const ServerMessage& member);
  void restRoomLeaveMemberInfoToClient(const ServerMessage& member);
  void playerUseExpressionToClient(const ServerMessage& expression);
  void familyPlayerUsePropResultToClient(const ServerMessage& result);

  MemberRestRoomPane& pane_;
  std::optional<GiftInfo> gift_;  // waits for whom the player chooses
};

}  // namespace family
