#include "Popups.h"
#include "common/ui/ThreeStatusWithNoteCommonBtnUI.h"
#include "text/event/Events.h"

namespace {

struct PopPane : Popups {
  struct Controller : Notifier {
    QStringList heard;
  } controller;

  void hear(std::initializer_list<QString> types) {
    for (const QString& type : types)
      layer.listen(type, &controller, [=, this] { controller.heard << type; });
  }
  QStringList take() { return std::exchange(controller.heard, {}); }

  void tap(QPointF point) {
    stage.fingerDown(0, point);
    stage.fingerUp(0, point, false);
  }
  // Taps a button of what lies on top: the one added last, or the first one, which closes.
  void tapButton(bool closing = false) {
    std::vector<Sprite*> buttons;
    for (Sprite* child : layer.children().back()->children())
      if (dynamic_cast<ThreeStatusWithNoteCommonBtnUI*>(child)) buttons.push_back(child);
    const Sprite& button = closing ? *buttons.front() : *buttons.back();
    tap(button.toStage(button.bounds().center()));
  }
};

TEST_F(PopPane, CoversTheListsOnlyWhileSomethingTakesTouches) {
  clock.advance(100);
  hear({"ShowGfxShap", "RemoveGfxShap"});
  const auto after = [this](auto change) {
    change();
    EXPECT_TRUE(take().isEmpty());
    clock.advance(10);
    return take();
  };
  const QStringList on{"ShowGfxShap"}, off{"RemoveGfxShap"};

  EXPECT_EQ(after([&] { layer.showSheDingFun(true); }), on);
  EXPECT_EQ(after([&] { tapButton(true); }), off);
  // Many changes at once end in one check of the last state.
  EXPECT_EQ(after([&] {
              layer.showContactusForm();
              layer.showSelectTableUI();
              layer.removeSearchTableUI();
              layer.clearPopPaneFun();
            }),
            off);
  // Notices that pass by lie on the layer and keep nobody off the lists.
  EXPECT_EQ(after([&] { layer.showMessage("hello"); }), off);
  EXPECT_EQ(after([&] { layer.showWheelMsg("1_Ann_5"); }), off);
  EXPECT_EQ(after([&] { layer.showSystemInfomationForm("wait"); }), on);
  EXPECT_EQ(after([&] { PublicCommonUICollection::removeCommonSystemMessage(); }), off);
  // A layer off the screen covers nothing; back on it, it does again, whatever changed meanwhile.
  layer.showContactusForm();
  EXPECT_EQ(after([&] { layer.removeFromParent(); }), off);
  EXPECT_EQ(after([&] { stage.root.add(layer); }), on);
  layer.removeFromParent();
  layer.clearPopPaneFun();
  EXPECT_EQ(after([&] { stage.root.add(layer); }), off);
}

TEST_F(PopPane, EntersATableWithoutAQuestion) {
  hear({"EnterGameRoom"});
  PublicCommonUICollection::setCommonAskFormInfo(
      "Sure?", {.eventName = "EnterGameRoom", .fields = {{"tableId", "12"}}});
  EXPECT_EQ(take(), QStringList{"EnterGameRoom"});
  EXPECT_EQ(layer.getEventInfoObject().fields["tableId"], "12");
  EXPECT_TRUE(layer.children().empty());
}

TEST_F(PopPane, PassesOnWhatThePlayerAnswers) {
  hear({"ExitGameEvent", "DelChengHaoEvent", "CancelDelChengHaoEvent"});
  PublicCommonUICollection::setCommonAskFormInfo("Leave?", {.eventName = "ExitGameEvent"});
  EXPECT_EQ(texts(layer), (QStringList{"Tips", "Leave?"}));
  tapButton();
  EXPECT_EQ(take(), QStringList{"ExitGameEvent"});
  PublicCommonUICollection::setCommonAskFormInfo(
      "Delete?", {.eventName = "DelChengHaoEvent", .closeEventName = "CancelDelChengHaoEvent"});
  tapButton();
  EXPECT_EQ(take(), (QStringList{"DelChengHaoEvent", "CancelDelChengHaoEvent"}));
  EXPECT_TRUE(layer.children().empty());

  struct : Notifier {
    void bless(const BenisonEvent& event) { answer = event.recordid + ' ' + event.benisonCount; }
    void goOn(const ContinueMatchEvent& event) { answer = event.optFlg; }
    QString answer;
  } owner;
  layer.listen(BenisonEvent::kType, &owner, &decltype(owner)::bless);
  layer.listen(ContinueMatchEvent::kType, &owner, &decltype(owner)::goOn);
  PublicCommonUICollection::setCommonAskFormInfo(
      "Bless?", {.eventName = BenisonEvent::kType, .fields = {{"songid", "7"}, {"benisonCount", "99"}}});
  tapButton();
  EXPECT_EQ(owner.answer, "7 99");
  PublicCommonUICollection::setCommonAskFormInfo(
      "Go on?", {.eventName = ContinueMatchEvent::kType, .fields = {{"optFlg", "1"}}});
  tapButton();
  EXPECT_EQ(owner.answer, "1");
}

TEST_F(PopPane, DialogsBeginAnewAndAnswer) {
  hear({"JoinGameByInputPwdEvent", "ClickConfirmSearchTableBtn", "ClickShengYinBtnEvent",
        "ClickJingYinBtnEvent"});
  const auto type = [this](const QString& text) {
    ASSERT_NE(stage.focus(), nullptr);
    QKeyEvent key(QEvent::KeyPress, 0, Qt::NoModifier, text);
    stage.focus()->key(key);
  };
  layer.showPasswdForm();
  tap({360, 510});
  type("secret");
  tapButton();
  EXPECT_EQ(take(), QStringList{"JoinGameByInputPwdEvent"});
  EXPECT_EQ(layer.getPasswdFormEventInfoObject().passwd, "secret");

  for (const char* number : {"12", "7"}) {
    layer.showSelectTableUI();
    EXPECT_EQ(layer.getSearchTableId(), "");
    tap({250, 305});
    type(number);
    tapButton();
    EXPECT_EQ(take(), QStringList{"ClickConfirmSearchTableBtn"});
    EXPECT_EQ(layer.getSearchTableId(), number);
    EXPECT_EQ(layer.children().size(), 1);  // until the table is found
  }
  layer.removeSearchTableUI();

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
  PublicCommonUICollection::setCommonPromptMessage("hello");
  EXPECT_EQ(texts(layer), (QStringList{"Tips", "hello"}));
}

TEST_F(PopPane, MessageFloatsByAndANewOneTakesItsPlace) {
  layer.showMessage("one");
  frames(11);
  const Sprite& message = *layer.children().front();
  EXPECT_EQ(message.alpha(), 1);
  EXPECT_EQ(message.y(), -20);
  clock.advance(1000);
  layer.showMessage("two");
  EXPECT_EQ(texts(layer), QStringList{"two"});
  EXPECT_EQ(message.alpha(), 0);
  frames(11);
  clock.advance(1900);
  EXPECT_EQ(message.alpha(), 1);
  clock.advance(200);
  frames(11);
  EXPECT_TRUE(layer.children().empty());
}

TEST_F(PopPane, PrizesFollowEachOther) {
  const std::pair<QString, QString> kLines[] = {
      {"1_Ann_1", "Congratulation “Ann” for winning “1Diamond”."},
      {"1_Ann_5", "Congratulation “Ann” for winning “5Diamonds”."},
      {"2_Bob_", "Congratulation “Bob” for winning “VIP”."},
      {"2_Bob_many", "Congratulation “Bob” for winning “manyVIPs”."},
      {"3", "Congratulation “” for winning “Set”."},
  };
  for (const auto& [prize, line] : kLines) {
    layer.showWheelMsg("4_nobody_1");  // is passed over
    layer.showWheelMsg(prize);
  }
  for (const auto& [prize, line] : kLines) {
    EXPECT_EQ(texts(layer), QStringList{line});
    frames(60);
  }
  EXPECT_TRUE(layer.children().empty());
  layer.showWheelMsg("4_nobody_1");
  EXPECT_TRUE(layer.children().empty());

  // What waited when the layer was emptied is forgotten.
  layer.showWheelMsg("1_Ann_1");
  layer.showWheelMsg("1_Ann_5");
  layer.clearPopPaneFun();
  frames(70);
  EXPECT_TRUE(layer.children().empty());
  layer.showWheelMsg("3_Cid_2");
  EXPECT_EQ(texts(layer), QStringList{"Congratulation “Cid” for winning “2Sets”."});
}

}  // namespace
