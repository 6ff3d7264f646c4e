// Pets go on adventures and come back with gold or things. Two more rewards can be bought each time.
#include "server/Chance.h"
#include "server/PetCase.h"

namespace {

// Handles the web requests that send a pet out, bring it home and sell the extra rewards of its
// trip. start keeps the chosen map in the pet; complete draws rewards from that map once the time
// is up, credits them through take and leaves two more on offer in the house, which buyReward
// sells by position. Rewards travel as short strings: "1_" with an amount of gold, "6_" with the
// number of a thing.
constexpr int kMaps = 3;

// Gold or a thing for pets; each map has things of its own.
QString reward(int map) {
  if (!chance(3)) return QString("1_%1").arg((chance(8) + 2) * 50);
  // Numbers run on from map to map, so map 2 starts after the kPropsOfEach things of map 1. take
  // divides by the same constant to get back.
  return QString("6_%1").arg((map - 1) * Pet::kPropsOfEach + chance(Pet::kPropsOfEach) + 1);
}

// An empty reward matches neither prefix and gives nothing, which complete relies on for players
// without a VIP level.
void take(const PetCase& asked, const QString& reward) {
  const int value = reward.section('_', 1).toInt();
  if (reward.startsWith("1_")) asked.account->gold += value;
  if (!reward.startsWith("6_")) return;
  // For example, kPropsOfEach + 1 gives type 1, number 0 and so the key "2_1".
  const int type = (value - 1) / Pet::kPropsOfEach, number = (value - 1) % Pet::kPropsOfEach;
  ++asked.house->props[QString("%1_%2").arg(type + 1).arg(number + 1)];
}

WebAnswer start(World& world, const WebRequest& request) {
  const auto asked = PetCase::signedIn(world, request);
  const int map = request["d"].toInt();
  // The first reason that fits wins, and an empty text lets the pet go. A map that is no number
  // becomes 0 and is refused.
  const char* const why = asked.code()             ? asked.trouble()
                          : !asked.isReady()       ? "Your pet cannot leave now."
                          : map < 1 || map > kMaps ? "Nobody knows the way there."
                                                   : "";
  const QString answer =
      elements({{"message", why}, {"userPetId", request["c"]}, {"riskid", map}, {"res", int(!*why)}});
  if (*why) return element("root", answer);
  asked.pet->begin(Pet::Adventuring, terms::MAO_XIAN_TIME);
  asked.pet->map = map;
  return element("root", answer + asked.tutorialGoesOn("4_1", "4_2"));
}

WebAnswer complete(World& world, const WebRequest& request) {
  const auto asked = PetCase::signedIn(world, request);
  const char* const why = !asked.account                                       ? PetCase::kBusy
                          : !asked.pet || asked.pet->state != Pet::Adventuring ? PetCase::kNoPet
                          : asked.pet->secondsLeft() ? "Your pet is still on its way."
                                                     : "";
  if (*why) return PetCase::refusal(request, why);
  // A stored 0 counts as map 1, since reward would otherwise make thing numbers below 1.
  const int map = std::clamp(asked.pet->map, 1, kMaps);
  asked.pet->map = 0;
  // Leaving Adventuring also makes a repeated request fail the check above, so one trip pays once.
  asked.pet->state = Pet::Idle;  // adventures tire pets out, so health and needs go on
  const QStringList rewards{reward(map), reward(map), asked.account->vipLevel > 0 ? reward(map) : ""};
  for (const QString& found : rewards) take(asked, found);
  world.tellBalances(*asked.account);
  // Offers belong to the house, not the pet, so a new trip replaces those left unbought. The flags
  // must be cleared with them, or buyReward would treat the new ones as already bought.
  for (QString& extra : asked.house->extraRewards) extra = reward(map);
  for (bool& hasBought : asked.house->hasBoughtExtra) hasBought = false;
  return element("root", elements({{"message", ""},
                                   {"userPetId", asked.pet->id},
                                   {"rewardsInfo", rewards.join(',')},
                                   {"addRewardsInfo1", asked.house->extraRewards[0]},
                                   {"addRewardsInfo2", asked.house->extraRewards[1]},
                                   {"silverCount", asked.gold()},
                                   {"res", 1},
                                   {"riskMapId", map}}) +
                             asked.tutorialGoesOn("4_2", "5_1"));
}

WebAnswer buyReward(World& world, const WebRequest& request) {
  const auto asked = PetCase::signedIn(world, request);
  const auto refuse = [](const char* why) {
    return element("root", elements({{"message", why}, {"res", 0}}));
  };
  if (!asked.account) return refuse(PetCase::kBusy);
  const int choice = request["d"].toInt() - 1;
  if (choice < 0 || choice > 1 || asked.house->extraRewards[choice].isEmpty())
    return refuse("This reward is gone.");
  const QString& bought = asked.house->extraRewards[choice];
  if (!asked.house->hasBoughtExtra[choice]) {  // else the player has not heard of his purchase
    // Payment comes first: if it fails, the offer stays open.
    if (!world.pay(*asked.account, terms::JIANGLI_PRICE, 0)) return refuse(PetCase::kNoDiamonds);
    asked.house->hasBoughtExtra[choice] = true;
    take(asked, bought);
    world.tellBalances(*asked.account);
  }
  return element("root", elements({{"message", ""},
                                   {"rewardsInfo", bought},
                                   {"money", asked.diamonds()},
                                   {"silver", asked.gold()},
                                   {"res", 1}}));
}

const WebAnswers kAnswers{{"/web/MirbKillGame/UserPetRisk.do", start},
                          {"/web/MirbKillGame/UserCompletePetRisk.do", complete},
                          {"/web/MirbKillGame/UserAddPetRiskReward.do", buyReward}};

}  // namespace
