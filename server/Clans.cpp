/*
 * Keeps a world's clans with their members, funds and applications, and where in the clan each
 * member is. The functions reach them through clansOf, which brings the first clans and starts the
 * timer when first called. A clan begins in foundClan with days left; joinClan completes it once
 * it has enough founders, while the timer counts the days down and gives it up when they run out.
 * Places are kept apart from the members, so moving, leaving and disconnecting each have to clear
 * the old place and room before the lobby is told the new counts.
 */
#include "server/Clans.h"

#include <QDateTime>
#include <algorithm>

#include "server/Achievements.h"
#include "server/ClanRooms.h"
#include "server/FirstClans.h"
#include "server/Mails.h"

namespace {

// Milliseconds between two visits of founders, and how many visits take a day off: every fourth,
// so a day passes in four minutes.
constexpr int kFounderEvery = 60000, kFoundersADay = 4;  // so long as some come
constexpr int kTimeToAnswer = 15000;                     // of clans that answer later

// Declared early because the timer in Clans calls it, while its body needs Clans to be complete.
void foundersCome(World& world);

struct Clans {
  explicit Clans(World& world) : founders(world, [&world] { foundersCome(world); }) {}

  // A map keeps references to a clan valid while others come and go.
  std::map<int, Clan> all;
  // Whoever is missing here is Outside, the enum's zero that value() and take() then return.
  QHash<int, ClanPlace> places;         // of who is in one
  QSet<std::pair<int, int>> decisions;  // that the common server hasn't heard of: whose, on whom
  bool areThere = false;
  int lastId = 0, ticks = 0;
  QDate today;  // when founders last came
  WorldTimer founders;
};

// The players among its founders have lost what they paid. The house's own try again.
void giveUpFounding(World& world, Clans& clans, int id) {
  Clan& clan = clans.all.at(id);
  std::vector<int> players;
  // Gathered first, since erasing while walking through the members would break the loop. Whoever
  // has no account stays.
  for (const auto& [uid, member] : clan.members)
    if (world.accountOf(uid)) players.push_back(uid);
  for (const int uid : players) {
    clan.members.erase(uid);
    sendMail(world, *world.accountOf(uid),
             {.sender = "Village",
              .title = "No clan",
              .text = QString("Too few founders have come for \"%1\". It is not founded.").arg(clan.name)});
    renewCommonConnection(world, uid);
  }
  clan.daysToFound = terms::DAYS_TO_FOUND;
  clan.created = clanTime();
  // If a player was the leader, the clan goes too, and the reference to it with it, so nothing may
  // use it below. Under a leader of the house it starts again with all its days.
  if (!clan.leader()) clans.all.erase(id);
}

// Once a minute somebody joins each clan in founding that anybody wants to join, and the days go by.
void foundersCome(World& world) {
  Clans& clans = world.data<Clans>();
  // Puts in the new date and counts from the old one: 0 on the same day, 1 after midnight.
  const qint64 moved = std::exchange(clans.today, world.today()).daysTo(world.today());
  // A clock set back takes no days off, and a long gap no more than a whole founding. Tick 8, if
  // it is the first after midnight, takes 1 + 1 = 2 days.
  const int days =
      int(std::clamp<qint64>(moved, 0, terms::DAYS_TO_FOUND)) + (++clans.ticks % kFoundersADay == 0);
  // Only noted in the loop, because giving up may erase the clan from the map being walked
  // through.
  std::vector<int> failed;
  for (auto& [id, clan] : clans.all) {
    if (!clan.daysToFound) continue;
    if (clan.findsFounders) joinClan(world, clan, world.createBot().uid);
    // The newcomer may just have completed it. Without this second look its 0 days would count as
    // run out, and a standing clan would be given up.
    if (!clan.daysToFound) continue;
    clan.daysToFound -= days;
    if (clan.daysToFound <= 0) failed.push_back(id);
  }
  for (const int id : failed) giveUpFounding(world, clans, id);
}

Clans& clansOf(World& world) {
  Clans& clans = world.data<Clans>();
  // The flag is raised before the first clans come, so that a call back into this function from
  // there does not start over.
  if (!std::exchange(clans.areThere, true)) {
    bringFirstClans(world);
    clans.today = world.today();
    clans.founders.every(kFounderEvery);
  }
  return clans;
}

Clan* find(World& world, int uid, bool isFounding) {
  for (auto& [id, clan] : clansOf(world).all)
    if (bool(clan.daysToFound) == isFounding && clan.members.contains(uid)) return &clan;
  return nullptr;
}

}  // namespace

// Counts what is there at this moment, so call it after places and rooms have changed. Only
// visitors in the lobby are told.
void tellClanCounts(World& world, const Clan& clan) {
  const auto count = [&](ClanPlace place) {
    return int(visitorsInClan(world, clan, place).size()) + houseInClanRoom(world, clan, place);
  };
  for (Visitor* const visitor : visitorsInClan(world, clan, ClanLobby))
    visitor->send("FamilyLobbyInfo", {{"restRoomUserCount", count(RestRoom)},
                                      {"leaderRoomUserCount", count(LeaderRoom)},
                                      {"goldRoomUserCount", count(ClanBank)}});
}

