/*
 * Tells clients about players and lets them change their titles and nicknames. A profile is glued
 * together from small functions, each of which writes one group of elements, and what only
 * accounts have is left out for players of the house. The functions after the unnamed namespace
 * serve other files as well: levels, game records, pictures and rankings. Game records are kept in
 * the world by uid and made when first asked for, with invented figures for players who have no
 * joining date.
 */
#include "server/Profiles.h"

#include <QDateTime>
#include <algorithm>

#include "server/Achievements.h"
#include "server/Answers.h"
#include "server/Clans.h"
#include "server/Couples.h"
#include "server/Friends.h"
#include "server/GameTable.h"
#include "server/Rows.h"
#include "terms/Terms.h"

namespace {

// A player without titles still gets the outer element, empty.
QString listedTitles(World& world, const Player& player) {
  QString titles;
  for (const Title& title : titlesOf(world, player))
    titles += element("onetitle",
                      elements({{"titleid", title.id}, {"titletype", title.type}, {"title", title.text}}));
  return element("alltitle", titles);
}

// A std::map, so the reference that recordOf hands out stays good when other players get their
// records.
struct GameRecords {
  std::map<int, GameRecord> players;  // by uid
};

// Levels count from 1 and the array from 0, so MATCH_LEVELS[level] is where the next level begins.
// If the levels began at 0, 100 and 300, a score of 150 would be level 2 with 300 - 150 = 150 to
// go. At the top level there is nothing left to rise, hence 0.
QString competition(const Player& player) {
  const int level = levelOf(player.score);
  return elements(
      {{"competitionlevel", level},
       {"competitionscore", player.score},
       {"risescore",
        level < int(std::size(terms::MATCH_LEVELS)) ? terms::MATCH_LEVELS[level] - player.score : 0}});
}

// Picks the items whose first field ends in "Effect", the ones that portraitOf leaves out of the
// picture.
QString effects(const Player& player) {
  QStringList effects;
  for (const QString& item : player.figure.split(',', Qt::SkipEmptyParts))
    if (item.section('_', 0, 0).endsWith("Effect")) effects.append(item);
  return effects.join(',');
}

QString clan(World& world, const Player& player) {
  const Clan* const clan = clanOf(world, player.uid);
  // Without a clan this flag is sent alone, and none of the other fields.
  if (!clan) return elements({{"havefimaly", 0}});
  const Player& leader = *world.player(clan->leader());
  return elements({{"havefimaly", 1},
                   {"familyname", clan->name},
                   {"familynickname", clan->tag},
                   {"familycreatetime", clan->created},
                   {"familymembercount", clan->members.size()},
                   {"familyintroduction", clan->introduction},
                   {"familyleadernickname", leader.nickname},
                   {"familyleaderlagerpic", portraitOf(world, leader)}});
}

// Whoever is online can be followed to his table.
QString whereabouts(World& world, int viewer, int uid) {
  // The place has the form "<game type>_<room>_<table>". value() gives an empty field where a part
  // is missing, and an empty place leaves loverInfo empty.
  const auto [place, isOnline] = presenceOf(world, viewer, uid);
  const QStringList fields = place.split('_');
  return elements({{"online", int(isOnline)}}) +
         element("loverInfo", place.isEmpty() ? ""
                                              : elements({{"gameType", fields[0]},
                                                          {"gameRoomId", fields.value(1)},
                                                          {"tableId", fields.value(2)}}));
}

// The field havelover has three values: 0 for nobody, 1 for a couple and 2 for somebody who has
// proposed and waits. A couple is looked for first, so a suitor is not mentioned while there is
// one.
QString love(World& world, int viewer, const Player& player) {
  const QString now = writtenTime(QDateTime::currentDateTimeUtc());
  if (const Couple* const couple = coupleOf(world, player.uid)) {
    const Player& partner = *world.player(couple->partnerOf(player.uid));
    return elements({{"havelover", 1},
                     {"loveruid", partner.uid},
                     {"lovername", partner.nickname},
                     {"loverlargepic", portraitOf(world, partner)},
                     {"recordid", couple->id},
                     {"loverstarttime", couple->since},
                     {"systemtime", now},
                     {"lovevalue", couple->love},
                     {"loveknown", couple->flowers}}) +
           whereabouts(world, viewer, partner.uid);
  }
  // suitorOf gives a uid, and no player belongs to it when nobody has proposed.
  const Player* const suitor = world.player(suitorOf(world, player.uid));
  if (!suitor) return elements({{"havelover", 0}});
  return elements({{"havelover", 2}, {"fromuid", suitor->uid}, {"fromname", suitor->nickname}});
}

// Goods with a count of 0 are passed over. Props stand inside allprop, while tickets follow it as
// elements of their own, kind 0 for gold and 1 for silver.
QString belongings(const Account& account) {
  const Rows& gifts = Rows::of("giftInfo");
  QString items;
  for (const auto& [gift, count] : account.props.asKeyValueRange())
    if (count > 0)
      items += element("oneprop", elements({{"proptype", gifts.value(gift, "type")},
                                            {"propnumber", gifts.value(gift, "number")},
                                            {"propcount", count}}));
  QString tickets;
  for (const auto& [kind, count] : {std::pair(0, account.goldTickets), {1, account.silverTickets}})
    if (count > 0)
      tickets += element("ipropinfo", elements({{"proptype", 1}, {"propnum", kind}, {"propcount", count}}));
  return element("allprop", items) + tickets + elements({{"money", account.diamonds}});
}

WebAnswer profile(World& world, const WebRequest& request) {
  const Player* const player = world.player(request["searchUid"].toInt());
  // An unknown player and one who has no nickname yet look the same to the client: an empty root.
  if (!player || player->nickname.isEmpty()) return element("root", {});
  // Null for players of the house. They get an amount of silver made up from their score, 3 for
  // each point, and no belongings.
  const Account* const account = world.accountOf(player->uid);
  const int viewer = request["uid"].toInt();
  // These flags say what the viewer can still do: follow somebody he does not follow yet, block
  // somebody he has not blocked. Operators can be neither followed nor blocked.
  const bool canFollow = !player->isOperator && !followedBy(world, viewer).contains(player->uid),
             canBlock = !player->isOperator && !hasBlocked(world, viewer, player->uid);
  const QString person = elements({{"uid", player->uid},
                                   {"nickname", player->nickname},
                                   {"sex", player->sex},
                                   {"usetitle", player->title},
                                   {"canupdatetitleflg", int(!player->isOperator)},
                                   {"silvercount", account ? account->gold : player->score * 3},
                                   {"totalscore", player->score},
                                   {"known", player->fame},
                                   {"charm", player->charm},
                                   {"userFigure", player->figure},
                                   {"largepic", portraitOf(world, *player)},
                                   {"canaddfriendflg", int(canFollow)},
                                   {"canaddblackflg", int(canBlock)},
                                   {"effectinfo", effects(*player)}});
  // The parts are joined side by side in one element, so their field names must not clash.
  return element("root",
                 element("c", person + gamesOf(world, *player) + competition(*player) + clan(world, *player) +
                                  love(world, viewer, *player) + listedTitles(world, *player) +
                                  (account ? belongings(*account) : QString())));
}

// The one form of answer for wearing and for removing a title: flg is 1 for success, usetitle is
// the title to show afterwards.
WebAnswer titleAnswer(int flag, const QString& title, const QString& message) {
  return element("root", element("c", elements({{"flg", flag}, {"usetitle", title}, {"mess", message}})));
}

WebAnswer wearTitle(World& world, const WebRequest& request) {
  Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return titleAnswer(0, {}, kWrongPassword);
  const QList<Title> titles = titlesOf(world, *account);
  // Searches the titles that the player holds at this moment, so an id alone is not enough to wear
  // one. The list is a local variable because the iterator points into it.
  const auto title = std::ranges::find(titles, request["c"].toInt(), &Title::id);
  // Sends the title still worn, so the client goes on showing the right one.
  if (title == titles.end()) return titleAnswer(0, account->title, "You do not have this title.");
  // The account keeps the text of the title and not its id.
  account->title = title->text;
  return titleAnswer(1, account->title, {});
}

WebAnswer removeTitle(World& world, const WebRequest& request) {
  Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return titleAnswer(0, {}, kWrongPassword);
  // Taking off nothing counts as a failure, with flg 0.
  if (account->title.isEmpty()) return titleAnswer(0, {}, "You wear no title.");
  account->title.clear();
  return titleAnswer(1, {}, {});
}

WebAnswer rename(World& world, const WebRequest& request) {
  Account* const account = world.signIn(request["userName"], request["password"]);
  const QString name = request["newName"];
  // The first trouble found is the one reported. The account must be tested first, since the last
  // test reads its diamonds. The length counts UTF-16 units, unlike the names of pets, where
  // letters beyond ASCII count two.
  const QString trouble = !account                                       ? kWrongPassword
                          : !World::isProperName(name) || name.isEmpty() ? "This name is not allowed."
                          : name.size() > terms::NICKNAME_LENGTH         ? "This name is too long."
                          : world.playerOfNickname(name)                 ? "This name is taken."
                          : account->diamonds < terms::NEW_NAME          ? "Insufficient diamond"
                                                                         : "";
  if (!trouble.isEmpty()) return element("root", element("item", elements({{"mess", trouble}})));
  // Nothing has changed up to here, so a refused name costs nothing. The price was compared with
  // the balance above, which therefore can't fall below 0.
  account->nickname = name;
  account->diamonds -= terms::NEW_NAME;
  return element("root", element("item", elements({{"mess", "Nickname Successfully Updated"},
                                                   {"money", account->diamonds},
                                                   {"name", name}})));
}

const WebAnswers kAnswers{
    {"/web/MirbKillGame/GetMirbKillTextPersonalInfo.do", profile},
    {"/web/MirbKillGame/UpdateMirbKillTextUserTitle.do", wearTitle},
    {"/web/MirbKillGame/DeleteMirbKillTextUserTitle.do", removeTitle},
    {"/web/MirbKillGame/MirbKillGameUserUpdateName.do", rename},
};

}  // namespace

