/*
 * Plays the engine's part for the lobby pane: tests set nests, pets, bars, needs and countdowns by
 * hand and read back what the pane raises. Listeners turn its events into lines of text in heard,
 * and since() hands those over and empties the list. Nests are addressed by an index from 1, while
 * nearly everything about a pet goes by its userpetid. Countdowns run in seconds on a clock that
 * moves in milliseconds, and only when a test advances it.
 */
#include "PetScreens.h"
#include "gamepet/ui/lobby/PetLobbyPane.h"

using namespace gamepet;

namespace {

// The lobby, told by hand what an engine would tell it.
struct PetLobby : PetScreens {
  PetLobby() {
    stage.root.add(lobby);
    // These events are told by name alone. Each listener copies the pointer, which stays good
    // because it points to a string literal.
    for (const char* const plain :
         {"ClickGoBackBtnEvent", "UserOpenPetNestEvent", "ClickShopBtnEvent", "ClickSleepBtnEvent",
          "ClickUpFullMCEvent", "ClickPetFigureEvent", "ClickPuyaoBtnEvent", "ClickGaoyaoBtnEvent",
          "ClickMaoxianBtnEvent", "ClickTujianBtnEvent", "ClickChangecolorBtnEvent", "ClickJiYangBtnEvent"})
      lobby.listen(plain, &player, [this, plain] { heard << plain; });
    lobby.listen(&player, [this](const ClickPetLobbyNestCellEvent& event) {
      heard << QString("nest %1").arg(event.nestIndex);
    });
    lobby.listen(&player, [this](const UserDeletePetEvent& event) {
      heard << QString("sell %1").arg(event.userpetid);
    });
    lobby.listen(&player,
                 [this](const JiyangPetEvent& event) { heard << QString("foster %1").arg(event.userpetid); });
    lobby.listen(&player,
                 [this](const RespondPetEvent& event) { heard << QString("need %1").arg(event.propType); });
    lobby.listen(&player, [this](const RefreshHealthEvent& event) {
      heard << QString("health %1").arg(event.userpetid);
    });
    lobby.listen(&player, [this](const RefreshRequestEvent& event) {
      heard << QString("needs %1").arg(event.userpetid);
    });
    lobby.listen(&player, [this](const ClickDianjiEvent& event) {
      heard << QString("state %1 %2 %3").arg(event.userpetid).arg(event.speedFlag).arg(event.remainTime);
    });
    lobby.listen(&player, [this](const ClickPropCellEvent& event) { heard << event.propInfo->name; });
  }

