/*
 * Carries out deaths and gives the dead their last words. A kill marks the seats, adds to the
 * news, credits the killers and then tells the table in one message, which may cover several dead.
 * Whoever may speak has mayLeaveWords and a pass in lives_ until he speaks, is silenced or is
 * revived, and the steps are hurried when no present human is left to wait for.
 */
#include "server/Fates.h"

#include "server/Achievements.h"
#include "server/Talk.h"

namespace {
constexpr int kBotWritesFor = 3000;
}  // namespace

void Fates::kill(int chair, DeathReason reason, int actor, bool isSaved) {
  GameTable& table = villagers_.table;
  QStringList words;
  QString company;
  // Done for each victim of one kill. Death by idleness stops early: it makes no news, no new
  // ghost and no last words.
  const auto die = [&](int victim, DeathReason why) {
    Seat& seat = table.seats[victim];
    seat.isDead = true;
    seat.deathReason = why;
    seat.magic = 0;
    if (why == ByIdleness) return;
    const bool isGood = sideOf(seat.role) == Hunters;
    const char* const fate = why == ByVote ? (isGood ? "innocent" : "caught") : isGood ? "death" : "riddance";
    report(fate, victim);
    newGhost = victim;
    if (!table.rules.forbidsLastWords && !seat.isAway)
      words.append(grantWords(victim, why == ByVote ? QString("last words, %1").arg(fate) : "last words"));
  };
  if (isSaved) {
    report("saved", chair);
  } else {
    die(chair, reason);
    // A bomb takes its owner along, so these two reasons need a real chair as actor and not the
    // default -1.
    if (reason == ByBomb) die(actor, BombedOthers);
    if (reason == ByBombOnDoctor) die(actor, ByNeedleOnBomb);
    const int ward = lives_[chair].ward;
    const bool isAttacked = reason != ByVote && reason != ByIdleness;  // else there is nothing to shield from
    // Asked after the deaths above, so a ward who has just died does not die twice.
    if (isAttacked && villagers_.roleOf(chair) == Agent && villagers_.isAlive(ward)) {
      die(ward, WithAgent);
      villagers_.praise(chair, Feat::TakeAlong, ward);
      company = QString("%1_%2_0_0").arg(ward).arg(villagers_.roleOf(ward));
    }
    // A kill by werewolves is credited to all of them still living, any other to the actor. No
    // actor, or a death by one's own hand, earns nothing.
    for (const int killer : reason == ByWerewolves ? villagers_.living(Werewolf) : QList{actor}) {
      if (killer < 0 || killer == chair) continue;
      villagers_.praise(killer, reason == ByBombOnDoctor ? Feat::TakeAlong : Feat::Kill, chair);
      if (!company.isEmpty()) villagers_.praise(killer, Feat::KillWard, ward);
    }
    // Both die here, and each gets credit for the other.
    if (reason == ByBombOnDoctor) villagers_.praise(chair, Feat::Kill, actor);
  }
  table.say("MakePlayerDeadResult", {{"actionChairId", actor},
                                     {"targetChairId", chair},
                                     {"deadReason", int(reason)},
                                     {"doctorSaveRes", isSaved ? 2 : 0},
                                     {"shenFen", isSaved ? -1 : villagers_.roleOf(chair)},
                                     {"deadWithSpyInfo", company},
                                     {"lastWordPlayerInfo", words.join(',')}});
}

void Fates::revive(int chair) {
  villagers_.table.seats[chair].isDead = false;
  // He lives again, so words he has not yet left are no longer accepted.
  lives_[chair].mayLeaveWords = false;
  if (newGhost == chair) newGhost = -1;
  report("saved", chair);
}

void Fates::report(const char* situation, int chair) {
  news.removeIf([chair](const Topic& older) { return older.other == chair; });
  news.append({situation, chair});
}

QString Fates::grantWords(int chair, const QString& situation) {
  const QString pass = villagers_.table.server.world.newPass();
  lives_[chair].mayLeaveWords = true;
  lives_[chair].pass = pass;
  // The bot's words carry the pass of this grant; if it has been used or replaced by then,
  // leaveWords ignores them.
  if (villagers_.table.seats[chair].player->isBot)
    steps_.meanwhile(kBotWritesFor, [this, chair, situation, pass] {
      leaveWords(chair, remark(villagers_.table, {situation}), pass);
    });
  return QString("%1_%2").arg(chair).arg(pass);
}

void Fates::leaveWords(int chair, const QString& text, const QString& pass) {
  if (!lives_[chair].mayLeaveWords || pass != lives_[chair].pass) return;
  // Cleared before isSomebodySpeaking is asked, or he would still count as a speaker himself.
  lives_[chair].mayLeaveWords = false;
  // Silence is announced like words but earns no merit.
  if (!text.isEmpty())
    count(villagers_.table.server.world, *villagers_.table.seats[chair].player, Merit::LastWords);
  villagers_.table.say("PlayerLastWords", {{"chairId", chair}, {"content", text}});
  if (!isSomebodySpeaking()) steps_.hurry();
}

void Fates::withdrawWords(int chair) { leaveWords(chair, {}, lives_[chair].pass); }

bool Fates::isSomebodySpeaking() const {
  for (int chair = 0; chair < GameTable::kSeats; ++chair) {
    const Seat& seat = villagers_.table.seats[chair];
    if (lives_[chair].mayLeaveWords && seat.player && !seat.player->isBot && !seat.isAway) return true;
  }
  return false;
}
