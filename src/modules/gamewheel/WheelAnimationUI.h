#pragma once
#include "gamewheel/EndWheelUI.h"
#include "widgets/Later.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

namespace gamewheel {

// The wheel, around its middle. It never turns: a light runs around its cells, slows down and stops at the
// prize, on the screen or off it. Raises "GetWheelRewardEvent" at each touch of the button in its middle,
// "PlayRollingSoundEvent" when the light sets off, "RunEndEvent" when the prize shows and "StopAllSoundEvent"
// when the player has seen it.
class WheelAnimationUI : public Sprite {
 public:
  WheelAnimationUI();

  void setWheelAnimation();         // ready for the next spin
  void setWaiting(bool isWaiting);  // the lamps hurry while the servers count the spins or choose a prize
  // A quick one ends at once, inside this call.
  void getWheelRewardComplete(const QString& rewardType, const QString& rewardInfo, bool isQuick);
  void setResting(bool isResting);  // off the screen nothing needs to twinkle

 private:
  void showGoBtn();  // in place of the prize
  void spinOne();
  void turnLamps(double degrees);
  void run();
  void showPic(int cell);

  Picture face_{"gamewheel", "WheelOnePic"}, signs_{"gamewheel", "WheelSignsPic"};
  Picture center_{"gamewheel", "WheelCenterBgPic"}, light_;
  Clip lamps_{"WheelOneMC"};
  Sprite cell_;  // turns the light
  ThreeStatusWithNoteCommonBtnUI goBtn_;
  Later<EndWheelUI> endWheel_{[this](EndWheelUI& prize) {
    prize.listen("ClickOkAnimationMC", this, [this] {
      raise("StopAllSoundEvent");
      showGoBtn();
    });
  }};

  QString rewardType_, rewardInfo_;
  int startIndex_ = 1, targetIndex_ = 1;
  double speed_ = 0, perSpeed_ = 0, currentTotalRotation_ = 0, lampsWay_ = 0;  // in degrees
  Timer frames_{[this] { spinOne(); }};
  Timer waiting_;
};

}  // namespace gamewheel
