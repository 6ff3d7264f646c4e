#pragma once
#include "common/ui/VillageUI.h"
#include "platform/view/TextField.h"

// The background of the login screen, as large as the stage, with the version at its foot.
class GameLoginBGUI : public VillageUI {
 public:
  GameLoginBGUI();

 private:
  TextField version_;
};
