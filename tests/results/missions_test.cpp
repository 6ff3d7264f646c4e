// The missions that the results list are those that the stand-in servers know.
#include "server/Game.h"
#include "server/Lobby.h"
#include "server/Servers.h"
#include "testing.h"
#include "text/ui/results/KillGameContributeConstant.h"

// Somebody who does everything to everybody, again and again, has fulfilled all of them.
TEST(Missions, CanAllBeFulfilledAndAreWorthWhatTheListSays) {
  // kDead is the seat that is dead by the end, and the seat after it stays alive, so missions
  // about either find somebody. kOften is how many times a feat is repeated for one role and one
  // night.
  constexpr int kDead = 1, kOften = 5;
  Servers servers;
  ASSERT_EQ(servers.start({}, 1), "");
  GameTable& table = *servers.world.gameServers[0]->lobby()->table(1);
  // Bots sit down until the table takes no more. A full table may have begun a game by itself,
  // which has to end before the rules change.
  while (table.sit(servers.world.hireBot())) {
  }
  if (table.game) table.endGame();
  table.rules.type = "UserDefined";
  // The list names the same role for all seats. What is dealt doesn't matter, since the seats that
  // count get their roles by hand below.
  table.rules.ownRoles = QStringList(GameTable::kSeats, QString::number(Hunter)).join(',');
  for (int role = Civilian; role <= NaughtyKid; ++role) {
    table.start();
    Villagers& villagers = table.game->villagers;
    table.seats[0].role = role;
    // Two nights, for missions that need more than one. Per role of another, a feat is praised 2 *
    // 2 * 5 = 20 times.
    for (int night = 0; night < 2; ++night) {
      villagers.nightFalls();
      for (int otherRole = Civilian; otherRole <= NaughtyKid; ++otherRole)
        for (const int other : {kDead, kDead + 1}) {
          table.seats[other].role = otherRole;
          // Runs over the numbers from 0 to Turn, so a feat added behind Turn would not be praised
          // here, and a mission that needs it would fail the test.
          for (int feat = 0; feat <= int(Feat::Turn); ++feat)
            for (int time = 0; time < kOften; ++time) villagers.praise(0, Feat(feat), other);
        }
    }
    table.seats[kDead].isDead = true;
    QMap<int, int> listed;
    // The first entry is the name of the role and no mission, so it is skipped. A count such as
    // 10% is read as 10.
    for (const ContributeInfo& mission :
         KillGameContributeConstant::getArrByType(QString::number(role)).subspan(1))
      listed[mission.id] = QString(mission.count).remove('%').toInt();
    // Comparing whole maps finds a mission missing on either side as well as a different worth.
    EXPECT_EQ(fulfilledMissions(villagers, 0, role), listed) << role;
    table.endGame();
  }
}
