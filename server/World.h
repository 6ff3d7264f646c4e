#pragma once
// What the stand-in servers know: players, accounts, settings and where everything listens. It lives in
// memory, changes as players act and is gone with the program.
#include <QDate>
#include <QHash>
#include <QMap>
#include <QString>
#include <deque>
#include <map>
#include <memory>
#include <typeindex>
#include <vector>

#include "server/WorldClock.h"

struct Rows;
class GameServer;
class Visitor;

// Somebody who can sit at a table: the character of an account, or one of the house's own players.
struct Player {
  int uid = 0;
  QString nickname;  // empty: this account has not created its character yet
  int sex = 0;       // 0 male, 1 female
  QString title;
  QString clan;
  int vipLevel = 0;
  int score = 0;
  int charm = 0;
  int fame = 0;  // shown as popularity
  QString figure;
  bool isOperator = false;
  bool isBot = false;
  bool hasPortrait = true;
  QDate since;  // when he came here; none: before this world began
};

struct Account : Player {
  bool hasCharacter() const { return !nickname.isEmpty(); }

  QString userName;
  QString password;
  int diamonds = 0;
  int gold = 0;
  int vipDays = 0;
  bool isFrozen = false;
  int silverTickets = 0, goldTickets = 0;  // for competitions
  int wishedCard = 0;                      // a role card for the next game
  QMap<int, int> props;                    // how many of each gift of the gift table
  QMap<int, int> eggTokens;                // by metal
};

class World {
 public:
  World();

  static QString accountsHelp();

  Account* account(const QString& userName);
  Account* signIn(const QString& userName,
                  const QString& password);  // none when the two do not belong together
  Player* player(int uid) const { return players_.value(uid); }
  QList<Player*> players() const { return players_.values(); }
  Player* playerOfNickname(const QString& nickname) const;  // names are unique, whatever their case
  Account* accountOf(int uid) const;                        // the house's players have none
  Account& createAccount(const QString& userName, const QString& password);
  static bool isProperName(const QString& name);  // no signs that the wire needs or nobody sees, no staff
  void createCharacter(Account& account, const QString& nickname, int sex, const QString& figure);

  // Takes the price, or nothing and answers false when it is more than the account has. The player is told
  // the new balance.
  bool pay(Account& account, int diamonds, int gold);
  // The same for a good of a catalogue. What the account is short of, or "".
  const char* buy(Account& account, const Rows& catalogue, int good);
  void tellBalances(const Account& account) const;

  // The house's own players keep the tables busy.
  static constexpr int kAnySex = -1, kOldPlayers = 120;
  Player& hireBot(int sex = kAnySex);
  // A new one, for a life beside the tables: no clan, no partner, no friends yet.
  Player& createBot(int sex = kAnySex);
  std::deque<Player>& bots() { return bots_; }  // in the order in which they came
  void dismissBot(Player& bot) { idleBots_.push_back(&bot); }

  // What a feature keeps here, a record that only its own file knows: world.data<MailBoxes>(). It begins as
  // it is made, from this world where it takes one.
  template <class Data>
  Data& data() {
    std::shared_ptr<void>& kept = data_[typeid(Data)];
    if constexpr (std::is_constructible_v<Data, World&>) {
      if (!kept) kept = std::make_shared<Data>(*this);
    } else {
      if (!kept) kept = std::make_shared<Data>();
    }
    return *static_cast<Data*>(kept.get());
  }

  // Named values that people and tests may change while the servers run.
  QString setting(const QString& name) const { return settings_.value(name); }
  bool set(const QString& name, const QString& value);  // false for an unknown name
  static QString settingsHelp();
  double speed() const;
  int time(int milliseconds) const;       // how long that lasts for its players
  QDate today() const;                    // by the calendar of this world
  void note(const QString& event) const;  // for who watches the servers; never any contents
  // Writes down all that a player is sent, one document a line. Only on an order that names the file.
  bool startRecording(const QString& userName, const QString& fileName);
  void record(const QString& userName, const QString& document) const;

  // A word that a client shows to prove that its request is no old one.
  QString newPass() { return QString::number(++lastPass_); }

  QString webUrl, contentUrl;
  QString packageFolder;
  QList<qint64> registrationTimes;

  WorldClock clock{*this};
  std::vector<GameServer*> gameServers;  // the common server too
  enum Where { Anywhere, InGames, OnCommon };
  QList<Visitor*> connections(int uid, Where where = Anywhere) const;  // of this player

 private:
  std::map<QString, Account> accounts_;
  QHash<int, Player*> players_;
  std::deque<Player> bots_;
  std::vector<Player*> idleBots_;
  QMap<QString, QString> settings_, recordings_;  // the files by user name
  std::map<std::type_index, std::shared_ptr<void>> data_;
  int nextUid_ = 1001, lastPass_ = 0;
};
