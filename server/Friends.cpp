#include "server/Friends.h"

#include <QDateTime>
#include <algorithm>

#include "server/Achievements.h"
#include "server/Answers.h"
#include "server/Chance.h"
#include "server/ClanRooms.h"
#include "server/GameTable.h"
#include "server/Lobby.h"
#include "server/Profiles.h"
#include "server/Quests.h"

namespace {

constexpr int kStranger = -1, kFriend = 0, kFollower = 1, kBlocked = 2;
constexpr int kAnswerAfter = 2500;  // milliseconds
const char* const kAnswers[] = {"Ha, I was thinking the same.",
                                "Not now, the wolves are listening.",
                                "See you at table 5?",
                                "Who told you that?!",
                                "Good game last night. You fooled everybody, even the baker.",
                                "Sure!"};
const char* const kGreetings[] = {"Are you up for a round? I am at table %1.",
                                  "Come to table %1, they believe everything here.",
                                  "Somebody at table %1 plays just like you.",
                                  "I could use a friend at table %1.",
                                  "Table %1 is fun tonight. Come and see!",
                                  "They voted me out again. Come to table %1 and defend me!",
                                  "Guess who is at table %1? Me. Where are you?",
                                  "Nobody at table %1 can tell a wolf from a baker."};

struct Line {
  int writer = 0;
  QString text, time;
  bool isRead = false;
};

struct Talk {
  int first = 0, second = 0;  // uids
  std::vector<Line> lines;
  std::map<int, int> hidden;  // how many of the lines one side has thrown away

  int other(int uid) const { return uid == first ? second : first; }
  bool has(int uid) const { return uid == first || uid == second; }
  int begin(int uid) const { return hidden.contains(uid) ? hidden.at(uid) : 0; }
};

void writeFirst(World& world);

struct Friends {
  explicit Friends(World& world) : writing(world, [&world] { writeFirst(world); }) {}

