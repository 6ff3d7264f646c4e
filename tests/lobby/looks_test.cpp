// What the lobby's screens look like with a full house: run with SCREENSHOTS=<folder> and look.
#include <gtest/gtest.h>

#include "Screenshot.h"
#include "art/ThemePictures.h"
#include "text/entity/UserEntity.h"
#include "text/ui/lobby/FaXianPane.h"
#include "text/ui/lobby/GameLobbyFooterPane.h"
#include "text/ui/lobby/GameLobbyPane.h"
#include "text/ui/lobby/GameServerInfoUI.h"
#include "text/ui/lobby/SearchTableUI.h"
#include "text/util/GameClientConst.h"

namespace {
QStringList sixtyTables() {
  const QStringList types{"2.0", "3.0", "UserDefined", "5.0", "6.0", "8.0", "9.0", "10.0", "Rest", "4.0"};
  QStringList tables;
  for (int i = 1; i <= 60; ++i)
    tables << QStringLiteral("%1_%2_%3_%4_%5_%6_%7_%8_0__%9_%10_%11")
                  .arg(i == 7 ? 2031 : i)
                  .arg(types[i * 7 % types.size()])
                  .arg(i % 4 == 1)
                  .arg(i % 5 == 0 ? 300 : 0)
                  .arg(i % 6 == 2)
                  .arg(i * 5 % 13)
                  .arg(i % 7 ? 18 : 12)
                  .arg(i % 3 == 0)
                  .arg(i % 8 == 3)
                  .arg(i % 4 == 2)
                  .arg(i % 5 == 3);
  return tables;
}

TEST(LobbyLooks, OfEveryScreen) {
  Clock::ByHand clock;
  ThemePictures::install();
  Stage stage({720, 1280});
  UserEntity player;
  player.vipLevel = "1";
  PublicCommonEntity::myUserEntity = &player;
  GameGfxUI gfx;
  GameLobbyFooterPane footer;
  GameLobbyPane lobby(gfx);
  stage.root.add(gfx);

  gfx.showGameLobbyGfxUI();
  gfx.setGameLobbyGfxUIUnFlatten();
  stage.root.add(lobby);
  stage.root.add(footer);
  screenshot(stage, "lobby-empty");
  lobby.showAllTableInfo(sixtyTables());
  clock.advance(300);
  footer.showUserHaveNewMsg("1");
  footer.showFaXianTiShi(true);
  screenshot(stage, "lobby");
  gfx.gameLobbyTableInfoRealListUI.scrollToEnd();
  screenshot(stage, "lobby-end");
  SearchTableUI search;
  stage.root.add(search);
  screenshot(stage, "lobby-search");
  stage.root.remove(search);
  stage.root.remove(lobby);

  GameServerInfoUI servers(gfx);
  gfx.gameServerInfoListUI.showAllGameServerInfoDetail("1_35,2_120,3_0,14_99,");
  gfx.showGameServerInfoGfxUI();
  stage.root.add(servers);
  stage.root.add(footer);
  screenshot(stage, "servers");
  stage.root.remove(servers);

  FaXianPane discover(gfx);
  gfx.showFaXianGfxUI();
  discover.showMessageByIsLoginFlg(0);
  discover.showMailMovie(true);
  discover.showLobbySignBtn(1);
  stage.root.add(discover);
  stage.root.add(footer);
  screenshot(stage, "discover-no-server");
  discover.showMessageByIsLoginFlg(1);
  screenshot(stage, "discover");
}
}  // namespace
