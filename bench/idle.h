#pragma once
// What a screen costs while nobody does anything.
#include <QEventLoop>
#include <QTimer>
#include <ctime>

inline void idle(int milliseconds) {
  QEventLoop loop;
  QTimer::singleShot(milliseconds, &loop, &QEventLoop::quit);
  loop.exec();
}

// The processor time of this program, in parts of a hundred of one core.
inline double idleCost(int milliseconds) {
  idle(300);  // the first picture is not meant
  const std::clock_t before = std::clock();
  idle(milliseconds);
  return 100'000.0 * double(std::clock() - before) / CLOCKS_PER_SEC / milliseconds;
}
