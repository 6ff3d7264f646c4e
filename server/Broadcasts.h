#pragma once
// What players hear now and then: loudspeakers, announcements, a prize on the wheel, and what the house's
// VIPs want of them.
#include <array>
#include <set>

#include "server/World.h"

class Broadcasts {
 public:
  explicit Broadcasts(World& world) : world_(world) {}

  void start() { timer_.every(kPause); }
  void sendNext();

 private:
  void inviteVips();
  void propose();

  static constexpr int kPause = 40'000, kPrizePause = 600'000;  // milliseconds

  World& world_;
  WorldTimer timer_{world_, [this] { sendNext(); }};
  int next_ = 0;
  QList<QStringList> said_;               // through loudspeakers, the latest last
  qint64 nextPrize_ = 0;                  // of the house at the wheel; no sooner
  std::set<std::array<int, 3>> invited_;  // uid, server and table
  std::set<int> wooed_;                   // who has been proposed to, and who has proposed
};
