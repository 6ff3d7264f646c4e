/*
 * Moves a content taller than its box by finger, wheel and free run. All of them work on position_
 * and velocity_; place() then puts the content there, lets arrange() fill what is in sight and
 * fits the thumb. A timer calls moveOn(), which carries on the run, pulls the content back from
 * beyond its ends and fades the thumb, and stops once the thumb is gone. The stage's root is
 * listened to only from touchDown() to letGo().
 */
#include "platform/view/ScrollArea.h"

#include <algorithm>
#include <cmath>

#include "platform/view/Stage.h"

namespace {
constexpr double kTap = 20;          // a finger that moves no further does not scroll
constexpr int kFrame = 16;           // milliseconds
constexpr double kRunOut = 350;      // after this time a free run has lost most of its speed
constexpr double kSlowest = 0.02;    // units a millisecond
constexpr double kGiveWay = 0.4;     // beyond the ends the content follows the finger only so far
constexpr double kReturn = 70;       // milliseconds
constexpr int kHeld = 80;            // a finger that rested so long before it went up throws nothing
constexpr qint64 kShortestMove = 8;  // moves that arrive together were not made at once
constexpr double kWheelStep = 160;
constexpr int kThumbStays = 600, kThumbFades = 300;
constexpr double kThumbMargin = 4, kShortestThumb = 60;
constexpr double kThumbHead = 5, kThumbMiddle = 15;  // only the middle of the thumb stretches
}  // namespace

ScrollArea::ScrollArea(double width, double height)
    : width_(width), height_(height), frame_([this] { moveOn(); }) {
  add(content);
  add(thumb_);
  thumb_.ignoreTouches();
  thumb_.setAlpha(0);
  listen(touch::kDown, this, &ScrollArea::touchDown);
  listen(touch::kWheel, this, &ScrollArea::turnWheel);
  listen(kCameOnScreen, this, &ScrollArea::run);  // shows that there is more
  // letGo() may start the timer for a run that is left; scrollTo() then ends that run and brings
  // the content back within its ends.
  listen(kWentOffScreen, this, [this] {
    letGo();
    scrollTo(position_);
  });
}

void ScrollArea::setBox(double width, double height) {
  width_ = width;
  height_ = height;
  changed();
  scrollTo(position_);
}

void ScrollArea::setThumb(const QString& package, const QString& name) { thumb_.picture.show(package, name); }

double ScrollArea::end() const { return std::max(0.0, contentHeight() - height_); }
bool ScrollArea::isBeyondEnds() const { return position_ < 0 || position_ > end(); }

void ScrollArea::scrollTo(double position) {
  velocity_ = 0;
  position_ = position;
  do {
    position_ = std::clamp(position_, 0.0, end());
    place();
  } while (position_ > end());  // what comes into sight may turn out lower than expected
}

void ScrollArea::scrollToEnd() {
  scrollTo(end());
  while (position_ < end()) scrollTo(end());  // what comes into sight may turn out higher than expected
}

// Does not call place(), so arrange() can use it in the middle of its work without starting over.
void ScrollArea::shift(double height) {
  position_ += height;
  content.setY(-position_);
}

// In motion the speed is kept and the content may stay beyond its ends; at rest scrollTo() brings
// it back within them.
void ScrollArea::contentChanged() { isTouched() || velocity_ != 0 ? place() : scrollTo(position_); }

// The height is asked for after arrange(), which may change it. A box of 600 over a content of
// 2400 gives a thumb of 600 * 600 / 2400 = 150.
void ScrollArea::place() {
  content.setY(-position_);
  arrange();
  const double whole = std::max(contentHeight(), height_);
  thumb_.setVisible(whole > height_);
  thumb_.setLength(height_ * height_ / whole);
  const double way = height_ - 2 * kThumbMargin - thumb_.height();
  thumb_.moveTo(width_ - thumb_.width() - kThumbMargin,
                kThumbMargin + way * std::clamp(position_ / std::max(end(), 1.0), 0.0, 1.0));
}

void ScrollArea::touchDown(const TouchEvent& event) {
  if (finger_ >= 0 || !stage()) return;
  finger_ = event.id;
  touched_ = fromStage(event.stage).y();
  touchedAt_ = event.time;
  // Asked before the speed is cleared: a finger that catches a moving content drags it at once,
  // without first going beyond kTap.
  dragging_ = isScrolling();
  velocity_ = 0;
  if (dragging_) stage()->dragBegins(finger_);
  stage()->root.listen(touch::kMove, this, &ScrollArea::touchMove);
  stage()->root.listen(touch::kUp, this, &ScrollArea::touchUp);
}

