/*
 * Decides whether a game is over, and turns its end into messages, points, gold, records and
 * achievements. outcomeOf counts who is left and changes nothing. tellResults takes a winner and a
 * reason and does the rest with the help of Results, which judges one chair at a time. It first
 * praises the survivors, then sends missions and results, then pays and counts deeds, and after
 * that writes records and scores. New achievements are told at the very end, when everything has
 * been counted.
 */
#include "server/Results.h"

#include <QRegularExpression>

#include "server/Achievements.h"
#include "server/Company.h"
#include "server/Couples.h"
#include "server/Fates.h"
#include "server/Matches.h"
#include "server/Profiles.h"
#include "server/Quests.h"

namespace {

constexpr int kWinPoints = 15, kLossPoints = -5;
constexpr int kPrize = 200;      // gold for each winner of a match
// outcomeOf gives this reason and meritsOf tests for it, so both have to use the same number.
constexpr int kNoCivilians = 3;  // why the werewolves win, by the client's numbers

// What the achievements count
const QMap<int, Merit> kEnds{{BySniper, Merit::DeathsBySniper},
                             {ByNeedle, Merit::DeathsByDoctor},
                             {ByBombOnDoctor, Merit::DeathsWithTerrorist},
                             {ByOwnBullet, Merit::OwnBullets}};
// The order matters: tellMissions adds the index found here to Merit::Contribution, so the merits
// from there on must stand in the same order. Hunter, at index 1, counts for the merit one after
// Contribution.
const QList<int> kExperts{Werewolf, Hunter,    Civilian, Sniper,    Doctor,
                          Cowboy,   Terrorist, Agent,    Kidnapper, Zombie};

// The word boundary lets "Pet_3" match at the start or after a comma, but not inside a longer word
// such as "MyPet_3".
const QRegularExpression kPet("\\bPet_\\d");

// Holds references, so it must not outlive the villagers it was made for. Its methods are const,
// yet through those references they change records, bags and accounts.
class Results {
 public:
  Results(const Villagers& villagers, int winner)
      : villagers_(villagers), table_(villagers.table), winner_(winner) {}

  void tellMissions(Visitor& visitor, int chair) const;
  QString rows(Camp camp) const;
  void payPrize(Visitor& visitor, int chair) const;
  // Goes by the role held now, not the first one: whoever changed sides during the game wins or
  // loses with the new side.
  bool hasWon(int chair) const { return sideOf(villagers_.roleOf(chair)) == winner_; }
  int points(int chair) const;
  void remember(int chair) const;  // in the player's records

