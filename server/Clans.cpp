#include "server/Clans.h"

#include <QDateTime>
#include <QTimer>
#include <algorithm>

#include "server/ClanRooms.h"
#include "server/Mails.h"

namespace {

constexpr int kDaysToFound = 7;                          // as the client tells its player
constexpr int kFounderEvery = 60000, kFoundersADay = 4;  // so long as some come
constexpr int kTimeToAnswer = 15000;                     // of clans that answer later

// The house's clans. The first four are those of the players at the tables.
struct HouseClan {
  const char *name, *tag;
  int members, grade, lowScore, recruitLevel;
  Clan::Answer answer;
  const char* recruiting;
};
const HouseClan kHouseClans[] = {
    {"House of the Moon", "Moon", 12, 4, 0, 2, Clan::AtOnce, "Everybody is welcome"},
    {"House of the Owls", "Owls", 9, 3, 0, 1, Clan::Later, "Up all night? Join!"},
    {"House of the Lantern", "Lantern", 14, 5, 500, 1, Clan::Later, "We keep the light on"},
    {"House of the Mill", "Mill", 7, 2, 0, 0, Clan::Never, "The miller is deaf"},
    {"The Whole Village", "All", 196, 16, 0, 2, Clan::AtOnce, "Two hundred at last"},
    {"Old Wolves", "Wolf", 50, 1, 0, 1, Clan::AtOnce, "Full, but ask again"},
    {"Sharp Eyes", "Eyes", 8, 2, 5000, 1, Clan::Later, "5000 points and up"},
    {"The Silent Majority", "Hush", 6, 1, 0, 0, Clan::Later, "..."},
    {"Baker's Dozen", "Bake", 13, 1, 0, 0, Clan::AtOnce, "Fresh bread at six"},
    {"The Night Shift", "Late", 5, 1, 0, 0, Clan::Later, "We sleep by day"},
    {"Doctors Only", "Heal", 7, 2, 1000, 0, Clan::Later, "Bring bandages"},
    {"The Last Word", "Last", 6, 1, 0, 0, Clan::Never, "Famous last words"},
    {"Cat People", "Cats", 11, 1, 0, 0, Clan::AtOnce, "Dogs may apply too"},
    {"The Innocent", "Pure", 5, 1, 0, 0, Clan::AtOnce, "It was not us"},
    {"Crossroads Inn", "Inn", 8, 1, 200, 0, Clan::Later, "Soup is on us"},
    {"Thirteen Steps", "13", 4, 1, 0, 0, Clan::Later, "Mind the last one"},
    {"The Long Table", "Long", 9, 2, 0, 0, Clan::AtOnce, "Eighteen chairs"},
    {"Fog Walkers", "Fog", 6, 1, 300, 0, Clan::Later, "You will not see us"},
    {"Honest Liars", "Lies", 7, 1, 0, 0, Clan::AtOnce, "Trust us"},
    {"Rosalie's Garden", "Rose", 5, 1, 0, 0, Clan::Later, "Flowers every day"},
    {"Wardrobe", "Hats", 6, 1, 0, 0, Clan::AtOnce, "Dress for dinner"},
    {"The Second Vote", "Vote", 5, 1, 800, 0, Clan::Later, "Think twice"},
    {"Mountain Choir", "Sing", 8, 1, 0, 0, Clan::Later, "Basses wanted"},
    {"Under the Bridge", "Brdg", 4, 1, 0, 0, Clan::Never, "No trolls"},
    {"Early Birds", "Bird", 6, 1, 0, 0, Clan::AtOnce, "Five in the morning"},
    {"月光下的村庄", "月光", 5, 1, 0, 0, Clan::Later, "一起看月亮"},
    {"Seven Sleepers", "Zzz", 7, 1, 0, 0, Clan::Later, "Do not disturb"},
};
const char* const kHouseFoundings[][2] = {{"The Last Two", "Duo"},     {"Paper Lanterns", "Papr"},
                                          {"The Quiet Corner", "Shh"}, {"The Broken Bell", "Bell"},
                                          {"Candle Makers", "Wax"},    {"First Snow", "Snow"},
                                          {"Knights of Soup", "Soup"}, {"The Old Ferry", "Boat"},
                                          {"A Quarter Past", "1215"},  {"Lost and Found", "Lost"}};

const char* const kNotice =
    "We meet at the mill when the moon is up. Bring a lantern, bring a friend, and never vote before you "
    "have "
    "listened.";

struct Clans {
  std::map<int, Clan> all;
  QHash<int, ClanPlace> places;  // of who is in one
  int lastId = 0, ticks = 0;
  QDate today;  // when founders last came
  QTimer founders;

