/*
 * Keeps who is present and who sits where in each clan's rest room and leaders' room, and tells
 * every change to the visitors in that room. A room is made and peopled with bots the first time
 * roomOf is asked for it. From then on players' messages and a timer that moves the bots change it
 * through the same few functions, which alter the state first and then send the news. A newcomer
 * gets full lists from enterClanRoom and afterwards only single changes, so a change that isn't
 * sent would leave the clients' view wrong.
 */
#include "server/ClanRooms.h"

#include <algorithm>

#include "server/Answers.h"
#include "server/Chance.h"
#include "server/Gifts.h"
#include "server/Profiles.h"
#include "server/Rows.h"

namespace {

// In the leaders' room chair 0 is kept for the Leader, which leaves six for the Elders.
constexpr int kRestSeats = 18, kLeaderSeats = 7;
constexpr int kPause = 3000;  // between what the house's players do
// kMostAtRest limits the bots and leaves at least six of the 18 chairs to others.
// kMostApplications only decides whether more may come, so a rush can go beyond it.
constexpr int kMostAtRest = 12, kMostApplications = 14, kRush = 5;
constexpr int kExpressions = 9;  // the first ones are for everybody
constexpr int kFirstGift = 36, kGifts = 24;
// These go over the wire as the "type" of a chat message in both directions, so they must match
// what the clients use.
constexpr int kFamilyChat = 1, kLeaderChat = 2;

const char* const kSmallTalk[] = {
    "Is there any tea left?",   "Sit down, it is warm here.", "Last night I was the doctor. Never again!",
    "Who plays a round later?", "The mill is closed today.",  "I brought cake!",
    "Good evening, everybody."};
const char* const kCouncilTalk[] = {"Who reads the applications?", "We should write a new notice.",
                                    "The funds look good this month.", "More chairs, I say!"};
const char* const kRequests[] = {
    "I play every evening and never leave early.", "May I join? I can bake.",
    "My friends are all here already, so please take me in too!", "",
    ("Hello! I am looking for a quiet clan with good tea, a warm fire and people "
     "who vote with their heads.")};

// Presence and seats are kept apart because somebody can be in the room without a chair. Whoever
// leaves must be taken out of both, which goOut does.
struct Room {
  std::vector<int> seats;  // by their chairs: a uid, or 0
  QList<int> present;      // who is there, the first comer first

  // Gives -1 for whoever has no chair. It finds the first match only, so a player must never hold
  // two chairs.
  int chairOf(int uid) const {
    const auto seat = std::ranges::find(seats, uid);
    return seat == seats.end() ? -1 : int(seat - seats.begin());
  }
};

void stir(World& world);

struct ClanRooms {
  explicit ClanRooms(World& world) : timer(world, [&world] { stir(world); }) { timer.every(kPause); }

