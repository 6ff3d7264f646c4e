/*
 * Keeps timed effects as text inside player.figure, with no other record of them. Both prolong and
 * the minute timer's fade rewrite that text, and a seat is sent again when its level has changed
 * or the effect has ended.
 */
#include "server/Effects.h"

#include <QSet>

#include "server/Lobby.h"

namespace {
constexpr int kMostMinutes = 48 * 60;
}  // namespace

// Figures hold "<effect>_<level>_<minutes>". Clients count the minutes of their own one too, and know the
// same levels.
int Effects::minutesLeft(const Player& player, const QString& effect) {
  for (const QString& item : player.figure.split(','))
    if (item.startsWith(effect + '_')) return std::clamp(item.section('_', 2).toInt(), 0, kMostMinutes);
  return 0;
}

bool Effects::prolong(Player& player, const QString& effect, int minutes) {
  // The new minutes add to those left: 50 and 30 make 80, which is level 2.
  minutes = std::min(minutes + minutesLeft(player, effect), kMostMinutes);
  const int level = minutes > 120 ? 3 : minutes > 60 ? 2 : 1;
  const QString look = QString("%1_%2_").arg(effect).arg(level);
  // Compares effect and level without minutes, so going from 80 to 79 is no change, but from 61 to
  // 60 is.
  const bool isNew = minutes <= 0 || !player.figure.contains(look);
  QStringList items = player.figure.split(',', Qt::SkipEmptyParts);
  items.removeIf([&](const QString& item) { return item.startsWith(effect + '_'); });
  if (minutes > 0) items.append(look + QString::number(minutes));
  player.figure = items.join(',') + ',';
  return isNew;
}

void Effects::fade() {
  QSet<const Player*> changed;
  for (Player* const player : world_.players()) {
    if (!player->figure.contains("Effect_")) continue;
    // The split list is a copy, so prolong may rewrite the figure during the loop.
    for (const QString& item : player->figure.split(',')) {
      const QString effect = item.section('_', 0, 0);
      if (effect.endsWith("Effect") && prolong(*player, effect, -1)) changed += player;
    }
  }
  for (const GameServer* const server : world_.gameServers) {
    if (server->isCommon() || changed.isEmpty()) continue;
    for (GameTable* const table : server->lobby()->tables())
      for (int chair = 0; chair < GameTable::kSeats; ++chair)
        if (changed.contains(table->seats[chair].player)) table->sendSeat(chair, true);
  }
}
