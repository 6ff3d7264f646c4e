// What operators can do to players and tell them.
#include "server/Answers.h"

namespace {

bool isAllowed(const Visitor& visitor, const WireMessage& message) {
  const Account* const account = visitor.server.world.signIn(message["userName"], message["passWord"]);
  return account == visitor.account && account->isOperator;
}

void sendTo(const World& world, const Account* account, const QString& type, const QString& text) {
  if (!account) return;
  for (Visitor* const visitor : world.connections(account->uid)) {
    if (!visitor->server.isCommon()) visitor->send(type, {{"c0", text}});
  }
}

void noticeToAll(Visitor& visitor, const WireMessage& message) {
  if (isAllowed(visitor, message)) visitor.server.sendAll("GMMsg", {{"c0", message["msg"]}});
}

void announce(Visitor& visitor, const WireMessage& message) {
  if (isAllowed(visitor, message))
    visitor.server.sendAll("AnnouncementChat", {{"c0", escaped(message["msg"])}});
}

void noticeToOne(Visitor& visitor, const WireMessage& message) {
  World& world = visitor.server.world;
  if (isAllowed(visitor, message))
    sendTo(world, world.account(message["toUserName"]), "GMMsg", message["msg"]);
}

void kick(Visitor& visitor, const WireMessage& message) {
  World& world = visitor.server.world;
  if (isAllowed(visitor, message)) sendTo(world, world.account(message["ktName"]), "ServerGMKickMsg", "kick");
}

void freeze(Visitor& visitor, const WireMessage& message) {
  World& world = visitor.server.world;
  Account* const account = world.account(message["ktName"]);
  if (!account || !isAllowed(visitor, message)) return;
  account->isFrozen = true;
  sendTo(world, account, "ServerGMKickSaveObjectMsg", "freeze");
}

void changePassword(Visitor& visitor, const WireMessage& message) {
  Account* const account = visitor.server.world.account(message["updateName"]);
  if (account && !message["updatePW"].isEmpty() && isAllowed(visitor, message))
    account->password = message["updatePW"];
}

void listPlayers(Visitor& visitor, const WireMessage& message) {
  if (visitor.server.world.signIn(message["username"], message["password"]) != visitor.account) return;
  if (!visitor.account->isOperator) return;
  QStringList names;
  for (const Visitor* const other : visitor.server.visitors()) {
    if (other->account) names.append(other->account->userName);
  }
  visitor.send("GetRoomPlayerInfo", {{"c0", names.join(',')}});
}

const GameAnswers kAnswers(GameAnswers::kGame, {{"GMAllMsg", noticeToAll},
                                                {"GMAllChatMsg", announce},
                                                {"GMMsgToPlayer", noticeToOne},
                                                {"GMKT", kick},
                                                {"GMSaveObject", freeze},
                                                {"GMUpdatePW", changePassword},
                                                {"GMGetRoomPlayerInfo", listPlayers}});

}  // namespace
