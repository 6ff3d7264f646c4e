/*
 * Presents the prize of a spin on an animated medal. The constructor stops the clips at frame 1
 * and hangs the prize and its text inside the medal, so that they move with it. showRewardResult()
 * fills both and then starts all clips together.
 */
#include "gamewheel/EndWheelUI.h"

#include <cmath>

#include "gamewheel/Prizes.h"
#include "widgets/BtnSoundHelper.h"

namespace gamewheel {

namespace {
// Below the middle
constexpr double kPrize = -38, kAmount = 48, kOk = 112;
constexpr double kWidth = 290, kAmountSize = 40, kWordsSize = 24;

QString amountText(const QString& rewardType, const QString& rewardInfo) {
  if (rewardType == kDiamonds) return "x " + rewardInfo;
  if (rewardType != kVipDays) return kNewMail;
  // The amount is compared as text: "1" gives "x 1 Day", "7" gives "x 7 Days".
  return "x " + rewardInfo + (rewardInfo == "1" || rewardInfo == "0" ? " Day" : " Days");
}
}  // namespace

EndWheelUI::EndWheelUI()
    : amount_({.size = 40,
               .bold = true,
               .align = TextStyle::Align::Center,
               .outline = TextStyle::Outline::Thin}) {
  for (Clip* clip : {&background_, &cheer_, &ok_}) {
    clip->stopAt(1);
    add(*clip);
  }
  const std::shared_ptr<Clip> place = background_.child("Medal/Prize");
  place->add(prize_);
  place->add(amount_);
  background_.ignoreTouches();
  cheer_.ignoreTouches();
  ok_.setY(kOk);
  ok_.setChildrenTakeTouches(false);
  ok_.listen(touch::kClick, this, [this] {
    raise("ClickOkAnimationMC");
    BtnSoundHelper::playBtnSound();  // all other sounds have ended with that
  });
}

void EndWheelUI::showRewardResult(const QString& rewardType, const QString& rewardInfo) {
  prize_.show("gamewheel", pictureOf(rewardType));
  prize_.moveTo(std::round(-prize_.width() / 2), std::round(kPrize - prize_.height() / 2));
  amount_.setText(amountText(rewardType, rewardInfo));
  TextStyle style = amount_.style();
  style.size = amount_.text() == kNewMail ? kWordsSize : kAmountSize;
  amount_.setStyle(style);
  // Only shrinks: text 400 wide is scaled by 290 / 400 = 0.725. The letter size must be set before
  // this measurement, and the scale before the text is centred by its width.
  amount_.setScale(std::min(1.0, kWidth / amount_.textWidth()));
  amount_.moveTo(std::round(-amount_.width() / 2), std::round(kAmount - amount_.height() / 2));
  for (Clip* clip : {&background_, &cheer_, &ok_}) clip->playFrom(1);
}

}  // namespace gamewheel
