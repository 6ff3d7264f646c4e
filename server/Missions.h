#pragma once
// What players do for their sides in a game, and the missions of their roles that it fulfils.
#include <QMap>

class Villagers;

enum class Feat {
  VoteOut,
  Kill,
  KillGuarded,  // though an agent protects him
  KillWard,     // with his agent
  TakeAlong,    // into one's own death
  KeepAlive,    // until the end, together
  Hide,         // until the end
  Reveal,
  Treat,  // who is attacked, perhaps in vain
  Save,   // by that
  Protect,
  Hold,
  HoldLate,  // when few hunters are left
  Turn
};

struct Praise {
  Feat feat;
  int chair, role;  // whose, and what he was then
  int other, otherRole;
  int night;
};

// Those that somebody has fulfilled in this role, and how much each is worth, in per cent.
QMap<int, int> fulfilledMissions(const Villagers& villagers, int chair, int role);
