#pragma once
// What the fifteen roles are: their sides, how often they may act, and how many of each a game gets.
#include <QList>
#include <QString>

enum Role {
  Civilian,
  Werewolf,
  Hunter,
  Doctor,
  Sniper,
  Agent,
  Terrorist,
  Cowboy,
  Kidnapper,
  Zombie,
  RiotPolice,
  Arsonist,
  VineMonster,
  Dreadwind,
  NaughtyKid
};

enum Camp { Civilians, Hunters, Werewolves, Zombies };

struct RoleInfo {
  static const RoleInfo& of(int role);
  static const RoleInfo& of(const QString& nightMessage);  // of the role that sends it; none: the civilian

  int role;
  Camp camp;
  const char* nightMessage;  // "" for roles without an action
  int uses;                  // special actions in one game; 0: no limit
};

int sideOf(int role);  // the camp that wins or loses with it: civilians and hunters stand together

// The roles of so many players, shuffled, in the proportions of a full table.
QList<int> dealRoles(const QList<int>& ofFullTable, int players);
