#include "server/Broadcasts.h"

#include "server/GameServer.h"

namespace {

constexpr int kPause = 40000;  // milliseconds

struct Broadcast {
  const char* type;
  QString fields;
  bool isCommon = false;  // comes from the common server
};

const QList<Broadcast>& broadcasts() {
  static const QList<Broadcast> all{
      {"SLaBa",
       elements({{"c0", "Moon"}, {"c1", "Greta"}, {"c2", "Two more for room 1, we start in a minute!"}})},
      {"AnnouncementChat",
       elements({{"c0", "The full moon rises on Friday: double points from eight to ten."}})},
      {"SDaLaBa", elements({{"c0", "Silas"},
                            {"c1", "Silas:Best village on the river. Come and see <3"},
                            {"c2", "MirbKillText"}})},
      {"WheelAllMsg", elements({{"msg", "1_Tilda_500"}}), true},
      {"SLaBa", elements({{"c0", ""}, {"c1", "Piet"}, {"c2", "Who was the doctor? THANK YOU & sorry!"}})},
  };
  return all;
}

}  // namespace

Broadcasts::Broadcasts(World& world) : world_(world) {
  QObject::connect(&timer_, &QTimer::timeout, &timer_, [this] { sendNext(); });
}

void Broadcasts::start() { timer_.start(world_.time(kPause)); }

void Broadcasts::sendNext() {
  const Broadcast& broadcast = broadcasts()[next_++ % broadcasts().size()];
  for (GameServer* const server : world_.gameServers) {
    if (server->isCommon() == broadcast.isCommon) server->sendAll(broadcast.type, broadcast.fields);
  }
}
