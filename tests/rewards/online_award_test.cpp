/*
 * Plays the online award module through its screen: a test opens it, moves the clock by hand,
 * presses pictures by name and reads the texts and the events. Tests that need an exact reply pass
 * XML to answer(), which points the player at a private loopback server; the others use the
 * servers of the base fixture. Events collect in the shared list heard, so a test clears it, or
 * counts from its start, before it compares. A reply must be in place before the press or open()
 * that asks for it.
 */
#include "AtModule.h"
#include "Screenshot.h"
#include "gameonlineaward/MainCDC.h"

namespace {

using namespace gameonlineaward;

struct OnlineAward : AtModule<MainCDC> {
  OnlineAward() {
    // Plain events are noted by their name, a finished task by the text it carries, so one list
    // shows what was raised and in which order.
    for (const char* event : {"ShowCanReceiveStatusEvent", "GetOnlineAwardCompleteEvent"})
      module.listen(event, &player, [this, event] { heard << event; });
    module.listen(&player, [this](const CompleteNewTaskEvent& event) { heard << event.completeNewTask; });
  }
  void openWith(const QByteArray& xml) {
    answer(xml);
    open();
    // The reply comes later than open(), so a check made before the loading text has gone would
    // look at an unfinished screen.
    waitFor([&] { return !sees("Loading..."); });
  }
  void answer(const QByteArray& xml) {
    // The parts lie side by side, and XML needs a single root around them.
    ownServer.answer = LoopbackServer::page("<r>" + xml + "</r>");
    player.url = ownServer.url("");
  }
  static QByteArray next(const char* remainTime, const char* needtime = "5") {
    return QByteArray("<onlineAwardinfo><remainTime>") + remainTime + "</remainTime><needtime>" + needtime +
           "</needtime></onlineAwardinfo>";
  }
  double filled() { return findPart<BarUI>(module)->bounds().width(); }
  int received() {
    int count = 0;
    for (Sprite* point : findPart<AwardProcessUI>(module)->children())
      count += dynamic_cast<Picture*>(point)->name().endsWith("PointPic");
    return count;
  }

