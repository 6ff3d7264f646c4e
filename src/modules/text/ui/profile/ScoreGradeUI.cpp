/*
 * Splits the text that GradeCount makes of a score at its underscores, so that the first part
 * picks the badge picture and the last becomes the step written on it.
 */
#include "text/ui/profile/ScoreGradeUI.h"

#include "text/ui/profile/GradeCount.h"

namespace {
constexpr double kStepWidth = 22, kStepHeight = 26;
constexpr QPointF kStepPlace(40, 32);  // at the lower right corner of the shield
}  // namespace

ScoreGradeUI::ScoreGradeUI()
    : step_(
          {.size = 19, .bold = true, .align = TextStyle::Align::Center, .outline = TextStyle::Outline::Thin},
          kStepWidth, kStepHeight) {
  ignoreTouches();
  step_.moveTo(kStepPlace);
  add({grade_, step_});
}

void ScoreGradeUI::show(int score) {
  // A text of "3_2" would give ScoreGradeIcon3Pic with a 2 on it.
  const QStringList gradeAndStep = GradeCount::getGradeAndNum(score).split('_');
  grade_.show("text", "ScoreGradeIcon" + gradeAndStep.first() + "Pic");
  step_.setText(gradeAndStep.last());
}
