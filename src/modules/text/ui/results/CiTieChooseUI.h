#pragma once
#include "text/ui/results/MatchEntry.h"
#include "widgets/PressAndHold.h"
#include "widgets/ThreeStatusWithSelectBtnUI.h"
#include "widgets/TipTextUI.h"

// The two boosts for the next match, side by side, with their prices. A tap raises ClickZengYiBtnEvent; what
// the server has granted stands in the player's record. A held boost explains itself.
class CiTieChooseUI : public Sprite {
 public:
  CiTieChooseUI();

  // The boost of the player's record looks chosen as long as he can pay for it besides this entry.
  void showChosen(const MatchEntry& entry);

 private:
  struct Boost {
    Boost(CiTieChooseUI& owner, int number, const char* name);
    const QString number;
    ThreeStatusWithSelectBtnUI button;
    Picture coin;
    TextField price;
    PressAndHold hold;
  };
  void explain(const Boost& boost);

  TipTextUI tip_;
  Boost jiFen_, fengKuang_;
};
