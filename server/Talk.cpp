// Everything that players say: at the table, to their side, to all VIPs, through loudspeakers.
#include "server/Talk.h"

#include "server/Achievements.h"
#include "server/Answers.h"
#include "server/Chance.h"
#include "server/Game.h"
#include "server/Rows.h"
#include "terms/Terms.h"

namespace {

// While a game runs, its living players talk from the morning until the night, and everybody else is silent.
void sayAtTable(Visitor& visitor, const WireMessage& message) {
  GameTable* const table = visitor.table;
  if (!table || message["chat"].isEmpty()) return;
  const Game* const game = table->game.get();
  // Without a game everybody talks, and an operator does so at all times. The comparison relies on
  // the phases standing in order in Game, with those of the night before ByDay.
  const bool mayTalk = !game || visitor.account->isOperator ||
                       (game->phase() >= Game::ByDay && game->villagers.isAlive(table->chairOf(visitor)));
  if (mayTalk) table->chat(*visitor.account, message["chat"]);
}

// The role of a living player, -1 for the dead and for watchers, whose negative chair isAlive()
// turns down. The seat is read anew each time, so a death changes the channel at once. Needs a
// running game.
int channelOf(const GameTable& table, const Player* player) {
  const int chair = table.chairOf(player);
  return table.game->villagers.isAlive(chair) ? table.seats[chair].role : -1;
}

void sayToSide(Visitor& visitor, const WireMessage& message) {
  // This calls the function of Talk.h, not itself: the name here hides it, but the compiler finds
  // it through the types of the arguments.
  if (visitor.table && !message["chat"].isEmpty())
    sayToSide(*visitor.table, *visitor.account, message["chat"]);
}

void sayToVips(Visitor& visitor, const WireMessage& message) {
  if (visitor.account->vipLevel > 0 && !message["message"].isEmpty())
    sayToVips(visitor.server.world, *visitor.account, message["message"]);
}

void useLoudspeaker(Visitor& visitor, const WireMessage& message) {
  // Paying comes last in the condition, so that an empty message costs nothing.
  if (message["chat"].isEmpty() || !visitor.server.world.pay(*visitor.account, terms::XIAOLABA_COST_MONEY, 0))
    return;
  visitor.server.sendAll(
      "SLaBa", {{"c0", visitor.account->clan}, {"c1", visitor.account->nickname}, {"c2", message["chat"]}});
  count(visitor.server.world, *visitor.account, Merit::Loudspeakers);
}

void useWorldLoudspeaker(Visitor& visitor, const WireMessage& message) {
  World& world = visitor.server.world;
  Account& account = *visitor.account;
  // The name and password sent must lead to the very account that is speaking. This is tested
  // before pay(), so a refusal here costs nothing.
  if (world.signIn(message["userName"], message["password"]) != &account || message["chat"].isEmpty()) return;
  if (!world.pay(account, terms::DALABA_COST_MONEY, 0)) return;
  count(world, account, Merit::WorldLoudspeakers);
  for (GameServer* const server : world.gameServers) {
    if (server->isCommon()) continue;
    server->sendAll(
        "SDaLaBa",
        {{"c0", account.nickname}, {"c1", account.nickname + ":" + message["chat"]}, {"c2", "MirbKillText"}});
  }
}

const GameAnswers kGameAnswers(GameAnswers::kGame, {{"ClientPublicChatMessage", sayAtTable},
                                                    {"ClientTeamChatMessage", sayToSide},
                                                    {"VipChatContext", sayToVips},
                                                    {"CLaBa", useLoudspeaker},
                                                    {"CDaLaBa", useWorldLoudspeaker}});

}  // namespace

void sayToSide(const GameTable& table, const Player& speaker, const QString& text) {
  if (!table.game) return;
  const int channel = channelOf(table, &speaker), chair = table.chairOf(&speaker);
  // The dead and the watchers pass with -1; a living player who is neither werewolf nor hunter
  // stops here.
  if (channel >= 0 && channel != Werewolf && channel != Hunter) return;
  for (Visitor* const listener : table.visitors()) {
    if (channelOf(table, listener->account) != channel) continue;
    listener->send("TeamChatMessage", {{"tableId", table.id},
                                       {"chairId", chair < 0 ? QString() : QString::number(chair)},
                                       {"familynickname", speaker.clan},
                                       {"nickname", speaker.nickname},
                                       {"chat", text},
                                       {"gmflg", int(speaker.isOperator)}});
  }
}

QString freshOne(QList<QStringList> rows, QList<QStringList>& said) {
  // How many rows stay in the draw at least: 1 for up to 7 rows, 3 for 16. Going back from the
  // latest sentence, the loop strikes out what was said until only so many are left. With 16 rows
  // all said before, the three said longest ago remain.
  const qsizetype choice = 1 + rows.size() / 8;  // else all would come in the same order again and again
  for (auto old = said.crbegin(); old != said.crend() && rows.size() > choice; ++old) rows.removeOne(*old);
  const QStringList row = pick(rows);
  // Moved to the end, so that the list stays in order of last use and holds a row once.
  said.removeOne(row);
  said.append(row);
  return row.last();
}

// At matches, and while a game runs, people are numbers.
QString remark(GameTable& table, const Topic& topic) {
  QList<QStringList> rows = Rows::of("talk").with("situation", {topic.situation});
  if (topic.other < 0) rows.removeIf([](const QStringList& row) { return row.last().contains("%1"); });
  const Player* const other = topic.other < 0 ? nullptr : table.seats[topic.other].player;
  const bool hasName = other && !table.game && !table.isMatch();
  // Without a name chair 4 is called [5], since the numbers shown start at 1.
  return freshOne(rows, table.said)
      .replace("%1", hasName ? other->nickname : QString("[%1]").arg(topic.other + 1));
}

// The speaker's own level is for the caller to check; here only the listeners are chosen.
void sayToVips(const World& world, const Player& speaker, const QString& text) {
  for (const GameServer* const server : world.gameServers)
    for (Visitor* const listener : server->visitors())
      if (!server->isCommon() && listener->account && listener->account->vipLevel > 0)
        listener->send("VipChat",
                       {{"nickname", speaker.nickname}, {"chat", text}, {"vipLevel", speaker.vipLevel}});
}
