// The moon makes faces: what players say without words. In a box of 60 by 60 units.
#include "art/clips/Recipes.h"
#include "art/clips/Sketch.h"

using namespace palette;

namespace {

constexpr double kX = 30, kY = 33;

Sketch moon(const QColor& color = kYellow) {
  Sketch moon;
  moon.solid(color, oval(kX, kY, 25));
  moon.fill(faded(kFlame, 0.16), oval(15, 24, 4) | oval(46, 45, 5) | oval(43, 19, 2.6));
  return moon;
}

void dots(Sketch& face, double size = 3.2) { face.eyes(kX, kY - 4, 20, size); }
void closedEyes(Sketch& face, bool areHappy) {
  const double from = areHappy ? -70 : 110;
  face.fill(kInk, both(arc(kX - 10, areHappy ? kY - 1 : kY - 6, 4.6, from, 140, 2.2), kX));
}
void crossedEyes(Sketch& face) {
  face.fill(kInk, both(line({{16, 25}, {24, 32}}, 2.4) | line({{24, 25}, {16, 32}}, 2.4), kX));
}
void brows(Sketch& face, double slant) {
  face.fill(kInk, both(line({{15, kY - 12 - slant}, {25, kY - 12 + slant}}, 2.6), kX));
}
void smile(Sketch& face, double width = 9) { face.fill(kInk, arc(kX, kY + 3, width, 110, 140, 2.4)); }
void frown(Sketch& face, double width = 7) { face.fill(kInk, arc(kX, kY + 17, width, -60, 120, 2.4)); }
void laugh(Sketch& face) {
  const Path mouth = oval(kX, kY + 5, 11, 12) & box(0, kY + 5, 60, 20);
  face.fill(kInk, mouth).fill(kRed, mouth & oval(kX, kY + 18, 8, 6));
}
void blush(Sketch& face) { face.fill(faded(kRose, 0.65), both(oval(13, kY + 4, 4.4, 2.8), kX)); }
void tears(Sketch& face) { face.fill(kSky, both(drop(17, kY + 9, 6, 13), kX)); }
void hand(Sketch& face, double x, double y, double degrees) {
  face.solid(kMoon, turned(oval(x, y, 6.5, 7) | line({{x - 5, y - 3}, {x - 8, y - 9}}, 3.4) |
                               line({{x - 1.5, y - 5}, {x - 2.5, y - 13}}, 3.4) |
                               line({{x + 3, y - 4}, {x + 3.4, y - 12}}, 3.4) |
                               line({{x + 5, y}, {x + 9, y - 5}}, 3.4),
                           degrees, {x, y}));
}
void thumb(Sketch& face, double x, double y) {
  face.solid(kMoon, box(x - 7, y - 5, 14, 12, 4) | line({{x - 3, y - 3}, {x - 2, y - 12}}, 5))
      .fill(faded(kInk, 0.35),
            line({{x + 1, y - 1}, {x + 6, y - 1}}, 1) | line({{x + 1, y + 3}, {x + 6, y + 3}}, 1));
}

Sketch draw(int id) {
  Sketch face = moon(id == 3 || id == 13 ? kFlame : id == 12 || id == 14 ? kMint : id == 26 ? kSky : kYellow);
  switch (id) {
    case 1:
      closedEyes(face, true);
      laugh(face);
      blush(face);
      break;
    case 2:
      dots(face);
      brows(face, -2);
      face.fill(kInk, curve({{22, 45}, {27, 42}, {33, 45}, {38, 42}}, 2.4))
          .solid(kSky, words("?", 51, 2, 14));
      break;
    case 3:
      dots(face, 2.8);
      brows(face, 3);
      frown(face);
      break;
    case 4:
      face.fill(kWhite, both(oval(19, 28, 6.5), kX))
          .fill(kInk, both(oval(19, 28, 2.4), kX) | oval(kX, 46, 5, 6.5));
      brows(face, -1);
      break;
    case 5:
      closedEyes(face, false);
      face.fill(kInk, line({{23, 45}, {37, 45}}, 2.4));
      hand(face, 11, 46, -20);
      hand(face, 49, 46, 20);
      break;
    case 6:
      closedEyes(face, false);
      tears(face);
      face.fill(kInk, oval(kX, 46, 6, 5));
      brows(face, -3);
      break;
    case 7:
      face.fill(kRed, both(heart(19, 28, 14), kX));
      laugh(face);
      face.solid(kIron, both(polygon({{8, 16}, {9, 0}, {22, 9}}), kX));
      break;
    case 8:
      closedEyes(face, true);
      smile(face);
      blush(face);
      hand(face, 24, 53, 24);
      hand(face, 36, 53, -24);
      face.fill(kWhite, line({{30, 41}, {30, 37}}, 1.6));
      break;
    case 9:
      dots(face);
      brows(face, 2);
      laugh(face);
      face.solid(kRed, box(6, 15, 48, 6, 2) | polygon({{52, 17}, {60, 11}, {59, 22}}));
      thumb(face, 52, 50);
      break;
    case 10:
      dots(face);
      smile(face);
      face.glow(kLamp, 48, 10, 15)
          .solid(kMoon, oval(48, 9, 7) | box(45, 13, 6, 6, 1))
          .fill(kIron, box(45, 17, 6, 3, 1));
      break;
    case 11:
      crossedEyes(face);
      face.solid(kRed, box(12, 38, 36, 17, 4)).fill(kWhite, words("NO!", 30, 41.5, 10.5));
      break;
    case 12:
      face.fill(kInk, both(arc(19, 28, 5, 0, 300, 1.8) | arc(19, 28, 2, 180, 250, 1.8), kX) |
                          curve({{20, 46}, {25, 42}, {30, 46}, {35, 42}, {40, 46}}, 2.4))
          .fill(kWhite, star(9, 8, 5) | star(50, 7, 6));
      break;
    case 13:
      brows(face, 4);
      dots(face, 3);
      face.fill(kWhite, box(19, 41, 22, 9, 3))
          .fill(kInk, (box(18, 40, 24, 11, 4) - box(19.5, 41.5, 21, 8, 3)) | box(24, 41, 1.5, 9) |
                          box(29.3, 41, 1.5, 9) | box(34.5, 41, 1.5, 9))
          .fill(kWhite, cloud(8, 14, 14) | cloud(54, 14, 14));
      break;
    case 14:
      face.eyes(kX + 2, kY - 4, 20, 2.6).fill(faded(kMoss, 0.6), both(box(13, 22, 13, 6, 2), kX));
      smile(face, 11);
      blush(face);
      break;
    case 15:
      closedEyes(face, false);
      face.fill(kInk, oval(kX, 45, 3, 3.6)).fill(faded(kWhite, 0.85), cloud(49, 52, 17));
      break;
    case 16:
      closedEyes(face, false);
      face.fill(kInk, oval(kX, 45, 3.4, 2.6)).solid(kSky, words("Z", 45, 12, 8) | words("Z", 53, 1, 12));
      break;
    case 17:
      dots(face);
      laugh(face);
      hand(face, 51, 30, 14);
      face.solid(kRose, words("HI", 8, 1, 9));
      break;
    case 18:
      closedEyes(face, true);
      laugh(face);
      face.fill(kSky, both(drop(9, 33, 6, 11), kX));
      break;
    case 19:
      dots(face);
      smile(face);
      hand(face, 51, 26, 24);
      face.fill(kWhite, arc(51, 26, 14, 20, 40, 1.6) | arc(51, 26, 14, -70, 40, 1.6));
      break;
    case 20:
      closedEyes(face, true);
      smile(face);
      face.solid(kWood, turned(oval(22, 50, 8) | oval(31, 50, 6) | box(34, 48, 24, 4), -28, {26, 50}))
          .fill(kInk, turned(oval(24, 50, 2.6), -28, {26, 50}));
      break;
    case 21:
      face.fill(kInk, both(line({{14, 30}, {23, 27}}, 2.4), kX));
      blush(face);
      blush(face);
      smile(face, 6);
      face.solid(kGold, box(41, 38, 13, 16, 2))
          .solid(kGold, ring(56, 46, 4, 2))
          .fill(kWhite, oval(44, 38, 4) | oval(50, 37, 4));
      break;
    case 22:
      dots(face);
      brows(face, -1);
      face.fill(kInk, line({{24, 46}, {36, 43}}, 2.4));
      hand(face, 42, 52, -14);
      break;
    case 23:
      face.fill(kInk, line({{15, 29}, {24, 29}}, 2.4)).eyes(40, 29, 0, 3);
      smile(face);
      thumb(face, 50, 46);
      break;
    case 24:
      dots(face);
      face.fill(kInk, line({{24, 45}, {36, 45}}, 2.4))
          .solid(kWhite, box(31, 1, 27, 13, 6.5))
          .fill(kInk, oval(38, 7.5, 1.8) | oval(44.5, 7.5, 1.8) | oval(51, 7.5, 1.8));
      break;
    case 25:
      face.eyes(kX + 3, kY - 3, 20, 2.8);
      brows(face, 2);
      face.fill(kInk, curve({{21, 43}, {29, 46}, {38, 43}, {42, 37}}, 2.6));
      break;
    case 26:
      dots(face);
      smile(face);
      face.solid(kWhite,
                 polygon({{8, 17}, {10, 0}, {20, 9}, {30, -3}, {40, 9}, {50, 0}, {52, 17}, {30, 21}}));
      break;
    case 27:
      closedEyes(face, true);
      laugh(face);
      face.solid(kMint, both(blob({{8, 14}, {-2, 24}, {-3, 46}, {6, 40}, {9, 26}}), kX))
          .solid(kIron, line({{46, 50}, {52, 58}}, 4))
          .solid(kSteel, oval(44, 47, 5));
      break;
    case 28:
      face.solid(kRed, polygon({{8, 46}, {52, 46}, {60, 60}, {0, 60}}))
          .solid(kBlue, blob({{8, 24},
                              {20, 21},
                              {30, 25},
                              {40, 21},
                              {52, 24},
                              {48, 34},
                              {36, 34},
                              {30, 30},
                              {24, 34},
                              {12, 34}}))
          .fill(kWhite, both(oval(19.5, 28, 4, 3), kX));
      smile(face);
      break;
    case 29:
      dots(face);
      brows(face, 2);
      smile(face);
      face.solid(kSteel, blob({{5, 25}, {10, 8}, {30, 1}, {50, 8}, {55, 25}, {40, 18}, {30, 22}, {20, 18}}))
          .solid(kYellow, both(polygon({{6, 14}, {-3, -2}, {9, 2}}), kX))
          .solid(kYellow, polygon({{33, 3}, {25, 13}, {30, 13}, {27, 20}, {35, 10}, {30, 10}}));
      break;
    case 30:
      dots(face, 2.6);
      brows(face, 3);
      laugh(face);
      for (double x : {2.0, 14.0, 40.0, 51.0})
        face.solid(kCream, box(x, 51, 8, 9))
            .solid(kRed, polygon({{x - 1.5, 52}, {x + 9.5, 52}, {x + 4, 46}}));
      break;
    case 31:
      face.solid(kBlue, box(6, 9, 48, 48, 8))
          .solid(kSteel, box(12, 32, 36, 21, 4))
          .solid(kRed, box(24, 2, 12, 16, 2))
          .glow(kSky, 30, 26, 18)
          .fill(kMoon, both(polygon({{13, 22}, {26, 25}, {25, 30}, {13, 29}}), kX))
          .fill(kInk, line({{20, 43}, {40, 43}}, 2) | line({{20, 48}, {40, 48}}, 2));
      break;
    case 32:
      dots(face);
      smile(face);
      face.solid(kGold, blob({{4, 30},
                              {8, 8},
                              {30, 0},
                              {52, 8},
                              {56, 30},
                              {48, 36},
                              {46, 20},
                              {30, 15},
                              {14, 20},
                              {12, 36}}))
          .solid(kGold, both(leaf({10, 14}, {0, -4}, 8), kX))
          .solid(kRed, oval(30, 9, 3.4));
      break;
    case 33:
      closedEyes(face, true);
      smile(face);
      blush(face);
      face.solid(kRed, blob({{8, 18}, {14, 5}, {30, 0}, {46, 5}, {52, 18}, {30, 13}}))
          .solid(kGold, oval(30, 1, 3))
          .solid(kRed, box(20, 45, 20, 14, 2))
          .fill(kGold, oval(30, 51, 3.4));
      break;
    default:
      return Sketch();
  }
  return face;
}

}  // namespace

ClipNode expression(int id) { return id > 0 ? draw(id).fitted(60) : ClipNode(); }
