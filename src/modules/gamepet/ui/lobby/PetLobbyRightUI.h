#pragma once
#include "gamepet/Events.h"
#include "gamepet/ui/lobby/PetLobbyPropCellUI.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

namespace gamepet {

// Food, washing things and toys: three buttons at the right edge, each of which opens a panel with its eleven
// props. One panel is open at a time, and choosing a prop closes it. Raises RespondPetEvent for a touched
// button, ClickPropCellEvent, and kLobbyChangedEvent whenever a panel has opened or closed.
class PetLobbyRightUI : public Sprite {
 public:
  PetLobbyRightUI();

  void showPropIcon(int propType);  // opens that panel, or closes it
  void close();
  bool isOpen() const;
  void setPropCellCount(int type, int number, int count);
  void updatePropCellX(int type, int number);  // to the front, the others in their order behind it

 private:
  struct Column {
    explicit Column(int type);
    Sprite panel;
    ThreeStatusWithNoteCommonBtnUI button;
    Picture background{"gamepet", "PropBGPic"}, arrow{"gamepet", "PetPropBGJianTouPic"};
    std::vector<std::unique_ptr<PetLobbyPropCellUI>> cells;
  };
  Column* columnOf(int type) { return type >= 1 && type <= 3 ? &columns_[type - 1] : nullptr; }

  Column columns_[3] = {Column(1), Column(2), Column(3)};
};

}  // namespace gamepet
