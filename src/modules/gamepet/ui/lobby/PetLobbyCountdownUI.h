#pragma once
#include "widgets/DigitsUI.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

namespace gamepet {

// How long a pet will still hatch, sleep or be away: a bar that runs out, the time left, and a button for the
// impatient. Its owner watches the time.
class PetLobbyCountdownUI : public ButtonUI {
 public:
  PetLobbyCountdownUI();

  void showQuickOrClockBtn(bool isSleeping);
  void show(int remainTime, int totalTime);  // seconds

 private:
  Picture background_{"gamepet", "CountdownBGPic"}, bar_;
  DigitsUI time_{"gamepet"};
  ThreeStatusWithNoteCommonBtnUI quickBtn_, clockBtn_;
};

}  // namespace gamepet
