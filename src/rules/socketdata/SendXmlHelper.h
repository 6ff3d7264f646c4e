/*
 * Gives one constant function object for each message that the client can send. A call checks the
 * number of values at compile time, turns whole numbers into text and lets clientMessage() write
 * the type outermost, the wrapper inside it and the elements in the order of the row. The result
 * has no line feed at its end, as ServerConnection::send() adds it. Values are matched by position
 * alone, so two of them in the wrong order still compile, and a changed row needs a look at its
 * callers.
 */
#pragma once
// Every message of the client to the game server and the common server. A call gives the text of a message,
// and its arguments are the values of the elements in the order that stands here: ids as numbers or texts,
// flags "1" for on. See ClientMessage.h.
#include "rules/socketdata/ClientMessage.h"

namespace SendXmlHelper {
// Sign-in and keep-alive
constexpr ClientMessage<"A", "N*", "B"> buildActiveXml;
// Shares its type with the row below, and the elements tell the two apart: this one takes six
// values, with the room and the version, the other four. A call with the wrong number does not
// compile.
constexpr ClientMessage<"UserLogin", "userName* passWord* gameroomId* version* isMobile* platName*">
    buildUserLoginXml;
constexpr ClientMessage<"UserLogin", "userName* passWord* isMobile* platName*"> buildUserLoginCommonServerXml;

// The lobby
constexpr ClientMessage<"GetChairStatusData", "uid*"> buildGetChairStatusDataXml;
// The first two values travel as plain element text, the last three in CDATA sections. The caller
// passes them all alike, since the star belongs to the row.
constexpr ClientMessage<"UserSelectGameTable", "uid tableId passwd* flg* inRoomSynId*">
    buildUserSelectGameTableXml;
constexpr ClientMessage<"VipCreateTable", "userId"> buildVipCreateTableXml;

// Competitions
constexpr ClientMessage<"EnterCompetitionTable", "userId buyTicketsFlg"> buildEnterCompetitionTableXml;
constexpr ClientMessage<"ComeBackCompetitionTable", "userId tableId"> buildComeBackCompetitionTableXml;
constexpr ClientMessage<"UseCompetitionAddScoreProp", "userId competitionAddScoreNum">
    buildUseCompetitionAddScorePropXml;

// What has changed about the player elsewhere
constexpr ClientMessage<"ClientWoDeXingXiang", "uid"> buildClientWoDeXingXiangXml;
constexpr ClientMessage<"UpdateNickName", "uid*"> buildUpdateNickNameXml;
constexpr ClientMessage<"ClientUpdateUserTitle", "uid"> buildClientUpdateUserTitleXml;
// The server sees the type in the angle brackets and not the name of the constant, so the two may
// differ, as here.
constexpr ClientMessage<"UpdateUserVipInfo", "uid"> buildClientUpdateUserVipInfoXml;
constexpr ClientMessage<"UpdateTotalscore", "uid"> buildClientUpdateTotalscoreXml;
constexpr ClientMessage<"CompleteUserOnlineTimeTask", "uid"> buildClientCompleteUserOnlineTimeTaskXml;
constexpr ClientMessage<"UpdatePlayerAddLoverEffect", "userId1 userId2"> buildUpdatePlayerAddLoverEffectXml;
// The server has a message of the same type in XmlDataHelper, but with eight fields where this one
// has five. The two rows are independent of each other. A nickname of "A\r\nB" goes out as "A B",
// with one blank for the pair.
constexpr ClientMessage<"PlayerProposalReturn", "tableId userId fromUserId fromNickname* flag">
    buildPlayerProposalReturnXml;
constexpr ClientMessage<"TaskChangeUser", "uid"> buildClientTaskChangeUserXml;

// To players at other tables
constexpr ClientMessage<"SendNewFriendMsg", "uid* fuid* content*", "r"> buildSendFriendChatXml;
constexpr ClientMessage<"SendAhBeCoveredMsg", "uid lastuid"> buildClientSendAhBeCoveredMsgXml;
constexpr ClientMessage<"SendWheelAllMsg", "uid"> buildClientSendWheelAllMsgXml;

// Seats and the host of a table
constexpr ClientMessage<"UserGetTableAllInfo", "tableId userId"> buildUserGetTableAllInfoXml;
// The password needs a value even where there is none: an empty text keeps the number of values at
// four.
constexpr ClientMessage<"UserSitDownInChair", "tableId userId chairId password*">
    buildClientUserSitDownInChairXml;
constexpr ClientMessage<"FangZhuStartGame", "tableId userId"> buildClientFangZhuStartGameXml;
// Thirteen values. The literals are joined into one, so the blank at the end of the first is
// needed: without it two names would run together, and a call with thirteen values would no longer
// compile.
constexpr ClientMessage<"FangZhuSetRoomInfo",
                        "tableId uid password* choseBG tableType* fastFlag lowScore* userDefinedShenFen* "
                        "passwordFlag* vipFlag* ipFlag* lastwordsFlag* maxPlayerCount*">
    buildClientFangZhuSetRoomInfoXml;
constexpr ClientMessage<"FangZhuKickUser", "tableId uid kickChairId"> buildClientFangZhuKickUserXml;
constexpr ClientMessage<"PlayerChangeFangZhuVote", "tableId uid voteFlag">
    buildClientPlayerChangeFangZhuVoteXml;
constexpr ClientMessage<"KickVipReturn", "tableId userId kickUserId"> buildKickVipReturnXml;
constexpr ClientMessage<"VipYaoQingGame", "tableId userId"> buildVipYaoQingGameXml;
constexpr ClientMessage<"ClientTuiChu", "tableId userId outRoomSynId*"> buildClientTuiChuXml;

// What the roles do at night
template <LiteralText kType>
using NightAction = ClientMessage<kType, "tableId userId choseChairId synId">;
// The night actions of this form differ in their type alone. buildClientKillerNightActionXml(12,
// 34, 5, 6) gives a KillerNightAction with tableId 12, userId 34, choseChairId 5 and synId 6.
constexpr NightAction<"KillerNightAction"> buildClientKillerNightActionXml;
constexpr NightAction<"PoliceNightAction"> buildClientPoliceNightActionXml;
constexpr NightAction<"DoctorNightAction"> buildClientDoctorNightActionXml;
constexpr NightAction<"SniperNightAction"> buildClientSniperNightActionXml;
constexpr NightAction<"SpyNightAction"> buildClientSpyNightActionXml;
constexpr NightAction<"TerroristNightAction"> buildClientTerroristNightActionXml;
constexpr NightAction<"CowboyNightAction"> buildClientCowboyNightActionXml;
constexpr NightAction<"KidnapperNightAction"> buildClientKidnapperNightActionXml;
constexpr NightAction<"ZombieNightAction"> buildClientZombieNightActionXml;
constexpr NightAction<"RiotpoliceNightAction"> buildClientRiotpoliceNightActionXml;
// Has a type before the chair, so the chair is the fourth value here and not the third as in a
// NightAction.
constexpr ClientMessage<"PyromaniaNightAction", "tableId userId type choseChairId synId">
    buildClientPyromaniaNightActionXml;
// The type sent is TengMoNightAction, in line with TengMoActionResult among the server's messages.
constexpr NightAction<"TengMoNightAction"> buildClientVinemagicNightActionXml;
// Takes its values in the same order as the Pyromania row, but its type travels in a CDATA
// section.
constexpr ClientMessage<"TianShaNightAction", "tableId userId type* choseChairId synId">
    buildClientDreadwindNightActionXml;

// Votes and last words
constexpr ClientMessage<"PlayerVoteAction", "tableId userId choseChairId synId">
    buildClientPlayerVoteActionXml;
// Names no chair, so synId is the third value here and not the fourth as in a vote.
constexpr ClientMessage<"PlayerRegretAction", "tableId userId synId"> buildClientPlayerRegretActionXml;
constexpr ClientMessage<"PlayerSendLastWords", "tableId userId content* timeOver synId">
    buildClientPlayerSendLastWordsXml;

// Chat and loudspeakers
constexpr ClientMessage<"ClientPublicChatMessage", "tableId userId chat*"> buildClientPublicChatMessageXml;
// Has the same elements as the public message above; the type alone tells them apart, so the wrong
// builder would compile.
constexpr ClientMessage<"ClientTeamChatMessage", "tableId userId chat*"> buildClientTeamChatMessageXml;
constexpr ClientMessage<"VipChatContext", "userId* message*"> buildVipChatContextXml;
// The third template argument replaces the usual "root" as the wrapper around the elements.
constexpr ClientMessage<"CLaBa", "uid chat*", "r"> buildClientLaBaXml;
constexpr ClientMessage<"CDaLaBa", "userName* password* chat*", "r"> buildClientDaLaBaXml;

// Props, gifts and expressions
constexpr ClientMessage<"GetAllUserPropInfo", "tableId uid"> buildClientGetAllUserPropInfoXml;
constexpr ClientMessage<"UserBuyProp", "tableId uid username* password* propid propName*">
    buildClientUserBuyPropXml;
// The values of UserBuyProp in the same order, with the target's chair added at the end.
constexpr ClientMessage<"PlayerUseProp", "tableId uid username* password* propid propName* targetChairId">
    buildClientPlayerUsePropXml;
constexpr ClientMessage<"PlayerUseExpression", "tableId uid username* password* expressionId">
    buildClientPlayerUseExpressionXml;

// Tools of the operators
constexpr ClientMessage<"GMUpdatePW", "userName* passWord* updateName* updatePW*"> buildGMUpdatePWXml;
constexpr ClientMessage<"GMAllChatMsg", "userName* passWord* msg*"> buildGMAllChatMsgXml;
constexpr ClientMessage<"GMAllMsg", "userName* passWord* msg*"> buildGMAllMsgXml;
constexpr ClientMessage<"GMSaveObject", "userName* passWord* ktName*"> buildGMSaveObjectXml;
constexpr ClientMessage<"GMKT", "userName* passWord* ktName*"> buildGMKTXml;
constexpr ClientMessage<"GMMsgToPlayer", "userName* passWord* toUserName* msg*"> buildGMMsgToPlayerXml;
// The element names here are in small letters, unlike userName and passWord in the other operator
// rows. XML tells the two spellings apart.
constexpr ClientMessage<"GMGetRoomPlayerInfo", "username* password*"> buildGMGetRoomPlayerInfoXml;
}  // namespace SendXmlHelper
