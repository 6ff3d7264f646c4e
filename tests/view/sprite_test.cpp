/*
 * Checks the tree of sprites and the stage that shows it: measuring, events, touches, painting and
 * what has to be painted again. Many tests change a small tree and compare the events heard, in
 * order, or single pixels of the stage's picture. Others take the damage and paint into an image
 * that they keep, as a window would, so old pixels stay wherever nothing is repainted. Handlers
 * that destroy or move sprites come up repeatedly, as the code that called them has to go on
 * without what is gone.
 */
#include <QMutex>
#include <QThread>
#include <atomic>

#include "platform/view/Picture.h"
#include "platform/view/Shape.h"
#include "platform/view/Stage.h"
#include "testing.h"

namespace {
const QColor kRed(255, 0, 0), kBlue(0, 0, 255);

// Events of different sprites go into one list, so their order among each other can be compared.
struct Listener : Notifier {
  QStringList heard;
  void hear(Notifier& source, const QString& type, const QString& as) {
    source.listen(type, this, [this, as] { heard << as; });
  }
};

QColor at(Stage& stage, int x, int y) { return stage.picture().pixelColor(x, y); }
}  // namespace

TEST(Sprite, TreeMovesChildrenAndMeasuresThem) {
  // Both outlive the shapes in the block below, whose end has to take them out of their parents.
  Sprite parent, other;
  {
    Shape a(10, 20, kRed), b(30, 5, kBlue);
    parent.add(a);
    parent.add(b);
    b.moveTo(5, 30);
    // a spans 0 to 10 and b spans 5 to 35. Downwards b ends at 30 + 5 = 35.
    EXPECT_EQ(parent.width(), 35);
    EXPECT_EQ(parent.height(), 35);
    parent.add(a);  // to the top
    EXPECT_EQ(parent.children().back(), &a);
    other.add(a);
    EXPECT_FALSE(parent.has(a));
    parent.remove(a);  // not here: nothing happens
    EXPECT_TRUE(other.has(a));
    other.setWidth(40);
    // Its content is 10 wide, so a width of 40 is reached by scaling.
    EXPECT_EQ(other.scaleX(), 4);
    // a already lies in other. Adding it would close a ring, so nothing happens.
    a.add(other);  // a sprite can't lie inside its own child
    EXPECT_EQ(other.parent(), nullptr);
  }
  EXPECT_TRUE(parent.children().empty());
  EXPECT_TRUE(other.children().empty());
}

TEST(Sprite, DescendantsHearOfTheScreen) {
  Stage stage({100, 100});
  Sprite pane, inner;
  pane.add(inner);
  Listener listener;
  listener.hear(inner, kCameOnScreen, "on");
  listener.hear(inner, kWentOffScreen, "off");
  stage.root.add(pane);
  // Already there: adding it again must not raise the event a second time.
  stage.root.add(pane);
  stage.root.remove(pane);
  EXPECT_EQ(listener.heard, (QStringList{"on", "off"}));
  listener.heard.clear();
  // The parent hears first and takes inner away while the news is still on its way down, so inner
  // must not be told that it came on screen.
  pane.listen(kCameOnScreen, &listener, [&] { pane.remove(inner); });
  stage.root.add(pane);
  EXPECT_EQ(listener.heard, QStringList{"off"});
}

TEST(Sprite, TouchesFallThroughWhatTakesNone) {
  Stage stage({100, 100});
  Shape below(100, 100, kRed), above(100, 100, kBlue), inside(50, 50, kRed);
  stage.root.add(below);
  stage.root.add(above);
  above.add(inside);
  const auto touched = [&](double x, double y) { return stage.root.touchedAt({x, y}); };
  EXPECT_EQ(touched(10, 10), &inside);
  // The point still hits inside, but the touch now counts as one of above.
  above.setChildrenTakeTouches(false);
  EXPECT_EQ(touched(10, 10), &above);
  above.setTakesTouches(false);
  EXPECT_EQ(touched(10, 10), &below);
  // A sprite that takes no touches itself doesn't close the way to its children. At (80, 80) there
  // is no child, so the touch falls through to below.
  above.setChildrenTakeTouches(true);
  EXPECT_EQ(touched(10, 10), &inside);
  EXPECT_EQ(touched(80, 80), &below);
  inside.setAlpha(0);  // invisible, and still there for a finger
  EXPECT_EQ(touched(10, 10), &inside);
  inside.setScale(1, 0);  // nothing is left to touch
  EXPECT_EQ(touched(10, 10), &below);
  inside.setScale(1);
  inside.setVisible(false);
  EXPECT_EQ(touched(10, 10), &below);
}

