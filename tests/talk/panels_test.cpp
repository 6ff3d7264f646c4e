/*
 * Plays with the panels of the footer and with the presents that fly between chairs. The first
 * group taps on the stage and reads the result in two ways: from the sprites that then stand in
 * the tree, and from the footer's events, gathered in order as short texts. The second group
 * drives the flying presents alone, with seats worked out by a small function and a list of the
 * chairs reached. Both move the clock by hand, so delays can be checked to the millisecond. The
 * tables of expressions and gifts are global and are put back after a test.
 */
#include "Talking.h"
#include "widgets/GiftFlyMCUI.h"

namespace {

using Const = KillGameConst;
using Gifts = KillGiftConstant;

struct Panels : Talking {
  Panels() {
    for (const char* event : {"ClickVIPInviteBtnEvent", "ShowVipChargeEvent", "CancelSendGiftEvent"})
      footer->listen(event, &ears, [this, event] { heard << event; });
    footer->listen(&ears, [this](const PlayOneExpressionEvent& expression) {
      heard << QString("play %1 for %2").arg(expression.expressionId).arg(expression.expressionPriceValue);
    });
    footer->listen(&ears, [this](const GiftDiaClickOneGiftEvent& choice) {
      heard << QString("%1 of %2").arg(choice.giftObject->giftCount).arg(choice.giftObject->name);
    });
  }
  // One test below fills these global tables anew. Without this, tests that run after it would
  // find a single expression and a single gift.
  ~Panels() override {
    KillExpressionConstant::EXPRESSION_CONST_ARY() = expressions;
    Gifts::GIFT_CONST_ARY() = gifts;
  }
  QString open() {
    return findPart<ExpressionDiaUI>(stage.root)   ? "expressions"
           : findPart<GiftDiaUI>(stage.root)       ? "gifts"
           : findPart<GameExpandDiaUI>(stage.root) ? "more"
                                                   : "";
  }
  template <class Cell>
  std::vector<Cell*> cells() {
    std::vector<Cell*> found;
    collect(stage.root, found);
    return found;
  }
  template <class Cell>
  static void collect(Sprite& sprite, std::vector<Cell*>& found) {
    if (auto cell = dynamic_cast<Cell*>(&sprite)) found.push_back(cell);
    for (Sprite* child : sprite.children()) collect(*child, found);
  }
  // Searches only the cells that are in the tree now. It throws when none has the name, so the
  // test ends with that name as its message instead of following a null pointer.
  GiftDiaCellUI& cell(const QString& name) {
    for (GiftDiaCellUI* cell : cells<GiftDiaCellUI>())
      if (findText(*cell, name)) return *cell;
    throw std::runtime_error(name.toStdString());
  }
  // How many the badge says, or the price.
  QString priceOf(const QString& name) {
    GiftDiaCellUI& found = cell(name);
    auto& badge = *findPart<GiftCellCountTextUI>(found);
    if (badge.isVisible()) return findPart<TextField>(badge)->text() + " left";
    // The cast is unchecked and relies on the price being the last child of the cell.
    return static_cast<TextField*>(found.children().back())->text();
  }
  QPointF middle(Sprite& sprite) { return sprite.toStage(sprite.bounds().center()); }
  // Leaves the finger down, so the caller has to lift it. With 0 milliseconds it is the first half
  // of a plain tap.
  void hold(Sprite& sprite, int milliseconds) {
    stage.fingerDown(0, middle(sprite));
    clock.advance(milliseconds);
  }

