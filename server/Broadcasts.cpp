#include "server/Broadcasts.h"

#include "server/Couples.h"
#include "server/Game.h"
#include "server/Lobby.h"

namespace {

struct Broadcast {
  const char* type;
  QString fields;
  bool isCommon = false;  // comes from the common server
};

const QList<Broadcast>& broadcasts() {
  static const QList<Broadcast> all{
      {"SLaBa", elements({{"c0", "Moon"}, {"c1", "Greta"}, {"c2", "Say hello before you vote. It helps!"}})},
      {"AnnouncementChat",
       elements({{"c0", "Whoever checks in five days in a row gets a gift. See you tomorrow!"}})},
      {"SDaLaBa", elements({{"c0", "Silas"},
                            {"c1", "Silas:Best village on the river. Come and see <3"},
                            {"c2", "MirbKillText"}})},
      {"WheelAllMsg", elements({{"msg", "1_Tilda_50"}}), true},
      {"SLaBa", elements({{"c0", ""}, {"c1", "Piet"}, {"c2", "Who was the doctor? THANK YOU & sorry!"}})},
  };
  return all;
}

// Somebody of the house with a VIP grade, at this table; or none.
const Player* vipAt(const GameTable& table) {
  for (const Seat& seat : table.seats)
    if (seat.player && seat.player->isBot && seat.player->vipLevel > 0) return seat.player;
  return nullptr;
}

// Whoever lives in a running game, or still has last words to write, wants nothing else.
bool isPlaying(const Visitor& visitor) {
  const Game* const game = visitor.table ? visitor.table->game.get() : nullptr;
  const int chair = game ? visitor.table->chairOf(visitor) : -1;
  return game && (game->villagers.isAlive(chair) || game->fates.mayLeaveWords(chair));
}

}  // namespace

void Broadcasts::sendNext() {
  const int next = next_++ % (int(broadcasts().size()) + 2);
  if (next == broadcasts().size()) return inviteVips();
  if (next > broadcasts().size()) return propose();
  const Broadcast& broadcast = broadcasts()[next];
  for (GameServer* const server : world_.gameServers) {
    if (server->isCommon() == broadcast.isCommon) server->sendAll(broadcast.type, broadcast.fields);
  }
}

// Each to one table where he isn't yet, and to none twice.
void Broadcasts::inviteVips() {
  for (GameServer* const server : world_.gameServers) {
    if (server->isCommon()) continue;
    for (Visitor* const visitor : server->visitors()) {
      if (!visitor->account || visitor->account->vipLevel == 0 || isPlaying(*visitor)) continue;
      for (const GameTable* const table : server->lobby()->tables()) {
        const Player* const host = table == visitor->table || table->isMatch() ? nullptr : vipAt(*table);
        if (!host || !invited_.insert({visitor->account->uid, server->id(), table->id}).second) continue;
        visitor->send("VipYaoQingToVipUser",
                      {{"tableId", table->id}, {"userId", host->uid}, {"nickname", host->nickname}});
        break;
      }
    }
  }
}

// To everybody who is single and has refused nobody yet: at his table, or by letter. At a match nobody is to
// learn names.
void Broadcasts::propose() {
  for (GameServer* const server : world_.gameServers) {
    if (server->isCommon()) continue;
    for (Visitor* const visitor : server->visitors()) {
      if (!visitor->account || isPlaying(*visitor)) continue;
      if (visitor->table && visitor->table->isMatch()) continue;
      const int uid = visitor->account->uid;
      if (coupleOf(world_, uid) || wantsNoProposals(world_, uid)) continue;
      const Player* const suitor = visitor->table ? vipAt(*visitor->table) : nullptr;
      if (suitor)
        ::propose(*suitor, *visitor);
      else if (!suitorOf(world_, uid))
        writeLetter(world_, world_.hireBot().uid, uid);
    }
  }
}