  std::map<int, QList<int>> follows, blocks;  // in the order of their deeds
  std::vector<Talk> talks;
  QHash<int, QString> places;  // of house players who sit at no table
  QSet<int> silent;            // who take no messages
  QHash<int, int> greetings;   // how many somebody has read
  bool isReady = false;
  WorldTimer writing;  // also ends what was to be answered later
};

void fill(World& world, Friends& friends);

Friends& friendsOf(World& world) {
  Friends& friends = world.data<Friends>();
  if (!std::exchange(friends.isReady, true)) fill(world, friends);
  return friends;
}

int relation(const Friends& friends, int uid, int other) {
  const auto has = [](const std::map<int, QList<int>>& lists, int who, int whom) {
    const auto list = lists.find(who);
    return list != lists.end() && list->second.contains(whom);
  };
  if (has(friends.blocks, uid, other)) return kBlocked;
  if (has(friends.follows, uid, other)) return kFriend;
  return has(friends.follows, other, uid) ? kFollower : kStranger;
}

Talk& talkOf(Friends& friends, int uid, int other) {
  for (Talk& talk : friends.talks)
    if (talk.has(uid) && talk.other(uid) == other) return talk;
  return friends.talks.emplace_back(Talk{.first = uid, .second = other});
}

// "<game type>_<server>_<table>" of everybody who is somewhere.
QHash<int, QString> places(World& world) {
  QHash<int, QString> places = friendsOf(world).places;
  const auto place = [&](const GameServer& server, int table) {
    return QString("MirbKillText_%1_%2").arg(server.id()).arg(table);
  };
  for (const GameServer* const server : world.gameServers) {
    if (server->isCommon()) continue;
    for (const GameTable* const table : server->lobby()->tables())
      for (const Seat& seat : table->seats)
        if (seat.player && seat.player->isBot) places[seat.player->uid] = place(*server, table->id);
    for (const Visitor* const visitor : server->visitors())
      if (visitor->account)
        places[visitor->account->uid] = place(*server, visitor->table ? visitor->table->id : 0);
  }
  return places;
}

struct Presence {
  QString place;
  bool isOnline = false;
};
Presence presence(World& world, const QHash<int, QString>& places, int viewer, int uid) {
  if (relation(friendsOf(world), uid, viewer) == kBlocked) return {};
  const QString place = places.value(uid);
  return {place, !place.isEmpty() || !world.connections(uid).isEmpty() || isInClanRoom(world, uid)};
}

QString record(World& world, int uid, const Player& other, const QHash<int, QString>& places) {
  const auto [place, isOnline] = presence(world, places, uid, other.uid);
  return element("onefriend", elements({{"uid", other.uid},
                                        {"name", other.nickname},
                                        {"portrait", other.sex},
                                        {"relation", relation(friendsOf(world), uid, other.uid)},
                                        {"newmsg", 0},
                                        {"userInfo", place},
                                        {"online", int(isOnline)}}));
}

QString picture(const World& world, const Player& player) {
  return element("friendpic", elements({{"fuid", player.uid}, {"userpic", portraitOf(world, player)}}));
}

WebAnswer refused(const char* result) {
  return element("r", elements({{result, 0}, {"message", kWrongPassword}}));
}

Player* playerOfNickname(const World& world, const QString& nickname) {
  if (nickname.isEmpty()) return nullptr;
  const QList<Player*> players = world.players();
  const auto found = std::ranges::find_if(players, [&](const Player* player) {
    return player->nickname.compare(nickname, Qt::CaseInsensitive) == 0;
  });
  return found == players.end() ? nullptr : *found;
}

WebAnswer listFriends(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return element("r", {});
  Friends& friends = friendsOf(world);
  QList<int> known = friends.follows[account->uid] + friends.blocks[account->uid];
  for (const auto& [uid, followed] : friends.follows)
    if (followed.contains(account->uid) && !known.contains(uid)) known.append(uid);
  const QHash<int, QString> where = places(world);
  QString records, pictures;
  for (const int uid : known) {
    const Player& player = *world.player(uid);
    records += record(world, account->uid, player, where);
    pictures += picture(world, player);
  }
  return element("r", elements({{"userPic", portraitOf(world, *account)}}) + element("allfriend", records) +
                          element("allfriendpic", pictures));
}

WebAnswer changed(World& world, const Account& account, const Player& other, int before,
                  const QString& message, const QString& rewards = {}) {
  return element("r", elements({{"flg", 1},
                                {"message", message},
                                {"oldRalation", before},
                                {"userPic", portraitOf(world, other)}}) +
                          record(world, account.uid, other, places(world)) + rewards);
}

WebAnswer addFriend(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return refused("flg");
  Friends& friends = friendsOf(world);
  const Player* const other = playerOfNickname(world, request["c"]);
  QList<int>& followed = friends.follows[account->uid];
  const QString trouble = !other                          ? "There is no player of this name."
                          : other == account              ? "Can't add your own!"
                          : followed.contains(other->uid) ? "You follow this player already."
                          : followed.size() >= world.setting("mostFriends").toInt()
                              ? "Your friend list is full."
                              : "";
  if (!trouble.isEmpty()) return element("r", elements({{"flg", 0}, {"message", trouble}}));
  const int before = relation(friends, account->uid, other->uid);
  friends.blocks[account->uid].removeAll(other->uid);
  followed.append(other->uid);
  reach(world, *account, Merit::Friends, int(followed.size()));
  return changed(world, *account, *other, before, "You now follow " + other->nickname + ".",
                 elements({{"completeNewAchievement", newAchievements(world, *account)},
                           {"completeNewTask", countDeed(world, *account, Deed::FindFriend)}}));
}

WebAnswer block(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return refused("flg");
  Friends& friends = friendsOf(world);
  const Player* const other = playerOfNickname(world, request["c"]);
  const QString trouble = !other             ? "There is no player of this name."
                          : other == account ? "Can't put yourself to block list!"
                          : friends.blocks[account->uid].contains(other->uid) ? "You've blocked him/her."
                                                                              : "";
  if (!trouble.isEmpty()) return element("r", elements({{"flg", 0}, {"message", trouble}}));
  const int before = relation(friends, account->uid, other->uid);
  friends.follows[account->uid].removeAll(other->uid);
  friends.blocks[account->uid].append(other->uid);
  return changed(world, *account, *other, before, other->nickname + " is blocked.");
}

// A follower is sent away; a friend or a blocked player who follows back stays a follower.
WebAnswer deleteFriend(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return refused("res");
  Friends& friends = friendsOf(world);
  const int uid = account->uid, other = request["c"].toInt(), before = relation(friends, uid, other);
  if (before == kStranger) return element("r", elements({{"res", 0}, {"message", "He/She is a stranger."}}));
  friends.follows[uid].removeAll(other);
  friends.blocks[uid].removeAll(other);
  if (before == kFollower) friends.follows[other].removeAll(uid);
  const int after = relation(friends, uid, other);
  if (after == kStranger) {
    Talk& talk = talkOf(friends, uid, other);
    talk.hidden[uid] = int(talk.lines.size());
  }
  return element("r", elements({{"res", 1},
                                {"message", "Done."},
                                {"fuid", other},
                                {"oldRelation", before},
                                {"newRelation", after}}));
}

WebAnswer search(World& world, const WebRequest& request) {
  const Player* const player = playerOfNickname(world, request["b"]);
  if (!player) return element("r", elements({{"res", 0}, {"message", "There is no player of this name."}}));
  const auto [place, isOnline] = presence(world, places(world), request["a"].toInt(), player->uid);
  return element("r",
                 elements({{"res", 1},
                           {"message", ""},
                           {"uid", player->uid},
                           {"nickname", player->nickname},
                           {"userPic", portraitOf(world, *player)},
                           {"sex", player->sex},
                           {"charm", player->charm},
                           {"known", player->fame},
                           {"score", player->score},
                           {"relationflag", relation(friendsOf(world), request["a"].toInt(), player->uid)},
                           {"locate", place},
                           {"online", int(isOnline)}}));
}

void markRead(Talk& talk, int reader) {
  for (Line& line : talk.lines)
    if (line.writer != reader) line.isRead = true;
}

int unread(const Talk& talk, int reader) {
  return int(std::count_if(talk.lines.begin() + talk.begin(reader), talk.lines.end(),
                           [=](const Line& line) { return line.writer != reader && !line.isRead; }));
}

QString written(const Line& line) {
  return elements({{"senduid", line.writer}, {"content", line.text}, {"createtime", line.time}});
}

WebAnswer listTalks(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return element("r", {});
  QString records, pictures;
  for (const Talk& talk : friendsOf(world).talks) {
    if (!talk.has(account->uid) || talk.begin(account->uid) == int(talk.lines.size())) continue;
    const Player& other = *world.player(talk.other(account->uid));
    records += element("chat", elements({{"fuid", other.uid},
                                         {"name", other.nickname},
                                         {"notReadCount", unread(talk, account->uid)}}) +
                                   written(talk.lines.back()));
    pictures += picture(world, other);
  }
  return element("r", elements({{"userPic", portraitOf(world, *account)}}) + element("allchat", records) +
                          element("allfriendpic", pictures));
}

WebAnswer history(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  const Player* const other = world.player(request["c"].toInt());
  if (!account || !other) return element("r", {});
  Talk& talk = talkOf(friendsOf(world), account->uid, other->uid);
  markRead(talk, account->uid);
  QString lines;
  for (int i = talk.begin(account->uid); i < int(talk.lines.size()); ++i)
    lines += element("chat", written(talk.lines[i]));
  return element("r", elements({{"fuid", other->uid},
                                {"username", other->nickname},
                                {"userPic", portraitOf(world, *other)},
                                {"chatid", world.newPass()}}) +
                          element("allchat", lines));
}

WebAnswer read(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return refused("flg");
  for (Talk& talk : friendsOf(world).talks)
    if (talk.has(account->uid) &&
        (request["c"].isEmpty() || talk.other(account->uid) == request["c"].toInt()))
      markRead(talk, account->uid);
  return element("r", elements({{"flg", 1}}));
}

void answerSoon(World& world, const Player& bot, int reader) {
  WorldTimer::later(world, kAnswerAfter + chance(kAnswerAfter), &friendsOf(world).writing,
                    [&world, &bot, reader] { writeMessage(world, bot, reader, pick(kAnswers)); });
}

void sendMessage(Visitor& visitor, const WireMessage& message) {
  World& world = visitor.server.world;
  const Friends& friends = friendsOf(world);
  const Account& account = *visitor.account;
  const Player* const reader = world.player(message["fuid"].toInt());
  const QString trouble = !reader                                ? "There is no such player."
                          : friends.silent.contains(reader->uid) ? reader->nickname + " takes no messages."
                          : relation(friends, reader->uid, account.uid) == kBlocked
                              ? reader->nickname + " has blocked you."
                              : "";
  if (trouble.isEmpty()) writeMessage(world, account, reader->uid, message["content"]);
  visitor.send("SendNewFriendMsgResult",
               {{"sendFlag", int(trouble.isEmpty())}, {"message", trouble}, {"chatid", world.newPass()}});
  const bool isHere = trouble.isEmpty() && presence(world, places(world), reader->uid, account.uid).isOnline;
  if (isHere && reader->isBot) answerSoon(world, *reader, account.uid);
}

// Now and then a friend of the house writes from his table to somebody who is there. Nobody reads the same
// twice.
void writeFirst(World& world) {
  Friends& friends = friendsOf(world);
  const QHash<int, QString> where = places(world);
  const auto tableOf = [&where](int uid) {
    const QString place = where.value(uid);
    return place.startsWith("MirbKillText_") ? place.section('_', 2).toInt() : 0;
  };
  for (const auto& [uid, followed] : friends.follows) {
    QList<int> writers = followed;
    writers.removeIf([&](int writer) { return !tableOf(writer) || friends.silent.contains(writer); });
    int& greetings = friends.greetings[uid];
    if (world.connections(uid, World::OnCommon).isEmpty() || writers.isEmpty() ||
        greetings == int(std::size(kGreetings)))
      continue;
    const int writer = pick(writers);
    writeMessage(world, *world.player(writer), uid, QString(kGreetings[greetings++]).arg(tableOf(writer)));
  }
}

// Lena has known some people for a while: at tables, in a lobby, on no server, in another game.
void fill(World& world, Friends& friends) {
  friends.writing.every(int(world.setting("greetings").toDouble() * 60'000));
  const int lena = world.account("lena")->uid, victor = world.account("victor")->uid;
  const auto hire = [&](const char* nickname, int sex, const char* place) -> Player& {
    Player& player = world.hireBot(sex);
    player.nickname = nickname;
    if (*place) friends.places[player.uid] = place;
    return player;
  };
  Player& mira = hire("Mira", 1, "MirbKillText_1_0");
  Player& tom = hire("Old Tom", 0, "");
  Player& rosalie = hire("Rosalie", 1, "OtherVillage_3_12");
  Player& hermit = hire("Hermit", 0, "MirbKillText_null_0");
  Player& kai = hire("Kai", 0, "");
  Player& pest = hire("Pest", 0, "");
  for (Player* const player : {&mira, &tom, &rosalie, &kai, &pest})
    player->score = std::max(player->score, 100);
  hermit.score = 0;  // and so has no picture
  friends.silent.insert(hermit.uid);

  friends.follows[lena] = {tom.uid, victor, mira.uid, rosalie.uid, hermit.uid};
  friends.follows[victor] = {lena};
  friends.follows[mira.uid] = friends.follows[kai.uid] = {lena};
  friends.blocks[lena] = {pest.uid};
  int met = 0;
  for (const GameServer* const server : world.gameServers) {
    if (server->isCommon()) continue;
    for (const GameTable* const table : server->lobby()->tables()) {
      const auto seat = std::ranges::find_if(
          table->seats, [](const Seat& seat) { return seat.player && seat.player->isBot; });
      if (seat == table->seats.end() || ++met % 9 != 1) continue;
      friends.follows[met % 2 ? lena : seat->player->uid].append(met % 2 ? seat->player->uid : lena);
    }
  }

  const auto write = [&](int writer, int reader, const QString& time, const QString& text, bool isRead) {
    talkOf(friends, writer, reader).lines.push_back({writer, text, "2026-12-" + time, isRead});
  };
  write(kai.uid, lena, "19 20:11:40", "Did you find my hat?", true);
  write(lena, kai.uid, "19 20:15:02", "The wolf was wearing it.", true);
  write(
      tom.uid, lena, "20 09:30:00",
      "Sit down, this takes a while. In the beginning there was only the mill. The miller was deaf, which is "
      "why nobody ever managed to rob him: he simply went on milling.",
      true);
  write(tom.uid, lena, "20 09:34:21", "Then came two sisters with a cart full of lanterns.", true);
  write(lena, tom.uid, "20 09:35:10", "And then?", true);
  write(tom.uid, lena, "21 22:05:47", "Then nobody slept well any more.", false);
  write(victor, lena, "22 18:02:13", "Table 5 tonight?", true);
  write(lena, victor, "22 18:04:55", "Only if you are not the wolf again.", true);
  for (const char* const text : {"Lena!", "Are you there?", "They voted for the baker. The BAKER!"})
    write(mira.uid, lena, "22 21:46:03", text, false);
}

const WebAnswers kWebAnswers{
    {"/web/MirbKillGame/GetMirbAllMyFriend.do", listFriends},
    {"/web/MirbKillGame/AddMirbFriend.do", addFriend},
    {"/web/MirbKillGame/PutMirbFriendInBlacklist.do", block},
    {"/web/MirbKillGame/DeleteMirbFriend.do", deleteFriend},
    {"/web/MirbKillGame/GetMirbSearchFriendInfo.do", search},
    {"/web/MirbKillGame/GetMirbAllMyFriendMessage.do", listTalks},
    {"/web/MirbKillGame/GetMirbFriendChatHistory.do", history},
    {"/web/MirbKillGame/SetMirbReceiveMsg.do", read},
    {"/web/MirbKillGame/IgnoreMirbAllMessage.do", read},
};
const GameAnswers kCommonAnswers(GameAnswers::kCommon, {{"SendNewFriendMsg", sendMessage}});

}  // namespace

QString placeOf(World& world, int uid) { return places(world).value(uid); }

int unreadMessages(World& world, int uid) {
  int count = 0;
  for (const Talk& talk : friendsOf(world).talks)
    if (talk.has(uid)) count += unread(talk, uid);
  return count;
}

void writeMessage(World& world, const Player& writer, int reader, const QString& text) {
  talkOf(friendsOf(world), writer.uid, reader).lines.push_back({writer.uid, text, writtenTime()});
  for (Visitor* const visitor : world.connections(reader, World::OnCommon))
    visitor->send("ReceiveNewFriendMsg", {{"chatid", world.newPass()},
                                          {"name", writer.nickname},
                                          {"content", text},
                                          {"fuid", writer.uid},
                                          {"userPic", portraitOf(world, writer)}});
}

void follow(World& world, int uid, int other) { friendsOf(world).follows[uid].append(other); }
