#pragma once
// What there is to know of a player: games, titles, where his picture lies.
#include <array>
#include <functional>

#include "server/Roles.h"
#include "server/World.h"

struct GameRecord {
  std::array<int, 4> wins{}, losses{};  // by camp
  int escapes = 0, minutes = 0;
  int streak = 0;       // games won in a row, or lost, below 0
  int formerScore = 0;  // as the season of the competition began
};
GameRecord& recordOf(World& world, const Player& player);
QString gamesOf(World& world, const Player& player);  // the same as elements of an answer

int levelOf(int score);  // in competitions, from 1

QString portraitOf(const World& world, const Player& player);  // an address; "" for who has none
// As lists show them. With odd photos people have put up what they like: some are no squares, and one is
// gone.
QString photoOf(const World& world, const Player& player);

// Whoever competes and has any of it, the best first.
QList<Player*> ranked(World& world, const std::function<int(const Player&)>& valueOf);
// The house's players who came first, always the same ones; more move in if need be.
QList<Player*> residents(World& world, int count);
