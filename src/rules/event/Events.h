#pragma once
// The notices of the main client that carry values. Ids, counts and balances that came from a server as text
// stay text; "" is none. Notices without values are plain events and have no row here.
#include <QList>
#include <memory>
#include <optional>

#include "platform/core/TypedEvent.h"

class Sprite;
struct GiftInfo;

// Balances, tasks, mail and notices

struct MoneyOrSilverChangeFields {
  QString totlemoney, totlesilver;  // diamonds and gold from now on; "" or "-1" where nothing changed
};
using MoneyOrSilverChangeEvent = TypedEvent<"MoneyOrSilverChangeEvent", MoneyOrSilverChangeFields>;

struct MailGoodsGetCompleteFields {
  QString gameid;                   // of the goods just claimed from a mail
  QString totlemoney, totlesilver;  // the balances after that
};
using MailGoodsGetCompleteEvent = TypedEvent<"MailGoodsGetCompleteEvent", MailGoodsGetCompleteFields>;

struct JinOrYinPiaoChangeFields {
  QString yinpiaoCount, jinpiaoCount;  // silver and gold tickets
};
using JinOrYinPiaoChangeEvent = TypedEvent<"JinOrYinPiaoChangeEvent", JinOrYinPiaoChangeFields>;

struct UpdateNicknameAndMoneyFields {
  QString nickname, money;  // the new name, and the diamonds left after paying for it
  QString mess;             // what the web server says about it
};
using UpdateNicknameAndMoneyEvent = TypedEvent<"UpdateNicknameAndMoneyEvent", UpdateNicknameAndMoneyFields>;

struct UpdateTotalscoreFields {
  QString totalscore;
};
using UpdateTotalscoreEvent = TypedEvent<"UpdateTotalscoreEvent", UpdateTotalscoreFields>;

struct BuyVipSuccessFields {
  QString totalMoney;  // diamonds left; "" when the server did not tell
  QString vipDays;     // from now on
};
using BuyVipSuccessEvent = TypedEvent<"buyVipSuccessEvent", BuyVipSuccessFields>;

struct UpdateIvipInfoFields {
  QString vipDays;  // won, on top of what a VIP has left
};
using UpdateIvipInfoEvent = TypedEvent<"UpdateIvipInfoEvent", UpdateIvipInfoFields>;

struct UpdateSignAlertFields {
  bool isWaiting = false;  // today's check-in, or an award for it
};
using UpdateSignAlertEvent = TypedEvent<"UpdateSignAlertEvent", UpdateSignAlertFields>;

struct PetTakeFlagChangeFields {
  QString petInfo;  // "Pet_<species>_<colour>" for the pet now carried, "Pet_" for none
};
using PetTakeFlagChangeEvent = TypedEvent<"PetTakeFlagChangeEvent", PetTakeFlagChangeFields>;

struct ChangePetColorFields {
  int color = 0;  // of the carried pet
};
using ChangePetColorEvent = TypedEvent<"ChangePetColorEvent", ChangePetColorFields>;

struct UpdateUnreadMailFields {
  int count = 0;  // of new mails
};
using UpdateUnreadMailEvent = TypedEvent<"UpdateUnreadMailEvent", UpdateUnreadMailFields>;

struct UpdateUnrewardTaskFields {  // finished and not yet claimed: daily, growth, event and weekly tasks
  int meiriCountInt = 0, chengzhangCountInt = 0, huodongCountInt = 0, meizhouCountInt = 0;
};
using UpdateUnrewardTaskEvent = TypedEvent<"UpdateUnrewardTaskEvent", UpdateUnrewardTaskFields>;

struct CompleteNewTaskFields {
  QString completeNewTask;  // "<category>_<id>_<text>" joined by ","
};
using CompleteNewTaskEvent = TypedEvent<"CompleteNewTaskEvent", CompleteNewTaskFields>;

struct CompleteAchievementFields {
  QString completeAchievement;  // "<id>_<name>", perhaps with "_<title>", joined by ","
};
using CompleteAchievementEvent = TypedEvent<"CompleteAchievementEvent", CompleteAchievementFields>;

struct MatchAchievementCompleteFields {
  QString completeCompetitionAchievement;  // "1": the finished game met the competition's requirement
};
using MatchAchievementCompleteEvent =
    TypedEvent<"MatchAchievementCompleteEvent", MatchAchievementCompleteFields>;

