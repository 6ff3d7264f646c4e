// The places where the tables stand, 720 by 1020 units, by day and by night. The village and its sky fill the
// upper third; the ground below stays calm, because the players stand on it.
#include <cmath>

#include "art/clips/Recipes.h"
#include "art/clips/Sketch.h"

using namespace palette;

namespace {

// The ground, the hills, the houses and the sky follow kHorizon, but many builders write heights
// such as 338 or 340 outright. Those have to be moved by hand when it changes.
constexpr double kWidth = 720, kHeight = 1020, kHorizon = 330;
constexpr int kSkyBands = 30;

// Everything is given in its colour by day; at night it turns blue, and lights come on.
class Place : public Sketch {
 public:
  explicit Place(bool isNightIn) : isNight(isNightIn) {}

  // By day a colour goes 12 percent towards white. At night red is dimmed the most and blue the
  // least, so white first becomes 0.42, 0.5, 0.86, and the result then goes 40 percent towards
  // kNight.
  QColor lit(const QColor& color) const {
    if (!isNight) return mixed(color, kWhite, 0.12);
    return mixed(QColor::fromRgbF(color.redF() * 0.42f, color.greenF() * 0.5f, color.blueF() * 0.86f), kNight,
                 0.4);
  }
  // Paints in the light of the hour, while a plain fill() takes its colour as it is. It returns a
  // Place, so put, lamp and window can follow each other; fill and glow belong to the base class
  // and come last in a chain.
  Place& put(const QColor& color, const Path& path) {
    fill(lit(color), path);
    return *this;
  }
  // The glow reaches six times the radius, 48 units for a lamp of 8, and has to be drawn first to
  // lie behind the bulb. By day there is none.
  Place& lamp(double x, double y, double radius) {
    if (isNight) glow(faded(kLamp, 0.75), x, y, radius * 6);
    fill(isNight ? kMoon : lit(kYellow), oval(x, y, radius));
    return *this;
  }
  // x and y are the upper left corner, unlike those of lamp(). The bars are 1.6 thick and start
  // 0.8 before the middle, which centres them.
  Place& window(double x, double y, double width, double height) {
    if (isNight) glow(faded(kLamp, 0.5), x + width / 2, y + height / 2, height * 1.8);
    fill(isNight ? kLamp : lit(kSky), box(x, y, width, height, 2));
    fill(lit(kBark), box(x + width / 2 - 0.8, y, 1.6, height) | box(x, y + height / 2 - 0.8, width, 1.6));
    return *this;
  }

