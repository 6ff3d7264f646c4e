/*
 * Plays through buying, dressing and saving as a player would, and compares what the screen says
 * with the player's entity and the account on the server. Trouble is made in two ways: a fault
 * added to the servers spoils chosen requests, while pointing the player's address at a
 * LoopbackServer replaces every answer. Both are set up after the page that the test needs has
 * arrived. Prices recur throughout: top 5 costs 510 gold and top 4 costs 17 diamonds, out of 15400
 * and 320.
 */
#include "Shop.h"

namespace {

const QString kShop = KillGameConst::CATEGORY_SHOP, kBag = KillGameConst::CATEGORY_BAG,
              kFirst = KillGameConst::CATEGORY_REGEDITER;
// The first place takes the action and the second the fault, as in
// "/web/MirbKillGame/ShopBuyGoods.do=silent*1". A "*1" at the end spoils one request and lets the
// next one through.
const QString kAction = "/web/MirbKillGame/%1.do=%2";

struct Shopping : Shop {
  // What the figure before the mirror wears.
  QString worn() { return ui->getUserChoseFigureWithIdStr(); }
  // Finds goods on the page that shows and gives null for others, so the right category has to be
  // pressed before.
  DJSCGoodsInfoCellUI* cellOf(const QString& type, int number) {
    for (auto* cell : cells())
      if (cell->goods()->type == type && cell->goods()->number == number) return cell;
    return nullptr;
  }
  void touch(const QString& type, int number) {
    // A failed ASSERT leaves this function but not the test. The cell is looked up afresh for each
    // touch, since a page that loads again may bring new cells.
    ASSERT_TRUE(cellOf(type, number)) << qPrintable(type) << number;
    tap(*cellOf(type, number));
    rest();
  }
  // Joins the texts at the foot in the order of its children, gold before diamonds: "510 0" is 510
  // gold and no diamonds.
  QString costs() {
    auto* const foot = findPart<DJSCFootUI>(*ui);
    QStringList texts;
    for (Sprite* child : foot->children())
      if (auto text = dynamic_cast<TextField*>(child)) texts << text->text();
    return texts.join(' ');
  }
  // Basket, purchase and the yes to the question. The last tap sends the request, hence the rest()
  // after it.
  void buy() {
    press("ShopCartBtnPic");
    press("ShopBuyBtn");
    tap(*findPicture(stage.root, "ConfirmFormQDBtnPic")->parent());
    rest();
  }
  QStringList heard;
};

TEST_F(Shopping, ABoughtGoodIsPaidWornAndInTheBag) {
  open(kShop);
  for (const char* type : {"BuySuccessEvent", "MoneyNotEnoughEvent"})
    ui->listen(type, &player, [this, type] { heard << type; });
  ui->listen(&player, [this](const CompleteAchievementEvent& event) { heard << event.completeAchievement; });
  ui->listen(&player, [this](const CompleteNewTaskEvent& event) { heard << event.completeNewTask; });
  press("ShopYiFuPic");
  touch("UpperCos", 1);
  touch("UpperCos", 5);
  EXPECT_EQ(costs(), "510 0") << "one top at a time";
  touch("UpperCos", 4);
  EXPECT_EQ(costs(), "0 17") << "half of 34";
  buy();
  EXPECT_TRUE(sees("Succeed to Buy"));
  // 320 - 17 = 303 diamonds, and the gold is untouched because top 4 is sold for diamonds.
  EXPECT_EQ(player.money, 303);
  EXPECT_EQ(player.silver, 15400);
  EXPECT_TRUE(sees("303"));
  EXPECT_EQ(costs(), "0 0");
  EXPECT_TRUE(player.getUserFigureStr().contains("UpperCos_4_"));
  EXPECT_TRUE(player.getUserFigureStr().contains("Pet_17_"));
  clock.advance(5000);
  // The whole list is compared, so an event that comes twice, too early or beside these fails as
  // well.
  EXPECT_EQ(heard, (QStringList{"BuySuccessEvent", "54_Shopper_Shopper", "1_14_Buy something to wear"}));

  open(kBag);
  press("ShopYiFuPic");
  ASSERT_TRUE(cellOf("UpperCos", 4));
  EXPECT_TRUE(cellOf("UpperCos", 4)->goods()->initflag);
  // Changes just the entity: the open bag has to follow it without being opened again.
  player.updateMoneyOrSilver("12.9", {});
  EXPECT_TRUE(sees("12.9"));
}

TEST_F(Shopping, TouchesOffersAndTakesOff) {
  open(kShop);
  press("ShopYiFuPic");
  touch("UpperCos", 1);
  press("ShopShoeNormalPic");
  touch("Shoe", 2);
  press("ShopUpperCosNormalPic");
  // A good is on offer if the colour strip shows and its cell has the marked background. Both are
  // looked up on each call, because the page changes in between.
  const auto isOffered = [&](int number) {
    return findPart<RenWuColorUI>(*ui)->isVisible() &&
           findPicture(*cellOf("UpperCos", number), "ShopGoodsCellBG3Pic");
  };
  EXPECT_TRUE(isOffered(1)) << "when the page comes back";
  // There is no rest() between these taps, so the second comes before the first has taken effect.
  tap(*cellOf("UpperCos", 5));
  tap(*cellOf("UpperCos", 6));
  rest();
  EXPECT_TRUE(isOffered(6)) << "of two quick touches the second counts";
  EXPECT_TRUE(findPicture(*cellOf("UpperCos", 5), "ShopGoodsCellBG1Pic"));
  touch("UpperCos", 6);
  EXPECT_FALSE(findPart<RenWuColorUI>(*ui)->isVisible());
  EXPECT_FALSE(costs().startsWith("540")) << "only the shoes are left";
  press("ShopResetBtn");
  EXPECT_EQ(costs(), "0 0");
}

// Stripes are 13 high and begin at 1, with colour 37 on top. Height 1 + 13 * 2.5 is the middle of
// the third one, 37 + 2 = 39, and 6.5 gives 43. Beyond either end the nearest colour counts, 60
// below and 37 above.
TEST_F(Shopping, AColourIsPickedByAFinger) {
  open(kShop);
  press("ShopYiFuPic");
  touch("UpperCos", 5);
  // Goods are shared, so this pointer sees each colour that the strip sets.
  const Goods top = cellOf("UpperCos", 5)->goods();
  RenWuColorUI& strip = *findPart<RenWuColorUI>(*ui);
  const auto at = [&](double y) { return strip.toStage({20, y}); };
  stage.fingerDown(0, at(1 + 13 * 2.5));
  EXPECT_EQ(top->initcolor, 39);
  stage.fingerMove(0, at(1 + 13 * 6.5) - QPointF(300, 0));
  EXPECT_EQ(top->initcolor, 43) << "also when it strays";
  stage.fingerMove(0, at(5000));
  EXPECT_EQ(top->initcolor, 60);
  stage.fingerMove(0, at(-5000));
  stage.fingerUp(0, at(-5000), false);
  // The finger is up already. If this still counted, height 100 would lie in the eighth stripe and
  // give 44 in place of 37.
  stage.fingerMove(0, at(100));
  EXPECT_EQ(top->initcolor, 37);
  EXPECT_EQ(costs(), "510 0");
  buy();
  EXPECT_TRUE(player.getUserFigureStr().contains("UpperCos_5_37,"));
  clock.advance(5000);
  touch("UpperCos", 5);
  buy();
  expectMessage("Top 5 is yours already, for ever.");
  // The first purchase has been paid and the refused second one has not.
  EXPECT_EQ(account().gold, 15400 - 510);
}

TEST_F(Shopping, AWholeSuitPagesItselfAndGoesBack) {
  open(kShop);
  press("ShopTaoZhuangPic");
  EXPECT_TRUE(sees("1/2"));
  press("ShopSuitInfoCellBG1Pic");  // the first one has twelve goods
  press("NextPageBtnPic");
  // Ten goods fit on a page, so two of the twelve are left for the second.
  EXPECT_EQ(cells().size(), 2u);
  EXPECT_EQ(cells()[0]->goods()->suitid, 1);
  press("PrevPageBtnPic");
  press("ShopSuitAllNormalPic");
  press("ShopCartBtnPic");
  const size_t count = cells().size();
  tap(*findPicture(*cells()[0], "ShopGoodsCellCancelBtn"));
  // Counted without a rest(), so the cell has to leave the basket at once.
  EXPECT_EQ(cells().size(), count - 1);
  press("ShopCancelBtn");
  press("ShopSuitBackNormalPic");
  EXPECT_TRUE(sees("1/2"));
  EXPECT_TRUE(findPicture(*findPart<DJSCSuitInfoUI>(*ui), "ShopSuitInfoCellBG2Pic")) << "still marked";
  press("ShopHonourSuitNormalPic");
  EXPECT_TRUE(sees("Super Hero"));
  press("ShopTouPic");
  EXPECT_FALSE(findPart<DJSCSuitInfoUI>(*ui));
}

TEST_F(Shopping, AQuickDoubleCountsOnce) {
  open(kShop);
  press("ShopYiFuPic");
  // The second tap comes 120 later on the clock. Taken as a touch of its own, it would take the
  // top off again and the costs would be "0 0".
  tapTwice(*cellOf("UpperCos", 5), [this] { clock.advance(120); });
  EXPECT_EQ(costs(), "510 0") << "it stays on";

  tap(*cellOf("UpperCos", 5));
  // The place is worked out before the clock moves, so the finger goes down while the first touch
  // is still waiting and comes up after it has taken effect. Neither may be lost: top 5 comes off
  // and top 4 goes on.
  const QPointF other = cellOf("UpperCos", 4)->toStage({50, 50});
  stage.fingerDown(0, other);
  clock.advance(120);  // the first one comes off meanwhile
  stage.fingerUp(0, other, false);
  clock.advance(120);
  EXPECT_EQ(costs(), "0 17");

  press("ShopTaoZhuangPic");
  press("ShopSuitInfoCellBG1Pic");
  press("ShopSuitAllNormalPic");
  press("ShopCartBtnPic");
  const size_t count = cells().size();
  // The goods move up after the first tap, so the second one meets the cross of another good,
  // which must stay.
  tapTwice(*findPicture(*cells()[0], "ShopGoodsCellCancelBtn"));
  EXPECT_EQ(cells().size(), count - 1) << "the next one has slid into its place";
}

TEST_F(Shopping, WhoCannotPayReadsWhy) {
  signIn("oskar", "moonlight3");
  open(kShop);
  press("ShopCartBtnPic");
  expectMessage("You haven't selected an item, or item doesn't exist.");
  bool isShort = false;
  ui->listen("MoneyNotEnoughEvent", &player, [&] { isShort = true; });
  press("ShopYiFuPic");
  touch("UpperCos", 3);
  // What he may not buy adds nothing to the costs, yet the basket tells him the reason and does
  // not call it an empty choice.
  EXPECT_EQ(costs(), "0 0");
  press("ShopCartBtnPic");
  expectMessage("Only VIPs can buy this item.");
  touch("UpperCos", 4);
  press("ShopCartBtnPic");
  EXPECT_TRUE(isShort);
  // Too few diamonds raise the event, too little gold brings a message instead. The flag is reset
  // to tell the two apart.
  isShort = false;
  press("ShopShoeNormalPic");
  touch("Shoe", 1);
  press("ShopCartBtnPic");
  expectMessage("Gold Shortage");
  EXPECT_FALSE(isShort);

  signIn("lena", "moonlight1");
  open(kShop);
  // Prices change on the server after the shop has opened, so the purchase and not the page has to
  // find out. Both attempts are refused, and the gold is still 15400 at the end.
  servers.world.set("newPrices", "1017_0,1083_43000");
  press("ShopTouPic");
  press("ShopHairNormalPic");
  touch("Hair", 4);
  buy();
  expectMessage("Hair 4 has just been sold out.");
  press("ShopCancelBtn");
  press("ShopResetBtn");
  press("ShopYiFuPic");
  touch("UpperCos", 2);  // dearer by now than its page says
  buy();
  expectMessage("Not Enough Gold or Diamonds");
  EXPECT_EQ(player.silver, 15400);
}

TEST_F(Shopping, TheBagSavesWhatHasChanged) {
  // Adds a piece to the player's entity but not to the account. That alone must not pass for a
  // change when he saves.
  player.setUserFigureByStr(player.getUserFigureStr() + "HeadEffect_3_130,");
  open(kBag);
  press("SaveFigureBtn");
  expectMessage("Character Not Changed");
  clock.advance(60000);
  press("SaveFigureBtn");
  expectMessage("Character Not Changed");

  bool isChanged = false;
  ui->listen("AfterChangeFigureInBagEvent", &player, [&] { isChanged = true; });
  touch("HairAcss", 6);  // offers its colours
  touch("HairAcss", 6);  // takes it off
  touch("Hair", 1);
  touch("Hair", 1);  // nobody goes without
  press("SaveFigureBtn");
  expectMessage("Saved.");
  EXPECT_TRUE(isChanged);
  EXPECT_FALSE(account().figure.contains("HairAcss"));
  EXPECT_TRUE(account().figure.contains("Hair_1_26,"));
  // Pieces chosen one by one save suit 0. A whole suit, as further down, saves its own number.
  EXPECT_TRUE(account().figure.endsWith("suitid_0,"));

  press("ShopTaoZhuangPic");
  tap(*findText(*ui, "Witch")->parent());
  press("ShopSuitAllNormalPic");
  press("SaveFigureBtn");
  expectMessage("Saved.");
  EXPECT_EQ(player.getSuitId(), 3);
}

TEST_F(Shopping, FirstFigures) {
  open(kFirst);
  // Nine pieces, each with an id, a type, a number and a colour, and a semicolon after each.
  static const QRegularExpression nine("^(\\d+_[A-Za-z]+_\\d+_\\d+;){9}$");
  const QString first = worn();
  EXPECT_TRUE(nine.match(first).hasMatch()) << qPrintable(first);
  // The face is the first piece, so the third part between underscores is its number:
  // "1_Face_5_2;" gives "5".
  const QString face = first.section('_', 2, 2);
  QSet<QString> drawn;
  for (int i = 0; i < 5; ++i) {
    press("RandomBtn");
    EXPECT_TRUE(nine.match(worn()).hasMatch());
    drawn += worn();
  }
  // A draw may repeat an earlier one, so it is enough that five of them are not all alike.
  EXPECT_GT(drawn.size(), 1);
  for (auto* cell : cells())
    if (QString::number(cell->goods()->number) != face) {
      touch("Face", cell->goods()->number);
      touch("Face", cell->goods()->number);
      // The plain background tells that the face is off. If two touches have not done that, a
      // third one does.
      if (!findPicture(*cell, "ShopGoodsCellBG1Pic")) touch("Face", cell->goods()->number);
      break;
    }
  EXPECT_EQ(worn().section('_', 2, 2), face) << "taken off: the first face of all comes back";
}

// Whatever happens on the way, there are words for it, the screen shows what is true, and it goes on.
TEST_F(Shopping, EveryTroubleEndsInAMessageAndAWayOn) {
  // For each request, prepare goes to where it can be made, ask makes it, and done is a text that
  // shows once it has been answered. Six faults with three requests make eighteen rounds, each on
  // a newly opened screen.
  const struct {
    const char* action;
    QString category;
    std::function<void()> prepare, ask;
    QString done;
  } requests[] = {
      {"GetShopClothingInfoByMobile", kShop, [] {}, [&] { tap(button("NextPageBtnPic")); }, "2/3"},
      {"GetShopSuitInfoByMobile", kShop, [&] { press("ShopTaoZhuangPic"); },
       [&] { tap(button("NextPageBtnPic")); }, "2/2"},
      {"GetShopOneSuitClothingInfoByMobile", kShop, [&] { press("ShopTaoZhuangPic"); },
       [&] { tap(*findPart<DJSCSuitInfoCellUI>(*ui)); }, "Permanent"},
  };
  const QString figure = account().figure;
  for (const QString fault : {"silent", "garbage", "truncated", "empty", "closed", "status:500"})
    for (const auto& request : requests) {
      SCOPED_TRACE(request.action + ('=' + fault).toStdString());
      account().figure = figure;
      account().diamonds = 320;
      signIn("lena", "moonlight1");
      open(request.category);
      request.prepare();
      // Added after prepare, so that the pages leading here still arrive. The faults have no count
      // and last until they are cleared below.
      servers.faults.add(kAction.arg(request.action, fault));
      request.ask();
      // A silent server is noticed by a timeout on the clock that stands still otherwise, so each
      // look moves it by 1000.
      if (fault == "silent") waitFor([&] { return clock.advance(1000), sees("Disconnected"); });
      expectMessage("Disconnected");
      servers.faults.clear();
      EXPECT_EQ(player.money, 320);
      // The very same tap has to work again, so the failure may not have taken away its button or
      // moved the page on.
      request.ask();
      EXPECT_TRUE(waitFor([&] { return sees(request.done); })) << qPrintable(request.done);
      clock.advance(5000);
    }
}

// The server may have done it or not: nobody pays twice, and everybody sees what he has.
TEST_F(Shopping, AfterALostAnswerThePlayerKnowsWhatHeHasBeforeHePaysAgain) {
  const auto lose = [&](const QString& action, const QString& fault, const std::function<void()>& ask) {
    servers.faults.add(kAction.arg(action, fault + "*1"));
    // The request that follows to learn what the account holds fails once too. When the words
    // appear, the entity must nevertheless show the diamonds that the server has.
    servers.faults.add("/web/GetUserMirbGameInfo.do=status:500*1");
    ask();
    if (fault == "silent") waitFor([&] { return clock.advance(1000), sees("No answer"); });
    // Asking again takes time on the clock, so it moves with each look here as well.
    EXPECT_TRUE(waitFor([&] { return clock.advance(100), sees("No answer"); }));
    PublicCommonUICollection::closeCommonPromptForm();
    EXPECT_EQ(player.money, account().diamonds);
  };
  const QString figure = account().figure;
  // The flag tells whether the server carried the request out: with garbage it did and just the
  // answer was spoiled. That case has to stay last, because its 17 diamonds are not given back and
  // the others expect 320.
  const std::pair<const char*, bool> faults[] = {{"silent", false}, {"closed", false}, {"garbage", true}};
  for (const auto& [fault, isDone] : faults) {
    SCOPED_TRACE(fault);
    open(kShop);
    press("ShopYiFuPic");
    touch("UpperCos", 4);
    lose("ShopBuyGoods", fault, [&] {
      press("ShopCartBtnPic");
      tap(button("ShopBuyBtn"));
      tap(*findPicture(stage.root, "ConfirmFormQDBtnPic")->parent());
    });
    // A purchase that went through empties the choice, so a second press cannot buy it again. One
    // that did not stays chosen, ready for another try.
    EXPECT_EQ(costs(), isDone ? "0 0" : "0 17");
    EXPECT_EQ(player.getUserFigureStr().contains("UpperCos_4_"), isDone);
    EXPECT_EQ(account().diamonds, isDone ? 303 : 320);

    // The figure is put back on the account and read anew, so that the bag begins alike after each
    // fault.
    account().figure = figure;
    signIn("lena", "moonlight1");
    open(kBag);
    for (int i = 0; i < 2; ++i) touch("HairAcss", 6);
    const QString tried = worn();
    lose("UpdateMirbKillTextUserXingXiang", fault, [&] { tap(button("SaveFigureBtn")); });
    EXPECT_EQ(worn(), tried) << "he need not choose it again";
    tap(button("SaveFigureBtn"));
    // If the lost request was carried out, the bag knows the saved figure by now and finds nothing
    // to change. Otherwise this attempt saves it.
    EXPECT_TRUE(waitFor([&] { return sees(isDone ? "Character Not Changed" : "Saved."); }));
    clock.advance(5000);
  }
}

TEST_F(Shopping, AYesThatComesTooLateIsAnswered) {
  open(kShop);
  press("ShopYiFuPic");
  touch("UpperCos", 4);
  press("ShopCartBtnPic");
  press("ShopBuyBtn");
  // Empties the choice while the question is still open, so the yes below has nothing left to buy
  // and must say so.
  ui->showInitShop();  // the last purchase is through, and with it this one
  rest();
  tap(*findPicture(stage.root, "ConfirmFormQDBtnPic")->parent());
  EXPECT_TRUE(sees(Characters::NOTHING_CHOSEN));
}

TEST_F(Shopping, APurchaseThatHadToWaitBuysWhatWasConfirmed) {
  open(kShop);
  WebActions other;
  // The check-in is answered late and goes through an object of its own, yet the purchase has to
  // wait until it is done. That leaves time to change the choice after the yes.
  const auto buyAfterAnother = [&] {
    servers.faults.add("/web/MirbKillGame/MirbCheckIn.do=late:1000*1");
    other.pay("MirbCheckIn", {}, [](const XmlNode&) {}, {.subject = "the check-in"});
    buy();
  };
  press("ShopYiFuPic");
  touch("UpperCos", 4);
  buyAfterAnother();
  EXPECT_TRUE(waitFor([&] { return sees("Succeed to Buy"); }));
  EXPECT_EQ(account().diamonds, 303);

  clock.advance(5000);
  touch("UpperCos", 5);
  buyAfterAnother();
  press("ShopCancelBtn");
  // The choice is no longer the one that was confirmed. Neither top 5 nor top 1 may be bought: the
  // basket opens again, the diamonds stay at 303, and the costs are those of top 1.
  touch("UpperCos", 1);
  EXPECT_TRUE(waitFor([&] { return findPicture(stage.root, "ShopBuyBtn"); })) << "he has to look at it again";
  settle();
  EXPECT_EQ(account().diamonds, 303);
  EXPECT_EQ(costs(), "0 39");
}

TEST_F(Shopping, WhatDoesNotComeLeavesNothingOldBehind) {
  open(kShop);
  // One spoiled answer: the page fails, and the touch on the hint gets a good one.
  servers.faults.add(kAction.arg("GetShopClothingInfoByMobile", "garbage*1"));
  press("ShopPopPic");
  expectMessage("Disconnected");
  EXPECT_TRUE(cells().empty());
  tap(*findText(*ui, "Touch here to try again."));
  rest();
  EXPECT_EQ(cells().size(), 10u);

  open(kBag);
  EXPECT_EQ(cells().size(), 10u);
  servers.faults.add(kAction.arg("GetMirbKillTextBackageInfoByMobile", "garbage*1"));
  ui->showInitBag();
  // Asked before rest(), while the request is under way: the hint belongs to a failure and may not
  // show yet.
  EXPECT_FALSE(sees("Touch here to try again.")) << "it is on its way";
  rest();
  expectMessage("Disconnected");
  EXPECT_TRUE(cells().empty());
  press("ShopTaoZhuangPic");
  EXPECT_FALSE(sees("Witch"));
  // Suits and goods of the bag come from one answer, so both are gone after the failure, and
  // trying again from the suits brings the goods back too.
  tap(*findText(*findPart<DJSCSuitInfoUI>(*ui), "Touch here to try again."));
  rest();
  EXPECT_EQ(cells().size(), 10u);
}

// Half an answer changes only what it names.
TEST_F(Shopping, HostileAnswers) {
  open(kShop);
  press("ShopYiFuPic");
  touch("UpperCos", 4);
  const QString figure = player.getUserFigureStr();
  LoopbackServer server;
  player.url = server.url("");
  // A success that names neither money nor figure: both keep their values and are not set to zero
  // or emptied.
  server.answer = LoopbackServer::page("<root><flg>1</flg></root>");
  buy();
  EXPECT_TRUE(sees("Succeed to Buy"));
  EXPECT_EQ(player.money, 320);
  EXPECT_EQ(player.getUserFigureStr(), figure);
  clock.advance(5000);

  // A negative count of pages, a current page beyond 32 bits, an empty good, a negative number and
  // price, and a list of colours without a usable one. Each of the three goods still gets a cell,
  // and touching them must do no harm.
  server.answer = LoopbackServer::page(
      "<root><totalPage>-3</totalPage><current>99999999999</current><clothing/>"
      "<clothing><type>Hair</type><number>-5</number><price>2147483647</price><discount>99</discount>"
      "<initcolor>7</initcolor><allcolor>,,x,</allcolor></clothing>"
      "<clothing><type>&lt;b&gt;</type><price>-1</price></clothing></root>");
  press("ShopTouPic");
  ASSERT_EQ(cells().size(), 3u);
  for (int i = 0; i < 3; ++i) touchCell(i);
  press("ShopTaoZhuangPic");

  // With neither the server's time nor the end readable, both goods are still shown, even the one
  // without any field.
  server.answer = LoopbackServer::page(
      "<root><c><systime>yesterday</systime><wp/><wp><type>Hair</type><endtime>x</endtime></wp></c></root>");
  open(kBag);
  EXPECT_EQ(cells().size(), 2u);
  press("ShopTaoZhuangPic");
}

TEST_F(Shopping, ARefusalWithoutWordsSaysSomething) {
  LoopbackServer server;
  server.answer = LoopbackServer::page("<root><flg>-1</flg></root>");
  open(kShop);
  press("ShopYiFuPic");
  touch("UpperCos", 4);
  // The address changes after the choice, so the goods are real ones and just the purchase meets
  // the refusal.
  player.url = server.url("");
  buy();
  expectMessage("No answer");
  player.url = servers.world.webUrl;
  open(kBag);
  touch("HairAcss", 6);
  touch("HairAcss", 6);
  player.url = server.url("");
  press("SaveFigureBtn");
  expectMessage("No answer");
}

TEST_F(Shopping, NothingForSaleIsNoFailure) {
  LoopbackServer server;
  // No children, no count of pages, or a count of zero: each is a proper answer with nothing in
  // it. It has to read differently from one that could not be understood, which says
  // "Disconnected".
  for (const char* answer : {"<root/>", "<root></root>", "<root><totalPage>0</totalPage></root>"}) {
    SCOPED_TRACE(answer);
    // The round before has left the address at the loopback server, and the shop is to open with
    // its usual goods first.
    player.url = servers.world.webUrl;
    open(kShop);
    server.answer = LoopbackServer::page(answer);
    player.url = server.url("");
    press("ShopPopPic");
    EXPECT_TRUE(waitFor([&] { return sees("Nothing here yet."); }));
    press("ShopTaoZhuangPic");
    EXPECT_TRUE(waitFor([&] { return sees("No outfits here yet."); }));
    EXPECT_FALSE(sees("Disconnected"));
  }
  server.answer = LoopbackServer::page("<root><c></c></root>");
  open(kBag);
  EXPECT_TRUE(sees("You own nothing of this kind yet.") && !sees("Disconnected"));
}

}  // namespace
