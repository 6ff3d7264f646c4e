#pragma once
#include "gamepet/ui/lobby/SeenClip.h"
#include "platform/view/TextField.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"
#include "widgets/TransparentShelterUI.h"

namespace gamepet {

// The Veterinary Angel comes to a dead pet with two medicines. Raises "ClickPuyaoBtnEvent" for the ordinary
// one, which takes three hours, and "ClickGaoyaoBtnEvent" for the advanced one.
class PetDeathTipUI : public Sprite {
 public:
  PetDeathTipUI();
  void setShown(bool isShown);

 private:
  struct Medicine {
    Medicine(const QString& picture, const QString& currency, const QString& name, int price);
    ThreeStatusWithNoteCommonBtnUI button;
    Picture currency;
    TextField name, price;
  };

  TransparentShelterUI shade_;
  Picture background_{"gamepet", "DeathTipBGPic"};
  TextField title_, note_;
  Medicine ordinary_, advanced_;
  Sprite angelPlace_;
  std::unique_ptr<SeenClip> deathMC_;  // drawn once a pet has died
};

}  // namespace gamepet
