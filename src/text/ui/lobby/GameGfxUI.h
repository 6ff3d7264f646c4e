#pragma once
#include "common/ui/TransparentShelterUI.h"
#include "text/ui/lobby/FaXianGfxUI.h"
#include "text/ui/lobby/GameLobbyTableInfoRealListUI.h"
#include "text/ui/lobby/GameServerInfoListUI.h"

// The root of what the main screens show in the lowest layer of the stage, shown through GfxPane: the server
// list, the tables of the lobby, the table itself and the discover panel's buttons. At most one of the four
// shows. The client controller owns the one root for the whole run; the screens that lie over a layer get it
// from there.
class GameGfxUI : public Sprite {
 public:
  GameGfxUI();

  GameServerInfoListUI gameServerInfoListUI;
  GameLobbyTableInfoRealListUI gameLobbyTableInfoRealListUI;
  Sprite gameLogicGfxUI;  // the table's layer, filled by the table's screen
  FaXianGfxUI faXianGfxUI;

  void showGameServerInfoGfxUI();
  void showGameLobbyGfxUI() { showOnly(&lobbyLayer_); }
  void showGameLogicGfxUI();
  void showFaXianGfxUI() { showOnly(&faXianGfxUI); }
  void removeGameServerInfoGfxUI() { serverLayer_.setVisible(false); }
  void removeGameLobbyGfxUI() { lobbyLayer_.setVisible(false); }
  void removeGameLogicGfxUI() { gameLogicGfxUI.setVisible(false); }
  void removeFaXianGfxUI() { faXianGfxUI.setVisible(false); }
  void removeAllUI() { showOnly(nullptr); }

  // A frozen layer keeps the look it had when it was next drawn. Showing the server list or the table frees
  // it.
  void setGameServerInfoGfxUIFlatten() { serverLayer_.setFrozen(true); }
  void setGameLobbyGfxUIFlatten() { lobbyLayer_.setFrozen(true); }
  void setGameLobbyGfxUIUnFlatten() { lobbyLayer_.setFrozen(false); }
  void setGameLogicGfxUIFlatten() { gameLogicGfxUI.setFrozen(true); }

  // The covers keep fingers off all layers: one for pop-ups, one for what lies over the lobby.
  void addShape() { add(shape_); }
  void removeShape() { remove(shape_); }
  void addLobbyPaneShape() { add(lobbyPaneShape_); }
  void removeLobbyPaneShape() { remove(lobbyPaneShape_); }

 private:
  void showOnly(Sprite* layer);

  Sprite serverLayer_, lobbyLayer_;
  Picture serverBackground_{"text", "GameServerInfoBGPic"}, lobbyBackground_{"text", "GameLobbyBGPic"};
  TransparentShelterUI shape_, lobbyPaneShape_;
};
