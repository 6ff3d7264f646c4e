/*
 * Keeps two fixed tables, the parts of a figure and the colours of clothes, and looks things up in
 * them. The part table is filled once at program start, when upperPieces() works out the long list
 * for "UpperCos"; the other entries are written out. Nothing here changes a table afterwards, so
 * what a lookup finds stays valid for the whole run. Both lookups answer an unknown text with an
 * empty result, which the caller has to test.
 */
#include "rules/util/RenWuPartConstant.h"

#include <algorithm>

namespace {

// The place in the list is the id, so an entry taken out or put in the middle would recolour what
// figure strings already name. Some colours stand here twice, such as 0x66402d under 9 and 36, and
// both ids must go on working.
constexpr unsigned kColors[] = {
    // by id, from 1
    0xfdf0e0, 0xfdd8c5, 0xffba90, 0xffd6a8, 0xfcad6b, 0xffa48d, 0xfa8059, 0xbb524f, 0x66402d,
    0x372318, 0xba3933, 0xc26901, 0xc8d465, 0x1a8976, 0x3d6a87, 0x21a5cb, 0x906fe4, 0x603502,
    0x676662, 0x14222f, 0x888787, 0x2b2b2b, 0xfcf9f9, 0x837767, 0xdb4141, 0xed5725, 0xffbd0c,
    0x5daa64, 0x2a2054, 0x52365e, 0xffadef, 0x76b6f4, 0xfafc40, 0x96bc04, 0x105797, 0x66402d,
    0x888787, 0x2b2b2b, 0xfcf9f9, 0xe12020, 0x7e3023, 0x591721, 0xdd6912, 0xc77e20, 0xbb5900,
    0xffbd0c, 0xb08b31, 0xfafc40, 0x7b7d32, 0x96bc04, 0x5daa64, 0x285f66, 0x93e6ec, 0x76b6f4,
    0x3fa5cd, 0x105797, 0x4d31a8, 0x78306f, 0xd24fb7, 0xffadef, 0xffffff, 0xff9bcf, 0x0b99ff,
    0xff6700, 0xcefe36, 0xff00f6, 0xffc000, 0x660000, 0x031681, 0xdc9c42, 0x6c7983, 0x000000,
};

// The pieces of an upper garment lie over the bare hands and arms.
QList<RenWuPart::Piece> upperPieces() {
  // Gives 16 pieces: 7 for the hands, 8 for the arms and the garment itself.
  QList<RenWuPart::Piece> pieces;
  // Numbers run from 1 behind a written zero: side "L" and count 4 give "HandAcss_L_01" in
  // "MOV_Hand_L_01" up to "HandAcss_L_04" in "MOV_Hand_L_04".
  const auto add = [&pieces](const QString& clip, const QString& slot, const char* side, int count) {
    for (int i = 1; i <= count; ++i) {
      const QString place = QString("_%1_0%2").arg(side).arg(i);
      pieces.push_back({clip + place, slot + place});
    }
  };
  add("HandAcss", "MOV_Hand", "L", 4);
  add("HandAcss", "MOV_Hand", "R", 3);
  // Two sides, two arm names and two numbers make the eight, from "ForeArm_L_01" to
  // "AfterArm_R_02".
  for (const char* side : {"L", "R"})
    for (const char* arm : {"ForeArm", "AfterArm"}) add(arm, QString("MOV_") + arm, side, 2);
  // Has neither side nor number, so it can't go through add.
  pieces.push_back({"Top_Cloths", "MOV_Top_Clothes"});
  return pieces;
}

}  // namespace

