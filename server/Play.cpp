// What players do in a game: their actions at night, their votes by day, their last words.
#include "server/Answers.h"
#include "server/Game.h"

namespace {

Game* gameOf(const Visitor& visitor) { return visitor.table ? visitor.table->game.get() : nullptr; }

void nightAction(Visitor& visitor, const WireMessage& message) {
  if (Game* const game = gameOf(visitor)) {
    const int chair = visitor.table->chairOf(visitor), role = RoleInfo::of(message.type).role;
    game->act(chair, role, message["choseChairId"].toInt(), message["type"].toInt(), message["synId"]);
  }
}

void vote(Visitor& visitor, const WireMessage& message) {
  if (Game* const game = gameOf(visitor)) {
    game->vote(visitor.table->chairOf(visitor), message["choseChairId"].toInt(), message["synId"]);
  }
}

void regret(Visitor& visitor, const WireMessage& message) {
  if (Game* const game = gameOf(visitor)) game->regret(visitor.table->chairOf(visitor), message["synId"]);
}

void lastWords(Visitor& visitor, const WireMessage& message) {
  if (Game* const game = gameOf(visitor)) {
    game->leaveWords(visitor.table->chairOf(visitor), message["content"], message["synId"]);
  }
}

const GameAnswers kAnswers(GameAnswers::kGame, {{"KillerNightAction", nightAction},
                                                {"PoliceNightAction", nightAction},
                                                {"DoctorNightAction", nightAction},
                                                {"SniperNightAction", nightAction},
                                                {"SpyNightAction", nightAction},
                                                {"TerroristNightAction", nightAction},
                                                {"CowboyNightAction", nightAction},
                                                {"KidnapperNightAction", nightAction},
                                                {"ZombieNightAction", nightAction},
                                                {"RiotpoliceNightAction", nightAction},
                                                {"PyromaniaNightAction", nightAction},
                                                {"TengMoNightAction", nightAction},
                                                {"TianShaNightAction", nightAction},
                                                {"PlayerVoteAction", vote},
                                                {"PlayerRegretAction", regret},
                                                {"PlayerSendLastWords", lastWords}});

}  // namespace
