/*
 * Drives a StageWindow with made-up mouse, key and input method events and checks what reaches the
 * stage, and what the window shows of it. Events go straight to the window and carry a time set by
 * the test, so the rules about hasty taps can be tried without waiting. Tests about repainting and
 * newly arrived things also move a clock by hand. Positions are given in window units, which the
 * window turns into stage units.
 */
#include <QGuiApplication>
#include <QKeyEvent>
#include <QMouseEvent>
#include <QScreen>

#include "loopback.h"
#include "platform/view/InputField.h"
#include "platform/view/Shape.h"
#include "platform/view/StageWindow.h"
#include "testing.h"

namespace {
// Being a Notifier itself, the fixture can be the owner of the listeners that the tests add.
struct WindowTest : testing::Test, Notifier {
  Stage stage{{720, 1280}};
  // Takes the stage by name, so it has to be declared after it.
  StageWindow window{stage};
  QPointF touched;
  qint64 touchedAt = 0;
  quint64 time = 5000;

  void SetUp() override {
    window.resize(400, 640);  // shows the stage at half its size, between two borders
    window.show();
    QGuiApplication::processEvents();
    stage.root.listen(touch::kDown, this, &WindowTest::touch);
  }
  void touch(const TouchEvent& event) { touched = event.stage, touchedAt = event.time; }
  // Sends press and release at the same place and with the same time. Moving time on between
  // clicks is up to the test.
  void click(QPointF point) {
    for (const auto type : {QEvent::MouseButtonPress, QEvent::MouseButtonRelease}) {
      QMouseEvent event(type, point, window.mapToGlobal(point), Qt::LeftButton, Qt::LeftButton, {});
      // An event built by hand has the time 0 unless it is set.
      event.setTimestamp(time);
      QGuiApplication::sendEvent(&window, &event);
    }
  }
  // The window writes its answer into the event, which is handled before sendEvent returns.
  QVariant asked(Qt::InputMethodQuery query) {
    QInputMethodQueryEvent event(query);
    QGuiApplication::sendEvent(&window, &event);
    return event.value(query);
  }
  // Taken from the screen and not from the stage, so it has the borders too, and shows only what
  // has been painted by now.
  QImage picture() { return window.screen()->grabWindow(window.winId()).toImage(); }
  void press(int key, const QString& text = {}) {
    QKeyEvent event(QEvent::KeyPress, key, {}, text);
    QGuiApplication::sendEvent(&window, &event);
  }
};
}  // namespace

TEST_F(WindowTest, TouchesArriveInUnitsOfTheStageAndWithTheirTime) {
  // The scale is 640 / 1280 = 0.5, so the stage is 360 wide and leaves borders of 20. Window (20,
  // 0) is therefore stage (0, 0), and (200, 320) becomes ((200 - 20) * 2, 320 * 2) = (360, 640).
  click({20, 0});
  EXPECT_EQ(touched, QPointF(0, 0));
  EXPECT_EQ(touchedAt, 5000);
  click({200, 320});
  EXPECT_EQ(touched, QPointF(360, 640));
}

TEST_F(WindowTest, ASecondTapAtOnceReachesNothingThatHasJustAppeared) {
  Shape button(100, 100, Qt::red), below(100, 100, Qt::blue);
  int taps = 0, tapsBelow = 0;
  button.listen(touch::kClick, this, [&] { ++taps; });
  below.listen(touch::kClick, this, [&] { ++tapsBelow; });
  stage.root.add({below, button});
  click({60, 20});
  click({60, 20});
  EXPECT_EQ(taps, 2) << "the same once more";
  stage.root.remove(button);
  // The third tap comes 900 ms after the button has gone and is still not heard, as only 300 ms
  // have passed since the tap before. The wait thus counts from the last tap, and 400 ms of rest
  // are enough.
  for (int i = 0; i < 3; ++i) {
    time += 300;
    click({60, 20});
  }
  EXPECT_EQ(tapsBelow, 0) << "who drums has seen nothing of it either";
  time += 400;
  click({60, 20});
  EXPECT_EQ(tapsBelow, 1);
}

