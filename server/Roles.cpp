/*
 * Keeps the fixed data of each role in one table, looks it up by role number or by night message,
 * and deals roles to a game from the camps in it.
 */
#include "server/Roles.h"

#include <QRandomGenerator>
#include <algorithm>

namespace {

// The rows stand in the order of Role, because lookups by number use the position.
const RoleInfo kRoles[] = {
    {Civilian, Civilians, "", 0},
    {Werewolf, Werewolves, "KillerNightAction", 0},
    {Hunter, Hunters, "PoliceNightAction", 0},
    {Doctor, Hunters, "DoctorNightAction", 3},
    {Sniper, Werewolves, "SniperNightAction", 2},
    {Agent, Hunters, "SpyNightAction", 0},
    {Terrorist, Werewolves, "TerroristNightAction", 0},
    {Cowboy, Hunters, "CowboyNightAction", 0},
    {Kidnapper, Werewolves, "KidnapperNightAction", 0},
    {Zombie, Zombies, "ZombieNightAction", 0},
    {RiotPolice, Hunters, "RiotpoliceNightAction", 3},
    {Arsonist, Werewolves, "PyromaniaNightAction", 2},
    {VineMonster, Werewolves, "TengMoNightAction", 0},
    {Dreadwind, Hunters, "TianShaNightAction", 0},
    {NaughtyKid, Zombies, "", 0},
};

}  // namespace

// Numbers outside the table give its nearest end: -1 the civilian, 99 the last row.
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
    // Hunters and werewolves get at least one card if the full table has any; zombies may drop
    // out.
    const qsizetype isNeeded = camp != Zombies && !roles.isEmpty();
    // Rounded down: 3 werewolves at a table of 10 make 1 among 6 players. The full table must not
    // be empty, as its size divides.
    const qsizetype share = std::max(isNeeded, roles.size() * players / ofFullTable.size());
    // Picks at even distances: 2 cards out of 4 roles are numbers 0 and 2.
    for (qsizetype card = 0; card < share; ++card) dealt.append(roles[card * roles.size() / share]);
  }
  dealt.resize(players);  // the rest are civilians
  std::shuffle(dealt.begin(), dealt.end(), *QRandomGenerator::global());
  return dealt;
}
