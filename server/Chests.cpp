// Sells treasure chests. What is in them is drawn at every purchase.
#include "server/Answers.h"
#include "server/Chance.h"
#include "server/Mails.h"
#include "server/Rows.h"
#include "server/Shop.h"
#include "terms/Terms.h"

namespace {

// The upper end for a rare chest: draw adds 0 to 6 to 3 and so reaches 9.
constexpr int kMostPrizes = 9;

// All that belongs to a suit.
QStringList outfit(const char* suit) {
  // Goods are written by clothesAsGoods here and in isNew alike. The two texts have to be equal
  // for owned clothes to be recognised.
  QStringList prizes;
  for (const QStringList& good : Rows::of("clothingInfo").with("suitid", {suit}))
    prizes += clothesAsGoods(good);
  return prizes;
}

// Built at the first call and kept, so references to its prizes stay valid, and later changes to
// the clothing rows don't reach it. Each list needs at least one prize, since pick cannot choose
// from an empty one.
const QList<QStringList>& offers() {
  static const QList<QStringList> offers{
      outfit("1"),
      {"0_30", "0_200", "1_1500", "4_25"},
      {"3_11_0_Rainbow_3_2_2", "3_12_0_Fun_5_2_3", "3_71_0_Lollipop_9_4_5", "3_70_0_Turkey_1_7_38"},
      outfit("3"),
      {"5_1_5_Silver Ticket_2", "5_1_1_Gold Ticket_1"},
      {"6_1_1_2_Soap_0_5", "6_1_2_1_Snack_0_12", "7_1_1_1_Devil Ovum_0_1"},
  };
  return offers;
}

WebAnswer showOffers(World&, const WebRequest&) {
  QStringList chests;
  for (const QStringList& prizes : offers())
    chests += QString("%1:Chest:%2").arg(chests.size() + 1).arg(prizes.join(';'));
  return element("r", elements({{"showAwardInfo", chests.join('&')}}));
}

// Clothes that he has for ever would bring him nothing.
bool isNew(World& world, const Account& account, const QString& prize) {
  // Looks only through suits 1 and 3, the ones that offers() hands out; another suit there has to
  // be named here too. Prizes that aren't clothes match no row and so count as new.
  return std::ranges::none_of(Rows::of("clothingInfo").with("suitid", {"1", "3"}),
                              [&](const QStringList& good) {
                                return clothesAsGoods(good) == prize && ownsForEver(world, account, good);
                              });
}

// Picks one of the lists first and then a prize in it, so prizes in short lists come more often:
// each ticket has a chance of 1 in 12, "0_30" only 1 in 24. Rejected prizes are drawn again until
// the count is reached. Only prizes beginning with "2_" are kept from coming twice.
QStringList draw(World& world, const Account& account, bool isRare) {
  QStringList prizes;
  // A rare chest holds 3 to 9 prizes, another 1 to 4.
  const qsizetype count = isRare ? 3 + chance(kMostPrizes - 2) : 1 + chance(4);
  while (prizes.size() < count) {
    const QString& prize = pick(pick(offers()));
    const bool isTwice = prize.startsWith("2_") && prizes.contains(prize);
    if (!isTwice && isNew(world, account, prize)) prizes += prize;
  }
  return prizes;
}

WebAnswer sell(World& world, const WebRequest& request) {
  Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return element("r", elements({{"res", 0}, {"message", kWrongPassword}}));
  const bool isMany = request["c"] == "1";
  // The bool serves as the index: row 1 when the client sent "1", row 0 otherwise.
  const auto& [count, diamonds, gold] = terms::CHESTS[isMany];
  if (account->diamonds < diamonds) return element("r", elements({{"res", -1}}));
  account->diamonds -= diamonds;  // the answer tells the balance, nothing else does
  account->gold += gold;

  QStringList chests;
  for (int chest = 0; chest < count; ++chest) {
    const bool isRare = chance(4) == 0;
    const QStringList prizes = draw(world, *account, isRare);
    // Given before the next chest is drawn, so isNew there judges by what he owns after this one.
    give(world, *account, prizes.join(';'));
    chests += QString("%1:%2:0:%3;").arg(chest + 1).arg(int(isRare)).arg(prizes.join(';'));
  }
  // The balances are read after the loop, so whatever the prizes changed in them is counted.
  return element("r", elements({{"res", 1},
                                {"money", account->diamonds},
                                {"silverCount", account->gold},
                                {"buyType", int(isMany)},
                                {"allAwardInfoInRes", chests.join('&')}}));
}

const WebAnswers kAnswers{{"/web/MirbKillGame/GetChestShowAward.do", showOffers},
                          {"/web/MirbKillGame/UserBuyChest.do", sell}};

}  // namespace
