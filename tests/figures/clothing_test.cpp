/*
 * Checks the catalogue of goods for a first figure and the fitter that shows one good in a small
 * box. The first three tests ask the shared catalogue for goods, registration text and colours.
 * The Fitter tests decode drawn clips, hand them to a PartFitter obtained from that catalogue and
 * look at its size and children. A good is shared by whoever asks for it, so a change to one
 * outlasts the test that made it.
 */
#include "Figures.h"
#include "SigningKey.h"
#include "art/Content.h"
#include "platform/core/ClassRegistry.h"
#include "platform/view/Shape.h"
#include "widgets/PublicCommonUICollection.h"

namespace {

ClothingInfo& catalogue() { return *PublicCommonUICollection::getClothingInfo(); }

TEST(Clothing, OffersEveryPartOfAFirstFigure) {
  QList<int> ids;
  for (const Goods& hair : catalogue().getCreateFigureObjectListByType("Hair")) ids += hair->id;
  EXPECT_EQ(ids, (QList<int>{11, 12, 79, 81, 177, 184, 212}));
  // Types are matched by case, and an unknown type gives an empty list. An unknown number gives
  // null, so callers have to check.
  EXPECT_TRUE(catalogue().getCreateFigureObjectListByType("hair").empty());
  EXPECT_EQ(catalogue().getCreateFigureObject().size(), 9);
  EXPECT_EQ(catalogue().getCreateFigureObjectByTypeAndNumber("Face", 4), nullptr);

  const Goods shoes = catalogue().getCreateFigureObjectByTypeAndNumber("Shoe", 10);
  EXPECT_EQ(shoes->id, 58);
  // section counts from 0, so this is the fifteenth colour and all that follow.
  EXPECT_EQ(shoes->allcolor.section(',', 14), "51,53,54,55,56,57,58,59,60");
  // Writes through the shared pointer. A newly created ClothingInfo sees the 40 too, and it is not
  // set back here.
  shoes->initcolor = 40;
  const auto other = ClassRegistry::create<ClothingInfo>(ClothingInfo::kClass);
  EXPECT_EQ(other->getCreateFigureObjectByTypeAndNumber("Shoe", 10)->initcolor, 40)
      << "a chosen colour is everybody's";
}

TEST(Clothing, WritesAFigureForTheRegistration) {
  // A kept item gets a number in front that depends on its type, and ends with a semicolon.
  // HeadEffect, Pet and the unknown Face 4 are left out. An item without a colour keeps its last
  // underscore, so "Face_5" becomes "4_Face_5_;".
  const std::pair<const char*, const char*> cases[] = {
      {"Face_5_6,Hair_1_33,EyeBrow_1_0,HeadEffect_1_30,Pet_2_5,", "4_Face_5_6;11_Hair_1_33;14_EyeBrow_1_0;"},
      {"Face_05_6,Face_5,Face_4_1,", "4_Face_05_6;4_Face_5_;"},
      {"", ""},
  };
  for (const auto& [figure, form] : cases) EXPECT_EQ(catalogue().getCreateFigureNewStrByOldStr(figure), form);
}

TEST(Clothing, KnowsItsColors) {
  // Colour 72 is black, which is also 0, so the result alone does not tell black from an unknown
  // id.
  const std::pair<const char*, unsigned> cases[] = {{"1", 0xfdf0e0}, {"63", 0x0b99ff}, {"72", 0}, {"73", 0},
                                                    {"0", 0},        {"07", 0},        {"", 0}};
  for (const auto& [id, color] : cases) EXPECT_EQ(catalogue().getColorValueByColorId(id), color) << id;
}

struct Fitter : testing::Test {
  Clock::ByHand time;
  Notifier owner;

  std::shared_ptr<Clip> good(const QString& type, int number) {
    std::shared_ptr<Clip> good;
    Clip::decode(
        drawContent(
            QString("/web/resources/images/MirbMobileEN/RenWuRes/res/%1/%2.clip").arg(type).arg(number),
            SIGNING_KEY),
        &owner, [&](std::unique_ptr<Clip> clip) { good = std::move(clip); });
    // Decoding delivers through the callback, which writes to a local variable by reference, so it
    // has to run before this returns.
    time.advance(0);
    return good;
  }
};

TEST_F(Fitter, ShowsAGoodOfEveryType) {
  Stage stage({720, 720});
  Shape ground{720, 720, QColor(0x35, 0x42, 0x80)};
  stage.root.add(ground);
  const std::tuple<const char*, int, int> goods[] = {
      {"Face", 20, 2},     {"Hair", 3, 33},     {"EyeBrow", 22, 0},  {"Eye", 20, 14},
      {"Nose", 27, 0},     {"Mouth", 25, 0},    {"UpperCos", 9, 44}, {"LowerCos", 3, 58},
      {"Shoe", 4, 42},     {"BodyAcss", 4, 51}, {"FaceChar", 1, 0},  {"FaceAcss", 2, 50},
      {"HairAcss", 3, 40}, {"Mounts", 2, 45},   {"beijing", 3, 0},   {"Pop", 1, 0}};
  // The stage and the fitters take references, so these lists keep everything alive until the
  // picture is taken.
  std::vector<std::unique_ptr<PartFitter>> fitters;
  std::vector<std::shared_ptr<Clip>> assets;
  for (const auto& [type, number, color] : goods) {
    PartFitter& fitter =
        *fitters.emplace_back(catalogue().loaderPakByRes(type, *assets.emplace_back(good(type, number))));
    fitter.changeChoseWuPinColor(color);
    // Four places to a row: the sixth fitter has place 5, column 1 and row 1, and goes to 215,
    // 215.
    const int place = int(fitters.size()) - 1;
    const int above = QString(type) == "Pop" ? 120 : 0;  // a bubble hangs over its place
    fitter.moveTo(40 + place % 4 * 175, 40 + place / 4 * 175 + above);
    stage.root.add(fitter);
    const QRectF box = fitter.bounds();
    if (QString(type) == "Pop") {
      EXPECT_LE(box.bottom(), 0) << type;
      continue;
    }
    // The longer side is scaled to 80 and the middle lies at 40, 40. A bubble is exempt, as it
    // lies wholly above its origin.
    EXPECT_NEAR(std::max(box.width(), box.height()), 80, 0.1) << type;
    EXPECT_NEAR(box.center().x(), 40, 0.1) << type;
    EXPECT_NEAR(box.center().y(), 40, 0.1) << type;
  }
  screenshot(stage, "goods");
}

TEST_F(Fitter, ShowsOnlyTheLastGood) {
  const auto eyes = good("Eye", 20), brows = good("EyeBrow", 22);
  const auto fitter = catalogue().loaderPakByRes("EyeBrow", *brows);
  fitter->loaderPakByRes("Eye", *eyes);
  EXPECT_TRUE(eyes->child("Eye_01")->isInside(*fitter));
  EXPECT_FALSE(brows->child("Brows_01")->isInside(*fitter));
  fitter->changeChoseWuPinColor(73);
  // A type the fitter does not show still removes the good before it. Changing the colour of the
  // empty fitter must then do no harm.
  fitter->loaderPakByRes("HeadEffect", *brows);
  EXPECT_TRUE(fitter->children().empty());
  fitter->changeChoseWuPinColor(5);
}

}  // namespace
