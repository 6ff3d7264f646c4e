/*
 * Leads the shop, the bag and the first choice of a figure through their states and takes a
 * picture of each. Apart from what the shared helpers expect on the way, nothing is compared, so a
 * changed look fails no test. The order of presses matters, as each picture shows what the earlier
 * ones have left behind.
 */
#include "Screenshot.h"
#include "Shop.h"

namespace {

// Every state of the three screens, for somebody to look at.
struct Looks : Shop {
  void look(const QString& name) { screenshot(stage, clock, name); }
};

TEST_F(Looks, FirstFigure) {
  open(KillGameConst::CATEGORY_REGEDITER);
  look("register-1");
  press("RandomBtn");
  press("ShopYiFuPic");
  touchCell(1);
  look("register-2");
}

TEST_F(Looks, ShopScreens) {
  open(KillGameConst::CATEGORY_SHOP);
  look("shop-new");
  for (const QString category : {"ShopTouPic", "ShopYiFuPic", "ShopGeXingPic", "ShopPopPic"}) {
    press(category);
    touchCell(0);
    look("shop-" + category);
  }
  press("ShopTouPic");
  press("ShopNoseNormalPic");
  look("shop-empty");
  press("ShopTaoZhuangPic");
  look("shop-suits");
  press("ShopSuitInfoCellBG1Pic");
  press("ShopSuitAllNormalPic");
  look("shop-suit");
  press("ShopCartBtnPic");
  look("shop-cart");
  press("ShopBuyBtn");
  // Stops at the question: the purchase is never confirmed, and the account stays as it was.
  look("shop-ask");
}

TEST_F(Looks, AThumbOnTheColours) {
  open(KillGameConst::CATEGORY_SHOP);
  press("ShopYiFuPic");
  touchCell(4);
  // The finger stays down while the picture is taken, since it is to show the strip under a thumb.
  stage.fingerDown(0, findPart<RenWuColorUI>(*ui)->toStage({30, 200}));
  look("shop-thumb");
  stage.fingerUp(0, {}, false);
}

TEST_F(Looks, LongNamesAndLargeNumbers) {
  open(KillGameConst::CATEGORY_SHOP);
  player.updateMoneyOrSilver("123456789012", "98765432109");
  LoopbackServer server;
  // The address changes after the shop has opened, so its first page still comes from the usual
  // servers and the later ones from here.
  player.url = server.url("");
  QByteArray suits, goods;
  for (const char* name :
       {"WWWWWWWWWWWWWWWWWWWWWWWWWWWWWW", "The longest night of the year", "&lt;b&gt;玩家玩家玩家玩家"}) {
    suits += "<suit><id>1</id><name>" + QByteArray(name) + "</name></suit>";
    // The text grows by 207 bytes with each good, which gives each its own number: 0 / 99 + 7 = 7,
    // then 207 / 99 + 7 = 9, then 414 / 99 + 7 = 11. Price and term are the greatest signed 32-bit
    // value.
    goods += "<clothing><type>UpperCos</type><number>" + QByteArray::number(goods.size() / 99 + 7) +
             "</number><price>2147483647</price><pricetype>1</pricetype><discount>99</discount>"
             "<effecttime>2147483647</effecttime><newflag>1</newflag><vipflag>1</vipflag></clothing>";
  }
  // One page answers every request, so it carries suits and goods together.
  server.answer = LoopbackServer::page("<root><totalPage>12345</totalPage><current>9999</current>" + suits +
                                       goods + "</root>");
  press("ShopTaoZhuangPic");
  look("odd-suits");
  press("ShopPopPic");
  touchCell(0);
  look("odd-goods");
}

TEST_F(Looks, GreatFigures) {
  for (const auto& [name, password] : {std::pair("victor", "moonlight2"), {"warden", "moonlight4"}}) {
    // The bag starts from the figure in the player's entity, so signing in has to come before
    // opening.
    signIn(name, password);
    open(KillGameConst::CATEGORY_BAG);
    look(QString("bag-") + name);
  }
}

TEST_F(Looks, BagScreens) {
  open(KillGameConst::CATEGORY_BAG);
  look("bag-all");
  press("ShopTaoZhuangPic");
  look("bag-suits");
  press("ShopSuitInfoCellBG1Pic");
  press("ShopSuitAllNormalPic");
  look("bag-suit");
}

}  // namespace
