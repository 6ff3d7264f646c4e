// The window on a phone: its on-screen keyboard, and the application in the background.
#include <QGuiApplication>
#include <QInputMethod>
#include <QTouchEvent>

#include "platform/view/InputField.h"
#include "platform/view/StageWindow.h"
#include "testing.h"

// The road of what a touch screen reports.
Q_GUI_EXPORT void qt_handleTouchEvent(QWindow* window, const QPointingDevice* device,
                                      const QList<QEventPoint>& points, Qt::KeyboardModifiers held);

// Outlives a single test, so the fixture's destructor puts it back.
static bool isKeyboardUp = false;
static QString composing;  // what it has not handed over yet

// These take the place of the system's keyboard.
bool QInputMethod::isVisible() const { return isKeyboardUp; }
// Tells of real changes only, which lets a test count how often the keyboard moves.
void QInputMethod::setVisible(bool visible) {
  if (std::exchange(isKeyboardUp, visible) != visible) emit visibleChanged();
}
// Hands what was composed to the focused window. The text is taken out before it is sent, so a
// second reset enters nothing twice.
void QInputMethod::reset() {  // as Android's does
  QInputMethodEvent event;
  event.setCommitString(std::exchange(composing, {}));
  if (!event.commitString().isEmpty()) QGuiApplication::sendEvent(QGuiApplication::focusWindow(), &event);
}

namespace {
constexpr int kWidth = 360, kHeight = 640, kFree = 380;  // above the keyboard

// A window of 360 by 640 shows a stage of 720 by 1280, so two units of the stage make one pixel.
// field ends at pixel 80, clear of the keyboard; low lies from 550 to 580, below the 380 that stay
// free.
struct Phone : testing::Test, Notifier {
  Phone() {
    stage.root.add({field, low, button});
    field.moveTo(100, 100);
    low.moveTo(100, 1100);
    button.moveTo(0, 600);
    button.listen(touch::kClick, this, [this] { ++clicks; });
    resize(kHeight);
    window.show();
    settle();
  }
  ~Phone() override { isKeyboardUp = false; }
  // Events run first, so that what they start is carried on by the second that follows, and again
  // afterwards for whatever came of it.
  void settle() {
    QGuiApplication::processEvents();
    clock.advance(1000);
    QGuiApplication::processEvents();
  }
  void resize(int height, int width = kWidth) {
    window.resize(width, height);
    QGuiApplication::processEvents();
  }
  // The system moves its keyboard and takes or gives back the room.
  void moveKeyboard(bool isUp) {
    QGuiApplication::inputMethod()->setVisible(isUp);
    QGuiApplication::processEvents();
    resize(isUp ? kFree : kHeight);
    settle();
  }
  // Anything but TouchBegin counts as a release, so this can't report a moving finger.
  void finger(QEvent::Type type, QPointF place) {
    const auto state = type == QEvent::TouchBegin ? QEventPoint::Pressed : QEventPoint::Released;
    qt_handleTouchEvent(&window, &screen, {QEventPoint(1, state, place, window.mapToGlobal(place))}, {});
    QGuiApplication::processEvents();
  }
  void tap(QPointF place) {
    finger(QEvent::TouchBegin, place);
    finger(QEvent::TouchEnd, place);
  }
  // Where in the window a place of the stage lies, as the system hears of the cursor.
  QRectF cursor() { return QGuiApplication::inputMethod()->cursorRectangle(); }

  Clock::ByHand clock;
  QPointingDevice screen{"screen",
                         1,
                         QInputDevice::DeviceType::TouchScreen,
                         QPointingDevice::PointerType::Finger,
                         QInputDevice::Capability::Position,
                         5,
                         0};
  Stage stage{{720, 1280}};
  StageWindow window{stage};
  InputField field{{.size = 40}, 300, 60}, low{{.size = 40}, 300, 60};
  Shape button{200, 60, Qt::red};
  // Counts how often it is painted and paints nothing. A test that needs it adds it to the stage
  // itself.
  struct : Shape {
    using Shape::Shape;
    void draw(Canvas&) override { ++drawn; }
    int drawn = 0;
  } figure{20, 20, Qt::red};
  int clicks = 0;
};
}  // namespace

TEST_F(Phone, AClosedKeyboardComesBackWithATap) {
  // The first place is tapped twice: closing the keyboard leaves the focus where it is, so a field
  // that has it already must still call the keyboard back.
  for (const QPointF place : {QPointF(60, 60), QPointF(60, 60), QPointF(60, 560)}) {
    tap(place);
    EXPECT_TRUE(isKeyboardUp);
    moveKeyboard(false);
    EXPECT_TRUE(stage.focus());
  }
  tap({10, 10});
  EXPECT_FALSE(isKeyboardUp);
}

TEST_F(Phone, TheKeyboardLeavesTheStageItsSizeAndTheFieldFree) {
  tap({60, 60});
  const QRectF before = cursor();
  resize(kFree);
  settle();
  EXPECT_EQ(cursor(), before) << "it is free already";

  tap({60, 370});  // no field
  moveKeyboard(false);
  tap({60, 560});
  const QRectF covered = cursor();
  resize(kFree);
  settle();
  EXPECT_EQ(cursor().size(), covered.size());
  const double raised = covered.top() - cursor().top();
  // The field ends at (1100 + 60) / 2 = 580, which is 200 below the free part. It rises by that
  // and by the height of one cursor.
  EXPECT_NEAR(raised, (1100 + 60) / 2 + cursor().height() - kFree, 1) << "with its frame, and no further";

  // The button stays below the finger, even if the keyboard goes meanwhile.
  const QPointF place(20, (600 + 30) / 2 - raised);
  finger(QEvent::TouchBegin, place);
  EXPECT_TRUE(isKeyboardUp);
  // The keyboard's room comes back between press and release. If the stage sank at once, the
  // finger would be lifted beside the button and the click lost.
  resize(kHeight);
  settle();
  finger(QEvent::TouchEnd, place);
  EXPECT_EQ(clicks, 1);
  EXPECT_FALSE(isKeyboardUp);
  resize(kHeight);
  settle();
  tap({20, (600 + 30) / 2});
  EXPECT_EQ(clicks, 2) << "all is in its place again";
}

