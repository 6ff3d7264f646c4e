// What lies over figures and tables for a while: marks of a fight, blessings, and fireworks.
#include <cmath>

#include "art/clips/Figure.h"
#include "art/clips/Recipes.h"

using namespace palette;
using namespace body;

namespace {

constexpr int kLoop = 48;
const QColor kHearts(0xf4, 0x5c, 0x84), kBruise(0x5a, 0x24, 0x7c);

// Stars go round an ellipse of 23 by 4.6 units about (25, 3), in eight steps of 6 frames, which
// fill the loop exactly. Angle 0 is the far side, behind the head.
Sketch stars(int count) {
  Sketch round(kLoop);
  for (int i = 0; i < count; ++i) {
    const double angle = i * 2 * M_PI / count;
    // The new variable already hides the shape function in its own initial value, hence the two
    // colons.
    auto star = round.add("", Sketch().solid(kYellow, ::star(0, 0, 3.4)),
                          {.x = 25 + 23 * std::sin(angle), .y = 3 - 4.6 * std::cos(angle)});
    for (int step = 1; step <= 8; ++step) {
      const double turned = angle + step * M_PI / 4;
      // Keys count from the star's first place, so that is subtracted. Of four stars the second
      // starts at (48, 3); two steps later its offset is (-23, 4.6), which puts it at (25, 7.6),
      // in front. The order changes with the side, to pass behind and before the head.
      star.to(step * 6,
              {.x = 23 * (std::sin(turned) - std::sin(angle)),
               .y = -4.6 * (std::cos(turned) - std::cos(angle)),
               .order = std::cos(turned) > 0 ? -1 : 1},
              QEasingCurve::Linear);
    }
  }
  return round;
}

// Daggers in the hair, black eyes, plasters and soot: more of them the longer it lasts.
Sketch headEffect(int level) {
  Sketch marks = stars(3 + level % 4), dagger;
  dagger.add("", gift(5, 1), {.x = -45, .y = -5});  // its tip at the origin
  // These are the points where the tips stick. As a dagger turns and shrinks about its tip, the
  // angle can be changed without moving the wound.
  const ClipNode::Key places[] = {{.x = 36, .y = 8, .rotation = 184},
                                  {.x = 13, .y = 9, .rotation = 96},
                                  {.x = 25, .y = 5, .rotation = 138}};
  for (int i = 0; i < std::min(level, 3); ++i) {
    ClipNode::Key place = places[i];
    place.scaleX = place.scaleY = 0.42;
    place.order = -2;  // below the stars
    marks.add("", dagger, place);
  }
  return marks;
}

Sketch eyeEffect(int level) {
  Sketch marks(kLoop);
  // The bruise darkens from 0.4 to 0.6 up to level 3. From level 2 on the other eye gets one too,
  // mirrored about the middle of the figure.
  const double deep = 0.3 + std::min(level, 3) * 0.1;
  for (int i = 0; i < (level > 1 ? 2 : 1); ++i) {
    const double x = i ? 2 * kMiddle - kEye.x() : kEye.x();
    marks.fill(faded(kBruise, deep), oval(x, 33, 8.2, 8) - oval(x, 32.6, 5, 5.2))
        .fill(faded(kBruise, deep * 0.8), brush({{x - 5, 40}, {x, 42}, {x + 5, 40}}, 1.2));
  }
  // The tear fades as it falls, jumps back to the eye while it is clear, and is full again at
  // frame 30.
  marks.add("", Sketch().outlined(drop(10, 41, 3.4, 5.6), 0.6).fill(kSky, drop(10, 41, 3.4, 5.6)), {})
      .to(24, {.y = 7, .alpha = 0})
      .to(25, {.alpha = 0})
      .to(30)
      .to(kLoop);
  return marks;
}

Sketch plaster(double x, double y, double degrees) {
  Sketch plaster;
  plaster.outline = 0.8;
  // Both pieces turn about the centre of the plaster, so x and y stay its place at any angle.
  plaster.solid(kBread, turned(box(x - 5.4, y - 2, 10.8, 4, 2), degrees, {x, y}))
      .fill(kCream, turned(box(x - 1.9, y - 1.7, 3.8, 3.4, 0.5), degrees, {x, y}));
  return plaster;
}

Sketch faceEffect(int level) {
  Sketch marks(kLoop);
  marks.add("", plaster(37.4, 41, -32));
  // Marks add up: a second plaster from level 2, scratches from level 3, and nothing new after
  // that.
  if (level > 1) marks.add("", plaster(25, 35.4, 4));
  if (level > 2)
    marks.fill(faded(kRed, 0.8), brush({{8.6, 37}, {11.6, 40}, {13.4, 44}}, 1.3) |
                                     brush({{11.4, 36.4}, {14, 39.6}, {15.4, 43}}, 1.2));
  marks.add("", Sketch().fill(kWhite, star(42.4, 36, 3, 4, 0.3)), {.alpha = 0})
      .to(14)
      .to(28, {.alpha = 0})
      .to(kLoop, {.alpha = 0});
  return marks;
}

// Holes with burnt edges, and smoke.
Sketch bodyEffect(int level) {
  Sketch marks(kLoop);
  const QPointF places[] = {{20.6, 61}, {29.4, 70}, {21.4, 75}};
  for (int i = 0; i < std::min(level, 3); ++i) {
    const auto [x, y] = places[i];
    marks.fill(faded(kInk, 0.3), oval(x, y, 4.6, 3.8))
        .fill(kInk, star(x, y, 3, 7, 0.62))
        .fill(kFlame, star(x, y, 1.9, 7, 0.62) - star(x, y, 1.4, 7, 0.62));
  }
  // One puff more than there are holes, two to four. Each fades out on its way up and returns
  // unseen. The last key lies 8 frames past the loop and so lengthens the clip.
  for (int i = 0; i < 1 + std::min(level, 3); ++i)
    marks
        .add("", Sketch().fill(faded(kStone, 0.7), cloud(0, 0, 9)),
             {.x = spread(i, 14, 38), .y = 58, .alpha = 0})
        .to(4 + i * 9)
        .to(24 + i * 6, {.x = 3, .y = -24, .scaleX = 1.7, .scaleY = 1.7, .alpha = 0}, QEasingCurve::Linear)
        .to(kLoop + 8, {.alpha = 0});
  return marks;
}

// The level makes no difference, but the parameter is needed to fit the table of effects.
Sketch invincible(int) {
  Sketch bubble(kLoop);
  const Path sphere = oval(25, 56, 46, 62);
  // The rings all reach the outer edge and differ in how far they go in. So the colours add up at
  // the rim, where all four overlap, and end 17 units inside it.
  for (double depth : {17.0, 11.0, 6.0, 2.4})  // golden at the edge, clear in the middle
    bubble.fill(faded(kYellow, 0.4 / std::sqrt(depth)), sphere - oval(25, 56, 46 - depth, 62 - depth));
  bubble.fill(kMoon, sphere - oval(25, 56, 44.9, 60.9))
      .fill(faded(kWhite, 0.7),
            brush({{-9, 36}, {-3, 21}, {9, 10}}, 4.6, 0.6, 0.6) | oval(14.6, 6.6, 2.2, 1.7));
  for (int i = 0; i < 5; ++i)
    bubble
        .add("", Sketch().glow(kLamp, 0, 0, 9).fill(kWhite, star(0, 0, 5, 4, 0.3)),
             {.x = spread(i, -14, 64), .y = spread(i * 3, 8, 104), .scaleX = 0.1, .scaleY = 0.1})
        .to(4 + i * 7)
        .to(12 + i * 7, {.scaleX = 10, .scaleY = 10, .rotation = 45})
        .to(20 + i * 7, {.rotation = 90})
        .to(kLoop + 8, {.rotation = 90});
  return bubble;
}

Sketch lovers(int) {
  Sketch hearts(kLoop);
  // Each heart starts 4 frames after the last, grows from 0.3 to 0.3 * 3.4 = 1.02 of its size
  // while it rises, and is clear again at y = 0. The seventh gets there at frame 48.
  for (int i = 0; i < 7; ++i)
    hearts
        .add("", Sketch().solid(i % 2 ? kHearts : kPink, heart(0, 0, 11)),
             {.x = spread(i, -14, 64), .y = 96, .scaleX = 0.3, .scaleY = 0.3, .alpha = 0})
        .to(2 + i * 4)
        .to(20 + i * 4, {.x = spread(i * 3, -9, 9), .y = -80, .scaleX = 3.4, .scaleY = 3.4})
        .to(24 + i * 4, {.y = -96, .scaleX = 2, .scaleY = 2, .alpha = 0})
        .to(kLoop + 6, {.alpha = 0});
  return hearts;
}

// An effect with a clip name belongs to one part of the body, and its joint says where that hangs.
// A null name means that it covers the whole figure, and then the joint is not used.
struct Effect {
  const char *type, *clip;
  Sketch (*draw)(int level);
  QPointF joint;
  std::pair<int, int> icon;  // the present that it comes from
};

// Types have to end in Effect, since dressedFigure() tells effects from clothes by that ending.
const Effect kEffects[] = {{"HeadEffect", "HeadEffect", headEffect, kNeck, {5, 1}},
                           {"EyeEffect", "EyeEffect", eyeEffect, kNeck, {5, 3}},
                           {"FaceEffect", "FaceEffect", faceEffect, kNeck, {5, 4}},
                           {"BodyEffect", "BodyEffect", bodyEffect, kHips, {5, 2}},
                           {"WudiEffect", nullptr, invincible, {}, {3, 1}},
                           {"LoverEffect", nullptr, lovers, {}, {7, 34}}};

// ---- Fireworks over the whole table, 720 by 1020 units.

struct Show {
  int gift;
  Path figure;
  std::vector<QColor> colors;
};

std::vector<Show> shows() {
  const Path skull = (oval(0, -3, 12, 11) | box(-6.5, 4, 13, 10, 2)) - oval(-5, -3, 3.2) - oval(5, -3, 3.2) -
                     polygon({{0, 2}, {-1.6, 5}, {1.6, 5}});
  const Path rings = ring(-6, 2, 9, 3) | ring(6, 2, 9, 3);
  return {{10, skull, {kMint, kViolet, kWhite}},
          {11, arc(0, 6, 12, -90, 180, 5), {kRose, kYellow, kMint, kSky}},
          {12, star(0, 0, 14), {kYellow, kLeaf, kFlame}},
          {13, around(polygon({{0, -15}, {4, -3}, {-4, -3}}), 7, {0, 0}), {kRed, kFlame, kLamp}},
          {14, heart(0, 0, 28), {kHearts, kPink, kRed}},
          {60, rings, {kGold, kPink, kWhite}}};
}

// The rocket starts at y = 1040, below the table, and offsets bring it exactly to the given point:
// 1040 + (y - 1040). It disappears a frame after the burst begins, so no gap shows between them.
// The whole takes 55 frames from its start.
void firework(Sketch& sky, int start, QPointF at, const QColor& color, double size) {
  sky.add("", Sketch().glow(kLamp, 0, 0, 16).fill(kMoon, drop(0, 0, 5, 20)),
          {.x = at.x() + 30, .y = 1040, .visible = false})
      .to(start)
      .to(start + 18, {.x = -30, .y = at.y() - 1040}, QEasingCurve::OutCubic)
      .hide(start + 19);
  const int burst = start + 18;
  sky.add("", Sketch().glow(color, 0, 0, size * 1.5), {.x = at.x(), .y = at.y(), .visible = false})
      .to(burst)
      .to(burst + 30, {.scaleX = 1.4, .scaleY = 1.4, .alpha = 0})
      .hide(burst + 31);
  for (int ringNumber = 1; ringNumber <= 3; ++ringNumber) {
    Sketch sparks;
    // Rings of 12, 15 and 18 sparks, each turned 11 degrees further than the last, so that their
    // sparks do not line up.
    for (int i = 0; i < 9 + ringNumber * 3; ++i)
      sparks.fill(mixed(color, kWhite, ringNumber * 0.2),
                  turned(drop(0, -40, 5, 17), i * 360.0 / (9 + ringNumber * 3) + ringNumber * 11));
    // Sparks are drawn 40 units from the centre, so dividing by 40 makes size a length on the
    // table. For size 120 the rings open to 90, 126 and 162 units, then widen by 16 percent more
    // as they sink and fade.
    const double wide = size / 40 * (0.45 + ringNumber * 0.3);
    sky.add("", sparks, {.x = at.x(), .y = at.y(), .scaleX = 0.1, .scaleY = 0.1, .visible = false})
        .to(burst)
        .to(burst + 14, {.scaleX = wide * 10, .scaleY = wide * 10}, QEasingCurve::OutCubic)
        .to(burst + 36, {.y = 46, .scaleX = wide * 11.6, .scaleY = wide * 11.6, .alpha = 0},
            QEasingCurve::InQuad)
        .hide(burst + 37);
  }
}

Sketch scene(const Show& show) {
  Sketch sky;
  // Rockets start 13 frames apart. The seventh starts at 80 and its last sparks go at 135, after
  // the sign has left.
  for (int i = 0; i < 7; ++i)
    firework(sky, 2 + i * 13, {spread(i, 90, 630), spread(i * 3, 120, 480)},
             show.colors[i % show.colors.size()], spread(i * 5, 90, 160));
  Sketch sign;
  // The sign is enlarged 0.5 * 24 = 12 times, and its outline with it, so the line is drawn thin
  // here.
  sign.outline = 0.6;
  sign.glow(show.colors[0], 0, 0, 34).solid(show.colors[0], show.figure);
  sky.add("", sign, {.x = 360, .y = 430, .scaleX = 0.5, .scaleY = 0.5, .visible = false})
      .to(60)
      .to(78, {.scaleX = 24, .scaleY = 24}, QEasingCurve::OutBack)
      .to(104, {.scaleX = 25, .scaleY = 25})
      .to(124, {.y = -40, .scaleX = 28, .scaleY = 28, .alpha = 0})
      .hide(125);
  // Leaves a few frames of empty sky at the end, and takes the longer length if later keys need
  // it. The last frame is set too, which the looping effects leave alone.
  sky.frames = sky.lastFrame = std::max(sky.frames, 146);
  return sky;
}

// ---- What a present leaves on a seat, over the figure's box.

Sketch rain(const Path& piece, const QColor& color, const QColor& light, bool rises) {
  // The clip gets its length from its keys. The last piece is hidden at frame 57, so the glow,
  // which ends at 60, decides. Rising pieces go from 112 to 2 and spin, falling ones from -18 to
  // 94 without turning.
  Sketch drops;
  drops.add("", Sketch().glow(light, 0, 0, 60), {.x = 25, .y = 58, .alpha = 0})
      .to(12)
      .to(44)
      .to(60, {.alpha = 0});
  for (int i = 0; i < 16; ++i)
    drops
        .add("", Sketch().solid(color, piece),
             {.x = spread(i, -14, 64), .y = rises ? 112.0 : -18.0, .visible = false})
        .to(2 + i * 2)
        .to(26 + i * 2,
            {.x = spread(i * 3, -8, 8), .y = rises ? -110.0 : 112.0, .rotation = rises ? 160.0 : 0.0},
            QEasingCurve::Linear)
        .hide(27 + i * 2);
  drops.lastFrame = drops.frames;
  return drops;
}

Sketch cupid() {
  // Any level will do here, as lovers() ignores it. The arrow ends on loop.frames, not on kLoop,
  // because the hearts' keys run past it and both must close together.
  Sketch loop = lovers(0);
  Sketch arrow;
  arrow.add("", gift(7, 34), {.x = -14, .y = -14, .scaleX = 0.56, .scaleY = 0.56});
  loop.add("", arrow, {.x = 25, .y = -12}).to(24, {.y = -5, .rotation = 8}).to(loop.frames);
  return loop;
}

// Puts the clip under the name by which dressedFigure() finds the body of a figure.
Sketch asAvatar(Sketch clip) {
  Sketch asset;
  asset.add("MOV_Avatar", clip);
  return asset;
}

}  // namespace

