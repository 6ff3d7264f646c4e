#pragma once
#include "couple/CoupleEntity.h"
#include "couple/PartnerUI.h"
#include "platform/view/Picture.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

namespace couple {

// One couple of the hall: both partners, the ring that their flowers have earned, and how far their love has
// come. Raises couple::BenisonEvent when the player wants to give them flowers.
class CoupleCellUI : public Sprite {
 public:
  CoupleCellUI();
  void show(const CoupleEntity& couple);

 private:
  CoupleEntity couple_;
  Picture background_{"couple", "CoupleCellBGPic"}, ring_, countPlate_{"couple", "ZhuFuCountBGPic"},
      heart_{"couple", "LoveValuePic"};
  std::array<PartnerUI, 2> partners_;
  LineUI flowers_, count_, date_, love_, title_;
  TextField days_;
  ThreeStatusWithNoteCommonBtnUI bless_;
};

}  // namespace couple
