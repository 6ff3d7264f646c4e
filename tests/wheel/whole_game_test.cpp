/*
 * Plays two long routes through the client: from the lobby through a quest to the prize wheel, and
 * from the sign-in past the activities to the lobby. Both tap pictures and raise events as a
 * player would, and change the server's world between the steps. Each step builds on the screen
 * that the one before left open, so their order matters.
 */
#include "Finger.h"
#include "Playing.h"
#include "activities/MainCDC.h"
#include "gamewheel/MainCDC.h"
#include "server/Wheel.h"

namespace {

struct LuckInTheGame : Playing {
  // The clock moves 42 with each try, since a picture may need time to turn up. If it does not,
  // the ASSERT ends just this method and the test goes on.
  void press(const QString& picture) {
    ASSERT_TRUE(waitFor([&] { return clock.advance(42), findPicture(stage.root, picture); }))
        << qPrintable(picture);
    tap(*findPicture(stage.root, picture)->parent());
  }
};

TEST_F(LuckInTheGame, AQuestLeadsToTheWheelAndEverybodyHearsOfThePrize) {
  reachLobby();
  const UserEntity& lena = seat().myUserEntity;
  connection(true);
  raise(seat().faXianPane, "ClickTaskBtnEvent");
  press("ChengZhang_NormalPic");
  ASSERT_TRUE(waitFor([&] { return sees("Win three games"); }));
  clock.advance(100);
  tap(*findText(stage.root, "Win three games")->parent());
  press("Jiangli_NormalPic");
  press("WheelBtnPic");
  ASSERT_TRUE(sees<gamewheel::MainCDC>());
  Account& account = *servers.world.account("lena");
  const int spins = spinsOf(servers.world, account);
  // With a score of 1000 that is 1000 / 500 + 1 = 3 spins.
  EXPECT_EQ(spins, account.score / 500 + 1);
  tap(*findPicture(stage.root, "UnQuickBtn_NormalPic"));

  // The prize is fixed before Go is tapped: "10_50" ends as 50 diamonds, "9_7" below as 7 VIP
  // days.
  servers.world.set("wheelPrize", "10_50");
  waitFor([&] { return findPicture(stage.root, "Number6Pic"); });
  // lena refers to the living entity, so the balance is copied before the prize changes it.
  const double diamonds = lena.money;
  press("GoBtn_NormalPic");
  ASSERT_TRUE(waitFor([&] { return sees("Congratulation “Lena” for winning “50Diamonds”."); }));
  EXPECT_EQ(lena.money, diamonds + 50);
  clock.advance(1000);
  tap(*get<gamewheel::EndWheelUI>().children().back());
  servers.world.set("wheelPrize", "9_7");
  press("GoBtn_NormalPic");
  ASSERT_TRUE(waitFor([&] { return lena.isVip(); }));
  EXPECT_EQ(lena.vipDays, "7");
  clock.advance(1000);
  tap(*get<gamewheel::EndWheelUI>().children().back());
  // Cleared first, or a flag set earlier would satisfy the wait below.
  seat().myNewUserEntity.mailShineFlg = false;
  servers.world.set("wheelPrize", "7");
  press("GoBtn_NormalPic");
  EXPECT_TRUE(waitFor([&] { return seat().myNewUserEntity.mailShineFlg; }));

  seat().moduleHost.closeAll();
  raise(seat().faXianPane, "ClickTaskBtnEvent");
  press("ToWheelBtnPic");
  EXPECT_TRUE(sees<gamewheel::MainCDC>()) << "turns that are left wait there";
}

TEST_F(LuckInTheGame, WhatIsOnShowsAboveTheListOfServers) {
  servers.world.set("activities", "3");
  signIn();
  EXPECT_TRUE(sees<activities::MainCDC>());
  EXPECT_TRUE(sees("SERVER 1"));
  press("ActivitiesClosePic");
  EXPECT_FALSE(sees<activities::MainCDC>());
  seat().lastSignIn.isNewPlayerFlg = 1;
  raise(seat().gameLobbyPopPane, "ClickFanHui");
  EXPECT_TRUE(sees<activities::MainCDC>()) << "after the tutorial";
  press("ActivitiesClosePic");
  chooseServer("1");
  EXPECT_TRUE(sees<GameLobbyPane>());
}

}  // namespace