// An unknown type or a level of 0 or less gives an empty node. Effects are drawn in the units of
// the whole figure; those for one part are then counted from its joint, and named as the table in
// Dressing.cpp expects.
ClipNode figureEffect(const QString& type, int level) {
  for (const Effect& effect : kEffects) {
    if (type != effect.type || level <= 0) continue;
    Sketch part, asset;
    part.add("MOV_Effect_Ani", effect.draw(level));
    if (!effect.clip) return part;  // lies over the whole figure
    asset.add(effect.clip, part.from(effect.joint));
    return asset;
  }
  return {};
}

ClipNode effectIcon(const QString& type, int level) {
  for (const Effect& effect : kEffects) {
    if (type != effect.type || level <= 0) continue;
    Sketch icon;
    icon.solid(kNight, box(2, 2, 63, 63, 14)).glow(faded(kLamp, 0.7), 33, 32, 30);
    icon.add("", gift(effect.icon.first, effect.icon.second),
             {.x = 11, .y = 8, .scaleX = 0.9, .scaleY = 0.9});
    // Shows the level as up to three stars, centred under the picture at 33.5: two stand at 26.5
    // and 40.5, three at 19.5, 33.5 and 47.5.
    for (int i = 0; i < std::min(level, 3); ++i)
      icon.solid(kGold, star(33.5 + (i - (std::min(level, 3) - 1) / 2.0) * 14, 57, 6));
    return icon;
  }
  return {};
}

// The shows are built anew on each call, and a present without one gives an empty node.
ClipNode fireworks(int giftId) {
  for (const Show& show : shows())
    if (show.gift == giftId) return asAvatar(scene(show));
  return {};
}

// Names are compared whole, so 15 without its ending has no effect. Whatever is not listed gives
// an empty sketch.
ClipNode propEffect(const QString& name) {
  if (name == "15_1") return asAvatar(rain(drop(0, 0, 7, 11), kSky, kMint, false));
  if (name == "15_0") return asAvatar(rain(star(0, 0, 5), kYellow, kFlame, false));
  if (name == "67") return asAvatar(rain(heart(0, 0, 10), kHearts, kRose, true));
  return name == "61" ? asAvatar(cupid()) : Sketch();
}
