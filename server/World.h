#pragma once
// What the stand-in servers know: accounts, settings and where everything listens. It lives in memory,
// changes as players act and is gone with the program.
#include <QMap>
#include <QString>
#include <QStringList>
#include <map>

struct Account {
  QString userName;
  QString password;
  int uid = 0;
  QString nickname;  // empty: this account has not created its character yet
  int sex = 0;       // 0 male, 1 female
  QString title;
  QString clan;
  double diamonds = 0;
  double gold = 0;
  int score = 0;
  int vipLevel = 0;
  int vipDays = 0;
  int unreadMails = 0;
  bool isOperator = false;
  QString figure;
};

struct GameAddress {
  int id = 0;
  bool isCommon = false;
  int port = 0;
};

class World {
 public:
  World();

  static QString accountsHelp();

  Account* account(const QString& userName);
  Account* signIn(const QString& userName,
                  const QString& password);  // none when the two do not belong together
  Account* account(int uid);
  Account* accountOfNickname(const QString& nickname);
  Account& createAccount(const QString& userName, const QString& password);
  void createCharacter(Account& account, const QString& nickname, int sex, const QString& figure);
  const std::map<QString, Account>& accounts() const { return accounts_; }

  // Named values that people and tests may change while the servers run.
  QString setting(const QString& name) const { return settings_.value(name); }
  bool set(const QString& name, const QString& value);  // false for an unknown name
  static QString settingsHelp();

  QString webUrl, contentUrl;
  QList<GameAddress> gameAddresses;
  QString packageFolder;
  QList<qint64> registrationTimes;

 private:
  std::map<QString, Account> accounts_;
  QMap<QString, QString> settings_;
  int nextUid_ = 1001;
};
