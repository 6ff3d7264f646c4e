// The costumes that roles put on their figures, and what magic makes of a head.
#include "art/clips/Recipes.h"
#include "art/clips/Wardrobe.h"

using namespace palette;
using namespace body;

namespace {

// Covers the whole head but the eyes.
Sketch hood(const QColor& color) {
  // The hood is a little larger than the head, so no rim of the head shows around it. The holes
  // are cut out of the shape and not painted, so the figure's own eyes look through.
  return fine().solid(color, grown(head(), 1.6) - both(oval(18, 30, 5, 4.2), kMiddle));
}

// Draws from back to front for each role. The drawing calls hand back the sketch itself by
// reference, so std::move lets it leave without a copy. A role without a mask gives an empty
// sketch, which worn() then leaves out.
Sketch faceAcss(int role) {
  Sketch mask;
  switch (role) {
    case 1:
      // Ears, then hood, then muzzle: the hood has to cover the lower ends of the ears and lie
      // beneath the muzzle.
      mask = fine()
                 .solid(kIron, both(polygon({{9, 19}, {5, -2}, {22, 9}}), kMiddle))
                 .fill(kPink, both(polygon({{10.6, 14}, {8.6, 4}, {18, 10}}), kMiddle));
      mask.add("", hood(kIron));
      return std::move(mask.solid(kSteel, blob({{25, 33}, {32, 37}, {30, 43}, {25, 46}, {20, 43}, {18, 37}}))
                           .fill(kInk, oval(25, 36, 2.6, 1.8) | arc(25, 38.4, 3, 110, 140, 0.9))
                           .fill(kWhite, both(polygon({{21.4, 41.6}, {23, 41.8}, {22, 44.4}}), kMiddle)));
    case 3:
      return std::move(
          mask.solid(kMint, blob({{12, 34}, {25, 32.6}, {38, 34}, {37, 41}, {25, 45}, {13, 41}}))
              .fill(faded(kInk, 0.25), line({{15, 37}, {35, 37}}, 0.8) | line({{15, 40}, {35, 40}}, 0.8)));
    // Not a symmetrical mask: the marks on the cheeks come in pairs, but the eye at 32,30 is drawn
    // once and lies over one of the figure's eyes only.
    case 4:
      return std::move(
          mask.fill(kMoss,
                    both(line({{11, 34}, {16, 35}}, 2.4) | line({{11.6, 38}, {15.6, 38.6}}, 2), kMiddle))
              .solid(kInk, oval(32, 30, 6.4))
              .fill(kRed, oval(32, 30, 3.6))
              .fill(kWhite, oval(30.8, 28.8, 1)));
    case 5:
      return std::move(
          mask.solid(kInk, both(blob({{12, 26}, {23.4, 26}, {23, 32}, {18, 35}, {12.6, 32}}), kMiddle) |
                               box(22, 26, 6, 2))
              .fill(faded(kWhite, 0.5), both(line({{14, 28}, {17, 28}}, 1), kMiddle)));
    case 6:
      mask = hood(QColor(0x3a, 0x3d, 0x55));
      // Cut to the plain head and not to the larger hood, so the band stops just short of the
      // hood's edge.
      return std::move(mask.fill(kRed, head() & box(0, 15, 50, 4.6)));
    case 7:
      return std::move(mask.solid(kRed, blob({{10, 34}, {25, 32}, {40, 34}, {36, 44}, {25, 54}, {14, 44}}))
                           .fill(kWhite, oval(18, 38, 0.9) | oval(25, 37, 0.9) | oval(32, 38, 0.9) |
                                             oval(22, 43, 0.9) | oval(28, 43, 0.9)));
    case 8:
      mask = hood(kInk);
      return std::move(mask.fill(kCream, ring(25, 38.6, 3, 1.4)));
    case 9:
      // The first ten points run along the top of the head and come back in a zigzag, which gives
      // the ragged fringe.
      mask.fill(kMoss, blob({{10, 18},
                             {14, 9},
                             {25, 6.4},
                             {36, 9},
                             {40, 18},
                             {34, 13},
                             {30, 18},
                             {25, 12},
                             {19, 17},
                             {15, 13}}));
      return std::move(mask.fill(kRed, oval(34, 37, 3, 2.2))
                           .fill(kInk, line({{12, 22}, {19, 19}}, 1) | line({{14, 23}, {13, 19}}, 0.8) |
                                           line({{17.4, 21.6}, {16.4, 17.8}}, 0.8) |
                                           line({{31, 37}, {37, 37}}, 0.8)));
    case 10:
      mask.solid(kBlue, blob({{6, 28},
                              {9, 12},
                              {25, 4},
                              {41, 12},
                              {44, 28},
                              {42, 36},
                              {39, 22},
                              {25, 19},
                              {11, 22},
                              {8, 36}}));
      // The visor is see-through, so the face stays visible behind it. The streak of light and the
      // star come afterwards and lie on top.
      return std::move(
          mask.fill(faded(kSky, 0.4), blob({{10, 22}, {25, 19}, {40, 22}, {40, 37}, {25, 43}, {10, 37}}))
              .fill(faded(kWhite, 0.7), line({{14, 34}, {22, 24}}, 1.6))
              .fill(kGold, star(25, 11, 4)));
    case 11:
      mask = hood(kFlame);
      return std::move(mask.solid(kInk, both(ring(18, 30, 6, 2.4), kMiddle))
                           .fill(faded(kMint, 0.35), both(oval(18, 30, 5), kMiddle))
                           .solid(kIron, oval(25, 40, 4.6))
                           .fill(kInk, oval(23.4, 40, 0.8) | oval(26.6, 40, 0.8)));
    case 12:
      // Nine petals stand around 25,27, reaching from about 11 to 27 units away from it. The hood
      // follows, because it has to cover their inner ends.
      mask = fine().solid(kRose, around(oval(25, 8.4, 7, 8), 9, {25, 27}));
      mask.add("", hood(kLeaf));
      return mask;
    case 13:
      // The oval of 14 by 13 is used twice, as the opening in the hood and as the shadow inside
      // it. Change both together, or a gap or a dark rim appears. The eyes are left out of the
      // shadow.
      mask = fine().solid(kViolet,
                          blob({{4, 44}, {3, 20}, {14, 2}, {30, -7}, {37, 5}, {47, 20}, {46, 44}, {25, 48}}) -
                              oval(25, 30, 14, 13));
      return std::move(
          mask.fill(faded(kInk, 0.55), oval(25, 30, 14, 13) - both(oval(18, 30, 4.6, 4), kMiddle)));
    default:
      return mask;
  }
}

// What sits on top of the head, in the same coordinates as the face. Roles that are not listed get
// an empty sketch and so no hat.
Sketch hairAcss(int role) {
  Sketch hat = fine();
  switch (role) {
    case 2:
      return std::move(
          hat.solid(kMoss, blob({{2, 15}, {12, 12}, {16, -1}, {34, -3}, {40, 11}, {50, 14}, {25, 18}}))
              .fill(kBark, box(13, 8, 26, 4))
              .solid(kRed, leaf({36, 9}, {47, -11}, 6)));
    case 3:
      // The two bars of the cross share the middle 25,7: 23.4 + 1.6 and 21 + 4 across, 3 + 4 and
      // 5.4 + 1.6 down. Move them together.
      return std::move(hat.solid(kWhite, blob({{10, 15}, {12, 2}, {25, -1}, {38, 2}, {40, 15}, {25, 12}}))
                           .fill(kRed, box(23.4, 3, 3.2, 8) | box(21, 5.4, 8, 3.2)));
    case 4:
      return std::move(hat.solid(kMoss, blob({{6, 19}, {10, 5}, {25, -1}, {40, 5}, {44, 19}, {25, 15}}))
                           .fill(kLeaf, oval(16, 8, 4, 2.6) | oval(31, 5, 5, 2.4) | oval(36, 12, 3, 2))
                           .fill(kBark, oval(24, 10, 3.6, 2)));
    case 5:
      return std::move(
          hat.solid(kInk, oval(25, 14, 24, 4.4) | blob({{12, 14}, {13, 1}, {25, 2.4}, {37, 1}, {38, 14}}))
              .fill(kStone, box(12.4, 8, 25.2, 4)));
    case 7:
      return std::move(
          hat.solid(kWood,
                    blob({{-2, 9}, {12, 14}, {25, 15}, {38, 14}, {52, 9}, {42, 19}, {25, 20}, {8, 19}}) |
                        blob({{13, 15}, {14, -3}, {20, -6}, {25, -2}, {30, -6}, {36, -3}, {37, 15}}))
              .fill(kRed, box(13.4, 9, 23.2, 4)));
    case 14:
      return std::move(hat.solid(kRed, blob({{8, 16}, {12, 3}, {25, 0}, {38, 3}, {42, 16}, {25, 13}}))
                           .fill(kYellow, blob({{18, 14}, {20, 2}, {30, 2}, {32, 14}, {25, 13}}))
                           .solid(kIron, line({{25, 0}, {25, -6}}, 1.4))
                           .solid(kSky, both(leaf({25, -6}, {10, -9}, 5), kMiddle)));
    default:
      return hat;
  }
}

// Things worn over the clothes, from the neck to the hips. They are drawn at their places on the
// whole figure, so they have to follow when the torso changes its shape.
Sketch bodyAcss(int role) {
  Sketch thing = fine();
  switch (role) {
    case 1:
      return std::move(thing.fill(kCream, arc(25, 44, 8, 110, 140, 1)).solid(kMoon, crescent(25, 55, 4.6)));
    case 2:
      // The strap comes first and runs beneath the rest. The box and the white points in it are
      // turned by the same 24 degrees around the same 33,45, which keeps them together.
      return std::move(thing.solid(kBark, line({{17, 47}, {33, 72}}, 2.4))
                           .solid(kWood, turned(box(30, 34, 7, 22, 2), 24, {33, 45}))
                           .fill(kWhite, turned(polygon({{31, 34}, {32, 28}, {34, 34}, {36, 29}, {37, 34}}),
                                                24, {33, 45})));
    case 3:
      return std::move(thing
                           .solid(kIron, curve({{20, 46}, {20.6, 54}, {25, 58}, {29.4, 54}, {30, 46}}, 1.5) |
                                             line({{25, 58}, {25, 63}}, 1.5))
                           .solid(kSteel, oval(25, 65, 2.8)));
    case 4:
      return std::move(thing.solid(kBark, line({{38, 82}, {13, 40}}, 4))
                           .solid(kIron, line({{16, 45}, {6, 28}}, 2))
                           .solid(kInk, line({{21, 46}, {27, 56}}, 2.6)));
    case 6:
      // The belt's box is wider than the body, and torso() cuts it to the outline. The three red
      // sticks and the yellow dot go over it.
      return std::move(
          thing.solid(kInk, torso() & box(0, 62, 50, 4))
              .solid(kRed, box(18, 58, 3.6, 11, 1) | box(23.2, 58, 3.6, 11, 1) | box(28.4, 58, 3.6, 11, 1))
              .fill(kYellow, oval(25, 55, 1.6)));
    case 7:
      return std::move(thing.solid(kBark, line({{16, 71}, {34, 73}}, 3))
                           .fill(kGold, box(23, 69.6, 5, 4, 1))
                           .solid(kBark, both(box(12, 72, 6, 12, 2), kMiddle))
                           .solid(kSteel, both(box(13, 69, 3, 5, 1), kMiddle)));
    case 12:
      return std::move(thing
                           .solid(kMoss, curve({{16, 50}, {27, 54}, {34, 50}}, 2.4) |
                                             curve({{16, 62}, {25, 66}, {34, 61}}, 2.4))
                           .solid(kLeaf, leaf({20, 53}, {14, 60}, 4) | leaf({30, 53}, {36, 59}, 4) |
                                             leaf({24, 65}, {21, 73}, 4)));
    default:
      return thing;
  }
}

// The tops by role, searched from the start by roleItem(); a role without a row gets none. The
// function at the end of a row paints the details on the sketch it is handed. The third value is
// true only for role 13, whose pattern is cut to dress() and not to torso().
const std::pair<int, Outfit> kOutfits[] = {
    {1,
     {Outfit::Long, kIron, false, kIron,
      [](Sketch& top) {
        top.fill(kSteel, blob({{21, 47}, {25, 50}, {29, 47}, {31, 58}, {25, 67}, {19, 58}}));
      }}},
    {2,
     {Outfit::Long, kWood, false, QColor(),
      [](Sketch& top) {
        top.fill(kCream, polygon({{21, 46}, {29, 46}, {25, 56}}))
            .fill(kBark, box(16, 67, 18, 3.4))
            .fill(kGold, box(23, 66.4, 4, 4.4));
      }}},
    {5,
     {Outfit::Long, kInk, false, QColor(),
      [](Sketch& top) {
        top.fill(kWhite, polygon({{20.4, 46}, {29.6, 46}, {25, 61}}))
            .fill(kInk, polygon({{24, 48}, {26, 48}, {26.8, 56}, {25, 59}, {23.2, 56}}));
      }}},
    {8,
     {Outfit::Long, kWhite, false, kInk,
      [](Sketch& top) {
        // Stripes of 3.2 units start at 49, 55.6, 62.2 and 68.8, with slightly wider gaps between
        // them. They span the whole box, and torso() trims them to the body.
        for (int i = 0; i < 4; ++i) top.fill(kInk, torso() & box(0, 49 + i * 6.6, 50, 3.2));
      }}},
    {9,
     {Outfit::Short, QColor(0x7d, 0x8f, 0x6d), false, QColor(),
      [](Sketch& top) {
        top.fill(faded(kInk, 0.5), polygon({{20, 75}, {22, 66}, {24, 75}}) |
                                       polygon({{27, 75}, {29, 68}, {31, 75}}) | oval(29, 55, 2.4, 1.6))
            .fill(kRed, oval(20, 60, 2, 1.4));
      }}},
    {10,
     {Outfit::Long, kBlue, false, kInk,
      [](Sketch& top) {
        top.fill(kInk, box(17, 50, 16, 20, 3))
            .fill(kWhite, box(19, 55, 12, 3.4, 1))
            .fill(kGold, star(25, 64, 3));
      }}},
    {11,
     {Outfit::Long, kRed, false, kInk,
      [](Sketch& top) {
        for (double x : {18.0, 22.6, 27.4, 32.0}) top.fill(kYellow, torso() & drop(x, 69, 5, 13));
      }}},
    {13,
     {Outfit::Long, kViolet, true, QColor(),
      [](Sketch& top) {
        top.fill(faded(kWhite, 0.35),
                 dress() & (arc(25, 70, 8, 0, 270, 1.6) | arc(25, 70, 3.6, 180, 270, 1.6)));
      }}},
    {14, {Outfit::Short, kYellow, false, QColor(), [](Sketch& top) {
            // The box reaches lower and wider than the body and is trimmed by torso(). The straps
            // run down to 60, two units into the box, so no seam shows where they meet it.
            top.fill(kSky, torso() & (box(10, 58, 30, 20) | line({{19, 44}, {20, 60}}, 2.6) |
                                      line({{31, 44}, {30, 60}}, 2.6)))
                .fill(kWhite, both(oval(20, 59, 1.2), kMiddle));
          }}}};

Sketch lower(int role) {
  // The legs between 60 and 103, a little wider than they are, so that the skin does not show
  // beside the cloth. The cases below cut their own length out of this.
  const Path all = grown(legs() & box(0, 60, 50, 43), 0.5);
  Sketch bottom = fine();
  switch (role) {
    case 1:
      return std::move(bottom.solid(kIron, all).fill(kSteel, both(line({{20, 84}, {20, 98}}, 2), kMiddle)));
    case 2:
      return std::move(bottom.solid(kBark, all));
    case 9:
      // The cloth ends at 91 and the ragged points begin at 90, so the two overlap by one unit and
      // no line of skin runs between them.
      return std::move(bottom.solid(
          kIron, all & (box(0, 60, 50, 31) |
                        both(polygon({{16, 90}, {18, 97}, {20, 90}, {22, 99}, {24, 90}}), kMiddle))));
    default:
      // Short trousers down to 85. Of the roles that roleItem() lets through, only 14 comes here.
      return std::move(bottom.solid(kSky, all & box(0, 60, 50, 25)));
  }
}

Sketch shoes(int role) {
  // One shoe, on the left of the middle line at 25. roleItem() hands it to addPair() with the
  // names for both feet.
  const Path low = blob({{16.8, 101},
                         {20.5, 99.6},
                         {24, 101},
                         {24.4, 108},
                         {19, 109},
                         {13.6, 108.4},
                         {13.8, 105},
                         {16.6, 103.6}});
  Sketch shoe = fine();
  if (role == 1)
    return std::move(shoe.solid(kIron, low)
                         .fill(kWhite, polygon({{13.6, 108}, {15, 105.6}, {16, 108.6}}) |
                                           polygon({{16.6, 108.8}, {17.8, 106}, {19, 109}})));
  if (role == 2)
    return std::move(
        shoe.solid(kBark, low | box(16.8, 89, 7.2, 16, 2)).fill(kWood, box(16.4, 88, 8, 3.4, 1)));
  // The same colour as the top of role 9 in kOutfits; keep the two alike.
  return std::move(shoe.solid(QColor(0x7d, 0x8f, 0x6d), low).fill(kInk, line({{15, 106}, {19, 105}}, 0.8)));
}

// A head after lightning: its colour comes with the magic.
Sketch burntHair() {
  Path frizz = oval(25, 17, 19, 13);
  // Eleven spikes, 17 degrees apart, fan out from -85 to 85 around 25,24. The tip of the middle
  // one is at -17 and those of the outermost at -7, so they grow shorter towards the ears.
  for (int i = -5; i <= 5; ++i)
    frizz |= turned(polygon({{20, 14}, {25, -17.0 + std::abs(i) * 2}, {30, 14}}), i * 17, {25, 24});
  Sketch asset, above = fine();
  // The hair in front leaves the face free and ends at 30. The back keeps the whole frizz in a
  // darker colour, so it shows around and below the front.
  const Path front = frizz - (oval(25, 33, 17, 15) | box(-10, 30, 70, 40));
  above.dyed(QColor(0x3a, 0x38, 0x4e), front).fill(kStone, arc(25, 22, 14, -40, 30, 1.6));
  asset.add("F_Hair", above.from(kNeck));
  // Repeats only the strip of the front from 12 downwards, as a layer of its own.
  asset.add("F_Hair_02", fine().dyed(QColor(0x3a, 0x38, 0x4e), front & box(-10, 12, 70, 30)).from(kNeck));
  asset.add("B_Hair", fine().dyed(QColor(0x2b, 0x29, 0x3c), frizz, false).from(kNeck));
  return asset;
}

// Packs a piece as a named node with its joint. A piece can hold shapes, nested nodes or both, as
// the mask of role 12 does, so both are looked at. An empty piece adds no node, and the asset
// stays empty.
Sketch worn(const QString& name, Sketch piece, QPointF joint) {
  Sketch asset;
  if (!piece.drawing.empty() || !piece.nodes.empty()) asset.add(name, piece.from(joint));
  return asset;
}

}  // namespace

