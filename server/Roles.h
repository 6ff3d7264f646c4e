#pragma once
// What the fifteen roles are: their sides, how often they may act, what counts as their contribution, and how
// many of each a game gets.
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

// What players do for their sides
enum class Feat {
  VoteOut,
  VoteOutLostHunter,  // who has become a zombie
  Kill,
  KillSaved,    // whom a doctor had saved
  KillGuarded,  // though an agent protects him
  KillWard,     // who dies with his agent
  TakeAlong,    // in one's own death
  Reveal,
  Revive,  // or try to
  Save,
  Protect,
  Hold,
  Turn
};

// One for such a deed to a player of one of these roles, the next one for two...
struct Missions {
  Feat feat;
  QList<int> others;
  int first;                // its number
  QList<int> contribution;  // of each, per cent
};

struct RoleInfo {
  static const RoleInfo& of(int role);
  static const RoleInfo& of(const QString& nightMessage);  // of the role that sends it; none: the civilian

  int role;
  Camp camp;
  const char* nightMessage;  // "" for roles without an action
  int uses;                  // special actions in one game; 0: no limit
  QList<Missions> missions;  // the role's main task first
};

int sideOf(int role);  // the camp that wins or loses with it: civilians and hunters stand together

// The roles of so many players, shuffled, in the proportions of a full table.
QList<int> dealRoles(const QList<int>& ofFullTable, int players);
