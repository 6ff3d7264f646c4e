#pragma once
// What shows on figures for some time: what daggers and other tricks leave, a potion's protection, love. It
// fades minute by minute.
#include "server/World.h"

class Effects {
 public:
  explicit Effects(World& world) : world_(world) {}
  void start() { timer_.every(kMinute); }

  static int minutesLeft(const Player& player, const QString& effect);
  // Longer, or shorter by a negative number. True when he looks different now.
  static bool prolong(Player& player, const QString& effect, int minutes);

 private:
  void fade();

  static constexpr int kMinute = 60'000;  // in milliseconds

  World& world_;
  WorldTimer timer_{world_, [this] { fade(); }};
};
