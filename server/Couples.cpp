#include "server/Couples.h"

#include <QDateTime>
#include <algorithm>

#include "server/Answers.h"
#include "server/GameTable.h"

namespace {

constexpr int kLoveMinutes = 120;  // that the effect lasts on both figures
constexpr int kFlowerSizes[] = {1, 9, 99}, kFame[] = {5, 50, 500};
const QString kTime = QStringLiteral("yyyy-MM-dd hh:mm:ss");

struct Couples {
  std::vector<Couple> all;
  QMap<int, int> suitors;        // by whom they have asked
  QMap<int, QDate> lastFreebie;  // when somebody last gave a flower for nothing
  int lastId = 0;

  Couple& marry(int first, int second) {
    suitors.remove(first);
    suitors.remove(second);
    const QString now = QDateTime::currentDateTimeUtc().toString(kTime);
    return all.emplace_back(Couple{.id = ++lastId, .first = first, .second = second, .since = now});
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
  if (couples.lastId > 0) return couples;
  Couple& first = couples.marry(world.account("lena")->uid, world.account("victor")->uid);
  first.since = QDateTime::currentDateTimeUtc().addDays(-98).toString(kTime);
  first.love = 1650;
  first.flowers = 140;
  couples.suitors[world.account("warden")->uid] = world.hireBot().uid;
  return couples;
}

QString result(int message) { return element("r", elements({{"message", message}})); }

WebAnswer breakUp(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return result(1);
  Couples& all = couples(world);
  const Couple* const couple = all.of(account->uid);
  if (!couple) return result(2);
  const int partner = couple->partnerOf(account->uid), id = couple->id;
  std::erase_if(all.all, [id](const Couple& other) { return other.id == id; });
  return element("r", elements({{"message", 0}, {"uid", account->uid}, {"loverUid", partner}}));
}

bool hasFreeFlower(World& world, const Account& account) {
  return couples(world).lastFreebie.value(account.uid) != QDate::currentDate();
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
  const auto couple = std::ranges::find(all, request["c"].toInt(), &Couple::id);
  const auto size = std::ranges::find(kFlowerSizes, request["d"].toInt());
  if (couple == all.end() || size == std::end(kFlowerSizes)) return result(2);
  const bool isFree = *size == 1 && hasFreeFlower(world, *account);
  const int price = isFree ? 0 : *size;
  if (account->diamonds < price) return result(3);

  account->diamonds -= price;
  if (isFree) couples(world).lastFreebie[account->uid] = QDate::currentDate();
  couple->flowers += *size;
  couple->love += *size;
  for (const int uid : {couple->first, couple->second})
    world.player(uid)->fame += kFame[size - std::begin(kFlowerSizes)];
  return element("r", elements({{"message", 0},
                                {"recordid", couple->id},
                                {"iMoney", account->diamonds},
                                {"known", couple->flowers},
                                {"knowncount", *size},
                                {"effectflag", int(*size == 99)},
                                {"firstuid", couple->first},
                                {"seconduid", couple->second},
                                {"completeNewAchievement", *size == 99 ? "40_Bouquet" : ""},
                                {"completeNewTask", isFree ? "0_1_Bless a couple" : ""}}));
}

WebAnswer answerLetter(World& world, const WebRequest& request) {
  const Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return result(1);
  Couples& all = couples(world);
  const int suitor = all.suitors.value(account->uid);
  if (all.of(account->uid)) return result(2);
  if (!suitor) return result(3);
  if (suitor != request["d"].toInt()) return result(4);
  all.suitors.remove(account->uid);
  if (request["c"] == "1") {
    if (all.of(suitor)) return result(5);
    all.marry(suitor, account->uid);
  }
  return result(0);
}

// Love shows on both figures for as long as they are a couple, or for its time.
void showLove(Visitor& visitor, const WireMessage& message) {
  World& world = visitor.server.world;
  for (const char* name : {"userId1", "userId2"}) {
    Player* const player = world.player(message[name].toInt());
    if (!player) continue;
    QStringList items = player->figure.split(',', Qt::SkipEmptyParts);
    items.removeIf([](const QString& item) { return item.startsWith("LoverEffect_"); });
    if (coupleOf(world, player->uid)) items += QString("LoverEffect_1_%1").arg(kLoveMinutes);
    player->figure = items.join(',') + ',';
    for (Visitor* const own : world.connections(player->uid)) {
      if (own->server.isCommon()) continue;
      own->send("UpdateMyFigure", {{"userFigure", player->figure}});
      if (own->table && own->table->chairOf(*own) >= 0) own->table->sendSeat(own->table->chairOf(*own), true);
    }
  }
}

const WebAnswers kAnswers{
    {"/web/MirbKillGame/LoverBreakUp.do", breakUp},
    {"/web/MirbKillGame/LoverGetIfreeSongKnown.do", askForFreeFlower},
    {"/web/MirbKillGame/LoverSongKnown.do", bless},
    {"/web/MirbKillGame/LoverDealProposeInfo.do", answerLetter},
};
const GameAnswers kGameAnswers(GameAnswers::kGame, {{"UpdatePlayerAddLoverEffect", showLove}});

}  // namespace

const Couple* coupleOf(World& world, int uid) { return couples(world).of(uid); }

int suitorOf(World& world, int uid) { return couples(world).suitors.value(uid); }
