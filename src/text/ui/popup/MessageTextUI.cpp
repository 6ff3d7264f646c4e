/*
 * Shows a short message that fades in while rising, rests, then rises on and fades out. Two timers
 * take turns: frames_ drives the movement and staying_ the rest between its halves.
 */
#include "text/ui/popup/MessageTextUI.h"

#include <cmath>

#include "common/ApplicationConst.h"

namespace {
constexpr double kWidth = 715;
constexpr int kStayTime = 2000;
constexpr int kFadeFrames = 10;
constexpr double kRise = 2;  // a frame
}  // namespace

MessageTextUI::MessageTextUI()
    : text_({.size = 30, .color = QColor(0xFFCC33), .outline = TextStyle::Outline::Soft}, kWidth),
      staying_([this] { frames_.everyFrame(); }) {
  ignoreTouches();
  add(text_);
}

void MessageTextUI::setMessage(const QString& msg) {
  text_.setText(msg);
  TextStyle style = text_.style();
  // One line is centred in the full width; several are set left, and the block is centred by its
  // real width.
  style.align = text_.lineCount() > 1 ? TextStyle::Align::Left : TextStyle::Align::Center;
  text_.setStyle(style);
  const double width = text_.lineCount() > 1 ? text_.textWidth() : kWidth;
  startY_ = std::round((ApplicationConst::SCREEN_HEIGHT - text_.textHeight()) / 2);
  moveTo(std::round((ApplicationConst::SCREEN_WIDTH - width) / 2), startY_);
  setAlpha(0);
  frame_ = 0;
  // A rest left over from the previous message must not run into this one.
  staying_.stop();
  frames_.everyFrame();
}

void MessageTextUI::rise() {
  ++frame_;
  setY(startY_ - kRise * frame_);
  // Frame 4 gives 0.4, frame 10 gives 1, frame 13 gives 0.7 and frame 20 gives 0.
  setAlpha((frame_ <= kFadeFrames ? frame_ : 2 * kFadeFrames - frame_) / double(kFadeFrames));
  if (frame_ == kFadeFrames) {
    frames_.stop();
    staying_.once(kStayTime);
  } else if (frame_ == 2 * kFadeFrames) {
    frames_.stop();
    removeFromParent();
    raise("MessageShowCompleteEvent");
  }
}
