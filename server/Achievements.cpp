/*
 * Keeps counters for each player in the world's data and compares them with the goals of the
 * catalogues. Readers and writers get a record through achievedBy(), which creates it at the first
 * look and then raises its counters to what the player's present state shows. Events elsewhere
 * come in through count() and reach(). newAchievements() turns goals that were reached into text
 * and marks them as told, so that they are reported once, while titles and the web answer read the
 * record without marking anything.
 */
#include "server/Achievements.h"

#include <QDateTime>
#include <QSet>

#include "server/Answers.h"
#include "server/Couples.h"
#include "server/Profiles.h"
#include "server/Rewards.h"
#include "server/Rows.h"

namespace {

constexpr double kVeteran = 1000;  // points; whoever had fewer was new here

// The counter is the number of a Merit, and several achievements may share one with different
// goals. An empty title means that it brings none.
struct Achievement {
  int id, counter, goal, titleType;
  QString name, title;
};

// The catalogues are read at the first call and kept for the life of the program, so the reference
// stays valid.
const QList<Achievement>& achievements() {
  static const QList<Achievement> all = [] {
    QList<Achievement> all;
    for (const char* name : {"yiBanAchievementInfo", "zhiYeAchievementInfo", "jingSaiAchievementInfo",
                             "sheJiaoAchievementInfo", "chongWuAchievementInfo"}) {
      const Rows& table = Rows::of(name);
      for (const QStringList& row : table.rows) {
        const auto value = [&](const char* column) { return table.value(row, column); };
        all += {row[0].toInt(), value("type").toInt(), value("needcount").toInt(), value("titletype").toInt(),
                value("name"),  value("title")};
      }
    }
    return all;
  }();
  return all;
}

struct Record {
  QMap<int, int> counters;
  QSet<int> told;  // achievements

  // A counter that was never touched reads as 0.
  bool has(const Achievement& achievement) const {
    return counters.value(achievement.counter) >= achievement.goal;
  }
};

// A std::map leaves its entries in place when others are added, so a Record& stays good while more
// players are looked up.
struct Records {
  std::map<int, Record> players;  // by uid
};

// What follows from who the player is now.
QMap<Merit, int> stateOf(World& world, const Player& player) {
  const GameRecord& games = recordOf(world, player);
  // Sums over all roles; the wins of single roles are entered separately below.
  const int wins = std::accumulate(games.wins.begin(), games.wins.end(), 0),
            losses = std::accumulate(games.losses.begin(), games.losses.end(), 0);
  const Couple* const couple = coupleOf(world, player.uid);
  const Account* const account = world.accountOf(player.uid);
  // A function and not a value, because it reads the couple and may run only where there is one.
  const auto together = [&] {
    return QDateTime::fromString(couple->since, "yyyy-MM-dd hh:mm:ss")
        .daysTo(QDateTime::currentDateTimeUtc());
  };
  // Score and depth are mirror images: a score of -50 gives a depth of 50, and the negative one of
  // the two is held off by the counter's floor of 0.
  return {{Merit::MinutesPlayed, games.minutes},
          {Merit::DaysInARow, account ? daysInARow(world, *account) : 0},
          {Merit::Score, player.score},
          {Merit::Depth, -player.score},
          {Merit::Losses, losses},
          {Merit::Wins, wins},
          {Merit::Games, wins + losses},
          {Merit::Fame, player.fame},
          {Merit::Charm, player.charm},
          {Merit::Love, couple ? couple->love : 0},
          {Merit::DaysTogether, couple ? int(together()) : 0},
          {Merit::InClan, int(!player.clan.isEmpty())},
          {Merit::WinsAsWerewolf, games.wins[Werewolves]},
          {Merit::WinsAsHunter, games.wins[Hunters]},
          {Merit::WinsAsCivilian, games.wins[Civilians]},
          {Merit::WinsAsZombie, games.wins[Zombies]},
          {Merit::MatchLevel, levelOf(player.score)},
          {Merit::Flowers, couple ? couple->flowers : 0}};
}

// The players that a new world begins with have done what their scores tell: few have come far, and most have
// begun.
Record& achievedBy(World& world, const Player& player) {
  // Adds an empty record if there is none, and tells whether it did. The invented past below
  // depends on this being true just once for each player.
  const auto [entry, isFirstLook] = world.data<Records>().players.try_emplace(player.uid);
  Record& record = entry->second;
  const bool isVeteran = isFirstLook && !player.since.isValid();
  if (isVeteran && player.score > 0) {
    // Grows with the score up to 1: 500 points give 0.5, and 1000 or more give 1.
    const double experience = std::min(1.0, player.score / kVeteran);
    for (const Achievement& achievement : achievements()) {
      // Looks random but is the same at every start, from 0.00 to 1.00. Player 3 and counter 8
      // give (111 + 488) % 101 = 94, so 0.94.
      const double share = (player.uid * 37 + achievement.counter * 61) % 101 / 100.0;
      int& counter = record.counters[achievement.counter];
      // Squaring keeps most results low. At full experience a share of 0.94 brings a goal of 100
      // to 97, just missed; from 0.96 on the goal is reached. Goals on the same counter have the
      // same share, and the largest result stays.
      counter = std::max(counter, int(achievement.goal * share * share * 1.1 * experience));
    }
  }
  QMap<Merit, int> state = stateOf(world, player);
  // Every divorce ended a marriage, and a present couple adds one: two divorces and a partner make
  // three.
  state[Merit::Marriages] = record.counters[int(Merit::Divorces)] + bool(coupleOf(world, player.uid));
  for (const auto& [merit, height] : state.asKeyValueRange()) {
    int& counter = record.counters[int(merit)];
    // For a veteran the real state replaces the invented number, with 0 as the floor. For others
    // the counter keeps the higher of the two, so a lost score takes nothing back.
    counter = std::max(isVeteran ? 0 : counter, height);
  }
  // What a veteran starts with counts as old news; otherwise newAchievements() would report all of
  // it at once.
  if (isVeteran)
    for (const Achievement& achievement : achievements())
      if (record.has(achievement)) record.told += achievement.id;
  return record;
}

// The id of an entry joins player and type: player 12 and type 8 give 12008, so types must stay
// below 1000. An unknown player gets an empty root.
WebAnswer counters(World& world, const WebRequest& request) {
  const Player* const player = world.player(request["uid"].toInt());
  if (!player) return element("root", {});
  QString counters;
  for (const auto& [type, count] : achievedBy(world, *player).counters.asKeyValueRange())
    counters += element("cj", elements({{"id", player->uid * 1000 + type},
                                        {"uid", player->uid},
                                        {"type", type},
                                        {"totalcount", count}}));
  return element("root", counters);
}

const WebAnswers kAnswers{{"/web/MirbKillGame/GetMirbKillTextAchievementInfo.do", counters}};

}  // namespace

