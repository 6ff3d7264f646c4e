#pragma once
#include "platform/core/Clock.h"
#include "platform/core/Deadline.h"
#include "platform/view/Clip.h"
#include "platform/view/TextField.h"
#include "widgets/BarUI.h"
#include "widgets/ListNoteUI.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

namespace gameonlineaward {

// Counts down to the next award, in the middle of the window: a closed box over a bar with the time left,
// then a button. It goes on counting off the screen. Raises "ReceivePrizeEvent" when the player wants his
// award, "ShowCanReceiveStatusEvent" when a count has ended, and ListNoteUI::kTryAgain.
class CountDownUI : public Sprite {
 public:
  CountDownUI();

  // Seconds until the award is due, below 0 when all have been received, and the minutes that it takes in
  // all.
  void setNextOnlineAwardRemainTime(int remainTime, int needTime);
  void showLoading();  // what comes next is asked for
  void endLoading();   // ... and if nothing has come, the player may ask again
  bool canReceive() const { return receiveBtn_.isVisible(); }

 private:
  void showRemainTime();
  void showCanReceiveStatus();
  void show(Sprites parts);

  Picture prizeBox_{"gameonlineaward", "PrizeBoxPic"}, allReceived_{"gameonlineaward", "AwardReceiveOverPic"};
  Clip shine_{"ReceiveAwardShineMC"};
  ThreeStatusWithNoteCommonBtnUI receiveBtn_;
  Picture barBackground_{"gameonlineaward", "ShiJianTiaoBGPic"};
  BarUI bar_;
  TextField value_;
  ListNoteUI note_{32, 0x5A3310};

  double needTime_ = 0;  // in seconds
  Deadline end_;
  Timer ticks_{[this] { showRemainTime(); }};
};

}  // namespace gameonlineaward
