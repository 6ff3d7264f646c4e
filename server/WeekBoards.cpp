// The boards of the week and of the month. They name the house's players, and follow from what is known of
// them: nobody gets more in a week than he has in all.
#include <algorithm>
#include <functional>
#include <numeric>

#include "server/Answers.h"
#include "server/Couples.h"
#include "server/Profiles.h"
#include "server/Rows.h"

namespace {

// The position goes out as the type of a board, so gifts are 0, the elite 1 and couples 2. Another
// category put in front would renumber the rest.
enum Category { Gifts, Elite, Couples };
struct Period {
  const char* name;
  int days;
};
constexpr Period kWeek{"rankInfoWeek", 7}, kMonth{"rankInfoMonth", 30};
constexpr int kDaysHere = 100;  // in which the house's players have come by what they have
constexpr int kRedRose = 19, kPearlMilkTea = 37, kLemonTea = 42;
constexpr int kCouples = 11;

// Couples pass two players and so get two userInfo elements under one count. The pointers are
// followed without a check, so none of them may be null.
QString entry(World& world, std::initializer_list<const Player*> players, int count) {
  QString rows = elements({{"count", count}});
  for (const Player* const player : players)
    rows += element("userInfo", elements({{"nickname", player->nickname},
                                          {"largePic", photoOf(world, *player)},
                                          {"userFigure", player->figure}}));
  return element("oneInfo", rows);
}

QString board(const Period& period, const QString& name, Category category, const QString& entries) {
  return element(period.name, elements({{"rankName", name}, {"type", int(category)}}) + entries);
}

QString players(World& world, const Period& period, int count,
                const std::function<int(const Player&)>& valueOf) {
  // Whole numbers drop the remainder: a value of 15 brings 15 * 7 / 100 = 1 in a week, 14 brings
  // 0. Accounts count as 0, whatever they have.
  const auto brought = [&](const Player& player) {
    return player.isBot ? valueOf(player) * period.days / kDaysHere : 0;
  };
  QString entries;
  for (const Player* const player : ranked(world, brought).mid(0, count))
    entries += entry(world, {player}, brought(*player));
  return entries;
}

// Gifts are what has made players charming. Not everybody is given the same.
QString gift(World& world, const Period& period, int gift, int count) {
  const Rows& gifts = Rows::of("giftInfo");
  return board(period, gifts.value(gift, "name"), Gifts,
               players(world, period, count, [&](const Player& player) {
                 // Reckoned from left to right: charm 2400 and a gift worth 10 make 240, of which
                 // player 1004 with gift 19 gets three quarters, 180. The lambda in players then
                 // leaves 12 for the week. Where uid + gift divides by 4 the share is 0. The
                 // gift's own charm must not be 0 in the table.
                 return player.charm / gifts.number(gift, "charm") * ((player.uid + gift) % 4) / 4;
               }));
}

QString couples(World& world, const Period& period, const QString& name, int Couple::*value) {
  // This list is a copy, so the shares written over love or flowers below last no longer than this
  // board.
  std::vector<Couple> all = houseCouples(world);
  for (Couple& couple : all) {
    const qint64 days = QDate::fromString(couple.since.left(10), Qt::ISODate).daysTo(world.today());
    // A value of 900 after 90 days gives the week 900 * 7 / 90 = 70. Couples younger than the
    // period are divided by the period itself and keep their whole value, as do those whose date
    // cannot be read.
    couple.*value = int(couple.*value * period.days / std::max<qint64>(period.days, days));
  }
  // Sorting has to wait for the shares: the days differ from couple to couple and can turn the
  // order round.
  std::ranges::stable_sort(all, std::greater(), value);
  QString entries;
  // Without the minimum, resize would fill a shorter list up with empty couples.
  all.resize(std::min<size_t>(all.size(), kCouples));
  for (const Couple& couple : all)
    if (couple.*value > 0)
      entries += entry(world, {world.player(couple.first), world.player(couple.second)}, couple.*value);
  return board(period, name, Couples, entries);
}

// The month has no board of the elite.
WebAnswer boards(World& world, const WebRequest&) {
  const auto wins = [&world](const Player& player) {
    const std::array<int, 4>& wins = recordOf(world, player).wins;
    return std::accumulate(wins.begin(), wins.end(), 0);
  };
  return element("r", gift(world, kWeek, kRedRose, 5) + gift(world, kWeek, kLemonTea, 4) +
                          gift(world, kMonth, kRedRose, 5) + gift(world, kWeek, kPearlMilkTea, 2) +
                          board(kWeek, "Most games won", Elite, players(world, kWeek, 7, wins)) +
                          couples(world, kWeek, "Closeness", &Couple::love) +
                          couples(world, kWeek, "Flowers", &Couple::flowers) +
                          gift(world, kMonth, kLemonTea, 5) +
                          couples(world, kMonth, "Closeness", &Couple::love) +
                          couples(world, kMonth, "Flowers", &Couple::flowers));
}

const WebAnswers kAnswers{{"/web/MirbKillGame/GetAllUserRankInfo.do", boards}};

}  // namespace
