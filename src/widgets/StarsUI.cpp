/*
 * Lines up all five stars once and then only switches their visibility, so counts below 0 or above
 * 5 do no harm.
 */
#include "widgets/StarsUI.h"

StarsUI::StarsUI(const QString& package, const QString& star, double gap) {
  ignoreTouches();
  double x = 0;
  for (Picture& picture : stars_) {
    picture.show(package, star);
    picture.moveTo(x, 0);
    x += picture.width() + gap;
    add(picture);
  }
  show(0);
}

void StarsUI::show(int count) {
  for (int i = 0; i < int(stars_.size()); ++i) stars_[i].setVisible(i < count);
}
