// What stands behind a player's figure, around its box of 50 by 111 units: a scene of art/carried/people.tsv,
// and small things that drift before it.
#include <cmath>

#include "art/clips/Recipes.h"
#include "art/clips/ShapeTable.h"

using namespace palette;

namespace {

constexpr double kMiddle = 25;
constexpr int kFrames = 96;

struct Drift {
  Path piece;
  QColor color;
  double rise;  // how far the pieces travel up, or down when negative
};

// Order matters here: index n goes with the scene named n + 1 in the people table, so an entry put
// in the middle would pair the scenes after it with the wrong pieces.
const Drift kDrifts[] = {
    {star(0, 0, 4, 4, 0.3), kMoon, 0},      {oval(0, 0, 1.4), kLamp, 60},
    {leaf({-3, 0}, {3, 0}, 3), kPink, -70}, {heart(0, 0, 9), kRed, 70},
    {star(0, 0, 3, 4, 0.3), kMoon, 20},     {oval(0, 0, 1.6), kYellow, 30},
    {ring(0, 0, 2.6, 1), kWhite, 60},       {oval(0, 0, 1.6), kYellow, 80},
    {star(0, 0, 3.4, 6, 0.4), kWhite, -80}, {star(0, 0, 3.4), kYellow, 20},
    {star(0, 0, 4, 4, 0.3), kWhite, 30},    {star(0, 0, 3, 4, 0.3), kMoon, -60},
};

}  // namespace

// Zero and below give an empty node. Higher numbers wrap round the table: 13 gives index 0, and so
// scene 1 again.
ClipNode backdrop(int number) {
  if (number <= 0) return {};
  const size_t shown = (number - 1) % std::size(kDrifts);
  const auto& [piece, color, rise] = kDrifts[shown];
  Sketch scene(kFrames);
  scene.add("", ShapeTable::of("people").sketch("Backdrop", QString::number(shown + 1)));
  for (int i = 0; i < 9; ++i) {
    Sketch particle;
    particle.fill(color, piece);
    // Rising pieces begin low and sinking ones high, along an arch: at x = 65 a rising piece
    // starts at 92 - 40 * 0.4 = 76.
    const double x = spread(i, -18, 68),
                 y = (rise < 0 ? 20 : 92) - std::abs(kMiddle - x) * 0.4 * (rise < 0 ? -1 : 1);
    const int start = int(spread(i * 5, 2, 44));
    const double drift = spread(i * 3, -8, 8);
    const bool rises = rise != 0;
    // Keys count from the starting place: a rise of 60 is 15, then 48, then 60 units up. With
    // starts up to 44 the fade ends by frame 92, and the piece returns unseen before the loop
    // closes.
    scene.add("", particle, {.x = x, .y = rises ? y : spread(i * 7, 16, 84), .alpha = 0})
        .to(start, {.alpha = 0})
        .to(start + 12, {.x = drift * 0.3, .y = -rise * 0.25, .rotation = 30})
        .to(start + 36, {.x = drift, .y = -rise * 0.8, .rotation = 100}, QEasingCurve::Linear)
        .to(start + 48, {.x = drift, .y = -rise, .rotation = 130, .alpha = 0}, QEasingCurve::Linear)
        .to(kFrames, {.alpha = 0});
  }
  Sketch asset;
  asset.add("MOV_Effect_Ani", scene);
  return asset;
}
