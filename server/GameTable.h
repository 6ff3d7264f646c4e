#pragma once
// One table of a lobby: its rules, its eighteen seats, the visitors who sit or watch, and the game that runs
// on it.
#include <QSet>
#include <array>
#include <functional>
#include <memory>

#include "server/GameServer.h"
#include "server/TableVotes.h"

class Game;

// What a player of the house talks about: a situation of carried/rows/talk.tsv, and the chair of another one.
struct Topic {
  QString situation;
  int other = -1;
  bool operator==(const Topic&) const = default;
};

struct Seat {
  Player* player = nullptr;  // none: free
  bool plays = false;        // in the running game
  int role = -1;
  bool isDead = false;
  int deathReason = 0;
  bool isAway = false;  // has left the running game, or the connection broke
  int magic = 0;        // the shape that a gift put on the player
};

struct TableRules {
  bool isRest() const { return type == "Rest"; }
  bool isKnownType() const;
  QList<int> roles() const;  // of eighteen players

  QString type = "2.0";
  QString password = {};
  int lowScore = 0;
  int maxPlayers = 18;
  int scene = 1;
  bool isFast = false, isVip = false, limitsAddresses = false, forbidsLastWords = false;
  bool allowsOwnRoles = false;  // a VIP host may choose the roles
  bool isMatch = false;
  QString ownRoles = {};  // role numbers joined by commas
};

class GameTable : public QObject {
 public:
  static constexpr int kSeats = 18;

  GameTable(GameServer& serverIn, int idIn, const TableRules& rulesIn);
  ~GameTable() override;

  // Visitors come to watch; a seat is another step.
  void welcome(Visitor& visitor);
  void enter(Visitor& visitor);  // and tells the client to show the table
  void leave(Visitor& visitor);
  void letGo(Visitor& visitor);  // it has left by itself, and is told nothing
  void disconnected(Visitor& visitor, bool isByChoice = false);
  void sendState(Visitor& visitor);
  bool sit(Player& player);  // false when the table is full
  bool isMatch() const;      // there the server seats everybody and starts the game
  void standUp(int chair);
  void putOut(int chair);
  void passHost(int chair);

  int startMinimum() const;  // seated players; a match waits until all have come
  bool canStart() const;
  void start();
  void startSoon();  // a match, once its players have come
  void endGame();
  void changeRules(const TableRules& newRules);

  int chairOf(const Player* player) const;  // -1: none
  int chairOf(const Visitor& visitor) const { return chairOf(visitor.account); }
  int seated() const;
  int newcomers() const;  // who have just come, still stand and may want a seat
  const QList<Visitor*>& visitors() const { return visitors_; }
  QString record() const;  // how the lobby lists this table

  void sendAll(const QString& type, std::initializer_list<WireField> fields);
  void sendSeat(int chair, bool onlyFigure = false);
  // A message of the game's course. Each carries a mark of its own, by which the client drops repeated ones.
  using Ears = std::function<bool(int chair)>;  // who hears it; -1 for those who only watch
  void say(const char* type, std::initializer_list<WireField> fields, const Ears& ears = {}) {
    say(type, elements(fields), ears);
  }
  void say(const QString& type, const QString& fields, const Ears& ears = {});
  int newMark() { return ++lastMark_; }
  void chat(const Player& speaker, const QString& text);

  GameServer& server;
  const int id;
  TableRules rules;
  std::array<Seat, kSeats> seats;
  int host = -1;
  QList<QStringList> said;             // rows of carried/rows/talk.tsv, the latest last
  QList<std::pair<int, Topic>> toSay;  // what comes before all other talk, and from which chairs
  std::unique_ptr<Game> game;
  qint64 idleSince = 0;      // nobody has started a game since then
  bool isTemporary = false;  // made by a player, goes with the last one

  TableVotes votes{*this};
  QSet<std::pair<int, int>> proposals;  // of marriage, still without an answer: from whom and to whom

 private:
  QString seatText(int chair, int viewer) const;
  void sendRules(Visitor& visitor);
  void seatsChanged();

  QList<Visitor*> visitors_;
  int lastMark_ = 0;
  qint64 restUntil_ = 0;
  bool startsSoon_ = false;
};
