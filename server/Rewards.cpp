/*
 * Answers the web requests about daily check-ins and time online, pays out their gifts, and greets
 * players with what is waiting for them. Each web handler starts with Asked and stops at a
 * refusal. The state lies in the world by uid, and checkInsOf and timeOf create an entry when it
 * is first needed. A claim checks the gift, moves its counter on, pays through received() and
 * shows the next gift in the same answer. Days visited are counted by greetWithRewards, apart from
 * the check-ins, which the player makes himself.
 */
#include "server/Rewards.h"

#include <QDateTime>
#include <QTimer>

#include "server/Achievements.h"
#include "server/Answers.h"
#include "server/Mails.h"
#include "server/Quests.h"
#include "terms/Terms.h"

namespace {

// The 0 in flg marks a refusal; every success here answers with 1.
WebAnswer refused(const QString& message) {
  return element("r", elements({{"flg", 0}, {"message", message}}));
}

// The account that asks, or why it is refused.
struct Asked {
  // A refusal set in the world turns everybody away, even with the right password. The handlers
  // test nothing but the refusal before they use the account, so a null account must always come
  // with a text that is not empty.
  Asked(World& world, const WebRequest& request)
      : account(world.signIn(request["a"], request["b"])), refusal(world.setting("refusal")) {
    if (!account) refusal = kWrongPassword;
  }
  Account* account;
  QString refusal;
};

QString balances(const Account& account) {
  return elements({{"totlemoney", account.diamonds}, {"totlesilver", account.gold}});
}

// ---- Check-in

constexpr int kStreakStep = 5;
// Days needed for each pack, made-up days included. totalPacks is the index of the next one, so
// the numbers must rise.
constexpr int kTotals[] = {5, 10, 20, 40, 80};

// A day is checked in when its key exists; the value tells merely how. Testing the value alone
// would take a made-up day for a missing one.
struct CheckIns {
  QMap<QDate, bool> days;               // true: made up later, which counts for no streak
  int streakPacks = 0, totalPacks = 0;  // received so far
  QDate lastVisit;                      // whether he checked in or not
  int visits = 0;                       // on so many days in a row

