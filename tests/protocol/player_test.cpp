/*
 * Checks how a player's figure string is read, put in order and worn down by time, on a clock that
 * moves by hand. The fixture counts figure-change events, so a test can compare both the string
 * and the count after a step. Losing an effect or lowering its grade is expected to raise an
 * event; minutes merely running down are not.
 */
#include "rules/entity/UserEntity.h"
#include "testing.h"

namespace {
constexpr int kMinute = 60'000;

struct PlayerTest : testing::Test, Notifier {
  PlayerTest() {
    player.listen(UserEntity::kFigureChangeEvent, this, [this] { ++changes; });
  }
  Clock::ByHand clock;
  UserEntity player;
  int changes = 0;
};
}  // namespace

TEST_F(PlayerTest, EffectsFadeByTheMinute) {
  player.setUserFigureByStr("HeadEffect_9_181,Face_7_2,EyeEffect_9_0");
  EXPECT_EQ(player.getUserFigureStr(), "Face_7_2,HeadEffect_3_181,EyeEffect_9_0,");
  // The middle number follows the minutes left: 121 gives 3, 120 gives 2, 60 gives 1. The first
  // minute already counts a change because the spent EyeEffect goes.
  const struct {
    int minutes, changes;
    QString figure;
  } course[] = {{1, 1, "Face_7_2,HeadEffect_3_180,"},
                {59, 1, "Face_7_2,HeadEffect_3_121,"},
                {1, 2, "Face_7_2,HeadEffect_2_120,"},
                {60, 3, "Face_7_2,HeadEffect_1_60,"},
                {59, 3, "Face_7_2,HeadEffect_1_1,"},
                {1, 4, "Face_7_2,"},
                {500, 4, "Face_7_2,"}};
  for (const auto& [minutes, changed, figure] : course) {
    clock.advance(minutes * kMinute);
    EXPECT_EQ(player.getUserFigureStr(), figure);
    EXPECT_EQ(changes, changed);
  }
}

TEST_F(PlayerTest, TellsOfANewFigureOnlyWhenAsked) {
  player.setUserFigureByStr("Face_1_2,suitid_5");
  EXPECT_EQ(player.getSuitId(), 5);
  EXPECT_EQ(changes, 0);
  player.setUserFigureByStr("Face_1_2,", true);
  EXPECT_EQ(changes, 0);
  player.setUserFigureByStr("Face_1_3,suitid_-1", true);
  EXPECT_EQ(changes, 1);
  EXPECT_EQ(player.getSuitId(), 5);
  // Taking a minute from the smallest int would overflow; this effect has to end like a spent one.
  player.setUserFigureByStr("BodyEffect_1_-2147483648,HeadEffect_1_2");
  clock.advance(2 * kMinute);
  EXPECT_EQ(player.getUserFigureStr(), "");
}