 private:
  const Villagers& villagers_;
  GameTable& table_;
  int winner_;
};

// More for who wins a match with a boost.
int Results::points(int chair) const {
  // A loss costs the same in a match as in any other game; a boost works on wins alone.
  if (!hasWon(chair)) return kLossPoints;
  if (!table_.isMatch()) return kWinPoints;
  return MatchBag::of(table_.server.world, table_.seats[chair].player->uid).boosted(kWinPoints);
}

void Results::remember(int chair) const {
  World& world = table_.server.world;
  const Seat& seat = table_.seats[chair];
  const Player& player = *seat.player;
  const bool isWinner = hasWon(chair);
  GameRecord& record = recordOf(world, player);
  // Picks the tally first, then raises the entry for the camp of the player's last role.
  ++(isWinner ? record.wins : record.losses)[RoleInfo::of(villagers_.roleOf(chair)).camp];
  // Above zero it counts wins in a row, below zero losses. After three wins it is 3; a loss makes
  // it min(0, 3) - 1 = -1, the next loss -2, and a win then max(0, -2) + 1 = 1.
  record.streak = isWinner ? std::max(0, record.streak) + 1 : std::min(0, record.streak) - 1;
  record.escapes += seat.isAway;
  record.minutes += villagers_.minutes();
  // Bots keep a record like everybody else, but collect no merits.
  if (player.isBot) return;
  // The streak has just been updated, so its sign agrees with isWinner and its size is the number
  // to reach.
  reach(world, player, isWinner ? Merit::WinsInARow : Merit::LossesInARow, std::abs(record.streak));
  if (table_.isMatch()) {
    count(world, player, Merit::Matches);
    count(world, player, isWinner ? Merit::MatchesWon : Merit::MatchesLost);
  }
  if (!seat.isDead) return;
  // Being voted out or removed for idleness is no death in this count. A death listed in kEnds
  // counts twice over: here in general, and below under its own merit.
  if (seat.deathReason != ByVote && seat.deathReason != ByIdleness) count(world, player, Merit::Deaths);
  if (kEnds.contains(seat.deathReason)) count(world, player, kEnds[seat.deathReason]);
}

// A match brings ranking points, and gold for the winners.
void Results::tellMissions(Visitor& visitor, int chair) const {
  const int first = villagers_.firstRoleOf(chair), last = villagers_.roleOf(chair);
  // Whoever changed roles is judged for both, the first and the last; otherwise the one role is
  // judged once.
  const QList<int> roles = first == last ? QList{first} : QList{first, last};
  World& world = table_.server.world;
  QList<int> missions;
  int total = 0;
  for (const int played : roles) {
    const QMap<int, int> fulfilled = fulfilledMissions(villagers_, chair, played);
    // Iterating a QMap yields its values, so this adds up the contributions, not the mission
    // numbers. Each role is capped at 100 by itself: shares of 70 and 60 are counted as such for
    // their merits, while the total of 130 is told as 100.
    const int share = std::min(100, std::accumulate(fulfilled.begin(), fulfilled.end(), 0));
    missions += fulfilled.keys();
    if (const int place = int(kExperts.indexOf(played)); place >= 0)
      count(world, *visitor.account, Merit(int(Merit::Contribution) + place), share);
    total += share;
  }
  // The silver is merely announced here; payPrize adds it to the account later.
  visitor.send("JobMissionInfo", {{"tableId", table_.id},
                                  {"isMathTableFlg", int(table_.isMatch())},
                                  {"jobInfo", joined(roles)},
                                  {"allCompleteJobMission", joined(missions)},
                                  {"totalContribution", std::min(total, 100)},
                                  {"score", points(chair)},
                                  {"silver", table_.isMatch() && hasWon(chair) ? kPrize : 0}});
}

// One row for each playing chair whose role now belongs to the camp; a camp without players gives
// an empty text. The double underscore before the nickname leaves an empty field, which keeps the
// later fields in their positions.
QString Results::rows(Camp camp) const {
  QStringList rows;
  for (int chair = 0; chair < GameTable::kSeats; ++chair) {
    const Seat& seat = table_.seats[chair];
    if (!seat.plays || RoleInfo::of(seat.role).camp != camp) continue;
    rows.append(QString("%1_%2_%3_%4__%5_%6_%7_%8_%9_%10")
                    .arg(chair)
                    .arg(int(seat.isAway))
                    .arg(seat.role)
                    .arg(villagers_.firstRoleOf(chair))
                    .arg(seat.player->nickname)
                    .arg(int(seat.isDead))
                    .arg(points(chair))
                    .arg(seat.player->vipLevel)
                    .arg(int(coupleOf(table_.server.world, seat.player->uid) != nullptr))
                    .arg(int(seat.player->figure.contains(kPet))));
  }
  return rows.join(';');
}

// For matches only, which the caller checks. The gold is added before the message is sent, so the
// balance told includes the prize. A loss does not clear the bag's flag, so an earlier win still
// shows.
void Results::payPrize(Visitor& visitor, int chair) const {
  Account& account = *visitor.account;
  MatchBag& bag = MatchBag::of(table_.server.world, account.uid);
  if (hasWon(chair)) {
    account.gold += kPrize;
    bag.hasWon = true;
  }
  visitor.send("GameOverUserInfoInCompetition", {{"iMoney", account.diamonds},
                                                 {"iSilver", account.gold},
                                                 {"completeCompetitionAchievement", int(bag.hasWon)}});
}

}  // namespace

// What a victory is worth besides.
static QList<Merit> meritsOf(const Villagers& villagers, int winner, int reason) {
  // The reason settles it before anyone looks at the dead. Otherwise a single dead player who
  // began on the Hunters' side is enough for no merit.
  if (reason == kNoCivilians) return {Merit::CiviliansWipedOut};
  for (int chair = 0; chair < GameTable::kSeats; ++chair)
    if (villagers.table.seats[chair].isDead && sideOf(villagers.firstRoleOf(chair)) == Hunters) return {};
  return winner == Hunters ? QList{Merit::NobodyLost} : QList<Merit>();
}

