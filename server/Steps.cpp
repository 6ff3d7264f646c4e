#include "server/Steps.h"

namespace {
constexpr int kHurry = 2000;
}

Steps::Steps(const World& world) : world_(world) {
  timer_.setSingleShot(true);
  QObject::connect(&timer_, &QTimer::timeout, &timer_, [this] { std::exchange(step_, {})(); });
}

int Steps::follow(int milliseconds, std::function<void()> step) {
  const int time = world_.time(milliseconds);
  step_ = std::move(step);
  timer_.start(time);
  return time;
}

void Steps::hurry() {
  const int soon = world_.time(kHurry);
  if (remaining() > soon) timer_.start(soon);
}

void Steps::meanwhile(int milliseconds, const std::function<void()>& action) {
  QTimer::singleShot(world_.time(milliseconds), &timer_, action);
}
