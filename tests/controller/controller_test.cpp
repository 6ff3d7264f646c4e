// The player's way from the sign-in to a table and back, with servers that answer, and with others.
#include "Playing.h"

namespace {

TEST_F(Playing, ReachesATableAndComesBackAndSignsInAgain) {
  for (const QString name : {"lena", "victor"}) {
    signIn(name, name == "lena" ? "moonlight1" : "moonlight2");
    ASSERT_TRUE(sees<GameServerInfoUI>());
    EXPECT_TRUE(sees("SERVER 2"));
    chooseServer("1");
    ASSERT_TRUE(sees<GameLobbyPane>());
    EXPECT_EQ(seat().gameGfxUI.gameLobbyTableInfoRealListUI.items().size(), 60u);
    raise(seat().gameLobbyPane, "ClickQuickStartBtn");
    ASSERT_TRUE(sees<GameLogicEngine>());
    EXPECT_FALSE(sees<GameLobbyFooterPane>());
    leaveTable();
    ASSERT_TRUE(sees<GameLobbyPane>());
    EXPECT_TRUE(sees<GameLobbyFooterPane>());

    raise(seat().gameLobbyPane, "ClickGameLobbyReturnBtn");
    ASSERT_TRUE(sees<GameServerInfoUI>());
    chooseServer("2");
    ASSERT_TRUE(sees<GameLobbyPane>());
    EXPECT_EQ(seat().myUserEntity.gameroomid, 2);
    raise(seat().gameLobbyPane, "ClickGameLobbyReturnBtn");
    raise(seat().gameServerInfoUI, "ReturnLogin");
    EXPECT_TRUE(isAtLogin());
  }
}

TEST_F(Playing, GetsAMessageAndAWayOnWhateverTheServersDo) {
  const struct {
    const char* place;
    QStringList troubles;
  } steps[] = {
      {"/web/GetMirbKillTextMobileUpdateDataInfo.do", {"silent", "garbage", "truncated"}},
      {"/web/GetUserMirbGameInfo.do", {"silent", "garbage", "truncated"}},
      {"/web/GetAllMirbGameServerInfo.do", {"silent", "garbage", "truncated"}},
      {"LoginInfo", {"silent", "garbage", "closed"}},
      {"GetChairStatusData", {"silent", "garbage", "truncated"}},
      {"UserSelectGameTable", {"silent", "garbage", "closed"}},
      {"ClientTuiChu", {"silent", "closed"}},
  };
  for (const auto& [place, troubles] : steps)
    for (const QString& trouble : troubles) {
      SCOPED_TRACE(qPrintable(place + ('=' + trouble)));
      order(place + ('=' + trouble));
      playsOn();
      EXPECT_TRUE(servers.faults.list().isEmpty());
      EXPECT_TRUE(sees<CommonPromptForm>());
      EXPECT_TRUE(isIdle());
      clock.advance(4000);
      EXPECT_FALSE(sees<CommonPromptForm>());

      if (sees<GameLogicEngine>()) leaveTable();
      // The server may have put the player at a table that he never saw: he signs in anew.
      if (!playsOn()) raise(seat().gameLobbyPane, "ClickGameLobbyReturnBtn");
      EXPECT_TRUE(playsOn());
      raise(seat().gameServerInfoUI, "ReturnLogin");
    }
}

}  // namespace
