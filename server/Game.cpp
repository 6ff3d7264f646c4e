/*
 * Drives one game as a chain of timed steps: dealing, opening, night, morning, day and verdict,
 * then the next opening. Each step sets the phase, books its successor with steps and lets night
 * or day do the work, while the house players begin and finish with it. After each night and each
 * day goOn asks for a winner and either ends the game or goes on.
 */
#include "server/Game.h"

#include "server/Achievements.h"
#include "server/Results.h"
#include "terms/Terms.h"

namespace {
// How long the steps last for the players, in milliseconds.
constexpr int kDealing = 3000, kOpening = 5000, kNight = 25000, kMorning = 6000, kDay = 60000,
              kVerdict = 6000;
constexpr int kLastWords = terms::LAST_WORDS + 10800;  // a death takes up to 10 seconds, in faster worlds too
// day_ is 1 in the first night and rises before each day, so the days run from 2 to 11 and the
// tenth is the last.
constexpr int kLastDay = 11;
}  // namespace

Game::Game(GameTable& table) : QObject(&table), villagers(table), steps(table.server.world) {
  villagers.deal();
  steps.follow(kDealing, [this] { openNight(); });
}

void Game::openNight() {
  phase_ = Opening;
  night.open(day_, steps.follow(kOpening, [this] { startNight(); }));
}

void Game::startNight() {
  phase_ = AtNight;
  night.start(day_, steps.follow(kNight, [this] { endNight(); }));
  house_.begin(night.awaited());
}

void Game::endNight() {
  house_.finish();
  phase_ = NightOver;
  night.end();
  for (const Seat& seat : villagers.table.seats)
    if (day_ == 1 && seat.isDead)
      count(villagers.table.server.world, *seat.player, Merit::DeathsInTheFirstNight);
  villagers.sendCounts();
  endPhase(kMorning);
}

void Game::startDay() {
  phase_ = ByDay;
  day.start(++day_, steps.follow(kDay, [this] { endDay(); }));
  house_.begin(villagers.living());
}

void Game::endDay() {
  house_.finish();
  phase_ = DayOver;
  day.end();
  villagers.sendCounts();
  endPhase(kVerdict);
}

void Game::endPhase(int milliseconds) {
  // Multiplying by the speed keeps the last words at their real length in a faster world. The
  // upper bound also keeps the product within an int while kLastWords stays below about 2.1
  // million.
  const double speed = std::clamp(villagers.table.server.world.speed(), 1.0, 1000.0);
  steps.follow(fates.isSomebodySpeaking() ? int(kLastWords * speed) : milliseconds, [this] { goOn(); });
}

void Game::goOn() {
  for (int chair = 0; chair < GameTable::kSeats; ++chair) fates.withdrawWords(chair);
  // A negative winner means that the game goes on. The limit of days is applied only after a day,
  // never after a night.
  const auto [winner, reason] = outcomeOf(villagers, phase_ == DayOver && day_ >= kLastDay);
  if (winner >= 0)
    end(winner, reason);
  else if (phase_ == NightOver)
    startDay();
  else
    openNight();
}

void Game::end(int winner, int reason) {
  steps.stop();
  house_.stop();
  // The results must be told first, because endGame clears roles and deaths from the seats. It
  // leaves this object to deleteLater, so returning through here is still possible.
  tellResults(villagers, winner, reason);
  villagers.table.endGame();
}

// Somebody came in the middle of the game, or came back.
void Game::sendState(Visitor& visitor) {
  villagers.sendState(visitor);
  if (phase_ != AtNight && phase_ != ByDay) return;
  const GameTable& table = villagers.table;
  visitor.send(phase_ == AtNight ? "StartNight" : "StartSpeakAndVote",
               {{"tableId", table.id},
                {"gameDayCount", day_},
                {"gameStepTimeCount", steps.remaining()},
                {"filterId", villagers.table.newMark()}});
  if (phase_ == ByDay) return day.sendState(visitor);
  // Somebody who only watches has chair -1.
  if (const int chair = table.chairOf(visitor); villagers.isAlive(chair)) night.sendState(chair);
}

void Game::playerLeft(int chair) {
  GameTable& table = villagers.table;
  table.seats[chair].isAway = true;
  if (table.seats[chair].isDead) return;  // his body stays as it is
  table.say("PlayerForcedLeave", {{"chairId", chair}});
  table.sendSeat(chair);
}

void Game::playerCameBack(int chair) {
  GameTable& table = villagers.table;
  table.seats[chair].isAway = false;
  if (table.seats[chair].isDead) return;
  table.say("PlayerComeBackInChair", {{"userId", table.seats[chair].player->uid}, {"chairId", chair}});
}
