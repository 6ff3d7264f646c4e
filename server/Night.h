#pragma once
// The nights of a game: those whose roles can act choose on whom. What comes of it shows at dawn.
#include "server/Dawn.h"

class Night {
 public:
  Night(Villagers& villagers, Fates& fates, Steps& steps)
      : villagers_(villagers), fates_(fates), steps_(steps) {}

  void open(int day, int milliseconds);   // it falls dark
  void start(int day, int milliseconds);  // now the roles may choose
  void end();
  bool isOn() const { return isOn_; }
  QList<int> awaited() const;  // who can still choose
  void sendState(int chair) const;

  // Out of turn, or without the right pass, nothing changes.
  void act(int chair, int role, int target, int skill, const QString& pass);
  void choose(int chair, int target, int skill = 0);

 private:
  void confirm(int chair);
  bool hold(int chair);  // false when there was nothing to hold back
  void sendSkill(int chair) const;
  void sendWindow(int chair) const;

  Villagers& villagers_;
  Fates& fates_;
  Steps& steps_;
  bool isOn_ = false;
  struct {
    bool mayAct = false;
    QString pass;  // the player's next action must show it
  } turns_[GameTable::kSeats];
  NightHands hands_;
};
