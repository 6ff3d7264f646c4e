// The results pane over a game, and the way on from a match.
#include "Results.h"
#include "Screenshot.h"

#include "terms/Terms.h"
#include "text/ui/results/JieSuanDiaPane.h"

// Listens to the pane in the place of the program around it. What the pane raises is kept as text,
// with the boost number where there is one, so a test can compare a list of words.
struct ResultsPane : Results {
  ResultsPane() {
    stage.root.addAt(pane, 0);
    for (const QString& type : {QString("CloseJieSuanDiaEvent"), QString(ContinueMatchEvent::kType)})
      pane.listen(type, &player, [this, type] { raised += type; });
    pane.listen(&player,
                [this](const ExitMatchEvent& exit) { raised += "exit " + exit.competitionAddScoreNum; });
    pane.listen(&player, [this](const ClickZengYiBtnEvent& boost) {
      raised += "boost " + boost.competitionAddScoreNum;
    });
  }
  bool sees(const QString& picture) { return findPicture(pane, picture); }
  // A missing button ends this method but not the test, so the checks that follow may fail too.
  void click(const QString& picture) {
    Sprite* button = findPicture(pane, picture);
    ASSERT_TRUE(button) << qPrintable(picture);
    tap(*button);
  }
  // Empties the list as it hands it out, so each check sees just what was raised since the last.
  QStringList taken() { return std::exchange(raised, {}); }
  // A game over as the table engine tells of it.
  void finish(const SaveJieSuanInfoFields& result, const std::optional<JobMissionInfoFields>& missions = {}) {
    // The old result goes first and the missions come before the new one, because the pane takes
    // them up when it shows the result. Without missions none are set, so a test can see what is
    // left over.
    pane.clearAllInfo();
    if (missions) pane.setJobMissionInfo(*missions);
    pane.showAllInfo(result);
    clock.advance(Stage::kGlance);
  }

  JieSuanDiaPane pane;
  QStringList raised;
  const JobMissionInfoFields missions{
      .jobInfo = "1", .totalContribution = "45", .score = "77", .silver = "1250"};
};

TEST_F(ResultsPane, TellsWhoWonAndWhy) {
  // The picture follows the role where it differs from the group: group 1 with role 0 shows the
  // civilians' victory. A watcher sees the winner's picture. A null strip means that the reason
  // has none of its own.
  const struct {
    int group, role, winner;
    const char *reason, *picture, *strip;
  } cases[] = {{1, 2, 2, "2", "JingChaLosePic", "JieSuanWinReasonJingChaDeadPic"},
               {1, 0, 1, "1", "PingMinWinPic", "JieSuanWinReasonShaShouDeadPic"},
               {0, 0, 1, "6", "PingMinWinPic", "JieSuanWinReasonJuShuShangXianPic"},
               {2, 1, 2, "4", "ShaShouWinPic", "JieSuanWinReasonShaShouConditionPic"},
               {3, 9, 2, "3", "JiangShiLosePic", "JieSuanWinReasonPingMinDeadPic"},
               {-1, -1, 1, "7", "PingMinWinPic", nullptr},
               {-1, -1, 2, "", "ShaShouWinPic", nullptr}};
  for (const auto& [group, role, winner, reason, picture, strip] : cases) {
    finish({.myChairId = 0, .shenFen = role, .myGroup = group, .winGroup = winner, .overReason = reason});
    screenshot(stage, QString("results-%1-%2").arg(group).arg(picture));
    EXPECT_TRUE(sees(picture)) << picture;
    // Without a strip of its own, a case makes sure that a strip from an earlier one isn't
    // showing.
    EXPECT_EQ(strip ? sees(strip) : !sees("JieSuanWinReasonShaShouDeadPic"), true) << reason;
  }
}

