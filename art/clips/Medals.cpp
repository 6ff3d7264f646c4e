// A medal for each achievement, 96 by 96 units. Its ribbon tells the kind, its picture what was achieved, its
// metal the rank, and a number the level. Deeds and the best ten are silver, the best of a month bronze.
#include <algorithm>

#include "art/Glyphs.h"
#include "art/clips/Recipes.h"
#include "art/clips/Sketch.h"

using namespace palette;

namespace {

// The first three are also places in the metals array of medalOf, so both orders must agree.
// kRising is no metal and has to be resolved before that array is read.
enum Metal { kBronze, kSilver, kGolden, kRising };  // rising with the level; without levels gold

// Rows give their values by position, so a metal needs the count of levels before it, even a 0.
// `from` is the number of the first level: the hearts at 160 have seven levels from 4, so ids 160
// to 166 show 4 to 10 and carry on from the three at 90.
struct Achievement {
  int id;            // of its first level; the others follow
  const char* sign;  // an icon, "gift 7_8" or "pet 5_45"
  int levels = 0;    // 0: it has none
  Metal metal = kRising;
  int from = 1;
};

// medal takes the first achievement whose run of ids fits, so the runs must not overlap, not even
// between two kinds.
struct Kind {
  QColor ribbon;
  std::vector<Achievement> achievements;
};

// clang-format off
const Kind kKinds[] = {
    // Played and lived through
    {kBlue, {
        {1, "grow"}, {2, "villager"}, {3, "lantern"}, {4, "book"}, {5, "clock"}, {6, "specs"},
        {7, "pet 6_49"}, {8, "moon"}, {9, "calendar", 8}, {17, "chart", 11}, {28, "reddown", 3},
        {45, "dice"}, {46, "trophy"}, {47, "grave"}, {48, "question"}, {49, "bubble"}, {50, "gavel"},
        {51, "house"}, {52, "shield"}, {53, "pet 1_4"}, {54, "cart"}, {55, "dress"}}},
    // With a role
    {kRed, {
        {37, "trophy", 4}, {41, "grave", 4}, {31, "brokenheart", 3}, {34, "fire", 3}, {101, "wolf", 3},
        {104, "hunter", 3}, {107, "villager", 3}, {110, "zombie", 3}, {113, "target", 0, kSilver},
        {114, "eye", 0, kSilver}, {115, "heal", 0, kSilver}, {116, "pill", 0, kSilver},
        {117, "heart", 0, kSilver}, {118, "brokenheart", 0, kSilver}, {119, "agent", 0, kSilver},
        {120, "exclaim", 0, kSilver}, {121, "bomb", 0, kSilver}, {122, "ban", 0, kSilver},
        {123, "hat", 0, kSilver}, {124, "reddown", 0, kSilver}, {125, "mask", 0, kSilver},
        {126, "potion", 0, kSilver}, {127, "zombie", 0, kSilver}, {128, "wolf"}, {129, "hunter"},
        {130, "villager"}, {131, "target"}, {132, "cross"}, {133, "hat"}, {134, "bomb"}, {135, "agent"},
        {136, "mask"}, {137, "zombie"}, {138, "house"}, {139, "moon"}}},
    // Among others
    {kRose, {
        {56, "smallhorn", 2}, {58, "horn", 2}, {60, "gift", 2}, {62, "bag", 2}, {64, "podium", 0, kSilver},
        {65, "wolf", 0, kSilver}, {66, "hunter", 0, kSilver}, {67, "villager", 0, kSilver},
        {68, "trophy", 0, kSilver}, {69, "zombie", 0, kSilver}, {70, "sparkle", 0, kSilver}, {71, "podium"},
        {72, "wolf"}, {73, "hunter"}, {74, "villager"}, {75, "trophy"}, {76, "zombie"}, {77, "sparkle"},
        {78, "star"}, {79, "star", 0, kSilver}, {80, "medal", 3}, {83, "sparkle", 3}, {86, "gift 8_1", 2},
        {88, "brokenheart", 2}, {90, "hearts", 3, kBronze}, {160, "hearts", 7, kGolden, 4}, {93, "home", 4},
        {97, "people", 3}, {100, "shirt"}, {158, "trousers"}, {159, "dress"}, {167, "family"},
        {168, "crown"}, {169, "flower", 4}, {215, "gift 7_8", 0, kBronze}, {216, "gift 7_1", 0, kBronze},
        {217, "gift 7_3", 0, kBronze}, {218, "gift 7_4", 0, kBronze}, {219, "gift 7_5", 0, kBronze},
        {220, "gift 7_6", 0, kBronze}, {221, "gift 2_3", 0, kBronze}, {222, "gift 8_1", 0, kBronze},
        {223, "gift 4_4", 0, kBronze}, {224, "gift 7_36", 0, kBronze}, {225, "gift 7_38", 0, kBronze},
        {226, "gift 5_1", 0, kBronze}, {227, "gift 6_1", 0, kBronze}, {228, "diamond", 0, kBronze},
        {229, "coin", 0, kBronze}, {230, "podium", 0, kBronze}, {231, "sparkle", 0, kBronze},
        {232, "star", 0, kBronze}, {233, "moon", 0, kBronze}, {234, "swords", 0, kBronze},
        {235, "house", 0, kBronze}, {236, "grave", 0, kBronze}, {237, "villager", 0, kBronze},
        {238, "wolf", 0, kBronze}, {239, "hunter", 0, kBronze}, {240, "target", 0, kBronze},
        {241, "cross", 0, kBronze}, {242, "agent", 0, kBronze}, {243, "hat", 0, kBronze},
        {244, "mask", 0, kBronze}, {245, "bomb", 0, kBronze}, {246, "zombie", 0, kBronze},
        {252, "hearts", 0, kBronze}, {253, "flower", 0, kBronze}}},
    // Pets
    {kLeaf, {
        {140, "paw"}, {141, "leafup"}, {142, "nest", 5}, {147, "star", 2, kBronze},
        {194, "star", 3, kGolden, 3}, {197, "book", 6}, {203, "pet 1_9"}, {204, "pet 2_18"},
        {205, "pet 3_27"}, {206, "pet 4_36"}, {207, "pet 5_45"}, {208, "pet 7_57"}, {209, "sparkle"}}},
    // Competitions
    {kViolet, {
        {149, "podium", 4, kSilver, 6}, {153, "podium", 5, kGolden, 10}, {173, "podium", 4, kBronze, 2},
        {177, "swords", 4}, {181, "crown", 4}, {185, "smile", 4}, {189, "trophy"}}},
};
// clang-format on

ClipNode drawn(const QString& sign) {
  // Takes what follows the first space and splits it at the underscore: "pet 5_45" gives 5 and 45.
  // A part that is absent or no number becomes 0.
  const auto number = [&sign](int i) { return sign.section(' ', 1).section('_', i, i).toInt(); };
  if (sign.startsWith("gift ")) return gift(number(0), number(1));
  if (sign.startsWith("pet ")) return petIcon(number(0), number(1));
  // Painted at 150 pixels but placed in a box of 50 units, which leaves three pixels to a unit for
  // enlarging.
  QImage picture(150, 150, QImage::Format_ARGB32_Premultiplied);
  // A new QImage holds whatever was in memory, so it has to be cleared before painting.
  picture.fill(Qt::transparent);
  QPainter painter(&picture);
  painter.setRenderHint(QPainter::Antialiasing);
  paintGlyph(painter, sign, picture.rect());
  // Ended before the picture is handed on, since a QImage that is still being painted on is copied
  // pixel by pixel instead of shared.
  painter.end();
  Sketch icon;
  icon.drawing.push_back({box(0, 0, 50, 50), kInk, picture});
  return icon;
}

ClipNode medalOf(const Achievement& achievement, int step, const QColor& ribbon) {
  const auto& [id, sign, levels, rank, from] = achievement;
  const QColor metals[] = {QColor(0xcf, 0x8d, 0x5a), kSteel, kGold};
  // A fixed rank wins. Otherwise the steps are divided into thirds that favour the lower metals:
  // of eight levels, steps 0 to 3 give 0, 4 to 6 give 1, and 7 gives 2, gold. Two levels go from
  // bronze straight to gold. The test for more than one level also keeps the divisor from being 0.
  const QColor metal = metals[rank != kRising ? rank : levels > 1 ? step * 2 / (levels - 1) : kGolden];

  Sketch medal;
  medal.outline = 1.6;
  // Drawn first, because the disc has to cover the upper ends of the two tails.
  medal.solid(ribbon, both(polygon({{30, 56}, {14, 92}, {27, 88}, {34, 95}, {47, 62}}), 48));
  // The scallops reach 40 units from the centre and the disc 33, so 7 show around it. The last
  // shape is one circle less the same circle moved by 2, a thin shadow at the upper left that
  // makes the field look sunken.
  medal.solid(mixed(ribbon, kWhite, 0.15), around(oval(48, 10, 9, 8), 14, {48, 42}))
      .solid(metal, oval(48, 42, 33))
      .fill(mixed(metal, kWhite, 0.45), oval(48, 42, 27))
      .fill(faded(kInk, 0.12), oval(48, 42, 27) - oval(50, 44, 27));
  ClipNode inside = drawn(sign);
  const QRectF size = sizeOf(inside);
  // Brings the longer side to 42 units, within the inner field of 54. The 1.0 prevents a division
  // by 0 when the picture is empty.
  const double scale = 42 / std::max({size.width(), size.height(), 1.0});
  // Moves the scaled picture's centre to that of the disc, wherever its own origin lies. A box of
  // 50 by 50 from (0, 0) gets the scale 0.84 and lands at (27, 21).
  medal.add("", inside,
            {.x = 48 - size.center().x() * scale,
             .y = 42 - size.center().y() * scale,
             .scaleX = scale,
             .scaleY = scale});
  // The plate comes last and lies over the lower rim of the disc. Id 155 is step 2 of the podium
  // that counts from 10, so it reads 12.
  if (levels) {
    Sketch plate;
    plate.outline = 1.6;
    plate.solid(metal, box(35, 66, 26, 20, 10)).fill(kInk, words(QString::number(from + step), 48, 70, 12));
    medal.add("", plate);
  }
  return medal;
}

}  // namespace

ClipNode medal(int id) {
  // An achievement without levels still owns one id, hence the maximum with 1. Id 12 falls into
  // the run 9 to 16 of the calendar: step 3, number 4, bronze.
  for (const auto& [ribbon, achievements] : kKinds)
    for (const Achievement& achievement : achievements)
      if (id >= achievement.id && id < achievement.id + std::max(achievement.levels, 1))
        return medalOf(achievement, id - achievement.id, ribbon);
  // An id in no run, such as 250, gives an empty node.
  return {};
}
