/*
 * Keeps a world's couples, love letters and board notices, and answers the requests about them.
 * All of it lies in one Couples record: couples() fetches it and sets up the first couple, hall()
 * also adds the house's couples and notices. A letter goes from writeLetter() to answerLetter(), a
 * proposal at a table from propose() to answerProposal(), and a yes to either ends in marry(). The
 * web handlers sign the account in first and reply with a message number, 0 for success.
 */
#include "server/Couples.h"

#include <QDateTime>
#include <algorithm>
#include <functional>

#include "server/Achievements.h"
#include "server/Answers.h"
#include "server/Effects.h"
#include "server/Friends.h"
#include "server/Gifts.h"
#include "server/Mails.h"
#include "server/Quests.h"
#include "server/Rows.h"
#include "terms/Terms.h"

namespace {

constexpr char kEffect[] = "LoverEffect";
constexpr int kLoveMinutes = 120;  // that it lasts on both figures
// Gift numbers. The ring's row in giftInfo holds the love that a couple starts with, and the arrow
// goes to whoever gives the largest bunch of flowers.
constexpr int kCupidArrow = 61, kRing = 60;

// The house's own couples: days together, love and flowers. The flowers of some are just short of a new ring.
constexpr struct {
  int days, love, flowers;
} kHouseCouples[] = {{1, 20, 0},         {6, 146, 12},        {31, 180, 1310},     {77, 600, 1225},
                     {104, 1400, 5400},  {150, 3100, 2718},   {211, 5500, 5398},   {365, 9300, 13133},
                     {400, 13150, 9001}, {512, 19500, 13043}, {730, 29300, 59511}, {801, 59600, 59421},
                     {911, 8000, 64000}, {1204, 12000, 31416}};
const char* const kHouseNotices[] = {"Two left feet, one good heart. Who will dance with me?",
                                     "Looking for somebody who trusts me. Even at night.",
                                     "I cook, I sing, I have never bitten anyone.",
                                     "Doctor seeks patient.",
                                     "My owl says it is time. My owl is usually right.",
                                     "Early riser. Mostly because somebody has to count us.",
                                     "WWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWWW",
                                     "Vote with me and I will never vote against you.",
                                     "寻找一个可以一起看月亮的人，会做饭的优先，狼人也可以商量。",
                                     "Hi!",
                                     "Baker, flour on the sleeves, honest. Bring butter.",
                                     "Lost: one hat. Found: nobody yet. Come and help."};

struct Notice {
  int id = 0, author = 0;
  QString words, posted;
};

// Nobody may be in two couples, as of() returns the first that it finds. marry() does not check
// this, so its callers must. Ids start at 1 and are not used again after a break-up, so 0 or an
// old id finds nothing.
struct Couples {
  std::vector<Couple> all;
  // The key is the one who was asked, the value the one who asks. There is room for one letter
  // each, so a later one replaces the one before.
  QMap<int, int> suitors;        // by whom they have asked by letter
  QMap<int, QDate> lastFreebie;  // when somebody last gave a flower for nothing
  int lastId = 0;
  std::vector<Notice> notices;  // the newest first
  int lastNotice = 0;
  bool isHallOpen = false;  // the house's couples have come

