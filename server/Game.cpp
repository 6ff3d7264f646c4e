#include "server/Game.h"

#include <QRandomGenerator>
#include <QRegularExpression>
#include <algorithm>

#include "server/Matches.h"
#include "server/Quests.h"
#include "server/Rows.h"

namespace {

// How long the steps last for the players, in milliseconds.
constexpr int kDealing = 3000, kOpening = 5000, kNight = 25000, kMorning = 6000, kDay = 60000,
              kVerdict = 6000;
constexpr int kLastWords = 30000;  // a death takes up to 10 seconds, and writing 19.2
constexpr int kHurry = 2000, kBotPause = 1500;

constexpr int kRegrets = 2, kLastDay = 11, kSilentDays = 3;
constexpr int kWinPoints = 15, kLossPoints = -5;
constexpr int kPrize = 200;  // gold for each winner of a match

enum DeathReason {
  ByWerewolves = 1,
  BySniper,
  ByNeedle,
  ByBomb,
  ByOwnBomb,
  ByBombOnDoctor,
  ByBites,
  ByPoison,
  ByCowboy,
  ByKidnapper,
  WithAgent,
  ByIdleness,
  ByVote,
  BombedOthers,
  ByNeedleOnBomb,
  ByOwnBullet,
  BySmoke,
  ByFire,
  ByStorm,
  ByVine
};
enum Bullet { NoBullet, OneBullet, TwoBullets, BadBullet };
enum Skill { Absorb, Burst };
constexpr Bullet kBullets[] = {NoBullet, OneBullet, OneBullet, OneBullet, TwoBullets, BadBullet};
constexpr int kBurn = 1;  // the arsonist's second way to act

const char* const kBotLastWords[] = {"I told you so.", "You will miss me.", "It was the quiet one..."};

const QRegularExpression kPet("\\bPet_\\d");

int chance(int below) { return int(QRandomGenerator::global()->bounded(below)); }
template <class List>
auto pick(const List& list) {
  return list[chance(int(std::size(list)))];
}

QString joined(const QList<int>& numbers) {
  QStringList texts;
  for (const int number : numbers) texts.append(QString::number(number));
  return texts.join(',');
}

}  // namespace

Game::Game(GameTable& table)
    : QObject(&table), table_(table), world_(table.server.world), seats_(table.seats) {
  step_.setSingleShot(true);
  connect(&botStep_, &QTimer::timeout, this, &Game::moveNextBot);
  deal();
  after(kDealing, &Game::openNight);
}

void Game::after(int milliseconds, void (Game::*next)()) {
  step_.disconnect(this);
  connect(&step_, &QTimer::timeout, this, next);
  step_.start(world_.time(milliseconds));
}

void Game::hurry() {
  const int soon = world_.time(kHurry);
  if (step_.remainingTime() > soon) step_.start(soon);
}

GameTable::Ears Game::only(int chair) const {
  return [chair](int listener) { return listener == chair; };
}

GameTable::Ears Game::all(int role) const {
  return [this, role](int listener) { return isAlive(listener) && seats_[listener].role == role; };
}

bool Game::isAlive(int chair) const {
  return chair >= 0 && chair < GameTable::kSeats && seats_[chair].plays && !seats_[chair].isDead;
}

QList<int> Game::living() const {
  QList<int> chairs;
  for (int chair = 0; chair < GameTable::kSeats; ++chair) {
    if (isAlive(chair)) chairs.append(chair);
  }
  return chairs;
}

// ---- The roles

// Puts a role there that the game may not have had.
void Game::grantRole(QList<int>& roles, qsizetype place, int role) const {
  qsizetype found = roles.indexOf(role);
  if (found < 0) roles[found = std::max<qsizetype>(0, roles.indexOf(Civilian))] = role;
  roles.swapItemsAt(place, found);
}

