/*
 * Checks how the figure view shares out a figure string among person, pet and backdrop, and when
 * it reports back. Two recording renderers, registered through EntryClass, write their orders to
 * one common list. The person is loaded at once, while the pet's callback is put aside until a
 * test lets it arrive. One test runs without renderers and one with a backdrop clip saved
 * beforehand.
 */
#include "Screenshot.h"
#include "SigningKey.h"
#include "platform/core/ClassRegistry.h"
#include "platform/view/Shape.h"
#include "rules/ApplicationConst.h"
#include "rules/SaveData.h"
#include "rules/util/KillGameConst.h"
#include "testing.h"
#include "widgets/RenWuXingXiangUI.h"

namespace {

// Both renderers write here in the order they are called; the fixture's destructor empties it so
// that the next test starts with nothing.
QStringList asked;
// Set when the pet is told to play a motion. Before that it is empty, and calling it would throw
// std::bad_function_call.
std::function<void()> petArrives;

struct SamplePeople : PeopleRenderer {
  FigureCallbacks callbacks;
  Shape body{50, 111, Qt::white};

  void initRenWuPane(const FigureCallbacks& given) override { callbacks = given; }
  void setRenWuInfoByStr(const QString&, const QString& figure) override { asked << figure; }
  void setRoleNumber(int) override {}
  void setMagicNumber(int) override {}
  void setGiftPic(Sprite*) override {}
  void setSkillPic(Sprite*) override {}
  void clear() override {}
  // Loading ends inside this call, so the view must cope with being called back before its own
  // order has returned.
  void playActionByMotionNumber(int motion, int) override {
    asked << QString("motion %1").arg(motion);
    callbacks.loaded();
  }
  void dealShowRenWu() override { add(body); }
  void changeChoseColor(const QString&, int) override {}
};

struct SamplePet : PetRenderer {
  FigureCallbacks callbacks;
  Shape body{20, 20, Qt::white};

  void initRenWuPane(const FigureCallbacks& given) override { callbacks = given; }
  void setPetInfo(const QString&, int petId, int colorId) override {
    asked << QString("pet %1 %2").arg(petId).arg(colorId);
  }
  void playActionByMotionNumber(int, int) override { petArrives = callbacks.loaded; }
  void clear() override {}
  void setItemPic(Sprite*) override {}
  void dealShowFigure() override { add(body); }
  void changeChoseColor(int) override {}
  int getPetId() const override { return 0; }
  int getMotionNumber() const override { return 0; }
};

struct FigureView : testing::Test {
  Clock::ByHand clock;
  Stage stage{{200, 200}};
  Notifier listener;

