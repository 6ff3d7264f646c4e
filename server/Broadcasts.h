#pragma once
// What everybody hears now and then: loudspeakers, announcements, a prize on the wheel.
#include <QTimer>

#include "server/World.h"

class Broadcasts {
 public:
  explicit Broadcasts(World& world);

  void start();
  void sendNext();

 private:
  World& world_;
  QTimer timer_;
  int next_ = 0;
};
