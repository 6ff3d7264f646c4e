/*
 * Stacks the four layers and switches between them through showOnly(), which hides the others in
 * the same step. The touch covers are apart from this and come and go by their own calls.
 */
#include "text/ui/lobby/GameGfxUI.h"

namespace {
constexpr QPointF kServerList(25, 470), kTableList(25, 248);
}

GameGfxUI::GameGfxUI() {
  serverLayer_.add(serverBackground_);
  serverLayer_.add(gameServerInfoListUI);
  gameServerInfoListUI.moveTo(kServerList.x(), kServerList.y());
  lobbyLayer_.add(lobbyBackground_);
  lobbyLayer_.add(gameLobbyTableInfoRealListUI);
  gameLobbyTableInfoRealListUI.moveTo(kTableList.x(), kTableList.y());
  for (Sprite* layer :
       std::initializer_list<Sprite*>{&serverLayer_, &lobbyLayer_, &gameLogicGfxUI, &faXianGfxUI})
    add(*layer);
  removeAllUI();
  shape_.setAlpha(0);
  lobbyPaneShape_.setAlpha(0);
}

void GameGfxUI::showGameServerInfoGfxUI() {
  // Freed before it shows, or it would appear with its old look. The lobby isn't freed this way
  // and needs setGameLobbyGfxUIUnFlatten().
  serverLayer_.setFrozen(false);
  showOnly(&serverLayer_);
}

void GameGfxUI::showGameLogicGfxUI() {
  gameLogicGfxUI.setFrozen(false);
  showOnly(&gameLogicGfxUI);
}

void GameGfxUI::showOnly(Sprite* shown) {
  // Null equals no layer and so hides all four. A further layer has to join this list and the
  // constructor's.
  for (Sprite* layer :
       std::initializer_list<Sprite*>{&serverLayer_, &lobbyLayer_, &gameLogicGfxUI, &faXianGfxUI})
    layer->setVisible(layer == shown);
}