  Clan& make(const QString& name, const QString& tag, int age) {
    Clan& clan = all[++lastId];
    clan.id = lastId;
    clan.name = name;
    clan.tag = tag;
    clan.created = clanTime(age);
    clan.introduction = clan.notice = kNotice;
    return clan;
  }
};

void enter(World& world, Clan& clan, int uid, int position = ClanMember::Plain) {
  clan.members[uid].position = position;
  if (!clan.daysToFound) world.player(uid)->clan = clan.tag;
}

// The players among its founders have lost what they paid. The house's own try again.
void giveUpFounding(World& world, Clans& clans, int id) {
  Clan& clan = clans.all.at(id);
  std::vector<int> players;
  for (const auto& [uid, member] : clan.members)
    if (!world.player(uid)->isBot) players.push_back(uid);
  for (const int uid : players) {
    clan.members.erase(uid);
    sendMail(world, static_cast<const Account&>(*world.player(uid)),
             {.sender = "Village",
              .title = "No clan",
              .text = QString("Too few founders have come for \"%1\". It is not founded.").arg(clan.name)});
    renewCommonConnection(world, uid);
  }
  clan.daysToFound = kDaysToFound;
  clan.created = clanTime();
  if (!clan.leader()) clans.all.erase(id);
}

// Once a minute somebody joins each clan in founding that anybody wants to join, and the days go by.
void foundersCome(World& world) {
  Clans& clans = world.data<Clans>();
  const qint64 moved = std::exchange(clans.today, world.today()).daysTo(world.today());
  const int days = int(std::clamp<qint64>(moved, 0, kDaysToFound)) + (++clans.ticks % kFoundersADay == 0);
  std::vector<int> failed;
  for (auto& [id, clan] : clans.all) {
    if (!clan.daysToFound) continue;
    if (clan.findsFounders) joinClan(world, clan, world.hireBot().uid);
    if (!clan.daysToFound) continue;
    clan.daysToFound -= days;
    if (clan.daysToFound <= 0) failed.push_back(id);
  }
  for (const int id : failed) giveUpFounding(world, clans, id);
  clans.founders.start(world.time(kFounderEvery));
}

void fill(World& world, Clans& clans) {
  int age = 700;
  for (const HouseClan& house : kHouseClans) {
    Clan& clan = clans.make(house.name, house.tag, age -= 20);
    clan.grade = house.grade;
    clan.lowScore = house.lowScore;
    clan.recruitLevel = house.recruitLevel;
    clan.answer = house.answer;
    clan.recruiting = house.recruiting;
    clan.diamonds = house.members * 7;
    clan.gold = house.members * 2300;
    for (int i = 0; i < house.members; ++i) {
      const int uid = world.hireBot().uid;
      enter(world, clan, uid, i == 0 ? ClanMember::Leader : i < 3 ? ClanMember::Elder : ClanMember::Plain);
      ClanMember& member = clan.members[uid];
      member.charm = i * 137 % 900;
      member.diamonds = i * 31 % 200;
      member.gold = i * 4700 % 60000;
      member.lastDonation = clanTime(i % 40);
      member.minutesAway = i % 3 == 0 ? 0 : i * i * 7;  // minutes, hours, days
    }
  }
  int begun = 0;  // days ago
  for (const auto& [name, tag] : kHouseFoundings) {
    begun = (begun + 2) % kDaysToFound;
    Clan& clan = clans.make(name, tag, begun);
    clan.recruiting = "Found it with us";
    clan.lowScore = begun == 1 ? 500 : 0;
    clan.daysToFound = kDaysToFound - begun;
    clan.findsFounders = begun == 4;
    for (int i = 0; i < 2 + begun % 4; ++i)
      enter(world, clan, world.hireBot().uid, i ? ClanMember::Plain : ClanMember::Leader);
  }
}

// Victor leads a clan, Lena is in it, and the warden is about to found one.
void fillWithAccounts(World& world, Clans& clans) {
  Clan& watch = clans.make("The Night Watch", world.account("victor")->clan, 90);
  watch.recruiting = "Sharp ears wanted";
  watch.grade = 2;
  watch.diamonds = 460;
  watch.gold = 132000;
  enter(world, watch, world.account("victor")->uid, ClanMember::Leader);
  enter(world, watch, world.account("lena")->uid);
  for (int i = 0; i < 21; ++i) {
    const int uid = world.hireBot().uid;
    enter(world, watch, uid, i < 2 ? ClanMember::Elder : ClanMember::Plain);
    watch.members[uid] = {.position = watch.members[uid].position,
                          .charm = i * 53 % 400,
                          .diamonds = i * 17 % 90,
                          .gold = i * 900,
                          .lastDonation = clanTime(i),
                          .minutesAway = i % 2 * i * 90};
  }
  watch.expenses = {{"Clan notice", clanTime(2), 0, 0},
                    {"Normal Recruitment", clanTime(9), 0, 2000},
                    {"Clan upgrade", clanTime(30), 0, 50000}};
  for (const char* const words : {"I never sleep. Please take me in!", "Lena told me about you.", ""})
    watch.applications.emplace_back(world.hireBot().uid, words);

  Clan& keys = clans.make("Keepers of the Keys", "Keys", 1);
  keys.recruiting = "We lock the doors";
  keys.daysToFound = kDaysToFound - 1;
  enter(world, keys, world.account("warden")->uid, ClanMember::Leader);
  for (int i = 0; i < 4; ++i) enter(world, keys, world.hireBot().uid);
}

Clans& clansOf(World& world) {
  Clans& clans = world.data<Clans>();
  if (clans.lastId == 0) {
    fill(world, clans);
    fillWithAccounts(world, clans);
    clans.today = world.today();
    QObject::connect(&clans.founders, &QTimer::timeout, [&world] { foundersCome(world); });
    clans.founders.setSingleShot(true);
    clans.founders.start(world.time(kFounderEvery));
  }
  return clans;
}

Clan* find(World& world, int uid, bool isFounding) {
  for (auto& [id, clan] : clansOf(world).all)
    if (bool(clan.daysToFound) == isFounding && clan.members.contains(uid)) return &clan;
  return nullptr;
}

}  // namespace

