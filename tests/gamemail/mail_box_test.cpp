/*
 * Tests claiming, deleting and paging in the mail box, also with answers that are late, broken or
 * missing. Claims listens on the box for what the rest of the game would hear and keeps it in
 * heard, so a test can compare the rows and buttons on the screen with the events sent. The tests
 * rely on the letters that the servers hold for lena; two of them put a LoopbackServer in their
 * place by changing the player's url, and then write the answers themselves.
 */
#include "MailBox.h"
#include "server/Achievements.h"

namespace {

const QString kClaim = "MailContentReceiveFuJianBtnPic", kClaimDead = "MailContentReceiveFuJianDisableBtnPic";
const QString kClaimAll = "ReceiveAllBtnPic", kClaimAllDead = "ReceiveAllBtnDisPic";
const QString kDelete = "DeleteReadedMailBtnPic", kNext = "NextNormalBtnPic";
const QString kNoAnswer = "No answer";
const QString kBusy = "This will follow your last request.";

// Records the events in the order they come, one text each: a balance becomes "MirbKillText 340
// 15400", which is the game's id, the money and the silver.
struct Claims : MailBox {
  Claims() {
    box->listen(&player, [this](const MailGoodsGetCompleteEvent& event) {
      heard << event.gameid + ' ' + event.totlemoney + ' ' + event.totlesilver;
      // Counted inside the listener to catch the rows as they stand at the moment of the event.
      // After a wait they would have changed already.
      goodsMarksThen = goodsMarks();
    });
    box->listen(&player,
                [this](const CompleteAchievementEvent& event) { heard << event.completeAchievement; });
    box->listen(&player, [this](const CompleteNewTaskEvent& event) { heard << event.completeNewTask; });
  }
  int goodsMarks() { return int(std::ranges::count_if(mails().items, &gamemail::OneMailEntity::hasGoods)); }
  int rowWithGoods() {
    // Without goods on the page this is the number of rows, one past the last, so callers need a
    // page with something to claim.
    return int(std::ranges::find_if(mails().items, &gamemail::OneMailEntity::hasGoods) -
               mails().items.begin());
  }
  void claim() {
    // An open letter is claimed as it is; otherwise the first row with goods is opened.
    if (!letter()) readMail(rowWithGoods());
    tap(button(kClaim));
  }
  bool isDead(const QString& disabledPicture) { return findPicture(*box, disabledPicture); }

