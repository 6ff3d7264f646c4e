/*
 * Tests the game's widgets and dialogs by playing finger and wheel input on a stage and checking
 * what they show, announce or call back. Every test but the first uses the Widgets fixture, whose
 * clock moves only when a test advances it, so holds, timeouts and glides need no real waiting. A
 * typical test adds a widget to the stage, sends touches, advances the clock, then compares
 * pictures, positions or the events gathered by the listener. The dialog test instead takes a
 * named screenshot of each form.
 */
#include <QThread>
#include <QTimer>

#include "Finger.h"
#include "Screenshot.h"
#include "find.h"
#include "loopback.h"
#include "platform/view/ScrollArea.h"
#include "rules/ApplicationConst.h"
#include "rules/CommonEventName.h"
#include "testing.h"
#include "text/ui/popup/CommonPasswdForm.h"
#include "text/ui/popup/ContactusForm.h"
#include "text/ui/popup/CoupleRequestForm.h"
#include "text/ui/popup/CoupleTiShiForm.h"
#include "text/ui/popup/GMNoticeForm.h"
#include "text/ui/shop/ScrollBarToolCrosswise.h"
#include "widgets/GameChatContentUI.h"
#include "widgets/PagerUI.h"
#include "widgets/PressAndHold.h"
#include "widgets/PublicCommonUICollection.h"
#include "widgets/ThreeStatusWithSelectBtnUI.h"
#include "widgets/TipTextUI.h"

namespace {

// Notes the names of the events it hears, in the order they arrive, so a test can check how many
// came and that none came unasked.
struct Listener : Notifier {
  QStringList heard;
  void hear(Notifier& source, std::initializer_list<QString> types) {
    // The name is captured by value because the initializer list is gone by the time an event
    // arrives.
    for (const QString& type : types) source.listen(type, this, [this, type] { heard << type; });
  }
  // Empties the list as it returns it, so each check sees only what was heard since the last one.
  QStringList take() { return std::exchange(heard, {}); }
};

// Members are destroyed in reverse order, so the clock outlives the stage and the listener.
struct Widgets : testing::Test {
  Clock::ByHand clock;
  Stage stage{{720, 1280}};
  Listener listener;

