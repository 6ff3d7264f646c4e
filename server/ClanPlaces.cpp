// On the common server: where in a clan its members are, and what its lobby shows them.
#include "server/Answers.h"
#include "server/Clans.h"

namespace {

// The visitor must be a member of this very clan, or at() throws. Callers get the clan from clanOf
// with the same uid.
void tellMembership(Visitor& visitor, const Clan& clan) {
  const ClanMember& member = clan.members.at(visitor.account->uid);
  visitor.send("MyFamilyMemberInfo",
               {{"familyId", clan.id}, {"position", member.position}, {"charm", member.charm}});
}

// What the lobby shows of the clan among others, and of its star. Gifts in any clan change it.
using Standing = std::array<std::pair<const char*, QString>, 2>;

// Each entry pairs the name of a message with its finished text, so two standings can be compared
// and sent part by part.
Standing standingOf(World& world, const Clan& clan) {
  // The clan must have a member, since the result is followed at once. If several share the
  // highest charm, the first of them in the map's order is the star.
  const auto& [uid, star] =
      *std::ranges::max_element(clan.members, {}, [](const auto& member) { return member.second.charm; });
  const Player& player = *world.player(uid);
  return {{{"FamilyNum", elements({{"num", clanRank(world, clan)}, {"strength", clan.strength()}})},
           {"TodayCharmKing", elements({{"familyId", clan.id},
                                        {"uid", uid},
                                        {"nickname", player.nickname},
                                        {"charm", star.charm},
                                        {"figure", player.figure}})}}};
}

void renewStandings(World& world);

struct Standings {
  // The timer starts with this object, so nothing is renewed before the world's Standings exist.
  explicit Standings(World& world) : renewal(world, [&world] { renewStandings(world); }) {
    renewal.every(kPause);
  }

  static constexpr int kPause = 1000;
  // What each player was last sent. An entry also marks him as somebody who has opened the lobby,
  // and only such players get renewals.
  std::map<int, Standing> told;  // by uid
  WorldTimer renewal;
};

// Sends only the parts that differ. If the star merely takes another name, TodayCharmKing goes out
// and FamilyNum does not.
void tellStanding(Visitor& visitor, const Standing& standing, const Standing& told) {
  for (size_t i = 0; i < standing.size(); ++i)
    if (standing[i] != told[i]) visitor.send(standing[i].first, standing[i].second);
  // This has to follow the comparison: when renewStandings calls, told is a reference to the very
  // entry that is overwritten here.
  visitor.server.world.data<Standings>().told[visitor.account->uid] = standing;
}

// Also for who is in a room of the clan: he comes back to the lobby without a question.
void renewStandings(World& world) {
  for (const auto& [id, clan] : allClans(world)) {
    const QList<Visitor*> visitors = visitorsInClan(world, clan);
    // The standing is worked out once for each clan and shared by its visitors, and not at all
    // where nobody would see it or the clan is still being founded.
    if (visitors.isEmpty() || clan.daysToFound) continue;
    const Standing standing = standingOf(world, clan);
    const std::map<int, Standing>& told = world.data<Standings>().told;
    // Whoever has no entry yet is passed over; showLobby gives him his first standing.
    for (Visitor* const visitor : visitors)
      if (const auto last = told.find(visitor->account->uid); last != told.end())
        tellStanding(*visitor, standing, last->second);
  }
}

void showLobby(Visitor& visitor, const WireMessage&) {
  World& world = visitor.server.world;
  Clan* const clan = clanOf(world, visitor.account->uid);
  if (!clan) return;
  tellMembership(visitor, *clan);
  visitor.send("FamilyNotice", {{"familyId", clan->id}, {"notice", clan->notice}});
  // The empty standing differs from both parts, so a lobby that is opened again gets everything,
  // even if nothing has changed since.
  tellStanding(visitor, standingOf(world, *clan), {});
  moveInClan(visitor, *clan, ClanLobby);
}

void enter(Visitor& visitor, const WireMessage& message) {
  Clan* const clan = clanOf(visitor.server.world, visitor.account->uid);
  const int place = message["location"].toInt();
  // The range must be checked before the number is cast to a ClanPlace below. This refusal is
  // silent, while a plain member at the leaders' door is told why.
  if (!clan || place < ClanLobby || place > ClanBank) return;
  if (place == LeaderRoom && clan->members[visitor.account->uid].position == ClanMember::Plain)
    return visitor.send("MessageInfo", {{"familyId", clan->id},
                                        {"content", "Only Clan Leader and Elders can enter the chamber!"}});
  moveInClan(visitor, *clan, ClanPlace(place));
}

// Whoever has joined gets a new common connection, and with it his screens.
void joined(Visitor& visitor, const WireMessage& message) {
  // Here "0" stands for joining, and uidStr may name several players with commas between them.
  // Each uid is checked by itself, so one that is refused doesn't hold up the rest.
  if (message["joinOrLeave"] != "0") return;
  for (const QString& uid : message["uidStr"].split(','))
    if (mayTellOf(visitor, uid.toInt())) renewCommonConnection(visitor.server.world, uid.toInt());
}

// Whoever was put out stands outside.
void putOut(Visitor& visitor, const WireMessage& message) {
  World& world = visitor.server.world;
  const int uid = message["uidStr"].toInt();
  // The player must already be without a clan, so the dismissal has to be carried out before this
  // message comes. While clanOf still finds one, nothing is sent.
  if (message["joinOrLeave"] != "2" || clanOf(world, uid) || !mayTellOf(visitor, uid)) return;
  for (Visitor* const other : world.connections(uid, World::OnCommon)) {
    other->send("MessageInfo", {{"familyId", 0}, {"content", "You are no longer a member of this clan."}});
    // The old place is given as the lobby, whichever room he stood in.
    other->send("MyLocationInfo",
                {{"familyId", 0}, {"location", int(Outside)}, {"oldLocation", int(ClanLobby)}});
  }
}

// The message only says whom it is about. His position is read from the clan, so a rank claimed in
// the message has no effect.
void promoted(Visitor& visitor, const WireMessage& message) {
  World& world = visitor.server.world;
  const int uid = message["uidStr"].toInt();
  if (const Clan* const clan = clanOf(world, uid); clan && mayTellOf(visitor, uid))
    for (Visitor* const other : world.connections(uid, World::OnCommon)) tellMembership(*other, *clan);
}

// UpdatePlayerFamilyInfo is answered on both servers, and joinOrLeave decides which answer acts:
// putOut here takes "2", joined on the game server takes "0".
const GameAnswers kCommonAnswers(GameAnswers::kCommon, {{"UserGetFamilyLobbyInfo", showLobby},
                                                        {"UserJoinInFamilySomeRoom", enter},
                                                        {"UpdatePlayerFamilyInfo", putOut},
                                                        {"UpdateUserPosition", promoted}});
const GameAnswers kGameAnswers(GameAnswers::kGame, {{"UpdatePlayerFamilyInfo", joined}});

}  // namespace
