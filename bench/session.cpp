// What a whole visit costs, in the real window and against servers on this machine: the lobby at rest, every
// module opened once, a game at a table, a table where nobody does anything, the results over it, and a flood
// of talk. The memory is that of this process, so run one of them at a time:
// measure --benchmark_filter=visit/621
// And how smoothly a game of eighteen goes, with its gifts and deaths. No two games are the same, and other
// programs disturb them: compare medians of several, with the one to compare to in turn:
// chrt -f 20 measure --benchmark_filter=play/621
#include <benchmark/benchmark.h>
#include <signal.h>

#include <QElapsedTimer>
#include <QFile>
#include <QGuiApplication>
#include <QPaintEvent>
#include <QProcess>
#include <QTemporaryDir>

#include "art/ThemePictures.h"
#include "find.h"
#include "idle.h"
#include "loader/MainCDC.h"
#include "platform/core/RecordStore.h"
#include "rules/ApplicationConst.h"
#include "rules/sound/GameSoundHelper.h"
#include "rules/util/ChatUtil.h"
#include "text/userplayer/ChoiceSeat.h"

namespace {

constexpr int kPatience = 300'000, kQuiet = 700, kMeasured = 5000, kWaiting = 12, kMusicEnds = 4000,
              kCurtain = 8000;
const char* const kModules[] = {"ClickPetBtnEvent",      "ClickOnlineAwardBtnEvent", "ClickCheckInBtnEvent",
                                "ClickTaskBtnEvent",     "ClickMailBtnEvent",        "ClickAchievementEvent",
                                "ClickAhBtnEvent",       "ClickFamilyBtnEvent",      "ClickCoupleBtnEvent",
                                "ClickLuckyboxBtnEvent", "ClickBiaoShengBtnEvent",   "ClickWheelBtnEvent",
                                "ClickHappyeggBtnEvent"};

// Without this program's own file: the client has its code in packages, which are loaded and counted here
// too.
double residentMegabytes() {
  QFile maps("/proc/self/smaps");
  if (!maps.open(QFile::ReadOnly)) return 0;
  const QByteArray own = QFile::encodeName(QCoreApplication::applicationFilePath()) + '\n';
  double kilobytes = 0;
  bool isOwn = false;
  for (QByteArray line = maps.readLine(); !line.isEmpty(); line = maps.readLine()) {
    if (!std::isupper(line[0])) isOwn = line.endsWith(own);  // the head of a mapping
    if (line.startsWith("Rss:") && !isOwn) kilobytes += line.mid(4).trimmed().chopped(3).toDouble();
  }
  return kilobytes / 1024;
}

// How long the window stood still, and how often for longer than a frame.
struct Pauses {
  Pauses() {
    since_.start();
    beat_.every(kBeat);
  }
  double longest = 0;  // milliseconds
  int late = 0;

 private:
  static constexpr int kBeat = 2;
  void beat() {
    const double pause = double(since_.nsecsElapsed()) / 1e6 - kBeat;
    since_.start();
    longest = std::max(longest, pause);
    late += pause > 1000.0 / kFramesPerSecond;
  }
  QElapsedTimer since_;
  Timer beat_{[this] { beat(); }};
};

struct Visit : Notifier {
  explicit Visit(QSize screen, const QStringList& settings = {})
      : stage(screen.height() > 1280 ? screen : QSize(720, 1280)) {
    const QString folder = QCoreApplication::applicationDirPath();
    servers.start(folder + "/servers", QStringList{"--packages", folder + "/../packages", "--set",
                                                   "activities=0", "--set", "speed=4"} +
                                           settings);
    QString line;
    while (line != "ready" && (servers.canReadLine() || servers.waitForReadyRead())) {
      line = QString(servers.readLine()).trimmed();
      if (line.startsWith("web ")) ApplicationConst::SERVER_URL = "http://" + line.section(' ', 1);
    }
    ApplicationConst::RUN_MOBILE_OS = "Android";
    RecordStore::setFolder(store.filePath("records"));
    ThemePictures::install();
    window.resize(screen);
    window.show();
    application.emplace(stage, window,
                        ModuleUpdater::Folders{folder + "/../packages", store.filePath("packages")});
    until([this] { return find<LoginScreen>(); });
    find<LoginScreen>()->setUserNameAndPwd("victor", "moonlight2");
    find<LoginScreen>()->clickLoginBtn();
    until([this] { return findText(stage.root, "SERVER 1"); });
    tap(*findText(stage.root, "SERVER 1"));
    until([this] { return find<GameLobbyPane>(); });
    idle(kQuiet);
    seat().moduleHost.openFor(*this);
  }
  ~Visit() {
    servers.terminate();
    servers.waitForFinished();
  }

