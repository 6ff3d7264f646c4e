/*
 * Picks diamonds and gold out of a prize string and shows them over the window, or tells them as
 * news when that window isn't on the screen. The names are gathered before this choice, since both
 * ways need them; the layout follows only when the panel is shown. One panel serves many claims,
 * so each call replaces the pictures and the text of the last.
 */
#include "widgets/ReceiveResultUI.h"

#include <cmath>

#include "rules/ApplicationConst.h"
#include "rules/util/Prize.h"
#include "widgets/OnStage.h"
#include "widgets/PublicCommonUICollection.h"

namespace {
// Measured down from kTop, the text has its middle at 526, the pictures have theirs at 688, and
// the button begins at 800.
constexpr double kMiddle = ApplicationConst::SCREEN_WIDTH / 2.0, kTop = 390;
constexpr double kTextWidth = 500, kTextHeight = 100, kTextMiddle = kTop + 136;
constexpr double kPicturesMiddle = kTop + 298, kPicturesGap = 24;
constexpr double kButton = kTop + 410;
}  // namespace

ReceiveResultUI::ReceiveResultUI(const Look& look)
    : look_(look),
      background_(look.package, "ReceiveResultBGPic"),
      diamonds_(look.package, "ReceiveResultGoldBeanPic"),
      gold_(look.package, "ReceiveResultSilverCoinPic"),
      text_({.size = 30, .color = QColor(0xFEF500), .bold = true, .align = TextStyle::Align::Center}),
      okBtn_(look.button) {
  shade_.setAlpha(0.5);
  background_.moveTo(centredOnStage(background_), kTop);
  shine_.moveTo(kMiddle, kPicturesMiddle);
  keepUpright(shine_);
  okBtn_.moveTo(centredOnStage(okBtn_), kButton);
  add({shade_, background_, shine_, pictures_, text_, okBtn_});
  for (Sprite* part : Sprites{&shine_, &pictures_, &text_}) part->ignoreTouches();
  okBtn_.onClick(this, [this] { removeFromParent(); });
}

// Each of the two pictures shows once, whatever the number of prizes.
void ReceiveResultUI::showReceiveResult(const QString& prizes, Sprite& window) {
  pictures_.removeAll();
  QStringList names;
  for (const Prize& prize : Prize::listOf(prizes)) {
    if (prize.kind != Prize::Diamonds && prize.kind != Prize::Gold) continue;
    names << prize.text().toLower();
    // Adds the same member each time, while `names` gets an entry for each prize: two prizes of
    // gold give two texts beside one picture.
    pictures_.add(prize.kind == Prize::Gold ? gold_ : diamonds_);
  }
  if (!window.isOnScreen()) {
    // Other kinds of prizes leave the list empty, and then there is nothing to tell.
    if (!names.isEmpty())
      PublicCommonUICollection::showNews("You have received " + names.join(" and ") + '.');
    return;
  }
  window.add(*this);
  double right = 0;
  // Pictures 100 and 80 wide start at 0 and 124 and make a row of 204. The gap after the last is
  // only in `right`, so it doesn't push the row off the middle.
  for (Sprite* picture : pictures_.children()) {
    picture->setX(right);
    right += picture->width() + kPicturesGap;
  }
  pictures_.moveTo(centredOnStage(pictures_), std::round(kPicturesMiddle - pictures_.height() / 2));
  shine_.setVisible(!names.isEmpty());
  shine_.playFrom(1);

  text_.setText("You have received " + names.join(look_.between) + look_.end);
  text_.setBox(kTextWidth);
  // Shrinks a text that wraps to more lines than the box has room for, but never enlarges one: a
  // height of 125 gives 0.8, one of 60 stays at 1.
  text_.setScale(std::min(1.0, kTextHeight / text_.textHeight()));
  text_.moveTo(centredOnStage(text_), std::round(kTextMiddle - text_.height() / 2));
}
