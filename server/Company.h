#pragma once
// The house's players are good company wherever somebody looks on: they talk, by day to everybody, at night
// to their side and as ghosts among themselves, act out what they feel, give presents and play tricks.
#include "server/World.h"

class GameTable;
class Villagers;

class Company {
 public:
  explicit Company(World& world) : world_(world) {}
  void start() { timer_.every(kPause); }

 private:
  void stir();
  void stir(GameTable& table, int chair);
  void give(GameTable& table, int giver);

  static constexpr int kPause = 4000;  // milliseconds

  World& world_;
  WorldTimer timer_{world_, [this] { stir(); }};
};

void talkItOver(const Villagers& villagers, int winner);  // when their game ends: in the break
