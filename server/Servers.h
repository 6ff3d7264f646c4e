#pragma once
// All stand-in servers of one world: web, content, two game servers, the common server and the control
// address. They run on the event loop of whoever makes them, the program `servers` or a test.
#include <QMap>

#include "server/Broadcasts.h"
#include "server/Company.h"
#include "server/Effects.h"
#include "server/Faults.h"
#include "server/GameServer.h"
#include "server/WebServer.h"
#include "server/World.h"

class Servers {
 public:
  static const QStringList kNames;
  static QString controlHelp();

  explicit Servers(const QString& packageFolder = {});

  // Fills the lobbies and listens on loopback, on any free port where none is given. What went wrong, or "".
  QString start(const QMap<QString, int>& ports = {}, int tables = 60);
  int port(const QString& name) const { return ports_.value(name); }

  World world;
  Faults faults;

 private:
  WebAnswer control(const WebRequest& request);
  bool strikeNow(const QString& text);
  bool sayAtTable(const QUrlQuery& order);
  bool endGame(const QString& tableId, const QString& outcome);

  Faults noFaults_;
  WebServer web_, content_, control_;
  GameServer game1_, game2_, common_;
  Broadcasts broadcasts_{world};
  Company company_{world};
  Effects effects_{world};
  QMap<QString, int> ports_;
};
