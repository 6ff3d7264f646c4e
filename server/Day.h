#pragma once
// The days of a game: the living talk and vote, and who gets most votes dies.
#include "server/Fates.h"

class Day {
 public:
  Day(Villagers& villagers, Fates& fates, Steps& steps)
      : villagers_(villagers), fates_(fates), steps_(steps) {}

  void start(int day, int milliseconds);
  void end();
  void sendState(Visitor& visitor);

  // Out of turn, or without the right pass, nothing changes.
  void vote(int chair, int target, const QString& pass);
  void regret(int chair, const QString& pass);
  void choose(int chair, int target);
  int voteOf(int chair) const { return voters_[chair].vote; }  // until the next day
  int condemned() const;                                       // by most votes so far; -1 when they are even

 private:
  int votesFor(int chair) const;
  void sendVote(int chair, int cleared = -1);
  void tellVote(int chair, int target, bool isWithdrawn) const;
  void remindSilent();

  Villagers& villagers_;
  Fates& fates_;
  Steps& steps_;
  bool isOn_ = false;
  struct {
    int vote = -1, regrets = 0, silentDays = 0;
    QString pass;  // the player's next action must show it
  } voters_[GameTable::kSeats];
};
