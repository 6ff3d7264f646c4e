/*
 * Turns a prize as the servers write it into a cell of the wheel, by a search through a fixed
 * table, and into the name of its icon.
 */
#include "gamewheel/Prizes.h"

#include <QRandomGenerator>
#include <array>

namespace gamewheel {

namespace {
struct Cell {
  const char *type, *number = "";
};
// As WheelSignsPic shows them.
constexpr std::array<Cell, kCells> ONE_REWARDS{
    {{"10", "50"}, {"8"}, {"4"}, {"7"}, {"2"},        {"6"}, {"1"}, {"5"},       {"9", "7"}, {"3"}, {"8"},
     {"4"},        {"7"}, {"2"}, {"6"}, {"10", "10"}, {"8"}, {"1"}, {"9", "30"}, {"7"},      {"3"}, {"6"}}};
}  // namespace

int cellOf(const QString& rewardType, const QString& rewardInfo) {
  std::vector<int> cells;
  for (int i = 0; i < kCells; ++i) {
    const auto& [type, number] = ONE_REWARDS[i];
    if (rewardType != QLatin1String(type)) continue;
    // A matching number ends the search: "10" with "10" gives cell 15, although cell 0 is of that
    // type too.
    if (*number && rewardInfo == QLatin1String(number)) return i;
    cells.push_back(i);
  }
  if (cells.empty()) return 0;
  // A counted type whose number is on no cell takes its first cell, so "10" with "20" gives 0.
  // Type "8" gets 1, 10 or 16 by chance.
  const bool isCounted = rewardType == kVipDays || rewardType == kDiamonds;
  return isCounted ? cells.front() : cells[QRandomGenerator::global()->bounded(int(cells.size()))];
}

QString pictureOf(const QString& rewardType) {
  constexpr const char* kPictures[] = {"YifuIconPic", "KuziIconPic",  "XieziIconPic",   "MaoziIconPic",
                                       "SuitIconPic", "CardIconPic",  "ZhengguIconPic", "LiwuIconPic",
                                       "VipIconPic",  "Money1IconPic"};
  // Text that is no number becomes 0 and falls out of the range, as "11" does.
  const int type = rewardType.toInt();
  return type >= 1 && type <= int(std::size(kPictures)) ? kPictures[type - 1] : QString();
}

}  // namespace gamewheel
