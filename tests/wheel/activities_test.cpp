/*
 * Opens the activities module with a chosen number of entries and checks which one is selected,
 * what has loaded and how it fits the screen. The fixture finds its facts by walking the tree of
 * sprites, so the tests depend on the types and picture names in it. The number of entries and the
 * screen's scale are static and shared between tests, which is why they are set before opening and
 * put back afterwards.
 */
#include "AtModule.h"
#include "Screenshot.h"
#include "activities/MainCDC.h"
#include "rules/ApplicationConst.h"
#include "rules/util/KillActivitiesConstant.h"

namespace {

using namespace activities;

struct Activities : AtModule<MainCDC> {
  Activities() { KillActivitiesConstant::clearLocalActivitiesInfo(); }
  // The count outlives the fixture, so the next test would otherwise start with this one's.
  ~Activities() override { KillActivitiesConstant::ACTIVITIES_COUNT = 4; }
  void openWith(int count) {
    KillActivitiesConstant::ACTIVITIES_COUNT = count;
    open();
  }
  std::vector<ActivitiesCellUI*> cells() {
    std::vector<ActivitiesCellUI*> cells;
    for (Sprite* cell : findPart<ScrollArea>(module)->content.children())
      cells.push_back(dynamic_cast<ActivitiesCellUI*>(cell));
    return cells;
  }
  // Counts loaded pictures through the whole module. Everything is there at one more than the
  // number of activities: 5 for four, 8 for seven.
  int loaded() {
    int count = 0;
    // A std::function, because the lambda has to call itself by name.
    const std::function<void(Sprite&)> look = [&](Sprite& sprite) {
      if (const auto picture = dynamic_cast<ResourceUI*>(&sprite)) count += picture->isLoaded();
      for (Sprite* child : sprite.children()) look(*child);
    };
    look(module);
    return count;
  }
  // The index of the first cell with the selection picture. If there is none, the result is the
  // number of cells.
  int chosen() {
    const std::vector<ActivitiesCellUI*> all = cells();
    return int(
        std::ranges::find_if(all, [](Sprite* cell) { return findPicture(*cell, "ActivitiesSelPic"); }) -
        all.begin());
  }
};

TEST_F(Activities, ShowWhatIsOn) {
  openWith(4);
  screenshot(stage, "activities-loading");
  ASSERT_TRUE(comes([&] { return loaded() == 5; }));
  EXPECT_EQ(chosen(), 0);
  screenshot(stage, "activities");
  tap(*cells()[3]);
  EXPECT_EQ(chosen(), 3);
  EXPECT_EQ(loaded(), 4) << "the last one leaves at once";
  ASSERT_TRUE(comes([&] { return loaded() == 5; }));
  screenshot(stage, "activities-other");
  press("ActivitiesClosePic");
  EXPECT_FALSE(module.isOnScreen());
  open();
  EXPECT_EQ(chosen(), 0);
}

TEST_F(Activities, ScrollWhereThereAreMany) {
  openWith(7);
  ASSERT_TRUE(comes([&] { return loaded() == 8; }));
  screenshot(stage, "activities-many");
  auto& area = *findPart<ScrollArea>(module);
  EXPECT_GT(area.end(), 0);
  area.scrollToEnd();
  tap(*cells()[6]);
  EXPECT_EQ(chosen(), 6);
}

TEST_F(Activities, KeepTheirProportionsOnAllScreens) {
  for (const double height : {1.25, 0.9}) {
    ApplicationConst::SCALE_X = height;
    openWith(2);
    ApplicationConst::SCALE_X = 1;
    // Measured on the stage, so scales on the way count too. With a height of 1.25 a cell 320 wide
    // should be 136 high, as 136 * 1.25 = 170.
    const QPointF size = cells()[0]->toStage({320, 170}) - cells()[0]->toStage({0, 0});
    EXPECT_NEAR(size.x() / (size.y() * height), 320.0 / 170, 0.01);
    const ScrollArea& buttons = *findPart<ScrollArea>(module);
    EXPECT_NEAR(buttons.toStage(buttons.bounds().bottomLeft()).y(), 1155, 10) << "the tab bar begins at 1170";
  }
}

TEST_F(Activities, CanBeAskedForAgain) {
  servers.faults.add("/web/resources/*=closed");
  openWith(2);
  ASSERT_TRUE(comes([&] { return sees("Touch here to try again."); }));
  // Deliberately not asserted: it only lets the loading clips go before the screenshot.
  comes([&] { return !findPart<Clip>(module); });
  screenshot(stage, "activities-failed");
  // Must come before the tap, or the new request would meet the same fault.
  servers.faults.clear();
  tap(*findText(module, "Touch here")->parent());
  tap(*cells()[1]);
  ASSERT_TRUE(comes([&] { return loaded() == 3; }));
  EXPECT_FALSE(sees("Touch here to try again."));
}

}  // namespace
