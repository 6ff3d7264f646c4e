// What it costs to scroll through the tables of a crowded server, and to hear from one of them.
#include <benchmark/benchmark.h>

#include "art/ThemePictures.h"
#include "find.h"
#include "platform/view/Stage.h"
#include "text/ui/lobby/GameLobbyPane.h"

namespace {
// Enough tables that the list is far longer than the screen, so scrolling keeps reaching new ones.
constexpr int kTables = 2000;

struct Lobby {
  Lobby() {
    QStringList tables;
    for (int i = 0; i < kTables; ++i) tables << table(i, i % 19);
    stage.root.add(pane);
    list.buildAllTableInfo(tables);
    list.showTableListByType("All");
    // Paints the first full picture here, so that the timed loops begin with only their own
    // changes to paint.
    paint();
  }
  // Types repeat every nine ids: table 20 with 1 player becomes "20_5.0_0_0_0_1_18_0_0__0_0_0".
  static QString table(int id, int players) {
    static const QStringList kTypes{"2.0", "3.0", "5.0", "6.0", "8.0", "9.0", "10.0", "Rest", "UserDefined"};
    return QStringLiteral("%1_%2_0_0_0_%3_18_%4_0__0_0_0")
        .arg(id)
        .arg(kTypes[id % kTypes.size()])
        .arg(players)
        .arg(id % 2);
  }
  void paint() {
    QPainter painter(&screen);
    stage.paint(painter, screen.size(), stage.takeDamage());
  }

  Stage stage{{720, 1280}};
  QImage screen{1080, 1920, QImage::Format_ARGB32_Premultiplied};
  GameLobbyPane pane;
  // Must stay below the pane, since members are built in this order and the list is looked up
  // inside it.
  GameLobbyTableInfoRealListUI& list = *findPart<GameLobbyTableInfoRealListUI>(pane);
};

void scrollTables(benchmark::State& state) {
  ThemePictures::install();
  Lobby lobby;
  double position = 0;
  for (auto _ : state) {
    position += 60;
    if (position > lobby.list.end()) position = 0;
    lobby.list.scrollTo(position);
    lobby.paint();
  }
}

void changeOneTable(benchmark::State& state) {
  ThemePictures::install();
  Lobby lobby;
  int players = 0;
  for (auto _ : state) {
    // The count runs 1 to 18, then 0, so it differs from the one before in each pass, and there is
    // always a change to show.
    lobby.list.resetOneTableInfo("4", Lobby::table(4, ++players % 19));
    lobby.paint();
  }
}

BENCHMARK(scrollTables)->Unit(benchmark::kMillisecond);
BENCHMARK(changeOneTable)->Unit(benchmark::kMillisecond);
}  // namespace
