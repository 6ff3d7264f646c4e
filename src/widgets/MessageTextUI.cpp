/*
 * Shows one message at a time and drives it by a frame counter: frames 1 to 10 fade it in, a timer
 * holds it, frames 11 to 20 fade it out. setMessage() shows a text at once or, while a question is
 * open, collects it in unread_ for the question's end. show() lays the text out and resets the
 * counter; the frames run only while the sprite is on the screen.
 */
#include "widgets/MessageTextUI.h"

#include "rules/ApplicationConst.h"
#include "widgets/Question.h"
#include "widgets/TextBlock.h"

namespace {
constexpr double kPaddingX = 28, kPaddingY = 16;
// 8 more than the plate's padding, so even under the widest text the plate ends 8 short of the
// screen's edges.
constexpr double kMargin = kPaddingX + 8, kHeight = 600;
const QColor kPlateColor(0x0C, 0x0E, 0x2A, 0xD0);
constexpr int kStayTime = 2000, kLetterTime = 20, kLongestStay = 10'000;
constexpr int kFadeFrames = 10, kFadeTime = 1000 * kFadeFrames / kFramesPerSecond;
constexpr double kRise = 2;  // a frame

// In milliseconds: 50 letters give 2000 + 20 * 50 = 3000, and from 400 letters on the cap of 10000
// holds.
int timeToRead(const QString& msg) {
  return int(std::min<qsizetype>(kStayTime + kLetterTime * msg.size(), kLongestStay));
}
}  // namespace

MessageTextUI::MessageTextUI()
    : text_({
          .size = 30,
          .color = QColor(0xFFCC33),
      }),
      staying_([this] { frames_.everyFrame(); }) {
  ignoreTouches();
  add({plate_, text_});
  listen(kCameOnScreen, this, [this] { frames_.everyFrame(); });
  // Collected texts outlive this only under an open question, whose end still has to show them.
  listen(kWentOffScreen, this, [this] {
    if (!Question::isOpen()) unread_.clear();
    begin();
  });
  Question::all.listen(Question::kWent, this, [this] {
    if (!unread_.isEmpty()) show(unread_.join('\n'));
  });
}

void MessageTextUI::setMessage(const QString& msg) {
  if (Question::isOpen() || !unread_.isEmpty()) {
    // A repeated text moves to the end instead of standing there twice.
    unread_.removeAll(msg);
    unread_ << msg;
  }
  if (!Question::isOpen()) show(unread_.isEmpty() ? msg : unread_.join('\n'));
}

void MessageTextUI::show(const QString& msg) {
  const QString words = QString(msg).replace("\n ", "\n");  // all lines begin below each other
  // Compared after the replacement, as text_ holds the replaced form.
  if (isOnScreen() && text_.text() == words) {
    stayOn();
    return raise("ShowMessageText");
  }
  text_.setText(words);
  layTextBlock(text_, {kMargin, (ApplicationConst::SCREEN_HEIGHT - kHeight) / 2,
                       ApplicationConst::SCREEN_WIDTH - 2 * kMargin, kHeight});
  const double middle = ApplicationConst::SCREEN_WIDTH / 2.0;
  plate_.clear();
  plate_.fillRoundRect({middle - text_.textWidth() / 2 - kPaddingX, text_.y() - kPaddingY,
                        text_.textWidth() + 2 * kPaddingX, text_.textHeight() + 2 * kPaddingY},
                       kPaddingX, kPlateColor);
  begin();
  raise("ShowMessageText");
  if (isOnScreen()) frames_.everyFrame();
}

void MessageTextUI::takeBack(const QString& msg) {
  // Worked out first, because leaving the screen can clear unread_.
  const bool isOneOfSeveral = unread_.removeAll(msg) > 0 && !unread_.isEmpty();
  if (text_.text() == msg) removeFromParent();
  if (isOneOfSeveral && isOnScreen()) show(unread_.join('\n'));
}

void MessageTextUI::begin() {
  moveTo(0, 0);
  setAlpha(0);
  frame_ = 0;
  staying_.stop();
  frames_.stop();
}

// As long as a new one, but without a blink.
void MessageTextUI::stayOn() {
  // The timer may just have fired with no frame counted yet, so the frames are stopped before it
  // starts again.
  if (frame_ == kFadeFrames) {
    frames_.stop();
    staying_.once(kFadeTime + timeToRead(text_.text()));
  }
  // Frame 14 becomes 6: both have alpha 0.6, so the turn doesn't flash.
  frame_ = std::min(frame_, 2 * kFadeFrames - frame_);  // it comes back if it was leaving
}

void MessageTextUI::rise() {
  ++frame_;
  setY(-kRise * frame_);
  setAlpha((frame_ <= kFadeFrames ? frame_ : 2 * kFadeFrames - frame_) / double(kFadeFrames));
  if (frame_ == kFadeFrames) {
    frames_.stop();
    staying_.once(timeToRead(text_.text()));
  } else if (frame_ == 2 * kFadeFrames) {
    frames_.stop();
    removeFromParent();
    raise("MessageShowCompleteEvent");
  }
}
