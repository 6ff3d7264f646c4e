#pragma once
#include "gamepet/ui/screens/PetChangeColorPenUI.h"
#include "gamepet/ui/screens/StandingPetUI.h"
#include "platform/view/Clip.h"

namespace gamepet {

// Dyes a pet: it stands there as it is and as it would be. A shade that was bought waits until the player has
// decided between the two. Raises BuyColorQDEvent, ClickSaveImageBtnEvent
// and "CloseBtnEvent".
class PetChangeColorUI : public PetScreenUI {
 public:
  PetChangeColorUI();
  // No changecolor: nothing is bought. An open screen that shows this pet already stays as it is.
  void setColor(int petId, int color, int changecolor);
  void addPetColorDisFun(int changecolor);   // this one is, now
  void userSavePetColorComplete(int color);  // the pet's from now on

 private:
  void showAfter(int color);  // 0: a question mark
  void showDecision(bool isOpen);
  void showMoney();

  int petId_ = 0, color_ = 0, changecolor_ = 0;  // as it is
  int after_ = 0;                                // the shade of the second pet; 0 for none
  Clip arrow_{"PetChangeColorJianTouMC"};
  Picture moneyIcon_{"gamepet", "XiaoJinDouIconPic"};
  TextField money_;
  StandingPetUI beforePet_{{240, 210}}, afterPet_{{240, 210}};
  Picture question_{"gamepet", "PetWenHaoPic"};
  ThreeStatusWithNoteCommonBtnUI keepBtn_, takeBtn_;
  PetChangeColorPenUI pens_;
  Picture cover_{"gamepet", "PetColorDisPic"};
};

}  // namespace gamepet