void Game::deal() {
  table_.say("GameStart", {});
  QList<int> chairs;
  for (int chair = 0; chair < GameTable::kSeats; ++chair) {
    if (seats_[chair].player) chairs.append(chair);
  }
  QList<int> roles = dealRoles(table_.rules.roles(), int(chairs.size()));

  // A role card brings its role if the game has one to give.
  for (Visitor* const visitor : table_.visitors()) {
    const qsizetype place = chairs.indexOf(table_.chairOf(*visitor));
    const int card = std::exchange(visitor->account->wishedCard, 0);
    if (place < 0 || card == 0) continue;
    const int wish = Rows::of("giftInfo").number(card, "number");
    const qsizetype found = roles.indexOf(wish);
    if (found >= 0) {
      roles.swapItemsAt(place, found);
      --visitor->account->props[card];
    }
    visitor->send("PlayerUseShenFenCardResult",
                  {{"tableId", table_.id}, {"successFlag", int(found >= 0)}, {"choseShenFen", wish}});
  }

  if (const QString role = world_.setting("role"); !role.isEmpty()) {
    for (Visitor* const visitor : table_.visitors()) {
      const qsizetype place = chairs.indexOf(table_.chairOf(*visitor));
      if (place >= 0) grantRole(roles, place, RoleInfo::of(role.toInt()).role);
    }
  }

  for (qsizetype place = 0; place < chairs.size(); ++place) {
    const int chair = chairs[place], role = roles[place];
    seats_[chair] = {.player = seats_[chair].player, .plays = true, .role = role};
    hands_[chair].startRole = role;
    hands_[chair].uses = RoleInfo::of(role).uses;
  }
  for (Visitor* const visitor : table_.visitors()) sendRole(*visitor);
  sendCounts();
}

// The werewolves know each other, and so do the hunters and the zombies.
bool Game::knowsRole(int viewer, int chair) const {
  if (viewer == chair || seats_[chair].isDead || hands_[chair].hasEscaped) return true;
  if (viewer < 0 || !seats_[viewer].plays) return false;
  const int role = seats_[viewer].role;
  const bool isTeam = role == Werewolf || role == Hunter || role == Zombie;
  return (isTeam && seats_[chair].role == role) || (role == Hunter && hands_[chair].isChecked);
}

void Game::sendRole(Visitor& visitor) const {
  const int chair = table_.chairOf(visitor);
  if (chair < 0 || !seats_[chair].plays) return;
  const int role = seats_[chair].role;
  QList<int> team;
  for (int other = 0; other < GameTable::kSeats; ++other) {
    if (seats_[other].plays && seats_[other].role == role && knowsRole(chair, other)) team.append(other);
  }
  visitor.send("TeamShenFenAndChairId", {{"tableId", table_.id},
                                         {"shenFenType", role},
                                         {"teamChairId", joined(team)},
                                         {"group", sideOf(role)},
                                         {"remainCount", hands_[chair].uses}});
}

void Game::sendCounts() const {
  int left[4] = {};
  for (const int chair : living()) ++left[RoleInfo::of(seats_[chair].role).camp];
  table_.sendAll("ShenFenRemainCount", {{"tableId", table_.id},
                                        {"zombieCount", left[Zombies]},
                                        {"killerCount", left[Werewolves]},
                                        {"policeCount", left[Hunters]},
                                        {"pingMinCount", left[Civilians]}});
}

// Somebody came in the middle of the game, or came back.
void Game::sendState(Visitor& visitor) {
  sendRole(visitor);
  sendCounts();
  const int chair = table_.chairOf(visitor);
  if (chair >= 0 && seats_[chair].role == Hunter) {
    QStringList checked;
    for (int other = 0; other < GameTable::kSeats; ++other) {
      if (hands_[other].isChecked) checked.append(QString("%1_%2").arg(other).arg(seats_[other].role));
    }
    visitor.send("AllCheckedPlayerInfo",
                 {{"tableId", table_.id}, {"allCheckedPlayerInfo", checked.join(';')}});
  }
  const char* const message = phase_ == Night ? "StartNight" : phase_ == Day ? "StartSpeakAndVote" : nullptr;
  if (!message) return;
  visitor.send(message, {{"tableId", table_.id},
                         {"gameDayCount", day_},
                         {"gameStepTimeCount", step_.remainingTime()},
                         {"filterId", table_.newMark()}});
  if (phase_ == Night && isAlive(chair)) {
    sendSkill(chair);
    sendNightWindow(chair);
  }
  if (phase_ != Day) return;
  QStringList votes;
  for (const int voter : living()) {
    const int vote = hands_[voter].vote;
    votes.append(
        QString("%1_%2_%3").arg(voter).arg(vote < 0 ? "" : QString::number(vote)).arg(votesFor(voter)));
  }
  visitor.send("AllVoteInfo", {{"tableId", table_.id}, {"allVoteInfo", votes.join(';')}});
  if (isAlive(chair)) sendVoteState(chair);
}

