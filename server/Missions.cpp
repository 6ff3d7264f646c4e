/*
 * Works out which missions a player has fulfilled in one role, from the deeds that the game has
 * recorded. A constant table has a row for each run of missions with rising thresholds. For the
 * rows of the asked role, fulfilledMissions() counts the matching deeds, while meets() decides the
 * conditions that need more than the deed's own roles, and the best count becomes mission numbers
 * with their shares. Nothing is kept between calls, and some conditions look at who is alive at
 * the moment of asking, so the same deeds can give another result later.
 */
#include "server/Missions.h"

#include <algorithm>

#include "server/Villagers.h"

namespace {

using enum Feat;

// The order matters: kAll is joined from the two lists before it, and the table below copies all
// three. Zombie and NaughtyKid are in neither kGood nor kBad, so a row for one of those lists
// doesn't count deeds done to them.
const QList<int> kGood{Civilian, Hunter, Doctor, Agent, Cowboy, RiotPolice, Dreadwind},
    kBad{Werewolf, Sniper, Terrorist, Kidnapper, Arsonist, VineMonster},
    kAll = kGood + kBad + QList<int>{Zombie, NaughtyKid};

// Which deeds count
enum Condition { Any, OfOneNight, OfSurvivors, ToWhoHasDied, ToWhoWasSaved, ToFormerHunters };

// One mission for so many deeds to players of these roles, the next one for one more...
const struct {
  int role;
  Feat feat;
  QList<int> others;
  // The missions of a row have consecutive numbers, one for each share: 12 with four shares covers
  // 12 to 15, and the next row begins at 16. If two rows overlapped, the later would overwrite the
  // earlier in the result.
  int first;          // its number, which the client knows
  QList<int> shares;  // per cent
  // Every further share needs one deed more than the share before it.
  int deeds = 1;      // for the first
  Condition condition = Any;
} kMissions[] = {
    {Civilian, VoteOut, kBad, 1, {10, 15, 25, 35}},
    {Civilian, VoteOut, {Terrorist}, 5, {20}},
    {Civilian, VoteOut, {Werewolf}, 6, {20, 40, 60, 80}},
    {Civilian, VoteOut, {Zombie}, 10, {5, 10}},

    {Werewolf, Kill, kGood, 12, {20, 25, 35, 45}},
    {Werewolf, Kill, {Hunter}, 16, {10}},
    {Werewolf, Kill, {Doctor}, 17, {5}},
    {Werewolf, Kill, {Agent}, 18, {5}},
    {Werewolf, KillWard, {Civilian}, 19, {10}},
    {Werewolf, KillWard, {Hunter}, 20, {20}},
    {Werewolf, KillWard, {Doctor}, 21, {15}},
    {Werewolf, KeepAlive, kBad, 22, {40, 25, 60}, 2},
    {Werewolf, Kill, {Cowboy}, 25, {5}},
    {Werewolf, Kill, {Zombie}, 26, {5, 10}},

    {Hunter, Reveal, kBad, 28, {10, 20, 30, 45, 60}},
    {Hunter, Reveal, kBad, 33, {20, 35, 45}, 1, ToWhoHasDied},
    {Hunter, Reveal, kGood, 36, {15, 25, 45, 65}, 1, OfSurvivors},
    {Hunter, Reveal, {Zombie}, 40, {5, 10}},
    {Hunter, VoteOut, {Zombie}, 42, {10}, 1, ToFormerHunters},

    {Doctor, Treat, kGood, 43, {10, 20, 35}},
    {Doctor, Save, {Civilian}, 46, {25}},
    {Doctor, Save, {Hunter}, 47, {40}},
    {Doctor, Save, {Doctor}, 48, {30}},
    {Doctor, Save, {Agent}, 49, {30}},
    {Doctor, Kill, {Werewolf}, 50, {30}},
    {Doctor, Kill, {Sniper}, 51, {30}},
    {Doctor, Kill, {Terrorist}, 52, {25}},
    {Doctor, Save, kGood, 53, {30}, 2},
    {Doctor, Save, {Cowboy}, 54, {30}},
    {Doctor, Kill, {Kidnapper}, 55, {30}},
    {Doctor, Kill, {Zombie}, 56, {20}},

    {Sniper, Kill, kGood, 57, {20, 30, 50}},
    {Sniper, Kill, {Hunter}, 60, {15}},
    {Sniper, Kill, {Doctor}, 61, {10}},
    {Sniper, Kill, kGood, 62, {20}, 2},  // he has one shot a night
    {Sniper, KillWard, {Civilian}, 63, {20}},
    {Sniper, KillWard, {Hunter}, 64, {15}},
    {Sniper, KillWard, {Doctor}, 65, {20}},
    {Sniper, Kill, kGood, 66, {10}, 1, ToWhoWasSaved},
    {Sniper, Kill, {Cowboy}, 67, {10}},
    {Sniper, Kill, {Zombie}, 68, {15, 25}},

    {Agent, Protect, kGood, 70, {25, 40, 60, 90}},
    {Agent, Protect, {Hunter}, 74, {20}},
    {Agent, Protect, {Doctor}, 75, {20}},
    {Agent, TakeAlong, {Werewolf}, 76, {20}},
    {Agent, TakeAlong, {Sniper}, 77, {20}},
    {Agent, TakeAlong, {Terrorist}, 78, {20}},
    {Agent, TakeAlong, {Zombie}, 79, {20}},

    {Terrorist, Kill, {Civilian}, 80, {20}},
    {Terrorist, Kill, {Hunter}, 81, {30}},
    {Terrorist, Kill, {Doctor}, 82, {25}},
    {Terrorist, Kill, {Agent}, 83, {25}},
    {Terrorist, TakeAlong, {Doctor}, 84, {25}},
    {Terrorist, KillWard, {Civilian}, 85, {50}},
    {Terrorist, KillWard, {Hunter}, 86, {80}},
    {Terrorist, KillWard, {Doctor}, 87, {60}},
    {Terrorist, Kill, kGood, 88, {20}, 1, ToWhoWasSaved},
    {Terrorist, KillGuarded, {Civilian}, 89, {25}},
    {Terrorist, KillGuarded, {Hunter}, 90, {50}},
    {Terrorist, KillGuarded, {Doctor}, 91, {35}},
    {Terrorist, Kill, {Zombie}, 92, {20}},

    {Cowboy, Kill, kBad, 93, {20, 30, 50}},
    {Cowboy, Kill, {Werewolf}, 96, {15}},
    {Cowboy, Kill, {Sniper}, 97, {10}},
    {Cowboy, Kill, {Kidnapper}, 98, {10}},
    {Cowboy, Kill, {Zombie}, 99, {15, 25}},
    {Cowboy, Kill, kBad, 101, {20}, 2, OfOneNight},

    {Kidnapper, Hold, kGood, 102, {10}},
    {Kidnapper, Hold, {Doctor}, 103, {15}},
    {Kidnapper, Hold, {Cowboy}, 104, {15}},
    {Kidnapper, HoldLate, kAll, 105, {15}},
    {Kidnapper, Hold, {Zombie}, 106, {15}},
    {Kidnapper, Kill, {Civilian}, 107, {25}},
    {Kidnapper, Kill, {Hunter}, 108, {30}},
    {Kidnapper, Kill, {Doctor}, 109, {25}},
    {Kidnapper, Kill, {Cowboy}, 110, {30}},
    {Kidnapper, Kill, {Zombie}, 111, {20}},

    {Zombie, Turn, kAll, 112, {20}},
    {Zombie, Turn, {Sniper}, 113, {10}},
    {Zombie, Turn, {Cowboy}, 114, {10}},
    {Zombie, Turn, {Kidnapper}, 115, {10}},
    {Zombie, Kill, kAll, 116, {15}},
    {Zombie, Kill, {Sniper}, 117, {10}},
    {Zombie, Kill, {Cowboy}, 118, {10}},
    {Zombie, Kill, {Kidnapper}, 119, {10}},

    {RiotPolice, Hold, kBad, 120, {10, 20, 35}},
    {RiotPolice, Hold, {Terrorist}, 123, {35}},
    {RiotPolice, Hold, {Arsonist}, 124, {30}},
    {RiotPolice, Kill, {Werewolf}, 125, {30}},
    {RiotPolice, Kill, {Terrorist}, 126, {30}},
    {RiotPolice, Kill, {Arsonist}, 127, {30}},

    {Arsonist, Kill, kGood, 128, {10, 20, 30, 40}},
    {Arsonist, Kill, {Hunter}, 132, {20}},
    {Arsonist, Kill, {RiotPolice}, 133, {15}},
    {Arsonist, Kill, {Agent}, 134, {15}},
    {Arsonist, Kill, kGood, 135, {20, 35, 50}, 2, OfOneNight},

    {Dreadwind, Protect, kAll, 138, {5, 15, 30}},
    {Dreadwind, Kill, kBad, 141, {20, 30}},
    {Dreadwind, Kill, {Werewolf}, 143, {20}},
    {Dreadwind, Kill, {Sniper}, 144, {15}},
    {Dreadwind, Kill, {VineMonster}, 145, {15}},

    {VineMonster, Kill, kGood, 146, {30, 55}},
    {VineMonster, Kill, {Hunter}, 148, {25}},
    {VineMonster, Kill, {Doctor}, 149, {20}},
    {VineMonster, Kill, {Dreadwind}, 150, {20}},

    {NaughtyKid, VoteOut, kBad, 151, {10, 15, 25, 35}},
    {NaughtyKid, VoteOut, {Werewolf}, 155, {10, 20, 40, 60}},
    {NaughtyKid, Hide, {NaughtyKid}, 159, {60}},
};

// Tests what the roles and the feat of a deed don't tell. Life and death are those of now, not of
// the night of the deed: a hunter's reveal under OfSurvivors stops counting once he is dead.
bool meets(const Villagers& villagers, const Praise& deed, Condition condition) {
  switch (condition) {
    case OfSurvivors: return villagers.isAlive(deed.chair);
    case ToWhoHasDied: return !villagers.isAlive(deed.other);
    case ToWhoWasSaved:
      // It doesn't matter who saved the victim or in which night; one recorded Save of the same
      // chair is enough.
      return std::ranges::any_of(villagers.praises(), [&](const Praise& other) {
        return other.feat == Save && other.other == deed.other;
      });
    case ToFormerHunters: return villagers.firstRoleOf(deed.other) == Hunter;
    // OfOneNight passes here too, because it limits how deeds are added up and not which ones
    // count. The caller sees to it.
    default: return true;
  }
}

}  // namespace

