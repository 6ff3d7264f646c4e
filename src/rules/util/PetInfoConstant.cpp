/*
 * Reads the table of pet forms from carried rows at first use and finds a form by id; the table is
 * shared by reference, but a found form is returned as a copy.
 */
#include "rules/util/PetInfoConstant.h"

#include <algorithm>

QList<PetInfo>& PetInfoConstant::PET_INFO_ARR() {
  static auto pets = rowsOf<PetInfo>(carriedRows("petInfo"));
  return pets;
}

PetInfo PetInfoConstant::getPetInfoByPetId(int petId) {
  // The first match wins. Both calls return the same list, so the iterators can be compared.
  const auto pet = std::ranges::find(PET_INFO_ARR(), petId, &PetInfo::id);
  return pet == PET_INFO_ARR().end() ? PetInfo() : *pet;
}

PetInfo PetInfo::of(const QVariantMap& row) {
  const auto number = [&row](const char* column) { return numberOf(row, column); };
  // A missing text column gives an empty string.
  return {.id = number("id"),
          .name = row["name"].toString(),
          .type = number("type"),
          .level = number("level"),
          .number = number("number"),
          .fatherid = number("fatherid"),
          .appearprobability = number("appearprobability"),
          .showinshop = number("showinshop"),
          .strange = number("strange"),
          .pricetype = number("pricetype"),
          .price = number("price"),
          .hatchcharm = number("hatchcharm"),
          .needtime = number("needtime"),
          .starlevel = number("starlevel"),
          .takecharm = number("takecharm"),
          .upgrow = number("upgrow"),
          .introduction = row["introduction"].toString()};
}
