/*
 * Builds the ground below the clan screens, with the way back and the strip for a pending
 * application. The constructor places everything, but the star of the day and the strip stay off
 * the screen until showFamilyUI() and showPending() add them. The buttons do nothing here beyond
 * raising their events.
 */
#include "family/ui/lobby/FamilyPane.h"

#include "platform/core/ShownText.h"
#include "rules/ApplicationConst.h"
#include "widgets/TextBlock.h"

namespace family {

namespace {
constexpr double kMargin = 10;
constexpr double kPendingTop = 28, kPendingHeight = 90, kPendingWidth = 640;
constexpr double kCancelTop = 138, kSmallest = 0.5;
}  // namespace

FamilyPane::FamilyPane()
    : pendingText_({.size = 30, .bold = true, .align = TextStyle::Align::Center}, kPendingWidth),
      cancelBtn_({"family", "PendingNormalBtn"}) {
  constexpr double width = ApplicationConst::SCREEN_WIDTH, height = ApplicationConst::SCREEN_HEIGHT;
  add(xingKongBG_);
  goBackBtn_.moveTo(width - goBackBtn_.width() - kMargin, kMargin);
  add(goBackBtn_);
  dailyStarUI.moveTo(centred(dailyStarUI.width(), width), height - dailyStarUI.height() - kMargin);

  // The strip is a plain container, so the size of its background is used to centre it. Text and
  // button are then placed from the strip's own corner.
  applyWaitUI_.moveTo(centred(pendingBG_.width(), width), centred(pendingBG_.height(), height));
  cancelBtn_.moveTo(centred(cancelBtn_.width(), pendingBG_.width()), kCancelTop);
  applyWaitUI_.add({pendingBG_, pendingText_, cancelBtn_});

  goBackBtn_.onClick(this, "ClickGoBackBtnEvent");
  cancelBtn_.onClick(this, "ClickJieChuBtnFun");
}

void FamilyPane::showPending(const QString& familyname) {
  // setMarkup() interprets its text, so the clan's name, which players choose, goes through
  // ownWords() first.
  pendingText_.setMarkup("Waiting for " + ownWords(familyname) + " Reply...");
  layTextBlock(pendingText_,
               {(pendingBG_.width() - kPendingWidth) / 2, kPendingTop, kPendingWidth, kPendingHeight},
               kSmallest,
               TextStyle::Align::Center);  // as the button below
  add(applyWaitUI_);
}

}  // namespace family