  // A std::map leaves its entries where they are when others are added, so a Room& from roomOf
  // stays good while further rooms are made.
  std::map<std::pair<int, int>, Room> rooms;  // by clan and place
  WorldTimer timer;
};

// A uid without a player record counts as not of the house, so an empty chair's 0 can be asked
// about, too.
bool isOfHouse(World& world, int uid) { return world.player(uid) && world.player(uid)->isBot; }

// The receivers are the connected visitors whose place is this room, not the uids in
// Room::present; bots are present but receive nothing.
void sendToRoom(World& world, const Clan& clan, int place, const QString& type,
                std::initializer_list<WireField> fields) {
  for (Visitor* const visitor : visitorsInClan(world, clan, ClanPlace(place))) visitor->send(type, fields);
}

// An empty chair gives an empty text, and setSeat relies on that to show that a chair has become
// free.
QString seatText(World& world, int uid) {
  const Player* const player = world.player(uid);
  if (!player) return {};
  return QStringList{QString::number(uid),
                     player->clan,
                     player->nickname,
                     player->title,
                     player->figure,
                     QString::number(player->vipLevel),
                     QString::number(player->score)}
      .join(';');
}

QString seatList(World& world, const Room& room) {
  QStringList seats;
  // Empty chairs must stay in the list, as the position between the colons is the chair's number:
  // seats 7, 0, 9 give "7;...::9;...".
  for (const int uid : room.seats) seats += seatText(world, uid);
  return seats.join(':');
}

QString memberText(World& world, const Clan& clan, int uid) {
  const Player& player = *world.player(uid);
  // Somebody who was put out can still be in the room until the next dropStrangers. He is then
  // shown with charm 0 instead of making the lookup fail.
  const auto member = clan.members.find(uid);
  const int charm = member == clan.members.end() ? 0 : member->second.charm;
  return QStringList{QString::number(uid),     "", player.nickname, "", QString::number(charm),
                     portraitOf(world, player)}
      .join("#,#");
}

// Some of the house's players are there before anybody looks.
Room& roomOf(World& world, const Clan& clan, int place) {
  // Only the first call for a clan and place fills the room; later ones return it as it stands.
  // Even a mere question can therefore bring the bots in.
  const auto [found, isNew] = world.data<ClanRooms>().rooms.try_emplace({clan.id, place});
  Room& room = found->second;
  if (!isNew) return room;
  const bool isChamber = place == LeaderRoom;
  // New chairs are 0, which means free.
  room.seats.resize(isChamber ? kLeaderSeats : kRestSeats);
  for (const auto& [uid, member] : clan.members) {
    if (!isOfHouse(world, uid) || member.minutesAway > 0 || room.present.size() >= kMostAtRest) continue;
    // Bots above plain rank go to the leaders' room and plain ones to the rest room, so at the
    // start none is in both.
    if (isChamber != (member.position > ClanMember::Plain)) continue;
    room.present += uid;
    if (isChamber) {
      // An Elder looks for a chair from number 1 on. If all are taken he is present but stands.
      const int first = member.position == ClanMember::Leader ? 0 : 1;
      const auto seat = std::find(room.seats.begin() + first, room.seats.end(), 0);
      if (seat != room.seats.end()) *seat = uid;
    } else if (room.present.size() % 4 != 0) {
      // Every fourth bot stands; the others are spread out. The first three get chairs 5, 10 and
      // 15, the fifth gets 25 % 18 = 7. No two meet, because 5 and 18 share no factor and fewer
      // than 18 bots come. Keep that in mind when changing the numbers.
      room.seats[(room.present.size() * 5) % kRestSeats] = uid;
    }
  }
  return room;
}

// The chair must be a valid index for this room, since it isn't checked here. A uid of 0 frees the
// chair.
void setSeat(World& world, const Clan& clan, int place, int chair, int uid) {
  roomOf(world, clan, place).seats[chair] = uid;
  sendToRoom(world, clan, place, place == RestRoom ? "OneRestRoomSeatInfo" : "OneLeaderRoomSeatInfo",
             {{"familyId", clan.id}, {"sitChairId", chair}, {"oneSeatInfo", seatText(world, uid)}});
}

// The values are sent as they are, so their order matters: 0 for an arrival, 1 for a change.
enum MemberNews { HasCome, HasChanged };
void tellMember(World& world, const Clan& clan, int uid, MemberNews news) {
  sendToRoom(world, clan, RestRoom, "FamilyRestRoomOneUserInfo",
             {{"familyId", clan.id}, {"oneUserInfo", memberText(world, clan, uid)}, {"type", int(news)}});
}

void comeIn(World& world, const Clan& clan, int place, int uid) {
  Room& room = roomOf(world, clan, place);
  // Coming in twice must not list him twice.
  if (!room.present.contains(uid)) room.present += uid;
  // In the rest room a newcomer stands until he picks a chair. In the leaders' room he is seated
  // at once below, if a suitable chair is free.
  if (place == RestRoom) return tellMember(world, clan, uid, HasCome);
  const auto member = clan.members.find(uid);
  const bool leads = member != clan.members.end() && member->second.position == ClanMember::Leader;
  const auto seat = std::find(room.seats.begin() + (leads ? 0 : 1), room.seats.end(), 0);
  if (seat != room.seats.end()) setSeat(world, clan, place, int(seat - room.seats.begin()), uid);
}

void goOut(World& world, const Clan& clan, int place, int uid) {
  Room& room = roomOf(world, clan, place);
  // The chair is freed before he is struck off, so the room sees it empty before it hears that he
  // has gone. The leaders' room hears only of the chair.
  if (const int chair = room.chairOf(uid); chair >= 0) setSeat(world, clan, place, chair, 0);
  room.present.removeAll(uid);
  if (place == RestRoom)
    sendToRoom(world, clan, place, "UserLeaveRestRoom", {{"familyId", clan.id}, {"userId", uid}});
}

// Leaders' talk reaches only those who are in the leaders' room now. Whether the speaker may use
// the channel must be settled before, as chat does.
void say(World& world, const Clan& clan, const Player& speaker, int channel, const QString& text) {
  for (Visitor* const visitor : visitorsInClan(world, clan, channel == kLeaderChat ? LeaderRoom : Outside))
    visitor->send("FamilyChatInfo", {{"familyId", clan.id},
                                     {"nickname", speaker.nickname},
                                     {"content", text},
                                     {"type", channel},
                                     {"vipLevel", speaker.vipLevel},
                                     {"messType", 0}});
}

// The price isn't taken here: useGift has the player pay first, while bots give for nothing. Both
// giver and target must have a player record.
void giveGift(World& world, Clan& clan, int gift, int giver, int target) {
  const Rows& gifts = Rows::of("giftInfo");
  const Room& room = roomOf(world, clan, RestRoom);
  Player &from = *world.player(giver), &to = *world.player(target);
  const int charm = gifts.number(gift, "charm"), diamonds = gifts.number(gift, "addgold");
  from.fame += gifts.number(gift, "known");
  to.charm += charm;
  // The charm is counted twice, for the player himself and for his membership. The second number
  // decides who is the star in the lobby.
  clan.members[target].charm += charm;
  // A negative payment is a credit: some gifts bring the receiver diamonds. Bots have no account
  // and get none.
  if (Account* const account = world.accountOf(target); account && diamonds)
    world.pay(*account, -diamonds, 0);
  sendToRoom(world, clan, RestRoom, "FamilyPlayerUsePropResult",
             {{"familyId", clan.id},
              {"chairId", room.chairOf(giver)},
              {"nickname", from.nickname},
              {"targetChairId", room.chairOf(target)},
              {"targetNickname", to.nickname},
              {"propid", gift},
              {"addLoveValueFlag", 0},
              {"addCharm", charm}});
  // Has to come after the charm was added, as the text is made from the clan's current numbers.
  tellMember(world, clan, target, HasChanged);
}

// What the house's players do while somebody looks on

void stirRestRoom(World& world, Clan& clan) {
  Room& room = roomOf(world, clan, RestRoom);
  QList<int> here, elsewhere;
  // Only plain bots who aren't away take part, so a bot that was made an Elder no longer acts
  // here.
  for (const auto& [uid, member] : clan.members)
    if (isOfHouse(world, uid) && member.minutesAway == 0 && member.position == ClanMember::Plain)
      (room.present.contains(uid) ? here : elsewhere) += uid;
  const int whim = chance(100);
  // If nobody can come in, the same number runs on into the next cases: a whim of 5 with twelve
  // bots here makes one of them leave instead.
  if (whim < 12 && here.size() < kMostAtRest && !elsewhere.isEmpty())
    return comeIn(world, clan, RestRoom, pick(elsewhere));
  if (here.isEmpty()) return;
  const int uid = pick(here), chair = room.chairOf(uid);
  if (whim < 18) {
    goOut(world, clan, RestRoom, uid);
    return tellClanCounts(world, clan);
  }
  if (whim < 45) return say(world, clan, *world.player(uid), kFamilyChat, pick(kSmallTalk));
  // From 45 on it depends on the chair: a standing bot looks for one, while a seated one shows an
  // expression below 75 and gives a gift from there on.
  if (chair < 0) {
    QList<int> free;
    for (int seat = 0; seat < kRestSeats; ++seat)
      if (room.seats[seat] == 0) free += seat;
    // The last free chair is left alone, so bots never fill the room and a player can still sit
    // down.
    if (free.size() > 1) setSeat(world, clan, RestRoom, pick(free), uid);
  } else if (whim < 75) {
    sendToRoom(world, clan, RestRoom, "FamilyPlayerUseExpression",
               {{"familyId", clan.id}, {"chairId", chair}, {"expressionId", 1 + chance(kExpressions)}});
  } else {
    // Gifts go to anybody seated but the giver, so a player can get one from a bot, diamonds
    // included.
    QList<int> seated;
    for (const int other : room.seats)
      if (other != 0 && other != uid) seated += other;
    if (!seated.isEmpty()) giveGift(world, clan, kFirstGift + chance(kGifts), uid, pick(seated));
  }
}

void tellApplications(World& world, const Clan& clan) {
  sendToRoom(world, clan, LeaderRoom, "MyFamilyApplyCount",
             {{"familyId", clan.id}, {"applyCount", clan.applications.size()}});
}

void stirLeaderRoom(World& world, Clan& clan) {
  const int whim = chance(100);
  // At the limit these whims fall through to the talk below, so a full list doesn't silence the
  // room.
  if (whim < 20 && int(clan.applications.size()) < kMostApplications) {
    // A whim below 5 brings five applications at once, 5 to 19 brings one. The limit was checked
    // before, so 13 can become 18. Each application comes from a newly made bot.
    for (int i = whim < 5 ? kRush : 1; i > 0; --i)
      clan.applications.emplace_back(world.createBot().uid, pick(kRequests));
    return tellApplications(world, clan);
  }
  QList<int> house;
  for (const int uid : roomOf(world, clan, LeaderRoom).present)
    if (isOfHouse(world, uid)) house += uid;
  if (whim < 50 && !house.isEmpty())
    say(world, clan, *world.player(pick(house)), kLeaderChat, pick(kCouncilTalk));
}

// Players whom the clan has put out leave its rooms, too.
void dropStrangers(World& world, const Clan& clan) {
  // The loop runs over a copy of the list, because goOut removes uids from the original.
  for (const int place : {int(RestRoom), int(LeaderRoom)})
    for (const int uid : QList<int>(roomOf(world, clan, place).present))
      if (!clan.members.contains(uid)) goOut(world, clan, place, uid);
}

void stir(World& world) {
  for (auto& [id, clan] : allClans(world)) {
    // A clan whose visitors are all gone stands still, applications included, until somebody is
    // there again.
    if (visitorsInClan(world, clan).isEmpty()) continue;
    // This comes first so that the bots don't choose somebody for a gift who has just been put
    // out.
    dropStrangers(world, clan);
    if (!visitorsInClan(world, clan, RestRoom).isEmpty()) stirRestRoom(world, clan);
    if (!visitorsInClan(world, clan, LeaderRoom).isEmpty()) stirLeaderRoom(world, clan);
  }
}

// What players do

void refuse(Visitor& visitor, const Clan& clan, const QString& why) {
  visitor.send("MessageInfo", {{"familyId", clan.id}, {"content", why}});
}

// The clan of who is in its rest room; none for anybody else.
Clan* restingIn(Visitor& visitor) {
  World& world = visitor.server.world;
  const int uid = visitor.account->uid;
  return placeInClan(world, uid) == RestRoom ? clanOf(world, uid) : nullptr;
}

void sitDown(Visitor& visitor, const WireMessage& message) {
  World& world = visitor.server.world;
  const Clan* const clan = restingIn(visitor);
  const int chair = message["chairId"].toInt(), uid = visitor.account->uid;
  if (!clan || chair < 0 || chair >= kRestSeats) return;
  const Room& room = roomOf(world, *clan, RestRoom);
  // Whoever sits must stand up before he can change chairs; otherwise he would hold two, and
  // chairOf would find only one.
  if (room.chairOf(uid) >= 0) return;
  if (room.seats[chair] != 0) return refuse(visitor, *clan, "This seat is taken.");
  setSeat(world, *clan, RestRoom, chair, uid);
}

void standUp(Visitor& visitor, const WireMessage&) {
  World& world = visitor.server.world;
  const Clan* const clan = restingIn(visitor);
  const int chair = clan ? roomOf(world, *clan, RestRoom).chairOf(visitor.account->uid) : -1;
  if (chair >= 0) setSeat(world, *clan, RestRoom, chair, 0);
}

void chat(Visitor& visitor, const WireMessage& message) {
  World& world = visitor.server.world;
  const int channel = message["type"].toInt(), uid = visitor.account->uid;
  const Clan* const clan = clanOf(world, uid);
  if (!clan || (channel != kFamilyChat && channel != kLeaderChat)) return;
  // Enough to keep plain members out, since they can't enter that room. Clan talk has no such
  // condition and works from any place.
  if (channel == kLeaderChat && placeInClan(world, uid) != LeaderRoom) return;
  say(world, *clan, *visitor.account, channel, message["content"]);
}

// An empty text from buy means that the purchase went through; any other text is shown to the
// player as the reason.
bool pay(Visitor& visitor, const Clan& clan, const Rows& rows, int id) {
  const char* const shortage = visitor.server.world.buy(*visitor.account, rows, id);
  if (*shortage) refuse(visitor, clan, shortage);
  return !*shortage;
}

void useExpression(Visitor& visitor, const WireMessage& message) {
  World& world = visitor.server.world;
  const Rows& expressions = Rows::of("expressionInfo");
  const int id = message["expressionId"].toInt();
  const Clan* const clan = restingIn(visitor);
  const int chair = clan ? roomOf(world, *clan, RestRoom).chairOf(visitor.account->uid) : -1;
  // Nothing is paid yet, so a standing player or an unknown expression costs nothing. A row
  // without an id counts as unknown.
  if (chair < 0 || expressions.value(id, "id").isEmpty() || !visitor.provesItself(message)) return;
  if (const char* const trouble = expressionTrouble(*visitor.account, id); *trouble)
    return refuse(visitor, *clan, trouble);
  // Paying is the last step that can fail, so whoever has paid also sees his expression shown.
  if (!pay(visitor, *clan, expressions, id)) return;
  sendToRoom(world, *clan, RestRoom, "FamilyPlayerUseExpression",
             {{"familyId", clan->id}, {"chairId", chair}, {"expressionId", id}});
}

void useGift(Visitor& visitor, const WireMessage& message) {
  World& world = visitor.server.world;
  const Rows& gifts = Rows::of("giftInfo");
  const int gift = message["propId"].toInt(), target = message["targetUid"].toInt();
  Clan* const clan = restingIn(visitor);
  // Only gifts with familyflag 1 can be given here, whatever id the client sends.
  if (!clan || gifts.number(gift, "familyflag") != 1 || !visitor.provesItself(message)) return;
  if (target == visitor.account->uid) return refuse(visitor, *clan, "Can't give gift to yourself!");
  if (roomOf(world, *clan, RestRoom).chairOf(target) < 0)
    return refuse(visitor, *clan, "This player has left his seat.");
  // The gift takes effect only after the payment, and all refusals above come before it.
  if (pay(visitor, *clan, gifts, gift)) giveGift(world, *clan, gift, visitor.account->uid, target);
}

// The player has another name, title, figure or VIP level now.
void refreshPlayer(Visitor& visitor, const WireMessage&) {
  World& world = visitor.server.world;
  const int uid = visitor.account->uid, place = placeInClan(world, uid);
  const Clan* const clan = clanOf(world, uid);
  if (!clan || (place != RestRoom && place != LeaderRoom)) return;
  const int chair = roomOf(world, *clan, place).chairOf(uid);
  // He is set on his own chair again only to send its text anew; the seating doesn't change.
  if (chair >= 0) setSeat(world, *clan, place, chair, uid);
  if (place == RestRoom) tellMember(world, *clan, uid, HasChanged);
}

const GameAnswers kAnswers(GameAnswers::kCommon, {{"UserSitDownRestRoom", sitDown},
                                                  {"ClientWoDeXingXiang", refreshPlayer},
                                                  {"UpdateNickName", refreshPlayer},
                                                  {"ClientUpdateUserTitle", refreshPlayer},
                                                  {"UpdateUserVipInfo", refreshPlayer},
                                                  {"PlayerStandUp", standUp},
                                                  {"FamilyPlayerChat", chat},
                                                  {"PlayerUseExpression", useExpression},
                                                  {"PlayerUseProp", useGift}});

}  // namespace

