/*
 * Moves a light over a standing wheel to the cell of a prize that is known before it sets off.
 * getWheelRewardComplete() fits the braking to the way, spinOne() takes one step of it per frame,
 * and run() settles the light and shows the prize. startIndex_ hands the last target on to the
 * next spin.
 */
#include "gamewheel/WheelAnimationUI.h"

#include <QRandomGenerator>
#include <cmath>

#include "gamewheel/Prizes.h"

namespace gamewheel {

namespace {
constexpr double kFirstSpeed = 32, kCountedCell = 16.3;  // degrees; the light keeps to this measure
constexpr int kLeastRounds = 3;
constexpr double kCell = 360.0 / kCells, kLamp = 360.0 / 44, kLampSpeed = 0.25;
constexpr double kLightWidth = 124, kLightHeight = 230, kLightTop = 30;  // of its picture
}  // namespace

WheelAnimationUI::WheelAnimationUI()
    : goBtn_({"gamewheel", "GoBtn_NormalPic"}), waiting_([this] { turnLamps(kLamp); }) {
  const double radius = face_.width() / 2;
  light_.showPart("gamewheel", "CellBGPic", {radius - kLightWidth / 2, kLightTop, kLightWidth, kLightHeight});
  // The middle of the wheel is the origin, so turning cell_ swings the light around it.
  light_.moveTo(-kLightWidth / 2, kLightTop - radius);
  cell_.add(light_);
  for (Sprite* part : Sprites{&face_, &signs_, &center_, &goBtn_})
    part->moveTo(-part->width() / 2, -part->height() / 2);
  for (Sprite* part : Sprites{&face_, &lamps_, &cell_, &signs_, &center_}) {
    part->ignoreTouches();
    add(*part);
  }
  setWheelAnimation();

  goBtn_.onClick(this, "GetWheelRewardEvent");
}

void WheelAnimationUI::setWheelAnimation() {
  showGoBtn();
  cell_.setVisible(false);
}

void WheelAnimationUI::showGoBtn() {
  if (EndWheelUI* const prize = endWheel_.get()) remove(*prize);
  add(goBtn_);
}

void WheelAnimationUI::setWaiting(bool isWaiting) {
  if (!isWaiting) return waiting_.stop();
  *endWheel_;  // made now, it delays no light
  waiting_.everyFrame();
}

// From lamp to lamp.
void WheelAnimationUI::turnLamps(double degrees) {
  lampsWay_ = std::fmod(lampsWay_ + degrees, 360);
  // lampsWay_ keeps what the rounding drops: from 0, a step of 8 degrees moves no lamp, and
  // another of 7.9 then moves one.
  lamps_.setRotation(std::floor(lampsWay_ / kLamp) * kLamp);
}

void WheelAnimationUI::setResting(bool isResting) { isResting ? lamps_.stop() : lamps_.play(); }

void WheelAnimationUI::getWheelRewardComplete(const QString& rewardType, const QString& rewardInfo,
                                              bool isQuick) {
  waiting_.stop();
  rewardType_ = rewardType;
  rewardInfo_ = rewardInfo;
  targetIndex_ = cellOf(rewardType, rewardInfo);
  if (isQuick) return run();
  const int rounds = kLeastRounds + QRandomGenerator::global()->bounded(2);
  // A target before the start shortens the way, at the least to 1080 - 21 * 16.3 = 737.7 degrees,
  // so the divisor below stays positive.
  const double way = 360 * rounds + (targetIndex_ - startIndex_) * kCountedCell;
  speed_ = kFirstSpeed;
  // The speed falls evenly to 0 in n = way / 16 - 1 steps, which add up to 16 * (n + 1), the way.
  // For 1080 degrees n is 66.5 and a step loses about 0.48.
  perSpeed_ = kFirstSpeed / (2 * way / kFirstSpeed - 1);
  currentTotalRotation_ = 0;
  raise("PlayRollingSoundEvent");
  frames_.everyFrame();
}

void WheelAnimationUI::spinOne() {
  currentTotalRotation_ = std::fmod(currentTotalRotation_ + speed_, 360);
  // After the first 32 degrees, ceil(1.96) - 1 puts the light one cell past the start.
  showPic((startIndex_ + int(std::ceil(currentTotalRotation_ / kCountedCell)) - 1) % kCells);
  turnLamps(speed_ * kLampSpeed);
  speed_ -= perSpeed_;
  if (speed_ <= 0) run();
}

void WheelAnimationUI::run() {
  frames_.stop();
  // The target is set outright, so what the steps leave over by rounding cannot put the light
  // beside the prize.
  startIndex_ = targetIndex_;
  showPic(targetIndex_);
  remove(goBtn_);
  endWheel_->showRewardResult(rewardType_, rewardInfo_);
  add(*endWheel_);
  raise("RunEndEvent");
}

void WheelAnimationUI::showPic(int cell) {
  cell_.setRotation(cell * kCell);
  cell_.setVisible(true);
}

}  // namespace gamewheel
