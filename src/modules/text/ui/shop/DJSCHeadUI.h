#pragma once
#include "platform/view/TextField.h"
#include "widgets/ReturnBtnUI.h"

// The strip at the top of the shop: its name, the way back ("ClickReturnBtn"), and the player's balances,
// which it follows.
class DJSCHeadUI : public Sprite {
 public:
  explicit DJSCHeadUI(const QString& category);
  void showBalances();

 private:
  Picture background_;
  ReturnBtnUI returnBtn_{"text"};
  TextField silverText_, moneyText_;
};
