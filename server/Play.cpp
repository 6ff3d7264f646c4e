// What players do in a game: their actions at night, their votes by day, their last words.
#include "server/Answers.h"
#include "server/Game.h"

namespace {

// Calls the action with the game and the player's chair, for players who sit at a table where one is running.
template <class Action>
void play(const Visitor& visitor, Action action) {
  // A visitor without a table gets -1, the same as one with no chair; chair 0 is a real one.
  const int chair = visitor.table ? visitor.table->chairOf(visitor) : -1;
  // A table has no game between two games. What arrives then, or from somebody who is not seated,
  // is dropped without an answer.
  if (chair >= 0 && visitor.table->game) action(*visitor.table->game, chair);
}

// Serves all the night messages in the table below. The role is looked up by the name of the
// message, message.type, which is not the same as its field "type"; that one is handed on as a
// number.
void nightAction(Visitor& visitor, const WireMessage& message) {
  play(visitor, [&](Game& game, int chair) {
    const int role = RoleInfo::of(message.type).role;
    game.night.act(chair, role, message["choseChairId"].toInt(), message["type"].toInt(), message["synId"]);
  });
}

// The chair of the voter comes from the table, and the message tells just the chair voted for. As
// in the other actions, synId is handed on unread.
void vote(Visitor& visitor, const WireMessage& message) {
  play(visitor, [&](Game& game, int chair) {
    game.day.vote(chair, message["choseChairId"].toInt(), message["synId"]);
  });
}

void regret(Visitor& visitor, const WireMessage& message) {
  play(visitor, [&](Game& game, int chair) { game.day.regret(chair, message["synId"]); });
}

// The words go to the game's fates, not to its day, with the speaker's chair as the table knows
// it.
void lastWords(Visitor& visitor, const WireMessage& message) {
  play(visitor,
       [&](Game& game, int chair) { game.fates.leaveWords(chair, message["content"], message["synId"]); });
}

// Another night role needs a line here, under a message name that RoleInfo::of can turn into its
// role.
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
