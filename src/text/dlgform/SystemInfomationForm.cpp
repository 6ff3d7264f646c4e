/*
 * Shows a line of text under a loading animation in the middle of the screen. The animation runs
 * from the first message until the form is removed.
 */
#include "text/dlgform/SystemInfomationForm.h"

#include "common/ApplicationConst.h"

namespace {
constexpr double kTextBelow = 20;
constexpr double kTextHeight = 38;
}  // namespace

SystemInfomationForm::SystemInfomationForm()
    : message_({.size = 26, .align = TextStyle::Align::Center}, ApplicationConst::SCREEN_WIDTH, kTextHeight) {
  add(shade_);
  add(loadingMV_);
  const QRectF picture = loadingMV_.bounds();
  // The picture need not start at its own origin, so the centre of its bounds is subtracted.
  loadingMV_.moveTo(ApplicationConst::SCREEN_WIDTH / 2 - picture.center().x(),
                    ApplicationConst::SCREEN_HEIGHT / 2 - picture.center().y());
  loadingMV_.stopAt(1);
  message_.setSingleLine(true);
  message_.moveTo(0, loadingMV_.y() + picture.bottom() + kTextBelow);
  add(message_);
}

void SystemInfomationForm::setMessageText(const QString& message, bool dispatchFlg) {
  // A new text during loading must not throw the animation back to its start.
  if (!loadingMV_.isPlaying()) loadingMV_.playFrom(1);
  message_.setText(message);
  if (dispatchFlg) raise("ShowSystemInfomation");
}

void SystemInfomationForm::removeSystemMessage() {
  loadingMV_.stopAt(1);
  removeFromParent();
}
