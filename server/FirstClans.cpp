/*
 * Fills a new world with clans to look at: finished ones, some still being founded, and those of
 * the known accounts. Each is made with newClan, gets its terms and texts, and is then peopled
 * through enterClan, mostly with bots created on the spot. Figures are worked out from a member's
 * place in the row instead of by chance, so they come out the same each time. The banks are filled
 * last, since they are summed from members and expenses.
 */
#include "server/FirstClans.h"

#include "server/Clans.h"

namespace {

constexpr int kAwayAtTables = 60;  // minutes; who sits at one reads as online all the same

// The first four have some members at the tables too, besides as many as stand here.
struct HouseClan {
  const char *name, *tag;
  int members, grade, lowScore, recruitLevel;
  Clan::Answer answer;
  const char *recruiting, *notice;
};
// The tag is more than a label: bots whose own clan equals it are taken in as members. The order
// matters too, as each clan is made younger than the one before.
const HouseClan kHouseClans[] = {
    {"House of the Moon", "Moon", 12, 4, 0, 2, Clan::AtOnce, "Everybody is welcome",
     "New moon, new members. Say hello to them before you suspect them."},
    {"House of the Owls", "Owls", 9, 3, 0, 1, Clan::Later, "Up all night? Join!",
     "We meet after midnight. Whoever yawns first makes the coffee."},
    {"House of the Lantern", "Lantern", 14, 5, 500, 1, Clan::Later, "We keep the light on",
     "The lantern hangs at the gate. Whoever comes home last puts it out."},
    {"House of the Mill", "Mill", 7, 2, 0, 0, Clan::Never, "The miller is deaf",
     "The miller asks you to speak up. He asks you every day."},
    {"The Whole Village", "All", 196, 16, 0, 2, Clan::AtOnce, "Two hundred at last",
     "We are too many for one table, so sit down where there is room."},
    {"Old Wolves", "Wolf", 50, 1, 0, 1, Clan::AtOnce, "Full, but ask again",
     "Old wolves bite slowly. Take your time and listen to the others first."},
    {"Sharp Eyes", "Eyes", 8, 2, 5000, 1, Clan::Later, "5000 points and up",
     "Watch who votes last. Write down what you have seen and tell the others."},
    {"The Silent Majority", "Hush", 6, 1, 0, 0, Clan::Later, "...", "Nothing to say today either."},
    {"Baker's Dozen", "Bake", 13, 1, 0, 0, Clan::AtOnce, "Fresh bread at six",
     "Rolls at six, pretzels at eight. Please bring back the basket."},
    {"The Night Shift", "Late", 5, 1, 0, 0, Clan::Later, "We sleep by day",
     "Quiet until noon, please. Some of us have guarded the village all night."},
    {"Doctors Only", "Heal", 7, 2, 1000, 0, Clan::Later, "Bring bandages",
     "One needle each, and think twice before you use it."},
    {"The Last Word", "Last", 6, 1, 0, 0, Clan::Never, "Famous last words",
     "The best last words of the week hang beside the door."},
    {"Cat People", "Cats", 11, 1, 0, 0, Clan::AtOnce, "Dogs may apply too",
     "The cat on the sofa was there first."},
    {"The Innocent", "Pure", 5, 1, 0, 0, Clan::AtOnce, "It was not us",
     "It was not us last week, and it will not be us this week."},
    {"Crossroads Inn", "Inn", 8, 1, 200, 0, Clan::Later, "Soup is on us",
     "Pea soup today. Hunters eat for half the price, if they can prove it."},
    {"Thirteen Steps", "13", 4, 1, 0, 0, Clan::Later, "Mind the last one",
     "Count the steps on the way up. If there are fourteen, come back down."},
    {"The Long Table", "Long", 9, 2, 0, 0, Clan::AtOnce, "Eighteen chairs",
     "Wipe the table when you leave. All eighteen places of it."},
    {"Fog Walkers", "Fog", 6, 1, 300, 0, Clan::Later, "You will not see us",
     "If you can read this, you have come close enough."},
    {"Honest Liars", "Lies", 7, 1, 0, 0, Clan::AtOnce, "Trust us",
     "Every word on this board is true but one."},
    {"Rosalie's Garden", "Rose", 5, 1, 0, 0, Clan::Later, "Flowers every day",
     "The white ones are for friends, the red ones are for the others."},
    {"Wardrobe", "Hats", 6, 1, 0, 0, Clan::AtOnce, "Dress for dinner",
     "Lost hats are kept for a week. Then somebody wears them."},
    {"The Second Vote", "Vote", 5, 1, 800, 0, Clan::Later, "Think twice",
     "The first vote is a guess. Save your anger for the second one."},
    {"Mountain Choir", "Sing", 8, 1, 0, 0, Clan::Later, "Basses wanted",
     "Rehearsal on the mountain when the weather allows it. It never does."},
    {"Under the Bridge", "Brdg", 4, 1, 0, 0, Clan::Never, "No trolls",
     "Whoever crosses the bridge pays with a riddle."},
    {"Early Birds", "Bird", 6, 1, 0, 0, Clan::AtOnce, "Five in the morning",
     "Up at five, first vote at six, asleep again at seven."},
    {"月光下的村庄", "月光", 5, 1, 0, 0, Clan::Later, "一起看月亮", "月亮升起的时候，大家在井边见。"},
    {"Seven Sleepers", "Zzz", 7, 1, 0, 0, Clan::Later, "Do not disturb", "Wake us when it is over."},
};
// Name, tag and introduction. The place in this list decides how far the founding has come, so a
// new row in the middle shifts all that follow.
const char* const kHouseFoundings[][3] = {
    {"The Last Two", "Duo", "We were always the last two. Let us be nine for once."},
    {"Paper Lanterns", "Papr", "We fold, we light, we let them fly."},
    {"The Quiet Corner", "Shh", "For those who think before they speak."},
    {"The Broken Bell", "Bell", "It does not ring, so nobody is ever late."},
    {"Candle Makers", "Wax", "The nights are long. We have what you need."},
    {"First Snow", "Snow", "Whoever went out last night, we see your footprints."},
    {"Knights of Soup", "Soup", "By the spoon we swear to share whatever is in the pot."},
    {"The Old Ferry", "Boat", "It leaks a little. So do our secrets."},
    {"A Quarter Past", "1215", "We come late and stay long."},
    {"Lost and Found", "Lost", "Whoever belongs nowhere belongs here."}};

// In the order in which the members of a clan came.
int positionOf(int member) {
  // Place 0 leads, places 1 and 2 are elders, and the rest are plain members.
  return member == 0 ? ClanMember::Leader : member < 3 ? ClanMember::Elder : ClanMember::Plain;
}

// What the members are said to have given, less what is listed as spent.
void fillBank(Clan& clan) {
  // Adds to what the clan already holds, so it has to run once, after the members' gifts and the
  // expenses are set. Gifts of 500 gold and an expense of 200 add 300.
  for (const auto& [uid, member] : clan.members) {
    clan.diamonds += member.diamonds;
    clan.gold += member.gold;
  }
  for (const ClanExpense& expense : clan.expenses) {
    clan.diamonds -= expense.diamonds;
    clan.gold -= expense.gold;
  }
}

void bringHouseClans(World& world) {
  int age = 700;
  for (const HouseClan& house : kHouseClans) {
    // The first clan gets 680, the next 660, and the 27th and last 160. Another eight rows would
    // bring the age down to 0.
    Clan& clan = newClan(world, house.name, house.tag, age -= 20);
    clan.grade = house.grade;
    clan.lowScore = house.lowScore;
    clan.recruitLevel = house.recruitLevel;
    clan.answer = house.answer;
    clan.recruiting = house.recruiting;
    clan.introduction = clan.notice = house.notice;
    // These bots exist already and come on top of house.members. They enter before the loop below
    // creates more.
    for (const Player& player : world.bots())
      if (player.clan == house.tag) enterClan(world, clan, player.uid).minutesAway = kAwayAtTables;
    for (int i = 0; i < house.members; ++i) {
      ClanMember& member = enterClan(world, clan, world.createBot().uid, positionOf(i));
      // Multiplying and taking the rest scatters the values below a limit: member 7 has 959 % 900
      // = 59 charm, 17 diamonds and 32900 gold. The leader, at 0, has none of these.
      member.charm = i * 137 % 900;
      member.diamonds = i * 31 % 200;
      member.gold = i * 4700 % 60000;
      member.lastDonation = clanTime(i % 40);
      // Each third member, the leader included, has been away for 0 minutes. For the others it
      // grows with the square: 175 minutes for member 5, but 2800, almost two days, for member 20.
      member.minutesAway = i % 3 == 0 ? 0 : i * i * 7;  // minutes, hours, days
    }
    fillBank(clan);
  }
  int begun = 0;  // days ago
  for (const auto& [name, tag, introduction] : kHouseFoundings) {
    // Steps by two and wraps around, so begun stays below the term and at least one day is left to
    // found the clan. With a term of 7, for instance, it runs 2, 4, 6, 1, 3, 5, 0 and starts
    // again. With an even term it would never be 1, and no clan here would ask for a score.
    begun = (begun + 2) % terms::DAYS_TO_FOUND;
    Clan& clan = newClan(world, name, tag, begun);
    clan.recruiting = "Found it with us";
    clan.introduction = clan.notice = introduction;
    clan.lowScore = begun == 1 ? 500 : 0;
    // The days gone by and the days left add up to the whole term, so the age given to newClan and
    // this number must agree.
    clan.daysToFound = terms::DAYS_TO_FOUND - begun;
    clan.findsFounders = begun == 4;
    // Makes two to five members, the first of them the leader: begun at 2 gives four, at 3 five,
    // at 4 two.
    for (int i = 0; i < 2 + begun % 4; ++i)
      enterClan(world, clan, world.createBot().uid, i ? ClanMember::Plain : ClanMember::Leader);
  }
}

// Victor leads a clan, Lena is in it, and the warden is about to found one.
void bringClansOfAccounts(World& world) {
  // The tag comes from the account, so that the clan and the player's own entry agree. The
  // accounts victor, lena and warden must exist before this runs, as their pointers are used at
  // once.
  Clan& watch = newClan(world, "The Night Watch", world.account("victor")->clan, 90);
  watch.recruiting = "Sharp ears wanted";
  watch.introduction = watch.notice =
      "We meet at the mill when the moon is up. Bring a lantern, bring a friend, and never vote before you "
      "have listened.";
  watch.grade = 2;
  enterClan(world, watch, world.account("victor")->uid, ClanMember::Leader);
  enterClan(world, watch, world.account("lena")->uid);
  for (int i = 0; i < 21; ++i) {
    // Shifted by one because the leader's place is taken: the first two bots become elders, the
    // others plain members.
    ClanMember& member = enterClan(world, watch, world.createBot().uid, positionOf(i + 1));
    member.charm = i * 53 % 400;
    member.diamonds = i * 17 % 90;
    member.gold = i * 900;
    member.lastDonation = clanTime(i);
    // Works from left to right: an even i gives 0, and 3 gives 1 * 3 * 90 = 270 minutes.
    member.minutesAway = i % 2 * i * 90;
  }
  // Must stand before fillBank, which subtracts these. The upgrade costs what grade 2 does, the
  // grade set above, so a change of one needs the other.
  watch.expenses = {{"Clan notice", clanTime(2), 0, 0},
                    {"Normal Recruitment", clanTime(9), 0, terms::RECRUIT_PRICE_COMMON},
                    {"Clan upgrade", clanTime(30), 0, terms::FAMILY_GRADES[2].gold}};
  // The 21 bots alone have given 900 * 210 = 189000 gold, from which the recruitment and the
  // upgrade are paid.
  fillBank(watch);
  // Three applicants wait for an answer, and the last has written nothing, so the empty text
  // occurs as well.
  for (const char* const words : {"I never sleep. Please take me in!", "Lena told me about you.", ""})
    watch.applications.emplace_back(world.createBot().uid, words);

  Clan& keys = newClan(world, "Keepers of the Keys", "Keys", 1);
  keys.recruiting = "We lock the doors";
  keys.introduction = keys.notice = "Nobody comes in whom we don't know, and we know everybody.";
  // One day has passed, the same as the age of 1 given above.
  keys.daysToFound = terms::DAYS_TO_FOUND - 1;
  enterClan(world, keys, world.account("warden")->uid, ClanMember::Leader);
  for (int i = 0; i < 4; ++i) enterClan(world, keys, world.createBot().uid);
}

}  // namespace

// Needs a world that already has its accounts and the bots who sit at the tables; those who come
// later are not taken into the house clans.
void bringFirstClans(World& world) {
  bringHouseClans(world);
  bringClansOfAccounts(world);
}
