#pragma once
// What the choices of a night come to: who is found out, attacked, guarded, healed and infected.
#include "server/Fates.h"

// What a player chose, and what has been done to him.
struct NightHand {
  int target = -1;
  QList<int> shots;  // the cowboy may hit two, or himself
  int skill = 0;     // the way in which the role acts

  int bites = 0;  // this night; the others add up
  int needles = 0, smokes = 0, abductions = 0, seeds = 0;
  bool isDoused = false;
};
using NightHands = std::array<NightHand, GameTable::kSeats>;

enum DreadwindSkill { Absorb, Burst };

void letDawn(Villagers& villagers, Fates& fates, NightHands& hands);
