#pragma once
// Lets the event loop run until something has happened, or for ten seconds.
#include <QCoreApplication>
#include <QElapsedTimer>

template <class Condition>
bool waitUntil(Condition condition) {
  QElapsedTimer clock;
  clock.start();
  while (!condition()) {
    if (clock.elapsed() > 10000) return false;
    QCoreApplication::processEvents(QEventLoop::AllEvents, 50);
  }
  return true;
}