  // The defaults describe a waiting pet in fair health, 40 of 100 on its way up, with no needs and
  // no countdown. A test names only what differs.
  struct Pet {
    int userpetid, petid, status = PET_STATUS_DENG_DAI, health = 80;
    double grow = 40;
    int upgrow = 100;
    QString needs = {};
    int remainTime = 0;
  };
  // The nest is opened and given its pet first, because the later calls know the pet by its
  // userpetid alone.
  void put(int nestIndex, const Pet& pet) {
    lobby.openPetLobbyNest(nestIndex);
    lobby.setPetLobbyNestUserpetid({.userpetid = pet.userpetid, .petid = pet.petid, .nestIndex = nestIndex});
    lobby.setHealthBar(pet.userpetid, pet.health);
    lobby.setUpBar(pet.userpetid, pet.grow, pet.upgrow);
    lobby.setRequestBtnUI(pet.userpetid, pet.needs);
    lobby.setPetStatus(pet.userpetid, pet.status);
    // Zero means that there is no countdown here. Passed on to setCountdown, it would mean one
    // that is already over.
    if (pet.remainTime)
      lobby.setCountdown(pet.userpetid, pet.remainTime, Constant::getLobbyPetStatusTime(pet.status));
  }
  // Five pets in five states.
  void fill() {
    // A pet's userpetid is 10 plus its nest index. Looks counts on this when it works out one from
    // the other.
    put(1, {.userpetid = 11, .petid = 21, .needs = "1_3,2_2,3_6"});
    put(2, {.userpetid = 12, .petid = 12, .status = PET_STATUS_FU_HUA, .remainTime = 900});
    put(3, {.userpetid = 13, .petid = 43, .status = PET_STATUS_SHUI_MIAN, .remainTime = 15'000});
    put(4, {.userpetid = 14, .petid = 33, .status = PET_STATUS_MAO_XIAN, .remainTime = 60});
    put(5, {.userpetid = 15, .petid = 9, .health = 0});
    lobby.sleep.showTipUI(0);
    lobby.left.setPetEggCountInShopBtnFun(3);
    lobby.showPetLobbyRole(1, 11);
  }
  // Turns the nest index, from 1, into a place in the list, from 0.
  PetLobbyNestCellUI& nest(int index) { return *cells<PetLobbyNestCellUI>(lobby).at(index - 1); }
  bool sees(const QString& picture) { return findPicture(lobby, picture); }
  // Each check therefore sees only what was raised after the one before it.
  QStringList since() { return std::exchange(heard, {}); }

  PetLobbyPane lobby;
};

TEST_F(PetLobby, Looks) {
  look("pet-lobby-empty");
  fill();
  look("pet-lobby");
  const QPointF heart(232, 830);
  // The tip lasts only as long as the finger stays down, so the picture is taken between down and
  // up.
  stage.fingerDown(0, heart);
  look("pet-lobby-health-tip");
  EXPECT_TRUE(findText(lobby, "Health value reduced"));
  stage.fingerUp(0, heart, false);
  EXPECT_FALSE(findText(lobby, "Health value reduced"));
  lobby.useProp(11, *PetPropConstant::find(1, 3));
  look("pet-lobby-eating");
  for (const auto& [index, name] : {std::pair(2, "hatching"), {3, "sleeping"}, {4, "away"}, {5, "dead"}}) {
    lobby.showPetLobbyRole(index, 10 + index);
    look(QString("pet-lobby-") + name);
  }
  // 70 seconds outlast the 60 of the pet in nest 4, which is now back.
  clock.advance(70'000);
  lobby.showPetLobbyRole(4, 14);
  look("pet-lobby-returned");
  for (const int pet : {12, 13}) {
    // Nothing left of 1000 ends the hatching and the sleep at once, long before their own 900 and
    // 15'000 seconds.
    lobby.setCountdown(pet, 0, 1000);
    lobby.showPetLobbyRole(pet - 10, pet);
    look(QString("pet-lobby-over-%1").arg(pet));
  }
  lobby.playClickMC(12, PET_STATUS_FU_HUA);
  lobby.setPetStatus(12, PET_STATUS_DENG_DAI);
  lobby.showPetLobbyRole(2, 12);
  look("pet-lobby-hatched");
  lobby.setUpBar(12, 100, 100);
  lobby.setHealthBar(12, 22);
  lobby.setLocation(PetLobbyNestCellUI::TO_SELL);
  lobby.sleep.showTipUI(2);
  for (int type = 1; type <= 3; ++type) {
    // A short count and a long one, to see whether both fit their cells.
    lobby.right.setPropCellCount(type, 4, 12);
    lobby.right.setPropCellCount(type, 5, 1200);
    lobby.right.showPropIcon(type);
    look(QString("pet-lobby-props-%1").arg(type));
  }
  // Column 3 is still open after the loop, and asking for it again closes it.
  lobby.right.showPropIcon(3);
  lobby.setLocation(PetLobbyNestCellUI::TO_FOSTER);
  lobby.left.showTanhaoPic("6,7,8");
  look("pet-lobby-fostering");
  for (const auto& [guide, step] : {std::pair(2, "2_2"), {3, "3_1"}, {4, "4_1"}, {5, "5_1"}}) {
    // Step 2 is shown with the sleeper in nest 3, the others with the pet in nest 1.
    lobby.showPetLobbyRole(guide == 2 ? 3 : 1, guide == 2 ? 13 : 11);
    lobby.showUIByGuidId(guide);
    lobby.guide.show(step, GuideUI::GARDEN);
    look(QString("pet-lobby-guide-%1").arg(step));
  }
}

TEST_F(PetLobby, ShowsBalancesInFull) {
  player.updateMoneyOrSilver("12.9", "1234567");
  EXPECT_TRUE(findText(lobby, "12.9") && findText(lobby, "1234567"));
}

TEST_F(PetLobby, NestsSayWhatIsTouched) {
  // Kind 2 is left out, so CleanIconPic must stay away, and 9 is a kind that has no icon to find.
  put(1, {.userpetid = 11, .petid = 21, .needs = "1_3,3_6,9_9"});
  lobby.openPetLobbyNest(2);
  // Three sorts of nest in turn: one with a pet, an open one without, which leads to the shop, and
  // one still locked, which asks to be opened.
  for (int index = 1; index <= 3; ++index) tap(nest(index));
  EXPECT_EQ(since(), (QStringList{"nest 1", "ClickShopBtnEvent", "UserOpenPetNestEvent"}));

  EXPECT_FALSE(findPicture(nest(1), "CleanIconPic"));
  // The icon lies inside the nest, so one tap is told twice, by the icon and then by the nest.
  tap(*findPicture(nest(1), "WanleIconPic"));
  EXPECT_EQ(since(), (QStringList{"need 3", "nest 1"})) << "its own work first";

  // Each row sets health, status and location and names the one button expected, or none. A
  // waiting pet with health 0 can only be deleted, whatever the location. A sleeper can be sold
  // but not fostered, and a pet that recovers or hatches offers nothing.
  const struct {
    int status, health;
    PetLobbyNestCellUI::Offer location;
    const char* button;  // what the nest offers
  } kCases[] = {
      {PET_STATUS_DENG_DAI, 50, PetLobbyNestCellUI::NOTHING, ""},
      {PET_STATUS_DENG_DAI, 50, PetLobbyNestCellUI::TO_SELL, "SellNormalPic"},
      {PET_STATUS_DENG_DAI, 50, PetLobbyNestCellUI::TO_FOSTER, "JiyangNormalPic"},
      {PET_STATUS_SHUI_MIAN, 50, PetLobbyNestCellUI::TO_SELL, "SellNormalPic"},
      {PET_STATUS_SHUI_MIAN, 50, PetLobbyNestCellUI::TO_FOSTER, ""},
      {PET_STATUS_FU_HUO, 0, PetLobbyNestCellUI::TO_SELL, ""},
      {PET_STATUS_DENG_DAI, 0, PetLobbyNestCellUI::NOTHING, "DeleteNormalPic"},
      {PET_STATUS_DENG_DAI, 0, PetLobbyNestCellUI::TO_SELL, "DeleteNormalPic"},
      {PET_STATUS_DENG_DAI, 0, PetLobbyNestCellUI::TO_FOSTER, "DeleteNormalPic"},
      {PET_STATUS_FU_HUA, 0, PetLobbyNestCellUI::TO_FOSTER, ""},
  };
  for (const auto& each : kCases) {
    lobby.setHealthBar(11, each.health);
    lobby.setPetStatus(11, each.status);
    lobby.setLocation(each.location);
    // Collects every button that shows, so two at once fail as well as a wrong one.
    QString offered;
    for (const char* button : {"SellNormalPic", "JiyangNormalPic", "DeleteNormalPic"})
      if (findPicture(nest(1), button)) offered += button;
    EXPECT_EQ(offered, each.button) << each.status << ' ' << each.health << ' ' << each.location;
  }
  // Health is still 0 from the last row, so a waiting status is enough to bring the delete button
  // back. Its tap is told as the same event as a sale.
  lobby.setPetStatus(11, PET_STATUS_DENG_DAI);
  tap(*findPicture(nest(1), "DeleteNormalPic"));
  EXPECT_EQ(since(), (QStringList{"sell 11", "nest 1"}));
}

TEST_F(PetLobby, TimePassesForEveryPet) {
  put(1, {.userpetid = 11, .petid = 21});
  // 121 seconds are two minutes and one second, which the quick button reports as 3.
  put(2, {.userpetid = 12, .petid = 12, .status = PET_STATUS_FU_HUA, .remainTime = 121});
  put(3, {.userpetid = 13, .petid = 43, .status = PET_STATUS_SHUI_MIAN, .remainTime = 10});
  lobby.setRefreshHealthCountdownTimer(11, 5);
  lobby.setRefreshRequireCountdownTimer(11, 7);
  lobby.showPetLobbyRole(2, 12);
  press(lobby, "QuickBtnNormalPic");
  EXPECT_EQ(since(), (QStringList{"state 12 1 3"})) << "a minute that has begun counts";

  // 12 seconds cover the timers of 5, 7 and 10 seconds but not the hatching, so pet 12, the one on
  // show, says nothing.
  clock.advance(12'000);
  EXPECT_EQ(since(), (QStringList{"health 11", "needs 11", "state 13 1 0"})) << "once each, shown or not";
  lobby.showPetLobbyRole(3, 13);
  EXPECT_FALSE(sees("ClockBtnNormalPic"));
  // This point lies on the pet's figure. With the sleep over, the touch is told as "state" with
  // flag 0 and not as ClickPetFigureEvent.
  stage.fingerDown(0, {360, 740});
  stage.fingerUp(0, {360, 740}, false);
  EXPECT_EQ(since(), (QStringList{"state 13 0 0"})) << "a sleeper that has slept out answers a touch";

  // Zero seconds tell at once, without waiting for the clock to move.
  lobby.setRefreshRequireCountdownTimer(11, 0);
  EXPECT_EQ(since(), (QStringList{"needs 11"})) << "overdue";
  lobby.setCountdown(12, 0, 1800);
  lobby.showPetLobbyRole(2, 12);
  EXPECT_FALSE(sees("QuickBtnNormalPic")) << "paid for: over at once";

  // The timer would be due after 3 seconds. The pet goes first, so 10 seconds pass in silence.
  lobby.setRefreshHealthCountdownTimer(11, 3);
  lobby.deleteLobbyPetInfo(11);
  clock.advance(10'000);
  EXPECT_EQ(since(), QStringList()) << "a pet that leaves takes its timers along";
}

TEST_F(PetLobby, TheAngelComesToADeadPetThatIsShown) {
  // Pet 15 is dead from the start, but pet 11 is on show, so no angel yet.
  fill();
  EXPECT_FALSE(sees("DeathTipBGPic"));
  lobby.showPetLobbyRole(5, 15);
  press(lobby, "PuyaoBtnNormalPic");
  press(lobby, "GaoyaoBtnNormalPic");
  // The angel must not cover the nests: another one can still be touched.
  tap(nest(1));
  EXPECT_EQ(since(), (QStringList{"ClickPuyaoBtnEvent", "ClickGaoyaoBtnEvent", "nest 1"}));

  // Health stays 0 throughout; the status alone sends the angel away and calls it back.
  lobby.setPetStatus(15, PET_STATUS_FU_HUO);
  EXPECT_FALSE(sees("DeathTipBGPic")) << "it recovers";
  lobby.setPetStatus(15, PET_STATUS_DENG_DAI);
  EXPECT_TRUE(sees("DeathTipBGPic"));
  lobby.deleteLobbyPetInfo(15);
  EXPECT_FALSE(sees("DeathTipBGPic"));
}

TEST_F(PetLobby, BarsTellSharesAndWhoCanEvolve) {
  put(1, {.userpetid = 11, .petid = 21, .health = 50});
  lobby.showPetLobbyRole(1, 11);
  // Health 50 gives 145, so the full bar is 290 wide.
  EXPECT_EQ(findPicture(lobby, "HealthBar1Pic")->width(), 145) << "half of the bar";
  // The sign for evolving is taken as the last Clip of the bars, so a Clip added after it would
  // break this.
  Clip& sign = *cells<Clip>(*findPart<PetLobbyHealthAndUpUI>(lobby)).back();
  const struct {
    double grow;
    int upgrow, status;
    bool canEvolve;
  } kCases[] = {{99.5, 100, PET_STATUS_DENG_DAI, false}, {100, 100, PET_STATUS_DENG_DAI, true},
                {130, 100, PET_STATUS_DENG_DAI, true},   {130, 0, PET_STATUS_DENG_DAI, false},
                {100, 100, PET_STATUS_JIN_HUA, false},   {50, 100, PET_STATUS_DENG_DAI, false}};
  for (const auto& each : kCases) {
    lobby.setUpBar(11, each.grow, each.upgrow);
    lobby.setPetStatus(11, each.status);
    EXPECT_EQ(sign.isVisible(), each.canEvolve) << each.grow << ' ' << each.status;
  }
  constexpr double kGround = 770;
  lobby.setUpBar(11, 100, 100);
  // y grows downwards, so the top edge of the sign has to lie below 770.
  EXPECT_GT(sign.toStage(sign.bounds().topLeft()).y(), kGround) << "above that, touches are for the pet";
}

TEST_F(PetLobby, AQuickDoubleOpensAColumnOfPropsOrClosesIt) {
  // Stands in for the engine, which would answer a need by opening its column. A double that
  // counted twice would open and close at once and leave things as they were.
  lobby.listen(&player, [this](const RespondPetEvent& event) { lobby.right.showPropIcon(event.propType); });
  for (const bool opens : {true, false}) {
    tapTwice(*findPicture(lobby, "PropWanleBtnNormalPic")->parent());
    EXPECT_EQ(sees("PropBGPic"), opens);
  }
}

TEST_F(PetLobby, OneColumnOfPropsIsOpen) {
  press(lobby, "PropWeishiBtnNormalPic");
  // The button only asks; the column opens when showPropIcon is called.
  EXPECT_EQ(since(), (QStringList{"need 1"}));
  lobby.right.showPropIcon(1);
  lobby.right.showPropIcon(2);
  EXPECT_TRUE(sees("PropBGPic"));
  // The second call for 2 closes its column, and 4 is no column at all, so nothing is open
  // afterwards.
  lobby.right.showPropIcon(2);
  lobby.right.showPropIcon(4);
  EXPECT_FALSE(sees("PropBGPic"));

  lobby.right.updatePropCellX(1, 3);
  lobby.right.showPropIcon(1);
  const QPointF first = lobby.toStage(findPicture(lobby, "PropBGPic")->toStage({40, 40}));
  // 40 units in from the corner of the background lies the first cell. Choosing a prop tells which
  // one and closes the column.
  stage.fingerDown(0, first);
  stage.fingerUp(0, first, false);
  EXPECT_EQ(since(), QStringList{"Watermelon"});
  EXPECT_FALSE(sees("PropBGPic"));
}

TEST_F(PetLobby, EveryOpeningBeginsWithAnEmptyLobby) {
  fill();
  lobby.showPetLobbyRole(5, 15);
  lobby.right.setPropCellCount(1, 1, 5);
  lobby.right.showPropIcon(1);
  lobby.guide.show("3_1", GuideUI::GARDEN);
  lobby.setRefreshHealthCountdownTimer(11, 5);
  // Drops what the setting up has raised, so that the last check hears only what comes after
  // clear().
  since();
  lobby.clear();
  // 100 seconds would outlast both the health timer of 5 and the adventure of 60, so a countdown
  // that survived clear() would be heard.
  clock.advance(100'000);
  for (const char* picture :
       {"DeathTipBGPic", "PropBGPic", "Guide3_2Pic", "NestUnlockedPic", "CountBGPic", "HealthBGPic"})
    EXPECT_FALSE(sees(picture)) << picture;
  EXPECT_EQ(since(), QStringList());
}

}  // namespace
