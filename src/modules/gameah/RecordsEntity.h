#pragma once
#include <vector>

#include "platform/core/TypedEvent.h"
#include "platform/core/Xml.h"
#include "rules/util/CommonMethod.h"
#include "widgets/GoodsBoxUI.h"

namespace gameah {

// Something of the goods of a record: clothes to wear, or a gift.
struct Good {
  enum Kind { Unknown, Clothing, Gift };
  BoxedGood boxed() const;

  Kind kind = Unknown;
  QString type, number;
  QString last;  // the colour of clothes, or how many gifts
};

// What is on sale, as the web server tells it: an outfit that players bid for, or a treasure at a fixed
// price.
struct RecordsEntity {
  static RecordsEntity of(const XmlNode& record, bool isAuction);

  std::vector<Good> goodsList() const;
  bool isSoldOut() const { return !isAuction && sum != "-1" && left() <= 0; }
  qint64 left() const { return qint64(CommonMethod::wholeNumber(sum)) - CommonMethod::wholeNumber(sales); }
  // What the player pays when he raises the top price by so many steps.
  qint64 bidPrice(int times) const { return CommonMethod::wholeNumber(topprice) + increase(times); }
  qint64 increase(int times) const { return qint64(CommonMethod::wholeNumber(addprice)) * times; }

  bool isAuction = true;
  QString recordid, number, xstages;  // the last one is the period of the sale
  QString gender;                     // "0": for men
  QString goods, note;
  QString validtime;  // in hours; "-1": for ever
  // At the auction
  QString addprice, topprice, lastuid;  // the last one holds the top price
  bool isMyPrice = false;
  // Treasures
  QString normalprice, limitprice;  // usually, and now
  QString sum, sales;               // how many there were and are sold; a sum of "-1" never ends
};

struct RecordFields {
  RecordsEntity record = {};
};
using ClickRecordsEvent = TypedEvent<"ClickRecordsEvent", RecordFields>;      // the player looks at it
using BuyRareRecordsEvent = TypedEvent<"BuyRareRecordsEvent", RecordFields>;  // and wants it

}  // namespace gameah
