#pragma once
#include "widgets/DialogUI.h"
#include "widgets/Question.h"

namespace gameluckybox {

// Asks whether to buy one chest or eleven. Raises "ConfirmBuyEvent", and takes itself off.
class PromptUI : public DialogUI {
 public:
  PromptUI();
  void showPromptUI(int buyTypeIn);
  int buyType = 0;  // 0: one chest, 1: eleven

 private:
  Question asking_{*this};
  TextField question_;
  ThreeStatusWithNoteCommonBtnUI confirmBtn_, cancelBtn_;
};

}  // namespace gameluckybox
