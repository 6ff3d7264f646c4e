#pragma once
#include "platform/view/InputField.h"
#include "widgets/DialogUI.h"
#include "widgets/LineUI.h"

namespace family {

// The form in which a player founds a clan, with its price and what he owns. Raises ClickFamilyFoundEvent
// once he knows the risk, and keeps what he has typed until it is opened again.
class CreateFamilyDiaUI : public DialogUI {
 public:
  CreateFamilyDiaUI();
  void open();  // empty; the owner puts it on the screen

 private:
  void showBalances();
  void found();

  InputField name_, tag_, profile_, introduction_;
  LineUI costSilver_, costMoney_, silver_, money_;
  ThreeStatusWithNoteCommonBtnUI familyFoundBtn_;
};

}  // namespace family
