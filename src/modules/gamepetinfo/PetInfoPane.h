#pragma once
#include "platform/view/InputField.h"
#include "rules/util/PetInfoConstant.h"
#include "widgets/DialogUI.h"
#include "widgets/DigitsUI.h"
#include "widgets/HeldFigureUI.h"
#include "widgets/PetCard.h"
#include "widgets/PetGrowthStageUI.h"
#include "widgets/PetPictures.h"
#include "widgets/StarsUI.h"

namespace gamepetinfo {

struct ModifyPetNicknameFields {
  QString petNickname;  // as it stands in the field
};
using ModifyPetNicknameEvent = TypedEvent<"ModifyPetNicknameEvent", ModifyPetNicknameFields>;

// The card: what a pet is called, how old, how far grown and of what kind. Its owner can also rename it and
// take it along, and sees himself with it while he holds that control down. Raises "ClosePetInfoEvent",
// ModifyPetNicknameEvent and "ClickCarryPicEvent".
class PetInfoPane : public DialogUI {
 public:
  PetInfoPane();

  void showAllInfo(const UserPetInfoEntity& pet, const PetInfo& species, bool isOwn);  // but its nickname
  void setNickname(const QString& nickname);
  void showCarryPic(bool isCarried) { carried_.setVisible(isCarried); }
  void hideCarry() { carry_.setVisible(false); }  // until the card is filled anew
  void removeAllInfo(const QString& note = {});   // an empty card

 private:
  void close() override { raise("ClosePetInfoEvent"); }
  void fitNickname();
  void showFigureSample();

  int petId_ = 0, color_ = 0;
  TextField name_, birthday_, introduction_, charm_;
  PetPictureUI picture_{206};
  DigitsUI number_{"gamepetinfo"}, starNumber_{"gamepetinfo"};
  StarsUI stars_{"gamepetinfo", "StarPic"};
  InputField nickname_;
  ThreeStatusWithNoteCommonBtnUI changeNameBtn_;
  PetGrowthStageUI stage_{"gamepetinfo"};
  Picture stageName_;
  Picture charmLabel_{"gamepetinfo", "MeiliBGPic"};
  Sprite carry_;
  Picture carryLabel_{"gamepetinfo", "CarryPic"}, carried_{"gamepetinfo", "CarrySeletedPic"};
  PressAndHold carryHold_;
  HeldFigureUI sample_{"FigureSampleBGMC", 1.5};
};

}  // namespace gamepetinfo
