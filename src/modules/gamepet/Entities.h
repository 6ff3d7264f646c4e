#pragma once
// What the module knows of the player's lobby beside his pets. The engine keeps these records and changes
// them as the server answers; screens read them.
#include "gamepet/Constant.h"
#include "platform/core/Xml.h"

namespace gamepet {

UserPetInfoEntity readPet(const XmlNode& info);  // in a nest or in fostering
double readGrowth(const QString& text);

struct UserLobbyInfoEntity {
  int gridcount = 0;        // nests that are open
  int petEggCount = -1;     // eggs held; -1: the server did not say
  int freesleepcount = 0;   // sleeps of today; the first is free
  QString atlas;            // every species ever owned: "," and "<petid>_<count>" for each
  QString guiding = "1_1";  // a step "<guide>_<step>", or the screens still to be shown "6,7,8", or "0"

  int countOfSpecies(const QString& petid) const;  // ever owned
  void updateAtlas(int petid);                     // one more of that species
};

struct UserPetPropInfoEntity {
  int type = 0, number = 0;  // as in PetPropConstant
  int count = 0;
};

}  // namespace gamepet
