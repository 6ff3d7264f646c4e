// The props shop: goods and suits by the page, purchases, and what every player owns and wears.
#include <QDateTime>
#include <QRegularExpression>
#include <QSet>
#include <algorithm>
#include <ranges>

#include "server/Achievements.h"
#include "server/Answers.h"
#include "server/Mails.h"
#include "server/Quests.h"
#include "server/Rows.h"
#include "server/Shop.h"

namespace {

// Both tables are fetched by name at each use; Rows keeps them after the first.
const Rows& catalogue() { return Rows::of("clothingInfo"); }
const Rows& suits() { return Rows::of("suitInfo"); }
QString value(const QStringList& good, const char* column) { return catalogue().value(good, column); }
int number(const QStringList& good, const char* column) { return value(good, column).toInt(); }

// The catalogue has them as "37-60". One may come first.
QString colours(const QString& range, const QString& first = {}) {
  QStringList ids;
  // A single number such as "37" is its own first and last part and gives just that colour.
  for (int id = range.section('-', 0, 0).toInt(); id <= range.section('-', -1).toInt(); ++id)
    ids += QString::number(id);
  // "37-39" with 38 first becomes "38,37,39". A first colour outside the range is not added.
  if (ids.removeOne(first)) ids.prepend(first);
  return ids.join(',');
}

// What somebody wears, as "<part>_<number>_<colour>". Effects and pets are no clothes.
struct Worn {
  QString part, number, colour;
  QString item() const { return part + '_' + number + '_' + colour + ','; }
  // Decides what goes into the wardrobe and what a player may change by saving.
  bool isClothes() const { return part != "Pet" && part != "suitid" && !part.endsWith("Effect"); }
};

// Anything not of this form is skipped. That drops "suitid_5,", which has one number only, so an
// old suit entry never gets into the list.
QList<Worn> wornIn(const QString& figure) {
  static const QRegularExpression form("([A-Za-z]+)_(\\d+)_(\\d+)(,|$)");
  QList<Worn> all;
  for (auto items = form.globalMatch(figure); items.hasNext();) {
    const auto item = items.next();
    all += {item.captured(1), item.captured(2), item.captured(3)};
  }
  return all;
}

// Numbers are compared as text. Null if the catalogue has no such good.
const QStringList* find(const QString& part, const QString& number) {
  for (const QStringList& good : catalogue().rows)
    if (value(good, "type") == part && value(good, "number") == number) return &good;
  return nullptr;
}

// The suit that is worn with all that belongs to it, or 0.
int wholeSuit(const QList<Worn>& worn) {
  // The first whole suit in the order of the table wins. Goods of other suits don't count against
  // it, and colours don't matter.
  for (const QStringList& suit : suits().rows) {
    const bool isWhole = std::ranges::all_of(catalogue().rows, [&](const QStringList& good) {
      return value(good, "suitid") != suit[0] || std::ranges::any_of(worn, [&](const Worn& item) {
               return item.part == value(good, "type") && item.number == value(good, "number");
             });
    });
    if (isWhole) return suit[0].toInt();
  }
  return 0;
}

// The suit is worked out anew each time, so it can't contradict the clothes: one hat that
// completes nothing gives "Hat_3_40,suitid_0,".
QString figureOf(const QList<Worn>& worn) {
  QString figure;
  for (const Worn& item : worn) figure += item.item();
  return figure + QString("suitid_%1,").arg(wholeSuit(worn));
}

struct Owned {
  int id = 0;
  QString part, number, colour;  // as last worn
  QDateTime end = {};            // none: for ever
};

// One for each world. Ids are counted across all players, so no two things in a world share one.
struct Wardrobes {
  std::map<int, std::vector<Owned>> owned;  // by uid
  int lastId = 0;
};

// New things last until `end`.
Owned& own(World& world, const Player& player, const Worn& item, const QDateTime& end = {}) {
  Wardrobes& all = world.data<Wardrobes>();
  // A part and number he has already is returned unchanged, whatever `end` says. The reference
  // points into a vector: adding another thing for the same player may move it, so use it before
  // the next own().
  std::vector<Owned>& wardrobe = all.owned[player.uid];
  for (Owned& owned : wardrobe)
    if (owned.part == item.part && owned.number == item.number) return owned;
  return wardrobe.emplace_back(Owned{++all.lastId, item.part, item.number, item.colour, end});
}

// Everybody owns what he wears. Some have more: whole suits, and things that run out soon.
std::vector<Owned>& wardrobeOf(World& world, const Player& player) {
  // Must be asked before the first own(), which creates the entry. So the extras below are given
  // once.
  const bool isNew = !world.data<Wardrobes>().owned.contains(player.uid);
  // Done at every call, so the wardrobe follows the figure: new clothes come in without an end,
  // known ones take the colour he wears now.
  for (const Worn& item : wornIn(player.figure))
    if (item.isClothes()) own(world, player, item).colour = item.colour;
  const bool isLena = player.nickname == "Lena", isVictor = player.nickname == "Victor";
  if (isNew && (isLena || isVictor))
    for (const QStringList& good : catalogue().rows) {
      const int suit = number(good, "suitid"), id = number(good, "id");
      // One of the two gets suits 3, 6 and 26, the other suits 1 to 12. Goods of no suit are left
      // out for both.
      if (isLena ? suit != 3 && suit != 6 && suit != 26 : suit < 1 || suit > 12) continue;
      Owned& owned = own(world, player, {value(good, "type"), value(good, "number"), {}});
      // Odd ids run out, after 1, 21, 41, 61 or 81 hours: id 7 has 7 % 5 = 2 and so lasts 41. This
      // also hits a thing that he wears, as own() returns the one he has.
      if (id % 2) owned.end = QDateTime::currentDateTimeUtc().addSecs(3600 * (1 + id % 5 * 20));
    }
  return world.data<Wardrobes>().owned[player.uid];
}

// New for so many hours, or for so many more. What is owned for ever stays so.
void obtain(World& world, const Player& player, const Worn& item, int hours) {
  // If own() came first, he would no longer count as new and would miss his extras, and something
  // he wears already could be entered as a thing that runs out.
  wardrobeOf(world, player);  // with what he had before
  const QDateTime now = QDateTime::currentDateTimeUtc();
  // A new thing starts with its end at this moment, a valid time, which tells it from one owned
  // for ever.
  Owned& owned = own(world, player, item, now);
  // Negative hours mean for ever. Otherwise time left is kept: 10 hours left and 24 more make 34,
  // while a thing that ran out yesterday gets 24 from now.
  if (owned.end.isValid())
    owned.end = hours < 0 ? QDateTime() : std::max(owned.end, now).addSecs(3600 * hours);
}

QString page(const QList<QString>& items, const WebRequest& request) {
  // A missing or unreadable showCount counts as 1, so a page has room for at least one item.
  const Page page(items.size(), std::max(1, request["showCount"].toInt()), request["page"].toInt());
  return element("root", elements({{"totalPage", page.count}, {"current", page.number}}) +
                             items.mid(page.begin, page.end - page.begin).join(""));
}

WebAnswer refused() { return element("root", elements({{"flg", -1}, {"mess", "Please sign in again."}})); }

QString written(const QStringList& good) {
  QString fields;
  // Each column of the catalogue is sent under its own name, so a new column reaches clients
  // without a change here. Only the colour range is spelled out into a list.
  for (const QString& column : catalogue().columns) {
    const QString text = value(good, column.toLatin1());
    fields += element(column, escaped(column == "allcolor" ? colours(text) : text));
  }
  return element("clothing", fields);
}

QList<QString> goodsWith(const char* column, const QString& wanted) {
  QList<QString> goods;
  for (const QStringList& good : catalogue().with(column, {wanted})) goods += written(good);
  return goods;
}

WebAnswer showGoods(World& world, const WebRequest& request) {
  if (!world.signIn(request["userName"], request["password"])) return refused();
  const QString type = request["itemtype"];
  // "New" is no type in the catalogue but stands for all goods with the new flag.
  return page(type == "New" ? goodsWith("newflag", "1") : goodsWith("type", type), request);
}

WebAnswer showSuits(World& world, const WebRequest& request) {
  if (!world.signIn(request["userName"], request["password"])) return refused();
  QList<QString> found;
  // Id and name are taken by position, first and third column, so the order of columns in this
  // table matters.
  for (const QStringList& suit : suits().with("type", {request["type"]}))
    found += element("suit", elements({{"id", suit[0]}, {"name", suit[2]}}));
  return page(found, request);
}

WebAnswer showOneSuit(World& world, const WebRequest& request) {
  if (!world.signIn(request["userName"], request["password"])) return refused();
  // The whole suit at once, without pages.
  return element("root",
                 elements({{"suitid", request["suitId"]}}) + goodsWith("suitid", request["suitId"]).join(""));
}

WebAnswer showBag(World& world, const WebRequest& request) {
  QString bag = elements({{"systime", writtenTime(QDateTime::currentDateTimeUtc())}});
  const Player* const player = world.player(request["uid"].toInt());
  // An unknown player gets a bag with nothing but the time.
  if (!player) return element("root", element("c", bag));
  const QList<Worn> worn = wornIn(player->figure);
  for (const Owned& owned : wardrobeOf(world, *player)) {
    const QStringList* const good = find(owned.part, owned.number);
    // A thing that the catalogue lacks is still listed, with zeros for its ids and only its own
    // colour.
    const QString suit = good ? value(*good, "suitid") : "0";
    // Colour is not compared: the same thing in another colour counts as worn.
    const bool isWorn = std::ranges::any_of(
        worn, [&](const Worn& item) { return item.part == owned.part && item.number == owned.number; });
    bag += element("wp",
                   elements({{"wpid", owned.id},
                             {"clothingid", good ? value(*good, "id") : "0"},
                             {"type", owned.part},
                             {"number", owned.number},
                             {"suitid", suit},
                             {"foreverflag", int(!owned.end.isValid())},
                             {"endtime", writtenTime(owned.end)},
                             {"color", good ? colours(value(*good, "allcolor"), owned.colour) : owned.colour},
                             {"initflag", int(isWorn)},
                             {"suitType", suits().value(suit.toInt(), "type")},
                             {"suitName", suits().value(suit.toInt(), "name")}}));
  }
  return element("root", element("c", bag));
}

// Only what the player owns; effects and the pet stay as they are.
WebAnswer save(World& world, const WebRequest& request) {
  Account* const account = world.signIn(request["userName"], request["password"]);
  if (!account) return refused();
  const std::vector<Owned>& wardrobe = wardrobeOf(world, *account);
  QList<Worn> worn;
  // One thing that he doesn't own refuses the whole figure, and nothing has been changed by then.
  // Effects and pets in the request are ignored.
  for (const Worn& item : wornIn(request["userFigure"])) {
    if (!item.isClothes()) continue;
    const bool isOwned = std::ranges::any_of(
        wardrobe, [&](const Owned& owned) { return owned.part == item.part && owned.number == item.number; });
    if (!isOwned)
      return element("root", elements({{"flg", 0}, {"mess", "You can only wear what is in your bag."}}));
    worn += item;
  }
  // These come from the figure he has, not from the request. The suit entry is left out because
  // figureOf() writes it.
  for (const Worn& item : wornIn(account->figure))
    if (!item.isClothes() && item.part != "suitid") worn += item;
  account->figure = figureOf(worn);
  return element("root", elements({{"flg", 1}, {"userFigure", account->figure}, {"mess", "Saved."}}));
}

// What it costs at this moment, which the page that the player has seen may not know; 0: nobody gets it.
int priceOf(const World& world, const QStringList& good) {
  // The setting is a list of "<id>_<price>" and goes before the catalogue: with "12_0,15_300" good
  // 12 is sold out and good 15 costs 300.
  for (const QString& price : world.setting("newPrices").split(',', Qt::SkipEmptyParts))
    if (price.section('_', 0, 0) == value(good, "id")) return price.section('_', 1).toInt();
  // The discount is the percentage still to pay: 200 at 80 costs 160. Fractions are dropped.
  return number(good, "price") * number(good, "discount") / 100;
}

// Works in two rounds: the first checks each item and adds up the prices, the second hands the
// items over. A refusal therefore leaves money, wardrobe and figure as they were.
WebAnswer buy(World& world, const WebRequest& request) {
  Account* const account = world.signIn(request["userName"], request["password"]);
  if (!account) return refused();
  const auto refuse = [](int flg, const QString& mess) {
    return element("root", elements({{"flg", flg}, {"mess", mess}}));
  };
  const QList<Worn> bought = wornIn(request["buyGoodsInfo"]);
  int diamonds = 0, gold = 0;
  for (const Worn& item : bought) {
    const QStringList* const good = find(item.part, item.number);
    if (!good || number(*good, "notsale") || (number(*good, "vipflag") && !account->vipLevel))
      return refuse(-1, "This item is not for sale.");
    const auto isOfItsKind = [&](const Worn& other) {
      return other.part == item.part && other.number == item.number;
    };
    // A negative effecttime means for ever, so a second one in the same cart would be paid for
    // nothing. Goods with a time may be there twice, as their hours add up.
    const bool isTwice = number(*good, "effecttime") < 0 && std::ranges::count_if(bought, isOfItsKind) > 1;
    if (isTwice || ownsForEver(world, *account, *good))
      return refuse(-1, value(*good, "name") + " is yours already, for ever.");
    const int price = priceOf(world, *good);
    if (price == 0) return refuse(-1, value(*good, "name") + " has just been sold out.");
    (number(*good, "pricetype") ? gold : diamonds) += price;
  }
  if (bought.isEmpty()) return refuse(-1, "There is nothing in your cart.");
  // The two currencies are checked apart, and neither makes up for the other. Flag 0 marks this
  // case, without a text.
  if (diamonds > account->diamonds || gold > account->gold) return refuse(0, {});
  // Not by World::pay(), which also tells the balances over the socket: here the answer has them.
  account->diamonds -= diamonds;
  account->gold -= gold;

  QList<Worn> worn = wornIn(account->figure);
  for (const Worn& item : bought) {
    // find() can't fail here, as the first round has refused unknown goods.
    obtain(world, *account, item, number(*find(item.part, item.number), "effecttime"));
    // What is bought is put on at once in place of the old thing on that part. Of two for the same
    // part, the later one is worn.
    worn.removeIf([&](const Worn& old) { return old.part == item.part; });
    worn += item;
  }
  // Only after the loop: obtain() enters whatever the figure shows as owned for ever, so a figure
  // set earlier would turn goods with a time into lasting ones.
  account->figure = figureOf(worn);
  count(world, *account, Merit::Purchases);
  // Takes the size of the wardrobe, not the number bought, so buying more hours for a thing does
  // not raise it.
  reach(world, *account, Merit::Clothes, int(wardrobeOf(world, *account).size()));
  return element("root", elements({{"flg", 1},
                                   {"userFigure", account->figure},
                                   {"money", account->diamonds},
                                   {"silverCount", account->gold},
                                   {"mess", ""},
                                   {"completeNewAchievement", newAchievements(world, *account)},
                                   {"completeNewTask", countDeed(world, *account, Deed::BuyClothes)}}));
}

const WebAnswers kAnswers{
    {"/web/MirbKillGame/GetShopClothingInfoByMobile.do", showGoods},
    {"/web/MirbKillGame/GetShopSuitInfoByMobile.do", showSuits},
    {"/web/MirbKillGame/GetShopOneSuitClothingInfoByMobile.do", showOneSuit},
    {"/web/MirbKillGame/GetMirbKillTextBackageInfoByMobile.do", showBag},
    {"/web/MirbKillGame/UpdateMirbKillTextUserXingXiang.do", save},
    {"/web/MirbKillGame/ShopBuyGoods.do", buy},
};

}  // namespace

void giveClothes(World& world, const Player& player, const QString& part, const QString& number,
                 const QString& colour, int days) {
  // Days become hours, 2 days 48; zero or fewer days give the thing for ever.
  obtain(world, player, {part, number, colour}, days > 0 ? 24 * days : -1);
}

bool ownsForEver(World& world, const Account& account, const QStringList& good) {
  // Things with an end don't count, even while they last, so they can be bought again. Clothes
  // waiting in the mail do count, though they are not in the wardrobe yet.
  return std::ranges::any_of(wardrobeOf(world, account),
                             [&](const Owned& owned) {
                               return owned.part == value(good, "type") &&
                                      owned.number == value(good, "number") && !owned.end.isValid();
                             }) ||
         waitsInMail(world, account, clothesAsGoods(good));
}
