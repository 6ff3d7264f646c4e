/*
 * Turns a comma-separated text into rows and, on a tap, stores the server's number before raising
 * the event, which does not carry it.
 */
#include "text/ui/lobby/GameServerInfoListUI.h"

#include "widgets/BtnSoundHelper.h"

namespace {
constexpr double kWidth = 684, kHeight = 610;  // the thumb has room beside the servers
}

GameServerInfoListUI::GameServerInfoListUI() : List(kWidth, kHeight, {.columns = 2, .gapX = 15, .gapY = 20}) {
  setThumb("text", "Bar2Pic");
  listen(kTap, this, &GameServerInfoListUI::enterGameServer);
}

void GameServerInfoListUI::showAllGameServerInfoDetail(const QString& allMirbGameServerInfo) {
  if (allMirbGameServerInfo.isEmpty()) return;
  QStringList servers = allMirbGameServerInfo.split(',');
  // A comma at the end leaves an empty entry: "1_20,2_5," splits into three, of which two remain.
  if (servers.last().isEmpty()) servers.removeLast();
  replaceAll({servers.begin(), servers.end()});
}

void GameServerInfoListUI::enterGameServer(const ItemEvent& tap) {
  BtnSoundHelper::playBtnSound();
  choseServerId = items()[tap.index].section('_', 0, 0);
  raise("EnterGameServer");
}