TEST_F(ResultsPane, LeavesAWatcherTheWayToASeat) {
  // All of them wait equally long, and only a plain watcher who opens no list is led away by
  // himself.
  const struct {
    const char* what;
    int group;
    bool isMatch, opensList, leaves;
  } cases[] = {{"a watcher", -1, false, false, true},
               {"a watcher who reads on", -1, false, true, false},
               {"a player", 1, false, false, false},
               {"a match, which has no next game", -1, true, false, false}};
  for (const auto& [what, group, isMatch, opensList, leaves] : cases) {
    // The result arrives while the pane is off the stage. The 20000 that pass there must not
    // count, so the waiting starts when the pane is added.
    stage.root.remove(pane);
    finish(fullResult(group, 1, isMatch ? "1" : "0"));
    clock.advance(20000);  // the clip that comes before
    EXPECT_EQ(taken(), QStringList()) << what;
    stage.root.addAt(pane, 0);
    // Early enough that nobody leaves yet, and still time to open the list, which stops the
    // leaving.
    clock.advance(4000);
    if (opensList) click("ChaKanBtnPic");
    EXPECT_EQ(taken(), QStringList()) << what;
    clock.advance(20000);
    EXPECT_EQ(taken(), leaves ? QStringList("CloseJieSuanDiaEvent") : QStringList()) << what;
  }
}

TEST_F(ResultsPane, ForgetsMissionsThatWereShown) {
  // The plus sign belongs to the score of a plain game. A match shows the bare number.
  const auto seen = [this] { return findText(pane, "+77") != nullptr; };
  finish(fullResult(), missions);
  EXPECT_TRUE(seen());
  finish(fullResult());
  EXPECT_FALSE(seen());
  pane.setJobMissionInfo(missions);  // before the notice that the game is over
  finish(fullResult());
  EXPECT_TRUE(seen());
  finish(fullResult(-1), missions);
  EXPECT_FALSE(seen());  // a watcher had none
}

TEST_F(ResultsPane, ShowsTheSameListAgainUntilTheNextGame) {
  finish(fullResult());
  click("ChaKanBtnPic");
  EXPECT_TRUE(findText(pane, "Wolfgang"));
  click("CloseBtnPic");
  // Closing the list leaves the result but doesn't forget it: it can be opened again with the same
  // rows.
  EXPECT_EQ(taken(), QStringList("CloseJieSuanDiaEvent"));
  pane.showJieSuanDiaFun();
  EXPECT_TRUE(findText(pane, "Wolfgang"));

  // No mark of one result stays on the players of the next.
  pane.showAllInfo({.myGroup = 2, .killerGroupPlayerResult = "3_0_1_1__Zed_0_5"});
  // Zed's row has no mark set, and the game before had rows with all four. The result was replaced
  // without clearAllInfo(), so marks left on reused rows would show.
  pane.showJieSuanDiaFun();
  EXPECT_TRUE(findText(pane, "Zed"));
  for (const char* mark :
       {"JieSuanDeadIconPic", "JieSuanPlayerStateOffPic", "GameResultVipPic", "GameResultPetPic"})
    EXPECT_FALSE(sees(mark)) << mark;
  pane.clearAllInfo();
  pane.showJieSuanDiaFun();
  EXPECT_FALSE(findText(pane, "Zed"));
}

TEST_F(ResultsPane, PaintsNothingWhileItRests) {
  for (const bool withList : {false, true}) {
    finish(fullResult(), missions);
    if (withList) pane.showJieSuanDiaFun();
    // The first picture paints what is still pending, and the damage up to then is thrown away.
    // Anything that moves or blinks during the next 10000 would leave new damage.
    stage.picture();
    stage.takeDamage();
    clock.advance(10000);
    EXPECT_TRUE(stage.takeDamage().isEmpty()) << withList;
  }
}

TEST_F(ResultsPane, HidesTheOthersOfAMatch) {
  finish(fullResult(2, 1, "1"), missions);
  EXPECT_TRUE(findText(pane, "77") && findText(pane, "1250"));
  EXPECT_FALSE(findText(pane, "+77"));
  click("ChaKanBtnPic");
  // Others appear by number, counted from 1: chair 12 is Player 13. Chair 13 is the own one and
  // would be Player 14, but shows its name. The others' scores, among them -3, are hidden as well.
  EXPECT_TRUE(findText(pane, "Player 13"));
  EXPECT_FALSE(findText(pane, "Player 14"));  // the own row has its name
  EXPECT_TRUE(findText(pane, "Wolfgang"));
  EXPECT_FALSE(findText(pane, "-3"));
}

