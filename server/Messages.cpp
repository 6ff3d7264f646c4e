/*
 * Keeps the talks between pairs of players, lists them on the web and passes new lines to
 * connected readers. Lines from clients, answers of bots and greetings meet in writeMessage, which
 * stores the line first and then sends it out. What a side can see, and what counts as unread,
 * follows from Talk::linesOf. A timer in Talks runs writeFirst, which lets bots invite players to
 * their tables.
 */
#include "server/Messages.h"

#include <algorithm>

#include "server/Answers.h"
#include "server/Chance.h"
#include "server/Friends.h"
#include "server/Profiles.h"

namespace {

constexpr int kAnswerAfter = 2500;  // milliseconds
const char* const kAnswers[] = {"Ha, I was thinking the same.",
                                "Not now, the wolves are listening.",
                                "See you at table 5?",
                                "Who told you that?!",
                                "Good game last night. You fooled everybody, even the baker.",
                                "Sure!"};
// They go out in this order, with the table for %1. The length of the list is also the most
// greetings that one player gets.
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
  bool isLost = false;  // the reader has blocked the writer, who doesn't learn of it
};

// One talk serves both sides. Lines are only added at the end: hidden holds a position among them,
// and taking a line out would shift it.
struct Talk {
  int first = 0, second = 0;  // uids
  std::vector<Line> lines;
  std::map<int, int> hidden;  // how many of the lines one side has thrown away

  int other(int uid) const { return uid == first ? second : first; }
  bool has(int uid) const { return uid == first || uid == second; }
  // With five lines and three hidden it begins at index 3 and gives the last two. A lost line is
  // left out for the reader but kept for its writer. The pointers hold until a line is added.
  std::vector<const Line*> linesOf(int uid) const {  // that this side has
    std::vector<const Line*> had;
    for (int i = hidden.contains(uid) ? hidden.at(uid) : 0; i < int(lines.size()); ++i)
      if (lines[i].writer == uid || !lines[i].isLost) had.push_back(&lines[i]);
    return had;
  }
};

void writeFirst(World& world);

