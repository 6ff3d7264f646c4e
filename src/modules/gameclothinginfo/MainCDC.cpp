/*
 * Holds the fixed table of starter goods and answers queries on it by type, by type and number, or
 * for a whole figure text. The rows become shared goods objects once, on the first query, and
 * later queries hand out the same objects. Colour values and pictures do not come from the table:
 * they are left to RenWuPartConstant and LoaderPakByResUI.
 */
#include "gameclothinginfo/MainCDC.h"

#include "gameclothinginfo/LoaderPakByResUI.h"
#include "platform/core/ClassRegistry.h"
#include "rules/util/RenWuPartConstant.h"

namespace mirbkillgameclothinginfo {

namespace {

const EntryClass<MainCDC, MainCDC> kEntry("com.vzk.application.mirbkillgameclothinginfo.main.MainCDC");

// The colours that the clothes come in.
QString ids(int first, int last, int missing = 0) {
  // Both ends belong to the range: ids(37, 60, 52) gives 23 ids, 37 to 60 without 52. The default
  // 0 leaves nothing out, as the ranges here start at 1 or above.
  QStringList ids;
  for (int id = first; id <= last; ++id)
    if (id != missing) ids += QString::number(id);
  return ids.join(',');
}
const QString kSkins = ids(1, 10), kEyes = ids(11, 20), kHairs = ids(21, 36), kClothes = ids(37, 60),
              kNot52 = ids(37, 60, 52), kOwn = "0";

// Only what differs from good to good; price, time and discount are the same for all and are
// filled in by starters(). Rows are written by position, so a new field belongs at the end with a
// default, like suitid.
struct Row {
  int id;
  const char *name, *type;
  // `number` need not match the digits in `name`: Hair7 has number 8. Look-ups go by `number`.
  int number, pricetype, initcolor;
  // Refers to one of the lists above; the text is copied when starters() builds the goods.
  const QString& allcolor;
  int suitid = 0;
};

// clang-format off
const Row kRows[] = {
    {4, "Face4", "Face", 5, 1, 6, kSkins},
    {11, "Hair1", "Hair", 1, 1, 33, kHairs},
    {12, "Hair3", "Hair", 3, 1, 36, kHairs},
    {79, "Hair7", "Hair", 8, 0, 36, kHairs},
    {81, "Hair10", "Hair", 11, 0, 36, kHairs},
    {14, "EyeBrow1", "EyeBrow", 1, 1, 0, kOwn},
    {52, "EyeBrow7", "EyeBrow", 10, 1, 0, kOwn, 1},
    {23, "Mouth1", "Mouth", 1, 1, 0, kOwn},
    {24, "Mouth2", "Mouth", 3, 1, 0, kOwn},
    {100, "Mouth7", "Mouth", 8, 0, 0, kOwn},
    {107, "UpperCos8", "UpperCos", 9, 0, 44, kClothes},
    {108, "UpperCos10", "UpperCos", 11, 0, 46, kClothes},
    {30, "LowerCos2", "LowerCos", 3, 1, 58, kClothes},
    {110, "LowerCos5", "LowerCos", 6, 0, 42, kClothes},
    {112, "LowerCos7", "LowerCos", 8, 0, 56, kClothes},
    {32, "Shoe1", "Shoe", 1, 1, 40, kClothes},
    {34, "Shoe3", "Shoe", 4, 1, 42, kClothes},
    {58, "Shoe8", "Shoe", 10, 1, 59, kNot52, 1},
    {177, "Hair21", "Hair", 21, 0, 36, kHairs},
    {184, "Hair22", "Hair", 22, 0, 36, kHairs},
    {212, "Hair26", "Hair", 26, 0, 22, kHairs},
    {172, "Face20", "Face", 20, 0, 2, kSkins},
    {218, "Face27", "Face", 27, 0, 2, kSkins},
    {231, "Face29", "Face", 29, 0, 2, kSkins},
    {183, "EyeBrow22", "EyeBrow", 22, 0, 0, kOwn},
    {230, "EyeBrow29", "EyeBrow", 29, 0, 0, kOwn},
    {171, "Eye20", "Eye", 20, 0, 14, kEyes},
    {182, "Eye22", "Eye", 22, 0, 14, kEyes},
    {202, "Eye25", "Eye", 25, 0, 15, kEyes},
    {229, "Eye29", "Eye", 29, 0, 16, kEyes},
    {235, "Eye30", "Eye", 30, 0, 15, kEyes},
    {221, "Nose27", "Nose", 27, 0, 0, kOwn},
    {199, "Nose24", "Nose", 24, 0, 0, kOwn},
    {208, "Nose25", "Nose", 25, 0, 0, kOwn},
    {215, "Nose26", "Nose", 26, 0, 0, kOwn},
    {228, "Nose28", "Nose", 28, 0, 0, kOwn},
    {198, "Mouth24", "Mouth", 24, 0, 0, kOwn},
    {207, "Mouth25", "Mouth", 25, 0, 0, kOwn},
    {227, "Mouth28", "Mouth", 28, 0, 0, kOwn},
    {240, "Mouth30", "Mouth", 30, 0, 0, kOwn},
    {209, "UpperCos25", "UpperCos", 25, 0, 42, kClothes},
    {197, "LowerCos24", "LowerCos", 24, 0, 38, kClothes},
    {213, "LowerCos26", "LowerCos", 26, 0, 42, kClothes},
    {190, "Shoe23", "Shoe", 23, 0, 40, kClothes},
    {216, "Shoe26", "Shoe", 26, 0, 38, kClothes},
};
// clang-format on

const QList<Goods>& starters() {
  // Built on the first call and kept from then on, in the order of the table.
  static const QList<Goods> goods = [] {
    QList<Goods> goods;
    for (const Row& row : kRows)
      goods += std::make_shared<GoodsEntity>(GoodsEntity{.id = row.id,
                                                         .name = row.name,
                                                         .type = row.type,
                                                         .number = row.number,
                                                         .pricetype = row.pricetype,
                                                         .price = 99,
                                                         .effecttime = 168,
                                                         .suitid = row.suitid,
                                                         .initcolor = row.initcolor,
                                                         .allcolor = row.allcolor,
                                                         .activitydiscount = 50});
    return goods;
  }();
  return goods;
}

}  // namespace

// The hash is built anew on each call, but the goods in it are the shared ones. A type without
// goods has no entry.
QHash<QString, QList<Goods>> MainCDC::getCreateFigureObject() const {
  QHash<QString, QList<Goods>> byType;
  for (const Goods& goods : starters()) byType[goods->type] += goods;
  return byType;
}

// An unknown type gives an empty list. The whole table is grouped for each call, so for several
// types getCreateFigureObject() does the work once.
QList<Goods> MainCDC::getCreateFigureObjectListByType(const QString& type) const {
  return getCreateFigureObject().value(type);
}

// Needs both values, because numbers repeat among types: Hair and Mouth each have a 1. Gives null
// if nothing matches, which callers must check.
Goods MainCDC::getCreateFigureObjectByTypeAndNumber(const QString& type, int number) const {
  for (const Goods& goods : starters())
    if (goods->type == type && goods->number == number) return goods;
  return nullptr;
}

// Puts the good's id before each item and ends it with a semicolon instead of a comma:
// "Hair_3_36,Face_5_6" becomes "12_Hair_3_36;4_Face_5_6;". Items that are not in the table are
// dropped without notice.
QString MainCDC::getCreateFigureNewStrByOldStr(const QString& figure) const {
  QString form;
  for (const QString& item : figure.split(',')) {
    const QStringList fields = item.split('_');
    // value() gives an empty text for a missing field. A missing number thus reads as 0, which no
    // row has, and the item is dropped; a missing third field stays empty, so "Hair_3" becomes
    // "12_Hair_3_;".
    const QString number = fields.value(1);
    if (const Goods goods = getCreateFigureObjectByTypeAndNumber(fields[0], number.toInt()))
      form += QString::number(goods->id) + '_' + fields[0] + '_' + number + '_' + fields.value(2) + ';';
  }
  return form;
}

// An unknown id gives 0, just as a colour of value 0 would.
unsigned MainCDC::getColorValueByColorId(const QString& colorId) const {
  return RenWuPartConstant::getColorByColorId(colorId).value_or(0);
}

// The caller owns the fitter and has to keep it while the picture shows, since the holder belongs
// to it.
std::unique_ptr<PartFitter> MainCDC::loaderPakByRes(const QString& goodsType, const Clip& good) const {
  auto fitter = std::make_unique<LoaderPakByResUI>();
  fitter->loaderPakByRes(goodsType, good);
  return fitter;
}

}  // namespace mirbkillgameclothinginfo