// A field left out keeps its default from the struct: the part stays under magic and no role
// changes it. No role stands in both costumes and without of the same part. Role 2, for example,
// has a "HairAcss" of its own and no "FaceAcss".
const QList<RenWuPart> RenWuPartConstant::RENWU_PART_ARY = {
    {.type = "Face", .pieces = {{"Face", "MOV_Face"}}, .magic = RenWuPart::Turns},
    {.type = "EyeBrow", .pieces = {{"Brows_01", "MOV_Brows_L"}, {"Brows_02", "MOV_Brows_R"}}},
    {.type = "Eye", .pieces = {{"Eye_01", "MOV_Eye_L"}, {"Eye_02", "MOV_Eye_R"}}, .costumes = {14}},
    {.type = "Nose", .pieces = {{"Nose", "MOV_Nose"}}, .magic = RenWuPart::Goes, .costumes = {14}},
    {.type = "Mouth", .pieces = {{"Lip", "MOV_Lip"}}, .costumes = {14}},
    {.type = "Hair",  // the second one is flat, for under a hat
     .pieces = {{"F_Hair", "MOV_Hair_F"}, {"F_Hair_02", "MOV_Hair_F"}, {"B_Hair", "MOV_Hair_B"}},
     .magic = RenWuPart::Turns,
     .costumes = {14},
     .without = {1, 6, 8, 9, 10, 11, 12, 13}},
    {.type = "HairAcss",
     .pieces = {{"Etc_HairOn", "MOV_Etc_HairOn"}},
     .magic = RenWuPart::OwnGoes,
     .costumes = {2, 3, 4, 5, 7, 14},
     .without = {1, 6, 8, 9, 10, 11, 12, 13}},
    {.type = "FaceAcss",
     .pieces = {{"Etc_FaceOn", "MOV_Etc_FaceOn"}},
     .magic = RenWuPart::OwnGoes,
     .costumes = {1, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13},
     .without = {2}},
    {.type = "UpperCos",
     .pieces = upperPieces(),
     .magic = RenWuPart::OwnGoes,
     .costumes = {1, 2, 5, 8, 9, 10, 11, 13, 14}},
    {.type = "LowerCos",
     .pieces = {{"Cloths_Bottom", "MOV_Body_Bottom_Group/MOV_Cloths_Bottom"}},
     .magic = RenWuPart::AlwaysGoes,
     .costumes = {1, 2, 9, 14}},
    {.type = "Shoe",
     .pieces = {{"Shoes_01", "MOV_Body_Bottom_Group/MOV_Shoes_L"},
                {"Shoes_02", "MOV_Body_Bottom_Group/MOV_Shoes_R"}},
     .magic = RenWuPart::AlwaysGoes,
     .costumes = {1, 2, 9}},
    {.type = "FaceChar",
     .pieces = {{"Feature", "MOV_Feature"}},
     .magic = RenWuPart::AlwaysGoes,
     .colorless = {1, 2, 9}},
    {.type = "BodyAcss",  // lies behind the figure or before it
     .pieces = {{"BodyAcss_B", "MOV_BodyAcss_B"}, {"BodyAcss_F", "MOV_BodyAcss_F"}},
     .magic = RenWuPart::OwnGoes,
     .costumes = {1, 2, 3, 4, 6, 7, 12},
     .without = {9}},
    {.type = "Mounts", .pieces = {{"BodyAcss_Mounts", "BodyAcss_Mounts"}}, .magic = RenWuPart::OwnGoes},
    {.type = "HeadEffect", .pieces = {{"HeadEffect", "MOV_HeadEffect"}}, .isEffect = true},
    {.type = "EyeEffect", .pieces = {{"EyeEffect", "MOV_EyeEffect"}}, .isEffect = true},
    {.type = "FaceEffect", .pieces = {{"FaceEffect", "MOV_FaceEffect"}}, .isEffect = true},
    {.type = "BodyEffect", .pieces = {{"BodyEffect", "MOV_BodyEffect"}}, .isEffect = true},
    {.type = "WudiEffect", .isEffect = true},
    {.type = "LoverEffect", .isEffect = true},
};

// Compares the types one by one, with upper and lower case distinct. The pointer leads into the
// table itself, so nobody has to free it.
const RenWuPart* RenWuPartConstant::getPartByType(const QString& type) {
  const auto part = std::ranges::find(RENWU_PART_ARY, type, &RenWuPart::type);
  return part == RENWU_PART_ARY.end() ? nullptr : &*part;
}

std::optional<unsigned> RenWuPartConstant::getColorByColorId(const QString& colorId) {
  const int id = colorId.toInt();
  // toInt() gives 0 for what is no number, which the range turns away together with "0" and "73".
  // Writing the number out again catches other spellings: "07" is read as 7, but 7 is written "7",
  // so it has no colour.
  if (id < 1 || id > int(std::size(kColors)) || colorId != QString::number(id)) return {};
  // Ids start at 1 and the array at 0: "12" takes kColors[11], which is 0xc26901.
  return kColors[id - 1];
}
