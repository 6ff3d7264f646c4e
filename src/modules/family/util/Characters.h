/*
 * Holds wording that clan screens show as shared constants, and builds one question at run time
 * from a recruitment level whose name Constant supplies.
 */
#pragma once
// What several screens of the clans say.
#include "family/util/Constant.h"

namespace family {

struct Characters {
  // Inline gives the program one copy of each string, however many source files include this
  // header.
  static inline const QString
      UPDATE_RECRUIT_LEVEL_HIGH_TO_LOW = "Unable to modify for requested lv below current lv!",
      FAMILY_MONEY_NOT_ENGOUGH = "Diamonds Shortage", FAMILY_SILVER_NOT_ENGOUGH = "Gold Shortage",
      SCORE_NOT_ENOUGH = "Insufficient Points",
      FAMILY_RECRUIT_NOTE_COMMON =
          "Normal Recruitment：Last 3 days and will put your recruit in front when used multiple times.",
      FAMILY_RECRUIT_NOTE_HIGH =
          "Advanced Recruitment：Last 3 days and will put your recruit in front of other advanced "
          "recruitment when used multiple times.",
      FAMILY_RECRUIT_NOTE_SPECIAL =
          "Super Recruitment：Last 3 days and will put your recruit in front of other super recruitment when "
          "used multiple times.",
      ENTER_PRESIDENT_ROOM_POSITION_DEMAND_MESS = "Only Clan Leader and Elders can enter the chamber!",
      UP_FAMILY_GRADE_MAX_MESS = "The clan is at the highest lv, cannot upgrade!",
      SHENG_HUI_ZHANG = "Sure you want to give Clan Leader away?",
      TI_CHENG_YUAN = "Sure you want to boot him?";

  // Level 1 gives "Cancel current recruitment to start Senior Recruitment?". A level outside 0 to
  // 2 has the name "", which leaves a gap in the question.
  static QString getUpdateRecruitLevelConfirmMess(int level) {
    return "Cancel current recruitment to start " + Constant::getRecruitNameByLevel(level) + "?";
  }
};

}  // namespace family
