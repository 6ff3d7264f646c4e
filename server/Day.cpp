/*
 * Runs the vote of a day on the per-chair records in voters_. While isOn_ holds, between start and
 * end, living players vote or take a vote back, and each change gives the voter a new pass. Votes
 * are not tallied anywhere: votesFor counts them afresh among the living, so a dead voter's choice
 * drops out by itself. At the end the one chair with most votes goes to Fates, and then the silent
 * are counted.
 */
#include "server/Day.h"

namespace {
constexpr int kRegrets = 2, kSilentDays = 3;
}

void Day::start(int day, int milliseconds) {
  isOn_ = true;
  villagers_.table.say("StartSpeakAndVote", {{"gameDayCount", day}, {"gameStepTimeCount", milliseconds}});
  for (const int chair : villagers_.living()) {
    voters_[chair].vote = -1;
    voters_[chair].regrets = kRegrets;
    sendVote(chair);
  }
}

void Day::end() {
  // Comes before the sendVote calls below, which read it to tell the players that no vote and no
  // regret is left.
  isOn_ = false;
  fates_.news.clear();
  villagers_.table.toSay.clear();  // accusations help nobody any more
  const int chair = condemned();
  if (chair < 0) {
    villagers_.table.say("FaGuanMessage",
                         {{"message", "The village could not agree. Nobody has to go today."}});
    for (const int voter : villagers_.living()) sendVote(voter);
  } else {
    for (const int voter : villagers_.living()) {
      if (voters_[voter].vote == chair) villagers_.praise(voter, Feat::VoteOut, chair);
    }
    fates_.kill(chair, ByVote);
  }
  // After the kill, so the condemned is no longer among the living and is not warned for silence.
  remindSilent();
}

// Whoever never votes dies of it.
void Day::remindSilent() {
  QList<int> oneDay, twoDays;
  for (const int chair : villagers_.living()) {
    int& silentDays = voters_[chair].silentDays;
    // A vote that was taken back counts as none, because regret sets it to -1 again. One vote that
    // stands resets the count.
    silentDays = voters_[chair].vote < 0 ? silentDays + 1 : 0;
    if (silentDays == 1) oneDay.append(chair);
    if (silentDays == 2) twoDays.append(chair);
    if (silentDays == kSilentDays) fates_.kill(chair, ByIdleness);
  }
  if (oneDay.isEmpty() && twoDays.isEmpty()) return;
  villagers_.table.say("DivePrompt",
                       {{"diveOneDayChairId", joined(oneDay)}, {"diveTwoDayChairId", joined(twoDays)}});
}

void Day::vote(int chair, int target, const QString& pass) {
  if (pass == voters_[chair].pass) choose(chair, target);
}

void Day::choose(int chair, int target) {
  const bool isAllowed = isOn_ && villagers_.isAlive(chair) && villagers_.isAlive(target) && target != chair;
  // A second vote does not replace the first; the player has to regret that one before.
  if (!isAllowed || voters_[chair].vote >= 0) return;
  voters_[chair].vote = target;
  sendVote(chair);
  tellVote(chair, target, false);
  const QList<int> living = villagers_.living();
  if (std::ranges::all_of(living, [this](int voter) { return voters_[voter].vote >= 0; })) steps_.hurry();
}

void Day::regret(int chair, const QString& pass) {
  // The names bind by position to the fields of voters_ in Day.h, here and in sendVote, so a new
  // order there needs one here.
  auto& [vote, regrets, silentDays, voterPass] = voters_[chair];
  if (!isOn_ || !villagers_.isAlive(chair) || vote < 0 || regrets == 0 || pass != voterPass) return;
  // Cleared before tellVote, so that the ticket count it sends no longer includes this vote.
  const int target = std::exchange(vote, -1);
  --regrets;
  sendVote(chair, target);
  tellVote(chair, target, true);
}

void Day::tellVote(int chair, int target, bool isWithdrawn) const {
  villagers_.table.say("OnePlayerVoteResult", {{"voteType", int(isWithdrawn)},
                                               {"myChairId", chair},
                                               {"choseChairId", target},
                                               {"ticketCount", votesFor(target)}});
}

// Each change of what a player may do comes with a new pass. After the day that is nothing.
void Day::sendVote(int chair, int cleared) {
  auto& [vote, regrets, silentDays, pass] = voters_[chair];
  // After a regret the vote is -1, and the message names the chair whose mark has to go.
  const int marked = vote >= 0 ? vote : cleared;
  pass = villagers_.table.server.world.newPass();
  villagers_.tell(chair, "VoteSynIdAndRemianRegretCount",
                  {{"voteType", int(vote >= 0 || !isOn_)},
                   {"actionSynId", pass},
                   {"remianRegretCount", isOn_ ? regrets : 0},
                   {"voteChairId", marked < 0 ? QString() : QString::number(marked)}});
}

void Day::sendState(Visitor& visitor) {
  QStringList votes;
  for (const int voter : villagers_.living()) {
    const int vote = voters_[voter].vote;
    // Voter 3 who chose 5 and has two votes against himself gives "3_5_2"; before he chooses it is
    // "3__2".
    votes.append(
        QString("%1_%2_%3").arg(voter).arg(vote < 0 ? "" : QString::number(vote)).arg(votesFor(voter)));
  }
  const int chair = villagers_.table.chairOf(visitor);
  visitor.send("AllVoteInfo", {{"tableId", villagers_.table.id}, {"allVoteInfo", votes.join(';')}});
  if (villagers_.isAlive(chair)) sendVote(chair);
}

int Day::votesFor(int chair) const {
  return int(
      std::ranges::count_if(villagers_.living(), [&](int voter) { return voters_[voter].vote == chair; }));
}

int Day::condemned() const {
  int chosen = -1, most = 0;
  for (const int chair : villagers_.living()) {
    const int votes = votesFor(chair);
    // Votes of 2, 3, 3, 1 choose the first, then the second, then nobody, and the last changes
    // nothing. Without any votes all are even at 0, so the result is -1.
    if (votes > most)
      chosen = chair;
    else if (votes == most)
      chosen = -1;
    most = std::max(most, votes);
  }
  return chosen;
}
