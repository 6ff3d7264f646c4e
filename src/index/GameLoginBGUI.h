#pragma once
#include "platform/view/Picture.h"
#include "platform/view/TextField.h"

// The background of the login screen, as large as the stage, with the version in its corner.
class GameLoginBGUI : public Sprite {
 public:
  GameLoginBGUI();
  void showGameVersionText() { add(version_); }
  void removeGameVersionText() { remove(version_); }

 private:
  Picture background_{"index", "GameLoginBGPic"};
  TextField version_;
};
