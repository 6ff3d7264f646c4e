#include "gamecheckin/DayAndFrameUI.h"

#include <cmath>

namespace gamecheckin {

namespace {
constexpr QPointF kNumber(DayAndFrameUI::kWidth / 2, 44);
constexpr double kStamp = 58;  // below the number, which stays readable
}  // namespace

DayAndFrameUI::DayAndFrameUI(int day) {
  for (DigitsUI* number : {&number_, &signedNumber_}) {
    number->show(day);
    number->moveTo(kNumber.x(), kNumber.y());
  }
  stamp_.moveTo(std::round((kWidth - stamp_.width()) / 2), kStamp);
  today_.setX(std::round((kWidth - today_.width()) / 2));
  add({number_, signedNumber_, stamp_, today_});
  setToday(false);
  setRegisteredPic(false);
}

void DayAndFrameUI::setRegisteredPic(bool isRegistered) {
  number_.setVisible(!isRegistered);
  signedNumber_.setVisible(isRegistered);
  stamp_.setVisible(isRegistered);
}

}  // namespace gamecheckin
