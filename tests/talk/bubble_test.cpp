/*
 * Follows a speech bubble from the words it is given until it vanishes. Its skin comes from the
 * content server in real time, while its lifetime runs on a clock moved by hand, so the tests wait
 * for the first and advance the second.
 */
#include "Talking.h"
#include "server/Rows.h"
#include "text/ui/table/ChatPopUI.h"
#include "widgets/PublicCommonUICollection.h"

namespace {

struct Bubble : Talking {
  Bubble() {
    fetchPictures();
    bubble.moveTo(300, 500);
    scene.add(bubble);
  }
  // A bubble without a text field and one with empty words both give "".
  QString said() const {
    const TextField* const text = findPart<TextField>(const_cast<ChatPopUI&>(bubble));
    return text ? text->text() : "";
  }
  bool comes(const QString& words) {
    return waitFor([&] {
      // Advancing by 0 lets no time pass, so waiting for pictures takes nothing from the bubble's
      // three seconds.
      clock.advance(0);
      return said() == words;
    });
  }
  // Nothing tells that a bubble will not come, so this gives it ten rounds in which it could.
  void stayAway() {
    for (int i = 0; i < 10; ++i) {
      settle();
      clock.advance(0);
    }
  }

  // Declared before the bubble, so it exists when the bubble is built and outlives it.
  Clock::ByHand clock;
  ChatPopUI bubble;
};

TEST_F(Bubble, StaysThreeSecondsOnceItShows) {
  bubble.setChatText("Hello!", 1);
  EXPECT_EQ(said(), "");
  ASSERT_TRUE(comes("Hello!"));
  clock.advance(2000);
  // The next one has its own time, and as many words as fit.
  bubble.setChatText("Me &amp; you, then all of the others, one by one", 2);
  ASSERT_TRUE(comes("Me & you, then all of the others…"));
  // Had the first bubble's time gone on, this one would have vanished 1000 ms after it came.
  clock.advance(2999);
  EXPECT_NE(said(), "");
  clock.advance(1);
  EXPECT_EQ(said(), "");
}

TEST_F(Bubble, ChangesOnlyItsWordsWhileItsSkinShows) {
  const QString several = "Three lines need more room than one or two";
  bubble.setChatText("Hello!", 1);
  ASSERT_TRUE(comes("Hello!"));
  clock.advance(2000);
  bubble.setChatText("Hello again!", 1);
  EXPECT_EQ(said(), "Hello again!");
  clock.advance(2000);
  // The new words came at 2000 and last until 5000. By the time of the first they would have gone
  // at 3000.
  EXPECT_EQ(said(), "Hello again!") << "for as long as the first";
  // First the style stays and the number of lines changes, then the style changes and the words
  // stay. Either needs another skin, so the bubble is empty until that has come.
  for (const auto& [words, style] : {std::pair(several, 1), {several, 2}}) {
    bubble.setChatText(words, style);
    EXPECT_EQ(said(), "") << "another skin";
    ASSERT_TRUE(waitFor([&] { return clock.advance(0), said() != ""; }));
  }
}

TEST_F(Bubble, DoesNotComeOnceItIsTakenAway) {
  bubble.setChatText("Hello!", 1);
  // Called while the skin is still on its way; its arrival must not bring the words back.
  bubble.removeAllPic();
  stayAway();
  EXPECT_EQ(said(), "");
  bubble.setChatText("Hello!", 12345);  // a style that nobody knows
  ASSERT_TRUE(servers.faults.add(KillGameConst::Mobile_RenWu_Res_Path + "Pop/*=damaged*1"));
  bubble.setChatText("Hello!", 3);
  stayAway();
  EXPECT_EQ(said(), "");
  // The same style again: a picture that came damaged must not spoil later tries.
  bubble.setChatText("Hello again!", 3);
  EXPECT_TRUE(comes("Hello again!"));
}

TEST_F(Bubble, SaysAsMuchWhereItHasToStayLow) {
  const QString words = "Has anybody seen the old baker today?";
  bubble.setChatText(words, 1);
  ASSERT_TRUE(comes(words));
  const double high = bubble.height();
  bubble.stayLow();
  bubble.setChatText(words, 1);
  ASSERT_TRUE(comes(words));
  EXPECT_LT(bubble.height(), high - 20);
}

TEST_F(Bubble, LeavesTheBarOverTheTableFree) {
  constexpr double kBar = -82;  // its foot, seen from the first row
  bubble.stayLow();
  for (const int style : {1, 2, 3, 4, 5, 6, 7, 8, 9, 19}) {
    bubble.setChatText("Hello!", style);
    ASSERT_TRUE(comes("Hello!"));
    // y grows downwards, so a top below kBar is a smaller number and would cover the bar.
    EXPECT_GE(bubble.bounds().top(), kBar) << style;
  }
}

TEST_F(Bubble, ShowsWordsThatStandOut) {
  for (const auto& [style, color] :
       {std::pair(1, 0x2b2b2b), {2, 0xff99fb}, {3, 0x38001d}, {4, 0x002138}, {8, 0xff9bcf}}) {
    bubble.setChatText("Hello!", style);
    ASSERT_TRUE(comes("Hello!"));
    EXPECT_EQ(findPart<TextField>(bubble)->style().color.name(), QColor(color).name()) << style;
  }
}

TEST_F(Bubble, HasItsColourAlsoWhereItIsSold) {
  GoodsUI good;
  good.moveTo(300, 500);
  scene.add(good);
  bool isHere = false;
  // Listens before show(), so that the event cannot be missed.
  good.listen(ResourceUI::kLoaded, &good, [&] { isHere = true; });
  good.show("Pop", "5", 0);  // catalogues know none
  ASSERT_TRUE(waitFor([&] {
    clock.advance(0);
    return isHere;
  }));
  good.dye(22);
  const unsigned own = PublicCommonUICollection::getClothingInfo()->getColorValueByColorId("64");
  EXPECT_EQ(stage.picture().pixelColor(372, 430), QColor(own));
}

TEST_F(Bubble, ShowsAllThatTheHousesPlayersSay) {
  const QStringList elsewhere{"werewolves", "werewolves' grudge", "hunters", "hunters' grudge",
                              "ghosts",     "new ghost",          "vips",    "loudspeaker"};
  const QRegularExpression betweenGames("^(before|afterwards|thanks|tricked)");  // when people have names
  for (const QStringList& row : Rows::of("talk").rows) {
    if (elsewhere.contains(row.first())) continue;
    const QString words =
        QString(row.last()).replace("%1", row.first().contains(betweenGames) ? "Jolanda109" : "[18]");
    bubble.setChatText(words, 1);
    EXPECT_TRUE(waitFor([&] { return clock.advance(0), said() != ""; }));
    EXPECT_EQ(said(), words);
    // A word within one line covers one rectangle, a broken one two. Only runs of four or more
    // small letters are looked at.
    for (const auto& word : QRegularExpression("[a-z]{4,}").globalMatch(words))
      EXPECT_EQ(
          findPart<TextField>(bubble)->placesOf(int(word.capturedStart()), int(word.capturedEnd())).size(),
          1u)
          << qPrintable(word.captured());
    // Empties the bubble, or the next wait would end at once on the old words.
    bubble.removeAllPic();
  }
}

}  // namespace
