/*
 * Picks the species of a shop or atlas category and names their stages.
 */
#include "gamepet/PetSpecies.h"

namespace gamepet {

QList<PetInfo> PetSpecies::of(Category category) {
  QList<PetInfo> found;
  for (const PetInfo& pet : PetInfoConstant::PET_INFO_ARR()) {
    const bool isStrange = pet.strange == 1;
    // CHILD less EGG is level 1. A strange pet of that level is found only under STRANGE and ALL.
    const bool isOfStage = pet.level == category - EGG && (!isStrange || category == EGG);
    if (category == ALL || (category == STRANGE ? isStrange : isOfStage)) found.append(pet);
  }
  return found;
}

QString PetSpecies::stageName(const PetInfo& pet) {
  return QStringList{"Egg", "Infant", "Puberty", "Adult"}.value(pet.level.value_or(-1));
}

}  // namespace gamepet
