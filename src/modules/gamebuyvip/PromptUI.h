#pragma once
#include "widgets/DialogUI.h"
#include "widgets/Question.h"

namespace gamebuyvip {

// Asks whether to buy VIP days, with their sign in the middle of the question. Raises "ConfirmBuyVipEvent";
// either way it takes itself off.
class PromptUI : public DialogUI {
 public:
  PromptUI();

 private:
  Question asking_{*this};
  TextField question_;
  Picture vip_{"gamebuyvip", "VIPIcoPic"};
  ThreeStatusWithNoteCommonBtnUI confirmBtn_;
};

}  // namespace gamebuyvip
