/*
 * Drives a text input field on a 400 by 300 stage with made-up key events, clipboard pastes and
 * input method events, and compares its text and the events it raises. The fixture puts one field
 * on the stage and gives it the focus before a test begins. Keys and compositions go to whatever
 * holds the stage's focus, so a test that moves the focus also sends its later typing elsewhere.
 * The Tab test sends its keys through a window instead.
 */
#include <QClipboard>
#include <QGuiApplication>

#include "platform/view/InputField.h"
#include "platform/view/StageWindow.h"
#include "testing.h"

namespace {
struct InputFieldTest : testing::Test, Notifier {
  Stage stage{{400, 300}};
  InputField field{{.size = 20}, 200, 40};
  QStringList heard;

  void SetUp() override {
    stage.root.add(field);
    // The listening begins before takeFocus, so heard starts out with a FocusIn that later
    // expectations have to count.
    for (const QString& type : {InputField::kFocusIn, InputField::kFocusOut, InputField::kEnter})
      field.listen(type, this, [this, type] { heard << type; });
    field.takeFocus();
  }
  // Sends one event for each UTF-16 unit, so a sign outside the basic plane would arrive as two
  // halves.
  void type(const QString& text) {
    for (const QChar sign : text) press(0, sign);
  }
  // Without a focus the key is dropped.
  void press(int key, const QString& text = {}, Qt::KeyboardModifiers held = {}) {
    QKeyEvent event(QEvent::KeyPress, key, held, text);
    if (stage.focus()) stage.focus()->key(event);
  }
  void paste(const QString& text) {
    QGuiApplication::clipboard()->setText(text);
    press(Qt::Key_V, {}, Qt::ControlModifier);
  }
  // Needs a focus, which is used unchecked. With an empty commit string the field has only a
  // preview; with an empty preedit it gets the finished text.
  void compose(const QString& preedit, const QString& committed) {
    QInputMethodEvent event(preedit, {});
    event.setCommitString(committed);
    stage.focus()->compose(event);
  }
};
}  // namespace

TEST_F(InputFieldTest, LimitsBindTheTypistOnly) {
  const auto inBytes = [](QStringView text) { return text.toUtf8().size(); };
  // Three emoji of two units and two joiners: 3 * 2 + 2 = 8.
  const QString family = "\U0001F468\u200D\U0001F469\u200D\U0001F467";  // one sign of eight units
  // With a length of 9, "a" and the family make 1 + 8 = 9, so the "b" is dropped; "ab" and the
  // family would make 10, so the family stays out whole. In bytes a 夜 takes 3, so "a" and two of
  // them fill 7. The range A-z also spans the signs between Z and a, which is why _ and ^ pass.
  const struct {
    InputField::Limits limits;
    QString before, typed, after;
  } cases[] = {
      {{}, "ab", "c\td\x1b", "abcd"},
      {{.length = 4}, "ab", "cdef", "abcd"},
      {{.length = 4}, "too long", "x", "too long"},
      {{.length = 4}, "abc", QString::fromUtf8("\xf0\x9f\x98\x80"), "abc"},  // half an emoji is none
      {{.characters = "a-zA-z0-9"}, "?", "a_B-^ 9.", "?a_B^9"},
      {{.characters = "^\\x{4E00}-\\x{9FA5}"}, "", "a夜1", "a1"},
      {{.length = 9}, "a", family + "b", "a" + family},
      {{.length = 9}, "ab", family, "ab"},
      {{.length = 7, .size = inBytes}, "a", "夜夜夜", "a夜夜"},
  };
  for (const auto& [limits, before, typed, after] : cases) {
    field.limits = limits;
    // Set by the program, so "too long" stays whole under a limit of 4.
    field.setText(before);
    paste(typed);
    EXPECT_EQ(field.text(), after);
    field.setText(before);
    compose(typed, {});
    EXPECT_EQ(field.text(), before);
    compose({}, typed);
    EXPECT_EQ(field.text(), after);
  }
  // The two signs fill all 6 bytes. Being selected, they give their room back, and six of the
  // seven letters of "moonlit" fit.
  field.limits = {.length = 6, .size = inBytes};
  field.setText("夜夜");
  press(Qt::Key_A, {}, Qt::ControlModifier);
  compose({}, "moonlit");  // takes the place of what is selected
  EXPECT_EQ(field.text(), "moonli");
}

