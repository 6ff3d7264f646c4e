/*
 * Connects the rest room's pane and its seat table with the server. Server messages are routed by
 * handle, while the pane's events pass some local checks and go out as raised events, to take
 * effect when the server reports back. A picked gift is state between two taps:
 * giftDiaClickOneGiftEvent stores it in gift_, then clickRenWuEvent uses it up or releaseMouse
 * drops it. A present is shown in two steps, the flight started by
 * familyPlayerUsePropResultToClient and the motion that giftMoveArriveEvent plays on arrival.
 */
#include "family/engine/MemberRestRoomEngine.h"

#include "family/Events.h"
#include "family/util/Characters.h"
#include "rules/entity/UserEntity.h"
#include "rules/table/TableRules.h"
#include "rules/util/ChatUtil.h"
#include "rules/util/KillExpressionConstant.h"
#include "rules/util/KillGameConst.h"
#include "rules/util/KillRenWuConstant.h"
#include "widgets/PublicCommonUICollection.h"

namespace family {

using Motions = KillRenWuConstant;

namespace {
// Passed to leave by clickReturnBtn and settled by seatsChanged; both have to use the same name,
// or the pending wish would not be matched.
const QString kStandUp = "PlayerStandUpEvent";
}

// The pane is handed to the base class, and pane_ refers to that same object under its real type,
// which is what makes the cast valid.
MemberRestRoomEngine::MemberRestRoomEngine(FamilyEntity& family)
    : RoomEngine(family, std::make_unique<MemberRestRoomPane>()),
      pane_(static_cast<MemberRestRoomPane&>(room())) {
  pane_.listen("ClickReturnBtnEvent", this, &MemberRestRoomEngine::clickReturnBtn);
  pane_.listen(this, &MemberRestRoomEngine::clickRenWuEvent);
  pane_.listen(this, &MemberRestRoomEngine::giftDiaClickOneGiftEvent);
  pane_.listen("CancelSendGiftEvent", this, &MemberRestRoomEngine::releaseMouse);
  pane_.listen(this, &MemberRestRoomEngine::playOneExpressionEvent);
  pane_.listen("ShowVipChargeEvent", this, [this] { raise("ClickBuyVipBtnEvent"); });
  pane_.listen(this, &MemberRestRoomEngine::giftMoveArriveEvent);
}

void MemberRestRoomEngine::startRoomEngine() {
  RoomEngine::startRoomEngine();
  // A gift picked during an earlier stay would otherwise go to the first member touched.
  releaseMouse();
}

bool MemberRestRoomEngine::handle(const ServerMessage& message) {
  using Engine = MemberRestRoomEngine;
  // Built once, at the first call, and shared by all instances. That works because the entries are
  // member pointers and the object is passed in with each message.
  static const MessageHandlers<Engine> handlers = {
      {"AllRestRoomSeatInfo", &Engine::allSeatInfoToClient},
      {"OneRestRoomSeatInfo", &Engine::oneSeatInfoToClient},
      {"FamilyRestRoomAllUserInfo", &Engine::allRestRoomMemberInfoToClient},
      {"FamilyRestRoomOneUserInfo", &Engine::restRoomJoinMemberInfoToClient},
      {"UserLeaveRestRoom", &Engine::restRoomLeaveMemberInfoToClient},
      {"FamilyPlayerUsePropResult", &Engine::familyPlayerUsePropResultToClient},
      {"FamilyPlayerUseExpression", &Engine::playerUseExpressionToClient},
      {"FamilyPlayerUseTitle", &Engine::updateUserTitleToClient},
  };
  return handlers.handle(*this, message);
}

// Coming and going

void MemberRestRoomEngine::clickReturnBtn() { leave(myChair() >= 0 ? kStandUp : "ExitMemberRestRoomEvent"); }

// A negative chair means that the player stands, which settles a stand-up that clickReturnBtn
// asked for. While he still sits, that wish stays pending.
void MemberRestRoomEngine::seatsChanged() {
  const bool isSeated = myChair() >= 0;
  if (!isSeated) leaving_.settle(kStandUp);
  pane_.setSeated(isSeated);
}

// This method and the next two hand text from the message straight to the pane's members and
// change no state of the engine.
void MemberRestRoomEngine::allRestRoomMemberInfoToClient(const ServerMessage& list) {
  pane_.members.allRestRoomMemberInfoToClient(list.text("oneUserInfo"));
}

void MemberRestRoomEngine::restRoomJoinMemberInfoToClient(const ServerMessage& member) {
  pane_.members.restRoomJoinMemberInfoToClient(member.text("oneUserInfo"), member.text("type"));
}

void MemberRestRoomEngine::restRoomLeaveMemberInfoToClient(const ServerMessage& member) {
  pane_.members.restRoomLeaveMemberInfoToClient(member.text("userId"));
}

// A touched seat is one to sit down on, or somebody who gets what the player has picked.
void MemberRestRoomEngine::clickRenWuEvent(const ::ClickRenWuEvent& touch) {
  // A uid of 0 or less marks an empty seat. A standing player asks to sit down there; for a seated
  // one the touch does nothing. In both cases a picked gift stays picked.
  const int chair = touch.choseChairId, uid = table_.seat(chair).uid;
  if (uid <= 0) {
    if (myChair() < 0)
      raise(ClickRenWuEvent({.choseChairId = chair, .operateName = Constant::RENWU_OPERATE_FLG_SITDOWN}));
    return;
  }
  // Copied first, because releaseMouse resets gift_. One pick serves one touch: touching the same
  // member again finds no gift and raises nothing.
  const std::optional<GiftInfo> gift = gift_;
  releaseMouse();
  if (gift)
    raise(ClickRenWuEvent({.choseChairId = chair,
                           .uid = uid,
                           .operateName = KillGameConst::RENWU_OPERATE_FLG_PRESENT_GIFT,
                           .giftId = gift->id.value_or(0),
                           .giftName = gift->name}));
}

// Expressions

void MemberRestRoomEngine::playOneExpressionEvent(const ::PlayOneExpressionEvent& choice) {
  using Expressions = KillExpressionConstant;
  const UserEntity& player = *::PublicCommonEntity::myUserEntity;
  if (myChair() < 0 || choice.expressionId <= 0) return;
  // The price type decides which balance has to cover the price, and an equal balance is enough. A
  // price of 30 against 20 gives the message for gold, and MoneyNotEnoughEvent otherwise.
  const bool isForGold = choice.expressionPriceType == KillGameConst::MONEY_TYPE_SILVER;
  if (choice.expressionPriceValue > (isForGold ? player.silver : player.money))
    return isForGold ? PublicCommonUICollection::showMessage(Characters::FAMILY_SILVER_NOT_ENGOUGH)
                     : raise("MoneyNotEnoughEvent");
  // These two kinds end without a message, and after the price check, so a player who is also
  // short of money hears about that.
  if (choice.expressionType == Expressions::EXPRESSION_TYPE_VIP && !player.isVip()) return;
  if (choice.expressionType == Expressions::EXPRESSION_TYPE_SPECIAL && player.getSuitId() <= 0) return;
  // The motion does not start here; playerUseExpressionToClient pushes it when the server reports
  // the expression.
  pane_.closePanel();
  raise(PlayOneExpressionEvent({.expressionId = choice.expressionId}));
}

void MemberRestRoomEngine::playerUseExpressionToClient(const ServerMessage& expression) {
  motions_.push({.chairId = TableRules::chairOf(expression.text("chairId")),
                 .motionNumber = Motions::getMotionNumberByExpressionId(expression.number("expressionId"))});
}

// Food and drinks

void MemberRestRoomEngine::giftDiaClickOneGiftEvent(const GiftDiaClickOneGiftEvent& choice) {
  // Stored as a copy, so the pick does not depend on the dialog's own object afterwards.
  gift_ = *choice.giftObject;
  pane_.showGiftCancelSendUI(*gift_);
}

void MemberRestRoomEngine::releaseMouse() {
  gift_.reset();
  pane_.removeGiftCancelSendUI();
}

// "[Ann] proposed [Bo] donate Lemon Tea." and what both have of it. It flies from one to the other, or is
// there at once if the giver stands.
void MemberRestRoomEngine::familyPlayerUsePropResultToClient(const ServerMessage& result) {
  const std::optional<GiftInfo> gift = FamilyGiftConstant::getGiftObjectById(result.number("propid"));
  if (!gift) return;
  const int sender = TableRules::chairOf(result.text("chairId")),
            receiver = TableRules::chairOf(result.text("targetChairId"));
  // A negative chair stands for somebody without a seat. With sender -1 and receiver 3 the gift
  // goes from 3 to 3 and so is there at once; a receiver without a seat gets no animation, though
  // the chat line can still follow.
  if (receiver >= 0) pane_.playSendGiftFlowerToPlayerMC(*gift, sender < 0 ? receiver : sender, receiver);

  // The chat line needs both names. Without them the animation above has still been started.
  if (result.text("nickname").isEmpty() || result.text("targetNickname").isEmpty()) return;
  const auto name = [&result](const char* field) {
    return ChatUtil::getNicknameText(true, -1, result.text(field), {});
  };
  const QString from = name("nickname"), to = name("targetNickname");
  // The line is put together as rich text, so characters such as < in these words are escaped to
  // appear as themselves.
  const auto say = [](const QString& words) {
    return ChatUtil::getSystemChatPromptText(words.toHtmlEscaped());
  };
  // The ending follows the count: 1 gives "1 point. " and 5 gives "5 points. ".
  const auto points = [](int count, const QString& unit) {
    return QString::number(count) + ' ' + unit + (count > 1 ? "s. " : ". ");
  };
  // A figure the gift does not have becomes 0, and its sentence is left out below.
  const int known = gift->known.value_or(0), love = gift->lovevalue.value_or(0),
            diamonds = gift->addgold.value_or(0);
  QString line = from + say(" proposed ") + to + ' ' + say("donate " + gift->name + ". ");
  if (known != 0) line += from + say(" reputed " + points(known, "point"));
  if (!result.text("addCharm").isEmpty())
    line += to + say(" obtained charm " + result.text("addCharm") + ". ");
  // Intimacy needs both the flag in the message and a value in the gift; either one alone says
  // nothing.
  if (result.text("addLoveValueFlag") == "1" && love != 0)
    line += say("Both obtained intimacy " + QString::number(love) + ". ");
  if (diamonds != 0) line += to + say(" received " + points(diamonds, "diamond"));
  addChatContentText(Constant::CHAT_UI_TYPE_FAMILY, line);
}

// Whoever acts an expression has no hand for it.
void MemberRestRoomEngine::giftMoveArriveEvent(const GiftMoveArriveEvent& arrival) {
  // The seat is looked up on arrival and not at the start of the flight, so a receiver who has
  // stood up meanwhile gets no motion.
  const std::optional<GiftInfo> gift = FamilyGiftConstant::getGiftObjectById(arrival.giftId);
  OneUserEntity& seat = table_.seat(arrival.receiveChairId);
  const auto& playing = seat.isPlayRenWuMotionObject;
  if (!gift || seat.uid <= 0 || (playing && playing->motionType == Motions::RENWU_MOTION_TYPE_EXPRESS))
    return;
  // Whatever is not in the drink category is played as food.
  const bool isDrink = FamilyGiftConstant::getCategory(*gift) == FamilyGiftConstant::GIFT_TYPE_YIN_PIN;
  motions_.playInstead({.chairId = arrival.receiveChairId,
                        .motionNumber = isDrink ? Motions::RenWu_MC_Type_Gift_Family_Drink
                                                : Motions::RenWu_MC_Type_Gift_Family_Food,
                        .giftPic = arrival.giftPic});
}

}  // namespace family
