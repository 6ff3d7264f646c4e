// A clan's members, and who may promote them or put them out.
#include "server/Achievements.h"
#include "server/ClanAnswers.h"
#include "server/Friends.h"
#include "server/GameTable.h"
#include "server/Mails.h"
#include "server/Profiles.h"

namespace {

const char* const kHasLeft = "This player has left the clan.";

// The viewer comes before the one looked at, because presenceOf answers for a particular pair of
// eyes. Callers must not swap the two: both are plain ints, and nothing would complain.
QString whereabouts(World& world, int viewer, int uid, const ClanMember& member) {
  const auto [place, isOnline] = presenceOf(world, viewer, uid);
  // The absence goes out in seconds and is at least one minute for anybody offline: minutesAway 0
  // gives 60 and 5 gives 300. Whoever is online gets 0.
  return elements({{"userInfo", place},
                   {"online", int(isOnline)},
                   {"outSecond", isOnline ? 0 : std::max(1, member.minutesAway) * 60}});
}

WebAnswer members(World& world, const WebRequest& request) {
  const int uid = request["a"].toInt();
  const Clan* const clan = clanOf(world, uid);
  if (!clan) return clanAnswer(0, kNoClanYet);
  QString members;
  // Each member needs a player record, as the pointer is followed without a check. The asker is
  // listed among the others, and his own position is repeated beside the list.
  for (const auto& [other, member] : clan->members)
    members += element("oneMember", elements({{"uid", other},
                                              {"nickname", world.player(other)->nickname},
                                              {"position", member.position},
                                              {"totaldonategold", member.diamonds},
                                              {"totaldonatesilver", member.gold}}) +
                                        whereabouts(world, uid, other, member));
  return element(
      "r", elements({{"memberCount", clan->members.size()}, {"position", clan->members.at(uid).position}}) +
               element("allMember", members));
}

WebAnswer member(World& world, const WebRequest& request) {
  const int uid = request["a"].toInt();
  const Clan* const clan = clanOf(world, uid);
  if (!clan) return clanAnswer(0, kHasLeft);
  const Player& player = *world.player(uid);
  const ClanMember& member = clan->members.at(uid);
  // Nothing tells who of the clan looks, so it may be one whom he has blocked.
  const auto blocked = std::ranges::find_if(
      clan->members, [&](const auto& other) { return hasBlocked(world, uid, other.first); });
  // The presence is worked out for the first member who turns up as blocked, and everybody who
  // asks gets that same answer. If there is none, he is looked at through his own eyes.
  const int viewer = blocked == clan->members.end() ? uid : blocked->first;
  return clanAnswer(1, {},
                    elements({{"uid", uid},
                              {"nickname", player.nickname},
                              {"userPicUrl", portraitOf(world, player)},
                              {"position", member.position},
                              {"charm", member.charm},
                              {"known", player.fame},
                              {"ranklevel", levelOf(player.score)}}) +
                        whereabouts(world, viewer, uid, member));
}

// Who acts, and on whom. Nobody has power over his equals.
struct Order {
  // Both ranks stay 0 if the one who acts has no clan or the target is not in it. Callers
  // therefore test his first: only when it is not 0 may they follow clan.
  Order(World& world, const WebRequest& request)
      : uid(request["a"].toInt()), target(request["b"].toInt()), clan(clanOf(world, uid)) {
    // The check must come before the lookups below, since operator[] on the map would enter a
    // stranger as a new member.
    if (!clan || !clan->members.contains(target)) return;
    mine = clan->members[uid].position;
    his = clan->members[target].position;
  }
  // The comparison is strict, so it also stops a player from acting on himself: then both ranks
  // are the same.
  bool isAllowed() const { return his && mine > his; }

  int uid, target;
  Clan* clan;
  int mine = 0, his = 0;
};

// Moves the target one rank up or down and, if that makes him Leader, hands the clan over to him.
WebAnswer setPosition(World& world, const WebRequest& request) {
  const Order order(world, request);
  if (!order.his) return clanAnswer(0, kHasLeft);
  if (!order.isAllowed() || order.mine != ClanMember::Leader) return clanAnswer(0, kForLeaders);
  // Only "1" raises; any other value lowers. As the target ranks below the Leader who acts, the
  // result can't pass Leader: an Elder goes from 2 to 3, a plain member from 1 to 2.
  const int position = order.his + (request["c"] == "1" ? 1 : -1);
  // A plain member who is lowered would come to 0, which Order uses for "not in the clan".
  if (position < ClanMember::Plain) return clanAnswer(0, "This player is a plain member.");
  order.clan->members[order.target].position = position;
  decideOn(world, order.uid, order.target);
  // The old Leader drops straight to plain member, not to Elder, so that the clan never has two
  // Leaders.
  if (position == ClanMember::Leader) {
    order.clan->members[order.uid].position = ClanMember::Plain;
    reach(world, *world.player(order.target), Merit::LeadsClan, 1);
    tellAchievements(world, order.target);
  }
  // Both are looked at because either may have become plain just now: the target when he was
  // lowered, the one who acts when he gave the clan away.
  for (const int uid : {order.uid, order.target})
    if (order.clan->members[uid].position == ClanMember::Plain) leaveLeaderRoom(world, *order.clan, uid);
  // The new position is the index. Entry 0 only fills the gap, since positions below Plain have
  // been refused above.
  const char* const ranks[] = {"", "is no longer an Elder", "is an Elder now", "leads the clan now"};
  sayInClan(world, *order.clan, world.player(order.target)->nickname + ' ' + ranks[position] + '.');
  return clanAnswer(1, {}, elements({{"position", position}, {"targetUid", order.target}}));
}

// An Elder may do this too, but only to plain members; the Leader may do it to anybody below him.
WebAnswer dismiss(World& world, const WebRequest& request) {
  const Order order(world, request);
  if (!order.his) return clanAnswer(0, kHasLeft);
  if (!order.isAllowed()) return clanAnswer(0, "You may not boot this player.");
  // Read before leaveClan, so that the answer needn't look at the clan afterwards.
  const int id = order.clan->id;
  // A target without an account gets no mail but is put out all the same. The mail is written
  // while he still belongs to the clan it names.
  if (const Account* const account = world.accountOf(order.target)) {
    sendMail(world, *account,
             {.sender = "Village",
              .title = "You have no clan any more",
              .text = QString("%1 has put you out of \"%2\".")
                          .arg(world.player(order.uid)->nickname, order.clan->name)});
    announceMail(world, *account);
  }
  leaveClan(world, order.target);
  decideOn(world, order.uid, order.target);
  return clanAnswer(1, {}, elements({{"uid", order.target}, {"familyId", id}}));
}

// In the first three requests and the last, "a" is a player's uid, but its part differs: the one
// who asks, the one looked at, or the one who acts on "b".
const WebAnswers kAnswers{{"/web/MirbKillGame/GetAllMyFamilyMemberListInfo.do", members},
                          {"/web/MirbKillGame/GetOneFamilyMemberInfo.do", member},
                          {"/web/MirbKillGame/UpdateFamilyMemberPosition.do", setPosition},
                          {"/web/MirbKillGame/FireFamilyMember.do", dismiss}};

}  // namespace
