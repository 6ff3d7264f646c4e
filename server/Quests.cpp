/*
 * Gives each account a board of quests, counts what the player does towards them and pays the
 * rewards. Everything reaches a board through boardOf, which first replaces the quests whose day
 * or week is over. A task starts open, countDeed finishes it once its target is reached, and claim
 * pays for it and then marks it received, puts the next quest in its place or removes it. Tasks
 * point into the constant table kQuests and own nothing but their count and state.
 */
#include "server/Quests.h"

#include <algorithm>

#include "server/Achievements.h"
#include "server/Answers.h"
#include "server/Chance.h"
#include "server/Mails.h"
#include "server/Wheel.h"

namespace {

// These numbers go out as tasktag and come back in requests, so their order is fixed. kKinds is
// how many there are and must stay last.
enum Kind { Daily, Growth, Event, Weekly, kKinds };
// Sent as taskstatus, so these numbers are fixed too.
enum State { Open, Finished, Received };
constexpr int kOnlineQuest = 63;  // the client knows it by this number

// Goods are codes of numbers and names, parted by ":".
struct Quest {
  // The table names its fields, which C++ allows in the order of declaration alone. Moving a
  // member here means moving it in every entry that sets it; what an entry leaves out keeps the
  // default.
  int id;
  Kind kind;
  const char* name;
  const char* note;  // heading and text, parted by a backslash and an n
  Deed deed;
  int target;
  int diamonds = 0, gold = 0, score = 0;
  const char* clothing = "0";  // "0_<part>_<number>_<name>_<days>_<colour>"
  const char* props = "0";  // "<kind>_<id>_<type>_<number>_<name>_0_<count>", or "8_<metal>_<count>_<name>"
  const char* randomgoods = "0";  // one of them: "<kind>_<key>_<type>_<number>_<count>_<name>"
  int next = 0;                   // takes its place
  int wheel = 0, egg = 0;         // turns
  int begun = 0;                  // by Lena, who has had her board for a while
  bool isReceived = false;
};

// Each id must occur once, since quests are looked up by it. A quest that another names as next is
// not dealt out at the start: 3 appears when 2 has been paid for. It should be of the same kind as
// the one before it, because begin() clears by kind.
const Quest kQuests[] = {
    {.id = 1,
     .kind = Daily,
     .name = "Take a gift out of your mail box",
     .note = "Something for you\\nOpen a letter that brings something, and take it out.",
     .deed = Deed::OpenMail,
     .target = 1,
     .gold = 200},
    {.id = 2,
     .kind = Daily,
     .name = "Play a game",
     .note = "A seat is free\\nSit down at any table and play until the village has decided.",
     .deed = Deed::Play,
     .target = 1,
     .diamonds = 10,
     .gold = 300,
     .score = 20,
     .props = "8_1_1_Copper Token",
     .next = 3},
    {.id = 3,
     .kind = Daily,
     .name = "Play three games",
     .note = "One more\\nThe night is long. Play three games before it ends.",
     .deed = Deed::Play,
     .target = 3,
     .diamonds = 20,
     .gold = 500,
     .props = "9_1_1_Wheel Token"},
    {.id = 4,
     .kind = Daily,
     .name = "Good morning",
     .note = "Good morning\\nPlay a game, and the baker gives you your share of the first batch.",
     .deed = Deed::Play,
     .target = 1,
     .diamonds = 5,
     .gold = 100,
     .clothing = "0_UpperCos_4_Moonlight Dress_7_12",
     .props = "0_11_2_2_Rainbow_0_2:1_1_1_0_Gold Ticket_0_1",
     .randomgoods = "1_19_4_3_2_Red Rose:1_72_4_6_5_Pile of Cash:8_1_1_0_1_Copper Token",
     .begun = 1},
    {.id = kOnlineQuest,
     .kind = Daily,
     .name = "Two hours in the village",
     .note = "Stay a while\\nBe online for two hours today. Every minute counts.",
     .deed = Deed::BeOnline,
     .target = 120,
     .gold = 400,
     .begun = 65},
    {.id = 5,
     .kind = Daily,
     .name = "Bless a couple",
     .note = "Love is in the air\\nGive a couple flowers. The first flower of the day costs nothing.",
     .deed = Deed::Bless,
     .target = 1,
     .gold = 100},
    {.id = 10,
     .kind = Growth,
     .name = "First steps",
     .note = "First steps\\nFind a chair at any table and play your first game.",
     .deed = Deed::Play,
     .target = 1,
     .gold = 100,
     .begun = 1,
     .isReceived = true},
    {.id = 11,
     .kind = Growth,
     .name = "Play ten games",
     .note = "One of us\\nAfter ten games the neighbours know your name, and your tricks.",
     .deed = Deed::Play,
     .target = 10,
     .gold = 1000,
     .score = 100,
     .clothing = "0_Hair_3_Braids_30_26:0_Shoe_4_Boots_30_40:0_Pop_3_Bubble_30_0",
     .begun = 7},
    {.id = 12,
     .kind = Growth,
     .name = "Win three games",
     .note = "A sharp eye\\nWin three games, with any role.",
     .deed = Deed::Win,
     .target = 3,
     .diamonds = 30,
     .props = "6_15_2_4_Soap_0_5:7_1_1_1_Devil Ovum_0_1",
     .wheel = 1,
     .egg = 1,
     .begun = 3},
    {.id = 13,
     .kind = Growth,
     .name = "Find a new friend",
     .note = "Not alone\\nThe nights are long. Follow somebody whom you would like to meet again.",
     .deed = Deed::FindFriend,
     .target = 1,
     .gold = 300},
    {.id = 14,
     .kind = Growth,
     .name = "Buy something to wear",
     .note = "Who is that?\\nBuy anything to wear in the shop.",
     .deed = Deed::BuyClothes,
     .target = 1,
     .gold = 200},
    {.id = 15,
     .kind = Growth,
     .name = "Look at a ranking list",
     .note = "The best of us\\nLook up who leads the ranking lists.",
     .deed = Deed::SeeRanking,
     .target = 1,
     .gold = 100},
    {.id = 20,
     .kind = Event,
     .name = "Become a VIP",
     .note = "The crown suits you\\nBuy VIP days during the winter fair.",
     .deed = Deed::BuyVip,
     .target = 1,
     .gold = 2000,
     .props = "1_2_1_1_Silver Ticket_0_3:8_1_2_Copper Token:9_2_1_Golden Wheel Token",
     .randomgoods = "0_1_UpperCos_11_1_Winter Coat:2_1_1_0_2_Gold Ticket:9_1_3_0_3_Wheel Token"},
    {.id = 30,
     .kind = Weekly,
     .name = "Win seven games this week",
     .note = "Seven nights\\nWin seven games before the week is over.",
     .deed = Deed::Win,
     .target = 7,
     .diamonds = 80,
     .gold = 3000,
     .score = 200,
     .props = "8_1_3_Copper Token",
     .begun = 2},
    {.id = 31,
     .kind = Weekly,
     .name = "Play twenty games this week",
     .note = "A full house\\nThe tables are never empty while you are around.",
     .deed = Deed::Play,
     .target = 20,
     .gold = 5000,
     .begun = 12},
    {.id = 32,
     .kind = Weekly,
     .name = "Care for your pets",
     .note = "Who is a good pet?\\nFeed your pets, wash them or play with them, three times this week.",
     .deed = Deed::CareForPet,
     .target = 3,
     .gold = 500,
     .props = "6_1_1_1_Bone_0_3"},
    {.id = 33,
     .kind = Weekly,
     .name = "Break three eggs",
     .note = "What is inside?\\nTake three eggs out of the egg machine this week.",
     .deed = Deed::BreakEgg,
     .target = 3,
     .gold = 500,
     .egg = 1},
    {.id = 34,
     .kind = Weekly,
     .name = "Collect three awards",
     .note =
         "It pays to stay\\nCollect three awards this week, for your check-ins, for your time online or at "
         "the lucky wheel.",
     .deed = Deed::TakeReward,
     .target = 3,
     .gold = 500,
     .wheel = 1},
};

// Made from a quest alone, it is open with a count of 0, which is how quests are dealt, replaced
// and reset.
struct Task {
  const Quest* quest;
  int count = 0;
  State state = Open;
};

// The day is invalid until the first look, so it differs from any real day.
struct Board {
  std::vector<Task> tasks;
  QDate day;  // when the player last looked
};

struct QuestBoards {
  std::map<int, Board> boards;  // by uid
};

// No quest has id 0, so a quest without a successor, whose next is 0, gives null.
const Quest* questOf(int id) {
  const auto quest = std::ranges::find(kQuests, id, &Quest::id);
  return quest == std::end(kQuests) ? nullptr : &*quest;
}

// Takes away all tasks of this kind, rewards not yet claimed included, and deals them afresh at
// the end of the board. Iterators and references to tasks do not survive it.
void begin(std::vector<Task>& tasks, Kind kind) {
  std::erase_if(tasks, [kind](const Task& task) { return task.quest->kind == kind; });
  for (const Quest& quest : kQuests) {
    // True if some quest in the table names this one as its next.
    const bool comesLater = std::ranges::find(kQuests, quest.id, &Quest::next) != std::end(kQuests);
    if (quest.kind == kind && !comesLater) tasks.push_back({&quest});
  }
}

// The quests of a day or a week end with it.
std::vector<Task>& boardOf(World& world, const Account& account) {
  const auto [entry, isNew] = world.data<QuestBoards>().boards.try_emplace(account.uid);
  auto& [tasks, day] = entry->second;
  // Stores today and keeps the former day for the comparisons below. Every look at the board does
  // this, so the renewal happens once a day at most.
  const QDate before = std::exchange(day, world.today());
  // The Monday of the week in which a day lies. A Wednesday is day 3 and goes back 2 days, a
  // Sunday is day 7 and goes back 6. Comparing dates instead of week numbers also works across the
  // turn of a year.
  const auto monday = [](const QDate& day) { return day.addDays(1 - day.dayOfWeek()); };
  if (before != day) begin(tasks, Daily);
  if (isNew || monday(before) != monday(day)) begin(tasks, Weekly);
  // Growth and event quests are dealt out once, with the new board, and do not come back.
  if (!isNew) return tasks;
  for (const Kind kind : {Growth, Event}) begin(tasks, kind);
  if (account.userName != "lena") return tasks;
  for (Task& task : tasks) {
    task.count = task.quest->begun;
    // With her numbers quest 63 stays open at 65 of 120, quest 4 is finished at 1 of 1, and quest
    // 10 has already been received.
    if (task.count >= task.quest->target) task.state = task.quest->isReceived ? Received : Finished;
  }
  return tasks;
}

// The names on the wire are shifted: taskgold carries the diamonds and tasksilver the gold. Both
// list() and claim() send tasks in this form.
QString written(const Task& task) {
  const Quest& quest = *task.quest;
  return element("taskinfo", elements({{"taskid", quest.id},
                                       {"sort", quest.id},
                                       {"nexttaskid", quest.next},
                                       {"tasktag", int(quest.kind)},
                                       {"taskgold", quest.diamonds},
                                       {"tasksilver", quest.gold},
                                       {"taskscore", quest.score},
                                       {"taskwheel", quest.wheel},
                                       {"taskhappyegg", quest.egg},
                                       {"clothing", quest.clothing},
                                       {"props", quest.props},
                                       {"randomgoods", quest.randomgoods},
                                       {"taskname", quest.name},
                                       {"tasknote", quest.note},
                                       {"taskdetailcount", quest.target},
                                       {"taskcount", task.count},
                                       {"taskstatus", int(task.state)}}));
}

WebAnswer list(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  QString tasks;
  if (account)
    for (const Task& task : boardOf(world, *account))
      if (task.quest->kind == request["c"].toInt()) tasks += written(task);
  // The tag goes back as it came, also when the sign-in fails; then the code is 2 and no task
  // follows.
  return element("root", elements({{"message", account ? 0 : 2}, {"taskTag", request["c"]}}) + tasks);
}

// ---- Rewards

// The same good as mails carry it.
QString mailed(const QString& prop) {
  const QStringList f = prop.split('_');
  // Kind 0 is a prop: "0_11_2_2_Rainbow_0_2" becomes "3_11_0_Rainbow_2_2_2", with the count right
  // after the name and then type and number.
  if (f[0] == "0") return QString("3_%1_0_%2_%3_%4_%5").arg(f[1], f[4], f[6], f[2], f[3]);
  // Kind 1 is a ticket, and its number tells gold from silver: "1_1_1_0_Gold Ticket_0_1" becomes
  // "5_1_4_Gold Ticket_1", while number 1 turns into 5.
  if (f[0] == "1") return QString("5_1_%1_%2_%3").arg(f[3] == "0" ? "4" : "5", f[4], f[6]);
  return prop;  // pets' things and tokens look alike
}

// Each good travels in a letter of its own, with the name of the quest as its text.
void mail(World& world, const Account& account, const Quest& quest, const QString& goods) {
  sendMail(world, account,
           {.sender = "Village", .title = "Quest reward", .text = quest.name, .goods = goods});
}

void sendGoods(World& world, const Account& account, const Quest& quest) {
  // A lone "0" stands for no goods and must not be split, or it would be mailed as one.
  const auto items = [](const char* list) {
    return QString(list) == "0" ? QStringList() : QString(list).split(':');
  };
  for (const QString& item : items(quest.clothing)) {
    const QStringList f = item.split('_');
    // "0_UpperCos_4_Moonlight Dress_7_12" becomes "2_7_0_Moonlight Dress_12_UpperCos_4": days,
    // name, colour, part and number.
    mail(world, account, quest, QString("2_%1_0_%2_%3_%4_%5").arg(f[4], f[3], f[5], f[1], f[2]));
  }
  for (const QString& item : items(quest.props)) mail(world, account, quest, mailed(item));
}

// Draws one of the random goods and names it as the client looks for it; "0" when there is none.
QString draw(World& world, Account& account, const Quest& quest) {
  const QStringList goods = QString(quest.randomgoods).split(':');
  const QStringList f = pick(goods).split('_');
  // A real good has six fields. The lone "0" of a quest without random goods has one and ends
  // here.
  if (f.size() < 6) return "0";
  // Names for the fields of f, which must outlive them. The kinds differ from those in props: here
  // 0 is clothing, 1 a prop and 2 a ticket.
  const QString &kind = f[0], &key = f[1], &type = f[2], &number = f[3], &count = f[4], &name = f[5];
  if (kind == "8") {
    // "8_1_1_0_1_Copper Token" adds 1 token of metal 1 to the account at once and is reported as
    // "8_1_1".
    account.eggTokens[key.toInt()] += count.toInt();  // needs no mail
    return QString("8_%1_%2").arg(key, count);
  }
  if (kind == "9") {
    mail(world, account, quest, QString("9_%1_%2_%3").arg(key, count, name));
    return QString("9_%1_%2").arg(key, count);
  }
  // Clothing drawn here lasts 7 days and has colour 0: "0_1_UpperCos_11_1_Winter Coat" is mailed
  // as "2_7_0_Winter Coat_0_UpperCos_11". Two roses, "1_19_4_3_2_Red Rose", go out as "3_19_0_Red
  // Rose_2_4_3".
  mail(world, account, quest,
       kind == "0"   ? QString("2_7_0_%1_0_%2_%3").arg(name, type, number)
       : kind == "1" ? QString("3_%1_0_%2_%3_%4_%5").arg(key, name, count, type, number)
                     : QString("5_1_%1_%2_%3").arg(number == "0" ? "4" : "5", name, count));
  // Leaves out count and name and fills up with zeros, so the roses are reported as
  // "1_19_4_3_0_0".
  return QString("%1_%2_%3_%4_0_0").arg(kind, key, type, number);
}

WebAnswer claim(World& world, const WebRequest& request) {
  // Every answer repeats the tag and the id of the request, so the client can tell which task it
  // concerns.
  const auto answer = [&request](const QString& code, const QString& rest = {}) {
    return element("root",
                   elements({{"message", code}, {"taskTag", request["c"]}, {"taskid", request["d"]}}) + rest);
  };
  Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return answer("2");
  std::vector<Task>& board = boardOf(world, *account);
  const auto task =
      std::ranges::find_if(board, [&](const Task& task) { return task.quest->id == request["d"].toInt(); });
  const QString ordered = world.setting("questCode");
  // With this setting each claim gets the code it names, and nothing is paid. Codes 3 and 4 also
  // take the task off the board, and 7 sets it back to its start.
  if (!ordered.isEmpty()) {
    const bool isGone = ordered == "3" || ordered == "4";
    if (task != board.end() && isGone) board.erase(task);
    if (task != board.end() && ordered == "7") *task = {task->quest};
    return answer(ordered);
  }
  if (task == board.end()) return answer("3");
  // Code 5 means not finished yet, 6 already received. The second keeps a repeated claim from
  // being paid twice.
  if (task->state != Finished) return answer(task->state == Open ? "5" : "6");

  // Refers to the table and not to the task, so it stays good below when the task is overwritten
  // or erased.
  const Quest& quest = *task->quest;
  account->diamonds += quest.diamonds;
  account->gold += quest.gold;
  account->score += quest.score;
  account->eggTokens[1] += quest.egg;  // copper
  spinsOf(world, *account) += quest.wheel;
  sendGoods(world, *account, quest);
  // Comes after the fixed goods, so its letter is sent last. The result tells the client which of
  // the random goods it was.
  const QString drawn = draw(world, *account, quest);
  QString place;  // what takes it; events leave the board
  // The successor starts open at 0, so the next line leaves it alone. After quest 2 comes quest 3,
  // which wants three further games. A quest without a successor is still finished and becomes
  // received.
  if (const Quest* const next = questOf(quest.next)) *task = {next};
  if (task->state == Finished) task->state = Received;
  // Erasing is the last use of the iterator. The answer for an event then has no task in it, while
  // others carry the successor or the received task.
  if (quest.kind == Event)
    board.erase(task);
  else
    place = written(*task);
  // Achievements are asked for here, when diamonds, gold and score have already been added.
  return answer("0", elements({{"randomindex", drawn},
                               {"iMoney", account->diamonds},
                               {"iSilver", account->gold},
                               {"totalscore", account->score},
                               {"completeNewAchievement", newAchievements(world, *account)},
                               {"completeNewTask", ""}}) +
                         place);
}

// ---- Progress

void countMinute(Visitor& visitor, const WireMessage&) { countDeed(visitor, Deed::BeOnline); }

const WebAnswers kWebAnswers{{"/web/MirbKillGame/GetMirbAllTaskInfo.do", list},
                             {"/web/MirbKillGame/GetMirbTaskReward.do", claim}};
// Each of these messages adds 1 to the online quest, so its count stands for minutes and its
// target of 120 for two hours.
const GameAnswers kGameAnswers(GameAnswers::kGame, {{"CompleteUserOnlineTimeTask", countMinute}});

}  // namespace