  // Not quite so many days, or one more would begin as somebody looks.
  static QString now(int daysAgo = 0) {
    // Takes 1 to 22 hours off the age, always less than a day. For 98 days, 98 % 22 is 10, so 11
    // hours are added and the time lies 97 days and 13 hours back. For 0 it is the present moment.
    const int hours = daysAgo == 0 ? 0 : 1 + daysAgo % 22;
    return writtenTime(QDateTime::currentDateTimeUtc().addDays(-daysAgo).addSecs(hours * 3600));
  }
  void post(int author, const QString& words, int daysAgo = 0) {
    // Goes in at the front, so older notices have to be posted before newer ones to keep the
    // order.
    notices.insert(notices.begin(), {++lastNotice, author, words, now(daysAgo)});
  }
  // Drops the letters that wait for either of the two. Letters that they wrote to others stay,
  // which is why answerLetter() looks at the suitor once more. The reference holds until the next
  // couple is added, since the vector may move then.
  Couple& marry(int first, int second) {
    suitors.remove(first);
    suitors.remove(second);
    return all.emplace_back(Couple{.id = ++lastId, .first = first, .second = second, .since = now()});
  }
  Couple* of(int uid) {
    const auto found = std::ranges::find_if(
        all, [uid](const Couple& couple) { return couple.first == uid || couple.second == uid; });
    return found == all.end() ? nullptr : &*found;
  }
};

// Lena and Victor have been together for a while, and somebody has written to the warden.
Couples& couples(World& world) {
  Couples& couples = world.data<Couples>();
  // The last id never goes down, so the set-up runs once for a world, even if all its couples have
  // parted since.
  if (couples.lastId > 0) return couples;
  Couple& first = couples.marry(world.account("lena")->uid, world.account("victor")->uid);
  first.since = Couples::now(98);
  first.love = 1650;
  first.flowers = 140;
  couples.suitors[world.account("warden")->uid] = world.createBot().uid;
  return couples;
}

// The short reply with nothing but a number. 1 stands for a failed sign-in, while the higher
// numbers mean something else in each handler.
QString result(int message) { return element("r", elements({{"message", message}})); }

WebAnswer breakUp(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return result(1);
  Couples& all = couples(world);
  const Couple* const couple = all.of(account->uid);
  if (!couple) return result(2);
  // Copied out because the couple pointer leads into the vector that is erased from below.
  const int partner = couple->partnerOf(account->uid), id = couple->id;
  // The divorce counts for both, whoever asked for it.
  for (const int uid : {account->uid, partner}) count(world, *world.player(uid), Merit::Divorces);
  std::erase_if(all.all, [id](const Couple& other) { return other.id == id; });
  // The house's players have no account, so there is nobody to write to.
  if (const Account* const left = world.accountOf(partner)) {
    sendMail(world, *left,
             {.sender = "Village",
              .title = "You are single again",
              .text = account->nickname + " has broken up with you."});
    announceMail(world, *left);
  }
  return element("r", elements({{"message", 0},
                                {"uid", account->uid},
                                {"loverUid", partner},
                                {"completeNewAchievement", newAchievements(world, *account)}}));
}

bool hasFreeFlower(World& world, const Account& account) {
  // Somebody who never gave a free flower has no entry. That yields an invalid date, which differs
  // from today, so the flower is free.
  return couples(world).lastFreebie.value(account.uid) != world.today();
}

WebAnswer askForFreeFlower(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return result(1);
  return element("r", elements({{"message", 0}, {"freeflag", int(hasFreeFlower(world, *account))}}));
}

WebAnswer bless(World& world, const WebRequest& request) {
  Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return result(1);
  std::vector<Couple>& all = couples(world).all;
  // Text that is no number becomes 0, and no couple has that id.
  const auto couple = std::ranges::find(all, request["c"].toInt(), &Couple::id);
  // The count must match a row of the table exactly, so a negative or made-up number ends with 2
  // before anything is paid.
  const auto gift = std::ranges::find(terms::FLOWERS, request["d"].toInt(), &terms::Flowers::count);
  if (couple == all.end() || gift == std::end(terms::FLOWERS)) return result(2);
  // The arrow belongs to the last row of the table, so the order of terms::FLOWERS matters.
  const bool bringsArrow = gift == std::end(terms::FLOWERS) - 1;
  // A single flower is free once a day. The first one today costs 0, a second one 1 diamond.
  // Larger bunches are paid in full and leave the free flower untouched.
  const bool isFree = gift->count == 1 && hasFreeFlower(world, *account);
  const int price = isFree ? 0 : gift->count;
  if (account->diamonds < price) return result(3);

  // From here on nothing can fail, so payment and gifts go together.
  account->diamonds -= price;
  if (isFree) couples(world).lastFreebie[account->uid] = world.today();
  // Flowers and love grow by the same number, but love also comes from the ring and from
  // addLove(), so the two totals drift apart.
  couple->flowers += gift->count;
  couple->love += gift->count;
  account->fame += gift->fame;
  if (bringsArrow) giveGifts(world, *account, kCupidArrow, 1);
  return element("r", elements({{"message", 0},
                                {"recordid", couple->id},
                                {"iMoney", account->diamonds},
                                {"known", couple->flowers},
                                {"knowncount", gift->count},
                                {"effectflag", int(bringsArrow)},
                                {"firstuid", couple->first},
                                {"seconduid", couple->second},
                                {"completeNewAchievement", newAchievements(world, *account)},
                                {"completeNewTask", countDeed(world, *account, Deed::Bless)}}));
}

WebAnswer answerLetter(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return result(1);
  // The setting fixes the reply in advance. It comes before any change, so the letter stays and
  // nobody is married.
  if (const QString ordered = world.setting("loveAnswer"); !ordered.isEmpty()) return result(ordered.toInt());
  Couples& all = couples(world);
  const int suitor = all.suitors.value(account->uid);
  if (all.of(account->uid)) return result(2);
  if (!suitor) return result(3);
  // The request names the suitor it means. If another letter has taken the place meanwhile, the
  // answer must not go to the wrong person.
  if (suitor != request["d"].toInt()) return result(4);
  // Any answer uses the letter up, a refusal as well as a yes that comes too late.
  all.suitors.remove(account->uid);
  if (request["c"] != "1") return result(0);
  // The suitor may have found somebody else since writing.
  if (all.of(suitor)) return result(5);
  all.marry(suitor, account->uid);
  return result(0);
}

// The hall and the board fill when somebody first looks in.
Couples& hall(World& world) {
  Couples& hall = couples(world);
  // Sets the flag and looks at its old value in one step, so the house's entries are added at the
  // first call alone.
  if (std::exchange(hall.isHallOpen, true)) return hall;
  for (const auto& [days, love, flowers] : kHouseCouples) {
    Couple& couple = hall.marry(world.createBot().uid, world.createBot().uid);
    couple.since = Couples::now(days);
    couple.love = love;
    couple.flowers = flowers;
  }
  int age = int(std::size(kHouseNotices));
  // The twelve notices get the ages 12 down to 1 day. As post() puts each in front, the last one
  // of the list ends up on top.
  for (const char* words : kHouseNotices) hall.post(world.createBot().uid, words, age--);
  return hall;
}

// One page of a list as the request asks for it, or the nearest one that there is.
template <class Record>
QString page(const std::vector<Record>& all, int number, int size,
             const std::function<QString(const Record&)>& written) {
  // A missing or absurd size is brought into 1 to 20, so 0 gives pages of one record and 500 gives
  // pages of 20. Callers name the record type themselves, because it cannot be deduced from a
  // lambda for the std::function.
  const Page page(qsizetype(all.size()), std::clamp(size, 1, 20), number);
  QString records;
  for (int i = page.begin; i < page.end; ++i) records += written(all[i]);
  // An empty list still counts as one page.
  return elements({{"pagenum", page.number}, {"totalPage", std::max(1, page.count)}}) + records;
}

WebAnswer showHall(World& world, const WebRequest& request) {
  if (!world.signIn(request["a"], request["b"])) return result(1);
  // A copy, since the sorting below must not change the order in the world's own list.
  std::vector<Couple> all = hall(world).all;
  if (all.empty()) return result(2);
  const bool isByLove = request["c"] == "1";
  // Largest first. The stable sort keeps couples with equal numbers in the order in which they
  // came together, so pages do not shift between requests.
  std::ranges::stable_sort(all, std::greater(), isByLove ? &Couple::love : &Couple::flowers);
  return element(
      "r", elements({{"message", 0}, {"systemtime", Couples::now()}, {"sorttype", int(isByLove)}}) +
               page<Couple>(all, request["d"].toInt(), request["e"].toInt(), [&](const Couple& couple) {
                 const Player &first = *world.player(couple.first), &second = *world.player(couple.second);
                 return element("loverecords", elements({{"recordid", couple.id},
                                                         {"firstuid", first.uid},
                                                         {"firstnickname", first.nickname},
                                                         {"firstfigure", first.figure},
                                                         {"seconduid", second.uid},
                                                         {"secondnickname", second.nickname},
                                                         {"secondfigure", second.figure},
                                                         {"known", couple.flowers},
                                                         {"lovevalue", couple.love},
                                                         {"starttime", couple.since}}));
               }));
}

WebAnswer showBoard(World& world, const WebRequest& request) {
  if (!world.signIn(request["a"], request["b"])) return result(1);
  // The notices already lie with the newest first, so they need no sorting.
  return element("r", elements({{"message", 0}}) +
                          page<Notice>(hall(world).notices, request["c"].toInt(), request["d"].toInt(),
                                       [&](const Notice& notice) {
                                         const Player& author = *world.player(notice.author);
                                         return element("makefriendrecords",
                                                        elements({{"recordid", notice.id},
                                                                  {"uid", author.uid},
                                                                  {"nickname", author.nickname},
                                                                  {"sex", author.sex},
                                                                  {"figure", author.figure},
                                                                  {"words", notice.words},
                                                                  {"starttime", notice.posted}}));
                                       }));
}

WebAnswer postNotice(World& world, const WebRequest& request) {
  Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return result(1);
  const QString words = request["c"];
  // Blank words are refused, but accepted ones are kept as sent, with their outer spaces. The
  // length counts UTF-16 units, so an emoji can take two or more.
  if (words.trimmed().isEmpty() || words.size() > terms::COUPLES_NOTICE_LENGTH) return result(2);
  if (account->diamonds < terms::COUPLES_NOTICE) return result(3);
  account->diamonds -= terms::COUPLES_NOTICE;
  // Goes through hall() so that the house's notices are there before this one. Otherwise they
  // would come in later and lie on top of it.
  hall(world).post(account->uid, words);
  return element("r", elements({{"message", 0}, {"iMoney", account->diamonds}}));
}

WebAnswer deleteNotice(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account || !account->isOperator) return result(1);
  const int id = request["c"].toInt();
  // Notice ids start at 1, so text that is no number becomes 0 and ends with 2.
  if (std::erase_if(hall(world).notices, [id](const Notice& notice) { return notice.id == id; }) == 0)
    return result(2);
  return element("r", elements({{"message", 0}, {"recordid", id}}));
}

