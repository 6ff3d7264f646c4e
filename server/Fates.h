#pragma once
// Who dies in a game, of what, and what the dead say last.
#include "server/Steps.h"
#include "server/Villagers.h"

enum DeathReason {  // the client's numbers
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

class Fates {
 public:
  Fates(Villagers& villagers, Steps& steps) : villagers_(villagers), steps_(steps) {}

  // Whom a doctor has saved only shows what would have killed him.
  void kill(int chair, DeathReason reason, int actor = -1, bool isSaved = false);
  void revive(int chair);
  void guard(int agent, int ward) { lives_[agent].ward = ward; }  // who dies with his agent

  bool isSomebodySpeaking() const;
  bool mayLeaveWords(int chair) const { return chair >= 0 && lives_[chair].mayLeaveWords; }
  void leaveWords(int chair, const QString& text, const QString& pass);
  void withdrawWords(int chair);  // unless he has left them; he says nothing then

  // What people talk about: what has become of whom since the last day began to end. All of it is public,
  // also the roles of the dead.
  QList<Topic> news;
  void report(const char* situation, int chair = -1);  // in place of older news about this one
  int newGhost = -1;                                   // whom the other ghosts have not welcomed yet

 private:
  QString grantWords(int chair, const QString& situation);

  Villagers& villagers_;
  Steps& steps_;
  struct {
    int ward = -1;
    bool mayLeaveWords = false;
    QString pass;  // the last words must show it
  } lives_[GameTable::kSeats];
};
