/*
 * Plays the egg machine from the tap on its knob to the prizes and back to the knob. The machine
 * has three states that the helpers tell apart: a knob when it is ready, a turning light while it
 * waits for the server, and neither while the eggs roll or the results lie open. With few tokens a
 * tap draws at once; with many it first asks for one egg or ten. Answers arrive in real time
 * through `waitFor`, but the rolling needs the clock to be advanced.
 */
#include "AtModule.h"
#include "Screenshot.h"
#include "gamehappyegg/MainCDC.h"

namespace {

using namespace gamehappyegg;

struct Eggs : AtModule<MainCDC> {
  // Finished quests go into the same list as the balances, so a draw that completes one leaves two
  // entries in `heard`, the balance first.
  Eggs() {
    module.listen(&player, [this](const CompleteNewTaskEvent& event) { heard << event.completeNewTask; });
  }
  // Waits for the last digit alone: 42 is taken as shown once Number2Pic is there. A test that
  // cares about the other digits checks them itself.
  void openWith(int tokens) {
    open();
    EXPECT_TRUE(waitFor([&] { return picture(QString("Number%1Pic").arg(tokens % 10)); }));
  }
  // Found by its build, having no type of its own: a visible part that is no clip but whose first
  // child is one. The test for children must come before the look at the first. The module has to
  // be open, or there is no ErnieUI to search.
  Sprite* knob() {  // none: the machine is busy
    for (Sprite* part : findPart<ErnieUI>(module)->children())
      if (!dynamic_cast<Clip*>(part) && !part->children().empty() && part->isVisible() &&
          dynamic_cast<Clip*>(part->children()[0]))
        return part;
    return nullptr;
  }
  bool isWaiting() {  // a light turns in place of the knob
    // The bound on y keeps clips higher up in the machine from being taken for the light.
    return !knob() && std::ranges::any_of(findPart<ErnieUI>(module)->children(), [](Sprite* part) {
      return dynamic_cast<Clip*>(part) && part->y() > 600;
    });
  }
  void start() {
    // A failed ASSERT leaves only this helper, not the test, but it keeps a missing knob from
    // being tapped.
    ASSERT_TRUE(knob());
    tap(*knob());
  }
  ResultUI* results() { return findPart<ResultUI>(module); }
  // `received` may hold several requests, so the cut starts at the last <c>. Without the CDATA
  // marks and whatever follows </i>, the bare fields remain, such as "<c>1</c><d>1</d><e>1</e>".
  QString asked(LoopbackServer& server) {
    const QByteArray body = server.received.mid(server.received.lastIndexOf("<c>"));
    return QString(body).remove("<![CDATA[").remove("]]>").section("</i>", 0, 0);
  }
};

TEST_F(Eggs, WithoutATokenThereIsNone) {
  signIn("oskar", "moonlight3");
  openWith(0);
  start();
  expectMessage("You don't have enough to play lottery!");
  EXPECT_TRUE(knob());
}

TEST_F(Eggs, WithAFewTokensOneEggComesAtOnce) {
  signIn("lena", "moonlight1");
  openWith(4);
  screenshot(stage, "eggs");
  Sprite& button = *knob();
  stage.fingerDown(0, button.toStage(button.bounds().center()));
  clock.advance(200);
  screenshot(stage, "eggs-pressed");
  // The finger slides far off the knob before it is lifted, and the draw must start all the same.
  stage.fingerMove(0, {10, 1270});
  stage.fingerUp(0, {10, 1270}, false);
  EXPECT_TRUE(isWaiting()) << "leaving the button is letting go of it";
  screenshot(stage, "eggs-waits");
  ASSERT_TRUE(waitFor([&] { return !heard.isEmpty(); }));
  // The answer is in and the eggs roll: neither knob nor light may show, so no second draw can
  // begin.
  EXPECT_FALSE(knob() || isWaiting());
  EXPECT_EQ(heard[0], QString("%1/%2").arg(account().diamonds).arg(account().gold));
  EXPECT_TRUE(picture("Number3Pic"));
  // These steps add up to 4100 ms, at which the results must still be hidden; 600 ms more bring
  // them. That is why other tests advance by 5000 to be past the rolling.
  for (const int time : {700, 900, 900, 900, 700}) {
    clock.advance(time);
    screenshot(stage, QString("eggs-rolls-%1").arg(Clock::now()));
  }
  EXPECT_FALSE(results());
  clock.advance(600);
  ASSERT_TRUE(results());
  clock.advance(200);
  waitForPictures();
  screenshot(stage, "eggs-one");
  EXPECT_FALSE(knob());
  press("OKBtnPic");
  EXPECT_FALSE(results());
  EXPECT_TRUE(knob());
}

TEST_F(Eggs, WithManyTokensThePlayerChooses) {
  openWith(42);
  start();
  screenshot(stage, "eggs-question");
  press("CloseBtnPic");
  EXPECT_TRUE(knob());
  EXPECT_TRUE(heard.isEmpty());
  start();
  press("ChouShiCiBtnPic");
  ASSERT_TRUE(waitFor([&] { return heard.size() == 2; }));
  EXPECT_EQ(heard[1], "3_33_Break three eggs");
  // Ten of the 42 tokens are spent, which leaves 32.
  EXPECT_TRUE(picture("Number3Pic") && picture("Number2Pic"));
  clock.advance(5000);
  ASSERT_TRUE(results());
  waitForPictures();
  screenshot(stage, "eggs-ten");

  // Changed behind the client's back, so the new number shows only after the module has been
  // closed and opened again.
  account().eggTokens[1] = 1234567;
  press("OKBtnPic");
  press("GameLobbyReturnBtn");
  openWith(1234567);
  screenshot(stage, "eggs-large-number");
}

TEST_F(Eggs, EveryFailureBringsTheButtonBack) {
  signIn("lena", "moonlight1");
  openWith(4);
  const auto draw = [&] {
    start();
    EXPECT_TRUE(isWaiting());
  };
  expectToSurvive("ReceiveHappyEgg", draw, [&] { EXPECT_TRUE(waitFor([&] { return knob(); })); });
  start();
  expectMessage("You don't have enough to play lottery!");  // the server has taken them all the same
  press("GameLobbyReturnBtn");
  account().eggTokens[1] = 6;
  openWith(6);
  servers.faults.add("/web/MirbKillGame/ReceiveHappyEgg.do=garbage*1");
  start();
  ASSERT_TRUE(waitFor([&] { return knob(); }));
  // A tap this soon after the message must do nothing. The token count proves it: the garbled
  // answer cost one of six, and a second draw would have left four.
  start();  // before he can have read that
  EXPECT_TRUE(knob() && !isWaiting());
  EXPECT_EQ(account().eggTokens[1], 5);
  // Puts the message away by hand, so that the next tap reaches the machine.
  PublicCommonUICollection::closeCommonPromptForm();
  player.pwd = "wrong";
  start();
  expectMessage("The username or password is wrong.");
  EXPECT_TRUE(knob());
}

TEST_F(Eggs, ShowWhatTheyHeldAlsoToWhoWasTakenAway) {
  openWith(42);
  start();
  press("ChouYiCiBtnPic");
  layer.remove(module);
  open();
  // The draw outlives the closing: whoever returns before the answer finds the light, not a fresh
  // knob.
  EXPECT_TRUE(isWaiting());
  layer.remove(module);
  EXPECT_TRUE(waitFor([&] { return clock.advance(100), sees("Your eggs lie open"); }));
  clock.advance(60'000);
  EXPECT_FALSE(module.mayEnd());
  open();
  // Neither rolling nor waiting comes before the results when the answer arrived during the
  // absence.
  ASSERT_TRUE(results());
  press("OKBtnPic");
  EXPECT_TRUE(knob());
}

TEST_F(Eggs, WhoseTokensAreUnknownAsksForThemWithTheButton) {
  expectToSurvive(
      "GetMirbHappyEggInfo",
      [&] {
        // The first run opens the module; later ones find it open, and there the knob asks for the
        // tokens again.
        module.isOnScreen() ? start() : open();
        EXPECT_TRUE(isWaiting());
      },
      [&] { EXPECT_TRUE(knob()); });
  start();
  // The tap only fetched the number: 42 is shown in full and no token was spent.
  EXPECT_TRUE(waitFor([&] { return picture("Number4Pic") && picture("Number2Pic"); }));
}

TEST_F(Eggs, EveryPrizeStaysInItsBox) {
  // A cell counts only once a clip is somewhere inside it, which tells a loaded picture from an
  // empty box.
  const auto hasPicture = [](Sprite* part) {
    return dynamic_cast<ReceiveAwardCellUI*>(part) && findPart<Clip>(*part);
  };
  openWith(42);
  LoopbackServer server;
  player.url = server.url("");
  QByteArray prizes;
  const char* const kinds[] = {"clothing_1_Pop_3_0_7", "clothing_1_beijing_5_0_7", "clothing_1_Hair_1_1_7",
                               "clothing_1_UpperCos_4_12_7", "prop_1_2_2"};
  for (const char* const kind : kinds) prizes += QByteArray("<oneinfo>") + kind + "</oneinfo>";
  server.answer =
      LoopbackServer::page("<r><flg>1</flg><receiveawardinfo>" + prizes + "</receiveawardinfo></r>");
  start();
  press("ChouShiCiBtnPic");
  ASSERT_TRUE(waitFor([&] { return !heard.isEmpty(); }));
  clock.advance(5000);
  ASSERT_TRUE(results());
  // Taken from an empty cell and widened by one unit on each side, so that rounding does not fail
  // the check.
  const QRectF box = ReceiveAwardCellUI().bounds().adjusted(-1, -1, 1, 1);
  const std::vector<Sprite*>& cells = findPart<ReceiveAwardCellUI>(*results())->parent()->children();
  EXPECT_TRUE(comes([&] { return std::ranges::count_if(cells, hasPicture) == std::ssize(kinds); }));
  screenshot(stage, "eggs-clothes");
  for (Sprite* const cell : cells)
    EXPECT_TRUE(!hasPicture(cell) || box.contains(cell->bounds())) << cell->bounds().height();
}

TEST_F(Eggs, OddAnswers) {
  LoopbackServer server;
  player.url = server.url("");
  // The server gives this one page to whatever is asked, so the answer must be set before the step
  // that sends the request.
  const auto answer = [&](const QByteArray& body) {
    server.answer = LoopbackServer::page("<r>" + body + "</r>");
  };
  answer("<flg>1</flg><cutokens>12.7</cutokens>");
  openWith(12);

  // Contradictory flags, an amount that is no number, an empty entry, a foreign element and a
  // second list, all in one answer that must still count as a draw.
  answer(
      "<flg>0</flg><flg>1</flg><receiveawardinfo><oneinfo>money_7</oneinfo><oneinfo>silver_x</oneinfo>"
      "<oneinfo/><other>money_1</other></receiveawardinfo><receiveawardinfo>" +
      QByteArray("<oneinfo>prop_</oneinfo>").repeated(20) + "</receiveawardinfo>");
  start();
  press("ChouYiCiBtnPic");
  ASSERT_TRUE(waitFor([&] { return heard.size() == 1; }));
  EXPECT_EQ(asked(server), "<c>1</c><d>1</d><e>1</e>");
  // The answer names neither balance, so only the slash between them is left.
  EXPECT_EQ(heard[0], "/");
  EXPECT_TRUE(picture("Number2Pic")) << "tokens that the answer leaves out stay";
  clock.advance(5000);
  // money_7 reads as x7, while an amount that cannot be read becomes x0.
  EXPECT_TRUE(sees("x7"));
  EXPECT_TRUE(sees("x0"));
  screenshot(stage, "eggs-odd");
  press("OKBtnPic");

  answer(
      "<flg>1</flg><receiveawardinfo><oneinfo>silver_3</oneinfo><oneinfo>silver_4</oneinfo></"
      "receiveawardinfo>");
  start();
  press("ChouShiCiBtnPic");
  ASSERT_TRUE(waitFor([&] { return heard.size() == 2; }));
  clock.advance(5000);
  EXPECT_TRUE(sees("x3"));
  EXPECT_FALSE(sees("x7")) << "nothing is left of an earlier draw";
  press("OKBtnPic");

  answer("<flg>-1</flg>");
  start();
  press("ChouShiCiBtnPic");
  // Earlier draws have left their entries in `heard`, so only the last one is looked at.
  EXPECT_TRUE(waitFor([&] { return heard.last() == "MoneyNotEnoughEvent"; }));
  answer("<flg>7</flg>");
  clock.advance(400);  // no double tap
  start();
  press("ChouShiCiBtnPic");
  expectMessage("No answer");
  EXPECT_TRUE(knob());
}

}  // namespace
