/*
 * Keeps the world's time and fires the timers that hang on it. Between beats the time is reckoned
 * from the real time elapsed and the world's speed; a beat writes it into time_ and runs the
 * timers now due. Timers enter and leave the ordered set timers_ through start() and stop(), and
 * awaitBeat() plans the next beat by its first entry.
 */
#include "server/WorldClock.h"

#include <algorithm>
#include <cmath>

#include "server/World.h"

namespace {
constexpr double kMostAtOnce = 200;  // that a beat moves the time on
constexpr double kBeat = 100;        // between two beats so long as nothing falls due
}  // namespace

WorldClock::WorldClock(const World& world) : world_(world) {
  beat_.setSingleShot(true);
  QObject::connect(&beat_, &QTimer::timeout, &beat_, [this] { beat(); });
  sinceBeat_.start();
}

double WorldClock::exactTime() const {
  // At speed 10, 15 real ms add 150; 30 would add 300 but are cut to 200, so a stalled event loop
  // delays the world instead of skipping ahead.
  return time_ + std::min(kMostAtOnce, double(sinceBeat_.nsecsElapsed()) / 1e6 * world_.speed());
}

void WorldClock::beat() {
  time_ = exactTime();
  sinceBeat_.start();
  while (!timers_.empty() && timers_.begin()->first <= time_) {
    // A timer is set anew or stopped before its action runs, so the action may itself restart,
    // stop or delete it. A new due time lies past time_, which stands still during the loop, so
    // the loop ends.
    WorldTimer& timer = *timers_.begin()->second;
    const auto action = timer.action_;  // the timer may end in its own action
    timer.interval_ ? timer.every(timer.interval_) : timer.stop();
    action();
  }
  awaitBeat();
}

void WorldClock::awaitBeat() {
  if (timers_.empty()) return beat_.stop();
  // From world time to real time: at speed 10 a timer due in 50 is awaited for 5 ms. Rounding up
  // keeps the beat from coming too early.
  const double speed = world_.speed(), wait = std::min(double(timers_.begin()->first) - exactTime(), kBeat);
  const int milliseconds = int(std::ceil(std::clamp(wait / speed, 0.0, kBeat)));
  // An earlier beat that is already planned stays; it calls awaitBeat() again.
  if (!beat_.isActive() || milliseconds < beat_.remainingTime()) beat_.start(milliseconds);
}

WorldTimer::WorldTimer(World& world, std::function<void()> action, QObject* parent)
    : QObject(parent), clock_(world.clock), action_(std::move(action)) {}

// The context is the timer's parent: if it is destroyed first, the timer leaves the set and the
// action is not called.
void WorldTimer::later(World& world, int milliseconds, QObject* context, std::function<void()> action) {
  auto* const timer = new WorldTimer(world, {}, context);
  timer->action_ = [timer, action = std::move(action)] {
    timer->deleteLater();
    action();
  };
  timer->once(milliseconds);
}

void WorldTimer::start(int milliseconds, int interval) {
  // The entry in the set is found by due_, so it must go before due_ changes.
  stop();
  due_ = clock_.now() + std::max(1, milliseconds);
  interval_ = interval;
  clock_.timers_.insert({due_, this});
  clock_.awaitBeat();
}

void WorldTimer::stop() {
  if (isRunning()) clock_.timers_.erase({due_, this});
  due_ = -1;
}

int WorldTimer::remaining() const { return isRunning() ? int(std::max<qint64>(0, due_ - clock_.now())) : -1; }
