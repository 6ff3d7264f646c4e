/*
 * Draws one row of the ranking. The constructor fixes the parts that stay in place and sorts out
 * touches, so that just the player part reacts; show() then fills the row and may be called again
 * with other data. Pictures whose size depends on the data go through place(), which centres them
 * anew each time.
 */
#include "matchscore/RankRowUI.h"

#include <cmath>

#include "rules/event/Events.h"
#include "widgets/ButtonUI.h"

namespace matchscore {

namespace {
constexpr double kMiddle = 60, kLevel = 50, kSign = 46, kLevelText = 84, kLevelWidth = 100, kBoxLeft = 108,
                 kBoxTop = 10;
constexpr double kLine = -2;  // in the middle between two rows
constexpr double kOriginalLevel = 520, kStatus = 574;
const PHBPlayerUI::Places kPlayer{.picture = {162, 60}, .words = {222, 20}, .size = 86, .width = 262};

// The width is read right after show(), as it differs from picture to picture. A picture 51 wide
// around 520 starts at 494.5, which is rounded to 495 to keep it on whole pixels.
void place(Picture& picture, const QString& name, double middle, double y = kMiddle) {
  picture.show("matchscore", name);
  picture.moveTo(std::round(middle - picture.width() / 2), std::round(y - picture.height() / 2));
}
}  // namespace

RankRowUI::RankRowUI()
    : levelText_({.size = 22, .bold = true, .align = TextStyle::Align::Center}, kLevelWidth),
      player_(kPlayer) {
  line_.setY(kLine);
  levelText_.moveTo(0, kLevelText);
  box_.moveTo(kBoxLeft, kBoxTop);
  nobody_.moveTo(std::round(kBoxLeft + (box_.width() - nobody_.width()) / 2),
                 std::round(kMiddle - nobody_.height() / 2));
  for (Sprite* part : Sprites{&line_, &level_, &levelText_, &box_, &nobody_, &originalLevel_, &status_}) {
    part->ignoreTouches();
    add(*part);
  }
  add(player_);
  player_.nickName.setTakesTouches(true);
  onSoundingClick(player_.nickName, this, [this] { raise(ShowPersonalInfoDiaEvent({.uid = uid_})); });
}

void RankRowUI::show(const RankRow& row) {
  uid_ = row.uid;
  line_.setVisible(row.level > 0);
  place(level_, row.level > 0 ? QString("Rank%1Pic").arg(row.level) : QString(), kLevel, kSign);
  levelText_.setText(row.level > 0 ? QString("Level %1").arg(row.level) : QString());
  nobody_.setVisible(row.isNobody);
  for (Sprite* part : Sprites{&box_, &player_, &originalLevel_, &status_}) part->setVisible(!row.isNobody);
  // The parts hidden above keep their former contents until a row with a player replaces them.
  if (row.isNobody) return;
  player_.show(row.userpic, row.nickname, QString::number(row.score));
  place(originalLevel_, QString("Number%1Pic").arg(row.originalLevel), kOriginalLevel);
  // From level 5 to level 3 gives -2 and thus DownPic; 0 gives FairPic.
  const int change = row.newLevel - row.originalLevel;
  place(status_, change > 0 ? "UpPic" : change < 0 ? "DownPic" : "FairPic", kStatus);
}

}  // namespace matchscore