  template <class Part>
  Part* find() {
    return findPart<Part>(stage.root);
  }
  ChoiceSeat& seat() { return *find<ChoiceSeat>(); }
  UserTableEntity& table() { return seat().gameLogicEngine.table; }
  void tap(const Sprite& part) {
    stage.fingerDown(0, part.toStage({10, 10}));
    stage.fingerUp(0, part.toStage({10, 10}), false);
  }
  template <class Condition>
  bool until(const Condition& condition) {
    QElapsedTimer spent;
    spent.start();
    while (!condition() && spent.elapsed() < kPatience) idle(20);
    return condition();
  }
  // How long the window stands still at most, from the tap until all has come.
  QString open(Notifier& source, const QString& event) {
    Pauses pauses;
    source.raise(event);
    QPaintEvent painted({{}, window.size()});
    QGuiApplication::sendEvent(&window, &painted);
    idle(kQuiet);
    return ' ' + QString::number(pauses.longest, 'f', 0);
  }
  QStringList openAll() {
    QStringList milliseconds;
    for (const QString module : kModules) {
      milliseconds << module.mid(5).section("Btn", 0, 0) + open(*this, module);
      if (const auto open = find<FeatureModule>()) open->raise(FeatureModule::kClose);
    }
    milliseconds << "Messages" + open(seat().gameLobbyFooterPane, "OpenXiaoXiEvent");
    seat().gameLobbyFooterPane.raise("OpenYouXiEvent");
    idle(kQuiet);
    milliseconds << "Competition" + open(seat().gameLobbyPane, "ClickPkTabBtnEvent");
    seat().gameLobbyPane.showYouXiTabUIFun();
    return milliseconds;
  }
  void sitDown() {
    seat().gameLobbyPane.raise(EnterGameRoomEvent({.tableId = "5"}));
    until([this] { return find<GamePane>(); });
    idle(kQuiet);
    if (table().chairId < 0) seat().gamePane.raise("JoinGameEvent");
  }
  int seated() {
    return int(std::ranges::count_if(table().seats, [](const OneUserEntity& seat) { return seat.uid > 0; }));
  }
  // From now on nobody does anything.
  void standStill() {
    idle(6000);  // until all have come in their clothes
    ::kill(pid_t(servers.processId()), SIGSTOP);
    idle(4000);
  }
  void goOn() { ::kill(pid_t(servers.processId()), SIGCONT); }

