/*
 * Joins the web, content, game and common servers around one world and one list of faults, and
 * obeys orders that come in over the control address. start() first opens all ports, then tells
 * the world its addresses, fills the lobbies and sets the background activities going. Each
 * control order changes the faults, the world or a running game, and is answered with the faults
 * now in force or with the help text.
 */
#include "server/Servers.h"

#include "server/Answers.h"
#include "server/Content.h"
#include "server/Game.h"
#include "server/Lobby.h"

// start() checks the port of each of these, so a name here needs its listen() call there.
const QStringList Servers::kNames{"web", "content", "game1", "game2", "common", "control"};

QString Servers::controlHelp() {
  return R"(  fault?PLACE=KIND          orders a fault
  clear                     ends all faults
  now?SERVER=KIND           strikes everybody on game1, game2 or common
  set?NAME=VALUE            changes a setting
  broadcast                 the next loudspeaker or announcement
  say?TABLE=TYPE&FIELD=TEXT any message, with any fields, to all at a table
  end?TABLE=CAMP,REASON     ends the game there: camps 0 to 3, reasons 1 to 6
  record?USER=FILE          writes down what that player is sent; without a file: until now
)";
}

// The handlers keep `this` and the world keeps pointers to the game servers, so the object must
// stay where it was made. The control server gets a fault list of its own that nothing here adds
// to: faults ordered for others must not cut off the orders that end them.
Servers::Servers(const QString& packageFolder)
    : web_(faults,
           [this](const WebRequest& request) {
             world.note("web < " + request.path);
             return WebAnswers::find(world, request);
           }),
      content_(faults,
               [this](const WebRequest& request) {
                 world.note("content < " + request.path);
                 return content(world, request);
               }),
      control_(noFaults_, [this](const WebRequest& request) { return control(request); }),
      game1_(world, faults, 1, false),
      game2_(world, faults, 2, false),
      common_(world, faults, 1, true) {
  world.packageFolder = packageFolder;
  world.gameServers = {&game1_, &game2_, &common_};
}

QString Servers::start(const QMap<QString, int>& ports, int tables) {
  // The two kinds of server report differently: a game server tells whether it listens and is then
  // asked for its port, a web server returns the port. Either way a failure leaves 0 in ports_.
  const auto listen = [&](const QString& name, auto& server) {
    if constexpr (std::is_same_v<decltype(server), GameServer&>) {
      if (server.listen(ports[name])) ports_[name] = server.port();
    } else {
      ports_[name] = server.listen(QHostAddress::LocalHost, quint16(ports[name]));
    }
  };
  listen("web", web_);
  listen("content", content_);
  listen("game1", game1_);
  listen("game2", game2_);
  listen("common", common_);
  listen("control", control_);
  // Names the first one that failed, in the order of kNames. Those already listening are not
  // closed here.
  for (const QString& name : kNames) {
    if (port(name) == 0) return QString("Cannot listen on port %1 for %2.").arg(ports[name]).arg(name);
  }
  // Only now, as a port given as 0 is known after listening.
  world.webUrl = QString("http://127.0.0.1:%1").arg(port("web"));
  world.contentUrl = QString("http://127.0.0.1:%1").arg(port("content"));
  game1_.lobby()->fill(tables);
  game2_.lobby()->fill(tables);
  broadcasts_.start();
  company_.start();
  effects_.start();
  return {};
}

// Something happens to all who are connected to a game server or the common server: SERVER=KIND.
bool Servers::strikeNow(const QString& text) {
  // The same text as for a lasting fault, but used once. A place without an open port is refused.
  const std::optional<FaultOrder> order = FaultOrder::read(text);
  if (!order || port(order->place) == 0) return false;
  for (const GameServer* const server : world.gameServers) {
    // The port tells which server is meant, as the list holds no names.
    if (server->port() != port(order->place)) continue;
    // Goes through a copy of the list, which stays whole even if a write with a fault removes a
    // visitor.
    for (Visitor* const visitor : QList(server->visitors())) visitor->write({}, order->fault);
  }
  return true;
}

// Any message to all who are at a table, with all its values in their order:
// 5=FangZhuChairId&tableId=5&fangZhuChairId=2
bool Servers::sayAtTable(const QUrlQuery& order) {
  const auto items = order.queryItems(QUrl::FullyDecoded);
  // The first pair is the table and the message type, so a type is required; fields may be
  // missing.
  if (items.isEmpty() || items[0].second.isEmpty()) return false;
  QString fields;
  for (const auto& [name, text] : items.mid(1)) fields += element(name, escaped(text));
  bool done = false;
  // Table numbers are looked up on both game servers, so if both have table 5, both get the
  // message. It fails only if neither has it.
  for (const GameServer* const server : {&game1_, &game2_}) {
    GameTable* const table = server->lobby()->table(items[0].first.toInt());
    if (!table) continue;
    table->say(items[0].second, fields);
    done = true;
  }
  return done;
}

// A game is over, whoever has won and why: 5=2,4
bool Servers::endGame(const QString& tableId, const QString& outcome) {
  // "2,4" gives winner 2 and reason 4. A missing or unreadable reason becomes 0 and is refused
  // below.
  const int winner = outcome.section(',', 0, 0).toInt(), reason = outcome.section(',', 1).toInt();
  if (winner < 0 || winner > 3 || reason < 1 || reason > 6) return false;
  bool done = false;
  for (const GameServer* const server : {&game1_, &game2_}) {
    GameTable* const table = server->lobby()->table(tableId.toInt());
    // A table where nobody is playing is passed over.
    if (!table || !table->game) continue;
    table->game->end(winner, reason);
    done = true;
  }
  return done;
}

// One order a request, written like on the command line: /control/fault?PLACE=KIND, /control/set?NAME=VALUE.
WebAnswer Servers::control(const WebRequest& request) {
  const QString order = request.query.toString(QUrl::FullyDecoded);
  const qsizetype equals = order.indexOf('=');
  bool done = true;
  if (request.path == "/control/fault") {
    done = faults.add(order);
  } else if (request.path == "/control/clear") {
    faults.clear();
  } else if (request.path == "/control/set") {
    done = world.set(order.left(equals), order.mid(equals + 1));
  } else if (request.path == "/control/now") {
    done = strikeNow(order);
  } else if (request.path == "/control/say") {
    done = sayAtTable(request.query);
  } else if (request.path == "/control/end") {
    done = endGame(order.left(equals), order.mid(equals + 1));
  } else if (request.path == "/control/record") {
    // Needs a user before the equals sign, while the file after it may be empty.
    done = equals > 0 && world.startRecording(order.left(equals), order.mid(equals + 1));
  } else if (request.path == "/control/broadcast") {
    broadcasts_.sendNext();
  } else if (request.path != "/control") {
    // Plain /control changes nothing and just lists the faults; any other path is an error.
    done = false;
  }
  const QString text =
      done ? "Faults now: " + (faults.list().isEmpty() ? "none" : faults.list().join(", ")) + "\n"
           : "Not understood: " + request.path + "?" + order + "\n\n" + controlHelp() + "\n" + Faults::help();
  return WebAnswer(text.toUtf8(), "text/plain", done ? 200 : 400);
}
