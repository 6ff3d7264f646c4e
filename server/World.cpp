#include "server/World.h"

namespace {

constexpr double kStartDiamonds = 100, kStartGold = 2000;
const char* const kStartFigure =
    "Face_1_1,Hair_1_1,EyeBrow_1_1,Eye_1_1,Nose_1_1,Mouth_1_1,UpperCos_1_1,LowerCos_1_1,Shoe_1_1,";

struct ReadyAccount {
  const char* userName;
  const char* password;
  const char* nickname;
  int sex;
  double diamonds, gold;
  int score, vipLevel, vipDays, unreadMails;
  bool isOperator;
  const char* about;
};

const ReadyAccount kReady[] = {
    {"lena", "moonlight1", "Lena", 1, 320, 15400, 2860, 0, 0, 2, false,
     "a player with some games behind her"},
    {"victor", "moonlight2", "Victor", 0, 12800, 96000, 14200, 3, 27, 0, false, "VIP level 3"},
    {"oskar", "moonlight3", "Oskar", 0, 0, 0, 0, 0, 0, 0, false, "no diamonds, no gold, no points"},
    {"warden", "moonlight4", "Warden", 1, 5000, 5000, 500, 0, 0, 0, true, "an operator"},
};

struct SettingRow {
  const char* name;
  const char* value;
  const char* help;
};

const SettingRow kSettings[] = {
    {"newestVersion", "", "client version that the sign-in demands; empty: any"},
    {"downloadUrl", "", "where the sign-in sends players with another version"},
    {"serverEntries", "1", "0: an accepted sign-in names no game servers"},
    {"askCharacter", "0", "1: new accounts choose a name and a figure first; 0: they get ready ones"},
    {"registrationsPerMinute", "30", "more new accounts in one minute are refused"},
    {"resetVersion", "1", "version of the list of cached resources to reset"},
    {"resetRecords", "", "names of those resources, joined by commas"},
};

}  // namespace

World::World() {
  for (const SettingRow& row : kSettings) settings_[row.name] = row.value;
  for (const ReadyAccount& ready : kReady) {
    Account& account = createAccount(ready.userName, ready.password);
    createCharacter(account, ready.nickname, ready.sex, kStartFigure);
    account.diamonds = ready.diamonds;
    account.gold = ready.gold;
    account.score = ready.score;
    account.vipLevel = ready.vipLevel;
    account.vipDays = ready.vipDays;
    account.unreadMails = ready.unreadMails;
    account.isOperator = ready.isOperator;
  }
}

QString World::accountsHelp() {
  QString text;
  for (const ReadyAccount& ready : kReady) {
    text += QString("  %1 %2 %3\n").arg(ready.userName, -10).arg(ready.password, -12).arg(ready.about);
  }
  return text;
}

QString World::settingsHelp() {
  QString text;
  for (const SettingRow& row : kSettings) text += QString("  %1 %2\n").arg(row.name, -24).arg(row.help);
  return text;
}

bool World::set(const QString& name, const QString& value) {
  if (!settings_.contains(name)) return false;
  settings_[name] = value;
  return true;
}

Account* World::account(const QString& userName) {
  const auto found = accounts_.find(userName);
  return found == accounts_.end() ? nullptr : &found->second;
}

Account* World::signIn(const QString& userName, const QString& password) {
  Account* const known = account(userName);
  return known && known->password == password ? known : nullptr;
}

Account* World::account(int uid) {
  for (auto& [userName, account] : accounts_) {
    if (account.uid == uid) return &account;
  }
  return nullptr;
}

Account* World::accountOfNickname(const QString& nickname) {
  for (auto& [userName, account] : accounts_) {
    if (account.nickname.compare(nickname, Qt::CaseInsensitive) == 0) return &account;
  }
  return nullptr;
}

Account& World::createAccount(const QString& userName, const QString& password) {
  Account& account = accounts_[userName];
  account.userName = userName;
  account.password = password;
  account.uid = nextUid_++;
  return account;
}

void World::createCharacter(Account& account, const QString& nickname, int sex, const QString& figure) {
  account.nickname = nickname;
  account.sex = sex;
  account.figure = figure.isEmpty() ? kStartFigure : figure;
  account.diamonds = kStartDiamonds;
  account.gold = kStartGold;
}
