// Around the matches: what the shops of the competition sell, who stands in its highest levels and who has
// won its seasons.
#include "server/Answers.h"
#include "server/Matches.h"
#include "server/Profiles.h"
#include "server/Rows.h"
#include "terms/Terms.h"

namespace {

// Ids 1 to 5 are tickets, 6 the wings and 7 the pill.
constexpr int kWings = 6, kPill = 7;  // in the catalogue of props; tickets have the numbers before
// An id below the wings is used as an index into TICKETS, less 1. One ticket more would collide
// with the wings, so the build stops instead.
static_assert(std::size(terms::TICKETS) == kWings - 1);

constexpr int kSuccess = 0, kUnknownPlayer = 1, kUnknownGood = 3, kShortOfDiamonds = 5, kShortOfGold = 6,
              kTooHigh = 8;
// Players up to this level may buy wings and pill; ranks lists those from the next level on.
constexpr int kHighestForProps = 10;  // level

WebAnswer refuse(int code) { return element("r", elements({{"message", code}})); }

// The answer alone tells the new balances.
WebAnswer buy(World& world, const WebRequest& request) {
  Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return refuse(kUnknownPlayer);
  // Any number but 0 in this setting refuses every purchase with that code, before the goods are
  // looked at. Text that is no number reads as 0 and lets the purchase go on.
  if (const int ordered = world.setting("competitionRefusal").toInt()) return refuse(ordered);
  const int id = request["c"].toInt();
  // Also catches a missing or unreadable id, which reads as 0, and keeps the index into TICKETS
  // within its bounds.
  if (id < 1 || id > kPill) return refuse(kUnknownGood);
  MatchBag& bag = MatchBag::of(world, account->uid);
  const bool isProp = id >= kWings;
  // Tickets have no limit of level.
  if (isProp && levelOf(account->score) > kHighestForProps) return refuse(kTooHigh);
  const Rows& props = Rows::of("matchpropInfo");
  // The columns' names differ from the account's: goldPrice is paid in diamonds, sliverPrice in
  // gold.
  const int diamonds = isProp ? props.number(id, "goldPrice") : terms::TICKETS[id - 1].diamonds;
  const int gold = isProp ? props.number(id, "sliverPrice") : terms::TICKETS[id - 1].gold;
  // Both balances are checked before anything is taken, so a refusal costs nothing.
  if (account->diamonds < diamonds) return refuse(kShortOfDiamonds);
  if (account->gold < gold) return refuse(kShortOfGold);
  account->diamonds -= diamonds;
  account->gold -= gold;
  QString held;
  if (isProp) {
    (id == kWings ? bag.hasWings : bag.hasPill) = true;
  } else {
    // The price decides the kind: what costs gold adds silver tickets, the rest gold tickets. The
    // answer marks silver with 1 and gold with 0, and gives the new total, not the number bought.
    int& tickets = gold ? account->silverTickets : account->goldTickets;
    tickets += terms::TICKETS[id - 1].count;
    held = element("ipropinfo", elements({{"type", 1}, {"number", int(gold > 0)}, {"count", tickets}}));
  }
  return element("r", elements({{"message", kSuccess},
                                {"iMoney", account->diamonds},
                                {"iSilver", account->gold},
                                {"propid", id}}) +
                          held);
}

// The best of each of the highest levels, and from where they came.
WebAnswer ranks(World& world, const WebRequest& request) {
  if (!world.signIn(request["a"], request["b"])) return refuse(kUnknownPlayer);
  constexpr int kLowest = 11, kMostOfALevel = 10;
  QHash<int, int> listed;  // by level
  QString rows;
  for (const Player* const player : ranked(world, [](const Player& player) { return player.score; })) {
    const int level = levelOf(player->score);
    // Ends the whole list, which relies on ranked giving the highest scores first.
    if (level < kLowest) break;
    // Skips this player but goes on, since lower levels may still have room: the 11th of level 13
    // is left out, the first of level 12 is not.
    if (++listed[level] > kMostOfALevel) continue;
    rows +=
        element("CompetitionRank", elements({{"uid", player->uid},
                                             {"nickname", player->nickname},
                                             {"userpic", photoOf(world, *player)},
                                             {"originallevel", levelOf(recordOf(world, *player).formerScore)},
                                             {"newlevel", level},
                                             {"score", player->score}}));
  }
  return element("r", rows + elements({{"message", 0}}));
}

// The latest season has no champion yet.
WebAnswer champions(World& world, const WebRequest& request) {
  if (!world.signIn(request["a"], request["b"])) return refuse(kUnknownPlayer);
  const struct {
    const char *title, *month;
    int champions;
  } seasons[] = {
      {"Year of the Wolf", "2026-10", 7}, {"Lanterns", "2026-11", 3}, {"Season of the Owl", "", 0}};
  // Keeps the index below within the table: a missing or unreadable season becomes 1, and 9
  // becomes 3.
  const int season = std::clamp(request["c"].toInt(), 1, int(std::size(seasons)));
  const auto& [title, month, count] = seasons[season - 1];
  // The loop takes every season-th resident, so it needs count * season of them: 7 for the first
  // season, 6 for the second, none for the third.
  const QList<Player*> players = residents(world, count * season);
  QString rows;
  // Goes from the last day to the first. In season 2 the days 3, 2 and 1 take the players at 5, 3
  // and 1; day 3 gets a score of 1200 + 1113 = 2313 and a date ending in 09.
  for (int day = count; day > 0; --day) {
    const Player& player = *players[day * season - 1];
    rows += element("CompetitionHall",
                    elements({{"uid", player.uid},
                              {"nickname", player.nickname},
                              {"userpic", photoOf(world, player)},
                              {"userfigure", day == 2 ? QString() : player.figure},
                              {"gamedate", QString("%1-%2").arg(month).arg(day * 3, 2, 10, QChar('0'))},
                              {"score", 1200 + day * 371},
                              {"number", day},
                              {"title", title},
                              {"season", season}}));
  }
  // The flag is 1 for the seasons that are over and 0 for the latest one.
  return element("r", rows + elements({{"message", 0}, {"endflag", int(season < int(std::size(seasons)))}}));
}

// The handlers are local to this file, so these paths are the only way to them.
const WebAnswers kAnswers{{"/web/MirbKillGame/BuyCompetitionProp.do", buy},
                          {"/web/MirbKillGame/GetCompetitionRankInfo.do", ranks},
                          {"/web/MirbKillGame/GetCompetitionHallInfo.do", champions}};

}  // namespace
