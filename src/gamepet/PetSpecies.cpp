/*
 * Answers questions about pet species by scanning the constant table PET_INFO_ARR. Lists keep the
 * table's order and hold copies, and an id without an entry gives an empty optional.
 */
#include "gamepet/PetSpecies.h"

namespace gamepet {

namespace {
template <class Test>
QList<PetInfo> select(Test test) {
  QList<PetInfo> found;
  std::ranges::copy_if(PetInfoConstant::PET_INFO_ARR, std::back_inserter(found), test);
  return found;
}
}  // namespace

QList<PetInfo> PetSpecies::of(Category category) {
  return select([category](const PetInfo& pet) {
    const bool isStrange = pet.strange == 1;
    if (category == ALL) return true;
    if (category == STRANGE) return isStrange;
    // Levels count from EGG, so EGG + 1 takes level 1. A strange pet gets through here only under
    // EGG, and only at level 0.
    return pet.level == category - EGG && (!isStrange || category == EGG);
  });
}

QList<PetInfo> PetSpecies::family(int type) {
  return select([type](const PetInfo& pet) { return pet.type == type; });
}

std::optional<PetInfo> PetSpecies::find(int petid) {
  for (const PetInfo& pet : PetInfoConstant::PET_INFO_ARR)
    if (pet.id == petid) return pet;
  return {};
}

// 0 means either an unknown id or a species without an upgrow value.
int PetSpecies::upgrow(int petid) {
  const std::optional<PetInfo> pet = find(petid);
  return pet ? pet->upgrow.value_or(0) : 0;
}

}  // namespace gamepet
