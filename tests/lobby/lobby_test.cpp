#include <gtest/gtest.h>

#include "Screenshot.h"
#include "text/ui/lobby/FaXianPane.h"
#include "text/ui/lobby/GameLobbyFooterPane.h"
#include "text/ui/lobby/GameLobbyPane.h"
#include "text/ui/lobby/GameServerInfoUI.h"
#include "text/ui/lobby/SearchTableUI.h"

TEST(Lobby, Builds) {
  Stage stage({720, 1280});
  GameGfxUI gfx;
  GameLobbyPane pane(gfx);
  GameServerInfoUI servers(gfx);
  FaXianPane discover(gfx);
  GameLobbyFooterPane footer;
  SearchTableUI search;
}
