/*
 * Plays a purchase chest by chest, driven by a frame timer. openChest() clears the stage and
 * starts the chest clip; from then on step() watches the running clip's frame and moves on when it
 * is far enough. For each prize playPrizeClip() runs and then showPrize() puts the cell in its
 * place, until endChest() stops the timer and offers the buttons. boxIndex_ and giftIndex_ hold
 * the position between frames.
 */
#include "gameluckybox/RewardUI.h"

#include <cmath>

namespace gameluckybox {

namespace {
constexpr double kMiddle = ApplicationConst::SCREEN_WIDTH / 2.0;
constexpr QPointF kChest(kMiddle, 850);
constexpr double kButtons = 1140, kButtonShift = 140;  // of two from the middle
constexpr int kChestOpen = 17;                         // the frame from which on prizes come
constexpr int kCommonPlaced = 12, kRarePlaced = 14;    // the frame on which the prize lies there

// How many prizes stand in a row, from the lowest one up, by their number.
const std::vector<int> kRows[] = {{1}, {2}, {3}, {2, 2}, {3, 2}, {3, 3}, {4, 3}, {4, 4}, {4, 3, 2}};
constexpr double kLowestRow = 530, kRowStep = 140;

// Gives the top left corner of a prize's cell. For prize 5 of 7 the rows are {4, 3}: 5 - 4 leaves
// column 1 of row 1, so x is kMiddle - 0.5 * 143 and y is 530 - 140 = 390. The count has to be
// from 1 to 9 and the prize below it.
QPointF placeOf(size_t prize, size_t count) {
  int row = 0, column = int(prize);
  for (; column >= kRows[count - 1][row]; ++row) column -= kRows[count - 1][row];
  return {kMiddle + (column - kRows[count - 1][row] / 2.0) * ReceiveAwardCellUI::kSize,
          kLowestRow - row * kRowStep};
}
}  // namespace

RewardUI::RewardUI()
    : DialogUI({.package = "gameluckybox", .background = "RewardBGPic", .shade = 0.9, .middle = 560}),
      lastOneConfirmBtn_({"gameluckybox", "RewardConfirmBtnPic"}),
      moreConfirmBtn_({"gameluckybox", "RewardConfirmBtnPic"}),
      skipBtn_({"gameluckybox", "SkipBtnPic"}) {
  background_.ignoreTouches();
  openBoxMC_.moveTo(kChest);
  for (Clip* clip : {&openBoxMC_, &commonGiftMC_, &rareGiftMC_}) {
    clip->ignoreTouches();
    clip->stopAt(1);
  }
  const std::pair<Sprite*, double> buttons[] = {
      {&lastOneConfirmBtn_, 0}, {&moreConfirmBtn_, -kButtonShift}, {&skipBtn_, kButtonShift}};
  for (const auto& [button, shift] : buttons)
    button->moveTo(std::round(kMiddle + shift - button->width() / 2),
                   std::round(kButtons - button->height() / 2));

  moreConfirmBtn_.onClick(this, &RewardUI::openChest);
  lastOneConfirmBtn_.onClick(this, [this] {
    removeAllResultUI();
    raise("CloseRewardUIEvent");
  });
  skipBtn_.onClick(this, [this] {
    removeAllResultUI();
    raise("ShowAllawardUIEvent");
  });
}

// An empty purchase still opens one chest without prizes and ends with the last button.
void RewardUI::showDrawResult(std::vector<Chest> chests) {
  chests_ = std::move(chests);
  boxIndex_ = 0;
  openChest();
}

void RewardUI::removeAllResultUI() {
  frames_.stop();
  for (Clip* clip : {&openBoxMC_, &commonGiftMC_, &rareGiftMC_}) {
    clip->stopAt(1);
    remove(*clip);
  }
  for (Sprite* button : Sprites{&lastOneConfirmBtn_, &moreConfirmBtn_, &skipBtn_}) remove(*button);
  for (ReceiveAwardCellUI& cell : cells_) remove(cell);
}

void RewardUI::openChest() {
  removeAllResultUI();
  giftIndex_ = 0;
  // The limit keeps giftIndex_ within cells_ and placeOf() within its table; prizes beyond the
  // ninth are not shown here. Past the last chest the count is 0, so chests_ is not read.
  giftCount_ = boxIndex_ < chests_.size() ? std::min(chests_[boxIndex_].awards.size(), cells_.size()) : 0;
  isOpening_ = true;
  openBoxMC_.playFrom(1);
  add(openBoxMC_);
  frames_.everyFrame();
}

void RewardUI::step() {
  if (isOpening_) {
    if (openBoxMC_.frame() < kChestOpen) return;
    isOpening_ = false;
  } else {
    // The two clips set the prize down on different frames, so the limit depends on which one is
    // playing.
    if (giftMC_->frame() < (giftMC_ == &rareGiftMC_ ? kRarePlaced : kCommonPlaced)) return;
    showPrize();
  }
  // Reached when the chest has opened and after each prize. A chest without prizes goes straight
  // to its end.
  giftIndex_ < giftCount_ ? playPrizeClip() : endChest();
}

void RewardUI::playPrizeClip() {
  // The old clip has to go before giftMC_ may point to the other one, or it would stay on the
  // stage.
  remove(*giftMC_);
  // Every draw type but Common plays the rare clip.
  giftMC_ = chests_[boxIndex_].awards[giftIndex_].drawType == Common ? &commonGiftMC_ : &rareGiftMC_;
  const QPointF place = placeOf(giftIndex_, giftCount_);
  const double middle = ReceiveAwardCellUI::kSize / 2;
  // The clip is placed by the cell's centre, the cell itself by its corner.
  giftMC_->moveTo(place.x() + middle, place.y() + middle);
  giftMC_->playFrom(1);
  add(*giftMC_);
}

void RewardUI::showPrize() {
  ReceiveAwardCellUI& cell = cells_[giftIndex_];
  const QPointF place = placeOf(giftIndex_, giftCount_);
  cell.show(chests_[boxIndex_].awards[giftIndex_]);
  cell.moveTo(place);
  add(cell);
  // Counted up last, as the lines above still use it for the cell, the place and the award.
  ++giftIndex_;
}

void RewardUI::endChest() {
  frames_.stop();
  remove(*giftMC_);
  // Moves on already here, so that the confirm button's openChest() finds the next chest. This
  // one's prizes stay visible until then.
  ++boxIndex_;
  if (boxIndex_ >= chests_.size()) return add(lastOneConfirmBtn_);
  add({moreConfirmBtn_, skipBtn_});
}

}  // namespace gameluckybox
