/*
 * Offers one field of several lines for an application and reports the commit button by name only.
 * The owner therefore calls initTextValue() before showing it and fetches the words with text()
 * when "ClickCommitBtn" arrives.
 */
#include "family/ui/lobby/FamilyApplyRequestUI.h"

namespace family {

namespace {
constexpr QPointF kInput(36, 110);  // in the well of the background
constexpr double kWidth = 566, kHeight = 170;
constexpr int kLongest = 50;
}  // namespace

FamilyApplyRequestUI::FamilyApplyRequestUI()
    : DialogUI({.package = "family", .background = "FamilyApplyRequestBG", .shade = 0.8}),
      input_({.size = 30}, kWidth, kHeight),
      commitBtn_({"family", "FamilyCommitNormalBtn"}) {
  // The field is added to the dialog itself, so the background's corner has to be added to its
  // place.
  input_.moveTo(background_.x() + kInput.x(), background_.y() + kInput.y());
  input_.setSeveralLines(true);
  input_.setPlaceholder("Why do you want to join?");
  input_.limits = {.length = kLongest};
  add(input_);
  placeAtBottom(commitBtn_);
  addCloseButton();
  commitBtn_.onClick(this, "ClickCommitBtn");
}

}  // namespace family
