/*
 * Parses prize text and words it for display. The leading digit picks the kind, whose row in a
 * table says which field holds what, so one routine reads every kind; text() then builds the
 * phrase from the stored fields.
 */
#include "rules/util/Prize.h"

#include <QStringList>

namespace {

// Where each kind has its fields; 0 where it has none.
struct Places {
  // 0 can mean none because field 0 is the kind itself.
  int count, name, days, picture, pictureFields, color;
};
// Indexed by Kind, so the rows must keep its order.
constexpr Places kPlaces[] = {
    {1, 0, 0, 0, 0, 0},  // diamonds
    {1, 0, 0, 0, 0, 0},  // gold
    {0, 3, 1, 5, 2, 4},  // clothing
    {4, 3, 0, 5, 2, 0},  // game prop
    {1, 0, 0, 0, 0, 0},  // score
    {4, 3, 0, 2, 1, 0},  // competition prop
    {6, 4, 0, 2, 2, 0},  // pet prop
    {6, 4, 0, 2, 2, 0},  // pet egg
    {2, 3, 0, 1, 1, 0},  // tokens of the egg machine
    {2, 3, 0, 1, 1, 0},  // tokens of the wheel
};

// Decides the plural: "1" and "" are single, "2" is several, and so is text that is no number.
bool isSeveral(const QString& count) {
  bool isNumber = false;
  const double number = count.toDouble(&isNumber);
  return isNumber ? number > 1 : !count.isEmpty();
}

}  // namespace

Prize Prize::of(const QString& item) {
  const QStringList fields = item.split('_');
  Prize prize;
  const QString& code = fields[0];
  // Keeps the index within the ten rows: "10_5" stays None.
  if (code.size() != 1 || code[0] < u'0' || code[0] > u'9') return prize;
  prize.kind = Kind(code[0].digitValue());
  const Places& places = kPlaces[prize.kind];
  const auto field = [&fields](int place) { return place ? fields.value(place) : QString(); };
  prize.count = field(places.count);
  prize.name = field(places.name);
  prize.days = field(places.days);
  // Empty for a kind whose two places are 0. "2_7_x_Hat_4_1_123" gives days 7, name Hat, colour 4
  // and picture "1_123".
  prize.picture = fields.mid(places.picture, places.pictureFields).join('_');
  prize.color = field(places.color);
  return prize;
}

QList<Prize> Prize::listOf(const QString& text) {
  QList<Prize> prizes;
  for (const QString& item : text.split(';', Qt::SkipEmptyParts)) prizes << of(item);
  return prizes;
}

QString Prize::text() const {
  switch (kind) {
    case None: return {};
    case Diamonds: return count + (isSeveral(count) ? " Diamonds" : " Diamond");
    case Gold: return count + " Gold";
    case Score: return count + " score";
    case Clothing:
      return days == "-1" ? name + " Permanent" : name + ' ' + days + (isSeveral(days) ? " Days" : " Day");
    default: return name + " * " + count;
  }
}
