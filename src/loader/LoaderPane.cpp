#include "loader/LoaderPane.h"

#include <cmath>

#include "common/ApplicationConst.h"

namespace {
constexpr double kLineHeight = 40;
constexpr double kProgressBelowPicture = 8;
const TextStyle kStyle{.size = 26, .align = TextStyle::Align::Center};
}  // namespace

LoaderPane::LoaderPane()
    : progress_(kStyle, ApplicationConst::SCREEN_WIDTH, kLineHeight),
      message_(kStyle, ApplicationConst::SCREEN_WIDTH, kLineHeight) {
  const double left = std::round((ApplicationConst::SCREEN_WIDTH - background_.width()) / 2);
  const double height = background_.height() + kProgressBelowPicture + 2 * kLineHeight;
  const double top = std::round((ApplicationConst::SCREEN_HEIGHT - height) / 2);
  for (Sprite* part :
       {static_cast<Sprite*>(&background_), static_cast<Sprite*>(&fill_), static_cast<Sprite*>(&done_)})
    part->moveTo(left, top);
  progress_.moveTo(0, top + background_.height() + kProgressBelowPicture);
  message_.moveTo(0, progress_.y() + kLineHeight);

  fill_.setMask(&done_);
  showLoadProgress(0);
  for (Sprite* part :
       std::initializer_list<Sprite*>{&shade_, &background_, &done_, &fill_, &progress_, &message_})
    add(*part);
  setChildrenTakeTouches(false);
}

void LoaderPane::setLoaderMessageText(const QString& text) { message_.setText(text); }
void LoaderPane::setLoaderProgressText(const QString& text) { progress_.setText(text); }

void LoaderPane::showLoadProgress(double part) {
  done_.clear();
  done_.fillRect({0, 0, std::clamp(part, 0.0, 1.0) * fill_.width(), fill_.height()}, Qt::black);
}
