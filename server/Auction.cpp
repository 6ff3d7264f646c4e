// The auction house and the treasures shop. The house's own players bid and buy there now and then.
#include <QTime>

#include "server/Answers.h"
#include "server/Chance.h"
#include "server/GameServer.h"
#include "server/Mails.h"
#include "server/Rows.h"
#include "server/Shop.h"

namespace {

// A negative number of hours means for ever. The price is what the present holder has paid, or the
// starting price while the bidder is 0.
struct Lot {
  int id, gender, hours;
  QString goods;  // clothes: "<id>_<part>_<number>_0_<colour>" joined by ":"
  const char* note;
  int step, price;
  // Drawn once, from the starting price, when the lot is made: a lot of 120 gets 240 plus whatever
  // chance(240) gives. Later bids do not move it.
  int mostOfHouse = 2 * price + chance(2 * price);  // its players leave the lot to who bids more
  int bidder = 0;                                   // uid
};

// Sold out once sold reaches stock. The last treasure in the house begins that way, with 8 of 8.
struct Treasure {
  int id, gender, hours;
  QString goods;  // the same with "0_" before clothes, or "1_<id>_<type>_<number>_0_<count>" for gifts
  const char* note;
  int usualPrice, price;
  int stock;  // -1: never ends
  int sold = 0;
};

// All that belongs to a suit.
QString outfit(const char* suit, const QString& kind = {}) {
  // Takes every row of the suit. Lots leave the kind out and treasures put "0_" before each piece,
  // as the two formats above demand.
  const Rows& clothes = Rows::of("clothingInfo");
  QStringList goods;
  for (const QStringList& good : clothes.with("suitid", {suit}))
    goods += kind + QString("%1_%2_%3_0_%4")
                        .arg(clothes.value(good, "id"), clothes.value(good, "type"),
                             clothes.value(good, "number"), clothes.value(good, "initcolor"));
  return goods.join(':');
}

// Its defaults are the start of a sale. beginNextPeriod() builds a second one to get them back, so
// a change here holds for every later period too.
struct AuctionHouse {
  int period = 1;
  QDate lastDay = QDate::currentDate().addDays(3);  // the sale ends at its midnight
  std::vector<Lot> lots{
      {1, 0, -1, outfit("1"), "Worn by the king of the spring fair, and by nobody else since.", 10, 120},
      {2, 1, 720, outfit("2"), "From the sea, and a little salty.", 5, 60},
      {3, 1, 168, outfit("3"), "The broom is not for sale.", 5, 45},
      {4, 0, 24, outfit("4"), "For one loud night.", 20, 300},
      {5, 1, -1, outfit("7"), "Knee pads included. Mind the lanterns, fences and bones.", 100, 12500}};
  std::vector<Treasure> treasures{{11, 0, -1, outfit("5", "0_"), "A whole crew can wear it.", 180, 90, -1},
                                  {12, 1, 720, "1_11_2_2_0_5:1_71_4_5_0_20:1_70_7_38_0_1",
                                   "For a long evening with friends.", 60, 40, 10, 3},
                                  {13, 1, 25, outfit("8", "0_"), "The last one.", 220, 150, 1},
                                  {14, 0, 168, "1_15_3_1_0_99", "Everybody wanted these.", 999, 500, 8, 8}};
};

AuctionHouse& houseOf(World& world);

// Lots are all clothes; treasures name the kind.
QString goodsOf(const Lot& lot) { return "0_" + QString(lot.goods).replace(":", ":0_"); }
QString goodsOf(const Treasure& treasure) { return treasure.goods; }

// Then it would bring the player nothing.
template <class Offer>
bool hasAllOf(World& world, const Account& account, const Offer& offer) {
  // An offer with a time limit can be taken again and again, since it is not for ever. A single
  // gift among the goods is also enough to make this false, because gifts are used up.
  return offer.hours < 0 && std::ranges::all_of(goodsOf(offer).split(':'), [&](const QString& item) {
           const QStringList f = item.split('_');
           return f[0] == "0" &&
                  ownsForEver(world, account, Rows::of("clothingInfo").with("id", {f[1]}).value(0));
         });
}

// Sends one mail for each piece. Expects goods that name their kind, so a lot must go through
// goodsOf() first.
void sendGoods(World& world, const Account& account, const QString& goods, int hours, const char* sender) {
  const Rows& clothes = Rows::of("clothingInfo");
  // Rounds up to whole days: 24 hours give 1 and 25 give 2. The -1 for ever passes unchanged.
  const int days = hours < 0 ? -1 : (hours + 23) / 24;
  for (const QString& item : goods.split(':')) {
    // In "1_11_2_2_0_5" the field f[1] is the gift's id, 11, and f[5] the count, 5. Clothes need
    // the id alone, as the rest comes from their row.
    const QStringList f = item.split('_');
    sendMail(world, account,
             {.sender = sender,
              .title = "Your goods",
              .text = "Enjoy them!",
              .goods = f[0] == "0" ? clothesAsGoods(clothes.with("id", {f[1]}).value(0), days)
                                   : giftAsGoods(f[1].toInt(), f[5].toInt())});
  }
}

// Whoever held the lot reads so and gets his diamonds back.
void outbid(World& world, Lot& lot, int bidder, int price) {
  // If the lot's bidder has no account, as with the 0 of a new lot, nobody is paid back.
  if (Account* const loser = world.accountOf(lot.bidder)) {
    if (loser->uid == bidder) {
      // Whoever raises his own bid gets the old one back at once and without a mail, since bid()
      // then takes the whole new price.
      loser->diamonds += lot.price;
    } else {
      // The old price travels as goods, so 130 diamonds become "0_130". It must be read before the
      // lot gets its new price below.
      sendMail(world, *loser,
               {.sender = "Auction",
                .title = "You were outbid",
                .text = "Your diamonds are back.",
                .goods = "0_" + QString::number(lot.price)});
      announceMail(world, *loser);
      for (Visitor* const visitor : world.connections(loser->uid, World::OnCommon))
        visitor->send("AlertUserMsg", {{"msgtype", 1}});
    }
  }
  lot.bidder = bidder;
  lot.price = price;
}

void visit(World& world) {
  // Comes before the setting is read, because it may begin the next period and set the auction
  // running again.
  AuctionHouse& house = houseOf(world);
  if (world.setting("auction") != "running") return;
  Lot& lot = pick(house.lots);
  // The house raises by whole steps, as players must. From 120 with a step of 10, a chance(3) of 2
  // leads to 150. Above the lot's limit it does not bid.
  if (const int price = lot.price + lot.step * (1 + chance(3)); price <= lot.mostOfHouse) {
    // Hired for its uid, which stays on the lot as the holder after the player is dismissed.
    Player& bot = world.hireBot();
    outbid(world, lot, bot.uid, price);
    world.dismissBot(bot);
  }
  Treasure& treasure = pick(house.treasures);
  // The house stops one short of the stock: of 10 it leaves the last, and of a stock of 1 it buys
  // none. Endless stock has no such stop.
  if (treasure.stock < 0 || treasure.sold + 1 < treasure.stock)
    ++treasure.sold;  // somebody may want the last one
}

// The lots go to those who hold them, and everything begins anew.
void beginNextPeriod(World& world, AuctionHouse& house) {
  for (const Lot& lot : house.lots)
    if (const Account* const winner = world.accountOf(lot.bidder)) {
      // Nothing is charged here, since bid() took the diamonds when the bid was made.
      sendGoods(world, *winner, goodsOf(lot), lot.hours, "Auction");
      announceMail(world, *winner);
    }
  const AuctionHouse fresh;
  house.lots = fresh.lots;
  house.treasures = fresh.treasures;
  house.lastDay = fresh.lastDay;
  // Requests carry the period they were made for, so a bid from a page of the old sale is refused
  // with "7".
  ++house.period;
  // Also uses up the order "next"; if that stayed in the setting, houseOf() would begin a new
  // period at every call.
  world.set("auction", "running");
}

// Of the house's players.
struct Visits {
  explicit Visits(World& world) : next(world, [&world] { visit(world); }) { next.every(20'000); }
  WorldTimer next;
};

// The way to the house for the answers and the visits alike. The period changes here, at the first
// look after the last day, and not at midnight itself, so code that goes around it could see a
// sale that is over.
AuctionHouse& houseOf(World& world) {
  AuctionHouse& house = world.data<AuctionHouse>();
  world.data<Visits>();  // which begin with the first look
  if (world.setting("auction") == "next" || QDate::currentDate() > house.lastDay)
    beginNextPeriod(world, house);
  return house;
}

// What every answer begins with: its code, the period and how long the sale goes on, or when it begins.
QString head(World& world, const QString& code) {
  const bool isSoon = world.setting("auction") == "soon";
  const AuctionHouse& house = houseOf(world);
  return elements({{"message", code},
                   {"xstages", house.period},
                   {"endFlag", int(isSoon)},
                   {"countDays", isSoon ? 1 : int(QDate::currentDate().daysTo(house.lastDay)) + 1},
                   {"systemTime", QTime::currentTime().toString("hh:mm:ss")}});
}

// The code that was ordered for the next answer, or "".
QString ordered(World& world) {
  // Reading the code also clears it, so it holds for one answer.
  const QString code = world.setting("auctionCode");
  world.set("auctionCode", {});
  return code;
}

// Writes what lots and treasures have in common. The caller passes the prices and counts, which
// differ between the two, as finished XML in the last argument.
QString written(const char* name, int period, int id, int gender, const QString& goods, int hours,
                const char* note, const QString& rest) {
  return element(name, elements({{"recordid", id},
                                 {"number", id},
                                 {"xstages", period},
                                 {"gender", gender},
                                 {"goods", goods},
                                 {"validtime", hours},
                                 {"note", note}}) +
                           rest);
}

// The code of a listing: 0, or why there is none.
QString listingCode(World& world, const WebRequest& request) {
  // An ordered code comes first and is used up here, so call this once for each answer. It goes
  // out even if the sign-in would fail.
  if (const QString code = ordered(world); !code.isEmpty()) return code;
  if (!world.signIn(request["a"], request["b"])) return "1";
  return world.setting("auction") == "closed" ? "4" : "0";
}

WebAnswer showLots(World& world, const WebRequest& request) {
  const AuctionHouse& house = houseOf(world);
  // With any code but "0" the answer consists of the head alone.
  const QString code = listingCode(world, request);
  QString records;
  if (code == "0")
    for (const Lot& lot : house.lots)
      records += written("ahrecords", house.period, lot.id, lot.gender, lot.goods, lot.hours, lot.note,
                         elements({{"initprice", lot.step},
                                   {"addprice", lot.step},
                                   {"lastuid", lot.bidder},
                                   {"topprice", lot.price}}));
  return element("r", head(world, code) + records);
}

// What a player has for ever is sold out for him.
WebAnswer showTreasures(World& world, const WebRequest& request) {
  const AuctionHouse& house = houseOf(world);
  // May be null even when the code is "0", because an ordered "0" skips the sign-in check; hence
  // the test before hasAllOf(). For a treasure he already owns, the sum is sent equal to the
  // sales.
  const Account* const account = world.signIn(request["a"], request["b"]);
  const QString code = listingCode(world, request);
  QString records;
  if (code == "0")
    for (const Treasure& treasure : house.treasures)
      records += written(
          "rarerecords", house.period, treasure.id, treasure.gender, treasure.goods, treasure.hours,
          treasure.note,
          elements({{"normalprice", treasure.usualPrice},
                    {"limitprice", treasure.price},
                    {"sum", account && hasAllOf(world, *account, treasure) ? treasure.sold : treasure.stock},
                    {"sales", treasure.sold}}));
  return element("r", head(world, code) + records);
}

WebAnswer bid(World& world, const WebRequest& request) {
  // May begin a new period, so the number in the request is compared with the one that holds now.
  AuctionHouse& house = houseOf(world);
  const auto refused = [&world](const QString& code) { return element("r", head(world, code)); };
  if (const QString code = ordered(world); !code.isEmpty()) return refused(code);
  Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return refused("1");
  if (world.setting("auction") != "running") return refused("6");
  if (request["c"].toInt() != house.period) return refused("7");
  const auto lot = std::ranges::find(house.lots, request["d"].toInt(), &Lot::id);
  // The client sends both the number of steps and the price it expects to pay. Text that is no
  // number reads as 0 and fails the checks below.
  const int times = request["e"].toInt(), price = request["f"].toInt();
  if (lot == house.lots.end() || times < 1 || times > 99) return refused("4");
  // Catches a bid made on an old price. Two steps of 10 on 120 must say 140; if somebody has
  // meanwhile bid 130, two steps would make 150 and the 140 is refused.
  if (price != lot->price + times * lot->step) return refused("3");
  if (hasAllOf(world, *account, *lot)) return refused("5");
  // Kept before outbid() overwrites it, because the answer names the previous holder.
  const int lastuid = lot->bidder;
  // His own standing bid counts as money at hand, as it comes back to him. With 40 diamonds and a
  // bid of 130 on the lot he can go up to 170.
  if (account->diamonds + (lastuid == account->uid ? lot->price : 0) < price) return refused("2");
  // Returns his earlier bid before the new price is taken, so the balance does not fall below zero
  // in between: 40 + 130 - 150 leaves 20.
  outbid(world, *lot, account->uid, price);
  account->diamonds -= price;  // the answer tells the balance, nothing else does
  return element("r",
                 head(world, "0") + elements({{"imoney", account->diamonds}, {"lastuid", lastuid}}) +
                     element("updaterecords", elements({{"recordid", lot->id}, {"topprice", lot->price}})));
}

WebAnswer sell(World& world, const WebRequest& request) {
  // Runs all its checks before anything changes, so a refusal costs nothing. A client learns the
  // reason from the code.
  AuctionHouse& house = houseOf(world);
  const auto refused = [&world](const QString& code) { return element("r", head(world, code)); };
  if (const QString code = ordered(world); !code.isEmpty()) return refused(code);
  Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return refused("1");
  // Refuses when the sale is closed, whereas bid() demands that it is running.
  if (world.setting("auction") == "closed") return refused("6");
  if (request["c"].toInt() != house.period) return refused("7");
  const auto treasure = std::ranges::find(house.treasures, request["d"].toInt(), &Treasure::id);
  if (treasure == house.treasures.end()) return refused("4");
  // A stock of -1 skips this test, so such a treasure does not run out.
  if (treasure->stock >= 0 && treasure->sold >= treasure->stock) return refused("3");
  // The same code as for an empty stock, which matches the listing, where a treasure he has for
  // ever looks sold out.
  if (hasAllOf(world, *account, *treasure)) return refused("3");
  if (account->diamonds < treasure->price) return refused("2");
  // No refusal can follow from here on, so the payment, the count and the mail belong together.
  account->diamonds -= treasure->price;
  ++treasure->sold;
  sendGoods(world, *account, treasure->goods, treasure->hours, "Treasures shop");
  // Carries the new balance and the new number of sales, so that the client can correct what it
  // shows without asking for the list again.
  return element(
      "r", head(world, "0") + elements({{"imoney", account->diamonds}}) +
               element("updaterecords", elements({{"recordid", treasure->id}, {"sales", treasure->sold}})));
}

const WebAnswers kAnswers{{"/web/MirbKillGame/GetAhRecordsInfo.do", showLots},
                          {"/web/MirbKillGame/GetRareRecordsInfo.do", showTreasures},
                          {"/web/MirbKillGame/CallAhRecord.do", bid},
                          {"/web/MirbKillGame/BuyRareRecord.do", sell}};

}  // namespace
