/*
 * Checks which eggs the shop lists, how one is chosen, and whether touching its buttons asks to
 * buy or to hatch. Opening the shop through setAllInfo gives it the gift text, the charm and a
 * flag that is false during the tutorial. The fixture notes the two kinds of request in heard, and
 * the purchase is confirmed by hand with buyPetEggCompleteFun.
 */
#include "PetScreens.h"
#include "gamepet/ui/screens/PetShopUI.h"

using namespace gamepet;

namespace {

struct Shop : PetScreens {
  Shop() {
    stage.root.add(shop);
    shop.listen(&player,
                [this](const BuyPetEggEvent& event) { heard << QString("buy %1").arg(event.petId); });
    shop.listen(&player, [this](const HatchPetEvent& event) {
      heard << QString("hatch %1 %2").arg(event.petId).arg(event.moneyFlag ? "for diamonds" : "with charm");
    });
  }
  PagedGrid<PetShopCellUI>& eggs() { return *findPart<PagedGrid<PetShopCellUI>>(shop); }
  QList<int> species() {
    QList<int> ids;
    // A species without an id counts as 0, so it would show up in the comparison.
    for (const ShopEgg& egg : eggs().items) ids << egg.species.id.value_or(0);
    return ids;
  }
  void tapEgg(int place) { tap(*cells<PetShopCellUI>(eggs()).at(place)); }
  PetShopUI shop;
};

TEST_F(Shop, ListsGiftEggsBeforeThoseOnSale) {
  shop.setAllInfo(",52_2,,10_1,46_1,99_1,", 0, true);
  // 52 and 46 are gifts only and come first. 10 is also on sale, so it keeps its place there and
  // carries the gift's count, and 99 yields no egg.
  EXPECT_EQ(species(), (QList{52, 46, 1, 10, 19, 28, 37}));
  EXPECT_EQ(eggs().items[0].count, 2);
  EXPECT_EQ(eggs().items[3].count, 1);
  look("shop-gifts");
  EXPECT_EQ(shop.showHeldEgg(), QPointF());
  shop.setAllInfo("", 0, false);
  EXPECT_FALSE(findPart<PageBtnUI>(shop)) << "during the tutorial";
  EXPECT_EQ(shop.showHeldEgg(), QPointF());
  shop.setAllInfo(",28_1", 0, false);
  // 28 is the fourth egg on sale, after 1, 10 and 19.
  EXPECT_EQ(shop.showHeldEgg(), QPointF(0, 227));
  const QList<PetInfo> all = PetInfoConstant::PET_INFO_ARR();
  // Puts every species on sale so that the list runs over several pages. The table is shared, so
  // the copy must go back at the end.
  for (PetInfo& pet : PetInfoConstant::PET_INFO_ARR()) pet.showinshop = 1;
  shop.setAllInfo("52_1", 0, false);
  EXPECT_EQ(shop.showHeldEgg(), QPointF());
  EXPECT_EQ(eggs().page(), 2);
  PetInfoConstant::PET_INFO_ARR() = all;
}

TEST_F(Shop, AQuickDoubleChoosesAnEgg) {
  shop.setAllInfo("", 150, true);
  // A second touch on a chosen egg lets it go, so the button stays only if the quick double counts
  // as one touch.
  tapTwice(*cells<PetShopCellUI>(eggs()).at(1));
  EXPECT_TRUE(findPicture(shop, "BuyBtnPic"));
  tapEgg(2);
  EXPECT_TRUE(eggs().items[2].isChosen);
}

TEST_F(Shop, SellsAndHatches) {
  shop.setAllInfo("", 150, true);
  EXPECT_FALSE(findPicture(shop, "QuXiaoBtnPic"));
  tapEgg(1);
  EXPECT_FALSE(findPicture(shop, "FuHuaBtnPic"));
  look("shop-buy");
  press(shop, "BuyBtnPic");
  // From here the shop holds egg 10, so choosing it again offers hatching.
  shop.buyPetEggCompleteFun(10);
  EXPECT_FALSE(findPicture(shop, "QuXiaoBtnPic"));
  tapEgg(1);
  press(shop, "FuHuaBtnPic");
  tapEgg(1);
  EXPECT_FALSE(findPicture(shop, "QuXiaoBtnPic")) << "a second touch lets go";
  tapEgg(1);
  // 200 is more than the 150 given at the opening, so this egg hatches for diamonds, although 500
  // would have been enough.
  for (ShopEgg& egg : eggs().items) egg.species.hatchcharm = 200;
  shop.setCharm(500);  // later: the charm of the opening counts
  press(shop, "FuHuaBtnPic");
  look("shop-hatch");
  press(shop, "QuXiaoBtnPic");
  EXPECT_EQ(heard, (QStringList{"buy 10", "hatch 10 with charm", "hatch 10 for diamonds"}));
}

}  // namespace
