#pragma once
// Counts up to a limit in the ticks of the table. What it tells comes from the clock, so a late tick never
// slows it.
#include "platform/core/Clock.h"

class Countdown {
 public:
  static constexpr int kTick = 960;

  // `over` follows the last tick.
  Countdown(std::function<void()> tick, std::function<void()> over)
      : timer_([this, tick = std::move(tick), over = std::move(over)] {
          const bool isOver = count() >= limit_;
          if (isOver) timer_.stop();
          if (tick) tick();
          if (isOver && over) over();
        }) {}

  void start(int limit) {
    limit_ = limit;
    start_ = Clock::now();
    timer_.every(kTick);
  }
  void stop() { timer_.stop(); }
  bool isRunning() const { return timer_.isRunning(); }
  int count() const { return static_cast<int>((Clock::now() - start_) / kTick); }
  int remaining() const { return limit_ - count(); }

 private:
  int limit_ = 0;
  qint64 start_ = 0;
  Timer timer_;
};
