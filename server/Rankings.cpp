// The seven ranking lists. They follow what players do, so each look shows them as they are now.
#include <QSet>
#include <algorithm>

#include "server/Answers.h"
#include "server/Profiles.h"

namespace {

constexpr int kRows = 60, kResidents = 110;  // so many that every list is full

struct Visits {
  QSet<int> players;  // who have looked at a list before
};

template <GameRecord::Camp camp>
int winsOf(const Player& player) {
  return recordOf(player).wins[camp];
}
int scoreOf(const Player& player) { return player.score; }
int charmOf(const Player& player) { return player.charm; }
int fameOf(const Player& player) { return player.fame; }

// Operators do not compete, and nobody is listed for nothing.
template <int (*valueOf)(const Player&)>
WebAnswer ranking(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return element("root", {});
  while (world.players().size() < kResidents) world.hireBot();
  QList<Player*> players = world.players();
  players.removeIf([](const Player* player) {
    return player->nickname.isEmpty() || player->isOperator || valueOf(*player) <= 0;
  });
  std::ranges::stable_sort(players, [](const Player* one, const Player* other) {
    return std::pair(-valueOf(*one), one->uid) < std::pair(-valueOf(*other), other->uid);
  });
  QString rows;
  for (const Player* const player : players.first(std::min(kRows, int(players.size()))))
    rows += element("ph", elements({{"uid", player->uid},
                                    {"nickname", player->nickname},
                                    {"paihangvalue", valueOf(*player)},
                                    {"figure", player->figure},
                                    {"largepic", portraitOf(world, *player)}}));
  QSet<int>& visitors = world.data<Visits>().players;
  const bool isFirst = !visitors.contains(account->uid);
  visitors.insert(account->uid);
  return element("root", element("phlist", rows) +
                             element("myinfo", elements({{"value", valueOf(*account)}})) +
                             elements({{"completeNewAchievement", ""},
                                       {"completeNewTask", isFirst ? "1_1_Look at a ranking list" : ""}}));
}

const WebAnswers kAnswers{
    {"/web/MirbKillGame/GetMirbKillGameScorePaiHangBang.do", ranking<scoreOf>},
    {"/web/MirbKillGame/GetMirbKillGameShaShouPaiHangBang.do", ranking<winsOf<GameRecord::Werewolves>>},
    {"/web/MirbKillGame/GetMirbKillGameJingChaPaiHangBang.do", ranking<winsOf<GameRecord::Hunters>>},
    {"/web/MirbKillGame/GetMirbKillGamePingMinPaiHangBang.do", ranking<winsOf<GameRecord::Civilians>>},
    {"/web/MirbKillGame/GetMirbKillGameJiangShiPaiHangBang.do", ranking<winsOf<GameRecord::Zombies>>},
    {"/web/MirbKillGame/GetMirbKillGameCharmPaiHangBang.do", ranking<charmOf>},
    {"/web/MirbKillGame/GetMirbKillGameKnownPaiHangBang.do", ranking<fameOf>},
};

}  // namespace
