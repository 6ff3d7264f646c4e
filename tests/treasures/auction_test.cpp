/*
 * Plays the auction hall as a player would: touches lots and buttons, then compares what the
 * screen says, what the events told and what the account holds. The hall has two lists, one of
 * lots to bid for and one of treasures at a fixed price, and many tests are about answers that
 * come late, for the other list, or not at all. The test servers can be told to refuse or disturb
 * a certain request; some tests put a server with a fixed answer in their place. A list has to be
 * there before its rows are touched, so the helpers that open one wait for it.
 */
#include "AtModule.h"
#include "Screenshot.h"
#include "gameah/MainCDC.h"

namespace {

using namespace gameah;

struct Auction : AtModule<MainCDC> {
  Auction() {
    servers.world.set("speed", "0.01");  // nobody else bids meanwhile
    module.listen(&player, [this](const SendAhBeCoveredEvent& event) { heard << "outbid " + event.lastuid; });
    module.listen(&player, [this](const UpdateUnreadMailEvent& event) {
      heard << QString("mails %1").arg(event.count);
    });
  }
  void openHall() {
    open();
    EXPECT_TRUE(waitFor([&] { return sees("NO.1") && module.mayEnd(); }));
    settle();
  }
  void openTreasures() {
    openHall();
    press("RareRecordsBtnPic");
    EXPECT_TRUE(waitFor([&] { return sees("NO.11"); }));
    settle();
  }
  RecordsCellUI& cell(int row) {
    return dynamic_cast<RecordsCellUI&>(*findPart<RecordsContainerUI>(module)->content.children().at(row));
  }
  // Beside its buttons
  void touchRecord(int row) {
    const QPointF place = cell(row).toStage({300, 10});
    stage.fingerDown(0, place);
    stage.fingerUp(0, place, false);
  }
  BidUI* bidding() { return findPart<BidUI>(module); }
  // The sign < stands for the backspace key, so "<2" wipes one digit and writes a 2. The field is
  // touched first only when nothing has the focus.
  void type(const QString& text) {
    if (!stage.focus()) {
      const QPointF edge = findPart<InputField>(*bidding())->toStage({140, 4});
      stage.fingerDown(0, edge);
      stage.fingerUp(0, edge, false);
    }
    for (const QChar letter : text) {
      const int key = letter == '<' ? Qt::Key_Backspace : 0;
      QKeyEvent press(QEvent::KeyPress, key, Qt::NoModifier, key ? QString() : QString(letter));
      stage.focus()->key(press);
    }
  }
  // A failed assertion leaves only this function; the test that called it goes on.
  void buy(int row) {
    tap(*findPicture(cell(row), "BuyBtnPic")->parent());
    ASSERT_TRUE(sees("Do you wish to buy it?"));
    press("ConfirmFormQDBtnPic");
  }
};

TEST_F(Auction, APlayerRaisesTheTopPrice) {
  openHall();
  waitForPictures();
  screenshot(stage, "auction");
  touchRecord(0);
  ASSERT_TRUE(bidding());
  EXPECT_TRUE(sees("130"));
  waitForPictures();
  screenshot(stage, "auction-bid");
  // The lot stands at 120 and rises by 10 a step, and the field holds the number of steps. An
  // empty field counts as 1 and gives 130; 5 gives 120 + 5 * 10 = 170. Of "x07" only the 0 gets
  // in, and 50 steps make 620.
  type("<");
  EXPECT_TRUE(sees("130")) << "nothing is once";
  type("5");
  EXPECT_TRUE(sees("170")) << "in place of the 1";
  type("x07");
  EXPECT_TRUE(sees("620")) << "two digits at most";
  type("<");
  press("BidBtnPic");
  EXPECT_TRUE(waitFor([&] { return sees("180"); })) << "the next price";
  // A second bid would leave a second balance in heard, which holds just the one of 12800 - 170.
  press("BidBtnPic");  // the second half of a double tap
  settle();
  expectMessage("Successfully Bid");
  EXPECT_EQ(player.money, 12800 - 170);
  EXPECT_EQ(heard, QStringList("12630/")) << "nobody was outbid";
  EXPECT_TRUE(sees("180")) << "ready for the next bid";
  press("CloseBtnPic");
  EXPECT_TRUE(findPicture(cell(0), "MyPriceIcoPic"));
  waitForPictures();
  screenshot(stage, "auction-my-bid");
}

TEST_F(Auction, TwoPlayersBidAgainstEachOther) {
  openHall();
  touchRecord(0);
  press("BidBtnPic");
  expectMessage("Successfully Bid");
  const QString victor = QString::number(player.uid);
  press("GameLobbyReturnBtn");
  signIn("lena", "moonlight1");
  heard.clear();
  openHall();
  touchRecord(0);
  // The first player's bid is 130, so hers is 140, and 320 - 140 leaves the 180 that is heard.
  press("BidBtnPic");
  ASSERT_TRUE(waitFor([&] { return sees("Successfully Bid"); }));
  EXPECT_EQ(heard, QStringList("180/"));
  // The outbid event comes some time after the answer to the bid, so the clock has to move on
  // first.
  clock.advance(3500);
  EXPECT_EQ(heard, QStringList({"180/", "outbid " + victor}));
  press("BidBtnPic");
  EXPECT_TRUE(sees("Do you wish to raise it to 150 diamonds?")) << "the top bid is hers";
  press("ConfirmFormQDBtnPic");
  expectMessage("Successfully Bid");
  EXPECT_EQ(heard.size(), 3) << "who raises his own bid is not outbid";
  // Her first bid is not paid on top: 170 are left, where 140 and 150 together would leave 30.
  EXPECT_EQ(account().diamonds, 320 - 150);
}

TEST_F(Auction, ABidThatHadToWaitCostsNoMoreThanItSaid) {
  openTreasures();
  // One answer comes 1500 milliseconds late, then the fault is used up. The bid below has to wait
  // that long.
  servers.faults.add("/web/MirbKillGame/BuyRareRecord.do=late:1500*1");
  buy(0);
  press("AuctionBtnPic");
  EXPECT_TRUE(waitFor([&] { return sees("NO.1"); }));
  settle();
  touchRecord(0);
  ASSERT_TRUE(bidding() && sees("130"));
  press("BidBtnPic");  // waits for the answer about the treasure
  HttpRequest other;
  // Lena bids without the module, 15 steps at once: 120 + 15 * 10 = 270, which makes 280 the next
  // price.
  other.post(
      player.url + "/web/MirbKillGame/CallAhRecord.do",
      WebActions::body({"lena", "moonlight1", "1", "1", "15", "270"}), [](const QByteArray&) {}, [] {});
  EXPECT_TRUE(waitFor([&] { return !other.isRunning(); }));
  module.outbid();  // on another lot, so the list is read again
  EXPECT_TRUE(waitFor([&] { return sees("280"); }));
  // The waiting bid must not go out at the new price and take 280 when the button said 130.
  const int before = account().diamonds;
  EXPECT_TRUE(waitFor([&] { return !Till::here().isPaying(); }));
  settle();
  EXPECT_EQ(account().diamonds, before) << "he has tapped 130";
}

TEST_F(Auction, TwoAnswersThatComeDuringAQuestionFollowIt) {
  openTreasures();
  servers.world.set("auctionCode", "2");  // refuses the first one
  servers.faults.add("/web/MirbKillGame/BuyRareRecord.do=late:300*1");
  buy(0);
  buy(1);
  // Opens a question that stays on the screen while both answers come in. Their messages are held
  // back until it is closed.
  tap(*findPicture(cell(2), "BuyBtnPic")->parent());
  EXPECT_TRUE(waitFor([&] { return !Till::here().isPaying(); }));
  EXPECT_FALSE(sees("Diamonds Shortage") || sees("Sold"));
  press("CloseBtnPic");
  EXPECT_TRUE(sees("Diamonds Shortage") && sees("Sold"));
}

TEST_F(Auction, NobodyRaisesHisOwnBidUnasked) {
  openHall();
  touchRecord(0);
  servers.faults.add("/web/MirbKillGame/CallAhRecord.do=late:300*1");
  // Three presses make one bid: the balance below lacks 130 only once.
  for (int i = 0; i < 3; ++i) press("BidBtnPic"), clock.advance(500);
  // Two steps. When the first answer is there, the top bid is his own 130, so the question names
  // 130 + 2 * 10 = 150.
  type("<2");
  press("BidBtnPic");  // before the answer to the first
  EXPECT_TRUE(waitFor([&] { return sees("Do you wish to raise it to 150 diamonds?"); }));
  EXPECT_EQ(account().diamonds, 12800 - 130);
  press("ConfirmFormQDBtnPic");
  EXPECT_TRUE(waitFor([&] { return account().diamonds == 12800 - 150; }));
}

TEST_F(Auction, TreasuresAreTriedOnAndBoughtUntilTheyAreSoldOut) {
  openTreasures();
  waitForPictures();
  screenshot(stage, "treasures");
  EXPECT_TRUE(findPicture(cell(3), "SoldOutIcoPic"));
  EXPECT_FALSE(findPicture(cell(2), "SoldOutIcoPic"));
  buy(2);
  expectMessage("Sold");
  // The mails are heard before the balance, and their count is the number of goods in the record.
  // The treasure cost 12800 - 12650 = 150.
  EXPECT_EQ(heard, QStringList({QString("mails %1").arg(cell(2).record().goodsList().size()), "12650/"}));
  EXPECT_TRUE(findPicture(cell(2), "SoldOutIcoPic"));
  EXPECT_TRUE(findText(cell(2), "Remain 0"));
  waitForPictures();
  screenshot(stage, "treasures-bought");
  buy(2);
  expectMessage("Sold out");
  EXPECT_EQ(player.money, 12650);
}

TEST_F(Auction, EveryRefusalIsTold) {
  openTreasures();
  const char* const purchases[] = {"User Not Found", "Diamonds Shortage", "Sold out",       "Try Again Later",
                                   "No answer",      "Outlets Closed",    "Records Expired"};
  const char* const listings[] = {"User Not Found", "Try Again Later", "Not out Yet", "Outlets Closed"};
  for (int code = 1; code <= 7; ++code) {
    // Code n belongs to the text at n - 1: 3 means "Sold out" for a purchase, but "Not out Yet"
    // for a list.
    servers.world.set("auctionCode", QString::number(code));
    buy(0);
    expectMessage(purchases[code - 1]);
    settle();  // some have the list come again
  }
  for (int code = 1; code <= 4; ++code) {
    servers.world.set("auctionCode", QString::number(code));
    press("RefreshBtnPic");
    expectMessage(listings[code - 1]);
    EXPECT_TRUE(sees("NO.11")) << "the last list stays";
  }
  EXPECT_TRUE(sees("Outlets Closed"));
  EXPECT_FALSE(sees("Ends In"));
  screenshot(stage, "treasures-closed");

  press("AuctionBtnPic");
  EXPECT_TRUE(waitFor([&] { return sees("NO.5"); }));
  touchRecord(1);
  const char* const bids[] = {"User Not Found",
                              "Insufficient Diamonds",
                              "Your bid had been surpassed!",
                              "Try Again Later",
                              "Sold",
                              "Auction House Closed",
                              "Records Expired"};
  for (int code = 1; code <= 7; ++code) {
    servers.world.set("auctionCode", QString::number(code));
    press("BidBtnPic");
    expectMessage(bids[code - 1]);
    settle();
  }
  // No refusal may tell of a new balance, of mail or of being outbid.
  EXPECT_TRUE(heard.isEmpty());
}

TEST_F(Auction, EveryTroubleEndsInAMessageAndAWayOn) {
  openTreasures();
  // Once a bid of his has got through, the top bid is his own and the next one brings a question,
  // which is answered here.
  const auto bid = [&] {
    touchRecord(0);
    press("BidBtnPic");
    if (sees("The top bid is yours already.")) press("ConfirmFormQDBtnPic");
  };
  // The order matters: the first two need the treasures on the screen, the third goes over to the
  // auction, and the last bids there.
  const struct {
    QString action;
    std::function<void()> ask;
    QString done;
  } requests[] = {
      {"GetRareRecordsInfo", [&] { press("RefreshBtnPic"); }, "NO.11"},
      {"BuyRareRecord", [&] { buy(0); }, "Sold"},
      {"GetAhRecordsInfo",
       [&] { picture("AuctionBtnPic") ? press("AuctionBtnPic") : press("RefreshBtnPic"); }, "NO.5"},
      {"CallAhRecord", bid, "Successfully Bid"},
  };
  for (const auto& request : requests) {
    expectToSurvive(request.action, request.ask, [&] {
      EXPECT_FALSE(sees("Loading")) << "nothing covers the screen";
      settle();
    });
    // Asked once more without trouble, to show that the module can still do its work.
    request.ask();
    EXPECT_TRUE(waitFor([&] { return sees(request.done) && !sees("Loading"); }));
    clock.advance(5000);
  }
}

// A second tap on the same button would bid against oneself, or buy the same again.
TEST_F(Auction, WhatGotNoAnswerShowsInTheList) {
  // The bid is carried out but its answer can't be read, so the list has to tell what became of
  // it. The next price is then 130 + 10.
  servers.faults.add("/web/MirbKillGame/CallAhRecord.do=garbage*1");
  servers.faults.add("/web/MirbKillGame/BuyRareRecord.do=garbage*1");
  openHall();
  touchRecord(0);
  press("BidBtnPic");
  EXPECT_TRUE(waitFor([&] { return findPicture(cell(0), "MyPriceIcoPic"); }));
  EXPECT_TRUE(bidding() && sees("140")) << "the next bid";
  PublicCommonUICollection::closeCommonPromptForm();  // he has read what became of the first
  openTreasures();
  buy(2);
  EXPECT_TRUE(waitFor([&] { return findPicture(cell(2), "SoldOutIcoPic"); }));
}

TEST_F(Auction, TheCountdown) {
  LoopbackServer server;
  player.url = server.url("");
  // An endFlag of 1 means the sale is still to come; 0, an unreadable one and a missing one count
  // as running. With one day left and a time given, what remains until midnight is rounded up:
  // 22:10:05 leaves 1:49:55, shown as less than 2 hours. Without a time it stays at days. Markup
  // in the answer is shown as plain letters.
  const struct {
    const char* answer;
    QString title, value;
  } cases[] = {
      {"<endFlag>0</endFlag><countDays>4</countDays>", "Auction\nEnds In", "<\u00A04 Days"},
      {"<endFlag>1</endFlag><countDays>1</countDays><systemTime>22:10:05</systemTime>", "Auction\nStarts In",
       "<\u00A02 Hours"},
      {"<endFlag>x</endFlag><countDays>1</countDays><systemTime>23:45:00</systemTime>", "Auction\nEnds In",
       "<\u00A015 Mins"},
      {"<countDays>1</countDays>", "Auction\nEnds In", "<\u00A01 Days"},
      {"<countDays>&lt;font size='90'>7&lt;/font></countDays>", "Auction\nEnds In",
       "<font size='90'>7</font>"},
  };
  for (const auto& [answer, title, value] : cases) {
    SCOPED_TRACE(answer);
    server.answer = LoopbackServer::page("<r><message>0</message>" + QByteArray(answer) + "</r>");
    open();
    EXPECT_TRUE(waitFor([&] { return sees(value); }));
    EXPECT_TRUE(sees(title));
  }
}

TEST_F(Auction, BeforeTheSaleItsOutfitsCanBeSeen) {
  servers.world.set("auction", "soon");
  openHall();
  EXPECT_TRUE(sees("Starts In"));
  EXPECT_TRUE(findPicture(cell(4), "OverdueIcoPic"));
  screenshot(stage, "auction-soon");
  servers.world.set("auction", "next");
  press("RefreshBtnPic");
  EXPECT_TRUE(waitFor([&] { return sees("Ends In"); }));
}

TEST_F(Auction, ALateListForTheOtherTabDoesNotShow) {
  openHall();
  press("GameLobbyReturnBtn");
  servers.faults.add("/web/MirbKillGame/GetAhRecordsInfo.do=late:300*1");
  open();  // nothing covers the screen this time
  press("RareRecordsBtnPic");
  EXPECT_TRUE(waitFor([&] { return sees("NO.11"); }));
  // Longer than the delay of 300, so the late list has come by now and must have been dropped.
  settle(500);
  EXPECT_TRUE(sees("NO.11"));
  press("RefreshBtnPic");
  settle();
  EXPECT_TRUE(sees("NO.11"));
}

TEST_F(Auction, ATabWithoutItsListOffersToTryAgain) {
  openHall();
  // Without a count the fault lasts until it is cleared, so the first answer after that comes from
  // touching the note.
  servers.faults.add("/web/MirbKillGame/GetRareRecordsInfo.do=closed");
  press("RareRecordsBtnPic");
  expectMessage("No answer");
  EXPECT_FALSE(sees("NO.1")) << "which is in the other one";
  screenshot(stage, "auction-no-answer");
  servers.faults.clear();
  tap(*findPart<ListNoteUI>(module));
  EXPECT_TRUE(waitFor([&] { return sees("NO.11"); }));
  EXPECT_FALSE(sees("Touch here"));
}

TEST_F(Auction, WhoLeftAtTheTreasuresDoesNotFindThemAmongTheBids) {
  openTreasures();
  press("GameLobbyReturnBtn");
  servers.faults.add("/web/MirbKillGame/GetAhRecordsInfo.do=closed");
  open();
  // The treasures have to be gone at once, before the new request has failed.
  EXPECT_FALSE(sees("NO.11"));
  EXPECT_TRUE(sees("Loading..."));
  expectMessage("No answer");
  EXPECT_TRUE(sees("Touch here"));
}

TEST_F(Auction, AListThatWasAskedForAgainIsAwaitedNoMore) {
  openHall();
  press("GameLobbyReturnBtn");
  servers.faults.add("/web/MirbKillGame/GetAhRecordsInfo.do=silent*1");
  open();
  // The silence has to hit the request made by open. If the refresh came too early, it could be
  // the one that hangs.
  ASSERT_TRUE(waitFor([&] { return servers.faults.list().isEmpty(); }));
  press("RefreshBtnPic");
  settle();
  // Steps of a second also catch a message that comes and goes. The request given up for the
  // refresh must not report when its time runs out.
  for (int second = 0; second < 60; ++second) {
    clock.advance(1000);
    ASSERT_FALSE(sees("No answer"));
  }
  EXPECT_TRUE(sees("NO.1"));
}

TEST_F(Auction, OddAnswers) {
  LoopbackServer server;
  player.url = server.url("");
  const QByteArray huge(400, 'W');
  QByteArray records;
  for (int i = 0; i < 30; ++i)
    records += "<ahrecords><recordid>7</recordid><number>" + huge + "</number><goods>" +
               QByteArray("_:;__-1_Hair_99999:").repeated(i) +
               "</goods><validtime>99999999999</validtime><topprice>2147483000</topprice><addprice>2147483000"
               "</addprice><note>" +
               huge + "</note></ahrecords>";
  server.answer = LoopbackServer::page("<r><message>0</message>" + records + "<ahrecords/></r>");
  open();
  ASSERT_TRUE(waitFor([&] { return sees("NO.W"); }));
  waitForPictures();
  screenshot(stage, "auction-odd");
  touchRecord(0);
  screenshot(stage, "auction-odd-bid");
  server.received.clear();
  // Price and step add up to 4294966000, more than a signed 32-bit number can hold, so the bid is
  // refused before anything is sent.
  press("BidBtnPic");
  expectMessage("Insufficient Diamonds");
  EXPECT_TRUE(server.received.isEmpty()) << "no such bid fits on the wire";

  // Now the next bid is 5 + 1 = 6. It is answered with the same page as the list, which says yes
  // but names no balance.
  records.replace("<topprice>2147483000", "<topprice>5").replace("<addprice>2147483000", "<addprice>1");
  server.answer = LoopbackServer::page("<r><message>0</message>" + records + "</r>");
  press("CloseBtnPic");
  press("RefreshBtnPic");
  settle();
  touchRecord(0);
  press("BidBtnPic");
  expectMessage("Successfully Bid");
  EXPECT_EQ(player.money, 12800) << "an answer without a balance changes none";
}

TEST_F(Auction, Rules) {
  openHall();
  press("AuctionShuoMingBtnPic");
  screenshot(stage, "auction-rules");
  press("CloseBtnPic");
  EXPECT_FALSE(findPart<ShuoMingUI>(module));
}

TEST_F(Auction, ARefusalWipesOnlyWhatItNames) {
  LoopbackServer server;
  player.url = server.url("");
  // Forgets the earlier requests, so the check at the end sees only the last refresh.
  const auto hear = [&](const QByteArray& answer, const QString& message) {
    server.received.clear();
    server.answer = LoopbackServer::page("<r>" + answer + "</r>");
    press("RefreshBtnPic");
    expectMessage(message);
  };
  server.answer = LoopbackServer::page(
      "<r><message>0</message><xstages>17</xstages><endFlag>1</endFlag><countDays>4</countDays></r>");
  open();
  EXPECT_TRUE(waitFor([&] { return sees("4 Days"); }));
  EXPECT_TRUE(sees("Nothing is for sale now."));
  // This refusal says nothing about the sale, so the countdown stays; the 4 below tells that the
  // house is closed and takes its place.
  hear("<message>2</message>", "Try Again Later");
  EXPECT_TRUE(sees("Starts In") && sees("4 Days"));
  hear("<message>4</message>", "Auction House Closed");
  EXPECT_TRUE(sees("Auction House Closed") && !sees("Starts In"));
  // The 17 came with the first answer and is still sent after a refusal that didn't name it.
  EXPECT_TRUE(server.received.contains("<c><![CDATA[17]]></c>")) << server.received.constData();
}

}  // namespace
