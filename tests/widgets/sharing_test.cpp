/*
 * Checks four small widgets by themselves: the pieces of a bar, the blessing dialog, the rows of a
 * column and the pictures of a rank. Each test builds its widget, gives it values and reads back
 * which pictures or texts are there and where. Mostly one object is given several values in turn,
 * so that leftovers would be noticed.
 */
#include "Finger.h"
#include "Screenshot.h"
#include "find.h"
#include "rules/event/Events.h"
#include "testing.h"
#include "widgets/BarUI.h"
#include "widgets/BenisonUI.h"
#include "widgets/ColumnUI.h"
#include "widgets/HeldFigureUI.h"
#include "widgets/RankNumberUI.h"

namespace {

// The fixture is a Notifier itself, so tests can name it as the listener.
struct SharedParts : testing::Test, Notifier {
  Clock::ByHand clock;
  Stage stage{{720, 1280}};
};

TEST_F(SharedParts, BarsFillUpPieceByPiece) {
  const BarUI::Look flowers{.start = "FlowerCountJinDuTiaoHeadPic",
                            .middle = "FlowerCountJinDuTiaoPic",
                            .end = "FlowerCountJinDuTiaoEndPic",
                            .length = 198,
                            .shortest = 2};
  BarUI::Look whole = flowers, lone = flowers;
  whole.full = "RankHongTiaoPic";
  whole.shortest = 0;
  lone.hasLoneCaps = false;
  // The middle is share times 198 in whole pixels: 2 / 99 gives 4, and the end cap begins at 18 +
  // 4 = 22; 0.999 gives 197.8, so 197. Shares below 0 and above 1 count as 0 and 1. At 1 / 99 the
  // 2 pixels do not exceed the shortest, so the caps stand alone, or nothing does where
  // hasLoneCaps is false.
  const struct {
    const BarUI::Look& look;
    double share;
    double middle, end;  // its width between the caps, and where the end cap begins; 0: not on show
    bool isFull = false;
  } cases[] = {
      {flowers, -1, 0, 0},        {flowers, 0, 0, 0},       {flowers, 1.0 / 99, 0, 18},
      {flowers, 2.0 / 99, 4, 22}, {flowers, 1.5, 198, 216}, {whole, 1e-9, 0, 18},
      {whole, 0.999, 197, 215},   {whole, 1, 0, 0, true},   {lone, 1.0 / 99, 0, 0},
  };
  for (const auto& [look, share, middle, end, isFull] : cases) {
    BarUI bar(look);
    bar.show(0.5);  // leaves nothing behind
    bar.show(share);
    const Picture* const stretched = findPicture(bar, look.middle);
    const Picture* const cap = findPicture(bar, look.end);
    EXPECT_DOUBLE_EQ(stretched ? stretched->width() - 2 : 0, middle) << share;  // it reaches under them
    EXPECT_EQ(cap ? cap->x() : 0, end) << share;
    // The start cap comes and goes with the end cap, so an end of 0 means neither.
    EXPECT_EQ(findPicture(bar, look.start) != nullptr, end > 0) << share;
    EXPECT_EQ(findPicture(bar, "RankHongTiaoPic") != nullptr, isFull) << share;
  }
}

TEST_F(SharedParts, BlessingsCostDiamondsOrNothing) {
  BenisonUI dialog;
  QStringList heard;
  dialog.listen("LoverGetIfreeSongKnownEvent", this, [&] { heard << "free?"; });
  dialog.listen("CloseBenisonEvent", this, [&] { heard << "closed"; });
  dialog.listen("BenisonEvent", this,
                [&](const BenisonEvent& event) { heard << event.recordid + ':' + event.benisonCount; });
  stage.root.add(dialog);
  // Thirty wide letters put the layout to the test in the screenshots.
  dialog.showBenisonInfo("17", "Lena", QString(30, u'W'));
  screenshot(stage, "blessing-paid");
  dialog.setNotes(true);
  EXPECT_TRUE(findText(dialog, "for free"));
  screenshot(stage, "blessing-free");
  dialog.setNotes(false);
  EXPECT_FALSE(findText(dialog, "for free"));

  // Walks over a copy of the children, so a tap may change the dialog's own list.
  for (Sprite* part : std::vector(dialog.children()))
    if (findPicture(*part, "GiveBtnPic")) tap(*part);
  tap(*findPicture(dialog, "CloseBtnPic"));
  // The question whether it is free comes before the taps. The buttons follow in the order of the
  // children, with 1, 9 and 99, each with the record 17 that was shown.
  EXPECT_EQ(heard, QStringList({"free?", "17:1", "17:9", "17:99", "closed"}));
}

TEST_F(SharedParts, TheRowsOfAColumnShareItsHeight) {
  ColumnUI column({.caption = ColumnUI::captionOf(24), .valueX = 100, .valueWidth = 100, .height = 120});
  stage.root.add(column);
  // Measured on the stage, so texts with different parents can be compared. A missing text gives
  // NAN, which equals nothing: the check fails and no null pointer is read.
  const auto middle = [&column](const QString& words) {
    const TextField* const text = findText(column, words);
    return text ? text->toStage({0, text->textHeight() / 2}).y() : NAN;
  };
  column.show({{"Games", "7"}, {"Won", "3"}});
  // Two rows share 120, so they lie 60 apart. With three it is 40 each, and the first and third
  // are 2 * 40 = 80 apart.
  EXPECT_DOUBLE_EQ(middle("Won"), middle("Games") + 60);
  column.show({{"Games", "8"}, {"Lost", "5"}, {"Escaped", "2"}});
  EXPECT_DOUBLE_EQ(middle("Escaped"), middle("Games") + 80);
  EXPECT_DOUBLE_EQ(middle("Escaped"), middle("2")) << "beside its value";
  EXPECT_FALSE(findText(column, "Won")) << "leaves nothing behind";
}

TEST_F(SharedParts, RanksHaveAnInsigniaAndANumber) {
  RankNumberUI rank;
  stage.root.add(rank);
  const struct {
    int level;
    std::vector<QString> pictures;
  } cases[] = {{9, {"Rank9InsigniaPic", "Rank9Pic"}},
               {10, {"Rank10InsigniaPic", "Rank1Pic", "Rank0Pic"}},
               {14, {"Rank14InsigniaPic", "Rank1Pic", "Rank4Pic"}},
               {3, {"Rank3InsigniaPic", "Rank3Pic"}},
               {15, {}},
               {0, {}}};
  // One widget takes the levels in mixed order, so each has to clear the digits of the last. 14
  // needs the pictures of 1 and 4; 15 and 0 leave just the background.
  for (const auto& [level, pictures] : cases) {
    rank.show(level);
    if (level == 14) screenshot(stage, "rank");
    EXPECT_TRUE(findPicture(rank, "RankBGPic"));
    for (const QString& picture : pictures) EXPECT_TRUE(findPicture(rank, picture)) << qPrintable(picture);
    // Finds leftovers: the 1 of level 14 must be gone when 3 is shown.
    EXPECT_EQ(findPicture(rank, "Rank1Pic") != nullptr, level == 10 || level == 14);
    EXPECT_EQ(findPicture(rank, "Rank9InsigniaPic") != nullptr, level == 9);
  }
}

}  // namespace
