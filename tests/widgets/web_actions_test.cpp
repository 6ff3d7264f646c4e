/*
 * Sends questions and payments to a server on this machine while the clock is moved by hand. A
 * newer question replaces an older one of the same name; payments queue up in a till that the
 * WebActions share. When a payment gets no usable answer, the till looks up the balances and
 * refuses further payments until the player has been told. The callbacks write what happens to one
 * list, and most tests compare that list with the order they expect.
 */
#include "Finger.h"
#include "find.h"
#include "loopback.h"
#include "platform/view/Stage.h"
#include "rules/entity/UserEntity.h"
#include "testing.h"
#include "widgets/PublicCommonUICollection.h"
#include "widgets/WebActions.h"

namespace {

struct Actions : testing::Test {
  Actions() {
    // This static points to a member of the fixture, so each test has to set it anew: the player
    // of the test before is gone.
    PublicCommonEntity::myUserEntity = &player;
    player.username = "lena";
    // The < would break the XML if it went out bare; the first test expects it inside CDATA.
    player.pwd = "a<b";
    player.url = server.url("");
    PublicCommonUICollection::setMessageText(message);
    PublicCommonUICollection::setCommonPromptForm(prompt);
    prompt.listen("ShowPromptForm", &ears, [this] { stage.root.add(prompt); });
    PublicCommonUICollection::setLetters(letters);
    letters.listen("ShowLetter", &ears, [this] {
      heard << "news";
      stage.root.add(letters);
    });
    // Here a message is only noted. Tests that read its text put it on the stage themselves.
    message.listen("ShowMessageText", &ears, [this] { heard << "message"; });
    PublicCommonUICollection::setCommonSystemForm(form);
    form.listen("ShowSystemInfomation", &ears, [this] { stage.root.add(form); });
    PublicCommonUICollection::setCommonAskForm(question);
    question.listen("ShowAskForm", &ears, [this] { stage.root.add(question); });
  }
  // Overwrites failed in whatever options it is given, so callers set just the other fields.
  AskOptions options(AskOptions options = {}) {
    options.failed = [this] { heard << "failed"; };
    return options;
  }
  // How a question ends that gets this answer.
  QString end(const QByteArray& body, const AskOptions& options) {
    server.answer = LoopbackServer::page(body);
    // Cleared before the question goes out, so the result holds what this one caused, in order:
    // "message failed" means that the message came first.
    heard.clear();
    web->ask("Ask", {"1"}, answered, options);
    EXPECT_TRUE(web->isAsking("Ask"));
    EXPECT_TRUE(waitFor([&] { return !web->isAsking("Ask"); }));
    return heard.join(' ');
  }
  // Does nothing when no such button is on the stage, so a test that relies on the tap has to
  // check its effect.
  void tapOk() {
    if (Picture* const ok = findPicture(stage.root, "ConfirmFormQDBtnPic")) tap(*ok->parent());
  }
  // True means that the payment was taken, to go out now or in its turn; false means that it was
  // refused. The argument is part of the wish: "1" and "2" are different wishes, "1" twice is the
  // same one.
  bool pay(const QString& what) {
    return web->pay("Pay", {what}, answered, {.subject = "it", .failed = [this] { heard << "renewed"; }});
  }

