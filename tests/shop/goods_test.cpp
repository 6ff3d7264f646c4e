/*
 * Checks the arithmetic and the rules of the shop without a screen or a server. The first tests
 * read goods from XML and compare price and term. The others touch goods in a Fitting, which keeps
 * what the figure wears, and ask it for colours, costs and the resulting figure. A Fitting reads
 * the player through a global pointer, so that has to be set before.
 */
#include "platform/core/Xml.h"
#include "rules/entity/GoodsEntity.h"
#include "rules/entity/UserEntity.h"
#include "rules/util/KillGameConst.h"
#include "testing.h"
#include "text/ui/shop/Fitting.h"

namespace {

// Makes a good with just what a fitting needs to place and colour it. The other fields keep their
// defaults.
Goods good(const QString& type, int number, const QString& colours, int colour) {
  return std::make_shared<GoodsEntity>(
      GoodsEntity{.type = type, .number = number, .initcolor = colour, .allcolor = colours});
}

TEST(Goods, ShopGoodsTellTheirPriceAndTerm) {
  // The discount is the percentage to pay, and fractions are dropped: 99 at 50 gives 49. With 0 or
  // none the full price holds. Terms are whole days out of hours, so 168 give 7 and 12 give 0. The
  // price of 2000000000 would overflow 32 bits if it were multiplied by 90 first. What is not for
  // sale shows no term.
  const struct {
    const char* fields;
    int charge;
    const char* term;
  } cases[] = {
      {"<price>99</price><discount>50</discount><effecttime>168</effecttime>", 49, "7 Days"},
      {"<price>99</price><discount>100</discount><effecttime>24</effecttime>", 99, "1 Day"},
      {"<price>99</price><discount>0</discount><effecttime>12</effecttime>", 99, "0 Day"},
      {"<price>99</price><effecttime>-1</effecttime>", 99, "Permanent"},
      {"<price>2000000000</price><discount>90</discount>", 1800000000, ""},
      {"<price>99</price><effecttime>-1</effecttime><notsale>1</notsale>", 99, ""},
  };
  for (const auto& [fields, charge, term] : cases) {
    SCOPED_TRACE(fields);
    const Goods goods = GoodsEntity::ofShop(*XmlNode::read(QString("<clothing>%1</clothing>").arg(fields)));
    EXPECT_EQ(goods->charge(), charge);
    EXPECT_EQ(goods->dayCount(), term);
  }
}

TEST(Goods, BagGoodsCountTheDaysInUtc) {
  const QDateTime now(QDate(2026, 3, 1), QTime(12, 0), Qt::UTC);
  // Days are rounded up: one second more than a day makes two. A time that is over or cannot be
  // read still shows one day.
  const struct {
    const char* fields;
    const char* term;
  } cases[] = {
      {"<endtime>2026-3-2 12:00:00</endtime>", "1 Day"},   {"<endtime>2026-3-2 12:00:01</endtime>", "2 Days"},
      {"<endtime>2026-4-1 12:00:00</endtime>", "31 Days"},  // clocks change meanwhile
      {"<endtime>2020-1-1 00:00:00</endtime>", "1 Day"},   {"<endtime>soon</endtime>", "1 Day"},
      {"<foreverflag>1</foreverflag>", "Permanent"},
  };
  for (const auto& [fields, term] : cases)
    EXPECT_EQ(GoodsEntity::ofBag(*XmlNode::read(QString("<wp>%1</wp>").arg(fields)), now)->dayCount(), term)
        << fields;
}

struct Fittings : testing::Test {
  Fittings() { PublicCommonEntity::myUserEntity = &player; }
  UserEntity player;
};

TEST_F(Fittings, AGoodIsOfferedInItsOwnColours) {
  Fitting fitting(KillGameConst::CATEGORY_SHOP);
  // A colour that is in the list stays, another one gives way to the first of the list, as 0 does
  // to 1. Without a comma there is no choice and 7 stays, but "5," is a list and turns 7 into 5.
  const struct {
    const char* colours;
    int before, after;
  } cases[] = {{"1,2,3", 2, 2}, {"1,2,3", 0, 1}, {"5", 7, 7}, {"5,", 7, 5}, {"", 4, 4}};
  for (const auto& [colours, before, after] : cases) {
    fitting.touch(good("Hair", 1, colours, before));
    EXPECT_EQ(fitting.offered()->initcolor, after) << colours;
    EXPECT_EQ(fitting.figure()["Hair"].color, after) << colours;
  }
}

// Each good is cut by itself: two at 99 cost 49 + 49 = 98, whereas half of the sum would be 99.
// The nose is not for sale and the shoe is for VIPs, so three goods are left to buy.
TEST_F(Fittings, CostsAreCutGoodByGoodAndOnlyForWhatCanBeHad) {
  Fitting fitting(KillGameConst::CATEGORY_SHOP);
  const auto choose = [&](const char* type, int pricetype, int notsale, int vipflag) {
    const Goods goods = good(type, 1, "", 0);
    *goods = {.type = type,
              .number = 1,
              .pricetype = pricetype,
              .price = 99,
              .notsale = notsale,
              .discount = 50,
              .vipflag = vipflag};
    fitting.touch(goods);
  };
  choose("Hair", 1, 0, 0);
  choose("Face", 1, 0, 0);
  choose("Eye", 0, 0, 0);
  choose("Nose", 1, 1, 0);
  choose("Shoe", 1, 0, 1);
  EXPECT_EQ(fitting.costs().silver, 98);
  EXPECT_EQ(fitting.costs().money, 49);
  EXPECT_EQ(fitting.toBuy().size(), 3u);
  // Nothing is touched again: the costs are worked out anew from the player's level, and the shoe
  // adds its 49.
  player.vipLevel = "1";
  EXPECT_EQ(fitting.costs().silver, 147);
}

TEST_F(Fittings, NobodyGoesWithoutAFaceThatTheBagDoesNotKnow) {
  player.setUserFigureByStr("Face_5_2,HairAcss_3_40,");
  Fitting fitting(KillGameConst::CATEGORY_BAG);
  fitting.begin(player.getUserFigureStr());
  const Goods face = good("Face", 7, "1,2", 1), hat = good("HairAcss", 3, "40,41", 40);
  hat->initflag = true;
  fitting.setBag({face, hat});
  // The second touch takes the new face off, and the one worn at the beginning returns although
  // the bag does not list it. The hat was on from the start, so its first touch leaves it on and
  // the second removes it for good.
  fitting.touch(face);
  fitting.touch(face);
  fitting.touch(hat);
  fitting.touch(hat);
  EXPECT_EQ(fitting.figureStr(), "Face_5_2,");
}

}  // namespace
