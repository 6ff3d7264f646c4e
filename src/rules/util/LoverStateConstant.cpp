/*
 * Derives a couple's title, next goal, ring grade and days together from plain values. Title and
 * goal come from the same stage lookup, so they match; the days come from two parsed times.
 */
#include "rules/util/LoverStateConstant.h"

#include <QDateTime>
#include <algorithm>
#include <iterator>

namespace {
struct Stage {
  const char* title;
  int next;
};
constexpr Stage kStages[] = {
    {"First Date", 147},        {"100 Days Anniversary", 520}, {"1 Year Anniversary", 1314},
    {"Best Couple", 3013},      {"Soul Mate", 5406},           {"Engaged", 9213},
    {"Newly Married", 13142},   {"Husband and Wife", 19420},   {"Eternal Love", 29214},
    {"God and Goddess", 59520},
};

constexpr int kRings[] = {1314, 5406, 13142, 59520};  // flowers for the next one
constexpr qint64 kDay = 24 * 60 * 60;

// A missing part reads as 0: without a clock it is midnight, without a date the result is invalid.
QDateTime readUtc(const QString& time) {
  const QStringList date = time.section(' ', 0, 0).split('-'), clock = time.section(' ', 1, 1).split(':');
  return {QDate(date.value(0).toInt(), date.value(1).toInt(), date.value(2).toInt()),
          QTime(clock.value(0).toInt(), clock.value(1).toInt(), clock.value(2).toInt()), Qt::UTC};
}

const Stage& stage(const QString& loveValue) {
  const int value = loveValue.toInt();
  // The search leaves out the last stage, which thus serves as the fallback: 147 gives the second
  // stage, 59520 and more the last. Text that is no number counts as 0.
  return *std::find_if(std::begin(kStages), std::end(kStages) - 1,
                       [=](const Stage& s) { return value < s.next; });
}
}  // namespace

QString LoverStateConstant::getTitle(const QString& loveValue) { return stage(loveValue).title; }
QString LoverStateConstant::getNextValue(const QString& loveValue) {
  return QString::number(stage(loveValue).next);
}

int LoverStateConstant::getRingGrade(int flowers) {
  return int(std::ranges::count_if(kRings, [=](int bound) { return flowers >= bound; }));
}

int LoverStateConstant::daysTogether(const QString& start, const QString& now) {
  const QDateTime from = readUtc(start), to = readUtc(now);
  if (!from.isValid() || !to.isValid()) return 1;
  // Rounds started days up: 86400 seconds make 1, 86401 make 2. Equal or reversed times give 1.
  return int(std::max<qint64>(1, (from.secsTo(to) + kDay - 1) / kDay));
}
