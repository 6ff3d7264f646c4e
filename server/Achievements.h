#pragma once
// What every player has achieved: counters, and their goals in the catalogues of achievements. Whatever
// counts for one tells it here.
#include "server/World.h"

enum class Merit {  // the catalogues' numbers
  MinutesPlayed = 1,
  DaysInARow,
  Score,
  Depth,
  LossesInARow,
  WinsInARow,
  Losses,
  Wins,
  Games,
  DeathsInTheFirstNight,
  LastWords,
  CiviliansWipedOut = 13,
  NobodyLost,
  Deaths,
  Purchases,
  Clothes,
  Loudspeakers,
  WorldLoudspeakers,
  GiftsReceived,
  GiftsGiven,
  TopTenByScore,
  TopTenWerewolf,
  TopTenHunter,
  TopTenCivilian,
  TopTenZombie = 27,
  TopTenByCharm,
  Fame = 29,
  Charm,
  Marriages,
  Divorces,
  Love,
  DaysTogether,
  Friends,
  InClan = 37,
  LeadsClan,
  WinsAsWerewolf,
  WinsAsHunter,
  WinsAsCivilian,
  WinsAsZombie,
  SniperKills,
  DeathsBySniper,
  WerewolvesPoisoned,
  DeathsByDoctor,
  DoctorSaves,
  DeathsWithTerrorist,
  AgentGuards,
  AgentVictims,
  Bombs,
  CowboyKills = 53,
  OwnBullets,
  KidnapperKills,
  Infections = 57,
  Contribution,  // by role, as the next nine
  Pets = 70,
  GrownPets,
  PetKinds,
  RarePetKinds = 74,
  MatchLevel,
  FirstByScore = 78,
  FirstWerewolf,
  FirstHunter,
  FirstCivilian,
  FirstZombie = 83,
  FirstByCharm,
  FirstByFame,
  TopTenByFame,
  Flowers,
  Matches,
  MatchesWon,
  MatchesLost,
  SpecialPet = 101,  // by species, as the next five
  AnySpecialPet = 107
};

void count(World& world, const Player& player, Merit merit, int more = 1);
void reach(World& world, const Player& player, Merit merit, int height);  // counters never fall

// What he has achieved since he was last told: "<id>_<name>_<title>", joined by ",".
QString newAchievements(World& world, const Account& account);
void tellAchievements(World& world, int uid);  // as soon as he has them, if he is here

struct Title {
  int id, type;  // 1 for a level, 2 for time spent, 3 for a role
  QString text;
};
QList<Title> titlesOf(World& world, const Player& player);
