#pragma once
// One game at a table, from the dealing of the roles to the results: nights in which the roles act, days of
// talk and votes. The house's players act by themselves.
#include <QTimer>

#include "server/GameTable.h"
#include "server/Roles.h"

// What the game remembers of one seat.
struct Hand {
  QString pass;         // the player's next action must show it
  bool mayAct = false;  // in this night
  int target = -1;      // chosen this night
  QList<int> shots;     // the cowboy may hit two, or himself
  int skill = 0;        // the way in which the role acts
  int uses = 0;         // special actions left
  int vote = -1, regrets = 0, silentDays = 0;
  bool mayLeaveWords = false;

  bool isChecked = false;  // the hunters know the role
  int needles = 0, bites = 0, smokes = 0, abductions = 0, seeds = 0;
  bool isDoused = false;
  bool hasEscaped = false;  // the naughty kid gets away once

  int startRole = -1;
  int deeds = 0;  // what counts as contribution of the role
};

class Game : public QObject {
 public:
  enum Phase { Ready, Opening, Night, NightOver, Day, DayOver };  // the client's numbers

  explicit Game(GameTable& table);

  Phase phase() const { return phase_; }
  bool knowsRole(int viewer, int chair) const;
  void sendState(Visitor& visitor);

  // What players do. Anything out of turn, or without the right pass, changes nothing.
  void act(int chair, int role, int target, int skill, const QString& pass);
  void vote(int chair, int target, const QString& pass);
  void regret(int chair, const QString& pass);
  void leaveWords(int chair, const QString& text, const QString& pass);
  void end(int winner, int reason);  // tells the results
  void playerLeft(int chair);
  void playerCameBack(int chair);

  bool isAlive(int chair) const;

 private:
  struct Attack {
    int role, reason, actor, target;
  };
  struct Outcome {
    int winner = -1;  // the winning camp; none: the game goes on
    int reason = 0;
  };

  void after(int milliseconds, void (Game::*next)());
  void hurry();  // when nobody is waited for any more
  GameTable::Ears only(int chair) const;
  GameTable::Ears all(int role) const;  // the living players of a role
  QList<int> living() const;

  void deal();
  void grantRole(QList<int>& roles, qsizetype place, int role) const;
  void sendRole(Visitor& visitor) const;
  void sendCounts() const;
  void openNight();
  void startNight();
  void sendNightWindow(int chair);
  void sendSkill(int chair);
  void endNight();
  void startDay();
  void sendVoteState(int chair, int cleared = -1);
  void endDay();
  void endPhase(int milliseconds);  // gives the dead time for their last words
  void goOn();

  void confirm(int chair);
  void hold(int chair);
  void inspect();
  QList<Attack> attacks() const;
  int helperOf(int chair, int role, int skill = 0) const;  // a living player who chose to help this one
  void strike(const Attack& attack);
  void treat(int doctor);
  void infect();
  void kill(int chair, int reason, int actor = -1, bool isSaved = false);
  QString grantWords(int chair);
  bool isSomebodySpeaking() const;
  void remindSilent();

  int votesFor(int chair) const;
  int condemned() const;         // by most votes; -1 when they are even
  int targetOf(int role) const;  // the one that most of this role chose
  Outcome outcome() const;
  int points(int chair, int winner) const;
  QString resultRows(Camp camp, int winner) const;
  void sendMissions(Visitor& visitor, int chair, int winner) const;
  void payPrize(Visitor& visitor, int chair, int winner) const;

  void wakeBots(const QList<int>& chairs);
  void moveNextBot();
  void moveBot(int chair);

  GameTable& table_;
  World& world_;
  std::array<Hand, GameTable::kSeats> hands_;
  std::array<Seat, GameTable::kSeats>& seats_;
  Phase phase_ = Ready;
  int day_ = 1;  // a new one begins with the morning
  QTimer step_, botStep_;
  QList<int> bots_;  // that have yet to act
};
