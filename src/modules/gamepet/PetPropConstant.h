#pragma once
// The 33 props that make a pet happy, eleven of each type.
#include <QList>
#include <QString>
#include <span>

#include "terms/Terms.h"

namespace gamepet {

struct PetProp {
  int id = 0;
  int type = 0;    // food, cleaning or play
  int number = 0;  // within its type; with "<type>_<number>" the content server names its picture
  const char* name = "";
  int motionNumber = 0;         // that the pet plays with it
  int pricetype = number == 1;  // 0: diamonds, 1: gold
  int price = pricetype ? terms::PET_PROP_GOLD : terms::PET_PROP_DIAMONDS;
};

struct PetPropConstant {
  static std::span<const PetProp> PET_PROP_INFO();
  static std::span<const PetProp> ofType(int type);  // in the order of its column; nothing for another type
  static const PetProp* getPropInfoByPropId(int propId);  // none for an unknown one
  static const PetProp* find(int type, int number);
  // What a pet needs, "1_2,3_1", in that order and without unknown ones.
  static QList<const PetProp*> ofNeeds(const QString& requirement);
};

}  // namespace gamepet
