#pragma once
// The species of the game by their stages, as shop and atlas list them.
#include "rules/util/PetInfoConstant.h"

namespace gamepet {

struct PetSpecies {
  enum Category { ALL, EGG, CHILD, PUBERTY, MATURE, STRANGE };

  // In the order of the table. A strange egg is with the eggs, too; other strange ones only among themselves.
  static QList<PetInfo> of(Category category);
  static QString stageName(const PetInfo& pet);  // none for an unknown one
};

}  // namespace gamepet
