/*
 * Opens the check-in calendar in front of a local server whose date is moved to a chosen day,
 * presses its buttons and checks the days, counts, messages and events that follow. The fixture
 * signs in and sets the day; openWell() then waits for the calendar to arrive, and after that
 * single days can be looked at. What the module raises is gathered in heard and isWaiting. The
 * last test turns player.url to a small server of its own, to feed in answers that are incomplete
 * or make no sense.
 */
#include "AtModule.h"
#include "Screenshot.h"
#include "gamecheckin/MainCDC.h"
#include "rules/util/Characters.h"
#include "server/Achievements.h"
#include "terms/Terms.h"

namespace {

using namespace gamecheckin;

struct CheckIn : AtModule<MainCDC> {
  CheckIn() {
    signIn("lena", "moonlight1");
    goTo({2026, 8, 30});
    module.listen("MoneyNotEnough", &player, [this] { heard << "MoneyNotEnough"; });
    module.listen(&player, [this](const UpdateSignAlertEvent& event) { isWaiting = event.isWaiting; });
    module.listen(&player,
                  [this](const CompleteAchievementEvent& event) { heard << event.completeAchievement; });
  }
  void goTo(const QDate& day) {
    // The server's day is given as a distance from the real today, so the tests mean the same day
    // whenever they run: on 28 August 2026 the 30th is 2, and later on the number turns negative.
    servers.world.set("days", QString::number(QDate::currentDate().daysTo(day)));
  }
  CalendarUI& calendar() { return *findPart<CalendarUI>(module); }
  DayAndFrameUI& day(int number) {
    return dynamic_cast<DayAndFrameUI&>(*calendar().children().at(number));  // the month comes first
  }
  bool isSigned(int number) { return findPicture(day(number), "SignedPic"); }
  void openWell() {
    open();
    ASSERT_TRUE(waitFor([&] { return !calendar().isEmpty(); }));
  }
  // The numbers of days in a row and in all.
  void expectCounts(const QString& streak, const QString& total) {
    EXPECT_TRUE(sees(streak)) << qPrintable(streak);
    EXPECT_TRUE(sees(total)) << qPrintable(total);
  }
  // A web server that answers everything with this.
  void answer(const QByteArray& xml) {
    ownServer.answer = LoopbackServer::page(xml);
    player.url = ownServer.url("");
  }

