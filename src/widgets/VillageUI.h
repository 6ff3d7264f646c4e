#pragma once
#include "widgets/VillageLifeUI.h"

// The village at night under the name of the game: the ground of the start-up and of the login screen, so
// that one becomes the other.
class VillageUI : public Sprite {
 public:
  VillageUI();
  void setTitleVisible(bool visible) { title_.setVisible(visible); }

 private:
  Picture background_{"index", "GameLoginBGPic"}, title_{"index", "GameTitlePic"};
  VillageLifeUI life_{VillageLifeUI::kLogin};
};
