#pragma once
#include "platform/view/TextField.h"
#include "widgets/VillageUI.h"

// The background of the login screen, as large as the stage, with the version at its foot.
class GameLoginBGUI : public VillageUI {
 public:
  GameLoginBGUI();

 private:
  TextField version_;
};
