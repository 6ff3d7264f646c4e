/*
 * Scrolls one body sideways behind a mask. Its x runs from 0 down to -hiddenWidth(). On "PC" the
 * wheel moves position_, the target that ease() approaches frame by frame; elsewhere a finger
 * drags the body directly. Both go through setOffset(), which moves the bar along.
 */
#include "text/ui/shop/ScrollBarToolCrosswise.h"

#include <algorithm>
#include <cmath>

#include "platform/view/Stage.h"
#include "rules/ApplicationConst.h"

namespace {
constexpr double kSmallestWidth = 15;
constexpr double kBarWidth = 50, kBarHeight = 6;
constexpr double kDragStep = 5;     // shorter moves add up first
constexpr double kWheelStep = 0.1;  // of the range, for three notches
constexpr double kEasing = 0.1;     // of the way, each frame
constexpr double kArrived = 0.5;
}  // namespace

ScrollBarToolCrosswise::ScrollBarToolCrosswise(double scrollWidth, double scrollHeight, QColor barColor)
    : width_(std::max(scrollWidth, kSmallestWidth)),
      height_(scrollHeight),
      catcher_(width_, height_),
      cover_(width_, height_),
      clip_(width_, height_, Qt::black),
      bar_(barColor, kBarWidth, kBarHeight, ScrollBarUI::Horizontal),
      easing_([this] { ease(); }) {
  catcher_.setAlpha(0);
  cover_.setAlpha(0);
  add({catcher_, clip_, cartBody_});
  cartBody_.setMask(&clip_);
  bar_.setY(height_ - kBarHeight);
  bar_.setVisible(false);
  bar_.ignoreTouches();
  add(bar_);
  listen(touch::kDown, this, &ScrollBarToolCrosswise::touchBegin);
  listen(touch::kMove, this, &ScrollBarToolCrosswise::touchMove);
  listen(touch::kWheel, this, &ScrollBarToolCrosswise::turnWheel);
}

// Forgets a drag still going on with the former body, then starts the new one at its left end.
void ScrollBarToolCrosswise::setCartBody(Sprite& body) {
  touchId_ = -1;
  remove(cover_);
  cartBody_.removeAll();
  cartBody_.add(body);
  setPosition(0);
  resetSkins();
}

void ScrollBarToolCrosswise::removeCartBody() {
  easing_.stop();  // there is nothing left to move
  cartBody_.removeAll();
  bar_.setVisible(false);
}

Sprite* ScrollBarToolCrosswise::getCartBody() const {
  return cartBody_.children().empty() ? nullptr : cartBody_.children().front();
}

// Can be negative: in a view 600 wide, a body of 900 gives 300 and one of 400 gives -200. Callers
// scroll only when it is above 0.
double ScrollBarToolCrosswise::hiddenWidth() const {
  return cartBody_.children().empty() ? 0 : cartBody_.width() - width_;
}

void ScrollBarToolCrosswise::resetSkins() {
  if (hiddenWidth() > 0) {
    // The bar takes the visible share of the view: 600 of 900 makes it 400 wide. The next line
    // pulls back a body that has become shorter, so that no gap opens at its right.
    bar_.resetBarWidth(width_ / cartBody_.width() * width_);
    cartBody_.setX(std::max(cartBody_.x(), -hiddenWidth()));
  } else {
    setPosition(0);
  }
}

// 0 is the left end and 1 the right: 0.5 with 300 hidden puts the body at -150. Easing stops
// first, or it would go on moving the body.
void ScrollBarToolCrosswise::setPosition(double value) {
  easing_.stop();
  bar_.setVisible(false);
  position_ = std::clamp(value, 0.0, 1.0);
  cartBody_.setX(-std::max(hiddenWidth(), 0.0) * position_);
}

void ScrollBarToolCrosswise::setOffset(double offset) {
  cartBody_.setX(offset);
  bar_.setVisible(true);
  // hiddenWidth() must be above 0 here. At -150 of 300, a bar of 400 in a view of 600 stands at
  // 100, half of its free way.
  bar_.setX((width_ - bar_.width()) * offset / -hiddenWidth());
}

void ScrollBarToolCrosswise::touchBegin(const TouchEvent& event) {
  if (ApplicationConst::RUN_MOBILE_OS == "PC" || hiddenWidth() <= 0) return;
  touchId_ = event.id;
  lastX_ = fromStage(event.stage).x();
  // Heard on the root, so that letting go outside the view also ends the drag.
  stage()->root.listen(touch::kUp, this, &ScrollBarToolCrosswise::touchEnd);
}

void ScrollBarToolCrosswise::touchMove(const TouchEvent& event) {
  const double x = fromStage(event.stage).x();
  const double moved = x - lastX_;
  if (event.id != touchId_ || hiddenWidth() <= 0 || std::abs(moved) <= kDragStep) return;
  // The cover comes with the first real move, not with the touch, so a plain tap does not bring it
  // in.
  add(cover_);
  setOffset(std::clamp(cartBody_.x() + moved, -hiddenWidth(), 0.0));
  lastX_ = x;
}

void ScrollBarToolCrosswise::touchEnd(const TouchEvent& event) {
  if (event.id != touchId_) return;
  touchId_ = -1;
  bar_.setVisible(false);
  remove(cover_);
}

void ScrollBarToolCrosswise::turnWheel(const TouchEvent& event) {
  if (ApplicationConst::RUN_MOBILE_OS != "PC" || hiddenWidth() <= 0) return;
  // A wheel value of -3 moves the position from 0.2 to 0.3. Turning further during the easing just
  // shifts its target.
  position_ = std::clamp(position_ - event.wheel / 3 * kWheelStep, 0.0, 1.0);
  if (!easing_.isRunning()) easing_.everyFrame();
}

void ScrollBarToolCrosswise::ease() {
  const double target = -hiddenWidth() * position_;
  const double offset = cartBody_.x() + (target - cartBody_.x()) * kEasing;
  // A tenth of the remaining way, 30 of 300 and then 27, would not quite get there, so the last
  // half unit is taken in one step.
  const bool arrived = std::abs(target - offset) <= kArrived;
  setOffset(arrived ? target : offset);
  if (!arrived) return;
  easing_.stop();
  bar_.setVisible(false);
}