// achievedBy() brings the record up to date before the addition. Nothing is sent from here; the
// player hears of it when newAchievements() next runs for him.
void count(World& world, const Player& player, Merit merit, int more) {
  // The house's players begin when somebody first looks.
  if (!player.isBot || world.data<Records>().players.contains(player.uid))
    achievedBy(world, player).counters[int(merit)] += more;
}

// For a height and not an event, so repeating the call changes nothing. Unlike count(), it begins
// a record for the house's players as well.
void reach(World& world, const Player& player, Merit merit, int height) {
  int& counter = achievedBy(world, player).counters[int(merit)];
  counter = std::max(counter, height);
}

// Marks what it returns as told, so a caller that drops the text loses the news.
QString newAchievements(World& world, const Account& account) {
  Record& record = achievedBy(world, account);
  QStringList achieved;
  for (const Achievement& achievement : achievements()) {
    if (!record.has(achievement) || record.told.contains(achievement.id)) continue;
    record.told += achievement.id;
    // The name and title are filled in together, so a percent sign with a digit in the name is not
    // taken for the title's place.
    achieved += QString("%1_%2_%3").arg(achievement.id).arg(achievement.name, achievement.title);
  }
  return achieved.join(',');
}

void tellAchievements(World& world, int uid) {
  const QList<Visitor*> connections = world.connections(uid);
  // With nobody connected newAchievements() is not called, so the news stays untold and waits for
  // a later call.
  const QString achieved = connections.isEmpty() ? "" : newAchievements(world, *connections[0]->account);
  if (!achieved.isEmpty())
    connections[0]->send("CompleteNewAchievement", {{"completeAchievement", achieved}});
}

// Goes by the goals reached, whether or not the player has been told of them.
QList<Title> titlesOf(World& world, const Player& player) {
  const Record& record = achievedBy(world, player);
  QList<Title> titles;
  for (const Achievement& achievement : achievements())
    if (!achievement.title.isEmpty() && record.has(achievement))
      titles += {achievement.id, achievement.titleType, achievement.title};
  return titles;
}
