// What moves on the screens around the pet lobby: adventures, colours and the card.
#include "art/clips/AdventureMap.h"
#include "art/clips/Sketch.h"
#include "platform/view/Clip.h"

using namespace palette;

namespace {

// A garden at night, seen through a window that opens; the player stands in it with a pet. It points down at
// the finger that holds it open.
ClipNode figureSample() {
  // The window's tail starts at y -26 although the frame ends at -22, so the two shapes overlap by
  // 4 and their union has no gap. The room is inset by 9 on every side, which leaves a rim of that
  // width in the lamp's colour.
  constexpr int kOpen = 6;
  const Path frame = box(-150, -356, 300, 334, 28) | polygon({{-20, -26}, {20, -26}, {0, 0}});
  const Path room = box(-141, -347, 282, 316, 22);
  Sketch scene(kOpen, kOpen);
  scene.solid(kLamp, frame).fill(kNight, room);
  // A smaller circle in the colour of the night, 10 to the left and 6 up, covers most of the moon
  // and leaves a crescent.
  scene.fill(kMoon, oval(86, -296, 24)).fill(kNight, oval(76, -302, 21));
  // Both hills are wider than the room; cut with it, they can't spill over the rim.
  scene.fill(kDusk, room & oval(-70, -90, 150, 60)).fill(kMoss, room & oval(40, -44, 220, 62));

  // Glow and stars are a sketch of their own so that they can grow and fade in over the six frames
  // while window and garden stand still.
  Sketch light;
  light.glow(faded(kLamp, 0.6), 0, -180, 138).fill(faded(kMoon, 0.35), oval(0, -62, 92, 15));
  for (int i = 0; i < 9; ++i) {
    // Position and size each take another multiple of i. With the same one they would rise and
    // fall together and put the stars in a line.
    const double x = spread(i * 7, -124, 124), y = spread(i * 11, -330, -140);
    light.fill(faded(kMoon, 0.9), star(x, y, spread(i * 3, 4, 8), 4, 0.28));
  }
  scene.add("", light, {.scaleX = 0.9, .scaleY = 0.9, .alpha = 0})
      .to(kOpen, {.scaleX = 1.11, .scaleY = 1.11, .alpha = 1});
  // Nothing is drawn in this node; it brings only a name and a place.
  scene.add("PT_Avatar", Sketch(), {.x = -38, .y = -231}).to(kOpen);
  return scene;
}

// Little stars run around the place on the map that a finger points at.
ClipNode mapSelection() {
  // The number of stars has to be even: large yellow and small pale ones alternate, and an odd
  // count would put two alike side by side where the ring closes.
  constexpr int kFrames = 48, kStars = 10;
  Sketch ring;
  // The transparent disc reaches 124 from the middle and so encloses the stars, whose tips end at
  // 106 + 14 = 120.
  ring.fill(faded(kInk, 0), oval(0, 0, 124, 124)).glow(faded(kLamp, 0.4), 0, 0, 120);
  for (int i = 0; i < kStars; ++i) {
    // The star is moved out first and then turned about the middle. The other way round it would
    // only spin in place, and all ten would lie on top of each other.
    const Path one = moved(star(0, 0, i % 2 ? 9 : 14), 0, -106);
    ring.solid(i % 2 ? kMoon : kYellow, turned(one, i * 360.0 / kStars));
  }
  Sketch scene(kFrames);
  // With ten stars the ring turns 36 degrees by frame 24 and 72 by frame 48. That is two places,
  // so each star ends where one of its own size and colour began, and the clip can start over
  // without a jump; one place would swap large and small. Linear curves keep the speed even across
  // that seam.
  scene.add("", ring)
      .to(kFrames / 2, {.scaleX = 1.06, .scaleY = 1.06, .rotation = 360.0 / kStars}, QEasingCurve::Linear)
      .to(kFrames, {.rotation = 720.0 / kStars}, QEasingCurve::Linear);
  return scene;
}

// Drops of paint fly from one pet to the other, once, and leave the arrow standing.
ClipNode colourArrow() {
  constexpr int kFrames = 60;
  // The loop below counts to 7, so the number of colours and its bound must change together.
  const QColor colors[] = {kRed, kGold, kYellow, kLeaf, kSky, kViolet, kRose};
  Sketch arrow;
  arrow.outline = 2;
  arrow.solid(kGold, polygon({{-42, -11}, {8, -11}, {8, -30}, {44, 0}, {8, 30}, {8, 11}, {-42, 11}}));
  Sketch scene(kFrames, kFrames);
  scene.fill(faded(kInk, 0), box(-52, -46, 104, 92));
  // The arrow draws back and shortens until frame 12, shoots forward and stretches until 24, and
  // is at rest again from 40 on.
  scene.add("", arrow)
      .to(12, {.x = -8, .scaleX = 0.92})
      .to(24, {.x = 7, .scaleX = 1.09}, QEasingCurve::OutQuad)
      .to(40)
      .to(kFrames);
  for (int i = 0; i < 7; ++i) {
    Sketch paint;
    paint.solid(colors[i], turned(drop(0, 0, 13, 19), 90));
    // Drops set out five frames apart. The last one starts at 6 + 6 * 5 = 36 and is gone at 54,
    // within the 60 frames; more drops or wider gaps need a longer clip.
    const int start = 6 + i * 5;
    // The key at start keeps the drop invisible until its turn. Without it, the drop would begin
    // to fade in from the first frame. OutQuad on the way up and InQuad on the way down make it
    // slowest at the top, like something thrown.
    scene.add("", paint, {.x = -46, .y = spread(i * 7, -10, 10), .alpha = 0})
        .to(start, {.alpha = 0})
        .to(start + 2)
        .to(start + 9, {.x = 48, .y = spread(i * 5, -34, -22)}, QEasingCurve::OutQuad)
        .to(start + 16, {.x = 92, .y = spread(i * 3, -8, 12)}, QEasingCurve::InQuad)
        .to(start + 18, {.x = 94, .alpha = 0})
        .to(kFrames, {.x = 94, .alpha = 0});
  }
  return scene;
}

// Outlines lie below all of a sketch, so each thing on the map is one of its own.
Sketch onMap() {
  Sketch thing;
  thing.outline = 3.4;
  return thing;
}

// Here and in the other places, x is the middle and foot the height of the ground; since y grows
// downwards, what stands higher has a smaller y. The four bends belong to the four edges in the
// order of the points, so the 0 keeps the crater's rim straight.
Sketch volcano(double x, double foot) {
  Sketch place = onMap();
  place.glow(faded(kFlame, 0.7), x, foot - 158, 92);
  place.solid(kBark, arched({{x - 118, foot}, {x - 38, foot - 150}, {x + 38, foot - 150}, {x + 118, foot}},
                            {-0.08, 0, -0.08, 0.04}));
  place.fill(faded(kInk, 0.3),
             polygon({{x + 10, foot - 150}, {x + 38, foot - 150}, {x + 110, foot - 6}, {x + 40, foot}}));
  // The lava spans the whole rim, 40 to each side, and its lower points lie at different depths,
  // so that it runs down in uneven tongues.
  place.solid(kFlame, blob({{x - 40, foot - 150},
                            {x, foot - 164},
                            {x + 40, foot - 150},
                            {x + 30, foot - 104},
                            {x + 14, foot - 130},
                            {x, foot - 84},
                            {x - 16, foot - 124},
                            {x - 30, foot - 110}}));
  place.fill(kYellow, oval(x, foot - 151, 28, 7));
  // Only the first puff is spelled out as a tuple. It sets the type for the braced ones after it,
  // so its numbers must be written as doubles. The same goes for the other lists of this kind.
  for (const auto& [dx, dy, size] :
       {std::tuple(-6.0, -182.0, 20.0), {16.0, -206.0, 26.0}, {-14.0, -230.0, 18.0}})
    place.fill(faded(kStone, 0.75), oval(x + dx, foot + dy, size, size * 0.8));
  return place;
}

Sketch cave(double x, double foot) {
  Sketch place = onMap();
  place.solid(kStone, blob({{x - 112, foot},
                            {x - 96, foot - 84},
                            {x - 40, foot - 146},
                            {x + 34, foot - 156},
                            {x + 92, foot - 98},
                            {x + 114, foot}}));
  place.fill(faded(kInk, 0.28),
             blob({{x + 30, foot - 150}, {x + 90, foot - 98}, {x + 112, foot - 2}, {x + 66, foot - 2}}));
  place.solid(kInk, arched({{x - 46, foot}, {x - 40, foot - 64}, {x + 32, foot - 64}, {x + 40, foot}},
                           {0, 0.3, 0, 0}));
  // The glow comes after the dark mouth and before the eyes, so it lights the one and doesn't veil
  // the others.
  place.glow(faded(kViolet, 0.9), x - 4, foot - 28, 44);
  place.eyes(x - 4, foot - 44, 20, 7);
  // The crystals go 4 below the ground line, and their shoulders differ in height: one 62 high has
  // them at 43.4 and 40.9.
  for (const auto& [dx, high] : {std::pair(-78.0, 44.0), {-64.0, 62.0}, {62.0, 54.0}, {78.0, 36.0}})
    place.solid(kViolet, polygon({{x + dx - 10, foot + 4},
                                  {x + dx - 7, foot - high * 0.7},
                                  {x + dx, foot - high},
                                  {x + dx + 8, foot - high * 0.66},
                                  {x + dx + 10, foot + 4}}));
  return place;
}

// This adds to the map itself because it makes seven sketches, not one. The three trees of the
// back row come first in the list, so that the front row overlaps them.
void drawForest(Sketch& map, double x, double foot) {
  for (const auto& [dx, dy, size] : {std::tuple(-70.0, -36.0, 0.8),
                                     {70.0, -40.0, 0.84},
                                     {0.0, -46.0, 1.0},
                                     {-96.0, 0.0, 0.86},
                                     {-34.0, -4.0, 1.06},
                                     {38.0, 0.0, 0.98},
                                     {98.0, 2.0, 0.8}}) {
    const double left = x + dx, ground = foot + dy;
    Sketch tree = onMap();
    tree.solid(kWood, box(left - 5 * size, ground - 18 * size, 10 * size, 20 * size, 2));
    // At size 1, the tiers start 14, 44 and 74 above the ground and are each 52 high. The next one
    // therefore begins 22 below the tip of the last and hides it, while the half width shrinks
    // from 40 to 31 to 22.
    for (int tier = 0; tier < 3; ++tier) {
      const double low = ground - (14 + tier * 30) * size, half = (40 - tier * 9) * size;
      tree.solid(
          tier % 2 ? kLeaf : kMoss,
          arched({{left - half, low}, {left, low - 52 * size}, {left + half, low}}, {-0.06, -0.06, 0.08}));
    }
    map.add("", tree);
  }
}

// The crown is drawn over the trunk and reaches down to 14 above the ground at size 1, so it hides
// the top 6 of a trunk that is 20 high.
Sketch roundTree(double x, double foot, double size) {
  Sketch tree = onMap();
  tree.solid(kWood, box(x - 5 * size, foot - 20 * size, 10 * size, 20 * size, 2));
  tree.solid(kLeaf, oval(x, foot - 42 * size, 30 * size, 28 * size));
  tree.fill(faded(kWhite, 0.22), oval(x - 9 * size, foot - 52 * size, 12 * size, 9 * size));
  return tree;
}

// Ways of sand lead from the house to all three places, past a pond and through a meadow.
void drawGrounds(Sketch& land, const Path& island) {
  constexpr QPointF kPond(414, 236);
  // What is taken gathers the ground where no flower may grow: the pond with a margin around its
  // sand, and later the ways at twice their width.
  Path taken = oval(kPond.x(), kPond.y(), 90, 52);
  land.solid(kBread, oval(kPond.x(), kPond.y(), 78, 40)).fill(kSky, oval(kPond.x(), kPond.y(), 66, 30));
  for (const QPointF& wave : {QPointF(-18, -6), {20, 8}}) {
    const auto [x, y] = std::pair(kPond.x() + wave.x(), kPond.y() + wave.y());
    land.fill(faded(kWhite, 0.7), curve({{x - 16, y + 2}, {x, y - 4}, {x + 16, y + 2}}, 3));
  }
  // All three begin within the walls of the house, which is added to the map later and covers
  // their ends.
  const Points ways[] = {{{436, 606}, {372, 566}, {330, 470}, {262, 400}, {206, 314}},
                         {{452, 600}, {492, 568}, {506, 512}},
                         {{430, 622}, {366, 650}, {292, 652}}};
  for (const Points& way : ways) {
    land.fill(mixed(kBread, kCream, 0.35), island & curve(way, 22));
    taken |= curve(way, 44);
  }
  // The middle lines wait until all the sand is laid. Drawn in the first loop, a line would be
  // covered by the next way where they meet at the house.
  for (const Points& way : ways) land.fill(faded(kWood, 0.35), island & curve(way, 3));

  const QColor petals[] = {kWhite, kYellow, kPink};
  // These are 46 tries and not 46 flowers: a spot in the sea, on a way or at the pond is skipped
  // and not replaced. Only the flower's middle is tested.
  for (int i = 0; i < 46; ++i) {
    const double x = spread(i * 7, 84, 610), y = spread(i * 13, 130, 650);
    if (!island.contains(QPointF(x, y)) || taken.contains(QPointF(x, y))) continue;
    land.fill(faded(kMoss, 0.5), curve({{x - 9, y + 9}, {x, y + 4}, {x + 9, y + 9}}, 3));
    land.fill(petals[i % 3], oval(x, y, 4.5));
  }
}

// The functions themselves are listed, not finished clips. The names are plain strings, so a
// misspelled one compiles all the same.
const CarriedClips kClips{{"FigureSampleBGMC", figureSample},
                          {"MaoXianMapSelMC", mapSelection},
                          {"PetChangeColorJianTouMC", colourArrow}};

}  // namespace