void Game::playerLeft(int chair) {
  seats_[chair].isAway = true;
  table_.say("PlayerForcedLeave", {{"chairId", chair}});
  table_.sendSeat(chair);
}

void Game::playerCameBack(int chair) {
  seats_[chair].isAway = false;
  table_.say("PlayerComeBackInChair", {{"userId", seats_[chair].player->uid}, {"chairId", chair}});
}

// ---- The night

void Game::openNight() {
  phase_ = Opening;
  int zombies = 0;
  for (const int chair : living()) {
    Hand& hand = hands_[chair];
    hand.mayAct = false;
    hand.target = -1;
    hand.shots.clear();
    hand.bites = 0;
    zombies += seats_[chair].role == Zombie;
    if (seats_[chair].role == Dreadwind) hand.skill = chance(2);
    sendSkill(chair);
  }
  table_.say(
      "StartPlayNightMC",
      {{"gameDayCount", day_}, {"gameStepTimeCount", world_.time(kOpening)}, {"zombieCount", zombies}});
  for (const int chair : living()) {
    if (RoleInfo::of(seats_[chair].role).uses == 0) continue;
    table_.say("SpecialActionRemainCountMC", {{"remainCount", hands_[chair].uses}}, only(chair));
  }
  after(kOpening, &Game::startNight);
}

void Game::sendSkill(int chair) {
  if (seats_[chair].role == Dreadwind)
    table_.say("TianShaSkillType", {{"skillType", hands_[chair].skill}}, only(chair));
}

void Game::startNight() {
  phase_ = Night;
  after(kNight, &Game::endNight);
  table_.say("StartNight", {{"gameDayCount", day_}, {"gameStepTimeCount", world_.time(kNight)}});
  QList<int> bots;
  for (const int chair : living()) {
    const RoleInfo& role = RoleInfo::of(seats_[chair].role);
    Hand& hand = hands_[chair];
    hand.mayAct = *role.nightMessage && (role.uses == 0 || hand.uses > 0);
    hand.pass = world_.newPass();
    sendNightWindow(chair);
    if (hand.mayAct && seats_[chair].player->isBot) bots.append(chair);
  }
  wakeBots(bots);
}

void Game::sendNightWindow(int chair) {
  const Hand& hand = hands_[chair];
  table_.say("PlayerNightActionTimeAndSyncId",
             {{"shenFenTyp", seats_[chair].role},
              {"actionTimeCount", step_.remainingTime()},
              {"actionSynId", hand.mayAct ? hand.pass : QString("-1")}},
             only(chair));
}

void Game::act(int chair, int role, int target, int skill, const QString& pass) {
  Hand& hand = hands_[chair];
  if (phase_ != Night || !isAlive(chair) || seats_[chair].role != role || !hand.mayAct || pass != hand.pass)
    return;
  const bool isBurning = role == Arsonist && skill == kBurn;
  if (isBurning) target = chair;
  const bool isFriend =
      (role == Werewolf || role == Hunter) && isAlive(target) && seats_[target].role == role;
  if (!isAlive(target) || isFriend) return;
  hand.mayAct = false;
  hand.target = target;
  if (RoleInfo::of(role).uses && (role != Arsonist || isBurning)) --hand.uses;
  confirm(chair);

  const QList<int> players = living();
  if (std::none_of(players.begin(), players.end(), [this](int player) { return hands_[player].mayAct; }))
    hurry();
}

