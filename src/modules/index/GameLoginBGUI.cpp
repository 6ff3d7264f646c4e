/*
 * Adds the version line to the inherited background, whose width() can already size the text
 * because the base class is built first.
 */
#include "index/GameLoginBGUI.h"

#include "rules/ApplicationConst.h"

namespace {
constexpr double kVersionTop = 1240, kVersionOpacity = 0.6;
}

GameLoginBGUI::GameLoginBGUI() : version_({.size = 20, .align = TextStyle::Align::Center}, width()) {
  version_.setText("Version:" + ApplicationConst::GAME_VERSION);
  version_.setAlpha(kVersionOpacity);
  version_.setY(kVersionTop);
  version_.ignoreTouches();
  add(version_);
}
