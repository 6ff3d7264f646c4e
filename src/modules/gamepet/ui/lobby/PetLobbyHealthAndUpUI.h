#pragma once
#include "gamepet/ui/lobby/SeenClip.h"
#include "widgets/DigitsUI.h"
#include "widgets/TipTextUI.h"

namespace gamepet {

// How the shown pet is and how far it has grown. A pet that has grown enough wears a sign on the bar, whose
// touch raises "ClickUpFullMCEvent".
class PetLobbyHealthAndUpUI : public Sprite {
 public:
  PetLobbyHealthAndUpUI();

  void setHealthBar(int health);           // up to 100
  void setUpBar(double grow, int upgrow);  // 0 to grow: the pet is as large as it gets
  void setBusy(bool isBusy);               // it is hatching or evolving, and can't evolve now

 private:
  void showUpFullMC() { upFullMC_.setShown(isFull_ && !isBusy_); }

  Picture healthBackground_{"gamepet", "HealthBGPic"}, healthBar_, healthIcon_;
  Picture upBackground_{"gamepet", "UpBGPic"}, upBar_, upIcon_{"gamepet", "ChengzhangStage3Pic"};
  DigitsUI healthValue_{"gamepet"}, upValue_{"gamepet"};
  SeenClip paopaoMC_{"PaopaoMC"}, upFullMC_{"UpFullMC"};
  TipTextUI tip_;
  bool isFull_ = false, isBusy_ = false;
};

}  // namespace gamepet