// One deed can move several quests: a game played counts for 2, 4, 10, 11 and 31 at once. Returns
// those that it has just finished as "<kind>_<id>_<name>", parted by commas, such as "0_2_Play a
// game"; empty if there are none. Web answers put this text into completeNewTask.
QString countDeed(World& world, const Account& account, Deed deed) {
  QStringList finished;
  for (Task& task : boardOf(world, account)) {
    const Quest& quest = *task.quest;
    // The order matters: the count rises after deed and state have matched. A finished task is no
    // longer open, so its count stops at the target and it is reported once.
    if (quest.deed != deed || task.state != Open || ++task.count < quest.target) continue;
    task.state = Finished;
    finished += QString("%1_%2_%3").arg(int(quest.kind)).arg(quest.id).arg(quest.name);
  }
  return finished.join(',');
}

// For visitors on a connection, who hear of it by a message of its own, and of nothing when no
// quest was finished. The visitor must have an account.
void countDeed(Visitor& visitor, Deed deed) {
  const QString finished = countDeed(visitor.server.world, *visitor.account, deed);
  if (!finished.isEmpty()) visitor.send("CompleteNewTask", {{"completeNewTask", finished}});
}

void greetWithQuests(Visitor& visitor) {
  int finished[kKinds] = {};
  for (const Task& task : boardOf(visitor.server.world, *visitor.account)) {
    // Counts the rewards that wait to be claimed; received tasks no longer matter.
    if (task.state == Finished) ++finished[task.quest->kind];
    // Sent while the online quest is open, with the minutes so far, so the client can go on from
    // there. Once it is finished there is nothing left to count.
    if (task.quest->id == kOnlineQuest && task.state == Open)
      visitor.send("UserOnlineTimeTask", {{"completeCount", task.count}, {"totalCount", task.quest->target}});
  }
  visitor.send("UserUsableTaskCount", {{"meiriCount", finished[Daily]},
                                       {"chengzhangCount", finished[Growth]},
                                       {"huodongCount", finished[Event]},
                                       {"meizhouCount", finished[Weekly]}});
}
