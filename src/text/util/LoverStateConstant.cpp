/*
 * Finds a couple's stage by its love value; the title and the next threshold come from the same
 * search.
 */
#include "text/util/LoverStateConstant.h"

#include <algorithm>
#include <iterator>

namespace {
struct Stage {
  const char* title;
  int next;
};
// In ascending order, since the first threshold above the value wins.
constexpr Stage kStages[] = {
    {"First Date", 147},        {"100 Days Anniversary", 520}, {"1 Year Anniversary", 1314},
    {"Best Couple", 3013},      {"Soul Mate", 5406},           {"Engaged", 9213},
    {"Newly Married", 13142},   {"Husband and Wife", 19420},   {"Eternal Love", 29214},
    {"God and Goddess", 59520},
};

const Stage& stage(const QString& loveValue) {
  // Text that is no number counts as 0, the first stage.
  const int value = loveValue.toInt();
  // The last stage stays out of the search and so catches what is left: 147 gives "100 Days
  // Anniversary", 60000 "God and Goddess".
  return *std::find_if(std::begin(kStages), std::end(kStages) - 1,
                       [=](const Stage& s) { return value < s.next; });
}
}  // namespace

QString LoverStateConstant::getTitle(const QString& loveValue) { return stage(loveValue).title; }
QString LoverStateConstant::getNextValue(const QString& loveValue) {
  return QString::number(stage(loveValue).next);
}