  LoopbackServer server;
  Clock::ByHand clock;
  Stage stage{{720, 1280}};
  UserEntity player;
  MessageTextUI message;
  CommonPromptForm prompt;
  Letters letters;
  SystemInfomationForm form;
  CommonAskForm question;
  Notifier ears;
  QStringList heard;
  WebActions::Answered answered = [this](const XmlNode& answer) { heard << answer.text("x"); };
  // On the heap, so that a test can end it early or build it anew for a screen.
  std::unique_ptr<WebActions> web = std::make_unique<WebActions>();
};

TEST_F(Actions, GoOutInThePlayersNameAndEndOnce) {
  EXPECT_EQ(end("<r><x>5</x></r>", options()), "5");
  EXPECT_TRUE(server.received.startsWith("POST /web/MirbKillGame/Ask.do "));
  // The player's name and password go first as a and b, and the question's own argument follows as
  // c.
  EXPECT_TRUE(server.received.contains(
      "<r><i><a><![CDATA[lena]]></a><b><![CDATA[a<b]]></b><c><![CDATA[1]]></c></i></r>"));
  // The path leads to the element that the callback reads from. Without one it is r, which is why
  // an answer inside root fails below.
  EXPECT_EQ(end("<root><c><x>6</x></c></root>", options({.root = "root/c"})), "6");
  for (const char* senseless : {"", "nonsense", "<r/>", "<root><x>5</x></root>"})
    EXPECT_EQ(end(senseless, options()), "message failed") << senseless;
  EXPECT_EQ(end("<r><x>5</x></r>", options({.root = "r/c"})), "message failed");
  EXPECT_EQ(end("", options({.failure = ""})), "failed");
  EXPECT_EQ(end("", {}), "message");
  // By itself the body holds just the values it is given, without name and password.
  EXPECT_EQ(WebActions::body({"7"}, "ROOT", "item"), "<ROOT><item><a><![CDATA[7]]></a></item></ROOT>");
}

TEST_F(Actions, AreAskedOnceMoreIfTheQuestionIsNewer) {
  server.answer = LoopbackServer::page("<r><x>5</x></r>");
  WebActions others;
  others.ask("Slow", {}, answered, {.wait = ""});
  web->ask("Ask", {}, answered, {.wait = "Searching..."});
  web->ask("Ask", {}, answered);
  EXPECT_TRUE(form.isOnScreen()) << "somebody else waits";
  EXPECT_TRUE(waitFor([&] { return !others.isAsking("Slow") && !web->isAsking("Ask"); }));
  EXPECT_FALSE(form.isOnScreen());
  // One 5 is for Slow and one for the newer Ask; a third would come from the one that was
  // replaced.
  EXPECT_EQ(heard, QStringList({"5", "5"})) << "what was replaced does not answer";
}

TEST_F(Actions, EndWithTheirScreenUnlessTheyPay) {
  server.answer = LoopbackServer::page("<r><x>5</x></r>");
  Sprite screen;
  stage.root.add(screen);
  // Bound to a screen, the question is dropped when that leaves the stage, but the payment goes
  // on.
  web = std::make_unique<WebActions>(&screen);
  web->ask("Ask", {}, answered);
  EXPECT_TRUE(pay("1"));
  stage.root.remove(screen);
  EXPECT_TRUE(waitFor([&] { return !web->isRunning(); }));
  // Gives an answer to the dropped question time to come in, which would add a second 5.
  settle();
  EXPECT_EQ(heard, QStringList{"5"});
}

TEST_F(Actions, PayOneAfterTheOther) {
  server.answer = LoopbackServer::page("<r><x>5</x></r>");
  WebActions others;
  const auto again = [this] { heard << "again"; };
  EXPECT_TRUE(pay("1"));
  EXPECT_FALSE(pay("1")) << "a double tap";
  EXPECT_TRUE(others.pay("Other", {}, answered, {.subject = "it"})) << "from whichever screen";
  EXPECT_FALSE(others.pay("Other", {}, answered, {.subject = "it"})) << "it waits already";
  // When its turn comes after other payments, again is called in place of sending it. So three are
  // taken but just two reach the server.
  EXPECT_TRUE(others.pay("Free", {}, answered, {.subject = "it", .again = again}));
  EXPECT_TRUE(waitFor([&] { return heard == QStringList({"5", "5", "again"}); }));
  EXPECT_EQ(server.requests, 2) << "and nobody has read a word about it";

  heard.clear();
  // Pays anew whenever it is told that something was paid before it: A goes out at once, B and C
  // each after another turn. The function calls itself through this variable, which must outlive
  // the waiting payments; what is captured by value, since the parameter is gone by then.
  const std::function<void(const QString&)> payAgain = [&](const QString& what) {
    others.pay(what, {}, [&, what](const XmlNode&) { heard << what; },
               {.subject = "it", .again = [&, what] { payAgain(what); }});
  };
  for (const char* free : {"A", "B", "C"}) payAgain(free);
  EXPECT_TRUE(waitFor([&] { return heard.size() == 3; }));
  EXPECT_EQ(heard, QStringList({"A", "B", "C"})) << "each of them is still free";

  EXPECT_TRUE(pay("2"));
  EXPECT_TRUE(waitFor([&] { return !web->isPaying(); }));
  // The clock stands still while the network runs, so this tap falls on the very moment of the
  // answer. After 400 the same wish is a new one.
  EXPECT_FALSE(pay("2")) << "the second half of a double tap, however quick the server is";
  clock.advance(400);
  EXPECT_TRUE(pay("2")) << "that is another wish";
  EXPECT_TRUE(waitFor([&] { return !web->isPaying(); }));

  server.answer.clear();
  EXPECT_TRUE(pay("3"));
  // Payments that queued right away above brought no message; after 1000 without an answer the
  // player is told why his has to wait.
  clock.advance(1000);
  heard.clear();
  EXPECT_TRUE(others.pay("Other", {}, answered, {.subject = "it"}));
  EXPECT_EQ(heard, QStringList{"message"}) << "this one takes long";
}

TEST_F(Actions, PayNothingMoreUntilThePlayerKnowsWhatHeHas) {
  player.money = 10;
  server.answer = LoopbackServer::page("");
  EXPECT_TRUE(pay("1"));
  EXPECT_TRUE(pay("2"));
  // The first request is the payment, and what waits behind a lost one is not sent. More than two
  // therefore means that the look at the balances was repeated.
  EXPECT_TRUE(waitFor([&] { return clock.advance(10), server.requests > 2; })) << "it looks";
  clock.advance(400);
  EXPECT_FALSE(pay("1"));
  EXPECT_TRUE(web->isPaying());
  server.answer =
      LoopbackServer::page("<ROOT><res>1</res><money>4</money><silvercount>0</silvercount></ROOT>");
  EXPECT_TRUE(waitFor([&] { return clock.advance(100), heard.count("renewed") == 2; })) << "what waited, too";
  EXPECT_EQ(player.money, 4);
  tapOk();
  EXPECT_FALSE(pay("1")) << "that tap was meant for what stood there before";
  // Another prompt must not swallow the words about the payment: they still stand there a minute
  // later, and the till stays shut until they get their OK.
  PublicCommonUICollection::setCommonPromptMessage("Disconnected");
  clock.advance(60'000);
  // The balance was 10 and the look brought 4, so 10 - 4 = 6 were paid.
  EXPECT_TRUE(findText(prompt, "but you have paid 6 diamonds.")) << "he was away";
  EXPECT_FALSE(pay("1"));
  tapOk();
  EXPECT_TRUE(pay("1"));
  EXPECT_TRUE(waitFor([&] { return server.received.count("Pay.do") == 2; }));
}

TEST_F(Actions, PayWhatAQuestionAsksForUnlessThatIsDoneByThen) {
  server.answer = LoopbackServer::page("<r><x>5</x></r>");
  // The question outlives this call, so its OK keeps a copy of what.
  const auto confirm = [this](const QString& what) {
    PublicCommonUICollection::ask("Buy it?", nullptr, {.ok = [=, this] { pay(what); }});
  };
  // Waits until the till is free and then counts the answered payments of the whole test so far.
  const auto paid = [&] { return waitFor([&] { return !web->isPaying(); }), heard.count("5"); };
  pay("1");
  // Asked while the same wish is on its way, so the OK that comes after the answer buys nothing
  // and the count stays at 1. Asked again after the answer, the same question does pay.
  confirm("1");
  EXPECT_EQ(paid(), 1);
  clock.advance(1000);
  tapOk();
  EXPECT_EQ(paid(), 1) << "he could not know that";
  confirm("1");
  tapOk();
  EXPECT_EQ(paid(), 2) << "that is another wish";
  pay("2");
  // This one also opens during a payment, but for another wish: 2 brings the count to 3, and the
  // OK for 3 brings it to 4.
  confirm("3");
  EXPECT_EQ(paid(), 3);
  tapOk();
  EXPECT_EQ(paid(), 4) << "that is something else";
}

TEST_F(Actions, PayForEachTapThatFollowsAnAnswer) {
  server.answer = LoopbackServer::page("<r><x>5</x></r>");
  // The clock moves before the network may run, so to the till the answer seems to have taken this
  // long. Returns whether the tap was taken, not how it ended.
  const auto paysWithin = [this](int milliseconds) {
    const bool isTaken = pay("1");
    clock.advance(milliseconds);
    EXPECT_TRUE(waitFor([&] { return !web->isPaying(); }));
    return isTaken;
  };
  // The pause runs from the answer to the next tap: 380 after an answer that took 50 makes a new
  // wish, as do 350 after 300 and 400 after 700.
  for (const auto& [answer, pause] : {std::pair(50, 380), {300, 350}, {700, 400}})
    for (int tap = 0; tap < 4; ++tap) {
      EXPECT_TRUE(paysWithin(answer)) << answer << ' ' << tap;
      clock.advance(pause);
    }
  heard.clear();
  EXPECT_TRUE(pay("1"));
  EXPECT_FALSE(pay("1"));
  EXPECT_EQ(heard, QStringList()) << "a double tap";
  // The same refusal, but 600 after the first tap it can no longer be a double tap, so now it is
  // explained.
  clock.advance(600);
  EXPECT_FALSE(pay("1"));
  EXPECT_EQ(heard, QStringList{"message"}) << "this tap was meant, and does not count";
  EXPECT_TRUE(waitFor([&] { return !web->isPaying(); }));
  clock.advance(500);
  // The answer and the last tap are both 500 ago. For a single tap 380 was enough above, but this
  // player has tapped during the wait; 600 more without an answer to miss are enough.
  EXPECT_FALSE(pay("1")) << "who taps on has not seen the answer yet";
  clock.advance(600);
  EXPECT_TRUE(paysWithin(3000));
  clock.advance(100);
  EXPECT_FALSE(pay("1")) << "after such a wait he may tap just as the answer comes";
  // The till has just refused the bare tap, and no time has passed. The same wish is taken through
  // the OK of a question that was asked after the answer.
  PublicCommonUICollection::ask("Buy it?", nullptr,
                                {.ok = [this] { heard << (pay("1") ? "paid" : "lost"); }});
  tapOk();
  EXPECT_EQ(heard.last(), "paid") << "but a yes is one";
}

TEST_F(Actions, PayOnceForWhoeverTapsOnUntilTheAnswer) {
  server.answer = LoopbackServer::page("<r><x>5</x></r>");
  // Each pair is the time between taps and the time of the answer. Of the twenty taps just the
  // first may buy, even those that come shortly after the answer.
  for (const auto& [rhythm, answer] : {std::pair(300, 500), {300, 550}, {350, 650}, {250, 700}, {390, 700}}) {
    // A long rest, so that the taps of one round do not count as going on into the next.
    clock.advance(5000);
    int bought = 0, now = 0;
    bool isAnswered = false;
    for (int tap = 0; tap < 20; ++tap) {
      bought += pay("1");
      const int next = now + rhythm;
      // If the answer falls before the next tap, the clock stops there to let it in. With 300 and
      // 500 the taps come at 0 and 300, then the clock goes to 500 for the answer and on to 600
      // for the third tap.
      if (!isAnswered && next >= answer) {
        clock.advance(answer - now);
        EXPECT_TRUE(waitFor([&] { return !web->isPaying(); }));
        isAnswered = true;
        now = answer;
      }
      clock.advance(next - now);
      now = next;
    }
    EXPECT_EQ(bought, 1) << "a tap every " << rhythm << " ms, answer after " << answer;
    waitFor([&] { return !web->isPaying(); });
  }
}

TEST_F(Actions, CoverNoOtherScreenAfterTheyHadToWait) {
  // The connection stays open, so the test can write the answer itself at the moment it wants.
  server.staysOpen = true;
  server.answer = "";
  Sprite shop;
  stage.root.add(shop);
  WebActions inShop(&shop);
  EXPECT_TRUE(pay("1"));
  EXPECT_TRUE(waitFor([&] { return server.requests == 1; }));
  // This one stands behind the first payment, and its words would come up when its turn does. By
  // then its screen is gone, so it is still sent but must not cover what the player sees now.
  EXPECT_TRUE(inShop.pay("Buy", {}, answered, {.subject = "the clothes", .wait = "Connecting..."}));
  EXPECT_FALSE(form.isOnScreen());
  stage.root.remove(shop);
  // Answers the first payment by hand, which lets the one from the shop go out as the second
  // request.
  server.findChildren<QTcpSocket*>().last()->write(LoopbackServer::page("<r><x>5</x></r>"));
  EXPECT_TRUE(waitFor([&] { return server.requests == 2; }));
  EXPECT_FALSE(form.isOnScreen()) << "he plays by now";
}

TEST_F(Actions, TakeAwayTheWordsAboutTheWaitWithTheAnswer) {
  message.listen("ShowMessageText", &ears, [this] { stage.root.add(message); });
  server.staysOpen = true;
  server.answer = "";
  EXPECT_TRUE(pay("1"));
  EXPECT_TRUE(waitFor([&] { return server.requests == 1; }));
  // Nobody taps here: the message comes by itself once a payment has taken this long.
  clock.advance(1500);
  EXPECT_TRUE(findText(message, "Your last request is still on its way."));
  server.findChildren<QTcpSocket*>().last()->write(LoopbackServer::page("<r><x>5</x></r>"));
  EXPECT_TRUE(waitFor([&] { return heard.last() == "5"; }));
  EXPECT_FALSE(message.isOnScreen());
}

TEST_F(Actions, TellWhatHasChangedSinceTheLostPayment) {
  // The diamonds start each round at 5000, but the gold carries over: 5000 - 4040 = 960 were paid,
  // and 9800 gold after the 100 of the row before are 9700 more. When one balance falls and the
  // other rises, the words are less and more, not paid and received.
  const struct {
    const char* info;
    const char* words;
  } cases[] = {
      {"<money>5000</money>",
       ". Look whether it worked before you try again. Not sent: the flowers, the chest."},
      {"<money>4040</money><vipDays>120</vipDays>",
       ", but you have paid 960 diamonds and have 120 VIP days."},
      {"<money>5001</money><silvercount>100</silvercount>",
       ", but you have received 1 diamond and 100 gold."},
      {"<money>4980</money><silvercount>9800</silvercount>",
       ", but you have 20 diamonds less and 9700 gold more."},
  };
  for (const auto& [info, words] : cases) {
    player.money = 5000;
    server.answer = LoopbackServer::page("");
    // The words also serve as the argument, which makes each round a different wish.
    EXPECT_TRUE(web->pay("Pay", {words}, answered,
                         {.subject = "the VIP days", .failed = [this] { heard << "renewed"; }}));
    // The bindings refer into cases, so comparing addresses finds the first round. Just there two
    // more payments wait behind the lost one and are then named as not sent.
    if (&words == &cases[0].words)
      for (const char* next : {"the flowers", "the chest"})
        web->pay("Pay", {next}, answered, {.subject = next});
    EXPECT_TRUE(waitFor([&] { return !Till::here().isPaying(); }));
    // Changed only after the payment has failed, so that these balances answer the look and not
    // the payment.
    server.answer = LoopbackServer::page(QString("<ROOT><res>1</res>%1</ROOT>").arg(info).toUtf8());
    EXPECT_TRUE(waitFor([&] { return clock.advance(100), heard.contains("renewed"); })) << words;
    EXPECT_TRUE(findText(prompt, "No answer about the VIP days" + QString(words))) << words;
    heard.clear();
    clock.advance(1000);
    tapOk();
  }
  // A slow server does it after all.
  server.answer = LoopbackServer::page("<ROOT><res>1</res><money>3980</money></ROOT>");
  // The last round left 4980, so 3980 means 1000 paid. No payment is open any more, so this comes
  // as a letter.
  EXPECT_TRUE(waitFor(
      [&] { return clock.advance(1000), findText(letters, "Meanwhile you have paid 1000 diamonds."); }));
}

TEST_F(Actions, LookAnewAfterALostPayment) {
  const auto looks = [this] { return server.received.count("GetUserMirbGameInfo"); };
  server.staysOpen = true;
  // This look hangs from before the payment, so its answer could hold the old balances. The loss
  // must therefore send out a second one without waiting for the first.
  Till::here().lookUp();
  EXPECT_TRUE(waitFor([&] { return looks() == 1; }));
  server.staysOpen = false;
  server.answer = LoopbackServer::page("");
  EXPECT_TRUE(pay("1"));
  EXPECT_TRUE(waitFor([&] { return looks() == 2; })) << "that answer may tell what was before";
}

TEST_F(Actions, KnowTheTruthThoughSomethingComesDuringEachLook) {
  server.answer = LoopbackServer::page("");
  EXPECT_TRUE(pay("1"));
  EXPECT_TRUE(waitFor([&] { return !Till::here().isPaying(); }));
  server.answer = LoopbackServer::page("<ROOT><res>1</res></ROOT>");
  // The balance changes before each step of the clock, so a look comes back to another balance
  // than it left with. The till must still finish within 5000 * 10 on the clock and not look for
  // ever.
  for (int i = 0; i < 5000 && !heard.contains("renewed"); ++i) {
    ++player.money;
    clock.advance(10);
    settle(1);
  }
  EXPECT_TRUE(heard.contains("renewed"));
}

TEST_F(Actions, KnowTheTruthThoughTheServerIsSlowAndThePlayerTapsOn) {
  server.answer = LoopbackServer::page("");
  EXPECT_TRUE(pay("1"));
  EXPECT_TRUE(waitFor([&] { return !Till::here().isPaying(); }));
  server.staysOpen = true;
  server.answer = "";
  // Counts the rounds that each connection has been open. Each is answered in its 12th, and the
  // exact comparison keeps it from being answered twice, so a look takes about 12 seconds while
  // the player taps in each of them.
  std::map<QTcpSocket*, int> seconds;
  for (int second = 0; second < 60 && !heard.contains("renewed"); ++second) {
    settle(5);
    clock.advance(1000);
    pay("1");
    for (QTcpSocket* socket : server.findChildren<QTcpSocket*>())
      if (++seconds[socket] == 12) socket->write(LoopbackServer::page("<ROOT><res>1</res></ROOT>"));
  }
  EXPECT_TRUE(heard.contains("renewed"));
}

TEST_F(Actions, BelieveNoAnswerThatIsOlderThanAPaymentThoughTheServerWasAway) {
  const auto looks = [this] { return server.received.count("GetUserMirbGameInfo"); };
  server.answer = LoopbackServer::page("");
  Till::here().lookUp();
  // Five looks fail first; the sixth is held open, and its socket is kept to be answered later.
  ASSERT_TRUE(waitFor([&] { return clock.advance(100), looks() == 5; }));
  server.staysOpen = true;
  server.answer = "";
  ASSERT_TRUE(waitFor([&] { return clock.advance(100), looks() == 6; }));
  QTcpSocket* const look = server.findChildren<QTcpSocket*>().last();
  server.answer = LoopbackServer::page("<r><x>5</x></r>");
  EXPECT_TRUE(web->pay("Pay", {}, [this](const XmlNode&) { player.money = 40; }, {.subject = "it"}));
  ASSERT_TRUE(waitFor([&] { return player.money == 40; }));
  // This look set out before the payment, so its 1000 is older than the 40 that the payment
  // brought and must not replace it.
  look->write(LoopbackServer::page("<ROOT><res>1</res><money>1000</money></ROOT>"));
  settle();
  EXPECT_EQ(player.money, 40);
}

TEST_F(Actions, PayNothingMoreUntilTheScreenIsTrueAgain) {
  // Here failed asks for a list, so the till depends on that question too and not just on the
  // balances.
  const auto lose = [this] {
    return web->pay("Pay", {}, answered,
                    {.subject = "it", .failed = [this] { web->ask("List", {}, answered); }});
  };
  server.answer = LoopbackServer::page("");
  EXPECT_TRUE(lose());
  EXPECT_TRUE(waitFor([&] { return clock.advance(10), server.requests > 1; }));
  server.answer = LoopbackServer::page("<ROOT><res>1</res></ROOT>");  // which is no list
  EXPECT_TRUE(waitFor([&] { return clock.advance(100), server.received.contains("List.do"); }));
  EXPECT_TRUE(waitFor([&] { return !web->isAsking("List"); }));
  clock.advance(1000);
  tapOk();
  server.answer = LoopbackServer::page("<r><x>5</x></r>");
  // The list got an answer it could not use, so the OK alone does not open the till. This refusal
  // asks for it again, and the 5 that follows comes from List, not from a payment.
  EXPECT_FALSE(lose()) << "the old list still stands there";
  EXPECT_TRUE(waitFor([&] { return heard.last() == "5"; })) << "so it is asked for once more";
  EXPECT_TRUE(lose());
}

TEST_F(Actions, AskAnOverloadedServerSeldom) {
  const struct {
    bool tapsOn;
    int most;
  } players[] = {{false, 20}, {true, 125}};
  // In ten minutes lookUp is called 600 times, but at most 20 looks may reach the server for a
  // player who waits, and 125 for one who taps each second.
  for (const auto& [tapsOn, most] : players) {
    server.answer = LoopbackServer::page("");
    EXPECT_TRUE(pay("1"));
    for (int second = 0; second < 600; ++second) {
      settle(2);
      clock.advance(1000);
      if (tapsOn) pay("1");
      Till::here().lookUp();
    }
    EXPECT_LE(server.received.count("GetUserMirbGameInfo"), most);
    server.received.clear();
    // The till is shared, so without this the second player would begin with the lost payment of
    // the first.
    Till::here().close();
  }
}

TEST_F(Actions, PayAgainSoonAfterAnOutage) {
  WebActions others;
  // Either of these tells that the server is back. The question names ROOT as its root, so it can
  // read the answer given after the outage.
  const std::function<void()> signs[] = {
      [&] { pay("1"); },  // he taps once, and waits
      [&] { others.ask("Ask", {}, answered, {.root = "ROOT"}); },
  };
  // Two kinds of outage: a server that holds the connection without a word, and one that answers
  // with nothing of use.
  for (const bool isSilent : {false, true})
    for (const auto& giveSign : signs) {
      server.staysOpen = isSilent;
      server.answer = isSilent ? QByteArray() : LoopbackServer::page("");
      EXPECT_TRUE(pay("1"));
      // Four minutes of outage, in which the looks may have become rare. After the sign, ten
      // seconds have to be enough.
      for (int second = 0; second < 240; ++second) {
        settle(2);
        clock.advance(1000);
      }
      EXPECT_FALSE(heard.contains("renewed"));
      server.staysOpen = false;
      server.answer = LoopbackServer::page("<ROOT><res>1</res></ROOT>");
      giveSign();
      for (int second = 0; second < 10; ++second) {
        settle(10);
        clock.advance(1000);
      }
      EXPECT_TRUE(heard.contains("renewed")) << isSilent << &giveSign - signs;
      tapOk();
      heard.clear();
    }
}

TEST_F(Actions, TellBalancesThatAnotherServerHasChanged) {
  server.answer =
      LoopbackServer::page("<ROOT><res>1</res><money>0</money><silvercount>0</silvercount></ROOT>");
  // Waits for one more request than before and then lets its answer be read, so that the balances
  // can be compared right after.
  const auto lookUp = [this] {
    const int before = server.requests;
    Till::here().lookUp();
    EXPECT_TRUE(waitFor([&] { return server.requests > before; }));
    settle();
  };
  lookUp();
  EXPECT_EQ(heard, QStringList()) << "he has paid nothing";
  // The player sees 3 and the server says 0. No payment explains the difference, so it comes as
  // news.
  player.money = 3;
  lookUp();
  EXPECT_EQ(player.money, 0);
  EXPECT_EQ(heard, QStringList{"news"}) << "which he did not ask for";
}

TEST_F(Actions, TellWhatWaitsForTheEndOfAGameToWhoPaysAgain) {
  bool plays = true;
  // While this returns true, letters are held back, both the one about the hat and what is told
  // about the payment.
  letters.mustWait = [&] { return plays; };
  PublicCommonUICollection::showNews("You won a hat.");
  Sprite screen;
  stage.root.add(screen);
  web = std::make_unique<WebActions>(&screen);
  server.answer = LoopbackServer::page("");
  EXPECT_TRUE(pay("1"));
  stage.root.remove(screen);
  EXPECT_TRUE(waitFor([&] { return clock.advance(10), server.requests > 1; }));
  server.answer = LoopbackServer::page("<ROOT><res>1</res></ROOT>");
  EXPECT_TRUE(waitFor([&] { return clock.advance(100), heard.contains("renewed"); }));
  EXPECT_FALSE(prompt.isOnScreen()) << "it would cover the game";
  clock.advance(5000);
  // Five seconds on, the hat letter still waits and can be taken back, which leaves the words
  // about the payment to be read after the game.
  EXPECT_TRUE(PublicCommonUICollection::takeBackNews("You won a hat."));
  plays = false;
  clock.advance(2500);
  // 2500 after the game the words are up but not confirmed, so the till stays shut; it takes the
  // OK to open it.
  EXPECT_FALSE(pay("1")) << "he has just begun to read";
  clock.advance(1000);
  tapOk();
  EXPECT_TRUE(pay("1"));
}

TEST_F(Actions, MayEndTheirOwner) {
  server.answer = LoopbackServer::page("<r><x>5</x></r>");
  // The callback destroys the WebActions that is calling it and uses its captures afterwards, so
  // the caller has to keep it alive until it returns and touch nothing of its own after that. The
  // same goes for failed below.
  web->ask("Ask", {}, [this](const XmlNode& answer) {
    web.reset();
    heard << answer.text("x");
  });
  EXPECT_TRUE(waitFor([&] { return !heard.isEmpty(); }));
  server.answer = LoopbackServer::page("");
  web = std::make_unique<WebActions>();
  web->ask("Ask", {}, answered, {.failed = [this] {
             web.reset();
             heard << "failed";
           }});
  EXPECT_TRUE(waitFor([&] { return heard.contains("failed"); }));
}

TEST_F(Actions, WhatIsSaidDuringAQuestionIsReadAfterTheLastOne) {
  message.listen("ShowMessageText", &ears, [this] { stage.root.add(message); });
  // The OK of the first question opens the second at once, so there is no gap in which the
  // messages could show.
  PublicCommonUICollection::ask("One?", nullptr, {.ok = [] {
                                  PublicCommonUICollection::showMessage("Too few");
                                  PublicCommonUICollection::ask("Two?", nullptr, {});
                                }});
  PublicCommonUICollection::showMessage("Bought");
  for (const char* asked : {"One?", "Two?"}) {
    EXPECT_TRUE(findText(stage.root, asked));
    // Time spent on a question must not use up the time that the held messages have on show.
    clock.advance(9000);
    tapOk();
  }
  clock.advance(1000);
  EXPECT_TRUE(findText(stage.root, "Bought\nToo few"));
  // Takes one line out of the joined message and leaves the other standing.
  PublicCommonUICollection::takeBackMessage("Too few");
  EXPECT_TRUE(findText(stage.root, "Bought") && !findText(stage.root, "Too few"));
  // By now the old message has had its time, so the new one stands alone instead of being added
  // below it.
  clock.advance(9000);
  PublicCommonUICollection::showMessage("New");
  EXPECT_TRUE(findText(stage.root, "New") && !findText(stage.root, "Bought"));
}

}  // namespace
