/*
 * Puts scrolling lists, a plain scroll area and a text that keeps its newest lines on a stage of
 * 200 units height, moves a finger over them, and reads the position, the taps and the cell found
 * at a point. The clock is moved by hand, so speeds and throws depend on the steps of the test and
 * not on the machine. A drag leaves the finger down, so that a test can go on moving it, let go or
 * lose it. Cells are as high as their number, which lets expected places be added up from the
 * data.
 */
#include "platform/view/List.h"
#include "platform/view/ScrollText.h"
#include "platform/view/Shape.h"
#include "platform/view/Stage.h"
#include "testing.h"

namespace {
// Global, since the list makes its cells itself and a test can't hand them a counter. listenTo
// sets it back to 0.
int shown = 0;  // how often a cell was given an item

// As high as its number says.
class NumberCell : public Sprite {
 public:
  NumberCell() { add(bar_); }
  void show(int height) {
    ++shown;
    number = height;
    // Emptied first, or a cell that is given a lower number than before would keep its old height.
    bar_.clear();
    bar_.fillRect({0, 0, 40, double(height)}, Qt::red);
  }
  int number = 0;

 private:
  Shape bar_;
};

struct ListTest : testing::Test, Notifier {
  // Declared before the stage, so it is there before the stage is made and until after the stage
  // has gone.
  Clock::ByHand clock;
  Stage stage{{100, 200}};
  std::vector<int> taps;

  // Comes before the list is filled, so that shown counts from the first item on.
  void listenTo(ItemList& list) {
    list.listen(ItemList::kTap, this, &ListTest::tap);
    stage.root.add(list);
    shown = 0;
  }
  void tap(const ItemEvent& event) { taps.push_back(event.index); }

  // Goes each leg in 8 moves of 16 ms. The first leg leads from the first place to itself, so the
  // finger rests for 128 ms before it sets off.
  void drag(std::initializer_list<double> way) {
    double from = *way.begin();
    stage.fingerDown(0, {10, from});
    for (const double to : way) {
      for (int step = 1; step <= 8; ++step) {
        clock.advance(16);
        stage.fingerMove(0, {10, from + (to - from) * step / 8});
      }
      from = to;
    }
  }
  void letGo(double at) { stage.fingerUp(0, {10, at}, false); }
  void click(double at) {
    stage.fingerDown(0, {10, at});
    letGo(at);
  }
  // Gives -1 where the point hits something other than a cell, such as a gap, the list itself or
  // nothing.
  int numberAt(double y) {
    auto cell = dynamic_cast<NumberCell*>(stage.root.touchedAt({10, y}));
    return cell ? cell->number : -1;
  }
};
}  // namespace

TEST_F(ListTest, OnlyCellsInSightExist) {
  List<NumberCell> list(100, 200);
  listenTo(list);
  list.replaceAll(std::vector<int>(2000, 50));
  // The farthest position is the height of the content less that of the list: 100000 - 200 =
  // 99800.
  EXPECT_EQ(list.end(), 2000 * 50 - 200);
  for (int y = 0; y < 5000; y += 10) list.scrollTo(y);
  // At most 5 rows of 50 can show in 200 units, so this leaves room for one more.
  EXPECT_LE(list.content.children().size(), 6);
  // The lowest point seen is 4990 + 200 = 5190, which lies in the 104th item.
  EXPECT_LE(shown, 110);  // each item once, as it comes into sight
}

TEST_F(ListTest, ChangesKeepThePositionAndTheOtherCells) {
  List<NumberCell> list(100, 200);
  listenTo(list);
  std::vector<int> numbers(100);
  // Heights alternate between 50 and 51, so a point that slips by one row finds a different
  // number.
  for (int i = 0; i < 100; ++i) numbers[i] = 50 + i % 2;
  list.replaceAll(numbers);
  list.scrollTo(1010);
  const double position = list.position();
  shown = 0;
  list.set(20, 60);
  EXPECT_EQ(shown, 1);
  list.set(90, 60);  // out of sight
  EXPECT_EQ(shown, 1);
  list.removeAt(20);
  list.insert(20, 70);
  // Item 20 begins at 10 * (50 + 51) = 1010 and is now 70 high, item 21 reaches from 1080 to 1131,
  // and so 1160 lies in item 22, which is 50 high. Subtracting the position turns this into a
  // place on the stage.
  EXPECT_EQ(numberAt(150 + 1010 - position), 50);
  EXPECT_EQ(list.position(), position);
  list.replaceAll(numbers);
  EXPECT_EQ(list.position(), position);
  list.set(100, 50);  // right behind the last one
  EXPECT_EQ(list.items().size(), 101);
  // Beyond the place right behind the last item, set and removeAt change nothing.
  list.set(500, 50);
  list.removeAt(500);
  EXPECT_EQ(list.items().size(), 101);
  // Two rows are 100 high and fit into 200, so there is nowhere left to scroll to.
  list.replaceAll({50, 50});
  EXPECT_EQ(list.position(), 0);
  list.replaceAll(numbers);
  list.scrollToEnd();
  stage.fingerDown(0, {10, 10});
  list.replaceAll({50, 50});  // under a resting finger
  letGo(10);
  clock.advance(2000);
  EXPECT_EQ(list.position(), 0);
  EXPECT_FALSE(list.isScrolling());
  EXPECT_EQ(numberAt(10), 50);
  EXPECT_EQ(numberAt(110), -1);
}