void tellClanCounts(World& world, const Clan& clan) {
  const auto count = [&](ClanPlace place) {
    return int(visitorsInClan(world, clan, place).size()) + houseInClanRoom(world, clan, place);
  };
  for (Visitor* const visitor : visitorsInClan(world, clan, ClanLobby))
    visitor->send("FamilyLobbyInfo", {{"restRoomUserCount", count(RestRoom)},
                                      {"leaderRoomUserCount", count(LeaderRoom)},
                                      {"goldRoomUserCount", count(ClanBank)}});
}

QString clanTime(int daysAgo) {
  return QDateTime::currentDateTime().addDays(-daysAgo).toString("yyyy-MM-dd hh:mm:ss");
}

int Clan::leader() const {
  const auto found = std::ranges::find_if(
      members, [](const auto& member) { return member.second.position == ClanMember::Leader; });
  return found == members.end() ? 0 : found->first;
}

bool Clan::hasApplication(int uid) const {
  return std::ranges::find(applications, uid, &std::pair<int, QString>::first) != applications.end();
}

std::map<int, Clan>& allClans(World& world) { return clansOf(world).all; }

// The house's players at the tables come with their tags.
Clan* clanOf(World& world, int uid) {
  if (Clan* const clan = find(world, uid, false)) return clan;
  const Player* const player = world.player(uid);
  if (!player || player->clan.isEmpty()) return nullptr;
  for (auto& [id, clan] : allClans(world)) {
    if (clan.tag != player->clan || clan.daysToFound) continue;
    enter(world, clan, uid);
    return &clan;
  }
  return nullptr;
}

