/*
 * Draws the rows of a ranking list and shows a player's figure while a row is held. A row gets all
 * it shows through show, which may be called again with another player. The rows share one preview
 * figure, so a row must take it down when the hold ends or its content changes.
 */
#include "text/ui/ranking/PHBCellUI.h"

#include <cmath>

#include "common/ui/BtnSoundHelper.h"
#include "text/entity/UserEntity.h"
#include "text/util/KillGameConst.h"

namespace {
constexpr double kMiddle = 62, kPlaceX = 62, kPictureX = 176, kWordsX = 240, kWordsY = 20, kWidth = 236,
                 kLineStep = 42;
constexpr double kPreviewX = 176, kPreviewY = 8;
const char* const kCrowns[] = {"PHBGoldCrownPic", "PHBSilverCrownPic", "PHBCopperCrownPic"};
}  // namespace

PHBPlayerUI::PHBPlayerUI(QPointF picture, QPointF words)
    : name_({.size = 30, .bold = true}, kWidth),
      value_({.size = 30, .color = QColor(0xFFDF94), .bold = true}, kWidth) {
  ignoreTouches();
  picture_.moveTo(picture.x(), picture.y());
  name_.moveTo(words.x(), words.y());
  value_.moveTo(words.x(), words.y() + kLineStep);
  for (Sprite* part : std::initializer_list<Sprite*>{&picture_, &name_, &value_}) add(*part);
}

void PHBPlayerUI::show(const QString& largePic, const QString& nickName, const QString& value) {
  // A player without a picture gets the standard portrait.
  picture_.load(largePic.isEmpty()
                    ? PublicCommonEntity::myUserEntity->cdnUrl + KillGameConst::NO_PORTRAIT_PATH
                    : largePic);
  name_.setText(nickName);
  value_.setText(value);
}

PHBCellUI::PHBCellUI() : player_({kPictureX, kMiddle}, {kWordsX, kWordsY}) {
  for (Sprite* part : std::initializer_list<Sprite*>{&crown_, &over_}) part->ignoreTouches();
  place_.moveTo(kPlaceX, kMiddle);
  over_.setVisible(false);
  for (Sprite* part : std::initializer_list<Sprite*>{&background_, &player_, &crown_, &place_, &over_})
    add(*part);
  for (const QString& end : {touch::kUp, touch::kLeave}) listen(end, this, &PHBCellUI::outBtn);
}

void PHBCellUI::show(const PHBRow& row) {
  row_ = row;
  // Ends a running hold and takes down a figure still on show, as the row now stands for someone
  // else. row_ is already the new one when outBtn uses its preview, which works because all rows
  // share it.
  hold_.stop();
  outBtn();
  background_.show("text", row.background);
  const PHBEntity& player = row.player;
  player_.show(player.largepic, player.nickName, QString::number(player.paihangvalue));
  // Places count from 0: 0 to 2 get a crown and no number, while place 3 gets no crown and shows
  // 4.
  const bool hasCrown = row.place < int(std::size(kCrowns));
  crown_.show("text", hasCrown ? kCrowns[row.place] : QString());
  crown_.moveTo(std::round(kPlaceX - crown_.width() / 2), std::round(kMiddle - crown_.height() / 2));
  place_.show(hasCrown ? -1 : row.place + 1);
}

void PHBCellUI::showUserFigure() {
  BtnSoundHelper::playBtnSound();
  over_.setVisible(true);
  // The figure is added to the row's parent, not to the row, so its position is the row's own plus
  // an offset.
  parent()->add(*row_.preview);
  row_.preview->moveTo(x() + kPreviewX, y() + kPreviewY);
  row_.preview->show(row_.player.figure);
}

void PHBCellUI::outBtn() {
  // The highlight tells whether this row has the preview up. Without this test a touch that ends
  // early would clear a figure that was never shown, or use the null preview of a row not yet
  // filled.
  if (!over_.isVisible()) return;
  over_.setVisible(false);
  row_.preview->clear();
  row_.preview->removeFromParent();
}
