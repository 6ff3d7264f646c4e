/*
 * Draws one row of the clan list and raises an event with the clan's id when its detail button is
 * clicked. The constructor fixes the places of everything but the mark, and show() can then be
 * called repeatedly, since it sets each changing part anew. The left end of the row holds a medal,
 * a recruitment mark, a number or nothing, depending on rank and recruitlevel.
 */
#include "family/ui/lobby/FamilyCellDiaUI.h"

#include <cmath>

#include "family/Events.h"

namespace family {

namespace {
constexpr double kMarkMiddle = 30, kDetailGap = 10;
constexpr double kName = 64, kNameWidth = 206, kMembers = 280, kMembersWidth = 104, kValue = 404,
                 kValueWidth = 120;
constexpr double kNumWidth = 54;
constexpr int kMedals = 3;
const TextStyle kWords{.size = 26, .bold = true};
}  // namespace

FamilyCellDiaUI::FamilyCellDiaUI()
    : even_({"family", "FamilyCellEvenBG"}),
      odd_({.package = "family", .normal = "FamilyCellOddBG", .pressed = "FamilyCellDownBG"}),
      detailBtn_({"family", "FamilyCellNormalBtn"}),
      name_({.size = 24, .bold = true}, kNameWidth),
      members_(kWords, kMembersWidth),
      value_(kWords, kValueWidth) {
  const double width = even_.width(), middle = even_.height() / 2;
  const std::pair<Sprite*, double> parts[] = {
      {&even_, 0},           {&odd_, 0},        {&name_, kName},
      {&members_, kMembers}, {&value_, kValue}, {&detailBtn_, width - detailBtn_.width() - kDetailGap}};
  name_.setText("0");  // gives all lines their height
  const double lineHeight = name_.height();
  for (const auto& [part, x] : parts) {
    // Lines are centred by the height measured above, as members_ and value_ hold no text yet;
    // other parts use their own height. Rounding keeps them on whole pixels.
    const bool isLine = dynamic_cast<LineUI*>(part);
    part->moveTo(x, std::round(middle - (isLine ? lineHeight : part->height()) / 2));
    add(*part);
  }
  num_.moveTo(kMarkMiddle, middle);
  mark_.ignoreTouches();
  // Added last, so that mark and number lie above both backgrounds.
  add({mark_, num_});
  detailBtn_.onClick(this, [this] { raise(ClickDetailBtnFunEvent({.familyId = familyId_})); });
}

void FamilyCellDiaUI::show(const FamilyCell& cell) {
  familyId_ = cell.familyId;
  even_.setVisible(!cell.isOdd);
  odd_.setVisible(cell.isOdd);
  name_.setText(cell.name);
  members_.setText(cell.members);
  value_.setText(cell.value);

  const bool hasMedal = cell.num >= 1 && cell.num <= kMedals;
  const bool isWanted = cell.recruitlevel == "1" || cell.recruitlevel == "2";
  // A medal goes before a recruitment mark: num 2 shows FamilyRankNum2Icon whatever the level,
  // while num 0 with level "1" shows RecruitLevel1Icon. An empty name stands for no mark.
  mark_.show("family", hasMedal   ? QString("FamilyRankNum%1Icon").arg(cell.num)
                       : isWanted ? QString("RecruitLevel%1Icon").arg(cell.recruitlevel)
                                  : QString());
  // Has to follow show(), because the width and height depend on the picture just chosen.
  mark_.moveTo(std::round(kMarkMiddle - mark_.width() / 2), centred(mark_.height(), even_.height()));
  // Ranks 1 to 3 already have their medal and 0 means no rank, so these pass -1 and only ranks
  // from 4 on appear as digits.
  num_.show(hasMedal || cell.num <= 0 ? -1 : cell.num);
  // Shrinks long numbers to 54 but never enlarges short ones: 108 wide gives 0.5, and 30 wide
  // stays at 1. The inner bound of 1.0 avoids dividing by zero when there are no digits.
  num_.setScale(std::min(1.0, kNumWidth / std::max(1.0, num_.bounds().width())));
}

}  // namespace family
