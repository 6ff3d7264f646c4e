/*
 * Shows one month as a grid of days with Sunday on the left. The constructor makes 31 day cells
 * once; setCalendar() places them for the month of the given date and marks today and the days
 * checked in. checkInbyDate() later marks one more day, if it is in the month on display.
 */
#include "gamecheckin/CalendarUI.h"

namespace gamecheckin {

namespace {
constexpr int kLongestMonth = 31, kWeek = 7;
constexpr double kColumn = 94, kRow = 92, kMonthTop = -98;
const char* const kMonths[] = {"JanuaryPic",   "FebruaryPic", "MarchPic",    "AprilPic",
                               "MayPic",       "JunePic",     "JulyPic",     "AugustPic",
                               "SeptemberPic", "OctoberPic",  "NovemberPic", "DecemberPic"};

// Gives an invalid date unless there are three parts that form a real day; both callers then
// change nothing.
QDate dateOf(const QString& text) {
  const QStringList parts = text.split('-');
  return parts.size() == 3 ? QDate(parts[0].toInt(), parts[1].toInt(), parts[2].toInt()) : QDate();
}
}  // namespace

CalendarUI::CalendarUI() {
  ignoreTouches();
  add(month_);
  for (int day = 1; day <= kLongestMonth; ++day) {
    add(days_.emplace_back(day));
    days_.back().setVisible(false);
  }
}

void CalendarUI::setCalendar(const QString& today, const QStringList& checkinDates) {
  const QDate date = dateOf(today);
  if (!date.isValid()) return;
  displayMonth_ = date;
  month_.show("gamecheckin", kMonths[date.month() - 1]);
  const double width = (kWeek - 1) * kColumn + DayAndFrameUI::kWidth;
  month_.moveTo(centred(month_.width(), width), kMonthTop);

  // Qt counts Monday as 1 and Sunday as 7, so the remainder turns Sunday into 0.
  const int first = QDate(date.year(), date.month(), 1).dayOfWeek() % kWeek;  // 0 is Sunday
  for (int i = 0; i < kLongestMonth; ++i) {
    DayAndFrameUI& day = days_[i];
    // If the month begins on a Wednesday, first is 3, and the 12th has i = 11: 14 gives column 0
    // and row 2.
    day.moveTo((first + i) % kWeek * kColumn, (first + i) / kWeek * kRow);
    day.setVisible(i < date.daysInMonth());
    day.setToday(i + 1 == date.day());
    // Compared as text, so the dates in the list need the form 2000-03-05, with leading zeros.
    day.setRegisteredPic(
        checkinDates.contains(QDate(date.year(), date.month(), i + 1).toString(Qt::ISODate)));
  }
}

void CalendarUI::checkInbyDate(const QString& text) {
  const QDate date = dateOf(text);
  if (date.isValid() && date.year() == displayMonth_.year() && date.month() == displayMonth_.month())
    days_[date.day() - 1].setRegisteredPic(true);
}

}  // namespace gamecheckin