  QStringList heard;
  int goodsMarksThen = -1;
};

TEST_F(Claims, OneAttachment) {
  open();
  readMail(1);
  tap(button(kClaim));
  EXPECT_TRUE(isDead(kClaimDead)) << "until the answer";
  expectMessage("Attachment received.");
  EXPECT_EQ(heard, (QStringList{"MirbKillText 340 15400", "0_1_Take a gift out of your mail box"}));
  EXPECT_EQ(goodsMarksThen, 6) << "the game hears of it before the row changes";
  EXPECT_EQ(goodsMarks(), 5);
  EXPECT_TRUE(sees(" Item 10"));
  EXPECT_TRUE(isDead(kClaimDead));
  EXPECT_FALSE(isDead(kClaimAllDead));

  closeMail();
  readMail(1);
  EXPECT_TRUE(isDead(kClaimDead));
}

TEST_F(Claims, AllOfAPage) {
  account().score = 3980;
  // What 3980 points have earned already is taken out first, so that the achievement heard below
  // comes from the points in the letters.
  newAchievements(servers.world, account());  // as at the sign-in
  open();
  tap(button(kClaimAll));
  expectMessage("Attachment received, go have a look.");
  EXPECT_EQ(heard[0], "MirbKillText 370 17400");
  EXPECT_EQ(heard[1], "20_Scorer Lv.4_Scorer Lv.4") << "for the points in the letters";
  EXPECT_EQ(goodsMarks(), 0);
  EXPECT_TRUE(std::ranges::none_of(mails().items, &gamemail::OneMailEntity::isUnread));
  EXPECT_TRUE(sees(" Item 5"));
  EXPECT_TRUE(isDead(kClaimAllDead));

  tap(button(kNext));
  rest();
  tap(button(kClaimAll));
  // Waits for a fourth event, which must be the balance again, with the same figures as after the
  // first page.
  ASSERT_TRUE(waitFor([&] { return heard.size() == 4; }));
  EXPECT_EQ(heard[3], "MirbKillText 370 17400") << "there is no money in the others";
}

TEST_F(Claims, AllCanBeClaimedWhileSomethingWaitsAndAPageIsInSight) {
  open();
  tap(button(kClaimAll));
  expectMessage("Attachment received, go have a look.");
  open();
  EXPECT_FALSE(isDead(kClaimAllDead)) << "there is more on other pages";
  tap(button(kNext));
  // Checked before rest(), while the next page is still loading: without a page in sight the
  // button has to be dead.
  EXPECT_TRUE(isDead(kClaimAllDead));
  rest();
  EXPECT_FALSE(isDead(kClaimAllDead));
  open();
  EXPECT_TRUE(sees("1/3"));
}

TEST_F(Claims, HoldUpOnlyOneAnother) {
  open();
  servers.faults.add("/web/MirbKillGame/GetMirbMailGoods.do=late:400*1");
  claim();
  closeMail();
  clock.advance(1000);
  // The first claim is still unanswered, so this one gets the busy message and is sent after it.
  // Both balances are counted further down.
  tap(button(kClaimAll));
  expectMessage(kBusy);
  readMail(0);
  EXPECT_TRUE(letter());
  closeMail();
  tap(button(kNext));
  EXPECT_TRUE(waitFor([&] { return mails().page() == 2; }));
  EXPECT_TRUE(heard.isEmpty()) << "all that while it was on its way";

  bool isClosed = false;
  box->listen(FeatureModule::kClose, &player, [&] { isClosed = true; });
  tap(button("GameLobbyReturnBtn"));
  EXPECT_TRUE(isClosed);
  // Only the layer lets go of the box here. The object and its listeners live on in the fixture,
  // so the late answers still find them.
  layer.remove(*box);
  EXPECT_TRUE(waitFor([&] { return heard.filter("MirbKillText").size() == 2; }))
      << "a closed box is heard all the same";
  open();
  EXPECT_EQ(goodsMarks(), 0) << "what waited was claimed, too";
}

TEST_F(Claims, OneWithoutAnAnswerShowsWhatHasComeOfIt) {
  open();
  servers.faults.add("/web/MirbKillGame/GetMirbMailGoods.do=garbage*1");
  readMail(1);
  tap(button(kClaim));
  // The claim's own answer cannot be read, so the row can only change by what the client finds out
  // afterwards.
  EXPECT_TRUE(waitFor([&] { return goodsMarks() == 5; }));
  EXPECT_TRUE(isDead(kClaimDead));
  PublicCommonUICollection::closeCommonPromptForm();  // he has read that no answer came
  closeMail();
  servers.faults.add("/web/MirbKillGame/GetMirbMoreMailGoods.do=garbage*1");
  tap(button(kClaimAll));
  EXPECT_TRUE(waitFor([&] { return goodsMarks() == 0; }));
}

TEST_F(Claims, ARefusedOneTouchesOnlyItsOwnButton) {
  open();
  readMail(1);
  // Changed after the page has loaded, so that the claim alone is refused.
  player.pwd = "wrong";
  tap(button(kClaim));
  expectMessage("The username or password is wrong.");
  EXPECT_FALSE(isDead(kClaimDead));
  EXPECT_FALSE(isDead(kClaimAllDead));
  EXPECT_EQ(goodsMarks(), 6);
  EXPECT_TRUE(heard.isEmpty());
}

TEST_F(Claims, EveryTroubleEndsInAMessageAndAWayOn) {
  // Pairs each request with the tap that sends it and the words that show its success. The words
  // are only the beginning of the message or page number, so "2/" fits however many pages there
  // are.
  const struct {
    const char* action;
    std::function<void()> ask;
    QString done;
  } requests[] = {
      {"GetMirbMailByPage", [&] { tap(button(kNext)); }, "2/"},
      {"GetMirbMailGoods", [&] { claim(); }, "Attachment received"},
      {"GetMirbMoreMailGoods", [&] { tap(button(kClaimAll)); }, "Attachment received, go"},
      {"DeleteMirbReadMail", [&] { tap(button(kDelete)); }, "Deleted: "},
  };
  for (const QString fault : {"silent", "garbage", "truncated", "empty", "closed", "status:500"}) {
    for (const auto& request : requests) {
      SCOPED_TRACE(request.action + ('=' + fault).toStdString());
      const auto openWithNewMails = [&] {
        // The letter without goods arrives read and the two others unread, because !*goods is true
        // only for the empty text. So each round has something to delete and something to claim.
        for (const char* goods : {"", "0_1", "1_1"})
          sendMail(servers.world, account(), {.title = fault, .goods = goods, .isRead = !*goods});
        layer.remove(*box);
        open();
      };
      openWithNewMails();
      const QString before = mails().items[0].id;
      servers.faults.add(QString("/web/MirbKillGame/%1.do=%2").arg(request.action, fault));
      request.ask();
      // A silent server is noticed only by the client's time-out, so each look moves the clock on
      // by one second.
      if (fault == "silent") waitFor([&] { return clock.advance(1000), sees(kNoAnswer); });
      expectMessage(kNoAnswer);
      servers.faults.clear();
      rest();
      EXPECT_EQ(mails().items[0].id, before);
      EXPECT_TRUE(findPart<gamemail::MailInfoUI>(*box)) << "the last page is back";
      // The same request has to succeed right after the trouble. It gets new letters, in case the
      // servers carried out what they did not answer.
      openWithNewMails();
      request.ask();
      EXPECT_TRUE(waitFor([&] { return sees(request.done); }));
      clock.advance(5000);
    }
  }
}

TEST_F(Claims, AFirstPageThatDoesNotComeCanBeAskedForAgain) {
  servers.faults.add("/web/MirbKillGame/GetMirbMailByPage.do=garbage*1");
  open();
  expectMessage(kNoAnswer);
  tap(*findText(*box, "Touch here to try again."));
  expectMessage("Some of your emails are about to expire");
  EXPECT_EQ(mails().items.size(), 8u);
  EXPECT_TRUE(sees("1/3"));
}

TEST_F(Claims, ReadMailsAreDeletedUnlessSomethingWaits) {
  open();
  readMail(0);
  closeMail();
  readMail(1);
  closeMail();
  const QString waiting = mails().items[1].id;
  tap(button(kDelete));
  // Only two letters were opened here, so the eight include some that were read before. The one in
  // row 1 still holds its goods and stays.
  expectMessage("Deleted: 8");
  EXPECT_EQ(mails().items[0].id, waiting);
  EXPECT_TRUE(sees("1/2"));
  tap(button(kDelete));
  expectMessage("Deleted: 0");
  EXPECT_EQ(mails().items[0].id, waiting);
}

TEST_F(Claims, TheVillageShowsBelowAFewLetters) {
  EXPECT_FALSE(findPicture(*box, "MailVillagePic")) << "nobody knows yet how many there are";
  open();
  EXPECT_FALSE(findPicture(*box, "MailVillagePic"));
  for (int page = 2; page <= 3; ++page) {
    tap(button(kNext));
    rest();
  }
  ASSERT_LT(mails().items.size(), 7u);
  EXPECT_TRUE(findPicture(*box, "MailVillagePic"));
}

TEST_F(Claims, LongLettersScroll) {
  open();
  const auto hidden = [this](int row) {
    readMail(row);
    // Read before closeMail(), since the scroll area belongs to the open letter.
    const double end = findPart<ScrollArea>(*letter())->end();
    closeMail();
    return end;
  };
  EXPECT_EQ(hidden(0), 0);
  EXPECT_GT(hidden(4), 500);
  // The short letter comes again to show that the long one has left no scroll range behind.
  EXPECT_EQ(hidden(0), 0);
}

TEST_F(Claims, AllMeansAlsoWhatHasNoRow) {
  LoopbackServer server;
  player.url = server.url("");
  QByteArray mails;
  // Nine letters, one more than the eight of a full page, so the last has no row although its id
  // must be sent.
  for (int id = 1; id <= 9; ++id)
    mails += "<oneMail><id>" + QByteArray::number(id) + "</id><statusflag>0</statusflag></oneMail>";
  server.answer = LoopbackServer::page("<r><MailInfo><allMail>" + mails + "</allMail></MailInfo></r>");
  open();
  server.answer = LoopbackServer::page(
      "<r><mailrecords><mailid>1</mailid><getFlag>1</getFlag></mailrecords>"
      "<mailrecords><mailid>2</mailid><getFlag>0</getFlag></mailrecords></r>");
  tap(button(kClaimAll));
  EXPECT_TRUE(waitFor([&] { return server.received.contains("<c><![CDATA[1,2,3,4,5,6,7,8,9]]></c>"); }));
  // The local variable hides the method of the same name, hence this->.
  EXPECT_TRUE(waitFor([&] { return !this->mails().items[0].isUnread(); }));
  EXPECT_FALSE(isDead(kClaimAllDead)) << "one was refused";
}

// The servers' word is law, but it may be nonsense.
TEST_F(Claims, HostileAnswers) {
  LoopbackServer server;
  player.url = server.url("");
  for (const char* info :
       {"<MailInfo><x/></MailInfo>",
        "<MailInfo><currentPage>-7</currentPage><pageCount>99999999999</pageCount></MailInfo>",
        "<MailInfo><allMail><oneMail/><oneMail><id>-1</id><goodsinfo>_;_;</goodsinfo></oneMail></allMail></"
        "MailInfo>"}) {
    SCOPED_TRACE(info);
    server.answer = LoopbackServer::page("<r>" + QByteArray(info) + "<flg>1</flg></r>");
    open();
    for (int row = 0; row < int(mails().items.size()); ++row) {
      readMail(row);
      closeMail();
    }
    tap(button(kDelete));
    settle();
    clock.advance(400);  // or the next tap would be the second half of a double one
  }
  server.answer = LoopbackServer::page(
      "<r><MailInfo><pageCount>1</pageCount><pageCount>2</pageCount><currentPage>1</currentPage></MailInfo>"
      "<MailInfo><pageCount>3</pageCount><currentPage>1</currentPage></MailInfo><flg>0</flg><flg>1</flg></"
      "r>");
  open();
  EXPECT_TRUE(sees("1/2")) << "a page is the first of several, a value the last";
  tap(button(kDelete));
  // 1/3 can come only from the second MailInfo, so the answer to the deletion must have replaced
  // the page shown before.
  EXPECT_TRUE(waitFor([&] { return sees("1/3"); }));
}

}  // namespace