  ~FigureView() override { asked.clear(); }
};

TEST_F(FigureView, WithoutRenderersShowsItsPlaceholderAndEndsItsMotions) {
  QList<int> ended;
  RenWuXingXiangUI view({.loaded = [] {}, .motionPlayed = [&](int motion) { ended += motion; }});
  view.moveTo(70, 40);
  stage.root.add(view);
  view.setRenWuInfoByStr("http://127.0.0.1:1", "Face_1_0,Pet_3_1,", 401);
  EXPECT_TRUE(ended.empty()) << "not inside the call";
  // The end of a motion is put off to the clock, and even an advance by 0 lets it come.
  clock.advance(0);
  EXPECT_EQ(ended, QList<int>{401});
  view.showDefaultRenWu(KillGameConst::RENWU_XINGXIANG_STATIC_WAITING);
  screenshot(stage, "figure_waiting");
  EXPECT_GT(view.width(), 0);
}

TEST_F(FigureView, KeepsItsBackdropFromMotionToMotion) {
  ApplicationConst::RUN_MOBILE_OS = "Android";
  const QString name = "MirbKillRenWuRes/res/beijing/5.clip";
  const ClipNode effect{.name = "MOV_Effect_Ani", .frames = 48};
  SaveData::saveKillGameResource(name, ClipFile::write({.nodes = {effect}}, SIGNING_KEY));
  RenWuXingXiangUI view({.loaded = [] {}});
  // The backdrop is looked up once, so this relies on the view keeping the same first child. One
  // that is not loaded counts as frame 0.
  const auto frame = [&, backdrop = dynamic_cast<ResourceUI*>(view.children().front())] {
    return backdrop->isLoaded() ? backdrop->clip()->child("MOV_Effect_Ani")->frame() : 0;
  };
  view.setRenWuInfoByStr("", "Face_1_0,beijing_5_0,beijing_7_0,");
  clock.advance(500);
  const int before = frame();
  EXPECT_GT(before, 1);
  view.setRenWuInfoByStr("", "beijing_5_0,", 8001);
  // A string that names no backdrop leaves the present one running; the number -1 below takes it
  // away.
  view.setRenWuInfoByStr("", "");
  EXPECT_EQ(frame(), before) << "its effect goes on";
  view.setRenWuInfoByStr("", "beijing_-1,");
  EXPECT_EQ(frame(), 0);
  // What was saved outlives the view, and later tests would find it.
  SaveData::clearKillGameResource(name);
}

TEST_F(FigureView, ReadsThePetAndAnswersLongPresses) {
  const EntryClass<SamplePeople> people("com.vzk.application.mirbkillrw.Main");
  const EntryClass<SamplePet> pets("com.vzk.application.mirbkillgamepetfigure.Main");
  // The callback reaches the view through this pointer, which is null until the view is built, so
  // loaded must not come from within the constructor.
  RenWuXingXiangUI* shown = nullptr;
  RenWuXingXiangUI view({.loaded = [&] {
    shown->removeAllPic();
    shown->showLoadRenWu();
  }});
  shown = &view;
  view.moveTo(70, 40);
  stage.root.add(view);
  view.setRenWuInfoByStr("", "Face_1_0,Pet_12,Pet_5_5,", 8001);
  // The first pet counts, and a missing colour is 0: "Pet_12,Pet_5_5," asks for pet 12 in colour
  // 0.
  EXPECT_EQ(asked, (QStringList{"Face_1_0,Pet_12,Pet_5_5,", "motion 8001", "pet 12 0"}));
  // Lets the pet arrive, then looks whether anything was put into the view's second child.
  const auto isPetShown = [&] {
    petArrives();
    return !view.children().at(1)->children().empty();
  };
  EXPECT_TRUE(isPetShown());
  // The same one in the same colour stays while its owner moves.
  const std::pair<const char*, const char*> motions[] = {
      {"Pet_12,Face_1_0,", ""}, {"Pet_12_7,", "pet 12 7"}, {"Pet_12_7,", ""}, {"Pet_13_7,", "pet 13 7"}};
  // An empty expectation means that the pet was not asked for again. "Pet_12_7," after pet 12 in
  // colour 0 is a new colour and asks for "pet 12 7"; the same string once more asks for nothing.
  for (const auto& [figure, pet] : motions) {
    asked.clear();
    view.setRenWuInfoByStr("", figure, 301);
    EXPECT_EQ(asked.filter("pet ").join(' '), pet) << figure;
    EXPECT_TRUE(isPetShown());
  }
  asked.clear();
  // A pet without a number is not asked for, nor is pet 12 once petShowFlag is off.
  view.setRenWuInfoByStr("", "Pet__3,");
  view.petShowFlag = false;
  view.setRenWuInfoByStr("", "Pet_12,");
  EXPECT_FALSE(asked.join(' ').contains("pet "));
  EXPECT_FALSE(isPetShown()) << "it comes too late";

  int events = 0;
  view.listen("ShowPersonalInfoDiaEvent", &listener, [&] { ++events; });
  // The 1000 after the finger is up would let a late event be counted too. The exchange returns
  // the count and sets it back to 0 for the next press.
  const auto pressFor = [&](int time) {
    stage.fingerDown(0, {95, 90});
    clock.advance(time);
    stage.fingerUp(0, {95, 90}, false);
    clock.advance(1000);
    return std::exchange(events, 0);
  };
  EXPECT_EQ(pressFor(2000), 0);  // nobody asked for it
  view.eventFlag = true;
  // 499 is too short and 2000 is long enough, and such a press gives one event however long it
  // lasts beyond the limit.
  EXPECT_EQ(pressFor(499), 0);
  EXPECT_EQ(pressFor(2000), 1);
}

}  // namespace
