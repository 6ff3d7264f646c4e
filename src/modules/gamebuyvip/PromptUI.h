#pragma once
#include "widgets/DialogUI.h"

namespace gamebuyvip {

// Asks whether to buy VIP days, with their sign in the middle of the question. Raises "ConfirmBuyVipEvent";
// either way it takes itself off.
class PromptUI : public DialogUI {
 public:
  PromptUI();

 private:
  TextField question_;
  Picture vip_{"gamebuyvip", "VIPIcoPic"};
  ThreeStatusWithNoteCommonBtnUI confirmBtn_;
};

}  // namespace gamebuyvip
