// Sells VIP days.
#include "server/Answers.h"
#include "server/Quests.h"
#include "terms/Terms.h"

namespace {

// The keys are the whole offer: other numbers of days are refused, also the 0 that toInt() makes
// of text.
const QMap<int, int> kPrices{{30, terms::VIP_MONTH}, {90, terms::VIP_QUARTER}};  // in diamonds, by days

WebAnswer sell(World& world, const WebRequest& request) {
  const auto refused = [](const QString& message) {
    return element("root", elements({{"flg", 0}, {"mess", message}}));
  };
  Account* const account = world.signIn(request["userName"], request["password"]);
  if (!account) return refused(kWrongPassword);
  const int days = request["buyVipDays"].toInt();
  if (!kPrices.contains(days)) return refused("There is no such offer.");
  const int percent = world.setting("vipSale") == "1" ? terms::VIP_SALE : 100;
  // Multiplied first, as whole numbers: 99 at 80 percent is 7920 / 100, rounded down to 79.
  const int price = kPrices[days] * percent / 100;
  // Tested before anything changes. Too few diamonds give flg -1 without a message, the other
  // refusals 0 with one.
  if (account->diamonds < price) return element("root", elements({{"flg", -1}}));
  account->diamonds -= price;  // the answer tells the balance, nothing else does
  account->vipDays += days;
  // Lifts a buyer from 0 to 1 and leaves a higher level as it is.
  account->vipLevel = std::max(1, account->vipLevel);
  return element("root", elements({{"flg", 1},
                                   {"mess", ""},
                                   {"buyVipDays", days},
                                   {"iVipDays", account->vipDays},
                                   {"money", account->diamonds},
                                   {"completeNewTask", countDeed(world, *account, Deed::BuyVip)}}));
}

const WebAnswers kAnswers{{"/web/MirbKillGame/MirbBuyVip.do", sell}};

}  // namespace
