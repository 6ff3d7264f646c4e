/*
 * Sets an insignia, a plate and digits in a row, and places the digits anew for each level,
 * because their bounds change with the number.
 */
#include "widgets/RankNumberUI.h"

namespace {
constexpr int kHighestLevel = 14;
constexpr double kGap = 6, kInsignia = 40;  // the insignia is that wide and high
}  // namespace

RankNumberUI::RankNumberUI() {
  ignoreTouches();
  plate_.moveTo(kInsignia + kGap, centred(plate_.height(), kInsignia));
  add({insignia_, plate_, digits_});
}

void RankNumberUI::show(int level) {
  const bool hasNumber = level >= 1 && level <= kHighestLevel;
  insignia_.show("text", hasNumber ? QString("Rank%1InsigniaPic").arg(level) : QString());
  digits_.show(hasNumber ? level : -1);
  // Digits needn't begin at their own origin, so their left bound is taken off. With the plate
  // ending at 100 and a left bound of -12, x is 118 and the visible edge lies at 106, one gap
  // behind the plate.
  digits_.moveTo(plate_.x() + plate_.width() + kGap - digits_.bounds().left(), kInsignia / 2);
}
