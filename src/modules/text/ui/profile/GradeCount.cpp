/*
 * Finds a player's grade by counting how many borders of a table his score has reached, and splits
 * that count into a grade and a step within it. The other half works out shares of games from
 * counts that come as texts. Nothing is stored between calls.
 */
#include "text/ui/profile/GradeCount.h"

#include <algorithm>

namespace {
// The borders rise within a row and from one row to the next, so the count of those reached is
// also the place in the table.
struct Grade {
  const char* name;
  int steps[5];  // the scores from which they count
};
// clang-format off
constexpr Grade kGrades[] = {
    {"Civilian",            {0, 10, 20, 30, 40}},
    {"Werewolf",            {50, 70, 90, 110, 130}},
    {"Lycan",               {150, 180, 210, 240, 270}},
    {"Alpha Werewolf",      {300, 340, 380, 420, 460}},
    {"Forest Werewolf",     {500, 600, 700, 800, 900}},
    {"Ocean Werewolf",      {1000, 1500, 2000, 2500, 3000}},
    {"Volcanic Werewolf",   {4000, 5000, 6000, 7000, 8000}},
    {"Desert Werewolf",     {9000, 11000, 13000, 15000, 17000}},
    {"Blood Claw",          {20000, 25000, 30000, 35000, 40000}},
    {"Infiltrator",         {45000, 50000, 55000, 60000, 65000}},
    {"Silencer",            {70000, 75000, 80000, 85000, 90000}},
    {"Executor",            {95000, 100000, 110000, 120000, 130000}},
    {"Terminator",          {150000, 170000, 190000, 220000, 250000}},
    {"Werewolf Demon",      {280000, 320000, 360000, 400000, 500000}},
    {"Werewolf Satan",      {600000, 700000, 1000000, 1300000, 2000000}},
};
// clang-format on
constexpr int kSteps = 5;

// Rounds down: 2 of 3 is "66%", and three equal parts add up to 99. No games give "0%" instead of
// a division by zero, and a text that is no number counts as 0.
QString share(const QString& part, qint64 sum) {
  return QString::number(sum ? part.toInt() * qint64(100) / sum : 0) + '%';
}
}  // namespace

int GradeCount::getGrade(double score) {
  // By the table 10 would already be step 2; 10.5 is.
  if (score == 10) return 1;  // the one border that belongs to the step below
  int grade = 0;
  for (const Grade& row : kGrades) {
    // A comparison adds 0 or 1. For 55 that is five borders of the first row and one of the
    // second, so 6.
    for (const int from : row.steps) grade += score >= from;
  }
  // A score below 0 reaches no border, yet the callers subtract 1 and need a valid index.
  return std::max(grade, 1);
}

QString GradeCount::getGradeAndNum(double score) {
  // 55 is step 6, so the index is 5 and the result "2_1". The highest, 75, gives "15_5".
  const int index = getGrade(score) - 1;
  return QString("%1_%2").arg(index / kSteps + 1).arg(index % kSteps + 1);
}

QString GradeCount::getGradeName(double score) {
  // The same split, but the row index stays at 0 to 14 to find the name: 55 is "Lv.1 Werewolf".
  const int index = getGrade(score) - 1;
  return QString("Lv.%1 %2").arg(index % kSteps + 1).arg(kGrades[index / kSteps].name);
}

qint64 GradeCount::countGameNumber(const QString& wins, const QString& losses, const QString& escapes) {
  return qint64(wins.toInt()) + losses.toInt() + escapes.toInt();
}

QString GradeCount::countWinning(const QString& wins, const QString& losses, const QString& escapes) {
  return share(wins, countGameNumber(wins, losses, escapes));
}

QString GradeCount::countLosing(const QString& wins, const QString& losses, const QString& escapes) {
  return share(losses, countGameNumber(wins, losses, escapes));
}

QString GradeCount::countEscapening(const QString& wins, const QString& losses, const QString& escapes) {
  return share(escapes, countGameNumber(wins, losses, escapes));
}
