#pragma once
// The house's players are good company wherever somebody looks on: they talk, by day to everybody, at night
// to their side and as ghosts among themselves, act out what they feel, give presents and play tricks.
#include <QTimer>

#include "server/World.h"

class GameTable;

class Company {
 public:
  explicit Company(World& world);
  void start();

 private:
  void stir();
  void stir(GameTable& table, int chair);
  void give(GameTable& table, int giver);

  World& world_;
  QTimer timer_;
};
