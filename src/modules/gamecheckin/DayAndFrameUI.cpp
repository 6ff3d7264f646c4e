/*
 * Both versions of the day's number lie on the same spot and one of them shows at a time, so
 * signing a day only switches what is visible.
 */
#include "gamecheckin/DayAndFrameUI.h"

namespace gamecheckin {

namespace {
constexpr QPointF kNumber(DayAndFrameUI::kWidth / 2, 42);
constexpr double kToday = -2, kStamp = 59;  // above and below the number, and clear of the next days
}  // namespace

DayAndFrameUI::DayAndFrameUI(int day) {
  for (DigitsUI* number : {&number_, &signedNumber_}) {
    number->show(day);
    number->moveTo(kNumber);
  }
  stamp_.moveTo(centred(stamp_.width(), kWidth), kStamp);
  today_.moveTo(centred(today_.width(), kWidth), kToday);
  add({number_, signedNumber_, stamp_, today_});
  // A new day starts plain, neither today nor signed, until a setter says otherwise.
  setToday(false);
  setRegisteredPic(false);
}

void DayAndFrameUI::setRegisteredPic(bool isRegistered) {
  number_.setVisible(!isRegistered);
  signedNumber_.setVisible(isRegistered);
  stamp_.setVisible(isRegistered);
}

}  // namespace gamecheckin
