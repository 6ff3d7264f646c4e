/*
 * Keeps the props on sale in a fixed table, searched by type and number, and describes a level as
 * three numbers joined by commas.
 */
#include "text/ui/results/KillGameRankConstant.h"

#include <algorithm>

#include "terms/Terms.h"

const std::array<RankProp, 4> KillGameRankConstant::RANK_PROP_ARY{{
    {1, "normal tickets", 1, 1, 1, 0, terms::SILVER_TICKET, ""},
    {2, "advanced tickets", 1, 5, 1, terms::GOLD_TICKET, 0, ""},
    {5, "scores magnets", 4, 1, 1, 0, terms::SCORE_MAGNET, "Next match's score x1.3."},
    {6, "crazy magnets", 4, 2, 1, terms::CRAZY_MAGNET, 0,
     "Automatically used after entering a game, giving you twice the score this match."},
}};

const RankProp* KillGameRankConstant::getRankPropInfo(int type, int number) {
  for (const RankProp& prop : RANK_PROP_ARY) {
    if (prop.type == type && prop.number == number) return &prop;
  }
  return nullptr;
}

QString KillGameRankConstant::getScoreByLevel(int level) {
  if (level < 1) return "";
  constexpr int kLast = 11;  // goes on for ever
  const auto& starts = terms::MATCH_LEVELS;
  // Level 3 runs from starts[2] to starts[3]. From level 11 on all levels give the same text, with
  // the last entry as the end and 750 as the third number.
  const int first = starts[std::min(level, kLast) - 1],
            end = level < kLast ? starts[level] : *std::rbegin(starts);
  return QString("%1,%2,%3").arg(first).arg(end - first).arg(level < kLast ? 0 : 750);
}
