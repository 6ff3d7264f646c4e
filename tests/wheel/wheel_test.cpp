/*
 * Plays the wheel of fortune against a local server and checks the spins on the plate, the light,
 * the prize shown and the events told to the rest of the program. A spin takes its number off the
 * plate when the answer comes, but its prize is told only when the light stands still. The fixture
 * collects these events in one list, so the tests can check their order as well. Most tests set
 * the next prize on the game server, and one replaces its answers with XML of its own. Faults and
 * refusals show that plate and server agree again after trouble.
 */
#include "server/Wheel.h"
#include "AtModule.h"
#include "Screenshot.h"
#include "gamewheel/MainCDC.h"
#include "platform/core/Sound.h"
#include "server/Mails.h"

namespace {

using namespace gamewheel;

struct Wheel : AtModule<MainCDC> {
  Wheel() {
    // Plain events are noted by name, the typed ones below by what they carry, as in "VIP 7".
    for (const char* event : {"SendWheelAllMsgEvent", "UpdateUnreadMailEvent"})
      module.listen(event, &player, [this, event] { heard << event; });
    module.listen(&player, [this](const UpdateIvipInfoEvent& event) { heard << "VIP " + event.vipDays; });
    module.listen(&player, [this](const CompleteNewTaskEvent& event) { heard << event.completeNewTask; });
    player.listen(UserEntity::kBalanceChangeEvent, &player, [this] { ++balanceChanges; });
  }
  void openWell() {
    open();
    // A failed ASSERT leaves only this helper, and the test itself goes on.
    ASSERT_TRUE(waitFor([&] { return spins() >= 0; }));
  }
  int spins() {  // as they stand on the plate; -1 while it is blank
    QString digits;
    // The plate is made of pictures, and the seventh character of each name is its digit.
    for (Sprite* digit : findPart<DigitsUI>(module)->children())
      digits += dynamic_cast<Picture*>(digit)->name()[6];
    return digits.isEmpty() ? -1 : digits.toInt();
  }
  int cell() {  // where the light is; -1 for nowhere
    Picture* light = picture("CellBGPic");
    // The wheel has 22 cells of about 16.4 degrees each, so a rotation of 131 degrees is cell 8.
    // Rounding takes up small errors.
    return light ? qRound(light->parent()->rotation() / 360 * 22) : -1;
  }
  bool hasEnded() { return findPart<EndWheelUI>(module); }
  // Until the light stands still.
  void run() {
    ASSERT_TRUE(comes([&] { return hasEnded(); }));
  }
  void takePrize() {
    clock.advance(1000);
    tap(*findPart<EndWheelUI>(module)->children().back());
    EXPECT_FALSE(hasEnded());
  }
  // A web server that answers everything with this.
  void answer(const QByteArray& xml) {
    ownServer.answer = LoopbackServer::page("<r>" + xml + "</r>");
    // Requests go to the fixture's own server from here on, so set the first answer before opening
    // the module.
    player.url = ownServer.url("");
  }