TEST_F(WindowTest, QuickTapsGoBackSeveralSteps) {
  Shape pages[4];
  for (Shape& page : pages) {
    page.fillRect({0, 0, 100, 100}, Qt::red);
    // The last page added lies on top, so the clicks meet pages[3], [2], [1] and [0] in turn. Only
    // pages[1] does not lead back.
    page.setLeadsBack(&page != &pages[1]);
    page.listen(touch::kClick, this, [&] { stage.root.remove(page); });
    stage.root.add(page);
  }
  const auto left = [&] { return stage.root.children().size(); };
  // The first two clicks take away pages[3] and pages[2], though only 100 ms apart. Then pages[1]
  // lies on top and hears no quick tap, so two pages stay.
  for (const size_t expected : {3, 2, 2, 2}) {
    click({60, 20});
    time += 100;
    EXPECT_EQ(left(), expected);
  }
  time += 400;
  click({60, 20});
  EXPECT_EQ(left(), 1) << "this was no way back";
  for (int i = 0; i < 3; ++i) {
    time += 150;
    click({60, 20});
    // The comparison serves as a number: one page after the taps at 150 and 300 ms, none after the
    // one at 450 ms.
    EXPECT_EQ(left(), i < 2) << "impatient taps make nobody wait longer";
  }
}

TEST_F(WindowTest, NoTapReachesWhatThePlayerHasNotSeen) {
  Clock::ByHand clock;
  const struct {
    std::vector<int> taps;  // milliseconds from the coming of a letter
    int answers;
    const char* why;
  } cases[] = {{{500}, 0, "meant for what lay there"},
               {{500, 650}, 0, "a quick double, too"},
               {{700}, 1, "he has seen it"},
               {{350, 500, 650, 800}, 1, "he means it, and taps on until it hears him"},
               {{-300, -100, 100, 300, 500, 700}, 0, "he has drummed on the seat since before"},
               {{-300, -100, 100, 300, 500, 700, 900}, 1, "nobody drums on what has gone for so long"}};
  for (const auto& [taps, answers, why] : cases) {
    Shape seat(100, 100, Qt::red), letter(100, 100, Qt::blue);
    int heard = 0;
    seat.listen(touch::kClick, this, [] {});
    letter.listen(touch::kClick, this, [&] { ++heard; });
    stage.root.add(seat);
    int now = -1000;
    // Moves the clock and the time of the events by the same step, so both tell the same moment.
    // Moments must not go backwards within a case.
    const auto waitUntil = [&](int moment) {
      clock.advance(moment - now);
      time += moment - now;
      now = moment;
    };
    for (const int tap : taps) {
      // True once in each case, before the first tap that is not negative. Earlier taps meet the
      // seat, and the letter comes exactly at 0.
      if (now < 0 && tap >= 0) {
        waitUntil(0);
        stage.root.add(letter);
        letter.ignoreHastyTaps();
      }
      waitUntil(tap);
      click({60, 20});
    }
    EXPECT_EQ(heard, answers) << why;
    // A long rest keeps the taps of this case from counting in the next, which starts at -1000
    // again while both clocks simply run on.
    waitUntil(5000);
  }
}

TEST_F(WindowTest, TheMouseLeavesWhatItHasHoveredOver) {
  Shape button(100, 100, Qt::red);
  stage.root.add(button);
  QStringList heard;
  for (const QString& event : {touch::kEnter, touch::kLeave})
    button.listen(event, this, [&heard, event] { heard += event; });
  click({40, 20});
  // A leave event has no position, so the window must remember what the mouse was over.
  QEvent leave(QEvent::Leave);
  QGuiApplication::sendEvent(&window, &leave);
  EXPECT_EQ(heard, QStringList({touch::kEnter, touch::kLeave}));
}

