#pragma once
#include "gamepet/PetEngine.h"

namespace gamepet {

// The pet lobby, in which a player looks after his pets.
class MainCDC : public FeatureModule {
 public:
  MainCDC();
  void open(const Event&) override { engine_.startPetLobbyEngine(); }

 private:
  PetLobbyPane lobby_;
  PetLobbyScreens screens_{lobby_};
  PetEngine engine_{lobby_, screens_};
};

}  // namespace gamepet
