/*
 * Builds the waiting form around its animation, which sits in the middle of the screen while text
 * and plate are measured from it. setMessageText() may be called again while the form shows: it
 * changes the text and redraws the plate without a new fade. removeSystemMessage() stops the
 * animation and the fade before the form leaves.
 */
#include "widgets/SystemInfomationForm.h"

#include "rules/ApplicationConst.h"

namespace {
constexpr double kShade = 0.5;
constexpr double kFadeIn = 0.2;  // a frame; what answers at once makes nothing flicker
constexpr double kTextBelow = 20;
constexpr double kTextHeight = 38;
constexpr double kPadding = 40, kLeastWidth = 280, kRound = 28, kEdge = 3;
const QColor kPlate(0x20235A), kPlateEdge(0x5357B0);
}  // namespace

SystemInfomationForm::SystemInfomationForm()
    : message_({.size = 26, .align = TextStyle::Align::Center}, ApplicationConst::SCREEN_WIDTH, kTextHeight),
      fading_([this] {
        setAlpha(alpha() + kFadeIn);
        if (alpha() == 1) fading_.stop();
      }) {
  shade_.setAlpha(kShade);
  message_.setSingleLine(true);
  add({shade_, plate_, message_});
}

void SystemInfomationForm::setMessageText(const QString& message, bool dispatchFlg) {
  if (!loadingMV_) {
    loadingMV_ = std::make_unique<Clip>("LoadingMV");
    const QPointF middle = loadingMV_->bounds().center();
    loadingMV_->moveTo(ApplicationConst::SCREEN_WIDTH / 2 - middle.x(),
                       ApplicationConst::SCREEN_HEIGHT / 2 - middle.y());
    add(*loadingMV_);
  }
  if (!loadingMV_->isPlaying()) loadingMV_->playFrom(1);
  message_.setText(message);
  // Starts from unseen only when the form is not up yet. This also resets an alpha left halfway by
  // a removal during the fade.
  if (!isOnScreen()) {
    setAlpha(0);
    fading_.everyFrame();
  }

  const QRectF lantern = loadingMV_->bounds().translated(loadingMV_->x(), loadingMV_->y());
  message_.setY(lantern.bottom() + kTextBelow);
  const double width = std::max(message_.textWidth() + 2 * kPadding, kLeastWidth);
  // With the animation from 600 to 700, the text begins at 720 and the foot is 758; the plate then
  // runs from 560 to 798. An empty message leaves the foot at 700.
  const double foot = message.isEmpty() ? lantern.bottom() : message_.y() + kTextHeight;
  const QRectF plate((ApplicationConst::SCREEN_WIDTH - width) / 2, lantern.top() - kPadding, width,
                     foot - lantern.top() + 2 * kPadding);
  plate_.clear();
  plate_.fillRoundRect(plate, kRound, kPlateEdge);
  // The smaller plate covers all but a rim of 3, and its radius of 25 keeps that rim even round
  // the corners.
  plate_.fillRoundRect(plate.adjusted(kEdge, kEdge, -kEdge, -kEdge), kRound - kEdge, kPlate);
  if (dispatchFlg) raise("ShowSystemInfomation");
}

void SystemInfomationForm::removeSystemMessage() {
  if (loadingMV_) loadingMV_->stopAt(1);
  fading_.stop();
  removeFromParent();
}
