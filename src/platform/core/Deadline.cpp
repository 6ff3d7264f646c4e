#include "platform/core/Deadline.h"

#include <QElapsedTimer>
#include <chrono>
#include <ctime>

#include "platform/core/Clock.h"

namespace {

// Milliseconds since the device was started, asleep or not.
qint64 sinceBoot() {
#ifdef CLOCK_BOOTTIME
  timespec time;
  if (clock_gettime(CLOCK_BOOTTIME, &time) == 0) return time.tv_sec * 1000ll + time.tv_nsec / 1'000'000;
#endif
  // Elsewhere this one does not stop.
  return std::chrono::duration_cast<std::chrono::milliseconds>(
             std::chrono::steady_clock::now().time_since_epoch())
      .count();
}

// The program's clock, and what it has slept through.
qint64 now() {
  static qint64 slept = 0;
  QElapsedTimer awake;
  awake.start();
  const qint64 ahead = sinceBoot() - awake.msecsSinceReference();
  if (std::abs(ahead - slept) >= 1000) slept = ahead;  // less is only the time between the two readings
  return Clock::now() + slept;
}

}  // namespace

Deadline::Deadline(int seconds) : end_(now() + std::max(seconds, 0) * 1000ll) {}

int Deadline::remaining() const { return end_ ? int(std::max(0ll, *end_ - now() + 999) / 1000) : 0; }

bool Deadline::expire() {
  if (!end_ || remaining() > 0) return false;
  end_.reset();
  return true;
}