  QProcess servers;
  QTemporaryDir store;
  Stage stage;
  StageWindow window{stage};
  std::optional<loader::MainCDC> application;
};

void play(benchmark::State& state) {
  for (auto _ : state) {
    Visit visit(QSize(int(state.range(0)), int(state.range(1))), {"--set", "company=12"});
    visit.sitDown();
    visit.until([&] { return visit.seated() == KillGameConst::TABLE_SEAT_COUNT; });
    idle(kQuiet);
    Pauses pauses;
    visit.until([&] {
      visit.seat().gamePane.raise("StartGameEvent");
      return visit.table().gameStart == 1;
    });
    state.counters["players"] = visit.seated();
    state.counters["game"] = visit.until([&] { return visit.table().gameStart == 0; });
    idle(kCurtain);
    state.counters["late"] = pauses.late;
    state.counters["longest_ms"] = pauses.longest;
  }
}

// Night falls and day breaks on a table at which nothing else happens.
void nights(benchmark::State& state) {
  for (auto _ : state) {
    Visit visit(QSize(int(state.range(0)), int(state.range(1))), {"--set", "company=12"});
    visit.sitDown();
    visit.until([&] {
      visit.seat().gamePane.raise("StartGameEvent");
      return visit.table().gameStart == 1;
    });
    visit.standStill();
    QStringList milliseconds;
    for (const int status : {KillGameConst::GAME_STATUS_SPEAK_VOTE, KillGameConst::GAME_STATUS_NIGHT,
                             KillGameConst::GAME_STATUS_SPEAK_VOTE, KillGameConst::GAME_STATUS_NIGHT}) {
      visit.table().gameStatus = status;
      Pauses pauses;
      visit.seat().gamePane.showGameBGByGameStatus(visit.table());
      idle(kQuiet);
      milliseconds << QString::number(pauses.longest, 'f', 0);
    }
    visit.goOn();
    state.SetLabel(qPrintable(milliseconds.join(", ")));
  }
}

// Milliseconds without a new picture when each module opens, for the first time and later.
void modules(benchmark::State& state) {
  for (auto _ : state) {
    Visit visit(QSize(int(state.range(0)), int(state.range(1))));
    const QStringList first = visit.openAll(), again = visit.openAll();
    state.SetLabel(qPrintable(first.join(", ") + "; again " + again.join(", ")));
  }
}

void visit(benchmark::State& state) {
  for (auto _ : state) {
    Visit visit(QSize(int(state.range(0)), int(state.range(1))));
    state.counters["lobby_MB"] = residentMegabytes();
    state.counters["lobby_%"] = idleCost(kMeasured);
    visit.openAll();
    state.counters["modules_MB"] = residentMegabytes();

    visit.sitDown();
    visit.until([&] { return visit.seated() >= kWaiting || visit.table().gameStart == 1; });
    visit.standStill();
    state.counters["seated"] = visit.seated();
    state.counters["waiting_%"] = idleCost(kMeasured);
    JieSuanDiaPane& results = visit.seat().gameLobbyPopPane.jieSuanDiaPane;
    results.showJieSuanDiaFun();
    visit.seat().gameLobbyPopPane.add(results);
    GameSoundHelper::muteBGSound();  // as at the end of a game
    idle(kMusicEnds);
    state.counters["results_%"] = idleCost(kMeasured);
    results.removeFromParent();

    int lines = 0;
    Timer talk([&] {
      ++lines;
      visit.seat().gamePane.footer().addChatContentText(
          KillGameConst::CHAT_UI_TYPE_PUBLIC,
          ChatUtil::getNicknameText(true, 3, "Greta", "Moon") +
              ChatUtil::getPublicChatText(":It was the quiet one who howled at night."));
    });
    talk.every(1);
    state.counters["talk_%"] = idleCost(kMeasured);
    state.counters["lines"] = lines * 1000.0 / (kMeasured + 300);  // a second
    talk.stop();

    visit.goOn();
    visit.until([&] {
      visit.seat().gamePane.raise("StartGameEvent");
      return visit.table().gameStart == 1;
    });
    state.counters["game"] = visit.until([&] { return visit.table().gameStart == 0; });
    idle(kCurtain);
    state.counters["played_MB"] = residentMegabytes();
  }
}

void screens(benchmark::internal::Benchmark* benchmark) {
  benchmark->Args({621, 1104})->Args({1080, 2340})->Iterations(1)->Unit(benchmark::kSecond)->UseRealTime();
}
BENCHMARK(modules)->Apply(screens);
BENCHMARK(nights)->Apply(screens);
BENCHMARK(visit)->Apply(screens);
BENCHMARK(play)->Apply(screens);

}  // namespace
