#pragma once
// One of the player's own pets, in a nest of his or in fostering. Ids and flags that the server spells as
// text are numbers here, and what is no number is 0.
#include <QString>

#include "platform/core/Deadline.h"

// In the numbers of the server. An idle pet without health is dead.
enum PetStatus {
  PET_STATUS_JI_YANG,    // fostered: in no nest
  PET_STATUS_DENG_DAI,   // idle
  PET_STATUS_FU_HUA,     // hatching
  PET_STATUS_JIN_HUA,    // evolving
  PET_STATUS_SHUI_MIAN,  // sleeping
  PET_STATUS_MAO_XIAN,   // on an adventure
  PET_STATUS_FU_HUO,     // reviving
};

struct UserPetInfoEntity {
  int userpetid = 0;           // of this very pet; 0 is none
  int petid = 0;               // its species
  int color = 0;               // 0: as it was born
  int changecolor = 0;         // bought and not yet saved; 0: none
  QString nickname, birthday;  // as the server writes them; the name may be ""
  bool takeflag = false;       // the player carries it; at most one
  bool forcetakeflag = false;  // and has paid for that, since his charm is too low
  int status = PET_STATUS_DENG_DAI;
  int health = 0;       // up to 100
  double grow = 0;      // a revival may leave half a point
  QString requirement;  // what it needs: "<prop type>_<prop number>" joined by ","
  int riskmapid = 0;    // the adventure that it is on
  int nestIndex = 0;    // 1 to 5 from the left; 0 when all nests were taken
  Deadline freezeEnd;   // of fostering; until then taking it back costs diamonds

  bool isDead() const { return status == PET_STATUS_DENG_DAI && health <= 0; }
};
