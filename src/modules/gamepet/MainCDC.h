#pragma once
#include "gamepet/ScreenActions.h"

namespace gamepet {

// The pet lobby, in which a player looks after his pets.
class MainCDC : public FeatureModule {
 public:
  MainCDC();
  void open(const Event&) override { engine_.startPetLobbyEngine(); }
  bool mayEnd() const override { return !engine_.requests.isRunning() && engine_.screens.mayEnd(); }

 private:
  PetEngine engine_;
  ScreenActions screenActions_{engine_};
};

}  // namespace gamepet