// Tells those who may know it that the action counts. Some actions show at once.
void Game::confirm(int chair) {
  Hand& hand = hands_[chair];
  const int role = seats_[chair].role, target = hand.target;
  const auto tickets = [&] {
    const QList<int> players = living();
    return int(std::count_if(players.begin(), players.end(),
                             [&](int c) { return seats_[c].role == role && hands_[c].target == target; }));
  };
  switch (role) {
    case Werewolf:
    case Hunter:
      table_.say(role == Werewolf ? "PlayerKillerTicketOver" : "PlayerPoliceTicketOver",
                 {{"actionChairId", chair}, {"choseChairId", target}, {"ticketCount", tickets()}}, all(role));
      break;
    case Doctor:
      table_.say("PlayerDoctorSaveOver", {{"choseChairId", target}, {"remainCount", hand.uses}}, only(chair));
      break;
    case Sniper:
      table_.say("SniperRemainShootCount", {{"remainCount", hand.uses}}, only(chair));
      break;
    case Agent:
      table_.say("SpySaveOver", {{"choseChairId", target}}, only(chair));
      break;
    case Cowboy:
      hand.skill = hand.shots.isEmpty() ? pick(kBullets) : OneBullet;
      if (hand.skill != NoBullet) hand.shots.append(hand.skill == BadBullet ? chair : target);
      hand.mayAct = hand.skill == TwoBullets;  // and the cowboy chooses again
      hand.pass = world_.newPass();
      table_.say("CowboyKillOver",
                 {{"choseChairId", target}, {"bulletType", hand.skill}, {"synId", hand.pass}}, only(chair));
      break;
    case Kidnapper:
      ++hands_[target].abductions;
      hold(target);
      table_.say("KidnapResult", {{"actionChairId", chair}, {"choseChairId", target}});
      break;
    case Zombie:
      ++hands_[target].bites;
      table_.say("ZombieWorryOver", {{"choseChairId", target}}, only(chair));
      break;
    case RiotPolice:
      ++hands_[target].smokes;
      hold(target);
      table_.say("RiotpoliceRemainShellCount", {{"remainCount", hand.uses}}, only(chair));
      table_.say("RiotpoliceActionResult", {{"choseChairId", target}, {"showMovie", 1}});
      break;
    case Arsonist:
      if (target == chair) {  // sets fire to all that are doused
        table_.say("PyromaniaRemainFireCount", {{"remainCount", hand.uses}, {"type", 1}}, only(chair));
      } else {
        hands_[target].isDoused = true;
        table_.say("PyromaniaActionResult", {{"choseChairId", target}, {"showMovie", 1}}, only(chair));
      }
      break;
    case VineMonster:
      ++hands_[target].seeds;
      table_.say("TengMoActionResult", {{"choseChairId", target}}, only(chair));
      break;
    case Dreadwind:
      table_.say("TianShaActionResult", {{"choseChairId", target}, {"skillType", hand.skill}}, only(chair));
      break;
    default:
      break;
  }
}

void Game::endNight() {
  while (!bots_.isEmpty()) moveNextBot();
  phase_ = NightOver;
  table_.say("StopNight", {});
  inspect();
  for (const Attack& attack : attacks()) strike(attack);
  for (const int chair : living()) {
    if (seats_[chair].role == Doctor && hands_[chair].target >= 0) treat(chair);
  }
  infect();
  sendCounts();
  endPhase(kMorning);
}

void Game::hold(int chair) {
  hands_[chair].mayAct = false;
  hands_[chair].target = -1;
  hands_[chair].shots.clear();
}

void Game::inspect() {
  const int target = targetOf(Hunter);
  if (target < 0) return;
  hands_[target].isChecked = true;
  table_.say("PoliceCheckResult", {{"resultChairId", target}, {"shenFenType", seats_[target].role}},
             all(Hunter));
  for (const int chair : living()) {
    if (seats_[chair].role == Hunter && RoleInfo::of(seats_[target].role).camp == Werewolves)
      ++hands_[chair].deeds;
  }
}

QList<Game::Attack> Game::attacks() const {
  QList<Attack> attacks;
  const int prey = targetOf(Werewolf);
  if (prey >= 0) attacks.append({Werewolf, ByWerewolves, -1, prey});
  for (const int chair : living()) {
    const Hand& hand = hands_[chair];
    const int target = hand.target;
    for (const int shot : hand.shots)
      attacks.append({Cowboy, shot == chair ? ByOwnBullet : ByCowboy, chair, shot});
    if (target < 0) continue;
    switch (seats_[chair].role) {
      case Sniper:
        attacks.append({Sniper, BySniper, chair, target});
        break;
      case Terrorist:
        attacks.append({Terrorist, ByBomb, chair, target});
        break;
      case Kidnapper:
        if (hands_[target].abductions > 1) attacks.append({Kidnapper, ByKidnapper, chair, target});
        break;
      case Zombie:
        if (hands_[target].bites > 2) attacks.append({Zombie, ByBites, chair, target});
        break;
      case RiotPolice:
        if (hands_[target].smokes > 1) attacks.append({RiotPolice, BySmoke, chair, target});
        break;
      case Arsonist:
        for (const int other : living()) {
          if (target == chair && hands_[other].isDoused) attacks.append({Arsonist, ByFire, chair, other});
        }
        break;
      case VineMonster:
        if (hands_[target].seeds > 1) attacks.append({VineMonster, ByVine, chair, target});
        break;
      case Dreadwind:
        if (hand.skill == Burst) attacks.append({Dreadwind, ByStorm, chair, target});
        break;
      default:
        break;
    }
  }
  return attacks;
}

