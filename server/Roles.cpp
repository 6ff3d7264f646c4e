#include "server/Roles.h"

#include <QRandomGenerator>
#include <algorithm>

namespace {

const QList<Camp> kGood{Civilians, Hunters}, kBad{Werewolves}, kAll{Civilians, Hunters, Werewolves, Zombies};

const RoleInfo kRoles[] = {
    {Civilian, Civilians, "", 0, Feat::VoteOut, kBad, 1, {10, 15, 25, 35}},
    {Werewolf, Werewolves, "KillerNightAction", 0, Feat::Kill, kGood, 12, {20, 25, 35, 45}},
    {Hunter, Hunters, "PoliceNightAction", 0, Feat::Reveal, kBad, 28, {10, 20, 30, 45, 60}},
    {Doctor, Hunters, "DoctorNightAction", 3, Feat::Revive, kGood, 43, {10, 20, 35}},
    {Sniper, Werewolves, "SniperNightAction", 2, Feat::Kill, kGood, 57, {20, 30, 50}},
    {Agent, Hunters, "SpyNightAction", 0, Feat::Protect, kGood, 70, {25, 40, 60, 90}},
    {Terrorist, Werewolves, "TerroristNightAction", 0, Feat::Kill, {Civilians}, 80, {20}},
    {Cowboy, Hunters, "CowboyNightAction", 0, Feat::Kill, kBad, 93, {20, 30, 50}},
    {Kidnapper, Werewolves, "KidnapperNightAction", 0, Feat::Hold, kGood, 102, {10}},
    {Zombie, Zombies, "ZombieNightAction", 0, Feat::Turn, kAll, 112, {20}},
    {RiotPolice, Hunters, "RiotpoliceNightAction", 3, Feat::Hold, kBad, 120, {10, 20, 35}},
    {Arsonist, Werewolves, "PyromaniaNightAction", 2, Feat::Kill, kGood, 128, {10, 20, 30, 40}},
    {VineMonster, Werewolves, "TengMoNightAction", 0, Feat::Kill, kGood, 146, {30, 55}},
    {Dreadwind, Hunters, "TianShaNightAction", 0, Feat::Protect, kAll, 138, {5, 15, 30}},
    {NaughtyKid, Zombies, "", 0, Feat::VoteOut, kBad, 151, {10, 15, 25, 35}},
};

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
