/*
 * Builds the frame of a dialog and keeps track of the room left for its text. The constructor
 * places shade, background, icon and title. free_ starts at the lower margin, moves up when a
 * button is placed and goes back when one is cleared. layMessage reads it, so buttons have to be
 * placed before the text is laid.
 */
#include "widgets/DialogUI.h"

#include <cmath>

#include "widgets/OnStage.h"
#include "widgets/TextBlock.h"

namespace {
constexpr double kTitleGap = 8;
constexpr double kTitleMiddle = 40;  // below the background's top
constexpr double kTitleBottom = 86;
constexpr double kMargin = 28;
constexpr double kGap = 8;         // between a message and the buttons below it
constexpr double kSmallest = 0.5;  // of its letters, where many are to fit
constexpr double kCloseStandsOut = 10;
}  // namespace

DialogUI::DialogUI(const Look& look)
    : background_(look.package, look.background),
      icon_(look.package, look.icon),
      title_({.size = look.titleSize, .bold = true}),
      closeBtn_(!look.close.normal.isEmpty() ? look.close
                                             : ButtonPictures{look.package, "CloseBtnPic", Hover::Pressed}) {
  closeBtn_.onClick(this, &DialogUI::close);
  shade_.setAlpha(look.shade);
  add(shade_);
  background_.moveTo(centredOnStage(background_), std::round(look.middle - background_.height() / 2));
  add(background_);
  // Set before the return below, since a dialog without a title needs it for its messages too.
  free_ = background_.y() + background_.height() - kMargin;
  if (look.title.isEmpty()) return;

  title_.setText(look.title);
  // Icon and title are centred as one block: with an icon of 40 and a title of 152 it is 200 wide,
  // so on a background 600 wide at x 100 the icon stands at 300 and the title at 348.
  const double width = icon_.width() + kTitleGap + title_.width();
  const double left = background_.x() + (background_.width() - width) / 2;
  const double middle = background_.y() + kTitleMiddle;
  icon_.moveTo(std::round(left), std::round(middle - icon_.height() / 2));
  title_.moveTo(std::round(left + icon_.width() + kTitleGap), std::round(middle - title_.height() / 2));
  for (Sprite* part : {static_cast<Sprite*>(&icon_), static_cast<Sprite*>(&title_)}) {
    part->ignoreTouches();
    add(*part);
  }
}

void DialogUI::layMessage(TextField& message, TextStyle::Align lines) {
  const double top = background_.y() + kTitleBottom;
  const double left = background_.x() + (background_.width() - message.width()) / 2;
  layTextBlock(message, {left, top, message.width(), free_ - top}, kSmallest, lines);
  message.ignoreTouches();
  add(message);
}

void DialogUI::placeAtBottom(Sprite& sprite, double above) {
  sprite.moveTo(std::round(background_.x() + (background_.width() - sprite.width()) / 2),
                std::round(background_.y() + background_.height() - sprite.height() - above));
  add(sprite);
  // With a background from 100 to 500, a button 60 high and 28 above the edge stands at 412, and
  // the text may reach down to 404.
  free_ = sprite.y() - kGap;
}

void DialogUI::clearBottom(Sprite& sprite) {
  remove(sprite);
  free_ = background_.y() + background_.height() - kMargin;
}

void DialogUI::addCloseButton() {
  closeBtn_.moveTo(background_.x() + background_.width() - closeBtn_.width() + kCloseStandsOut,
                   background_.y() - kCloseStandsOut);
  add(closeBtn_);
}