// Counts how many thresholds the score has reached: upper_bound finds the first one above it, so a
// score equal to a threshold already has that level. MATCH_LEVELS must be in ascending order.
// Scores below 0 count as 0.
int levelOf(int score) {
  return int(std::ranges::upper_bound(terms::MATCH_LEVELS, std::max(0, score)) -
             std::begin(terms::MATCH_LEVELS));
}

// The players that a new world begins with have played as their scores tell, and each has a camp with which
// he has never won.
GameRecord& recordOf(World& world, const Player& player) {
  // The figures are worked out once, when the record is made. Later calls return it as it stands,
  // with whatever games have been added since.
  const auto [entry, isNew] = world.data<GameRecords>().players.try_emplace(player.uid);
  GameRecord& record = entry->second;
  // A player with a joining date has really started from nothing and keeps the zeros.
  if (!isNew || player.since.isValid()) return record;
  // A score of 2400 makes 100 games. Uid 10 then gets 100 / 30 = 3 escapes, 1700 minutes and a
  // former score of 24 * (75 + 30) = 2520.
  const int games = std::max(0, player.score) / 24;
  for (int camp = 0; camp < int(record.wins.size()); ++camp) {
    // From 1 to 5, so 7 - share stays above 0. Uid 10 with 100 games has share 1 in camp 0, which
    // makes 100 * 1 / 14 = 7 losses and 100 * 6 / 16 = 37 wins.
    const int share = 1 + (player.uid + camp * 3) % 5;
    record.losses[camp] = games * share / 14;
    // Of four camps in a row exactly one gives a remainder of 0, and that is the one without a
    // win. For uid 10 it is camp 2, as 12 % 4 = 0.
    record.wins[camp] = (player.uid + camp) % 4 ? games * (7 - share) / 16 : 0;
  }
  record.escapes = games / 30;
  record.minutes = games * 17;
  record.formerScore = std::max(0, player.score) / 100 * (75 + player.uid * 7 % 40);
  return record;
}

