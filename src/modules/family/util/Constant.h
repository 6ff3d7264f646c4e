#pragma once
// What the clans' server knows by numbers.
#include <QString>

#include "art/ClanRooms.h"

namespace family {

struct Constant {
  static constexpr int FAMILY_LOCATIN_OUTSIDE = 0, FAMILY_LOCATIN_LOBBY = 1, FAMILY_LOCATIN_REST_ROOM = 2,
                       FAMILY_LOCATIN_LEADER_ROOM = 3, FAMILY_LOCATIN_GOLD_ROOM = 4;
  static constexpr int FAMILY_POSITION_CHENGYUAN = 1, FAMILY_POSITION_FUHUIZHANG = 2,
                       FAMILY_POSITION_HUIZHANG = 3;  // member, elder, leader
  static constexpr int RECRUIT_LEVEL_COMMON = 0, RECRUIT_LEVEL_HIGH = 1, RECRUIT_LEVEL_SPECIAL = 2;
  static constexpr int CHAT_UI_TYPE_FAMILY = 1, CHAT_UI_TYPE_PRESIDENT = 2, CHAT_UI_TYPE_VIP = 3;
  static inline const QString RENWU_OPERATE_FLG_SITDOWN = "SitDown";

  static constexpr int FAMILY_ONE_PAGE_COUNT = 6;         // clans
  static constexpr int RECRUIT_INTRODUCE_MAX_CHARS = 20;  // of the line for who looks for a clan

  // Where the figures stand, by their chairs, which the backgrounds show too
  static constexpr const auto& MEMBER_REST_ROOM_RENWU_LOCAL = kRestRoomSeats;
  static constexpr const auto& PRESIDENT_ROOM_RENWU_LOCAL = kCouncilSeats;

  // "" for what there is not
  static QString getPosition(int position);
  static QString getRecruitNameByLevel(int level);
  // Where a member is, from "<game>_<district>_<table>"
  static QString getUserAddressInfo(const QString& userInfo);

  // How many members a clan of this grade has room for, and what it costs to get there; 0 for no grade
  static int getUpgradeFamilyMaxMemberCount(int grade);
  static int getUpgradeFamilyMaxMemberCountCostMoney(int grade);
  static int getUpgradeFamilyMaxMemberCountCostSilver(int grade);
};

}  // namespace family
