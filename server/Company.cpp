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

// In a game one of the living, otherwise anybody who sits here.
bool isHere(const GameTable& table, int chair) {
  const Seat& seat = table.seats[chair];
  return seat.player && !seat.isAway && (!table.game || table.game->villagers.isAlive(chair));
}

template <class Condition>
QList<int> chairsWhere(const Condition& isMeant) {
  QList<int> chairs;
  for (int chair = 0; chair < GameTable::kSeats; ++chair)
    if (isMeant(chair)) chairs += chair;
  return chairs;
}

// Somebody to talk to: now and then a person, who could answer. -1: nobody.
int anotherOne(const GameTable& table, int chair) {
  const auto isAnother = [&](int other) { return other != chair && isHere(table, other); };
  const QList<int> others = chairsWhere(isAnother),
                   people = chairsWhere(
                       [&](int other) { return isAnother(other) && !table.seats[other].player->isBot; });
  if (others.isEmpty()) return -1;
  return people.isEmpty() || chance(4) ? pick(others) : pick(people);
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
  const auto hasMany = [&](int other) {
    return votersAgainst(game, other).size() >= std::max<qsizetype>(2, living.size() / 4);
  };
  QList<Topic> topics = game.fates.news;
  for (Topic& news : topics)
    if (news.other == chair) news = {"rescued"};  // no other news is about one of the living
  topics.append({"day", anotherOne(table, chair)});
  if (game.isFirstDay()) topics.append({"first day"});
  if (living.size() < kFew) topics.append({"few"});
  if (!voters.isEmpty()) topics.append({"votes", pick(voters)});
  if (vote >= 0) topics.append({"own vote", vote});
  const bool hasDoubts = leader >= 0 && leader != chair && vote >= 0 && vote != leader;
  if (hasDoubts && hasMany(leader)) topics.append({"leader", leader});
  if (leader < 0 && std::ranges::any_of(living, hasMany)) topics.append({"tie"});

  // Never the same twice in a row. There is always another one: each night brings news.
  const auto latest = std::find_if(table.said.crbegin(), table.said.crend(), [&](const QStringList& row) {
    return std::ranges::count(topics, row.first(), &Topic::situation) > 0;
  });
  if (latest != table.said.crend())
    topics.removeIf([&](const Topic& topic) { return topic.situation == latest->first(); });
  return pick(topics);
}

// Werewolves and hunters remember who voted for them, unless they know him.
Topic topicAtNight(const Game& game, int chair) {
  const QString side = game.villagers.roleOf(chair) == Werewolf ? "werewolves" : "hunters";
  QList<int> voters = votersAgainst(game, chair);
  voters.removeIf([&](int voter) { return game.villagers.knowsRole(chair, voter); });
  return voters.isEmpty() || chance(2) ? Topic{side} : Topic{side + "' grudge", pick(voters)};
}

Topic topicOfGhost(const GameTable& table, int chair) {
  int& newGhost = table.game->fates.newGhost;
  if (newGhost < 0 || newGhost == chair) return {"ghosts", anotherOne(table, chair)};
  return {"new ghost", std::exchange(newGhost, -1)};
}

// What there is to say about a game that is over: of each kind one thing.
QList<Topic> storiesOf(const Villagers& villagers, int winner) {
  const QStringList winners{"village", "village", "werewolves", "zombies"},  // by camp
      secrets{"", "werewolf", "hunter", "doctor", "sniper", "agent"};        // by role
  QMap<QString, QList<int>> chairs{{winners[winner] + " won", {-1}}};        // whom it can be about
  for (int chair = 0; chair < GameTable::kSeats; ++chair) {
    const Seat& seat = villagers.table.seats[chair];
    if (!seat.plays) continue;
    const QString secret = seat.role == villagers.firstRoleOf(chair) ? secrets.value(seat.role) : "";
    if (!secret.isEmpty()) chairs[secret] += chair;
    if (!seat.isDead) chairs["survivor"] += chair;
    if (seat.deathReason == ByVote && sideOf(seat.role) == Hunters) chairs["wrong vote"] += chair;
  }
  QList<Topic> stories;
  for (const auto& [what, whose] : chairs.asKeyValueRange())
    stories.append({"afterwards, " + what, pick(whose)});
  std::ranges::shuffle(stories, *QRandomGenerator::global());
  return stories;
}

