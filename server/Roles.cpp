#include "server/Roles.h"

#include <QRandomGenerator>
#include <algorithm>

namespace {

using enum Feat;

const QList<int> kGood{Civilian, Hunter, Doctor, Agent, Cowboy, RiotPolice, Dreadwind},
    kBad{Werewolf, Sniper, Terrorist, Kidnapper, Arsonist, VineMonster},
    kAll = kGood + kBad + QList<int>{Zombie, NaughtyKid};

// clang-format off
const RoleInfo kRoles[] = {
    {Civilian, Civilians, "", 0,
     {{VoteOut, kBad, 1, {10, 15, 25, 35}},
      {VoteOut, {Terrorist}, 5, {20}},
      {VoteOut, {Werewolf}, 6, {20, 40, 60, 80}},
      {VoteOut, {Zombie}, 10, {5, 10}}}},
    {Werewolf, Werewolves, "KillerNightAction", 0,
     {{Kill, kGood, 12, {20, 25, 35, 45}},
      {Kill, {Hunter}, 16, {10}},
      {Kill, {Doctor}, 17, {5}},
      {Kill, {Agent}, 18, {5}},
      {KillWard, {Civilian}, 19, {10}},
      {KillWard, {Hunter}, 20, {20}},
      {KillWard, {Doctor}, 21, {15}},
      {Kill, {Cowboy}, 25, {5}},
      {Kill, {Zombie}, 26, {5, 10}}}},
    {Hunter, Hunters, "PoliceNightAction", 0,
     {{Reveal, kBad, 28, {10, 20, 30, 45, 60}},
      {Reveal, {Zombie}, 40, {5, 10}},
      {VoteOutLostHunter, {Zombie}, 42, {10}}}},
    {Doctor, Hunters, "DoctorNightAction", 3,
     {{Revive, kGood, 43, {10, 20, 35}},
      {Save, {Civilian}, 46, {25}},
      {Save, {Hunter}, 47, {40}},
      {Save, {Doctor}, 48, {30}},
      {Save, {Agent}, 49, {30}},
      {Kill, {Werewolf}, 50, {30}},
      {Kill, {Sniper}, 51, {30}},
      {Kill, {Terrorist}, 52, {25}},
      {Save, {Cowboy}, 54, {30}},
      {Kill, {Kidnapper}, 55, {30}},
      {Kill, {Zombie}, 56, {20}}}},
    {Sniper, Werewolves, "SniperNightAction", 2,
     {{Kill, kGood, 57, {20, 30, 50}},
      {Kill, {Hunter}, 60, {15}},
      {Kill, {Doctor}, 61, {10}},
      {KillWard, {Civilian}, 63, {20}},
      {KillWard, {Hunter}, 64, {15}},
      {KillWard, {Doctor}, 65, {20}},
      {KillSaved, kGood, 66, {10}},
      {Kill, {Cowboy}, 67, {10}},
      {Kill, {Zombie}, 68, {15, 25}}}},
    {Agent, Hunters, "SpyNightAction", 0,
     {{Protect, kGood, 70, {25, 40, 60, 90}},
      {Protect, {Hunter}, 74, {20}},
      {Protect, {Doctor}, 75, {20}},
      {TakeAlong, {Werewolf}, 76, {20}},
      {TakeAlong, {Sniper}, 77, {20}},
      {TakeAlong, {Terrorist}, 78, {20}},
      {TakeAlong, {Zombie}, 79, {20}}}},
    {Terrorist, Werewolves, "TerroristNightAction", 0,
     {{Kill, {Civilian}, 80, {20}},
      {Kill, {Hunter}, 81, {30}},
      {Kill, {Doctor}, 82, {25}},
      {Kill, {Agent}, 83, {25}},
      {TakeAlong, {Doctor}, 84, {25}},
      {KillWard, {Civilian}, 85, {50}},
      {KillWard, {Hunter}, 86, {80}},
      {KillWard, {Doctor}, 87, {60}},
      {KillSaved, kGood, 88, {20}},
      {KillGuarded, {Civilian}, 89, {25}},
      {KillGuarded, {Hunter}, 90, {50}},
      {KillGuarded, {Doctor}, 91, {35}},
      {Kill, {Zombie}, 92, {20}}}},
    {Cowboy, Hunters, "CowboyNightAction", 0,
     {{Kill, kBad, 93, {20, 30, 50}},
      {Kill, {Werewolf}, 96, {15}},
      {Kill, {Sniper}, 97, {10}},
      {Kill, {Kidnapper}, 98, {10}},
      {Kill, {Zombie}, 99, {15, 25}}}},
    {Kidnapper, Werewolves, "KidnapperNightAction", 0,
     {{Hold, kGood, 102, {10}},
      {Hold, {Doctor}, 103, {15}},
      {Hold, {Cowboy}, 104, {15}},
      {Hold, {Zombie}, 106, {15}},
      {Kill, {Civilian}, 107, {25}},
      {Kill, {Hunter}, 108, {30}},
      {Kill, {Doctor}, 109, {25}},
      {Kill, {Cowboy}, 110, {30}},
      {Kill, {Zombie}, 111, {20}}}},
    {Zombie, Zombies, "ZombieNightAction", 0,
     {{Turn, kAll, 112, {20}},
      {Turn, {Sniper}, 113, {10}},
      {Turn, {Cowboy}, 114, {10}},
      {Turn, {Kidnapper}, 115, {10}},
      {Kill, kAll, 116, {15}},
      {Kill, {Sniper}, 117, {10}},
      {Kill, {Cowboy}, 118, {10}},
      {Kill, {Kidnapper}, 119, {10}}}},
    {RiotPolice, Hunters, "RiotpoliceNightAction", 3,
     {{Hold, kBad, 120, {10, 20, 35}},
      {Hold, {Terrorist}, 123, {35}},
      {Hold, {Arsonist}, 124, {30}},
      {Kill, {Werewolf}, 125, {30}},
      {Kill, {Terrorist}, 126, {30}},
      {Kill, {Arsonist}, 127, {30}}}},
    {Arsonist, Werewolves, "PyromaniaNightAction", 2,
     {{Kill, kGood, 128, {10, 20, 30, 40}},
      {Kill, {Hunter}, 132, {20}},
      {Kill, {RiotPolice}, 133, {15}},
      {Kill, {Agent}, 134, {15}}}},
    {VineMonster, Werewolves, "TengMoNightAction", 0,
     {{Kill, kGood, 146, {30, 55}},
      {Kill, {Hunter}, 148, {25}},
      {Kill, {Doctor}, 149, {20}},
      {Kill, {Dreadwind}, 150, {20}}}},
    {Dreadwind, Hunters, "TianShaNightAction", 0,
     {{Protect, kAll, 138, {5, 15, 30}},
      {Kill, kBad, 141, {20, 30}},
      {Kill, {Werewolf}, 143, {20}},
      {Kill, {Sniper}, 144, {15}},
      {Kill, {VineMonster}, 145, {15}}}},
    {NaughtyKid, Zombies, "", 0,
     {{VoteOut, kBad, 151, {10, 15, 25, 35}},
      {VoteOut, {Werewolf}, 155, {10, 20, 40, 60}}}},
};
// clang-format on

}  // namespace

