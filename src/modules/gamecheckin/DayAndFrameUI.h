#pragma once
#include "widgets/DigitsUI.h"

namespace gamecheckin {

// A day of the calendar: its number, a stamp if the player has checked in, and a badge if it is today.
class DayAndFrameUI : public Sprite {
 public:
  static constexpr double kWidth = 78;

  explicit DayAndFrameUI(int day);
  void setToday(bool isToday) { today_.setVisible(isToday); }
  void setRegisteredPic(bool isRegistered);

 private:
  DigitsUI number_{"gamecheckin", "Number"}, signedNumber_{"gamecheckin", "Number", "ClickPic"};
  Picture stamp_{"gamecheckin", "SignedPic"}, today_{"gamecheckin", "TodayPic"};
};

}  // namespace gamecheckin