struct ShowPromptMessageFields {
  QString mess;
};
using ShowPromptMessageEvent = TypedEvent<"ShowPromptMessageEvent", ShowPromptMessageFields>;

struct UpdateChengHaoFields {  // the title that the player chose
  int titleid = 0;
  QString title;
};
using UpdateChengHaoEvent = TypedEvent<"UpdateChengHaoEvent", UpdateChengHaoFields>;

// Players, partners and invitations

struct ShowPersonalInfoDiaFields {
  int uid = 0;
};
using ShowPersonalInfoDiaEvent = TypedEvent<"ShowPersonalInfoDiaEvent", ShowPersonalInfoDiaFields>;

struct ShowChengJiuFields {
  int uid = 0;  // whose achievements
};
using ShowChengJiuEvent = TypedEvent<"ShowChengJiuEvent", ShowChengJiuFields>;

struct ShowPetInfoFields {
  int searchUid = 0;  // the player who carries the pet
};
using ShowPetInfoEvent = TypedEvent<"ShowPetInfoEvent", ShowPetInfoFields>;

struct AddFriendsForChatFields {
  QString nickName;
  QString action;  // "AddFriend" or "JoinBlack", which blocks
};
using AddFriendsForChatEvent = TypedEvent<"AddFriendsForChatEvent", AddFriendsForChatFields>;

struct FangZhuKickFields {
  int choseUid = 0;  // whom the room host puts out
};
using FangZhuKickEvent = TypedEvent<"FangZhuKickEvent", FangZhuKickFields>;

struct LoverGameTacksFields {
  QString local;    // where the partner is: "<game type>_<server>_<table>"
  int online = -1;  // 1: online
};
using LoverGameTacksEvent = TypedEvent<"LoverGameTacksEvent", LoverGameTacksFields>;

struct ShowQingShuFields {  // who proposed to the player
  QString fromName;
  int fromuid = 0;
};
using ShowQingShuEvent = TypedEvent<"ShowQingShuEvent", ShowQingShuFields>;

struct CoupleProposal {
  int fromUid = 0;
  QString fromNickname;
};
struct CoupleAgreeOrRefuseFields {
  QString operateFlg = "0";  // "1": accepted
  std::optional<CoupleProposal> obj;
};
using CoupleAgreeOrRefuseEvent = TypedEvent<"CoupleAgreeOrRefuseEvent", CoupleAgreeOrRefuseFields>;

struct BenisonFields {
  QString recordid;      // of the couple to bless
  QString benisonCount;  // flowers: "1", "9" or "99"
};
using BenisonEvent = TypedEvent<"BenisonEvent", BenisonFields>;

struct EffectFields {
  QString firstuid, seconduid;  // two partners whose lover effect has changed
};
using EffectEvent = TypedEvent<"EffectEvent", EffectFields>;

struct InviteTogetherGameFields {
  QString tableId;
};
using InviteTogetherGameEvent = TypedEvent<"InviteTogetherGameEvent", InviteTogetherGameFields>;

struct SendAhBeCoveredFields {
  QString lastuid;  // the bidder who has just been outbid
};
using SendAhBeCoveredEvent = TypedEvent<"SendAhBeCoveredEvent", SendAhBeCoveredFields>;

// Competitions. Score boosts are "1" score magnet, "2" crazy magnet, "-1" none.

struct ClickPKJiaRuBtnFields {
  QString buyTicketsFlg;  // "0": with the tickets held, "1": buying what is missing
  QString needticketcount;
  QString competitionAddScoreNum;
};
using ClickPKJiaRuBtnEvent = TypedEvent<"ClickPKJiaRuBtnEvent", ClickPKJiaRuBtnFields>;

struct ClickPKShuoMingBtnFields {
  QString currentSeasonName;
  int currentSeason = 0;
  QString currentSeasonType;
};
using ClickPKShuoMingBtnEvent = TypedEvent<"ClickPKShuoMingBtnEvent", ClickPKShuoMingBtnFields>;

struct ClickZengYiBtnFields {
  QString competitionAddScoreNum;
};
using ClickZengYiBtnEvent = TypedEvent<"ClickZengYiBtnEvent", ClickZengYiBtnFields>;

struct ContinueMatchFields {
  QString optFlg;  // "0": with the tickets held, "1": buying what is missing
};
using ContinueMatchEvent = TypedEvent<"ContinueMatchEvent", ContinueMatchFields>;