TEST(Sprite, FingersClickEnterAndLeave) {
  Stage stage({100, 100});
  Sprite box;
  Shape left(50, 100, kRed), right(50, 100, kBlue);
  right.moveTo(50, 0);
  box.add(left);
  box.add(right);
  stage.root.add(box);
  Listener listener;
  listener.hear(box, touch::kEnter, "enter box");
  listener.hear(box, touch::kLeave, "leave box");
  listener.hear(left, touch::kLeave, "leave left");
  listener.hear(right, touch::kEnter, "enter right");
  listener.hear(box, touch::kClick, "click");
  listener.hear(stage.root, touch::kUp, "up");
  stage.fingerDown(0, {10, 10});
  stage.fingerMove(0, {60, 10});
  // The last argument says whether the pointer stays after the release. With true the box is not
  // left, and the next press raises no second "enter box"; with false "leave box" follows.
  stage.fingerUp(0, {60, 10}, true);  // pressed on the left, released on the right: no click
  stage.fingerDown(0, {60, 10});
  stage.fingerUp(0, {60, 10}, false);
  EXPECT_EQ(listener.heard,
            (QStringList{"enter box", "leave left", "enter right", "up", "up", "click", "leave box"}));

  listener.heard.clear();
  stage.fingerDown(0, {10, 10});
  left.removeFromParent();  // away from under the finger
  // The finger is still within the box, so the box hears of leaving only when it goes itself.
  EXPECT_EQ(listener.heard, (QStringList{"enter box", "leave left"}));
  box.removeFromParent();
  EXPECT_EQ(listener.heard.last(), "leave box");
}

TEST(Sprite, FingersThatTheSystemTookClickNothing) {
  Stage stage({100, 100});
  Shape button(100, 100, kRed);
  stage.root.add(button);
  Listener listener;
  for (const QString& type : {touch::kUp, touch::kClick, touch::kLeave}) listener.hear(button, type, type);
  stage.fingerDown(0, {10, 10});
  stage.fingerDown(7, {10, 10});
  stage.loseFingers();
  // Both fingers end with an up and a leave, one finger after the other, and without a click.
  EXPECT_EQ(listener.heard, (QStringList{touch::kUp, touch::kLeave, touch::kUp, touch::kLeave}));
}

TEST(Sprite, TheSecondOfTwoQuickTapsClicksOnlyWhatHasHeardTheFirst) {
  const struct {
    const char* name;
    // What is done to the page between the two taps.
    std::function<void(Sprite& page, Sprite& button, Sprite& news)> happens;
    // What the second tap alone should raise. Where the button has gone or is covered, whatever
    // now lies there has not heard the first tap and stays silent as well.
    QStringList heard;
  } cases[] = {
      {"nothing", [](Sprite&, Sprite&, Sprite&) {}, {"button"}},
      {"it looks different", [](Sprite&, Sprite& button, Sprite&) { button.removeAll(); }, {"button"}},
      {"it leaves", [](Sprite& page, Sprite& button, Sprite&) { page.remove(button); }, {}},
      {"a question comes", [](Sprite& page, Sprite&, Sprite& news) { page.add(news); }, {}},
      {"it does something else", [](Sprite&, Sprite& button, Sprite&) { button.forgetPress(); }, {}},
  };
  for (const auto& [name, happens, heard] : cases) {
    SCOPED_TRACE(name);
    Stage stage({100, 100});
    Shape page(100, 100, kRed), button(50, 50, kBlue), look(50, 50, kRed), question(50, 50, kBlue);
    Listener listener;
    stage.root.add(page);
    page.add(button);
    // A child under the finger, so removing it changes what is touched while the button stays the
    // same.
    button.add(look);
    listener.hear(button, touch::kClick, "button");
    listener.hear(question, touch::kDown, "question");
    listener.hear(question, touch::kClick, "question");
    stage.fingerDown(0, {10, 10});
    stage.fingerUp(0, {10, 10}, true);
    happens(page, button, question);
    listener.heard.clear();
    // The last argument marks this press as the second of two quick ones.
    stage.fingerDown(0, {10, 10}, 0, true);
    stage.fingerUp(0, {10, 10}, true);
    EXPECT_EQ(listener.heard, heard);
  }
}