  LoopbackServer ownServer;
};

TEST_F(OnlineAward, CountsDownAndCollects) {
  open();
  ASSERT_TRUE(waitFor([&] { return picture("PrizeBoxPic"); }));
  EXPECT_FALSE(sees(":")) << "blank for the first second";
  heard.clear();
  clock.advance(30'000);
  EXPECT_TRUE(sees("00:30"));
  screenshot(stage, "online-award");
  press("CloseBtnPic");
  EXPECT_FALSE(module.isOnScreen());
  // 30 s have passed before the module is closed, and 29.999 s and 1 ms follow, so the event must
  // fall exactly at 60 s.
  clock.advance(29'999);
  EXPECT_TRUE(heard.isEmpty());
  clock.advance(1);
  EXPECT_EQ(heard, QStringList{"ShowCanReceiveStatusEvent"}) << "it goes on while it is closed";

  // At this speed the server has the next award due at once, so the rest of the test needs no
  // countdown.
  servers.world.set("speed", "1000000");
  const int gold = account().gold;
  heard.clear();
  open();
  ASSERT_TRUE(waitFor([&] { return picture("ReceiveAwardNormalPic"); }));
  EXPECT_TRUE(heard.isEmpty());
  clock.advance(500);
  screenshot(stage, "online-award-due");
  press("ReceiveAwardNormalPic");
  ASSERT_TRUE(waitFor([&] { return sees("You have received 100 gold"); }));
  EXPECT_EQ(received(), 1);
  // The first entry is diamonds and gold after the award: diamonds as they were, gold 100 higher.
  // It must come before the two events.
  EXPECT_EQ(heard, QStringList({QString("%1/%2").arg(account().diamonds).arg(gold + 100),
                                "GetOnlineAwardCompleteEvent", "ShowCanReceiveStatusEvent"}))
      << "the next one is due at once";
  clock.advance(1000);
  screenshot(stage, "online-award-received");
  press("ConfirmFormQDBtnPic");
  // The first award is already collected, so the loop starts at 2, and after the eleventh the
  // module shows that all is over.
  for (int i = 2; i <= 11; ++i) {
    press("ReceiveAwardNormalPic");
    ASSERT_TRUE(waitFor([&] { return received() == i; }));
    clock.advance(1000);
    press("ConfirmFormQDBtnPic");
  }
  EXPECT_TRUE(picture("AwardReceiveOverPic"));
  EXPECT_FALSE(picture("ReceiveAwardNormalPic"));
  EXPECT_TRUE(heard.contains("3_34_Collect three awards"));
  screenshot(stage, "online-award-over");
}

TEST_F(OnlineAward, ShowsTheTimeThatIsLeft) {
  // remainTime counts seconds and needtime minutes. With 300 and 5, one second is a third of a
  // percent and leaves the bar empty, while three seconds are one percent and show. More time left
  // than needed, as in 600 with 5, or a needtime of 0 leaves it empty too. In the last row
  // 2147483646 seconds are 35791394 minutes and 6 seconds, and needtime times 60 exceeds 32 bits.
  const struct {
    const char *remainTime, *needtime;
    int seconds;  // later
    const char* text;
    bool isFilled;
  } kCases[] = {{"300", "5", 1, "04:59", false},     {"300", "5", 3, "04:57", true},
                {"7200", "120", 1, "119:59", false}, {"600", "5", 2, "09:58", false},
                {"60", "0", 50, "00:10", false},     {"2147483647", "2147483647", 1, "35791394:06", true}};
  for (const auto& test : kCases) {
    SCOPED_TRACE(test.text);
    openWith(next(test.remainTime, test.needtime));
    clock.advance(test.seconds * 1000);
    EXPECT_TRUE(sees(test.text));
    EXPECT_EQ(filled() > 0 && findPicture(module, "ShiJianTiaoHeadBGPic"), test.isFilled);
    press("CloseBtnPic");
  }
  // An empty, unreadable or negative time counts as due, except -1, which means that no award is
  // left.
  for (const char* due : {"0", "", "soon", "-2"}) {
    openWith(next(due));
    EXPECT_TRUE(picture("ReceiveAwardNormalPic")) << due;
    press("CloseBtnPic");
  }
  openWith(next("-1"));
  EXPECT_TRUE(picture("AwardReceiveOverPic"));
  // Nothing clears the list here: six countdowns and the final -1 make seven entries, and the four
  // due cases add none.
  EXPECT_EQ(heard, QStringList(7, "GetOnlineAwardCompleteEvent")) << "whenever nothing is due";
}

TEST_F(OnlineAward, TakesEveryPartThatIsThere) {
  openWith("<flg>0</flg><message>Later.</message>" + next("0"));
  expectMessage("Later.");
  EXPECT_TRUE(sees("Touch here to try again."));
  press("CloseBtnPic");
  openWith(next("0"));
  answer("<message>Not yours.</message><totlemoney>5</totlemoney>");
  press("ReceiveAwardNormalPic");
  expectMessage("Not yours.");
  EXPECT_TRUE(heard.isEmpty()) << "without a word about it nothing was received";
  // The number before the underscore picks the prize, 0 for diamonds and 1 for gold. Only the
  // silver total is given, so the account entry has nothing before its slash: "/7".
  answer(
      "<flg/><receiveAwardinfo>0_20</receiveAwardinfo><totlesilver>7</totlesilver>"
      "<completeNewTask>0_1_x</completeNewTask>");
  press("ReceiveAwardNormalPic");
  ASSERT_TRUE(waitFor([&] { return sees("You have received 20 diamonds"); }));
  EXPECT_TRUE(picture("ReceiveResultGoldBeanPic"));
  EXPECT_EQ(heard.mid(0, 3), QStringList({"/7", "0_1_x", "GetOnlineAwardCompleteEvent"}));
  // Two prizes in one reply are shown on two lines; the semicolon at the end adds no third, and a
  // single diamond gets the singular.
  answer("<flg/><receiveAwardinfo>0_1;1_500;</receiveAwardinfo>");
  press("ConfirmFormQDBtnPic");
  clock.advance(1000);
  press("ReceiveAwardNormalPic");
  ASSERT_TRUE(waitFor([&] { return sees("You have received 1 diamond\n500 gold"); }));
  clock.advance(1000);
  screenshot(stage, "online-award-two-prizes");
  press("CloseBtnPic");
  EXPECT_FALSE(module.isOnScreen()) << "the way out stays in reach";
}

TEST_F(OnlineAward, EveryTroubleEndsInAMessageAndAWayOn) {
  expectToSurvive(
      "GetMirbAllOnlineAwardInfo", [&] { open(); }, [&] { EXPECT_TRUE(sees("Touch here to try again.")); });
  screenshot(stage, "online-award-no-answer");
  servers.world.set("speed", "1000000");
  tap(*findText(module, "Touch here")->parent());
  ASSERT_TRUE(waitFor([&] { return picture("ReceiveAwardNormalPic"); }));
  expectToSurvive(
      "ReceiveMirbOnlineAward", [&] { press("ReceiveAwardNormalPic"); },
      [&] { EXPECT_TRUE(waitFor([&] { return picture("ReceiveAwardNormalPic"); })); });
  EXPECT_EQ(received(), 4) << "those that the server has counted";
  EXPECT_TRUE(heard.isEmpty());
}

}  // namespace