int Game::helperOf(int chair, int role, int skill) const {
  for (const int helper : living()) {
    const Hand& hand = hands_[helper];
    if (seats_[helper].role == role && hand.target == chair && (role != Dreadwind || hand.skill == skill))
      return helper;
  }
  return -1;
}

void Game::strike(const Attack& attack) {
  const int target = attack.target;
  if (!isAlive(target)) return;

  const int agent = helperOf(target, Agent), storm = helperOf(target, Dreadwind, Absorb);
  const int shield = agent >= 0 ? agent : storm;
  if (shield >= 0 && shield != attack.actor && attack.reason != ByBomb && attack.reason != ByOwnBullet) {
    ++hands_[shield].deeds;
    table_.say(shield == agent ? "SpySaveResult" : "TianShaSaveResult",
               {{"chairId", target}, {"killerShenFenType", attack.role}});
    return;
  }

  if (seats_[target].role == NaughtyKid && !std::exchange(hands_[target].hasEscaped, true)) {
    table_.say("ExposeNaughtyKidChairId", {{"chairId", target}});
    return;
  }

  const int doctor = helperOf(target, Doctor);
  const bool isCurable = QList<int>{ByWerewolves, ByCowboy, ByKidnapper, ByOwnBullet}.contains(attack.reason);
  const bool isRevivable = QList<int>{BySmoke, ByFire, ByVine}.contains(attack.reason);
  const bool isSaved = doctor >= 0 && doctor != target && (isCurable || isRevivable);
  if (isSaved) {
    ++hands_[doctor].deeds;
    hands_[doctor].target = -1;
  }
  kill(target, attack.reason, attack.actor, isSaved && isCurable);
  if (isSaved && isRevivable) {
    seats_[target].isDead = false;
    hands_[target].mayLeaveWords = false;
    table_.say("DoctorActionResult",
               {{"resultChairId", target}, {"resurgence", 1}, {"deadReason", attack.reason}});
  }
}

// The needle saves who was hurt tonight. It does the healthy no good, and a second one kills them.
void Game::treat(int doctor) {
  const int patient = hands_[doctor].target;
  if (isAlive(patient) && seats_[patient].role == Terrorist) {
    kill(doctor, ByBombOnDoctor, patient);
  } else if (isAlive(patient) && ++hands_[patient].needles > 1) {
    kill(patient, ByNeedle, doctor);
  } else {
    table_.say("DoctorActionResult", {{"resultChairId", patient}, {"resurgence", 0}, {"deadReason", ""}});
  }
}

void Game::infect() {
  for (const int chair : living()) {
    if (hands_[chair].bites == 0 || seats_[chair].role == Zombie || helperOf(chair, Agent) >= 0) continue;
    seats_[chair].role = Zombie;
    table_.say("PlayerComeToZombie", {{"chairId", chair}, {"type", 0}}, all(Zombie));
  }
}

void Game::kill(int chair, int reason, int actor, bool isSaved) {
  QStringList words;
  QString company;
  const auto die = [&](int victim, int why) {
    seats_[victim].isDead = true;
    seats_[victim].deathReason = why;
    seats_[victim].magic = 0;
    if (!table_.rules.forbidsLastWords && why != ByIdleness) words.append(grantWords(victim));
  };
  if (!isSaved) {
    die(chair, reason);
    if (reason == ByBomb) die(actor, BombedOthers);
    if (reason == ByBombOnDoctor) die(actor, ByNeedleOnBomb);
    const int ward = hands_[chair].target;
    if (seats_[chair].role == Agent && isAlive(ward)) {  // an agent takes along whom he guards
      die(ward, WithAgent);
      company = QString("%1_%2_0_0").arg(ward).arg(seats_[ward].role);
    }
    for (int other = 0; other < GameTable::kSeats; ++other) {
      const bool isWolfPack = reason == ByWerewolves && isAlive(other) && seats_[other].role == Werewolf;
      if (other == actor || isWolfPack) ++hands_[other].deeds;
    }
  }
  table_.say("MakePlayerDeadResult", {{"actionChairId", actor},
                                      {"targetChairId", chair},
                                      {"deadReason", reason},
                                      {"doctorSaveRes", isSaved ? 2 : 0},
                                      {"shenFen", isSaved ? -1 : seats_[chair].role},
                                      {"deadWithSpyInfo", company},
                                      {"lastWordPlayerInfo", words.join(',')}});
}

