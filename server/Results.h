#pragma once
// How a game ends: who has won, what everybody did for it, and what they get.
#include "server/Villagers.h"

struct Outcome {
  int winner = -1;  // the winning camp; none: the game goes on
  int reason = 0;
};
Outcome outcomeOf(const Villagers& villagers, bool isLastEvening);

void tellResults(Villagers& villagers, int winner, int reason);
