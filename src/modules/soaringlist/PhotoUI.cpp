/*
 * Shows a player's photo and, while it is held, the player's figure in a preview lent by the
 * caller. show() clears first, so a figure still held goes from the old preview before the new one
 * is noted.
 */
#include "soaringlist/PhotoUI.h"

#include <algorithm>

#include "rules/ApplicationConst.h"

namespace soaringlist {

static constexpr double kStageMargin = 160;  // half of the preview, so that all of it is on the screen

PhotoUI::PhotoUI(int holdTime) : hold_(*this, holdTime, [this] { showFigure(); }) {
  add(picture_);
  for (const QString& end : {touch::kUp, touch::kLeave}) listen(end, this, &PhotoUI::hideFigure);
}

void PhotoUI::show(const Player& player, HeldFigureUI& preview) {
  clear();
  figure_ = player.userFigure;
  preview_ = &preview;
  picture_.show(player.largePic);
}

void PhotoUI::clear() {
  hold_.stop();
  hideFigure();
  picture_.clear();
}

void PhotoUI::showFigure() {
  isHeld_ = true;
  const QPointF top = preview_->parent()->fromStage(toStage({0, picture_.bounds().top()}));
  // The x stays between 160 and the screen's width less 160.
  preview_->moveTo(std::clamp(top.x(), kStageMargin, ApplicationConst::SCREEN_WIDTH - kStageMargin), top.y());
  preview_->setVisible(true);
  preview_->show(figure_);
}

void PhotoUI::hideFigure() {
  // Touch ends also come without a hold, and clear() may run before any preview is known. The flag
  // keeps such calls away from the shared preview.
  if (!std::exchange(isHeld_, false)) return;
  preview_->clear();
  preview_->setVisible(false);
}

}  // namespace soaringlist