// ---- Last words

QString Game::grantWords(int chair) {
  Hand& hand = hands_[chair];
  hand.mayLeaveWords = true;
  hand.pass = world_.newPass();
  if (seats_[chair].player->isBot) {
    QTimer::singleShot(world_.time(kVerdict / 2), this,
                       [this, chair, pass = hand.pass] { leaveWords(chair, pick(kBotLastWords), pass); });
  }
  return QString("%1_%2").arg(chair).arg(hand.pass);
}

void Game::leaveWords(int chair, const QString& text, const QString& pass) {
  Hand& hand = hands_[chair];
  if (!hand.mayLeaveWords || pass != hand.pass) return;
  hand.mayLeaveWords = false;
  table_.say("PlayerLastWords", {{"chairId", chair}, {"content", text}});
  if (!isSomebodySpeaking()) hurry();
}

bool Game::isSomebodySpeaking() const {
  for (int chair = 0; chair < GameTable::kSeats; ++chair) {
    const Seat& seat = seats_[chair];
    if (hands_[chair].mayLeaveWords && seat.player && !seat.player->isBot && !seat.isAway) return true;
  }
  return false;
}

void Game::endPhase(int milliseconds) {
  after(isSomebodySpeaking() ? kLastWords : milliseconds, &Game::goOn);
}

void Game::goOn() {
  if (const auto [winner, reason] = outcome(); winner >= 0) {
    end(winner, reason);
  } else if (phase_ == NightOver) {
    startDay();
  } else {
    openNight();
  }
}

// ---- The day

void Game::startDay() {
  phase_ = Day;
  ++day_;
  after(kDay, &Game::endDay);
  table_.say("StartSpeakAndVote", {{"gameDayCount", day_}, {"gameStepTimeCount", world_.time(kDay)}});
  QList<int> bots;
  for (const int chair : living()) {
    hands_[chair].vote = -1;
    hands_[chair].regrets = kRegrets;
    sendVoteState(chair);
    if (seats_[chair].player->isBot) bots.append(chair);
  }
  wakeBots(bots);
}

// Each change of what a player may do comes with a new pass.
void Game::sendVoteState(int chair, int cleared) {
  Hand& hand = hands_[chair];
  const bool hasVoted = hand.vote >= 0;
  const int marked = hasVoted ? hand.vote : cleared;
  hand.pass = world_.newPass();
  table_.say("VoteSynIdAndRemianRegretCount",
             {{"voteType", int(hasVoted)},
              {"actionSynId", hand.pass},
              {"remianRegretCount", hand.regrets},
              {"voteChairId", marked < 0 ? QString() : QString::number(marked)}},
             only(chair));
}

void Game::vote(int chair, int target, const QString& pass) {
  Hand& hand = hands_[chair];
  const bool isAllowed = phase_ == Day && isAlive(chair) && isAlive(target) && target != chair;
  if (!isAllowed || hand.vote >= 0 || pass != hand.pass) return;
  hand.vote = target;
  sendVoteState(chair);
  table_.say(
      "OnePlayerVoteResult",
      {{"voteType", 0}, {"myChairId", chair}, {"choseChairId", target}, {"ticketCount", votesFor(target)}});
  const QList<int> players = living();
  if (std::all_of(players.begin(), players.end(), [this](int player) { return hands_[player].vote >= 0; }))
    hurry();
}

void Game::regret(int chair, const QString& pass) {
  Hand& hand = hands_[chair];
  if (phase_ != Day || !isAlive(chair) || hand.vote < 0 || hand.regrets == 0 || pass != hand.pass) return;
  const int target = hand.vote;
  hand.vote = -1;
  --hand.regrets;
  sendVoteState(chair, target);
  table_.say(
      "OnePlayerVoteResult",
      {{"voteType", 1}, {"myChairId", chair}, {"choseChairId", target}, {"ticketCount", votesFor(target)}});
}

int Game::votesFor(int chair) const {
  const QList<int> players = living();
  return int(std::count_if(players.begin(), players.end(),
                           [&](int player) { return hands_[player].vote == chair; }));
}