// One deed can count in several rows. A civilian who votes out a werewolf moves forward both in
// the row from 1, for kBad, and in the row from 6, for werewolves alone.
QMap<int, int> fulfilledMissions(const Villagers& villagers, int chair, int role) {
  QMap<int, int> fulfilled;
  // The names are bound by position, so they must follow the order of the fields in the table's
  // struct.
  for (const auto& [missionsRole, feat, others, first, shares, fewest, condition] : kMissions) {
    if (missionsRole != role) continue;
    // The zero entry keeps the map from being empty, since the maximum of an empty range is
    // undefined. Without OfOneNight all deeds are counted under this key.
    QMap<int, int> counts{{0, 0}};  // by night, or of the whole game
    for (const Praise& deed : villagers.praises())
      if (deed.chair == chair && deed.role == role && deed.feat == feat && others.contains(deed.otherRole) &&
          meets(villagers, deed, condition))
        ++counts[condition == OfOneNight ? deed.night : 0];
    // Going through a QMap yields its values, so this is the count of the best night, or of the
    // whole game. Two kills in different nights give 1 under OfOneNight, too few for mission 101.
    const int deeds = std::ranges::max(counts);
    // Row 22 starts at two deeds and has shares 40, 25 and 60. Three deeds fulfil 22 and 23, since
    // 2 and 3 are reached but 4 isn't; a single deed fulfils none.
    for (int i = 0; i < shares.size() && fewest + i <= deeds; ++i) fulfilled[first + i] = shares[i];
  }
  return fulfilled;
}
