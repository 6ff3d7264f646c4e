/*
 * Shows the time left as digits over a bar that shrinks with it, beside one of two buttons. It
 * runs no timer: each call of show draws one moment, and showQuickOrClockBtn picks the button.
 */
#include "gamepet/ui/lobby/PetLobbyCountdownUI.h"

#include "rules/CommonEventName.h"

namespace gamepet {

namespace {

constexpr double kButtonX = 291;

// Hours appear from 3600 seconds on, with two digits like the rest: 3599 gives "59:59" and 7200
// gives "02:00:00".
QString clockTime(int seconds) {  // "05:09", "2:00:00"
  const auto two = [](int number) { return QString::number(number).rightJustified(2, '0'); };
  const QString minutes = two(seconds / 60 % 60) + ':' + two(seconds % 60);
  return seconds < 3600 ? minutes : two(seconds / 3600) + ':' + minutes;
}

}  // namespace

PetLobbyCountdownUI::PetLobbyCountdownUI()
    : quickBtn_({"gamepet", "QuickBtnNormalPic"}), clockBtn_({"gamepet", "ClockBtnNormalPic"}) {
  for (Sprite* part : Sprites{&background_, &bar_, &time_}) {
    part->ignoreTouches();
    add(*part);
  }
  const double middle = background_.height() / 2;
  time_.moveTo(background_.width() / 2, middle);
  for (ThreeStatusWithNoteCommonBtnUI* const btn : {&quickBtn_, &clockBtn_}) {
    btn->moveTo(kButtonX, std::round(middle - btn->height() / 2));
    add(*btn);
    relay(*btn, {CommonEventName::CommonBtnClickEvent});
  }
}

// Both buttons start at the same x, so just one may be visible.
void PetLobbyCountdownUI::showQuickOrClockBtn(bool isSleeping) {
  quickBtn_.setVisible(!isSleeping);
  clockBtn_.setVisible(isSleeping);
}

void PetLobbyCountdownUI::show(int remainTime, int totalTime) {
  time_.show(clockTime(remainTime));
  // A total of 0 counts as 1, which avoids dividing by zero, and the clamp keeps the bar within
  // its background. With 900 of 3600 seconds left, a quarter of the bar shows.
  const double share = std::clamp(double(remainTime) / std::max(totalTime, 1), 0.0, 1.0);
  bar_.showPart("gamepet", "CountdownBarPic",
                {0, 0, std::round(background_.width() * share), background_.height()});
}

}  // namespace gamepet
