#pragma once
#include <QDate>
#include <deque>

#include "gamecheckin/DayAndFrameUI.h"

namespace gamecheckin {

// The month of the server's date, a column for each weekday from Sunday on, with its name above. It shows
// nothing before the first one.
class CalendarUI : public Sprite {
 public:
  CalendarUI();

  // Dates are texts such as "2026-02-05". One that does not exist changes nothing.
  void setCalendar(const QString& today, const QStringList& checkinDates);
  void checkInbyDate(const QString& date);
  bool isEmpty() const { return !displayMonth_.isValid(); }

 private:
  QDate displayMonth_;  // today
  Picture month_;
  std::deque<DayAndFrameUI> days_;
};

}  // namespace gamecheckin
