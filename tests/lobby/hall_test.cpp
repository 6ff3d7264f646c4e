// The competition hall over the tables of the lobby. With SCREENSHOTS=<folder> it can be looked at.
#include "Finger.h"
#include "Screenshot.h"
#include "art/Content.h"
#include "find.h"
#include "loopback.h"
#include "platform/core/Xml.h"
#include "rules/ApplicationConst.h"
#include "rules/entity/UserEntity.h"
#include "testing.h"
#include "text/ui/lobby/GameLobbyPane.h"
#include "text/ui/popup/GameLobbyPopPane.h"

namespace {

// Puts the lobby with its popup layer on a stage and opens the tab of the competition. What the
// lobby raises is written to heard as text, so a test can compare a press with one string.
struct Hall : testing::Test {
  Hall() {
    ApplicationConst::RUN_MOBILE_OS = "PC";
    // The same drawn picture answers each request, so an image of the hall loads whatever address
    // it asks for.
    content.answer = LoopbackServer::page(
        drawContent("/web/resources/images/MirbMobileEN/PKChengJiuIcon/PKChengJiuIcon.png", {}));
    player.cdnUrl = content.url("");
    PublicCommonEntity::myUserEntity = &player;
    stage.root.add(lobby);
    stage.root.add(layer);
    // Changes to the competition; the lobby has to be on the stage before it can be tapped.
    tap(*findPicture(lobby, "PKTabBtnPic"));
    for (const char* event : {"ClickPKMianChengJiuPic", "PKBuyTicket", "PKBuyProps", "ClickPKRongYuBtnEvent",
                              "ClickPKJiFenBtnEvent"})
      lobby.listen(event, &ear, [this, event] { heard << event; });
    // These two events carry values, which are written out so that the tests see what was passed
    // on.
    lobby.listen(&ear, [this](const ClickPKJiaRuBtnEvent& join) {
      heard << "join " + join.needticketcount + ' ' + join.buyTicketsFlg;
    });
    lobby.listen(&ear, [this](const ClickPKShuoMingBtnEvent& rules) {
      heard << QString("rules %1 %2 %3")
                   .arg(rules.currentSeason)
                   .arg(rules.currentSeasonName, rules.currentSeasonType);
    });
  }
  // The message selects the state of the hall. The ticket count goes in as raw text, so it may be
  // empty or no number at all.
  void open(const QString& message, const QString& needed = "1") {
    lobby.showPKUIFun(message, *XmlNode::read("<competitioninfo><season>7</season><title>Owls</title>"
                                              "<type>3.0</type><startdate>2026-03-02</startdate>"
                                              "<everydaystarttime>20:00</everydaystarttime>"
                                              "<everydayendtime>22:00</everydayendtime><needticketcount>" +
                                              needed + "</needticketcount></competitioninfo>"));
  }
  // What the press brings: an event, or else words that float by.
  QString press(const QString& picture) {
    heard.clear();
    // Time passes before the tap, so that words still floating from an earlier one are not taken
    // for its answer.
    clock.advance(5000);
    tap(*findPicture(stage.root, picture));
    return heard.isEmpty() ? floating() : heard.join(", ");
  }
  QString floating() {
    const MessageTextUI* const message = findPart<MessageTextUI>(stage.root);
    return message ? findPart<TextField>(*const_cast<MessageTextUI*>(message))->text() : QString();
  }
  // The picture comes over a real connection while the stage lives by the hand-moved clock, so
  // each look also moves the clock a little.
  bool hasLoaded() {
    return waitFor([this] {
      clock.advance(1);
      return findPart<ResourceUI>(lobby)->isLoaded();
    });
  }
  bool sees(const QString& text) { return findText(stage.root, text); }