TEST_F(InputFieldTest, NothingTypedTurnsTheWritingOrHidesALine) {
  // One line has no place for the line separators U+2028 and U+0085, and the direction marks
  // U+202E and U+2066 go too. With several lines, U+2028 becomes a plain line break.
  paste("a\u2028b\u202ec\u2066d\u0085e");
  EXPECT_EQ(field.text(), "abcde");
  field.setSeveralLines(true);
  field.setText("");
  paste("a\u2028b\u202ec");
  EXPECT_EQ(field.text(), "a\nbc");
  field.setText("\u202egm");  // a name goes back as it came
  EXPECT_EQ(field.text(), "\u202egm");
}

TEST_F(InputFieldTest, KeysMoveSelectAndErase) {
  type("one two");
  press(Qt::Key_Left);
  press(Qt::Key_Backspace);
  EXPECT_EQ(field.text(), "one to");
  press(Qt::Key_Left, {}, Qt::ShiftModifier);
  press(Qt::Key_Delete);
  EXPECT_EQ(field.text(), "one o");
  press(Qt::Key_Home);
  press(Qt::Key_Right, {}, Qt::ControlModifier | Qt::ShiftModifier);
  press(Qt::Key_X, {}, Qt::ControlModifier);
  press(Qt::Key_End);
  press(Qt::Key_V, {}, Qt::ControlModifier);
  // Simplified, because the word may be cut with or without the space beside it.
  EXPECT_EQ(field.text().simplified(), "oone");
  field.setText(QString::fromUtf8("a\xf0\x9f\x98\x80"));
  // The emoji is two units long, and one Backspace has to take both.
  press(Qt::Key_Backspace);
  EXPECT_EQ(field.text(), "a");
}

TEST_F(InputFieldTest, AnotherNumberTakesThePlaceOfTheOneThere) {
  field.dropFocus();
  field.isNumber = true;
  field.setText("1");
  for (int tap = 0; tap < 2; ++tap) {  // also a double one
    stage.fingerDown(0, {150, 20});
    stage.fingerUp(0, {150, 20}, false);
  }
  type("25");
  EXPECT_EQ(field.text(), "25");
  // The field has the focus already, and the finger is not lifted. The press alone must make the
  // next key replace 25.
  stage.fingerDown(0, {150, 20});
  type("3");
  EXPECT_EQ(field.text(), "3");
}

TEST_F(InputFieldTest, EnterRaisesItsEventOrBeginsALine) {
  press(Qt::Key_Return, "\r");
  EXPECT_EQ(heard, (QStringList{"FocusIn", "Enter"}));
  paste("a\nb");
  EXPECT_EQ(field.text(), "ab");

  InputField notes({.size = 20}, 200, 100);
  notes.setSeveralLines(true);
  stage.root.add(notes);
  notes.takeFocus();
  type("a");
  press(Qt::Key_Return, "\r");
  type("b");
  // From behind "b" the cursor goes up to behind "a", so "c" lands in the first line.
  press(Qt::Key_Up);
  type("c");
  EXPECT_EQ(notes.text(), "ac\nb");
}

