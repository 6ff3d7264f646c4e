#pragma once
// What a player has for matches, besides the tickets of his account.
#include "server/GameServer.h"

struct MatchBag {
  static MatchBag& of(World& world, int uid);

  int boost = 0;                           // for the next one: 1 or 2; 0: none
  bool hasWon = false;                     // and may enter with normal tickets
  bool hasWings = false, hasPill = false;  // the props in use

  int boosted(int points) const { return boost == 2 ? points * 2 : boost == 1 ? points * 13 / 10 : points; }
};

void sendTickets(Visitor& visitor);
