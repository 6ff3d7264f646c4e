#pragma once
// How long the states of a pet last.
#include "rules/entity/UserPetInfoEntity.h"
#include "terms/Terms.h"

namespace gamepet {

struct Constant {
  // In seconds; 0 for a state that lasts as long as it likes.
  static constexpr int getLobbyPetStatusTime(int status) {
    constexpr int kTimes[] = {0,
                              0,
                              terms::PET_FU_HUA_TIME,
                              terms::PET_JIN_HUA_TIME,
                              terms::PET_SLEEP_TIME,
                              terms::MAO_XIAN_TIME,
                              terms::PET_FU_HUO_TIME};
    return status >= 0 && status < int(std::size(kTimes)) ? kTimes[status] : 0;
  }
};

}  // namespace gamepet
