#pragma once
// What the clans say to the common server, and some of it to the game server. A call gives the text of a
// message; its arguments are the values of the elements in this order.
#include "rules/socketdata/ClientMessage.h"

namespace family::SendXmlHelper {
constexpr ClientMessage<"UserGetFamilyLobbyInfo", "uid*"> buildUserGetFamilyLobbyInfoXml;
constexpr ClientMessage<"UserJoinInFamilySomeRoom", "uid* location*"> buildUserJoinInFamilySomeRoomXml;
constexpr ClientMessage<"PlayerStandUp", "uid*"> buildPlayerStandUpXml;
constexpr ClientMessage<"UserSitDownRestRoom", "uid* chairId*"> buildUserSitDownRestRoomXml;
constexpr ClientMessage<"FamilyPlayerChat", "uid* content* type*"> buildFamilyPlayerChatXml;
constexpr ClientMessage<"VipChatContext", "userId* message*"> buildVipChatContextXml;
constexpr ClientMessage<"PlayerUseExpression", "familyId uid username* password* expressionId">
    buildClientPlayerUseExpressionXml;
constexpr ClientMessage<"PlayerUseProp", "uid username* password* propId propName* targetUid">
    buildPlayerUsePropXml;
constexpr ClientMessage<"UpdatePlayerFamilyInfo", "familyId uidStr joinOrLeave"> buildUpdateFamilyInfoXml;
constexpr ClientMessage<"UpdateUserPosition", "uidStr"> buildUpdateUserPositionXml;
}  // namespace family::SendXmlHelper
