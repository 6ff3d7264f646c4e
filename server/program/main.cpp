// The program `servers`: everything the client talks to, on this machine.
#include <csignal>

#include <QCommandLineParser>
#include <QGuiApplication>
#include <QTextStream>
#include <QTimer>

#include "server/Servers.h"

namespace {

// At most about this long passes between a signal and the check that sees it, as long as the event
// loop is free.
constexpr int kStopCheck = 100;  // milliseconds

// A signal handler may interrupt the program at nearly any point, where Qt must not be called. So
// it sets this flag and leaves the quitting to a timer in the event loop.
volatile std::sig_atomic_t stopped = 0;

// Gives the exit code for main() to return.
int fail(const QString& text) {
  QTextStream(stderr) << text << Qt::endl;
  return 1;
}

}  // namespace

int main(int count, char** words) {
  std::signal(SIGTERM, [](int) { stopped = 1; });
  std::signal(SIGINT, [](int) { stopped = 1; });
  // Must come before the application object, which picks its platform plugin when it is built.
  qputenv("QT_QPA_PLATFORM", "offscreen");  // the artwork is drawn without a display
  QGuiApplication application(count, words);

  QCommandLineParser parser;
  parser.setApplicationDescription(
      "Stand-ins for the web, content, game and common server, on loopback.\n\nAccounts:\n" +
      World::accountsHelp() + "\nSettings (--set):\n" + World::settingsHelp() + "\nFaults (--fault):\n" +
      Faults::help() + "\nOrders to the control address, /control/...:\n" + Servers::controlHelp());
  parser.addHelpOption();
  for (const QString& name : Servers::kNames) {
    parser.addOption({name, "Port of the " + name + " server; 0, as usual: any free one.", "port", "0"});
  }
  parser.addOption({"packages", "Folder with the module packages and their list.", "folder"});
  parser.addOption({"tables", "Number of tables on each game server.", "number", "60"});
  parser.addOption({"fault", "Orders a fault; may be given again.", "fault"});
  parser.addOption({"set", "Changes a setting; may be given again.", "name=value"});
  // Ends the program itself for --help and for options it does not know.
  parser.process(application);

  Servers servers(parser.value("packages"));
  // Faults and settings are in place before start(), so the servers begin with them.
  for (const QString& order : parser.values("fault")) {
    if (!servers.faults.add(order)) return fail("Not a fault: " + order);
  }
  for (const QString& order : parser.values("set")) {
    // Split at the first equals sign: "a=b=c" sets "a" to "b=c".
    if (!servers.world.set(order.section('=', 0, 0), order.section('=', 1)))
      return fail("No such setting: " + order);
  }
  QMap<QString, int> ports;
  for (const QString& name : Servers::kNames) ports[name] = parser.value(name).toInt();
  // An empty text means that the servers have started.
  const QString trouble = servers.start(ports, parser.value("tables").toInt());
  if (!trouble.isEmpty()) return fail(trouble);

  QTextStream out(stdout);
  // The ports are asked of the servers, since a wanted port of 0 gets its real number at the
  // start. Qt::endl flushes, so "ready" reaches a waiting reader at once, after the addresses.
  for (const QString& name : Servers::kNames) out << name << " 127.0.0.1:" << servers.port(name) << "\n";
  out << "ready" << Qt::endl;

  QTimer stopCheck;
  QObject::connect(&stopCheck, &QTimer::timeout, &application, [] {
    if (stopped) QCoreApplication::quit();
  });
  stopCheck.start(kStopCheck);
  return application.exec();
}
