/*
 * Plays the couples' hall inside the running game: from the lobby to the player's own couple, a
 * paid blessing, and back, then to a partner's table. It checks that money, the looks on the
 * server and the table follow. The steps share one game, so each needs the state that the one
 * before left.
 */
#include "Finger.h"
#include "Playing.h"
#include "Screenshot.h"
#include "couple/MainCDC.h"
#include "rules/util/KillGameConst.h"
#include "widgets/BenisonUI.h"

namespace {

struct CouplesInTheGame : Playing {
  void press(const QString& picture) {
    // Checks before the picture is dereferenced. A failed ASSERT leaves only this method, so the
    // calling test still goes on.
    ASSERT_TRUE(findPicture(get<couple::MainCDC>(), picture)) << qPrintable(picture);
    tap(*findPicture(get<couple::MainCDC>(), picture)->parent());
  }
};

TEST_F(CouplesInTheGame, TheRestOfTheGameLearnsWhatBlessingsBring) {
  reachLobby();
  const UserEntity& lena = seat().myUserEntity;
  const double before = lena.money, gold = lena.silver;
  raise(seat().gameLobbyFooterPane, "OpenYouFaXianEvent");
  raise(seat().faXianPane, "ClickCoupleBtnEvent");
  ASSERT_TRUE(waitFor([&] { return sees("1/8"); }));
  screenshot(stage, "couples-in-game");

  for (int page = 2; page <= 8; ++page) {  // her own couple has few flowers
    press("NextNormalBtnPic");
    ASSERT_TRUE(waitFor([&] { return sees(QString("%1/8").arg(page)); }));
    if (sees("Victor")) break;
  }
  screenshot(stage, "couples-own");
  const auto& couples = findPart<PagedGrid<couple::CoupleCellUI>>(get<couple::MainCDC>())->items;
  const auto own = std::ranges::find(couples, lena.uid, [](const auto& c) { return c.partners[0].uid; });
  ASSERT_NE(own, couples.end());
  // The index found in items is used for the cells as well, so the cells must be gathered in the
  // same order as the items.
  std::vector<Sprite*> cells;
  for (Sprite* cell : findPart<PagedGrid<couple::CoupleCellUI>>(get<couple::MainCDC>())->children())
    if (dynamic_cast<couple::CoupleCellUI*>(cell)) cells.push_back(cell);
  tap(*findPicture(*cells.at(own - couples.begin()), "SongShangZhuFuBtnPic")->parent());
  std::vector<Sprite*> offers;
  for (Sprite* part : get<BenisonUI>().children())
    if (findPicture(*part, "GiveBtnPic")) offers.push_back(part);
  tap(*offers.at(2));
  tap(*findPicture(stage.root, "ConfirmFormQDBtnPic")->parent());
  EXPECT_TRUE(waitFor([&] { return lena.money == before - 99; }));
  EXPECT_EQ(lena.silver, gold);
  EXPECT_TRUE(waitFor([&] { return servers.world.account("lena")->figure.contains("LoverEffect_2_"); }));

  press("CloseBtnPic");
  press("GameLobbyReturnBtn");
  EXPECT_FALSE(sees<couple::MainCDC>());

  raise(seat().faXianPane, "ClickCoupleBtnEvent");
  EXPECT_TRUE(sees<couple::MainCDC>());
  // The last parts of the local text come back as the room, 2, and the table, 7.
  seat().gameLobbyPopPane.personalInfoPane.raise(
      LoverGameTacksEvent({.local = KillGameConst::GameType + "_2_7", .online = 1}));
  EXPECT_FALSE(sees<couple::MainCDC>());
  EXPECT_TRUE(waitFor([&] { return seat().gameLogicEngine.table.tableId == 7; })) << "her partner's table";
  EXPECT_EQ(lena.gameroomid, 2);
}

}  // namespace
