#pragma once
// Lets the event loop run until something has happened, or for half a minute.
#include <QCoreApplication>
#include <QElapsedTimer>

template <class Condition>
bool waitUntil(Condition condition) {
  QElapsedTimer clock;
  clock.start();
  while (!condition()) {
    if (clock.elapsed() > 30'000) return false;
    QCoreApplication::processEvents(QEventLoop::AllEvents, 50);
  }
  return true;
}
