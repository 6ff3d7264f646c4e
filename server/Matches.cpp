/*
 * Lets players into match tables for a ticket, takes their wish for a boost and shows the state of
 * the hall on the web. Between requests a MatchBag keeps the boost and whether the player has won,
 * while tickets and money stay in the account. useBoost only checks the purse and notes the
 * choice; enter finds a table, takes the ticket, then the price of the boost, and seats the
 * visitor last.
 */
#include "server/Matches.h"

#include <QDate>

#include "server/Answers.h"
#include "server/GameTable.h"
#include "server/Lobby.h"
#include "terms/Terms.h"

namespace {

constexpr int kOldHand = 2000;  // points of one who has won matches in other seasons

struct MatchBags {
  std::map<int, MatchBag> byUid;
};

bool canPayBoost(const Account& account, int boost) {
  return boost == 1 ? account.gold >= terms::SCORE_MAGNET : account.diamonds >= terms::CRAZY_MAGNET;
}

// With a ticket, or the price of one. A player who has won before may use the normal ones, which are cheaper.
bool takeTicket(World& world, Account& account, bool buys) {
  const bool hasWon = MatchBag::of(world, account.uid).hasWon;
  // The count from before the subtraction is returned; it is above 0 here and so means true.
  if (hasWon && account.silverTickets > 0) return account.silverTickets--;
  if (account.goldTickets > 0) return account.goldTickets--;
  // A bought ticket is used at once and never shows up in the account. The price in gold is tried
  // before the one in diamonds.
  return buys && ((hasWon && world.pay(account, 0, terms::SILVER_TICKET)) ||
                  world.pay(account, terms::GOLD_TICKET, 0));
}

// Matches have tables of their own, unless one is named.
GameTable* matchTable(Lobby& lobby, int named) {
  // A named table is handed back even if it is full or has a game running, so enter looks again.
  if (named) return lobby.table(named);
  for (GameTable* const table : lobby.tables())
    if (table->isMatch() && !table->game && table->seated() < table->rules.maxPlayers) return table;
  return &lobby.createTable({.type = "3.0", .isMatch = true});
}

void enter(Visitor& visitor, const WireMessage& message) {
  World& world = visitor.server.world;
  GameTable* const table = matchTable(*visitor.server.lobby(), world.setting("matchTable").toInt());
  if (visitor.table) visitor.table->letGo(visitor);  // clients leave a match without a word
  // Checked before the ticket is taken, so that nobody pays for a match without a seat.
  if (!table || table->game || table->seated() >= table->rules.maxPlayers)
    return visitor.tell("There is no match to join right now.");
  MatchBag& bag = MatchBag::of(world, visitor.account->uid);
  if (!takeTicket(world, *visitor.account, message["buyTicketsFlg"] == "1"))
    return visitor.tell(bag.hasWon ? "You need a ticket for this match."
                                   : "You need a special ticket. Normal tickets count after your first win.");
  // The boost is paid for here and not when it is chosen. If the money has gone since, the boost
  // is dropped and the player still gets in.
  if (bag.boost && !world.pay(*visitor.account, bag.boost == 2 ? terms::CRAZY_MAGNET : 0,
                              bag.boost == 1 ? terms::SCORE_MAGNET : 0))
    bag.boost = 0;
  table->enter(visitor);
}

// Asking for the boost that is already chosen takes it back.
void useBoost(Visitor& visitor, const WireMessage& message) {
  // The result is 1 when the boost can be paid, 2 when it can't and 0 for an unknown one; the last
  // two also clear an earlier choice. With enough money and boost 1 chosen, asking for 2 switches
  // to it; asking for 2 again leaves none, though the result is still 1.
  const Account& account = *visitor.account;
  MatchBag& bag = MatchBag::of(visitor.server.world, account.uid);
  const int wanted = message["competitionAddScoreNum"].toInt();
  int result = 0;
  if (wanted == 1 || wanted == 2) result = canPayBoost(account, wanted) ? 1 : 2;
  bag.boost = result == 1 && bag.boost != wanted ? wanted : 0;
  visitor.send("UseCompetitionAddScorePropResult",
               {{"playerUid", account.uid}, {"resultFlg", result}, {"competitionAddScoreNumStr", wanted}});
}

// The hall: its state, and what the player has for it. Each season begins on a Monday.
WebAnswer showHall(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return element("r", {});
  const MatchBag& bag = MatchBag::of(world, account->uid);
  // Qt counts Monday as 1, so a Wednesday goes back two days. The season shown below is next
  // week's, from the Monday seven days after this one to its Sunday.
  const QDate today = world.today(), monday = today.addDays(1 - today.dayOfWeek());
  const auto tickets = [](int kind, int count) {
    return element("iticketinfo", elements({{"proptype", 1}, {"propnum", kind}, {"propcount", count}}));
  };
  return element(
      "r", elements({{"message", world.setting("competition")}}) +
               element("ipropinfo",
                       elements({{"flyupflag", int(bag.hasWings)}, {"kangshuaiflag", int(bag.hasPill)}})) +
               tickets(1, account->silverTickets) + tickets(0, account->goldTickets) +
               element("competitioninfo", elements({{"competitionid", 12},
                                                    {"season", 3},
                                                    {"title", "Season of the Owl"},
                                                    {"type", "3.0"},
                                                    {"startdate", monday.addDays(7).toString("yyyy-MM-dd")},
                                                    {"enddate", monday.addDays(13).toString("yyyy-MM-dd")},
                                                    {"everydaystarttime", "00:00"},
                                                    {"everydayendtime", "24:00"},
                                                    {"needticketcount", 1},
                                                    {"needcompletedatatype", 1}})));
}

const WebAnswers kWebAnswers{{"/web/MirbKillGame/GetLobbyCompetitionInfo.do", showHall}};
const GameAnswers kAnswers(GameAnswers::kGame,
                           {{"EnterCompetitionTable", enter}, {"UseCompetitionAddScoreProp", useBoost}});

}  // namespace

// hasWon is worked out once, when the bag is made; a score that reaches 2000 later doesn't change
// it here. The uid must be that of a known player.
MatchBag& MatchBag::of(World& world, int uid) {
  const auto [bag, isNew] = world.data<MatchBags>().byUid.try_emplace(uid);
  if (isNew) bag->second.hasWon = world.player(uid)->score >= kOldHand;
  return bag->second;
}

void sendTickets(Visitor& visitor) {
  visitor.send("IticketsCount", {{"iSilverTicket", visitor.account->silverTickets},
                                 {"iGoldTicket", visitor.account->goldTickets}});
}
