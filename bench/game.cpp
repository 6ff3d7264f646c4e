// What recorded games cost the table engine, beside the reading of their messages. Nothing is drawn or heard.
// To see the engine alone, take off what it stores.
#include <benchmark/benchmark.h>

#include <QCoreApplication>
#include <QDirIterator>

#include "platform/core/RecordStore.h"
#include "rules/SaveData.h"
#include "rules/socketdata/XmlDataHelper.h"
#include "rules/table/GameLogicEngine.h"

namespace {

std::vector<QStringList> recordedGames() {
  std::vector<QStringList> games;
  for (QDirIterator files(":/games"); files.hasNext();) {
    QFile file(files.next());
    if (file.open(QFile::ReadOnly)) games.push_back(QString(file.readAll()).split('\n', Qt::SkipEmptyParts));
  }
  return games;
}

void readRecordedGames(benchmark::State& state) {
  const std::vector<QStringList> games = recordedGames();
  for (auto _ : state)
    for (const QStringList& lines : games)
      for (const QString& line : lines) benchmark::DoNotOptimize(XmlDataHelper::dateHelper(line));
}

void applyRecordedGames(benchmark::State& state) {
  RecordStore::setFolder(QCoreApplication::applicationFilePath());  // no folder, so nothing is kept
  std::vector<std::vector<ServerMessage>> games;
  for (const QStringList& lines : recordedGames()) {
    games.emplace_back();
    for (const QString& line : lines) games.back().push_back(*XmlDataHelper::dateHelper(line));
  }
  UserEntity player;
  player.uid = 1002;  // who recorded them
  player.soundSet = false;
  GameSyncEntity syncIds;
  TableScene scene;
  GameLogicEngine engine(player, syncIds, scene, [](const QString&) {});
  for (auto _ : state)
    for (const auto& messages : games) {
      engine.startGame(1, "", "0");
      for (const ServerMessage& message : messages) engine.gameDateHelper(message);
    }
}

// The way back to the table: kept and forgotten in each game, and kept at each change of a match's rules.
void storeTheirWaysBack(benchmark::State& state) {
  RecordStore::setFolder(QCoreApplication::applicationFilePath());
  int stores = 0;
  for (const QStringList& lines : recordedGames()) {
    const bool isMatch = lines.filter("<DelayStartGame>").size() > 0;
    stores += isMatch ? 1 + 2 * int(lines.filter("<RoomInfo>").size()) : 2;
  }
  for (auto _ : state)
    for (int store = 0; store < stores; ++store) SaveData::saveGameRoomAndTable("1", "7", "0", "lena");
}

BENCHMARK(readRecordedGames)->Unit(benchmark::kMillisecond);
BENCHMARK(applyRecordedGames)->Unit(benchmark::kMillisecond);
BENCHMARK(storeTheirWaysBack)->Unit(benchmark::kMillisecond);

}  // namespace