int Game::condemned() const {
  int chosen = -1, most = 0;
  for (const int chair : living()) {
    const int votes = votesFor(chair);
    if (votes > most)
      chosen = chair;
    else if (votes == most)
      chosen = -1;
    most = std::max(most, votes);
  }
  return chosen;
}

int Game::targetOf(int role) const {
  int counts[GameTable::kSeats] = {}, chosen = -1;
  for (const int chair : living()) {
    const int target = hands_[chair].target;
    if (seats_[chair].role != role || target < 0) continue;
    ++counts[target];
    if (chosen < 0 || counts[target] > counts[chosen]) chosen = target;
  }
  return chosen;
}

void Game::endDay() {
  while (!bots_.isEmpty()) moveNextBot();
  phase_ = DayOver;
  const int chair = condemned();
  if (chair < 0) {
    table_.say("FaGuanMessage", {{"message", "The village could not agree. Nobody has to go today."}});
  } else {
    const bool isGuilty = RoleInfo::of(seats_[chair].role).camp >= Werewolves;
    for (const int voter : living()) {
      if (isGuilty && hands_[voter].vote == chair && seats_[voter].role == Civilian) ++hands_[voter].deeds;
    }
    kill(chair, ByVote);
  }
  remindSilent();
  sendCounts();
  endPhase(kVerdict);
}

void Game::remindSilent() {
  QList<int> oneDay, twoDays;
  for (const int chair : living()) {
    Hand& hand = hands_[chair];
    hand.silentDays = hand.vote < 0 ? hand.silentDays + 1 : 0;
    if (hand.silentDays == 1) oneDay.append(chair);
    if (hand.silentDays == 2) twoDays.append(chair);
    if (hand.silentDays == kSilentDays) kill(chair, ByIdleness);
  }
  if (oneDay.isEmpty() && twoDays.isEmpty()) return;
  table_.say("DivePrompt", {{"diveOneDayChairId", joined(oneDay)}, {"diveTwoDayChairId", joined(twoDays)}});
}

// ---- The end

Game::Outcome Game::outcome() const {
  int left[4] = {}, started[4] = {};
  for (int chair = 0; chair < GameTable::kSeats; ++chair) {
    if (!seats_[chair].plays) continue;
    ++started[RoleInfo::of(hands_[chair].startRole).camp];
    if (!seats_[chair].isDead) ++left[RoleInfo::of(seats_[chair].role).camp];
  }
  const int others = left[Civilians] + left[Hunters];
  if (left[Werewolves] == 0 && left[Zombies] == 0) return {Hunters, 1};
  if (left[Zombies] > 0 && left[Zombies] >= others + left[Werewolves]) return {Zombies, 5};
  if (left[Werewolves] > 0) {
    if (left[Hunters] == 0) return {Werewolves, 2};
    if (left[Civilians] == 0 && started[Civilians] > 0) return {Werewolves, 3};
    if (left[Werewolves] > others + left[Zombies]) return {Werewolves, 4};
  }
  if (day_ >= kLastDay && phase_ == DayOver) return {Hunters, 6};
  return {};
}

QString Game::resultRows(Camp camp, int winner) const {
  QStringList rows;
  for (int chair = 0; chair < GameTable::kSeats; ++chair) {
    const Seat& seat = seats_[chair];
    if (!seat.plays || RoleInfo::of(seat.role).camp != camp) continue;
    rows.append(QString("%1_%2_%3_%4__%5_%6_%7_%8_%9_%10")
                    .arg(chair)
                    .arg(int(seat.isAway))
                    .arg(seat.role)
                    .arg(hands_[chair].startRole)
                    .arg(seat.player->nickname)
                    .arg(int(seat.isDead))
                    .arg(points(chair, winner))
                    .arg(seat.player->vipLevel)
                    .arg(int(seat.player->isInLove))
                    .arg(int(seat.player->figure.contains(kPet))));
  }
  return rows.join(';');
}

int Game::points(int chair, int winner) const {
  return sideOf(seats_[chair].role) == winner ? kWinPoints : kLossPoints;
}