QString gamesOf(World& world, const Player& player) {
  // The names are bound in the order in which GameRecord declares its members. Wins and losses
  // have the same type, so swapping them there would swap them here without an error.
  const auto& [wins, losses, escapes, minutes, streak, formerScore] = recordOf(world, player);
  return elements({{"totaltime", minutes},
                   {"killerwincount", wins[Werewolves]},
                   {"killerlosecount", losses[Werewolves]},
                   {"policewincount", wins[Hunters]},
                   {"policelosecount", losses[Hunters]},
                   {"civilianwincount", wins[Civilians]},
                   {"civilianlosecount", losses[Civilians]},
                   {"zombiewincount", wins[Zombies]},
                   {"zombielosecount", losses[Zombies]},
                   {"escapecount", escapes}});
}

// As the player looks now, but for what lies around him.
QString portraitOf(const World& world, const Player& player) {
  // The address is made from the figure, so other clothes mean another picture. The order of the
  // items counts as well.
  if (!player.hasPortrait) return {};
  QStringList wear;
  for (const QString& item : player.figure.split(',', Qt::SkipEmptyParts)) {
    const QStringList fields = item.split('_');
    // Pets, bubbles and effects surround the player and are no part of the picture.
    if (fields[0] == "Pet" || fields[0] == "Pop" || fields[0].endsWith("Effect")) continue;
    // The third field is the number of a row in figureColors. An item without a colour there is
    // named by its first two fields alone, as in "Hair_3".
    const QString color = Rows::of("figureColors").value(fields.value(2).toInt(), "color");
    wear += fields[0] + '_' + fields.value(1) + (color.isEmpty() ? "" : '_' + color);
  }
  return world.contentUrl + "/web/resources/images/MirbMobileEN/Portraits/" + wear.join(',') + ".jpg";
}