Clan* foundingOf(World& world, int uid) { return find(world, uid, true); }

void joinClan(World& world, Clan& clan, int uid) {
  enter(world, clan, uid);
  for (auto& [id, other] : allClans(world))
    std::erase_if(other.applications, [uid](const auto& application) { return application.first == uid; });
  if (!clan.daysToFound) return sayInClan(world, clan, world.player(uid)->nickname + " has joined the clan.");
  if (int(clan.members.size()) < kClanFounders) return;
  completeClan(world, clan);
  for (const auto& [founder, member] : clan.members) renewCommonConnection(world, founder);
}

void foundClan(World& world, int leader, const QString& name, const QString& tag, const QString& recruiting,
               const QString& introduction) {
  Clan& clan = clansOf(world).make(name, tag, 0);
  clan.recruiting = recruiting;
  clan.introduction = introduction;
  clan.daysToFound = kDaysToFound;
  enter(world, clan, leader, ClanMember::Leader);
}

void completeClan(World& world, Clan& clan) {
  clan.daysToFound = 0;
  for (const auto& [founder, member] : clan.members) world.player(founder)->clan = clan.tag;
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
    if (clan.members.empty() || (clan.daysToFound && !clan.leader())) clans.erase(id);
    return;
  }
}

void applyToClan(World& world, Clan& clan, int uid, const QString& words) {
  clan.applications.emplace_back(uid, words);
  if (clan.answer != Clan::Later) return;
  QTimer::singleShot(world.time(kTimeToAnswer), &clansOf(world).founders, [&world, id = clan.id, uid] {
    const auto clan = allClans(world).find(id);
    if (clan == allClans(world).end()) return;
    if (!clan->second.hasApplication(uid)) return;
    joinClan(world, clan->second, uid);
    renewCommonConnection(world, uid);
  });
}

void setClanTag(World& world, Clan& clan, const QString& tag) {
  clan.tag = tag;
  for (const auto& [uid, member] : clan.members) world.player(uid)->clan = tag;
}

bool spendOfClan(Clan& clan, const QString& purpose, int diamonds, int gold) {
  if (clan.diamonds < diamonds || clan.gold < gold) return false;
  clan.diamonds -= diamonds;
  clan.gold -= gold;
  clan.expenses.insert(clan.expenses.begin(),
                       {.purpose = purpose, .time = clanTime(), .diamonds = diamonds, .gold = gold});
  return true;
}

ClanPlace placeInClan(World& world, int uid) { return clansOf(world).places.value(uid); }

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
  if (old == RestRoom || old == LeaderRoom) leaveClanRoom(world, clan, uid, old);
  clansOf(world).places[uid] = place;
  visitor.send("MyLocationInfo",
               {{"familyId", clan.id}, {"location", int(place)}, {"oldLocation", int(old)}});
  if (place == RestRoom || place == LeaderRoom) enterClanRoom(visitor, clan, place);
  tellClanCounts(world, clan);
}

void disconnectedFromClan(Visitor& visitor) {
  World& world = visitor.server.world;
  Clans& clans = world.data<Clans>();  // nobody is anywhere before they exist
  const int uid = visitor.account ? visitor.account->uid : 0;
  const ClanPlace place = clans.places.take(uid);
  Clan* const clan = place == Outside ? nullptr : clanOf(world, uid);
  if (!clan) return;
  if (place == RestRoom || place == LeaderRoom) leaveClanRoom(world, *clan, uid, place);
  tellClanCounts(world, *clan);
}

void renewCommonConnection(World& world, int uid) {
  for (Visitor* const visitor : world.connections(uid))
    if (!visitor->server.isCommon()) visitor->send("CommonServerId", {{"commonServerId", 1}});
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
