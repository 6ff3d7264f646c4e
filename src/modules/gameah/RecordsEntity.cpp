/*
 * Turns the server's XML into records, and the packed goods text of a record into single goods
 * that a GoodsBoxUI can show. Fields stay text as they came; numbers are read from them where they
 * are needed.
 */
#include "gameah/RecordsEntity.h"

namespace gameah {

// The meaning of last depends on the kind: a colour for clothes, a count for gifts. An unknown
// kind gives an empty box.
BoxedGood Good::boxed() const {
  if (kind == Clothing) return {.part = type, .number = number, .color = CommonMethod::wholeNumber(last)};
  return kind == Gift ? BoxedGood::gift(type + '_' + number, last) : BoxedGood();
}

RecordsEntity RecordsEntity::of(const XmlNode& record, bool isAuction) {
  return {.isAuction = isAuction,
          .recordid = record.text("recordid"),
          .number = record.text("number"),
          .xstages = record.text("xstages"),
          .gender = record.text("gender"),
          .goods = record.text("goods"),
          .note = record.text("note"),
          .validtime = record.text("validtime"),
          .addprice = record.text("addprice"),
          .topprice = record.text("topprice"),
          .lastuid = record.text("lastuid"),
          .normalprice = record.text("normalprice"),
          .limitprice = record.text("limitprice"),
          .sum = record.text("sum"),
          .sales = record.text("sales")};
}

// Items are parted by ":", their fields by "_". Of "0_a_3_12_b_7" it takes type 3, number 12 and
// last 7; at the auction the same item comes as "a_3_12_b_7" and gets its "0_" here. Fields that
// are missing become empty strings.
std::vector<Good> RecordsEntity::goodsList() const {
  std::vector<Good> list;
  if (goods.isEmpty()) return list;
  for (const QString& item : goods.split(':')) {
    // At the auction there are only clothes, and no word about that.
    const QStringList fields = (isAuction ? "0_" + item : item).split('_');
    list.push_back({.kind = fields[0] == "0"   ? Good::Clothing
                            : fields[0] == "1" ? Good::Gift
                                               : Good::Unknown,
                    .type = fields.value(2),
                    .number = fields.value(3),
                    .last = fields.value(5)});
  }
  return list;
}

}  // namespace gameah