TEST_F(ListTest, RowsOfDifferingHeightStandStillWhileTheyBecomeKnown) {
  List<NumberCell> list(100, 200, {.gapY = 5, .top = 15, .bottom = 15});
  listenTo(list);
  std::vector<int> numbers;
  // The margins of 15 and 15, less 5: the loop adds a gap for each row, but there is one gap fewer
  // than rows.
  double height = 25;
  for (int i = 0; i < 300; ++i) height += 5 + numbers.emplace_back(30 + i * 37 % 60);
  list.replaceAll(numbers);
  list.scrollToEnd();
  // The bottom margin begins at 200 - 15 = 185, so 184 still hits the last row.
  EXPECT_EQ(numberAt(184), numbers.back());
  EXPECT_EQ(numberAt(190), -1);  // the free place below it
  drag({10, 50});
  for (int step = 1; step < 800; ++step) {  // what lies at the middle moves just as far as the finger
    Sprite* middle = stage.root.touchedAt({10, 100});
    const double before = middle->toStage({}).y();
    stage.fingerMove(0, {10, 50 + 7.0 * step});
    // The middle fell into a gap, where there is no row to follow.
    if (middle == &list) continue;
    EXPECT_NEAR(middle->toStage({}).y(), before + 7, 0.01);
  }
  letGo(0);
  while (list.position() > 0) list.scrollTo(list.position() - 50);
  EXPECT_EQ(numberAt(20), numbers.front());
  // By now the rows have come into sight on the way up, and the end must agree with the exact sum.
  EXPECT_EQ(list.end(), height - 200);
}

TEST_F(ListTest, RestsAtItsEndWhenRowsTurnOutLower) {
  List<NumberCell> list(100, 200);
  listenTo(list);
  std::vector<int> numbers(30, 40);
  // One high row above 29 low ones: whatever the list takes for the height of rows it has not
  // shown, it must come to rest with the last one at the bottom.
  numbers[0] = 150;
  list.replaceAll(numbers);
  list.scrollToEnd();
  EXPECT_FALSE(list.isScrolling());
  click(190);
  EXPECT_EQ(taps, std::vector<int>{29});
}

TEST_F(ListTest, ColumnsWrapAndTapsNameTheItem) {
  List<NumberCell> list(100, 200, {.columns = 2, .gapX = 20, .gapY = 10});
  listenTo(list);
  list.replaceAll({50, 50, 50, 50, 50});
  // Five items in two columns make three rows, 3 * 50 + 2 * 10 = 170, which fits into 200.
  EXPECT_EQ(list.end(), 0);
  // Row 1 reaches from 60 to 110, and its first column holds item 2. The second column begins at
  // 40 + 20 = 60, so x = 65 in the top row is item 1.
  click(70);
  stage.fingerDown(0, {65, 10});
  stage.fingerUp(0, {65, 12}, false);
  click(55);  // between two rows
  stage.fingerDown(0, {10, 10});
  stage.fingerUp(0, {65, 10}, false);  // began on another one
  EXPECT_EQ(taps, (std::vector<int>{2, 1}));
}

TEST_F(ListTest, AFingerTapsNothingThatCameUnderIt) {
  struct KeyedCell : NumberCell {
    // Decides whether an item is still the same one: 52 and 62 share the key "2", but 52 and 53
    // differ.
    static QString key(int number) { return QString::number(number % 10); }  // the rest may change
  };
  List<KeyedCell> list(100, 200);
  listenTo(list);
  const struct {
    const char* what;
    std::vector<int> now;
    bool isTapped;
  } cases[] = {{"the same list", {51, 52, 53}, true},
               {"only its number has changed", {51, 62, 53}, true},
               {"one fewer above", {52, 53}, false},
               {"another list", {57, 58, 59}, false}};
  for (const auto& [what, now, isTapped] : cases) {
    list.replaceAll({51, 52, 53});
    // The first row is 51 high, so 70 lies in the item at index 1. With one fewer above, index 1
    // is under the finger again, but it is 53 there and not 52.
    stage.fingerDown(0, {10, 70});
    list.replaceAll(now);
    letGo(70);
    // The exchange empties taps for the next case.
    EXPECT_EQ(std::exchange(taps, {}), isTapped ? std::vector{1} : std::vector<int>()) << what;
  }
}