TEST_F(Phone, PaintsNothingAboveTheWindowWhileTheKeyboardIsUp) {
  stage.root.add(figure);
  // Raises the stage by more than 200 pixels. A figure at 600 is still in the window afterwards,
  // and one at 100, or pixel 50, lies above it.
  tap({60, 560});
  resize(kFree);
  settle();
  const auto paintsAt = [&](double y) {
    figure.moveTo(0, y);
    settle();
    // Set back after the move has been painted, so that only the small step that follows counts.
    figure.drawn = 0;
    figure.setX(5);
    settle();
    return figure.drawn > 0;
  };
  EXPECT_TRUE(paintsAt(600));
  EXPECT_FALSE(paintsAt(100));
}

TEST_F(Phone, TheKeyboardStaysForAButtonThatAsksForTheNextLine) {
  int moves = 0;
  // Tied to the application's input method, which outlives the test, so it is cut again before
  // moves goes.
  const auto counting =
      QObject::connect(QGuiApplication::inputMethod(), &QInputMethod::visibleChanged, [&] { ++moves; });
  button.listen(touch::kClick, this, [this] { field.takeFocus(); });
  tap({60, 60});
  tap({20, (600 + 30) / 2});
  EXPECT_EQ(clicks, 1);
  EXPECT_TRUE(field.hasFocus());
  // One change, from opening. Hiding the keyboard at the tap and showing it again would make
  // three.
  EXPECT_EQ(moves, 1);
  QObject::disconnect(counting);
}

// Android takes room from the window only for what is about as high as the screen, and else shifts it.
TEST_F(Phone, TheSystemHearsThatAllOfTheWindowIsTypedInto) {
  const auto typedInto = [] { return QGuiApplication::inputMethod()->inputItemRectangle(); };
  tap({60, 60});
  EXPECT_EQ(typedInto(), QRectF(0, 0, kWidth, kHeight));
  // The window is now 380 high, yet the rectangle has to keep the full 640.
  moveKeyboard(true);
  tap({60, 60});
  EXPECT_EQ(typedInto(), QRectF(0, 0, kWidth, kHeight)) << "though the keyboard covers a part";
}

TEST_F(Phone, OtherChangesOfSizeScaleTheStage) {
  tap({60, 60});
  const double size = cursor().height();
  moveKeyboard(false);
  // No keyboard is up, so this is a real change of size, and the cursor halves with the stage.
  resize(kHeight / 2);
  EXPECT_NEAR(cursor().height(), size / 2, 0.1);
  moveKeyboard(true);
  // The width changes too, so the new size counts although the keyboard is up.
  resize(kHeight * 2, kWidth * 2);
  EXPECT_NEAR(cursor().height(), size * 2, 0.1);
}

TEST_F(Phone, PaintsNothingInTheBackground) {
  int hidden = 0, shown = 0;
  window.listen(StageWindow::kHidden, this, [&] { ++hidden; });
  window.listen(StageWindow::kShown, this, [&] { ++shown; });
  stage.root.add(figure);
  const auto changes = [&](Qt::ApplicationState state) {
    // Raises the signal by hand, as a test can't send the real application to the background.
    emit qApp->applicationStateChanged(state);
    settle();
    figure.drawn = 0;
    // One further at each call, so there is something new to paint.
    figure.moveTo(figure.x() + 1, 600);
    settle();
    return figure.drawn > 0;
  };
  EXPECT_TRUE(changes(Qt::ApplicationInactive)) << "the window only lost the focus";
  EXPECT_FALSE(changes(Qt::ApplicationSuspended));
  EXPECT_FALSE(changes(Qt::ApplicationHidden));
  EXPECT_TRUE(changes(Qt::ApplicationActive));
  // Suspended and then hidden is one departure, and losing the focus alone is none.
  EXPECT_EQ(hidden, 1);
  EXPECT_EQ(shown, 1);
}

TEST_F(Phone, WhatIsHalfTypedIsEnteredOnce) {
  const auto composes = [&](const QString& text) {
    composing = text;
    QInputMethodEvent event(text, {});
    QGuiApplication::sendEvent(&window, &event);
  };
  tap({60, 60});
  composes("moon");
  moveKeyboard(false);
  EXPECT_EQ(field.text(), "");
  // Lies in the same field, further right. The keyboard hands over "moon" here, and it must not be
  // entered a second time from the preview.
  tap({180, 60});
  EXPECT_EQ(field.text(), "moon") << "the same field again";
  composes("light");
  // What is half typed belongs to the field that is left, not to the one that is tapped.
  tap({60, 560});
  EXPECT_EQ(field.text(), "moonlight");
  EXPECT_EQ(low.text(), "") << "another field";
  composes("owl");
  tap({10, 10});
  EXPECT_EQ(low.text(), "owl") << "no field";
}
