// What every player has achieved, as counters. They follow from who the player is, so that they are the same
// at every look. Who has no points has achieved nothing yet.
#include "server/Answers.h"
#include "server/Rows.h"

namespace {

const char* const kTables[] = {"yiBanAchievementInfo", "sheJiaoAchievementInfo", "zhiYeAchievementInfo",
                               "chongWuAchievementInfo", "jingSaiAchievementInfo"};
constexpr int kScoreCounter = 3;
constexpr double kVeteran = 1000;  // points; whoever has fewer is new here

QMap<int, int> largestGoals() {
  QMap<int, int> goals;  // by counter
  for (const char* name : kTables) {
    const Rows& table = Rows::of(name);
    const qsizetype type = table.columns.indexOf("type"), goal = table.columns.indexOf("needcount");
    for (const QStringList& row : table.rows) {
      int& largest = goals[row[type].toInt()];
      largest = std::max(largest, row[goal].toInt());
    }
  }
  return goals;
}

WebAnswer counters(World& world, const WebRequest& request) {
  static const QMap<int, int> goals = largestGoals();
  const Player* const player = world.player(request["uid"].toInt());
  QString counters;
  if (player && player->score > 0) {
    const double experience = std::min(1.0, player->score / kVeteran);
    for (const auto& [type, goal] : goals.asKeyValueRange()) {
      // Few have come far, and most have begun.
      const double share = (player->uid * 37 + type * 61) % 101 / 100.0;
      const int count = type == kScoreCounter ? player->score : int(goal * share * share * 1.1 * experience);
      counters += element("cj", elements({{"id", player->uid * 1000 + type},
                                          {"uid", player->uid},
                                          {"type", type},
                                          {"totalcount", count}}));
    }
  }
  return element("root", counters);
}

const WebAnswers kAnswers{{"/web/MirbKillGame/GetMirbKillTextAchievementInfo.do", counters}};

}  // namespace
