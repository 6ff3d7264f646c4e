// What stands behind a player's figure, around its box of 50 by 111 units, and moves softly.
#include <cmath>

#include "art/clips/Recipes.h"
#include "art/clips/Sketch.h"

using namespace palette;

namespace {

constexpr double kX = 25, kY = 58, kRadius = 60;
constexpr int kFrames = 96;

struct Backdrop {
  QColor top, low;
  void (*draw)(Sketch& scene);
  Path particle;
  QColor particleColor;
  double rise;  // how far the particles travel up, or down when negative
};

Path disc() { return oval(kX, kY, kRadius); }

void stars(Sketch& scene) {
  scene.glow(faded(kMoon, 0.6), 52, 26, 40).fill(kMoon, crescent(52, 26, 16));
  scene.fill(faded(kInk, 0.5), disc() & (polygon({{-40, 100},
                                                  {-22, 84},
                                                  {-8, 98},
                                                  {8, 80},
                                                  {26, 98},
                                                  {44, 82},
                                                  {60, 98},
                                                  {76, 86},
                                                  {90, 120},
                                                  {-40, 120}})));
}

void lanterns(Sketch& scene) {
  for (const auto& [x, y] : {std::pair(-14.0, 36.0), {64.0, 30.0}, {-4.0, 76.0}, {60.0, 72.0}})
    scene.glow(faded(kFlame, 0.7), x, y, 24)
        .fill(kRed, oval(x, y, 9, 7.5))
        .fill(kGold, box(x - 4, y - 9, 8, 3, 1) | box(x - 4, y + 6, 8, 3, 1) | box(x - 0.7, y + 9, 1.4, 8));
}

void meadow(Sketch& scene) {
  scene.fill(kLeaf, disc() & oval(25, 128, 90, 40));
  for (int i = 0; i < 12; ++i) {
    const double x = spread(i, -22, 72), y = spread(i * 5, 92, 106);
    scene.fill(i % 2 ? kRose : kWhite, around(oval(x, y - 3.4, 2, 2.8), 5, {x, y}))
        .fill(kYellow, oval(x, y, 1.7));
  }
}

void hearts(Sketch& scene) {
  scene.fill(faded(kWhite, 0.25), heart(25, 62, 104)).fill(faded(kWhite, 0.3), heart(25, 60, 74));
}

void castle(Sketch& scene) {
  scene.fill(kViolet,
             disc() & (box(-14, 66, 78, 60) | box(-22, 46, 18, 80) | box(54, 46, 18, 80) |
                       polygon({{-25, 47}, {-1, 47}, {-13, 22}}) | polygon({{51, 47}, {75, 47}, {63, 22}})));
  scene.fill(kLamp,
             box(-16, 54, 6, 10, 3) | box(60, 54, 6, 10, 3) | box(-5, 78, 6, 10, 3) | box(49, 78, 6, 10, 3));
}

void forest(Sketch& scene) {
  for (int i = 0; i < 7; ++i) {
    const double x = -30 + i * 18.5, top = 34 + i * 37 % 24;
    scene.fill(i % 2 ? kMoss : mixed(kMoss, kInk, 0.3),
               disc() & (polygon({{x - 15, 112}, {x + 15, 112}, {x, top + 20}}) |
                         polygon({{x - 12, 74}, {x + 12, 74}, {x, top}})));
  }
}

void sea(Sketch& scene) {
  for (int i = 0; i < 4; ++i)
    scene.fill(mixed(kSky, kBlue, i / 3.0), disc() & blob({{-50, 76.0 + i * 12},
                                                           {-26, 70.0 + i * 12},
                                                           {-4, 77.0 + i * 12},
                                                           {20, 70.0 + i * 12},
                                                           {46, 77.0 + i * 12},
                                                           {70, 70.0 + i * 12},
                                                           {100, 78.0 + i * 12},
                                                           {100, 150},
                                                           {-50, 150}}));
}

void fire(Sketch& scene) {
  for (int i = 0; i < 9; ++i)
    scene.fill(i % 2 ? kFlame : kGold,
               disc() & drop(-28 + i * 13.2, 100 - i % 2 * 8.0, 26, 58 + i * 29 % 30));
}

void winter(Sketch& scene) {
  scene.fill(kWhite,
             disc() & blob({{-50, 96}, {-16, 86}, {20, 94}, {56, 84}, {100, 94}, {100, 150}, {-50, 150}}));
  for (double x : {-14.0, 64.0})
    scene.fill(kMoss, polygon({{x - 11, 94}, {x + 11, 94}, {x, 56}}))
        .fill(kWhite, polygon({{x - 5, 74}, {x + 5, 74}, {x, 56}}));
}

void rainbow(Sketch& scene) {
  const QColor colors[] = {kRed, kFlame, kYellow, kLeaf, kSky, kViolet};
  for (int i = 0; i < 6; ++i) scene.fill(colors[i], disc() & arc(kX, 88, 54 - i * 5, -90, 180, 5.2));
  scene.fill(kWhite, disc() & (cloud(-14, 96, 50) | cloud(64, 96, 50)));
}

void treasure(Sketch& scene) {
  scene.fill(faded(kYellow, 0.35),
             disc() & around(polygon({{kX, kY}, {kX - 7, -10}, {kX + 7, -10}}), 12, {kX, kY}));
  for (int i = 0; i < 16; ++i)
    scene.fill(i % 2 ? kGold : kYellow, oval(-16 + i % 8 * 11.6, 106 - i / 8 * 5.0, 6, 3.4));
}

void wings(Sketch& scene) {
  const Path feather = leaf({20, 60}, {-32, 16}, 20) | leaf({20, 64}, {-34, 44}, 18) |
                       leaf({20, 68}, {-28, 72}, 16) | leaf({20, 72}, {-14, 92}, 13);
  scene.glow(faded(kMoon, 0.7), kX, 50, 60)
      .fill(kWhite, both(feather, kX))
      .fill(faded(kSky, 0.35), both(leaf({18, 62}, {-24, 26}, 8) | leaf({18, 66}, {-24, 48}, 7), kX));
}

const Backdrop kBackdrops[] = {
    {kNight, kDusk, stars, star(0, 0, 4, 4, 0.3), kMoon, 0},
    {kInk, kBark, lanterns, oval(0, 0, 1.4), kLamp, 60},
    {kSky, kMint, meadow, leaf({-3, 0}, {3, 0}, 3), kPink, -70},
    {kRose, kPink, hearts, heart(0, 0, 9), kRed, 70},
    {kDusk, kPink, castle, star(0, 0, 3, 4, 0.3), kMoon, 20},
    {kNight, kMoss, forest, oval(0, 0, 1.6), kYellow, 30},
    {kMoon, kSky, sea, ring(0, 0, 2.6, 1), kWhite, 60},
    {kInk, kRed, fire, oval(0, 0, 1.6), kYellow, 80},
    {kDusk, kMist, winter, star(0, 0, 3.4, 6, 0.4), kWhite, -80},
    {kSky, kWhite, rainbow, star(0, 0, 3.4), kYellow, 20},
    {kBark, kGold, treasure, star(0, 0, 4, 4, 0.3), kWhite, 30},
    {kDusk, kSky, wings, oval(0, 0, 1.6), kWhite, 50},
};

}  // namespace