TEST(Sprite, HandlersMayEndWhatIsTouched) {
  Stage stage({100, 100});
  Sprite box;
  auto button = std::make_unique<Shape>(100, 100, kRed);
  stage.root.add(box);
  box.add(*button);
  Listener listener;
  // Ends the button in the middle of its own event. The box still hears the press, but no click,
  // as what was pressed no longer exists.
  button->listen(touch::kDown, &listener, [&] { button.reset(); });
  listener.hear(box, touch::kDown, "down");
  listener.hear(box, touch::kClick, "click");
  stage.fingerDown(0, {10, 10});
  stage.fingerUp(0, {10, 10}, true);
  EXPECT_EQ(listener.heard, QStringList{"down"});
}

TEST(Sprite, HandlersMayEndWhatMovesToAnotherParent) {
  Stage stage({100, 100});
  // The handler runs inside to->add, while the child is between its parents. It ends either the
  // child, and then nothing may be added, or the new parent, and then the child is left without
  // one.
  for (const bool endsChild : {true, false}) {
    Sprite from;
    auto to = std::make_unique<Sprite>(), child = std::make_unique<Sprite>();
    stage.root.add(from);
    stage.root.add(*to);
    from.add(*child);
    Listener listener;
    child->listen(kWentOffScreen, &listener, [&] { (endsChild ? child : to).reset(); });
    to->add(*child);
    EXPECT_TRUE(from.children().empty());
    EXPECT_TRUE(endsChild ? to->children().empty() : !child->parent());
  }
}

TEST(Sprite, PaintsPlaceAlphaTintAndMask) {
  Stage stage({100, 100});
  Shape square(20, 20, kRed);
  square.moveTo(10, 10);
  square.setScale(2, 1);
  stage.root.add(square);
  // Twice as wide, the square reaches from 10 to 50 across and from 10 to 30 down, so (45, 25) is
  // inside and (45, 35) is below it.
  EXPECT_EQ(at(stage, 45, 25), kRed);
  EXPECT_EQ(at(stage, 45, 35), QColor(Qt::black));
  // The tint takes the place of the colour: multiplying red by blue would give black.
  square.setTint(kBlue.rgb());
  EXPECT_EQ(at(stage, 45, 25), kBlue);
  Shape mask(20, 100, kRed);
  // A mask still cuts when it is invisible itself.
  mask.setAlpha(0);
  stage.root.add(mask);
  square.setMask(&mask);
  EXPECT_EQ(at(stage, 15, 15), kBlue);
  // The mask covers 0 to 20 across, so 45 is cut off, and a finger finds nothing there either.
  EXPECT_EQ(at(stage, 45, 25), QColor(Qt::black));
  EXPECT_EQ(stage.root.touchedAt({45, 25}), nullptr);
  mask.moveTo(30, 0);
  EXPECT_EQ(at(stage, 45, 25), kBlue);
  square.setMask(&mask, Sprite::MaskBy::Picture);
  EXPECT_EQ(at(stage, 45, 25), kBlue);
  EXPECT_EQ(at(stage, 15, 15), QColor(Qt::black));
}