  // The platform name is a global that the scrolling test sets to "PC". Resetting it here keeps
  // that from leaking into later tests, even if a test body ends early.
  ~Widgets() override { ApplicationConst::RUN_MOBILE_OS = "Android"; }
};

// Runs in real time, without the fixture's clock, because the order in which two overdue timers
// are handled is the point.
TEST(Holding, AShortTapIsNoneThoughTheProgramWasBusyMeanwhile) {
  Stage stage({100, 100});
  Shape seat(100, 100, Qt::red);
  stage.root.add(seat);
  int held = 0, tapped = 0;
  PressAndHold hold(seat, 200, [&] { ++held; });
  Notifier listener;
  seat.listen(touch::kClick, &listener, [&] { ++tapped; });
  stage.fingerDown(0, {50, 50});
  // The finger leaves 10 ms after the 200 ms hold would be complete. A coarse Qt timer may be off
  // by 5 percent, about as much as that gap, hence the precise one.
  QTimer::singleShot(210, Qt::PreciseTimer, [&] { stage.fingerUp(0, {50, 50}, false); });
  QThread::msleep(250);  // then both wait: that the time is over, and that the finger has gone
  waitFor([&] { return held + tapped > 0; });
  // The wait above ends at the first callback; settling before the checks lets a wrongly sent
  // second one be counted too.
  settle();
  EXPECT_EQ(tapped, 1);
  EXPECT_EQ(held, 0);
}

TEST_F(Widgets, AFingerThatScrollsHoldsNothing) {
  ScrollArea area(200, 200);
  Shape row(200, 1000, Qt::red);
  area.content.add(row);
  stage.root.add(area);
  int held = 0;
  PressAndHold hold(row, 300, [&] { ++held; });
  // With 0 the finger rests and the hold must fire once. With 60 it climbs in steps of 15, from
  // 150 to 90, which scrolls the area and must cancel the hold, although the finger then stays
  // down well past 300 ms.
  for (const double way : {0, 60}) {
    stage.fingerDown(0, {100, 150});
    for (int step = 1; step <= 4; ++step) stage.fingerMove(0, {100, 150 - way * step / 4});
    clock.advance(1000);
    stage.fingerUp(0, {100, 150 - way}, false);
    EXPECT_EQ(std::exchange(held, 0), way == 0);
  }
}

// Given a picture for the disabled state, the button starts out in it and ignores taps until
// showNomalBtn() is called.
TEST_F(Widgets, NoteButtonShowsEachStateAndClicksOnlyWhileEnabled) {
  Shape normal(50, 50, Qt::red), over(50, 50, Qt::green), pressed(50, 50, Qt::blue), off(50, 50, Qt::gray);
  Shape note(5, 5, Qt::white);
  ThreeStatusWithNoteCommonBtnUI button(normal, &over, &pressed, &note, &off);
  stage.root.add(button);
  listener.hear(button, {CommonEventName::CommonBtnClickEvent});
  tap(button);
  EXPECT_TRUE(button.has(off));
  EXPECT_TRUE(listener.take().isEmpty());

  button.showNomalBtn();
  // A move without a press is a hovering pointer: it brings up the over picture together with the
  // note, and both go when the pointer leaves.
  stage.fingerMove(0, {10, 10});
  EXPECT_TRUE(button.has(over) && button.has(note));
  stage.fingerDown(0, {10, 10});
  EXPECT_TRUE(button.has(pressed) && button.has(note));
  stage.fingerUp(0, {10, 10}, true);
  EXPECT_TRUE(button.has(over));
  EXPECT_EQ(listener.take().size(), 1);
  stage.fingerMove(0, {300, 300});
  EXPECT_TRUE(button.has(normal) && !button.has(note));
  stage.fingerDown(0, {10, 10});
  stage.fingerUp(0, {300, 300}, true);  // let go beside it
  EXPECT_TRUE(listener.take().isEmpty());
  // Painting and taking the damage first clears what the earlier steps left, so whatever is found
  // after setEnabled() was caused by it alone.
  stage.picture();
  stage.takeDamage();
  button.setEnabled(true);
  EXPECT_TRUE(stage.takeDamage().isEmpty()) << "it was enabled already";

  ThreeStatusWithNoteCommonBtnUI simple(normal);
  simple.showDisBtn();  // it has no such picture
  // Without a picture for the disabled state, showDisBtn() leaves the button enabled.
  EXPECT_TRUE(simple.getFlg());
}

TEST_F(Widgets, PromptLeavesAfterFourSecondsOrAtATouch) {
  CommonPromptForm prompt;
  // The form only announces that it wants to be shown; putting it on the stage is up to whoever
  // listens.
  prompt.listen("ShowPromptForm", &listener, [&] { stage.root.add(prompt); });
  prompt.setPromptMessage("first");
  clock.advance(3900);
  // A new message restarts the four seconds. After the next advance 7800 ms have passed since
  // "first" but only 3900 since "second", so the form is still there; 200 more make 4100 and it
  // goes.
  prompt.setPromptMessage("second");
  clock.advance(3900);
  EXPECT_TRUE(prompt.isOnScreen());
  clock.advance(200);
  EXPECT_FALSE(prompt.isOnScreen());
  prompt.setPromptMessage("third");
  tap(prompt);
  EXPECT_FALSE(prompt.isOnScreen());
  // With this second argument neither a touch nor time removes the message, only removeMessage().
  prompt.setPromptMessage("stays", "System");
  tap(prompt);
  clock.advance(10000);
  EXPECT_TRUE(prompt.isOnScreen());
  prompt.removeMessage();
  EXPECT_FALSE(prompt.isOnScreen());
}

// In the order in which they were added: close before confirm, previous before next.
std::vector<Sprite*> buttonsOf(Sprite& form) {
  std::vector<Sprite*> buttons;
  for (Sprite* child : form.children())
    if (dynamic_cast<ThreeStatusWithNoteCommonBtnUI*>(child)) buttons.push_back(child);
  return buttons;
}

TEST_F(Widgets, RegistryForwardsToFormsThatLive) {
  // Must do nothing while no form is registered, and likewise below, once the registered form has
  // been destroyed at the end of its block.
  PublicCommonUICollection::setCommonPromptMessage("nobody is there");
  {
    CommonPromptForm prompt;
    PublicCommonUICollection::setCommonPromptForm(prompt);
    listener.hear(prompt, {"ShowPromptForm"});
    PublicCommonUICollection::setCommonPromptMessage("hello");
    EXPECT_EQ(listener.take().size(), 1);
  }
  PublicCommonUICollection::setCommonPromptMessage("it has gone");
}

TEST_F(Widgets, PagerEnablesItsButtonsByPosition) {
  GeRenWuPinPageBtnUI pager;
  stage.root.add(pager);
  const auto buttons = buttonsOf(pager);
  // Gives one digit per button, previous then next, 1 meaning enabled: page 1 of 5 yields "01". A
  // page beyond the last, such as 3 of 2, counts as the last and yields "10".
  const auto enabled = [&](int page, int pages) {
    pager.setContentText(page, pages);
    QString live;
    for (Sprite* button : buttons)
      live += static_cast<ThreeStatusWithNoteCommonBtnUI*>(button)->getFlg() ? '1' : '0';
    return live;
  };
  EXPECT_EQ(enabled(1, 1), "00");
  EXPECT_EQ(enabled(1, 5), "01");
  EXPECT_EQ(enabled(5, 5), "10");
  EXPECT_EQ(enabled(3, 2), "10");
}

// A row of 1400 in an area of 700 can move between 0 and -700.
TEST_F(Widgets, ScrollAreaFollowsTheFingerWithinItsContent) {
  ScrollBarToolCrosswise area(700, 80);
  stage.root.add(area);
  Shape row(1400, 80, Qt::red), narrow(700, 80, Qt::red);
  area.setCartBody(row);
  const auto drag = [&](double from, double to) {
    stage.fingerDown(0, {from, 40});
    stage.fingerMove(0, {to, 40});
    stage.fingerUp(0, {to, 40}, false);
    return area.getBodyX();
  };
  EXPECT_EQ(drag(300, 296), 0);  // a trembling finger moves nothing
  EXPECT_EQ(drag(300, 200), -100);
  // From -100 a drag of -685 would reach -785, so the position stops at -700.
  EXPECT_EQ(drag(690, 5), -700);
  EXPECT_EQ(drag(300, 200), -700);
  area.setCartBody(narrow);
  // The narrow row is exactly as wide as the area, which leaves nothing to scroll.
  EXPECT_EQ(drag(300, 200), 0);

  ApplicationConst::RUN_MOBILE_OS = "PC";
  area.setCartBody(row);
  stage.wheel({100, 40}, -3);
  // The wheel moves the row by a glide that takes time, so the position is read only after the
  // clock has moved on.
  clock.advance(3000);
  EXPECT_EQ(area.getBodyX(), -70);
  stage.wheel({100, 40}, -3);
  // Halved, the row is 700 wide and fits. resetSkins() must bring it back to 0, and the glide
  // still under way must not carry it off again.
  row.setScale(0.5, 1);  // all of it is in view now
  area.resetSkins();
  clock.advance(3000);
  EXPECT_EQ(area.getBodyX(), 0);
  row.setScale(1);
  stage.wheel({100, 40}, -3);
  area.removeCartBody();  // while it still glides
  clock.advance(3000);
  EXPECT_EQ(area.getCartBody(), nullptr);
}

TEST_F(Widgets, DialogsLookFinished) {
  const QString longText =
      "The night was long, the wolves were hungry, and of eighteen villagers only five came to the square. "
      "Whoever leaves now loses ten points.";
  // Takes the form off again after the picture, so that the next one shows only its own form over
  // the sky.
  const auto look = [&](Sprite& form, const QString& name) {
    stage.root.add(form);
    screenshot(stage, name);
    stage.root.remove(form);
  };
  Shape sky(720, 1280, QColor(0x3B4A7A));
  stage.root.add(sky);
  CommonPromptForm prompt;
  prompt.setPromptMessage(longText);
  look(prompt, "prompt");
  prompt.setPromptMessage(longText, CommonPromptForm::kUntilRead);
  look(prompt, "prompt_until_read");
  CommonAskForm ask;
  ask.ask("Leave the table?", nullptr, {});
  look(ask, "ask");
  ask.ask(longText, nullptr, {.hasCancel = true});
  look(ask, "ask_long");
  CommonPasswdForm password;
  look(password, "password");
  SystemInfomationForm waiting;
  waiting.setMessageText("Loading Game...");
  // Hand-driven time shows the waiting form at the same moment on every run.
  clock.advance(500);
  look(waiting, "waiting");
  GMNoticeForm notice;
  notice.setGMInfo("You\u2019ve been boot by the GM!");
  look(notice, "notice");
  notice.setGMInfo(longText + ' ' + longText);
  look(notice, "notice_long");
  EXPECT_GT(findPart<ScrollArea>(notice)->end(), 0) << "its end is within reach";
  ContactusForm contact;
  look(contact, "contact");
  CoupleRequestForm request;
  request.setObj({.fromUid = 1, .fromNickname = "Moonlight"});
  look(request, "couple_request");
  CoupleTiShiForm answer;
  answer.showAll("1", "Moonlight");
  look(answer, "couple_agreed");
  answer.showAll("0", "Moonlight");
  look(answer, "couple_refused");
  TipTextUI tip;
  tip.moveTo(100, 100);
  tip.setTipText("Doubles the points of the next game.");
  look(tip, "tip");
  tip.setTipText("Champagne\ncost:20 diamonds\nthe other:6 diamonds");
  look(tip, "tip_lines");
  // Three lines mean that the text breaks at its newlines and nowhere else.
  EXPECT_EQ(findPart<TextField>(tip)->lineCount(), 3) << "as they are written";
  GeRenWuPinPageBtnUI pager;
  pager.moveTo(140, 600);
  pager.setContentText(2, 5);
  look(pager, "pager");
  DJSCPageBtnUI column;
  column.moveTo(300, 600);
  column.setContentText(1, 5);
  look(column, "pager_column");
}

TEST_F(Widgets, TheCloseButtonIsAsLargeAsAFingertip) {
  // Up to 38 pixels from the centre, even diagonally, a tap must close the form; 42 to the side
  // must not. The diagonal points lie about 54 away, so the area that reacts reaches into its
  // corners.
  for (const QPointF aside : {QPointF(0, 0), {38, 38}, {-38, -38}, {42, 0}}) {
    ContactusForm form;
    stage.root.add(form);
    // Relies on the close button being the form's last child.
    const Sprite* close = form.children().back();
    const QPointF point = close->toStage(close->bounds().center()) + aside;
    stage.fingerDown(0, point);
    stage.fingerUp(0, point, false);
    EXPECT_EQ(form.isOnScreen(), aside.x() > 40) << aside.x();
  }
}

// The handler flips the state on each click, so if both taps of a quick double counted, the switch
// would end where it began.
TEST_F(Widgets, AQuickDoubleTurnsASwitchOnce) {
  ThreeStatusWithSelectBtnUI button({"text", "HulueVipBtnPic"});
  stage.root.add(button);
  bool isOn = false;
  button.onClick(&button, [&] {
    isOn = !isOn;
    isOn ? button.showSelBtn() : button.showNomalBtn();
  });
  tapTwice(button);
  EXPECT_TRUE(isOn);
  tapTwice(button);
  EXPECT_FALSE(isOn);

  GameChatContentUI chat(10, 600);
  chat.showChatBGPic("text", "GameChatPlayerDefaultBGPic");
  stage.root.add(chat);
  chat.listen("ScaleChatContentEvent", &button, [&] {
    isOn = !isOn;
    chat.showChatBGPic("text", isOn ? "GameChatPlayerLargeBGPic" : "GameChatPlayerDefaultBGPic");
  });
  tapTwice(chat);
  EXPECT_TRUE(isOn);
}

TEST_F(Widgets, AButtonThatScrollsAwayIsNoLongerPressed) {
  Shape normal(50, 50, Qt::red), pressed(50, 50, Qt::blue);
  ThreeStatusWithNoteCommonBtnUI button(normal, nullptr, &pressed);
  ScrollArea area(100, 100);
  // The tall content gives the area something to scroll; without it the drag would not take the
  // press away from the button.
  Shape high(10, 500, Qt::green);
  area.content.add(high);
  area.content.add(button);
  stage.root.add(area);
  stage.fingerDown(0, {25, 45});
  EXPECT_TRUE(button.has(pressed));
  // The content moves up at most 25, so the button still reaches down to 25 and lies under the
  // finger at 20. It is the scrolling, not leaving the button, that ends the press.
  stage.fingerMove(0, {25, 20});
  EXPECT_TRUE(button.has(normal));
}

}  // namespace