TEST_F(ListTest, WhatScrollsClicksNothing) {
  List<NumberCell> list(100, 200);
  listenTo(list);
  list.replaceAll(std::vector<int>(100, 50));
  // 15 units are still few enough for a tap, and both 100 and 115 lie in item 2.
  drag({100, 115});  // a finger never rests quite still
  letGo(115);
  EXPECT_EQ(taps, std::vector<int>{2});
  taps.clear();
  drag({190, 110, 190});  // back to the cell where it began
  EXPECT_TRUE(list.isScrolling());
  letGo(190);
  EXPECT_EQ(taps, std::vector<int>());

  // Lets whatever still moves come to rest before the next drag.
  clock.advance(2000);
  drag({190, 100});
  const double before = list.position();
  letGo(100);
  EXPECT_TRUE(list.isScrolling());
  clock.advance(200);
  EXPECT_GT(list.position(), before + 20);  // runs on
  click(100);                               // only stops it
  const double stopped = list.position();
  clock.advance(1000);
  EXPECT_EQ(list.position(), stopped);
  EXPECT_FALSE(list.isScrolling());
  EXPECT_EQ(taps, std::vector<int>());
  // Now that the list stands still, the same click counts. Which item it hits depends on how far
  // the throw ran, so only the number of taps is compared.
  click(100);
  EXPECT_EQ(taps.size(), 1);
}

TEST_F(ListTest, ScrollsWithEachOfSeveralQuickSwipes) {
  List<NumberCell> list(100, 200);
  listenTo(list);
  list.replaceAll(std::vector<int>(100, 50));
  for (int swipe = 0; swipe < 4; ++swipe) {
    const double before = list.position();
    // The last argument marks the press as following quickly on another. It must still be able to
    // begin a drag.
    stage.fingerDown(0, {10, 190}, Clock::now(), true);
    for (int step = 1; step <= 4; ++step) {
      clock.advance(16);
      stage.fingerMove(0, {10, 190 - 30.0 * step});
    }
    clock.advance(100);
    letGo(70);
    EXPECT_GT(list.position(), before + 60);
  }
  EXPECT_TRUE(taps.empty());
}

TEST_F(ListTest, ScrollsAlsoWhereTheNextQuickSwipeBeginsBesideTheItems) {
  List<NumberCell> list(100, 200);  // they fill 40 units of its width
  listenTo(list);
  list.replaceAll(std::vector<int>(100, 50));
  // 10 lies on the cells and 70 beside them, where the finger meets the list itself.
  for (const double x : {10, 70}) {
    const double before = list.position();
    stage.fingerDown(0, {x, 190}, Clock::now(), x > 40);
    for (const double y : {160, 130, 100}) stage.fingerMove(0, {x, y});
    clock.advance(100);
    letGo(100);
    // The finger goes 90 units in three moves, and the list follows by 60, the way of the last
    // two.
    EXPECT_EQ(list.position(), before + 60) << x;
  }
}

TEST_F(ListTest, AFingerThatRestedThrowsNothingWhenTheSystemTakesIt) {
  List<NumberCell> list(100, 200);
  listenTo(list);
  list.replaceAll(std::vector<int>(100, 50));
  drag({190, 110});
  const double position = list.position();
  // A second of rest uses up the speed of the drag, so the lost finger must not set the list
  // running.
  clock.advance(1000);
  stage.loseFingers();
  clock.advance(1000);
  EXPECT_EQ(list.position(), position);
}

TEST_F(ListTest, RunsOnAsFastAsTheFingerWasHoweverLateThatIsRead) {
  // Throws a list and gives the way it ran after the release. When busy, the clock stands still
  // during the moves and then jumps by 200 ms, while the events carry the same times, 16 ms apart.
  // The way stays the same only if speed is taken from those times.
  const auto thrown = [this](bool isBusy) {
    List<NumberCell> list(100, 200);
    listenTo(list);
    list.replaceAll(std::vector<int>(100, 50));
    stage.fingerDown(0, {10, 190}, 0);
    for (int step = 1; step <= 8; ++step) {
      if (!isBusy) clock.advance(16);
      stage.fingerMove(0, {10, 190 - 10.0 * step}, 16 * step);
    }
    if (isBusy) clock.advance(200);
    const double before = list.position();
    stage.fingerUp(0, {10, 110}, false, 16 * 8);
    clock.advance(3000);
    return list.position() - before;
  };
  const double way = thrown(false);
  EXPECT_GT(way, 20);
  EXPECT_NEAR(thrown(true), way, 2);
}

