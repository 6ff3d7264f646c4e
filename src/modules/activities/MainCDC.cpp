/*
 * Lays out the page once and makes the buttons and dots when it is first opened. Opening, a click
 * on a button and a touch on a failed picture all lead to showBtnByIndex, which marks the choice
 * and loads its large picture. It keeps the index in selected_, so that a touch can repeat the
 * same request.
 */
#include "activities/MainCDC.h"

#include <algorithm>
#include <cmath>

#include "platform/core/ClassRegistry.h"
#include "rules/ApplicationConst.h"
#include "rules/util/KillActivitiesConstant.h"
#include "widgets/BtnSoundHelper.h"
#include "widgets/ButtonUI.h"
#include "widgets/OnStage.h"

namespace activities {

const EntryClass<MainCDC> kEntry("com.vzk.application.mirbkillactivities.main.MainCDC");

namespace {
constexpr QSizeF kBigImage(658, 542);
// On the page
constexpr QPointF kBigImageMiddle(347, 406), kCloseBtn(635, -10);
constexpr double kDots = 710, kDotStep = 40, kDotsWidth = 640;
constexpr double kButtonsTop = 764, kButtonsHeight = 376;
constexpr double kFoot = 1152;  // just above the tab bar of the main screens
constexpr QPointF kFirstButton(20, 16), kButtonStep(334, 190);
}  // namespace

MainCDC::MainCDC() : bigImage_(kBigImage), buttons_(background_.width(), kButtonsHeight) {
  add(page_);
  page_.moveTo(centredOnStage(background_), centred(background_.height(), ApplicationConst::SCREEN_HEIGHT));
  page_.arrange({{background_, {}},
                 {bigImage_, kBigImageMiddle},
                 {buttons_, {0, kButtonsTop}},
                 {closeBtn_, kCloseBtn}});
  buttons_.setThumb("activities", "Bar1Pic");
  closeBtn_.onClick(this, [this] { close(); });
  bigImage_.listen(touch::kClick, this, [this] {
    if (!bigImage_.hasFailed()) return;
    BtnSoundHelper::playBtnSound();
    showBtnByIndex(selected_);
  });
}

void MainCDC::open(const Event&) {
  // The count is read here, not in the constructor. Once there are buttons they stay, even if the
  // count changes; while it is zero, each opening looks again.
  if (cells_.empty()) makeCells();
  keepUpright(page_, {background_.width() / 2, kFoot});
  buttons_.scrollTo(0);
  showBtnByIndex(0);
}

void MainCDC::makeCells() {
  const int count = KillActivitiesConstant::ACTIVITIES_COUNT;
  // Up to 16 dots stand 40 apart; more share the width of 640, so 20 stand 32 apart. The max keeps
  // a count of zero from dividing.
  const double step = std::min(kDotStep, kDotsWidth / std::max(1, count));
  for (int i = 0; i < count; ++i) {
    // The page and the scroll area refer to these elements, and a deque leaves them in place as it
    // grows. Pictures are numbered from 1, indexes from 0.
    ActivitiesCellUI& cell = cells_.emplace_back(i + 1);
    // Two columns, filled row by row: index 3 lands at 20 + 334 = 354 and 16 + 190 = 206.
    cell.moveTo(kFirstButton.x() + i % 2 * kButtonStep.x(), kFirstButton.y() + i / 2 * kButtonStep.y());
    buttons_.content.add(cell);
    onSoundingClick(cell, this, [this, i] { showBtnByIndex(i); });
    Picture& dot = dots_.emplace_back("activities", "PageNormalBGPic");
    // The row is centred under the large picture: four dots have their middles at 287, 327, 367
    // and 407.
    dot.moveTo(std::round(kBigImageMiddle.x() + (i - (count - 1) / 2.0) * step - dot.width() / 2), kDots);
    dot.ignoreTouches();
    page_.add(dot);
  }
}

void MainCDC::showBtnByIndex(int index) {
  selected_ = index;
  for (int i = 0; i < int(cells_.size()); ++i) {
    cells_[i].setSelected(i == index);
    dots_[i].show("activities", i == index ? "PagePressedBGPic" : "PageNormalBGPic");
  }
  // Without activities even index 0 has no button, and nothing may be loaded.
  if (index >= int(cells_.size())) return;
  // Choosing a button also gives its own small picture another chance.
  cells_[index].loadAgain();
  bigImage_.showBigImage(QString("ActivitiesShowPic%1").arg(index + 1));
}

}  // namespace activities
