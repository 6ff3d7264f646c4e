/*
 * Keeps one waiting step behind one timer; a new step takes the place of the old.
 */
#include "server/Steps.h"

namespace {
constexpr int kHurry = 2000;
}

// The step is moved out before it runs, so it may call follow() itself.
Steps::Steps(World& world) : world_(world), timer_(world, [this] { std::exchange(step_, {})(); }) {}

int Steps::follow(int milliseconds, std::function<void()> step) {
  step_ = std::move(step);
  timer_.once(milliseconds);
  return world_.time(milliseconds);
}

void Steps::hurry() {
  if (timer_.remaining() > kHurry) timer_.once(kHurry);
}

void Steps::meanwhile(int milliseconds, const std::function<void()>& action) {
  WorldTimer::later(world_, milliseconds, &timer_, action);
}