struct Talks {
  explicit Talks(World& world) : writing(world, [&world] { writeFirst(world); }) {
    // The setting is in minutes and may be a fraction: 0.5 becomes 30000 milliseconds.
    writing.every(int(world.setting("greetings").toDouble() * 60'000));
  }

  std::vector<Talk> all;
  QHash<int, int> greetings;  // how many somebody has read
  WorldTimer writing;         // also ends what was to be answered later
};

std::vector<Talk>& talks(World& world) {
  // Runs before each look at the talks, so meetFriends has to bear being called again and again.
  meetFriends(world);
  return world.data<Talks>().all;
}

// Finds the same talk for 5 and 9 as for 9 and 5. A new talk can move the others in the vector, so
// don't keep a reference to one across a call that may add another.
Talk& talkOf(World& world, int uid, int other) {
  for (Talk& talk : talks(world))
    if (talk.has(uid) && talk.other(uid) == other) return talk;
  return talks(world).emplace_back(Talk{.first = uid, .second = other});
}

void markRead(Talk& talk, int reader) {
  for (Line& line : talk.lines)
    if (line.writer != reader) line.isRead = true;
}

// Counts over linesOf, so lines thrown away or lost to a block are not reported as unread.
int unread(const Talk& talk, int reader) {
  return int(std::ranges::count_if(
      talk.linesOf(reader), [=](const Line* line) { return line->writer != reader && !line->isRead; }));
}

QString written(const Line& line) {
  return elements({{"senduid", line.writer}, {"content", line.text}, {"createtime", line.time}});
}

WebAnswer listTalks(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return element("r", {});
  QString records, pictures;
  for (const Talk& talk : talks(world)) {
    const std::vector<const Line*> lines = talk.linesOf(account->uid);
    // Talks can be empty: history opens one without a line, and a player may have thrown his lines
    // away. lines.back() below needs at least one.
    if (!talk.has(account->uid) || lines.empty()) continue;
    const Player& other = *world.player(talk.other(account->uid));
    records += element("chat", elements({{"fuid", other.uid},
                                         {"name", other.nickname},
                                         {"notReadCount", unread(talk, account->uid)}}) +
                                   written(*lines.back()));
    pictures += friendPicture(world, other);
  }
  return element("r", elements({{"userPic", portraitOf(world, *account)}}) + element("allchat", records) +
                          element("allfriendpic", pictures));
}

WebAnswer history(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  const Player* const other = world.player(request["c"].toInt());
  if (!account || !other) return element("r", {});
  Talk& talk = talkOf(world, account->uid, other->uid);
  markRead(talk, account->uid);
  QString lines;
  for (const Line* const line : talk.linesOf(account->uid)) lines += element("chat", written(*line));
  return element("r", elements({{"fuid", other->uid},
                                {"username", other->nickname},
                                {"userPic", portraitOf(world, *other)},
                                {"chatid", world.newPass()}}) +
                          element("allchat", lines));
}

// Answers two paths. Without c it marks the lines of each talk that the player is in, with c just
// those of the talk with that uid.
WebAnswer read(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return element("r", elements({{"flg", 0}, {"message", kWrongPassword}}));
  for (Talk& talk : talks(world))
    if (talk.has(account->uid) &&
        (request["c"].isEmpty() || talk.other(account->uid) == request["c"].toInt()))
      markRead(talk, account->uid);
  return element("r", elements({{"flg", 1}}));
}

// World and bot are held by reference and have to outlive the wait. The text is picked when the
// wait is over.
void answerSoon(World& world, const Player& bot, int reader) {
  WorldTimer::later(world, kAnswerAfter + chance(kAnswerAfter), &world.data<Talks>().writing,
                    [&world, &bot, reader] { writeMessage(world, bot, reader, pick(kAnswers)); });
}

void sendMessage(Visitor& visitor, const WireMessage& message) {
  World& world = visitor.server.world;
  const Account& account = *visitor.account;
  const Player* const reader = world.player(message["fuid"].toInt());
  const QString trouble = !reader                              ? "There is no such player."
                          : !takesMessages(world, reader->uid) ? reader->nickname + " takes no messages."
                                                               : "";
  // A blocked writer is still told that his message went out; writeMessage deals with the block.
  if (trouble.isEmpty()) writeMessage(world, account, reader->uid, message["content"]);
  visitor.send("SendNewFriendMsgResult",
               {{"sendFlag", int(trouble.isEmpty())}, {"message", trouble}, {"chatid", world.newPass()}});
  if (trouble.isEmpty() && reader->isBot && presenceOf(world, account.uid, reader->uid).isOnline)
    answerSoon(world, *reader, account.uid);
}

// The table of a friend who would like the reader to come: another one, on the same server if he is on any.
int tableToJoin(World& world, int friendUid, int reader) {
  const QString place = presenceOf(world, friendUid, friendUid).place,
                own = presenceOf(world, reader, reader).place;
  // A place such as MirbKillText_1_5 ends in the table, and its first two parts must equal the
  // reader's. Somebody at MirbKillText_1_3 gets 5, somebody at MirbKillText_2_3 or at the same
  // table gets 0, and somebody without a place gets 5.
  const bool isNear = own.isEmpty() || (place.section('_', 0, 1) == own.section('_', 0, 1) && place != own);
  return isNear && place.startsWith("MirbKillText_") ? place.section('_', 2).toInt() : 0;
}

// Now and then a friend of the house writes from his table to somebody who is there. Nobody reads the same
// twice.
void writeFirst(World& world) {
  QHash<int, int>& greetings = world.data<Talks>().greetings;
  for (const GameServer* const server : world.gameServers)
    for (const Visitor* const visitor : server->visitors()) {
      if (!server->isCommon() || !visitor->account) continue;
      const int uid = visitor->account->uid;
      QList<int> writers = followedBy(world, uid);
      writers.removeIf([&](int writer) {
        return !world.player(writer)->isBot || !tableToJoin(world, writer, uid) ||
               !takesMessages(world, writer);
      });
      // Moves through kGreetings and stops for good at the end. It refers into the hash, so
      // nothing may be added to greetings before its last use below.
      int& next = greetings[uid];
      if (writers.isEmpty() || next == int(std::size(kGreetings))) continue;
      const int writer = pick(writers);
      writeMessage(world, *world.player(writer), uid,
                   QString(kGreetings[next++]).arg(tableToJoin(world, writer, uid)));
    }
}

const WebAnswers kWebAnswers{
    {"/web/MirbKillGame/GetMirbAllMyFriendMessage.do", listTalks},
    {"/web/MirbKillGame/GetMirbFriendChatHistory.do", history},
    {"/web/MirbKillGame/SetMirbReceiveMsg.do", read},
    {"/web/MirbKillGame/IgnoreMirbAllMessage.do", read},
};
const GameAnswers kCommonAnswers(GameAnswers::kCommon, {{"SendNewFriendMsg", sendMessage}});

}  // namespace

int unreadMessages(World& world, int uid) {
  int count = 0;
  for (const Talk& talk : talks(world))
    if (talk.has(uid)) count += unread(talk, uid);
  return count;
}

// A line lost to a block is stored all the same, so its writer sees it in his history. The block
// is judged once, at the time of writing: lifting it later doesn't bring the line back. If the
// reader isn't connected, the line waits in the talk as unread.
void writeMessage(World& world, const Player& writer, int reader, const QString& text) {
  const bool isLost = hasBlocked(world, reader, writer.uid);
  talkOf(world, writer.uid, reader)
      .lines.push_back({.writer = writer.uid, .text = text, .time = writtenTime(), .isLost = isLost});
  if (isLost) return;
  for (Visitor* const visitor : world.connections(reader, World::OnCommon))
    visitor->send("ReceiveNewFriendMsg", {{"chatid", world.newPass()},
                                          {"name", writer.nickname},
                                          {"content", text},
                                          {"fuid", writer.uid},
                                          {"userPic", portraitOf(world, writer)}});
}

void throwAwayTalk(World& world, int uid, int other) {
  Talk& talk = talkOf(world, uid, other);
  // After four lines this is 4, and the fifth, at index 4, is the first that he sees again. The
  // other side keeps everything.
  talk.hidden[uid] = int(talk.lines.size());
}

// Puts lines straight into the talks with times of their own, so no client hears of them. Within a
// talk they must come in order of time, as nothing sorts them later. Lena is left with four
// unread: one from Tom, three from Mira. The accounts lena and victor have to exist by now.
void recallTalks(World& world, const Player& mira, const Player& tom, const Player& kai) {
  const int lena = world.account("lena")->uid, victor = world.account("victor")->uid;
  const auto write = [&](int writer, int reader, const QString& time, const QString& text, bool isRead) {
    talkOf(world, writer, reader).lines.push_back({writer, text, "2026-12-" + time, isRead});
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