// Finds the piece by the name of the part. The first three functions choose by role themselves and
// give nothing for a role they do not know; the others need the tests made here.
ClipNode roleItem(int role, const QString& part) {
  if (part == "FaceAcss") return worn("Etc_FaceOn", faceAcss(role), kNeck);
  if (part == "HairAcss") return worn("Etc_HairOn", hairAcss(role), kNeck);
  if (part == "BodyAcss") return worn("BodyAcss_F", bodyAcss(role), kHips);
  if (part == "UpperCos")
    for (const auto& [of, outfit] : kOutfits)
      if (of == role) return upperCos(outfit);
  // lower() and shoes() draw something for any role they are given, so the roles have to be picked
  // here. Without the test everybody would get the short trousers. A new costume needs its number
  // here as well as a case there.
  if (part == "LowerCos" && (role == 1 || role == 2 || role == 9 || role == 14))
    return worn("Cloths_Bottom", lower(role), kFeet);
  if (part == "Shoe" && (role == 1 || role == 2 || role == 9)) {
    Sketch asset;
    addPair(asset, "Shoes_01", "Shoes_02", shoes(role), kAnkle);
    return asset;
  }
  const QStringList ofKid{"Face", "Eye", "Nose", "Mouth",
                          "Hair"};  // the naughty kid is somebody else altogether
  return role == 14 && ofKid.contains(part) ? figurePart(part, 3) : ClipNode();
}

ClipNode magicItem(int magic, const QString& part) {
  // Only magic 1 changes the head: it swaps the face and the hair and gives an empty node for the
  // other parts.
  if (magic != 1) return {};
  return part == "Face" ? figurePart(part, 5) : part == "Hair" ? burntHair() : ClipNode();
}
