// What players wear, by part and number. Each number is a drawing of its own out of a few shapes, and numbers
// beyond the drawings begin anew.
#include <algorithm>

#include "art/clips/Recipes.h"
#include "art/clips/Wardrobe.h"

using namespace palette;
using namespace body;

namespace {

Sketch face(int number) {
  Sketch ears = fine(), face = fine(), asset;
  ears.dyed(kSkin, both(oval(8.4, 30, 3.4, 4.2), kMiddle), false)
      .fill(faded(kRed, 0.16), both(oval(8.4, 30, 1.6, 2.4), kMiddle));
  face.add("MOV_Ears", ears);
  face.dyed(kSkin, head(number)).fill(faded(kRose, 0.35), both(oval(13.5, 35.5, 3, 1.9), kMiddle));
  asset.add("Face", face.from(kNeck));
  return asset;
}

Sketch eyeBrow(int number) {
  const Path shapes[] = {curve({{14.4, 23.4}, {18, 21.4}, {21.6, 22.8}}, 1.6),
                         line({{14.6, 22.4}, {21.4, 22.4}}, 2),
                         curve({{14.2, 21.6}, {18, 22}, {21.8, 24}}, 1.9),
                         curve({{14.8, 23.6}, {18, 22.2}, {21, 21}}, 1.5),
                         line({{16.4, 22}, {19.8, 22}}, 2.4),
                         curve({{14, 24}, {17, 21}, {22, 22}}, 1.1)};
  Sketch asset, brow;
  brow.add("Color", Sketch().fill(kBark, shapes[number % std::size(shapes)]));
  addPair(asset, "Brows_01", "Brows_02", brow, kBrow);
  return asset;
}

Sketch eye(int number) {
  const double wide[] = {3.2, 3.6, 3, 3.4}, high[] = {4.3, 4, 3.6, 4.8};
  const double w = wide[number % 4], h = high[number % 4];
  const int lid = number / 4 % 4;
  Sketch asset, eye, iris;
  const Path opening = lid == 1 ? oval(18, 30, w, h) & box(0, 30 - h * 0.45, 50, 20) : oval(18, 30, w, h);
  eye.fill(kInk, grown(opening, 0.7)).fill(kWhite, opening);
  iris.fill(kBlue, opening & oval(18.5, 30.4, w * 0.74, h * 0.8));
  eye.add("Color", iris);
  eye.fill(kInk, opening & oval(18.6, 30.7, w * 0.42, h * 0.5))
      .fill(kWhite, oval(17.4, 28.7, w * 0.26, h * 0.24) | oval(19.6, 32.2, w * 0.13));
  eye.fill(kInk, curve({{18 - w, 29}, {18, 30 - h - 0.2}, {18 + w, 29}}, 1.2) & box(0, 0, 50, 29.5));
  if (lid == 2) eye.fill(kInk, line({{15, 27.6}, {12.8, 26}}, 1) | line({{14.6, 29.4}, {12.4, 29}}, 1));
  if (lid == 3) eye.fill(kInk, line({{15, 27}, {13, 27.4}}, 1.3));
  addPair(asset, "Eye_01", "Eye_02", eye, kEye);
  return asset;
}

Sketch nose(int number) {
  const Path shapes[] = {oval(25, 34.6, 1.3, 0.9), curve({{24.6, 32.4}, {26.4, 35}, {24.6, 35.4}}, 0.8),
                         both(oval(24.2, 34.8, 0.5), kMiddle), oval(25, 34.6, 2, 1.5),
                         polygon({{25, 32.4}, {26.4, 35.4}, {23.6, 35.4}})};
  Sketch asset, nose;
  nose.add("Color", Sketch().fill(mixed(kSkin, kRed, 0.45), shapes[number % std::size(shapes)]));
  asset.add("Nose", nose.from(kNose));
  return asset;
}

Sketch mouth(int number) {
  const QColor lips(0xb8, 0x3f, 0x4f);
  const Path open = oval(25, 37.6, 3.8, 4) & box(0, 37.6, 50, 10);
  Sketch asset, mouth, color;
  switch (number % 7) {
    case 0:
      color.fill(lips, arc(25, 36, 3.6, 110, 140, 1.2));
      break;
    case 1:
      mouth.fill(kInk, grown(open, 0.5));
      color.fill(lips, open);
      break;
    case 2:
      color.fill(lips, curve({{22, 38.6}, {25, 39.6}, {28.6, 37.6}}, 1.2));
      break;
    case 3:
      color.fill(lips, arc(23.2, 37.2, 1.9, 90, 180, 1.1) | arc(26.8, 37.2, 1.9, 90, 180, 1.1));
      break;
    case 4:
      color.fill(lips, blob({{22.4, 38.6}, {24, 37.6}, {25, 38}, {26, 37.6}, {27.6, 38.6}, {25, 40.4}}));
      break;
    case 5:
      color.fill(lips, arc(25, 35.6, 3.2, 125, 110, 1.2));
      break;
    default:
      color.fill(lips,
                 arc(25, 36, 3.4, 110, 140, 1.1) | both(line({{21.4, 37}, {20.8, 36.4}}, 0.9), kMiddle));
      break;
  }
  mouth.add("Color", color);
  if (number % 7 == 1) mouth.fill(kWhite, open & box(20, 37, 10, 1.6));
  asset.add("Lip", mouth.from(kMouth));
  return asset;
}

// The hair over the forehead: the dome of the head, and what hangs from it.
Path fringe(const Points& hanging) {
  Points all{{7.2, 31}, {6.4, 19}, {13, 8}, {25, 4.4}, {37, 8}, {43.6, 19}, {42.8, 31}};
  all.insert(all.end(), hanging.begin(), hanging.end());
  return blob(all);
}

Path frontHair(int style) {
  switch (style) {
    case 0:
      return fringe({{40, 23}, {35, 18.6}, {30, 21.4}, {25, 18}, {20, 21.4}, {15, 18.6}, {10, 23}});
    case 1:
      return fringe({{40, 24}, {37, 14.6}, {28, 20}, {16, 22.4}, {10, 24}});
    case 2:
      return polygon({{6, 30},  {3, 20},  {8, 17},  {4, 9},   {12, 9},  {13, 1},  {20, 5},  {25, -1},
                      {30, 5},  {37, 1},  {38, 9},  {46, 9},  {42, 17}, {47, 20}, {44, 30}, {39, 20},
                      {35, 24}, {31, 17}, {26, 23}, {21, 17}, {16, 24}, {12, 19}});
    case 3: {
      Path curls;
      for (QPointF at : {QPointF(9, 25),
                         {9, 17},
                         {14, 10},
                         {21, 7},
                         {29, 7},
                         {36, 10},
                         {41, 17},
                         {41, 25},
                         {18, 15},
                         {25, 14},
                         {32, 15}})
        curls |= oval(at.x(), at.y(), 5.4);
      return curls;
    }
    case 4:
      return both(blob({{25.5, 5}, {14, 7}, {6.4, 18}, {6, 34}, {10.4, 32}, {13, 21}, {25.5, 12}}), kMiddle);
    case 5:
      return fringe({{41, 21}, {37, 14}, {25, 11.6}, {13, 14}, {9, 21}});
    case 6:
      return fringe({{41, 22}, {36, 15}, {25, 13}, {14, 15}, {9, 22}}) |
             blob({{9, 14}, {8, 2}, {20, -4}, {36, -3}, {44, 4}, {38, 12}, {25, 14}});
    default:
      return fringe({{42, 42}, {38, 40}, {38, 21.6}, {25, 21}, {12, 21.6}, {12, 40}, {8, 42}});
  }
}

Path backHair(int style) {
  const Path round = oval(25, 25, 19, 20);
  switch (style) {
    case 1:
      return round | blob({{6, 24}, {4, 44}, {14, 47}, {36, 47}, {46, 44}, {44, 24}});
    case 2:
      return round | blob({{6, 24}, {3.6, 50}, {8, 72}, {16, 76}, {34, 76}, {42, 72}, {46.4, 50}, {44, 24}});
    case 3:
      return round | blob({{38, 12}, {50, 14}, {55, 30}, {50, 48}, {45, 40}, {44, 26}});
    case 4:
      return round | both(blob({{9, 14}, {-2, 14}, {-6, 30}, {-3, 50}, {3, 42}, {5, 28}}), kMiddle);
    case 5:
      return round | oval(25, -1, 8.4, 7.4);
    case 6:
      return round |
             both(oval(5, 44, 4.4) | oval(4, 51, 4.2) | oval(4.4, 58, 3.8) | leaf({4.6, 60}, {4.8, 70}, 5),
                  kMiddle);
    case 7:
      return oval(25, 24, 25, 25) | oval(8, 36, 11) | oval(42, 36, 11);
    default:
      return round;
  }
}

Sketch hair(int number) {
  const std::pair<int, int> styles[] = {{0, 0}, {1, 0}, {7, 2}, {2, 0}, {0, 4}, {3, 7}, {4, 1}, {6, 0},
                                        {1, 3}, {4, 2}, {5, 0}, {0, 1}, {1, 0}, {7, 6}, {3, 0}, {0, 5}};
  const auto& [front, back] = styles[number % std::size(styles)];
  const Path fringe = frontHair(front);
  Sketch asset, above = fine(), flat = fine(), behind = fine();
  const QColor brown(0x7a, 0x4b, 0x34);
  above.dyed(brown, fringe)
      .fill(faded(kWhite, 0.28), fringe & (arc(25, 25, 15.5, -50, 44, 1.8) | arc(25, 25, 15.5, 2, 12, 1.8)));
  flat.dyed(brown, fringe & box(-10, 15, 70, 60));
  behind.dyed(mixed(brown, kInk, 0.15), backHair(back), false);
  asset.add("F_Hair", above.from(kNeck));
  asset.add("F_Hair_02", flat.from(kNeck));
  asset.add("B_Hair", behind.from(kNeck));
  return asset;
}

const Outfit kOutfits[] = {
    {Outfit::Short, kSky, false, QColor(), [](Sketch& top) { top.fill(kWhite, star(25, 58, 5)); }},
    {Outfit::Long, kRed, false, QColor(),
     [](Sketch& top) {
       top.fill(kCream, arc(25, 44, 5.6, 100, 160, 2))
           .fill(faded(kWhite, 0.85), torso() & (box(10, 55, 30, 3) | box(10, 62, 30, 3)));
     }},
    {Outfit::Long, kMoss, false, QColor(),
     [](Sketch& top) {
       top.fill(faded(kInk, 0.3), line({{25, 48}, {25, 74}}, 1) | box(19.5, 63, 11, 7, 2.4))
           .fill(kCream, line({{22, 48}, {21.6, 55}}, 1) | line({{28, 48}, {28.4, 55}}, 1));
     }},
    {Outfit::Long, kInk, false, QColor(),
     [](Sketch& top) {
       top.fill(kWhite, polygon({{20.4, 46}, {29.6, 46}, {25, 60}}))
           .fill(kRed, polygon({{23.8, 48}, {26.2, 48}, {27, 56}, {25, 59}, {23, 56}}))
           .fill(kGold, oval(25, 64, 0.9) | oval(25, 68, 0.9));
     }},
    {Outfit::Short, kYellow, false, QColor(),
     [](Sketch& top) {
       top.fill(kBlue, torso() & (box(10, 60, 30, 20) | line({{19, 44}, {20, 62}}, 2.6) |
                                  line({{31, 44}, {30, 62}}, 2.6)))
           .fill(kGold, both(oval(20, 61, 1.1), kMiddle));
     }},
    {Outfit::None, kFlame, false, QColor(),
     [](Sketch& top) {
       top.fill(kWhite, torso() & (arc(25, 44, 6, 90, 180, 1.6) | box(10, 70, 30, 1.8)))
           .fill(kWhite, words("8", 25, 54, 9));
     }},
    {Outfit::Short, kRose, true, QColor(),
     [](Sketch& top) {
       top.fill(kWhite, box(16, 69, 18, 3, 1))
           .fill(kWhite, both(polygon({{25, 70.5}, {20, 67.6}, {20, 73.4}}), kMiddle))
           .fill(faded(kWhite, 0.5), dress() & box(0, 89, 50, 2.4));
     }},
    {Outfit::Long, kViolet, false, kWhite,
     [](Sketch& top) {
       top.fill(kGold, both(line({{22, 48}, {22, 73}}, 1.2), kMiddle) | star(25, 58, 3.4, 4, 0.4));
     }},
    {Outfit::Long, kBread, false, QColor(),
     [](Sketch& top) {
       top.fill(faded(kBark, 0.8), line({{16.6, 70}, {33.4, 70}}, 2.4))
           .fill(kGold, box(23, 68.6, 4, 3))
           .fill(faded(kInk, 0.25), both(line({{21, 47}, {23.6, 60}}, 1.2), kMiddle));
     }},
    {Outfit::Long, kLeaf, false, QColor(),
     [](Sketch& top) {
       for (int i = 0; i < 6; ++i)
         top.fill(faded(kWhite, 0.6), torso() & oval(19 + i % 3 * 6.0, 53 + i / 3 * 11.0, 1.7));
     }},
    {Outfit::Long, kWhite, true, QColor(),
     [](Sketch& top) {
       top.fill(kRed, dress() & (line({{17, 46}, {29, 62}}, 3) | line({{33, 46}, {21, 62}}, 3) |
                                 box(14, 64, 22, 6)))
           .fill(kPink,
                 around(oval(17, 83, 1.4, 1.8), 5, {17, 85}) | around(oval(31, 86, 1.4, 1.8), 5, {31, 88}));
     }},
};

Sketch lowerCos(int number) {
  const Path all = grown(legs() & box(0, 60, 50, 43), 0.5);
  Sketch asset, bottom = fine();
  switch (number % 6) {
    case 0:
      bottom.dyed(kBlue, all).fill(faded(kWhite, 0.45), all & box(0, 98, 50, 2));
      break;
    case 1:
      bottom.dyed(kBark, all & box(0, 60, 50, 27));
      break;
    case 2:
      bottom.dyed(kRose, blob({{17, 70}, {25, 69}, {33, 70}, {39, 87}, {25, 89.5}, {11, 87}}))
          .fill(faded(kInk, 0.2), line({{20, 74}, {17, 87}}, 0.9) | line({{25, 74}, {25, 88}}, 0.9) |
                                      line({{30, 74}, {33, 87}}, 0.9));
      break;
    case 3:
      bottom.dyed(kIron, all).fill(faded(kWhite, 0.5), both(line({{17.6, 74}, {18.4, 101}}, 1.2), kMiddle));
      break;
    case 4:
      bottom.dyed(kMoss, all).fill(faded(kInk, 0.3), both(box(17.4, 82, 5, 6, 1), kMiddle));
      break;
    default:
      bottom.dyed(kViolet, blob({{17, 70}, {25, 69}, {33, 70}, {37, 98}, {25, 101}, {13, 98}}))
          .fill(faded(kWhite, 0.5), box(13.6, 94, 22.8, 1.6));
      break;
  }
  asset.add("Cloths_Bottom", bottom.from(kFeet));
  return asset;
}

Sketch shoe(int number) {
  const Path low = blob({{16.8, 101},
                         {20.5, 100},
                         {24, 101},
                         {24.4, 108},
                         {19, 109},
                         {13.6, 108.4},
                         {13.8, 105},
                         {16.6, 103.6}});
  const Path high = low | box(16.8, 91, 7.2, 14, 2);
  Sketch asset, shoe = fine();
  switch (number % 5) {
    case 0:
      shoe.dyed(kRed, low)
          .fill(kWhite, low & box(0, 106.4, 50, 5))
          .fill(kWhite, line({{17.6, 103.4}, {19.8, 104.4}}, 0.8));
      break;
    case 1:
      shoe.dyed(kBark, high)
          .fill(faded(kInk, 0.4), low & box(0, 107, 50, 5))
          .fill(kCream, box(16.4, 90.4, 8, 2.6, 1.2));
      break;
    case 2:
      shoe.dyed(kInk, low).fill(faded(kWhite, 0.4), oval(16.6, 105, 1.6, 0.8));
      break;
    case 3:
      shoe.dyed(kRose, low - oval(20.4, 101.6, 3, 2.6)).fill(kGold, oval(19, 104, 1));
      break;
    default:
      shoe.dyed(kGold, high | leaf({14, 106}, {10.4, 100}, 4)).fill(kWhite, oval(10.6, 100, 1.3));
      break;
  }
  addPair(asset, "Shoes_01", "Shoes_02", shoe, kAnkle);
  return asset;
}

Sketch hairAcss(int number) {
  Sketch asset, hat = fine();
  switch (number % 10) {
    case 0:
      hat.dyed(kRed, blob({{7, 17}, {11, 4}, {25, -2}, {39, 4}, {43, 17}, {25, 13}}))
          .solid(kWhite, box(5, 12, 40, 7, 3.5))
          .solid(kWhite, oval(25, -3, 4));
      break;
    case 1:
      hat.dyed(kInk, box(12, -13, 26, 24, 2) | oval(25, 11.5, 23, 4)).fill(kRed, box(12, 3, 26, 4.6));
      break;
    case 2:
      hat.dyed(kViolet, polygon({{11, 11}, {39, 11}, {31, -8}, {36, -19}, {22, -9}}) | oval(25, 12, 25, 4.6))
          .fill(kGold, box(14, 5, 22, 4));
      break;
    case 3:
      hat.dyed(kGold, polygon({{10, 13}, {7, -3}, {16, 4}, {25, -8}, {34, 4}, {43, -3}, {40, 13}}))
          .fill(kRed, oval(25, 7, 2))
          .fill(kSky, both(oval(16, 8, 1.6), kMiddle));
      break;
    case 4:
      hat.dyed(kIron, both(polygon({{8, 14}, {8, -5}, {21, 5}}), kMiddle))
          .fill(kPink, both(polygon({{10.4, 9}, {10.4, 0}, {17, 5}}), kMiddle));
      break;
    case 5:
      hat.dyed(kRose, both(blob({{25, 5}, {14, -2}, {12, 6}, {14, 13}}), kMiddle))
          .solid(kPink, oval(25, 5.4, 2.8));
      break;
    case 6:
      hat.solid(kLeaf, arc(25, 28, 19.6, -52, 104, 2.6));
      for (int i = -2; i <= 2; ++i)
        hat.solid(i % 2 ? kWhite : kRose,
                  turned(around(oval(25, 5, 2, 2.8), 5, {25, 8.4}), i * 21, {25, 28}));
      break;
    case 7:
      hat.dyed(kWhite, box(11, 2, 28, 11, 2) | oval(14, -2, 7) | oval(25, -5, 9) | oval(36, -2, 7));
      break;
    case 8:
      hat.dyed(kIron, arc(25, 27, 20, -66, 132, 2.8))
          .dyed(kIron, both(box(3, 22, 7, 13, 3), kMiddle))
          .fill(kMint, both(oval(5.4, 28.4, 1.4, 3), kMiddle));
      break;
    default:
      hat.dyed(kBlue, blob({{8, 16}, {11, 4}, {25, 0}, {39, 4}, {42, 16}, {25, 13}}) |
                          blob({{8, 14}, {2, 17}, {6, 20}, {25, 17}, {24, 13}}))
          .fill(kWhite, star(25, 8, 4));
      break;
  }
  asset.add("Etc_HairOn", hat.from(kNeck));
  return asset;
}

Sketch faceAcss(int number) {
  Sketch asset, thing = fine();
  const Path glasses = both(ring(18, 30, 5.4, 1.4), kMiddle) | line({{23, 29.4}, {27, 29.4}}, 1.2) |
                       both(line({{12.6, 29}, {9, 28}}, 1.1), kMiddle);
  switch (number % 10) {
    case 0:
      thing.add("Color", Sketch().fill(kInk, glasses));
      thing.fill(faded(kSky, 0.25), both(oval(18, 30, 4.8), kMiddle));
      break;
    case 1:
      thing
          .dyed(kInk,
                both(blob({{12, 26}, {23, 26}, {23, 32}, {18, 35}, {12.6, 32}}), kMiddle) | box(22, 26, 6, 2))
          .fill(faded(kWhite, 0.5), both(line({{14, 28}, {17, 28}}, 1), kMiddle));
      break;
    case 2:
      thing
          .dyed(kInk, both(blob({{25, 27}, {18, 24}, {10, 25}, {10, 34}, {18, 36}, {25, 32}}), kMiddle) -
                          both(oval(18, 30, 3.6, 3.2), kMiddle))
          .fill(kGold, star(25, 26, 2.6));
      break;
    case 3:
      thing
          .dyed(kViolet, both(blob({{25, 27}, {18, 24}, {10, 25}, {10, 34}, {18, 36}, {25, 32}}), kMiddle) -
                             both(oval(18, 30, 3.6, 3.2), kMiddle))
          .fill(kGold, heart(25, 26.4, 5.4));
      break;
    case 4:
      thing.dyed(kBark, both(blob({{25, 36}, {20, 35.4}, {15, 38.6}, {19, 39}, {25, 38}}), kMiddle));
      break;
    case 5:
      thing.dyed(kInk, blob({{12, 26}, {23, 26}, {22.4, 34}, {17.4, 36}, {12.6, 33}}) |
                           line({{9, 22}, {41, 33}}, 1.2));
      break;
    case 6:
      thing.dyed(kWhite, blob({{11, 34},
                               {17, 37},
                               {25, 36},
                               {33, 37},
                               {39, 34},
                               {37, 46},
                               {30, 55},
                               {25, 60},
                               {20, 55},
                               {13, 46}}) -
                             oval(25, 39.6, 3.4, 1.6));
      break;
    case 7:
      thing.add("Color", Sketch().fill(kGold, ring(32, 30, 5.2, 1.3) | line({{37, 32}, {39.6, 44}}, 0.8)));
      thing.fill(faded(kWhite, 0.3), oval(32, 30, 4.6));
      break;
    case 8:
      thing.dyed(kWhite, blob({{13, 34}, {25, 32.6}, {37, 34}, {36, 41}, {25, 44.6}, {14, 41}}) |
                             both(line({{13, 35}, {8.6, 30}}, 0.9), kMiddle));
      break;
    default:
      thing.dyed(kPink, box(20, 31.5, 10, 6.4, 3.2))
          .fill(faded(kInk, 0.6), both(oval(23.2, 34.7, 0.9, 1.3), kMiddle));
      break;
  }
  asset.add("Etc_FaceOn", thing.from(kNeck));
  return asset;
}

Sketch faceChar(int number) {
  const Path shapes[] = {
      both(oval(12.6, 34, 0.7) | oval(15, 35.6, 0.7) | oval(14.4, 33, 0.7), kMiddle),
      line({{33, 20}, {37, 33}}, 0.9) | line({{33.4, 25}, {36, 24}}, 0.8) | line({{34.4, 29}, {37, 28}}, 0.8),
      both(heart(13.4, 35.4, 4.6), kMiddle),
      oval(31, 37.6, 0.8),
      both(line({{11, 33.6}, {15.6, 34.4}}, 0.7) | line({{11, 36}, {15.6, 35.8}}, 0.7), kMiddle),
      star(25, 18, 3.2),
      both(drop(16, 37, 2, 4), kMiddle)};
  const QColor colors[] = {kWood, kRed, kRose, kInk, kInk, kGold, kSky};
  Sketch asset, feature;
  feature.add("Color", Sketch().fill(colors[number % 7], shapes[number % 7]));
  asset.add("Feature", feature.from(kNeck));
  return asset;
}

void bodyAcssInFront(Sketch& thing, int number) {
  switch (number % 4) {
    case 0:
      thing
          .dyed(kRed, blob({{15, 44}, {25, 47}, {35, 44}, {36, 50}, {25, 53}, {14, 50}}) |
                          box(27, 49, 5.4, 17, 1.6))
          .fill(kWhite, box(27, 61, 5.4, 1.6));
      break;
    case 1:
      thing.dyed(kBark, line({{17.6, 47}, {32, 70}}, 2))
          .solid(kWood, box(27, 66, 12, 10, 2))
          .fill(kGold, oval(33, 70, 1));
      break;
    case 2:
      thing.add("Color",
                Sketch().fill(kSky, line({{21, 46}, {25, 57}}, 1.4) | line({{29, 46}, {25, 57}}, 1.4)));
      thing.solid(kGold, oval(25, 60, 3.8)).fill(kRed, star(25, 60, 2.6));
      break;
    default:
      thing.dyed(kWood, turned(oval(24, 66, 8, 7) | oval(28, 59, 5.4, 5), 32, {25, 63}))
          .solid(kBark, turned(box(26, 40, 3, 19), 32, {25, 63}))
          .fill(kInk, oval(24, 65, 2.2));
      break;
  }
}

void bodyAcssBehind(Sketch& thing, int number) {
  const Path feathers = leaf({21, 55}, {-12, 30}, 15) | leaf({21, 58}, {-13, 46}, 13) |
                        leaf({21, 61}, {-8, 62}, 12) | leaf({21, 63}, {0, 74}, 10);
  switch (number % 6) {
    case 0:
      thing.dyed(kWhite, both(feathers, kMiddle));
      break;
    case 1:
      thing.dyed(kRed, blob({{17, 46}, {33, 46}, {42, 80}, {45, 99}, {25, 95}, {5, 99}, {8, 80}}));
      break;
    case 2:
      thing.dyed(
          kInk,
          both(
              blob({{22, 54}, {8, 40}, {-10, 34}, {-14, 52}, {-7, 50}, {-5, 62}, {2, 56}, {6, 68}, {22, 62}}),
              kMiddle));
      break;
    case 3:
      thing.dyed(kLeaf, box(9, 46, 32, 26, 8)).fill(kGold, box(22, 46, 6, 4));
      break;
    case 4:
      thing.solid(kSteel, line({{38, 28}, {12, 78}}, 4))
          .dyed(kRed, line({{37, 30}, {43, 18}}, 3.4))
          .solid(kGold, line({{32, 30}, {44, 36}}, 2.6));
      break;
    default:
      thing.dyed(kSky, both(oval(4, 46, 15, 11) | oval(8, 64, 10, 8), kMiddle))
          .fill(faded(kWhite, 0.5), both(oval(2, 46, 8, 5) | oval(7, 64, 5, 3.6), kMiddle));
      break;
  }
}

// These numbers are worn in front of the body, all others behind it.
Sketch bodyAcss(int number) {
  constexpr int inFront[] = {1, 39, 52, 53, 57, 58, 66, 93, 113};
  Sketch asset, thing = fine();
  const bool isInFront = std::ranges::find(inFront, number) != std::end(inFront);
  (isInFront ? bodyAcssInFront : bodyAcssBehind)(thing, number);
  asset.add(isInFront ? "BodyAcss_F" : "BodyAcss_B", thing.from(kHips));
  return asset;
}

Sketch mount(int number) {
  Sketch asset, mount;
  switch (number % 5) {
    case 0:
      mount.dyed(kWhite, cloud(25, 117, 84));
      break;
    case 1:
      mount.solid(kWood, line({{-14, 104}, {58, 104}}, 4))
          .dyed(kBread, blob({{-14, 104}, {-22, 94}, {-34, 92}, {-36, 104}, {-34, 116}, {-22, 114}}))
          .fill(kRed, box(-17, 99, 4, 10, 1));
      break;
    case 2:
      mount.dyed(kSky, box(-12, 107, 74, 5, 2.5))
          .solid(kInk, both(oval(0, 114, 4.6), kMiddle))
          .fill(kWhite, both(oval(0, 114, 1.6), kMiddle));
      break;
    case 3:
      mount
          .dyed(
              kRed,
              blob(
                  {{-26, 108}, {-8, 104}, {25, 109}, {58, 103}, {76, 107}, {74, 114}, {25, 117}, {-24, 114}}))
          .fill(kGold, line({{-22, 112}, {25, 114.4}, {72, 111}}, 1.6));
      break;
    default:
      mount
          .dyed(kGold, blob({{-22, 96},
                             {-16, 86},
                             {-4, 88},
                             {2, 98},
                             {25, 100},
                             {52, 98},
                             {62, 104},
                             {50, 112},
                             {0, 113},
                             {-12, 106}}))
          .eyes(-12, 94, 0, 2.2)
          .solid(kWood, both(box(-4, 110, 5, 9, 2), kMiddle))
          .solid(kRed, both(line({{-9, 119}, {25, 116}}, 3), kMiddle));
      break;
  }
  asset.add("BodyAcss_Mounts", mount.from(kFeet));
  return asset;
}

Sketch bubble(int number) {
  Sketch asset, bubble;
  const Path balloon = box(0, -96, 214, 92, 20) | polygon({{86, -8}, {128, -8}, {107, 16}});
  bubble.outline = 2.4;
  bubble.dyed(kWhite, balloon);
  const Path signs[] = {Path(),
                        star(16, -92, 17),
                        heart(198, -88, 38),
                        cloud(190, -80, 56),
                        both(polygon({{22, -92}, {30, -118}, {52, -96}}), 107),
                        around(oval(196, -98, 6, 8), 5, {196, -90}),
                        crescent(16, -92, 17)};
  const QColor colors[] = {kWhite, kGold, kRose, kSky, kIron, kPink, kMoon};
  if (!signs[number % 7].isEmpty()) bubble.solid(colors[number % 7], signs[number % 7]);
  asset.add("MOV_Dialogbox", bubble);
  return asset;
}

}  // namespace

ClipNode figurePart(const QString& type, int number) {
  const std::pair<const char*, Sketch (*)(int)> parts[] = {
      {"Face", face},
      {"EyeBrow", eyeBrow},
      {"Eye", eye},
      {"Nose", nose},
      {"Mouth", mouth},
      {"Hair", hair},
      {"UpperCos",
       [](int number) { return upperCos(kOutfits[number == 13 ? 6 : number % std::size(kOutfits)]); }},
      {"LowerCos", lowerCos},
      {"Shoe", shoe},
      {"HairAcss", hairAcss},
      {"FaceAcss", faceAcss},
      {"FaceChar", faceChar},
      {"BodyAcss", bodyAcss},
      {"Mounts", mount},
      {"Pop", bubble}};
  for (const auto& [name, draw] : parts)
    if (type == name && number > 0) return draw(number);
  return {};
}