// Each side talks among itself at night, and so do the ghosts all the time. The other roles have nobody.
void whisper(GameTable& table) {
  const Game& game = *table.game;
  constexpr int kGhosts = -1;
  for (const int side : {int(Werewolf), int(Hunter), kGhosts}) {
    if (chance(3) || (side != kGhosts && game.phase() != Game::AtNight)) continue;
    const QList<int> speakers = chairsWhere([&](int chair) {
      const Seat& seat = table.seats[chair];
      return seat.plays && !seat.isAway && seat.player->isBot && (seat.isDead ? kGhosts : seat.role) == side;
    });
    if (speakers.isEmpty()) continue;
    const int chair = pick(speakers);
    const Topic topic = side == kGhosts ? topicOfGhost(table, chair) : topicAtNight(game, chair);
    sayToSide(table, *table.seats[chair].player, remark(table, topic));
  }
}

// Answers follow at once, before the next accusation. False when nothing has to be said.
bool sayWhatWaits(GameTable& table) {
  while (!table.toSay.isEmpty()) {
    const auto [chair, topic] = table.toSay.takeFirst();
    if (!isHere(table, chair) || !table.seats[chair].player->isBot) continue;
    if (topic.other >= 0 && !isHere(table, topic.other)) continue;
    if (topic.situation == "accuse") table.toSay.prepend({topic.other, {"accused", chair}});
    table.chat(*table.seats[chair].player, remark(table, topic));
    return true;
  }
  return false;
}

}  // namespace

void talkItOver(const Villagers& villagers, int winner) {
  GameTable& table = villagers.table;
  if (table.visitors().isEmpty()) return;  // the next one who comes would hear of it
  QList<Topic> stories = storiesOf(villagers, winner);
  for (int chair = 0; chair < GameTable::kSeats; ++chair) {
    const Seat& seat = table.seats[chair];
    if (!seat.plays || !seat.player->isBot || chance(3)) continue;
    Topic topic{sideOf(seat.role) == winner ? "won" : "lost"};
    const int other = stories.isEmpty() ? chair : stories.last().other;
    const bool isNews = other < 0 || villagers.roleOf(other) != seat.role;  // werewolves know each other
    if (isNews && chance(2)) topic = stories.takeLast();
    table.toSay.insert(chance(table.toSay.size() + 1), {chair, topic});
  }
}

void Company::stir() {
  QSet<GameTable*> tables;
  for (const GameServer* const server : world_.gameServers)
    for (const Visitor* const visitor : server->visitors())
      if (visitor->table) tables += visitor->table;
  for (GameTable* const table : tables) {
    if (table->game) whisper(*table);
    if ((!table->game || table->game->phase() == Game::ByDay) && sayWhatWaits(*table)) continue;
    const QList<int> bots =
        chairsWhere([&](int chair) { return isHere(*table, chair) && table->seats[chair].player->isBot; });
    if (!bots.isEmpty()) stir(*table, pick(bots));
  }
}

void Company::stir(GameTable& table, int chair) {
  const Player& bot = *table.seats[chair].player;
  const int whim = chance(100);
  if (whim < 10 && bot.vipLevel > 0) return sayToVips(world_, bot, remark(table, {"vips"}));
  if (whim < 25 && canReceive(table, chair))
    return table.sendAll(
        "PlayerUseExpression",
        {{"tableId", table.id}, {"chairId", chair}, {"expressionId", 1 + chance(kExpressions)}});
  if (whim < 35 && canReceive(table, chair)) return give(table, chair);
  if (table.game && table.game->phase() != Game::ByDay) return;
  const Topic topic = table.game ? topicByDay(table, chair) : Topic{"before", anotherOne(table, chair)};
  table.chat(bot, remark(table, topic));
}

void Company::give(GameTable& table, int giver) {
  const QList<int> others = chairsWhere([&](int chair) {
    return chair != giver && canReceive(table, chair) &&
           !hasBlocked(world_, table.seats[chair].player->uid, table.seats[giver].player->uid);
  });
  if (!others.isEmpty()) useGift(table, chance(3) ? pick(kPresents) : pick(kTricks), giver, pick(others));
}