struct ExitMatchFields {
  QString competitionAddScoreNum;
};
using ExitMatchEvent = TypedEvent<"ExitMatchEvent", ExitMatchFields>;

// Table, chat, gifts and the host's settings

struct ClickRenWuFields {
  int choseChairId = -1;
};
using ClickRenWuEvent = TypedEvent<"ClickRenWuEvent", ClickRenWuFields>;

struct RenWuMotionPlayOverFields {
  int chairId = -1, motionNumber = 0;
};
using RenWuMotionPlayOverEvent = TypedEvent<"RenWuMotionPlayOverEvent", RenWuMotionPlayOverFields>;

struct GiftDiaClickOneGiftFields {
  const GiftInfo* giftObject = nullptr;  // the row of the gift table, with the number owned
};
using GiftDiaClickOneGiftEvent = TypedEvent<"GiftDiaClickOneGiftEvent", GiftDiaClickOneGiftFields>;

struct GiftMoveArriveFields {  // a flying gift has reached its seat
  int receiveChairId = -1, giftId = 0;
  std::shared_ptr<Sprite> giftPic = nullptr;
  double giftWidth = 0, giftHeight = 0;
};
using GiftMoveArriveEvent = TypedEvent<"GiftMoveArriveEvent", GiftMoveArriveFields>;

struct PlayOneExpressionFields {
  int expressionId = 0, expressionType = 0;
  int expressionPriceType = 0;
  double expressionPriceValue = 0;  // 0: free
};
using PlayOneExpressionEvent = TypedEvent<"PlayOneExpressionEvent", PlayOneExpressionFields>;

struct ShowTipFields {
  QString note;
  int lx = 0, ly = 0, targetWidth = 0;  // of the cell that the tip belongs to
};
using ShowTipEvent = TypedEvent<"ShowTipEvent", ShowTipFields>;

struct SwitchChatFields {
  int uiType = 0;  // a chat channel
};
using SwitchChatEvent = TypedEvent<"SwitchChatEvent", SwitchChatFields>;

struct SendChatFields {
  int uiType = 0;  // a chat channel
  QString chatContent;
  QString laBaType;  // "" and "Chat" are no loudspeaker
};
using SendChatEvent = TypedEvent<"SendChatEvent", SendChatFields>;

struct ExitGameFields {};
using ExitGameEvent = TypedEvent<"ExitGameEvent", ExitGameFields>;

struct FangZhuSetQDFields {
  QString chooseTableType, lastwordsFlag, chooseFastFlag;
  int chooseBGId = -1, chooseLowScore = 0;  // a lowest score of 0 is no limit
  QString vipFlag, ipFlag, passwordFlag, pwdText, maxPlayerCount;
  QList<int> userDefinedShenFen;  // a role for each of the 18 slots
};
using FangZhuSetQDEvent = TypedEvent<"FangZhuSetQDEvent", FangZhuSetQDFields>;

struct FangZhuSetSelectedFields {
  QList<int> selectIndexList;  // slots of the custom role set
};
using FangZhuSetSelectedEvent = TypedEvent<"FangZhuSetSelectedEvent", FangZhuSetSelectedFields>;

struct FangZhuSetClickShenFenBtnFields {
  int roleType = 0;  // for the selected slots
};
using FangZhuSetClickShenFenBtnEvent =
    TypedEvent<"FangZhuSetClickShenFenBtnEvent", FangZhuSetClickShenFenBtnFields>;

// The results of a game

struct SaveJieSuanInfoFields {
  int myChairId = -1, shenFen = -1, myGroup = 0;
  int winGroup = 0;
  QString overReason;
  QString policeGroupPlayerResult, pingminGroupPlayerResult, killerGroupPlayerResult, zombieGroupPlayerResult;
  QString matchTableFlag;
  double money = 0, silver = 0;
  QString silverTicket = "0", goldTicket = "0";
};
using SaveJieSuanInfoEvent = TypedEvent<"SaveJieSuanInfoEvent", SaveJieSuanInfoFields>;

struct JobMissionInfoFields {
  QString jobInfo, allCompleteJobMission, totalContribution, score, silver, matchTableFlag;
};
using JobMissionInfoEvent = TypedEvent<"JobMissionInfoEvent", JobMissionInfoFields>;