TEST_F(ListTest, ACellLooksPressedUntilTheFingerScrollsOrLeaves) {
  List<NumberCell> list(100, 200);
  listenTo(list);
  list.replaceAll(std::vector<int>(20, 50));
  // Red is 255 on a cell at rest; anything below 220 counts as pressed.
  const auto isDarker = [this](double y) { return stage.picture().pixelColor(10, int(y)).red() < 220; };
  EXPECT_FALSE(isDarker(70));
  stage.fingerDown(0, {10, 70});
  EXPECT_TRUE(isDarker(70));
  EXPECT_FALSE(isDarker(120)) << "the next cell";
  stage.fingerMove(0, {10, 45});
  // Looks both where the cell was pressed and where the finger has taken it.
  EXPECT_FALSE(isDarker(70) || isDarker(45)) << "the finger scrolls";
  stage.fingerUp(0, {10, 45}, false);
  clock.advance(3000);

  stage.fingerDown(0, {10, 70});
  stage.fingerUp(0, {10, 70}, false);
  EXPECT_FALSE(isDarker(70));
  Shape ground(100, 200, Qt::red);
  // Makes the shape something that can be clicked, as only its size should keep it from darkening.
  ground.listen(touch::kClick, this, [] {});
  stage.root.add(ground);
  stage.fingerDown(0, {10, 70});
  EXPECT_FALSE(isDarker(70)) << "a whole screen is no button";
  stage.fingerUp(0, {10, 70}, false);
  stage.root.remove(ground);
  stage.fingerDown(0, {10, 70});
  // New items, leaving the stage, coming back and losing the finger: none of these may leave a
  // dark cell behind.
  list.replaceAll(std::vector<int>(20, 50));  // under the finger
  stage.root.remove(list);
  stage.root.add(list);
  stage.loseFingers();
  EXPECT_FALSE(isDarker(70));
}

TEST_F(ListTest, GivesWayAtItsEndsAndReturns) {
  ScrollArea area(100, 200);
  Shape row(100, 50, Qt::red);
  area.content.add(row);
  stage.root.add(area);
  // One row of 50 has nothing to scroll in an area of 200, so the pull moves it past its start, to
  // below 0.
  drag({100, 180});
  EXPECT_LT(area.position(), 0);
  letGo(180);
  clock.advance(3000);
  EXPECT_EQ(area.position(), 0);
  // Takes away what has gathered so far. If anything were still moving, the next three seconds
  // would add new damage.
  stage.takeDamage();
  clock.advance(3000);
  EXPECT_TRUE(stage.takeDamage().isEmpty());  // at rest
  // The end is now 500 - 200 = 300, and one step of the wheel stays short of it.
  row.setHeight(500);
  stage.wheel({10, 10}, -1);
  clock.advance(2000);
  EXPECT_GT(area.position(), 100);
  EXPECT_LT(area.position(), 300);
  drag({100, 20});
  area.removeFromParent();
  EXPECT_FALSE(area.isScrolling());
}

TEST_F(ListTest, TheTextKeepsItsNewestLines) {
  // 52 units show two lines, and three are kept.
  ScrollText text({.size = 20}, 100, 52, 3);
  stage.root.add(text);
  const auto line = [this](double y) {
    auto field = dynamic_cast<TextField*>(stage.root.touchedAt({10, y}));
    return field ? field->text() : QString();
  };
  for (const char* markup : {"1", "2", "3", "<font color='#ff0000'>4</font>"}) text.addLine(markup);
  // "1" has gone, and the newest two are in sight.
  EXPECT_EQ(line(10), "3");
  EXPECT_EQ(line(40), "4");
  text.scrollTo(0);
  EXPECT_EQ(line(10), "2");
  stage.fingerDown(0, {10, 10});
  text.addLine("5");
  // The finger holds the text where it is being read, so the new line doesn't scroll it to the
  // end.
  EXPECT_NE(line(40), "5");
  stage.fingerUp(0, {10, 10}, false);
  for (int i = 0; i < 3; ++i) text.addLine(QString::number(i));
  stage.fingerDown(0, {10, 10});
  // Leaves 1, 2 and 3, as 0 drops out above. The position has to make up for its height, or 1
  // would slide away from the finger.
  text.addLine("3");
  EXPECT_EQ(line(10), "1") << "what is read stands still while older lines go";
  stage.fingerUp(0, {10, 10}, false);
  text.addLine("a line that wraps");
  EXPECT_EQ(line(40), "a line that wraps");
  text.clear();
  EXPECT_EQ(line(10), "");
  text.addLine(QString(1'000'000, 'x'));  // two hundred of these would fill a phone
  // A line this long is cut, and a part of it still shows.
  EXPECT_GT(line(10).size(), 0);
  EXPECT_LT(line(10).size(), 100'000);
}