  // Empty until the module has raised the alert, which is a third state beside true and false.
  // EXPECT_FALSE(isWaiting) therefore asks whether nothing was told, not whether the value is
  // false.
  std::optional<bool> isWaiting;
  LoopbackServer ownServer;
};

TEST_F(CheckIn, SignsTodayAndClaimsBothPacks) {
  newAchievements(servers.world, account());  // as at the sign-in
  openWell();
  screenshot(stage, "check-in");
  // The 26th to the 29th make the streak of 4, as the 25th was left out; signing the 30th takes
  // the counts to 5 and 11.
  expectCounts("04", "10");
  EXPECT_EQ(isWaiting, true);
  EXPECT_FALSE(isSigned(30));
  EXPECT_TRUE(findPicture(day(30), "TodayPic"));
  EXPECT_TRUE(isSigned(29));
  EXPECT_FALSE(isSigned(25));
  press("SignInBtnPic");
  press("SignInBtnPic");  // which sends nothing
  ASSERT_TRUE(waitFor([&] { return isSigned(30); }));
  clock.advance(1000);
  screenshot(stage, "check-in-signed");
  expectMessage("Welcome back!");
  expectCounts("05", "11");

  // The merit is reached on the server, and the news of it comes with the next claim: it stands in
  // heard between the two balances.
  reach(servers.world, account(), Merit::LeadsClan, 1);
  press("ContinuedGiftPic");
  press("ContinuedGiftPic");
  ASSERT_TRUE(waitFor([&] { return sees("You have received 5 diamonds、500 gold."); }));
  clock.advance(1000);
  screenshot(stage, "check-in-received");
  press("OKBtnPic");
  press("AccumulateGiftPic");
  ASSERT_TRUE(waitFor([&] { return sees("You have received 10 diamonds、1000 gold."); }));
  // A balance is diamonds/gold. The first pack adds 5 and 500 to 320 and 15,400, the second 10 and
  // 1000. The double press on the first pack has added no entry.
  EXPECT_EQ(heard, QStringList({"325/15900", "168_Clan Leader_Clan Leader", "335/16900"}));
  EXPECT_EQ(isWaiting, false);
  EXPECT_FALSE(picture("ContinuedGiftPic") || picture("AccumulateGiftPic")) << "nothing left to claim";
  press("GameLobbyReturnBtn");
  EXPECT_FALSE(module.isOnScreen());
  openWell();
  EXPECT_FALSE(sees("You have received"));
}

TEST_F(CheckIn, WhatAClaimHasBroughtIsNewsToWhoeverHasLeft) {
  openWell();
  press("SignInBtnPic");
  ASSERT_TRUE(waitFor([&] { return isSigned(30); }));
  press("ContinuedGiftPic");
  press("GameLobbyReturnBtn");
  EXPECT_TRUE(
      waitFor([&] { return clock.advance(100), sees("You have received 5 diamonds and 500 gold."); }));
}

TEST_F(CheckIn, MakesUpDaysUntilTheDiamondsAreGone) {
  // One diamond short of three days: two of them leave twice the price less 1 and then the price
  // less 1, so the third is refused.
  account().diamonds = 3 * terms::MISSED_CHECK_IN - 1;
  openWell();
  press("SupplementSignBtnPic");
  clock.advance(100);
  screenshot(stage, "check-in-question");
  press("ConfirmFormCancelBtnPic");
  for (const int missed : {25, 24}) {
    press("SupplementSignBtnPic");
    EXPECT_TRUE(sees(QString("Recheck requires %1 diamonds.").arg(terms::MISSED_CHECK_IN)));
    press("ConfirmFormQDBtnPic");
    ASSERT_TRUE(waitFor([&] { return isSigned(missed); }));
    clock.advance(400);  // or the next one would be the second half of a double tap
  }
  // Two made-up days raise the total from 10 to 12 but leave the streak at 4, though they lie
  // right before it.
  expectCounts("04", "12");
  EXPECT_EQ(heard, QStringList({QString("%1/").arg(2 * terms::MISSED_CHECK_IN - 1),
                                QString("%1/").arg(terms::MISSED_CHECK_IN - 1)}));
  press("SupplementSignBtnPic");
  press("ConfirmFormQDBtnPic");
  EXPECT_TRUE(waitFor([&] { return heard.contains("MoneyNotEnough"); }));
  EXPECT_TRUE(picture("SupplementSignBtnPic"));
}

// Months of four to six weeks, and what has come to an end.
TEST_F(CheckIn, ShowsTheMonthOfTheServer) {
  // first and last are the places of the month's first and last day. Columns are 94 apart from
  // Sunday on, rows 92. 1 August 2026 is a Saturday, so x is 6 * 94 = 564; the 31st lies 30 cells
  // further, in cell 36, which is column 1 of row 5: {94, 460}.
  const struct {
    QDate today;
    const char* month;
    int days;
    QPointF first, last;
  } kMonths[] = {{{2026, 2, 1}, "FebruaryPic", 28, {0, 0}, {564, 276}},
                 {{2028, 2, 29}, "FebruaryPic", 29, {188, 0}, {188, 368}},
                 {{2026, 8, 31}, "AugustPic", 31, {564, 0}, {94, 460}},
                 {{2026, 12, 9}, "DecemberPic", 31, {188, 0}, {376, 368}}};
  signIn("victor", "moonlight2");
  for (const auto& month : kMonths) {
    goTo(month.today);
    open();
    // From the second round on the calendar still holds the month before, so it is not enough that
    // it isn't empty; the wait is for the new month's picture and day.
    ASSERT_TRUE(
        waitFor([&] { return picture(month.month) && findPicture(day(month.today.day()), "TodayPic"); }));
    EXPECT_EQ(QPointF(day(1).x(), day(1).y()), month.first);
    EXPECT_EQ(QPointF(day(month.days).x(), day(month.days).y()), month.last);
    for (int number = 1; number <= 31; ++number) EXPECT_EQ(day(number).isVisible(), number <= month.days);
    screenshot(stage, QString("check-in-") + month.month);
  }
  EXPECT_TRUE(sees("All Rewards Received"));
}

TEST_F(CheckIn, EveryTroubleEndsInAMessageAndAWayOn) {
  expectToSurvive(
      "GetMirbAllCheckinInfo", [&] { open(); },
      [&] {
        EXPECT_TRUE(sees("Touch here to try again."));
        EXPECT_FALSE(sees("05")) << "it claims no days that nobody told";
        EXPECT_FALSE(isWaiting);
      });
  screenshot(stage, "check-in-no-answer");
  tap(*findText(module, "Touch here")->parent());
  ASSERT_TRUE(waitFor([&] { return !calendar().isEmpty(); }));
  EXPECT_FALSE(sees("Touch here to try again."));

  servers.world.set("refusal", "The village sleeps.");
  press("SignInBtnPic");
  expectMessage("The village sleeps.");
  const auto expectNothingNew = [&] {
    expectCounts("04", "10");
    EXPECT_TRUE(picture("SignInBtnPic") && picture("AccumulateGiftPic"));
  };
  expectNothingNew();
  expectToSurvive(
      "MirbCheckIn",
      [&] {
        // It asks for the calendar afterwards, and that refusal would take the place of the message. The last
        // such question ends with the screen.
        layer.remove(module);
        layer.add(module);
        servers.faults.add("/web/MirbKillGame/GetMirbAllCheckinInfo.do=silent");
        press("SignInBtnPic");
      },
      expectNothingNew);
  servers.world.set("refusal", "");
  // The answer to this one press is unreadable, so the signed day has to come from asking for the
  // calendar again.
  servers.faults.add("/web/MirbKillGame/MirbCheckIn.do=garbage*1");
  press("SignInBtnPic");
  expectMessage("No answer");
  EXPECT_TRUE(waitFor([&] { return isSigned(30) && sees("11"); })) << "the server has counted it";
}

TEST_F(CheckIn, TakesOnlyWhatMakesSense) {
  const QByteArray state =
      "<date>2026-02-05</date><total>7</total><continue>1</continue><todayNeedCheckIn>1</todayNeedCheckIn>"
      "<needRemedy>1</needRemedy><totalAwardinfo><canReceiveFlag>0</canReceiveFlag><awardid>3</awardid>"
      "<needCount>8</needCount></totalAwardinfo>";
  answer("<r>" + state + "<message>Not today.</message></r>");
  open();
  expectMessage("Not today.");
  EXPECT_TRUE(calendar().isEmpty()) << "without a word about it nothing is accepted";
  answer("<r><flg/>" + state + "</r>");
  open();
  ASSERT_TRUE(waitFor([&] { return !calendar().isEmpty(); })) << "an empty one is, without signed days too";

  answer(
      "<r><flg>1</flg><checkindate>2026-02-45</checkindate><continue>2</continue><totalAwardinfo>"
      "<canReceiveFlag>1</canReceiveFlag><awardid>4</awardid><needCount>8</needCount></totalAwardinfo></r>");
  press("SignInBtnPic");
  ASSERT_TRUE(waitFor([&] { return sees("08"); }));
  for (int number = 1; number <= 28; ++number) EXPECT_FALSE(isSigned(number));
  answer("<r><flg>1</flg><message>x</message></r>");
  ownServer.received.clear();
  press("AccumulateGiftPic");
  // The request may arrive in pieces; the closing tag of r is its end, so the pack's number is in
  // by then.
  ASSERT_TRUE(waitFor([&] { return ownServer.received.contains("</r>"); }));
  EXPECT_TRUE(ownServer.received.contains("<d><![CDATA[4]]></d>")) << "the pack in sight, not the one before";

  answer(
      "<r><flg>-1</flg><remedyDate>2025-02-03</remedyDate><totlemoney>9</totlemoney><totlesilver>1</"
      "totlesilver></r>");
  ASSERT_TRUE(waitFor([&] { return heard == QStringList{"/"}; })) << "it has brought nothing";
  heard.clear();
  press("SupplementSignBtnPic");
  press("ConfirmFormQDBtnPic");
  ASSERT_TRUE(waitFor([&] { return !heard.isEmpty(); }));
  // The diamonds are taken over even with flg -1, while the second half stays empty although the
  // answer names 1 for silver.
  EXPECT_EQ(heard[0], "9/");
  EXPECT_FALSE(isSigned(3)) << "that was another year";
}

}  // namespace
