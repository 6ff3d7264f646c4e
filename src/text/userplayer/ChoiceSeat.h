#pragma once
#include "common/GameConfig.h"
#include "platform/view/Shape.h"
#include "platform/view/TextField.h"

// Stands in for the client controller: one screen with a button for each way back to the login screen.
class ChoiceSeat : public Sprite {
 public:
  ChoiceSeat();
  void startGame(const QString& userName, const QString& passWord,
                 const std::vector<GameConfig>& gameConfigList);
  void dealUserLogout() {}

 private:
  Shape background_{720, 1280, QColor(0x1B2340)};
  TextField greeting_{{.size = 32}};
  TextField ways_[3] = {TextField({.size = 32}), TextField({.size = 32}), TextField({.size = 32})};
};