TEST_F(InputFieldTest, FocusLeavesBeforeTheTouchThatTakesIt) {
  Shape button(50, 50, Qt::red);
  button.moveTo(300, 0);
  stage.root.add(button);
  // The handler reads the text at the moment of the touch, which shows that "ni" was entered
  // before the button heard of the finger.
  button.listen(touch::kDown, this, [this] { heard << "button " + field.text(); });
  compose("ni", {});
  stage.fingerDown(0, {310, 10});
  stage.fingerUp(0, {310, 10}, false);
  EXPECT_EQ(heard, (QStringList{"FocusIn", "FocusOut", "button ni"}));  // what was composed is not lost
  // The left edge puts the cursor before the first letter, hence "xni".
  stage.fingerDown(0, {1, 20});
  stage.fingerUp(0, {1, 20}, false);
  type("x");
  EXPECT_EQ(field.text(), "xni");
  heard.clear();
  stage.root.remove(field);
  EXPECT_EQ(heard, QStringList{"FocusOut"});
  EXPECT_EQ(stage.focus(), nullptr);
  field.setReadOnly(true);
  stage.root.add(field);
  stage.fingerDown(0, {1, 20});
  EXPECT_EQ(stage.focus(), nullptr);
}

TEST_F(InputFieldTest, APasswordLeavesTheFieldOnlyToTheProgram) {
  field.setMasked(true);
  type("secret");
  EXPECT_EQ(field.text(), "secret");
  QGuiApplication::clipboard()->setText("old");
  press(Qt::Key_A, {}, Qt::ControlModifier);
  press(Qt::Key_C, {}, Qt::ControlModifier);
  press(Qt::Key_X, {}, Qt::ControlModifier);
  EXPECT_EQ(QGuiApplication::clipboard()->text(), "old");
  EXPECT_EQ(field.text(), "secret");
  for (const auto query : {Qt::ImSurroundingText, Qt::ImTextBeforeCursor, Qt::ImCurrentSelection})
    EXPECT_FALSE(stage.focus()->composing(query).toString().contains("s"));
}

TEST_F(InputFieldTest, AHandlerMayEndTheField) {
  auto shortLived = std::make_unique<InputField>(TextStyle{}, 100);
  stage.root.add(*shortLived);
  shortLived->takeFocus();
  // The field is destroyed while it is still handling the key, so nothing of it may be used once
  // the handler returns.
  shortLived->listen(InputField::kTextChanged, this, [&] { shortLived.reset(); });
  type("x");
  EXPECT_EQ(stage.focus(), nullptr);
}

TEST_F(InputFieldTest, TabGoesToEachFieldThatAFingerReaches) {
  InputField second({.size = 20}, 200, 40), readOnly({.size = 20}, 200, 40), covered({.size = 20}, 200, 40),
      hidden({.size = 20}, 200, 40);
  Shape cover(200, 40, Qt::black);
  double y = 0;
  for (Sprite* part : std::initializer_list<Sprite*>{&second, &readOnly, &covered, &hidden, &cover}) {
    part->moveTo(0, y += 50);
    stage.root.add(*part);
  }
  // The cover was added last and so lies on top. Tab has only field and second left to go between,
  // and from second it comes round to field.
  cover.moveTo(covered.x(), covered.y());
  readOnly.setReadOnly(true);
  hidden.setVisible(false);

  StageWindow window(stage);
  // Hides the fixture's press: Tab has to pass through the window, and not straight to the focused
  // field.
  const auto press = [&](int key) {
    QKeyEvent event(QEvent::KeyPress, key, {});
    QCoreApplication::sendEvent(&window, &event);
  };
  press(Qt::Key_Tab);
  EXPECT_TRUE(second.hasFocus());
  press(Qt::Key_Tab);
  EXPECT_TRUE(field.hasFocus());
  press(Qt::Key_Backtab);
  EXPECT_TRUE(second.hasFocus());
  stage.setFocus(nullptr);
  press(Qt::Key_Tab);
  EXPECT_TRUE(field.hasFocus()) << "a form can be entered without a finger";
  stage.root.removeAll();
  press(Qt::Key_Tab);
  EXPECT_EQ(stage.focus(), nullptr);
}