TEST(Sprite, PicturesGrowStepByStep) {
  struct : PictureSource {
    QSizeF size(const QString&, const QString& name) const override {
      // An unknown name has no size. The picture for it lies on the stage and must not disturb the
      // other.
      return name == "Known" ? QSizeF(10, 10) : QSizeF();
    }
    void paint(QPainter& painter, const QString&, const QString&) const override {
      painter.fillRect(0, 0, 10, 10, kRed);
    }
  } source;
  PictureSource::use(&source);
  Stage stage({100, 100});
  Picture picture("any", "Known"), unknown("any", "Unknown");
  stage.root.add(picture);
  stage.root.add(unknown);
  // Grows, shrinks and jumps, so a picture kept from an earlier scale has to serve or be replaced.
  // At scale 3 the pixel at 29 must be red and the one at 31 black, so the edge is sharp at either
  // kind of step.
  for (const int scale : {1, 2, 3, 4, 5, 6, 7, 3, 8, 1}) {
    picture.setScale(scale);
    EXPECT_EQ(at(stage, 10 * scale - 1, 10 * scale - 1), kRed);
    EXPECT_EQ(at(stage, 10 * scale + 1, 10 * scale + 1), QColor(Qt::black));
  }
  // The source lives in this test and must not stay registered after it.
  PictureSource::use(nullptr);
}

// Screens stay for long after they were shown; their pictures do not, but for those still to be seen.
TEST(Sprite, PicturesThatNobodySeesMakeRoomForOthers) {
  struct : PictureSource {
    QSizeF size(const QString&, const QString&) const override { return {100, 100}; }
    void paint(QPainter& painter, const QString&, const QString& name) const override {
      painter.fillRect(0, 0, 50, 100, kRed);
      painted += name;
    }
    mutable QStringList painted;
  } source;
  PictureSource::use(&source);
  Stage stage({100, 100});
  Picture ground("p", "ground"), first("p", "first");
  stage.root.add({ground, first});
  stage.picture();
  first.removeFromParent();
  std::vector<std::unique_ptr<Picture>> others;
  // Each one is seen once and removed, so by the end first has long been out of sight, while
  // ground was painted along with all of them.
  for (int i = 0; i < 20; ++i) {
    others.push_back(std::make_unique<Picture>("p", QString::number(i)));
    stage.root.add(*others.back());
    stage.picture();
    others.back()->removeFromParent();
  }
  source.painted.clear();
  stage.root.add({first, *others.back()});
  stage.picture();
  // ground and the latest of the others are still kept; first had to make room and is painted
  // anew.
  EXPECT_EQ(source.painted, QStringList{"first"});
  PictureSource::use(nullptr);
}

