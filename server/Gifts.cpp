// Cards, fireworks, presents, tricks and expressions at the table.
#include "server/Gifts.h"

#include "server/Achievements.h"
#include "server/Answers.h"
#include "server/Chance.h"
#include "server/Couples.h"
#include "server/Effects.h"
#include "server/Friends.h"
#include "server/Game.h"
#include "server/Rows.h"

namespace {

// The "type" column of giftInfo is compared with these. Counting begins at 1, so that 0 stays free
// for a gift without a type, which use() turns away.
enum GiftType { RoleCard = 1, Fireworks, FunctionCard, Present, Effect, Magic, LoverPresent, CouplePresent };
enum ExpressionType { ForVips = 1, OfSuit };
// Only these gifts have rules of their own in the code; the others act by the columns of their row
// alone.
enum GiftId {
  HealthPotion = 15,
  Resurrection = 16,
  Seal = 20,
  Missile = 21,
  LaserGun = 22,
  Dagger = 23,
  LoveRuby = 67,
  ForAll = 72
};

const Rows& gifts() { return Rows::of("giftInfo"); }

// Type, number and count in one word: three of a gift with type 4 and number 7 give "4_7_3". The
// account is const here, so asking for a gift that he has never had yields 0 and adds no entry.
QString stockOf(const Account& account, int gift) {
  return QString("%1_%2_%3")
      .arg(gifts().value(gift, "type"), gifts().value(gift, "number"))
      .arg(account.props[gift]);
}

void listStock(Visitor& visitor, const WireMessage&) {
  QStringList stock;
  // An entry can stand at zero, since use() counts down to it and creates one just by looking, so
  // those are left out of the list.
  for (const auto& [gift, count] : visitor.account->props.asKeyValueRange())
    if (count > 0) stock.append(stockOf(*visitor.account, gift));
  visitor.send("AllUserPropInfo", {{"allUserPropInfo", stock.join(',')}});
}

// World::buy() answers with the reason for a refusal, and an empty text means that the price is
// paid. The visitor hears the reason here, so callers just stop when this returns false.
bool pay(Visitor& visitor, int gift) {
  const char* const shortage = visitor.server.world.buy(*visitor.account, gifts(), gift);
  if (*shortage) visitor.tell(shortage);
  return !*shortage;
}

void sendStock(Visitor& visitor, int gift) {
  visitor.send("PlayerRemainPropAndMoney", {{"propInfo", stockOf(*visitor.account, gift)},
                                            {"money", visitor.account->diamonds},
                                            {"silver", visitor.account->gold}});
}

// Only role cards are bought in advance; use() charges for the other gifts at the moment they are
// given. Payment is the last condition, so a message that fails an earlier one costs nothing.
void buy(Visitor& visitor, const WireMessage& message) {
  const int gift = message["propid"].toInt();
  if (!visitor.provesItself(message) || gifts().number(gift, "type") != RoleCard || !pay(visitor, gift))
    return;
  ++visitor.account->props[gift];
  sendStock(visitor, gift);
}

// The dagger has no case of its own and falls to the default. Each effect has a name of its own,
// so that drink() can shorten one without touching the rest.
QString effectOf(int gift) {
  switch (gift) {
    case HealthPotion: return "WudiEffect";
    case Seal: return "FaceEffect";
    case Missile: return "BodyEffect";
    case LaserGun: return "EyeEffect";
    default: return "HeadEffect";
  }
}

// Who drinks a health potion gets rid of what others have done, as far as its time reaches. Only the healthy
// are protected by it.
void drink(Player& player, int minutes) {
  bool isHealthy = true;
  // All four are looked at, not just the first that is found, and each loses the full time of the
  // potion: with 120 minutes, a dagger that had 180 left keeps 60.
  for (const int gift : {Dagger, Seal, Missile, LaserGun})
    if (Effects::minutesLeft(player, effectOf(gift))) {
      Effects::prolong(player, effectOf(gift), -minutes);
      isHealthy = false;
    }
  // One effect found above is enough to lose the protection, even if the potion has more time than
  // that effect had left.
  if (isHealthy) Effects::prolong(player, effectOf(HealthPotion), minutes);
}

// A potion stops gifts of type Effect and no others: magic and presents still arrive. Somebody
// must sit on the chair.
bool isStopped(const GameTable& table, int gift, int chair) {
  return gifts().number(gift, "type") == Effect &&
         Effects::minutesLeft(*table.seats[chair].player, effectOf(HealthPotion));
}

// What the gift does to the one who gets it.
void apply(GameTable& table, int gift, int chair) {
  // The callers have made sure that the chair is taken, by canReceive().
  Player& player = *table.seats[chair].player;
  const int type = gifts().number(gift, "type");
  // The potion is named apart, so that one which is still at work doesn't keep the next from being
  // drunk.
  if ((type == Effect && !isStopped(table, gift, chair)) || gift == HealthPotion) {
    // The column counts hours while Effects counts minutes: an effecttime of 2 becomes 120.
    const int minutes = gifts().number(gift, "effecttime") * 60;
    if (gift == HealthPotion)
      drink(player, minutes);
    else
      Effects::prolong(player, effectOf(gift), minutes);
    // Only his own connection is told here; the table gets the target's figure from useGift(). For
    // a player of the house no visitor matches.
    for (Visitor* const visitor : table.visitors()) {
      if (visitor->account == &player) visitor->send("UpdateMyFigure", {{"userFigure", player.figure}});
    }
  }
  if (type == Magic) table.seats[chair].magic = gifts().number(gift, "number");
  // This helps only those below zero: a score of -40 becomes something from 1 to 300, while 0 or
  // more stays as it is.
  if (gift == Resurrection && player.score < 0) player.score = 1 + chance(300);
  // The ruby ignores its charm column and only lifts a negative charm to zero: -30 becomes 0, and
  // 12 stays 12. The other gifts add their column, which lowers the charm if it is negative.
  player.charm = gift == LoveRuby ? std::max(0, player.charm) : player.charm + gifts().number(gift, "charm");
  table.sendAll("UserTotalCharm", {{"chairId", chair}, {"totalCharm", player.charm}});
  // The column holds diamonds that the receiver gains, hence the negative payment. Only somebody
  // connected to this table gets them, because the account is reached through the visitor.
  const int diamonds = gifts().number(gift, "addgold");
  for (Visitor* const visitor : table.visitors()) {
    if (visitor->account == &player && diamonds) visitor->server.world.pay(*visitor->account, -diamonds, 0);
  }
}

// The house's players thank people, or complain. Among themselves they give too much to talk about it. A
// present for all gets one answer, and so do several at once.
void answer(GameTable& table, int gift, int giver, int target) {
  const int type = gifts().number(gift, "type");
  const bool isTrick = type == Effect || type == Magic;
  // The target is the one who speaks, and the giver the one he speaks about. The pair is also the
  // key by which repeated words are dropped while the first are still waiting.
  const std::pair words(target, Topic{isTrick ? "tricked" : "thanks", giver});
  if ((type == Present || (isTrick && !isStopped(table, gift, target))) && !table.toSay.contains(words))
    table.toSay.append(words);
}

}  // namespace

