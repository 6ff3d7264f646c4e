/*
 * Checks how floating notices share the screen: messages, news, letters, quest and achievement
 * cards, and the loudspeaker strip. What counts is order and timing, so the tests step frames and
 * clock by hand and read which texts are up at that moment. Setting plays to true stands for a
 * running game, during which cards, news and letters hold back; what was cut short is shown again
 * from the start afterwards. Loudspeaker adds the strip, which has its own queue for wheel wins
 * and is placed beside the layer on the stage.
 */
#include <QBuffer>

#include "Popups.h"
#include "find.h"
#include "text/ui/popup/LaBaUI.h"

namespace {

using TopLayer = Popups;

struct Loudspeaker : TopLayer {
  Loudspeaker() { stage.root.add(strip); }
  // value(0) yields an empty string when the strip holds no text, where an index would fail.
  QString line() { return texts(strip).value(0); }
  LaBaUI strip;
};

TEST_F(Loudspeaker, StaysFiveSecondsFromTheLastBroadcast) {
  strip.setLaBaMessage("small", "Ann:hello", "");
  EXPECT_EQ(line(), "Local Broadcast --【Ann:hello】");
  clock.advance(3000);
  // The message arrives escaped, so "&lt;" is read as "<", while the name is shown as typed, tag
  // included.
  strip.setLaBaMessage("small", "Ann:a &lt; b", "<font size='90'>W");
  EXPECT_EQ(line(), "Local Broadcast --【<font size='90'>W-Ann:a < b】");
  // Counted from the second broadcast: still there after 4900, gone after 5100. The first one's
  // five seconds would have ended 2000 after the second came.
  clock.advance(4900);
  EXPECT_TRUE(strip.isVisible());
  clock.advance(200);
  EXPECT_FALSE(strip.isVisible());

  // For a big broadcast the fourth argument stands before the dash, not "Ann"; left out, that
  // place stays empty.
  strip.setLaBaMessage("big", "hello", "Ann", "Tolvane");
  EXPECT_EQ(line(), "World Broadcast --【Tolvane-hello】");
  strip.setLaBaMessage("big", "hello", "Ann");
  EXPECT_EQ(line(), "World Broadcast --【-hello】");
}

TEST_F(Loudspeaker, RunsThroughOnceWhatIsTooLong) {
  strip.setLaBaMessage("big", QString("a long broadcast ").repeated(12) + "END", "Ann", "Tolvane");
  TextField& words = *findPart<TextField>(strip);
  const double start = words.x();
  // Right end of the text. It falls as the words run to the left, and once it is below 720 the end
  // has come into view.
  const auto lastSign = [&] { return words.x() + words.textWidth(); };
  ASSERT_GT(lastSign(), 720);
  clock.advance(1000);
  EXPECT_EQ(words.x(), start) << "one can begin to read";
  while (lastSign() > 710 && strip.isVisible()) clock.advance(100);
  // The loop above also stops when the strip vanishes, so this tells a text read to its end from
  // one that left too early.
  ASSERT_TRUE(strip.isVisible());
  clock.advance(1000);
  EXPECT_TRUE(strip.isVisible()) << "and read the end";
  clock.advance(1000);
  EXPECT_FALSE(strip.isVisible());

  // 80,000 characters must not hold the strip for as long as they would take to run through; a
  // minute is the limit checked here.
  strip.setLaBaMessage("big", QString("endless ").repeated(10'000), "Ann");
  clock.advance(60'000);
  EXPECT_FALSE(strip.isVisible());
}

TEST_F(TopLayer, OneCardShowsAtATime) {
  // The empty entry between the two commas yields no card.
  quests.show("0_1_first,,1_2_second");
  achievements.show("3_Night owl_Owl,4_Early bird");
  frames(30);
  // Queued while "first" is still up. It comes last, after the achievements, so cards of both
  // kinds share one queue in order of arrival.
  quests.show("0_1_third");
  for (const QStringList& card :
       {QStringList{"first"}, {"second"}, {"Night owl", "Owl"}, {"Early bird"}, {"third"}}) {
    EXPECT_EQ(texts(layer), card);
    // One card's span. The 30 frames before put each check in the middle of a card, not at a
    // change.
    frames(62);
  }
  EXPECT_EQ(texts(layer), QStringList());
}

TEST_F(TopLayer, LettersWaitForThePlayerAndCardsForThem) {
  achievements.show("3_Night owl,4_Early bird");
  frames(30);
  // The game cuts "Night owl" short after 30 frames. The card is not lost: it comes first again at
  // the end of this test.
  plays = true;
  frames(3);
  EXPECT_EQ(texts(layer), QStringList());
  quests.show("0_1_first");
  Shape proposal(100, 100, Qt::red), page(720, 1280, Qt::black);
  // Asked for last but shown first: the cards wait until this letter has been removed.
  PublicCommonUICollection::showLetter({&proposal});
  frames(200);
  EXPECT_FALSE(proposal.isOnScreen());
  plays = false;
  clock.advance(1500);
  EXPECT_FALSE(proposal.isOnScreen()) << "the next game may begin";
  layer.add(page);
  frames(200);
  EXPECT_TRUE(proposal.isInside(*layer.children().back())) << "above what has been opened meanwhile";
  proposal.removeFromParent();
  for (const char* text : {"Night owl", "Early bird", "first"}) {
    frames(30);
    EXPECT_EQ(texts(layer), QStringList(text));
    frames(32);
  }
}

TEST_F(TopLayer, NewsWaitAndFollowEachOther) {
  plays = true;
  for (const char* news : {"You won 5 diamonds.", "You won a hat."}) PublicCommonUICollection::showNews(news);
  clock.advance(60'000);
  EXPECT_EQ(texts(layer), QStringList());
  plays = false;
  // Long enough for the first news to come up, too short for it to be read, so both have to be
  // shown after the next game.
  clock.advance(2500);
  plays = true;  // before he has read them
  clock.advance(60'000);
  plays = false;
  clock.advance(2000);
  for (const char* news : {"You won 5 diamonds.", "You won a hat."}) {
    // The checks fall 3500 and 6500 after the game ended, in the middle of each one's 3000.
    clock.advance(1500);
    EXPECT_EQ(texts(layer), QStringList(news));
    clock.advance(1500);
  }
  clock.advance(1500);
  EXPECT_EQ(texts(layer), QStringList());
}

TEST_F(TopLayer, NothingCoversWordsThatHeReads) {
  const auto say = [] { PublicCommonUICollection::showMessage("The room is full."); };
  say();
  PublicCommonUICollection::showNews("You won a hat.");
  Shape proposal(100, 100, Qt::red);
  PublicCommonUICollection::showLetter({&proposal});
  // The message still holds the screen at 2500; by 5500 it has gone and the letter is up, before
  // the news that was announced earlier.
  clock.advance(2500);
  EXPECT_EQ(texts(layer), QStringList("The room is full."));
  EXPECT_FALSE(proposal.isOnScreen());
  clock.advance(3000);
  EXPECT_TRUE(proposal.isOnScreen());
  say();
  clock.advance(500);
  EXPECT_TRUE(proposal.isOnScreen()) << "they float above it";
  proposal.removeFromParent();
  clock.advance(5500);
  EXPECT_EQ(texts(layer), QStringList("You won a hat."));
  // A message takes the place of news already showing, which then returns for a full turn, while
  // an open letter stays under it.
  say();
  clock.advance(500);
  EXPECT_EQ(texts(layer), QStringList("The room is full."));
  clock.advance(5500);
  EXPECT_EQ(texts(layer), QStringList("You won a hat.")) << "he has not read it yet";
}

TEST_F(Loudspeaker, TellsWhoHasWonAtTheWheelBetweenBroadcasts) {
  // Kind, name and amount are split at the first and the last underscore, so "1_Ann_999_5" is a
  // win of 5 by "Ann_999". An amount of 1 takes no plural, and an empty one leaves the bare word.
  const std::pair<QString, QString> wins[] = {
      {"1_Ann_1", "Congratulation “Ann” for winning “1Diamond”."},
      {"1_Ann_5", "Congratulation “Ann” for winning “5Diamonds”."},
      {"1_Ann_999_5", "Congratulation “Ann_999” for winning “5Diamonds”."},
      {"2_<b>Bob_", "Congratulation “<b>Bob” for winning “VIP”."},
      {"2_Bob_many", "Congratulation “Bob” for winning “manyVIPs”."},
      {"3", "Congratulation “” for winning “Set”."},
  };
  for (const char* nothing : {"", "4_nobody_1"}) strip.showWheelMsg(nothing);
  EXPECT_FALSE(strip.isVisible());
  for (const auto& [win, line] : wins) strip.showWheelMsg(win);
  clock.advance(3000);
  // Interrupts the first win after 3000 of its 5000. The loop below begins with that win again, so
  // it gets its full time.
  strip.setLaBaMessage("small", "Ann:hello", "");
  EXPECT_EQ(line(), "Local Broadcast --【Ann:hello】") << "at once";
  for (const auto& [win, words] : wins) {
    clock.advance(5000);
    EXPECT_EQ(line(), words);
  }
  clock.advance(5000);
  EXPECT_FALSE(strip.isVisible());

  for (int i = 1; i <= 1000; ++i) strip.showWheelMsg(QString("1_Ann_%1").arg(i));
  // Nine changes of 5000 lead to the tenth line, and that is already win 1000: of a thousand, ten
  // are shown and the older ones are dropped.
  clock.advance(9 * 5000);
  EXPECT_EQ(line(), "Congratulation “Ann” for winning “1000Diamonds”.") << "the newest of too many";
  clock.advance(5000);
  EXPECT_FALSE(strip.isVisible());
}

TEST_F(TopLayer, NobodyWaitsForThousandsOfNotices) {
  quests.show(QString("0_1_first,").repeated(100'000));
  // At 62 frames a card, 6400 frames are enough for about a hundred, so the other notices must
  // have been discarded.
  frames(100 * 64);
  EXPECT_EQ(texts(layer), QStringList());
}

TEST_F(TopLayer, AchievementShowsItsPictureOnceItHasCome) {
  QImage red(10, 10, QImage::Format_RGB32);
  red.fill(Qt::red);
  QByteArray png;
  QBuffer buffer(&png);
  red.save(&buffer, "PNG");
  server.answer = LoopbackServer::page(png);
  achievements.show("3_Night owl");
  frames(20);
  // Draws the stage and samples a point where the card's picture lies. Advancing by 0 adds no
  // time, so the card does not leave while the test waits for the download.
  const auto isRed = [this] {
    clock.advance(0);
    return stage.picture().pixelColor(190, 620) == Qt::red;
  };
  EXPECT_FALSE(isRed());
  EXPECT_TRUE(waitFor(isRed));
  // The first field of the notice, 3, picks the file chengjiu3.png.
  EXPECT_TRUE(
      server.received.startsWith("GET /web/resources/images/MirbMobileEN/ChengJiuRes/chengjiu3.png "));
}

TEST_F(TopLayer, NothingToShowLeavesNothingBehind) {
  for (const char* list : {"", ",", ",,"}) {
    quests.show(list);
    achievements.show(list);
    EXPECT_TRUE(layer.children().empty());
  }
  quests.show("_");  // fields are missing
  achievements.show("x");
  EXPECT_EQ(texts(layer), QStringList{});
}

TEST_F(Loudspeaker, AndNoticesLetTouchesReachWhatLiesBelow) {
  Shape below(720, 1280, Qt::black);
  // Index 0 puts it beneath everything, so a touch gets here only if what lies above lets it
  // through.
  stage.root.addAt(below, 0);
  strip.setY(90);
  strip.setLaBaMessage("big", "hello", "Ann");
  quests.show("0_1_first");
  achievements.show("3_Night owl_Owl");
  PublicCommonUICollection::showMessage("hello");
  frames(20);
  for (const QPointF point : {QPointF(360, 100), {360, 640}, {200, 130}})
    EXPECT_EQ(stage.root.touchedAt(point), &below);
}

}  // namespace
