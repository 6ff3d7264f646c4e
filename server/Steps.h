#pragma once
// Leads a game from step to step, at the speed of its world.
#include "server/World.h"

class Steps {
 public:
  explicit Steps(World& world);

  // This step follows, in place of what was to come. Answers how long that takes in this world.
  int follow(int milliseconds, std::function<void()> step);
  void hurry();  // when nobody is waited for any more
  void stop() { timer_.stop(); }
  int remaining() const { return world_.time(timer_.remaining()); }  // for the players

  // Happens besides, unless the game has ended.
  void meanwhile(int milliseconds, const std::function<void()>& action);

 private:
  World& world_;
  WorldTimer timer_;
  std::function<void()> step_;
};
