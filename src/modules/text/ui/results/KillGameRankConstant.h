#pragma once
// The competition: what can be bought for it, and how many points each of its levels takes.
#include <QString>
#include <array>

struct RankProp {
  int id;
  const char* name;
  int type, number;  // codes of KillGameConst: COMPETITION_...
  int count;
  int goldprice, silverprice;  // in diamonds (!) and in gold; 0: not sold for them
  const char* note;            // what a held magnet tells
};

struct KillGameRankConstant {
  static const std::array<RankProp, 4> RANK_PROP_ARY;

  static const RankProp* getRankPropInfo(int type, int number);  // none when there is no such prop
  static QString getScoreByLevel(int level);  // "<first point>,<points to the next level>,<lost in a week>"
};
