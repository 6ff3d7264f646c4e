/*
 * Puts dialogs, messages, invitations and the help page on the popup layer and checks what they
 * show and which events they raise. PopPane carries a recorder: hear() subscribes it to named
 * events, and take() hands over what has come since and empties it, so a check sees just the steps
 * before it. Invited adds a second subscription that records the table id of an accepted
 * invitation. The tests move the clock themselves and read the texts found under the layer, so the
 * order of taps, frames and clock steps is part of what they check.
 */
#include <QGuiApplication>
#include <QMouseEvent>

#include "Finger.h"
#include "Popups.h"
#include "SigningKey.h"
#include "art/Content.h"
#include "find.h"
#include "platform/view/StageWindow.h"
#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

namespace {

struct PopPane : Popups {
  struct Controller : Notifier {
    // Event names, or table ids in Invited, in the order in which they came.
    QStringList heard;
  } controller;

  // The callback copies the name, because the strings of the list are gone by the time the event
  // comes.
  void hear(std::initializer_list<QString> types) {
    for (const QString& type : types)
      layer.listen(type, &controller, [=, this] { controller.heard << type; });
  }
  // Reading empties the list, so a later comparison fails on an extra event as well as on a
  // missing one.
  QStringList take() { return std::exchange(controller.heard, {}); }

