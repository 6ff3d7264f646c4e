/*
 * Lays a line with the game's version over the background picture, which itself takes no touches.
 */
#include "index/GameLoginBGUI.h"

#include "common/ApplicationConst.h"

GameLoginBGUI::GameLoginBGUI() : version_({.size = 20, .color = QColor(0xFFDE00)}, 445, 29) {
  background_.ignoreTouches();
  add(background_);
  version_.setText("Version:" + ApplicationConst::GAME_VERSION);
  version_.moveTo(10, 10);
  showGameVersionText();
}
