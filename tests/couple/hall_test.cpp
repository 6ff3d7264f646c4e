/*
 * Plays through the couple hall as a user would: turning pages and tabs, giving blessings, posting
 * and deleting notices, and meeting servers that answer late, wrongly or not at all. CoupleHall
 * adds to Hall the steps for tabs, pages and notices, and reads the shown entries straight from
 * the grids. The tests compare three things: what is on the stage, what `heard` has collected and
 * what the server's account holds. Faults are set on the servers before the step that shall meet
 * them.
 */
#include <QTemporaryDir>

#include "Hall.h"
#include "Screenshot.h"
#include "platform/core/RecordStore.h"
#include "rules/util/LoverStateConstant.h"
#include "terms/Terms.h"

namespace {

const QString kNoAnswer = "No answer";
const QString kBless = "SongShangZhuFuBtnPic", kNext = "NextNormalBtnPic", kSingles = "DanShenGuiZuBtnPic",
              kOnSingles = "DanShenGuiZuClickBtnPic";

struct CoupleHall : Hall {
  // Refers to the items of the grid now on the stage; with another tab open there may be no such
  // grid, so ask anew after turning.
  std::vector<couple::CoupleEntity>& couples() {
    return findPart<PagedGrid<couple::CoupleCellUI>>(hall)->items;
  }
  std::vector<couple::NoticeEntity>& notices() {
    return findPart<PagedGrid<couple::UnmarriedUI>>(hall)->items;
  }
  // Waits for the picture of the selected tab, which appears only when the tab's page has come.
  void turnTo(const QString& tab, const QString& selected) {
    press(tab);
    EXPECT_TRUE(waitFor([&] { return picture(selected); })) << qPrintable(tab);
  }
  void go(const QString& page) {
    findPart<InputField>(hall)->setText(page);
    press("GoNormalPic");
  }
  // Keeps using a form that is still open, so a test can try again after a refusal.
  void write(const QString& words) {
    if (!findPart<couple::FaTieUI>(hall)) press("FaTieNormalBtn");
    input().setText(words);
    press("XinJianNormalBtn");
  }
  InputField& input() { return *findPart<InputField>(*findPart<couple::FaTieUI>(hall)); }
};

TEST_F(CoupleHall, RingsByFlowers) {
  // Each pair of neighbours holds the last count of one grade and the first of the next: 1313 is
  // still grade 0, 1314 is grade 1. A negative count is grade 0.
  const std::pair<int, int> cases[] = {{-5, 0},    {1313, 0},  {1314, 1},  {5405, 1}, {5406, 2},
                                       {13141, 2}, {13142, 3}, {59519, 3}, {59520, 4}};
  for (const auto& [flowers, grade] : cases) EXPECT_EQ(LoverStateConstant::getRingGrade(flowers), grade);
}

TEST_F(CoupleHall, BlessingsBringNewRingsUntilTheDiamondsAreGone) {
  open();
  press(kNext);
  ASSERT_TRUE(waitFor([&] { return sees("2/8"); }));
  const int flowers = couples()[0].benisonCount;
  ASSERT_EQ(flowers, 59421);
  EXPECT_TRUE(picture("Ring2BGPic"));
  press(kBless);
  EXPECT_FALSE(sees("for free")) << "until the server says so";
  ASSERT_TRUE(waitFor([&] { return sees("for free"); }));
  give(0);
  expectMessage("Received 5 Popularity Points");
  // The first blessing is free, so the money is still 320. The part after the slash is silver,
  // which this answer leaves empty.
  EXPECT_EQ(heard, QStringList({"320/", "CompleteNewTaskEvent"}));
  EXPECT_TRUE(waitFor([&] { return !sees("for free"); }));
  heard.clear();
  account().charm = 5000;  // an achievement, of which he hears with the next answer
  give(2);
  expectMessage("Received 500 Popularity Points, Cupid Arrows x1");
  // This offer costs 99 diamonds: 320 - 99 = 221.
  EXPECT_EQ(heard, QStringList({"221/", "CompleteAchievementEvent", "EffectEvent"}));
  // Both blessings together bring 100 flowers: 59421 + 100 = 59521. That passes 59520, where grade
  // 4 begins, hence the other ring.
  EXPECT_EQ(couples()[0].benisonCount, flowers + 100);
  EXPECT_TRUE(picture("Ring1BGPic"));
  // 221 - 99 = 122 and 122 - 99 = 23. The third try finds too little and must leave the 23 alone.
  for (const char* left : {"122/", "23/", "MoneyNotEnoughEvent"}) {
    heard.clear();
    clock.advance(400);  // no double tap
    give(2);
    EXPECT_TRUE(waitFor([&] { return heard.contains(left); })) << left;
  }
  EXPECT_EQ(player.money, 23);
  // This is 2^32 + 3; squeezed into 32 bits it would become 3 and point to another couple.
  const XmlNode late = *XmlNode::read(QString("<a><recordid>4294967299</recordid></a>"));
  EXPECT_EQ(couple::CoupleEntity::of(late).cid, "4294967299") << "there may be many couples";
}

TEST_F(CoupleHall, PagesStayUntilTheNextOneComes) {
  open();
  const QString first = couples()[0].cid;
  servers.faults.add("/web/MirbKillGame/LoverGetInfo.do=late:300*1");
  press(kNext);
  // A page is still on its way, so this press must be dropped, not queued: the old couples and the
  // old tab stay until page 2 is there.
  press(kSingles);
  EXPECT_EQ(couples()[0].cid, first);
  EXPECT_TRUE(picture("RenQiQingLvClickBtnPic"));
  ASSERT_TRUE(waitFor([&] { return sees("2/8"); }));
  EXPECT_FALSE(picture(kOnSingles)) << "the second press came too early";
  // A number beyond the end leads to the last page, and an empty field to the first.
  go("99999");
  ASSERT_TRUE(waitFor([&] { return sees("8/8"); }));
  EXPECT_EQ(couples().size(), 1u);
  go("");
  ASSERT_TRUE(waitFor([&] { return sees("1/8"); }));
  turnTo("TianMiQingLvBtnPic", "TianMiQingLvClickBtnPic");
  EXPECT_EQ(couples()[0].affectiveStates, "59600");
  turnTo(kSingles, kOnSingles);
  open();
  EXPECT_TRUE(picture("RenQiQingLvClickBtnPic"));
  EXPECT_TRUE(picture(kBless));
}

TEST_F(CoupleHall, NoticesHangOnTheBoardUntilAnOperatorTakesThemOff) {
  open();
  const QString longest(terms::COUPLES_NOTICE_LENGTH, u'W');
  // The first blank holds a wide ideographic space too, which must count as empty like the others.
  for (const char* blank : {" \r　 ", "\n\n"}) {
    write(blank);
    expectMessage("Propose cannot be empty!");
  }
  // Having exactly the price is not enough for the hall; one diamond more lets the request go out.
  // Only the player's copy changes here, so the account still has 320 to pay from.
  player.money = terms::COUPLES_NOTICE;
  write("Hello");
  EXPECT_EQ(heard, QStringList("MoneyNotEnoughEvent"));
  EXPECT_EQ(input().text(), "Hello");
  player.money = terms::COUPLES_NOTICE + 1;
  // One character over the limit. After the refusal the words stay in the field, so nobody has to
  // type them again.
  write(longest + "!");
  expectMessage("Fail to Post");
  EXPECT_EQ(input().text(), longest + "!");
  write(" <b>Hello</b> & ]]> ");
  ASSERT_TRUE(waitFor([&] { return picture(kOnSingles) && !notices().empty(); }));
  EXPECT_EQ(notices()[0].words, " <b>Hello</b> & ]]> ");
  EXPECT_TRUE(sees("<b>Hello</b>")) << "no markup";
  EXPECT_EQ(player.money, 320 - terms::COUPLES_NOTICE);
  EXPECT_FALSE(findPart<couple::FaTieUI>(hall));
  EXPECT_FALSE(picture("GmDeleteNormalBtnPic"));
  press("MakeFriendsNormalBtn");
  press("SeeNormalBtn");
  // Skips the first two entries, the refusal for lack of money and what the successful post
  // brought.
  EXPECT_EQ(heard.mid(2), QStringList({"AddFriendsForChatEvent", QString::number(account().uid)}));

  // Operator rights are read from the player, so the hall is opened again after the change of
  // user.
  signIn("warden", "moonlight4");
  open();
  turnTo(kSingles, kOnSingles);
  screenshot(stage, "singles-operator");
  press("GmDeleteNormalBtnPic");
  EXPECT_TRUE(waitFor([&] { return !sees("<b>Hello</b>"); }));
}

TEST_F(CoupleHall, AFingerOnAFigureAsksForItsPlayer) {
  open();
  Sprite& partner = *findPart<couple::PartnerUI>(hall);
  const QPointF figure = partner.toStage({100, 200});
  // The check at the top of the second round shows that 900 ms brought nothing; holding for 1000
  // ms asks for the player.
  for (const int milliseconds : {900, 1000}) {
    EXPECT_TRUE(heard.isEmpty());
    stage.fingerDown(0, figure);
    clock.advance(milliseconds);
    stage.fingerUp(0, figure, false);
  }
  EXPECT_EQ(heard, QStringList(QString::number(couples()[0].partners[0].uid)));
}

TEST_F(CoupleHall, EveryTroubleEndsInAMessageAndAWayOn) {
  signIn("warden", "moonlight4");
  // Account and player get the same sum, so that no round ends for lack of money instead of
  // through its fault.
  servers.world.account("warden")->diamonds = player.money = 5000;
  // After a failed blessing the window is still open, and pressing the button beneath it again is
  // not needed.
  const auto again = [this] {
    if (!findPart<BenisonUI>(hall)) press(kBless);
  };
  // Taken anew at each request, so `done` sees whether the first notice has changed since the
  // latest try.
  QString last;  // notice
  const struct {
    const char* action;
    std::function<void()> ask;
    std::function<bool()> done;
    bool isOnBoard;
  } requests[] = {
      {"LoverGetInfo", [&] { press(kNext); }, [&] { return sees("2/"); }, false},
      {"LoverGetIfreeSongKnown", [&] { press(kBless); }, [&] { return sees("for free"); }, false},
      {"LoverSongKnown", [&] { again(), give(1); }, [&] { return sees("Received 50"); }, false},
      {"MakeFriendsGetInfo", [&] { press(kSingles); }, [&] { return bool(picture(kOnSingles)); }, false},
      {"MakeFriendsCreateInfo", [&] { write("Hi"); }, [&] { return !findPart<couple::FaTieUI>(hall); }, true},
      {"MakeFriendsGmDelete", [&] { last = notices()[0].recordid, press("GmDeleteNormalBtnPic"); },
       [&] { return notices()[0].recordid != last; }, true},
  };
  // Five faults times six requests make 30 rounds. In each the request fails, a message comes, and
  // the same request then succeeds without the hall being reopened.
  for (const QString fault : {"silent", "garbage", "empty", "closed", "status:500"}) {
    for (const auto& request : requests) {
      SCOPED_TRACE(request.action + ('=' + fault).toStdString());
      layer.remove(hall);
      open();
      if (request.isOnBoard) turnTo(kSingles, kOnSingles);
      // Without a count the fault holds until it is cleared, so repeated tries meet it too.
      servers.faults.add(QString("/web/MirbKillGame/%1.do=%2").arg(request.action, fault));
      request.ask();
      // Nothing will ever arrive, so only the hall's own time limit can end the wait. The clock
      // moves by hand, a second with each look.
      if (fault == "silent") waitFor([&] { return clock.advance(1000), sees(kNoAnswer); });
      expectMessage(kNoAnswer);
      servers.faults.clear();
      settle();  // until the hall is true again
      // The window for blessings opened although its question failed; it is closed so that asking
      // again starts from the button.
      if (request.action == QString("LoverGetIfreeSongKnown")) press("CloseBtnPic");
      request.ask();
      EXPECT_TRUE(waitFor(request.done));
      clock.advance(5000);
    }
  }
}

// A second tap would cost diamonds, and again.
TEST_F(CoupleHall, WhatGotNoAnswerShowsAllTheSame) {
  // The server does its work and only the answer is spoilt, once. The hall must then fetch the
  // true state, so the blessing and the notice show up along with the message.
  for (const char* action : {"LoverSongKnown", "MakeFriendsCreateInfo"})
    servers.faults.add(QString("/web/MirbKillGame/%1.do=garbage*1").arg(action));
  open();
  press(kBless);
  ASSERT_TRUE(waitFor([&] { return sees("for free"); }));
  const int flowers = couples()[0].benisonCount;
  give(0);
  EXPECT_TRUE(waitFor([&] { return !sees("for free"); }));
  EXPECT_TRUE(waitFor([&] { return couples()[0].benisonCount > flowers; }));
  expectMessage(kNoAnswer);
  press("CloseBtnPic");
  write("Hi");
  EXPECT_TRUE(waitFor([&] { return picture(kOnSingles) && !notices().empty(); }));
  EXPECT_EQ(notices()[0].words, "Hi");
  EXPECT_FALSE(findPart<couple::FaTieUI>(hall));
}

TEST_F(CoupleHall, ALostPaymentTakesNobodyBackToTheTabHeHasLeft) {
  servers.faults.add("/web/MirbKillGame/LoverSongKnown.do=garbage*1");
  // After the lost answer the player's state comes 200 ms late and the singles' page 400 ms late.
  // The recovery thus goes on while the tab is changing, and must not bring the couples back.
  servers.faults.add("/web/GetUserMirbGameInfo.do=late:200*1");
  servers.faults.add("/web/MirbKillGame/MakeFriendsGetInfo.do=late:400*1");
  open();
  press(kBless);
  ASSERT_TRUE(waitFor([&] { return sees("for free"); }));
  give(0);
  press("CloseBtnPic");
  press(kSingles);
  EXPECT_TRUE(waitFor([&] { return sees(kNoAnswer) && picture(kOnSingles); }));
}

TEST_F(CoupleHall, RefusalsSayWhy) {
  open();
  // Wrong only in the player's copy, so the server itself refuses each request and its reason has
  // to reach the screen.
  player.pwd = "wrong";
  press(kBless);
  expectMessage("User Not Found");
  give(1);
  expectMessage("User Not Found");
  press("CloseBtnPic");
  write("Hi");
  expectMessage("Fail to Post");
  press("CloseBtnPic");
  press(kSingles);
  EXPECT_TRUE(waitFor([&] { return sees("No notices yet."); }));
  screenshot(stage, "singles-empty");
  press("TianMiQingLvBtnPic");
  expectMessage("User Not Found");
  EXPECT_TRUE(sees("No couples here."));
  screenshot(stage, "couples-empty");
}

TEST_F(CoupleHall, HostileAnswers) {
  LoopbackServer server;
  // From here on one server gives the same answer to whatever the hall asks.
  player.url = server.url("");
  const QByteArray name = "<firstnickname>" + QByteArray(60, 'W') + "</firstnickname>";
  // Missing fields, an unknown sort type, a negative page count, numbers too large for 32 bits,
  // the largest int and dates that are none or very old. Apart from the wait in open(), the test
  // only asks that the hall survives them.
  for (const QByteArray& answer :
       {QByteArray("<message>0</message>"), QByteArray("<message>2</message>"),
        QByteArray("<message>0</message><sorttype>7</sorttype><totalPage>-3</totalPage><loverecords/>"),
        "<message>0</message><pagenum>99999999999</pagenum><loverecords>" + name +
            "<known>99999999999999</known><lovevalue>-1</lovevalue><starttime>x</"
            "starttime><firstfigure>,_,Pet_"
            "</firstfigure></loverecords><loverecords>" +
            name +
            "<known>2147483647</known><lovevalue>2147483647"
            "</lovevalue><starttime>0001-01-01 00:00:00</starttime></loverecords><loverecords/>"}) {
    SCOPED_TRACE(answer.constData());
    server.answer = LoopbackServer::page("<r>" + answer + "</r>");
    open();
    settle();
    clock.advance(5000);
  }
  screenshot(stage, "couples-odd");
  press(kBless);
  settle();
  screenshot(stage, "couples-odd-blessing");
}

TEST_F(CoupleHall, AFigureThatFailedIsAskedForAgain) {
  const QTemporaryDir store;  // without the files of other tests
  RecordStore::setFolder(store.path());
  servers.faults.add("/web/resources/*=closed");
  open();
  // The first child of the figure is shown only when its pictures are there.
  const auto isWhole = [this] {
    return findPart<PlayerFigureUI>(*findPart<couple::PartnerUI>(hall))->children().front()->isVisible();
  };
  // Gives loading a second of the hall's clock, with the events handled in between, so that the
  // failure has really happened before the check.
  for (int i = 0; i < 10; ++i) {
    settle();
    clock.advance(100);
  }
  EXPECT_FALSE(isWhole());
  servers.faults.clear();
  // Asks for the page already shown. The figure must request its pictures again and not remember
  // that they failed.
  go("1");
  EXPECT_TRUE(waitFor([&] { return clock.advance(10), isWhole(); }));
}

}  // namespace
