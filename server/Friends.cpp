/*
 * Keeps who follows and who blocks whom, and answers the client's requests to list, add, block,
 * delete and look up players. The lists hang on the World and are filled with some ready
 * acquaintances at the first access through friendsOf. A request that changes them signs the
 * account in, looks for a reason to refuse, notes the old relation, edits the lists and reports
 * both relations. Where people are is worked out from the game servers for each answer, and
 * presence hides it from those whom a player has blocked.
 */
#include "server/Friends.h"

#include <algorithm>

#include "server/Achievements.h"
#include "server/Answers.h"
#include "server/Clans.h"
#include "server/GameTable.h"
#include "server/Lobby.h"
#include "server/Messages.h"
#include "server/Profiles.h"
#include "server/Quests.h"

namespace {

// The client gets these numbers as relation, relationflag, oldRelation and newRelation, so they
// are part of the protocol.
constexpr int kStranger = -1, kFriend = 0, kFollower = 1, kBlocked = 2;

struct Friends {
  // The key is the one who follows or blocks, so finding a player's followers takes a walk over
  // all the lists, as in listFriends. addFriend and block keep a player's two lists disjoint by
  // removing from one what they append to the other.
  std::map<int, QList<int>> follows, blocks;  // in the order of their deeds
  QHash<int, QString> places;                 // of house players who sit at no table
  QSet<int> silent;                           // who take no messages
  bool isReady = false;
};

void fill(World& world, Friends& friends);

Friends& friendsOf(World& world) {
  Friends& friends = world.data<Friends>();
  // The flag is set before fill runs, so a call that comes back here during the filling gets the
  // lists as they are by then and starts no second filling.
  if (!std::exchange(friends.isReady, true)) fill(world, friends);
  return friends;
}

// Seen from uid's side, and the order of the tests decides: a block outranks a follow, and an own
// follow outranks being followed. If 5 follows 7 and nothing else holds, relation(5, 7) is kFriend
// and relation(7, 5) is kFollower. That 7 has blocked 5 doesn't show in relation(5, 7); whoever
// needs that must ask with the two swapped.
int relation(const Friends& friends, int uid, int other) {
  const auto has = [](const std::map<int, QList<int>>& lists, int who, int whom) {
    const auto list = lists.find(who);
    return list != lists.end() && list->second.contains(whom);
  };
  if (has(friends.blocks, uid, other)) return kBlocked;
  if (has(friends.follows, uid, other)) return kFriend;
  return has(friends.follows, other, uid) ? kFollower : kStranger;
}

// "<game type>_<server>_<table>" of everybody who is somewhere.
QHash<int, QString> places(World& world) {
  // Later entries replace earlier ones: first the fixed places of house players, then the tables
  // where bots sit, then the connections of signed-in accounts. Table 5 on server 2 gives
  // "MirbKillText_2_5", and a visitor who is at no table gets table 0.
  QHash<int, QString> places = friendsOf(world).places;
  const auto place = [&](const GameServer& server, int table) {
    return QString("MirbKillText_%1_%2").arg(server.id()).arg(table);
  };
  for (const GameServer* const server : world.gameServers) {
    // The common server has no lobby, so the next line would dereference null.
    if (server->isCommon()) continue;
    for (const GameTable* const table : server->lobby()->tables())
      for (const Seat& seat : table->seats)
        if (seat.player && seat.player->isBot) places[seat.player->uid] = place(*server, table->id);
    for (const Visitor* const visitor : server->visitors())
      if (visitor->account)
        places[visitor->account->uid] = place(*server, visitor->table ? visitor->table->id : 0);
  }
  return places;
}

// Those of the house may be at their clan, which is no place to follow them to.
bool isAtClan(World& world, int uid) {
  // The player of this uid must exist. For anybody but a bot the clan stays null and the answer is
  // false.
  const Clan* const clan = world.player(uid)->isBot ? clanOf(world, uid) : nullptr;
  return clan && clan->members.at(uid).minutesAway == 0;
}

// The blocks are asked from the side of uid, who is looked at, not of the viewer. An unknown
// viewer gets the same empty answer as a blocked one. The caller passes the places in, so that a
// long list needs them gathered just once.
Presence presence(World& world, const QHash<int, QString>& places, int viewer, int uid) {
  if (!world.player(viewer) || relation(friendsOf(world), uid, viewer) == kBlocked) return {};
  const QString place = places.value(uid);
  // Somebody can be online with an empty place, for instance a bot who is at his clan.
  return {place, !place.isEmpty() || !world.connections(uid).isEmpty() || isAtClan(world, uid)};
}

QString record(World& world, int uid, const Player& other, const QHash<int, QString>& places) {
  const auto [place, isOnline] = presence(world, places, uid, other.uid);
  return element("onefriend", elements({{"uid", other.uid},
                                        {"name", other.nickname},
                                        {"portrait", other.sex},
                                        {"relation", relation(friendsOf(world), uid, other.uid)},
                                        {"newmsg", 0},
                                        {"userInfo", place},
                                        {"online", int(isOnline)}}));
}

// The caller names the field that carries the 0, because adding and blocking report in "flg" but
// deleting reports in "res".
WebAnswer refused(const char* result) {
  return element("r", elements({{result, 0}, {"message", kWrongPassword}}));
}

WebAnswer listFriends(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return element("r", {});
  Friends& friends = friendsOf(world);
  QList<int> known = friends.follows[account->uid] + friends.blocks[account->uid];
  // Followers come last, in the order of their uids. Those whom the account follows or blocks
  // itself are in the list already and must not appear twice.
  for (const auto& [uid, followed] : friends.follows)
    if (followed.contains(account->uid) && !known.contains(uid)) known.append(uid);
  const QHash<int, QString> where = places(world);
  QString records, pictures;
  for (const int uid : known) {
    const Player& player = *world.player(uid);
    records += record(world, account->uid, player, where);
    pictures += friendPicture(world, player);
  }
  return element("r", elements({{"userPic", portraitOf(world, *account)}}) + element("allfriend", records) +
                          element("allfriendpic", pictures));
}

// Must run after the lists have changed: record reads the new relation from them, while the old
// one survives only in the parameter before.
WebAnswer changed(World& world, const Account& account, const Player& other, int before,
                  const QString& message, const QString& rewards = {}) {
  return element("r", elements({{"flg", 1},
                                {"message", message},
                                {"oldRalation", before},
                                {"userPic", portraitOf(world, other)}}) +
                          record(world, account.uid, other, places(world)) + rewards);
}

WebAnswer addFriend(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return refused("flg");
  Friends& friends = friendsOf(world);
  const Player* const other = world.playerOfNickname(request["c"]);
  // This reference stays valid while other lists are created or edited, since a std::map doesn't
  // move its entries. It also makes an empty list for an account that has followed nobody yet.
  QList<int>& followed = friends.follows[account->uid];
  // A missing player has to be ruled out first, because the later tests dereference other. With a
  // limit of 3, the third follow still passes and the fourth is refused.
  const QString trouble = !other                          ? "There is no player of this name."
                          : other == account              ? "Can't add your own!"
                          : followed.contains(other->uid) ? "You follow this player already."
                          : followed.size() >= world.setting("mostFriends").toInt()
                              ? "Your friend list is full."
                              : "";
  if (!trouble.isEmpty()) return element("r", elements({{"flg", 0}, {"message", trouble}}));
  // Taken before the edits below, which would otherwise turn the old relation into the new one.
  const int before = relation(friends, account->uid, other->uid);
  // Following lifts a block; left in place, it would still win in relation and the new follow
  // would not show.
  friends.blocks[account->uid].removeAll(other->uid);
  followed.append(other->uid);
  reach(world, *account, Merit::Friends, int(followed.size()));
  return changed(world, *account, *other, before, "You now follow " + other->nickname + ".",
                 elements({{"completeNewAchievement", newAchievements(world, *account)},
                           {"completeNewTask", countDeed(world, *account, Deed::FindFriend)}}));
}

WebAnswer block(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return refused("flg");
  Friends& friends = friendsOf(world);
  const Player* const other = world.playerOfNickname(request["c"]);
  const QString trouble = !other             ? "There is no player of this name."
                          : other == account ? "Can't put yourself to block list!"
                          : friends.blocks[account->uid].contains(other->uid) ? "You've blocked him/her."
                                                                              : "";
  if (!trouble.isEmpty()) return element("r", elements({{"flg", 0}, {"message", trouble}}));
  const int before = relation(friends, account->uid, other->uid);
  // Only the account's own follow ends. If the other one follows back, that entry stays and shows
  // again as kFollower once the block is lifted.
  friends.follows[account->uid].removeAll(other->uid);
  friends.blocks[account->uid].append(other->uid);
  return changed(world, *account, *other, before, other->nickname + " is blocked.");
}

// A follower is sent away; a friend or a blocked player who follows back stays a follower.
WebAnswer deleteFriend(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return refused("res");
  Friends& friends = friendsOf(world);
  // Here "c" is a uid, unlike in addFriend and block, where it is a nickname.
  const int uid = account->uid, other = request["c"].toInt(), before = relation(friends, uid, other);
  if (before == kStranger) return element("r", elements({{"res", 0}, {"message", "He/She is a stranger."}}));
  friends.follows[uid].removeAll(other);
  friends.blocks[uid].removeAll(other);
  // Two players who follow each other part in two steps. The first deletion removes the account's
  // follow and leaves kFollower; the second finds kFollower, removes the other's follow and leaves
  // kStranger.
  if (before == kFollower) friends.follows[other].removeAll(uid);
  const int after = relation(friends, uid, other);
  // The talk is kept as long as any tie is left, so the first of those two steps doesn't lose it.
  if (after == kStranger) throwAwayTalk(world, uid, other);
  return element("r", elements({{"res", 1},
                                {"message", "Done."},
                                {"fuid", other},
                                {"oldRelation", before},
                                {"newRelation", after}}));
}

WebAnswer search(World& world, const WebRequest& request) {
  const Player* const player = world.playerOfNickname(request["b"]);
  if (!player) return element("r", elements({{"res", 0}, {"message", "There is no player of this name."}}));
  // "a" is the uid of the one who searches. If the found player has blocked him, place is empty
  // and online is 0, but relationflag doesn't reveal the block.
  const auto [place, isOnline] = presence(world, places(world), request["a"].toInt(), player->uid);
  return element("r",
                 elements({{"res", 1},
                           {"message", ""},
                           {"uid", player->uid},
                           {"nickname", player->nickname},
                           {"userPic", portraitOf(world, *player)},
                           {"sex", player->sex},
                           {"charm", player->charm},
                           {"known", player->fame},
                           {"score", player->score},
                           {"relationflag", relation(friendsOf(world), request["a"].toInt(), player->uid)},
                           {"locate", place},
                           {"online", int(isOnline)}}));
}

// Lena has known some people for a while: at tables, in a lobby, on no server, in another game.
void fill(World& world, Friends& friends) {
  const int lena = world.account("lena")->uid, victor = world.account("victor")->uid;
  const auto hire = [&](const char* nickname, int sex, const char* place) -> Player& {
    Player& player = world.createBot(sex);
    // If the name is taken, the bot keeps the one that it was created with, so that a search by
    // nickname still finds a single player.
    if (!world.playerOfNickname(nickname)) player.nickname = nickname;
    if (*place) friends.places[player.uid] = place;
    return player;
  };
  Player& mira = hire("Mira", 1, "MirbKillText_1_0");
  Player& tom = hire("Old Tom", 0, "");
  Player& rosalie = hire("Rosalie", 1, "OtherVillage_3_12");
  Player& hermit = hire("Hermit", 0, "MirbKillText_null_0");
  Player& kai = hire("Kai", 0, "");
  Player& pest = hire("Pest", 0, "");
  hermit.hasPortrait = false;
  friends.silent.insert(hermit.uid);

  // Together these lines give lena one of each relation: she follows tom, mira follows her back,
  // kai only follows her, and pest is blocked. The assignments replace whole lists, so they must
  // come before the loop that appends to them.
  friends.follows[lena] = {tom.uid, victor, mira.uid, rosalie.uid, hermit.uid};
  friends.follows[victor] = {lena};
  friends.follows[mira.uid] = friends.follows[kai.uid] = {lena};
  friends.blocks[lena] = {pest.uid};
  int met = 0;
  for (const GameServer* const server : world.gameServers) {
    if (server->isCommon()) continue;
    for (const GameTable* const table : server->lobby()->tables()) {
      const auto seat = std::ranges::find_if(
          table->seats, [](const Seat& seat) { return seat.player && seat.player->isBot; });
      // Tables without a bot are skipped before met is raised. Of the others the 1st, 10th, 19th
      // and so on are taken.
      if (seat == table->seats.end() || ++met % 9 != 1) continue;
      // An odd met lets lena follow the bot, an even one lets the bot follow her: at 1 and 19 she
      // follows, at 10 and 28 she is followed.
      friends.follows[met % 2 ? lena : seat->player->uid].append(met % 2 ? seat->player->uid : lena);
    }
  }
  recallTalks(world, mira, tom, kai);
}

// The handlers are local to this namespace and named nowhere else, so a new request needs its row
// here.
const WebAnswers kWebAnswers{
    {"/web/MirbKillGame/GetMirbAllMyFriend.do", listFriends},
    {"/web/MirbKillGame/AddMirbFriend.do", addFriend},
    {"/web/MirbKillGame/PutMirbFriendInBlacklist.do", block},
    {"/web/MirbKillGame/DeleteMirbFriend.do", deleteFriend},
    {"/web/MirbKillGame/GetMirbSearchFriendInfo.do", search},
};

}  // namespace

// The moment of the first call matters, because fill picks its acquaintances among the bots who
// are seated by then and runs just once.
void meetFriends(World& world) { friendsOf(world); }

// Looks with find, so that asking about somebody without a list doesn't create one. The caller
// gets a list of his own, which later changes don't touch.
QList<int> followedBy(World& world, int uid) {
  const auto found = friendsOf(world).follows.find(uid);
  return found == friendsOf(world).follows.end() ? QList<int>() : found->second;
}

bool hasBlocked(World& world, int uid, int other) {
  return relation(friendsOf(world), uid, other) == kBlocked;
}

bool takesMessages(World& world, int uid) { return !friendsOf(world).silent.contains(uid); }

// Gathers the places of everybody for a single answer; for many players at once, call places once
// and then presence, as listFriends does.
Presence presenceOf(World& world, int viewer, int uid) { return presence(world, places(world), viewer, uid); }

QString friendPicture(const World& world, const Player& player) {
  return element("friendpic", elements({{"fuid", player.uid}, {"userpic", portraitOf(world, player)}}));
}

// Makes none of the checks of addFriend. The pair should be new and unblocked, since a block would
// hide the follow.
void follow(World& world, int uid, int other) { friendsOf(world).follows[uid].append(other); }
