// A sign for each role, in a box of 50 by 50 units.
#include "art/clips/Recipes.h"
#include "art/clips/Sketch.h"

using namespace palette;

namespace {

Sketch wolf() {
  Sketch head;
  head.solid(kIron, blob({{13, 12},
                          {18, 16},
                          {25, 15},
                          {32, 16},
                          {37, 12},
                          {37, 24},
                          {33, 31},
                          {25, 38},
                          {17, 31},
                          {13, 24}}));
  head.fill(kSteel, blob({{25, 24}, {31, 29}, {25, 37}, {19, 29}}));
  head.fill(kLamp, both(leaf({16, 22}, {23, 25}, 4.5), 25)).fill(kInk, oval(25, 34, 2.4, 1.8));
  return head;
}

Sketch hunter() {
  Sketch bow;
  bow.solid(kWood, curve({{17, 10}, {31, 14}, {35, 24}, {31, 34}, {17, 38}}, 3.4));
  bow.fill(kCream, line({{17, 10}, {17, 38}}, 0.9));
  bow.solid(kSteel, line({{12, 24}, {38, 24}}, 1.8) | polygon({{37, 20}, {43, 24}, {37, 28}}));
  bow.solid(kRed, polygon({{9, 20}, {15, 24}, {9, 28}, {12, 24}}));
  return bow;
}

Sketch doctor() {
  Sketch cross;
  cross.solid(kWhite, oval(25, 24, 13));
  cross.fill(kRed, box(22, 15, 6, 18, 1.5) | box(16, 21, 18, 6, 1.5));
  return cross;
}

Sketch sniper() {
  Sketch sight;
  sight.solid(kInk, ring(25, 24, 12, 3));
  sight.solid(kRed, line({{25, 8}, {25, 18}}, 2.2) | line({{25, 30}, {25, 40}}, 2.2) |
                        line({{9, 24}, {19, 24}}, 2.2) | line({{31, 24}, {41, 24}}, 2.2));
  sight.fill(kRed, oval(25, 24, 2));
  return sight;
}

Sketch agent() {
  Sketch shield;
  shield.solid(kBlue, blob({{25, 10}, {36, 13}, {36, 24}, {32, 33}, {25, 38}, {18, 33}, {14, 24}, {14, 13}}));
  shield.solid(kGold, star(25, 24, 8));
  return shield;
}

Sketch bomb(double x, double y, double radius) {
  Sketch bomb;
  bomb.solid(kIron,
             box(x - radius * 0.35, y - radius * 1.3, radius * 0.7, radius * 0.6, 1) | oval(x, y, radius));
  bomb.solid(kCream, curve({{x, y - radius * 1.3},
                            {x + radius * 0.3, y - radius * 1.7},
                            {x + radius * 0.9, y - radius * 1.6}},
                           1.2));
  bomb.glow(kLamp, x + radius, y - radius * 1.6, radius * 0.8)
      .fill(kYellow, star(x + radius, y - radius * 1.6, radius * 0.4, 6));
  return bomb;
}

Sketch cowboy() {
  Sketch hat;
  hat.solid(kBark, blob({{8, 27}, {14, 30}, {25, 31}, {36, 30}, {42, 27}, {37, 35}, {25, 37}, {13, 35}}));
  hat.solid(kWood, blob({{16, 30}, {17, 18}, {21, 14}, {25, 17}, {29, 14}, {33, 18}, {34, 30}, {25, 32}}));
  hat.fill(kRed, blob({{16, 30}, {16.5, 26}, {25, 28}, {33.5, 26}, {34, 30}, {25, 32}}));
  return hat;
}

Sketch kidnapper() {
  Sketch mask;
  mask.solid(kInk, blob({{25, 11}, {34, 15}, {36, 25}, {33, 34}, {25, 38}, {17, 34}, {14, 25}, {16, 15}}));
  mask.solid(kCream, both(oval(20.5, 22, 3.6, 2.6), 25) | box(20, 29, 10, 4, 2));
  mask.fill(kInk, both(oval(21, 22, 1.3), 25));
  return mask;
}

Sketch zombie() {
  Sketch head;
  head.solid(kMint, blob({{25, 10}, {35, 15}, {36, 26}, {32, 36}, {25, 38}, {18, 36}, {14, 26}, {15, 15}}));
  head.fill(kMoss, blob({{15, 16}, {20, 9}, {30, 9}, {35, 16}, {30, 14}, {25, 17}, {21, 13}}));
  head.fill(kWhite, oval(20, 23, 4) | oval(31, 23, 3)).fill(kInk, oval(20, 23, 1.4) | oval(31, 23, 1.2));
  head.fill(kInk,
            line({{19, 32}, {31, 31}}, 1.4) | line({{22, 30}, {22, 34}}, 1) | line({{26, 30}, {26, 34}}, 1));
  return head;
}

Sketch riotPolice() {
  Sketch helmet;
  helmet.solid(kBlue, blob({{25, 9}, {37, 14}, {40, 27}, {37, 37}, {13, 37}, {10, 27}, {13, 14}}));
  helmet.solid(mixed(kSky, kWhite, 0.5), blob({{13, 23}, {25, 21}, {37, 23}, {37, 32}, {25, 35}, {13, 32}}));
  helmet.fill(faded(kWhite, 0.7), line({{17, 30}, {22, 25}}, 2)).fill(kGold, star(25, 15, 4));
  return helmet;
}

Sketch arsonist() {
  Sketch fire;
  fire.glow(kFlame, 25, 26, 22);
  fire.solid(kLeaf, box(20, 22, 10, 20, 3) | box(22.5, 13, 5, 12, 1)).solid(kCream, box(21.5, 10, 7, 5, 1));
  fire.solid(kFlame, drop(25, 7, 11, 16))
      .fill(kYellow, drop(25, 10, 5, 9))
      .fill(faded(kWhite, 0.4), box(22, 26, 2, 12, 1));
  return fire;
}

Sketch vineMonster() {
  Sketch plant;
  plant.solid(kMoss, curve({{25, 42}, {19, 33}, {28, 26}, {25, 19}}, 4));
  plant.solid(kLeaf, leaf({22, 35}, {8, 30}, 8) | leaf({27, 29}, {41, 31}, 8));
  plant.solid(kRose, oval(25, 17, 12, 9))
      .fill(kInk, oval(25, 18, 9, 5))
      .fill(kWhite, polygon({{17, 15}, {20, 15}, {18.5, 19}}) |
                        polygon({{23.5, 13}, {26.5, 13}, {25, 17.5}}) |
                        polygon({{30, 15}, {33, 15}, {31.5, 19}}));
  return plant;
}

Sketch dreadwind() {
  Sketch wind;
  for (int i = 0; i < 5; ++i)
    wind.solid(mixed(kMist, kViolet, i * 0.2), box(10 + i * 3.2, 11 + i * 6.0, 30 - i * 5.4, 6, 3));
  return std::move(wind.eyes(25, 14, 10, 1.8));
}

Sketch naughtyKid() {
  Sketch kid;
  kid.solid(kYellow, oval(25, 26, 14))
      .solid(kRed, polygon({{15, 17}, {35, 17}, {25, 3}}))
      .fill(kWhite, oval(25, 4, 2.6));
  kid.eyes(25, 23, 12, 2).fill(kInk, arc(25, 25, 7, 110, 140, 1.8)).solid(kRose, box(25, 31, 5, 7, 2.5));
  return kid;
}

}  // namespace

ClipNode roleSign(int role) {
  Sketch (*const signs[])() = {
      wolf,      hunter,    doctor, sniper,     agent,    [] { return bomb(24, 28, 10); },
      cowboy,    kidnapper, zombie, riotPolice, arsonist, vineMonster,
      dreadwind, naughtyKid};
  return role > 0 && role <= int(std::size(signs)) ? signs[role - 1]() : Sketch();
}
