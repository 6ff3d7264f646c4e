// The seven ranking lists. They follow what players do, so each look shows them as they are now.
#include <algorithm>

#include "server/Achievements.h"
#include "server/Answers.h"
#include "server/Profiles.h"
#include "server/Quests.h"

namespace {

// The longest list that is sent. The asker's own value goes out separately, so players further
// down still see theirs.
constexpr int kRows = 60;

// The camp is an index into the wins of the player's record, where Results::remember counts them.
template <Camp camp>
int winsOf(World& world, const Player& player) {
  return recordOf(world, player).wins[camp];
}
int scoreOf(World&, const Player& player) { return player.score; }
int charmOf(World&, const Player& player) { return player.charm; }
int fameOf(World&, const Player& player) { return player.fame; }

// One handler serves all the lists. The template arguments name the value to compare and the two
// merits to give, so each instance is a plain function that fits the table below.
template <int (*valueOf)(World&, const Player&), Merit first, Merit topTen>
WebAnswer ranking(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return element("root", {});
  const QList<Player*> players =
      ranked(world, [&world](const Player& player) { return valueOf(world, player); });
  // Counts from 0, and is -1 for an account that is not in the list; hence the lower bound in the
  // test for the top ten. Place 0 passes both tests and brings both merits.
  const qsizetype place = players.indexOf(account);
  if (place == 0) reach(world, *account, first, 1);
  if (place >= 0 && place < 10) reach(world, *account, topTen, 1);
  QString rows;
  // first() must not be asked for more than the list holds: 12 players give 12 rows, 500 give 60.
  for (const Player* const player : players.first(std::min(kRows, int(players.size()))))
    rows += element("ph", elements({{"uid", player->uid},
                                    {"nickname", player->nickname},
                                    {"paihangvalue", valueOf(world, *player)},
                                    {"figure", player->figure},
                                    {"largepic", portraitOf(world, *player)}}));
  // The merits are reached above, before the answer asks for new achievements. Each signed-in look
  // also counts as a deed for the quests.
  return element("root", element("phlist", rows) +
                             element("myinfo", elements({{"value", valueOf(world, *account)}})) +
                             elements({{"completeNewAchievement", newAchievements(world, *account)},
                                       {"completeNewTask", countDeed(world, *account, Deed::SeeRanking)}}));
}

const WebAnswers kAnswers{
    {"/web/MirbKillGame/GetMirbKillGameScorePaiHangBang.do",
     ranking<scoreOf, Merit::FirstByScore, Merit::TopTenByScore>},
    {"/web/MirbKillGame/GetMirbKillGameShaShouPaiHangBang.do",
     ranking<winsOf<Werewolves>, Merit::FirstWerewolf, Merit::TopTenWerewolf>},
    {"/web/MirbKillGame/GetMirbKillGameJingChaPaiHangBang.do",
     ranking<winsOf<Hunters>, Merit::FirstHunter, Merit::TopTenHunter>},
    {"/web/MirbKillGame/GetMirbKillGamePingMinPaiHangBang.do",
     ranking<winsOf<Civilians>, Merit::FirstCivilian, Merit::TopTenCivilian>},
    {"/web/MirbKillGame/GetMirbKillGameJiangShiPaiHangBang.do",
     ranking<winsOf<Zombies>, Merit::FirstZombie, Merit::TopTenZombie>},
    {"/web/MirbKillGame/GetMirbKillGameCharmPaiHangBang.do",
     ranking<charmOf, Merit::FirstByCharm, Merit::TopTenByCharm>},
    {"/web/MirbKillGame/GetMirbKillGameKnownPaiHangBang.do",
     ranking<fameOf, Merit::FirstByFame, Merit::TopTenByFame>},
};

}  // namespace