// Love shows on both figures for as long as they are a couple, or for its time.
void showLove(Visitor& visitor, const WireMessage& message) {
  World& world = visitor.server.world;
  for (const char* name : {"userId1", "userId2"}) {
    Player* const player = world.player(message[name].toInt());
    if (!player) continue;
    // The minutes that should be left, not those to add. The next line passes the difference: with
    // 50 left, a couple gets 70 more, while somebody single gets -50. Repeated messages therefore
    // do not pile up time.
    const int minutes = coupleOf(world, player->uid) ? kLoveMinutes : 0;
    Effects::prolong(*player, kEffect, minutes - Effects::minutesLeft(*player, kEffect));
    for (Visitor* const own : world.connections(player->uid, World::InGames)) {
      own->send("UpdateMyFigure", {{"userFigure", player->figure}});
      // A visitor can be at a table without a chair, and then there is no seat to send.
      if (own->table && own->table->chairOf(*own) >= 0) own->table->sendSeat(own->table->chairOf(*own), true);
    }
  }
}

const WebAnswers kAnswers{
    {"/web/MirbKillGame/LoverBreakUp.do", breakUp},
    {"/web/MirbKillGame/LoverGetIfreeSongKnown.do", askForFreeFlower},
    {"/web/MirbKillGame/LoverSongKnown.do", bless},
    {"/web/MirbKillGame/LoverDealProposeInfo.do", answerLetter},
    {"/web/MirbKillGame/LoverGetInfo.do", showHall},
    {"/web/MirbKillGame/MakeFriendsGetInfo.do", showBoard},
    {"/web/MirbKillGame/MakeFriendsCreateInfo.do", postNotice},
    {"/web/MirbKillGame/MakeFriendsGmDelete.do", deleteNotice},
};
const GameAnswers kGameAnswers(GameAnswers::kGame, {{"UpdatePlayerAddLoverEffect", showLove}});

}  // namespace

