/*
 * Tries chests, auction and egg machine inside the running client, where they share the player's
 * balances, the lobby and the tables. Modules are opened through the discover panel, and results
 * are compared on both sides: the client's entities at `seat()` and the accounts in
 * `servers.world`. Rival bids are posted straight to the server, past any client. Many checks
 * depend on order, since news is held back while a message is being read and a table may take the
 * place of whatever was open.
 */
#include "Finger.h"
#include "Playing.h"
#include "Screenshot.h"
#include "gameah/MainCDC.h"
#include "gamehappyegg/MainCDC.h"
#include "gameluckybox/MainCDC.h"
#include "rules/util/Characters.h"
#include "server/Mails.h"
#include "server/WebClient.h"

namespace {

struct TreasuresInTheGame : Playing {
  // The panel has to be open before its pane can pass the request on, hence two events in this
  // order.
  void openFromDiscoverPanel(const QString& request) {
    raise(seat().gameLobbyFooterPane, "OpenYouFaXianEvent");
    raise(seat().faXianPane, request);
  }
  // The picture is only the face of a button; its parent takes the tap. The picture must already
  // be on the stage, so tests wait for it first.
  void press(const QString& picture) { tap(*findPicture(stage.root, picture)->parent()); }
  // Moves the clock by 42 ms before each look, so that animations run on while the test waits.
  bool comes(const std::function<bool()>& condition) {
    return waitFor([&] { return clock.advance(42), condition(); });
  }
};

TEST_F(TreasuresInTheGame, BalancesFollowEveryPurchase) {
  signIn("victor", "moonlight2");
  chooseServer("1");
  // A reference, not a copy: the comparisons after each purchase read what the client holds at
  // that moment.
  const UserEntity& victor = seat().myUserEntity;
  openFromDiscoverPanel("ClickLuckyboxBtnEvent");
  press("BuyMoreSilverBtnPic");
  press("ConfirmBtnPic");
  ASSERT_TRUE(comes([&] { return findPicture(stage.root, "SkipBtnPic"); }));
  const Account& account = *servers.world.account("victor");
  // The names differ between the two sides: `money` is the server's diamonds, `silver` its gold.
  EXPECT_EQ(victor.money, account.diamonds);
  EXPECT_EQ(victor.silver, account.gold);
  press("SkipBtnPic");
  press("RewardConfirmBtnPic");
  press("GameLobbyReturnBtn");
  EXPECT_FALSE(sees<gameluckybox::MainCDC>());

  // Cleared first, so that finding it set after the auction purchase shows that this purchase lit
  // it.
  seat().myNewUserEntity.mailShineFlg = false;
  openFromDiscoverPanel("ClickAhBtnEvent");
  ASSERT_TRUE(waitFor([&] { return sees("NO.1"); }));
  press("RareRecordsBtnPic");
  ASSERT_TRUE(waitFor([&] { return sees("NO.11"); }));
  press("BuyBtnPic");
  press("ConfirmFormQDBtnPic");
  ASSERT_TRUE(waitFor([&] { return sees("Sold"); }));
  EXPECT_EQ(victor.money, account.diamonds);
  EXPECT_TRUE(seat().myNewUserEntity.mailShineFlg);
  press("RechargeBtnPic");
  EXPECT_TRUE(sees<CommonAskForm>());
}

TEST_F(TreasuresInTheGame, AQuestLeadsToTheEggMachine) {
  reachLobby();
  openFromDiscoverPanel("ClickTaskBtnEvent");
  press("ChengZhang_NormalPic");
  ASSERT_TRUE(waitFor([&] { return sees("Win three games"); }));
  clock.advance(100);
  tap(*findText(stage.root, "Win three games")->parent());
  press("Jiangli_NormalPic");
  ASSERT_TRUE(comes([&] { return findPicture(stage.root, "HappyeggBtnPic"); }));
  press("HappyeggBtnPic");
  ASSERT_TRUE(sees<gamehappyegg::MainCDC>());
  EXPECT_TRUE(waitFor([&] { return findPicture(stage.root, "Number5Pic"); })) << "one token is the reward's";
  press("GameLobbyReturnBtn");
  EXPECT_FALSE(sees<gamehappyegg::MainCDC>());
  // Leaving the machine returns to where it was opened from. Once the reward is closed, the
  // quest's own button must lead to the machine as well.
  EXPECT_TRUE(findPicture(stage.root, "HappyeggBtnPic")) << "back at the reward";
  press("Guanbi_NormalPic");
  press("ToHappyeggBtnPic");
  EXPECT_TRUE(sees<gamehappyegg::MainCDC>());
}

// Somebody looks around while a table still answers his first wish.
TEST_F(TreasuresInTheGame, NothingThatHeOnlyWantedToSeeCoversATable) {
  reachLobby();
  // Each row names the request that stays unanswered, the words shown meanwhile and the steps that
  // cause it.
  const struct {
    const char *request, *words;
    std::function<void()> ask;
  } waits[] = {
      {"GetRareRecordsInfo", "Loading Outlets...",
       [&] {
         openFromDiscoverPanel("ClickAhBtnEvent");
         press("RareRecordsBtnPic");
       }},
      {"GetMirbAllTaskInfo", "Loading Data...", [&] { seat().moduleHost.open(Event("ClickTaskBtnEvent")); }},
      {"GetShopClothingInfoByMobile", "Stocking Goods...",
       [&] {
         raise(seat().gameLobbyFooterPane, "OpenGeRenEvent");
         press("ShopBtnPic");
       }},
      {"GetLobbyCompetitionInfo", "Receiving Match Data.....",
       [&] { seat().gameLobbyPane.raise("ClickPkTabBtnEvent"); }},
  };
  for (const auto& [request, words, ask] : waits) {
    SCOPED_TRACE(words);
    servers.faults.add(QString("/web/MirbKillGame/%1.do=silent").arg(request));
    ask();
    EXPECT_TRUE(sees(words));
    // The player enters a room while the notice still stands; the table must come up with nothing
    // left waiting above it.
    seat().gameTraffic.sendEnterGameRoomRequest("5");
    ASSERT_TRUE(waitFor([&] { return sees<GamePane>(); }));
    EXPECT_TRUE(isIdle());
    // A minute gives the abandoned request time to run out, and its failure must not be reported
    // over the table.
    clock.advance(60'000);
    EXPECT_FALSE(sees("No answer from the server.") || sees("Disconnected"));
    leaveTable();
    // Without this, the requests silenced for earlier rows would stay silent in later ones.
    servers.faults.clear();
  }
}

TEST_F(TreasuresInTheGame, WhoHasLeftTheChestsIsNotAskedForDiamonds) {
  signIn("oskar", "moonlight3");
  chooseServer("1");
  openFromDiscoverPanel("ClickLuckyboxBtnEvent");
  // The same purchase that he cannot pay for, answered late, first with the chests still open and
  // then with them closed. Only the first may ask him to get diamonds.
  for (const bool hasLeft : {false, true}) {
    servers.faults.add("/web/MirbKillGame/UserBuyChest.do=late:100*1");
    press("BuyLessSilverBtnPic");
    press("ConfirmBtnPic");
    if (hasLeft) press("GameLobbyReturnBtn");
    settle(300);
    EXPECT_EQ(sees("Require More Diamonds"), !hasLeft);
    // Clears the question away, so that the second round can press the offer again.
    if (!hasLeft) press("ConfirmFormQDBtnPic");
  }
}

TEST_F(TreasuresInTheGame, WhoLeadsAgainReadsNoOldNews) {
  reachLobby();
  openFromDiscoverPanel("ClickAhBtnEvent");
  ASSERT_TRUE(waitFor([&] { return sees("NO.1"); }));
  auto& auction = get<gameah::MainCDC>();
  // Reads the record in the open bidding dialog, so it may only be called while that dialog is
  // there.
  const auto price = [&] { return findPart<gameah::BidUI>(auction)->record().topprice.toInt(); };
  // Both sides are set together; otherwise client and server would disagree about what she can
  // pay.
  seat().myUserEntity.money = servers.world.account("lena")->diamonds = 1000;
  touch(findText(auction, "NO.1")->toStage({5, 5}));
  press("BidBtnPic");
  ASSERT_TRUE(waitFor([&] { return sees("Successfully Bid"); }));  // while she reads that, news waits
  servers.world.account("victor")->diamonds = 500;
  // Victor bids 140 over her 130 while her own success message is still up, so the news of it is
  // held back.
  WebClient(servers).post("web", "/web/MirbKillGame/CallAhRecord.do",
                          "<r><i><a>victor</a><b>moonlight2</b><c>1</c><d>1</d><e>1</e><f>140</f></i></r>");
  ASSERT_TRUE(waitFor([&] { return price() == 140; }));
  clock.advance(600);  // no double tap
  press("BidBtnPic");
  // Her next bid of 150 puts her in the lead again, which makes the waiting news untrue.
  ASSERT_TRUE(waitFor([&] { return price() == 150; }));
  // Looks once a second for ten seconds, so that news appearing late or only briefly is caught
  // too.
  for (int second = 0; second < 10; ++second) {
    EXPECT_FALSE(sees(Characters::AH_BE_COVERED_MSG)) << second;
    clock.advance(1000);
  }
}

TEST_F(TreasuresInTheGame, ABidElsewhereDoesNotHideTheNews) {
  reachLobby();
  openFromDiscoverPanel("ClickAhBtnEvent");
  ASSERT_TRUE(waitFor([&] { return sees("NO.1"); }));
  auto& auction = get<gameah::MainCDC>();
  // The return type is spelled out to hand back a reference; a plain lambda would copy the record.
  const auto bidding = [&]() -> const gameah::RecordsEntity& {
    return findPart<gameah::BidUI>(auction)->record();
  };
  seat().myUserEntity.money = servers.world.account("lena")->diamonds = 1000;
  touch(findText(auction, "NO.1")->toStage({5, 5}));
  press("BidBtnPic");
  ASSERT_TRUE(waitFor([&] { return sees("Successfully Bid"); }));  // while she reads that, news waits
  press("CloseBtnPic");
  servers.world.account("victor")->diamonds = 500;
  WebClient(servers).post("web", "/web/MirbKillGame/CallAhRecord.do",
                          "<r><i><a>victor</a><b>moonlight2</b><c>1</c><d>1</d><e>1</e><f>140</f></i></r>");
  // The list behind the closed dialog must show the rival price before she turns to another lot.
  ASSERT_TRUE(waitFor([&] { return findText(auction, "140"); }));
  touch(findText(auction, "NO.2")->toStage({5, 5}));
  clock.advance(Stage::kGlance);
  press("BidBtnPic");
  ASSERT_TRUE(waitFor([&] { return bidding().isMyPrice; }));
  // Leading on NO.2 does not undo the loss of NO.1, so here the held news must still come. This is
  // the counterpart to WhoLeadsAgainReadsNoOldNews.
  EXPECT_TRUE(comes([&] { return sees(Characters::AH_BE_COVERED_MSG); }));
}

TEST_F(TreasuresInTheGame, WhoIsOutbidIsTold) {
  reachLobby();
  openFromDiscoverPanel("ClickAhBtnEvent");
  ASSERT_TRUE(waitFor([&] { return sees("NO.1"); }));
  const UserEntity& lena = seat().myUserEntity;
  auto& auction = get<gameah::MainCDC>();
  touch(findText(auction, "NO.1")->toStage({5, 5}));
  press("BidBtnPic");
  ASSERT_TRUE(waitFor([&] { return sees("Successfully Bid"); }));
  // A bid is paid when it is made: 130 of her 320 diamonds are gone at once.
  EXPECT_EQ(lena.money, 320 - 130);
  // Lets the success message pass, so that nothing holds back the news that follows.
  clock.advance(5000);
  const auto price = [&] { return findPart<gameah::BidUI>(auction)->record().topprice.toInt(); };
  EXPECT_EQ(price(), 130);
  servers.world.account("victor")->diamonds = 500;
  WebClient(servers).post("web", "/web/MirbKillGame/CallAhRecord.do",
                          "<r><i><a>victor</a><b>moonlight2</b><c>1</c><d>1</d><e>1</e><f>140</f></i></r>");
  EXPECT_TRUE(waitFor([&] { return sees(Characters::AH_BE_COVERED_MSG); }));
  EXPECT_TRUE(waitFor([&] { return price() == 140; })) << "in the open dialog";
  clock.advance(5000);
  // Counted after the first defeat, so that the one further mail can only belong to the second.
  const int mails = unreadMails(servers.world, *servers.world.account("lena"));
  seat().myNewUserEntity.mailShineFlg = false;
  servers.world.set("speed", "200");  // the house's players come at once
  press("BidBtnPic");                 // any question lets them begin
  EXPECT_TRUE(waitFor([&] { return clock.advance(100), sees(Characters::AH_BE_COVERED_MSG); }));
  EXPECT_TRUE(waitFor([&] { return price() > 140; })) << "in the open dialog";
  EXPECT_EQ(unreadMails(servers.world, *servers.world.account("lena")), mails + 1) << "with the diamonds";
  EXPECT_TRUE(waitFor([&] { return seat().myNewUserEntity.mailShineFlg; }));
  press("CloseBtnPic");
  // Reports a lost bid after the dialog was closed, which must not bring it back.
  auction.outbid();
  settle();
  EXPECT_FALSE(sees<gameah::BidUI>()) << "it stays closed";
}

}  // namespace
