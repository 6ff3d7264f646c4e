/*
 * Draws the start-up screen with its progress bar and two lines of text, and takes a tap only
 * after a failure. The bar is a full-width picture seen through a mask whose width follows the
 * progress.
 */
#include "loader/LoaderPane.h"

#include "rules/ApplicationConst.h"
#include "widgets/OnStage.h"

namespace {
constexpr double kMessageTop = 962, kBarTop = 1010, kProgressTop = 1054, kLineHeight = 40;
const TextStyle kStyle{.size = 26, .align = TextStyle::Align::Center, .outline = TextStyle::Outline::Thin};
}  // namespace

LoaderPane::LoaderPane()
    : progress_(kStyle, ApplicationConst::SCREEN_WIDTH, kLineHeight),
      message_(kStyle, ApplicationConst::SCREEN_WIDTH, kLineHeight) {
  // The mask must lie exactly on the fill, so both take the position of the bar's background.
  for (Sprite* part : Sprites{&background_, &fill_, &done_})
    part->moveTo(centredOnStage(background_), kBarTop);
  message_.moveTo(0, kMessageTop);
  progress_.moveTo(0, kProgressTop);

  fill_.setMask(&done_);
  showLoadProgress(0);
  add({village_, background_, done_, fill_, progress_, message_});
  ignoreTouches();
  listen(touch::kClick, this, [this] {
    // Touches are switched off before the event, so a second tap cannot start the step twice.
    ignoreTouches();
    setLoaderProgressText({});
    raise(kTryAgain);
  });
}

void LoaderPane::setLoaderMessageText(const QString& text) { message_.setText(text); }
void LoaderPane::setLoaderProgressText(const QString& text) { progress_.setText(text); }

void LoaderPane::offerToTryAgain() {
  setLoaderProgressText("Touch here to try again.");
  setTakesTouches(true);
}

void LoaderPane::showLoadProgress(double part) {
  done_.clear();
  // A fill 400 wide at 0.25 shows its left 100; values outside 0 to 1 are clamped.
  done_.fillRect({0, 0, std::clamp(part, 0.0, 1.0) * fill_.width(), fill_.height()}, Qt::black);
}
