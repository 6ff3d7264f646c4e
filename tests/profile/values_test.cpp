// What the tabs of a profile make of the numbers that they get.
#include "find.h"
#include "rules/util/CommonMethod.h"
#include "rules/util/LoverStateConstant.h"
#include "testing.h"
#include "text/ui/profile/PersonalRankUI.h"
#include "widgets/LineUI.h"

// Percentages are cut, not rounded: 2 of 3 is 66.67 and gives 66%. A total of zero gives 0%
// instead of a division by zero.
TEST(ProfileValues, SharesAndTimes) {
  EXPECT_EQ(CommonMethod::share(29, 50), "29/50(58%)");
  EXPECT_EQ(CommonMethod::share(2, 3), "2/3(66%)");
  EXPECT_EQ(CommonMethod::share(0, 0), "0/0(0%)");
  // The short form leaves out parts that are zero, so no time at all is an empty text. 4385
  // minutes are 3 * 1440 + 65, hence 3 days, 1 hour and 5 minutes.
  const std::pair<int, const char*> times[] = {{0, ""},         {1, "1 Min"},
                                               {59, "59 Mins"}, {61, "1 Hour 1 Min"},
                                               {1440, "1 Day"}, {4385, "3 Days 1 Hour 5 Mins"}};
  for (const auto& [minutes, text] : times) EXPECT_EQ(CommonMethod::playTime(minutes), text);
  // The full form keeps the zeros below the largest part: 3000 - 2 * 1440 = 120 minutes give "2
  // Hours 0 Min". Zero takes the singular.
  const std::pair<int, const char*> fullTimes[] = {{0, "0 Min"},
                                                   {60, "1 Hour 0 Min"},
                                                   {125, "2 Hours 5 Mins"},
                                                   {1440, "1 Day 0 Hour 0 Min"},
                                                   {3000, "2 Days 2 Hours 0 Min"}};
  for (const auto& [minutes, text] : fullTimes) EXPECT_EQ(CommonMethod::playTime(minutes, true), text);
}

// A day counts as soon as it has begun: 62 hours make 3 days, exactly 24 hours make 1, and one
// second more makes 2. A start after now, or none, still gives 1.
TEST(ProfileValues, DaysOfACouple) {
  const struct {
    const char *start, *now;
    int days;
  } cases[] = {{"2015-03-02 20:00:00", "2015-03-05 10:00:00", 3},
               {"2015-03-02 20:00:00", "2015-03-03 20:00:00", 1},
               {"2015-03-02 20:00:00", "2015-03-03 20:00:01", 2},
               {"2015-3-2 9:05:00", "2015-3-1 0:00:00", 1},
               {"", "2015-03-03 20:00:01", 1}};
  for (const auto& [start, now, days] : cases) EXPECT_EQ(LoverStateConstant::daysTogether(start, now), days);
}

// The line shows the score less what the lower levels took. Level 3 begins at 300 + 600 = 900, so
// 1000 gives 100 of 1200. Levels 11 and 15 both count from 37800 and show no limit. A score that
// is no number counts as 0.
TEST(ProfileValues, CompetitionScoresWithinTheirLevel) {
  const struct {
    int level;
    const char *score, *line;
    double bar;  // its middle, with what lies under the caps; -1: none, 999: full
  } cases[] = {{1, "0", "0/300", -1},           {1, "150", "150/300", 150},
               {1, "299", "299/300", 297},      {1, "300", "300/300", 999},
               {2, "200", "-100/600", -1},      {3, "1000", "100/1200", 26},
               {10, "junk", "-30600/7200", -1}, {11, "40000", "2200", 45},
               {15, "36000", "-1800", -1},      {0, "5", "5", 999}};
  // One object serves all cases, so each call must also take away the bar of the case before, as
  // when the full bar is followed by none.
  PersonalRankUI rank;
  for (const auto& [level, score, line, bar] : cases) {
    rank.setRankInfo(level, score, "-20");
    EXPECT_TRUE(findText(rank, line)) << line;
    const Picture* const middle = findPicture(rank, "RankHuangTiaoPic");
    // The picture of the full bar is asked for first; without it the width of the middle part
    // counts, and -1 stands for no bar.
    EXPECT_DOUBLE_EQ(findPicture(rank, "RankHongTiaoPic") ? 999 : middle ? middle->width() : -1, bar) << line;
  }
}

TEST(ProfileValues, LongWordsStayReadable) {
  LineUI line({.size = 28}, 200);
  // The long cases have their traps: no spaces to cut at, right-to-left letters, a full stop just
  // before the dots, and characters of two UTF-16 units that must not be halved.
  const std::pair<QString, bool> cases[] = {{"Famous Words", true},
                                            {QString(400, 'W'), false},
                                            {QString(60, u'ש'), false},
                                            {QString("No. ").repeated(60), false},
                                            {QString::fromUcs4(U"\U0001F43A").repeated(60), false},
                                            {"", true}};
  for (const auto& [words, isWhole] : cases) {
    line.setText(words);
    const QString shown = findPart<TextField>(line)->text();
    EXPECT_EQ(shown == words, isWhole) << shown.toStdString();
    EXPECT_EQ(shown.endsWith("..."), !isWhole) << shown.toStdString();
    EXPECT_FALSE(shown.endsWith("....")) << shown.toStdString();
    EXPECT_TRUE(shown.isValidUtf16());
    // The line is 200 wide. The lower bound of 160 catches a text that was cut much shorter than
    // needed.
    EXPECT_LE(line.textWidth(), 201) << shown.toStdString();
    EXPECT_TRUE(isWhole || line.textWidth() > 160) << shown.toStdString();
  }
}

TEST(ProfileValues, WordsKeepTheirLastLetter) {
  const QString words = "Welcome back, Lena";
  const TextStyle style{.size = 26};
  TextField plain(style);
  plain.setText(words);
  // Tries widths from three quarters of the text's natural width up to just below it. The text
  // must then fill the line to within 0.1, so it is squeezed and not cut.
  for (double width = std::ceil(plain.textWidth() * 0.75); width < plain.textWidth(); ++width) {
    LineUI line(style, width);
    line.setText(words);
    EXPECT_NEAR(line.textWidth(), width, 0.1);
  }
}
