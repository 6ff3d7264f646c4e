/*
 * Places three marks once, 34 apart, and afterwards only shows or hides them by level; the same
 * level gives the width they take.
 */
#include "widgets/PetGrowthStageUI.h"

namespace {
constexpr double kStep = 34;
}  // namespace

PetGrowthStageUI::PetGrowthStageUI(const QString& package)
    : infant_(package, "ChengzhangStagePic"),
      puberty_(package, "ChengzhangStagePic"),
      adult_(package, "ChengzhangStage3Pic") {
  ignoreTouches();
  double x = 0;
  for (Picture* mark : {&infant_, &puberty_, &adult_}) {  // on one line
    mark->moveTo(x, centred(mark->height(), adult_.height()));
    x += kStep;
    add(*mark);
  }
  // Hides all marks until a level is set.
  setGrowthInfo(0);
}

void PetGrowthStageUI::setGrowthInfo(int level) {
  // A level of 4 thus shows no marks and has no width.
  if (level < 0 || level > 3) level = 0;  // unknown
  level_ = level;
  infant_.setVisible(level >= 1);
  puberty_.setVisible(level >= 2);
  adult_.setVisible(level >= 3);
}

// Level 2 gives 68.
double PetGrowthStageUI::shownWidth() const { return level_ * kStep; }
