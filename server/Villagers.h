#pragma once
// The players of one game: which roles they got, who is alive, and who knows whose role.
#include "server/GameTable.h"
#include "server/Missions.h"
#include "server/Roles.h"

class Villagers {
 public:
  explicit Villagers(GameTable& tableIn) : table(tableIn), seats_(tableIn.seats) {}
  void deal();  // a role to everybody at the table

  bool isAlive(int chair) const;
  QList<int> living() const;
  QList<int> living(int role) const;
  int roleOf(int chair) const { return seats_[chair].role; }
  int firstRoleOf(int chair) const { return villagers_[chair].firstRole; }  // zombies had another one
  int usesOf(int chair) const { return villagers_[chair].uses; }            // special actions left
  void use(int chair) { --villagers_[chair].uses; }

  bool knowsRole(int viewer, int chair) const;
  bool reveal(int chair);  // to the hunters; false when he was already
  bool expose(int chair);  // to everybody, likewise

  void nightFalls() { ++nights_; }
  void praise(int chair, Feat feat, int other);  // for what he did to another one
  const QList<Praise>& praises() const { return praises_; }

  void tell(int chair, const char* type, std::initializer_list<WireField> fields) const;
  void tellAll(int role, const char* type, std::initializer_list<WireField> fields) const;  // the living
  void sendCounts() const;
  void sendState(Visitor& visitor) const;  // who came in the middle of the game

  int minutes() const;  // that the game has taken so far

  GameTable& table;

 private:
  struct Villager {
    int firstRole = -1, uses = 0;
    bool isFound = false, isExposed = false;
  };

  void playCards(const QList<int>& chairs, QList<int>& roles) const;
  void sendRole(Visitor& visitor) const;

  std::array<Seat, GameTable::kSeats>& seats_;
  std::array<Villager, GameTable::kSeats> villagers_;
  QList<Praise> praises_;
  int nights_ = 0;
  qint64 begun_ = 0;
};
