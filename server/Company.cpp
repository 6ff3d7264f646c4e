#include "server/Company.h"

#include "server/Chance.h"
#include "server/Friends.h"
#include "server/Game.h"
#include "server/Gifts.h"
#include "server/Talk.h"

namespace {

// Not the present for all: one makes its giver more popular than anybody else.
constexpr int kPresents[] = {17, 18, 19, 71, 62}, kTricks[] = {20, 23, 25, 26};
constexpr int kExpressions = 9;  // the first ones are for everybody
constexpr int kFew = 6;          // players left

// Somebody else at the table, in a game one of the living. -1: nobody.
int anotherOne(const GameTable& table, int chair) {
  QList<int> others;
  for (int other = 0; other < GameTable::kSeats; ++other)
    if (other != chair && table.seats[other].player && (!table.game || table.game->villagers.isAlive(other)))
      others += other;
  return others.isEmpty() ? -1 : pick(others);
}

QList<int> votersAgainst(const Game& game, int chair) {
  QList<int> voters = game.villagers.living();
  voters.removeIf([&](int voter) { return game.day.voteOf(voter) != chair; });
  return voters;
}

// By day people talk about what everybody has seen, so that nobody gives away a role.
Topic topicByDay(const GameTable& table, int chair) {
  const Game& game = *table.game;
  const QList<int> living = game.villagers.living(), voters = votersAgainst(game, chair);
  const int leader = game.day.condemned(), vote = game.day.voteOf(chair);
  QList<Topic> topics = game.fates.news;
  if (!std::ranges::count(topics, "death", &Topic::situation)) topics.append({"quiet"});
  topics.append({"day", anotherOne(table, chair)});
  if (game.isFirstDay()) topics.append({"first day"});
  if (living.size() < kFew) topics.append({"few"});
  if (!voters.isEmpty()) topics.append({"votes", pick(voters)});
  if (leader >= 0 && leader != chair && vote >= 0 && vote != leader)  // else he has no doubts
    topics.append({"leader", leader});
  if (leader < 0 && std::ranges::any_of(living, [&](int voter) { return game.day.voteOf(voter) >= 0; }))
    topics.append({"tie"});
  topics.removeIf([&](const Topic& topic) {  // no two in a row; there is always another one
    return !table.said.isEmpty() && topic.situation == table.said.last().first();
  });
  return pick(topics);
}

// Werewolves and hunters remember who voted for them, unless they know him.
Topic topicAtNight(const Game& game, int chair) {
  const QString side = game.villagers.roleOf(chair) == Werewolf ? "werewolves" : "hunters";
  QList<int> voters = votersAgainst(game, chair);
  voters.removeIf([&](int voter) { return game.villagers.knowsRole(chair, voter); });
  return voters.isEmpty() || chance(2) ? Topic{side} : Topic{side + "' grudge", pick(voters)};
}

Topic topicOfGhost(const Game& game, int chair) {
  const int latest = game.fates.news.isEmpty() ? chair : game.fates.news.last().other;
  return latest == chair || chance(4) ? Topic{"ghosts"} : Topic{"new ghost", latest};
}

// One of the living who has something to say: thanks, or what cannot wait, an accusation or its answer. -1:
// nobody.
int speakerWith(const GameTable& table, bool isUrgent) {
  for (const int chair : table.game->villagers.living()) {
    const Seat& seat = table.seats[chair];
    if (seat.player->isBot && !seat.isAway && !seat.topic.situation.isEmpty() &&
        (seat.topic.situation != "thanks") == isUrgent)
      return chair;
  }
  return -1;
}

void sayToAll(GameTable& table, int chair) {
  Topic topic = std::exchange(table.seats[chair].topic, {});
  if (topic.situation.isEmpty())
    topic = table.game ? topicByDay(table, chair) : Topic{"before", anotherOne(table, chair)};
  if (topic.situation == "accuse") {
    Topic& answer = table.seats[topic.other].topic;
    if (answer.situation != "accuse") answer = {"accused", chair};
  }
  table.chat(*table.seats[chair].player, remark(table, topic));
}

}  // namespace

void Company::stir() {
  QSet<GameTable*> tables;
  for (const GameServer* const server : world_.gameServers)
    for (const Visitor* const visitor : server->visitors())
      if (visitor->table) tables += visitor->table;
  for (GameTable* const table : tables) {
    const bool isDay = table->game && table->game->phase() == Game::ByDay;
    if (const int chair = isDay ? speakerWith(*table, true) : -1; chair >= 0) {
      sayToAll(*table, chair);
      continue;
    }
    QList<int> bots, living;
    for (int chair = 0; chair < GameTable::kSeats; ++chair) {
      const Seat& seat = table->seats[chair];
      if (!seat.player || !seat.player->isBot || seat.isAway) continue;
      bots += chair;
      if (isDay && table->game->villagers.isAlive(chair)) living += chair;
    }
    if (!living.isEmpty() && chance(2)) bots = living;  // otherwise the many dead would silence the last days
    if (!bots.isEmpty()) stir(*table, pick(bots));
  }
}

void Company::stir(GameTable& table, int chair) {
  const Player& bot = *table.seats[chair].player;
  const int whim = chance(100);
  if (whim < 2) return callThroughLoudspeaker(table.server, bot, remark(table, {"loudspeaker"}));
  if (whim < 10 && bot.vipLevel > 0) return sayToVips(world_, bot, remark(table, {"vips"}));
  if (whim < 35 && canReceive(table, chair))
    return table.sendAll(
        "PlayerUseExpression",
        {{"tableId", table.id}, {"chairId", chair}, {"expressionId", 1 + chance(kExpressions)}});
  if (whim < 50) return give(table, chair);
  if (!table.game) return sayToAll(table, chair);
  const Game& game = *table.game;
  if (!game.villagers.isAlive(chair)) return sayToSide(table, bot, remark(table, topicOfGhost(game, chair)));
  const int role = game.villagers.roleOf(chair);
  if (game.phase() == Game::AtNight && (role == Werewolf || role == Hunter))
    return sayToSide(table, bot, remark(table, topicAtNight(game, chair)));
  if (game.phase() != Game::ByDay) return;
  const int grateful = speakerWith(table, false);
  sayToAll(table, grateful >= 0 ? grateful : chair);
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