  LoopbackServer content;
  Clock::ByHand clock;
  Stage stage{{720, 1280}};
  UserEntity player;
  GameLobbyPane lobby;
  GameLobbyPopPane layer;
  Notifier ear;
  QStringList heard;
};

const QString kTooFew = "You don't have enough tickets. Please purchase more.",
              kMonday = "Match haven't finished yet. Next round will be next Monday.";

TEST_F(Hall, TellsWhenTheCompetitionIsOpen) {
  // Three and two tickets are enough for the one that is needed, so a refusal below comes from the
  // state and not from the balance.
  player.updateTickets("3", "2");
  const struct {
    const char *message, *hours, *words, *join;
    bool hasAchievement;
  } states[] = {
      {"1", "", "Looking for user's data...Please try again later.", nullptr, false},
      {"0", "Opening Hours: 20:00-22:00", "", "join 1 0", true},
      {"1", "Opening Hours: 20:00-22:00", "Looking for user's data...Please try again later.", nullptr, true},
      {"2", "Opening Hours: Please wait.", "Match haven't finished yet. Please wait.", nullptr, false},
      {"3", "Opening Hours:2026-03-02", "", nullptr, true},
  };
  for (const auto& [message, hours, words, join, hasAchievement] : states) {
    SCOPED_TRACE(message);
    clock.advance(5000);
    open(message);
    EXPECT_EQ(floating(), words);
    // Waits for the medal just where one is expected; otherwise the wait would run out for
    // nothing.
    EXPECT_TRUE(!hasAchievement || hasLoaded());
    clock.advance(500);
    screenshot(stage, qPrintable(QString("hall-%1").arg(message)));
    EXPECT_TRUE(sees(hours));
    EXPECT_EQ(findPart<ResourceUI>(lobby)->isVisible() && findPart<ResourceUI>(lobby)->isLoaded(),
              hasAchievement);
    EXPECT_EQ(press("PKJiaRuNormalBtn"), join ? join : kMonday);
  }
  EXPECT_EQ(press("PKShuoMingNormalBtn"), "rules 7 Owls 3.0");
  EXPECT_EQ(press("PKRongYuNormalBtn"), "ClickPKRongYuBtnEvent");
  EXPECT_EQ(press("PKJiFenNormalBtn"), "ClickPKJiFenBtnEvent");
  EXPECT_EQ(press("PKMaiPiaoNormalBtn"), "PKBuyTicket");
  EXPECT_EQ(press("PKMaiDaoJuNormalBtn"), "PKBuyProps");
}

// The two kinds are not added up: one silver and one gold do not pay for two. Digits at the start
// of a text count, so "3 left" covers "2x", while "x9", an empty text and a number too large for
// the type are not enough.
TEST_F(Hall, TicketsOfOneKindMustDo) {
  const struct {
    const char *needed, *silver, *gold;
    bool isEnough;
  } cases[] = {{"1", "0", "1", true},      {"2", "1", "1", false},
               {"2", "2", "0", true},      {"", "5", "5", false},
               {"1", "", "", false},       {"1", "x9", "", false},
               {"2x", "3 left", "", true}, {"1", "99999999999999999999", "", false}};
  for (const auto& [needed, silver, gold, isEnough] : cases) {
    player.silverTicket = silver, player.goldTicket = gold;
    open("0", needed);
    // The event passes the needed count on as it was sent, so "2x" gives "join 2x 0".
    EXPECT_EQ(press("PKJiaRuNormalBtn"), isEnough ? QString("join %1 0").arg(needed) : kTooFew)
        << needed << ' ' << silver << ' ' << gold;
  }
}

TEST_F(Hall, AHeldItemExplainsItself) {
  open("0");
  Sprite& ticket = *findPicture(lobby, "PKMianChengJiuNormalBtn");
  const QPointF middle = ticket.toStage(ticket.bounds().center());
  stage.fingerDown(0, middle);
  // Held this long, the finger asks for the explanation; lifting it takes the words away and must
  // not count as a press. The quick tap further down still opens the item.
  clock.advance(600);
  EXPECT_TRUE(sees("You join a match game with a special ticket."));
  screenshot(stage, "hall-held-ticket");
  stage.fingerUp(0, middle, false);
  EXPECT_FALSE(sees("You join a match game with a special ticket."));
  EXPECT_EQ(heard, QStringList()) << "and opens nothing";
  EXPECT_EQ(press("PKMianChengJiuNormalBtn"), "ClickPKMianChengJiuPic");

  // The point below lies on the medal, which has to be loaded before it can be touched.
  ASSERT_TRUE(hasLoaded());
  stage.fingerDown(0, {92, 262});
  clock.advance(600);
  EXPECT_TRUE(sees("After you achieve Doom Star and a normal ticket, then you can join."));
  screenshot(stage, "hall-held-medal");
}

TEST_F(Hall, LiesOverTheTablesAndFollowsTheBalances) {
  lobby.showAllTableInfo({"1_2.0_0_0_0_3_18_0_0__0_0_0"});
  bool hasEntered = false;
  // Either event would mean that a touch went through the hall to the tables or the button
  // beneath.
  lobby.listen(EnterGameRoomEvent::kType, &ear, [&] { hasEntered = true; });
  lobby.listen("ClickQuickStartBtn", &ear, [&] { hasEntered = true; });
  player.updateTickets("1234567", "12345678901234567890");
  open("0", "1000000");
  screenshot(stage, "hall-large");
  // Balances changed while the hall is open must show without opening it again; the earlier ones
  // are too long for an int.
  player.updateTickets("41", "");
  EXPECT_TRUE(sees("41"));
  // A grid of touches 24 apart, 30 columns by 45 rows, looks for gaps through which a table could
  // be entered.
  for (int x = 4; x < 720; x += 24)
    for (int y = 100; y < 1160; y += 24) {
      stage.fingerDown(0, {double(x), double(y)});
      stage.fingerUp(0, {double(x), double(y)}, false);
    }
  EXPECT_FALSE(hasEntered);
  tap(*findPicture(lobby, "YouXiTabBtnPic"));
  // The hall is removed and not just hidden, and the lobby's own buttons are back.
  EXPECT_FALSE(findPart<PKDaTingUI>(lobby));
  EXPECT_TRUE(findPicture(lobby, "GameLobbyHelpBtnPic"));
}

TEST_F(Hall, PaintsNextToNothingWhileItRests) {
  open("0");
  ASSERT_TRUE(hasLoaded());
  // Opening movements get 5000 to end, then one drawing and takeDamage() clear what has piled up.
  // In each of the 100 steps the rectangle around all repainted spots may cover 1000 at most: 40 x
  // 25 passes, but two small spots far apart fail.
  const auto rests = [this] {
    clock.advance(5000);
    stage.picture();
    stage.takeDamage();
    for (int i = 0; i < 100; ++i) {
      clock.advance(100);
      const QRect painted = stage.takeDamage().boundingRect();
      if (painted.width() * painted.height() > 1000) return false;  // more than a window of the village
    }
    return true;
  };
  EXPECT_TRUE(rests());
  // The open help must not make the resting stage repaint more either.
  layer.showHelpFun();
  EXPECT_TRUE(rests());
}

}  // namespace
