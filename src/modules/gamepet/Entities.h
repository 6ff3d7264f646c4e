#pragma once
// What the module knows of the player's pets. The engine keeps these records and changes them as the server
// answers; screens read them. Ids, counts and flags that the server spells as text are numbers here, and what
// is no number is 0.
#include <QList>
#include <QString>

#include "gamepet/Constant.h"
#include "platform/core/Deadline.h"

namespace gamepet {

double growth(const QString& text);  // as the server writes it

struct UserPetInfoEntity {  // a pet in one of the nests
  int userpetid = 0;        // of this very pet; 0 is none
  int petid = 0;            // its species
  int status = PET_STATUS_DENG_DAI;
  QString nickname, birthday;  // as the server writes them; the name may be ""
  double grow = 0;             // a revival may leave half a point
  int health = 0;              // up to 100
  bool takeflag = false;       // the player carries it; at most one
  bool forcetakeflag = false;  // and has paid for that, since his charm is too low
  QString requirement;         // what it needs: "<prop type>_<prop number>" joined by ","
  int riskmapid = 0;           // the adventure that it is on
  int color = 0;               // 0: as it was born
  int changecolor = 0;         // bought and not yet saved; 0: none
  int nestIndex = 0;           // 1 to 5 from the left; 0 when all nests were taken

  bool isDead() const { return status == PET_STATUS_DENG_DAI && health <= 0; }
  bool wantsMore() const { return requirement.split(',', Qt::SkipEmptyParts).size() < Constant::MAX_NEEDS; }
};

struct UserLobbyInfoEntity {
  int gridcount = 0;        // nests that are open
  int petEggCount = -1;     // eggs held; -1: the server did not say
  int freesleepcount = 0;   // sleeps of today; the first is free
  QString atlas;            // every species ever owned: "," and "<petid>_<count>" for each
  QString guiding = "1_1";  // a step "<guide>_<step>", or the screens still to be shown "6,7,8", or "0"

  int countOfSpecies(const QString& petid) const;  // ever owned
  void updateAtlas(int petid);                     // one more of that species
  bool isGuideRunning() const { return guiding.contains('_'); }
};

struct FreezePetEntity {  // a pet in fostering
  int userpetid = 0, petid = 0;
  QString nickname, birthday;
  double grow = 0;
  int health = 0;
  int color = 0;
  Deadline freezeEnd;  // until then taking it back costs diamonds

  int freezeRemainTime() const { return freezeEnd.remaining(); }  // seconds
};

struct UserPetPropInfoEntity {
  int type = 0, number = 0;  // as in PetPropConstant
  int count = 0;
};

}  // namespace gamepet
