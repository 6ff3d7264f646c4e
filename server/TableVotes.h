#pragma once
// What the players at a table may agree on before a game: another host, which is up to people alone, and that
// a VIP has to go.
#include <QList>

class GameTable;

class TableVotes {
 public:
  explicit TableVotes(GameTable& table) : table_(table) {}

  // For another host vote all but the present one, also who comes while the vote is open.
  void askForNewHost();
  void voteForNewHost(int chair, bool agrees);

  // To put a VIP out, all but him and the host. False when there is nobody to ask.
  bool askToPutOut(int chair);
  void agreeToPutOut(int chair, int uid);

  void satDown(int chair);
  void stoodUp(int chair);
  void end();

 private:
  struct Vote {
    bool isOpen() const { return !asked.isEmpty(); }
    bool isWon() const { return agreeing.size() * 2 > asked.size(); }
    bool forget(int chair);

    QList<int> asked, agreeing;  // chairs, in the order of their deeds
  };

  bool isPerson(int chair) const;
  QList<int> playersBeside(int chair) const;  // and beside the host
  void countForNewHost();
  void askHouse(int uid);
  void countToPutOut();

  GameTable& table_;
  Vote newHost_, putOut_;
  int accused_ = -1;  // who may have to go
};
