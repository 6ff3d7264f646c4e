#include "server/Quests.h"
#include "Village.h"
#include "rules/socketdata/SendXmlHelper.h"
#include "server/Lobby.h"
#include "task/MainCDC.h"
#include "task/RewardGoods.h"
#include "testing.h"

namespace {

using testing::ElementsAre;

const QString kClaim = "Jiangli_NormalPic", kClaimDead = "Jiangli_DisablePic";
const QString kList = "/web/MirbKillGame/GetMirbAllTaskInfo.do",
              kReward = "/web/MirbKillGame/GetMirbTaskReward.do";
const QString kNoAnswer = "No answer";

struct Quests : Village {
  void openBoard() {
    if (!sees<ChoiceSeat>()) reachLobby();
    open(Event("ClickTaskBtnEvent"));
    // Points into the module that is open now, so it has to be fetched again after each opening.
    board = &get<task::MainCDC>();
  }
  // This returns at once if no loading message is up, so the request must have been made before.
  void awaitList() {
    waitFor([&] { return !sees("Loading"); });
  }
  void chooseTab(const QString& name) {
    const QString picture = name + "_NormalPic";
    tap(*findPicture(*board, picture)->parent());
  }
  void pick(const QString& name) {
    ASSERT_TRUE(waitFor([&] { return findText(*board, name); })) << qPrintable(name);
    clock.advance(100);
    tap(*findText(*board, name)->parent());
  }
  QStringList names() {
    QStringList names;
    for (const task::ItaskItemEntity& quest : findPart<task::TaskListUI>(*board)->tasks())
      names << quest.taskname;
    return names;
  }
  // Read from the button's picture, so it tells what the player sees and not what the server
  // thinks.
  bool canClaim() { return findPicture(*board, kClaim); }

