// How players come to a clan and leave it: they found one or join one.
#include "server/ClanAnswers.h"
#include "server/Profiles.h"

namespace {

// Gives the first clan that holds an application of this player, or null. Since join demands
// isFree, he cannot apply to a second one there while the first is open.
const Clan* wantedBy(World& world, int uid) {
  for (const auto& [id, clan] : allClans(world))
    if (clan.hasApplication(uid)) return &clan;
  return nullptr;
}

// Member, founder and applicant exclude each other, and both found and join rely on this test to
// keep it so.
bool isFree(World& world, int uid) {
  return !clanOf(world, uid) && !foundingOf(world, uid) && !wantedBy(world, uid);
}

WebAnswer status(World& world, const WebRequest& request) {
  const int uid = request["a"].toInt();
  const Clan* const wanted = wantedBy(world, uid);
  // 2 is a member, 4 takes part in a founding, 3 has applied, and 1 is none of these. Status 3 is
  // reached only when wanted isn't null, which is why its name can be read below.
  const int status = clanOf(world, uid) ? 2 : foundingOf(world, uid) ? 4 : wanted ? 3 : 1;
  return element("r", elements({{"resStatus", status}, {"familyname", status == 3 ? wanted->name : ""}}));
}

WebAnswer found(World& world, const WebRequest& request) {
  Account* const account = world.accountOf(request["a"].toInt());
  if (!account || !isFree(world, account->uid)) return clanAnswer(0, "You have a clan already.");
  // Both checks run before the loop starts, and trouble with the name is told before trouble with
  // the tag.
  for (const QString& trouble : {clanNameTrouble(world, request["b"]), clanTagTrouble(world, request["c"])})
    if (!trouble.isEmpty()) return clanAnswer(0, trouble);
  if (account->diamonds < terms::CREATE_FAMILY_COST_MONEY) return clanAnswer(0, "Insufficient Diamonds");
  if (account->gold < terms::CREATE_FAMILY_COST_SILVER) return clanAnswer(0, "Insufficient Gold");
  // Taken only after name, tag and both balances have passed, as nothing after this point refuses.
  // The two texts are cut to length and are no reason to refuse.
  account->diamonds -= terms::CREATE_FAMILY_COST_MONEY;
  account->gold -= terms::CREATE_FAMILY_COST_SILVER;
  foundClan(world, account->uid, request["b"], request["c"], request["d"].left(terms::FAMILY_TEXT_LENGTH),
            request["e"].left(terms::FAMILY_TEXT_LENGTH));
  return clanAnswer(1, {}, elements({{"money", account->diamonds}, {"silver", account->gold}}));
}

WebAnswer founders(World& world, const WebRequest& request) {
  const Clan* const clan = foundingOf(world, request["a"].toInt());
  // The client may still ask when the founding is over. A clan of his then means that it
  // succeeded, none that it is gone.
  if (!clan) return clanAnswer(0, clanOf(world, request["a"].toInt()) ? "Your clan is founded." : kNoClan);
  const Player& leader = *world.player(clan->leader());
  QString members;
  for (const auto& [uid, member] : clan->members)
    members += element("oneMember", elements({{"userPicUrl", portraitOf(world, *world.player(uid))}}));
  return element("r", elements({{"dayCount", clan->daysToFound},
                                {"familyname", clan->name},
                                {"leadernickname", leader.nickname},
                                {"leaderPicUrl", portraitOf(world, leader)}}) +
                          element("allMember", members));
}

WebAnswer foundAtOnce(World& world, const WebRequest& request) {
  Account* const account = world.signIn(request["a"], request["b"]);
  Clan* const clan = account ? foundingOf(world, account->uid) : nullptr;
  if (!clan || clan->leader() != account->uid) return clanAnswer(0, "Your clan is founded.");
  // Each missing founder is paid for, so two missing ones cost twice the price, and a full number
  // costs nothing. The size is made an int first, because an unsigned difference would wrap around
  // instead of going below 0.
  const int price = std::max(0, terms::FOUNDERS - int(clan->members.size())) * terms::FOUNDER_PRICE;
  if (account->diamonds < price) return clanAnswer(0, "Insufficient Diamonds");
  account->diamonds -= price;
  completeClan(world, *clan);
  QList<int> founders;
  // Runs after the clan is complete and covers the leader as well. The uids gathered here go to
  // the client in one string.
  for (const auto& [uid, member] : clan->members) {
    founders << uid;
    decideOn(world, account->uid, uid);
  }
  return clanAnswer(
      1, "Your clan is founded!",
      elements({{"money", account->diamonds}, {"familyId", clan->id}, {"userIdStr", joined(founders)}}));
}

// Ends in one of three ways: a clan still being founded takes him in with flag 1, an application
// is filed, also with flag 1, or he becomes a member at once with flag 2 and the clan's id.
WebAnswer join(World& world, const WebRequest& request) {
  const Account* const account = world.accountOf(request["a"].toInt());
  Clan* const clan = clanOfId(world, request["b"].toInt());
  if (!account) return clanAnswer(0, "Please sign in again.");
  if (!clan) return clanAnswer(0, kNoClan);
  if (!isFree(world, account->uid)) return clanAnswer(0, "You have applied already.");
  // A founding takes whoever comes, so this stands before the tests of room, points and manner of
  // answering, none of which apply to it.
  if (clan->daysToFound) {
    joinClan(world, *clan, account->uid);
    return clanAnswer(1, {});
  }
  if (int(clan->members.size()) >= clan->room()) return clanAnswer(0, "This clan is full.");
  // A limit of 0 means none. With a limit of 500, a score of 499 is refused and 500 will do.
  if (clan->lowScore > 0 && account->score < clan->lowScore) return clanAnswer(0, "Insufficient Points");
  if (clan->answer != Clan::AtOnce) {
    applyToClan(world, *clan, account->uid, request["c"].left(terms::FAMILY_TEXT_LENGTH));
    return clanAnswer(1, {});
  }
  joinClan(world, *clan, account->uid);
  return clanAnswer(2, {}, elements({{"familyId", clan->id}, {"userIdStr", account->uid}}));
}

// Serves two cases with one request: leaving a founding, which is tried first, and taking back an
// application. The founder himself has to stay. When no application is left to take back, the
// client learns that it has been answered.
WebAnswer withdraw(World& world, const WebRequest& request) {
  const int uid = request["a"].toInt();
  if (const Clan* const clan = foundingOf(world, uid)) {
    if (clan->leader() == uid) return clanAnswer(0, "Who founds a clan cannot leave it.");
    leaveClan(world, uid);
    return clanAnswer(1, {});
  }
  if (!withdrawFromClans(world, uid)) return clanAnswer(0, "Your application has been answered.");
  return clanAnswer(1, {});
}

WebAnswer leave(World& world, const WebRequest& request) {
  const int uid = request["a"].toInt();
  const Clan* const clan = clanOf(world, uid);
  if (!clan) return clanAnswer(0, kNoClanYet);
  // A leader may go only as the last member. With others left he has to hand the clan over first,
  // or it would be without a leader.
  if (clan->leader() == uid && clan->members.size() > 1)
    return clanAnswer(0, "Give the clan to an Elder first.");
  leaveClan(world, uid);
  return clanAnswer(1, {});
}

const WebAnswers kAnswers{{"/web/MirbKillGame/GetMyFamilyStatus.do", status},
                          {"/web/MirbKillGame/UserCreateFamilyApply.do", found},
                          {"/web/MirbKillGame/GetCreatingFamilyDetailInfo.do", founders},
                          {"/web/MirbKillGame/QuickCreateFamily.do", foundAtOnce},
                          {"/web/MirbKillGame/UserJoinFamilyApply.do", join},
                          {"/web/MirbKillGame/UserCancelJoinFamilyApply.do", withdraw},
                          {"/web/MirbKillGame/UserLeaveFamily.do", leave}};

}  // namespace
