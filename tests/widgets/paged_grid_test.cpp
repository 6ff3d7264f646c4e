/*
 * Leafs through a grid of two by two cells that is fed in two ways: with a whole list, which it
 * divides into pages itself, or with single pages, where it asks for the next by an event. The
 * fixture joins grid and pager, notes the pages wanted and the items tapped, and sums up what is
 * in sight as a string like "4 5 6 7 of 2/3".
 */
#include "Finger.h"
#include "find.h"
#include "testing.h"
#include "widgets/PagedGrid.h"
#include "widgets/PublicCommonUICollection.h"

namespace {

struct NumberCell : Sprite {
  NumberCell() {
    add(text);
    // The tests find a cell by its text and tap the text's parent, so the cell has to take the
    // touch.
    setChildrenTakeTouches(false);
  }
  void show(int number) { text.setText(QString::number(number)); }
  TextField text;
};

struct Grid : testing::Test {
  Grid() {
    PublicCommonUICollection::setMessageText(message);
    pager.moveTo(0, 500);
    stage.root.add(grid);
    stage.root.add(pager);
    grid.listen(&ears, [this](const PageWantedEvent& event) { wanted << event.page; });
    grid.listen(ItemList::kTap, &ears, [this](const ItemEvent& event) { tapped << event.index; });
  }
  // The numbers in sight, and the pager's text.
  QString seen() {
    QStringList numbers;
    for (Sprite* child : grid.children())
      if (auto cell = dynamic_cast<NumberCell*>(child)) numbers << cell->text.text();
    // Read only while the pager is visible, so a grid with a hidden pager yields just its numbers.
    const TextField* page = findText(pager, "/");
    return numbers.join(' ') + (pager.isVisible() ? " of " + page->text() : "");
  }
  void press(const QString& picture) { tap(*findPicture(pager, picture)->parent()); }
  void goTo(const QString& page) {
    findPart<InputField>(pager)->setText(page);
    press("GoNormalPic");
  }
  static std::vector<int> numbers(int count) {
    std::vector<int> numbers(count);
    std::iota(numbers.begin(), numbers.end(), 0);
    return numbers;
  }

  Clock::ByHand clock;
  Stage stage{{720, 1280}};
  MessageTextUI message;
  Notifier ears;
  // Declared before the grid, whose constructor is given it.
  FenYeUI pager{"gamemail", true};
  PagedGrid<NumberCell> grid{pager,
                             {.columns = 2, .rows = 2, .stepX = 100, .stepY = 100, .empty = "Nobody."}};
  QList<int> wanted, tapped;
};

TEST_F(Grid, LeafsThroughAWholeList) {
  grid.showAll(numbers(9));
  // Nine items at four a page make 4 + 4 + 1, so three pages.
  EXPECT_EQ(seen(), "0 1 2 3 of 1/3");
  press("NextNormalBtnPic");
  EXPECT_EQ(seen(), "4 5 6 7 of 2/3");
  tap(*findText(grid, "6")->parent());
  // The index counts through the whole list: the third cell of page 2 is 4 + 2 = 6.
  EXPECT_EQ(tapped, QList{6});
  grid.items[6] = 60;
  grid.redraw();
  EXPECT_EQ(seen(), "4 5 60 7 of 2/3");
  goTo("3");
  EXPECT_EQ(seen(), "8 of 3/3");
  // Page numbers outside 1 to 3 change nothing.
  for (const char* none : {"0", "4", "9999999", ""}) goTo(none);
  EXPECT_EQ(seen(), "8 of 3/3");
  press("PreviousNormalBtnPic");
  EXPECT_EQ(seen(), "4 5 60 7 of 2/3");
  EXPECT_TRUE(wanted.isEmpty());

  grid.showAll({});
  EXPECT_EQ(seen(), "");
  EXPECT_TRUE(findText(grid, "Nobody."));
}

// The next one slides into its place.
TEST_F(Grid, AQuickDoubleTakesOnlyOneOut) {
  grid.showAll(numbers(4));
  // The list shrinks while its own tap is being handled, so 2 lies under the finger when the
  // second tap comes. If that counted, 2 would go as well.
  grid.listen(ItemList::kTap, &ears, [this](const ItemEvent& tap) {
    std::vector<int> left = grid.items;
    left.erase(left.begin() + tap.index);
    grid.showAll(left);
  });
  tapTwice(*findText(grid, "1")->parent());
  EXPECT_EQ(seen(), "0 2 3 of 1/1");
  tapTwice(*findText(grid, "2")->parent());
  EXPECT_EQ(seen(), "0 3 of 1/1");
}

TEST_F(Grid, AsksForTheServersPagesAndKeepsTheLastOne) {
  grid.awaitPage();
  // With no page to return to, the grid offers another try, and a tap on that asks for page 1.
  grid.showLastPage();  // there was none
  tap(*findText(grid, "Touch here to try again."));
  EXPECT_EQ(wanted, QList{1});
  EXPECT_TRUE(findText(grid, "Loading..."));
  grid.showPage(numbers(6), 2, 3);
  EXPECT_EQ(seen(), "0 1 2 3 of 2/3") << "what does not fit is kept";
  EXPECT_EQ(grid.items.size(), 6u);

  press("NextNormalBtnPic");
  // The wish for page 3 is out, but the pager stays at 2 until an answer comes.
  EXPECT_EQ(wanted, (QList{1, 3}));
  EXPECT_EQ(seen(), " of 2/3");
  grid.items[1] = 11;
  // A redraw during the wait brings no cells back; the changed item shows after the return to the
  // last page.
  grid.redraw();
  EXPECT_EQ(seen(), " of 2/3");
  grid.showLastPage();
  EXPECT_EQ(seen(), "0 11 2 3 of 2/3");
  EXPECT_FALSE(findText(grid, "Loading..."));
}

}  // namespace
