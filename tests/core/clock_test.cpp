/*
 * Drives timers with a clock moved by hand, so long spans take no real waiting and the actions run
 * inside advance().
 */
#include <memory>
#include <vector>

#include "platform/core/Clock.h"
#include "testing.h"

TEST(Clock, RunsTimersInOrderByHand) {
  Clock::ByHand clock;
  std::vector<int> ran;
  Timer often([&] { ran.push_back(1); });
  Timer once([&] {
    ran.push_back(2);
    often.stop();
  });
  often.every(100);
  once.once(250);
  const qint64 start = Clock::now();
  clock.advance(1000);
  // often is due at 100 and 200; once stops it at 250, so nothing runs at 300.
  EXPECT_EQ(ran, (std::vector{1, 1, 2}));
  EXPECT_EQ(Clock::now() - start, 1000);
  EXPECT_FALSE(once.isRunning());
}

TEST(Clock, NeverTurnsBack) {
  int ran = 0;
  Timer often([&] { ++ran; });
  {
    Clock::ByHand clock;
    clock.advance(1'000'000);
    // Due a million milliseconds ahead of the start. The next clock must go on from there, or its
    // 200 would not reach this timer.
    often.every(100);
  }
  Clock::ByHand clock;
  clock.advance(200);
  EXPECT_GE(ran, 1);
}

TEST(Clock, ShowsTwentyFourFramesASecond) {
  Clock::ByHand clock;
  int frames = 0;
  Timer timer([&] { ++frames; });
  timer.everyFrame();
  clock.advance(10000);
  EXPECT_NEAR(frames, 240, 1);
}

TEST(Clock, TimerMayEndInItsOwnAction) {
  Clock::ByHand clock;
  int ran = 0;
  std::unique_ptr<Timer> timer;
  timer = std::make_unique<Timer>([&] {
    ++ran;
    // Destroys the Timer while its own action is still running.
    timer.reset();
  });
  timer->every(10);
  clock.advance(100);
  EXPECT_EQ(ran, 1);
}
