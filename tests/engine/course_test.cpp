// What happens in a game and what the player sees of it: deaths, last words, gifts, votes, and a server that
// answers late, twice or not at all.
#include "EngineTest.h"
#include "loopback.h"
#include "rules/SaveData.h"
#include "rules/util/Characters.h"
#include "rules/util/ChatUtil.h"
#include "rules/util/KillGiftConstant.h"

namespace {

// Marks are shared by the message types of a table, and only the latest are remembered. A message
// whose mark is known changes nothing.
TEST_F(EngineTest, RepeatedMessagesCountOnce) {
  sit();
  // Returns how many new chat lines tell of the beginning and empties the chat, so each call
  // counts only its own.
  const auto start = [this](const QString& id) {
    hear("GameStart", {"7", id});
    return std::exchange(scene.chat, {}).filter("begin").size();
  };
  EXPECT_EQ(start(""), 0);
  EXPECT_EQ(start("a"), 2) << "in two channels";
  EXPECT_EQ(start("a"), 0);
  hear("DelayStartGame", {"7", "b"});
  EXPECT_EQ(start("b"), 0) << "known, though it changed nothing";
  // With "b" these make 100 marks newer than "a", enough to push it out, while 98 as one of the
  // newest stays known.
  for (int id = 0; id < 99; ++id) hear("GameStart", {"7", QString::number(id)});
  scene.chat.clear();
  EXPECT_EQ(start("a"), 2) << "forgotten with the oldest";
  EXPECT_EQ(start("98"), 0);
  sit();
  EXPECT_EQ(start("98"), 2) << "another table";
}

TEST_F(EngineTest, AGarbledChairInAListIsNobodys) {
  sit();
  // QString::toInt gives 0 for "x", which is also the player's chair, so a garbled entry has to be
  // dropped and not read as a number.
  hear("TeamShenFenAndChairId", {"7", "1", "x,3", "1", "0"});
  EXPECT_EQ(engine.table.seat(3).shenFen, 1);
  EXPECT_EQ(engine.table.seat(0).shenFen, -1) << "the player sits there";
}

TEST_F(EngineTest, DeathsAreToldInTheirOrder) {
  // Each case sends one death and lists what has to follow: motions as chair:motion in the order
  // played, the lines in channel 2, and the chairs that lie dead. Chairs count from 0 here but
  // from 1 in the chat, so chair 5 is told as [6].
  const struct {
    const char* what;
    int myRole;
    // In the agent's list entries are parted by commas and begin with a chair. In
    // 3_0_0_0,7_2_2_0,,9_1_0_1 chair 3 dies, 7 is hit but saved by the doctor, the gap is skipped,
    // and 9 is spared, so only 3 and 5 lie dead.
    QStringList
        death;  // actor, target, reason, doctor's result, role, whom the agent takes along, last words
    const char* motions;
    QStringList lines;
    const char* dead;
  } cases[] = {
      {"saved",
       0,
       {"1", "5", "1", "2", "-1", "", ""},
       "5:301 5:501 5:504",
       {"[6][Name5] was killed by werewolf but saved by doctor!"},
       ""},
      {"an agent, saved",
       0,
       {"1", "5", "1", "2", "5", "", ""},
       "5:617 5:501 5:504",
       {"[6][Name5] was killed by werewolf but saved by doctor!"},
       ""},
      {"a bomb",
       0,
       {"2", "5", "4", "0", "1", "", ""},
       "2:802 5:803",
       {"[3][Name2]Detonation was done!",
        "[6][Name5] was killed in explosion by the terrorist. The identity is “werewolf”!"},
       "2 5"},
      {"a bomb meets the doctor",
       0,
       {"2", "5", "6", "0", "3", "", ""},
       "2:801 5:505",
       {"[3][Name2] was killed by the doctor with a hollow needle. The identity is “terrorist”!",
        "[6][Name5] was implicated by the terrorist. The identity is“doctor”!"},
       "2 5"},
      {"an agent with company",
       0,
       {"1", "5", "2", "0", "5", "3_0_0_0,7_2_2_0,,9_1_0_1", ""},
       "5:609 3:607 7:607 7:501 7:504 9:625",
       {"[4][Name3]Collaterally killed since the special agent was killed. The identity is “civilian”!",
        "The special agent saved [10][Name9] from collateral damage!",
        "[6][Name5] was shot by the sniper. The identity is “agent”!"},
       "3 5"},
      {"no role told",
       0,
       {"-1", "5", "17", "0", "-1", "", ""},
       "5:1202",
       {"[6][Name5] was hit by successive smoke bombs and suffocated!"},
       "5"},
      {"nothing is told", 0, {"-1", "5", "14", "0", "1", "", ""}, "", {}, "5"},
  };
  for (const auto& [what, myRole, death, motions, lines, dead] : cases) {
    SCOPED_TRACE(what);
    sit();
    startGame(myRole);
    startDay();
    takeMotions();
    scene.chat.clear();
    say("MakePlayerDeadResult", death);
    EXPECT_EQ(takeMotions(), motions);
    EXPECT_EQ(scene.chat.filter(QRegularExpression("^2 ")).replaceInStrings(QRegularExpression("^2 "), ""),
              lines);
    QStringList lying;
    for (int chair = 0; chair < 18; ++chair)
      if (engine.table.seat(chair).deadFlg == 1) lying += QString::number(chair);
    EXPECT_EQ(lying.join(' '), dead);
  }
}

TEST_F(EngineTest, WhoComesLaterSeesTheDeadAsTheyFell) {
  const QMap<int, QString> poses{{1, "5:301"}, {7, "5:1005"}, {11, "5:616"},
                                 {12, ""},     {14, "5:802"}, {21, "5:1402"}};
  sit();
  say("GameStart", {});
  for (const auto& [reason, pose] : poses.asKeyValueRange()) {
    takeMotions();
    // The record says that chair 5 is dead and why. Reason 7, for example, must show as 5:1005
    // without any death message having been sent.
    hear("OneSitUserInfo",
         {"7", "5", QString("105;;Name5;;;0;1;0;0;1;500;1;%1;-1;0;0").arg(reason), "0", "0"});
    EXPECT_EQ(takeMotions(), pose) << reason;
  }
}

TEST_F(EngineTest, TheDeadHaveTheirSay) {
  // Kills the player on chair 0 at a fresh table. The last value pairs chairs with ids, and the
  // player's own, "mine", has to come back with his words.
  const auto die = [this](const QString& reason) {
    sit();
    startGame(0);
    startDay();
    sent.clear();
    say("MakePlayerDeadResult", {"-1", "0", reason, "0", "0", "", "0_mine,4_other"});
  };
  for (const char* reason : {"13", "7"}) {  // also who is bitten to death
    die(reason);
    ASSERT_TRUE(scene.isWriting) << reason;
    scene.written = "it was 5";
    raise(Event("SendYiYanEvent"));
    EXPECT_EQ(takeSent(), QStringList("PlayerSendLastWords"));
    EXPECT_TRUE(last.contains("it was 5") && last.contains("<timeOver>0") && last.contains("mine"));
    EXPECT_FALSE(scene.isWriting);
  }
  die("13");
  scene.written.clear();
  clock.advance(20 * Countdown::kTick);
  EXPECT_EQ(takeSent(), QStringList("PlayerSendLastWords"));
  EXPECT_TRUE(last.contains("<timeOver>1")) << "the time is over, and nothing was written";
  clock.advance(60'000);
  EXPECT_TRUE(sent.isEmpty());

  // Words that come before their speaker's death has been seen to the end stay.
  scene.motionsEnd = false;
  // The end of the motion opens an empty bubble for a speaker who is still writing. Here the words
  // are there first, and that step must not wipe them.
  say("MakePlayerDeadResult", {"-1", "4", "13", "0", "0", "", "4_other"});
  say("PlayerLastWords", {"4", "farewell"});
  endMotion(4, 101);
  EXPECT_EQ(scene.lastWords[4], "farewell");
  say("MakePlayerDeadResult", {"-1", "6", "13", "0", "0", "", "6_other"});
  endMotion(6, 101);
  EXPECT_EQ(scene.lastWords.value(6, "none"), "") << "still writing";

  // Who keeps silent is no longer writing.
  say("MakePlayerDeadResult", {"-1", "8", "13", "0", "0", "", "8_other"});
  endMotion(8, 101);
  ASSERT_TRUE(scene.lastWords.contains(8));
  scene.chat.clear();
  say("PlayerLastWords", {"8", ""});
  EXPECT_FALSE(scene.lastWords.contains(8));
  EXPECT_TRUE(scene.chat.isEmpty());

  // Whoever lives again has nothing to say, begun or not.
  say("DoctorActionResult", {"6", "1", "18"});
  EXPECT_FALSE(scene.lastWords.contains(6));
  // Here the player is brought back while his motion still runs, so its end must not open the
  // writing form.
  die("18");
  say("DoctorActionResult", {"0", "1", "18"});
  endMotion(0, 1302);
  EXPECT_FALSE(scene.isWriting);
  EXPECT_EQ(engine.mySeat().deadFlg, 0);
  EXPECT_EQ(engine.table.myTeamChatGroup, 7);
}

TEST_F(EngineTest, MusicEndsWithTheStayAtTheTable) {
  LoopbackServer server;
  server.staysOpen = true;
  player.cdnUrl = server.url("");
  sit();
  startGame(0);
  // Switching the sound off and on makes the engine ask for the music again if any should be
  // playing, so the requests at the server tell whether it is still on.
  const auto switchSound = [&] {
    engine.motions.setSound(false);
    engine.motions.setSound(true);
    return server.requests;
  };
  const int before = switchSound();
  EXPECT_TRUE(waitFor([&] { return server.requests > before; })) << "it asks for the music";
  engine.userLeaveTableToClient();
  settle();  // what was given up on the way arrives all the same
  const int after = switchSound();
  settle();
  EXPECT_EQ(server.requests, after);
}

TEST_F(EngineTest, VotesAndTheirRegrets) {
  sit();
  startGame(0);
  startDay();
  EXPECT_EQ(scene.task, "Tap whom to vote out");
  touch(0);
  EXPECT_TRUE(sent.isEmpty()) << "nobody votes for himself";
  touch(4);
  EXPECT_EQ(takeSent(), QStringList("PlayerVoteAction"));
  // Chair 0 votes for chair 4, and the last value 1 sets the vote; the later message with 0 there
  // removes it.
  say("OnePlayerVoteResult", {"0", "0", "4", "1"});
  // The leading 1 means that he has voted and may take it back from chair 4, with 2 regrets left.
  // The regret he sends has to carry the id given here.
  say("VoteSynIdAndRemianRegretCount", {"1", "regret", "2", "4"});
  EXPECT_EQ(scene.votes[0], 4);
  EXPECT_EQ(scene.task, "Tap 5 to take your vote back");
  touch(5);
  EXPECT_TRUE(sent.isEmpty());
  EXPECT_EQ(scene.unseen, 4) << "a double tap would take the vote back";
  touch(4);
  EXPECT_EQ(takeSent(), QStringList("PlayerRegretAction"));
  EXPECT_TRUE(last.contains("regret"));
  say("OnePlayerVoteResult", {"1", "0", "4", "0"});
  say("VoteSynIdAndRemianRegretCount", {"0", "again", "1", "4"});
  EXPECT_TRUE(scene.votes.isEmpty());
  touch(5);
  EXPECT_EQ(takeSent(), QStringList("PlayerVoteAction"));
  say("VoteSynIdAndRemianRegretCount", {"1", "last", "0", "5"});
  clock.advance(500);
  touch(5);
  EXPECT_TRUE(sent.isEmpty()) << "no regrets left";
  EXPECT_EQ(scene.task, "");
}

// The hint must go as soon as a tap would no longer count: after a shot, at the end of the night,
// after a death, or when the time is up.
TEST_F(EngineTest, TellsWhatToTapForAsLongAsItCounts) {
  sit();
  startGame(4, 2);
  startNight();
  EXPECT_EQ(scene.task, "Tap whom to shoot");
  say("SniperRemainShootCount", {"1"});
  EXPECT_EQ(scene.task, "") << "he has shot";
  startNight(2);
  say("StopNight", {});
  EXPECT_EQ(scene.task, "");
  startDay();
  say("MakePlayerDeadResult", {"-1", "5", "13", "0", "0", "", ""});
  EXPECT_EQ(scene.task, "") << "the vote is over";
  startDay();
  EXPECT_EQ(scene.task, "Tap whom to vote out");
  // startDay gives the vote 60000 milliseconds, so this runs it out without any message from the
  // server.
  clock.advance(60'000);
  EXPECT_EQ(scene.task, "") << "the village could not agree";
  startDay();
  say("MakePlayerDeadResult", {"-1", "0", "13", "0", "0", "", ""});
  EXPECT_EQ(scene.task, "") << "the dead have no vote";
  sit();
  startGame(0);
  startDay();
  for (const char* night : {"StartPlayNightMC", "StartNight"}) {
    say(night, {"2", "25000", "0"});
    EXPECT_EQ(scene.task, "") << "a civilian sleeps";
  }
  sit();
  startGame(13);
  say("TianShaSkillType", {"1"});
  startNight();
  EXPECT_EQ(scene.task, "Tap whom to strike");
}

TEST_F(EngineTest, TellsWhoSitsWithoutPlayingWhatHeWaitsFor) {
  const auto count = [this](int seated) { hear("RealInSeatPlayerCount", {"7", QString::number(seated)}); };
  // One sits and ten are needed, so nine are missing; the counts that follow come without a new
  // list of seats.
  sit(1);
  EXPECT_EQ(scene.task, "Waiting for 9 more players");
  count(9);
  EXPECT_EQ(scene.task, "Waiting for 1 more player");
  count(10);
  EXPECT_EQ(scene.task, "You can start the game");
  hear("FangZhuChairId", {"7", "1"});
  EXPECT_EQ(scene.task, "The host can start the game");

  startGame(0);
  EXPECT_EQ(scene.task, "");
  scene.gameOverEnds = false;
  say("GameOverResult", {"1", "1", "", "", "", ""});
  EXPECT_EQ(scene.task, "") << "he reads who has won";
  raise(Event("GameOverMCPlayOverEvent"));
  EXPECT_EQ(scene.task, "The host can start soon");
  clock.advance(60'000);
  EXPECT_EQ(scene.task, "The host can start the game");

  say("GameStart", {});
  // An empty record frees the player's chair while the game runs; with a record he sits again but
  // has no part in this game.
  hear("OneSitUserInfo", {"7", "0", "", "0", "0"});
  EXPECT_EQ(scene.task, "") << "he only watches";
  hear("OneSitUserInfo", {"7", "0", record(0), "0", "0"});
  EXPECT_EQ(scene.task, "You play in the next game");

  sit(1, false, "1");
  EXPECT_EQ(scene.task, "") << "a match";
  // The room is no match this time, so it is the type Rest that keeps the task empty.
  hear("RoomInfo", {"7", "0", "0", "1", "Rest", "0", "0", "0", "", "0", "0", "0", "18", "", "0", "0"});
  EXPECT_EQ(scene.task, "") << "a place to rest";
}

TEST_F(EngineTest, ATapBeforeAGameShowsWhoSitsThere) {
  QList<int> shown;
  Notifier ears;
  engine.listen(&ears, [&](const ShowPersonalInfoDiaEvent& card) { shown += card.uid; });
  const auto touchAll = [&] {
    shown.clear();
    // -1 is no chair and 17 is free with ten players, so only the player and chair 4 can bring a
    // card.
    for (const int chair : {-1, 0, 4, 17}) touch(chair);
    return shown;
  };
  sit();
  EXPECT_EQ(touchAll(), QList({kUid, kUid + 4}));
  const GiftInfo rose{.id = 19, .name = "Rose", .type = KillGiftConstant::GIFT_TYPE_PRENSENT, .giftCount = 1};
  raise(GiftDiaClickOneGiftEvent({.giftObject = &rose}));
  EXPECT_EQ(scene.task, "Tap who gets it");
  // The aimed gift takes this tap and is then spent, so the list of cards does not grow and the
  // task returns to the start of the game.
  touch(4);
  EXPECT_EQ(scene.task, "You can start the game");
  EXPECT_EQ(shown.size(), 2) << "he got the rose";
  clock.advance(500);
  bool isClosed = false;
  engine.listen("ClosePopUpsEvent", &ears, [&] { isClosed = true; });
  startGame(0);
  EXPECT_TRUE(isClosed) << "the card would hide his role";
  EXPECT_TRUE(touchAll().isEmpty());

  scene.gameOverEnds = false;
  say("GameOverResult", {"1", "1", "", "", "", ""});
  EXPECT_TRUE(touchAll().isEmpty()) << "he wanted to vote, and reads who has won";
  raise(Event("GameOverMCPlayOverEvent"));
  isClosed = false;
  for (int second = 0; second < 40; ++second) {
    EXPECT_EQ(touchAll().size(), 2) << second;
    clock.advance(1000);
  }
  EXPECT_FALSE(isClosed) << "nobody but he can start the next game";

  hear("FangZhuChairId", {"7", "4"});
  startGame(0);
  say("GameOverResult", {"1", "1", "", "", "", ""});
  raise(Event("GameOverMCPlayOverEvent"));
  isClosed = false;
  // With another host the cards close 29 seconds after the closing scene: still open at 28, closed
  // one second later. They can be opened again afterwards.
  clock.advance(28'000);
  EXPECT_FALSE(isClosed);
  clock.advance(1000);
  EXPECT_TRUE(isClosed) << "he can still leave before the next game";
  EXPECT_EQ(touchAll().size(), 2);
  sit(10, false, "1");
  EXPECT_EQ(touchAll(), QList({kUid})) << "nobody knows the others in a match";
  isClosed = false;
  say("DelayStartGame", {});
  clock.advance(0);
  EXPECT_TRUE(isClosed) << "it begins in ten seconds";

  sit(10, true);
  isClosed = false;
  startGame(-1);
  say("GameOverResult", {"1", "1", "", "", "", ""});
  clock.advance(40'000);
  EXPECT_FALSE(isClosed) << "he only watches";
}

TEST_F(EngineTest, AnAimedGiftNeverVotesOrKills) {
  const GiftInfo rose{.id = 19, .name = "Rose", .type = KillGiftConstant::GIFT_TYPE_PRENSENT, .giftCount = 1};
  const auto aim = [&] { raise(GiftDiaClickOneGiftEvent({.giftObject = &rose})); };
  sit();
  aim();
  // The rose was aimed before the game; the night that begins drops it and takes the strip away.
  startGame(0);
  say("StartPlayNightMC", {"1", "5000", "0"});
  EXPECT_FALSE(scene.hasGiftStrip) << "the first tap of the night is for the role";
  startDay();
  aim();
  EXPECT_TRUE(scene.hasGiftStrip);
  touch(4);
  EXPECT_EQ(takeSent(), QStringList("PlayerUseProp"));
  EXPECT_FALSE(scene.hasGiftStrip);
  EXPECT_EQ(scene.unseen, 4) << "a double tap would vote against him";
  for (const char* end : {"ExitGameEvent", "ClickGameExpressionBtnEvent", "CancelSendGiftEvent"}) {
    aim();
    raise(Event(end));
    EXPECT_FALSE(scene.hasGiftStrip) << end << " takes the strip off too";
  }
  aim();
  say("MakePlayerDeadResult", {"-1", "0", "13", "0", "0", "", ""});
  EXPECT_FALSE(scene.hasGiftStrip);
  // Clears what the death itself may have sent, so the tap is judged alone.
  sent.clear();
  touch(4);
  EXPECT_TRUE(sent.isEmpty());
}

TEST_F(EngineTest, GiftsMoveWhomTheyMeet) {
  // Plays one gift and returns the motions it caused. from and to are chairs, to may be a list,
  // and stop set to 1 means that the target is protected.
  const auto use = [this](int type, int gift, const char* from, const char* to, const char* stop = "0") {
    hear("PlayerUseProp",
         {"7", "1", QString::number(type), "1", QString::number(gift), from, to, stop, "", "0", ""});
    return takeMotions();
  };
  sit();
  takeMotions();
  EXPECT_EQ(use(7, 61, "2", "5"), "2:8035 5:8036");
  EXPECT_EQ(scene.effects, QStringList({"2:61", "5:61"})) << "once the motion has ended";
  EXPECT_EQ(use(7, 61, "2", "2"), "2:8037");
  // A giver who is on the list himself makes one motion for both, 8080. Off the list, as in the
  // next line, he makes 8041 and the receiver 8079.
  EXPECT_EQ(use(4, 72, "0", "0,3,,7"), "0:8080 3:8079 7:8079");
  EXPECT_EQ(use(4, 72, "1", ", ,x,3"), "1:8041 3:8079") << "what is no number is nobody";
  // This gift turns chair 9 into a pig, and the lines below rely on that state.
  EXPECT_EQ(use(6, 26, "2", "9"), "9:8017");
  EXPECT_EQ(use(5, 21, "4", "9"), "4:8005 9:8022") << "a pig is hit in its own way";
  scene.effects.clear();
  EXPECT_EQ(use(5, 21, "4", "5", "1"), "");
  EXPECT_EQ(scene.effects, QStringList("5:21")) << "protected";
  hear("PlayerUseExpression", {"7", "9", "1"});
  EXPECT_EQ(takeMotions(), "") << "a pig does not smile";

  // An expression takes the place of Cupid's motion; what he leaves behind comes all the same.
  scene.motionsEnd = false;
  scene.effects.clear();
  // The expression breaks off the motion of chair 5, so its effect comes now. Chair 2 is still
  // moving, so no effect is there yet.
  use(7, 61, "2", "5");
  hear("PlayerUseExpression", {"7", "5", "1"});
  EXPECT_EQ(scene.effects, QStringList("5:61"));

  // The gift list outlives a single engine, so it is filled here and emptied again below before
  // other tests run.
  KillGiftConstant::GIFT_CONST_ARY() = {{.id = 19,
                                         .name = "Red <Rose>",
                                         .type = KillGiftConstant::GIFT_TYPE_PRENSENT,
                                         .known = 15,
                                         .addgold = 1}};
  scene.motionsEnd = true;
  sit();
  takeMotions();
  EXPECT_EQ(use(4, 19, "2", "3,6,7"), "3:8001 6:8001 7:8001") << "they fly";
  // Three receivers at 15 each make 45. The gift's name goes into markup, so its angle brackets
  // must arrive escaped.
  EXPECT_EQ(scene.chat.last(),
            "2 [Name2] presented Red &lt;Rose&gt; to everyone.[Name2] gained popularity 45. everyone gained "
            "diamond 1. ");
  engine.table.seat(3).deadFlg = 1;
  EXPECT_EQ(use(4, 19, "2", "3"), "") << "laid before the dead";
  KillGiftConstant::GIFT_CONST_ARY().clear();

  // An empty value or -1 leaves the amount alone: only silver changes, to 250.
  hear("PlayerRemainMoney", {"", "250"});
  hear("PlayerRemainMoney", {"-1", ""});
  EXPECT_EQ(player.money, 1000);
  EXPECT_EQ(player.silver, 250);
}

TEST_F(EngineTest, BannersComeOneAfterTheOther) {
  sit();
  startGame(3, 2);
  // Banners wait in line, and each is shown when the one before reports its end. That is why only
  // the first is there until the events are raised.
  scene.bannersEnd = false;
  say("StartPlayNightMC", {"1", "5000", "4"});
  say("SpecialActionRemainCountMC", {"2"});
  EXPECT_EQ(scene.banners, QStringList("NightActionJiangShiChuMoBGPic"));
  // The message said 2, but the number is read when the banner appears, so it shows 1.
  engine.table.remainActionCount = 1;
  for (int i = 0; i < 3; ++i) raise(Event("GameCenterActionMCPlayOverEvent"));
  EXPECT_EQ(scene.banners, QStringList({"NightActionJiangShiChuMoBGPic", "NightActionYiShengBGPic",
                                        "YiShengRemainCountBGPic (1)"}))
      << "the number as it is by then";
}

TEST_F(EngineTest, TheClockTellsWholeSeconds) {
  sit(10, true);
  say("GameStart", {});
  say("StartNight", {"1", "30000"});
  // 30000 less 40 leaves 29960, shown as 29. Another 9000 leave 20960, shown as 20, and 30040 in
  // all are past the end, so the clock is taken off.
  clock.advance(40);
  EXPECT_EQ(scene.clock, 29);
  clock.advance(9'000);
  EXPECT_EQ(scene.clock, 20);
  clock.advance(21'000);
  EXPECT_EQ(scene.clock, -1);
}

// Its message waited while the device slept, and the server does not say since when.
TEST_F(EngineTest, APhaseThatBeganDuringASleepHasLessTimeLeft) {
  // The night lasts 30 seconds and the day 60. Awake 25 and asleep 20 make 45, so the night ended
  // 15 seconds ago and 45 of the day are left; after the 600 milliseconds below the clock shows
  // 44. With 80 asleep, 75 seconds have gone and the day is over.
  const struct {
    const char* what;
    // If the night ended while awake, or had time left after the sleep, nothing is taken off: 60
    // less 0.6 shows as 59.
    int awake, asleep, shown;
  } cases[] = {
      {"the night ended 15 seconds ago", 25'000, 20'000, 44},
      {"the night ended before the sleep", 31'000, 20'000, 59},
      {"the night was to go on", 5'000, 20'000, 59},
      {"the day is over too", 25'000, 80'000, -1},
      {"no sleep", 31'000, 0, 59},
  };
  sit(10, true);
  say("GameStart", {});
  for (const auto& [what, awake, asleep, shown] : cases) {
    say("StartNight", {"1", "30000"});
    clock.advance(awake);
    clock.sleep(asleep);
    say("StartSpeakAndVote", {"2", "60000"});
    clock.advance(600);
    EXPECT_EQ(scene.clock, shown) << what;
    // Runs the phase out, so the next case starts without a clock.
    clock.advance(100'000);
  }
}

TEST_F(EngineTest, ASeatWhoseMotionNeverEndsGoesOn) {
  sit();
  startGame(0);
  scene.motionsEnd = false;
  takeMotions();
  // The motions of a saved player are 301, 501 and 504. No end is reported here, so after 15
  // seconds the seat goes on by itself.
  say("MakePlayerDeadResult", {"-1", "4", "1", "2", "-1", "", ""});
  EXPECT_EQ(takeMotions(), "4:301");
  clock.advance(15'000);
  EXPECT_EQ(takeMotions(), "4:501");
  // Freeing the chair has to stop the rest of the series, or 504 would follow for an empty seat.
  hear("OneSitUserInfo", {"7", "4", "", "0", "0"});
  clock.advance(60'000);
  EXPECT_EQ(takeMotions(), "") << "nobody sits there any more";
}

TEST_F(EngineTest, SaysWhenTheServerDoesNotAnswer) {
  sit(10, true);
  raise(Event("JoinGameEvent"));
  // The second tap finds the first still waiting for its answer and sends nothing. The button
  // comes back after 30 seconds, or at once when the server refuses.
  raise(Event("JoinGameEvent"));
  EXPECT_EQ(takeSent(), QStringList("UserSitDownInChair")) << "once";
  EXPECT_FALSE(scene.buttons.join);
  clock.advance(30'000);
  EXPECT_EQ(scene.prompts, QStringList("No answer from the server."));
  EXPECT_TRUE(scene.buttons.join);
  raise(Event("JoinGameEvent"));
  engine.refused();  // the table is full
  EXPECT_TRUE(scene.buttons.join);

  scene.prompts.clear();
  raise(Event("ExitGameEvent"));
  EXPECT_EQ(waiting, "Leaving...");
  clock.advance(30'000);
  EXPECT_EQ(waiting, "");
  EXPECT_EQ(scene.prompts.size(), 1);

  engine.startGame(7, "2.0", "0");
  clock.advance(30'000);
  EXPECT_EQ(scene.prompts.size(), 2) << "an empty table is no answer either";
}

TEST_F(EngineTest, AsksWhoPlaysWhetherHeWantsToLeave) {
  sit();
  startGame(0);
  // Neither call to leave sends anything; the player goes only when the question is answered with
  // yes, which confirm stands for.
  engine.leave();
  EXPECT_EQ(scene.prompts.size(), 1) << "the others need him";
  say("MakePlayerDeadResult", {"-1", "0", "13", "0", "0", "", ""});
  engine.leave();
  EXPECT_EQ(scene.prompts.size(), 2);
  EXPECT_TRUE(takeSent().isEmpty());
  scene.confirm();
  EXPECT_EQ(takeSent(), QStringList("ClientTuiChu"));
}

TEST_F(EngineTest, KnowsTheWayBackOfWhoPlays) {
  // Joins the saved table and user name, so a single space means that both are empty.
  const auto wayBack = [] { return SaveData::getGameTableId() + ' ' + SaveData::getGameTableUserName(); };
  sit();
  EXPECT_EQ(wayBack(), " ");
  startGame(0);
  EXPECT_EQ(wayBack(), "7 lena");
  say("GameOverResult", {"1", "1", "", "", "", ""});
  EXPECT_EQ(wayBack(), " ");
  sit(10, false, "1");
  EXPECT_EQ(wayBack(), "7 lena") << "a match from its first seat on";
  EXPECT_EQ(SaveData::getJoinTableSystemTime().toLongLong(), Clock::wallTime());
  // 100 is the player's own uid, so this message takes him from the table.
  hear("UserLeaveTable", {"7", "100"});
  EXPECT_EQ(wayBack(), " ");
  EXPECT_FALSE(engine.inGame);
}

TEST_F(EngineTest, TheHostsSettingsGoOutWhenTheyDiffer) {
  sit();
  // Tells the engine the settings in force, among them the password cat, which the first confirm
  // repeats exactly.
  hear("RoomInfo", {"7", "0", "1", "1", "8.0", "0", "0", "0", "", "0", "0", "0", "18", "cat", "0", "0"});
  const auto confirm = [this](int background, const char* password) {
    raise(FangZhuSetQDEvent({.chooseTableType = "8.0",
                             .lastwordsFlag = "0",
                             .chooseFastFlag = "0",
                             .chooseBGId = background,
                             .chooseLowScore = 0,
                             .vipFlag = "0",
                             .ipFlag = "0",
                             .passwordFlag = "1",
                             .pwdText = password,
                             .maxPlayerCount = "18"}));
    return takeSent().size();
  };
  EXPECT_EQ(confirm(1, "cat"), 0);
  EXPECT_EQ(confirm(5, "cat"), 1);
  EXPECT_EQ(confirm(1, "dog"), 1) << "another password, though there was one";
}

TEST_F(EngineTest, NamesAreNoMarkup) {
  sit();
  scene.markups.clear();
  const QString evil = "<img src='x'>";
  hear("PublicChatMessage", {"7", "", evil, evil, "hi", "2", "1"});
  hear("PublicChatMessage", {"7", "", evil, evil, "hi", "2", "0"});
  hear("TeamChatMessage", {"7", "", evil, evil, "hi", "0"});
  engine.chat.addVip(ChatUtil::getVipChatText(evil, "hi", "1"));
  engine.chat.addFamily(ChatUtil::getFamilyChatText(evil, "hi", "1", false));
  // Counts first, as the loop below would pass with no lines at all. The five come from two public
  // messages, one team message and the VIP and family lines.
  EXPECT_EQ(scene.markups.size(), 5);
  for (const QString& line : scene.markups) EXPECT_FALSE(line.contains("<img")) << qPrintable(line);
}

}  // namespace
