/*
 * Sets a pet's id and motion on a stage and checks what gets loaded, drawn and reported as ended.
 * The tests start a motion through isPlaying() and then move the clock by hand, so frames and
 * reports can be checked at known times. The last test also fills the shared table that gives a
 * pet its kind, which decides the clip asked for.
 */
#include "Figures.h"
#include "platform/core/ClassRegistry.h"
#include "rules/SaveData.h"
#include "rules/util/DataSetReceiver.h"

namespace {

struct Pets : Figures {
  Pets() { stage.root.add(pet); }
  // Counts as playing only if this very call raised pet.loaded. Layers left from an earlier motion
  // do not make it true.
  bool isPlaying(int id, int motion) {
    const int before = pet.loaded;
    pet.setPetInfo(cdn, id, 0);
    act(pet, motion);
    return pet.loaded > before;
  }
  Pet pet;
};

TEST_F(Pets, FlyOffOnARocketAndStayInStepWithIt) {
  ASSERT_TRUE(isPlaying(2, 10));
  const auto slot = pet.motion()->child("MOV_Pet_Rocket");
  Clip* rocket = dynamic_cast<Clip*>(slot->children().at(0));
  clock.advance(500);
  // About 12 frames in 500 ms is some 24 a second.
  EXPECT_NEAR(pet.motion()->frame(), 12, 1);
  EXPECT_EQ(rocket->frame(), pet.motion()->frame());
  EXPECT_EQ(pet.getPetId(), 2);
  EXPECT_EQ(pet.getMotionNumber(), 10);
  ASSERT_TRUE(isPlaying(2, 1));
  // Looked up again, since slot belongs to the motion before.
  EXPECT_TRUE(pet.motion()->child("MOV_Pet_Rocket")->children().empty());
}

TEST_F(Pets, LeaveAtOnceAndQuietly) {
  ASSERT_TRUE(isPlaying(2, 1));
  pet.ended.clear();
  pet.setPetInfo(cdn, 0, 0);
  pet.playActionByMotionNumber();
  EXPECT_TRUE(pet.layers().empty());
  EXPECT_EQ(pet.getPetId(), 0);
  settle();
  clock.advance(1000);
  EXPECT_TRUE(pet.ended.empty());
}

TEST_F(Pets, TakeAColorAndGiveItBack) {
  const auto color = [&] { return stage.picture().pixelColor(224, 224).rgb(); };
  pet.moveTo(200, 200);
  ASSERT_TRUE(isPlaying(2, 1));
  const QRgb own = color();
  pet.changeChoseColor(0);
  pet.changeChoseColor(111);
  EXPECT_EQ(color(), own);
  pet.changeChoseColor(75);
  EXPECT_NE(color(), own);
  ASSERT_TRUE(isPlaying(2, 1));
  EXPECT_EQ(color(), own) << "the colour of the pet itself";
}

TEST_F(Pets, MoveByTheirKind) {
  ASSERT_TRUE(isPlaying(50, 1));
  const auto stands = pet.layers();
  pet.ended.clear();
  pet.setPetInfo(cdn, 1, 0);  // an egg has no kind
  pet.playActionByMotionNumber(3);
  EXPECT_TRUE(pet.ended.empty()) << "not inside the call";
  // Advancing by nothing still runs what is due, so the report comes from the clock.
  clock.advance(0);
  EXPECT_EQ(pet.ended, QList<int>{3});
  EXPECT_FALSE(isPlaying(2, 0));
  EXPECT_EQ(pet.layers(), stands);

  auto* table = ClassRegistry::classWide<DataSetReceiver>("com.vzk.application.mirbkillgamepetfigure.Main");
  const auto row = [](const char* id, const char* type) {
    return QVariantMap{{"id", id}, {"figuretype", type}};
  };
  // Id 2 has three rows: the one without a type does not count, and 4 wins over the later 1, hence
  // 4_1.clip. The x is no usable type, and 50 has no row here, so neither plays.
  table->updateInfo("petInfo", {QVariantMap{{"id", "2"}}, row("2", "4"), row("2", "1"), row("3", "x")});
  SaveData::recentResources.clear();  // the first one was of this kind too
  noteRequests("PetFigureRes/mc/4_1.clip");
  EXPECT_TRUE(isPlaying(2, 1));
  EXPECT_TRUE(hasRequest());
  EXPECT_FALSE(isPlaying(3, 1));
  EXPECT_FALSE(isPlaying(50, 1));
}

}  // namespace