// The missions go first: the results show them.
void Game::end(int winner, int reason) {
  step_.stop();
  botStep_.stop();
  table_.say("GameOverFlag", {});
  for (Visitor* const visitor : table_.visitors()) {
    const int chair = table_.chairOf(*visitor);
    if (chair >= 0 && seats_[chair].plays) sendMissions(*visitor, chair, winner);
  }
  table_.say("GameOverResult", {{"winGroup", winner},
                                {"content", reason},
                                {"policeGroupPlayerResult", resultRows(Hunters, winner)},
                                {"pingminGroupPlayerResult", resultRows(Civilians, winner)},
                                {"killerGroupPlayerResult", resultRows(Werewolves, winner)},
                                {"zombieGroupPlayerResult", resultRows(Zombies, winner)}});
  for (Visitor* const visitor : table_.visitors()) {
    const int chair = table_.chairOf(*visitor);
    if (chair < 0 || !seats_[chair].plays) continue;
    if (table_.isMatch()) payPrize(*visitor, chair, winner);
    countDeed(*visitor, Deed::Play);
    if (sideOf(seats_[chair].role) == winner) countDeed(*visitor, Deed::Win);
  }
  for (int chair = 0; chair < GameTable::kSeats; ++chair) {
    if (seats_[chair].plays) seats_[chair].player->score += points(chair, winner);
  }
  table_.endGame();
}

// A match brings ranking points, and gold for the winners.
void Game::sendMissions(Visitor& visitor, int chair, int winner) const {
  const Hand& hand = hands_[chair];
  const RoleInfo& role = RoleInfo::of(hand.startRole);
  const bool isMatch = table_.isMatch(), hasWon = sideOf(seats_[chair].role) == winner;
  QStringList missions;
  int share = 0;
  for (int deed = 0; deed < std::min(hand.deeds, int(role.contribution.size())); ++deed) {
    missions.append(QString::number(role.firstMission + deed));
    share += role.contribution[deed];
  }
  const int score = points(chair, winner);
  visitor.send("JobMissionInfo",
               {{"tableId", table_.id},
                {"isMathTableFlg", int(isMatch)},
                {"jobInfo", hand.startRole == seats_[chair].role
                                ? QString::number(hand.startRole)
                                : QString("%1,%2").arg(hand.startRole).arg(seats_[chair].role)},
                {"allCompleteJobMission", missions.join(',')},
                {"totalContribution", std::min(share, 100)},
                {"score", isMatch ? MatchBag::of(world_, visitor.account->uid).boosted(score) : score},
                {"silver", isMatch && hasWon ? kPrize : 0}});
}

void Game::payPrize(Visitor& visitor, int chair, int winner) const {
  Account& account = *visitor.account;
  MatchBag& bag = MatchBag::of(world_, account.uid);
  if (sideOf(seats_[chair].role) == winner) {
    account.gold += kPrize;
    bag.hasWon = true;
  }
  visitor.send("GameOverUserInfoInCompetition", {{"iMoney", account.diamonds},
                                                 {"iSilver", account.gold},
                                                 {"completeCompetitionAchievement", int(bag.hasWon)}});
}

// ---- The house's players

// They take their time while somebody looks on.
void Game::wakeBots(const QList<int>& chairs) {
  bots_ = chairs;
  std::shuffle(bots_.begin(), bots_.end(), *QRandomGenerator::global());
  if (!table_.visitors().isEmpty()) botStep_.start(world_.time(kBotPause));
}

void Game::moveNextBot() {
  if (!bots_.isEmpty()) moveBot(bots_.takeFirst());
  if (bots_.isEmpty()) botStep_.stop();
}

void Game::moveBot(int chair) {
  if (!isAlive(chair)) return;
  const Hand& hand = hands_[chair];
  const int role = seats_[chair].role;
  QList<int> targets;
  for (const int other : living()) {
    if (other != chair && !(knowsRole(chair, other) && seats_[other].role == role)) targets.append(other);
  }
  if (targets.isEmpty()) return;
  if (phase_ == Night) {
    const bool isThrifty = RoleInfo::of(role).uses > 0 && chance(2);
    if (!isThrifty) act(chair, role, pick(targets), 0, hand.pass);
    return;
  }
  // A hunter names a werewolf that he knows, and many follow the one who leads.
  QList<int> known;
  for (const int target : targets) {
    if (role == Hunter && knowsRole(chair, target) && sideOf(seats_[target].role) != Hunters)
      known.append(target);
  }
  if (!known.isEmpty()) return vote(chair, known[0], hand.pass);
  const int leader = condemned();
  vote(chair, leader >= 0 && targets.contains(leader) && chance(3) ? leader : pick(targets), hand.pass);
}
