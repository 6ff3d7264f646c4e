/*
 * Holds the table of the messages that the client understands from the game server and the common
 * server. ServerMessageTypes splits each row into names once; its read() then finds the row by the
 * root element of an incoming text and keeps the values of the listed elements in the order of
 * arrival. Handlers ask for a value by field name, which stands for a position in the row. A row
 * therefore ties the server's order to the names used in the handlers: a name changed here must
 * change there too, and the order must stay the server's. A text whose type has no row gives no
 * message at all.
 */
#include "rules/socketdata/XmlDataHelper.h"

// The table is built on the first call and kept until the program ends; later calls return the
// same object. Since it is a static inside the function, C++ builds it once even if several
// threads make the first call together, and code that runs before main() can use it without
// depending on the order in which other statics are made. The reference is const, so callers share
// the table but cannot add a type at run time. The reference can be kept, and there is no need to
// copy the table.
const ServerMessageTypes& XmlDataHelper::types() {
  // In SLaBa the elements c0, c1 and c2 are read as familyNickname, nickname and chat, so
  // text("nickname") gives the second value, and only c2 is escaped and masked. Brackets take a
  // name out of the count: in StartPlayNightMC zombieCount is at position 3, counted from 0, and
  // filterId at 4. Without the brackets they would be at 5 and 6, and five arriving values would
  // leave both empty. GiftBagInfo has no fields, yet its row makes the type known. A row of
  // several literals needs a blank where they join, or two names become one.
  static const ServerMessageTypes types{
      // Sign-in
      {"LoginInfo",
       "uid username userFigure familyNickname nickname sex title silvercount money totalScore vipLevel "
       "vipDays largePic gmflg"},
      {"CommonServerId", "commonServerId"},
      {"YiDiLoginMsg", "userId"},
      {"InRoomSynId", "inRoomSynId"},
      {"OutRoomSynId", "outRoomSynId"},
      {"UserMessage", "tableId message deleteLoadFlg"},

      // The lobby and the way to a table
      {"TeamTableInfo", "gameRoomId gameRoomName createtablemaxcount allTableInfo lastOne"},
      {"OneTableInfo", "gameRoomId tableId tableInfo"},
      {"CreateTable", "gameRoomId gameRoomName createTableInfo"},
      {"DeleteTable", "gameRoomId tableId"},
      {"UserJoinTable", "tableId tableType isMathTableFlg"},
      {"VipCreateTableResult", "userId flg tableId tableType"},
      {"VipYaoQingToVipUser", "tableId userId nickname"},

      // The player's own account
      {"UpdateMyFigure", "userFigure"},
      {"IticketsCount", "iSilverTicket iGoldTicket"},
      {"PlayerRemainMoney", "money silver"},
      {"NextOnlineAwardRemainTime", "awardId remainTime"},
      {"UserCheckinPrompt", "prompt"},
      {"UserOnlineTimeTask", "completeCount totalCount"},
      {"UserUsableTaskCount", "meiriCount chengzhangCount huodongCount meizhouCount"},
      {"CompleteNewTask", "completeNewTask"},
      {"CompleteNewAchievement", "completeAchievement"},
      {"UseCompetitionAddScorePropResult", "playerUid resultFlg competitionAddScoreNumStr"},

      // Loudspeakers, broadcasts and operators
      {"SLaBa", "familyNickname=c0 nickname=c1 chat=c2*"},
      {"SDaLaBa", "nickname=c0 chat=c1* gameType=c2"},
      {"AnnouncementChat", "announcement=c0"},
      {"VipChat", "nickname chat* vipLevel"},
      {"GMMsg", "message=c0"},
      {"ServerGMKickMsg", "reason=c0"},
      {"ServerGMKickSaveObjectMsg", "reason=c0"},
      {"GetRoomPlayerInfo", "userNameList=c0"},

      // Couples
      {"PlayerMakeProposal", "tableId uid nickname"},
      {"PlayerProposalReturn",
       "tableId fromuid fromFamilyNickname nickname targetUid targetFamilyNickname targetNickname flag"},

      // From the common server
      {"UserHaveNewMsg", "haveNewMsg"},
      {"ReceiveNewFriendMsg", "chatid name content fuid userPic"},
      {"SendNewFriendMsgResult", "sendFlag message chatid"},
      {"ReceiveStrangerChange", "deleteUid addUid username portrait online location"},
      {"HaveNewMail", "count"},
      {"AlertUserMsg", "msgtype"},
      {"WheelAllMsg", "msg"},
      {"FamilyChatInfo", "familyId nickname content* type vipLevel messType"},

      // Known, and of no effect
      {"PlayerChangeEffect", "userFigure"},
      {"UserRegisterError", "flg registerMessage"},
      {"UserTotalScore", "uid totalScore"},
      {"UpdateFamilyInfo", "familyId familyname familynickname joinOrLeave"},
      {"OneSitUserFamilynickname", "tableId chairId familynickname"},
      {"RemainComplaintCount", "tableId userId remainComplaintCount"},
      {"ShopDiscountActivityInfo", "activityInfo"},
      {"GiftBagInfo", ""},

      // The table, its seats and its host
      {"RoomInfo",
       "tableId isMathTableFlg sitNeedPasswordFlag bgId tableType fastFlag lowScore userDefinedTable "
       "userDefinedShenFen vipFlag ipFlag lastwordsFlag maxGamePlayerCount passWord gameStart gameStatus"},
      {"TableAllSeatInfo", "tableId gameStart fangZhuChairId allSitUserInfo gameStatus matchStart"},
      {"OneSitUserInfo", "tableId chairId oneSitUserInfo updateFigure isMathTableFlg"},
      {"RealInSeatPlayerCount", "tableId count"},
      {"PlaySitDownMCInfo", "tableId chairId"},
      {"UserLeaveTable", "tableId userId"},
      {"FangZhuChairId", "tableId fangZhuChairId"},
      {"ChangFangZhuangVoteInfo", "tableId startVote voteChairId totalCount"},
      {"StartKickVote", "tableId chairId userId nickname"},

      // Chat at the table
      {"PublicChatMessage", "tableId chairId familynickname nickname chat* vipLevel gmflg"},
      {"TeamChatMessage", "tableId chairId familynickname nickname chat* gmflg"},
      {"FaGuanMessage", "tableId message filterId"},

      // Props, expressions, titles and charm
      {"AllUserPropInfo", "allUserPropInfo"},
      {"PlayerRemainPropAndMoney", "propInfo money silver"},
      {"PlayerUseProp",
       "tableId resFlag type number propid useChairId receiveChairId stopFlag userFigure addLoveValueFlag "
       "addCharm"},
      {"PlayerUseShenFenCardResult", "tableId successFlag choseShenFen"},
      {"PlayerUseExpression", "tableId chairId expressionId"},
      {"PlayerUseTitle", "tableId chairId useTitle"},
      {"UserTotalCharm", "chairId totalCharm"},

      // The end of a game
      {"GameOverFlag", "tableId filterId"},
      {"GameOverResult",
       "tableId winGroup content policeGroupPlayerResult pingminGroupPlayerResult killerGroupPlayerResult "
       "zombieGroupPlayerResult filterId"},
      {"QiangZhiGameOver", "tableId filterId"},
      {"JobMissionInfo",
       "tableId isMathTableFlg jobInfo allCompleteJobMission totalContribution score silver"},
      {"GameOverUserInfoInCompetition", "iMoney iSilver completeCompetitionAchievement"},

      // The start of a game and its roles
      {"DelayStartGame", "tableId filterId"},
      {"GameStart", "tableId filterId"},
      {"TeamShenFenAndChairId", "tableId shenFenType teamChairId group remainCount"},
      {"ShenFenRemainCount", "tableId zombieCount killerCount policeCount pingMinCount"},

      // Night and day
      {"StartPlayNightMC",
       "tableId gameDayCount gameStepTimeCount (remainNeedleCount) (remainShootCount) zombieCount filterId"},
      {"SpecialActionRemainCountMC", "tableId remainCount filterId"},
      {"StartNight", "tableId gameDayCount gameStepTimeCount filterId"},
      {"PlayerNightActionTimeAndSyncId", "tableId shenFenTyp actionTimeCount actionSynId filterId"},
      {"StopNight", "tableId filterId"},
      {"StartSpeakAndVote", "tableId gameDayCount gameStepTimeCount filterId"},

      // What the roles did at night, and what came of it
      {"PlayerPoliceTicketOver", "tableId actionChairId choseChairId ticketCount filterId"},
      {"PlayerKillerTicketOver", "tableId actionChairId choseChairId ticketCount filterId"},
      {"PoliceCheckResult", "tableId resultChairId shenFenType filterId"},
      {"PlayerDoctorSaveOver", "tableId choseChairId remainCount filterId"},
      {"DoctorActionResult", "tableId resultChairId resurgence deadReason filterId"},
      {"SniperRemainShootCount", "tableId remainCount filterId"},
      {"SpySaveOver", "tableId choseChairId filterId"},
      {"SpySaveResult", "tableId chairId killerShenFenType filterId"},
      {"CowboyKillOver", "tableId choseChairId bulletType synId filterId"},
      {"KidnapResult", "tableId actionChairId choseChairId filterId"},
      {"ZombieWorryOver", "tableId choseChairId filterId"},
      {"PlayerComeToZombie", "tableId chairId type filterId"},
      {"RiotpoliceActionResult", "tableId choseChairId showMovie filterId"},
      {"RiotpoliceRemainShellCount", "tableId remainCount filterId"},
      {"PyromaniaActionResult", "tableId choseChairId showMovie filterId"},
      {"PyromaniaRemainFireCount", "tableId remainCount type filterId"},
      {"TengMoActionResult", "tableId choseChairId filterId"},
      {"TianShaSkillType", "tableId skillType filterId"},
      {"TianShaActionResult", "tableId choseChairId skillType filterId"},
      {"TianShaSaveResult", "tableId chairId killerShenFenType filterId"},
      {"ExposeNaughtyKidChairId", "tableId chairId filterId"},
      {"AllCheckedPlayerInfo", "tableId allCheckedPlayerInfo"},

      // Deaths and votes
      {"MakePlayerDeadResult",
       "tableId actionChairId targetChairId deadReason doctorSaveRes shenFen deadWithSpyInfo "
       "lastWordPlayerInfo filterId"},
      {"VoteSynIdAndRemianRegretCount",
       "tableId voteType actionSynId remianRegretCount voteChairId filterId"},
      {"OnePlayerVoteResult", "tableId voteType myChairId choseChairId ticketCount filterId"},
      {"AllVoteInfo", "tableId allVoteInfo"},
      {"PlayerLastWords", "tableId chairId content* filterId"},

      // Players who are silent, leave or return
      {"DivePrompt", "tableId diveOneDayChairId diveTwoDayChairId filterId"},
      {"PlayerForcedLeave", "tableId chairId filterId"},
      {"PlayerComeBackInChair", "tableId userId chairId filterId"},
  };
  // When the server adds an element, its name belongs at the end of the row if it may be missing.
  // A UserJoinTable without its last element still reads well, with isMathTableFlg as 0; without
  // tableType the flag would move to position 1 and be read as the table type. filterId stands
  // last wherever it occurs, so its absence moves nothing. Each type must keep to one row, because
  // a second row of the same type would add its names to the first instead of replacing them. An
  // element left out of its row is skipped without notice.
  return types;
}