TEST_F(ResultsPane, LeadsIntoTheNextMatch) {
  // The diamonds pay for one ticket and two are needed. The gold doesn't count until
  // setComplete("1"), so at first the button is disabled and a tap on it asks nothing.
  player.money = terms::GOLD_TICKET, player.silver = 100000;
  pane.match().setNeedTicket(2);
  finish(fullResult(2, 1, "1"), missions);
  click("MatchCenterBtnPic");
  EXPECT_TRUE(findText(pane, "100000"));
  EXPECT_TRUE(findText(pane, "X2"));  // also after the game
  click("ContinueMatchDisBtnPic");
  EXPECT_FALSE(findText(layer, "Sure"));

  pane.match().setComplete("1");  // now gold serves as well
  click("ContinueMatchBtnPic");
  EXPECT_TRUE(
      findText(layer, QString("Sure you want to buy 2 tickets for %1 gold?").arg(2 * terms::SILVER_TICKET)));
  tap(*findPicture(layer, "ConfirmFormQDBtnPic"));
  EXPECT_EQ(taken(), QStringList(ContinueMatchEvent::kType));

  // One gold short of two tickets, and no diamonds. The button follows the purse at once, and the
  // diamonds for two tickets enable it again.
  player.updateMoneyOrSilver("0", QString::number(2 * terms::SILVER_TICKET - 1));
  EXPECT_TRUE(sees("ContinueMatchDisBtnPic"));
  player.updateMoneyOrSilver(QString::number(2 * terms::GOLD_TICKET), "");
  EXPECT_TRUE(sees("ContinueMatchBtnPic"));
}

TEST_F(ResultsPane, ShowsTheBoostThatWasGranted) {
  player.money = 100, player.silver = 5000;
  finish(fullResult(2, 1, "1"), missions);
  clock.advance(Stage::kGlance);
  click("MatchCenterBtnPic");
  // Leaving raises an event, but here nobody reacts to it, so the pane stays and can be left again
  // in each round.
  const auto leave = [this] {
    click("JieSuanLeaveBtnPic");
    return taken().join(' ');
  };
  // The tap only asks for the boost. The button changes when updateBoost() brings the answer.
  click("PKJiFenCiTieNormalBtn");
  EXPECT_EQ(taken(), QStringList("boost 1"));
  EXPECT_TRUE(sees("PKJiFenCiTieNormalBtn"));  // until the server has answered
  // A button looks pressed for its own number alone, while leaving passes on the text as it was
  // granted, even junk. The list ends with 1 because the next loop starts from that boost.
  for (const char* granted : {"1", "2", "-1", "junk", "1"}) {
    player.updateBoost(granted);
    EXPECT_EQ(sees("PKJiFenCiTiePressedBtn"), QString(granted) == "1") << granted;
    EXPECT_EQ(sees("PKFengKuangCiTiePressedBtn"), QString(granted) == "2") << granted;
    EXPECT_EQ(leave(), QString("exit %1").arg(granted));
  }
  for (const char* gold : {"0", "5000"}) {  // it only looks so while it can't be paid
    player.updateMoneyOrSilver("", gold);
    EXPECT_EQ(sees("PKJiFenCiTiePressedBtn"), QString(gold) != "0");
    EXPECT_EQ(leave(), "exit 1");
  }

  Sprite& boost = *findPicture(pane, "PKFengKuangCiTieNormalBtn");
  // Holding for 600 shows the explanation. Lifting the finger then hides it and must not count as
  // a tap, so nothing is raised.
  stage.fingerDown(0, boost.toStage(boost.bounds().center()));
  clock.advance(600);
  EXPECT_TRUE(findText(pane, "twice the score"));
  stage.fingerUp(0, boost.toStage(boost.bounds().center()), false);
  EXPECT_FALSE(findText(pane, "twice the score"));
  EXPECT_TRUE(raised.isEmpty());
}
