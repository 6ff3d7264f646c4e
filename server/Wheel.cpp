// The lucky wheel. Victor has many spins, Lena and Greta a few; quests and mails bring more.
#include "server/Wheel.h"

#include "server/Answers.h"
#include "server/Chance.h"
#include "server/Mails.h"
#include "server/Quests.h"
#include "server/Rows.h"

namespace {

// showSpins hands this out and spin demands it back as d, so a client that holds another group is
// refused before it loses a spin.
const QString kPrizeGroup = "3";
constexpr int kDays = 7;  // that clothes last
// These numbers are the first part of a prize code and go out as rewardType. 1 to 4 have no names,
// they choose a part of the clothes in goods. Diamonds has to stay the highest, as spin clamps to
// it.
enum Kind { Suit = 5, Card, Prank, Gift, VipDays, Diamonds };

struct WheelBook {
  std::map<int, int> spins;       // by uid, as what follows
  std::map<int, QString> toTell;  // a prize that everybody may hear of, once
};

// What comes by mail.
QString goods(int kind) {
  const Rows &clothes = Rows::of("clothingInfo"), &gifts = Rows::of("giftInfo");
  // The kinds count from 1 and the parts from 0, so 3 is "Shoe". A kind below 1 would read in
  // front of the array; the clamp in spin prevents that.
  if (kind < Suit) {
    const char* const kParts[] = {"UpperCos", "LowerCos", "Shoe", "HairAcss"};
    return clothesAsGoods(pick(clothes.with("type", {kParts[kind - 1]})), kDays);
  }
  if (kind == Suit) {
    QStringList pieces;
    const QString suit = pick(Rows::of("suitInfo").rows)[0];
    // A suit is sent as its single pieces, joined by semicolons into the goods of one mail.
    for (const QStringList& row : clothes.with("suitid", {suit})) pieces += clothesAsGoods(row, kDays);
    return pieces.join(';');
  }
  const QStringList types = kind == Card    ? QStringList{"1"}
                            : kind == Prank ? QStringList{"5", "6"}
                                            : QStringList{"7"};
  return giftAsGoods(pick(gifts.with("type", types))[0].toInt(), 1);
}

// "9_7" is seven VIP days, "3" a pair of shoes.
QString drawPrize(const World& world) {
  const QString ordered = world.setting("wheelPrize");
  if (!ordered.isEmpty()) return ordered;
  // Codes are repeated to weigh them: among the 22 cells the suit, 5, stands once and the gift, 8,
  // three times.
  const QStringList cells{"10_50", "8", "4", "7", "2",     "6", "1", "5",    "9_7", "3", "8",
                          "4",     "7", "2", "6", "10_10", "8", "1", "9_30", "7",   "3", "6"};
  return pick(cells);
}

WebAnswer showSpins(World& world, const WebRequest& request) {
  // Here a is a uid and no password is asked for, while spin takes a user name as a and the
  // password as b.
  const Player* const player = world.player(request["a"].toInt());
  return element("r", elements({{"message", player ? world.setting("refusal") : "This player is unknown."},
                                {"starttime", "2026-01-01 00:00:00"},
                                {"endtime", "2030-01-01 00:00:00"},
                                {"rewardGroup", kPrizeGroup},
                                {"wheelCount", player ? spinsOf(world, *player) : 0}}));
}

WebAnswer spin(World& world, const WebRequest& request) {
  const auto refused = [](const QString& message) {
    return element("r", elements({{"res", 0}, {"message", message}}));
  };
  Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return refused(kWrongPassword);
  if (const QString refusal = world.setting("refusal"); !refusal.isEmpty()) return refused(refusal);
  if (request["c"] != "1" || request["d"] != kPrizeGroup) return refused("The prizes have changed.");
  // A reference into the book, so the decrement below is kept. The refusals all come before it and
  // cost no spin.
  int& spins = spinsOf(world, *account);
  if (spins <= 0) return refused("You have no spins left.");
  --spins;

  const QStringList prize = drawPrize(world).split('_');
  // "9_7" gives kind 9 and amount 7; "3" has no second part and gives amount 0. The clamp is for
  // prizes from the setting: words become 1, and 12 becomes 10.
  const int kind = std::clamp(prize[0].toInt(), 1, int(Diamonds)), amount = prize.value(1).toInt();
  QString& toTell = world.data<WheelBook>().toTell[account->uid];
  // Otherwise a prize that was never told would be announced after a later spin that won only
  // goods.
  toTell.clear();
  if (kind == Diamonds) {
    account->diamonds += amount;  // the answer tells the balance, nothing else does
    toTell = QString("1_%1_%2").arg(account->nickname, prize.value(1));
  } else if (kind == VipDays) {
    account->vipDays += amount;
    // VIP days need a level to go with them, so level 0 becomes 1 and a higher one stays.
    account->vipLevel = std::max(1, account->vipLevel);
    toTell = QString("2_%1_%2").arg(account->nickname, prize.value(1));
  } else {
    sendMail(world, *account,
             {.sender = "Village", .title = "Lucky wheel", .text = "You have won!", .goods = goods(kind)});
  }
  // Braces are evaluated in order, so wheelcount is read after countDeed and includes spins that
  // the deed may have brought.
  return element("r", elements({{"res", 1},
                                {"message", ""},
                                {"wheelType", request["c"]},
                                {"iMoney", account->diamonds},
                                {"iSilver", account->gold},
                                {"rewardType", kind},
                                {"rewardinfo", prize.value(1)},
                                {"completeNewTask", countDeed(world, *account, Deed::TakeReward)},
                                {"wheelcount", spins}}));
}

void tellEverybody(Visitor& visitor, const WireMessage&) {
  World& world = visitor.server.world;
  // The exchange empties the entry, so a second message announces nothing. The text is the one
  // that spin stored; nothing is taken from the message itself.
  const QString prize = std::exchange(world.data<WheelBook>().toTell[visitor.account->uid], {});
  if (!prize.isEmpty()) visitor.server.sendAll("WheelAllMsg", {{"msg", prize}});
}

const WebAnswers kWebAnswers{{"/web/MirbKillGame/GetWheelInfo.do", showSpins},
                             {"/web/MirbKillGame/UserStartWheel.do", spin}};
const GameAnswers kGameAnswers(GameAnswers::kCommon, {{"SendWheelAllMsg", tellEverybody}});

}  // namespace

int& spinsOf(World& world, const Player& player) {
  const auto [spins, isNew] = world.data<WheelBook>().spins.try_emplace(player.uid);
  // The score counts only when a player is first looked up: 14200 points give 28 spins, 900 give
  // 1, and points won later add none. References stay good while the map grows.
  if (isNew) spins->second = player.score / 500;
  return spins->second;
}