const RoleInfo& RoleInfo::of(int role) { return kRoles[std::clamp(role, 0, int(std::size(kRoles)) - 1)]; }

const RoleInfo& RoleInfo::of(const QString& nightMessage) {
  const auto found = std::find_if(std::begin(kRoles), std::end(kRoles),
                                  [&](const RoleInfo& row) { return nightMessage == row.nightMessage; });
  return found == std::end(kRoles) ? kRoles[Civilian] : *found;
}

int sideOf(int role) {
  const Camp camp = RoleInfo::of(role).camp;
  return camp == Civilians ? Hunters : camp;
}

QList<int> dealRoles(const QList<int>& ofFullTable, int players) {
  QList<int> dealt;
  for (const Camp camp : {Hunters, Werewolves, Zombies}) {
    QList<int> roles;
    for (const int role : ofFullTable) {
      if (RoleInfo::of(role).camp == camp) roles.append(role);
    }
    const qsizetype isNeeded = camp != Zombies && !roles.isEmpty();
    const qsizetype share = std::max(isNeeded, roles.size() * players / ofFullTable.size());
    for (qsizetype card = 0; card < share; ++card) dealt.append(roles[card * roles.size() / share]);
  }
  dealt.resize(players);  // the rest are civilians
  std::shuffle(dealt.begin(), dealt.end(), *QRandomGenerator::global());
  return dealt;
}
