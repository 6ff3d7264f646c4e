#include "server/Broadcasts.h"

#include "server/Chance.h"
#include "server/Couples.h"
#include "server/Friends.h"
#include "server/Game.h"
#include "server/Lobby.h"
#include "server/Profiles.h"
#include "server/Rows.h"
#include "server/Talk.h"

namespace {

const char* const kAnnouncements[] = {
    "Whoever checks in five days in a row gets a gift. See you tomorrow!",
    "The wheel turns, the eggs hatch, the auction is open. Have a look at what there is to discover!",
    "Be kind to each other, also to those whom you vote out."};

constexpr int kSteps = 7;  // of a round

// Whoever sits at a table, or a well-known name in a world where nobody does.
const Player& someone(World& world) {
  QList<Player*> seated;
  for (const GameServer* const server : world.gameServers) {
    if (server->isCommon()) continue;
    for (const GameTable* const table : server->lobby()->tables())
      for (const Seat& seat : table->seats)
        if (seat.player && seat.player->isBot) seated += seat.player;
  }
  return *pick(seated.isEmpty() ? residents(world, 60) : seated);
}

// Somebody of the house with a VIP grade, at this table, whom this player hasn't blocked; or none.
const Player* vipAt(const GameTable& table, int uid) {
  for (const Seat& seat : table.seats)
    if (seat.player && seat.player->isBot && seat.player->vipLevel > 0 &&
        !hasBlocked(table.server.world, uid, seat.player->uid))
      return seat.player;
  return nullptr;
}

// VIP days are won by those who show a VIP grade, diamonds by others.
QString prize(World& world) {
  const char* const kPrizes[][2] = {{"1_%1_10", "1_%1_50"}, {"2_%1_7", "2_%1_30"}};
  const Player& winner = someone(world);
  return QString(pick(kPrizes[winner.vipLevel > 0])).arg(winner.nickname);
}

// Whoever has a seat in a running game wants nothing else, dead or alive.
bool isPlaying(const Visitor& visitor) {
  const int chair = visitor.table && visitor.table->game ? visitor.table->chairOf(visitor) : -1;
  return chair >= 0 && visitor.table->seats[chair].plays;
}

}  // namespace

void Broadcasts::sendNext() {
  const int step = next_++ % kSteps;
  const Player& player = someone(world_);
  const auto tell = [this](const char* type, std::initializer_list<WireField> fields, bool isCommon = false) {
    for (GameServer* const server : world_.gameServers)
      if (server->isCommon() == isCommon) server->sendAll(type, fields);
  };
  const auto newCall = [this] {
    return freshOne(Rows::of("talk").with("situation", {"loudspeaker"}), said_);
  };
  switch (step) {
    case 0:
    case 4: return tell("SLaBa", {{"c0", player.clan}, {"c1", player.nickname}, {"c2", newCall()}});
    case 1:
      return tell("AnnouncementChat", {{"c0", kAnnouncements[next_ / kSteps % std::size(kAnnouncements)]}});
    case 2:
      return tell(
          "SDaLaBa",
          {{"c0", player.nickname}, {"c1", player.nickname + ':' + newCall()}, {"c2", "MirbKillText"}});
    case 3:
      if (world_.clock.now() < nextPrize_) return;
      nextPrize_ = world_.clock.now() + kPrizePause;
      return tell("WheelAllMsg", {{"msg", prize(world_)}}, true);
    case 5: return inviteVips();
    default: return propose();
  }
}

// Each to one table where he isn't yet, and to none twice.
void Broadcasts::inviteVips() {
  for (GameServer* const server : world_.gameServers) {
    if (server->isCommon()) continue;
    for (Visitor* const visitor : server->visitors()) {
      if (!visitor->account || visitor->account->vipLevel == 0 || isPlaying(*visitor)) continue;
      for (const GameTable* const table : server->lobby()->tables()) {
        if (table == visitor->table || table->isMatch()) continue;
        const Player* const host = vipAt(*table, visitor->account->uid);
        if (!host || !invited_.insert({visitor->account->uid, server->id(), table->id}).second) continue;
        visitor->send("VipYaoQingToVipUser",
                      {{"tableId", table->id}, {"userId", host->uid}, {"nickname", host->nickname}});
        break;
      }
    }
  }
}

// To each single once, at his table or by letter, and by nobody twice. At a match nobody is to learn names.
void Broadcasts::propose() {
  for (GameServer* const server : world_.gameServers) {
    if (server->isCommon()) continue;
    for (Visitor* const visitor : server->visitors()) {
      if (!visitor->account || isPlaying(*visitor)) continue;
      if (visitor->table && visitor->table->isMatch()) continue;
      const int uid = visitor->account->uid;
      if (coupleOf(world_, uid) || !wooed_.insert(uid).second) continue;
      const Player* const suitor = visitor->table ? vipAt(*visitor->table, uid) : nullptr;
      if (suitor && !coupleOf(world_, suitor->uid) && wooed_.insert(suitor->uid).second)
        ::propose(*suitor, *visitor);
      else if (!suitorOf(world_, uid))
        writeLetter(world_, world_.createBot().uid, uid);
    }
  }
}
