/*
 * Decides on construction which kind of ticket pays for a match and whether some must be bought
 * first. question puts that choice into words, and leavesEnoughFor tells whether a boost can still
 * be paid besides it.
 */
#include "text/ui/results/MatchEntry.h"

#include "rules/entity/UserEntity.h"
#include "rules/util/KillGameConst.h"
#include "text/ui/results/KillGameRankConstant.h"

using Const = KillGameConst;

namespace {
// Only for pairs that RANK_PROP_ARY contains, as the pointer is followed at once.
const RankProp& prop(int type, int number) { return *KillGameRankConstant::getRankPropInfo(type, number); }

QString count(qint64 number, const char* thing) {
  return QString("%1 %2%3").arg(number).arg(thing, number > 1 ? "s" : "");
}
}  // namespace

MatchEntry::MatchEntry(const UserEntity& player, bool hasAchievement, int needTicketIn)
    : needTicket(needTicketIn) {
  // Zero or less means that the player holds enough: needing 3 and holding 1 leaves 2 to buy.
  const qint64 normal = qint64(needTicket) - CommonMethod::wholeNumber(player.silverTicket);
  const qint64 special = qint64(needTicket) - CommonMethod::wholeNumber(player.goldTicket);
  const double normalPrice =
      double(normal) *
      prop(Const::COMPETITION_PROP_TICKETS_TYPE, Const::COMPETITION_ONE_SLIVER_TICKETS_NUMBER).silverprice;
  const double specialPrice =
      double(special) *
      prop(Const::COMPETITION_PROP_TICKETS_TYPE, Const::COMPETITION_ONE_GOLD_TICKETS_NUMBER).goldprice;

  // Held tickets go before bought ones, and normal before special within each. Normal ones need
  // the achievement. If no case fits, ticket keeps its initial value.
  if (hasAchievement && normal <= 0) {
    ticket = Ticket::Normal;
  } else if (special <= 0) {
    ticket = Ticket::Special;
  } else if (hasAchievement && player.silver >= normalPrice) {
    ticket = Ticket::Normal;
    missing = normal;
    price = normalPrice;
  } else if (player.money >= specialPrice) {
    ticket = Ticket::Special;
    missing = special;
    price = specialPrice;
  }
}

QString MatchEntry::question() const {
  const bool isNormal = ticket == Ticket::Normal;
  if (missing <= 0)
    return "Sure you want to spend " + count(needTicket, isNormal ? "ticket" : "special ticket") +
           " to enter?";
  return "Sure you want to buy " + count(missing, "ticket") + " for " +
         (isNormal ? QString::number(price, 'f', 0) + " gold?" : count(qint64(price), "diamond"));
}

bool MatchEntry::leavesEnoughFor(const UserEntity& player, const QString& competitionAddScoreNum) const {
  const RankProp* boost =
      KillGameRankConstant::getRankPropInfo(Const::COMPETITION_CITIE_TYPE, competitionAddScoreNum.toInt());
  if (!boost) return false;
  // The entry's price counts only in the currency its ticket is bought with, gold for normal and
  // diamonds for special ones.
  const double gold = boost->silverprice + (ticket == Ticket::Normal ? price : 0);
  const double diamonds = boost->goldprice + (ticket == Ticket::Special ? price : 0);
  return boost->silverprice ? player.silver >= gold : player.money >= diamonds;
}
