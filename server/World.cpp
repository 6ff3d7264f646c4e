/*
 * Holds the players, accounts and settings that the servers share, and hands out pointers to them.
 * Accounts and the house's own players live in containers that do not move their elements; one
 * index by uid spans both, and their uids come from one counter. The constructor loads the
 * settings and then the ready accounts, while the house's players are made on demand and hired
 * again after a rest. Payments change an account and then tell its open connections the balance.
 * Settings are kept as text and read anew at each use, so a change works at once.
 */
#include "server/World.h"

#include <QFile>
#include <QRegularExpression>
#include <QTextStream>

#include "platform/core/ShownText.h"
#include "server/Chance.h"
#include "server/GameServer.h"
#include "server/Rows.h"
#include "terms/Terms.h"

namespace {

constexpr int kStartDiamonds = 100, kStartGold = 6000;
const char* const kStartFigures[] = {  // by sex
    "Face_2_2,Hair_12_30,EyeBrow_2_0,Eye_5_15,Nose_3_0,Mouth_5_0,UpperCos_8_45,LowerCos_4_57,Shoe_2_41,",
    "Face_5_2,Hair_8_36,EyeBrow_1_0,Eye_20_15,Nose_24_0,Mouth_28_0,UpperCos_11_56,LowerCos_6_56,Shoe_10_40,"};

// What the house's players wear, and the colours that it comes in.
struct Wear {
  const char* part;
  // An empty list for women means that both sexes choose from the first one.
  QList<int> ofMen, ofWomen;
  // Both ends are included, and a part that names no colours gets 0.
  int firstColour = 0, lastColour = 0;
};
const Wear kClothes[] = {
    {"Face", {2, 3, 5, 7, 9}, {1, 3, 4, 5, 8}, 1, 10},
    {"Hair", {3, 5, 6, 10, 12, 13, 14, 15, 16, 21, 22}, {1, 2, 4, 5, 7, 8, 9, 11, 17, 18, 19, 20}, 21, 36},
    {"EyeBrow", {1, 2, 5, 7}, {1, 3, 5, 6, 8}},
    {"Eye", {1, 2, 4, 5, 9, 10}, {1, 3, 6, 7, 9, 11, 12}, 11, 20},
    {"Nose", {1, 3, 5, 6, 7}, {1, 2, 4, 5, 7}},
    {"Mouth", {1, 2, 5, 7, 9, 12}, {1, 2, 4, 7, 9, 13}},
    {"UpperCos", {1, 2, 5, 8, 10, 11, 15, 18, 20}, {1, 2, 8, 10, 11, 14, 16, 18, 20}, 37, 60},
    {"LowerCos", {1, 3, 4, 6, 9, 12}, {2, 5, 6, 7, 8, 10, 11}, 37, 60},
    {"Shoe", {1, 2, 4, 5, 10}, {1, 3, 4, 5, 10}, 37, 60}};
// What some of them have bought, won or been given since. Effects name the minutes left, and look like it.
const Wear kExtras[] = {
    {"HairAcss", {1, 2, 3, 9, 10, 11, 14, 16}, {1, 2, 3, 4, 6, 9, 10, 11, 14, 16}, 37, 60},
    {"FaceAcss", {1, 4, 6, 7, 10, 11, 14}, {1, 7, 10, 11, 14}},
    {"BodyAcss", {2, 6, 7, 39}, {4, 5, 6, 7, 39}},
    {"beijing", {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12}, {}},
    {"Mounts", {1, 2, 3, 4, 6, 7, 8, 9}, {}},
    {"HeadEffect", {3}, {}, 121, 600},
    {"FaceEffect", {2}, {}, 61, 120},
    {"Pop", {1, 2, 3, 4, 5, 6, 7, 8, 9}, {}},
    {"Pet", {2, 5, 12, 17, 25, 31, 40}, {}}};

// With a number behind them they are as long as players may choose theirs.
const QStringList kBotNames[] = {
    {"Bruno", "Dario", "Felix", "Hugo", "Jonas", "Levin", "Nils", "Piet", "Silas", "Yann", "Leopold"},
    {"Alma", "Cleo", "Edda", "Greta", "Ida", "Kira", "Mara", "Olga", "Romy", "Tilda", "Jolanda"}};
const char* const kClans[] = {"Moon", "Owls", "Lantern", "Mill"};

QString randomFigure(int sex) {
  const auto choose = [sex](const Wear& wear) {
    // For a face the colour is 1 + chance(10), so 1 to 10. The comma at the end lets the parts be
    // strung together without a separator.
    return QString("%1_%2_%3,")
        .arg(wear.part)
        .arg(pick(sex && !wear.ofWomen.isEmpty() ? wear.ofWomen : wear.ofMen))
        .arg(wear.firstColour + chance(wear.lastColour - wear.firstColour + 1));
  };
  QString figure;
  for (const Wear& wear : kClothes) figure += choose(wear);
  // Clothes are worn without exception, but each of these extras comes to about one player in six.
  for (const Wear& wear : kExtras)
    if (!chance(6)) figure += choose(wear);
  return figure;
}

constexpr int kResting = 8;  // players of the house who stay away for a while

struct ReadyAccount {
  const char *userName, *password, *nickname;
  int sex = 0;
  int diamonds = 0, gold = 0;
  int score = 0, vipLevel = 0, vipDays = 0;
  bool isOperator = false;
  const char* about;
  const char* figure = "";
  // Left empty, the constructor deals out gifts by the score instead.
  QMap<int, int> props = {};  // how many of which gifts
  const char* clan = "";
};

// clang-format off
const ReadyAccount kReady[] = {
    {.userName = "lena", .password = "moonlight1", .nickname = "Lena", .sex = 1,
     .diamonds = 320, .gold = 15400, .score = 2860,
     .about = "some games behind her, role cards, and a partner: Victor",
     .figure = "Face_27_2,Hair_1_26,EyeBrow_29_0,Eye_20_14,Nose_25_0,Mouth_30_0,UpperCos_25_54,LowerCos_26_57,"
               "Shoe_23_40,HairAcss_6_46,Pet_17_0,Pop_9_0,",
     .props = {{1, 2}, {4, 1}, {11, 1}, {19, 150}}, .clan = "Wake"},
    {.userName = "victor", .password = "moonlight2", .nickname = "Victor",
     .diamonds = 12800, .gold = 96000, .score = 14200, .vipLevel = 3, .vipDays = 27,
     .about = "VIP level 3, Lena's partner, and the leader of her clan",
     .figure = "Face_29_5,Hair_22_22,EyeBrow_10_0,Eye_22_12,Nose_27_0,Mouth_28_0,UpperCos_11_57,LowerCos_24_42,"
               "Shoe_1_41,HairAcss_3_46,FaceAcss_7_46,BodyAcss_11_40,beijing_5_0,Pet_25_0,Pop_19_0,suitid_1,",
     .clan = "Wake"},
    {.userName = "oskar", .password = "moonlight3", .nickname = "Oskar", .about = "no diamonds, no gold, no points"},
    {.userName = "warden", .password = "moonlight4", .nickname = "Warden", .sex = 1,
     .diamonds = 5000, .gold = 5000, .score = 500, .isOperator = true,
     .about = "an operator who is founding a clan; a letter of love is waiting",
     .figure = "Face_5_9,Hair_11_30,EyeBrow_1_0,Eye_25_17,Nose_24_0,Mouth_1_0,UpperCos_9_53,LowerCos_3_58,"
               "Shoe_4_46,FaceAcss_10_0,Mounts_5_57,Pop_2_0,"},
    {.userName = "greta", .password = "moonlight5", .nickname = "Greta", .sex = 1,
     .diamonds = 800, .gold = 60000, .score = 900, .about = "no clan, and enough diamonds and gold to found one"},
};
// clang-format on

struct SettingRow {
  // The value is what the setting begins with. Only names that have a row here can be set later,
  // as World::set refuses the others.
  const char* name;
  const char* value;
  const char* help;
};

const SettingRow kSettings[] = {
    {"newestVersion", "", "client version that the sign-in demands; empty: any"},
    {"downloadUrl", "", "where the sign-in sends players with another version"},
    {"serverEntries", "1", "0: an accepted sign-in names no game servers"},
    {"askCharacter", "1", "0: new accounts get a ready name and figure instead of choosing them"},
    {"registrationsPerMinute", "30", "more new accounts in one minute are refused"},
    {"log", "0", "1: prints the name of every request and message"},
    {"dataVersion", "2", "version of all catalogues; raise it to send them again"},
    {"activities", "4", "number of activity pages"},
    {"mostFriends", "2000", "how many players one may follow"},
    {"greetings", "20", "minutes between two messages that friends of the house write first"},
    {"newPrices", "", "what clothes cost but the shop's pages don't tell yet: 1083_43000; 1017_0: sold out"},
    {"vipSale", "0", "1: VIP days are on sale"},
    {"auction", "running", "the sale: soon, running, closed, or next for the next period"},
    {"auctionCode", "", "answers the next request of the auction or the treasures with this code, 1 to 7"},
    {"questCode", "", "answers every claim of a quest's reward with this code, 1 to 7"},
    {"competitionRefusal", "", "answers every purchase in the competition's shops with this code, 1 to 8"},
    {"days", "0", "moves the servers' date on by so many days"},
    {"refusal", "", "refuses every check-in, award for time online and spin of the wheel with these words"},
    {"wheelPrize", "",
     "the next prizes of the lucky wheel: 10_50 (diamonds), 9_7 (VIP days), 1 to 8; empty: any"},
    {"oddPhotos", "0", "1: some players have put up pictures that are no portraits, or are gone"},
    {"speed", "1", "how many times faster than usual games and bots move"},
    {"company", "4", "so many more players than a game needs come to a table where people sit"},
    {"role", "", "number of the role that people are dealt; empty: any"},
    {"competition", "0", "the competition is 0: open, 1: preparing the player, 2: over, 3: not begun yet"},
    {"matchTable", "0", "number of the table where matches are played; 0: each has one of its own"},
    {"loveAnswer", "", "answers every answer to a letter of love with this code, 0 to 5"},
    {"packageVersion", "", "gives all packages this version; empty: their own"},
    {"resetVersion", "1", "version of the list of cached resources to reset"},
    {"resetRecords", "", "names of those resources, joined by commas"},
};

}  // namespace

