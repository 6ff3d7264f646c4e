// The boards of the week and of the month.
#include "server/Answers.h"
#include "server/Couples.h"
#include "server/Profiles.h"

namespace {

enum Category { Gifts, Elite, Couples };

QString entry(World& world, const QList<Player*>& players, int count) {
  QString rows = elements({{"count", count}});
  for (const Player* const player : players)
    rows += element("userInfo", elements({{"nickname", player->nickname},
                                          {"largePic", photoOf(world, *player)},
                                          {"userFigure", player->figure}}));
  return element("oneInfo", rows);
}

QString board(World& world, const QString& period, const QString& name, Category category, int entries,
              int first, int most) {
  const int partners = category == Couples ? 2 : 1;
  const QList<Player*> players =
      category == Couples ? housePartners(world) : residents(world, first + entries);
  QString rows = elements({{"rankName", name}, {"type", int(category)}});
  for (int i = 0; i < entries; ++i)
    rows += entry(world, players.mid(first + i * partners, partners), most * (entries - i) / entries);
  return element(period, rows);
}

// The month has no board of the elite, and one of couples has nobody on it.
WebAnswer boards(World& world, const WebRequest&) {
  const QString week = "rankInfoWeek", month = "rankInfoMonth";
  return element("r", board(world, week, "Roses", Gifts, 5, 0, 870) +
                          board(world, week, "Lemon tea", Gifts, 4, 7, 240) +
                          board(world, month, "Roses", Gifts, 5, 12, 3120) +
                          board(world, week, "Fireworks over the mill", Gifts, 2, 3, 36) +
                          board(world, week, "Most games won", Elite, 7, 20, 61) +
                          board(world, week, "Closeness", Couples, 11, 2, 1260) +
                          board(world, week, "Flowers", Couples, 0, 0, 0) +
                          board(world, month, "Lemon tea", Gifts, 5, 18, 905) +
                          board(world, month, "Closeness", Couples, 3, 8, 4890) +
                          board(world, month, "Flowers", Couples, 6, 14, 2380));
}

const WebAnswers kAnswers{{"/web/MirbKillGame/GetAllUserRankInfo.do", boards}};

}  // namespace