// The answer is never null, so callers can test its first character. Types other than these two
// pass without a condition.
const char* expressionTrouble(const Player& player, int expression) {
  const Rows& expressions = Rows::of("expressionInfo");
  const int type = expressions.number(expression, "type");
  const QString suit = "suitid_" + expressions.value(expression, "suitid");
  if (type == ForVips && player.vipLevel == 0) return "For VIPs only.";
  // The figure is split so that whole entries are compared: "suitid_12" must not be found inside
  // "suitid_123".
  if (type == OfSuit && !player.figure.split(',').contains(suit))
    return "It works only wearing certain cloth.";
  return "";
}

bool canReceive(const GameTable& table, int chair) {
  // The chair may come straight from a client's message, so its range is checked before the seat
  // is read.
  if (chair < 0 || chair >= GameTable::kSeats || !table.seats[chair].player || table.isMatch()) return false;
  // Without a game it's enough to sit; during one, the dead and those who have left get nothing.
  return !table.game || (table.game->villagers.isAlive(chair) && !table.seats[chair].isAway);
}

void giveGifts(World& world, Account& account, int gift, int count) {
  // The gifts are added whether or not he is connected; the loop below only refreshes what his
  // client shows.
  account.props[gift] += count;
  for (Visitor* const visitor : world.connections(account.uid, World::InGames))
    if (visitor->table) sendStock(*visitor, gift);
}

// Both chairs must be taken, even when the gift is for all: the answer, the love and the message
// at the end still read the target's seat.
void useGift(GameTable& table, int gift, int giver, int target) {
  World& world = table.server.world;
  Player& from = *table.seats[giver].player;
  QStringList chairs;
  for (int chair = 0; chair < GameTable::kSeats; ++chair) {
    // A gift for all skips the giver and whoever can't receive: from chair 2, with others on 0, 5
    // and 9, it reaches "0,5,9". A single target is not checked again, as use() has done that.
    const bool isGiven = gift == ForAll ? chair != giver && canReceive(table, chair) : chair == target;
    if (!isGiven) continue;
    apply(table, gift, chair);
    // Fame is counted for each receiver: a "known" of 3 that reaches five chairs gives 15.
    from.fame += gifts().number(gift, "known");
    count(world, *table.seats[chair].player, Merit::GiftsReceived);
    count(world, from, Merit::GiftsGiven);
    chairs.append(QString::number(chair));
  }
  if (!from.isBot) answer(table, gift, giver, target);
  const int love = gifts().number(gift, "lovevalue"), charm = gifts().number(gift, "charm");
  // Love grows only between the giver and the target, once, even when the gift went to all.
  // Without a love value addLove() isn't called.
  const bool isOfLove = love > 0 && addLove(world, from.uid, table.seats[target].player->uid, love);
  table.sendAll("PlayerUseProp", {{"tableId", table.id},
                                  {"resFlag", 1},
                                  {"type", gifts().number(gift, "type")},
                                  {"number", gifts().number(gift, "number")},
                                  {"propid", gift},
                                  {"useChairId", giver},
                                  {"receiveChairId", chairs.join(',')},
                                  {"stopFlag", int(isStopped(table, gift, target))},
                                  {"userFigure", table.seats[target].player->figure},
                                  {"addLoveValueFlag", int(isOfLove)},
                                  {"addCharm", charm ? QString::number(charm) : QString()}});
}