  // Counts backwards until a day is missing or made up. Checked in on the 1st to the 3rd, the
  // streak is still 3 on the 4th before that day's check-in. Had the 2nd been made up, it would be
  // 1.
  int streak(QDate day) const {
    if (!days.contains(day)) day = day.addDays(-1);  // there is still time
    int count = 0;
    for (; days.contains(day) && !days[day]; day = day.addDays(-1)) ++count;
    return count;
  }
};

// Entries of a std::map stay where they are when others are added, so the references that
// checkInsOf hands out remain valid.
struct CheckInBook {
  std::map<int, CheckIns> players;  // by uid
};

// Lena has missed some days, Victor none for months, Greta has just begun.
CheckIns& checkInsOf(World& world, const Account& account) {
  // Inserts for a new uid only, so the history below is written once and later calls return what
  // has been collected since.
  const auto [entry, isNew] = world.data<CheckInBook>().players.try_emplace(account.uid);
  CheckIns& checkIns = entry->second;
  if (!isNew) return checkIns;
  const auto sign = [&](int from, int to) {  // days ago
    for (int ago = from; ago >= to; --ago) checkIns.days[world.today().addDays(-ago)] = false;
  };
  // Ten days in all with one pack taken, so the pack for 10 days can be claimed; the streak of 4
  // lacks one day.
  if (account.userName == "lena") {
    sign(15, 12);
    sign(9, 8);
    sign(4, 1);
    checkIns.totalPacks = 1;
  } else if (account.userName == "victor") {
    // 108 days including today: 108 / 5 gives the 21 packs already received, and the next one
    // needs 110 days. All the total packs are taken.
    sign(107, 0);
    checkIns.streakPacks = 21;
    checkIns.totalPacks = int(std::size(kTotals));
  } else if (account.userName == "greta") {
    sign(2, 1);
  }
  // Set to yesterday so that the first greeting counts today as the following day. Someone without
  // check-ins starts at 0 visits and has 1 after it.
  checkIns.lastVisit = world.today().addDays(-1);
  checkIns.visits = checkIns.streak(checkIns.lastVisit);
  return checkIns;
}

// Of this month, and since the player came; an invalid date when there is none.
QDate lastMissed(const Account& account, const CheckIns& checkIns, const QDate& today) {
  // Looks for the latest gap, from yesterday backwards. On the first of a month yesterday lies in
  // another month, so the loop does not run and there is nothing to make up.
  QDate day = today.addDays(-1);
  while (day.month() == today.month() && checkIns.days.contains(day)) day = day.addDays(-1);
  // An account without a valid starting date counts as having been here all along.
  const bool wasHere = !account.since.isValid() || day >= account.since;
  return day.month() == today.month() && wasHere ? day : QDate();
}

// Five days give "0_5;1_500;".
QString prizeFor(int days) { return QString("0_%1;1_%2;").arg(days).arg(days * 100); }

// A pack every five days in a row; who misses a day begins again.
int nextStreak(CheckIns& checkIns, const QDate& today) {
  // Takes back the packs of a broken streak: with 4 received and a streak of 2, min(4, 0) leaves 0
  // and the next pack needs 5. Packs not yet claimed wait: with 1 received and a streak of 12 it
  // stays 1, and the next is the one for 10. As this writes, even a mere look may lower the
  // counter.
  checkIns.streakPacks = std::min(checkIns.streakPacks, checkIns.streak(today) / kStreakStep);
  return (checkIns.streakPacks + 1) * kStreakStep;
}

// The awardid is the number of days needed. The client sends it back as "d", and claimStreakPack
// compares it.
QString streakPack(CheckIns& checkIns, const QDate& today) {
  const int needed = nextStreak(checkIns, today);
  return element("continueAwardinfo", elements({{"canReceiveFlag", int(checkIns.streak(today) >= needed)},
                                                {"award", prizeFor(needed)},
                                                {"awardid", needed},
                                                {"needCount", needed}}));
}

QString totalPack(const CheckIns& checkIns) {
  // When all packs are taken, totalPacks is one past the end. Subtracting the flag steps back to
  // the last pack, which is then shown with -1 instead of 0 or 1.
  const bool isOver = checkIns.totalPacks == int(std::size(kTotals));
  const int needed = kTotals[checkIns.totalPacks - isOver];
  return element("totalAwardinfo",
                 elements({{"canReceiveFlag", isOver ? -1 : int(checkIns.days.size() >= needed)},
                           {"awardinfo", prizeFor(needed)},
                           {"awardid", needed},
                           {"needCount", needed}}));
}

WebAnswer showCheckIns(World& world, const WebRequest& request) {
  const Asked asked(world, request);
  if (!asked.refusal.isEmpty()) return refused(asked.refusal);
  CheckIns& checkIns = checkInsOf(world, *asked.account);
  const QDate today = world.today();
  QString dates;
  for (const QDate& day : checkIns.days.keys())
    dates += elements({{"checkindate", day.toString(Qt::ISODate)}});
  // needRemedy says that a day can be made up, not that the player has the diamonds for it.
  return element("r", elements({{"flg", 1},
                                {"message", ""},
                                {"date", today.toString(Qt::ISODate)},
                                {"total", checkIns.days.size()},
                                {"continue", checkIns.streak(today)},
                                {"todayNeedCheckIn", int(!checkIns.days.contains(today))},
                                {"needRemedy", int(lastMissed(*asked.account, checkIns, today).isValid())}}) +
                          element("allcheckin", dates) + streakPack(checkIns, today) + totalPack(checkIns));
}

WebAnswer checkIn(World& world, const WebRequest& request) {
  const Asked asked(world, request);
  if (!asked.refusal.isEmpty()) return refused(asked.refusal);
  CheckIns& checkIns = checkInsOf(world, *asked.account);
  const QDate today = world.today();
  if (checkIns.days.contains(today)) return refused("You have checked in today already.");
  // Must be entered before the answer is put together, so that streak and packs include today:
  // after 4 days in a row it tells 5, and the pack can be claimed. The check-in itself pays
  // nothing.
  checkIns.days[today] = false;
  return element("r", elements({{"flg", 1},
                                {"message", "Welcome back! See you tomorrow."},
                                {"checkindate", today.toString(Qt::ISODate)},
                                {"continue", checkIns.streak(today)},
                                {"todayNeedCheckIn", 0}}) +
                          streakPack(checkIns, today) + totalPack(checkIns));
}

WebAnswer makeUp(World& world, const WebRequest& request) {
  const Asked asked(world, request);
  if (!asked.refusal.isEmpty()) return refused(asked.refusal);
  CheckIns& checkIns = checkInsOf(world, *asked.account);
  const QDate today = world.today(), missed = lastMissed(*asked.account, checkIns, today);
  // Both conditions are tested before anything changes, so a refusal costs nothing.
  if (!missed.isValid() || asked.account->diamonds < terms::MISSED_CHECK_IN) return refused("");
  asked.account->diamonds -= terms::MISSED_CHECK_IN;  // the answer tells the balance, nothing else does
  // With this day filled, lastMissed in the answer below finds the next gap further back. The
  // streak pack is not sent again, since a made-up day cannot change it.
  checkIns.days[missed] = true;
  return element("r", elements({{"flg", 1},
                                {"message", "It counts for the total, not for your days in a row."},
                                {"remedyDate", missed.toString(Qt::ISODate)},
                                {"needRemedy", int(lastMissed(*asked.account, checkIns, today).isValid())},
                                {"totlemoney", asked.account->diamonds}}) +
                          totalPack(checkIns));
}

// What any claim ends with.
QString received(World& world, Account& account, const char* name, const QString& prize) {
  // Pays first, so that the balances at the end of the answer include the prize.
  give(world, account, prize);
  return elements({{name, prize},
                   {"completeNewAchievement", newAchievements(world, account)},
                   {"completeNewTask", countDeed(world, account, Deed::TakeReward)}}) +
         balances(account);
}

WebAnswer claimStreakPack(World& world, const WebRequest& request) {
  const Asked asked(world, request);
  if (!asked.refusal.isEmpty()) return refused(asked.refusal);
  CheckIns& checkIns = checkInsOf(world, *asked.account);
  const QDate today = world.today();
  const int needed = nextStreak(checkIns, today);
  // The number must be that of the pack due now. A repeated request for 5 finds 10 needed and is
  // refused, so no pack is paid twice. Text that is no number becomes 0, which never fits.
  if (request["d"].toInt() != needed || checkIns.streak(today) < needed)
    return refused("This gift is not yours yet.");
  // Raised before the answer is built, so streakPack shows the following gift, while needed still
  // names the one being paid.
  ++checkIns.streakPacks;
  return element("r", elements({{"flg", 1}, {"continue", checkIns.streak(today)}}) +
                          received(world, *asked.account, "awardinfo", prizeFor(needed)) +
                          streakPack(checkIns, today));
}

WebAnswer claimTotalPack(World& world, const WebRequest& request) {
  const Asked asked(world, request);
  if (!asked.refusal.isEmpty()) return refused(asked.refusal);
  CheckIns& checkIns = checkInsOf(world, *asked.account);
  // 0 stands for no pack left, and keeps the index inside the array.
  const int needed = checkIns.totalPacks < int(std::size(kTotals)) ? kTotals[checkIns.totalPacks] : 0;
  if (!needed || request["d"].toInt() != needed || checkIns.days.size() < needed)
    return refused("This gift is not yours yet.");
  ++checkIns.totalPacks;
  return element("r", elements({{"flg", 1}}) +
                          received(world, *asked.account, "awardinfo", prizeFor(needed)) +
                          totalPack(checkIns));
}

// ---- Time online

struct OnlineAward {
  int minutes;  // after the one before
  const char* prize;
};
// Each wait begins when the gift before is collected, so the waits add up: 159 minutes for the
// whole chain as listed, and more for whoever collects late.
const OnlineAward kOnlineAwards[] = {{1, "1_100"}, {2, "1_200"},   {3, "0_2"},    {5, "1_300"},
                                     {8, "1_400"}, {10, "0_5"},    {15, "1_600"}, {20, "1_800"},
                                     {25, "0_8"},  {30, "1_1000"}, {40, "0_20"}};
constexpr int kAwardCount = int(std::size(kOnlineAwards));

// received is also the index of the next award in kOnlineAwards.
struct TimeOnline {
  QDate day;  // each has its own chain
  int received = 0;
  qint64 since = 0;  // the last award, or the first sign-in
};

struct TimeSheets {
  std::map<int, TimeOnline> players;  // by uid
};

TimeOnline& timeOf(World& world, const Account& account) {
  TimeOnline& time = world.data<TimeSheets>().players[account.uid];
  // Starts the chain afresh on a new day. A new entry has an invalid date, which differs from
  // today as well, so the first use takes the same way.
  if (time.day != world.today()) time = {world.today(), 0, QDateTime::currentMSecsSinceEpoch()};
  return time;
}

// In seconds; -1 when none is left.
qint64 remaining(const World& world, const TimeOnline& time) {
  // Has to come before the array is read, as the index would be past its end.
  if (time.received == kAwardCount) return -1;
  const qint64 due = time.since + world.time(kOnlineAwards[time.received].minutes * 60'000);
  // Rounds to the nearest second: 2600 ms left give 3, and 499 ms give 0, which already allows the
  // claim. An award long overdue stays at 0 and so is never mistaken for the -1.
  return std::max(0ll, due - QDateTime::currentMSecsSinceEpoch() + 500) / 1000;
}

QString awards(const World& world, const TimeOnline& time) {
  QString chain;
  for (int i = 0; i < kAwardCount; ++i)
    chain += element("oneAwardinfo", elements({{"awardid", i + 1},
                                               {"awardinfo", kOnlineAwards[i].prize},
                                               {"receive", int(i < time.received)}}));
  // After the last award the awardid is one past the chain and the time -1; the needed minutes are
  // held at the last entry to stay inside the array.
  return element("allAwardinfo", chain) +
         element("onlineAwardinfo",
                 elements({{"awardid", time.received + 1},
                           {"remainTime", remaining(world, time)},
                           {"needtime", kOnlineAwards[std::min(time.received, kAwardCount - 1)].minutes}}));
}

WebAnswer showAwards(World& world, const WebRequest& request) {
  const Asked asked(world, request);
  if (!asked.refusal.isEmpty()) return refused(asked.refusal);
  return element("r", elements({{"flg", 1}, {"message", ""}}) + awards(world, timeOf(world, *asked.account)));
}

WebAnswer collectAward(World& world, const WebRequest& request) {
  const Asked asked(world, request);
  if (!asked.refusal.isEmpty()) return refused(asked.refusal);
  TimeOnline& time = timeOf(world, *asked.account);
  // Refuses the -1 as well as a wait, so the index in the next line is always within the array.
  if (remaining(world, time) != 0) return refused("Stay a little longer.");
  // Takes the prize at the old index and moves on. The new wait starts now, and both must be done
  // before awards() describes what comes next.
  const QString prize = kOnlineAwards[time.received++].prize;
  time.since = QDateTime::currentMSecsSinceEpoch();
  return element("r", elements({{"flg", 1}}) + received(world, *asked.account, "receiveAwardinfo", prize) +
                          awards(world, time));
}

// At the sign-in, and again when it is due.
void tellNextAward(Visitor& visitor) {
  World& world = visitor.server.world;
  const TimeOnline& time = timeOf(world, *visitor.account);
  const qint64 left = remaining(world, time);
  visitor.send("NextOnlineAwardRemainTime", {{"awardId", time.received + 1}, {"remainTime", left}});
  // The visitor is the timer's context, so Qt drops the call if the visitor is gone by then. With
  // 2400 ms left it waits 2 seconds; about 400 ms then remain, which round to 0, so the second
  // message tells that the award is due and no further timer starts.
  if (left > 0) QTimer::singleShot(left * 1000, &visitor, [&visitor] { tellNextAward(visitor); });
}

const WebAnswers kAnswers{{"/web/MirbKillGame/GetMirbAllCheckinInfo.do", showCheckIns},
                          {"/web/MirbKillGame/MirbCheckIn.do", checkIn},
                          {"/web/MirbKillGame/RemedyMirbCheckIn.do", makeUp},
                          {"/web/MirbKillGame/ReceiveMirbContinueCheckInAward.do", claimStreakPack},
                          {"/web/MirbKillGame/ReceiveMirbTotalCheckInAward.do", claimTotalPack},
                          {"/web/MirbKillGame/GetMirbAllOnlineAwardInfo.do", showAwards},
                          {"/web/MirbKillGame/ReceiveMirbOnlineAward.do", collectAward}};

}  // namespace

// Days in a row with a greeting, whether checked in or not, so it can differ from the streak.
// Today is included once greetWithRewards has run.
int daysInARow(World& world, const Account& account) { return checkInsOf(world, account).visits; }

void greetWithRewards(Visitor& visitor) {
  World& world = visitor.server.world;
  const QDate today = world.today();
  CheckIns& checkIns = checkInsOf(world, *visitor.account);
  // A second sign-in on the same day leaves the count alone. A visit on the very next day adds
  // one; after a longer break it begins again at 1.
  if (checkIns.lastVisit != today) {
    checkIns.visits = checkIns.lastVisit.addDays(1) == today ? checkIns.visits + 1 : 1;
    checkIns.lastVisit = today;
  }
  if (!checkIns.days.contains(today)) visitor.send("UserCheckinPrompt", {{"prompt", 1}});
  tellNextAward(visitor);
}