// The map is built from the bottom up: frame and sea, then the land with its ways and flowers,
// then trees, volcano, cave, forest and house, each a sketch added on its own. Frame, cream border
// and sea are each inset by 12 from the one before.
ClipNode adventureMap() {
  Sketch map = onMap();
  map.solid(kWood, box(2, 2, 686, 756, 30)).fill(kCream, box(14, 14, 662, 732, 20));
  map.fill(mixed(kSky, kCream, 0.45), box(26, 26, 638, 708, 14));
  // The waves are strewn over the whole sea without regard to the island, which comes later and
  // covers those beneath it.
  for (int i = 0; i < 26; ++i) {
    const double x = spread(i * 7, 50, 620), y = spread(i * 11, 50, 716);
    map.fill(faded(kWhite, 0.6), curve({{x - 12, y}, {x - 4, y - 5}, {x + 4, y}, {x + 12, y - 5}}, 2.6));
  }
  const Path island = blob({{70, 150},
                            {190, 66},
                            {360, 96},
                            {500, 178},
                            {640, 300},
                            {634, 470},
                            {560, 620},
                            {420, 690},
                            {230, 706},
                            {74, 650},
                            {52, 480},
                            {84, 320}});
  // The beach is the island's own outline grown by 10, so it follows the coast when the points
  // above change. The darker meadows are cut with the island to keep them off the beach.
  Sketch land = onMap();
  land.solid(kBread, grown(island, 10)).fill(mixed(kLeaf, kCream, 0.35), island);
  land.fill(faded(kMoss, 0.35),
            island & (oval(200, 640, 230, 120) | oval(150, 300, 170, 70) | oval(520, 470, 170, 80)));

  // Ways and flowers go into the land before it is added, and so lie below everything that stands
  // on the map.
  drawGrounds(land, island);
  map.add("", land);
  // The trees are sorted by foot, from 190 to 596, so that a nearer one covers a farther one. A
  // new tree belongs at its place in that order.
  for (const auto& [x, foot, size] : {std::tuple(326.0, 190.0, 0.9),
                                      {500.0, 262.0, 1.0},
                                      {536.0, 300.0, 0.8},
                                      {330.0, 372.0, 0.8},
                                      {118.0, 410.0, 1.0},
                                      {160.0, 438.0, 0.8},
                                      {104.0, 488.0, 0.9},
                                      {226.0, 500.0, 0.9},
                                      {540.0, 596.0, 0.8}})
    map.add("", roundTree(x, foot, size));
  map.add("", volcano(186, 292));
  map.add("", cave(500, 484));
  drawForest(map, 196, 672);
  Sketch house = onMap();
  house.solid(kCream, box(412, 590, 64, 50, 4)).solid(kRed, polygon({{398, 596}, {444, 548}, {490, 596}}));
  house.fill(kLamp, box(420, 604, 16, 16, 2)).fill(kWood, box(448, 604, 18, 36, 4));
  map.add("", house);
  return map;
}
