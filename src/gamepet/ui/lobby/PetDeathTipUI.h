#pragma once
#include "common/ui/ThreeStatusWithNoteCommonBtnUI.h"
#include "common/ui/TransparentShelterUI.h"
#include "platform/view/Clip.h"
#include "platform/view/TextField.h"

namespace gamepet {

// The Veterinary Angel comes to a dead pet with two medicines. Raises "ClickPuyaoBtnEvent" for the ordinary
// one, which takes three hours, and "ClickGaoyaoBtnEvent" for the advanced one.
class PetDeathTipUI : public Sprite {
 public:
  PetDeathTipUI();
  void playDeathMC() { deathMC_.playFrom(1); }
  void stopDeathMC() { deathMC_.stopAt(1); }

 private:
  class PetDeathTipFuhuoBtnUI : public ThreeStatusWithNoteCommonBtnUI {
   public:
    PetDeathTipFuhuoBtnUI(const QString& picture, const QString& currency, const QString& name, int price);
    void lookPressed(bool pressed) override;

   private:
    void putWordsOnTop();
    Picture currency_;
    TextField name_, price_;
  };

  TransparentShelterUI shade_;
  Picture background_{"gamepet", "DeathTipBGPic"};
  TextField title_, note_;
  PetDeathTipFuhuoBtnUI ordinaryBtn_, advancedBtn_;
  Clip deathMC_{"DeathMC"};
};

}  // namespace gamepet