  Clock::ByHand clock;
  Notifier ears;
  QStringList heard;
  const QList<ExpressionInfo> expressions = KillExpressionConstant::EXPRESSION_CONST_ARY();
  const QList<GiftInfo> gifts = Gifts::GIFT_CONST_ARY();
};

TEST_F(Panels, CloseAtATapBesideThem) {
  tapPicture("GiftBtnPic");
  EXPECT_EQ(open(), "gifts");  // not by the tap that opened them
  tapAt({20, 790});            // on the panel itself
  EXPECT_EQ(open(), "gifts");
  // Covers 400 by 200 from the corner: the tap at 300, 100 hits it, the one at 300, 300 passes
  // below it and reaches the table.
  Shape question(400, 200, Qt::white);
  stage.root.add(question);
  tapAt({300, 100});  // lies over the table
  EXPECT_EQ(open(), "gifts");
  tapAt({300, 300});
  EXPECT_EQ(open(), "");

  tapPicture("GiftBtnPic");
  tapPicture("ExpressionBtnPic");  // one takes the place of the other
  EXPECT_EQ(open(), "expressions");
  tapPicture("ExpressionSelBtnPic");
  EXPECT_EQ(open(), "");

  tapAt({300, 1120});
  EXPECT_TRUE(findPicture(stage.root, "GameChatPlayerLargeBGPic"));
  tapPicture("ExpandBtnPic");
  EXPECT_EQ(open(), "more");
  EXPECT_FALSE(findPicture(stage.root, "GameChatPlayerLargeBGPic"));
  footer->initAll();
  EXPECT_EQ(open(), "");
}

TEST_F(Panels, LetAPresentBeGivenUp) {
  tapPicture("GiftBtnPic");
  footer->showGiftCancelSendUI(*Gifts::getGiftObjectById(19));
  EXPECT_EQ(open(), "");
  tapAt({600, 1230});  // where the buttons were
  EXPECT_EQ(heard, QStringList{"CancelSendGiftEvent"});
  footer->removeGiftCancelSendUI();
  EXPECT_FALSE(findText(stage.root, "CANCEL"));
}

TEST_F(Panels, LetAVipBeCalledAgainAfterAWhile) {
  EXPECT_FALSE(findPicture(stage.root, "VipViteIconPic"));
  const TableButtons host{.vipInvite = true};
  footer->showButtons(host);
  EXPECT_TRUE(findPicture(stage.root, "VipViteIconPic"));
  tapPicture("ExpandBtnPic");
  EXPECT_FALSE(findPicture(stage.root, "VipViteIconPic"));
  tapPicture("VipInviteNormalBtn");
  EXPECT_EQ(heard, QStringList{"ClickVIPInviteBtnEvent"});
  EXPECT_EQ(open(), "");
  // One millisecond short of the interval. Until it is over, even a fresh showButtons must not
  // bring the button back; then it comes without a further call.
  clock.advance(Const::INTERVAL_DURATION - 1);
  EXPECT_FALSE(findPicture(stage.root, "VipViteIconPic"));
  footer->showButtons(host);
  EXPECT_FALSE(findPicture(stage.root, "VipViteIconPic"));
  clock.advance(1);
  EXPECT_TRUE(findPicture(stage.root, "VipViteIconPic"));
  footer->showButtons({});
  EXPECT_FALSE(findPicture(stage.root, "VipViteIconPic"));
}

TEST_F(Panels, OfferExpressions) {
  tapPicture("ExpressionBtnPic");
  const auto common = cells<ExpressionDiaCellUI>();
  EXPECT_EQ(common.size(), 9u);
  EXPECT_FALSE(findPicture(stage.root, "ExpressionDiaSuitBtnPic"));
  // The hint comes when the delay is over, not a millisecond before, and goes when the finger
  // lifts. Lifting it still plays the expression.
  hold(*common[1], Const::TIP_DISPLAY_DELAY_TIME - 1);
  EXPECT_FALSE(findText(stage.root, "confused"));
  clock.advance(1);
  EXPECT_TRUE(findText(stage.root, "confused"));
  stage.fingerUp(0, middle(*common[1]), false);
  EXPECT_FALSE(findText(stage.root, "confused"));
  EXPECT_EQ(heard, QStringList{"play 2 for 0"});

  // He is asked once a press, whether he taps or holds.
  heard.clear();
  // While its panel is open the button wears the picture ExpressionSelBtnPic, and the loop could
  // not find it by the usual one.
  footer->closeExpressionDiaUI();
  for (const int time : {0, Const::TIP_DISPLAY_DELAY_TIME, 0}) {
    tapPicture("ExpressionBtnPic");
    tapPicture("ExpressionDiaVipBtnPic");
    ExpressionDiaCellUI& locked = *cells<ExpressionDiaCellUI>()[0];
    // Taken before the press, as the panel may close during the hold and the cell may be gone when
    // the finger lifts.
    const QPointF place = middle(locked);
    hold(locked, time);
    stage.fingerUp(0, place, false);
    EXPECT_EQ(open(), "");
  }
  EXPECT_EQ(heard, QStringList({"ShowVipChargeEvent", "ShowVipChargeEvent", "ShowVipChargeEvent"}));
  player.vipLevel = "2";
  tapPicture("ExpressionBtnPic");
  tapPicture("ExpressionDiaVipBtnPic");
  tap(*cells<ExpressionDiaCellUI>()[0]);
  EXPECT_EQ(heard.last(), "play 10 for 0");
}

TEST_F(Panels, ShowTheTablesAsTheyAreNow) {
  // Both panels are opened once with the old tables, so that anything they kept from then would
  // show below.
  tapPicture("ExpressionBtnPic");
  tapPicture("GiftBtnPic");
  KillExpressionConstant::EXPRESSION_CONST_ARY() = {
      ExpressionInfo::of({{"id", "31"}, {"name", "roar"}, {"type", "2"}, {"suitid", "5"}, {"price", "2.5"}})};
  Gifts::GIFT_CONST_ARY() = {GiftInfo::of({{"id", "17"},
                                           {"name", "Tulip"},
                                           {"type", "4"},
                                           {"number", "1"},
                                           {"familyflag", "0"},
                                           {"price", "2.5"}})};
  tapPicture("ExpressionBtnPic");
  EXPECT_TRUE(cells<ExpressionDiaCellUI>().empty());
  tapPicture("ExpressionDiaSuitBtnPic");
  ExpressionDiaCellUI& roar = *cells<ExpressionDiaCellUI>()[0];
  hold(roar, Const::TIP_DISPLAY_DELAY_TIME);
  EXPECT_TRUE(findText(stage.root, "It can only be used when you're in related suit."));
  stage.fingerUp(0, middle(roar), false);
  EXPECT_EQ(heard, QStringList());
  // Matches the suitid 5 of the roar, which can now be played. Its price of 2.5 is told as 2 in
  // the event, while the gift panel prints 2.5 in full.
  player.setUserFigureByStr("suitid_5");
  tapPicture("GiftBtnPic");
  EXPECT_EQ(priceOf("Tulip"), "2.5");
  tapPicture("ExpressionBtnPic");
  tapPicture("ExpressionDiaSuitBtnPic");
  tap(*cells<ExpressionDiaCellUI>()[0]);
  EXPECT_EQ(heard, QStringList{"play 31 for 2"});
}

TEST_F(Panels, KnowWhatThePlayerOwns) {
  tapPicture("GiftBtnPic");
  // An empty entry, a count that is no number and a word without underscores are passed over, and
  // the good ones between them still count. The badge stops at 99, though the event tells the true
  // 150.
  footer->setAllUserPropInfo("4_3_150,,1_2_x,junk,4_2_1,1_4_2");
  EXPECT_EQ(priceOf("Red Rose"), "99 left");
  EXPECT_EQ(priceOf("Lollipop"), "3");
  tap(cell("Red Rose"));
  footer->updateOneGiftCount("4_3_149");
  footer->updateOneGiftCount("4_2_0");
  footer->updateOneGiftCount("1_2_1");  // bought on a page that doesn't show
  EXPECT_EQ(priceOf("White Rose"), "3");
  // Turning the page and back must not revive the first list: the next tap tells 149, not 150.
  tapPicture("NextPageBtnPic");
  tapPicture("PrevPageBtnPic");
  tap(cell("Red Rose"));
  tapPicture("GiftDiaPropTypeBtnPic");
  EXPECT_EQ(priceOf("Sniper Card"), "2 left");
  tap(cell("Hunter Card"));
  EXPECT_EQ(heard, QStringList({"150 of Red Rose", "149 of Red Rose", "1 of Hunter Card"}));

  footer->closeGiftDiaUI();
  tapPicture("GiftBtnPic");
  EXPECT_EQ(priceOf("Red Rose"), "99 left");  // until the new list comes
  footer->setAllUserPropInfo("");
  EXPECT_EQ(priceOf("Red Rose"), "4");

  player.updateMoneyOrSilver("77", "");
  EXPECT_TRUE(findText(stage.root, "77"));
}

struct Flights : testing::Test {
  Flights() {
    // A present arrives without a parent and at its full scale, ready to be placed somewhere else
    // by whoever hears of it.
    gifts.listen(&ears, [this](const GiftMoveArriveEvent& gift) {
      arrived << gift.receiveChairId;
      picture = gift.giftPic;
      EXPECT_FALSE(gift.giftPic->parent());
      EXPECT_EQ(gift.giftPic->scaleX(), 1);
    });
  }
  // The division drops the fraction, so 1 is added to make a step no shorter than a frame: 30
  // frames a second would give 33 + 1 = 34.
  static constexpr int kFrame = 1000 / kFramesPerSecond + 1;

