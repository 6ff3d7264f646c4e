#include "server/FirstClans.h"

#include "server/Clans.h"

namespace {

// The first four are those of the players at the tables.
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

// In the order in which the members of a clan came.
int positionOf(int member) {
  return member == 0 ? ClanMember::Leader : member < 3 ? ClanMember::Elder : ClanMember::Plain;
}

void bringHouseClans(World& world) {
  int age = 700;
  for (const HouseClan& house : kHouseClans) {
    Clan& clan = newClan(world, house.name, house.tag, age -= 20);
    clan.grade = house.grade;
    clan.lowScore = house.lowScore;
    clan.recruitLevel = house.recruitLevel;
    clan.answer = house.answer;
    clan.recruiting = house.recruiting;
    clan.diamonds = house.members * 7;
    clan.gold = house.members * 2300;
    for (int i = 0; i < house.members; ++i) {
      ClanMember& member = enterClan(world, clan, world.hireBot().uid, positionOf(i));
      member.charm = i * 137 % 900;
      member.diamonds = i * 31 % 200;
      member.gold = i * 4700 % 60000;
      member.lastDonation = clanTime(i % 40);
      member.minutesAway = i % 3 == 0 ? 0 : i * i * 7;  // minutes, hours, days
    }
  }
  int begun = 0;  // days ago
  for (const auto& [name, tag] : kHouseFoundings) {
    begun = (begun + 2) % kDaysToFoundClan;
    Clan& clan = newClan(world, name, tag, begun);
    clan.recruiting = "Found it with us";
    clan.lowScore = begun == 1 ? 500 : 0;
    clan.daysToFound = kDaysToFoundClan - begun;
    clan.findsFounders = begun == 4;
    for (int i = 0; i < 2 + begun % 4; ++i)
      enterClan(world, clan, world.hireBot().uid, i ? ClanMember::Plain : ClanMember::Leader);
  }
}

// Victor leads a clan, Lena is in it, and the warden is about to found one.
void bringClansOfAccounts(World& world) {
  Clan& watch = newClan(world, "The Night Watch", world.account("victor")->clan, 90);
  watch.recruiting = "Sharp ears wanted";
  watch.grade = 2;
  watch.diamonds = 460;
  watch.gold = 132000;
  enterClan(world, watch, world.account("victor")->uid, ClanMember::Leader);
  enterClan(world, watch, world.account("lena")->uid);
  for (int i = 0; i < 21; ++i) {
    ClanMember& member = enterClan(world, watch, world.hireBot().uid, positionOf(i + 1));
    member.charm = i * 53 % 400;
    member.diamonds = i * 17 % 90;
    member.gold = i * 900;
    member.lastDonation = clanTime(i);
    member.minutesAway = i % 2 * i * 90;
  }
  watch.expenses = {{"Clan notice", clanTime(2), 0, 0},
                    {"Normal Recruitment", clanTime(9), 0, 2000},
                    {"Clan upgrade", clanTime(30), 0, 50000}};
  for (const char* const words : {"I never sleep. Please take me in!", "Lena told me about you.", ""})
    watch.applications.emplace_back(world.hireBot().uid, words);

  Clan& keys = newClan(world, "Keepers of the Keys", "Keys", 1);
  keys.recruiting = "We lock the doors";
  keys.daysToFound = kDaysToFoundClan - 1;
  enterClan(world, keys, world.account("warden")->uid, ClanMember::Leader);
  for (int i = 0; i < 4; ++i) enterClan(world, keys, world.hireBot().uid);
}

}  // namespace

void bringFirstClans(World& world) {
  bringHouseClans(world);
  bringClansOfAccounts(world);
}
