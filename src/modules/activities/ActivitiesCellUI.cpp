/*
 * Shows the picture that belongs to the button's number over a common ground, and asks for it
 * again only after a failure.
 */
#include "activities/ActivitiesCellUI.h"

namespace activities {

ActivitiesCellUI::ActivitiesCellUI(int number)
    : name_(QString("ActivitiesBtnPic%1").arg(number)), picture_({ground_.width(), ground_.height()}) {
  // A touch on any part counts as one on the button itself, where the owner listens.
  setChildrenTakeTouches(false);
  picture_.moveTo(ground_.width() / 2, ground_.height() / 2);
  add({ground_, picture_, selected_});
  picture_.showBigImage(name_);
}

void ActivitiesCellUI::loadAgain() {
  if (picture_.hasFailed()) picture_.showBigImage(name_);
}

}  // namespace activities