  task::MainCDC* board = nullptr;
};

TEST_F(Quests, PlayingFinishesOneAndItsRewardIsSeenEverywhere) {
  servers.world.set("speed", "1000");
  reachLobby();
  const UserEntity& lena = seat().myUserEntity;
  const NewUserEntity& hints = seat().myNewUserEntity;
  // The later counts only mean something from a known start: one daily quest can be claimed
  // already, and the game played here makes it two.
  waitFor([&] { return hints.meiriCountInt == 1; });
  EXPECT_EQ(hints.chengzhangCountInt, 1) << "the game server counts at the sign-in";

  GameTable& table = *servers.world.gameServers[0]->lobby()->table(1);
  ASSERT_TRUE(waitFor([&] { return !table.game; }));
  for (int chair = 0; chair < GameTable::kSeats; ++chair)
    if (table.seats[chair].player) table.standUp(chair);  // so Lena will be the host
  table.rules.forbidsLastWords = true;                    // nobody would write them
  touchTable("1");
  seat().gameLogicEngine.seats.sendSitDownXml("");
  ASSERT_TRUE(waitFor([&] { return table.canStart(); }));
  seat().gameSocket.send(SendXmlHelper::buildClientFangZhuStartGameXml(1, lena.uid));
  // Time goes on, so that nobody waits long for the last words of who dies early.
  ASSERT_TRUE(waitFor([&] { return clock.advance(20), hints.meiriCountInt == 2; }));
  leaveTable();
  // The card shows up within this time and must be gone before the board is used, or its words
  // would be found in place of the quest's.
  clock.advance(2500);
  EXPECT_TRUE(sees("Play a game")) << "a card";
  clock.advance(10'000);

  // Switched off first, so that finding it on afterwards proves that the reward did it.
  seat().myNewUserEntity.mailShineFlg = false;
  const double diamonds = lena.money, gold = lena.silver;
  openBoard();
  pick("Play a game");
  press(kClaim);
  ASSERT_TRUE(waitFor([&] { return sees<task::GetRewardUI>(); }));
  // Gives the reward window time before its amounts are read.
  clock.advance(1000);
  EXPECT_TRUE(findText(get<task::GetRewardUI>(), "300"));
  EXPECT_EQ(lena.money, diamonds + 10);
  EXPECT_EQ(lena.silver, gold + 300);
  // The score isn't reckoned here but has to agree with the server's account.
  EXPECT_EQ(lena.score, account().score);
  EXPECT_TRUE(hints.mailShineFlg);
  // Back from 2 to 1: the quest that follows has moved up, but it isn't finished and doesn't
  // count.
  EXPECT_EQ(hints.meiriCountInt, 1);
  EXPECT_TRUE(names().contains("Play three games")) << "which follows it";
  EXPECT_FALSE(names().contains("Play a game"));
}

TEST_F(Quests, RefusedClaimsSayWhyAndChangeTheirQuest) {
  // Each code with its message and what becomes of the quest: codes 3 and 4 take it off the list,
  // 7 keeps it but begins it anew, and the others leave it ready to claim. A code nobody knows
  // reads like a missing answer.
  const struct {
    QString code, words;
    bool isGone, isStartedOver;
  } refusals[] = {{"1", "Try Again Later"},
                  {"2", "User Not Found"},
                  {"3", "Invalid Quest", true},
                  {"4", "Quest Expired", true},
                  {"5", "Incomplete Quest"},
                  {"6", "Unable to Receive Rewards Twice"},
                  {"7", "Quest Expired", false, true},
                  {"99", kNoAnswer}};
  openBoard();
  for (const auto& [code, words, isGone, isStartedOver] : refusals) {
    SCOPED_TRACE(code.toStdString());
    servers.world.set("questCode", code);
    board->open(Event("ClickTaskBtnEvent"));
    // The server's own list must have arrived first, or it would write over the one put in below.
    awaitList();
    task::ItaskItemEntity quest{.id = "4", .tasktag = "0", .taskname = "Good morning", .taskstatus = "1"};
    auto& list = *findPart<task::TaskListUI>(*board);
    // The second quest keeps the list from running empty when the first is taken away.
    list.showTasks({quest, {.id = "2", .tasktag = "0", .taskname = "Play a game", .taskstatus = "0"}});
    press(kClaim);
    expectMessage(words);
    EXPECT_EQ(names().contains("Good morning"), !isGone);
    // After a removal the quest left over is unfinished, so there is nothing to claim then either.
    EXPECT_EQ(canClaim(), !isGone && !isStartedOver);
  }
}

TEST_F(Quests, EveryTroubleEndsInAMessageAndAWayOn) {
  servers.world.set("questCode", "5");  // nothing is claimed behind the player's back
  for (const QString fault : {"silent", "garbage", "truncated", "empty", "closed", "status:500"}) {
    SCOPED_TRACE(fault.toStdString());
    // Waits out the message and clears the fault, so that whatever is asked next gets a real
    // answer. Only silence needs the clock pushed on to the timeout.
    const auto expectNoAnswer = [&] {
      if (fault == "silent") waitFor([&] { return clock.advance(1000), sees(kNoAnswer); });
      expectMessage(kNoAnswer);
      EXPECT_TRUE(isIdle()) << "\"Loading Data...\" has gone";
      servers.faults.clear();
    };
    if (!sees<ChoiceSeat>()) reachLobby();
    servers.faults.add(kList + '=' + fault);
    seat().moduleHost.open(Event("ClickTaskBtnEvent"));
    board = &get<task::MainCDC>();
    expectNoAnswer();
    EXPECT_FALSE(canClaim());
    // The tab is already chosen; tapping it once more is the player's way to ask again after a
    // failure.
    tap(*findPicture(*board, "Meiri_PressedPic")->parent());
    pick("Good morning");

    servers.faults.add(kReward + '=' + fault);
    tap(*findPicture(*board, kClaim)->parent());
    if (fault == "silent") waitFor([&] { return clock.advance(1000), sees(kNoAnswer); });
    // A lost answer to a claim doesn't tell whether the server has paid, so the words differ from
    // those for a lost list.
    expectMessage("Look whether it worked");
    servers.faults.clear();
    awaitList();
    pick("Good morning");
    // Code 5 refused the claim on the server, so the quest is still there to be claimed.
    EXPECT_TRUE(canClaim());
    tap(*findPicture(*board, "GameLobbyReturnBtn")->parent());
    EXPECT_FALSE(sees<task::MainCDC>());
  }
  // From here the server pays again. It does so behind a spoilt answer, and the player has to hear
  // of the goods all the same.
  servers.world.set("questCode", "");
  openBoard();
  pick("Good morning");
  servers.faults.add(kReward + "=garbage*1");
  press(kClaim);
  EXPECT_TRUE(waitFor([&] { return sees("but you have received 5 diamonds and 100 gold."); }));
  // The client's gold must match the account, although the answer that carried the reward could
  // not be read.
  EXPECT_EQ(seat().myUserEntity.silver, account().gold);
  awaitList();
  pick("Good morning");
  // The fresh list knows that the quest has been paid, so it can't be claimed a second time.
  EXPECT_FALSE(canClaim());
}

TEST_F(Quests, OnlyTheChosenTabsListShows) {
  openBoard();
  // Holds back one answer, that of the first tab, so it arrives after the second tab has been
  // chosen.
  servers.faults.add(kList + "=late:300*1");
  chooseTab("ChengZhang");
  chooseTab("Meizhou");
  EXPECT_FALSE(canClaim());
  ASSERT_TRUE(waitFor([&] { return names().contains("Win seven games this week"); }));
  // Long enough for the late answer to come in; if it were taken, the names below would be those
  // of the wrong tab.
  settle(500);
  EXPECT_THAT(names(), ElementsAre("Win seven games this week", "Play twenty games this week",
                                   "Care for your pets", "Break three eggs", "Collect three awards"));

  // The last event goes, and with it what stood beside it.
  countDeed(servers.world, account(), Deed::BuyVip);
  chooseTab("Huodong");
  pick("Become a VIP");
  press(kClaim);
  // Claiming the last quest of a tab has to empty the list, the claim button and the details, not
  // leave the old ones standing.
  ASSERT_TRUE(waitFor([&] { return names().isEmpty(); }));
  EXPECT_FALSE(canClaim());
  EXPECT_TRUE(sees("There are no quests here at the moment."));
}

TEST_F(Quests, AClaimKeepsItsQuestWhereverThePlayerLooks) {
  openBoard();
  pick("Good morning");
  // The first claim is still on its way when the second is made from another tab, so the second
  // has to wait its turn.
  servers.faults.add(kReward + "=late:1000*1");
  tap(*findPicture(*board, kClaim)->parent());
  chooseTab("ChengZhang");
  pick("Win three games");
  clock.advance(1000);
  tap(*findPicture(*board, kClaim)->parent());
  expectMessage("This will follow your last request.");
  // 100 belongs to the first claim and 30 to the second: the rewards come in the order of the
  // claims, each in a window of its own.
  for (const char* amount : {"100", "30"}) {  // of one quest after the other
    ASSERT_TRUE(waitFor([&] { return sees<task::GetRewardUI>(); }));
    clock.advance(1000);
    EXPECT_TRUE(findText(get<task::GetRewardUI>(), amount)) << amount;
    press("Guanbi_NormalPic");
    clock.advance(1);
  }
  EXPECT_TRUE(waitFor([&] { return !canClaim(); }));

  // The next one shows only its own goods, even after a claim that ended behind the closed board.
  countDeed(servers.world, account(), Deed::BuyVip);
  chooseTab("Huodong");
  pick("Become a VIP");
  servers.faults.add(kReward + "=late:1000*1");
  tap(*findPicture(*board, kClaim)->parent());
  tap(*findPicture(*board, "GameLobbyReturnBtn")->parent());
  // The claim runs on without the board, so its end is read from the till.
  ASSERT_TRUE(waitFor([&] { return !Till::here().isPaying(); }));
  // With the board closed there is no place for a reward window, and a message names the quest.
  EXPECT_TRUE(waitFor([&] { return clock.advance(100), sees("You have the reward for \"Become a VIP\"."); }));
  open(Event("ClickTaskBtnEvent"));
  // The reward has been told already; opening the board again must not show it a second time.
  EXPECT_FALSE(sees<task::GetRewardUI>());
}

TEST_F(Quests, MinutesOnlineCountWithoutTheBoard) {
  reachLobby();
  // The minutes are counted by this module, so it has to be there before the clock moves.
  waitFor([&] { return seat().moduleHost.find<QuestBoard>(); });
  for (int minute = 0; minute < 3; ++minute) clock.advance(60'000);
  openBoard();
  // Going to another tab and back asks for the list afresh on each try, until the server has
  // counted the minutes.
  EXPECT_TRUE(waitFor([&] {
    chooseTab("Meizhou");
    chooseTab("Meiri");
    settle();
    const auto& tasks = findPart<task::TaskListUI>(*board)->tasks();
    const auto quest = std::ranges::find(tasks, "63", &task::ItaskItemEntity::id);
    return quest != tasks.end() && quest->taskcount == "68";
  }));

  int minutes = 0;
  board->listen("CompleteUserOnlineTimeTaskEvent", board, [&] { ++minutes; });
  // Minutes done, minutes wanted and events expected. With 58 of 60 two are missing, so ten
  // minutes bring two events and no more. The last row has a difference that doesn't fit an int
  // and must bring none.
  for (const auto& [complete, total, expected] :
       {std::tuple(58, 60, 2), {60, 60, 0}, {INT_MAX, INT_MIN, 0}}) {
    minutes = 0;
    board->setOnlineTaskTimer(complete, total);
    clock.advance(600'000);
    EXPECT_EQ(minutes, expected);
  }
}

TEST_F(Quests, ProgressInWords) {
  task::TaskInfoUI info;
  // The full bar is 293 wide and the length is cut to whole pixels: 3 of 10 gives 87.9, so 87.
  // Quest 63 is told in hours, 125 and 180 minutes becoming 2/3, and its bar goes by those: 195
  // and not 203. Finished and received quests show the target twice, whatever the count says. An
  // unfinished quest at its target, or without one, shows no numbers.
  const struct {
    const char *id, *status, *count, *target, *words;
    double length;
  } cases[] = {
      {"1", "0", "3", "10", "Unfinished(3/10)", 87},     {"1", "0", "0", "5", "Unfinished(0/5)", 0},
      {"1", "1", "4", "10", "Finished(10/10)", 293},     {"1", "2", "1", "7", "Received(7/7)", 293},
      {"1", "0", "10", "10", "Unfinished", 0},           {"1", "0", "3", "", "Unfinished", 0},
      {"63", "0", "125", "180", "Unfinished(2/3)", 195}, {"1", "0", "125", "180", "Unfinished(125/180)", 203},
      {"1", "0", "-5", "10", "Unfinished(-5/10)", 0},    {"1", "x", "1", "2", "", 0},
  };
  for (const auto& [id, status, count, target, words, length] : cases) {
    // The note has a backslash and an n as two characters, not real line breaks, and they part it.
    // The third piece is not shown.
    info.showTask({.id = id,
                   .taskdetailcount = target,
                   .tasknote = "Heading\\nText\\nMore",
                   .taskstatus = status,
                   .taskcount = count});
    EXPECT_TRUE(findText(info, words)) << words;
    const Picture* const bar = findPicture(info, "JinduTiao_2Pic");
    EXPECT_EQ(bar ? bar->width() : 0, length) << words;
    EXPECT_FALSE(findText(info, "More"));
  }
}

TEST(RewardGoods, AreReadByThreeReaders) {
  using G = task::RewardGoods;
  // Joins whatever the reader filled in; simplified() takes away the gaps of empty fields, so a
  // good that wasn't understood becomes an empty string.
  const auto shown = [](const BoxedGood& good) {
    return QStringList{good.part + good.number, good.file, good.picture, good.count}.join(' ').simplified();
  };
  // Drawn goods are looked up by their code in a list of goods: 1_5_7_39 passes over 1_4_7_39 and
  // takes the first entry that fits, count 3 and not 8. A code too short to read, or one that
  // isn't in the list, gives an empty good.
  const std::pair<BoxedGood, QString> cases[] = {
      {G::clothing("0_Hair_3_x_7_26"), "Hair3"},
      {G::prop("0_1_2_5_x_0_9"), "2_5.clip 9"},
      {G::prop("1_1_1_0_x_0_2"), "GoldTicketPic 2"},
      {G::prop("1_1_1_7_x_0_2"), "SilverTicketPic 2"},
      {G::prop("1_1_2_0_x_0_2"), "2"},
      {G::prop("7_1_1_4_x_0_1"), "1_4.png 1"},
      {G::prop("8_2_5"), "AgTokensPic 5"},
      {G::prop("8_4_5"), "5"},
      {G::prop("9_1_3"), "WheelToken1Pic 3"},
      {G::prop("77"), ""},
      {G::drawn("1_5_7_39_0_0", "1_4_7_39_2:1_5_7_39_3:1_5_7_39_8"), "7_39.clip 3"},
      {G::drawn("0_5_Hair_9", "0_5_Hair_9_1"), "Hair9"},
      {G::drawn("2_5_1_0_0_0", "2_5_1_0_4"), "GoldTicketPic 4"},
      {G::drawn("1_5", "1_6"), ""},
  };
  for (const auto& [good, words] : cases) EXPECT_EQ(shown(good), words);
  // The last number of a clothing code is its colour, which the words above leave out.
  EXPECT_EQ(G::clothing("0_Hair_3_x_7_26").color, 26);
  for (const char* nothing : {"", "0", "-1"}) EXPECT_FALSE(G::isDrawn(nothing));
}

}  // namespace
