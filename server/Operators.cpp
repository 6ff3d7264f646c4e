// What operators can do to players and tell them.
#include "server/Answers.h"

namespace {

// Every request carries name and password again, and they must lead to the very account that this
// visitor is signed in with. Another operator's credentials aren't enough.
bool isAllowed(const Visitor& visitor, const QString& userName, const QString& password) {
  const Account* const account = visitor.server.world.signIn(userName, password);
  return account == visitor.account && account->isOperator;
}

bool isAllowed(const Visitor& visitor, const WireMessage& message) {
  return isAllowed(visitor, message["userName"], message["passWord"]);
}

// The account named in that field, or none when no operator asks.
Account* target(const Visitor& visitor, const WireMessage& message, const char* field) {
  return isAllowed(visitor, message) ? visitor.server.world.account(message[field]) : nullptr;
}

// Reaches only the connections that are in games, while putOut() closes every connection of the
// account.
void sendTo(const World& world, const Account& account, const QString& type, const QString& text) {
  for (Visitor* const visitor : world.connections(account.uid, World::InGames))
    visitor->send(type, {{"c0", text}});
}

void putOut(const World& world, const Account& account, const QString& notice) {
  // Sent before the connections close, or it would no longer arrive.
  sendTo(world, account, notice, account.userName);
  for (Visitor* const visitor : world.connections(account.uid)) visitor->close();
}

// Goes out as typed, while announce() escapes its text.
void noticeToAll(Visitor& visitor, const WireMessage& message) {
  if (isAllowed(visitor, message)) visitor.server.sendAll("GMMsg", {{"c0", message["msg"]}});
}

// Announcements are markup for the client, so what the operator typed is made plain first.
void announce(Visitor& visitor, const WireMessage& message) {
  if (!isAllowed(visitor, message)) return;
  visitor.server.sendAll("AnnouncementChat", {{"c0", escaped(message["msg"])}});
}

void noticeToOne(Visitor& visitor, const WireMessage& message) {
  // None when the asker isn't allowed, so the test below covers the permission as well. The other
  // handlers that use target() do the same.
  const Account* const account = target(visitor, message, "toUserName");
  if (account) sendTo(visitor.server.world, *account, "GMMsg", message["msg"]);
}

void kick(Visitor& visitor, const WireMessage& message) {
  const Account* const account = target(visitor, message, "ktName");
  if (account) putOut(visitor.server.world, *account, "ServerGMKickMsg");
}

void freeze(Visitor& visitor, const WireMessage& message) {
  Account* const account = target(visitor, message, "ktName");
  if (!account) return;
  // Marked before the player is put out, so the mark already stands when he tries to come back.
  account->isFrozen = true;
  putOut(visitor.server.world, *account, "ServerGMKickSaveObjectMsg");
}

void changePassword(Visitor& visitor, const WireMessage& message) {
  Account* const account = target(visitor, message, "updateName");
  // An empty field leaves the old password in place. The player's open connections stay as they
  // are.
  if (account && !message["updatePW"].isEmpty()) account->password = message["updatePW"];
}

void listPlayers(Visitor& visitor, const WireMessage& message) {
  // This message spells its two fields in small letters, unlike the others, so it can't use the
  // shorter isAllowed().
  if (!isAllowed(visitor, message["username"], message["password"])) return;
  QStringList names;
  for (const Visitor* const other : visitor.server.visitors()) {
    // Visitors who haven't signed in have no name to list.
    if (other->account) names.append(other->account->userName);
  }
  visitor.send("GetRoomPlayerInfo", {{"c0", names.join(',')}});
}

// What each message type calls. No permission is tested here, so every handler has to begin with
// isAllowed() or target(), and a new one must too.
const GameAnswers kAnswers(GameAnswers::kGame, {{"GMAllMsg", noticeToAll},
                                                {"GMAllChatMsg", announce},
                                                {"GMMsgToPlayer", noticeToOne},
                                                {"GMKT", kick},
                                                {"GMSaveObject", freeze},
                                                {"GMUpdatePW", changePassword},
                                                {"GMGetRoomPlayerInfo", listPlayers}});

}  // namespace
