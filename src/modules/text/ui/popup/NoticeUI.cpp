/*
 * Splits a list into items, gives each to the shared letters with a callback that fills this same
 * card, and counts frames while the card is on screen until step says that it is over.
 */
#include "text/ui/popup/NoticeUI.h"

#include "widgets/PublicCommonUICollection.h"

static constexpr int kLongest = 1000;  // whatever a server sends

NoticeUI::NoticeUI()
    : frames_([this] {
        if (!step(++frame_)) removeFromParent();
      }) {
  ignoreTouches();
  listen(kCameOnScreen, this, [this] {
    // The counter still holds the last frame of the run before, so a card that comes back starts
    // again from 0.
    step(frame_ = 0);
    frames_.everyFrame();
  });
  listen(kWentOffScreen, this, [this] { frames_.stop(); });
}

void NoticeUI::show(const QString& list) {
  for (QString item : list.split(',', Qt::SkipEmptyParts)) {
    item.truncate(kLongest);
    PublicCommonUICollection::showLetter(
        {.form = this, .kind = Letters::Passing, .text = item, .write = [=, this] { fill(item); }});
  }
}
