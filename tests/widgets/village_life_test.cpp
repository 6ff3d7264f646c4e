/*
 * Checks the small movements on top of the background pictures: how much of the screen they
 * change, when they pause, and whether their windows lie on lit ones. The clock is moved by hand.
 * Looking paints what was damaged since the last look and returns its share of the screen, so each
 * look is also the start of the next measurement.
 */
#include "testing.h"
#include "widgets/VillageLifeUI.h"

#include "platform/view/InputField.h"
#include "platform/view/Stage.h"
#include "widgets/TransparentShelterUI.h"

namespace {

struct VillageLife : testing::Test {
  VillageLife() {
    screen.add(background);
    screen.add(life);
    stage.root.add(screen);
    // Gets the first full paint out of the way, or it would be counted as a change.
    look();
  }
  // The share of the screen that looks different since the last look.
  double look() {
    const QRegion changed = stage.takeDamage();
    QPainter painter(&picture);
    stage.paint(painter, picture.size(), changed);
    double area = 0;
    // The rectangles of a QRegion do not overlap, so their areas can be added up.
    for (const QRect& part : changed) area += double(part.width()) * part.height();
    return area / (720 * 1280);
  }
  double changesIn(int milliseconds) {
    time.advance(milliseconds);
    return look();
  }

  Clock::ByHand time;
  Stage stage{{720, 1280}};
  QImage picture{720, 1280, QImage::Format_RGB32};
  Sprite screen;
  Picture background{"index", "GameLoginBGPic"};
  VillageLifeUI life{VillageLifeUI::kLogin};
};

}  // namespace

TEST_F(VillageLife, ChangesOneSmallThingAtATime) {
  look();
  for (int step = 0; step < 64; ++step) {
    // In each half second something has to move, but on less than 0.03 * 720 * 1280 = 27648
    // pixels.
    const double changed = changesIn(500);
    EXPECT_GT(changed, 0) << step;
    EXPECT_LT(changed, 0.03) << step;
  }
}

TEST_F(VillageLife, StopsWhileSomebodyIsBusy) {
  InputField name({}, 200, 40);
  screen.add(name);
  TransparentShelterUI shade;
  // Each disturbance comes with what ends it: typing, a shade over the screen, a stage that is not
  // in front, and a screen that is off the stage.
  const std::pair<std::function<void()>, std::function<void()>> cases[] = {
      {[&] { stage.setFocus(name.typist()); }, [&] { stage.setFocus(nullptr); }},
      {[&] { stage.root.add(shade); }, [&] { stage.root.remove(shade); }},
      {[&] { stage.isInFront = false; }, [&] { stage.isInFront = true; }},
      {[&] { stage.root.remove(screen); }, [&] { stage.root.add(screen); }},
  };
  for (const auto& [disturb, leave] : cases) {
    disturb();
    look();
    // The place of the first child serves as the sign of life: it must be the same after 5000 of
    // disturbance and another one 5000 after its end.
    const double x = life.children()[0]->x();
    changesIn(5000);
    // The binding refers into cases, and each pair holds two functions, so a failure is reported
    // as 0, 2, 4 or 6.
    EXPECT_EQ(life.children()[0]->x(), x) << &disturb - &cases[0].first;
    leave();
    changesIn(5000);
    EXPECT_NE(life.children()[0]->x(), x) << &disturb - &cases[0].first;
  }
}

// A window can only go out where there is one.
TEST(VillageLifeWindows, AreLitInThePictures) {
  const std::tuple<const char*, const char*, const VillageLifeUI::View&> kPictures[] = {
      {"index", "GameLoginBGPic", VillageLifeUI::kLogin},
      {"text", "GameServerInfoBGPic", VillageLifeUI::kServers},
      {"text", "GameLobbyBGPic", VillageLifeUI::kLobby}};
  for (const auto& [package, name, view] : kPictures) {
    Stage stage({720, 1280});
    Picture background(package, name);
    stage.root.add(background);
    const QImage picture = stage.picture();
    for (const QRectF& window : view.windows) {
      // Windows are given relative to the view's ground. The point is the middle of the upper left
      // quarter: in a window of 8 by 12 it lies 2 left of and 3 above the centre.
      const QPointF pane =
          window.translated(0, view.ground).center() - QPointF(window.width(), window.height()) / 4;
      const QColor light = picture.pixelColor(pane.toPoint());
      EXPECT_GT(light.red(), light.blue() + 50) << name << " at " << pane.x() << ',' << pane.y();
    }
  }
}