// The pointer leads into the world's list, so it must not be kept across a marriage or a break-up.
const Couple* coupleOf(World& world, int uid) { return couples(world).of(uid); }

std::vector<Couple> houseCouples(World& world) {
  std::vector<Couple> all = hall(world).all;
  // Works on a copy, so the hall keeps the couples that are left out here. One partner with an
  // account is enough to drop a couple.
  std::erase_if(all, [&](const Couple& couple) {
    return world.accountOf(couple.first) || world.accountOf(couple.second);
  });
  return all;
}

bool addLove(World& world, int giver, int receiver, int love) {
  Couple* const couple = couples(world).of(giver);
  // Being in some couple is not enough, the receiver must be the giver's own partner.
  if (!couple || couple->partnerOf(giver) != receiver) return false;
  couple->love += love;
  return true;
}

int suitorOf(World& world, int uid) {
  const int suitor = couples(world).suitors.value(uid);
  // A letter from somebody blocked is hidden but not removed, so it shows again once the block is
  // gone.
  return hasBlocked(world, uid, suitor) ? 0 : suitor;
}

// Does not ask whether either of them is still single. answerLetter() finds that out.
void writeLetter(World& world, int from, int to) { couples(world).suitors[to] = from; }

void propose(const Player& suitor, Visitor& visitor) {
  // Suitor first, then the one who is asked. answerProposal() looks for the pair in this same
  // order.
  visitor.table->proposals.insert({suitor.uid, visitor.account->uid});
  visitor.send("PlayerMakeProposal",
               {{"tableId", visitor.table->id}, {"uid", suitor.uid}, {"nickname", suitor.nickname}});
}

std::optional<bool> answerProposal(const Visitor& visitor, int suitor, bool isWilling) {
  World& world = visitor.server.world;
  const int uid = visitor.account->uid;
  // Removing the pair is also the test whether it was there, so a second answer finds nothing and
  // yields no value.
  if (!visitor.table || !visitor.table->proposals.remove({suitor, uid})) return {};
  Couples& all = couples(world);
  // A yes still comes to false when either of them has joined a couple since the proposal.
  if (!isWilling || all.of(suitor) || all.of(uid)) return false;
  Couple& couple = all.marry(suitor, uid);
  const bool hasRing = world.accountOf(suitor);  // the house's players ask without one
  // With a ring, love starts at the value in its giftInfo row, otherwise at 0.
  if (hasRing) couple.love = Rows::of("giftInfo").number(kRing, "lovevalue");
  return true;
}
