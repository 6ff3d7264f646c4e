// The egg machine. Victor has many tokens, Lena a few; everybody else gets his from quests.
#include <QSet>

#include "server/Answers.h"
#include "server/Chance.h"
#include "server/Mails.h"
#include "server/Quests.h"
#include "server/Rows.h"

namespace {

// The numbers come from the request and are also the indexes into eggTokens.
enum Metal { Copper = 1, Silver, Gold };
constexpr int kPaidEgg = 20;  // diamonds for an egg without a token

struct EggMachine {
  QSet<int> visitors;  // who has got his first tokens
};

// Whoever reads or spends tokens comes through here, so the first tokens are there before anything
// is compared. The result refers to the account's own count, and a change to it is a payment.
int& tokensOf(World& world, Account& account, int metal) {
  QSet<int>& visitors = world.data<EggMachine>().visitors;
  if (!visitors.contains(account.uid)) {
    visitors += account.uid;
    if (account.userName == "victor") account.eggTokens[Copper] += 42;
    if (account.userName == "lena") account.eggTokens[Copper] += 4;
  }
  return account.eggTokens[metal];
}

QString tokens(World& world, Account& account) {
  return elements({{"cutokens", tokensOf(world, account, Copper)},
                   {"agtokens", tokensOf(world, account, Silver)},
                   {"autokens", tokensOf(world, account, Gold)}});
}

WebAnswer refused(int flag, const QString& message = {}) {
  return element("r", elements({{"flg", flag}, {"message", message}}));
}

WebAnswer showTokens(World& world, const WebRequest& request) {
  Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return refused(0, kWrongPassword);
  return element("r", elements({{"flg", 1}}) + tokens(world, *account));
}

// One prize, given to the player and as the answer names it.
QString openEgg(World& world, Account& account) {
  switch (chance(5)) {
    case 0: {
      // The added 1 keeps a prize from being nothing: a chance of 3 gives 5 * 4 = 20 diamonds and
      // the text "money_20".
      const int diamonds = 5 * (1 + chance(10));
      account.diamonds += diamonds;
      return QString("money_%1").arg(diamonds);
    }
    case 1: {
      const int gold = 250 * (1 + chance(20));
      account.gold += gold;
      return QString("silver_%1").arg(gold);
    }
    case 2: {
      const Rows& clothes = Rows::of("clothingInfo");
      const QStringList& good = pick(clothes.rows);
      const auto value = [&](const char* column) { return clothes.value(good, column); };
      // The 7 given here is also the last part of the text below; the two have to change together.
      give(world, account, clothesAsGoods(good, 7));
      return QString("clothing_%1_%2_%3_%4_7")
          .arg(value("id"), value("type"), value("number"), value("initcolor"));
    }
    // Takes all numbers that have no case of their own, so props come up more often than each
    // other kind.
    default: {
      const Rows& gifts = Rows::of("giftInfo");
      const int id = pick(gifts.rows)[0].toInt();
      ++account.props[id];
      return QString("prop_%1_%2_%3").arg(id).arg(gifts.value(id, "type"), gifts.value(id, "number"));
    }
  }
}

WebAnswer draw(World& world, const WebRequest& request) {
  Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return refused(0, kWrongPassword);
  const int metal = request["c"].toInt(), count = request["e"].toInt();
  // Must come before tokensOf, which uses metal as an index. A missing or unreadable number reads
  // as 0 and is refused here too.
  if (metal < Copper || metal > Gold || (count != 1 && count != 10))
    return refused(0, "There is no such draw.");
  int& held = tokensOf(world, *account, metal);
  if (request["d"] == "1") {
    if (held < count) return refused(0, "You have too few tokens.");
    held -= count;
  } else {
    // Ten eggs cost 200 diamonds. The flag -1 without a message sets this refusal apart from the
    // others, which send 0 and a text.
    if (account->diamonds < count * kPaidEgg) return refused(-1);
    account->diamonds -= count * kPaidEgg;  // the answer tells the balance, nothing else does
  }
  // The price has been taken by now, so diamonds won below cannot pay for the draw that brings
  // them.
  QString awards;
  QStringList finished;
  for (int egg = 0; egg < count; ++egg) {
    awards += elements({{"oneinfo", openEgg(world, *account)}});
    // Each egg counts as a deed of its own, so a draw of ten may finish a quest midway, or
    // several.
    if (const QString quest = countDeed(world, *account, Deed::BreakEgg); !quest.isEmpty()) finished += quest;
  }
  // Balances and tokens are read after the loop and therefore include the prizes just won.
  return element("r", elements({{"flg", 1}, {"happyEggId", metal}}) + tokens(world, *account) +
                          elements({{"totlemoney", account->diamonds},
                                    {"totlesilvercount", account->gold},
                                    {"completeNewTask", finished.join(',')}}) +
                          element("receiveawardinfo", awards));
}

const WebAnswers kAnswers{{"/web/MirbKillGame/GetMirbHappyEggInfo.do", showTokens},
                          {"/web/MirbKillGame/ReceiveHappyEgg.do", draw}};

}  // namespace
