/*
 * Looks up props in a constant table by id, by type, by type and number, or from a pet's list of
 * needs. The pointers and spans it hands out point into that table, so they stay valid and nobody
 * frees them.
 */
#include "gamepet/PetPropConstant.h"

#include <algorithm>

namespace gamepet {

namespace {
constexpr int kOfEachType = 11;
// The rows must stay sorted by type and then number, eleven to a type, because ofType() finds them
// by position alone. Price is left to the defaults: number 1 costs gold, the others diamonds.
constexpr PetProp kProps[] = {
    {1, 1, 1, "Bone", 3},
    {2, 1, 2, "Mushroom", 3},
    {3, 1, 3, "Watermelon", 3},
    {4, 1, 4, "Fish", 3},
    {5, 1, 5, "Ham", 3},
    {6, 1, 6, "Pineapple", 3},
    {7, 1, 7, "Radish", 3},
    {8, 1, 8, "Lava Cake", 3},
    {9, 1, 9, "Dragon Fruit", 3},
    {10, 1, 10, "Drumstick", 3},
    {11, 1, 11, "Pumpkin", 3},
    {12, 2, 1, "Bucket", 4},
    {13, 2, 2, "Duck", 5},
    {14, 2, 3, "Fishbone", 5},
    {15, 2, 4, "Color Stone Soap", 5},
    {16, 2, 5, "Falling Stone Soap", 5},
    {17, 2, 6, "Heart Stone Soap", 5},
    {18, 2, 7, "Volcanic Ash Soap", 5},
    {19, 2, 8, "Volcano Flower", 5},
    {20, 2, 9, "Green Crystal", 5},
    {21, 2, 10, "Blue Crystal", 5},
    {22, 2, 11, "Red Crystal", 5},
    {23, 3, 1, "Little Ball", 6},
    {24, 3, 2, "Toy Ball", 7},
    {25, 3, 3, "Bird", 7},
    {26, 3, 4, "Rugby", 7},
    {27, 3, 5, "UFO", 8},
    {28, 3, 6, "Football", 7},
    {29, 3, 7, "Paper Plane", 8},
    {30, 3, 8, "Little Bee", 8},
    {31, 3, 9, "Leaf", 8},
    {32, 3, 10, "Little Bear", 9},
    {33, 3, 11, "Soldier Crab", 9},
};
}  // namespace

std::span<const PetProp> PetPropConstant::PET_PROP_INFO() { return kProps; }

std::span<const PetProp> PetPropConstant::ofType(int type) {
  if (type < 1 || type > int(std::size(kProps)) / kOfEachType) return {};
  // Type 2 starts at index 11 and so gets the ids 12 to 22.
  return PET_PROP_INFO().subspan((type - 1) * kOfEachType, kOfEachType);
}

const PetProp* PetPropConstant::getPropInfoByPropId(int propId) {
  const auto found = std::ranges::find(kProps, propId, &PetProp::id);
  return found == std::end(kProps) ? nullptr : found;
}

const PetProp* PetPropConstant::find(int type, int number) {
  const std::span<const PetProp> props = ofType(type);
  return number >= 1 && number <= int(props.size()) ? &props[number - 1] : nullptr;
}

QList<const PetProp*> PetPropConstant::ofNeeds(const QString& requirement) {
  QList<const PetProp*> needs;
  for (const QString& need : requirement.split(',')) {
    const QStringList fields = need.split('_');
    // A part without a number, or with text that is none, reads as 0, which find() turns away.
    if (const PetProp* prop = find(fields[0].toInt(), fields.value(1).toInt())) needs << prop;
  }
  return needs;
}

}  // namespace gamepet
