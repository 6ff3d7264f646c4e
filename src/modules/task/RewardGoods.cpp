/*
 * Turns the goods codes of a quest into goods that the boxes can show. A list is split into codes,
 * and the first field of a prop or drawn code chooses the reader for the rest; clothing has no
 * such field. The goods of a quest come as clothing, then props, then the random part: one common
 * picture beforehand, the drawn good afterwards. Codes that cannot be read give empty goods.
 */
#include "task/RewardGoods.h"

namespace task {

namespace {

// Missing fields read as empty text. In "0_a_12_3_b_c_5" the picture is "12_3", and the count is
// field 6, "5".
QString picture(const QStringList& f) { return f.value(2) + '_' + f.value(3); }
BoxedGood gift(const QStringList& f) { return BoxedGood::gift(picture(f), f.value(6)); }
BoxedGood petProp(const QStringList& f) { return BoxedGood::petProp(picture(f), f.value(6)); }
BoxedGood petEgg(const QStringList& f) { return BoxedGood::petEgg(picture(f), f.value(6)); }
// Only a "1" in field 2 gives a picture; field 3 then tells gold ("0") from silver.
BoxedGood ticket(const QStringList& f) {
  const QString picture = f.value(3) == "0" ? "GoldTicketPic" : "SilverTicketPic";
  return {.picture = f.value(2) == "1" ? picture : QString(), .count = f.value(6)};
}
BoxedGood eggTokens(const QStringList& f) {
  static const QHash<QString, QString> pictures{
      {"1", "CuTokensPic"}, {"2", "AgTokensPic"}, {"3", "AuTokensPic"}};
  return {.picture = pictures.value(f.value(1)), .count = f.value(2)};
}
BoxedGood wheelTokens(const QStringList& f) {
  static const QHash<QString, QString> pictures{{"1", "WheelToken1Pic"}, {"2", "WheelToken2Pic"}};
  return {.picture = pictures.value(f.value(1)), .count = f.value(2)};
}
// The fields lie one further on than in RewardGoods::clothing, because the kind comes first.
BoxedGood drawnClothing(const QStringList& f) { return {.part = f.value(2), .number = f.value(3)}; }

using Readers = QHash<QString, BoxedGood (*)(const QStringList& fields)>;  // by kind
const Readers kProps{{"0", gift},   {"1", ticket},    {"6", petProp},
                     {"7", petEgg}, {"8", eggTokens}, {"9", wheelTokens}};
// The same number can mean different goods: "1" is a ticket among props but a gift here.
const Readers kDrawn{{"0", drawnClothing}, {"1", gift}, {"2", ticket}, {"8", eggTokens}, {"9", wheelTokens}};

BoxedGood read(const Readers& readers, const QString& code) {
  // Splitting gives at least one field, even for an empty code, so fields[0] exists. An unknown
  // kind finds a null reader.
  const QStringList fields = code.split('_');
  const auto reader = readers.value(fields[0]);
  return reader ? reader(fields) : BoxedGood();
}

std::vector<BoxedGood> certain(const ItaskItemEntity& quest) {
  std::vector<BoxedGood> goods;
  for (const QString& code : RewardGoods::listOf(quest.clothing))
    goods.push_back(RewardGoods::clothing(code));
  for (const QString& code : RewardGoods::listOf(quest.props)) goods.push_back(RewardGoods::prop(code));
  return goods;
}

}  // namespace

QStringList RewardGoods::listOf(const QString& codes) {
  return codes.isEmpty() || codes == "0" ? QStringList() : codes.split(':');
}

BoxedGood RewardGoods::clothing(const QString& code) {
  const QStringList f = code.split('_');
  return {.part = f.value(1), .number = f.value(2), .color = CommonMethod::wholeNumber(f.value(5))};
}

BoxedGood RewardGoods::prop(const QString& code) { return read(kProps, code); }

// The first two fields find the candidate, whose field 4 is then added to the drawn code as its
// count. "8_2" with the candidate "8_2_a_b_50" is read as "8_2_50": 50 tokens with the picture
// "AgTokensPic". Without a match the good is empty.
BoxedGood RewardGoods::drawn(const QString& randomindex, const QString& randomgoods) {
  const QString key = randomindex.section('_', 0, 1);
  for (const QString& candidate : listOf(randomgoods))
    if (candidate.section('_', 0, 1) == key)
      return read(kDrawn, randomindex + '_' + candidate.section('_', 4, 4));
  return {};
}

bool RewardGoods::isDrawn(const QString& randomindex) {
  return !QStringList{"", "0", "-1"}.contains(randomindex);
}

std::vector<BoxedGood> RewardGoods::promised(const ItaskItemEntity& quest) {
  std::vector<BoxedGood> goods = certain(quest);
  // One picture stands for all random goods, however many there are.
  if (!listOf(quest.randomgoods).isEmpty()) goods.push_back({.picture = "RenwuLipin1Pic"});
  return goods;
}

std::vector<BoxedGood> RewardGoods::received(const ItaskItemEntity& quest, const QString& randomindex) {
  std::vector<BoxedGood> goods = certain(quest);
  if (isDrawn(randomindex)) goods.push_back(drawn(randomindex, quest.randomgoods));
  return goods;
}

}  // namespace task
