// Everything that players say: at the table, to their side, to all VIPs, through loudspeakers, to a friend.
#include "server/Answers.h"
#include "server/Game.h"
#include "server/Lobby.h"

namespace {

constexpr int kLoudspeakerPrice = 10, kWorldLoudspeakerPrice = 15;

// While a game runs, its living players talk by day and everybody else is silent.
void sayAtTable(Visitor& visitor, const WireMessage& message) {
  GameTable* const table = visitor.table;
  if (!table || message["chat"].isEmpty()) return;
  const Game* const game = table->game.get();
  const bool mayTalk = !game || visitor.account->isOperator ||
                       (game->phase() == Game::Day && game->isAlive(table->chairOf(visitor)));
  if (mayTalk) table->chat(*visitor.account, message["chat"]);
}

// Werewolves and hunters have a channel each; the dead and the watchers share one.
int channelOf(const GameTable& table, const Visitor& visitor) {
  const int chair = table.chairOf(visitor);
  return table.game->isAlive(chair) ? table.seats[chair].role : -1;
}

void sayToSide(Visitor& visitor, const WireMessage& message) {
  const GameTable* const table = visitor.table;
  if (!table || !table->game || message["chat"].isEmpty()) return;
  const int channel = channelOf(*table, visitor), chair = table->chairOf(visitor);
  if (channel >= 0 && channel != Werewolf && channel != Hunter) return;
  for (Visitor* const listener : table->visitors()) {
    if (channelOf(*table, *listener) != channel) continue;
    listener->send("TeamChatMessage", {{"tableId", table->id},
                                       {"chairId", chair < 0 ? QString() : QString::number(chair)},
                                       {"familynickname", visitor.account->clan},
                                       {"nickname", visitor.account->nickname},
                                       {"chat", message["chat"]},
                                       {"gmflg", int(visitor.account->isOperator)}});
  }
}

void sayToVips(Visitor& visitor, const WireMessage& message) {
  const Account& account = *visitor.account;
  if (account.vipLevel == 0 || message["message"].isEmpty()) return;
  for (const GameServer* const server : visitor.server.world.gameServers) {
    for (Visitor* const listener : server->visitors()) {
      if (server->isCommon() || !listener->account || listener->account->vipLevel == 0) continue;
      listener->send(
          "VipChat",
          {{"nickname", account.nickname}, {"chat", message["message"]}, {"vipLevel", account.vipLevel}});
    }
  }
}

void useLoudspeaker(Visitor& visitor, const WireMessage& message) {
  Account& account = *visitor.account;
  if (message["chat"].isEmpty() || !visitor.server.world.pay(account, kLoudspeakerPrice, 0)) return;
  visitor.server.sendAll("SLaBa", {{"c0", account.clan}, {"c1", account.nickname}, {"c2", message["chat"]}});
}

void useWorldLoudspeaker(Visitor& visitor, const WireMessage& message) {
  World& world = visitor.server.world;
  Account& account = *visitor.account;
  if (world.signIn(message["userName"], message["password"]) != &account || message["chat"].isEmpty()) return;
  if (!world.pay(account, kWorldLoudspeakerPrice, 0)) return;
  for (GameServer* const server : world.gameServers) {
    if (server->isCommon()) continue;
    server->sendAll(
        "SDaLaBa",
        {{"c0", account.nickname}, {"c1", account.nickname + ":" + message["chat"]}, {"c2", "MirbKillText"}});
  }
}

void writeToFriend(Visitor& visitor, const WireMessage& message) {
  const Account& account = *visitor.account;
  const QString chatId = visitor.server.world.newPass();
  bool isDelivered = false;
  for (Visitor* const other : visitor.server.world.connections(message["fuid"].toInt())) {
    if (!other->server.isCommon()) continue;
    other->send("ReceiveNewFriendMsg", {{"chatid", chatId},
                                        {"name", account.nickname},
                                        {"content", message["content"]},
                                        {"fuid", account.uid},
                                        {"userPic", ""}});
    isDelivered = true;
  }
  visitor.send("SendNewFriendMsgResult", {{"sendFlag", int(isDelivered)},
                                          {"message", isDelivered ? "" : "Your friend is not online."},
                                          {"chatid", chatId}});
}

const GameAnswers kGameAnswers(GameAnswers::kGame, {{"ClientPublicChatMessage", sayAtTable},
                                                    {"ClientTeamChatMessage", sayToSide},
                                                    {"VipChatContext", sayToVips},
                                                    {"CLaBa", useLoudspeaker},
                                                    {"CDaLaBa", useWorldLoudspeaker}});
const GameAnswers kCommonAnswers(GameAnswers::kCommon, {{"SendNewFriendMsg", writeToFriend}});

}  // namespace
