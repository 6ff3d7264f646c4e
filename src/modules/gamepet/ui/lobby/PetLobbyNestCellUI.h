#pragma once
#include "gamepet/Events.h"
#include "gamepet/ui/lobby/SeenClip.h"
#include "widgets/PetPictures.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

namespace gamepet {

// One nest of the row: locked, empty, or the home of a pet, with what that pet is doing, what it needs, and a
// button to sell, foster or delete it. A touch on an icon or a button is also one on the nest.
// Raises RespondPetEvent, UserDeletePetEvent and JiyangPetEvent.
class PetLobbyNestCellUI : public Sprite {
 public:
  PetLobbyNestCellUI();

  void clear();  // locked and empty
  void open();
  void select(bool isSelected);  // a locked nest never looks selected
  void setPet(int userpetid, int petId);
  void removePet() { setPet(0, 0); }
  void setRequestBtnUI(const QString& requirement);
  void showPetStatus(int status, int health);
  enum Offer { NOTHING, TO_SELL, TO_FOSTER };
  void setLocation(Offer offer);  // as the open screen has it

  bool isOpen() const { return isOpen_; }
  int userpetid() const { return userpetid_; }  // 0: nobody lives here

 private:
  void showStatus();
  void showButton();

  Picture background_, frame_{"gamepet", "NestHoverPic"};
  PetPictureUI picture_;
  Picture state_, stateText_{"gamepet", "MaoxianingTextPic"};
  Picture needs_[3];  // food, cleaning, play
  ThreeStatusWithNoteCommonBtnUI sellBtn_, jiyangBtn_, deleteBtn_;
  SeenClip xiaoBtnMC_{"XiaoBtnMC"};  // points at the button, until a finger comes

  bool isOpen_ = false;
  int userpetid_ = 0, status_ = PET_STATUS_JI_YANG, health_ = 0;
  Offer offer_ = NOTHING;
};

}  // namespace gamepet
