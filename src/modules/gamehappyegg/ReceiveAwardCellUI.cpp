/*
 * Turns one award string into the picture, count or garment that the goods box shows. The text is
 * split at "_": the first field picks the case, the later ones fill it.
 */
#include "gamehappyegg/ReceiveAwardCellUI.h"

#include "rules/util/CommonMethod.h"

namespace gamehappyegg {

namespace {
BoxedGood goodOf(const QStringList& fields) {
  const QString amount = 'x' + QString::number(CommonMethod::wholeNumber(fields.value(1)));
  if (fields[0] == "money") return {.picture = "ReceiveAwardMoneyIcoPic", .count = amount};
  if (fields[0] == "silver") return {.picture = "ReceiveAwardSilverIcoPic", .count = amount};
  if (fields[0] == "clothing")
    return {.part = fields.value(2),
            .number = fields.value(3),
            .color = CommonMethod::wholeNumber(fields.value(4))};
  // "prop_7_3_12" becomes the gift "3_12", without a count. The id in the second field is not
  // used.
  if (fields[0] == "prop") return BoxedGood::gift(fields.value(2) + '_' + fields.value(3), {});
  // An unknown kind gives an empty good.
  return {};
}
}  // namespace

ReceiveAwardCellUI::ReceiveAwardCellUI()
    : GoodsBoxUI("gamehappyegg", "ResBGPic", {.margin = 8, .fileScale = 1.5, .countPlate = "CountBGPic"}) {}

void ReceiveAwardCellUI::show(const QString& award) { GoodsBoxUI::show(goodOf(award.split('_'))); }

}  // namespace gamehappyegg