World::World() {
  // The settings come first because createAccount asks for today, which reads one of them.
  for (const SettingRow& row : kSettings) settings_[row.name] = row.value;
  for (const ReadyAccount& ready : kReady) {
    Account& account = createAccount(ready.userName, ready.password);
    // createAccount has just put in today's date; none marks somebody who was here before this
    // world began.
    account.since = {};
    // This also puts in the sums and the ticket that a new character starts with, so the ready
    // account's own values have to follow it.
    createCharacter(account, ready.nickname, ready.sex, ready.figure);
    account.diamonds = ready.diamonds;
    account.gold = ready.gold;
    account.score = ready.score;
    // Everything below grows out of the score. Lena's 2860 points make 408 charm, 572 fame, 3
    // silver tickets and no gold one.
    account.charm = ready.score / 7;
    account.fame = ready.score / 5;
    account.silverTickets = ready.score / 900;
    account.goldTickets = ready.score / 4000;
    account.vipLevel = ready.vipLevel;
    account.vipDays = ready.vipDays;
    account.isOperator = ready.isOperator;
    account.props = ready.props;
    account.clan = ready.clan;
    const QList<QStringList>& gifts = Rows::of("giftInfo").rows;
    // Victor lists no gifts, so his 14200 points give him the first 23 kinds of the table, or
    // fewer if it is shorter. Lena's own list is left as it is.
    const int kinds = ready.props.isEmpty() ? std::min(ready.score / 600, int(gifts.size())) : 0;
    // The remainder is taken before 1 is added, so the counts run from 1 to 130: the gift in row 8
    // comes 136 % 130 + 1 = 7 times.
    for (int gift = 0; gift < kinds; ++gift) account.props[gifts[gift][0].toInt()] = 1 + gift * 17 % 130;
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
  // The value is not checked here. Whoever reads a setting has to cope with odd text, as speed
  // does.
  settings_[name] = value;
  return true;
}

Account* World::account(const QString& userName) {
  const auto found = accounts_.find(userName);
  return found == accounts_.end() ? nullptr : &found->second;
}

Account* World::signIn(const QString& userName, const QString& password) {
  Account* const known = account(userName);
  // A wrong password and an unknown name give the same null, so callers cannot tell them apart.
  return known && known->password == password ? known : nullptr;
}

Player* World::playerOfNickname(const QString& nickname) const {
  const auto found = std::ranges::find_if(players_, [&](const Player* player) {
    return player->nickname.compare(nickname, Qt::CaseInsensitive) == 0;
  });
  // Accounts without a character have an empty nickname and would match an empty search, so that
  // case answers none.
  return found == players_.end() || nickname.isEmpty() ? nullptr : *found;
}

Account* World::accountOf(int uid) const {
  Player* const found = player(uid);
  // The cast holds because only two kinds of player enter the index: accounts, and the house's
  // players, which createBot marks before it adds them.
  return found && !found->isBot ? static_cast<Account*>(found) : nullptr;
}

Account& World::createAccount(const QString& userName, const QString& password) {
  // The name has to be new. For a known one this returns the existing record, which would then get
  // another password and uid while its old uid still led to it.
  Account& account = accounts_[userName];
  account.userName = userName;
  account.password = password;
  account.uid = nextUid_++;
  account.since = today();
  players_[account.uid] = &account;
  return account;
}

bool World::isProperName(const QString& name) {
  // Several of these signs separate values on the wire: the wheel, for one, announces "1_Lena_50",
  // which a nickname with an underscore would break up. Digits are allowed, and the house's
  // players have them.
  static const QRegularExpression signs(R"([,;|:"'./!@#$%^&*_{}\\<>\[\]\s])");
  static const QRegularExpression staff(terms::STAFF);
  // The name must also come back unchanged from visibleName, so it is refused rather than tidied
  // up.
  return !name.contains(signs) && !latinTwin(name).contains(staff) && visibleName(name) == name;
}

void World::createCharacter(Account& account, const QString& nickname, int sex, const QString& figure) {
  account.nickname = nickname;
  account.sex = sex;
  // sex is used as an index here and must be 0 or 1.
  account.figure = figure.isEmpty() ? kStartFigures[sex] : figure;
  account.diamonds = kStartDiamonds;
  account.gold = kStartGold;
  account.goldTickets = 1;  // until a first win no others count
}

bool World::pay(Account& account, int diamonds, int gold) {
  // Both balances are checked before either is touched, so a price in two currencies is never half
  // paid.
  if (account.diamonds < diamonds || account.gold < gold) return false;
  account.diamonds -= diamonds;
  account.gold -= gold;
  tellBalances(account);
  return true;
}

const char* World::buy(Account& account, const Rows& catalogue, int good) {
  const int price = catalogue.number(good, "price");
  // Only a pricetype of 1 means gold; anything else is charged in diamonds.
  const bool costsGold = catalogue.number(good, "pricetype") == 1;
  // This takes the money and nothing more. The caller hands over the good, and only after an empty
  // answer.
  if (pay(account, costsGold ? 0 : price, costsGold ? price : 0)) return "";
  return costsGold ? "Gold Shortage" : "Diamonds Shortage";
}

void World::tellBalances(const Account& account) const {
  for (Visitor* const visitor : connections(account.uid)) {
    // On a game server only connections that sit at a table are told; on the common server that
    // does not matter.
    if (!visitor->server.isCommon() && !visitor->table) continue;
    visitor->send("PlayerRemainMoney", {{"money", account.diamonds}, {"silver", account.gold}});
  }
}

QList<Visitor*> World::connections(int uid, Where where) const {
  QList<Visitor*> found;
  for (const GameServer* const server : gameServers) {
    // OnCommon passes over servers that are not common, InGames passes over the common one, and
    // Anywhere passes over none.
    if (where != Anywhere && server->isCommon() != (where == OnCommon)) continue;
    for (Visitor* const visitor : server->visitors()) {
      // Visitors who have not signed in have no account yet. One player may have several
      // connections, and they all go into the list.
      if (visitor->account && visitor->account->uid == uid) found.append(visitor);
    }
  }
  return found;
}

// Text that is no number reads as 0. The lower bound turns that into 0.01, so time never divides
// by zero.
double World::speed() const { return std::max(0.01, setting("speed").toDouble()); }

// At speed 2 a wait of 3000 becomes 1500. However high the speed, at least 1 millisecond is left.
int World::time(int milliseconds) const { return std::max(1, int(milliseconds / speed())); }

QDate World::today() const { return QDate::currentDate().addDays(setting("days").toInt()); }

void World::note(const QString& event) const {
  if (setting("log") == "1") QTextStream(stdout) << event << Qt::endl;
}

bool World::startRecording(const QString& userName, const QString& fileName) {
  // The old recording ends first, so an empty file name simply stops it, and a file that cannot be
  // opened leaves none running.
  recordings_.remove(userName);
  if (fileName.isEmpty()) return true;
  // Opening for writing also empties a file that is already there. The temporary closes it again
  // at once, and record opens it anew for each document.
  if (!QFile(fileName).open(QFile::WriteOnly)) return false;
  recordings_[userName] = fileName;
  return true;
}

void World::record(const QString& userName, const QString& document) const {
  QFile file(recordings_.value(userName));
  // Line breaks inside a document become character references, which keeps it on one line and
  // still lets XML give them back.
  if (recordings_.contains(userName) && file.open(QFile::Append))
    file.write(QString(document).replace('\n', "&#10;").toUtf8() + '\n');
}

Player& World::hireBot(int sex) {
  // dismissBot adds at the back, so the first match has waited longest. It is hired only if at
  // least 8 others stand behind it: with 9 idle players the first may come, with 8 a new one is
  // made. When nobody matches the distance is 0, so the end is never followed.
  const auto idle =
      std::ranges::find_if(idleBots_, [sex](const Player* bot) { return sex == kAnySex || bot->sex == sex; });
  // Whom a host has just put out does not come back at once.
  if (idleBots_.end() - idle > kResting) {
    Player& bot = **idle;
    idleBots_.erase(idle);
    return bot;
  }
  Player& bot = createBot(sex);
  // The clans take them in as they come, and bring so many others that nobody is an old player afterwards.
  if (int(bots_.size()) <= kOldPlayers && !chance(4)) bot.clan = pick(kClans);
  return bot;
}

Player& World::createBot(int sex) {
  // A deque that grows at its end leaves its elements in place, which the pointers in the index
  // and among the idle rely on.
  Player& bot = bots_.emplace_back();
  bot.isBot = true;
  bot.uid = nextUid_++;
  bot.sex = sex == kAnySex ? chance(2) : sex;
  const QString name = pick(kBotNames[bot.sex]);
  int number = bot.uid % 1000;
  // Player 1206 first tries a name with 206, then 207, until it is free. The new player must not
  // be in the index yet, or the search would find him under each name he tries and never end.
  do bot.nickname = name + QString::number(number++);
  while (playerOfNickname(bot.nickname));
  // The size already includes the new one, so the 1st, 7th, 13th and so on get a level from 1 to
  // 5.
  bot.vipLevel = bots_.size() % 6 == 1 ? 1 + chance(5) : 0;  // so that every table has some
  // Players hired later have reached less, so that the first ones stay at the top of all rankings.
  const bool isOld = int(bots_.size()) <= kOldPlayers;
  // About two in three of the first 120 may reach up to 59999 points and the rest of them up to
  // 2999, while those who come later stay below 500.
  bot.score = isOld && !chance(3) ? chance(60000) : chance(isOld ? 3000 : 500);
  bot.charm = chance(isOld ? 2500 : 1000);
  bot.fame = chance(isOld ? 4000 : 1500);
  // The figure depends on the sex, so that has to be settled before.
  bot.figure = randomFigure(bot.sex);
  players_[bot.uid] = &bot;
  return bot;
}