// The order of the tests decides when several would hold. The living are counted by their present
// camp, but the start by first roles, so converted players still show which camps were dealt.
Outcome outcomeOf(const Villagers& villagers, bool isLastEvening) {
  int left[4] = {}, started[4] = {};
  for (int chair = 0; chair < GameTable::kSeats; ++chair) {
    if (!villagers.table.seats[chair].plays) continue;
    ++started[RoleInfo::of(villagers.firstRoleOf(chair)).camp];
    if (villagers.isAlive(chair)) ++left[RoleInfo::of(villagers.roleOf(chair)).camp];
  }
  const int others = left[Civilians] + left[Hunters];
  // Comes first, so the Hunters win even when nobody at all is left.
  if (left[Werewolves] == 0 && left[Zombies] == 0) return {Hunters, 1};
  // Zombies need no more than a tie with all the rest: 3 of them win against 2 civilians and 1
  // werewolf.
  if (left[Zombies] > 0 && left[Zombies] >= others + left[Werewolves]) return {Zombies, 5};
  if (left[Werewolves] > 0) {
    if (left[Hunters] == 0) return {Werewolves, 2};
    // Without the look at the start, a game dealt without civilians would end at once.
    if (left[Civilians] == 0 && started[Civilians] > 0) return {Werewolves, kNoCivilians};
    // Unlike the zombies, werewolves need a true majority: 2 against 2 goes on, 3 against 2 is
    // over.
    if (left[Werewolves] > others + left[Zombies]) return {Werewolves, 4};
  }
  if (isLastEvening) return {Hunters, 6};
  return {};
}

// The missions go first: the results show them.
void tellResults(Villagers& villagers, int winner, int reason) {
  GameTable& table = villagers.table;
  const Results results(villagers, winner);
  // Praise has to be given before tellMissions, which looks up the fulfilled missions of these
  // same villagers.
  for (const int survivor : villagers.living()) {
    for (int chair = 0; chair < GameTable::kSeats; ++chair)
      villagers.praise(chair, Feat::KeepAlive, survivor);
    if (results.hasWon(survivor) && !villagers.knowsRole(-1, survivor))
      villagers.praise(survivor, Feat::Hide, survivor);
  }
  // Onlookers have no chair that plays and are left out. The list is made once, so all the loops
  // below serve the same people.
  QList<std::pair<Visitor*, int>> players;  // and their chairs
  for (Visitor* const visitor : table.visitors()) {
    const int chair = table.chairOf(*visitor);
    if (chair >= 0 && table.seats[chair].plays) players.append({visitor, chair});
  }

  table.say("GameOverFlag", {});
  for (const auto& [visitor, chair] : players) results.tellMissions(*visitor, chair);
  table.say("GameOverResult", {{"winGroup", winner},
                               {"content", reason},
                               {"policeGroupPlayerResult", results.rows(Hunters)},
                               {"pingminGroupPlayerResult", results.rows(Civilians)},
                               {"killerGroupPlayerResult", results.rows(Werewolves)},
                               {"zombieGroupPlayerResult", results.rows(Zombies)}});
  for (const auto& [visitor, chair] : players) {
    if (table.isMatch()) results.payPrize(*visitor, chair);
    countDeed(*visitor, Deed::Play);
    if (results.hasWon(chair)) countDeed(*visitor, Deed::Win);
  }
  const QList<Merit> merits = meritsOf(villagers, winner, reason);
  // Goes by chair, not by visitor, so that players without a connection here get their record and
  // score too. points() is asked again, so the score matches the one told only while the player's
  // boost stays as it was.
  for (int chair = 0; chair < GameTable::kSeats; ++chair) {
    if (!table.seats[chair].plays) continue;
    results.remember(chair);
    if (results.hasWon(chair))
      for (const Merit merit : merits) count(table.server.world, *table.seats[chair].player, merit);
    table.seats[chair].player->score += results.points(chair);
  }
  talkItOver(villagers, winner);
  for (const auto& [visitor, chair] : players) tellAchievements(table.server.world, visitor->account->uid);
}