QString clanTime(int daysAgo) { return writtenTime(QDateTime::currentDateTime().addDays(-daysAgo)); }

// 0 when nobody leads, by which giveUpFounding and leaveClan notice that a founding has lost its
// leader.
int Clan::leader() const {
  const auto found = std::ranges::find_if(
      members, [](const auto& member) { return member.second.position == ClanMember::Leader; });
  return found == members.end() ? 0 : found->first;
}

// Grade 3 with two members of 40 and 25 charm makes 300 + 65 = 365.
int Clan::strength() const {
  int strength = grade * 100;
  for (const auto& [uid, member] : members) strength += member.charm;
  return strength;
}

bool Clan::hasApplication(int uid) const {
  return std::ranges::find(applications, uid, &std::pair<int, QString>::first) != applications.end();
}

std::map<int, Clan>& allClans(World& world) { return clansOf(world).all; }

Clan* clanOf(World& world, int uid) { return find(world, uid, false); }

Clan* foundingOf(World& world, int uid) { return find(world, uid, true); }

Clan* clanOfId(World& world, int id) {
  const auto found = allClans(world).find(id);
  return found == allClans(world).end() ? nullptr : &found->second;
}

std::vector<const Clan*> clanRanking(World& world) {
  std::vector<const Clan*> clans;
  for (const auto& [id, clan] : allClans(world))
    if (!clan.daysToFound) clans.push_back(&clan);
  // Stable, so that clans of equal strength stay in the order of their ids.
  std::ranges::stable_sort(clans, std::greater(), &Clan::strength);
  return clans;
}

// Compares addresses, so it needs the clan from the map, not a copy. One in founding isn't ranked
// and gets the number after the last: 13 beside 12 standing clans.
int clanRank(World& world, const Clan& clan) {
  const std::vector<const Clan*> all = clanRanking(world);
  return int(std::ranges::find(all, &clan) - all.begin()) + 1;
}

void joinClan(World& world, Clan& clan, int uid) {
  enterClan(world, clan, uid);
  // Takes back his applications everywhere, so that another clan's waiting answer finds nothing
  // left to accept.
  withdrawFromClans(world, uid);
  tellAchievements(world, uid);
  if (!clan.daysToFound) return sayInClan(world, clan, world.player(uid)->nickname + " has joined the clan.");
  if (int(clan.members.size()) < terms::FOUNDERS) return;
  completeClan(world, clan);
  for (const auto& [founder, member] : clan.members) renewCommonConnection(world, founder);
}

Clan& newClan(World& world, const QString& name, const QString& tag, int age) {
  Clans& clans = clansOf(world);
  // Ids start at 1 and only go up, so a late timer can't meet a new clan under an old id.
  Clan& clan = clans.all[++clans.lastId];
  clan.id = clans.lastId;
  clan.name = name;
  clan.tag = tag;
  clan.created = clanTime(age);
  return clan;
}

// Somebody who is already in keeps his charm and donations and only changes position. Founders get
// no tag here; completeClan hands it out.
ClanMember& enterClan(World& world, Clan& clan, int uid, int position) {
  ClanMember& member = clan.members[uid];
  member.position = position;
  if (!clan.daysToFound) world.player(uid)->clan = clan.tag;
  return member;
}

void foundClan(World& world, int leader, const QString& name, const QString& tag, const QString& recruiting,
               const QString& introduction) {
  Clan& clan = newClan(world, name, tag);
  clan.recruiting = recruiting;
  clan.introduction = clan.notice = introduction;
  // Has to come before enterClan, which would otherwise give the leader the tag at once.
  clan.daysToFound = terms::DAYS_TO_FOUND;
  enterClan(world, clan, leader, ClanMember::Leader);
}

// Needs a leader among the members, since his player is used without a check. The days go to 0
// first, so that clanOf already finds the clan while achievements are told.
void completeClan(World& world, Clan& clan) {
  clan.daysToFound = 0;
  reach(world, *world.player(clan.leader()), Merit::LeadsClan, 1);
  for (const auto& [founder, member] : clan.members) {
    world.player(founder)->clan = clan.tag;
    tellAchievements(world, founder);
  }
}

void leaveClan(World& world, int uid) {
  std::map<int, Clan>& clans = allClans(world);
  for (auto& [id, clan] : clans) {
    if (!clan.members.contains(uid)) continue;
    const ClanPlace place = clansOf(world).places.take(uid);
    if (place == RestRoom || place == LeaderRoom) leaveClanRoom(world, clan, uid, place);
    clan.members.erase(uid);
    world.player(uid)->clan.clear();
    tellClanCounts(world, clan);
    // A founding ends without its leader, while a standing clan lasts until its last member goes.
    // Erasing within the loop works because the return follows at once.
    if (clan.members.empty() || (clan.daysToFound && !clan.leader())) clans.erase(id);
    return;
  }
}

