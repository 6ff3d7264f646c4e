#pragma once
// What a player needs for matches: tickets, and the boost that he has chosen for the next one.
#include "server/GameServer.h"

struct MatchBag {
  static MatchBag& of(World& world, int uid);

  int normalTickets = 2, specialTickets = 1;
  int boost = 0;        // 1 or 2; 0: none
  bool hasWon = false;  // and may enter with normal tickets

  int boosted(int points) const { return boost == 2 ? points * 2 : boost == 1 ? points * 13 / 10 : points; }
};

void sendTickets(Visitor& visitor);
