#pragma once
#include "gamepetinfo/PetInfoPane.h"

namespace gamepetinfo {

// The card of a pet with its requests. At a table it fetches the pet that a player carries and only shows it.
class MainCDC : public PetCard {
 public:
  MainCDC();
  void open(const Event& request) override;
  void showOwnPet(const UserPetInfoEntity& pet, int forceUserpetid, double charm) override;
  void sendUserChangeHoldPet() override;

 private:
  void showPet(const UserPetInfoEntity& pet, bool isOwn);  // "No Records" where there is none

  void modifyPetNickname(const ModifyPetNicknameEvent& event);
  void clickCarryPic();
  void userChangeHoldPetBack(const XmlNode& answer, int userpetid);

  UserPetInfoEntity pet_;  // none while the card is empty
  int takecharm_ = 0;
  int forceUserpetid_ = 0;  // the pet that is carried for diamonds
  double charm_ = 0;
  bool forcetakeflag_ = false;  // of the next carry, as the player's last touch decided
  PetInfoPane pane_;
};

}  // namespace gamepetinfo
