/*
 * Draws one row of a ranking list and borrows the shared preview figure while the row is held.
 * show() fills the cell, a hold brings the preview, and letting go or leaving puts it away. The
 * visibility of over_ records whether this cell has the preview, so outBtn() does nothing for a
 * cell that never took it.
 */
#include "text/ui/ranking/PHBCellUI.h"

#include <cmath>

#include "widgets/BtnSoundHelper.h"

namespace {
constexpr double kMiddle = 62, kPlaceX = 62, kPictureX = 176, kWordsX = 240, kWordsY = 20;
constexpr double kPreviewX = 176, kPreviewY = 8;
const char* const kCrowns[] = {"PHBGoldCrownPic", "PHBSilverCrownPic", "PHBCopperCrownPic"};
}  // namespace

PHBCellUI::PHBCellUI() : player_({.picture = {kPictureX, kMiddle}, .words = {kWordsX, kWordsY}}) {
  for (Sprite* part : Sprites{&crown_, &over_}) part->ignoreTouches();
  place_.moveTo(kPlaceX, kMiddle);
  over_.setVisible(false);
  add({background_, player_, crown_, place_, over_});
  for (const QString& end : {touch::kUp, touch::kLeave}) listen(end, this, &PHBCellUI::outBtn);
}

void PHBCellUI::show(const PHBRow& row) {
  row_ = row;
  // Cells are refilled with other players, so a pending hold or an open preview of the former one
  // must end first.
  hold_.stop();
  outBtn();
  background_.show("text", row.background);
  const PHBEntity& player = row.player;
  player_.show(player.largepic, player.nickName, QString::number(player.paihangvalue));
  // Places 0 to 2 get a crown and -1 instead of digits; place 3 shows the number 4.
  const bool hasCrown = row.place < int(std::size(kCrowns));
  crown_.show("text", hasCrown ? kCrowns[row.place] : QString());
  crown_.moveTo(std::round(kPlaceX - crown_.width() / 2), std::round(kMiddle - crown_.height() / 2));
  place_.show(hasCrown ? -1 : row.place + 1);
}

void PHBCellUI::showUserFigure() {
  BtnSoundHelper::playBtnSound();
  over_.setVisible(true);
  // The preview becomes a sibling of the cell, hence the cell's own position in its coordinates.
  parent()->add(*row_.preview);
  row_.preview->moveTo(x() + kPreviewX, y() + kPreviewY);
  row_.preview->show(row_.player.figure);
}

void PHBCellUI::outBtn() {
  if (!over_.isVisible()) return;
  over_.setVisible(false);
  row_.preview->clear();
  row_.preview->removeFromParent();
}
