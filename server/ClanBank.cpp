// What the members give to their clan, and what it was spent on.
#include "server/ClanAnswers.h"

namespace {

WebAnswer bank(World& world, const WebRequest& request) {
  const Clan* const clan = clanOf(world, request["a"].toInt());
  if (!clan) return clanAnswer(0, kNoClanYet);
  // Sorted as a copy, so the clan keeps its own order.
  std::vector<std::pair<int, ClanMember>> members(clan->members.begin(), clan->members.end());
  // A diamond weighs as much as 100 gold: 3 diamonds and 50 gold make 350 and stand before 300
  // gold. The largest gift comes first, and equal ones keep the clan's order.
  std::ranges::stable_sort(members, std::greater(), [](const auto& member) {
    return member.second.diamonds * 100 + member.second.gold;
  });
  QString donors, expenses;
  // Members who have given nothing are left out. In the fields, donateGold carries diamonds and
  // donateSilver carries gold, as useGold and useSilver do below.
  for (const auto& [uid, member] : members)
    if (member.diamonds || member.gold)
      donors += element("oneDonator", elements({{"nickname", world.player(uid)->nickname},
                                                {"position", member.position},
                                                {"lastDonateTime", member.lastDonation},
                                                {"donateGold", member.diamonds},
                                                {"donateSilver", member.gold}}));
  for (const ClanExpense& expense : clan->expenses)
    expenses += element("oneReport", elements({{"useplace", expense.purpose},
                                               {"useGold", expense.diamonds},
                                               {"useSilver", expense.gold},
                                               {"useTime", expense.time}}));
  return clanAnswer(1, {},
                    elements({{"goldcount", clan->diamonds}, {"silvercount", clan->gold}}) +
                        element("allDonator", donors) + element("allReport", expenses));
}

// Unlike bank, this asks for the password, because it spends the player's money. All tests come
// before the first change, so a refused gift leaves player and clan as they were.
WebAnswer donate(World& world, const WebRequest& request) {
  Account* const account = world.signIn(request["a"], request["b"]);
  Clan* const clan = account ? clanOf(world, account->uid) : nullptr;
  if (!clan) return clanAnswer(0, kNoClanYet);
  // Text that isn't a number becomes 0. The amounts stay 64 bits wide until they have been
  // compared with the balance, and only then are they narrowed to int.
  const qint64 diamonds = request["c"].toLongLong(), gold = request["d"].toLongLong();
  // Each amount is tested by itself, because the sum alone would let 5 and -3 pass, and a negative
  // gift would take money out of the clan.
  if (diamonds < 0 || gold < 0 || diamonds + gold == 0) return clanAnswer(0, "Illegal Donation Figure");
  // Missing diamonds have a flag of their own and no text, while missing gold is an ordinary
  // refusal with a message.
  if (account->diamonds < diamonds) return clanAnswer(2, {});
  if (account->gold < gold) return clanAnswer(0, "Insufficient Gold to Donate");
  account->diamonds -= int(diamonds);
  account->gold -= int(gold);
  clan->diamonds += int(diamonds);
  clan->gold += int(gold);
  // His entry exists, since the clan was found through him. These totals add up over all his gifts
  // and are what bank sorts by.
  ClanMember& member = clan->members[account->uid];
  member.diamonds += int(diamonds);
  member.gold += int(gold);
  member.lastDonation = clanTime();
  return clanAnswer(1, {}, elements({{"money", account->diamonds}, {"silver", account->gold}}));
}

const WebAnswers kAnswers{{"/web/MirbKillGame/GetMyFamilyGoldRoomInfo.do", bank},
                          {"/web/MirbKillGame/UserDonateMoney.do", donate}};

}  // namespace
