// What pets are fed, washed and entertained with, 50 units wide or high.
#include "art/clips/Recipes.h"
#include "art/clips/Sketch.h"

using namespace palette;

namespace {

// Two different drawings: a bone to chew, or the skeleton of a fish. The first is laid out level,
// with the knobs of one end mirrored at x = 25, and then turned as a whole around the middle.
Sketch bone(bool isOfFish) {
  Sketch bone;
  if (!isOfFish)
    return std::move(bone.solid(
        kCream, turned(box(10, 21, 30, 8, 3) | both(oval(9, 19, 6) | oval(9, 31, 6), 25), -32, {25, 25})));
  // The spine with three ribs, 16, 14 and 10 high, shorter towards the tail. Head and tail come
  // after and cover the ends of the spine.
  bone.solid(kCream, line({{12, 25}, {40, 25}}, 3) | line({{20, 17}, {20, 33}}, 2.4) |
                         line({{27, 18}, {27, 32}}, 2.4) | line({{34, 20}, {34, 30}}, 2.4));
  return std::move(bone.solid(kCream, blob({{2, 25}, {8, 17}, {15, 19}, {15, 31}, {8, 33}}) |
                                          polygon({{38, 25}, {48, 16}, {46, 25}, {48, 34}}))
                       .fill(kInk, oval(8, 23, 1.7)));
}

Sketch mushroom() {
  // The cap is an oval from y = 4 to 44, cut off straight at 28 by the box. It comes after the
  // stem and hides its top.
  return std::move(
      Sketch()
          .solid(kCream, blob({{18, 24}, {32, 24}, {34, 45}, {25, 48}, {16, 45}}))
          .solid(kRed, oval(25, 24, 23, 20) & box(0, 0, 50, 28))
          .fill(kWhite, oval(14, 17, 4.4, 3.6) | oval(28, 11, 4.6, 3.6) | oval(38, 20, 3.4, 2.8)));
}
Sketch fish() {
  // Parts are painted in the order of the calls: the tail goes first so that the body covers its
  // root, the pupil after the white of the eye. The arc runs from 40 to 140 degrees, bulges to the
  // right and marks off the head.
  return std::move(Sketch()
                       .solid(kBlue, polygon({{36, 25}, {49, 13}, {46, 25}, {49, 38}}))
                       .solid(kSky, blob({{2, 26}, {12, 15}, {26, 14}, {40, 24}, {28, 36}, {12, 36}}))
                       .fill(kWhite, oval(11, 23, 3.2))
                       .fill(kInk, oval(10.6, 23, 1.5) | arc(20, 25, 6, 40, 100, 1.4))
                       .fill(faded(kWhite, 0.5), oval(20, 32, 8, 2.4)));
}
Sketch ham() {
  // The bone is painted first, so the meat hides its lower end.
  return std::move(
      Sketch()
          .solid(kCream, line({{35, 16}, {45, 6}}, 5) | oval(44, 3.6, 3) | oval(47.6, 8, 3))
          .solid(kRose, blob({{5, 30}, {14, 14}, {30, 11}, {40, 20}, {36, 36}, {22, 46}, {9, 42}}))
          .fill(kPink, oval(17, 33, 8, 6.6))
          .fill(kCream, oval(17, 33, 3, 2.4)));
}
Sketch pineapple() {
  Sketch fruit;
  // The leaves start at y = 18, just below the fruit's upper edge at 16, and the fruit covers
  // their ends.
  fruit.solid(kLeaf, leaf({25, 18}, {25, 0}, 7) | leaf({24, 18}, {13, 3}, 7) | leaf({26, 18}, {37, 3}, 7))
      .solid(kGold, oval(25, 32, 14, 16));
  // Each pass draws two crossing diagonals through (25 + 8 * i, 32), cut to the fruit by &. The
  // two are united before they are filled, so the translucent color is not doubled where they
  // meet.
  for (int i = -2; i <= 2; ++i)
    fruit.fill(faded(kBark, 0.4),
               oval(25, 32, 14, 16) & (line({{25.0 + i * 8 - 14, 18}, {25.0 + i * 8 + 14, 46}}, 1.2) |
                                       line({{25.0 + i * 8 + 14, 18}, {25.0 + i * 8 - 14, 46}}, 1.2)));
  return fruit;
}
Sketch radish() {
  // The shine is turned around its own middle, so it tilts without moving.
  return std::move(
      Sketch()
          .solid(kLeaf, leaf({25, 18}, {14, 1}, 9) | leaf({25, 18}, {37, 2}, 9))
          .solid(kRose,
                 blob({{25, 14}, {38, 19}, {37, 33}, {27, 42}, {25, 49}, {23, 42}, {13, 33}, {12, 19}}))
          .fill(faded(kWhite, 0.6), turned(oval(18, 24, 2.4, 5), 16, {18, 24})));
}
Sketch dragonFruit() {
  // One leaf is repeated every 45 degrees around the fruit's middle. The tips are 28 away from it
  // and reach y = 56; petProp fits the finished drawing to 50.
  return std::move(Sketch()
                       .solid(kLeaf, around(leaf({25, 14}, {25, 0}, 8), 8, {25, 28}))
                       .solid(kRose, oval(25, 28, 17, 19))
                       .solid(kWhite, oval(25, 28, 11, 13))
                       .fill(kInk, oval(21, 22, 1) | oval(28, 21, 1) | oval(25, 28, 1) | oval(20, 31, 1) |
                                       oval(30, 30, 1) | oval(25, 36, 1)));
}
Sketch pumpkin() {
  // The three ovals overlap and are united into one outline, so the grooves between them have to
  // be drawn as curves of their own.
  return std::move(Sketch()
                       .solid(kMoss, curve({{25, 14}, {25, 6}, {31, 3}}, 4))
                       .solid(kFlame, oval(11, 30, 10, 15) | oval(39, 30, 10, 15) | oval(25, 30, 13, 17))
                       .fill(faded(kInk, 0.2), ring(25, 30, 0, 0) |
                                                   curve({{18, 15}, {14, 30}, {18, 45}}, 1.4) |
                                                   curve({{32, 15}, {36, 30}, {32, 45}}, 1.4)));
}

Sketch bucket() {
  // The handle runs from the left over the top to the right and ends at the rim, y = 17. The foam
  // comes last, as it swells over that rim.
  return std::move(Sketch()
                       .solid(kSteel, arc(25, 17, 17, -90, 180, 2))
                       .solid(kBlue, polygon({{7, 17}, {43, 17}, {38, 48}, {12, 48}}))
                       .solid(kWhite, oval(13, 14, 6) | oval(24, 11, 7.4) | oval(36, 14, 6.4))
                       .fill(faded(kSky, 0.6), oval(21, 9, 2) | oval(36, 12, 1.8)));
}
Sketch duck() {
  // Body and head are united, so no edge runs across the neck. Beak and wing are painted over
  // them.
  return std::move(
      Sketch()
          .solid(kYellow,
                 blob({{8, 30}, {22, 28}, {38, 31}, {48, 22}, {46, 40}, {34, 47}, {14, 46}, {5, 39}}) |
                     oval(17, 18, 12))
          .solid(kFlame, blob({{7, 19}, {-1, 22}, {7, 25}}))
          .eyes(15, 15, 0, 2.2)
          .solid(kGold, leaf({24, 36}, {42, 33}, 9)));
}
// The sign is not turned with the bar. It must be given where it is to appear, around the bar's
// middle at (25, 29), and is painted halfway between the bar's color and white.
Sketch soap(const QColor& color, const Path& sign) {
  Sketch soap;
  soap.solid(color, turned(box(4, 16, 42, 26, 10), -10, {25, 29})).fill(mixed(color, kWhite, 0.5), sign);
  return std::move(soap.solid(faded(kWhite, 0.9), oval(10, 12, 5))
                       .solid(faded(kWhite, 0.9), oval(20, 6, 3.4))
                       .solid(faded(kWhite, 0.9), oval(40, 11, 4.4)));
}
Sketch crystal(const QColor& color) {
  // From back to front: the glow, two darker side pieces, the tall one that overlaps them, and a
  // pale facet on its left half.
  return std::move(
      Sketch()
          .glow(color, 25, 28, 25)
          .solid(mixed(color, kInk, 0.2), polygon({{6, 46}, {4, 28}, {11, 20}, {17, 29}, {18, 47}}) |
                                              polygon({{32, 47}, {34, 26}, {41, 18}, {46, 29}, {44, 46}}))
          .solid(color, polygon({{15, 48}, {14, 16}, {25, 2}, {36, 16}, {35, 48}}))
          .fill(faded(kWhite, 0.5), polygon({{25, 4}, {25, 46}, {17, 46}, {16, 17}})));
}
Sketch volcanoFlower() {
  // Petals sit every 60 degrees around (25, 18). Their inner ends are 11 - 8 = 3 from that point,
  // so the yellow middle of radius 6 hides where they meet.
  return std::move(Sketch()
                       .glow(kFlame, 25, 18, 22)
                       .solid(kMoss, curve({{25, 22}, {25, 49}}, 2.4))
                       .solid(kLeaf, leaf({25, 42}, {10, 33}, 8) | leaf({25, 44}, {40, 36}, 8))
                       .solid(kRed, around(oval(25, 7, 6, 8), 6, {25, 18}))
                       .solid(kYellow, oval(25, 18, 6)));
}

// The sign may be larger than the ball, since & cuts it at the edge: a band from x = 0 to 50 ends
// where the ball does, between 2 and 48.
Sketch ball(const QColor& color, const Path& sign, const QColor& signColor) {
  return std::move(Sketch()
                       .solid(color, oval(25, 25, 23))
                       .fill(signColor, oval(25, 25, 23) & sign)
                       .fill(faded(kWhite, 0.5), turned(oval(15, 14, 3, 5.4), 40, {15, 14})));
}
Sketch bird() {
  // Tail, body, beak and wing in this order: the body hides the tail's root, and the wing lies on
  // top.
  return std::move(Sketch()
                       .solid(kSky, polygon({{36, 30}, {49, 22}, {47, 36}}))
                       .solid(kSky, blob({{5, 22}, {12, 9}, {25, 11}, {40, 29}, {30, 42}, {14, 41}, {6, 32}}))
                       .solid(kGold, polygon({{7, 19}, {-2, 23}, {7, 26}}))
                       .solid(kBlue, leaf({17, 28}, {38, 36}, 13))
                       .eyes(14, 19, 0, 2.4));
}
Sketch rugby() {
  // The seam is laid out level and turned by the same angle around the same point as the ball.
  // Change both together, or the seam slips off the axis.
  return std::move(
      Sketch()
          .solid(kWood, turned(oval(25, 25, 24, 15), -30, {25, 25}))
          .fill(kWhite, turned(line({{16, 25}, {34, 25}}, 1.8) | line({{19, 22}, {19, 28}}, 1.6) |
                                   line({{25, 22}, {25, 28}}, 1.6) | line({{31, 22}, {31, 28}}, 1.6),
                               -30, {25, 25})));
}
Sketch ufo() {
  // The dome is a whole oval down to y = 34; the disc, painted after it, hides its lower part.
  return std::move(
      Sketch()
          .glow(kMint, 25, 42, 15)
          .solid(mixed(kSky, kWhite, 0.5), oval(25, 20, 13, 14))
          .solid(kViolet, oval(25, 28, 24, 9))
          .fill(kYellow, oval(9, 28, 2.4) | oval(19, 32, 2.4) | oval(31, 32, 2.4) | oval(41, 28, 2.4)));
}
Sketch paperPlane() {
  // The grey fold shares the corners (22, 30) and (49, 4) with the white sheet, so the two meet
  // along one line.
  return std::move(Sketch()
                       .solid(kWhite, polygon({{1, 20}, {49, 4}, {34, 44}, {22, 30}}))
                       .fill(kMist, polygon({{22, 30}, {49, 4}, {19, 42}})));
}
Sketch bee() {
  // Each wing is turned around a point near its own foot, so both fan out from the back, and the
  // body covers where they begin. The stripes are plain boxes cut to the body's oval.
  return std::move(Sketch()
                       .solid(mixed(kSky, kWhite, 0.7), turned(oval(24, 11, 7, 11), -24, {24, 20}) |
                                                            turned(oval(33, 13, 6, 10), 20, {31, 22}))
                       .solid(kYellow, oval(26, 31, 20, 14))
                       .fill(kInk, oval(26, 31, 20, 14) & (box(22, 15, 5, 34) | box(33, 15, 5, 34)))
                       .eyes(13, 28, 7, 2)
                       .fill(kInk, curve({{10, 19}, {7, 12}}, 1.2) | curve({{16, 18}, {16, 11}}, 1.2)));
}
Sketch crab() {
  // Only the left half of legs, claws and eye stalks is given; both adds the mirror image at x =
  // 25. A claw is a circle with a wedge taken out that opens upwards.
  return std::move(Sketch()
                       .solid(kRed, both(line({{12, 32}, {3, 40}}, 3) | line({{13, 37}, {7, 46}}, 3) |
                                             line({{12, 26}, {7, 18}}, 3.4),
                                         25))
                       .solid(kRed, both(oval(7, 12, 6.4) - polygon({{7, 12}, {3, 3}, {12, 3}}), 25))
                       .solid(kFlame, oval(25, 31, 16, 11))
                       .solid(kRed, both(line({{20, 22}, {19, 16}}, 2), 25))
                       .eyes(25, 15, 13, 2.6)
                       .fill(kInk, arc(25, 29, 5, 110, 140, 1.6)));
}

Sketch draw(int type, int number) {
  // Stands before the switch because a jump to a later case may not skip an initialization. One
  // patch at the rim is repeated every 72 degrees around a middle one; ball cuts off what sticks
  // out.
  const Path patches = around(polygon({{25, 1}, {31, 6}, {29, 12}, {21, 12}, {19, 6}}), 5, {25, 25}) |
                       polygon({{25, 18}, {32, 23}, {29, 31}, {21, 31}, {18, 23}});
  // Type and number share one key: type 1, number 4 is 104. This holds for numbers below 100 only,
  // as type 1 with 101 would be 201, the bucket.
  switch (type * 100 + number) {
    case 101: return bone(false);
    case 102: return mushroom();
    case 104: return fish();
    case 105: return ham();
    case 106: return pineapple();
    case 107: return radish();
    case 109: return dragonFruit();
    case 111: return pumpkin();
    case 201: return bucket();
    case 202: return duck();
    case 203: return bone(true);
    case 204: return soap(kMint, oval(16, 30, 4) | oval(27, 27, 4) | oval(36, 26, 4));
    case 205: return soap(kSky, star(25, 29, 9));
    case 206: return soap(kPink, heart(25, 29, 18));
    case 207: return soap(kStone, cloud(25, 35, 22));
    case 208: return volcanoFlower();
    case 209: return crystal(kLeaf);
    case 210: return crystal(kSky);
    case 211: return crystal(kRed);
    case 301: return ball(kRose, box(0, 20, 50, 10), kWhite);
    case 302: return ball(kYellow, star(25, 25, 17), kRed);
    case 303: return bird();
    case 304: return rugby();
    case 305: return ufo();
    case 306: return ball(kWhite, patches, kInk);
    case 307: return paperPlane();
    case 308: return bee();
    // The midrib starts at (6, 48), just outside the leaf's foot at (8, 46), and so forms a short
    // stalk.
    case 309:
      return std::move(Sketch()
                           .solid(kLeaf, leaf({8, 46}, {44, 4}, 30))
                           .fill(kMoss, line({{6, 48}, {36, 13}}, 1.8) | line({{20, 32}, {19, 20}}, 1.4) |
                                            line({{26, 25}, {37, 24}}, 1.4)));
    case 311: return crab();
    // An unknown number gives an empty sketch instead of an error.
    default: return Sketch();
  }
}

}  // namespace

// Keys handled here never reach draw, so a case added there for one of them would have no effect.
// Gifts are returned as they come, without the fitting that the drawings get.
ClipNode petProp(int type, int number) {
  switch (type * 100 + number) {  // people eat and play with these too
    case 103: return gift(7, 23);
    case 108: return gift(7, 2);
    case 110: return gift(7, 31);
    case 310: return gift(7, 6);
    default: return draw(type, number).fitted(50);
  }
}
