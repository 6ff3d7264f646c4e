// Presents, props and food, each in a box of 50 by 50 units.
#include "art/clips/Recipes.h"
#include "art/clips/Sketch.h"

using namespace palette;

namespace {

// Role cards carry a sign for the role.
Sketch card(const QColor& color, int role) {
  Sketch card;
  card.solid(color, box(7, 1, 36, 48, 5));
  // Taking the inner box from the outer one leaves a frame one unit wide all around: 10 to 11 at
  // the left, 39 to 40 at the right.
  card.fill(faded(kWhite, 0.18), box(10, 4, 30, 42, 3) - box(11, 5, 28, 40, 2.5));
  card.glow(faded(kMoon, 0.8), 25, 24, 20);
  // A sign drawn in a box of 50 shrinks to 29 units, and 10.5 + 0.58 * 25 = 25 puts its middle on
  // that of the card.
  card.add("", roleSign(role), {.x = 10.5, .y = 10.5, .scaleX = 0.58, .scaleY = 0.58});
  return card;
}

// A rocket, with what it draws into the sky.
Sketch rocket(const QColor& color, const QColor& sparks, const Path& figure) {
  // The burst has its middle at (33, 16), so the figure that a caller passes must be built around
  // that point too.
  Sketch rocket;
  rocket.glow(sparks, 33, 16, 18);
  // The nine rays start 12 units from the middle and end at 14.5; a larger figure is painted over
  // them.
  rocket.fill(sparks, around(line({{33, 4}, {33, 1.5}}, 1.8), 9, {33, 16}));
  rocket.solid(mixed(sparks, kWhite, 0.2), figure);
  rocket.solid(kWood, line({{4, 48}, {15, 34}}, 1.8));
  // Body, stripes and nose are given upright and turned together around (13.5, 31), the middle of
  // the body. Another angle or pivot for one of them would tear the rocket apart. The stick needs
  // no turn: it leans 11 across on 14 up, which is about 38 degrees as well.
  rocket.solid(color, turned(box(9, 22, 9, 18, 1.5), 38, {13.5, 31}));
  rocket.fill(kWhite, turned(box(9, 27, 9, 3) | box(9, 33, 9, 3), 38, {13.5, 31}));
  rocket.solid(kGold, turned(polygon({{7, 22}, {20, 22}, {13.5, 13}}), 38, {13.5, 31}));
  return rocket;
}

Sketch rainbow() {
  // The outermost arc goes in as the figure, which rocket tints with the colour of the sparks; the
  // rose arc then covers it in the same place.
  Sketch rainbow = rocket(kSky, kYellow, arc(33, 21, 12, -90, 180, 3));
  // The radii 12, 9.2 and 6.4 lie 2.8 apart while each band is 3 wide, so neighbours overlap a
  // little and no gap shows between them.
  rainbow.fill(kRose, arc(33, 21, 12, -90, 180, 3)).fill(kYellow, arc(33, 21, 9.2, -90, 180, 3));
  // The chained call yields a reference to the local, which a plain return would copy; std::move
  // lets the result be built by moving.
  return std::move(rainbow.fill(kMint, arc(33, 21, 6.4, -90, 180, 3)));
}

// The sign is painted over the content but under the shine, so it has to fit on the round belly
// around (25, 32).
Sketch bottle(const QColor& content, const Path& sign) {
  Sketch bottle;
  bottle.solid(kWood, box(20, 1, 10, 9, 2));
  bottle.solid(mixed(kSky, kWhite, 0.6), box(20, 7, 10, 12, 1) | oval(25, 32, 17));
  // The content is a circle 2.5 units smaller than the glass, cut off above y = 10 + 16 = 26.
  bottle.fill(content, oval(25, 32, 14.5) - box(5, 10, 40, 16));
  // The surface must sit where the cut is. There, 6 above the middle, the circle is sqrt(14.5² -
  // 6²) = 13.2 wide to each side, so 13 just fits. A new level means changing all three numbers.
  bottle.fill(mixed(content, kWhite, 0.4), oval(25, 26, 13, 2.4));
  bottle.fill(kWhite, sign).fill(faded(kWhite, 0.6), turned(oval(15, 27, 1.8, 5), 25, {15, 27}));
  return bottle;
}

Sketch feather() {
  Sketch phoenix;
  phoenix.glow(kLamp, 25, 26, 25);
  // Only the left wing is given; both adds its mirror image about x = 25, so the point at 3
  // returns at 47. The body is painted afterwards and hides the seam where the wings meet.
  phoenix.solid(kFlame, both(blob({{25, 24}, {16, 16}, {8, 6}, {3, 14}, {6, 26}, {14, 33}, {23, 33}}), 25));
  phoenix.fill(kYellow, both(leaf({21, 28}, {6, 12}, 5), 25));
  phoenix.solid(kRed, blob({{25, 8}, {31, 15}, {31, 30}, {25, 47}, {19, 30}, {19, 15}}));
  phoenix.fill(kLamp, blob({{25, 26}, {28, 32}, {25, 43}, {22, 32}}));
  phoenix.solid(kGold, polygon({{22.5, 18}, {27.5, 18}, {25, 23}})).eyes(25, 15, 6, 1.4);
  return phoenix;
}

Sketch ruby() {
  Sketch ruby;
  ruby.glow(kRose, 25, 25, 25);
  ruby.solid(kRed, heart(25, 27, 42));
  // The facets share corners: (21, 20) and (29, 20) with the pale triangle below, (14, 23) and
  // (36, 23) with the dark one. Move one corner and its partners have to follow, or the stone
  // shows cracks.
  ruby.fill(mixed(kRed, kWhite, 0.35), polygon({{10, 17}, {17, 13}, {21, 20}, {14, 23}}) |
                                           polygon({{33, 13}, {40, 17}, {36, 23}, {29, 20}}));
  ruby.fill(faded(kInk, 0.2), polygon({{14, 23}, {36, 23}, {25, 43}}));
  ruby.fill(faded(kWhite, 0.4), polygon({{21, 20}, {29, 20}, {25, 34}}));
  return ruby;
}

// Flowers lie on their receivers, so they are slender.
Sketch rose(const QColor& color) {
  // Stem and bloom stand on the axis x = 14 instead of 25, and the bloom keeps between 3 and 25.
  Sketch rose;
  rose.solid(kMoss, curve({{14, 20}, {15, 32}, {13, 48}}, 1.6));
  rose.solid(kLeaf, leaf({14, 36}, {3, 29}, 6) | leaf({14, 41}, {25, 34}, 6));
  rose.solid(color, blob({{14, 2}, {22, 5}, {25, 12}, {21, 20}, {14, 23}, {7, 20}, {3, 12}, {6, 5}}));
  const QColor dark = mixed(color, kInk, 0.3);
  // Three arcs of radius 7, 4.4 and 1.8 start at different angles, 60, 240 and 20 degrees, so
  // their openings do not line up and they read as petals rolled into each other.
  rose.fill(dark,
            arc(14, 12, 7, 60, 200, 1.2) | arc(14, 11, 4.4, 240, 200, 1.2) | arc(14, 11, 1.8, 20, 220, 1.2));
  return rose;
}

Sketch flower() {
  Sketch flower;
  flower.solid(kMoss, curve({{14, 14}, {13, 32}, {15, 48}}, 1.6)).solid(kLeaf, leaf({14, 40}, {25, 31}, 6));
  // One petal is turned into six around (14, 13). Its inner end lies at 5.5 + 5 = 10.5, 2.5 from
  // the middle, so the centre of radius 4 covers all the ends.
  flower.solid(kYellow, around(oval(14, 5.5, 4, 5), 6, {14, 13})).solid(kFlame, oval(14, 13, 4));
  return flower;
}

Sketch lollipop() {
  Sketch lollipop;
  lollipop.solid(kCream, line({{14, 22}, {14, 48}}, 2));
  lollipop.solid(kRose, oval(14, 13, 12));
  lollipop.fill(kWhite,
                arc(14, 13, 9, 0, 250, 2) | arc(15, 13, 5.5, 180, 250, 2) | arc(14, 13, 2.4, 0, 220, 1.8));
  // The bow is mirrored about 14, the axis of the stick, not about the middle of the box.
  lollipop.solid(kSky, both(polygon({{14, 28}, {7, 24}, {7, 32}}), 14)).solid(kSky, oval(14, 28, 2));
  return lollipop;
}

Path coin(double x, double y) { return oval(x, y, 8, 4); }

// Adds to a Sketch that the caller already has, with (x, y) as the middle of the note, so that
// several can be stacked in one drawing.
void note(Sketch& cash, double x, double y, double degrees) {
  const QPointF middle(x, y);
  cash.solid(kLeaf, turned(box(x - 18, y - 9, 36, 18, 2), degrees, middle));
  // What remains between the boxes of 30 by 12 and 28 by 10 is a printed border one unit wide. It
  // must turn with the paper around the same middle.
  cash.fill(mixed(kLeaf, kWhite, 0.6),
            turned(box(x - 15, y - 6, 30, 12, 1) - box(x - 14, y - 5, 28, 10, 1), degrees, middle));
  // These sit on the pivot itself and need no turn: the circle would look the same, and the star
  // stays upright on a tilted note.
  cash.fill(kCream, oval(x, y, 5)).fill(kMoss, star(x, y, 3.6));
}

// Later shapes lie over earlier ones, so the second note hides part of the first.
Sketch cash() {
  Sketch cash;
  note(cash, 24, 18, -14);
  note(cash, 26, 27, 6);
  return cash;
}

Sketch pileOfCash() {
  Sketch pile;
  // Rows of three, two and one bars. Each row rises by 9 and shifts by 7.8, about half the step of
  // 15.5, so a bar rests on the joint of two below. The single one on top, row 2, starts at x = 2
  // + 15.6 = 17.6 and y = 38 - 18 = 20.
  for (int row = 0; row < 3; ++row)
    for (int i = 0; i < 3 - row; ++i)
      pile.solid(kGold, moved(box(2, 38, 15, 8, 2), i * 15.5 + row * 7.8, -row * 9));
  note(pile, 25, 12, -10);
  // Coins 8 by 4 in radius just fit the box here: they reach from 0 to 49 across and down to 50.
  for (double x : {8.0, 41.0}) pile.solid(kYellow, coin(x, 46));
  return pile;
}

// The dagger is given upright with its point at (x, 2) and its pommel at the bottom; each part
// then gets the same turn around the same point, which keeps them together at any angle.
void dagger(Sketch& daggers, double degrees, QPointF around, double x = 25) {
  daggers.solid(kSteel,
                turned(polygon({{x, 2}, {x + 4, 9}, {x + 3, 30}, {x - 3, 30}, {x - 4, 9}}), degrees, around));
  // The shade covers the right half of the blade only and stops short of its edge, at x + 3.4
  // where the steel goes to x + 4.
  daggers.fill(faded(kInk, 0.25),
               turned(polygon({{x, 4}, {x + 3.4, 9}, {x + 2.6, 30}, {x, 30}}), degrees, around));
  daggers.solid(kGold, turned(box(x - 8, 29, 16, 4, 2), degrees, around));
  daggers.solid(kRed, turned(box(x - 2.4, 33, 4.8, 11, 1), degrees, around));
  daggers.solid(kGold, turned(oval(x, 45.5, 3), degrees, around));
}

Sketch daggers(std::initializer_list<double> degrees) {
  Sketch all;
  // A single dagger turns around the middle of the box and stays centred. Several turn around (25,
  // 36), inside the grip, so that they cross there and their blades fan out. The order of the
  // angles is the order of painting: with {-32, 32, 0} the upright one ends on top.
  for (double turn : degrees) dagger(all, turn, {25, degrees.size() > 1 ? 36.0 : 25.0});
  return all;
}

Sketch eightBlades() {
  Sketch blades;
  // Each blade ends 3 units from the middle (25, 25), and the eight crowd together there; the iron
  // hub of radius 10, painted next, covers that tangle.
  blades.solid(kSteel, around(polygon({{25, 0}, {30, 12}, {25, 22}, {20, 12}}), 8, {25, 25}));
  blades.solid(kIron, oval(25, 25, 10)).solid(kRed, oval(25, 25, 5)).fill(kGold, star(25, 25, 3.5));
  return blades;
}

Sketch missile() {
  Sketch missile;
  missile.glow(kFlame, 8, 42, 12);
  // Everything but the glow is given upright along x = 25 and turned by 45 degrees around the
  // middle. That is why coordinates may leave the box: the nose at y = -5 is 30 from the middle
  // and lands near (46, 4), the end of the flame at 56 near (3, 47). The glow is placed directly
  // where the flame ends up.
  missile.solid(kFlame, turned(leaf({25, 36}, {25, 56}, 9), 45, {25, 25}));
  missile.solid(kRed, turned(polygon({{18, 28}, {11, 40}, {39, 40}, {32, 28}}), 45, {25, 25}));
  missile.solid(kCream, turned(blob({{25, -5}, {32, 6}, {32, 30}, {29, 38}, {21, 38}, {18, 30}, {18, 6}}), 45,
                               {25, 25}));
  missile.fill(kRed, turned(blob({{25, -4.5}, {31, 5}, {25, 7}, {19, 5}}), 45, {25, 25}));
  missile.solid(kSky, turned(oval(25, 16, 4), 45, {25, 25}));
  return missile;
}

Sketch seal() {
  Sketch talisman;
  talisman.solid(kYellow, blob({{10, 3}, {25, 4}, {40, 2}, {39, 25}, {41, 46}, {25, 45}, {9, 47}, {11, 25}}));
  // The upright stroke crosses both bars and runs down to 22, where the red seal begins that is
  // painted afterwards.
  talisman.fill(kRed, line({{17, 10}, {33, 10}}, 2.4) | line({{25, 7}, {25, 22}}, 2.4) |
                          line({{16, 16}, {34, 16}}, 2.4));
  talisman.solid(kRed,
                 blob({{25, 22}, {33, 25}, {36, 33}, {32, 41}, {24, 42}, {16, 39}, {14, 31}, {18, 24}}));
  talisman.fill(mixed(kRed, kInk, 0.35), ring(25, 32, 7, 1.4) | star(25, 32, 5));
  return talisman;
}

Sketch laserGun() {
  Sketch gun;
  gun.glow(kMint, 45, 16, 10);
  // The grip turns around (15, 22), close to its upper end, so that this end stays beneath the
  // body, which is painted over it.
  gun.solid(kIron, turned(box(10, 20, 10, 24, 3), 14, {15, 22}))
      .solid(kSteel, blob({{3, 13}, {14, 8}, {30, 9}, {33, 16}, {30, 23}, {14, 25}, {4, 21}}));
  // The barrel comes after the two rings and runs from 30 to 43 across both, which threads it
  // through them; its tip then disappears under the mint muzzle at 44.
  gun.solid(kViolet, ring(32, 16, 6, 2.6))
      .solid(kViolet, ring(37, 16, 4, 2.2))
      .solid(kIron, box(30, 14.5, 13, 3, 1));
  gun.solid(kMint, oval(44, 16, 3))
      .fill(kMint, box(10, 14, 14, 4, 2))
      .solid(kIron, arc(24, 26, 4, 90, 180, 1.6));
  return gun;
}

Sketch lightning() {
  Sketch lightning;
  lightning.glow(kSky, 25, 30, 24);
  lightning.solid(kYellow, polygon({{27, 16}, {12, 34}, {22, 34}, {17, 49}, {36, 28}, {26, 28}, {33, 16}}));
  // The cloud has to come last, so that the bolt seems to strike out of it instead of lying in
  // front.
  lightning.solid(kDusk, cloud(25, 20, 46));
  return lightning;
}

Sketch donkey() {
  Sketch head;
  // Ears go first, since the head has to cover their roots at y = 18.
  head.solid(kIron, both(leaf({18, 18}, {8, 0}, 9), 25)).fill(kPink, both(leaf({17, 15}, {10, 4}, 4), 25));
  head.solid(kStone, blob({{25, 9}, {35, 14}, {36, 27}, {34, 40}, {25, 46}, {16, 40}, {14, 27}, {15, 14}}));
  head.solid(kCream, blob({{25, 30}, {35, 34}, {34, 43}, {25, 48}, {16, 43}, {15, 34}}));
  head.fill(kInk, both(oval(20.5, 37, 1.5, 2), 25) | arc(25, 40, 4, 110, 140, 1.2)).eyes(25, 23, 12, 2.4);
  // The tuft falls over the forehead, so it follows the head; it ends at 16 and leaves the eyes at
  // 23 free.
  head.solid(kBark, blob({{25, 3}, {29, 8}, {28, 16}, {25, 13}, {22, 16}, {21, 8}}));
  return head;
}

Sketch poop() {
  Sketch poop;
  // Each tier reaches 3 units into the one below, for example 24 + 13 = 37 against 34, so the
  // union is a single path without gaps and is painted in one go.
  poop.solid(kWood, box(3, 34, 44, 14, 7) | box(9, 24, 32, 13, 6.5) | box(15, 14, 20, 13, 6) |
                        blob({{20, 17}, {23, 9}, {21, 3}, {29, 7}, {31, 16}}));
  poop.fill(faded(kInk, 0.2),
            curve({{10, 36}, {25, 38}, {40, 35}}, 1.2) | curve({{16, 26}, {25, 27.5}, {34, 25}}, 1.2));
  // The pupils sit at 19.6 in whites centred on 19. Mirrored, this moves both towards the middle,
  // a slight squint.
  poop.fill(kWhite, both(oval(19, 31, 4), 25))
      .fill(kInk, both(oval(19.6, 31.4, 1.8), 25) | arc(25, 38, 5, 110, 140, 1.6));
  return poop;
}

// The topping is painted last at the place its path gives, so callers must let it reach the icing,
// whose upper edge is near y = 16: oval(25, 11, 6) ends at 17.
Sketch cake(const QColor& icing, const QColor& dough, const Path& top, const QColor& topColor) {
  Sketch cake;
  cake.solid(kWhite, oval(25, 44, 24, 4.5));
  cake.solid(dough, box(5, 22, 40, 22, 4));
  cake.fill(mixed(dough, kWhite, 0.5), box(5, 32, 40, 3));
  // The points alternate below, 29, 26, 31, 26, 32 and so on: the low ones are drips running down
  // over the dough, whose own upper edge at 22 stays hidden.
  cake.solid(icing, blob({{5, 23},
                          {12, 17},
                          {25, 16},
                          {38, 17},
                          {45, 23},
                          {44, 29},
                          {39, 26},
                          {34, 31},
                          {29, 26},
                          {23, 32},
                          {18, 26},
                          {12, 30},
                          {7, 27}}));
  cake.solid(topColor, top);
  return cake;
}

Sketch chocolateBox() {
  Sketch heartBox;
  heartBox.solid(kRed, heart(25, 27, 48)).fill(kCream, heart(25, 26.5, 40));
  // Only the first point names its type. The list takes its element type from there, since bare
  // pairs in braces could not supply one.
  for (QPointF at : {QPointF(15, 17), {25, 23}, {35, 17}, {17, 27}, {33, 27}, {25, 35}})
    heartBox.solid(kChocolate, oval(at.x(), at.y(), 4.4));
  // Three of the six chocolates get a shine, those at (15, 17), (35, 17) and (25, 35); moving one
  // of these means moving its line.
  heartBox.fill(
      kCream, line({{13, 17}, {17, 16}}, 1) | line({{33, 17}, {37, 16}}, 1) | line({{23, 35}, {27, 34}}, 1));
  return heartBox;
}

Sketch chocolateBar() {
  Sketch bar;
  bar.solid(kChocolate, turned(box(12, 2, 26, 40, 2), 14, {25, 25}));
  // The remainder gives the column and the whole division the row, so i = 5 is the right piece of
  // the third row, at x = 14.5 + 11.5 = 26 and y = 4.5 + 18 = 22.5.
  for (int i = 0; i < 6; ++i)
    bar.fill(mixed(kChocolate, kBread, 0.25),
             turned(box(14.5 + i % 2 * 11.5, 4.5 + i / 2 * 9, 9.5, 7, 1), 14, {25, 25}));
  // The torn foil hides the lower end of the bar and is one unit wider on each side, as if wrapped
  // around it. The red paper follows and hides the foil from 30 down.
  bar.solid(kSteel, turned(polygon({{11, 26},
                                    {15, 23},
                                    {19, 26},
                                    {23, 23},
                                    {27, 26},
                                    {31, 23},
                                    {35, 26},
                                    {39, 24},
                                    {39, 34},
                                    {11, 34}}),
                           14, {25, 25}));
  bar.solid(kRed, turned(box(11, 30, 28, 17, 1), 14, {25, 25}))
      .fill(kGold, turned(heart(25, 39, 11), 14, {25, 25}));
  return bar;
}

// What plush needs to know of one toy. Its callers name the fields, and C++ wants such names in
// the order of declaration, so reordering the fields breaks those calls.
struct Animal {
  // The ears colour fills a round ear entirely but only the inside of a long one, whose outside
  // takes the fur. Patches are the arms and feet, which is why an animal of one colour repeats its
  // fur there.
  QColor fur, ears, muzzle, patches;
  // Being belted also changes the face: patches and white spots appear around the eyes, and the
  // bow is left out.
  bool hasLongEars = false, isBelted = false;
};

// Paints from back to front: ears, limbs, body, head, then the face. The head overlaps both the
// ears and the top of the body, so the order cannot change.
Sketch plush(const Animal& animal) {
  Sketch plush;
  // Long ears rise to about 1 - 14 = -13, above the box of 50.
  if (animal.hasLongEars)
    plush.solid(animal.fur, both(turned(oval(17, 1, 4.4, 14), -8, {18, 12}), 25))
        .fill(animal.ears, both(turned(oval(17, 0, 1.9, 10), -8, {18, 12}), 25));
  else
    plush.solid(animal.ears, both(oval(13.5, 8, 5.5), 25));
  plush.solid(animal.patches,
              both(turned(oval(9, 35, 4.4, 7), 35, {9, 35}), 25) | both(oval(16, 45, 6.5, 4.5), 25));
  plush.solid(animal.fur, oval(25, 37, 13, 11)).fill(animal.muzzle, oval(25, 38, 8, 7.5));
  plush.solid(animal.fur, blob({{25, 4}, {38, 9}, {41, 19}, {34, 28}, {25, 30}, {16, 28}, {9, 19}, {12, 9}}));
  // These belong between head and eyes: the patches must lie on the fur, and the white spots on
  // the patches, at the height of 17 where the eyes follow.
  if (animal.isBelted)
    plush.fill(animal.patches, both(turned(oval(18.5, 17, 4, 5), 25, {18.5, 17}), 25))
        .fill(kWhite, both(oval(19, 17, 2), 25));
  plush.fill(animal.muzzle, oval(25, 23, 5.5, 4))
      .fill(kInk, oval(25, 21, 2, 1.5) | arc(25, 22.5, 2.4, 110, 140, 0.9));
  plush.eyes(25, 17, 12, 1.9).fill(faded(kRose, 0.7), both(oval(13.5, 22.5, 2.4, 1.5), 25));
  // The bow sits at y = 30, where the head ends and the body begins, and covers that joint.
  if (!animal.isBelted)
    plush.solid(kRed, both(polygon({{25, 30}, {18, 27}, {18, 33}}), 25)).solid(kRed, oval(25, 30, 2));
  return plush;
}

Sketch bouquet(const QColor& color) {
  Sketch bouquet;
  bouquet.solid(kMoss, both(leaf({20, 25}, {2, 12}, 9) | leaf({22, 22}, {10, 2}, 8), 25));
  bouquet.solid(kCream, polygon({{8, 22}, {42, 22}, {30, 48}, {20, 48}}));
  // Two folds in a tint of the flowers run from the upper corners of the paper to (25, 40), where
  // they meet behind the bow.
  bouquet.fill(mixed(kCream, color, 0.3),
               polygon({{8, 22}, {25, 40}, {20, 48}}) | polygon({{42, 22}, {25, 40}, {30, 48}}));
  // The upper flowers come first, so the lower ones overlap them. With a radius of 6.3, those at y
  // = 20 reach 26.3 and hide the edge of the paper at 22.
  for (QPointF at : {QPointF(16, 10), {34, 10}, {25, 7}, {10, 19}, {40, 19}, {20, 20}, {30, 20}}) {
    bouquet.solid(color, oval(at.x(), at.y(), 6.3));
    bouquet.fill(mixed(color, kInk, 0.3),
                 arc(at.x(), at.y(), 3.6, 40, 220, 1) | arc(at.x(), at.y(), 1.4, 200, 220, 1));
  }
  bouquet.solid(kGold, both(polygon({{25, 39}, {17, 35}, {17, 43}}), 25)).solid(kGold, oval(25, 39, 2.2));
  return bouquet;
}

// Drinks. A straw, an umbrella or a handle tells them apart, and the colour does.
enum class Extra { None, Straw, Handle, Steam, Foam, Slice };

// The level is the y of the surface, so a smaller number means a fuller glass. The order of the
// extras in the list does not matter, for they are looked up in a fixed order that decides what
// covers what.
Sketch drink(const QColor& content, const Path& glass, double level, std::initializer_list<Extra> extras) {
  Sketch drink;
  // Most extras find their places by this rectangle, so they follow the outline of whichever glass
  // is passed.
  const QRectF frame = glass.boundingRect();
  const auto has = [&extras](Extra extra) { return std::ranges::find(extras, extra) != extras.end(); };
  if (has(Extra::Handle))
    drink.solid(mixed(kWhite, content, 0.2), ring(frame.right() + 1, frame.center().y(), 6.5, 3));
  // Handle and straw come before the glass, which then covers what would be inside it. For the
  // tumbler, 11 to 39 wide and 10 to 48 high, the straw runs from (28, 39) to (35, 8) and bends to
  // (42, 3).
  if (has(Extra::Straw))
    drink.solid(
        kRed,
        line({{frame.center().x() + 3, frame.bottom() - 9}, {frame.right() - 4, 8}, {frame.right() + 3, 3}},
             2.4));
  drink.solid(mixed(kSky, kWhite, 0.72), glass);
  // Intersecting with a box that starts at the level keeps the content within the glass, whatever
  // its form; the lighter strip of the surface is cut in the same way.
  drink.fill(content, glass & box(0, level, 50, 50));
  drink.fill(mixed(content, kWhite, 0.35), glass & box(0, level, 50, 2.2));
  // In the mug, 7 to 35 wide, the bubbles sit at 12, 21 and 30 and overlap into one head. At level
  // 20 the middle one rises to 20 - 2 - 6.5 = 11.5, above the rim at 15.
  if (has(Extra::Foam))
    drink.solid(kWhite, oval(frame.left() + 5, level, 5.5) | oval(frame.center().x(), level - 2, 6.5) |
                            oval(frame.right() - 5, level, 5.5));
  // The slice is stuck on the upper left corner of the frame. Its spoke reaches from 4.5 above the
  // middle down to the middle, and six turns of it divide the fruit.
  if (has(Extra::Slice))
    drink.solid(kYellow, oval(frame.left() + 2, frame.top() + 2, 7))
        .fill(kCream,
              ring(frame.left() + 2, frame.top() + 2, 5, 1) |
                  around(
                      line({{frame.left() + 2, frame.top() - 2.5}, {frame.left() + 2, frame.top() + 2}}, 0.8),
                      6, {frame.left() + 2, frame.top() + 2}));
  // Steam does not follow the frame: its wisps end at y = 12, which suits the mug with its rim at
  // 15 but would run into a taller glass.
  if (has(Extra::Steam))
    drink.fill(faded(kWhite, 0.7), curve({{19, 12}, {16, 8}, {20, 5}, {17, 1}}, 1.8) |
                                       curve({{28, 12}, {25, 8}, {29, 5}, {26, 1}}, 1.8));
  drink.fill(faded(kWhite, 0.5), box(frame.left() + 4, frame.top() + 5, 2.4, frame.height() * 0.55, 1.2));
  return drink;
}

Path tumbler() { return polygon({{11, 10}, {39, 10}, {35, 48}, {15, 48}}); }
// The mug stands to the left and starts low, which leaves room for the handle around x = 36 and
// for steam or foam above.
Path mug() { return box(7, 15, 28, 32, 4); }
Path can() { return box(13, 4, 24, 44, 4); }
// Bowl, stem and foot overlap, the bowl down to 29 with a stem from 27 and the stem down to 44
// with a foot from 43.2, so that they unite into one outline.
Path goblet() {
  return blob({{12, 3}, {25, 4}, {38, 3}, {38, 16}, {31, 27}, {25, 29}, {19, 27}, {12, 16}}) |
         box(23.2, 27, 3.6, 17) | oval(25, 46, 10, 2.8);
}
Path flute() {
  return blob({{17, 2}, {25, 3}, {33, 2}, {32, 20}, {28, 31}, {25, 33}, {22, 31}, {18, 20}}) |
         box(23.4, 31, 3.2, 13) | oval(25, 46, 9, 2.6);
}

Sketch milkTea() {
  Sketch tea = drink(QColor(0xd9, 0xa6, 0x7c), tumbler(), 16, {Extra::Straw});
  // Five pearls below and four above. Subtracting a negative shift moves the second row to the
  // right by 1.8, half a step, into the gaps: i = 8 lands at x = 18 + 10.8 + 1.8 = 30.6 and y =
  // 41.
  for (int i = 0; i < 9; ++i)
    tea.fill(kChocolate, oval(18 + i % 5 * 3.6 - i / 5 * -1.8, 45 - i / 5 * 4.0, 1.9));
  // The lid comes after the whole drink and covers the straw between 7 and 12, so the straw seems
  // to pass through it.
  tea.solid(kViolet, box(9, 7, 32, 5, 2.5));
  return tea;
}

Sketch milk() {
  Sketch milk;
  milk.solid(kWhite, polygon({{11, 17}, {39, 17}, {39, 48}, {11, 48}}));
  milk.solid(kSky, polygon({{11, 17}, {17, 7}, {33, 7}, {39, 17}})).solid(kSky, box(16, 2, 18, 6, 1));
  milk.fill(kSky, blob({{11, 38}, {18, 34}, {25, 39}, {32, 34}, {39, 38}, {39, 48}, {11, 48}}));
  milk.fill(kInk, oval(20, 25, 4, 3) | oval(31, 28, 3, 4));
  return milk;
}

Sketch canOf(const QColor& color, const QColor& signColor, const Path& sign) {
  Sketch drink;
  // The coloured band is half a unit wider than the can on each side and leaves the metal bare
  // above 8 and below 44. The sign must keep within it.
  drink.solid(kSteel, can()).solid(color, box(12.5, 8, 25, 36, 2)).solid(signColor, sign);
  // The shine follows the sign, so that both look printed on the same curved metal.
  drink.fill(faded(kWhite, 0.45), box(16, 10, 3, 32, 1.5)).fill(kIron, oval(25, 5.5, 6, 1.4));
  return drink;
}

Sketch bottleOf(const QColor& glass, const QColor& label) {
  Sketch bottle;
  bottle.solid(glass, blob({{21.5, 4},
                            {25, 3},
                            {28.5, 4},
                            {29, 15},
                            {36, 22},
                            {36, 46},
                            {25, 48.5},
                            {14, 46},
                            {14, 22},
                            {21, 15}}));
  // The label spans 14 to 36, the exact width of the belly.
  bottle.solid(kGold, box(20.5, 1, 9, 9, 2)).solid(label, box(14, 26, 22, 14, 1)).fill(kRed, oval(25, 33, 4));
  return bottle;
}

Sketch wine() {
  Sketch wine = bottleOf(kMoss, kCream);
  // This name hides the helper for mirror images until the end of the function, so shapes that
  // need it cannot be made in here.
  Sketch both;
  both.add("", wine, {.x = -7});
  // The glass shrinks to 0.66 and moves to (20, 16), which puts its foot at 48.8 * 0.66 + 16 =
  // 48.2, level with the foot of the bottle at 48.5.
  both.add("", drink(QColor(0x9c, 0x2c, 0x55), goblet(), 12, {}),
           {.x = 20, .y = 16, .scaleX = 0.66, .scaleY = 0.66});
  return both;
}

Sketch champagne() {
  Sketch both;
  both.add("", bottleOf(mixed(kMoss, kGold, 0.5), kWhite), {.x = -7});
  // The same place and scale as for the wine: the flute ends at 48.6 and thus stands on nearly the
  // same line. The empty list means no extras.
  both.add("", drink(kYellow, flute(), 9, {}), {.x = 20, .y = 16, .scaleX = 0.66, .scaleY = 0.66});
  return both;
}

Sketch apple() {
  Sketch apple;
  apple.solid(kBark, curve({{25, 14}, {25, 8}, {28, 3}}, 2)).solid(kLeaf, leaf({26, 9}, {41, 3}, 8));
  apple.solid(kRed, blob({{25, 14},
                          {35, 11},
                          {45, 18},
                          {44, 33},
                          {35, 47},
                          {25, 45},
                          {15, 47},
                          {6, 33},
                          {5, 18},
                          {15, 11}}));
  // The shine turns around its own middle, so it tilts without moving.
  apple.fill(faded(kWhite, 0.5), turned(oval(13, 23, 3, 6), 20, {13, 23}));
  return apple;
}

Sketch watermelon() {
  Sketch slice;
  // Half an ellipse: the box keeps what lies below y = 12, the line through its middle.
  const Path half = oval(25, 12, 24, 30) & box(0, 12, 50, 50);
  // The layers shrink towards (25, 12), a point on the cut edge. So they all share the straight
  // edge, and the rind shows only along the curve: it ends at 42, the mint at 39 and the red at
  // 36.6.
  slice.solid(kMoss, half)
      .fill(kMint, scaled(half, 0.9, 0.9, {25, 12}))
      .fill(kRed, scaled(half, 0.82, 0.82, {25, 12}));
  for (QPointF at : {QPointF(14, 18), {25, 17}, {36, 18}, {19, 25}, {31, 25}, {25, 32}})
    slice.fill(kInk, drop(at.x(), at.y(), 2.2, 3.6));
  return slice;
}

Sketch sausage() {
  Sketch sausage;
  // The fork comes first so that the thick sausage hides its upper end.
  sausage.solid(kSteel, line({{6, 46}, {14, 37}}, 2))
      .solid(QColor(0xc8, 0x5a, 0x3e), curve({{12, 39}, {24, 30}, {33, 18}, {40, 9}}, 13));
  sausage.fill(kBark, line({{17, 30}, {24, 36}}, 1.6) | line({{23, 23}, {30, 29}}, 1.6) |
                          line({{29, 15}, {36, 21}}, 1.6));
  return sausage;
}

Sketch cupcake() {
  Sketch cupcake;
  cupcake.solid(kSky, polygon({{10, 28}, {40, 28}, {35, 48}, {15, 48}}));
  cupcake.fill(faded(kWhite, 0.5), line({{18, 30}, {20, 47}}, 1.4) | line({{25, 30}, {25, 47}}, 1.4) |
                                       line({{32, 30}, {30, 47}}, 1.4));
  // The tiers overlap, 21 to 32 and 13 to 24, and the lower one hangs 4 units over the edge of the
  // cup at 28.
  cupcake.solid(kPink, box(6, 21, 38, 11, 5.5) | box(11, 13, 28, 11, 5.5) |
                           blob({{16, 15}, {22, 7}, {28, 7}, {34, 15}}));
  cupcake.solid(kRed, oval(25, 5, 4))
      .fill(kYellow, line({{14, 26}, {16, 24}}, 1.4) | line({{32, 27}, {35, 26}}, 1.4))
      .fill(kSky, line({{23, 18}, {25, 20}}, 1.4));
  return cupcake;
}

Sketch hotdog() {
  Sketch hotdog;
  // Back half of the bun, sausage, front half: the last one hides the sausage below 25 and makes
  // it lie inside. The sausage runs from -1 to 51, 3 units beyond the bun at each end. All parts
  // share one turn, which the mustard must follow too.
  hotdog.solid(kBread, turned(box(2, 12, 46, 18, 9), -22, {25, 25}));
  hotdog.solid(QColor(0xc8, 0x5a, 0x3e), turned(box(-1, 19, 52, 11, 5.5), -22, {25, 25}));
  hotdog.solid(mixed(kBread, kWhite, 0.15), turned(box(2, 25, 46, 13, 6.5), -22, {25, 25}));
  hotdog.fill(
      kYellow,
      turned(
          curve({{5, 23}, {10, 20}, {15, 24}, {20, 20}, {25, 24}, {30, 20}, {35, 24}, {40, 20}, {45, 23}}, 2),
          -22, {25, 25}));
  return hotdog;
}

Sketch hamburger() {
  Sketch burger;
  // Built from the bottom up, each layer lying on the one before; the cheese has a corner at (38,
  // 36) that hangs down over the meat.
  burger.solid(kBread, box(5, 37, 40, 10, 4))
      .solid(kBark, box(3, 31, 44, 8, 4))
      .solid(kYellow, polygon({{5, 29}, {45, 29}, {38, 36}, {31, 31}}));
  burger.solid(kLeaf, blob({{3, 27},
                            {12, 25},
                            {25, 26},
                            {38, 25},
                            {47, 27},
                            {42, 32},
                            {34, 29},
                            {26, 33},
                            {18, 29},
                            {9, 32}}));
  // The first box rounds the top with corners of 11; the second, with corners of 3, fills out the
  // lower corners so that the bun has a flat underside.
  burger.solid(kBread, box(5, 5, 40, 22, 11) | box(5, 16, 40, 10, 3));
  for (QPointF at : {QPointF(15, 12), {24, 9}, {33, 12}, {20, 17}, {30, 17}})
    burger.fill(kCream, oval(at.x(), at.y(), 1.5, 1));
  return burger;
}

Sketch pizza() {
  Sketch slice;
  slice.solid(kYellow, polygon({{4, 10}, {46, 10}, {25, 49}}))
      .solid(kBread, curve({{4, 9}, {25, 5}, {46, 9}}, 7));
  for (QPointF at : {QPointF(17, 18), {32, 19}, {25, 32}}) slice.solid(kRed, oval(at.x(), at.y(), 4));
  slice.fill(kMoss, leaf({24, 16}, {26, 23}, 3) | leaf({19, 28}, {16, 25}, 3));
  return slice;
}

Sketch donut() {
  Sketch donut;
  donut.solid(kBread, ring(25, 26, 14.5, 18));
  // The hole in the icing has a radius of 6.5 against 5.5 in the dough, 14.5 - 18 / 2, so a rim of
  // dough shows inside.
  donut.solid(kRose, blob({{25, 3},
                           {38, 6},
                           {46, 17},
                           {46, 29},
                           {42, 37},
                           {36, 38},
                           {31, 43},
                           {23, 41},
                           {16, 43},
                           {10, 38},
                           {5, 33},
                           {3, 21},
                           {11, 8}}) -
                         oval(25, 26, 6.5));
  const QColor colors[] = {kYellow, kWhite, kSky, kMint};
  // Eleven sprinkles, 33 degrees apart. Their distance from the middle changes in threes and their
  // colour in fours, so no pair of the two repeats before the twelfth.
  for (int i = 0; i < 11; ++i)
    donut.fill(colors[i % 4],
               turned(line({{24, 11 + i % 3 * 2.5}, {26.5, 12 + i % 3 * 2.5}}, 1.5), i * 33, {25, 26}));
  return donut;
}

Sketch drumstick() {
  Sketch leg;
  // The bone comes first, and the meat hides the end of it at (14, 36).
  leg.solid(kCream, line({{14, 36}, {5, 45}}, 4.5) | oval(4.5, 41, 3.4) | oval(9, 46, 3.4));
  leg.solid(QColor(0xc9, 0x7c, 0x3b),
            blob({{12, 36}, {14, 24}, {22, 9}, {36, 2}, {47, 10}, {45, 24}, {34, 34}, {20, 39}}));
  return leg;
}

Sketch sushi() {
  Sketch sushi;
  sushi.solid(kWhite, box(4, 24, 42, 20, 9))
      .solid(kFlame, blob({{2, 25}, {8, 13}, {25, 9}, {42, 13}, {48, 25}, {40, 31}, {25, 28}, {10, 31}}));
  sushi.fill(mixed(kFlame, kWhite, 0.6), curve({{12, 24}, {16, 14}}, 1.6) | curve({{23, 23}, {27, 12}}, 1.6) |
                                             curve({{34, 24}, {38, 15}}, 1.6));
  // The band runs from 10 to 44 and must come last, since it ties fish and rice together.
  sushi.solid(kInk, box(20, 10, 10, 34, 1));
  return sushi;
}

Sketch iceCream() {
  Sketch cone;
  cone.solid(kBread, polygon({{13, 27}, {37, 27}, {25, 50}}));
  cone.fill(faded(kBark, 0.5), line({{17, 29}, {28, 43}}, 0.9) | line({{25, 29}, {31, 37}}, 0.9) |
                                   line({{33, 29}, {22, 43}}, 0.9) | line({{25, 29}, {19, 37}}, 0.9));
  // The lower scoops overlap between 23.5 and 26.5 and hang over the edge of the cone at 27; the
  // third covers the place where they meet.
  cone.solid(kMint, oval(17, 20, 9.5))
      .solid(kPink, oval(33, 20, 9.5))
      .solid(kCream, oval(25, 11, 10))
      .solid(kRed, oval(26, 2.6, 3));
  return cone;
}

Sketch cupidArrow() {
  Sketch arrow;
  arrow.solid(kRose, heart(26, 27, 38));
  // Cutting a turned box out of the shaft leaves a gap over the heart, so the arrow seems to enter
  // and come out again. The shaft rises 37 on 44 across, about 40 degrees, so the box turns by -40
  // to lie along it; change one and the other must follow.
  arrow.solid(kGold, line({{2, 44}, {46, 7}}, 2.2) - turned(box(14, 22, 18, 10), -40, {23, 27}));
  arrow.solid(kGold, polygon({{49, 4}, {46, 15}, {38, 6}}))
      .solid(kWhite, polygon({{0, 40}, {7, 34}, {10, 37}, {4, 44}}) |
                         polygon({{4, 49}, {12, 44}, {10, 39}, {3, 44}}));
  return arrow;
}

Sketch cashGod() {
  Sketch god;
  // Drawn in the measure of the figure, 50 by 111 units, and not in that of the other gifts; the
  // coins at 104 to 110 lie around kFeet at 108.
  god.glow(kLamp, 25, 50, 60);
  god.add("", dressedFigure(1,
                            "Face_4_FDD8C5,EyeBrow_7_2B2B2B,Eye_9_603502,Nose_3,Mouth_1,FaceAcss_6_2B2B2B,"
                            "UpperCos_9_E24B4B,Shoe_2,HairAcss_92"));
  // Each piece of gold is drawn around its own zero point and then placed, so one form serves for
  // all three.
  for (QPointF at : {QPointF(6, 104), {42, 105}, {24, 110}})
    god.add("",
            Sketch().solid(kGold, arched({{-9, -4}, {9, -4}, {6, 4}, {-6, 4}}, {0, -0.16, 0.1, 0.1}) |
                                      oval(0, -3, 4.4, 3.4)),
            {.x = at.x(), .y = at.y()});
  return god;
}

Sketch chest() {
  Sketch chest;
  chest.glow(kLamp, 25, 16, 22);
  chest.solid(kBark, blob({{4, 18}, {8, 3}, {25, 1}, {42, 3}, {46, 18}, {25, 20}}))
      .fill(kChocolate, blob({{7, 17}, {11, 7}, {25, 5}, {39, 7}, {43, 17}}));
  // The heap has to precede the front of the chest, which starts at 24 and hides the lower parts
  // of the coins: those at 23 would reach 27.2.
  for (QPointF at : {QPointF(13, 21), {22, 18}, {31, 18}, {39, 21}, {18, 23}, {27, 23}, {34, 23}})
    chest.solid(kYellow, oval(at.x(), at.y(), 4.2));
  chest.solid(kRose, polygon({{25, 10}, {29, 14}, {25, 20}, {21, 14}}));
  chest.solid(kWood, box(4, 24, 42, 24, 3))
      .solid(kGold, box(8, 24, 4, 24) | box(38, 24, 4, 24) | box(4, 24, 42, 4, 1))
      .solid(kGold, box(20, 25, 10, 11, 2))
      .fill(kInk, oval(25, 29.5, 1.8) | box(24.2, 30, 1.6, 4));
  return chest;
}

Sketch turkey() {
  Sketch turkey;
  turkey.solid(kWhite, oval(25, 43, 24, 5))
      .solid(kLeaf, both(leaf({12, 40}, {1, 36}, 6) | leaf({14, 42}, {4, 45}, 5), 25));
  turkey.solid(QColor(0xc9, 0x7c, 0x3b),
               blob({{25, 10}, {39, 15}, {43, 29}, {36, 41}, {25, 42}, {14, 41}, {7, 29}, {11, 15}}));
  // Legs and bones are given for the left side and mirrored about 25, so the knob at 1.8 has its
  // twin at 48.2.
  turkey
      .solid(QColor(0xb8, 0x69, 0x30),
             both(blob({{9, 23}, {16, 22}, {20, 30}, {17, 38}, {9, 36}, {5, 29}}), 25))
      .solid(kCream, both(line({{8, 24}, {3, 15}}, 3.6) | oval(1.8, 13.5, 2.4) | oval(5, 12.5, 2.4), 25));
  return turkey;
}

Sketch cannonCracker() {
  Sketch cracker;
  cracker.solid(kCream, curve({{25, 10}, {28, 5}, {35, 6}}, 1.4))
      .glow(kLamp, 37, 6, 10)
      .fill(kYellow, star(37, 6, 5, 7));
  // The golden bands start at 12 and end at 38, one unit beyond the tube on each side, which makes
  // them look wrapped around it.
  cracker.solid(kRed, box(13, 12, 24, 36, 3))
      .solid(kGold, box(12, 15, 26, 5, 1) | box(12, 40, 26, 5, 1))
      .solid(kGold, polygon({{25, 22}, {33, 30}, {25, 38}, {17, 30}}))
      .fill(kRed, star(25, 30, 4));
  return cracker;
}

Sketch coupleRing() {
  Sketch rings;
  rings.glow(kSky, 33, 8, 14);
  rings.solid(kSteel, ring(18, 33, 12, 3.6)).solid(kGold, ring(32, 30, 13, 3.6));
  // The stone covers the top of the golden ring, which it must follow; the heart does the same for
  // the steel one, whose top is near y = 21.
  rings.solid(kSky, polygon({{26, 7}, {38, 7}, {42, 11}, {32, 20}, {22, 11}}))
      .fill(faded(kWhite, 0.7), polygon({{26, 7}, {30, 11}, {32, 20}, {22, 11}}));
  rings.solid(kRose, heart(16, 20, 9));
  return rings;
}

// Type and number form one key, so type 7 with number 4 is case 704. This stays unambiguous for
// numbers from 0 to 99 only: type 1 with number 101 would also be 201. A key without a case gives
// an empty Sketch.
Sketch draw(int type, int number) {
  switch (type * 100 + number) {
    case 101: return card(kDusk, 1);
    case 102: return card(kMoss, 2);
    case 103: return card(kSky, 3);
    case 104: return card(kStone, 4);
    case 105: return card(kNight, 5);
    case 106: return card(kFlame, 6);
    case 107: return card(kBread, 7);
    case 108: return card(kRose, 8);
    case 109: return card(kViolet, 9);
    case 201:
      return rocket(kViolet, kMint,
                    (oval(33, 14, 8) | box(28.5, 17, 9, 8, 2)) - oval(30, 14, 2) - oval(36, 14, 2));
    case 202: return rainbow();
    case 203: return rocket(kLeaf, kLamp, star(33, 16, 9));
    case 204: return rocket(kInk, kFlame, around(polygon({{33, 5}, {36, 14}, {30, 14}}), 7, {33, 16}));
    case 205: return rocket(kRed, kRose, heart(33, 17, 18));
    case 301: return bottle(kRed, box(22.5, 28, 5, 13, 1) | box(18.5, 32, 13, 5, 1));
    case 302: return feather();
    case 303: return ruby();
    case 401: return flower();
    case 402: return rose(kCream);
    case 403: return rose(kRed);
    case 404: return cash();
    case 405: return lollipop();
    case 406: return pileOfCash();
    case 501: return daggers({45});
    case 502: return missile();
    case 503: return seal();
    case 504: return laserGun();
    case 505: return daggers({-32, 32, 0});
    case 506: return eightBlades();
    case 601: return lightning();
    case 602: return donkey();
    case 603: return poop();
    case 701: return cake(kPink, kCream, heart(25, 11, 16), kRed);
    case 702: return cake(kChocolate, kWood, oval(25, 11, 6), kRed);
    case 703: return chocolateBox();
    case 704:
      return plush({.fur = kWhite, .ears = kPink, .muzzle = kCream, .patches = kWhite, .hasLongEars = true});
    case 705:
      return plush({.fur = kWhite,
                    .ears = kInk,
                    .muzzle = kWhite,
                    .patches = QColor(0x33, 0x30, 0x50),
                    .isBelted = true});
    case 706: return plush({.fur = kWood, .ears = kWood, .muzzle = kCream, .patches = kWood});
    case 707: return bouquet(kSky);
    case 708: return bouquet(kRed);
    case 709: return bouquet(kRose);
    case 710: return canOf(kRed, kWhite, curve({{14, 30}, {20, 25}, {29, 29}, {36, 23}}, 3));
    case 711: return milkTea();
    case 712: return milk();
    case 713: return drink(kWood, mug(), 20, {Extra::Handle, Extra::Foam});
    case 714: return drink(kFlame, tumbler(), 16, {Extra::Straw, Extra::Slice});
    case 715:
      return canOf(kBlue, kYellow,
                   polygon({{27, 14}, {18, 28}, {24, 28}, {22, 38}, {32, 23}, {26, 23}, {30, 14}}));
    case 716: return drink(kGold, tumbler(), 18, {Extra::Slice});
    case 717: return drink(kChocolate, mug(), 19, {Extra::Handle, Extra::Steam});
    case 718: return drink(kRose, goblet(), 9, {Extra::Straw, Extra::Slice});
    case 719: return drink(kGold, mug(), 17, {Extra::Handle, Extra::Foam});
    case 720: return wine();
    case 721: return champagne();
    case 722: return apple();
    case 723: return watermelon();
    case 724: return chocolateBar();
    case 725: return sausage();
    case 726: return cupcake();
    case 727: return hotdog();
    case 728: return hamburger();
    case 729: return pizza();
    case 730: return donut();
    case 731: return drumstick();
    case 732: return sushi();
    case 733: return iceCream();
    case 734: return cupidArrow();
    case 735: return cashGod();
    case 736: return chest();
    case 738: return turkey();
    case 739: return cannonCracker();
    case 801: return coupleRing();
    default: return Sketch();
  }
}

}  // namespace

// The sole way into these drawings. Each result passes through fitted(50), including those that
// leave the box, such as the long ears or the figure 111 units high, and also the empty one for an
// unknown gift.
ClipNode gift(int type, int number) { return draw(type, number).fitted(50); }
