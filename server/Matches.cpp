#include "server/Matches.h"

#include "server/Answers.h"
#include "server/GameTable.h"
#include "server/Lobby.h"

namespace {

constexpr int kGold = 750, kDiamonds = 10;  // a ticket or a boost, by its kind

struct MatchBags {
  QHash<int, MatchBag> byUid;
};

bool canPayBoost(const Account& account, int boost) {
  return boost == 1 ? account.gold >= kGold : account.diamonds >= kDiamonds;
}

// With a ticket, or the price of one. Who has won before may use the cheaper kind.
bool takeTicket(World& world, Account& account, bool buys) {
  MatchBag& bag = MatchBag::of(world, account.uid);
  if (bag.hasWon && bag.normalTickets > 0) return bag.normalTickets--;
  if (bag.specialTickets > 0) return bag.specialTickets--;
  return buys && ((bag.hasWon && world.pay(account, 0, kGold)) || world.pay(account, kDiamonds, 0));
}

void enter(Visitor& visitor, const WireMessage& message) {
  World& world = visitor.server.world;
  GameTable* const table = visitor.server.lobby()->table(world.setting("matchTable").toInt());
  if (visitor.table) visitor.table->letGo(visitor);  // clients leave a match without a word
  if (!table || table->game || table->seated() >= table->rules.maxPlayers)
    return visitor.tell("There is no match to join right now.");
  if (!takeTicket(world, *visitor.account, message["buyTicketsFlg"] == "1"))
    return visitor.tell("You need a ticket for this match.");
  MatchBag& bag = MatchBag::of(world, visitor.account->uid);
  if (bag.boost && !world.pay(*visitor.account, bag.boost == 2 ? kDiamonds : 0, bag.boost == 1 ? kGold : 0))
    bag.boost = 0;
  table->enter(visitor);
}

// Asking for the boost that is already chosen takes it back.
void useBoost(Visitor& visitor, const WireMessage& message) {
  const Account& account = *visitor.account;
  MatchBag& bag = MatchBag::of(visitor.server.world, account.uid);
  const int wanted = message["competitionAddScoreNum"].toInt();
  int result = 0;
  if (wanted == 1 || wanted == 2) result = canPayBoost(account, wanted) ? 1 : 2;
  bag.boost = result == 1 && bag.boost != wanted ? wanted : 0;
  visitor.send("UseCompetitionAddScorePropResult",
               {{"playerUid", account.uid}, {"resultFlg", result}, {"competitionAddScoreNumStr", wanted}});
}

const GameAnswers kAnswers(GameAnswers::kGame,
                           {{"EnterCompetitionTable", enter}, {"UseCompetitionAddScoreProp", useBoost}});

}  // namespace

MatchBag& MatchBag::of(World& world, int uid) { return world.data<MatchBags>().byUid[uid]; }

void sendTickets(Visitor& visitor) {
  const MatchBag& bag = MatchBag::of(visitor.server.world, visitor.account->uid);
  visitor.send("IticketsCount", {{"iSilverTicket", bag.normalTickets}, {"iGoldTicket", bag.specialTickets}});
}
