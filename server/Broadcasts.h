#pragma once
// What players hear now and then: loudspeakers, announcements, a prize on the wheel, and what the house's
// VIPs want of them.
#include <QTimer>
#include <array>
#include <set>

#include "server/World.h"

class Broadcasts {
 public:
  explicit Broadcasts(World& world);

  void start();
  void sendNext();

 private:
  void inviteVips();
  void propose();

  World& world_;
  QTimer timer_;
  int next_ = 0;
  std::set<std::array<int, 3>> invited_;  // uid, server and table
};