ClipNode backdrop(int number) {
  if (number <= 0) return {};
  const Backdrop& backdrop = kBackdrops[(number - 1) % std::size(kBackdrops)];
  Sketch scene(kFrames);
  scene.fill(faded(kInk, 0.45), oval(kX, kY, kRadius + 2));
  for (int i = 0; i < 12; ++i)
    scene.fill(mixed(backdrop.top, backdrop.low, i / 11.0),
               disc() & box(-50, kY - kRadius + i * 10, 150, 130));
  backdrop.draw(scene);
  for (int i = 0; i < 9; ++i) {
    Sketch particle;
    particle.fill(backdrop.particleColor, backdrop.particle);
    const double x = spread(i, -18, 68),
                 y = (backdrop.rise < 0 ? 20 : 92) - std::abs(kX - x) * 0.4 * (backdrop.rise < 0 ? -1 : 1);
    const int start = int(spread(i * 5, 2, 44));
    const double drift = spread(i * 3, -8, 8);
    const bool rises = backdrop.rise != 0;
    scene.add("", particle, {.x = x, .y = rises ? y : spread(i * 7, 16, 84), .alpha = 0})
        .to(start, {.alpha = 0})
        .to(start + 12, {.x = drift * 0.3, .y = -backdrop.rise * 0.25, .rotation = 30})
        .to(start + 36, {.x = drift, .y = -backdrop.rise * 0.8, .rotation = 100}, QEasingCurve::Linear)
        .to(start + 48, {.x = drift, .y = -backdrop.rise, .rotation = 130, .alpha = 0}, QEasingCurve::Linear)
        .to(kFrames, {.alpha = 0});
  }
  Sketch asset;
  asset.add("MOV_Effect_Ani", scene);
  return asset;
}