  Clock::ByHand clock;
  Notifier ears;
  QList<int> arrived;
  std::shared_ptr<Sprite> picture;
  // Eighteen chairs, five to a row: chair 7 is at 2 * 144 and 1 * 234. Other numbers have no
  // place.
  GiftFlyMCUI gifts{{.seat = [](int chair) -> std::optional<QPointF> {
                       if (chair < 0 || chair > 17) return {};
                       return QPointF(chair % 5 * 144, chair / 5 * 234);
                     },
                     .restFrames = 6}};
  GiftInfo rose = *Gifts::getGiftObjectById(19);
};

TEST_F(Flights, ReachEveryReceiver) {
  gifts.playSendGiftFlowerToPlayerMC(rose, 3, {3, 99, 4, 0});
  clock.advance(kFrame);
  EXPECT_EQ(arrived, QList({3}));  // one's own needs no way
  clock.advance(500);
  EXPECT_EQ(gifts.children().size(), 2u);
  // Chair 99 has no seat, so only the ways to 4 and 0 are flown. The first leads from x 432 to x
  // 576, and after half of its second it is near 504.
  EXPECT_NEAR(gifts.children()[0]->x(), 504, 12);
  clock.advance(500);
  EXPECT_EQ(arrived.size(), 1);  // they rest a moment
  clock.advance(7 * kFrame);
  EXPECT_EQ(arrived, QList({3, 4, 0}));
  EXPECT_TRUE(gifts.children().empty());
}

TEST_F(Flights, OfAFloodOnlySomeFlyOrLoad) {
  ApplicationConst::RUN_MOBILE_OS = "PC";  // it stores no pictures
  LoopbackServer silent;
  silent.staysOpen = true;
  UserEntity player;
  player.cdnUrl = silent.url("");
  PublicCommonEntity::myUserEntity = &player;
  const auto isQuiet = [] { return HttpRequest::underWay() == 0; };
  // Requests left over from earlier tests would spoil the count below.
  EXPECT_TRUE(waitFor(isQuiet));
  gifts.playSendGiftFlowerToPlayerMC(rose, 1, QList<int>(5000, 2));
  EXPECT_EQ(gifts.children().size(), 300u);
  for (int i = 0; i < 5000; ++i) gifts.playSendGiftFlowerToPlayerMC(rose, 1, {3});  // each delivers the last
  EXPECT_EQ(HttpRequest::underWay(), 1) << "all want the same picture";
  gifts.clear();
  // The sprite that was delivered last is still held here and would keep its request under way.
  picture.reset();
  EXPECT_TRUE(waitFor(isQuiet)) << "and the next ones fly again";
  // The player is a local and about to go, so the global must not point to him any longer.
  PublicCommonEntity::myUserEntity = nullptr;
  ApplicationConst::RUN_MOBILE_OS = "Android";
}

TEST_F(Flights, EndOnceOnly) {
  gifts.playSendGiftFlowerToPlayerMC(rose, 1, {2, 5});
  gifts.playSendGiftFlowerToPlayerMC(rose, 8, {9});
  clock.advance(200);
  gifts.playSendGiftFlowerToPlayerMC(rose, 1, {7});  // delivers his first ones
  EXPECT_EQ(arrived, QList({2, 5}));
  // Drops the flights to 9 and 7 without an event, and they must not arrive later either.
  gifts.clear();  // another table
  clock.advance(3000);
  EXPECT_EQ(arrived, QList({2, 5}));
  EXPECT_TRUE(gifts.children().empty());
}

}  // namespace
