#pragma once
// The players' pets with all that belongs to them. What players do with them stands in files of its own, a
// subject each.
#include <QDate>

#include "server/World.h"
#include "terms/Terms.h"

struct Pet {
  static constexpr int kPropTypes = 3, kPropsOfEach = 11;
  enum State { Fostered, Idle, Hatching, Evolving, Sleeping, Adventuring, Reviving };  // as on the wire

  int id = 0;
  int species = 0;
  State state = Idle;
  qint64 until = 0;  // when that ends, for the states that do; all times in milliseconds since 1970
  QString name, birthday;
  double growth = 0;
  int health = terms::FULL_HEALTH;
  QStringList needs;  // "<prop type>_<prop number>"
  qint64 healthSince = 0, needsSince = 0;
  bool isCarried = false, isCarriedForDiamonds = false;
  int map = 0;  // of its adventure
  int colour = 0, boughtColour = 0;

  static qint64 now();
  static QString written(qint64 time);

  bool isDead() const { return state == Idle && health <= 0; }
  bool isReady() const { return state == Idle && health > 0; }
  int secondsLeft() const;
  void begin(State what, int seconds);
  void rest();  // after whatever it did
  void revive();
};

struct PetHouse {
  std::vector<Pet> pets, fostered;
  int nests = 1, grids = 1;  // that are open
  QMap<int, int> eggs;       // by species
  QMap<QString, int> props;  // by "<type>_<number>"
  QMap<int, int> atlas;      // how many of each species there ever were
  int sleeps = 0;            // of that day
  QDate sleepDay;
  QString guiding = "0";
  QString extraRewards[2];  // that the last adventure offers
  bool hasBoughtExtra[2] = {};

  Pet* find(int id);
  Pet* carried();
  bool hasFreeNest() const { return int(pets.size()) < nests; }
};

PetHouse& petsOf(World& world, const Account& account);

Pet& addPet(World& world, PetHouse& house, int species);
void letTimePass(Pet& pet);                               // it grows hungry and weak
void carry(Account& account, PetHouse& house, Pet* pet);  // nobody else any more; none: goes alone
// What a mail, a draw or an adventure brings: "<kind>_<id>_<type>_<number>_<name>_<days>_<count>".
void takePetGoods(World& world, const Account& account, const QString& item);