  // Asked for at the moment a shape is painted, so a change halfway would leave a picture of two
  // hours; it is const for that reason as well as open to the builders.
  const bool isNight;
};

// The bands start 13 units apart and are 330 high, so each covers all of the one before but its
// top strip. They run on below the horizon, where the ground hides them. The colours are not put
// through lit(): callers choose their own for day and night.
void sky(Place& place, const QColor& top, const QColor& low) {
  for (int i = 0; i < kSkyBands; ++i)
    place.fill(mixed(top, low, double(i) / kSkyBands),
               box(0, i * (kHorizon + 60) / kSkyBands, kWidth, kHorizon));
}

// Stars first, then the moon, which covers those behind it, then the clouds over both. The sun
// stands at the same 560,92 as the moon, so builders can keep that corner free for either.
void earthSky(Place& place) {
  if (place.isNight) {
    sky(place, QColor(0x11, 0x14, 0x38), QColor(0x47, 0x55, 0x9c));
    // The factors 3, 17 and 5 take the brightness, height and size from different steps of
    // spread(), so that they do not rise and fall together with the position across.
    for (int i = 0; i < 60; ++i)
      place.fill(faded(kMoon, spread(i * 3, 0.3, 0.95)),
                 oval(spread(i, 0, kWidth), spread(i * 17, 0, 230), spread(i * 5, 0.7, 2.1)));
    place.glow(faded(kMoon, 0.5), 560, 92, 150).fill(kMoon, oval(560, 92, 44));
    place.fill(faded(kBread, 0.25), oval(546, 80, 9) | oval(574, 104, 12) | oval(570, 74, 5));
  } else {
    sky(place, QColor(0x5f, 0xb3, 0xee), QColor(0xe6, 0xf5, 0xf5));
    place.glow(faded(kYellow, 0.8), 560, 92, 150).fill(QColor(0xff, 0xf0, 0xa6), oval(560, 92, 44));
  }
  const QColor clouds = place.isNight ? faded(kMist, 0.22) : faded(kWhite, 0.85);
  place.fill(clouds, cloud(130, 120, 190) | cloud(330, 70, 120) | cloud(640, 190, 170));
}

// Covers everything from the horizon down. What stands behind it is painted earlier and loses its
// foot here; what stands on it has to be painted afterwards.
void ground(Place& place, const QColor& color) {
  place.put(color, box(0, kHorizon, kWidth, kHeight - kHorizon));
  // Each layer reaches from its own line to the bottom, so they add up. The first 57.5 units stay
  // untouched, and the last strip lies under eleven layers, which makes about 22 percent of ink.
  for (int i = 1; i < 12; ++i) {  // darker towards the players below
    const double from = kHorizon + i * (kHeight - kHorizon) / 12;
    place.fill(faded(kInk, 0.022), box(0, from, kWidth, kHeight - from));
  }
  if (place.isNight) place.glow(faded(kLamp, 0.34), 360, 640, 560);
}

// A round square of paving stones in the middle.
void paving(Place& place, const QColor& color) {
  // The rings are 78 units apart and flattened to 0.82 of their width, as if seen from above at a
  // slant. The outermost is 390 wide to each side of 360 and so runs out of the picture.
  for (int ringNumber = 5; ringNumber >= 1; --ringNumber) {
    const double wide = ringNumber * 78, high = wide * 0.82;
    place.fill(faded(place.lit(color), 0.5), oval(360, 640, wide, high) - oval(360, 640, wide - 4, high - 4));
    for (int i = 0; i < ringNumber * 7; ++i) {
      // A ring has seven joints for each step outwards, 7 in the first and 35 in the fifth, so the
      // stones stay about equally wide. Adding the ring's number turns each ring differently,
      // which keeps the joints from lining up.
      const double angle = i * 2 * M_PI / (ringNumber * 7) + ringNumber, x = std::sin(angle),
                   y = std::cos(angle);
      // A joint runs 76 units inwards across and 62 down, just short of the 78 and 64 to the next
      // ring.
      place.fill(faded(place.lit(color), 0.38),
                 line({{360 + x * wide, 640 + y * high}, {360 + x * (wide - 76), 640 + y * (high - 62)}}, 3));
    }
  }
}

void tufts(Place& place, const QColor& color) {
  for (int i = 0; i < 46; ++i) {
    const double x = spread(i, 10, 710), y = spread(i * 7, kHorizon + 40, 1000);
    place.fill(faded(place.lit(color), 0.6), leaf({x, y}, {x - 7, y - 11}, 4) | leaf({x, y}, {x, y - 14}, 4) |
                                                 leaf({x, y}, {x + 7, y - 11}, 4));
  }
}

// The shape only shifts where spread() is entered, so one function gives different ridges: shape 2
// uses the steps 2 to 8. A peak is between 0.35 and 1 times the height.
void hills(Place& place, const QColor& color, double height, int shape) {
  Points ridge{{-60, kHorizon + 30}};
  for (int i = 0; i <= 6; ++i)
    ridge.push_back({-20 + i * 128.0, kHorizon - height * spread(i + shape, 0.35, 1)});
  // Closes the outline below the horizon and beyond both sides of the picture, where the ground
  // and the picture's edge hide it. A ridge that ended at the horizon would show its rounded
  // corners.
  ridge.insert(ridge.end(), {{780, kHorizon + 30}, {360, kHorizon + 40}});
  place.put(color, blob(ridge));
}

// The foot is 8 units below the horizon, so the ground cuts it off cleanly. The chimney comes
// first, because the roof has to cover its lower end. The darker strips on the wall and the roof
// put the shade on the right.
void house(Place& place, double x, double width, double height, const QColor& wall, const QColor& roof) {
  const double top = kHorizon + 8 - height, eaves = width * 0.12;
  place.put(kBark, box(x + width * 0.68, top - width * 0.5, width * 0.13, width * 0.4));
  place.put(wall, box(x, top, width, height))
      .put(mixed(wall, kInk, 0.2), box(x + width * 0.72, top, width * 0.28, height));
  place.put(
      roof,
      polygon({{x - eaves, top + 3}, {x + width + eaves, top + 3}, {x + width * 0.5, top - width * 0.55}}));
  place.put(mixed(roof, kInk, 0.22), polygon({{x + width * 0.5, top - width * 0.55},
                                              {x + width + eaves, top + 3},
                                              {x + width * 0.68, top + 3}}));
  // A row of windows needs room for 20 units above the horizon. A house of 96 starts at 242 and
  // gets rows at 254 and 288; one at 322 would not fit.
  for (double y = top + 12; y + 20 < kHorizon; y += 34)
    for (double at : {0.16, 0.58}) place.window(x + width * at, y, width * 0.22, 18);
}

// Three tiers from the bottom up, each narrower, lighter and painted over the one below. The tip
// ends at 0.12 + 0.5 + 0.42 = 1.04 of the height.
void pine(Place& place, double x, double base, double height, const QColor& color) {
  place.put(kBark, box(x - height * 0.035, base - height * 0.16, height * 0.07, height * 0.18));
  for (int i = 0; i < 3; ++i) {
    const double low = base - height * (0.12 + i * 0.25), wide = height * (0.27 - i * 0.06);
    place.put(mixed(color, kWhite, i * 0.07),
              polygon({{x - wide, low}, {x + wide, low}, {x, low - height * 0.42}}));
  }
}

// The crown reaches exactly the height above the base: 0.68 for the middle of its largest oval and
// 0.32 for its radius. The trunk goes up into it, so no gap shows.
void tree(Place& place, double x, double base, double height, const QColor& crown) {
  place.put(kBark, box(x - height * 0.05, base - height * 0.5, height * 0.1, height * 0.5, 2));
  place.put(crown, oval(x, base - height * 0.68, height * 0.32) |
                       oval(x - height * 0.22, base - height * 0.55, height * 0.2) |
                       oval(x + height * 0.24, base - height * 0.54, height * 0.21));
  place.put(mixed(crown, kWhite, 0.18), oval(x - height * 0.1, base - height * 0.78, height * 0.16));
}

void festival(Place& place) {
  earthSky(place);
  hills(place, kMoss, 90, 2);
  // The remainder makes the heights uneven but the same at every call: 74, 111, 98, 85, 122 and
  // 109. Neighbours are 124 apart and 92 wide, and the first one is cut by the left edge.
  for (int i = 0; i < 6; ++i)
    house(place, -10 + i * 124, 92, 74 + i * 37 % 50, i % 2 ? kCream : kBread, kRed);
  ground(place, QColor(0xb9, 0x7b, 0x66));
  paving(place, QColor(0xd9, 0xa3, 0x80));
  for (int row = 0; row < 2; ++row) {
    place.put(kBark, curve({{-10, 60.0 + row * 96},
                            {180, 116.0 + row * 96},
                            {360, 96.0 + row * 96},
                            {540, 118.0 + row * 96},
                            {730, 58.0 + row * 96}},
                           2));
    for (int i = 0; i < 7; ++i) {
      // Follows the sagging cord: 112 in the middle, 4 less for each step outwards, and another 12
      // less at both ends, as i % 6 is 0 only for 0 and 6. The first lantern thus hangs at 88.
      const double x = 50 + i * 104, y = 112 + row * 96 - std::abs(i - 3) * 4 - (i % 6 ? 0 : 12);
      if (place.isNight) place.glow(faded(kFlame, 0.75), x, y, 50);
      place.fill(place.isNight ? kFlame : kRed, oval(x, y, 15, 12))
          .fill(kGold,
                box(x - 7, y - 14, 14, 4, 1) | box(x - 7, y + 10, 14, 4, 1) | box(x - 1, y + 13, 2, 11));
    }
  }
}

void town(Place& place) {
  earthSky(place);
  hills(place, kMoss, 110, 0);
  const QColor roofs[] = {kRed, kBlue, kFlame, kViolet, kMoss};
  // Heights from 60 to 113, again by a remainder. There are five roofs for seven houses, so the
  // last two repeat the first two colours.
  for (int i = 0; i < 7; ++i)
    house(place, -22 + i * 108, 84, 60 + i * 53 % 60, mixed(kCream, kBread, i % 3 * 0.3), roofs[i % 5]);
  // The tower comes after the houses and stands in front of them. The longer hand points straight
  // up and the shorter one to the lower right, so the clock shows four.
  place.put(kStone, box(330, 150, 60, 190)).put(kBlue, polygon({{320, 152}, {400, 152}, {360, 84}}));
  if (place.isNight) place.glow(kLamp, 360, 190, 50);
  place.fill(place.isNight ? kMoon : kWhite, oval(360, 190, 21))
      .fill(kInk, line({{360, 190}, {360, 177}}, 2.6) | line({{360, 190}, {369, 195}}, 2.6));
  ground(place, QColor(0x9c, 0x9a, 0x8c));
  paving(place, QColor(0xbd, 0xb8, 0xa4));
  // These stand nearer than the horizon, at 352 and 372, so they have to follow the ground, or it
  // would cut them off.
  for (double x : {12.0, 708.0}) tree(place, x, 352, 130, kLeaf);
  for (double x : {76.0, 644.0}) place.put(kIron, box(x - 2.5, 262, 5, 110, 2)).lamp(x, 258, 8);
}

void castle(Place& place) {
  earthSky(place);
  hills(place, kLeaf, 100, 4);
  hills(place, kMoss, 60, 1);
  // Takes the left edge, the width and the top of the wall; battlements, roof and flag are added
  // above that. The flagpole starts 42 + width higher, at 8 for the middle tower, so that one
  // could hardly be taller.
  const auto tower = [&place](double x, double width, double top) {
    place.put(kStone, box(x, top, width, kHorizon - top))
        .put(mixed(kStone, kInk, 0.2), box(x + width * 0.7, top, width * 0.3, kHorizon - top));
    for (int i = 0; i < 4; ++i)
      place.put(kStone, box(x - 3 + i * (width + 6) / 4, top - 9, (width + 6) / 6, 12));
    place.put(kViolet,
              polygon({{x - 5, top - 8}, {x + width + 5, top - 8}, {x + width / 2, top - 20 - width}}));
    place.put(kBark, box(x + width / 2 - 1, top - 42 - width, 2, 24))
        .put(kRed, polygon({{x + width / 2, top - 42 - width},
                            {x + width / 2 + 20, top - 36 - width},
                            {x + width / 2, top - 29 - width}}));
    place.window(x + width / 2 - 6, top + 20, 12, 22);
  };
  place.put(mixed(kStone, kWhite, 0.1), box(190, 232, 340, 100));
  for (int i = 0; i < 12; ++i) place.put(mixed(kStone, kWhite, 0.1), box(190 + i * 29.0, 222, 16, 14));
  tower(180, 52, 190), tower(488, 52, 190), tower(262, 44, 150), tower(414, 44, 150), tower(326, 68, 118);
  // The gate lies on the middle tower and has to follow it. It reaches to 342, and the ground then
  // cuts its rounded lower corners away.
  place.put(kChocolate, box(334, 282, 52, 60, 24)).put(kBark, line({{360, 284}, {360, 340}}, 3));
  for (double x : {40.0, 116.0, 604.0, 690.0}) tree(place, x, 344, spread(int(x), 90, 150), kLeaf);
  ground(place, QColor(0x86, 0xa8, 0x6a));
  paving(place, QColor(0xb4, 0xbf, 0x94));
  tufts(place, kMoss);
}

void desert(Place& place) {
  earthSky(place);
  hills(place, QColor(0xe0, 0xa6, 0x60), 110, 3);
  hills(place, QColor(0xef, 0xbc, 0x74), 60, 6);
  ground(place, QColor(0xe8, 0xb8, 0x76));
  // Nine ripples, 72 units apart from 400 downwards. They begin and end 20 units outside the
  // picture, so their ends stay out of sight.
  for (int i = 0; i < 9; ++i)
    place.fill(faded(place.lit(kBread), 0.5), curve({{-20, 400.0 + i * 72},
                                                     {170, 378.0 + i * 72},
                                                     {380, 408.0 + i * 72},
                                                     {560, 384.0 + i * 72},
                                                     {740, 402.0 + i * 72}},
                                                    5));
  // Drawn around its own foot at 0,0, then scaled, then moved. The other order would scale the
  // position too and shift the plant away from its base.
  const auto cactus = [&place](double x, double base, double size) {
    place.put(kMoss,
              moved(scaled(line({{0, 0}, {0, -100}}, 26) | line({{0, -40}, {-34, -40}, {-34, -70}}, 18) |
                               line({{0, -28}, {34, -28}, {34, -62}}, 18),
                           size, size),
                    x, base));
  };
  cactus(90, 360, 1.1), cactus(640, 350, 0.9), cactus(700, 372, 0.6);
  place.put(kRed, polygon({{300, 338}, {420, 338}, {360, 250}}))
      .put(kCream, polygon({{340, 338}, {380, 338}, {360, 250}}));
  // The light goes between the tent and its door, so the door stays bright in front of it. At
  // night the door takes the plain lamp colour, by day it is dark cloth.
  if (place.isNight) place.glow(kLamp, 360, 318, 60);
  place.fill(place.isNight ? kLamp : place.lit(kBark), polygon({{350, 338}, {370, 338}, {360, 296}}));
}

void western(Place& place) {
  earthSky(place);
  const QColor rock(0xc8, 0x74, 0x4e);
  // Each rock is painted whole and its right side again in shade, with the same corners at the
  // right so that the two edges meet.
  for (double x : {30.0, 520.0})
    place.put(rock, polygon({{x, 340}, {x + 26, 190}, {x + 120, 184}, {x + 156, 340}}))
        .put(mixed(rock, kInk, 0.2),
             polygon({{x + 90, 186}, {x + 120, 184}, {x + 156, 340}, {x + 110, 340}}));
  for (int i = 0; i < 5; ++i) {
    const double x = 70 + i * 122, top = 236 - i * 29 % 40;
    const QColor wall = mixed(kWood, kBread, i % 3 * 0.35);
    place.put(wall, box(x, top, 106, 100)).put(mixed(wall, kWhite, 0.15), box(x - 5, top - 18, 116, 30, 3));
    place.put(kBark, box(x - 5, 290, 116, 5) | box(x, 290, 5, 48) | box(x + 101, 290, 5, 48))
        .put(kChocolate, box(x + 40, 300, 26, 38));
    place.window(x + 12, top + 22, 20, 24).window(x + 74, top + 22, 20, 24);
    place.put(kBark, box(x + 24, top - 10, 58, 12, 2));
  }
  ground(place, QColor(0xd6, 0x9c, 0x68));
  // The two tracks draw together towards the horizon: the one that leaves the picture at 150 is at
  // 192 in the middle and at 297 at the top, since its distance from 360 shrinks to 0.8 and 0.3.
  for (double x : {150.0, 560.0})
    place.fill(faded(place.lit(kWood), 0.4),
               curve({{360 + (x - 360) * 0.3, 340}, {360 + (x - 360) * 0.8, 640}, {x, 1030}}, 8));
  tufts(place, QColor(0xb3, 0x8a, 0x45));
}

void cemetery(Place& place) {
  earthSky(place);
  hills(place, QColor(0x5f, 0x79, 0x66), 90, 5);
  house(place, 318, 84, 96, kStone, kIron);
  place.put(kIron, box(357, 144, 6, 44) | box(347, 156, 26, 6));
  for (double x : {80.0, 640.0}) {
    // Mirrors the tree: the long branch points right on the left tree and left on the right one,
    // so both reach into the picture.
    const double side = x < 360 ? 1 : -1;
    place.put(kChocolate, curve({{x, 350}, {x + 4 * side, 270}, {x - 4 * side, 200}}, 15) |
                              curve({{x, 260}, {x + 40 * side, 220}, {x + 70 * side, 214}}, 7) |
                              curve({{x, 232}, {x - 34 * side, 200}, {x - 40 * side, 168}}, 6) |
                              curve({{x + 34 * side, 224}, {x + 50 * side, 190}}, 5));
  }
  for (int i = 0; i < 25; ++i)
    place.put(kInk, box(i * 30.0, 292, 4, 50) |
                        polygon({{i * 30.0 - 3, 294}, {i * 30.0 + 7, 294}, {i * 30.0 + 2, 282}}));
  place.put(kInk, box(0, 304, 720, 4) | box(0, 328, 720, 4));
  ground(place, QColor(0x74, 0x8c, 0x70));
  for (int i = 0; i < 15; ++i) {
    // Three rows of five: the remainder is the column and the whole quotient the row. Rows are 220
    // apart, and each is shifted 20 to the right, so number 7 stands at 370,620.
    const double x = 30 + i % 5 * 160 + i / 5 * 20, y = 400 + i / 5 * 220;
    // Every third one is a cross. The others are a rounded box with a square one over its lower
    // half, so only the top stays round.
    place.fill(faded(place.lit(kStone), 0.55), i % 3 ? box(x, y, 40, 52, 18) | box(x, y + 26, 40, 26)
                                                     : box(x + 14, y - 6, 12, 58) | box(x, y + 8, 40, 12));
    place.fill(faded(place.lit(kMoss), 0.6), oval(x + 20, y + 53, 32, 7));
  }
  // The mist comes last and lies over the stones as well as the fence.
  place.fill(faded(kMist, 0.16), cloud(140, 392, 300) | cloud(560, 420, 340) | cloud(300, 700, 420));
}

void forest(Place& place) {
  earthSky(place);
  // From back to front: each row stands 14 lower, is 18 shorter and loses more of the mist, until
  // the third has the plain colour. The shift of 26 puts its trees into the gaps of the row
  // behind.
  for (int row = 0; row < 3; ++row)
    for (int i = 0; i < 13; ++i)
      pine(place, -20 + i * 64 + row * 26, kHorizon + 2 + row * 14, spread(i + row * 5, 130, 210) - row * 18,
           mixed(mixed(kMoss, kMist, 0.45), kMoss, row * 0.5));
  ground(place, QColor(0x6d, 0x9b, 0x5c));
  // The path widens towards the viewer and ends at 1060, outside the picture, so its rounded end
  // is not seen.
  place.fill(faded(place.lit(QColor(0xc4, 0xb0, 0x7c)), 0.55), blob({{330, 335},
                                                                     {390, 335},
                                                                     {420, 480},
                                                                     {360, 660},
                                                                     {470, 860},
                                                                     {520, 1060},
                                                                     {250, 1060},
                                                                     {280, 860},
                                                                     {220, 660},
                                                                     {310, 480}}));
  tufts(place, kMoss);
  for (int i = 0; i < 8; ++i) {
    // They take turns at the right and the left edge, within about 90 units of it, and leave the
    // middle free. The cap is an oval whose lower part is cut off 2 units below its middle.
    const double x = i % 2 ? spread(i, 8, 90) : spread(i, 630, 712), y = 420 + i * 76;
    place.put(kCream, box(x - 5, y, 10, 18, 4))
        .put(kRed, oval(x, y, 17, 13) & box(x - 20, y - 20, 40, 22))
        .put(kWhite, oval(x - 7, y - 5, 2.6) | oval(x + 5, y - 7, 3.2));
  }
}

void space(Place& place) {
  sky(place, place.isNight ? QColor(0x0d, 0x0b, 0x2b) : QColor(0x2a, 0x2c, 0x78),
      place.isNight ? QColor(0x3a, 0x27, 0x6e) : QColor(0x93, 0x74, 0xd6));
  for (int i = 0; i < 110; ++i)
    place.fill(faded(kWhite, spread(i * 3, 0.3, 1)),
               oval(spread(i, 0, kWidth), spread(i * 17, 0, 330), spread(i * 5, 0.6, 2)));
  place.glow(faded(kRose, 0.4), 150, 130, 190).glow(faded(kSky, 0.4), 590, 110, 170);
  place.fill(mixed(kFlame, kRose, 0.4), oval(160, 136, 62))
      .fill(faded(kWhite, 0.25), oval(160, 136, 62) & (box(80, 108, 160, 12) | box(80, 140, 160, 18)));
  // The upper half of the ring is cut away exactly as wide as the planet, from 98 to 222, so the
  // ring seems to pass behind it. The turn comes after the cut, so that the gap tilts too.
  place.fill(
      faded(kMoon, 0.85),
      turned(oval(160, 136, 108, 20) - oval(160, 134, 92, 11) - box(98, 100, 124, 36), -14, {160, 136}));
  place.fill(mixed(kSky, kMint, 0.4), oval(590, 96, 38))
      .fill(kLeaf, oval(590, 96, 38) & (oval(574, 88, 18, 12) | oval(606, 110, 14, 9)));
  // Hull, fins and porthole are turned by the same 24 degrees around the same 360,200; a part with
  // another angle or centre would come loose.
  place
      .fill(kSteel,
            turned(blob({{360, 150}, {384, 190}, {384, 250}, {336, 250}, {336, 190}}), 24, {360, 200}))
      .fill(kRed, turned(polygon({{336, 226}, {318, 262}, {402, 262}, {384, 226}}), 24, {360, 200}))
      .fill(kSky, turned(oval(360, 196, 11), 24, {360, 200}));
  hills(place, QColor(0x8d, 0x86, 0xb4), 50, 2);
  ground(place, QColor(0x9a, 0x93, 0xc2));
  for (int i = 0; i < 22; ++i) {
    // A crater is a dark oval, and a lighter one a tenth of its size lower, with the dark one
    // taken out. What remains is a thin bright rim at the bottom.
    const double x = spread(i, 0, 720), y = spread(i * 7, 370, 1010), size = spread(i * 3, 14, 58);
    place.fill(faded(kInk, 0.16), oval(x, y, size, size * 0.45))
        .fill(faded(kWhite, 0.08),
              oval(x, y + size * 0.1, size, size * 0.45) - oval(x, y, size, size * 0.45));
  }
}

void pyramids(Place& place) {
  earthSky(place);
  const QColor sand(0xe3, 0xb5, 0x6c);
  // The largest comes last, because it stands in front and overlaps the other two. Every foot is
  // at 340, ten units below where the ground begins.
  for (const auto& [x, size] : {std::pair(170.0, 150.0), {530.0, 130.0}, {350.0, 210.0}}) {
    place.put(sand, polygon({{x - size, 340}, {x + size, 340}, {x, 340 - size * 1.05}}));
    place.put(mixed(sand, kInk, 0.28),
              polygon({{x + size * 0.25, 340}, {x + size, 340}, {x, 340 - size * 1.05}}));
    // The lines end on the slopes: at i = 3 the half width is 3/7 of the size and the line lies
    // 4/7 of the way up. The factor 1.05 has to match that of the outline.
    for (int i = 1; i < 7; ++i)
      place.fill(faded(kInk, 0.08), line({{x - size * i / 7, 340 - size * 1.05 * (1 - i / 7.0)},
                                          {x + size * i / 7, 340 - size * 1.05 * (1 - i / 7.0)}},
                                         1.6));
  }
  ground(place, QColor(0xe6, 0xbd, 0x7c));
  paving(place, QColor(0xf3, 0xd3, 0x98));
  for (double x : {48.0, 676.0}) {
    place.put(kWood, curve({{x, 390}, {x + 8, 310}, {x - 4, 232}}, 12));
    // Seven copies of one leaf, 51 degrees apart, make 357 and so nearly close the circle around
    // the top of the trunk.
    for (int i = 0; i < 7; ++i)
      place.put(kMoss, turned(blob({{x - 4, 232}, {x + 30, 216}, {x + 66, 238}, {x + 30, 228}}), i * 51,
                              {x - 4, 232}));
  }
}

void soccer(Place& place) {
  earthSky(place);
  place.put(kIron, polygon({{0, 190}, {720, 190}, {720, 340}, {0, 340}}));
  const QColor shirts[] = {kRed, kYellow, kWhite, kSky, kRose};
  // The colour moves on by 7 within a row, which is 2 among five shirts, so neighbours never wear
  // the same. Odd rows are shifted by half a seat.
  for (int row = 0; row < 6; ++row)
    for (int i = 0; i < 37; ++i)
      place.put(shirts[(i * 7 + row * 3) % 5], oval(i * 20.0 + row % 2 * 10, 206 + row * 20.0, 7));
  for (double x : {60.0, 660.0}) {
    place.put(kSteel, box(x - 3, 70, 6, 140)).put(kIron, box(x - 34, 46, 68, 36, 4));
    for (int i = 0; i < 6; ++i) place.lamp(x - 22 + i % 3 * 22, 56 + i / 3 * 16.0, 5);
  }
  ground(place, QColor(0x58, 0xa8, 0x55));
  // Five lighter stripes of 69 with equal gaps fill the 690 units from the horizon to the lower
  // edge. They go over the ground but beneath the white lines.
  for (int i = 0; i < 5; ++i) place.put(QColor(0x64, 0xb4, 0x5e), box(0, 330 + i * 138.0, 720, 69));
  // One path for all the lines, so crossings do not become brighter. The smaller box is taken out
  // of the larger one at the sides and the bottom but starts at the same height, so the penalty
  // area stays open at the goal.
  place.fill(faded(kWhite, place.isNight ? 0.4 : 0.75),
             ring(360, 640, 130, 5) | oval(360, 640, 7) | box(0, 637, 720, 5) |
                 (box(190, 330, 340, 90) - box(195, 330, 330, 85)));
  place.fill(kWhite, box(262, 262, 6, 74) | box(452, 262, 6, 74) | box(262, 258, 196, 7));
  for (int i = 1; i < 12; ++i) place.fill(faded(kWhite, 0.35), box(264 + i * 15.6, 264, 1.4, 70));
}

void love(Place& place) {
  earthSky(place);
  hills(place, QColor(0xe9, 0x9c, 0xb6), 110, 1);
  hills(place, QColor(0xd5, 0x7f, 0xa4), 60, 4);
  for (double x : {70.0, 650.0}) {
    place.put(kBark, curve({{x, 360}, {x + 6, 300}, {x, 240}}, 15));
    // Both trees ask spread() for the same steps, so their crowns are alike and only moved.
    for (int i = 0; i < 9; ++i)
      place.put(mixed(kRose, kPink, i % 3 * 0.5), heart(x + spread(i, -62, 62), spread(i * 3, 140, 250), 58));
  }
  // The water and the swans come before the ground, which covers them from 330 down; only the far
  // half of the pond is left.
  place.put(kSky, oval(360, 336, 190, 30));
  // One swan is drawn looking at the middle from the right; a side of -1 mirrors it around 0
  // before it is moved to 360,316.
  for (double side : {-1.0, 1.0})
    place
        .fill(place.lit(kWhite), moved(scaled(blob({{8, 20}, {30, 26}, {62, 20}, {74, 2}, {50, 8}, {26, 8}}) |
                                                  curve({{14, 16}, {16, -8}, {7, -20}, {2, -10}}, 7),
                                              side, 1),
                                       360, 316))
        .fill(kFlame, moved(scaled(polygon({{3, -13}, {3, -6}, {-4, -6}}), side, 1), 360, 316));
  ground(place, QColor(0xb7, 0xc9, 0x84));
  // The middle of a flower is asked for twice, for the petal and for the turn around it. This
  // relies on spread() giving the same value for the same step; change both places together.
  for (int i = 0; i < 40; ++i)
    place.fill(faded(place.lit(i % 2 ? kRose : kWhite), 0.6),
               around(oval(spread(i, 10, 710), spread(i * 7, 380, 1000) - 4, 3, 4), 5,
                      {spread(i, 10, 710), spread(i * 7, 380, 1000)}));
}

void burningCity(Place& place) {
  sky(place, place.isNight ? QColor(0x20, 0x12, 0x2c) : QColor(0x8a, 0x5f, 0x5c),
      place.isNight ? QColor(0xd9, 0x55, 0x2f) : QColor(0xf7, 0xb0, 0x68));
  place.fill(faded(kInk, 0.3), cloud(160, 120, 330) | cloud(560, 90, 380) | cloud(360, 190, 260));
  for (int row = 0; row < 2; ++row)
    for (int i = 0; i < 11; ++i) {
      // The second row stands in front: it is darker, 40 units lower and shifted by 28, so the
      // first shows between its houses. Only the front row has windows.
      const double x = -20 + i * 70 + row * 28, top = spread(i * 3 + row, 130, 250) + row * 40;
      place.fill(mixed(kInk, kRed, row ? 0.12 : 0.3),
                 box(x, top, 56, 340 - top) | polygon({{x, top + 1}, {x + 20, top - 16}, {x + 34, top + 1}}));
      if (row)
        for (int w = 0; w < 6; ++w)
          place.fill(w % 4 ? kFlame : kLamp, box(x + 9 + w % 2 * 24, top + 14 + w / 2 * 24, 12, 14));
    }
  for (int i = 0; i < 13; ++i) {
    const double x = i * 60.0, size = spread(i, 30, 76);
    // Glow, flame and a smaller yellow core, in this order. The colours are not put through lit(),
    // as fire is as bright by day. The ground comes later and cuts the lower ends off.
    place.glow(faded(kFlame, 0.6), x, 320, size * 1.6)
        .fill(kFlame, drop(x, 340 - size / 2, size * 0.7, size * 1.3))
        .fill(kYellow, drop(x + 3, 340 - size * 0.3, size * 0.36, size * 0.8));
  }
  ground(place, QColor(0x86, 0x6a, 0x66));
  paving(place, QColor(0xb0, 0x82, 0x70));
  for (int i = 0; i < 26; ++i)
    place.fill(faded(kLamp, 0.5), oval(spread(i, 0, 720), spread(i * 7, 340, 1000), 2));
}

void arena(Place& place) {
  earthSky(place);
  const QColor stone(0xcd, 0xbc, 0x9c);
  for (int row = 0; row < 3; ++row) {
    const double top = 172 + row * 56;
    // The tiers are 60 high at steps of 56, so they overlap by 4, and they grow darker towards the
    // back: 0.2, 0.1 and 0 of ink.
    place.put(mixed(stone, kInk, 0.1 * (2 - row)), box(0, top, 720, 60));
    for (int i = 0; i < 13; ++i) {
      const double x = -16 + i * 59.0;
      // The same test decides the glow here and the colour below, and the two have to agree.
      // Adding the row shifts the lit arches by one place from tier to tier.
      if (place.isNight && (i + row) % 3 == 0) place.glow(faded(kLamp, 0.5), x + 20, top + 34, 34);
      // The box is rounded at all four corners; cutting it at 43 of its 60 units takes the lower
      // ones off and leaves an arch.
      place.fill(place.isNight && (i + row) % 3 == 0 ? kLamp : place.lit(kChocolate),
                 box(x, top + 13, 38, 60, 18) & box(x, top + 13, 38, 43));
    }
    place.put(mixed(stone, kWhite, 0.2), box(0, top - 2, 720, 6));
  }
  const QColor banners[] = {kRed, kBlue, kGold, kViolet};
  for (int i = 0; i < 4; ++i)
    place
        .put(banners[i], polygon({{86 + i * 166.0, 180},
                                  {136 + i * 166.0, 180},
                                  {136 + i * 166.0, 290},
                                  {111 + i * 166.0, 272},
                                  {86 + i * 166.0, 290}}))
        .put(kMoon, star(111 + i * 166.0, 222, 15));
  ground(place, QColor(0xe2, 0xc3, 0x8e));
  // The marks on the sand are outlines: a smaller shape around the same middle is taken out of a
  // larger one, which leaves an edge of 14 for the oval.
  place.fill(faded(place.lit(kRed), 0.35), oval(360, 650, 330, 300) - oval(360, 650, 316, 286))
      .fill(faded(place.lit(kRed), 0.22), star(360, 650, 270, 8, 0.55) - star(360, 650, 240, 8, 0.55));
}

void harbour(Place& place) {
  earthSky(place);
  place.put(kBlue, box(0, 250, 720, 100));
  // The three points of a wave ask for the same steps of spread() and so share one start; only the
  // 24, 48 and -3 make its shape.
  for (int i = 0; i < 14; ++i)
    place.fill(faded(kWhite, 0.25), curve({{spread(i, 0, 660), spread(i * 5, 262, 325)},
                                           {spread(i, 0, 660) + 24, spread(i * 5, 262, 325) - 3},
                                           {spread(i, 0, 660) + 48, spread(i * 5, 262, 325)}},
                                          2.4));
  place.put(kWhite, polygon({{600, 300}, {650, 300}, {640, 150}, {610, 150}}))
      .put(kRed, box(605, 190, 40, 26) | box(602, 244, 46, 26))
      .put(kIron, box(606, 126, 38, 26, 4))
      .lamp(625, 138, 9);
  // Mast, then sail, then hull, which covers the lower ends of both. The hull ends at 312, above
  // the ground, so the boats are seen whole.
  for (const auto& [x, sail] : {std::pair(150.0, kRed), {340.0, kCream}})
    place.put(kBark, box(x - 2, 176, 5, 110))
        .put(sail, blob({{x + 6, 180}, {x + 62, 230}, {x + 60, 268}, {x + 6, 268}}))
        .put(kWood, polygon({{x - 50, 280}, {x + 74, 280}, {x + 54, 312}, {x - 34, 312}}));
  ground(place, QColor(0xb0, 0x86, 0x60));
  // Seams between the planks every 64 units, with one joint in each plank at a place of its own.
  for (int i = 0; i < 11; ++i)
    place.fill(faded(kInk, 0.14),
               box(0, 336 + i * 64.0, 720, 4) | box(spread(i, 60, 660), 336 + i * 64.0, 4, 64));
  for (double x : {30.0, 690.0}) place.put(kBark, box(x - 12, 300, 24, 66, 8));
}

}  // namespace

ClipNode scene(int number, bool isNight) {
  // The position is the number of the scene, festival 0 and harbour 12, so a new one belongs at
  // the end; in between it would renumber those behind it. The arena has a number of its own
  // outside the table.
  void (*const builders[])(Place&) = {festival, town,     castle, desert, western,     cemetery, forest,
                                      space,    pyramids, soccer, love,   burningCity, harbour};
  Place place(isNight);
  if (number == 1001)
    arena(place);
  else if (number >= 0 && number < int(std::size(builders)))
    builders[number](place);
  // For an unknown number nothing has been painted, so the picture is empty. isNight is not needed
  // any more, as it is already worked into the colours.
  return place;
}