void applyToClan(World& world, Clan& clan, int uid, const QString& words) {
  clan.applications.emplace_back(uid, words);
  if (clan.answer != Clan::Later) return;
  // Holds the id instead of the clan, which may be gone when the 15 seconds are over.
  WorldTimer::later(world, kTimeToAnswer, &clansOf(world).founders, [&world, id = clan.id, uid] {
    const auto clan = allClans(world).find(id);
    if (clan == allClans(world).end()) return;
    // He may have withdrawn or joined elsewhere. With applications at two such clans, the first
    // timer lets him in and clears both, and the second ends here.
    if (!clan->second.hasApplication(uid)) return;
    joinClan(world, clan->second, uid);
    renewCommonConnection(world, uid);
  });
}

bool withdrawFromClans(World& world, int uid) {
  qsizetype count = 0;
  for (auto& [id, clan] : allClans(world))
    count +=
        std::erase_if(clan.applications, [uid](const auto& application) { return application.first == uid; });
  return count > 0;
}

void setClanTag(World& world, Clan& clan, const QString& tag) {
  clan.tag = tag;
  for (const auto& [uid, member] : clan.members) world.player(uid)->clan = tag;
}

bool spendOfClan(Clan& clan, const QString& purpose, int diamonds, int gold) {
  // Both funds are checked before either is touched, so a refusal changes nothing.
  if (clan.diamonds < diamonds || clan.gold < gold) return false;
  clan.diamonds -= diamonds;
  clan.gold -= gold;
  clan.expenses.insert(clan.expenses.begin(),
                       {.purpose = purpose, .time = clanTime(), .diamonds = diamonds, .gold = gold});
  return true;
}

ClanPlace placeInClan(World& world, int uid) { return clansOf(world).places.value(uid); }

// Looks at connections to the common server only, so members without one are left out. Outside as
// the place means no filter, not those who are outside.
QList<Visitor*> visitorsInClan(World& world, const Clan& clan, ClanPlace place) {
  QList<Visitor*> visitors;
  for (const GameServer* const server : world.gameServers)
    for (Visitor* const visitor : server->visitors())
      if (server->isCommon() && visitor->account && clan.members.contains(visitor->account->uid) &&
          (place == Outside || placeInClan(world, visitor->account->uid) == place))
        visitors.append(visitor);
  return visitors;
}

void moveInClan(Visitor& visitor, Clan& clan, ClanPlace place) {
  World& world = visitor.server.world;
  const int uid = visitor.account->uid;
  const ClanPlace old = placeInClan(world, uid);
  // The old room is left while the old place still stands. The new one is entered after the client
  // knows its location, and the counts come last to include both.
  if (old == RestRoom || old == LeaderRoom) leaveClanRoom(world, clan, uid, old);
  clansOf(world).places[uid] = place;
  visitor.send("MyLocationInfo",
               {{"familyId", clan.id}, {"location", int(place)}, {"oldLocation", int(old)}});
  if (place == RestRoom || place == LeaderRoom) enterClanRoom(visitor, clan, place);
  tellClanCounts(world, clan);
}

void leaveLeaderRoom(World& world, Clan& clan, int uid) {
  for (Visitor* const visitor : visitorsInClan(world, clan, LeaderRoom))
    if (visitor->account->uid == uid) return moveInClan(*visitor, clan, ClanLobby);
  leaveClanRoom(world, clan, uid, LeaderRoom);  // one of the house
  tellClanCounts(world, clan);
}

void disconnectedFromClan(Visitor& visitor) {
  World& world = visitor.server.world;
  Clans& clans = world.data<Clans>();  // nobody is anywhere before they exist
  const int uid = visitor.account ? visitor.account->uid : 0;
  // Taking the place out first keeps him from being counted below. A visitor who never signed in
  // has uid 0 and ends up Outside.
  const ClanPlace place = clans.places.take(uid);
  Clan* const clan = place == Outside ? nullptr : clanOf(world, uid);
  if (!clan) return;
  if (place == RestRoom || place == LeaderRoom) leaveClanRoom(world, *clan, uid, place);
  tellClanCounts(world, *clan);
}

void decideOn(World& world, int uid, int other) { clansOf(world).decisions.insert({uid, other}); }

// About himself a player may always tell. After decideOn(5, 9), player 5 may tell of 9 once,
// because the check uses the decision up.
bool mayTellOf(const Visitor& visitor, int uid) {
  const int own = visitor.account->uid;
  return own == uid || clansOf(visitor.server.world).decisions.remove({own, uid});
}

// Sends game connections the same message that signInToGame uses to point a client to the common
// server.
void renewCommonConnection(World& world, int uid) {
  for (Visitor* const visitor : world.connections(uid, World::InGames))
    visitor->send("CommonServerId", {{"commonServerId", 1}});
}

void sayInClan(World& world, const Clan& clan, const QString& notice) {
  for (Visitor* const visitor : visitorsInClan(world, clan))
    visitor->send("FamilyChatInfo", {{"familyId", clan.id},
                                     {"nickname", ""},
                                     {"content", notice},
                                     {"type", 1},
                                     {"vipLevel", 0},
                                     {"messType", 1}});
}