TEST(Sprite, PicturesThatWillSoonComeAreDrawnAhead) {
  // Drawing ahead needs a second thread to draw on.
  if (QThread::idealThreadCount() < 2) GTEST_SKIP() << "on one processor";
  struct : PictureSource {
    QSizeF size(const QString&, const QString&) const override { return {100, 100}; }
    void paint(QPainter& painter, const QString&, const QString&) const override {
      painter.fillRect(0, 0, 100, 100, kRed);
      ++painted;
      // Waits while the test holds goOn, so a painting can be kept unfinished on purpose. After 5
      // seconds it gives up and counts itself as held.
      goOn.tryLock(5000) ? goOn.unlock() : void(++held);
    }
    mutable std::atomic<int> painted = 0, held = 0;
    mutable QMutex goOn;
  } source;
  PictureSource::use(&source);
  Stage stage({100, 100});
  Sprite ground;
  ground.setScale(0.5);
  stage.root.add(ground);
  QImage screen(300, 600, QImage::Format_RGB32);
  const auto paint = [&] {
    QPainter painter(&screen);
    stage.paint(painter, screen.size(), screen.rect());
  };
  // Painted once beforehand, so the stage has met the size of this screen before anything is drawn
  // ahead for it.
  paint();
  const auto expectPainted = [&source](int times) {
    // The painting goes on in another thread, so this looks again each millisecond, for about 10
    // seconds at most.
    for (int i = 0; i < 10'000 && source.painted < times; ++i) QThread::msleep(1);
    EXPECT_EQ(source.painted, times);
  };
  Picture coming("p", "coming"), possible("p", "possible");
  coming.drawAhead(ground);
  expectPainted(1);
  ground.add(coming);
  paint();
  EXPECT_EQ(source.painted, 1) << "at another size";
  // The screen stretches the stage by 3 and 6, and ground halves that, so 100 units reach to 150
  // and 300.
  EXPECT_EQ(screen.pixelColor(149, 299), kRed);

  possible.rehearse(ground);
  expectPainted(2);
  ground.add(possible);
  paint();
  EXPECT_EQ(source.painted, 3) << "nothing is kept of what may never be shown";

  // painted is counted before the wait, so the test sees the fourth painting begin while it can't
  // end.
  source.goOn.lock();
  auto unwanted = std::make_unique<Picture>("p", "unwanted");
  unwanted->rehearse(ground);
  expectPainted(4);
  // If the destructor waited for the painter, it would last until the 5 seconds were over, and
  // held would be 1.
  unwanted.reset();
  EXPECT_EQ(source.held, 0) << "nobody waits for what he no longer wants";
  source.goOn.unlock();
  PictureSource::use(nullptr);
}

// Typefaces are kept for each thread.
TEST(Canvas, WhoeverWaitsForTheOneThatPaintsWritesItsLetters) {
  const QThread *painter = nullptr, *inner = nullptr, *writer = nullptr;
  // The caller waits while another thread paints. A call of inPool from there stays in that same
  // thread, and outsidePool hands its work back to the waiting caller.
  Canvas::inPool([&] {
    painter = QThread::currentThread();
    Canvas::inPool([&] { inner = QThread::currentThread(); });
    Canvas::outsidePool([&] { writer = QThread::currentThread(); });
  });
  EXPECT_NE(painter, QThread::currentThread());
  EXPECT_EQ(inner, painter);
  EXPECT_EQ(writer, QThread::currentThread());
}

TEST(Sprite, FrozenKeepsItsPictureAndTakesTouches) {
  Stage stage({100, 100});
  Sprite list;
  Shape row(100, 100, kRed);
  list.add(row);
  stage.root.add(list);
  list.setFrozen(true);
  EXPECT_EQ(at(stage, 50, 50), kRed);
  row.clear();
  row.fillRect({-50, -50, 150, 150}, kBlue);
  EXPECT_EQ(at(stage, 50, 50), kRed);
  // The new rectangle spans -50 to 100 and so moves the bounds of the row up and to the left. The
  // kept picture must not shift or stretch with them.
  EXPECT_EQ(at(stage, 99, 99), kRed);
  // Only the look is kept; fingers still reach the row inside.
  EXPECT_EQ(stage.root.touchedAt({50, 50}), &row);
  list.setFrozen(false);
  EXPECT_EQ(at(stage, 50, 50), kBlue);
}

// What was seen before a change and what is seen after it must be painted again, and nothing else.
TEST(Sprite, OnlyWhatChangedIsPaintedAgain) {
  Stage stage({1000, 1000});
  Sprite group;
  Shape mover(20, 20, kRed), still(20, 20, kBlue);
  still.moveTo(900, 900);
  group.add(mover);
  stage.root.add(group);
  stage.root.add(still);
  QImage window(1000, 1000, QImage::Format_ARGB32_Premultiplied);
  // Paints as a window does: just the damaged region is blackened and drawn, and the other pixels
  // keep what an earlier call left there.
  const auto paint = [&] {
    const QRegion region = stage.takeDamage();
    QPainter painter(&window);
    painter.setClipRegion(region);
    painter.fillRect(window.rect(), Qt::black);
    stage.paint(painter, window.size(), region);
    return region;
  };
  paint();
  // Taking the damage empties it, so with no change in between there is nothing to paint.
  EXPECT_TRUE(paint().isEmpty());
  group.moveTo(500, 0);
  const QRegion region = paint();
  // The old place is part of the damage, or the square would stay visible where it was.
  EXPECT_TRUE(region.contains(QPoint(5, 5)));
  EXPECT_TRUE(region.contains(QPoint(505, 5)));
  EXPECT_FALSE(region.contains(QPoint(905, 905)));
  EXPECT_EQ(window.pixelColor(5, 5), QColor(Qt::black));
  EXPECT_EQ(window.pixelColor(505, 5), kRed);
  mover.removeFromParent();
  paint();
  EXPECT_EQ(window.pixelColor(505, 5), QColor(Qt::black));
  // Not painted since the first call; its pixels have simply been left alone.
  EXPECT_EQ(window.pixelColor(905, 905), kBlue);
}

TEST(Sprite, WhatAPageHidesIsNotPainted) {
  struct Figure : Shape {
    Figure() : Shape(20, 20, kRed) {}
    void draw(Canvas& canvas) override {
      ++drawn;
      Shape::draw(canvas);
    }
    int drawn = 0;
  };
  Stage stage({100, 100});
  Sprite table, dialog;
  Figure figure, onTop;
  Shape page(100, 60, kBlue);
  table.add(figure);
  dialog.add({page, onTop});
  stage.root.add({table, dialog});
  QImage window(100, 100, QImage::Format_ARGB32_Premultiplied);
  const auto paint = [&] {
    const QRegion region = stage.takeDamage();
    // Set back before painting, so the counts belong to the latest call.
    figure.drawn = onTop.drawn = 0;
    QPainter painter(&window);
    stage.paint(painter, window.size(), region);
    return region;
  };
  paint();
  figure.moveTo(10, 10);
  // The figure moves wholly behind the opaque page, so no pixel changes.
  EXPECT_TRUE(paint().isEmpty());
  onTop.moveTo(10, 10);
  EXPECT_FALSE(paint().isEmpty());
  EXPECT_EQ(figure.drawn, 0);
  EXPECT_EQ(onTop.drawn, 1);
  // The figure reaches from 50 to 70 and the page ends at 60, so its lower half shows.
  figure.moveTo(10, 50);
  paint();
  EXPECT_EQ(window.pixelColor(15, 55), kBlue);
  EXPECT_EQ(window.pixelColor(15, 65), kRed) << "looks out below the page";
  figure.moveTo(70, 10);
  page.setAlpha(0.5);
  paint();
  EXPECT_EQ(figure.drawn, 1) << "shines through";
  dialog.removeFromParent();
  paint();
  EXPECT_EQ(window.pixelColor(75, 15), kRed);

  Shape wall(200, 100, kRed), curtain(100, 100, kBlue);
  stage.root.add({wall, curtain});
  paint();
  // The image stays 100 wide and now shows 200 units, so the curtain shrinks to pixels 0 to 50.
  // Pixel 75 stands for unit 150, where the wall is no longer hidden.
  stage.resize({200, 100});
  paint();
  EXPECT_EQ(window.pixelColor(75, 50), kRed) << "beside a page that has become narrower";
}

// A handler turns the two around while one is on its way into the other.
TEST(Sprite, NoneEndsUpInsideItself) {
  Stage stage({100, 100});
  Sprite holder, mover, target;
  Listener listener;
  stage.root.add(holder);
  holder.add(mover);
  // Runs while target.add is taking mover out of holder. The outer call has to check again
  // afterwards, or mover and target would each hold the other.
  mover.listen(kWentOffScreen, &listener, [&] { mover.add(target); });
  target.add(mover);
  EXPECT_EQ(target.parent(), &mover);
  EXPECT_EQ(mover.parent(), nullptr);
}

TEST(Shape, CirclesStayRoundOnAStretchedStage) {
  Stage stage({100, 200});
  stage.root.setScale(1, 2);
  Shape circle;
  circle.fillCircle({50, 50}, 20, kRed);
  stage.root.add(circle);
  // The centre moves to 50 * 2 = 100, but the radius stays 20, so the circle spans 80 to 120.
  // Stretched with the stage, it would reach from 60 to 140 and colour 77 and 123 too.
  for (const int y : {82, 100, 118}) EXPECT_EQ(at(stage, 50, y), kRed) << y;
  for (const int y : {77, 123}) EXPECT_NE(at(stage, 50, y), kRed) << y;
}
