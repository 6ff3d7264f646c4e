#include "Village.h"
#include "gamebuyvip/MainCDC.h"
#include "rules/util/Characters.h"
#include "rules/util/KillActivitiesConstant.h"
#include "server/Lobby.h"
#include "terms/Terms.h"

namespace {

const QString kAction = "/web/MirbKillGame/MirbBuyVip.do";
const QString kMonth = "Buy30VIPBtnPic", kQuarter = "Buy90VIPBtnPic";
constexpr int kBoth = terms::VIP_MONTH + terms::VIP_QUARTER;

struct VipDays : Village {
  // The amount goes both to the server's account and to the client's player, since the shop judges
  // by the one and the sale is booked on the other. A test can call this again after a logout,
  // because the lobby is entered only when no ChoiceSeat is in sight.
  void openShop(int diamonds) {
    if (!sees<ChoiceSeat>()) reachLobby();
    account().diamonds = diamonds;
    seat().myUserEntity.updateMoneyOrSilver(QString::number(diamonds), {});
    open(Event("ClickBuyVipBtnEvent"));
  }
  // An offer leads to a question first, and nothing is ordered until that is confirmed. Tests that
  // need the moment between the two press the buttons themselves.
  void buy(const QString& offer) {
    press(offer);
    press("ConfirmBtnPic");
  }
  // A bought offer disappears until the shop is opened again, so a further purchase has to come
  // through here. It takes another event than openShop and leaves the diamonds as they are.
  void reopen() {
    press("GameLobbyReturnBtn");
    open(Event("ShowVipChargeEvent"));
  }
};

TEST_F(VipDays, AreSoldUntilTheDiamondsAreGone) {
  openShop(kBoth + 77);
  // A reference, so the waits below see the player change as answers come in.
  const UserEntity& lena = seat().myUserEntity;
  // The quarter is chosen and its question closed, so that a choice left over from it would show.
  // Of kBoth + 77 diamonds, the month must leave VIP_QUARTER + 77.
  press(kQuarter);
  press("CloseBtnPic");
  buy(kMonth);
  ASSERT_TRUE(waitFor([&] { return lena.money == terms::VIP_QUARTER + 77; }))
      << "not the offer that was closed before";
  EXPECT_EQ(lena.vipDays, "30");
  EXPECT_TRUE(lena.isVip());
  EXPECT_TRUE(sees(QString::number(terms::VIP_QUARTER + 77)));
  EXPECT_TRUE(findPicture(stage.root, "VIP30NumberPic"));
  EXPECT_FALSE(findPicture(stage.root, kMonth)) << "once an opening";
  EXPECT_TRUE(waitFor([&] { return sees("Become a VIP"); })) << "a quest is finished";
  EXPECT_EQ(seat().myNewUserEntity.huodongCountInt, 1);

  reopen();
  buy(kQuarter);
  ASSERT_TRUE(waitFor([&] { return lena.money == 77; }));
  // Days add up: the 30 from before and the 90 of the quarter.
  EXPECT_EQ(lena.vipDays, "120");
  reopen();
  // Changes the client's player alone. The fraction must be neither shown nor rounded up to 78,
  // yet it stays in the amount, as the last line checks.
  seat().myUserEntity.updateMoneyOrSilver("77.9", {});
  EXPECT_FALSE(sees("77.9") || sees("78")) << "a fraction buys nothing";
  buy(kMonth);
  expectMessage(Characters::MONEY_NOT_ENOUGH);
  EXPECT_EQ(lena.money, 77.9);
}

TEST_F(VipDays, OpenFromTheTableAndTheOwnProfile) {
  servers.world.set("speed", "0.01");  // a game that begins there would close the shop
  reachLobby();
  // The ASSERT in this lambda leaves just the lambda, and the test goes on after it. The return
  // button is looked for inside the shop, so a picture of the same name elsewhere can't be taken
  // for it.
  const auto expectOpen = [&] {
    ASSERT_TRUE(waitFor([&] { return sees<gamebuyvip::MainCDC>(); }));
    tap(*findPicture(get<gamebuyvip::MainCDC>(), "GameLobbyReturnBtn")->parent());
    EXPECT_FALSE(sees<gamebuyvip::MainCDC>());
  };
  GameTable& table = *servers.world.gameServers[0]->lobby()->table(1);
  // The game ends first, and then the seat is emptied, so that touching table 1 finds a free chair
  // and no game running.
  if (table.game) table.endGame();
  if (table.seats[0].player) table.standUp(0);  // for Lena
  touchTable("1");
  ASSERT_TRUE(sees<GamePane>());
  // The second button belongs to the table, so it is waited for after the first has been pressed.
  for (const char* button : {"JoinGameBtnPic", "ExpressionBtnPic"}) {
    ASSERT_TRUE(waitFor([&] { return findPicture(stage.root, button); })) << button;
    press(button);
  }
  press("ExpressionDiaVipBtnPic");
  tap(get<ExpressionDiaCellUI>());
  expectOpen();
  leaveTable();

  raise(seat().gameLobbyFooterPane, "OpenGeRenEvent");
  ASSERT_TRUE(waitFor([&] { return !sees("Loading..."); }));
  press("BuyVipBtnPic");
  expectOpen();
}

TEST_F(VipDays, AreBoughtOneAfterTheOtherAndNoneTwice) {
  openShop(5000);
  // Holds back the first answer, so the presses that follow meet a purchase that is still under
  // way.
  servers.faults.add(kAction + "=late:300*1");
  buy(kMonth);
  // The same offer again while the first is pending. The sums at the end show that it was charged
  // once: 5000 - kBoth, and 30 + 90 = 120 days.
  buy(kMonth);
  clock.advance(1000);
  // The first quarter is queued behind the month, and the second is turned away because one is
  // already waiting. The order of the words is therefore part of the test.
  for (const char* words : {"This will follow your last request.",
                            "That is on its way already. Please choose it again afterwards."}) {
    buy(kQuarter);
    expectMessage(words);
  }
  EXPECT_TRUE(waitFor([&] { return seat().myUserEntity.money == 5000 - kBoth; }));
  // The client's amount was right already. Whatever is still on its way gets time to arrive before
  // the server's account is read, where a charge too many would show.
  settle();
  EXPECT_EQ(account().diamonds, 5000 - kBoth);
  EXPECT_EQ(seat().myUserEntity.vipDays, "120");
}

TEST_F(VipDays, AreNewsAfterTheirWindowHasClosed) {
  openShop(5000);
  servers.faults.add(kAction + "=late:300*1");
  press(kMonth);
  tap(*findPicture(stage.root, "ConfirmBtnPic")->parent());
  // The windows close while the answer is still held back, so the result has no shop left to
  // appear in and has to come as news.
  seat().closePopUps();
  // The comma moves the clock by 100 at each look and then returns what sees() found. Without
  // that, messages that depend on time would not come.
  EXPECT_TRUE(waitFor([&] { return clock.advance(100), sees("You have 30 VIP days now."); }));
}

TEST_F(VipDays, NoCardCoversTheirQuestion) {
  openShop(5000);
  press(kMonth);
  // The news arrives while the question is open and has to wait, even for 3000, until the question
  // is answered.
  PublicCommonUICollection::showNews("Night owl");
  clock.advance(3000);
  EXPECT_FALSE(sees("Night owl"));
  press("ConfirmBtnPic");
  EXPECT_TRUE(waitFor([&] { return clock.advance(100), sees("Night owl"); }));
}

TEST_F(VipDays, AreThereThoughNoAnswerCame) {
  openShop(terms::VIP_MONTH + 600);
  // The server books the purchase, but its answer can't be read. The client has to ask for the
  // player's data, and the first attempt at that fails too.
  servers.faults.add(kAction + "=garbage*1");
  servers.faults.add("/web/GetUserMirbGameInfo.do=status:500*1");  // while the server is in trouble
  buy(kMonth);
  EXPECT_TRUE(
      waitFor([&] { return clock.advance(100), sees("Finding out what became of your last request..."); }));
  EXPECT_TRUE(waitFor([&] { return clock.advance(100), sees("and have 30 VIP days."); }));
  // The unreadable answer could not tell this amount, so it shows that the later inquiry reached
  // the client's player.
  EXPECT_EQ(seat().myUserEntity.money, 600);
  EXPECT_EQ(seat().myUserEntity.vipDays, "30");
}

TEST_F(VipDays, ArePaidOnceWhateverIsConfirmedBeforeThePlayerKnows) {
  openShop(5000);
  servers.faults.add(kAction + "=garbage*1");
  // Has no count, unlike the line before, so the inquiry keeps failing until faults.clear(). The
  // player stays in doubt through both rounds.
  servers.faults.add("/web/GetUserMirbGameInfo.do=status:500");
  for (int i = 0; i < 2; ++i) {
    buy(kMonth);
    waitFor([&] { return clock.advance(100), sees("Finding out"); });
    expectMessage("Finding out what became of your last request...");
  }
  servers.faults.clear();
  EXPECT_TRUE(waitFor([&] { return clock.advance(100), sees("and have 30 VIP days."); }));
  // The notice about the finished purchase is still open, so the offer must not lead to a
  // question. After it has been read, the same offer counts as a new order and is charged a second
  // time.
  press(kMonth);
  EXPECT_FALSE(findPicture(stage.root, "ConfirmBtnPic")) << "that has to be read first";
  EXPECT_EQ(account().diamonds, 5000 - terms::VIP_MONTH);
  EXPECT_EQ(seat().myUserEntity.money, 5000 - terms::VIP_MONTH);
  clock.advance(1000);
  press("ConfirmFormQDBtnPic");
  buy(kMonth);
  EXPECT_TRUE(waitFor([&] { return seat().myUserEntity.money == 5000 - 2 * terms::VIP_MONTH; }))
      << "that is another wish";
}

TEST_F(VipDays, EveryTroubleEndsInAMessageAndAWayOn) {
  openShop(0);
  for (const QString fault : {"silent", "garbage", "truncated", "empty", "closed", "status:500"}) {
    SCOPED_TRACE(fault.toStdString());
    // The fault has no count, so it lasts until it is cleared at the end of the round. Otherwise
    // it would still be there for the next one.
    servers.faults.add(kAction + '=' + fault);
    buy(kMonth);
    // Silence ends only by running out of time, so here the clock is pushed on. The other faults
    // are noticed from the answer itself.
    if (fault == "silent") waitFor([&] { return clock.advance(1000), sees("No answer about"); });
    expectMessage("No answer about the VIP days. Look whether it worked before you try again.");
    servers.faults.clear();
  }
  seat().myUserEntity.pwd = "wrong";
  buy(kMonth);
  expectMessage("The username or password is wrong.");

  // Whatever an accepted purchase leaves out, the player keeps.
  LoopbackServer server;
  seat().myUserEntity.url = server.url("");
  seat().myUserEntity.updateMoneyOrSilver("77", {});
  // The answer has days but no amount of diamonds, so the 77 set before must remain.
  server.answer = LoopbackServer::page("<root><flg>1</flg><buyVipDays>60</buyVipDays></root>");
  buy(kMonth);
  EXPECT_TRUE(waitFor([&] { return seat().myUserEntity.isVip(); }));
  EXPECT_EQ(seat().myUserEntity.money, 77);
  EXPECT_TRUE(findPicture(stage.root, kMonth));
}

TEST_F(VipDays, ASaleLastsOverTheNextStart) {
  servers.world.set("vipSale", "1");
  // Exactly the reduced price for a month, so a sale at the full price could not be paid. The
  // multiplication comes first, as in the price expected below, because dividing whole numbers
  // first would lose the percentage.
  openShop(terms::VIP_MONTH * terms::VIP_SALE / 100);
  EXPECT_TRUE(findPicture(stage.root, "SalePic"));
  EXPECT_TRUE(sees(QString::number(terms::VIP_QUARTER * terms::VIP_SALE / 100)));
  buy(kMonth);
  EXPECT_TRUE(waitFor([&] { return account().vipDays == 30; }));

  seat().userLogout();
  KillActivitiesConstant::isVipSale = false;  // the program starts anew
  // The flag was just cleared by hand, so the sale picture can return only if the new login brings
  // the sale back.
  openShop(200);
  EXPECT_TRUE(findPicture(stage.root, "SalePic"));

  seat().userLogout();
  servers.world.set("vipSale", "0");
  servers.world.set("dataVersion", "9");
  // This time the flag was not reset by hand. That the picture is gone therefore comes from what
  // the server told at this login.
  openShop(200);
  EXPECT_FALSE(findPicture(stage.root, "SalePic"));
  EXPECT_TRUE(sees(QString::number(terms::VIP_QUARTER)));
}

}  // namespace
