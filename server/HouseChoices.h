#pragma once
// The house's players in a game choose for themselves, one after the other while somebody looks on.
#include "server/Day.h"
#include "server/Night.h"

class HouseChoices {
 public:
  HouseChoices(const Villagers& villagers, Night& night, Day& day)
      : villagers_(villagers), night_(night), day_(day) {}

  void begin(const QList<int>& chairs);  // the house's players among them are to choose
  void wake();                           // the first one has come to look on
  void finish();                         // who has not chosen yet does it now
  void stop() { next_.stop(); }

 private:
  void next();
  void choose(int chair);
  void accuse(int chair, int suspect);
  int suspect(int chair, const QList<int>& others) const;

  const Villagers& villagers_;
  Night& night_;
  Day& day_;
  QList<int> waiting_, accused_;
  WorldTimer next_{villagers_.table.server.world, [this] { next(); }};
};
