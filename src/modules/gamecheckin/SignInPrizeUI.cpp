/*
 * Shows one gift pack as a button with the days, caption, gleam and received mark laid over it.
 * Each call of showAwardInfo() sets all of these anew from the server's node; only the id outlasts
 * an answer that has none. Clicks on the inner button are relayed as this object's own.
 */
#include "gamecheckin/SignInPrizeUI.h"

#include <cmath>

#include "rules/CommonEventName.h"
#include "widgets/TextBlock.h"

namespace gamecheckin {

namespace {
constexpr QPointF kReceived(188, -24);
constexpr QRectF kDayNum(100, 0, 66, 96), kCaption(178, 14, 122, 76);
constexpr double kDayNumSize = 46, kCaptionSize = 28;
const QString kUsualDays = "5";
}  // namespace

SignInPrizeUI::SignInPrizeUI(const ButtonPictures& pictures, const QString& allReceived)
    : packBtn_(pictures), allReceived_(allReceived) {
  for (Sprite* part : Sprites{&packBtn_, &dayNum_, &caption_, &hint_, &received_}) {
    // These lie over the button and would otherwise catch its presses.
    if (part != &packBtn_) part->ignoreTouches();
    add(*part);
  }
  hint_.moveTo(std::round(packBtn_.width() / 2), std::round(packBtn_.height() / 2));
  hint_.stopAt(1);
  hint_.setVisible(false);
  received_.moveTo(kReceived);
  received_.setVisible(false);
  relay(packBtn_, {CommonEventName::CommonBtnClickEvent});
}

void SignInPrizeUI::showAwardInfo(const XmlNode& award) {
  const QString flag = award.text("canReceiveFlag"), id = award.text("awardid");
  // A "-1" ends only a pack that has closing words; another one just cannot be pressed.
  const bool isWaiting = flag == "1", isOver = flag == "-1" && !allReceived_.isEmpty();
  if (!id.isEmpty()) awardid_ = id;
  packBtn_.setEnabled(isWaiting);
  hint_.setVisible(isWaiting);
  isWaiting ? hint_.playFrom(1) : hint_.stopAt(1);
  received_.setVisible(isOver);

  const QColor color = isWaiting ? 0xFFE401 : 0xFFFFFF, outline = isWaiting ? 0x088B6A : 0x3C3C3C;
  TextStyle style{
      .size = kDayNumSize, .color = color, .outline = TextStyle::Outline::Thin, .outlineColor = outline};
  dayNum_.setStyle(style);
  style.size = kCaptionSize;
  style.bold = !isWaiting;
  caption_.setStyle(style);
  const QString days = award.text("needCount");
  dayNum_.setText(days.isEmpty() ? kUsualDays : days);
  // Only ever shrinks: a text 88 wide is scaled by 66 / 88 = 0.75, one of 50 stays. The text and
  // style must be set before, as they decide the width.
  dayNum_.setScale(std::min(1.0, kDayNum.width() / dayNum_.textWidth()));
  dayNum_.moveTo(std::round(kDayNum.right() - dayNum_.width()),
                 std::round(kDayNum.center().y() - dayNum_.height() / 2));
  caption_.setText(isOver ? allReceived_ : " Day(s)");
  layTextBlock(caption_, kCaption);
}

}  // namespace gamecheckin
