#pragma once
// The course of one game at a table, from the dealing of the roles to the results. Each part of it has a file
// of its own.
#include "server/HouseChoices.h"

class Game : public QObject {
 public:
  enum Phase { Ready, Opening, AtNight, NightOver, ByDay, DayOver };  // the client's numbers

  explicit Game(GameTable& table);

  Phase phase() const { return phase_; }
  bool isFirstDay() const { return day_ == 2; }
  void sendState(Visitor& visitor);
  void playerLeft(int chair);
  void playerCameBack(int chair);
  void wakeHouse() { house_.wake(); }  // somebody has come to watch
  void end(int winner, int reason);    // tells the results

  Villagers villagers;
  Steps steps;
  Fates fates{villagers, steps};
  Night night{villagers, fates, steps};
  Day day{villagers, fates, steps};

 private:
  void openNight();
  void startNight();
  void endNight();
  void startDay();
  void endDay();
  void endPhase(int milliseconds);  // gives the dead time for their last words
  void goOn();

  HouseChoices house_{villagers, night, day};
  Phase phase_ = Ready;
  int day_ = 1;  // a new one begins with the morning
};
