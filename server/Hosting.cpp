// What the host of a table decides, and what the others may decide about the host.
#include "server/Answers.h"
#include "server/Friends.h"
#include "server/Game.h"
#include "server/Lobby.h"

namespace {

constexpr int kNameLimit = 20;

// Returns null unless the visitor hosts a table that has no game running and is no match. The test
// for a host of at least 0 matters: chairOf() gives -1 for those who only watch, and -1 would
// equal the host of a table without one.
GameTable* hostedTable(const Visitor& visitor) {
  GameTable* const table = visitor.table;
  const bool isHost = table && table->host >= 0 && table->chairOf(visitor) == table->host;
  return isHost && !table->game && !table->isMatch() ? table : nullptr;
}

void startGame(Visitor& visitor, const WireMessage&) {
  GameTable* const table = hostedTable(visitor);
  if (!table) return;
  if (table->canStart()) {
    table->start();
  } else {
    visitor.tell("The game can't start yet.", table->id);
  }
}

void changeRules(Visitor& visitor, const WireMessage& message) {
  GameTable* const table = hostedTable(visitor);
  if (!table) return;
  const auto isOn = [&](const char* name) { return message[name] == "1"; };
  // Work is done on a copy, so a refusal below leaves the table as it was. What the message
  // doesn't set, such as allowsOwnRoles and isMatch, is carried over.
  TableRules rules = table->rules;
  rules.type = message["tableType"];
  // Without the flag the password is cleared, even if the message brings one.
  rules.password = isOn("passwordFlag") ? message["password"].left(kNameLimit) : QString();
  rules.scene = std::clamp(message["choseBG"].toInt(), 0, 11);
  rules.isFast = isOn("fastFlag");
  rules.lowScore = std::max(0, message["lowScore"].toInt());
  rules.isVip = isOn("vipFlag");
  rules.limitsAddresses = isOn("ipFlag");
  rules.forbidsLastWords = isOn("lastwordsFlag");
  // A limit of 40 becomes 18, and 2 or something that is no number becomes 6.
  rules.maxPlayers = std::clamp(message["maxPlayerCount"].toInt(), 6, GameTable::kSeats);
  QStringList roles;
  // Each number passes through RoleInfo, and what follows the eighteenth role is dropped.
  for (const QString& role : message["userDefinedShenFen"].split(',', Qt::SkipEmptyParts)) {
    if (roles.size() < GameTable::kSeats) roles.append(QString::number(RoleInfo::of(role.toInt()).role));
  }
  rules.ownRoles = roles.join(',');
  // The permission for own roles comes from the table and not from the message, so a client can't
  // grant it to itself.
  if (!rules.isKnownType() || (rules.type == "UserDefined" && !rules.allowsOwnRoles)) {
    return visitor.tell("This table type isn't possible here.", table->id);
  }
  table->changeRules(rules);
}

// A host puts out anybody but a VIP, whom the others must agree to let go.
void kick(Visitor& visitor, const WireMessage& message) {
  GameTable* const table = hostedTable(visitor);
  const int chair = message["kickChairId"].toInt();
  if (!table || chair < 0 || chair >= GameTable::kSeats || chair == table->host) return;
  const Player* const player = table->seats[chair].player;
  if (!player) return;
  if (player->vipLevel == 0) return table->putOut(chair);
  // True means that the question is out, and the votes decide from there.
  if (table->votes.askToPutOut(chair)) return visitor.tell("The others are asked about this VIP.", table->id);
  // With nobody to ask, a VIP of the house goes at once, while a real one stays.
  if (player->isBot) return table->putOut(chair);
  visitor.tell("VIPs only go if others agree, and there is nobody to ask.", table->id);
}

// The VIP is named by user id here, not by chair as in kick().
void agreeToKick(Visitor& visitor, const WireMessage& message) {
  if (visitor.table)
    visitor.table->votes.agreeToPutOut(visitor.table->chairOf(visitor), message["kickUserId"].toInt());
}

void voteForNewHost(Visitor& visitor, const WireMessage& message) {
  if (visitor.table)
    visitor.table->votes.voteForNewHost(visitor.table->chairOf(visitor), message["voteFlag"] == "1");
}

void inviteVips(Visitor& visitor, const WireMessage&) {
  const GameTable* const table = hostedTable(visitor);
  if (!table || !table->rules.isVip) return;
  // The whole server is invited, not just the table. Visitors without an account are skipped
  // before their VIP level is read.
  for (Visitor* const other : visitor.server.visitors()) {
    if (!other->account || other->account->vipLevel == 0 || other == &visitor) continue;
    if (hasBlocked(visitor.server.world, other->account->uid, visitor.account->uid)) continue;
    other->send(
        "VipYaoQingToVipUser",
        {{"tableId", table->id}, {"userId", visitor.account->uid}, {"nickname", visitor.account->nickname}});
  }
}

// The two votes are open to everybody at a table; the other four go through hostedTable().
const GameAnswers kAnswers(GameAnswers::kGame, {{"FangZhuStartGame", startGame},
                                                {"FangZhuSetRoomInfo", changeRules},
                                                {"FangZhuKickUser", kick},
                                                {"KickVipReturn", agreeToKick},
                                                {"PlayerChangeFangZhuVote", voteForNewHost},
                                                {"VipYaoQingGame", inviteVips}});

}  // namespace
