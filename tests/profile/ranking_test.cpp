/*
 * Drives the ranking lists of the lobby the way a player does, by pressing pictures by name and
 * looking for texts and pictures below the lists. The servers run along and can be told through
 * fault entries to answer late, badly or not at all; an entry ending in "*1" is used up by one
 * request. Answers take their time, so the tests poll with waitFor where one has to arrive. Time
 * itself is moved by hand where a delay matters.
 */
#include "Profiles.h"

namespace {

const QString kBoards = "/web/MirbKillGame/GetMirbKillGame";

// lists() goes through seat() at each call, so a test may use it again after closing the lists or
// signing in as somebody else.
struct Rankings : Profiles {
  PaiHangBangUI& lists() { return seat().gameLobbyPopPane.paiHangBangUI; }
};

// Place 7 stands on the second page and the crown on the first, which is how the test tells the
// pages apart.
TEST_F(Rankings, AreLeafedThroughAndNewAtEachOpening) {
  enter();
  openRankings();
  EXPECT_TRUE(findText(lists(), "1/10"));
  EXPECT_TRUE(findText(lists(), "2860")) << "the own score, though not listed";
  expectMessage("Look at a ranking list");
  press("WuPinNextPageBtnPic");
  EXPECT_TRUE(findPicture(lists(), "PHBNumber7Pic"));
  EXPECT_FALSE(findPicture(lists(), "PHBGoldCrownPic"));

  // The score changes on the server while the lists are open. Going to another list and back still
  // shows 2860, as a list once fetched is kept until closing; the next opening fetches 2875.
  account("lena").score = 2875;
  press("PHBMeiLiBtnPic");
  press("PHBJiFenBtnPic");
  EXPECT_TRUE(findText(lists(), "2860"));
  press("GameLobbyReturnBtn");
  openRankings();
  EXPECT_TRUE(findText(lists(), "1/10")) << "from the first page";
  EXPECT_TRUE(findPicture(lists(), "PHBGoldCrownPic"));
  EXPECT_TRUE(findText(lists(), "2875"));
}

TEST_F(Rankings, KnowTheOwnPortraitBeforeAServerIsChosen) {
  signIn("lena", "moonlight1");
  openRankings();
  EXPECT_TRUE(waitFor([&] { return seat().myUserEntity.largePic.endsWith(".jpg"); }));
}

TEST_F(Rankings, APortraitThatIsGoneLeavesNoHole) {
  enter();
  servers.faults.add("/web/resources/images/MirbMobileEN/Portraits/*=status:404");
  openRankings();
  // Each poll also moves the clock by one millisecond; the comma makes the lambda return what
  // findPicture found.
  EXPECT_TRUE(waitFor([&] { return clock.advance(1), findPicture(lists(), "NobodyPic"); }));
}

TEST_F(Rankings, CompleteAQuestThoughTheyAreClosedBeforeTheyCome) {
  enter();
  // The answer comes 100 ms late, when the lists are already closed, and must still complete the
  // quest.
  servers.faults.add(kBoards + "*=late:100*1");
  seat().faXianPane.raise("ClickPHBBtnEvent");
  tap(*button("GameLobbyReturnBtn"));
  EXPECT_FALSE(sees<PaiHangBangUI>());
  expectMessage("Look at a ranking list");
}

TEST_F(Rankings, AnAnswerShowsOnItsOwnListOnly) {
  enter();
  // The charm list is still on its way when the next one is opened. Its answer must not replace
  // the rows shown by then, but is kept for its own list.
  servers.faults.add(kBoards + "CharmPaiHangBang.do=late:300*1");
  openRankings();
  press("PHBMeiLiBtnPic");
  EXPECT_FALSE(findPicture(lists(), "PHBGoldCrownPic")) << "empty until it is here";
  press("PHBMingQiBtnPic");
  ASSERT_TRUE(waitFor([&] { return findText(lists(), "572"); }));
  for (int i = 0; i < 8; ++i) settle();
  EXPECT_TRUE(findPicture(lists(), "MingQiCellBGPic"));
  EXPECT_TRUE(findText(lists(), "572")) << "the own popularity";
  // With the web closed, 408 can only come from the answer kept before.
  servers.faults.add("/web/*=closed");
  press("PHBMeiLiBtnPic");
  EXPECT_TRUE(findText(lists(), "408")) << "the late one was kept";
}

TEST_F(Rankings, AFailedListCanBeAskedForAgain) {
  enter();
  openRankings();
  // Neither a cut connection, nor an unreadable answer, nor an empty one may count as a fetched
  // list, so each press asks anew.
  for (const char* trouble : {"closed", "garbage", "empty"}) {
    servers.faults.add(kBoards + "*=" + trouble);
    press("PHBMingQiBtnPic");
    expectMessage("No answer from the server.");
    EXPECT_FALSE(findPicture(lists(), "MingQiCellBGPic"));
  }
  servers.faults.clear();
  tap(*findText(lists(), "Touch here to try again."));
  EXPECT_TRUE(waitFor([&] { return findPicture(lists(), "MingQiCellBGPic"); }));
  EXPECT_TRUE(findPicture(lists(), "PHBMingQiClickBtnPic"));
}

TEST_F(Rankings, KnowTheOwnNewNameAndEndWithTheSignIn) {
  account("victor").score = 2000000000;
  enter("victor", "moonlight2");
  openRankings();
  // The event carries a name but no money, and the money of 12800 must survive that.
  seat().personalInfoPane.raise(UpdateNicknameAndMoneyEvent({.nickname = "Vito"}));
  EXPECT_EQ(seat().myUserEntity.money, 12800) << "no balance, no change";
  EXPECT_TRUE(findText(*findPart<PagedGrid<PHBCellUI>>(lists()), "Vito"));
  EXPECT_FALSE(findText(lists(), "Victor"));
  seat().userLogout();
  enter("oskar", "moonlight3");
  // The lists of the next player cannot load, so a score of Victor that outlived the logout would
  // show here.
  servers.faults.add("/web/*=closed");
  openRankings();
  EXPECT_FALSE(findText(lists(), "2000000000"));
}

TEST_F(Rankings, AHeldRowShowsItsPlayer) {
  enter();
  openRankings();
  // The point lies inside the row's own picture and is turned into stage coordinates, which the
  // finger needs.
  const QPointF row = findPicture(lists(), "JiFenCellBGPic")->toStage({250, 60});
  stage.fingerDown(0, row);
  // A row counts as held after 300 ms: at 299 nothing shows yet.
  clock.advance(299);
  EXPECT_FALSE(findPart<HeldFigureUI>(lists()));
  clock.advance(1);
  EXPECT_TRUE(findPart<HeldFigureUI>(lists()));
  EXPECT_TRUE(findPicture(lists(), "PHBNormalPlayerOverBGPic"));
  stage.fingerUp(0, row, false);
  EXPECT_FALSE(findPart<HeldFigureUI>(lists()));
  EXPECT_FALSE(findPicture(lists(), "PHBNormalPlayerOverBGPic"));
}

TEST_F(Rankings, AreAskedForAnewWhenTheyOpenAgain) {
  enter();
  // The first request is swallowed. An empty fault list proves that it reached the server, so the
  // second visit gets its rows only if it sends a request of its own.
  servers.faults.add(kBoards + "*=silent*1");
  for (int visit = 0; visit < 2; ++visit) {
    seat().gameLobbyPopPane.showPaiHangBangUI();
    ASSERT_TRUE(waitFor([&] { return servers.faults.list().isEmpty(); }));
    if (visit == 0) press("GameLobbyReturnBtn");
  }
  EXPECT_TRUE(waitFor([&] { return findPicture(lists(), "PHBGoldCrownPic"); }));
}

TEST_F(Rankings, ComeAlsoToWhoeverTapsOn) {
  enter();
  servers.faults.add(kBoards + "*=late:300");
  seat().gameLobbyPopPane.showPaiHangBangUI();
  // Tapping the hint at each poll must not keep the list from arriving.
  EXPECT_TRUE(waitFor([&] {
    if (Sprite* const hint = findText(lists(), "Loading...")) tap(*hint);
    return findPicture(lists(), "PHBGoldCrownPic");
  }));
}

}  // namespace
