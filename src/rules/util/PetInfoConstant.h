#pragma once
// Every form that a pet can take, from the egg to the adults. The pet modules get the whole table. A data set
// of the web server may replace it.
#include "rules/util/DataRow.h"

// With "<type>_<number>" the content server names the form's picture.
struct PetInfo {
  DataNumber id;
  QString name;
  DataNumber type;               // all forms of one egg
  DataNumber level;              // 0: egg, 1: infant, 2: puberty, 3: adult
  DataNumber number;             // in the catalogue
  DataNumber fatherid;           // the form that it grows from; 0 for an egg
  DataNumber appearprobability;  // that the father grows into this one, in per cent
  DataNumber showinshop;         // 1: the egg is always for sale
  DataNumber strange;            // above 0: of the special kind
  DataNumber pricetype, price;   // of an egg; 0: diamonds, 1: gold
  DataNumber hatchcharm;         // charm needed to hatch it without paying
  DataNumber needtime;
  DataNumber starlevel;
  DataNumber takecharm;  // charm needed to carry it without paying
  DataNumber upgrow;     // growth needed for the next level
  QString introduction;

  static PetInfo of(const QVariantMap& row);
};

struct PetInfoConstant {
  static QList<PetInfo>& PET_INFO_ARR();
  static PetInfo getPetInfoByPetId(int petId);  // an empty one, without an id, for an unknown species
};
