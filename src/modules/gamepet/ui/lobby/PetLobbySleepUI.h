#pragma once
#include "platform/view/TextField.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

namespace gamepet {

// Sends the shown pet to sleep, which is free once a day: a bubble tells whether it still is, and later there
// is a price on the button. Raises "ClickSleepBtnEvent".
class PetLobbySleepUI : public Sprite {
 public:
  PetLobbySleepUI();
  void showTipUI(int freesleepcount);  // sleeps of today
  void hideTipUI();                    // nothing is known yet

 private:
  ThreeStatusWithNoteCommonBtnUI button_;
  Picture tipBackground_{"gamepet", "Tishi1Pic"}, priceBackground_{"gamepet", "Tishi2Pic"};
  Picture currency_{"gamepet", "XiaoJinDouIconPic"};
  TextField tip_, price_;
};

}  // namespace gamepet
