/*
 * Builds a dialog with a text field, a send button and a clock, all placed from the middle of the
 * screen. The enter key and the button raise the same event, and getInputText gives what was
 * written. The clock does not run by itself: the caller passes each new angle to playTimerMC.
 * begin empties both field and clock for another use.
 */
#include "text/ui/table/YiYanInputDiaUI.h"

#include <cmath>

#include "widgets/OnStage.h"

namespace {
constexpr double kRaised = 100;  // above the middle: the keyboard comes up from below
constexpr double kClockY = 166, kFieldY = 262, kInputHeight = 50, kMargin = 14;
constexpr double kRadius = 50;
constexpr int kLongest = 18;
const QColor kSector(0xE0483E), kFace(0xFFF8E6), kRim(0x9A6643), kText(0xFFE1D2);
}  // namespace

YiYanInputDiaUI::YiYanInputDiaUI()
    : sendBtn_({"text", "YiYanInputDiaSendBtnPic", Hover::Pressed}),
      input_({.size = 30, .color = kText}, field_.width() - sendBtn_.width() - 2 * kMargin, kInputHeight) {
  constexpr double middle = ApplicationConst::SCREEN_WIDTH / 2;
  const double left = std::trunc(middle - background_.width() / 2),
               top = std::trunc((ApplicationConst::SCREEN_HEIGHT - background_.height()) / 2 - kRaised),
               fieldX = std::trunc(middle - field_.width() / 2);
  const auto centre = [](double outer, double inner) { return std::trunc((outer - inner) / 2); };
  background_.moveTo(left, top);
  clock_.moveTo(middle, top + kClockY);
  keepUpright(clock_);
  // Drawn from the centre straight up, 40 long, so that a rotation of 0 is the start of the round.
  hand_.line({}, {0, -kRadius * 0.8}, 7, kRim);
  circle_.moveTo(-circle_.width() / 2, -circle_.height() / 2);
  field_.moveTo(fieldX, top + kFieldY);
  input_.moveTo(fieldX + kMargin, field_.y() + centre(field_.height(), kInputHeight));
  sendBtn_.moveTo(fieldX + field_.width() - sendBtn_.width() - 4,
                  field_.y() + centre(field_.height(), sendBtn_.height()));
  clock_.add({sector_, hand_, circle_});
  add({shade_, background_, clock_, field_, sendBtn_, input_});
  input_.limits.length = kLongest;
  input_.setPlaceholder("Your last words");
  input_.listen(InputField::kEnter, this, [this] { raise("SendYiYanEvent"); });
  sendBtn_.onClick(this, "SendYiYanEvent");
  listen(kCameOnScreen, this, [this] { input_.takeFocus(); });  // time is short
  begin();
}

void YiYanInputDiaUI::begin() {
  input_.setText({});
  playTimerMC(0);
}

// The angle is in degrees and absolute, not a step from the last one. At 90 the hand has made a
// quarter turn and the wedge fills a quarter of the face.
void YiYanInputDiaUI::playTimerMC(double angle) {
  hand_.setRotation(angle);
  // Everything is drawn anew, from the back to the front; without clearing, a smaller angle would
  // leave the old wedge's shapes underneath. The larger circle shows as a rim 6 wide.
  sector_.clear();
  sector_.fillCircle({}, kRadius + 6, kRim);
  sector_.fillCircle({}, kRadius, kFace);
  sector_.fillWedge({}, kRadius, 0, angle, kSector);
}
