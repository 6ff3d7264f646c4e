#pragma once
#include "gamehappyegg/ResultUI.h"
#include "platform/view/Clip.h"

namespace gamehappyegg {

// The machine: its start button, the eggs that come out of it, and what they held. Raises "DrawPromptEvent"
// once the start button has been pressed and let go; that is then gone until its owner brings it back. In its
// place a light goes round while the servers are asked.
class ErnieUI : public Sprite {
 public:
  ErnieUI();
  void rest();  // ready for the next press; nothing of an earlier draw shows
  void playStartBtn();
  void wait();
  void showDrawResult(const QStringList& awards);
  bool hasResult() const { return frames_.isRunning() || has(*result_); }  // that the player has yet to see

 private:
  void pressStart();
  void letGoOfStart();
  void removeStartBtn();
  void removeAllResultFun();
  void enterFrameFun();

  Clip machineMC_{"MachineMC"};
  Sprite
      start_;  // takes the touches of both clips: the second one appears under a finger that is down already
  Clip startBtn_{"StartBtn"}, startOverBtn_{"StartOverBtn"};
  bool eventFlg_ = false;  // a press has begun
  Clip waiting_{"LoadingMC"};
  Clip redBallMC_{"RedBallMC"}, resultMC_{"ResultMC"};
  ResultUI oneResult_{1}, tenResult_{10};
  ResultUI* result_ = &oneResult_;  // of this draw
  Timer frames_{[this] { enterFrameFun(); }};
};

}  // namespace gamehappyegg