  // Down and up fall on the same point without a clock step between them, so this is neither a
  // drag nor a long press.
  void tap(QPointF point) {
    stage.fingerDown(0, point);
    stage.fingerUp(0, point, false);
  }
  // Taps a button of what lies on top: the one added last, or the first one, which closes.
  void tapButton(bool closing = false) {
    // Direct children are searched in the order in which they were added, so a form whose buttons
    // lie deeper is not served. At least one button must be there; with just one, both choices
    // mean the same.
    std::vector<Sprite*> buttons;
    for (Sprite* child : layer.children().back()->children())
      if (dynamic_cast<ThreeStatusWithNoteCommonBtnUI*>(child)) buttons.push_back(child);
    const Sprite& button = closing ? *buttons.front() : *buttons.back();
    tap(button.toStage(button.bounds().center()));
  }
};

// However a question ends, "ended" is heard once, and "ok" comes before it if the player agreed.
// Closing, a newer question and the asker's leaving the stage give "ended" alone.
TEST_F(PopPane, AQuestionLeavesWithItsAskerAndTellsHowItEnded) {
  QStringList heard;
  const CommonAskForm::Answers answers{.ok = [&] { heard << "ok"; }, .ended = [&] { heard << "ended"; }};
  // Returns what is in the list after the change and empties it, so leftovers of an earlier step
  // would be counted too.
  const auto heardAfter = [&](auto change) {
    change();
    return std::exchange(heard, {});
  };
  const QStringList ended{"ended"};
  Sprite asker;
  stage.root.add(asker);
  const auto ask = [&](const QString& question) { PublicCommonUICollection::ask(question, &asker, answers); };

  ask("Leave?");
  EXPECT_EQ(texts(layer), (QStringList{"Tips", "Leave?"}));
  EXPECT_EQ(heardAfter([&] { tapButton(); }), (QStringList{"ok", "ended"}));
  ask("Leave?");
  EXPECT_EQ(heardAfter([&] { tapButton(true); }), ended);
  ask("Leave?");
  EXPECT_EQ(heardAfter([&] { ask("Really?"); }), ended);
  EXPECT_EQ(texts(layer), (QStringList{"Tips", "Really?"}));
  EXPECT_EQ(heardAfter([&] { asker.removeFromParent(); }), ended);
  EXPECT_TRUE(layer.children().empty());

  // An answer may put the next question, and one whose asker has ended concerns nobody.
  PublicCommonUICollection::ask("One?", nullptr, {.ok = [&] { ask("Two?"); }});
  // The answer to the first question opens the second while the first is still being dealt with;
  // the second must survive the first one's closing.
  tapButton();
  EXPECT_EQ(texts(layer), (QStringList{"Tips", "Two?"}));
  {
    // The inner scope destroys this asker while its question is still open, so the tap below
    // answers a question whose asker no longer exists.
    Sprite gone;
    PublicCommonUICollection::ask("Three?", &gone, answers);
    // Asking "Three?" replaces "Two?", which may report its end here. That is dropped so that the
    // last check hears of the third question alone.
    heard.clear();
  }
  EXPECT_EQ(heardAfter([&] { tapButton(); }), QStringList());
}

TEST_F(PopPane, DialogsBeginAnewAndAnswer) {
  hear({"JoinGameByInputPwdEvent", "ClickConfirmSearchTableBtn", "ClickShengYinBtnEvent",
        "ClickJingYinBtnEvent"});
  // A failed ASSERT_NE leaves this lambda, not the test, but it keeps the call below from using a
  // null focus.
  const auto type = [this](const QString& text) {
    ASSERT_NE(stage.focus(), nullptr);
    QKeyEvent key(QEvent::KeyPress, 0, Qt::NoModifier, text);
    stage.focus()->key(key);
  };
  layer.showPasswdForm();  // nobody has to tap it
  type("secret");
  QKeyEvent enter(QEvent::KeyPress, Qt::Key_Return, Qt::NoModifier);
  stage.focus()->key(enter);
  EXPECT_EQ(take(), QStringList{"JoinGameByInputPwdEvent"});
  // The recorded event is just a name; the password is fetched from the layer afterwards.
  EXPECT_EQ(layer.getPasswdFormEventInfoObject().passwd, "secret");

  // The second round shows that the field starts empty: had "12" stayed in it, typing "7" would
  // give "127".
  for (const char* number : {"12", "7"}) {
    layer.showSelectTableUI();
    EXPECT_EQ(layer.getSearchTableId(), "");
    // Puts the focus into the number field, which type() needs; the password form above had it
    // from the start.
    tap({250, 305});
    type(number);
    tapButton();
    EXPECT_EQ(take(), QStringList{"ClickConfirmSearchTableBtn"});
    EXPECT_EQ(layer.getSearchTableId(), number);
    EXPECT_EQ(layer.children().size(), 1);  // until the table is found
  }
  layer.removeSearchTableUI();

  // The flag decides what the last button raises: true leads to ClickShengYinBtnEvent here, false
  // to ClickJingYinBtnEvent below.
  layer.showSheDingFun(true);
  tapButton();
  layer.showShengYinBtn(false);
  tapButton();
  EXPECT_EQ(take(), (QStringList{"ClickShengYinBtnEvent", "ClickJingYinBtnEvent"}));
}

// The login screen has forms of its own, which it registers whenever it comes back.
TEST_F(PopPane, TakesTheSharedFormsBackWithTheScreen) {
  CommonPromptForm prompt;
  layer.removeFromParent();
  PublicCommonUICollection::setCommonPromptForm(prompt);
  stage.root.add(layer);
  // With the layer back on the stage, this text has to reach the layer's form. If the foreign
  // prompt were still registered, the layer would show nothing.
  PublicCommonUICollection::setCommonPromptMessage("hello");
  EXPECT_EQ(texts(layer), (QStringList{"Tips", "hello"}));
}

TEST_F(PopPane, MessageFloatsByAndANewOneTakesItsPlace) {
  PublicCommonUICollection::showMessage("one");
  frames(11);
  // The reference stays good across the second message, because the same sprite is used again and
  // fades in from alpha 0.
  const Sprite& message = *layer.children().front();
  EXPECT_EQ(message.alpha(), 1);
  EXPECT_EQ(message.y(), -20);
  clock.advance(1000);
  PublicCommonUICollection::showMessage("two");
  EXPECT_EQ(texts(layer), QStringList{"two"});
  EXPECT_EQ(message.alpha(), 0);
  frames(11);
  // The new message has its full time: 1900 after its own fade-in it is still opaque, and 200 more
  // plus 11 frames take it away. Counted from the first message, it would have gone sooner.
  clock.advance(1900);
  EXPECT_EQ(message.alpha(), 1);
  clock.advance(200);
  frames(11);
  EXPECT_TRUE(layer.children().empty());
}

struct Invited : PopPane {
  Invited() {
    layer.listen(&controller,
                 [this](const InviteTogetherGameEvent& event) { controller.heard << event.tableId; });
  }
  // Joined with a bar, so a second invitation showing at the same time would spoil the comparison,
  // and no invitation gives an empty string.
  QString line() { return texts(layer).join('|'); }
  // The inherited tap() takes a point and hides the free function that takes a sprite, hence the
  // qualified call.
  void press(const QString& picture) {
    clock.advance(1000);  // he reads it first
    ::tap(*findPicture(stage.root, picture));
  }
};

TEST_F(Invited, RefusesOneByOneAndJoinsOnce) {
  for (int i = 1; i <= 6; ++i) layer.showInvite("Ann" + QString::number(i), QString::number(i));
  layer.showInvite("Ann3", "30");  // who invites again keeps his place and his table
  // The newest lies on top: refusing Ann6 uncovers Ann5, and so on down to Ann2. Ann3 still names
  // room 3, not 30.
  for (int i = 6; i >= 2; --i) {
    EXPECT_EQ(line(), QString("Ann%1 invite you to room %1 .").arg(i));
    press("RefuseYaoQingBtnPic");
  }
  EXPECT_EQ(line(), "") << "the sixth has dropped the first";

  // Markup in a name must appear as typed and not be interpreted.
  layer.showInvite("<b>Bo</b>", "7");
  layer.showInvite("Cy", "8");
  press("RefuseYaoQingBtnPic");
  EXPECT_EQ(line(), "<b>Bo</b> invite you to room 7 .");
  // Cy was refused, so nothing of the old invitation is kept: agreeing yields table 9, not 8. Ann3
  // above was still waiting and kept her old room.
  layer.showInvite("Cy", "9");
  press("AgreeYaoQingBtnPic");
  EXPECT_EQ(take(), QStringList{"9"});
  layer.showInvite("Di", "10");
  press("RefuseYaoQingBtnPic");
  EXPECT_EQ(line(), "") << "joining forgot the others";
}

TEST_F(Invited, HearsNoMoreOfThoseFromWhomHeHasGoneAway) {
  layer.showInvite("Ann", "7");
  // Ann must be dropped here, or refusing Bo below would uncover her.
  layer.removeInviteNoteUI();
  layer.showInvite("Bo", "8");
  press("RefuseYaoQingBtnPic");
  EXPECT_EQ(line(), "");
}

TEST_F(Invited, ASecondTapRefusesNobodyElse) {
  StageWindow window(stage);
  // With window and stage of one size, the stage point can serve as the window position of the
  // mouse events below.
  window.resize(stage.size());
  window.show();
  QGuiApplication::processEvents();
  for (const char* name : {"Ann", "Bo", "Cy"}) layer.showInvite(name, "7");
  clock.advance(1000);
  Sprite& button = *findPicture(stage.root, "RefuseYaoQingBtnPic");
  const QPointF place = button.toStage(button.bounds().center());
  // Two complete clicks at one place with one timestamp. The first refuses Cy and brings Bo under
  // the pointer; the second must not refuse Bo too.
  for (const auto type : {QEvent::MouseButtonPress, QEvent::MouseButtonRelease, QEvent::MouseButtonPress,
                          QEvent::MouseButtonRelease}) {
    QMouseEvent event(type, place, window.mapToGlobal(place), Qt::LeftButton, Qt::LeftButton, {});
    event.setTimestamp(5000);
    QGuiApplication::sendEvent(&window, &event);
  }
  EXPECT_EQ(line(), "Bo invite you to room 7 .");
}

TEST_F(Invited, IgnoresThemAllAndForgetsThem) {
  layer.showInvite("Ann", "1");
  press("HulueVipBtnPic");
  // The picture changes with the setting, so the first press turns ignoring on and this one, on
  // the other picture, turns it off.
  press("HulueVipBtnSelPic");
  layer.showInvite("Bo", "2");
  EXPECT_EQ(line(), "Bo invite you to room 2 .");
  press("HulueVipBtnPic");
  press("RefuseYaoQingBtnPic");
  EXPECT_EQ(line(), "") << "he wants none of them";
  layer.showInvite("Cy", "3");
  EXPECT_EQ(line(), "");

  // press() searches the whole stage, so it reaches this pane's button because the first layer
  // shows no invitation by now.
  GameLobbyPopPane another;
  stage.root.add(another);
  another.showInvite("Ann", "1");
  another.forgetInvitations();
  another.showInvite("Bo", "2");
  press("RefuseYaoQingBtnPic");
  EXPECT_TRUE(texts(another).isEmpty());
}

TEST_F(PopPane, HelpLeavesAtTheFirstTouch) {
  hear({"ShowManualEvent", "ClickFanHui"});
  // One point near the corner and one further in: both close the help and raise neither of the two
  // events.
  for (const auto& [place, event] : {std::pair(QPointF(20, 20), ""), {QPointF(360, 400), ""}}) {
    layer.showHelpFun();
    tap(place);
    EXPECT_TRUE(layer.children().empty());
    EXPECT_EQ(take(), QStringList());
  }
  for (int i = 0; i < 2; ++i) {
    layer.showHelpFun();
    ::tap(*findPicture(stage.root, "GameExplainBtnPic"));
    EXPECT_TRUE(layer.children().empty());
    EXPECT_EQ(take(), QStringList{"ShowManualEvent"});
  }
}

// By its way out, or because it cannot be had.
TEST_F(PopPane, TheTutorialEnds) {
  UserEntity player;
  // The tutorial is fetched from this address, which lets the loopback server choose the answer.
  player.cdnUrl = server.url("");
  PublicCommonEntity::myUserEntity = &player;
  hear({"ClickFanHui"});
  const auto ask = [this] {
    layer.showHelpFun();
    ::tap(*findPicture(stage.root, "FaststartBtnPic"));
  };
  // A page that is no clip, a missing page, and content drawn for another path than the
  // tutorial's: each must end like leaving, with no pane or notice left over.
  for (const QByteArray& answer :
       {LoopbackServer::page("no clip"), LoopbackServer::page("", "404 Not Found"),
        LoopbackServer::page(
            drawContent("/web/resources/images/MirbMobileEN/GameGift/7_1.clip", SIGNING_KEY))}) {
    server.answer = answer;
    ask();
    // The answer needs real time to arrive, so the wait repeats while the test clock creeps on by
    // 1 a turn.
    EXPECT_TRUE(waitFor([&] {
      clock.advance(1);
      return !controller.heard.isEmpty();
    }));
    EXPECT_EQ(take(), QStringList{"ClickFanHui"});
    EXPECT_FALSE(findPart<GameHelpMCPane>(layer) || findPart<SystemInfomationForm>(layer));
    clock.advance(5000);
  }
  server.answer = LoopbackServer::page(drawContent(
      "/web/resources/images/MirbMobileEN/GameHelpMC/MirbKillHelpMovieForMobileClient.clip", SIGNING_KEY));
  ask();
  EXPECT_TRUE(findPart<SystemInfomationForm>(layer));
  ASSERT_TRUE(waitFor([&] {
    clock.advance(1);
    return !findPart<SystemInfomationForm>(layer);
  }));
  // Taken after the first success. Leaving and asking twice more must not raise it, whereas the
  // failures before did not keep the tutorial from being fetched again.
  const int requests = server.requests;
  for (int i = 0; i < 2; ++i) {
    clock.advance(500);
    tap({620, 60});
    EXPECT_EQ(take(), QStringList{"ClickFanHui"});
    EXPECT_FALSE(findPart<GameHelpMCPane>(layer));
    ask();
  }
  EXPECT_EQ(server.requests, requests) << "it is fetched once";
}

}  // namespace
