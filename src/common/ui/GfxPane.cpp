/*
 * Swaps the screen on this layer and lays a cover over it, both scaled by the same factors. The
 * screen is held weakly, so its owner may destroy it while it is shown.
 */
#include "common/ui/GfxPane.h"

#include "common/ApplicationConst.h"

GfxPane::GfxPane() : lobbyShape_(ApplicationConst::SCREEN_WIDTH, ApplicationConst::SCREEN_HEIGHT, Qt::black) {
  lobbyShape_.setAlpha(0);
}

void GfxPane::showGfxUI(Sprite& screen) {
  // The same screen shown again is not taken off first.
  if (screen_.get() != &screen) clearGfxUI();
  screen_ = &screen;
  // The names are crossed: SCALE_Y is the factor for widths.
  screen.setScale(ApplicationConst::SCALE_Y, ApplicationConst::SCALE_X);
  add(screen);
}

void GfxPane::clearGfxUI() {
  if (screen_) remove(*screen_);
  screen_ = {};
}

void GfxPane::addLobbyShape() {
  lobbyShape_.setScale(ApplicationConst::SCALE_Y, ApplicationConst::SCALE_X);
  add(lobbyShape_);
}
void GfxPane::removeLobbyShape() { remove(lobbyShape_); }
