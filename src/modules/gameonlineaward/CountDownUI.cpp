/*
 * Shows one of several states in the same place: a loading or failure note, a countdown, an award
 * to receive, or all received. Each state is a call of show() with the parts it needs, which hides
 * the rest. setNextOnlineAwardRemainTime() chooses the state and, if time is left, starts a
 * one-second timer, whose ticks run showRemainTime() until the deadline has passed and the button
 * takes over.
 */
#include "gameonlineaward/CountDownUI.h"

#include <cmath>

#include "rules/ApplicationConst.h"

namespace gameonlineaward {

namespace {
constexpr int kAllReceived = -1, kSecond = 1000, kMinute = 60;
constexpr double kBoxMiddle = 554, kBarMiddle = 692, kNoteTop = 590;
constexpr double kBarLength = 240, kBarEdge = 4;  // of the middle piece, and what the track shows around all

// Minutes are not carried into hours: 125 gives 02:05 and 3725 gives 62:05.
QString timeText(int seconds) {
  const auto two = [](int number) { return QString::number(number).rightJustified(2, '0'); };
  return two(seconds / kMinute) + ':' + two(seconds % kMinute);
}
}  // namespace

CountDownUI::CountDownUI()
    : receiveBtn_({"gameonlineaward", "ReceiveAwardNormalPic"}),
      bar_({.package = "gameonlineaward",
            .start = "ShiJianTiaoHeadBGPic",
            .middle = "ShiJianTiaoMiddleBGPic",
            .end = "ShiJianTiaoEndBGPic",
            .length = kBarLength}),
      value_({.size = 28,
              .bold = true,
              .align = TextStyle::Align::Center,
              .outline = TextStyle::Outline::Thin}) {
  constexpr double kMiddle = ApplicationConst::SCREEN_WIDTH / 2.0;
  const std::pair<Sprite*, double> parts[] = {{&prizeBox_, kBoxMiddle},
                                              {&allReceived_, kBoxMiddle},
                                              {&shine_, kBoxMiddle},
                                              {&receiveBtn_, kBoxMiddle},
                                              {&barBackground_, kBarMiddle}};
  for (const auto& [part, middle] : parts) {
    // shine_ is placed by its own origin, the others by the centre of their bounds.
    const QPointF centre = part == &shine_ ? QPointF() : part->bounds().center();
    part->moveTo(std::round(kMiddle - centre.x()), std::round(middle - centre.y()));
    add(*part);
    if (part != &receiveBtn_) part->ignoreTouches();
  }
  bar_.moveTo(barBackground_.x() + kBarEdge, barBackground_.y() + kBarEdge);
  value_.setBox(barBackground_.width());
  value_.setX(barBackground_.x());
  value_.ignoreTouches();
  note_.setY(kNoteTop);
  add({bar_, value_, note_});
  show({});
  receiveBtn_.onClick(this, "ReceivePrizeEvent");
  relay(note_, {ListNoteUI::kTryAgain});
}

void CountDownUI::show(Sprites parts) {
  for (Sprite* part : children()) part->setVisible(std::ranges::find(parts, part) != parts.end());
  shine_.isVisible() ? shine_.playFrom(1) : shine_.stopAt(1);
}

void CountDownUI::showLoading() {
  note_.showLoading();
  show({&note_});
}

void CountDownUI::endLoading() {
  // Does nothing once another state has replaced the note.
  if (note_.isVisible()) note_.showFailure();
}

void CountDownUI::setNextOnlineAwardRemainTime(int remainTime, int needTime) {
  ticks_.stop();
  needTime_ = double(needTime) * kMinute;
  // Stays empty until showRemainTime() first runs, so the last count is not seen.
  value_.setText({});
  // Tested before the check for 0 or less, which would take -1 for an award that is ready.
  if (remainTime == kAllReceived) {
    bar_.show(1);
    return show({&allReceived_, &barBackground_, &bar_});
  }
  if (remainTime <= 0) return showCanReceiveStatus();
  bar_.show(0);
  show({&prizeBox_, &barBackground_, &bar_, &value_});
  end_ = Deadline(remainTime);
  ticks_.every(kSecond);
}

void CountDownUI::showRemainTime() {
  const int left = end_.remaining();
  value_.setText(timeText(left));
  value_.setY(std::round(kBarMiddle - value_.height() / 2));
  // Rounded down to whole hundredths: with 600 seconds in all and 200 left, 400 / 600 becomes
  // 0.66. A needTime_ of 0 would divide by zero, so the bar stays empty.
  bar_.show(needTime_ > 0 ? std::floor((needTime_ - left) / needTime_ * 100) / 100 : 0);
  if (!end_.expire()) return;
  ticks_.stop();
  showCanReceiveStatus();
  // Raised only when a count runs out here, not when the award was due from the start.
  raise("ShowCanReceiveStatusEvent");
}

void CountDownUI::showCanReceiveStatus() {
  bar_.show(1);
  value_.setText(timeText(0));
  value_.setY(std::round(kBarMiddle - value_.height() / 2));
  show({&shine_, &receiveBtn_, &barBackground_, &bar_, &value_});
}

}  // namespace gameonlineaward
