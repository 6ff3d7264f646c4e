/*
 * Taps through the hall's pages in one run and takes a screenshot of each state on the way. The
 * steps build on one another, so moving or dropping a tap changes the pictures after it.
 */
#include "Hall.h"
#include "Screenshot.h"

// Every state of the hall, for somebody to look at.
TEST_F(Hall, Looks) {
  open();
  const auto look = [this](const QString& name) { screenshot(stage, clock, name); };
  look("couples-popular");
  press("SongShangZhuFuBtnPic");
  EXPECT_TRUE(waitFor([&] { return sees("for free"); }));
  screenshot(stage, "couples-blessing");
  give(0);
  waitFor([&] { return sees("Received 5"); });
  clock.advance(1000);
  screenshot(stage, "couples-blessed");
  press("CloseBtnPic");
  clock.advance(4000);
  press("TianMiQingLvBtnPic");
  // The picked tab swaps its picture, which tells the wait that the tap arrived.
  EXPECT_TRUE(waitFor([&] { return picture("TianMiQingLvClickBtnPic"); }));
  look("couples-sweet");
  press("DanShenGuiZuBtnPic");
  EXPECT_TRUE(waitFor([&] { return picture("DanShenGuiZuClickBtnPic"); }));
  look("singles");
  for (const char* page : {"2/", "3/"}) {  // the longest notices
    press("NextNormalBtnPic");
    EXPECT_TRUE(waitFor([&] { return sees(page); }));
  }
  look("singles-long");
  press("FaTieNormalBtn");
  screenshot(stage, "singles-post");
}