  LoopbackServer ownServer;
  int balanceChanges = 0;
};

TEST_F(Wheel, TellsWhatItHasBroughtWhenItStandsStill) {
  openWell();
  screenshot(stage, "wheel");
  EXPECT_EQ(spins(), 28);
  EXPECT_EQ(cell(), -1);
  // A prize may fit several cells, and the light may stop at any of those listed. An amount
  // without a cell of its own borrows one: "10_7" stops at 0 like "10_50", but the words still say
  // 7.
  const struct {
    const char* prize;
    QList<int> cells;
    const char *picture, *words;
    QStringList news;
  } kPrizes[] = {{"10_50", {0}, "Money1IconPic", "x 50", {"SendWheelAllMsgEvent"}},
                 {"10_10", {15}, "Money1IconPic", "x 10", {"SendWheelAllMsgEvent"}},
                 {"9_7", {8}, "VipIconPic", "x 7 Days", {"SendWheelAllMsgEvent", "VIP 7"}},
                 {"9_30", {18}, "VipIconPic", "x 30 Days", {"SendWheelAllMsgEvent", "VIP 30"}},
                 {"9_1", {8}, "VipIconPic", "x 1 Day", {"SendWheelAllMsgEvent", "VIP 1"}},
                 {"10_7", {0}, "Money1IconPic", "x 7", {"SendWheelAllMsgEvent"}},
                 {"8", {1, 10, 16}, "LiwuIconPic", "You've received a new mail.", {"UpdateUnreadMailEvent"}},
                 {"5", {7}, "SuitIconPic", "You've received a new mail.", {"UpdateUnreadMailEvent"}}};
  int left = 28;
  for (const auto& prize : kPrizes) {
    SCOPED_TRACE(prize.prize);
    servers.world.set("wheelPrize", prize.prize);
    heard.clear();
    press("GoBtn_NormalPic");
    ASSERT_TRUE(waitFor([&] { return spins() == left - 1; }));
    --left;
    // The balance after a spin is told as "diamonds/gold" as soon as the answer is there.
    const QStringList balance{QString("%1/%2").arg(account().diamonds).arg(account().gold)};
    EXPECT_EQ(heard, balance) << "nothing else is told yet";
    clock.advance(500);
    EXPECT_NE(cell(), -1);
    press("GoBtn_NormalPic");  // does nothing but click
    if (left == 27) screenshot(stage, "wheel-running");
    run();
    EXPECT_TRUE(prize.cells.contains(cell())) << cell();
    EXPECT_TRUE(picture(prize.picture) && sees(prize.words));
    // Compares only the beginning of the list, so further events may follow the expected ones.
    EXPECT_EQ(heard.mid(0, 1 + prize.news.size()), balance + prize.news);
    // The second press while the light ran must not have cost a spin.
    EXPECT_EQ(spins(), left);
    clock.advance(700);
    screenshot(stage, QString("wheel-prize-") + prize.prize);
    takePrize();
    EXPECT_EQ(cell() >= 0, true) << "the light stays";
  }
  EXPECT_TRUE(heard.isEmpty() || heard.size() == 2);
  EXPECT_EQ(spinsOf(servers.world, account()), left);
  // Of the eight prizes only "8" and "5" came by mail.
  EXPECT_EQ(unreadMails(servers.world, account()), 2);
}

TEST_F(Wheel, HurriesItsLampsUntilTheSpinsAreCounted) {
  open();
  // Tells whether the lamps have moved within 42 ms. They do while the number of spins is awaited,
  // and no longer within so short a time once it is known.
  const auto turns = [&] {
    const Clip& lamps = *findPart<Clip>(module);
    const double before = lamps.rotation();
    clock.advance(42);
    return lamps.rotation() != before;
  };
  EXPECT_TRUE(turns());
  ASSERT_TRUE(waitFor([&] { return spins() >= 0; }));
  EXPECT_FALSE(turns());
}

TEST_F(Wheel, GoesOnWhileItIsClosed) {
  openWell();
  servers.world.set("wheelPrize", "3");
  press("GoBtn_NormalPic");
  ASSERT_TRUE(waitFor([&] { return spins() == 27; }));
  layer.remove(module);  // for a table, say
  heard.clear();
  const Sound::Channel music = Sound::play("Rolling");
  clock.advance(6000);
  // The first thing heard after leaving is the news of the prize, so the spin has ended without
  // its module on screen.
  EXPECT_EQ(heard.value(0), "UpdateUnreadMailEvent");
  EXPECT_TRUE(Sound::isPlaying(music)) << "it keeps quiet there";

  for (const auto& [prize, news] : {std::pair("10_50", "You have won 50 diamonds at the wheel."),
                                    {"9_1", "You have won 1 VIP day at the wheel."}}) {
    open();
    ASSERT_TRUE(waitFor([&] { return picture("GoBtn_NormalPic"); }));
    servers.world.set("wheelPrize", prize);
    press("GoBtn_NormalPic");
    // Leaves without waiting for the answer to the spin.
    layer.remove(module);
    // Each look first moves the clock on by 100 ms, since nobody else lets the spin run out here.
    EXPECT_TRUE(waitFor([&] { return clock.advance(100), sees(news); }));
  }
}

TEST_F(Wheel, SpinsUntilNoSpinIsLeftQuicklyAndWithoutASound) {
  signIn("lena", "moonlight1");
  openWell();
  tapTwice(*picture("UnQuickBtn_NormalPic"));
  tapTwice(*picture("VoiceBtn_NormalPic"));
  EXPECT_TRUE(picture("IsQuickBtnPic") && picture("NoVoiceBtnPic"));
  // Five spins, counted down to 0. The press after them must bring the message instead of another
  // spin.
  for (int left = 4; left >= 0; --left) {
    press("GoBtn_NormalPic");
    ASSERT_TRUE(waitFor([&] { return hasEnded(); }));
    EXPECT_EQ(spins(), left);
    takePrize();
  }
  EXPECT_TRUE(heard.contains("3_34_Collect three awards"));
  clock.advance(5000);
  press("GoBtn_NormalPic");
  expectMessage("You currently don't have any chance to play lottery!");
  press("GameLobbyReturnBtn");
  EXPECT_FALSE(module.isOnScreen());
  openWell();
  EXPECT_TRUE(picture("IsQuickBtnPic") && picture("NoVoiceBtnPic")) << "as they were left";
}

TEST_F(Wheel, EveryTroubleEndsInAMessageAndAWayOn) {
  expectToSurvive(
      "GetWheelInfo", [&] { spins() < 0 && module.isOnScreen() ? press("GoBtn_NormalPic") : open(); },
      [&] { EXPECT_EQ(spins(), -1); });
  press("GoBtn_NormalPic");
  ASSERT_TRUE(waitFor([&] { return spins() == 28; })) << "a touch asks again";
  int left = 28;
  expectToSurvive(
      "UserStartWheel", [&] { press("GoBtn_NormalPic"); },
      [&] {
        // A spin can be counted though its answer is lost, so the plate is compared with the
        // server and not with a fixed number. It may fall from one trouble to the next, but not
        // rise.
        ASSERT_TRUE(waitFor([&] { return spins() == spinsOf(servers.world, account()); }));
        EXPECT_LE(spins(), left);
        left = spins();
      });
  EXPECT_LT(left, 28) << "the server has counted some";
  EXPECT_TRUE(heard.isEmpty());
  servers.world.set("refusal", "The fair is closed.");
  press("GoBtn_NormalPic");
  expectMessage("The fair is closed.");
  press("GameLobbyReturnBtn");
  open();
  expectMessage("The fair is closed.");
  // A refused opening keeps the number that was known before.
  EXPECT_EQ(spins(), left);
  servers.world.set("refusal", "");
  press("GoBtn_NormalPic");
  EXPECT_TRUE(comes([&] { return hasEnded(); }));
}

TEST_F(Wheel, AfterALostSpinTheNextWaitsForTheirNumber) {
  openWell();
  // The server counts this spin, but its answer arrives cut off. The question for the number that
  // follows gets no answer either, so the plate cannot know about the 27.
  servers.faults.add("/web/MirbKillGame/UserStartWheel.do=truncated*1");
  servers.faults.add("/web/MirbKillGame/GetWheelInfo.do=silent*1");
  press("GoBtn_NormalPic");
  expectMessage("No answer");
  press("GoBtn_NormalPic");
  expectMessage("Loading...");
  ASSERT_TRUE(waitFor([&] { return servers.faults.list().isEmpty(); }));
  clock.advance(60'000);
  // This press only asks for the number and gets 27. The next one spins and makes it 26.
  press("GoBtn_NormalPic");
  ASSERT_TRUE(waitFor([&] { return spins() == 27; }));
  EXPECT_EQ(spinsOf(servers.world, account()), 27);
  press("GoBtn_NormalPic");
  EXPECT_TRUE(comes([&] { return hasEnded(); }));
  EXPECT_EQ(spins(), 26);
}

TEST_F(Wheel, TakesOnlyWhatTheAnswerCarries) {
  answer("<wheelCount>x</wheelCount><wheelCount>3</wheelCount><rewardGroup>77</rewardGroup>");
  openWell();
  EXPECT_EQ(spins(), 3) << "of a repeated element the last counts";
  tap(*picture("UnQuickBtn_NormalPic"));
  player.money = 5;  // changed elsewhere since the wheel was opened
  player.silver = 6;
  ownServer.received.clear();
  answer("<res>1</res><wheelType>4</wheelType><iSilver>9</iSilver><rewardType>12</rewardType>");
  press("GoBtn_NormalPic");
  ASSERT_TRUE(waitFor([&] { return hasEnded(); })) << "another type of wheel spins like this one";
  // The 77 is the reward group from the answer at opening, sent back with the spin.
  EXPECT_TRUE(ownServer.received.contains("<c><![CDATA[1]]></c><d><![CDATA[77]]></d>"));
  // The answer has silver but no money and no count: silver becomes 9, while money stays 5 and the
  // plate stays at 3.
  EXPECT_EQ(player.money, 5);
  EXPECT_EQ(player.silver, 9);
  EXPECT_EQ(spins(), 3);
  EXPECT_EQ(cell(), 0) << "a prize that nobody knows";
  takePrize();

  answer("<res>1</res><wheelcount>-7</wheelcount><rewardType>9</rewardType><rewardinfo>0</rewardinfo>");
  press("GoBtn_NormalPic");
  ASSERT_TRUE(waitFor([&] { return sees("x 0 Day"); }));
  // A negative count leaves the plate without digits, which spins() reports as -1.
  EXPECT_EQ(spins(), -1);
  takePrize();
  // An answer without any of the expected elements is treated like none.
  answer("<message/>");
  press("GameLobbyReturnBtn");
  open();
  expectMessage("No answer");
}

}  // namespace
