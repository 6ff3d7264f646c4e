// How long a player waits: for the process, and from there through the whole start-up to the painted login
// screen, against servers on this machine.
#include <benchmark/benchmark.h>

#include <QCoreApplication>
#include <QProcess>
#include <QTemporaryDir>

#include "art/ThemePictures.h"
#include "loader/MainCDC.h"
#include "platform/core/RecordStore.h"
#include "rules/ApplicationConst.h"
#include "text/userplayer/ChoiceSeat.h"

namespace {

QString program(const QString& name) { return QCoreApplication::applicationDirPath() + '/' + name; }

void startProcess(benchmark::State& state) {
  QProcess client;
  for (auto _ : state) {
    client.start(program("client"), {"--version"});
    client.waitForFinished();
  }
}

void startToLoginScreen(benchmark::State& state) {
  const QString packages = program("../packages");
  QProcess servers;
  servers.start(program("servers"), {"--packages", packages});
  while (!servers.canReadLine() && servers.waitForReadyRead()) {
  }
  const QString web =
      QString(servers.readLine()).section(' ', 1).trimmed();  // the first line is the web server's

  QTemporaryDir folder;
  RecordStore::setFolder(folder.filePath("records"));
  ThemePictures::install();
  for (auto _ : state) {
    ApplicationConst::SERVER_URL = "http://" + web;
    Stage stage({720, 1280});
    Notifier window;
    loader::MainCDC loader(stage, window, {packages, folder.filePath("packages")});
    benchmark::DoNotOptimize(stage.picture());  // the loading screen, while the servers answer
    while (dynamic_cast<LoginScreen*>(loader.children().back()) == nullptr)
      QCoreApplication::processEvents(QEventLoop::WaitForMoreEvents);
    benchmark::DoNotOptimize(stage.picture());
  }
  servers.terminate();
  servers.waitForFinished();
}

// Each sign-in makes one.
void newController(benchmark::State& state) {
  ThemePictures::install();
  LastSignIn lastSignIn;
  for (auto _ : state) benchmark::DoNotOptimize(std::make_unique<ChoiceSeat>(lastSignIn));
}

BENCHMARK(startProcess)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK(startToLoginScreen)->Iterations(1)->Unit(benchmark::kMillisecond)->UseRealTime();
BENCHMARK(newController)->Unit(benchmark::kMillisecond);

}  // namespace
