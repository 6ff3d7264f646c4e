// What a device does to the program: its clocks go on while nothing runs.
#include <sys/syscall.h>
#include <unistd.h>

#include <atomic>
#include <ctime>

#include "loopback.h"
#include "platform/core/Clock.h"
#include "platform/core/Deadline.h"
#include "platform/core/Http.h"
#include "testing.h"

namespace {
std::atomic<int> sleptSeconds, stoppedSeconds;
}

// Takes the place of the system's. While a device sleeps, only the time since its start goes on; while it has
// stopped the program, so does the time that timers count.
extern "C" int clock_gettime(clockid_t clock, timespec* time) noexcept {
  const long result = syscall(SYS_clock_gettime, clock, time);
  if (clock == CLOCK_BOOTTIME) time->tv_sec += sleptSeconds + stoppedSeconds;
  if (clock == CLOCK_MONOTONIC) time->tv_sec += stoppedSeconds;
  return int(result);
}

TEST(Sleep, TimeGoesOnMeanwhile) {
  const qint64 start = Clock::now();
  const Deadline deadline(50);
  sleptSeconds += 40;
  EXPECT_NEAR(double(Clock::now() - start), 40'000, 500);
  EXPECT_EQ(deadline.remaining(), 10);
}

// The answer came while the program stood still, and so did the end of its patience.
TEST(Sleep, WhatCameMeanwhileIsReadBeforeAWaitEnds) {
  for (std::atomic<int>* clock : {&stoppedSeconds, &sleptSeconds}) {
    LoopbackServer server;
    server.staysOpen = true;
    HttpRequest request;
    QByteArray answer;
    bool hasFailed = false;
    request.post(
        server.url(), "<buy/>", [&](const QByteArray& bytes) { answer = bytes; }, [&] { hasFailed = true; });
    ASSERT_TRUE(waitFor([&] { return server.requests == 1; }));
    server.findChild<QTcpSocket*>()->write(LoopbackServer::page("<bought/>"));
    server.findChild<QTcpSocket*>()->flush();
    *clock += 60;
    EXPECT_TRUE(waitFor([&] { return hasFailed || !answer.isEmpty(); }));
    EXPECT_EQ(answer, "<bought/>");

    request.post(server.url(), "<buy/>", {}, [&] { hasFailed = true; });
    ASSERT_TRUE(waitFor([&] { return server.requests == 2; }));
    settle();  // the wait begins when the client, too, knows that it is sent
    *clock += 60;
    EXPECT_TRUE(waitFor([&] { return hasFailed; }, 5000)) << "a wait ends though nothing came";
  }
}
