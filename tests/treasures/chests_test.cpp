/*
 * Buys chests through the module's own buttons and checks what the reveal shows, which events are
 * heard and what outlives a closed module. A purchase runs from the offer to a question, from its
 * confirmation to the server, and from the answer to a RewardUI with one entry for each chest.
 * Faults have to be added before the press that sends the request. Answers are awaited with
 * `waitFor`, while animations move only as the test's clock is advanced, so the order of waiting
 * and advancing matters.
 */
#include "AtModule.h"
#include "Screenshot.h"
#include "gameluckybox/MainCDC.h"
#include "terms/Terms.h"

namespace {

using namespace gameluckybox;

struct Chests : AtModule<MainCDC> {
  // The offers arrive after the opening, so a purchase test waits for their background here. Tests
  // that must do without the offers call `open()` itself.
  void openWithOffers() {
    open();
    EXPECT_TRUE(waitFor([&] { return picture("CommonResBGPic"); }));
  }
  // Goes past the question in one step. A test about the question itself presses the offer's
  // button alone and stops there.
  void buy(const QString& button) {
    press(button);
    press("ConfirmBtnPic");
  }
  bool isSelling() { return findPart<PromptUI>(module); }
  RewardUI* reveal() { return findPart<RewardUI>(module); }
  // Counts direct children only; a cell that lay deeper inside the view would be missed.
  int cells(Sprite& view) {
    return int(std::ranges::count_if(view.children(),
                                     [](Sprite* part) { return dynamic_cast<ReceiveAwardCellUI*>(part); }));
  }
  // The awards go into the page as they stand, so an ampersand in them must already be written as
  // an entity. The answer names `money` but no silver, which EveryAnswerLeadsToAButton relies on
  // at its end.
  void answerPurchases(LoopbackServer& server, const QByteArray& awards) {
    player.url = server.url("");
    server.answer = LoopbackServer::page("<r><res>1</res><money>5</money><allAwardInfoInRes>" + awards +
                                         "</allAwardInfoInRes></r>");
  }
};

TEST_F(Chests, OneChest) {
  openWithOffers();
  screenshot(stage, "chests");
  press("BuyLessSilverBtnPic");
  EXPECT_TRUE(
      sees(QString("Are you sure to buy chestX1?\nYou will get %1 gold.").arg(terms::CHESTS[0].gold)));
  screenshot(stage, "chests-question");
  press("ConfirmBtnPic");
  EXPECT_FALSE(isSelling()) << "what is confirmed can be stopped no more";
  ASSERT_TRUE(waitFor([&] { return reveal(); }));
  // The whole list is compared, so a second event would fail here just as a wrong balance would.
  EXPECT_EQ(heard, QStringList(QString("%1/%2").arg(account().diamonds).arg(account().gold)));
  EXPECT_FALSE(picture("RewardConfirmBtnPic")) << "no button while prizes come";
  ASSERT_TRUE(comes([&] { return picture("RewardConfirmBtnPic"); }));
  // A single chest has nothing after it that could be skipped.
  EXPECT_FALSE(picture("SkipBtnPic"));
  settle();
  screenshot(stage, "chest-one");
  press("RewardConfirmBtnPic");
  EXPECT_FALSE(reveal());
}

TEST_F(Chests, ElevenChests) {
  openWithOffers();
  buy("BuyMoreSilverBtnPic");
  ASSERT_TRUE(waitFor([&] { return reveal(); }));
  EXPECT_EQ(reveal()->chests().size(), size_t(terms::CHESTS[1].count));
  // Counted while the reveal is still there: skipping removes it, and the page count further down
  // needs the sum.
  size_t all = 0;
  for (const Chest& chest : reveal()->chests()) all += chest.awards.size();
  clock.advance(700);
  screenshot(stage, "chest-opens");
  clock.advance(700);
  screenshot(stage, "chest-prizes-come");
  for (int chest = 0; chest < 4; ++chest) {
    ASSERT_TRUE(comes([&] { return picture("SkipBtnPic"); }));
    settle();
    // The number must match this chest alone, so the cells of the chest before it have to be gone
    // by now.
    EXPECT_EQ(cells(*reveal()), int(reveal()->chests()[chest].awards.size()));
    screenshot(stage, QString("chest-%1").arg(chest + 1));
    press("RewardConfirmBtnPic");
  }
  ASSERT_TRUE(comes([&] { return picture("SkipBtnPic"); }));
  press("SkipBtnPic");
  EXPECT_FALSE(reveal());
  // Sixteen prizes fill a page and the division rounds up: 16 prizes give "1/1", 17 give "1/2".
  EXPECT_TRUE(sees(QString("1/%1").arg((all + 15) / 16)));
  waitForPictures();
  screenshot(stage, "chest-all-prizes");
  press("RewardConfirmBtnPic");
  EXPECT_FALSE(findPart<ShowAllAwardUI>(module));
}

TEST_F(Chests, OutfitsFollowEachOtherWhileTheModuleIsOpen) {
  openWithOffers();
  EXPECT_TRUE(comes([&] { return findPart<PlayerFigureUI>(module)->width() > 0; }));
  const auto found =
      std::ranges::find_if(module.children(), [](Sprite* part) { return dynamic_cast<Clip*>(part); });
  // The first star yields the pointer in the child list, the second the sprite. The reference is
  // kept because the same clip is looked at again after the module has closed.
  Sprite& change = **found;
  EXPECT_FALSE(change.isVisible()) << "the first outfit just stands there";
  settle();
  screenshot(stage, "chests-outfit");
  clock.advance(5000);
  EXPECT_TRUE(comes([&] { return change.isVisible(); }));
  clock.advance(400);
  screenshot(stage, "chests-outfit-changes");
  clock.advance(1000);
  screenshot(stage, "chests-outfit-2");

  press("GameLobbyReturnBtn");
  EXPECT_FALSE(module.isOnScreen());
  // Longer than the five seconds that brought the change before, so a timer still running behind
  // the closed module would show itself.
  clock.advance(6000);
  settle();
  EXPECT_FALSE(change.isVisible());
}

TEST_F(Chests, EveryFailureEndsInAMessageAndAWayOn) {
  openWithOffers();
  player.pwd = "wrong";
  buy("BuyLessSilverBtnPic");
  expectMessage("The username or password is wrong.");
  EXPECT_FALSE(isSelling());
  signIn("oskar", "moonlight3");
  buy("BuyLessSilverBtnPic");
  // Comparing with a list of one also proves that the refused purchase with the wrong password
  // left no event behind.
  EXPECT_TRUE(waitFor([&] { return heard == QStringList("MoneyNotEnoughEvent"); }));
  EXPECT_FALSE(isSelling());

  signIn("victor", "moonlight2");
  expectToSurvive(
      "UserBuyChest", [&] { buy("BuyLessSilverBtnPic"); }, [&] { EXPECT_FALSE(isSelling()); });
  // After the failures an ordinary purchase must still go through to its reveal.
  buy("BuyLessSilverBtnPic");
  EXPECT_TRUE(waitFor([&] { return reveal(); }));
}

TEST_F(Chests, AreOnSaleWithoutTheListOfWhatTheyHold) {
  // The closing press belongs to the check, so that `open()` finds a closed module should it run
  // again.
  expectToSurvive(
      "GetChestShowAward", [&] { open(); }, [&] { press("GameLobbyReturnBtn"); });
  EXPECT_FALSE(module.isOnScreen());
  servers.faults.add("/web/MirbKillGame/GetChestShowAward.do=empty*1");
  open();
  expectMessage("No answer");
  buy("BuyLessSilverBtnPic");
  ASSERT_TRUE(comes([&] { return picture("RewardConfirmBtnPic"); }));
  press("RewardConfirmBtnPic");
  press("GameLobbyReturnBtn");
  // The list is asked for anew at an opening: the offers that failed to come before are there now.
  openWithOffers();
}

TEST_F(Chests, APurchaseThatIsAnsweredAfterClosingShowsAtTheNextOpening) {
  openWithOffers();
  servers.faults.add("/web/MirbKillGame/UserBuyChest.do=late:100*1");
  buy("BuyMoreSilverBtnPic");
  press("GameLobbyReturnBtn");
  // The comma moves the clock by 100 ms before each look, so the late answer and its notice can
  // come while the test waits.
  EXPECT_TRUE(waitFor([&] { return clock.advance(100), sees("Your prizes wait"); }));
  clock.advance(60'000);
  open();
  // No waiting here: the kept prizes must stand there as soon as the module opens.
  ASSERT_TRUE(reveal());
  ASSERT_TRUE(comes([&] { return picture("SkipBtnPic"); }));
  press("SkipBtnPic");
  press("RewardConfirmBtnPic");
  EXPECT_FALSE(reveal());
}

TEST_F(Chests, ForgetTheirQuestionWhenATableTakesThePlayerAway) {
  openWithOffers();
  press("BuyLessSilverBtnPic");
  // Takes the module off its layer without the return button, as a table does.
  layer.remove(module);
  openWithOffers();
  EXPECT_FALSE(isSelling());
}

TEST_F(Chests, KeepTheirPrizesWhenATableTakesThePlayerAway) {
  // Ten minutes away must not cost the player his prizes, and `mayEnd()` has to refuse as long as
  // they are unconfirmed. It is used twice: in the middle of the reveal and again at the summary
  // of all prizes.
  const auto leaveAndComeBack = [this] {
    layer.remove(module);
    EXPECT_FALSE(module.mayEnd());
    clock.advance(600'000);
    openWithOffers();
  };
  openWithOffers();
  buy("BuyMoreSilverBtnPic");
  ASSERT_TRUE(waitFor([&] { return reveal(); }));
  clock.advance(700);
  leaveAndComeBack();
  ASSERT_TRUE(reveal());
  screenshot(stage, "chests-kept");
  press("SkipBtnPic");
  leaveAndComeBack();
  press("RewardConfirmBtnPic");
  EXPECT_FALSE(findPart<ShowAllAwardUI>(module));
  EXPECT_TRUE(waitFor([&] { return module.mayEnd(); }));
}

// What a purchase brings is seen, whenever its answer comes.
TEST_F(Chests, PurchasesWaitForTheOpenReveal) {
  openWithOffers();
  // The delay falls on the larger purchase, yet its chests must be shown first: reveals follow the
  // order of buying.
  servers.faults.add("/web/MirbKillGame/UserBuyChest.do=late:300*1");
  buy("BuyMoreSilverBtnPic");
  buy("BuyLessSilverBtnPic");
  ASSERT_TRUE(waitFor([&] { return reveal(); }));
  EXPECT_EQ(reveal()->chests().size(), size_t(terms::CHESTS[1].count));
  // Two events mean that both answers are in. The open reveal must still hold the first purchase's
  // chests, and the single chest follows only once those are confirmed.
  ASSERT_TRUE(waitFor([&] { return heard.size() == 2; }));
  EXPECT_EQ(reveal()->chests().size(), size_t(terms::CHESTS[1].count));
  ASSERT_TRUE(comes([&] { return picture("SkipBtnPic"); }));
  press("SkipBtnPic");
  press("RewardConfirmBtnPic");
  ASSERT_TRUE(reveal());
  EXPECT_EQ(reveal()->chests().size(), 1u);
  ASSERT_TRUE(comes([&] { return picture("RewardConfirmBtnPic"); }));
  press("RewardConfirmBtnPic");
  EXPECT_FALSE(reveal());
}

TEST_F(Chests, EveryAnswerLeadsToAButton) {
  openWithOffers();
  LoopbackServer server;
  // Chests are parted by an ampersand, prizes by semicolons, and empty pieces count for nothing:
  // "0_5;;1_7;" gives two prizes, and the ampersand after it opens no further chest. Twelve prizes
  // show nine cells. In the last row odd entries such as "_" or "7" still take a cell each, which
  // makes five, and a second chest follows.
  const struct {
    const char* awards;
    int prizes;  // in sight after the first chest
    bool isLast;
  } answers[] = {
      {"", 0, true},
      {"1", 0, true},
      {"1:0:0:", 0, true},
      {"1:0:0:;", 0, true},
      {"1:0:0:0_5;;1_7;&amp;", 2, true},
      {"1:1:0:0_1;0_2;0_3;0_4;0_5;0_6;0_7;0_8;0_9;0_10;0_11;0_12", 9, true},
      {"1:x:0:99_1;_;2_;3_;7&amp;2:7:0:2_0_0_0_-5_Hair_99999", 5, false},
  };
  for (const auto& [awards, prizes, isLast] : answers) {
    SCOPED_TRACE(awards);
    answerPurchases(server, awards);
    buy("BuyLessSilverBtnPic");
    ASSERT_TRUE(waitFor([&] { return reveal(); }));
    ASSERT_TRUE(comes([&] { return picture("RewardConfirmBtnPic"); }));
    EXPECT_EQ(cells(*reveal()), prizes);
    EXPECT_EQ(bool(picture("SkipBtnPic")), !isLast);
    if (prizes == 9) screenshot(stage, "chest-nine");
    // Confirming the last chest closes the reveal. Skipping leads to the summary first, which
    // wants a confirmation of its own.
    press(isLast ? "RewardConfirmBtnPic" : "SkipBtnPic");
    if (!isLast) press("RewardConfirmBtnPic");
    EXPECT_FALSE(reveal());
  }
  EXPECT_EQ(player.money, 5);
  EXPECT_EQ(player.silver, 96000) << "what the answer does not name stays";
}

TEST_F(Chests, Help) {
  open();
  press("HelpBtnPic");
  screenshot(stage, "chests-help");
  press("CloseBtnPic");
  EXPECT_FALSE(findPart<HelpUI>(module));
}

TEST_F(Chests, NoOldQuestionStandsBehindThePrizes) {
  openWithOffers();
  buy("BuyLessSilverBtnPic");
  // Keeps the next press from counting as a double tap. It opens a new question while the first
  // answer is still on its way, and that answer must clear the question away.
  clock.advance(500);
  press("BuyLessSilverBtnPic");
  EXPECT_TRUE(isSelling());
  ASSERT_TRUE(waitFor([&] { return reveal(); }));
  EXPECT_FALSE(isSelling());
}

}  // namespace
