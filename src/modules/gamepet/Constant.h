#pragma once
// What is fixed in the life of a pet: how long its states last, and the prices that the player is asked for.
// The server charges them.
#include "rules/entity/UserPetInfoEntity.h"

namespace gamepet {

struct Constant {
  // Seconds
  static constexpr int PET_FU_HUA_TIME = 30 * 60;
  static constexpr int PET_JIN_HUA_TIME = 60 * 60;
  static constexpr int PET_SLEEP_TIME = 8 * 60 * 60;
  static constexpr int MAO_XIAN_TIME = 30 * 60;
  static constexpr int PET_FU_HUO_TIME = 3 * 60 * 60;
  static constexpr int HEALTH_TIME_DIFF = 7200;             // from one loss of health to the next
  static constexpr int REQUIREMENT_TIME_DIFF = 720;         // from one need to the next
  static constexpr int FREEZE_PET_CD = 3 * 60 * 60;         // of fostering
  static constexpr int getLobbyPetStatusTime(int status) {  // 0 for a state that lasts as long as it likes
    constexpr int kTimes[] = {
        0, 0, PET_FU_HUA_TIME, PET_JIN_HUA_TIME, PET_SLEEP_TIME, MAO_XIAN_TIME, PET_FU_HUO_TIME};
    return status >= 0 && status < int(std::size(kTimes)) ? kTimes[status] : 0;
  }

  // Diamonds
  static constexpr int GAOJI_YAO_PRICE = 220;  // the advanced medicine
  static constexpr int SLEEP_PRICE = 100;      // once the free sleep of the day is used
  static constexpr int SPEED_UP_PRICE = 2;     // for each minute that has begun
  static constexpr int JIYANG_NEST_PRICE = 50;
  static constexpr int JIANGLI_PRICE = 10;        // of an extra reward
  static constexpr int RECEIVE_FREEZE_PRICE = 2;  // for each whole minute left
  static constexpr int PET_OPEN_NEST_3 = 100, PET_OPEN_NEST_4 = 200, PET_OPEN_NEST_5 = 500;

  // Gold
  static constexpr int PUTONG_YAO_PRICE = 2000;  // the ordinary medicine
  static constexpr int PET_OPEN_NEST_2 = 10000;
  static constexpr int PET_CHILD_PRICE = 500, PET_PUBERTY_PRICE = 1500,
                       PET_MATURE_PRICE = 4500;  // paid for one

  static constexpr int NEST_COUNT = 5;
  static constexpr int FREEZE_TOTAL_COUNT = 30;  // fostering grids
  static constexpr int MAX_NEEDS = 3;
  static constexpr int FULL_HEALTH = 100;
};

}  // namespace gamepet