TEST_F(WindowTest, KeysGoToTheTypistAndTheBackKeyToItsListener) {
  InputField field({.size = 40}, 300);
  field.moveTo(100, 200);
  stage.root.add(field);
  EXPECT_FALSE(asked(Qt::ImEnabled).toBool());
  click({100, 110});
  press(Qt::Key_A, "a");
  EXPECT_EQ(field.text(), "a");
  EXPECT_TRUE(asked(Qt::ImEnabled).toBool());
  const QRectF cursor = asked(Qt::ImCursorRectangle).toRectF();
  // The field in window units: its left is 100 / 2 + 20 = 70, its top 200 / 2 = 100 and its width
  // 300 / 2 = 150.
  EXPECT_TRUE(QRectF(70, 100, 150, 40).contains(cursor)) << cursor.x() << " " << cursor.y();

  int backs = 0;
  window.listen(StageWindow::kBackKey, this, [&backs] { ++backs; });
  press(Qt::Key_Escape, "\x1b");
  press(Qt::Key_Back);
  EXPECT_EQ(backs, 2);
  EXPECT_TRUE(window.isVisible());
  // While somebody listens, the key is his. With no listener left, Escape closes the window.
  window.unlisten(StageWindow::kBackKey, this);
  press(Qt::Key_Escape);
  EXPECT_FALSE(window.isVisible());
}

TEST_F(WindowTest, ShowsTheStageBetweenBlackBorders) {
  Shape red(720, 1280, Qt::red);
  stage.root.add(red);
  // Column 21 is just inside the stage, whose left border is 20 wide. Painting comes later than
  // adding, hence the waiting.
  EXPECT_TRUE(waitFor([&] { return picture().pixelColor(21, 1) == QColor(Qt::red); }));
  const QImage picture = this->picture();
  EXPECT_EQ(picture.pixelColor(10, 300), QColor(Qt::black));
  EXPECT_EQ(picture.pixelColor(378, 638), QColor(Qt::red));
}

TEST_F(WindowTest, RepaintsAsOftenAsScreensShowWhateverHappens) {
  struct : Shape {
    void draw(Canvas&) override { ++drawn, seenAt = x(); }
    int drawn = 0;
    double seenAt = -1;
  } figure;
  figure.fillRect({0, 0, 20, 20}, Qt::red);
  Clock::ByHand clock;
  clock.advance(100);
  stage.root.add(figure);
  EXPECT_TRUE(waitFor([&] { return figure.drawn == 1; })) << "at once";
  for (int message = 1; message <= 50; ++message) {
    clock.advance(1);
    figure.setX(message);
    settle(1);
  }
  // Fifty changes in 50 ms may cost 2 + 3 = 5 drawings at most, as the division drops the rest.
  EXPECT_LE(figure.drawn, 2 + 50 / 16);
  clock.advance(16);
  EXPECT_TRUE(waitFor([&] { return figure.seenAt == 50; })) << "the last change shows too";
}

TEST_F(WindowTest, AStageThatMayWidensWithItsWindow) {
  int resized = 0;
  window.listen(StageWindow::kStageResized, this, [&] { ++resized; });
  window.letStageWiden();
  const auto fit = [&](int width, int height) {
    window.resize(width, height);
    QGuiApplication::processEvents();
    return stage.size();
  };
  // At half size the 640 units of the window show 1280 of the stage, so there is no border and a
  // click at x = 640 is stage x = 1280.
  EXPECT_EQ(fit(640, 640), QSize(1280, 1280));
  click({640, 320});
  EXPECT_EQ(touched, QPointF(1280, 640));
  Shape red(10'000, 1280, Qt::red);
  stage.root.add(red);
  fit(2900, 700);
  EXPECT_EQ(picture().pixelColor(2899, 300), QColor(Qt::red));
  stage.root.remove(red);
  EXPECT_EQ(fit(320, 640), QSize(720, 1280)) << "never narrower than it was made";
  EXPECT_EQ(fit(300, 640), QSize(720, 1280));
  // The last size leaves the stage at 720 by 1280, so four window sizes make three announcements.
  EXPECT_EQ(resized, 3);
}
