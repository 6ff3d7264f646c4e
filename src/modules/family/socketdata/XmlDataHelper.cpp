/*
 * Lists the server messages that the clans know, each with the names of its elements, separated by
 * spaces. The handlers ask for values by these same names, as `RoomEngine` does with "sitChairId"
 * and "oneSeatInfo", so a name changed here has to change there too.
 */
#include "family/socketdata/XmlDataHelper.h"

namespace family {

const ServerMessageTypes& XmlDataHelper::types() {
  // Built at the first call and then shared by all callers, so the returned reference stays good
  // until the program ends.
  static const ServerMessageTypes types{
      // The clan, and the player in it
      {"FamilyNotice", "familyId notice"},
      {"FamilyNum", "num strength"},
      {"TodayCharmKing", "familyId uid nickname charm figure"},
      {"FamilyLobbyInfo", "restRoomUserCount leaderRoomUserCount goldRoomUserCount"},
      {"MyFamilyMemberInfo", "familyId position charm"},
      {"MyLocationInfo", "familyId location oldLocation"},
      {"MessageInfo", "familyId content"},

      // Seats are records "uid;tag;nickname;title;figure;VIP level;score" joined by ":", one a chair.
      {"AllLeaderRoomSeatInfo", "familyId allSeatInfo"},
      {"OneLeaderRoomSeatInfo", "familyId sitChairId oneSeatInfo"},
      {"MyFamilyApplyCount", "familyId applyCount"},
      {"AllRestRoomSeatInfo", "familyId allSeatInfo"},
      {"OneRestRoomSeatInfo", "familyId sitChairId oneSeatInfo"},

      // Who is there: records "uid#,#...#,#nickname#,#...#,#charm#,#picture" joined by "&;&"
      {"FamilyRestRoomAllUserInfo", "familyId oneUserInfo"},
      {"FamilyRestRoomOneUserInfo", "familyId oneUserInfo type"},
      {"UserLeaveRestRoom", "familyId userId"},

      {"FamilyPlayerUsePropResult",
       "familyId chairId nickname targetChairId targetNickname propid addLoveValueFlag addCharm"},
      {"FamilyPlayerUseExpression", "familyId chairId expressionId"},
      {"FamilyPlayerUseTitle", "familyId chairId userTitle"},
  };
  return types;
}

}  // namespace family
