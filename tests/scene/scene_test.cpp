/*
 * Drives a whole pane on a stage with a hand-moved clock and checks what a player would see, what
 * events are raised and whom a finger hits. The Scene fixture adds ways to look into the sprite
 * tree: by picture name, by seat and by painted pixel. A case typically fills seats, starts
 * something, advances the clock and compares the events in heard or the pictures still visible.
 * heard keeps growing until hear or a clear empties it, so a count depends on where that was last
 * done. Server faults have to be added before the load they are to hit.
 */
#include "AtTable.h"
#include "Finger.h"
#include "rules/util/KillGiftConstant.h"

namespace {

using Motions = KillRenWuConstant;
const char* const kBannerOver = "GameCenterActionMCPlayOverEvent";
const char* const kCountBanner = "YiShengRemainCountBGPic";

// Counts by part of a name, so "RoomNumTxt" finds any digit. Hidden children are skipped with all
// below them, but the visibility of the sprite passed in is not looked at.
int countPictures(Sprite& sprite, const QString& name) {
  const auto picture = dynamic_cast<Picture*>(&sprite);
  int count = picture && picture->name().contains(name);
  for (Sprite* child : sprite.children())
    if (child->isVisible()) count += countPictures(*child, name);
  return count;
}

struct Scene : AtTable {
  bool sees(const QString& picture) { return countPictures(stage.root, picture) > 0; }
  // Counts chair down over the children of the right type only, since && skips the decrement for
  // others: for 2 it passes two seats and returns the third. This holds as long as the pane keeps
  // its seats in chair order.
  YouXiRenWuUI& seatOf(int chair) {
    for (Sprite* child : pane.children())
      if (const auto seat = dynamic_cast<YouXiRenWuUI*>(child); seat && chair-- == 0) return *seat;
    throw std::out_of_range("chair");
  }
  PeopleUtil& personAt(int chair) { return *findPart<PeopleUtil>(seatOf(chair)); }
  // Unlike countPictures this goes into hidden sprites too, so an asset that is merely invisible
  // still counts as loaded.
  static int loaded(Sprite& sprite) {
    const auto asset = dynamic_cast<ResourceUI*>(&sprite);
    int count = asset && asset->isLoaded();
    for (Sprite* child : sprite.children()) count += loaded(*child);
    return count;
  }
  bool isShown(Sprite& sprite) {
    return sprite.isVisible() && (!sprite.parent() || isShown(*sprite.parent()));
  }
  QColor middle() { return stage.picture().pixelColor(360, 620); }
};

TEST_F(Scene, EveryBannerAndEveryDrawEndsOnce) {
  for (const bool isOnScreen : {true, false}) {
    if (!isOnScreen) pane.removeFromParent();  // under the manual everything goes on
    for (const int count : {0, 7}) {
      pane.playGameCenterActionMC(kCountBanner, count);
      clock.advance(5000);
      EXPECT_EQ(heard.count(kBannerOver), 1) << count;
      heard.clear();
    }
    // Only 0 to 3 give a draw that ends with an event. The first character decides what is
    // expected: the empty text has its terminator there and -1 the minus sign, so both expect 0
    // events, as does 4.
    for (const char* bullet : {"", "0", "1", "2", "3", "4", "-1"}) {
      pane.playCenterNiuZaiBulletMC(bullet);
      clock.advance(5000);
      EXPECT_EQ(heard.count(kBannerOver), *bullet >= '0' && *bullet <= '3') << bullet;
      heard.clear();
    }
    pane.playGameOverMC();
    clock.advance(2000);
    EXPECT_TRUE(heard.isEmpty());
    clock.advance(5000);
    EXPECT_EQ(heard, QStringList{"GameOverMCPlayOverEvent"});
    heard.clear();
  }
}

TEST_F(Scene, ABannerTakesThePlaceOfAnotherButNotOfADraw) {
  pane.playGameCenterActionMC("NightActionShaShouBGPic", 0);
  clock.advance(500);
  pane.playGameCenterActionMC("NightActionJingChaBGPic", 0);
  EXPECT_TRUE(!sees("NightActionShaShou") && sees("NightActionJingCha"));
  clock.advance(5000);
  // One event for two banners: the replaced one does not report an end.
  EXPECT_EQ(heard.count(kBannerOver), 1);

  pane.playCenterNiuZaiBulletMC("2");
  clock.advance(500);
  pane.playGameCenterActionMC(kCountBanner, 12);
  EXPECT_TRUE(sees("Text1Pic") && sees("Text2Pic"));
  clock.advance(5000);
  // heard was not cleared, so the 3 are the banner from above, the draw and the banner laid over
  // it.
  EXPECT_EQ(heard.count(kBannerOver), 3) << "both end at their own last frame";
}

TEST_F(Scene, TheClockShowsOnceNoBannerCoversIt) {
  GameCenterBtnUI& middle = pane.middle();
  middle.showTimeUI();
  middle.showTimeText(9000);
  pane.playGameCenterActionMC(kCountBanner, 5);
  clock.advance(1000);
  EXPECT_EQ(middle.clock().alpha(), 0);
  clock.advance(1000);
  EXPECT_EQ(middle.clock().alpha(), 1);
  pane.playGameCenterActionMC(kCountBanner, 5);
  // The clock has not moved since the second banner began, so initNewGameUI itself has to bring
  // back the alpha that the banner took away.
  pane.initNewGameUI();
  EXPECT_EQ(middle.clock().alpha(), 1) << "also when the banner did not end";
}

TEST_F(Scene, ATableTellsHowManyItTakesWhoeverComesAndGoes) {
  table.maxGamePlayerCount = "12";
  pane.setRoomBasicInfo(table);
  pane.setRealInSeatPlayerCountTextUI(12);
  EXPECT_TRUE(findText(pane, "12/12"));
}

TEST_F(Scene, TheNextTableShowsNothingOfTheLastOne) {
  // The answers come late and nothing here waits for them, so initNewGameUI meets loads and
  // motions that are still under way.
  ASSERT_TRUE(servers.faults.add("/web/resources/*=late:300"));
  table.chairId = 0;
  seat(0, "Lena");
  act(0);
  start(KillGameConst::GAME_STATUS_NIGHT);
  pane.showButtons({.join = true});
  pane.middle().showTimeUI();
  pane.middle().showTimeText(9000);
  pane.showVotePlate(0, 4);
  pane.showTicketCount(0, 3);
  pane.showYiYanPop(0, "Farewell");
  pane.showYiYanInputDiaUI();
  pane.showKidnappedIcon(0, true);
  pane.playPropEffectMC(0, KillGiftConstant::GIFT_ID_LOVER_QIUBITE);
  pane.playGameCenterActionMC("NightActionShaShouBGPic", 0);
  pane.playScenePropMC(10);
  pane.playOperateMC({.chairId = 0, .motionNumber = Motions::RenWu_MC_Type_Dead_YiSheng501});
  pane.initNewGameUI();
  for (int i = 0; i < 10; ++i) {
    settle();
    clock.advance(500);
  }
  EXPECT_TRUE(heard.isEmpty());
  table = {};
  table.tableId = 7;
  table.seat(0).uid = 5;
  table.seat(0).nickName = "Somebody else";
  pane.setRenWuMessage(table, 0, false);
  pane.setRoomBasicInfo(table);
  for (const char* gone : {"NightAction", "VotePlate", "VoteCount", "YiYanBG", "YiYanInput", "BangFeiOpen",
                           "JoinGame", "TimerClock"})
    EXPECT_FALSE(sees(gone)) << gone;
  // Somebody has the seat again but no motion was played for him, so a figure seen here would be
  // the last table's.
  EXPECT_FALSE(isShown(personAt(0)));
  EXPECT_EQ(loaded(*findPart<RenWuPropEffectUI>(seatOf(0))), 0) << "Cupid";
  EXPECT_EQ(loaded(*findPart<GameMCPane>(pane)), 0) << "fireworks";
  EXPECT_EQ(loaded(*findPart<GameBGUI>(pane)), 0);
}

TEST_F(Scene, DayAndNightFadeIntoEachOther) {
  table.currentBGId = 1;
  start(KillGameConst::GAME_STATUS_SPEAK_VOTE);
  rest();
  const QColor day = middle();
  start(KillGameConst::GAME_STATUS_NIGHT);
  // The fade starts from the old picture: nothing changes at 0 ms, at 200 ms the lightness lies
  // between the two by more than 10 on either side, and the colour at 450 ms is taken as night.
  EXPECT_EQ(middle(), day);
  clock.advance(200);
  const int between = middle().lightness();
  clock.advance(250);
  const QColor night = middle();
  EXPECT_LT(between, day.lightness() - 10);
  EXPECT_GT(between, night.lightness() + 10);
  table = {};
  // rest moves the clock by 0 ms, so a fade from night would still show night below; after
  // initNewGameUI the day has to stand at once.
  pane.initNewGameUI();
  table.currentBGId = 1;
  start(KillGameConst::GAME_STATUS_SPEAK_VOTE);
  rest();
  EXPECT_EQ(middle(), day) << "another table begins with its own time of the day";
}

TEST_F(Scene, NightFallsAlsoWhileItsPictureIsOnItsWay) {
  ASSERT_TRUE(servers.faults.add("/web/resources/*=silent"));
  table.currentBGId = 1;
  start(KillGameConst::GAME_STATUS_SPEAK_VOTE);
  // No picture arrives in this case, so day is the colour drawn without one, and the dark after
  // 500 ms cannot come from a loaded night picture either.
  const QColor day = middle();
  start(KillGameConst::GAME_STATUS_NIGHT);
  clock.advance(500);
  EXPECT_LT(middle().lightness(), day.lightness() / 2);
  start(KillGameConst::GAME_STATUS_SPEAK_VOTE);
  clock.advance(500);
  EXPECT_EQ(middle(), day);
}

TEST_F(Scene, TheTableStandsSomewhereWhileItsOwnPlaceIsOnItsWay) {
  ASSERT_TRUE(servers.faults.add("/web/resources/*=late:300"));
  table.currentBGId = 1;
  pane.setRoomBasicInfo(table);
  const auto expectReadyPicture = [this] {
    EXPECT_TRUE(sees("GameBGPic"));
    rest();
    clock.advance(500);
    EXPECT_FALSE(sees("GameBGPic"));
  };
  start(KillGameConst::GAME_STATUS_NIGHT);
  expectReadyPicture();
  pane.initNewGameUI();
  table.currentBGId = 2;
  pane.loadGameBG(table, KillGameConst::GAME_STATUS_NIGHT);  // for who comes later
  expectReadyPicture();
}

TEST_F(Scene, EveryMotionEndsAlsoWhereNothingCanBeShown) {
  seat(3, "Ann");
  act(3);
  hear(1);
  EXPECT_TRUE(isShown(personAt(3)));
  // No wait follows this act: the same motion has already been loaded and played, so its event is
  // there when the call returns.
  act(3);
  EXPECT_EQ(heard.count(RenWuMotionPlayOverEvent::kType), 1) << "the figure already stands there";
  heard.clear();

  // From here on pictures fail to load. Chair 3 keeps the figure it got before, chair 4 gets none,
  // and its motion still has to report its end.
  ASSERT_TRUE(servers.faults.add("/web/resources/*=status:404"));
  seat(4, "Bo");
  pane.showButtons({.join = true});
  EXPECT_TRUE(findText(stage.root, "Bo") && sees("JoinGameBtnPic"));
  act(4);
  hear(1);
  EXPECT_TRUE(isShown(personAt(3)) && !isShown(personAt(4)));

  // Who sat out a game takes his seat.
  pane.showDefaultRenWu(4, KillGameConst::RENWU_XINGXIANG_STATIC_WAITING);
  EXPECT_TRUE(findText(stage.root, "Waiting..."));
  act(4);
  EXPECT_TRUE(findText(stage.root, "Loading..."));
  hear(1);
  EXPECT_FALSE(findText(stage.root, "Loading...")) << "nothing loads any more";
  EXPECT_TRUE(sees("RenWuDefaultPic"));

  pane.playOperateMC({.chairId = 3, .motionNumber = Motions::RenWu_MC_Type_Dead_YiSheng501});
  clock.advance(500);
  // Fills the seat again 500 ms into the motion; the count of 1 shows that this neither swallows
  // the end event nor doubles it.
  pane.setRenWuMessage(table, 3, false);  // after a game, all seats come again
  clock.advance(5000);
  EXPECT_EQ(heard.count(RenWuMotionPlayOverEvent::kType), 1) << "the needle";
}

// Its sounds wait for that.
TEST_F(Scene, AMotionTellsOnceThatItStarts) {
  fill({"Anna"});
  int starts = 0;
  const auto dies = [&] {
    pane.playRenWuMotion(
        table,
        {.chairId = 0, .motionNumber = Motions::RenWu_MC_Type_Dead_JuJi, .onStart = [&] { ++starts; }});
    EXPECT_EQ(starts, 0) << "the figure is on its way";
  };
  dies();
  pane.removeOneChair(0);
  rest();
  EXPECT_EQ(starts, 0) << "nobody sits there any more";
  heard.clear();

  dies();
  // Steps of 0 ms let the figure arrive and the motion begin without letting it run, so its end
  // cannot be in heard yet.
  EXPECT_TRUE(waitFor([&] {
    clock.advance(0);
    return starts > 0;
  }));
  EXPECT_TRUE(heard.isEmpty()) << "and goes on";
  clock.advance(10'000);
  EXPECT_EQ(heard, QStringList(RenWuMotionPlayOverEvent::kType));
  EXPECT_EQ(starts, 1);
}

TEST_F(Scene, ATapCountsForTheWholeColumnAndAHoldTellsWhoItIs) {
  std::vector<int> tapped, asked;
  pane.listen(&ears, [&](const ClickRenWuEvent& e) { tapped.push_back(e.choseChairId); });
  pane.listen(&ears, [&](const ShowPersonalInfoDiaEvent& e) { asked.push_back(e.uid); });
  const auto touch = [&](int chair, QPointF point, int milliseconds) {
    const QPointF place = seatOf(chair).toStage(point);
    stage.fingerDown(0, place);
    clock.advance(milliseconds);
    stage.fingerUp(0, place, false);
  };
  touch(2, {72, 50}, 100);
  EXPECT_TRUE(tapped.empty()) << "nobody sits there";

  for (const char* match : {"0", "1"}) {
    const bool isMatch = *match == '1';
    table.matchTableFlag = match;
    table.chairId = 2;
    for (const int chair : {2, 7}) {
      seat(chair, "Ann");
      pane.showVotePlate(chair, 1);
      act(chair);
      hear(1);
      for (const QPointF point : {QPointF(20, -20), QPointF(120, 10), QPointF(72, 130)})
        touch(chair, point, 100);
      touch(chair, {72, 80}, 600);
      // Three short touches and the long one make 4 taps, so a hold counts as a tap as well.
      EXPECT_EQ(tapped, std::vector<int>(4, chair));
      // The hold asks once for uid 102 or 107, which seat made from 100 plus the chair. With the
      // match flag at 1, chair 7, which is not table.chairId, gives an empty list.
      EXPECT_EQ(asked, std::vector<int>(isMatch && chair == 7 ? 0 : 1, 100 + chair));
      tapped.clear();
      asked.clear();
    }
  }
}

TEST_F(Scene, TheFingersPlaceTellsWhoIsMeant) {
  std::vector<int> tapped;
  pane.listen(&ears, [&](const ClickRenWuEvent& e) { tapped.push_back(e.choseChairId); });
  for (const int chair : {11, 12}) {
    seat(chair, "Ann");
    act(chair);
    hear(1);
  }
  act(12, Motions::RenWu_MC_Type_Gift_Missile_Receive);
  rest();
  // Thirty steps of 80 ms follow the motion for 2.4 seconds. In each step 16 points per chair are
  // tapped, and a tap must give exactly one event, for the chair in whose column it lies, whatever
  // the motion draws there just then.
  for (int i = 0; i < 30; ++i, clock.advance(80))
    for (const int chair : {11, 12})
      for (const double x : {4, 72, 115, 140})
        for (const double y : {-30, 20, 80, 140}) {
          const QPointF place = seatOf(chair).toStage({x, y});
          tapped.clear();
          stage.fingerDown(0, place);
          stage.fingerUp(0, place, false);
          ASSERT_EQ(tapped, std::vector<int>{chair}) << x << ' ' << y << " after " << i;
        }
}

TEST_F(Scene, ATapBesideAPanelChoosesNobody) {
  int taps = 0;
  for (const QString& type : {QString(ClickRenWuEvent::kType), QString("JoinGameEvent")})
    pane.listen(type, &ears, [&] { ++taps; });
  seat(1, "Ann");
  pane.showButtons({.join = true, .expression = true, .gift = true});
  const auto tapAnn = [&] {
    const QPointF place = seatOf(1).toStage({72, 60});
    stage.fingerDown(0, place);
    stage.fingerUp(0, place, false);
  };
  for (const char* button : {"GiftBtnPic", "ExpressionBtnPic", "ExpandBtnPic"}) {
    tap(*findPicture(stage.root, button));
    tapAnn();
    // An open panel takes the first tap and closes with it, so only the second one reaches Ann.
    // The join button is tried the same way below; both events share the counter.
    EXPECT_EQ(taps, 0) << button;
    tapAnn();
    EXPECT_EQ(std::exchange(taps, 0), 1) << button;
    tap(*findPicture(stage.root, button));
    tap(*findPicture(stage.root, "JoinGameBtnPic"));
    EXPECT_EQ(taps, 0) << button;
  }
}

TEST_F(Scene, AQuickTapAfterAPickReachesNobodyBelow) {
  pane.showButtons({.gift = true});
  int taps = 0;
  pane.listen(ClickRenWuEvent::kType, &ears, [&] { ++taps; });
  pane.listen(GiftDiaClickOneGiftEvent::kType, &ears, [&] { pane.footer().closeGiftDiaUI(); });
  seat(13, "Ann");
  const QPointF place = seatOf(13).toStage({72, 60});
  const auto tapAnn = [&] {
    stage.fingerDown(0, place);
    stage.fingerUp(0, place, false);
    return std::exchange(taps, 0);
  };
  tap(*findPicture(stage.root, "GiftBtnPic"));
  tap(*findPicture(stage.root, "GameGiftCellBGPic"));
  EXPECT_EQ(tapAnn(), 0);
  // The pick closes the panel through the listener above, and taps on the seat go on being ignored
  // until kGlance has passed.
  clock.advance(Stage::kGlance);
  EXPECT_EQ(tapAnn(), 1);
  tap(*findPicture(stage.root, "GiftBtnPic"));
  pane.footer().closeGiftDiaUI();
  EXPECT_EQ(tapAnn(), 1) << "nothing was picked";
}

TEST_F(Scene, WhatToTapStandsBelowTheControls) {
  pane.middle().showTimeUI();
  pane.middle().showTask("Tap whom to shoot");
  // y grows downwards, so a top greater than a control's foot means that the task lies wholly
  // below it.
  const auto top = [&] { return findPicture(stage.root, "TableTaskBGPic")->toStage({}).y(); };
  const auto foot = [&](const char* name) {
    Picture& picture = *findPicture(stage.root, name);
    return picture.toStage({0, picture.height()}).y();
  };
  EXPECT_GT(top(), foot("TimerClockPic"));
  pane.showButtons({.hostSettings = true, .start = true});
  EXPECT_GT(top(), foot("StartGameBtnPic"));
  EXPECT_GT(top(), foot("FangZhuSetBtnPic"));
  pane.middle().showTask("");
  EXPECT_FALSE(sees("TableTask"));
}

TEST_F(Scene, ThreeControlsShareTheMiddleAndNoneMoves) {
  const auto y = [&](const char* picture) {
    Picture* found = findPicture(stage.root, picture);
    // A missing picture gives -1, which the check for the fourth control relies on.
    return found ? found->toStage({}).y() : -1;
  };
  pane.middle().showTimeUI();
  pane.middle().showTimeText(900);
  EXPECT_TRUE(sees("TimerNumTxt0Pic")) << "a new clock at 0 seconds";
  const double middle = y("TimerClockPic");
  pane.showButtons({.join = true});
  const double above = y("JoinGameBtnPic");
  EXPECT_LT(above, middle);
  pane.middle().showPyromaniaBurnBtn(true);
  EXPECT_GT(y("PyromaniaBurnBtnPic"), middle);
  pane.showButtons({.join = true, .start = true});
  EXPECT_EQ(y("StartGameBtnPic"), -1) << "there is no room for a fourth";
  EXPECT_EQ(y("JoinGameBtnPic"), above);
  pane.middle().removeTimeUI();
  // The buttons are asked for again once the clock has gone; start then takes the free place
  // between the two that stay.
  pane.showButtons({.join = true, .start = true});
  EXPECT_GT(y("StartGameBtnPic"), above);
  EXPECT_LT(y("StartGameBtnPic"), y("PyromaniaBurnBtnPic"));
}

TEST_F(Scene, ASecondFlowerLaysTheFirstOneDown) {
  seat(1, "Ann");
  const auto flower = [] { return std::make_shared<Picture>("text", "LockIconPic"); };
  const std::shared_ptr<Sprite> first = flower(), second = flower();
  pane.playGiftFlowerFallMC(1, {.giftPic = first});
  clock.advance(500);
  pane.playGiftFlowerFallMC(1, {.giftPic = second});
  // The parent tells where a flower is: with the gifts of the seat once it lies down, elsewhere
  // while it falls. The second flower puts the first one down at once, only 500 ms into its fall.
  EXPECT_TRUE(dynamic_cast<RenWuGiftUI*>(first->parent()));
  EXPECT_FALSE(dynamic_cast<RenWuGiftUI*>(second->parent()));
  clock.advance(5000);
  EXPECT_TRUE(dynamic_cast<RenWuGiftUI*>(second->parent()));
  for (int i = 0; i < 9; ++i) pane.addOneToGiftUI(1, {.giftPic = flower()});
  // Two flowers and nine more make 11, of which the seat keeps 5. The first is among those
  // dropped, so its only owner is the variable here.
  EXPECT_EQ(countPictures(seatOf(1), "LockIconPic"), 5);
  EXPECT_EQ(first.use_count(), 1);
}

TEST_F(Scene, NumbersOfServersChooseNoPicturesBeyondTheLast) {
  table.tableId = 1234567;
  table.tableType = "4.0";
  pane.setRoomBasicInfo(table);
  EXPECT_EQ(countPictures(stage.root, "RoomNumTxt"), 3);
  EXPECT_TRUE(sees("RoomNumTxt7Pic") && sees("GameRoomIdBG2Pic"));
  seat(0, "Ann");
  table.seat(0).shenFen = 4000;
  pane.showChairIdUI(table, 0);
  EXPECT_TRUE(sees("GameChairIdBlackBGPic"));
  pane.showTicketCount(0, 123456);
  EXPECT_EQ(countPictures(seatOf(0), "VoteChairIdNumTxt9Pic"), 2);
  // Chairs run from 0 to 17. These lie outside, and the four calls have to return without reaching
  // for a seat.
  for (const int chair : {-1, 18, 4000}) {
    pane.showVotePlate(chair, 3);
    pane.showYiYanPop(chair, "boo");
    pane.showChairIdUI(table, chair);
    pane.removeOneChair(chair);
  }
  table.tableType = "UserDefined";
  // The list has 1004 entries, of which 18 count: 2, 1, 99, x and fourteen times 3.
  table.userDefinedShenFen = "2,1,99,x" + QString(",3").repeated(1000);
  pane.setRoomBasicInfo(table);
  tap(*findPicture(stage.root, "GameRoomIdBGZiDingPic")->parent()->parent());
  EXPECT_EQ(countPictures(stage.root, "ShenFenPai"), 17) << "of 18, one does not exist";
  EXPECT_TRUE(sees("GameRoomIdBGZiDingSelPic"));
  clock.advance(10'000);
  EXPECT_FALSE(sees("ShenFenPai") || sees("GameRoomIdBGZiDingSelPic"));
}

TEST_F(Scene, RoleCardsStandWholePixelsApart) {
  QImage screen(621, 1104, QImage::Format_ARGB32_Premultiplied);
  QPainter painter(&screen);
  // Nothing looks at the image afterwards. It is painted before the cards are laid out, and the
  // last check measures their distance on its width of 621 pixels: 25 from one card to the next.
  stage.paint(painter, screen.size(), screen.rect());
  table.tableType = "2.0";
  pane.setRoomBasicInfo(table);
  tap(*findPicture(stage.root, "GameRoomIdBG2Pic")->parent()->parent());
  const std::vector<Sprite*> cards = findPart<ShenFenPaiUI>(stage.root)->children();
  ASSERT_EQ(cards.size(), 18u);
  for (size_t i = 1; i < cards.size(); ++i)
    EXPECT_NEAR((cards[i]->x() - cards[i - 1]->x()) * screen.width() / stage.size().width(), 25, 1e-6);
}

TEST_F(Scene, APlayerWritesHisLastWordsInTheMiddleOfTheScreen) {
  int sent = 0;
  pane.listen("SendYiYanEvent", &ears, [&] { ++sent; });
  pane.showYiYanInputDiaUI();
  const Sprite& panel = *findPicture(stage.root, "YiYanInputDiaBGPic");
  EXPECT_EQ(panel.toStage({panel.width() / 2, 0}).x(), 360);
  for (const QChar letter : QString("It was the quiet one!")) {
    QKeyEvent key(QEvent::KeyPress, 0, Qt::NoModifier, letter);
    ASSERT_TRUE(stage.focus());
    stage.focus()->key(key);
  }
  // 21 characters were typed and 18 stay; the last three are dropped.
  EXPECT_EQ(pane.getYiYanInputText(), "It was the quiet o");
  tap(*findPicture(stage.root, "YiYanInputDiaSendBtnPic"));
  EXPECT_EQ(sent, 1);
  pane.removeYiYanInputDiaUI();
  EXPECT_EQ(pane.getYiYanInputText(), "");
}

TEST_F(Scene, WhatLiesOnANameCoversItWholeOnAllScreens) {
  seat(0, "Amy");
  seat(5, "Zoe");
  for (const double height : {1.0, 1.22}) {
    // The scale is static, so it is set before the pane is built and put back to 1 at the end of
    // the round. The check between is an EXPECT, which does not leave the case when it fails.
    ApplicationConst::SCALE_X = height;
    GamePane high;
    high.setRoomBasicInfo(table);
    for (const int chair : {0, 5}) high.setRenWuMessage(table, chair, false);
    findPart<GameRoomInfoUI>(high)->raise("ClickRoomIdBtnEvent");
    high.showYiYanPop(5, "Farewell");
    const auto foot = [](const Sprite& part) { return part.toStage({0, part.bounds().bottom()}).y(); };
    for (const auto& [cover, name] :
         {std::pair("GameRoomInfoDiaTinyBGPic", "Amy"), {"ChairYiYanBGPic", "Zoe"}})
      EXPECT_GE(foot(*findPicture(high, cover)), foot(*findText(high, name))) << name << height;
    ApplicationConst::SCALE_X = 1;
  }
}

TEST_F(Scene, LastWordsFoldToAButtonThatShowsThemAgain) {
  pane.showYiYanPop(5, "Tom &amp; Jerry did&lt;it");
  EXPECT_TRUE(findText(stage.root, "Tom & Jerry did<it"));
  // Two rounds, since the words shown again by the tap have to fold again after another 4 seconds.
  for (int i = 0; i < 2; ++i) {
    clock.advance(4000);
    EXPECT_FALSE(findText(stage.root, "Tom"));
    tap(*findPicture(stage.root, "ChairYiYanBtnPic"));
    EXPECT_TRUE(findText(stage.root, "Tom"));
  }
  pane.removeAllYiYanPop();
  clock.advance(9000);
  EXPECT_FALSE(sees("ChairYiYan"));
}

}  // namespace
