#pragma once
#include <array>

#include "gameluckybox/ReceiveAwardCellUI.h"
#include "platform/view/Clip.h"
#include "widgets/DialogUI.h"

namespace gameluckybox {

// Opens the chests of a purchase one after the other; the prizes come out of each one by one. Raises
// "CloseRewardUIEvent" after the last chest and "ShowAllawardUIEvent" when the player skips the rest; its
// owner takes it off.
class RewardUI : public DialogUI {
 public:
  RewardUI();
  void showDrawResult(std::vector<Chest> chests);
  const std::vector<Chest>& chests() const { return chests_; }

 private:
  static constexpr int kMostPrizes = 9;  // out of one chest

  void removeAllResultUI();  // and nothing moves any more
  void openChest();
  void step();
  void playPrizeClip();
  void showPrize();
  void endChest();

  std::vector<Chest> chests_;
  size_t boxIndex_ = 0;   // the chest that opens, or the next one
  size_t giftIndex_ = 0;  // its next prize
  size_t giftCount_ = 0;
  bool isOpening_ = false;  // no prize comes yet

  Clip openBoxMC_{"OpenBoxMC"}, commonGiftMC_{"OpenCommonGiftMC"}, rareGiftMC_{"OpenRareGiftMC"};
  Clip* giftMC_ = &commonGiftMC_;  // of this chest
  std::array<ReceiveAwardCellUI, kMostPrizes> cells_;
  ThreeStatusWithNoteCommonBtnUI lastOneConfirmBtn_, moreConfirmBtn_, skipBtn_;
  Timer frames_{[this] { step(); }};
};

}  // namespace gameluckybox
