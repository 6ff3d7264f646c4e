/*
 * Turns what a clan's room raises into messages for the server, or into calls on the engine's own
 * panes. `hear` connects a room's events to the handlers here. A handler builds its message, hands
 * it to the engine and, where an answer must follow, notes in `engine_.awaited` which one. Chat
 * goes straight to a socket instead, and a single timer paces it for all rooms.
 */
#include "family/engine/RoomActions.h"

#include "family/engine/FamilyEngine.h"
#include "family/socketdata/SendXmlHelper.h"
#include "family/util/Constant.h"
#include "rules/entity/UserEntity.h"
#include "rules/util/ChatUtil.h"
#include "rules/util/KillGameConst.h"
#include "widgets/PublicCommonUICollection.h"

namespace family {

namespace {
constexpr int kChatPause = 1920;
// Read through the global pointer at each call, so the pointer has to be set before a room raises
// anything.
const UserEntity& player() { return *::PublicCommonEntity::myUserEntity; }
}  // namespace

void RoomActions::hear(RoomEngine& room) {
  engine_.relay(
      room, {"ShowPersonalInfoDiaEvent", "ShowPetInfoEvent", "ClickBuyVipBtnEvent", "MoneyNotEnoughEvent"});
  room.listen(this, &RoomActions::sendChatEvent);
  room.listen(this, &RoomActions::clickRenWuEvent);
  room.listen(this, &RoomActions::playOneExpressionEvent);
  room.listen(this, [this](const UpdateFamilyInfoEvent& change) {
    engine_.tellMembership(change.uidStr, change.joinOrLeave);
  });
  room.listen("ShowFamilyListUIEvent", this, [this] { engine_.familyPopPane.initShowAllFamilyCell(); });
  room.listen("ClickFamilyBankBtnEvent", this, [this] { engine_.lobbyActions.openBank(); });

  // The listeners below run long after `hear` has returned, so they hold this closure by copy,
  // never by reference.
  const auto toLobby = [this] {
    leave(SendXmlHelper::buildUserJoinInFamilySomeRoomXml(player().uid, Constant::FAMILY_LOCATIN_LOBBY));
  };
  room.listen("ExitMemberRestRoomEvent", this, toLobby);
  room.listen("ExitPresidentRoomEvent", this, [this, toLobby] {
    engine_.familyPopPane.removeFamilyListDiaUI();
    toLobby();
  });
  room.listen("PlayerStandUpEvent", this,
              [this] { leave(SendXmlHelper::buildPlayerStandUpXml(player().uid)); });
  // The room raises this when its own wait for leaving has failed, so nothing more is sent and the
  // screens are simply closed.
  room.listen("ReturnToLobbyEvent", this, [this] { engine_.clearAllFamilyUIFun(); });
  ::PublicCommonEntity::myUserEntity->listen(UserEntity::kPersonChangeEvent, &room,
                                             [&room] { room.updateMyNickname(); });
}

// The room covers every other way out.
void RoomActions::leave(const QString& message) {
  // If the message can't be sent, no answer will ever take the player out, so the screens are
  // closed here. If it was sent, they stay until something else closes them.
  if (!engine_.sendXmlToServer(message)) engine_.clearAllFamilyUIFun();
}

// A player who has spoken just now has to wait, and his line stays in the field.
void RoomActions::sendChatEvent(const SendChatEvent& line) {
  RoomEngine* const room = engine_.roomHere();
  const bool isForVips = line.uiType == Constant::CHAT_UI_TYPE_VIP;
  if (!room || (isForVips && !player().isVip())) return;
  // This comes before the check for an empty line, so even an empty one brings the warning while
  // the timer runs.
  if (chatTimer_.isRunning())
    return room->addChatContentText(
        line.uiType, ChatUtil::getPublicChatText("You're speaking too fast, slow down a bit!"));
  if (line.chatStr.isEmpty()) return;
  // VIP talk travels over the game server's connection and all other talk over the common one, so
  // only the connection in use has to be up.
  ServerConnection& server = isForVips ? *engine_.gameSocket : *engine_.commonSocket;
  if (!server.isConnected()) return PublicCommonUICollection::showMessage("Disconnected");
  // Field and timer are touched only after every check has passed. A line refused for a lost
  // connection stays in the field and costs no pause.
  room->clearChatInputUI();
  chatTimer_.once(kChatPause);
  server.send(isForVips ? SendXmlHelper::buildVipChatContextXml(player().uid, line.chatStr)
                        : SendXmlHelper::buildFamilyPlayerChatXml(player().uid, line.chatStr, line.uiType));
  if (!isForVips) engine_.awaited.await("FamilyChatInfo");
}

// The answer's type alone is not enough, because the same message also reports what others do. For
// chair 3 the wait is for a "OneRestRoomSeatInfo" whose `sitChairId` is "3". Nothing is awaited if
// the message was not sent.
void RoomActions::ask(const QString& message, const QString& answer, const char* field,
                      const QString& value) {
  if (engine_.sendXmlToServer(message)) engine_.awaited.await(answer, {.has = {field, value}});
}

void RoomActions::clickRenWuEvent(const ClickRenWuEvent& touch) {
  if (touch.operateName == Constant::RENWU_OPERATE_FLG_SITDOWN)
    ask(SendXmlHelper::buildUserSitDownRestRoomXml(player().uid, touch.choseChairId), "OneRestRoomSeatInfo",
        "sitChairId", QString::number(touch.choseChairId));
  // A touch that was a wish to sit down also arrives here and ends here, as its name is not that
  // of a gift.
  if (touch.operateName != KillGameConst::RENWU_OPERATE_FLG_PRESENT_GIFT) return;
  if (touch.uid == player().uid) return PublicCommonUICollection::showMessage("Can't give gift to yourself!");
  // "FamilyPlayerUsePropResult" carries no uid of the giver, so his nickname has to identify the
  // answer.
  ask(SendXmlHelper::buildPlayerUsePropXml(player().uid, player().username, player().pwd, touch.giftId,
                                           touch.giftName, touch.uid),
      "FamilyPlayerUsePropResult", "nickname", player().nickname);
}

void RoomActions::playOneExpressionEvent(const PlayOneExpressionEvent& choice) {
  ask(SendXmlHelper::buildClientPlayerUseExpressionXml(engine_.myFamily.familyId, player().uid,
                                                       player().username, player().pwd, choice.expressionId),
      "FamilyPlayerUseExpression", "chairId", QString::number(engine_.memberRestRoomEngine->myChair()));
}

}  // namespace family