void enterClanRoom(Visitor& visitor, Clan& clan, int place) {
  World& world = visitor.server.world;
  // He must be in the room before the lists are made, or he would be missing from his own view.
  comeIn(world, clan, place, visitor.account->uid);
  const Room& room = roomOf(world, clan, place);
  visitor.send(place == RestRoom ? "AllRestRoomSeatInfo" : "AllLeaderRoomSeatInfo",
               {{"familyId", clan.id}, {"allSeatInfo", seatList(world, room)}});
  // The leaders' room gets no list of who is present, only the chairs and the number of
  // applications.
  if (place == LeaderRoom) return tellApplications(world, clan);
  QStringList members;
  for (const int uid : room.present) members += memberText(world, clan, uid);
  visitor.send("FamilyRestRoomAllUserInfo", {{"familyId", clan.id}, {"oneUserInfo", members.join("&;&")}});
}

void leaveClanRoom(World& world, Clan& clan, int uid, int place) { goOut(world, clan, place, uid); }

int houseInClanRoom(World& world, const Clan& clan, int place) {
  // Other places have no Room, and this check keeps roomOf from making one for them.
  if (place != RestRoom && place != LeaderRoom) return 0;
  return int(std::ranges::count_if(roomOf(world, clan, place).present,
                                   [&world](int uid) { return isOfHouse(world, uid); }));
}
