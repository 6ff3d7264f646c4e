#pragma once
#include "platform/view/Clip.h"
#include "platform/view/Picture.h"
#include "platform/view/TextField.h"

namespace gamewheel {

// What the player has won, on a medal over the middle of the wheel, with cheers. Raises "ClickOkAnimationMC"
// when he has seen it.
class EndWheelUI : public Sprite {
 public:
  EndWheelUI();
  void showRewardResult(const QString& rewardType, const QString& rewardInfo);

 private:
  Clip background_{"EndBgAnimationMC"}, cheer_{"CheerAnimationMC"}, ok_{"OkAnimationMC"};
  Picture prize_;
  TextField amount_;
};

}  // namespace gamewheel
