/*
 * Builds goods from the XML of the shop or of the bag and works out what is shown of them: price,
 * time left and colours. Both makers fill one struct but different fields, and what they leave out
 * keeps its default. The later methods tell the two kinds apart by such defaults, above all by
 * haveDate, which is 0 for a shop good and at least 1 for one in the bag.
 */
#include "rules/entity/GoodsEntity.h"

#include <cmath>

#include "platform/core/Xml.h"
#include "rules/util/CommonMethod.h"

static constexpr double kDay = 24 * 60 * 60 * 1000;

Goods GoodsEntity::ofShop(const XmlNode& clothing) {
  const auto number = [&](const char* name) { return CommonMethod::wholeNumber(clothing.text(name)); };
  // haveDate is not set here, so dayCount goes by effecttime.
  return std::make_shared<GoodsEntity>(GoodsEntity{.id = number("id"),
                                                   .name = clothing.text("name"),
                                                   .type = clothing.text("type"),
                                                   .number = number("number"),
                                                   .sex = number("sex"),
                                                   .pricetype = number("pricetype"),
                                                   .price = number("price"),
                                                   .effecttime = number("effecttime"),
                                                   .notsale = number("notsale"),
                                                   .presentflag = number("presentflag"),
                                                   .newflag = number("newflag"),
                                                   .discount = number("discount"),
                                                   .vipflag = number("vipflag"),
                                                   .suitid = number("suitid"),
                                                   .initcolor = number("initcolor"),
                                                   .allcolor = clothing.text("allcolor"),
                                                   .activitydiscount = number("activitydiscount")});
}

Goods GoodsEntity::ofBag(const XmlNode& wp, const QDateTime& now) {
  const auto number = [&](const char* name) { return CommonMethod::wholeNumber(wp.text(name)); };
  const QDateTime end = CommonMethod::transformStrToDate(wp.text("endtime"), Qt::UTC);
  // A day that has begun counts in full: 36 hours left are 1.5 days and become 2. If either time
  // cannot be read, it is 1 day.
  const double days = end.isValid() && now.isValid() ? std::ceil(double(now.msecsTo(end)) / kDay) : 1;
  // The first colour of the list is the one shown: "3,1,2" gives 3, and an empty text gives 0.
  const QString colours = wp.text("color");
  // The clamp turns a time that is already over into 1 day, so haveDate is never 0 here, and its
  // upper bound keeps the conversion to int in range.
  return std::make_shared<GoodsEntity>(GoodsEntity{.id = number("wpid"),
                                                   .type = wp.text("type"),
                                                   .number = number("number"),
                                                   .suitid = number("suitid"),
                                                   .initcolor = colours.section(',', 0, 0).toInt(),
                                                   .allcolor = colours,
                                                   .haveDate = int(std::clamp(days, 1.0, 1e6)),
                                                   .foreverflag = number("foreverflag") == 1,
                                                   .initflag = number("initflag") == 1,
                                                   .suitType = wp.text("suitType"),
                                                   .suitName = wp.text("suitName")});
}

int GoodsEntity::charge() const {
  // Outside 1 to 99 the full price is charged, so a discount of 0 does not make a good free.
  const bool isCheaper = discount > 0 && discount < 100;
  // Multiplied in 64 bits, since 30000000 * 80 would already overflow an int. The division drops
  // the fraction: 99 at 80 per cent is 7920 / 100, charged as 79.
  return isCheaper ? int(qint64(price) * discount / 100) : price;
}

QString GoodsEntity::dayCount() const {
  // Comes before the test for permanence, so a good that is not for sale shows nothing even if it
  // would last for ever.
  if (notsale == 1 || (effecttime == 0 && haveDate == 0)) return {};
  if (effecttime == -1 || foreverflag) return "Permanent";
  // The days left in the bag come first; a shop good has none, so its hours are turned into days:
  // 168 gives "7 Days", 24 gives "1 Day".
  const int days = haveDate ? haveDate : effecttime / 24;
  return QString::number(days) + (days > 1 ? " Days" : " Day");
}

// None for a good in one colour. A list has a comma, be it of one.
QStringList GoodsEntity::colours() const {
  // "3," yields the one colour "3", because the empty part after the comma is skipped, while "3"
  // yields an empty list.
  return allcolor.contains(',') ? allcolor.split(',', Qt::SkipEmptyParts) : QStringList();
}
