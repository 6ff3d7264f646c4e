#pragma once
// What there is to know of a player: games, titles, where his picture lies.
#include <array>

#include "server/World.h"

struct GameRecord {
  enum Camp { Werewolves, Hunters, Civilians, Zombies, CampCount };
  std::array<int, CampCount> wins{}, losses{};
  int escapes = 0, minutes = 0;
};
GameRecord recordOf(const Player& player);
QString gamesOf(const Player& player);  // the same as elements of an answer

int levelOf(const Player& player);  // from 1, as his score has it

QString portraitOf(const World& world, const Player& player);  // an address; "" for who has none
// As lists show them, where people have put up what they like: some are no squares, and one is gone.
QString photoOf(const World& world, const Player& player);

// The first so many players who can be listed; more move in if need be.
QList<Player*> residents(World& world, int count);
