#include "text/ui/results/KillGameRankConstant.h"

#include <algorithm>

const std::array<RankProp, 4> KillGameRankConstant::RANK_PROP_ARY{{
    {1, "normal tickets", 1, 1, 1, 0, 750, ""},
    {2, "advanced tickets", 1, 5, 1, 10, 0, ""},
    {5, "scores magnets", 4, 1, 1, 0, 750, "Next match's score x1.3."},
    {6, "crazy magnets", 4, 2, 1, 10, 0,
     "Automatically used after entering a game, giving you twice the score this match."},
}};

const RankProp* KillGameRankConstant::getRankPropInfo(int type, int number) {
  for (const RankProp& prop : RANK_PROP_ARY) {
    if (prop.type == type && prop.number == number) return &prop;
  }
  return nullptr;
}

QString KillGameRankConstant::getScoreByLevel(int level) {
  static const char* const kLevels[] = {
      "0,300,0",      "300,600,0",    "900,1200,0",   "2100,2400,0",  "4500,3600,0",     "8100,4500,0",
      "12600,5400,0", "18000,6000,0", "24000,6600,0", "30600,7200,0", "37800,15000,750",
  };
  return level < 1
             ? ""
             : kLevels[std::min<size_t>(level, std::size(kLevels)) - 1];  // the last one goes on for ever
}
