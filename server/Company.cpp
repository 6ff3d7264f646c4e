#include "server/Company.h"

#include "server/Chance.h"
#include "server/Friends.h"
#include "server/Game.h"
#include "server/Gifts.h"
#include "server/Talk.h"

namespace {

const char* const kBeforeGame[] = {"Hello!", "Who else is coming?", "I love this village.", "Lovely weather!",
                                   "Has anybody seen the baker?"};
const char* const kByDay[] = {
    "I slept well. Much too well.", "Who was up last night?",           "It is not me!",
    "Watch the quiet ones.",        "I have a bad feeling about this.", "Let us vote."};
const char* const kToSide[] = {"Whom do we take?", "I follow you.", "Not the one beside me, please.",
                               "That one talks too much."};
const char* const kAsGhost[] = {"I knew it!", "Boooo!", "If only they could hear us.",
                                "It is cold in here, isn't it?"};
const char* const kToVips[] = {"Who plays a round at table 3?", "Good evening, everybody."};
const char* const kLoudspeaker[] = {"Come and join us, there is a seat left!", "Thank you all, good game!"};

// Not the present for all: one makes its giver more popular than anybody else.
constexpr int kPresents[] = {17, 18, 19, 71, 62}, kTricks[] = {20, 23, 25, 26};
constexpr int kExpressions = 9;  // the first ones are for everybody

}  // namespace

void Company::stir() {
  QSet<GameTable*> tables;
  for (const GameServer* const server : world_.gameServers)
    for (const Visitor* const visitor : server->visitors())
      if (visitor->table) tables += visitor->table;
  for (GameTable* const table : tables) {
    QList<int> bots;
    for (int chair = 0; chair < GameTable::kSeats; ++chair) {
      const Seat& seat = table->seats[chair];
      if (seat.player && seat.player->isBot && !seat.isAway) bots += chair;
    }
    if (!bots.isEmpty()) stir(*table, pick(bots));
  }
}

void Company::stir(GameTable& table, int chair) {
  const Player& bot = *table.seats[chair].player;
  const int whim = chance(100);
  if (whim < 2) return callThroughLoudspeaker(table.server, bot, pick(kLoudspeaker));
  if (whim < 10 && bot.vipLevel > 0) return sayToVips(world_, bot, pick(kToVips));
  if (whim < 35 && canReceive(table, chair))
    return table.sendAll(
        "PlayerUseExpression",
        {{"tableId", table.id}, {"chairId", chair}, {"expressionId", 1 + chance(kExpressions)}});
  if (whim < 50) return give(table, chair);
  if (!table.game) return table.chat(bot, pick(kBeforeGame));
  if (!table.game->villagers.isAlive(chair)) return sayToSide(table, bot, pick(kAsGhost));
  if (table.game->phase() == Game::AtNight) return sayToSide(table, bot, pick(kToSide));
  if (table.game->phase() == Game::ByDay) table.chat(bot, pick(kByDay));
}

void Company::give(GameTable& table, int giver) {
  QList<int> others;
  for (int chair = 0; chair < GameTable::kSeats; ++chair)
    if (chair != giver && canReceive(table, chair) &&
        !hasBlocked(world_, table.seats[chair].player->uid, table.seats[giver].player->uid))
      others += chair;
  if (!canReceive(table, giver) || others.isEmpty()) return;
  useGift(table, chance(3) ? pick(kPresents) : pick(kTricks), giver, pick(others));
}