namespace {

// A ring asks a question, so it goes to somebody who can answer.
const char* ringTrouble(const Visitor& visitor, int target) {
  World& world = visitor.server.world;
  const Player& beloved = *visitor.table->seats[target].player;
  if (&beloved == visitor.account) return "You can't propose to yourself!";
  if (coupleOf(world, visitor.account->uid)) return "Only singles can propose.";
  if (coupleOf(world, beloved.uid)) return "This player is not single.";
  // A player of the house and somebody who has blocked the suitor get the same words, so the
  // suitor can't tell a block from them.
  const bool isWilling = !beloved.isBot && !hasBlocked(world, beloved.uid, visitor.account->uid);
  return isWilling ? "" : "This player doesn't want to marry.";
}

void use(Visitor& visitor, const WireMessage& message) {
  GameTable* const table = visitor.table;
  const int gift = message["propid"].toInt(), type = gifts().number(gift, "type");
  const int giver = table ? table->chairOf(visitor) : -1, target = message["targetChairId"].toInt();
  // The giver is -1 without a table, and this is tested before the table is read. Everything that
  // can refuse a gift comes before the stock or the money is touched.
  if (!visitor.provesItself(message) || type == 0 || giver < 0 || !canReceive(*table, giver)) return;
  if (!canReceive(*table, target)) return;

  // The ring's conditions read the target's seat, so they have to wait until canReceive() has
  // found it taken.
  if (const char* const trouble = type == CouplePresent ? ringTrouble(visitor, target) : ""; *trouble)
    return visitor.tell(trouble);

  int& owned = visitor.account->props[gift];
  if (type == RoleCard) {  // counts when the next game deals the roles
    // The card is only noted here and stays in the stock.
    if (owned > 0) visitor.account->wishedCard = gift;
    return;
  }
  // The stock goes first: with one left it falls to 0 and nothing is paid. With none, the gift is
  // bought on the spot and never enters the stock.
  if (owned > 0) {
    --owned;
  } else if (!pay(visitor, gift)) {
    return;
  }
  useGift(*table, gift, giver, target);
  // This comes after the gift has worked, because a gift to oneself may have added diamonds that
  // the message must include.
  sendStock(visitor, gift);
  if (type != CouplePresent) return;
  // The question goes to the target's own connection. By now the ring is spent, whatever the
  // answer will be.
  for (Visitor* const other : table->visitors()) {
    if (table->chairOf(*other) == target && other != &visitor) propose(*visitor.account, *other);
  }
}

void answerProposal(Visitor& visitor, const WireMessage& message) {
  const Player* const from = visitor.server.world.player(message["fromUserId"].toInt());
  // No value means that there was nothing to answer, and nobody hears of it. A refusal is a value
  // too, and is sent with flag 0.
  const std::optional<bool> isCouple =
      from ? answerProposal(visitor, from->uid, message["flag"] == "1") : std::nullopt;
  if (!isCouple) return;
  const QString answer = elements({{"tableId", visitor.table->id},
                                   {"fromuid", from->uid},
                                   {"fromFamilyNickname", from->clan},
                                   {"nickname", from->nickname},
                                   {"targetUid", visitor.account->uid},
                                   {"targetFamilyNickname", visitor.account->clan},
                                   {"targetNickname", visitor.account->nickname},
                                   {"flag", int(*isCouple)}});
  for (Visitor* const listener : visitor.server.visitors())  // the suitor may have gone to another table
    if (listener->table == visitor.table || listener->account == from)
      listener->send("PlayerProposalReturn", answer);
}

void showExpression(Visitor& visitor, const WireMessage& message) {
  const int chair = visitor.table ? visitor.table->chairOf(visitor) : -1,
            id = message["expressionId"].toInt();
  const Rows& expressions = Rows::of("expressionInfo");
  if (chair < 0 || !canReceive(*visitor.table, chair) || expressions.value(id, "id").isEmpty()) return;
  // The price is asked only once nothing else stands in the way. Both calls return a text, and any
  // that isn't empty ends the matter without a word to the player.
  if (*expressionTrouble(*visitor.account, id) ||
      *visitor.server.world.buy(*visitor.account, expressions, id))
    return;
  visitor.table->sendAll("PlayerUseExpression",
                         {{"tableId", visitor.table->id}, {"chairId", chair}, {"expressionId", id}});
}

// PlayerProposalReturn travels both ways: a client answers the suitor with it, and
// answerProposal() announces the outcome under the same name.
const GameAnswers kAnswers(GameAnswers::kGame, {{"GetAllUserPropInfo", listStock},
                                                {"UserBuyProp", buy},
                                                {"PlayerUseProp", use},
                                                {"PlayerProposalReturn", answerProposal},
                                                {"PlayerUseExpression", showExpression}});

}  // namespace
