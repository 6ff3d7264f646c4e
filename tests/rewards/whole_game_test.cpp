/*
 * Walks through the whole game from the lobby to the check-in and online award modules and
 * compares the marks on the player's entities with what the servers said. The events raised on the
 * panes stand for the player's taps, and the server's speed decides whether an award is due.
 */
#include "Finger.h"
#include "Playing.h"
#include "gamecheckin/MainCDC.h"
#include "gameonlineaward/MainCDC.h"

namespace {

struct RewardsInTheGame : Playing {
  void press(const QString& picture) {
    // A failed ASSERT leaves only this helper, so the test itself goes on after a missing picture.
    ASSERT_TRUE(findPicture(stage.root, picture)) << qPrintable(picture);
    tap(*findPicture(stage.root, picture)->parent());
  }
};

TEST_F(RewardsInTheGame, MarksLeadToThem) {
  servers.world.set("speed", "1000000");
  reachLobby();
  const UserEntity& lena = seat().myUserEntity;
  EXPECT_EQ(lena.signAlert, 1);
  EXPECT_TRUE(seat().myNewUserEntity.onlineAwardflg);
  raise(seat().gameLobbyFooterPane, "OpenYouFaXianEvent");

  servers.faults.add("/web/MirbKillGame/GetMirbAllCheckinInfo.do=closed*1");
  raise(seat().faXianPane, "ClickCheckInBtnEvent");
  ASSERT_TRUE(waitFor([&] { return sees("Touch here to try again."); }));
  press("GameLobbyReturnBtn");
  EXPECT_EQ(lena.signAlert, 1) << "nobody has said that there is nothing to do";

  raise(seat().faXianPane, "ClickOnlineAwardBtnEvent");
  ASSERT_TRUE(waitFor([&] { return findPicture(stage.root, "ReceiveAwardNormalPic"); }));
  const double gold = lena.silver;
  press("ReceiveAwardNormalPic");
  ASSERT_TRUE(waitFor([&] { return sees("You have received"); }));
  EXPECT_EQ(lena.silver, gold + 100);
  EXPECT_TRUE(seat().myNewUserEntity.onlineAwardflg) << "the next one waits";
  // The button is already on offer from the last reply, so the press goes out and the slowed
  // server turns it down with a message.
  servers.world.set("speed", "1");
  press("ConfirmFormQDBtnPic");
  clock.advance(1000);
  press("ReceiveAwardNormalPic");
  EXPECT_TRUE(waitFor([&] { return sees("Stay a little longer."); }));
}

}  // namespace