void ScrollArea::touchMove(const TouchEvent& event) {
  if (event.id != finger_ || !stage()) return;
  const double point = fromStage(event.stage).y();
  const double way = touched_ - point;
  // touched_ stays as it was, so slow small moves add up until they pass kTap.
  if (!dragging_ && std::abs(way) <= kTap) return;
  touched_ = point;
  const double time = static_cast<double>(std::max(event.time - touchedAt_, kShortestMove));
  touchedAt_ = event.time;
  if (!dragging_) {  // begins here, so that nothing jumps
    dragging_ = true;
    stage()->dragBegins(finger_);
    return;
  }
  // Averaged, so that one uneven move does not decide the throw: from rest, 16 units in 16 ms give
  // 0.5, and the same again 0.75.
  velocity_ = 0.5 * velocity_ + 0.5 * way / time;
  position_ += isBeyondEnds() ? kGiveWay * way : way;
  place();
  run();
}

void ScrollArea::touchUp(const TouchEvent& event) {
  if (event.id != finger_) return;
  if (event.time - touchedAt_ > kHeld) velocity_ = 0;
  letGo();
}

// dragging_ has to be cleared, or moveOn() would not carry on the motion that is left.
void ScrollArea::letGo() {
  finger_ = -1;
  dragging_ = false;
  if (isScrolling()) run();
  if (!stage()) return;
  stage()->root.unlisten(touch::kMove, this);
  stage()->root.unlisten(touch::kUp, this);
}

void ScrollArea::turnWheel(const TouchEvent& event) {
  // The speed fades over kRunOut, so a step of 1 adds 160 / 350 = 0.46 units a millisecond and
  // runs about 160 units in all. Steps in quick succession add up.
  velocity_ -= event.wheel * kWheelStep / kRunOut;
  run();
}

void ScrollArea::run() {
  lastMove_ = Clock::now();
  if (frame_.isRunning()) return;
  // Only for a timer that stood still, or the first frame would count the whole rest as time in
  // motion.
  lastFrame_ = lastMove_;
  frame_.every(kFrame);
}

void ScrollArea::moveOn() {
  const qint64 now = Clock::now();
  // After a stall the content goes on as if at most 100 ms had passed, instead of leaping.
  const double time = static_cast<double>(std::min<qint64>(now - lastFrame_, 100));
  lastFrame_ = now;
  if (isScrolling() && !dragging_) {
    lastMove_ = now;
    position_ += velocity_ * time;
    const double edge = std::clamp(position_, 0.0, end()), beyond = position_ - edge;
    velocity_ *= std::exp(-time / (beyond == 0 ? kRunOut : kReturn));
    if (std::abs(velocity_) < kSlowest) velocity_ = 0;
    // Within the ends `beyond` is 0 and nothing changes here. From 30 units beyond, a frame of 16
    // ms leaves 30 * exp(-16 / 70), about 24; the last half unit is dropped once the speed is 0.
    position_ = std::abs(beyond) < 0.5 && velocity_ == 0 ? edge : edge + beyond * std::exp(-time / kReturn);
    place();
  }
  // Negative for the first 600 ms after the last move, 0.5 after 750 and 1 after 900, when the
  // thumb is gone and the timer can stop.
  const double faded = double(now - lastMove_ - kThumbStays) / kThumbFades;
  thumb_.setAlpha(dragging_ ? 1 : 1 - faded);
  if (thumb_.alpha() == 0) frame_.stop();
}

void ScrollArea::Thumb::setLength(double length) {
  length = std::max(length, kShortestThumb);
  if (length == length_) return;
  length_ = length;
  changed();
}

void ScrollArea::Thumb::draw(Canvas& canvas) {
  // The tail is what the picture has below its first 20 units. With a picture of 25 and a length
  // of 150, the middle stretches from 15 to 140.
  const double tail = picture.height() - kThumbHead - kThumbMiddle;
  const struct {
    double from, height, at, length;
  } slices[] = {{0, kThumbHead, 0, kThumbHead},
                {kThumbHead, kThumbMiddle, kThumbHead, length_ - kThumbHead - tail},
                {kThumbHead + kThumbMiddle, tail, length_ - tail, tail}};
  for (const auto& [from, height, at, length] : slices) {
    if (height <= 0 || length <= 0) continue;
    canvas.painter.save();
    // Set before the scaling, in the thumb's own units: the whole picture is painted for each
    // slice, and only this strip of it may show.
    canvas.painter.setClipRect(QRectF(0, at, picture.width(), length), Qt::IntersectClip);
    canvas.painter.translate(0, at);
    canvas.painter.scale(1, length / height);
    canvas.painter.translate(0, -from);
    picture.paint(canvas.painter);
    canvas.painter.restore();
  }
}