QString photoOf(const World& world, const Player& player) {
  static const char* const kPhotos[] = {"MirbActivities/ActivitiesBtnPic1.png", "GameBG/Tiny/Night_5.jpg",
                                        "Portraits/gone.png"};
  // Remainders 0 to 2 take one of the odd pictures: uid 8 gets the second. From 3 on it is the
  // portrait, and 7, which no remainder reaches, means that for everybody when the setting is off.
  const int kind = world.setting("oddPhotos") == "1" ? player.uid % 7 : 7;
  return kind < int(std::size(kPhotos))
             ? world.contentUrl + "/web/resources/images/MirbMobileEN/" + kPhotos[kind]
             : portraitOf(world, player);
}

QList<Player*> ranked(World& world, const std::function<int(const Player&)>& valueOf) {
  // Comes before the loop because it may add players to the world, which must not happen while the
  // loop goes through them.
  residents(world, World::kOldPlayers);  // so that every list is full
  // Values are stored negated, so plain ascending order puts the highest first and settles ties by
  // the lower uid. 80 for uid 7 and 50 for uids 9 and 4 come out as 7, 4, 9.
  std::vector<std::tuple<int, int, Player*>> values;
  for (Player* const player : world.players())
    if (const int value = valueOf(*player); value > 0 && !player->nickname.isEmpty() && !player->isOperator)
      values.emplace_back(-value, player->uid, player);
  std::ranges::sort(values);
  QList<Player*> players;
  for (const auto& [value, uid, player] : values) players += player;
  return players;
}

// Hires first and collects afterwards, so no address is taken while the list of bots still grows.
QList<Player*> residents(World& world, int count) {
  while (int(world.bots().size()) < count) world.hireBot();
  // Taken from the front, so a larger count returns the same players and some more behind them.
  QList<Player*> first;
  for (int i = 0; i < count; ++i) first += &world.bots()[i];
  return first;
}
