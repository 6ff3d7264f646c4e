// From the end of a game to the next one, in the running program.
#include "AtGameTable.h"
#include "Finger.h"
#include "Screenshot.h"
#include "rules/SaveData.h"
#include "server/Matches.h"
#include "terms/Terms.h"

namespace {

struct AfterAGame : AtGameTable {
  // Leaves the player in a running game. The table is emptied first so that a chair is free, and
  // at a match table sitDown() is left out. A second game at the same table goes through
  // nextGame() alone.
  void beginGame(int id) {
    empty(id);
    enter(id);
    if (!serverTable(id).isMatch()) sitDown();
    nextGame(id);
  }
  void nextGame(int id) {
    invite(id);
    serverTable(id).start();
    ASSERT_TRUE(waitFor([&] { return isPlaying(); }));
  }
  // Ends the game on the server, waits until the client has the results and then until they are
  // shown. Tests that look at the moments in between call game->end() themselves.
  void endGame(int winner, int reason) {
    bool isOver = false;
    Notifier ear;
    // Listening starts before the game is ended, so the event can't slip by. isOver is declared
    // before ear and therefore outlives it.
    seat().gameLogicEngine.listen(SaveJieSuanInfoEvent::kType, &ear, [&] { isOver = true; });
    serverTable(table().tableId).game->end(winner, reason);
    ASSERT_TRUE(waitFor([&] { return isOver; }));
    // The clip ends before the servers are heard again, who would soon begin the next game.
    for (int i = 0; i < 100 && !sees<JieSuanDiaPane>(); ++i) clock.advance(200);
    ASSERT_TRUE(sees<JieSuanDiaPane>());
    clock.advance(Stage::kGlance);
  }
  bool seesPicture(const QString& name) { return findPicture(stage.root, name); }
  void click(const QString& picture) {
    Sprite* button = findPicture(stage.root, picture);
    ASSERT_TRUE(button) << qPrintable(picture);
    tap(*button);
  }
  MatchBag& bag() { return MatchBag::of(servers.world, seat().myUserEntity.uid); }
  // This is the server's record. The client doesn't hear of a change made here by itself, so tests
  // that need it to know call sendTickets() or tellBalances() afterwards.
  Account& account() { return *servers.world.account("lena"); }
};

TEST_F(AfterAGame, ReadsTheResultsAndReadsThemAgain) {
  reachLobby();
  servers.world.set("role", "1");
  beginGame(kTable);
  seat().locationFollower.joinTable("3");
  ASSERT_TRUE(sees("Sure you want to exit the room? Points will be taken!"));
  click("CloseBtnPic");
  EXPECT_EQ(seat().lastSignIn.locate, "") << "he would rather stay";
  EXPECT_EQ(SaveData::getGameTableId(), QString::number(kTable)) << "and still finds the way back";
  engine().table.seat(table().chairId).deadFlg = 1;  // then he may leave by himself
  pane().raise("ExitGameEvent");
  EXPECT_TRUE(sees("Sure you want to exit the room? Points will be taken!"));
  // Nobody has answered the question, so it is the end of the game that has to take it away.
  endGame(2, 4);
  EXPECT_FALSE(sees<CommonAskForm>()) << "no points are at stake any more";
  EXPECT_TRUE(seesPicture("ShaShouWinPic") && seesPicture("JieSuanWinReasonShaShouConditionPic"));
  EXPECT_TRUE(seesPicture("ContributeShaShouPic")) << "the missions came in time";
  screenshot(stage, "game-won");
  click("ChaKanBtnPic");
  EXPECT_TRUE(sees("Lena"));
  screenshot(stage, "game-list");
  click("CloseBtnPic");
  EXPECT_FALSE(sees<JieSuanDiaPane>());

  servers.world.set("role", "2");
  pane().raise("ClickGameJieSuanBtnEvent");
  EXPECT_TRUE(sees<JieSuanDiaUI>());
  pane().raise("ClickSheZhiBtnEvent");
  EXPECT_TRUE(sees<SheDingUI>());
  serverTable(kTable).start();
  EXPECT_TRUE(waitFor([&] { return isPlaying(); }));
  EXPECT_FALSE(sees<JieSuanDiaPane>() || sees<SheDingUI>()) << "the next game closes them";
  pane().raise("ClickGameJieSuanBtnEvent");
  EXPECT_TRUE(sees("Lena"));
  serverTable(kTable).game->end(3, 5);
  ASSERT_TRUE(waitFor([&] { return engine().phases.isEnding(); }));
  EXPECT_FALSE(sees<JieSuanDiaPane>()) << "he sees how this one ends";
  EXPECT_TRUE(seesPicture("ChairJingChaIconPic")) << "and who was what";
  for (int i = 0; i < 100 && !sees<JieSuanDiaPane>(); ++i) clock.advance(200);
  EXPECT_TRUE(seesPicture("JingChaLosePic"));
  leaveTable();
  EXPECT_FALSE(sees<JieSuanDiaPane>());
}

TEST_F(AfterAGame, SeesWhoWasWhatWhileGameOverStandsThere) {
  reachLobby();
  servers.world.set("role", "1");
  beginGame(kTable);
  pane().raise(SwitchChatEvent({.uiType = KillGameConst::CHAT_UI_TYPE_SHASHOU}));
  serverTable(kTable).game->end(2, 4);
  ASSERT_TRUE(waitFor([&] { return engine().phases.isEnding(); }));
  EXPECT_FALSE(seesPicture("FangZhuSetBtnPic")) << "a tap on it would open his settings";
  letAnotherHost();  // the old one has left
  // While the game is ending the role's icon takes precedence over the host's mark; once the
  // results are up it is the other way round.
  EXPECT_TRUE(seesPicture("ChairShaShouIconPic") && !seesPicture("ChairFangZhuIconPic"));
  for (int i = 0; i < 100 && !sees<JieSuanDiaPane>(); ++i) clock.advance(200);
  EXPECT_TRUE(seesPicture("ChairFangZhuIconPic") && !seesPicture("ChairShaShouIconPic"));
  EXPECT_TRUE(seesPicture("GameChatPublicSelBtnPic")) << "where everybody talks about the game";
}

TEST_F(AfterAGame, SeesTheLastSecondsBeforeTheNextOne) {
  servers.world.set("speed", "1");  // nobody begins it by himself
  reachLobby();
  const auto playOne = [this] {
    // The achievement is announced before the game ends, so its message has to wait behind the
    // results and the countdown; seesCountdown checks that it has not come early.
    connection().send("CompleteNewAchievement", {{"completeAchievement", "3_Night owl"}});
    endGame(1, 1);
  };
  const auto seesCountdown = [this] {
    return seesPicture("ReplayGameWaitTextBGPic") && !sees<JieSuanDiaPane>() && !sees("Night owl");
  };
  const auto reachesTable = [this] {
    const Sprite& button = *findPicture(stage.root, "GiftBtnPic");
    return hearsTap(pane(), button.toStage(button.bounds().center()));
  };
  beginGame(kTable);
  letAnotherHost();
  playOne();
  clock.advance(20'000);
  EXPECT_TRUE(sees<JieSuanDiaPane>());
  pane().raise("ClickSheZhiBtnEvent");
  // Steps of 100 stop the clock close to the moment the next game draws near. The tap is refused
  // for a short while after it, which a wider step might jump over.
  ASSERT_TRUE(waitFor([&] { return clock.advance(100), engine().phases.isNextNear(); }));
  EXPECT_FALSE(sees<SheDingUI>()) << "nor does anything else cover it";
  EXPECT_FALSE(reachesTable()) << "he was about to tap on the settings";
  clock.advance(1000);
  EXPECT_TRUE(seesCountdown() && reachesTable());
  pane().raise("ClickGameJieSuanBtnEvent");
  clock.advance(3000);
  EXPECT_TRUE(sees<JieSuanDiaPane>()) << "he wanted them again";
  click("CloseBtnPic");
  // A proposal that arrives during the countdown is held back. When 10,000 have passed without a
  // game it is shown, and the achievement follows once the proposal has been declined.
  connection().send("PlayerMakeProposal", {{"tableId", kTable}, {"uid", 5}, {"nickname", "Ann"}});
  settle();
  EXPECT_TRUE(seesCountdown() && !sees("[Ann]"));
  clock.advance(10'000);
  EXPECT_TRUE(sees("[Ann]")) << "no game has begun";
  click("JuJueBtnPic");
  clock.advance(1000);
  EXPECT_TRUE(sees("Night owl"));

  nextGame(kTable);
  playOne();
  // sleep() lets time pass without the steps in between, so the countdown has to follow from the
  // time gone by and not from the steps: 32,000 asleep and 2000 awake.
  clock.sleep(32'000);
  clock.advance(2000);
  EXPECT_TRUE(seesCountdown()) << "the phone slept when they began";
}

TEST_F(AfterAGame, PlaysOnWhenTheNextGameHasAlreadyBegun) {
  reachLobby();
  beginGame(kTable);
  serverTable(kTable).game->end(1, 1);
  // Both calls come before the client is given time to hear of either, so the new start follows
  // right behind the end. gameOverCount shows that the end was not skipped.
  serverTable(kTable).start();
  ASSERT_TRUE(waitFor([&] { return table().gameOverCount == 1 && isPlaying(); }));
  for (int i = 0; i < 50; ++i) clock.advance(200);
  EXPECT_FALSE(sees<JieSuanDiaPane>()) << "the results would cover it";
}

TEST_F(AfterAGame, WatchesWhoWins) {
  reachLobby();
  empty(kTable);
  invite(kTable);
  // The game starts before the player enters, who therefore gets no chair and watches; beginGame()
  // would have sat him down.
  serverTable(kTable).start();
  enter(kTable);
  endGame(1, 1);
  EXPECT_TRUE(seesPicture("PingMinWinPic"));
  EXPECT_FALSE(seesPicture("JieSuanTotalScorePic"));
}

TEST_F(AfterAGame, GoesOnFromMatchToMatch) {
  servers.world.set("matchTable", QString::number(kMatch));
  reachLobby();
  const auto playMatch = [this] {
    nextGame(kMatch);
    // The role is read after nextGame() has started the game, so in a match the player's own side
    // wins; at a plain table the winner is 0.
    endGame(serverTable(kMatch).isMatch() ? sideOf(table().seat(table().chairId).shenFen) : 0, 1);
  };
  const auto goOn = [this](const QString& question) {
    click("ContinueMatchBtnPic");
    EXPECT_TRUE(sees(question)) << qPrintable(question);
    empty(kMatch);  // the others may have begun the next match by now
    click("ConfirmFormQDBtnPic");
    EXPECT_FALSE(sees<JieSuanDiaPane>());
    EXPECT_TRUE(waitFor([&] { return sees<GamePane>() && table().chairId >= 0; }));
  };
  servers.world.set("role", "1");
  beginGame(kMatch);
  endGame(2, 3);
  EXPECT_TRUE(sees("200")) << "gold won";
  EXPECT_TRUE(seesPicture("JieSuanRankJiFenBGPic"));
  screenshot(stage, "match-won");
  click("MatchCenterBtnPic");
  // 15,600 is the 200 just won on top of 15,400.
  EXPECT_TRUE(sees("15600")) << "with the prize";

  // A boost, given back and taken again
  for (const bool isChosen : {true, false, true}) {
    // The picture is both state and button: Normal chooses the boost, Pressed gives it back. The
    // bag is read after the wait, when the server has had time to answer.
    click(isChosen ? "PKJiFenCiTieNormalBtn" : "PKJiFenCiTiePressedBtn");
    EXPECT_TRUE(waitFor([&] { return seesPicture("PKJiFenCiTiePressedBtn") == isChosen; }));
    EXPECT_EQ(bag().boost, int(isChosen));
  }
  screenshot(stage, "match-centre");
  goOn("Sure you want to spend 1 ticket to enter?");
  EXPECT_EQ(account().silverTickets, 1);
  // The boost is paid on entering the match and not when it is chosen; the three clicks before
  // have cost nothing.
  EXPECT_EQ(account().gold, 15600 - terms::SCORE_MAGNET);

  account().silverTickets = account().goldTickets = 0;
  sendTickets(connection());
  playMatch();
  click("MatchCenterBtnPic");
  goOn(QString("Sure you want to buy 1 ticket for %1 gold?").arg(terms::SILVER_TICKET));

  // No ticket and no money: only the way out is left.
  account().gold = account().diamonds = 0;
  sendTickets(connection());
  // playMatch() would let her win, and the prize could pay for a ticket. With role 1 she belongs
  // to side 2, so winner 3 leaves her without one.
  nextGame(kMatch);
  endGame(3, 5);
  click("MatchCenterBtnPic");
  EXPECT_TRUE(waitFor([&] { return seesPicture("ContinueMatchDisBtnPic"); }));
  click("JieSuanLeaveBtnPic");
  EXPECT_TRUE(sees<GameLobbyPane>());
  EXPECT_TRUE(playsOn());
}

TEST_F(AfterAGame, TakesThePriceThatItAsksFor) {
  servers.world.set("matchTable", QString::number(kMatch));
  reachLobby();
  empty(kMatch);
  enter(kMatch);
  const struct {
    QString question;
    int gold, diamonds;
  } prices[] = {{"Sure you want to buy 1 ticket for %1 gold?", terms::SILVER_TICKET, 0},
                {"Sure you want to buy 1 ticket for %1 diamonds", 0, terms::GOLD_TICKET}};
  for (const auto& [question, gold, diamonds] : prices) {
    if (diamonds) bag().hasWon = false;  // her points tell of other seasons
    account().silverTickets = account().goldTickets = 0;
    sendTickets(connection());
    nextGame(kMatch);
    endGame(3, 5);
    click("MatchCenterBtnPic");
    click("ContinueMatchBtnPic");
    // One of the two prices is 0, so their sum is the number in the question. Both balances are
    // compared afterwards, which shows that the other purse was left alone.
    EXPECT_TRUE(sees(question.arg(gold + diamonds))) << qPrintable(question);
    const Account before = account();
    empty(kMatch);
    click("ConfirmFormQDBtnPic");
    ASSERT_TRUE(waitFor([&] { return sees<GamePane>() && table().chairId >= 0; }));
    EXPECT_EQ(before.gold - account().gold, gold);
    EXPECT_EQ(before.diamonds - account().diamonds, diamonds);
  }
}

TEST_F(AfterAGame, KeepsABoostUntilAMatchIsEnteredWithoutItsPrice) {
  servers.world.set("matchTable", QString::number(kMatch));
  reachLobby();
  beginGame(kMatch);
  endGame(0, 6);
  click("MatchCenterBtnPic");
  const auto isChosen = [this] { return seesPicture("PKJiFenCiTiePressedBtn"); };
  click("PKJiFenCiTieNormalBtn");
  ASSERT_TRUE(waitFor(isChosen));
  const auto give = [this](int gold) {
    account().gold = gold;
    servers.world.tellBalances(account());
    // What the account calls gold arrives in the client's field silver; waiting for it makes sure
    // that the client has heard of the new balance.
    EXPECT_TRUE(waitFor([&] { return seat().myUserEntity.silver == gold; }));
  };
  give(100);
  EXPECT_FALSE(isChosen()) << "it can't be paid right now";
  give(5000);
  EXPECT_TRUE(isChosen()) << "the server has it still";

  // With 5000 the boost can be paid and stays for the next match; with 100 it is dropped on
  // entering and the bag goes to 0.
  for (const int gold : {5000, 100}) {
    give(gold);
    click("ContinueMatchBtnPic");
    empty(kMatch);
    click("ConfirmFormQDBtnPic");
    ASSERT_TRUE(waitFor([&] { return sees<GamePane>() && table().chairId >= 0; }));
    EXPECT_EQ(bag().boost, int(gold == 5000));
    nextGame(kMatch);
    endGame(0, 6);
    // The gold is raised before looking, since with 100 the boost would look unchosen in either
    // case.
    give(5000);
    click("MatchCenterBtnPic");
    EXPECT_EQ(isChosen(), bag().boost == 1) << gold;
  }
  click("JieSuanLeaveBtnPic");
  EXPECT_FALSE(isChosen()) << "nor in the hall";

  bag().boost = 1;
  raise(seat().gameLobbyPane, "ClickGameLobbyReturnBtn");
  raise(seat().gameServerInfoUI, "ReturnLogin");
  signIn();
  EXPECT_EQ(bag().boost, 0) << "nobody pays for what his screen has forgotten";
}

TEST_F(AfterAGame, KeepsABoostThatWasChosenAfterAMatchHadNoPlace) {
  servers.world.set("matchTable", QString::number(kMatch));
  reachLobby();
  beginGame(kMatch);
  endGame(0, 6);
  click("MatchCenterBtnPic");
  servers.world.set("matchTable", "999");  // there is none
  click("ContinueMatchBtnPic");
  click("ConfirmFormQDBtnPic");
  ASSERT_TRUE(waitFor([&] { return sees("There is no match to join right now."); }));

  seat().gameLobbyPane.raise(ClickZengYiBtnEvent({.competitionAddScoreNum = "1"}));
  ASSERT_TRUE(waitFor([&] { return seat().myUserEntity.competitionAddScoreNum == "1"; }));
  servers.world.set("matchTable", QString::number(kMatch));
  empty(kMatch);
  enter(kTable);
  // Entering a plain table must leave client and server agreeing on the boost, whatever the failed
  // match before it has left behind.
  EXPECT_EQ(seat().myUserEntity.competitionAddScoreNum, QString::number(bag().boost));
}

TEST_F(AfterAGame, IsToldWhenTheServerIsSilent) {
  servers.world.set("matchTable", QString::number(kMatch));
  reachLobby();
  beginGame(kMatch);
  endGame(0, 6);
  click("MatchCenterBtnPic");
  ASSERT_TRUE(servers.faults.add("UseCompetitionAddScoreProp=silent*1"));
  click("PKJiFenCiTieNormalBtn");
  // The fault is good for one request. An empty list means that the click has reached the server,
  // and after that the patience can run out.
  EXPECT_TRUE(waitFor([&] { return servers.faults.list().isEmpty(); }));
  clock.advance(ServerConnection::kPatience);
  EXPECT_TRUE(sees("No answer from the server."));
  click("PKJiFenCiTieNormalBtn");
  EXPECT_TRUE(waitFor([&] { return seesPicture("PKJiFenCiTiePressedBtn"); })) << "and may ask again";

  click("ContinueMatchBtnPic");
  order("EnterCompetitionTable=silent");
  click("ConfirmFormQDBtnPic");
  rest();
  EXPECT_TRUE(sees("No answer from the server."));
  EXPECT_TRUE(sees<GameLobbyPane>() && isIdle());
}

TEST_F(AfterAGame, SetsUpTheTableAsHost) {
  reachLobby();
  empty(kTable);
  enter(kTable);
  sitDown();
  pane().raise("FangZhuSetEvent");
  ASSERT_TRUE(sees<FangZhuSetDiaUI>());
  screenshot(stage, "host-in-game");
  click("RoomSetQuickBtnPic");
  click("FangZhuSetDiaQDBtnPic");
  EXPECT_FALSE(sees<FangZhuSetDiaUI>());
  EXPECT_TRUE(waitFor([&] { return table().fastFlag == "1"; }));
  EXPECT_TRUE(serverTable(kTable).rules.isFast);

  pane().raise("FangZhuSetEvent");
  ASSERT_TRUE(sees<FangZhuSetDiaUI>());
  // The table needs a second player before the host's place can go to somebody else: to chair 1 if
  // the player sits on 0, otherwise to 0.
  invite(kTable);
  serverTable(kTable).passHost(table().chairId == 0 ? 1 : 0);
  EXPECT_TRUE(waitFor([&] { return !sees<FangZhuSetDiaUI>(); })) << "somebody else is the host now";
}

}  // namespace
