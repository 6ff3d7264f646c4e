/*
 * Plays the pet lobby inside the whole game against local servers, whose data the tests both read
 * and change directly. A test usually signs in with enter(), sets the pets up on the servers,
 * calls leave() and open() so that the client loads them, raises a wish on the lobby, and waits
 * with becomes() or reads a message. Many tests add a fault that delays or spoils an answer and
 * then check that the player pays once, for what he has read, and that the screen still comes to
 * show what the servers did.
 */
#include "PetLobby.h"
#include "terms/Terms.h"

namespace {

const QString kWeb = "/web/MirbKillGame/";

struct Pets : PetLobby {
  // Waits until the servers say so, and then until the client has heard it.
  template <class Condition>
  void becomes(Condition condition) {
    // The condition reads the servers' own data, which changes before the answer has reached the
    // client. So the balances are compared next, and settle() lets the rest of the client follow.
    // A look at the screen right after the condition would come too early.
    EXPECT_TRUE(waitFor(condition));
    EXPECT_TRUE(waitFor([&] { return balancesAgree(); }));
    settle();
  }
  template <class Screen>
  Screen& openScreen(const char* button) {
    happens(Event(button));
    EXPECT_TRUE(waitFor([&] { return sees<Screen>(); }));
    return get<Screen>();
  }
};

TEST_F(Pets, LiveSideBySideInFiveStates) {
  enter("victor");
  for (int nest = 1; nest <= 5; ++nest) {
    choose(nest);
    look(QString("pet-nest%1").arg(nest));
  }
  EXPECT_TRUE(balancesAgree());
}

TEST_F(Pets, AreFedWithWhatThePlayerHasAndWithWhatHeBuys) {
  enter("victor");
  pet(1).needs = {"1_1", "2_4", "3_1"};
  // The needs were changed on the servers without the client's knowledge. Leaving and opening
  // again makes the lobby load them, here and in the other tests that set pets up this way.
  leave();
  open();
  const int health = pet(1).health, gold = account().gold, diamonds = account().diamonds;
  useProp(1, 1);  // he has three
  becomes([&] { return pet(1).health == health + 1; });
  EXPECT_EQ(house().props["1_1"], 2);
  clock.advance(400);
  useProp(1, 1);  // it has had enough
  readsMessage("Unable to use prop in current state");
  EXPECT_EQ(house().props["1_1"], 2);
  useProp(2, 4);
  confirm(QString("Whether spend %1 diamonds to use Color Stone Soap prop or not?")
              .arg(terms::PET_PROP_DIAMONDS));
  // One point came from the first prop, so this one has to bring two: health + 3 in all.
  becomes([&] { return pet(1).health == health + 3; });
  EXPECT_EQ(account().diamonds, diamonds - terms::PET_PROP_DIAMONDS);
  EXPECT_EQ(account().gold, gold);
  // With no props in the house, 3_1 has to be bought.
  house().props.clear();
  leave();
  open();
  useProp(3, 1);  // gold is not asked for
  becomes([&] { return account().gold == gold - terms::PET_PROP_GOLD; });

  choose(4);
  useProp(1, 1);
  readsMessage("Unable to use props for pets in this pet state.");
}

TEST_F(Pets, AreFedAsQuicklyAsThePlayerTaps) {
  enter("victor");
  for (Pet& pet : house().pets) {
    pet.state = Pet::Idle;
    pet.health = 50;
    // Each pet starts at 50 and wants one 1_1, which brings one point, so all five must reach 51.
    pet.needs = QStringList("1_1");
  }
  leave();
  open();
  const int gold = account().gold;
  for (int nest = 1; nest <= 5; ++nest) {
    // Nothing waits between the nests, so the five uses overlap. Three props are in the house and
    // two must be bought, which makes 2 * PET_PROP_GOLD.
    choose(nest);
    useProp(1, 1);
  }
  becomes([&] { return std::ranges::count(house().pets, 51, &Pet::health) == 5; });
  EXPECT_EQ(account().gold, gold - 2 * terms::PET_PROP_GOLD) << "he had three";
  EXPECT_FALSE(sees<MessageTextUI>()) << "and reads no words about it";
}

TEST_F(Pets, HatchAtOnceForDiamonds) {
  enter("victor");
  choose(3);
  const int diamonds = account().diamonds;
  // Puts the end of the hatching a minute further off. The touch then carries two minutes, so the
  // question and the payment must both come to 2 * SPEED_UP_PRICE.
  pet(3).until += 60'000;
  touchPet(pet(3), 2);
  confirm(
      QString("Whether spend %1 diamonds to  hatch out directly or not？").arg(2 * terms::SPEED_UP_PRICE));
  // Paying only ends the waiting time. It takes another touch to make the pet Idle.
  becomes([&] { return pet(3).secondsLeft() == 0; });
  EXPECT_EQ(account().diamonds, diamonds - 2 * terms::SPEED_UP_PRICE);
  touchPet(pet(3));
  touchPet(pet(3));  // an impatient finger
  becomes([&] { return pet(3).state == Pet::Idle; });
  EXPECT_FALSE(sees("No This Pet Records"));
  look("pet-hatched");
}

TEST_F(Pets, SleepOnceADayForNothing) {
  enter("victor");
  const int diamonds = account().diamonds;
  happens(Event("ClickSleepBtnEvent"));
  becomes([&] { return pet(1).state == Pet::Sleeping; });
  // With minutes left the touch means waking it early, which is asked about but costs nothing. 480
  // minutes are eight hours.
  touchPet(pet(1), 480);
  confirm("Whether cancel the sleep or not?");
  becomes([&] { return pet(1).state == Pet::Idle; });
  EXPECT_EQ(account().diamonds, diamonds);
  // The free sleep was used up above, so the same wish now asks for SLEEP_PRICE. The third time it
  // is refused, because the pet sleeps already.
  happens(Event("ClickSleepBtnEvent"));
  confirm(QString("Whether spend %1 diamonds to make pets go to sleep or not?").arg(terms::SLEEP_PRICE));
  becomes([&] { return pet(1).state == Pet::Sleeping; });
  EXPECT_EQ(account().diamonds, diamonds - terms::SLEEP_PRICE);
  happens(Event("ClickSleepBtnEvent"));
  readsMessage("Unable to hibernate in this pet state");
}

TEST_F(Pets, AskToBeWokenOnlyInSight) {
  enter("victor");
  pet(1).state = pet(2).state = Pet::Sleeping;
  // With until at 0 the time of these three is over. The lobby opens at nest 1, so that pet alone
  // may ask; nest 2 is never chosen and has to be asleep at the end.
  pet(1).until = pet(2).until = pet(4).until = 0;
  leave();
  open();
  reads("Whether cancel the sleep or not?");  // of the shown one, by itself
  tap(*findPicture(get<CommonAskForm>(), "ConfirmFormQDBtnPic")->parent());
  becomes([&] { return pet(1).state == Pet::Idle; });
  settle();
  EXPECT_FALSE(sees<CommonAskForm>()) << "the others wait until he comes to them";
  choose(4);
  touchPet(pet(4));
  confirm("Whether cancel the sleep or not?");
  becomes([&] { return pet(4).state == Pet::Idle; });
  EXPECT_EQ(pet(2).state, Pet::Sleeping);
}

TEST_F(Pets, AreRevivedInTwoWays) {
  enter("victor");
  choose(2);
  const int gold = account().gold, diamonds = account().diamonds;
  look("pet-dead");
  // The first way costs gold, asks nothing and takes time: the pet is Reviving until its time is
  // over and a touch makes it Idle.
  happens(Event("ClickPuyaoBtnEvent"));
  becomes([&] { return pet(2).state == Pet::Reviving; });
  EXPECT_EQ(account().gold, gold - terms::PUTONG_YAO_PRICE);
  EXPECT_EQ(pet(2).growth, 3.5);
  EXPECT_TRUE(waitFor([&] { return findPicture(lobby(), "CountdownBGPic"); }));
  pet(2).until = 0;
  touchPet(pet(2));
  becomes([&] { return pet(2).state == Pet::Idle; });

  // Dead once more for the second way, which asks for diamonds first and brings the health to 100
  // without a further touch.
  pet(2).health = 0;
  leave();
  open();
  choose(2);
  happens(Event("ClickGaoyaoBtnEvent"));
  confirm(QString("Whether spend %1 diamonds to revive pet or not?").arg(terms::GAOJI_YAO_PRICE));
  becomes([&] { return pet(2).health == 100; });
  EXPECT_EQ(account().diamonds, diamonds - terms::GAOJI_YAO_PRICE);
}

TEST_F(Pets, EvolveWhenTheyAreFullGrown) {
  enter("victor");
  happens(Event("ClickUpFullMCEvent"));
  becomes([&] { return pet(1).state == Pet::Evolving; });
  // A touch before the time is answered in words and must not end the change. After until has been
  // set to 0 the same touch completes it.
  touchPet(pet(1));
  readsMessage("Time isn't up");
  pet(1).until = 0;
  touchPet(pet(1));
  becomes([&] { return pet(1).state == Pet::Idle; });
  EXPECT_TRUE(pet(1).species >= 5 && pet(1).species <= 7) << "what grows from a Devil Kara";
  happens(Event("ClickUpFullMCEvent"));
  readsMessage("Value of growth is insufficient");
}

TEST_F(Pets, BringHomeWhatTheyFind) {
  enter("victor");
  choose(5);
  pet(5).until = 0;
  // A copy to compare with, since the find may be props or gold. The test does not choose which,
  // so it accepts either.
  const QMap<QString, int> props = house().props;
  const int gold = account().gold;
  touchPet(pet(5));
  becomes([&] { return pet(5).state == Pet::Idle; });
  EXPECT_TRUE(house().props != props || account().gold > gold);
  EXPECT_TRUE(sees<gamepet::PetMaoXianJiangLiUI>());
  EXPECT_EQ(seat().myUserEntity.silver, account().gold);
}

TEST_F(Pets, GetMoreNests) {
  enter("lena");
  const int gold = account().gold;
  // The same event means the next nest each time, and the question names it: gold for the second,
  // diamonds for the third to the fifth. The fifth is confirmed too, but the diamonds do not
  // suffice, so four nests remain.
  happens(Event("UserOpenPetNestEvent"));
  confirm(
      QString("Whether spend %1 gold to unlock the second pet column or not?").arg(terms::PET_OPEN_NEST_2));
  becomes([&] { return house().nests == 2; });
  EXPECT_EQ(account().gold, gold - terms::PET_OPEN_NEST_2);
  look("pet-lena");
  happens(Event("UserOpenPetNestEvent"));
  confirm(QString("Whether spend %1 diamonds to unlock the third pet column or not?")
              .arg(terms::PET_OPEN_NEST_3));
  becomes([&] { return house().nests == 3; });
  happens(Event("UserOpenPetNestEvent"));
  confirm(QString("Whether spend %1 diamonds to unlock the fourth pet column or not?")
              .arg(terms::PET_OPEN_NEST_4));
  becomes([&] { return house().nests == 4; });
  happens(Event("UserOpenPetNestEvent"));
  confirm(QString("Whether spend %1 diamonds to unlock the fifth pet column or not?")
              .arg(terms::PET_OPEN_NEST_5));
  readsMessage("Diamonds Shortage");
  EXPECT_EQ(house().nests, 4);
}

// The next one may cost more, so nobody pays for it before he has read how much.
TEST_F(Pets, CostNothingThatThePlayerHasNotRead) {
  enter("lena");
  const int gold = account().gold, diamonds = account().diamonds;
  happens(Event("UserOpenPetNestEvent"));
  confirm("gold to unlock the second pet column");
  // Raised before the first payment is answered, so its question still speaks of the second nest.
  // When he confirms it that nest is open already: nothing may be paid, and the question about the
  // third nest has to come up instead.
  happens(Event("UserOpenPetNestEvent"));
  becomes([&] { return house().nests == 2 && HttpRequest::underWay() == 0; });
  settle(50);
  confirm("gold to unlock the second pet column");  // he is asked about the next one instead
  reads(QString("Whether spend %1 diamonds to unlock the third pet column or not?")
            .arg(terms::PET_OPEN_NEST_3));
  settle();
  EXPECT_EQ(house().nests, 2);
  EXPECT_EQ(account().gold, gold - terms::PET_OPEN_NEST_2);

  addPet(servers.world, house(), 3);
  leave();
  open();
  // The second wish does not wait for the answer to the first. Nest 1 gets the one free sleep, so
  // nest 2 must ask for diamonds and stay Idle until he agrees.
  for (const int nest : {1, 2}) {
    choose(nest);
    happens(Event("ClickSleepBtnEvent"));
  }
  reads(QString("Whether spend %1 diamonds to make pets go to sleep or not?")
            .arg(terms::SLEEP_PRICE));  // one sleep is free
  EXPECT_EQ(pet(1).state, Pet::Sleeping);
  EXPECT_EQ(pet(2).state, Pet::Idle);
  // The same with props: a single 1_2 for two pets that want it. Nest 1 uses it up, and the
  // question for nest 2 is left unanswered, so the diamonds must stay as they were.
  house().props = {{"1_2", 1}};
  pet(1).state = Pet::Idle;
  pet(1).needs = pet(2).needs = QStringList("1_2");
  leave();
  open();
  for (const int nest : {1, 2}) {
    choose(nest);
    useProp(1, 2);
  }
  reads(QString("Whether spend %1 diamonds to use Mushroom prop or not?")
            .arg(terms::PET_PROP_DIAMONDS));  // he had one
  EXPECT_EQ(house().props["1_2"], 0);
  EXPECT_EQ(account().diamonds, diamonds);
}

TEST_F(Pets, AreAskedAboutWhileSomethingElseIsPaid) {
  enter("victor");
  pet(1).needs = {"1_2", "1_3"};
  // Holds back the answer to one purchase, which leaves time to bring up the second question while
  // the first prop is still being paid.
  servers.faults.add(kWeb + "UserBuyPetProp.do=late:200*1");
  useProp(1, 2);
  confirm(QString("Whether spend %1 diamonds").arg(terms::PET_PROP_DIAMONDS));
  useProp(1, 3);
  const QString question = QString("to use %1 prop or not?").arg(gamepet::PetPropConstant::find(1, 3)->name);
  reads(question);
  becomes([&] { return pet(1).needs.size() < 2 && HttpRequest::underWay() == 0; });
  settle(50);
  EXPECT_TRUE(sees(question)) << "he has not answered it, and it is about another thing";
}

TEST_F(Pets, UnlockOnePlaceThoughAnotherThingIsConfirmedMeanwhile) {
  enter("victor");
  // Enough for all that is confirmed here, so a lack of diamonds cannot be what prevents a second
  // place.
  account().diamonds = 50000;
  leave();
  open();
  auto& fostering = openScreen<gamepet::PetJiyangUI>("ClickJiYangBtnEvent");
  const int grids = house().grids;
  // One more place must still be on offer after the first is unlocked, or the last check would
  // prove nothing.
  ASSERT_LT(grids + 1, terms::FREEZE_TOTAL_COUNT);
  servers.faults.add(kWeb + "UserOpenMudroomGrid.do=late:400*1");
  const QString unlock = "to unlock the pet column or not?";
  fostering.raise(gamepet::kClickJiYangUnlockEvent);
  confirm(unlock);
  happens(gamepet::JiyangPetEvent({.userpetid = pet(1).id}));
  confirm("Bring pets back after fostering");
  // Asked while the first unlocking is unanswered, with the fostering confirmed in between. By the
  // time he says yes the first place is open, and this yes must not buy another: grids may grow by
  // one and no more.
  fostering.raise(gamepet::kClickJiYangUnlockEvent);
  reads(unlock);
  becomes([&] { return house().grids == grids + 1 && HttpRequest::underWay() == 0; });
  settle(50);
  confirm(unlock);
  settle(50);
  EXPECT_EQ(house().grids, grids + 1) << "he was not asked about the next one";
}

TEST_F(Pets, GetEveryPropWhosePriceWasConfirmed) {
  enter("victor");
  const int diamonds = account().diamonds;
  const auto buy = [&](int number) {
    useProp(1, number);
    confirm(QString("Whether spend %1 diamonds").arg(terms::PET_PROP_DIAMONDS));
  };
  pet(1).needs = {"1_2", "1_3", "1_5"};
  servers.faults.add(kWeb + "UserBuyPetProp.do=late:200*1");
  // The first purchase is held back while two more are confirmed. None may be dropped as a
  // repetition, so three prices have to be paid.
  for (const int number : {2, 3, 5}) buy(number);
  becomes([&] { return account().diamonds == diamonds - 3 * terms::PET_PROP_DIAMONDS; });

  pet(1).needs = {"1_2", "1_3"};
  servers.faults.add(kWeb + "UserBuyPetProp.do=late:200*1");
  for (const int number : {2, 3}) buy(number);
  // Leaving right after the two confirmations must not lose them: three prices from before and two
  // now make five.
  leave();
  becomes([&] { return account().diamonds == diamonds - 5 * terms::PET_PROP_DIAMONDS; });
}

TEST_F(Pets, ThatAreDeadAskForNothing) {
  enter("victor");
  choose(2);
  pet(2).needs = QStringList("1_1");
  const auto asked = [&] {
    int icons = 0;
    // A std::function, because the lambda calls itself. A hidden child is left out with everything
    // below it, so icons that do not show are not counted.
    const std::function<void(Sprite&)> count = [&](Sprite& part) {
      const auto picture = dynamic_cast<Picture*>(&part);
      icons += picture && picture->name() == "WeishiIconPic";
      for (Sprite* child : part.children())
        if (child->isVisible()) count(*child);
    };
    count(lobby());
    return icons;
  };
  // Other icons may be on the screen already. The dead pet must add none to them, whatever the
  // servers say it needs.
  const int others = asked();
  happens(gamepet::RefreshRequestEvent({.userpetid = pet(2).id}));
  settle();
  EXPECT_EQ(asked(), others);
}

TEST_F(Pets, AreMissedInAnEmptyNest) {
  enter("lena");
  house().pets.clear();
  leave();
  open();
  for (const char* wish : {"ClickMaoxianBtnEvent", "ClickSleepBtnEvent", "ClickChangecolorBtnEvent"}) {
    happens(Event(wish));
    readsMessage("There is no pet in this nest.");
  }
}

// Whoever leaves before the answer and comes back finds what he has bought, and no more.
TEST_F(Pets, ArePaidOnceAndCountedOnceWhenTheAnswerIsLate) {
  enter("lena");
  const auto comesBackEarly = [&](const char* action, const std::function<void()>& wish,
                                  const std::function<bool()>& isDone) {
    // The answer is held back, isDone sees that the servers have acted, and he leaves and returns
    // meanwhile. The late answer then meets a lobby that has loaded anew, and the same thing must
    // not be counted twice.
    servers.faults.add(kWeb + action + ".do=late:300*1");
    wish();
    EXPECT_TRUE(waitFor(isDone)) << action;
    leave();
    open();
    EXPECT_TRUE(waitFor([] { return !HttpRequest::underWay(); }));
    settle();
  };
  comesBackEarly(
      "UserOpenPetNest",
      [&] {
        happens(Event("UserOpenPetNestEvent"));
        confirm("gold to unlock the second pet column");
      },
      [&] { return house().nests == 2; });
  happens(Event("UserOpenPetNestEvent"));
  reads(QString("Whether spend %1 diamonds to unlock the third pet column or not?")
            .arg(terms::PET_OPEN_NEST_3));

  const auto inShop = [&](const Event& wish) {
    // The returned function holds the event by reference, so it has to run within the statement
    // that creates the event, as it does inside comesBackEarly().
    return [&] { openScreen<gamepet::PetShopUI>("ClickShopBtnEvent").raise(wish); };
  };
  // One egg to begin with: buying makes two and hatching leaves one, on the servers and in the
  // number that the lobby shows.
  house().eggs = {{1, 1}};
  comesBackEarly("UserBuyPetEggInfo", inShop(gamepet::BuyPetEggEvent({.petId = 1})),
                 [&] { return house().eggs[1] == 2; });
  EXPECT_TRUE(findText(lobby().left, "2"));
  comesBackEarly("UserHatchPet", inShop(gamepet::HatchPetEvent({.petId = 1})),
                 [&] { return house().eggs[1] == 1; });
  EXPECT_TRUE(findText(lobby().left, "1"));
  choose(2);
  EXPECT_TRUE(findPicture(lobby(), "CountdownBGPic")) << "it hatches";
}

// The servers may have done what they did not answer.
TEST_F(Pets, ShowWhatBecameOfThemThoughTheAnswerGotLost) {
  enter("victor");
  // The countdown shows that the client knows of the sleep or the waking, and not the servers
  // alone.
  const auto waits = [&] { return findPicture(lobby(), "CountdownBGPic") != nullptr; };
  servers.faults.add(kWeb + "UserPetSleep.do=garbage*1");
  happens(Event("ClickSleepBtnEvent"));
  learns();
  EXPECT_TRUE(waits());
  servers.faults.add(kWeb + "UserPetWakeUp.do=status:500*1");
  touchPet(pet(1), 480);
  confirm("Whether cancel the sleep or not?");
  learns();
  EXPECT_FALSE(waits());

  choose(2);
  const int diamonds = account().diamonds;
  servers.faults.add(kWeb + "UserPetFuhuo.do=empty*1");
  happens(Event("ClickGaoyaoBtnEvent"));
  confirm(QString("Whether spend %1 diamonds to revive pet or not?").arg(terms::GAOJI_YAO_PRICE));
  learns();
  EXPECT_FALSE(sees("Veterinary Angel"));
  EXPECT_EQ(account().diamonds, diamonds - terms::GAOJI_YAO_PRICE);
  EXPECT_EQ(pet(2).health, 100);
  EXPECT_TRUE(balancesAgree());

  // While the lobby asks how they are, one more goes to sleep.
  choose(1);
  happens(Event("ClickUpFullMCEvent"));
  becomes([&] { return pet(1).state == Pet::Evolving; });
  // This look at the pets is held back until pet 2 has been sent to sleep. Its answer may tell of
  // the time before, and must not take the countdown of pet 2 away again.
  servers.faults.add(kWeb + "GetLobbyPetInfo.do=late:300*1");
  touchPet(pet(1));
  reads("Time isn't up");
  choose(2);
  happens(Event("ClickSleepBtnEvent"));
  confirm(QString("Whether spend %1 diamonds to make pets go to sleep or not?").arg(terms::SLEEP_PRICE));
  EXPECT_TRUE(waitFor(waits));
  // Outlasts the 300 of the held answer, so the next check sees the lobby after it has come.
  settle(400);
  EXPECT_TRUE(waits());
  choose(1);
  EXPECT_TRUE(waitFor(waits)) << "it evolves";
}

// Until then he does not know what the next one costs.
TEST_F(Pets, CostNothingWhileTheLobbyDoesNotKnowThem) {
  enter("lena");
  const int gold = account().gold, diamonds = account().diamonds;
  servers.faults.add(kWeb + "UserOpenPetNest.do=garbage*1");
  // The look at the lobby after the purchase fails as well, so the client cannot tell which nest
  // comes next. It has to refuse the wish instead of naming a price; once the lobby has loaded,
  // the third nest is offered.
  servers.faults.add(kWeb + "GetLobbyPetInfo.do=status:500*1");
  happens(Event("UserOpenPetNestEvent"));
  confirm("gold to unlock the second pet column");
  learns();
  happens(Event("UserOpenPetNestEvent"));
  readsMessage("Try Again Later");
  EXPECT_TRUE(waitFor([] { return !HttpRequest::underWay(); }));
  happens(Event("UserOpenPetNestEvent"));
  reads(QString("Whether spend %1 diamonds to unlock the third pet column or not?")
            .arg(terms::PET_OPEN_NEST_3));
  EXPECT_EQ(account().gold, gold - terms::PET_OPEN_NEST_2);
  EXPECT_EQ(account().diamonds, diamonds);
}

// Whoever tried again would put it back, and lose what he has paid.
TEST_F(Pets, ComeAlongThoughTheAnswerGotLost) {
  enter("victor");
  // With no charm the question asks for 2000 / CARRYING_CHARM diamonds, and the same sum must go
  // in both rounds.
  account().charm = 0;
  pet(2).health = 100;
  for (const int nest : {1, 2}) {
    pet(nest).species = 12;
    pet(nest).colour = nest;
    leave();
    open();
    choose(nest);
    auto& card = openScreen<PetCard>("ClickPetFigureEvent");
    const int diamonds = account().diamonds;
    servers.faults.add(kWeb + "UserChangeHoldPet.do=garbage*1");
    tap(*findPicture(card, "CarryPic")->parent());
    confirm(QString("you must pay %1 diamonds to carry").arg(2000 / terms::CARRYING_CHARM));
    // In the first round he stays at the card, in the second he leaves before the outcome is
    // known. The sign of carrying is expected on the screen in the first alone; the figure and the
    // payment have to be right in both.
    const bool isThere = nest == 1;
    if (!isThere) leave();
    learns();
    EXPECT_EQ(isThere, findPicture(stage.root, "CarrySeletedPic") != nullptr);
    clock.advance(60'000);  // whatever else is looked up
    settle();
    // The colour equals the nest, so the second round looks for "Pet_12_2,". The comma keeps
    // longer numbers from matching.
    const QString carried = QString("Pet_12_%1,").arg(nest);
    EXPECT_TRUE(seat().myUserEntity.getUserFigureStr().contains(carried));
    EXPECT_TRUE(account().figure.contains(carried));
    EXPECT_EQ(account().diamonds, diamonds - 2000 / terms::CARRYING_CHARM);
    EXPECT_TRUE(balancesAgree());
  }
}

TEST_F(Pets, AreRefusedInWords) {
  enter("victor");
  LoopbackServer server;
  server.answer = LoopbackServer::page("<root><buyRes>0</buyRes></root>");
  auto& shop = openScreen<gamepet::PetShopUI>("ClickShopBtnEvent");
  // Changed once the shop is open, so the shop loads from the usual servers and the purchase gets
  // the prepared answer with buyRes 0.
  seat().myUserEntity.url = server.url("");
  shop.raise(gamepet::BuyPetEggEvent({.petId = 1}));
  reads("No answer");
}

// The lobby is loaded anew below its card.
TEST_F(Pets, KeepTheNameThatIsBeingTyped) {
  enter("lena");
  InputField& name = *findPart<InputField>(openScreen<PetCard>("ClickPetFigureEvent"));
  tap(name);
  name.setText("Pepp");
  Till::here().lookUp();
  clock.advance(1000);
  EXPECT_TRUE(waitFor([] { return !HttpRequest::underWay(); }));
  settle();
  EXPECT_EQ(name.text(), "Pepp");
  EXPECT_TRUE(name.hasFocus()) << "he types on";
  // The name was never confirmed, so a new card has to show the old one.
  leave();
  open();
  EXPECT_EQ(findPart<InputField>(openScreen<PetCard>("ClickPetFigureEvent"))->text(), "Salsa");
}

TEST_F(Pets, LeaveThePlayersSideThoughTheAnswerGotLost) {
  enter("victor");
  choose(5);
  ASSERT_TRUE(pet(5).isCarried);
  ASSERT_TRUE(seat().myUserEntity.getUserFigureStr().contains("Pet_25"));
  pet(5).state = Pet::Idle;
  leave();
  open();
  const int gold = account().gold;
  servers.faults.add(kWeb + "UserDeletePet.do=garbage*1");
  happens(gamepet::UserDeletePetEvent({.userpetid = pet(5).id}));
  confirm("To sale this pet will get");
  // The answer to the sale cannot be read, so the figure loses the pet only through what the
  // client finds out afterwards.
  EXPECT_TRUE(waitFor([&] { return !seat().myUserEntity.getUserFigureStr().contains("Pet_25"); }));
  EXPECT_GT(account().gold, gold);
  EXPECT_TRUE(waitFor([&] { return balancesAgree(); }));
}

TEST_F(Pets, AreSold) {
  enter("victor");
  const int gold = account().gold, id = pet(1).id;
  const size_t count = house().pets.size();
  openScreen<gamepet::PetShopUI>("ClickShopBtnEvent");
  tap(*findPicture(lobby(), "SellNormalPic")->parent());
  EXPECT_FALSE(sees<gamepet::PetShopUI>());
  confirm(QString("To sale this pet will get %1 gold").arg(terms::PET_PUBERTY_PRICE));
  becomes([&] { return house().pets.size() == count - 1; });
  EXPECT_FALSE(house().find(id));
  EXPECT_EQ(account().gold, gold + terms::PET_PUBERTY_PRICE);
  look("pet-sold");
}

TEST_F(Pets, ComeHomeFromAdventuresThoughTheyHaveNoHealthLeft) {
  enter("victor");
  choose(5);
  ASSERT_TRUE(findPicture(lobby(), "CountdownBGPic"));
  pet(5).health = 0;
  // Makes the client learn of the health of 0 while the pet is away, and HealthBar2Pic shows that
  // it has. The countdown must remain, though a health of 0 means death for a pet at home.
  happens(gamepet::RefreshHealthEvent({.userpetid = pet(5).id}));
  EXPECT_TRUE(waitFor([&] { return findPicture(lobby(), "HealthBar2Pic"); }));
  EXPECT_TRUE(findPicture(lobby(), "CountdownBGPic"));
}

TEST_F(Pets, OfAPoorPlayerAreToldWhatIsMissing) {
  enter("oskar");
  look("pet-oskar");
  useProp(1, 1);
  readsMessage("Gold Shortage");
  useProp(2, 3);
  confirm(QString("Whether spend %1 diamonds to use Fishbone prop or not?").arg(terms::PET_PROP_DIAMONDS));
  readsMessage("Diamonds Shortage");
  happens(Event("UserOpenPetNestEvent"));
  confirm("gold to unlock the second pet column");
  readsMessage("Gold Shortage");
  pet(1).health = 0;
  leave();
  open();
  happens(Event("ClickPuyaoBtnEvent"));
  readsMessage("Gold Shortage");
  EXPECT_TRUE(pet(1).isDead());
}

TEST_F(Pets, WaitForAServerThatAnswers) {
  for (const char* trouble : {"status:500", "garbage", "empty"}) {
    SCOPED_TRACE(trouble);
    servers.faults.add(kWeb + "GetLobbyPetInfo.do=" + trouble + "*1");
    // The first round signs in; the later ones open the lobby again in the running game.
    if (isAtLogin())
      enter("victor");
    else
      open();
    readsMessage("Try Again Later");
    // Four wishes while the pets are not loaded. They may bring up the message to try later, but
    // no question and no prop.
    useProp(1, 1);
    happens(Event("ClickShopBtnEvent"));
    happens(Event("UserOpenPetNestEvent"));
    happens(gamepet::RespondPetEvent({.propType = 1}));
    readsMessage("Try Again Later");  // and nothing else comes of it
    EXPECT_FALSE(sees<CommonAskForm>());
    EXPECT_FALSE(findPicture(lobby(), "PropBGPic"));
    leave();
    EXPECT_FALSE(sees<gamepet::PetLobbyPane>());
    settle();  // or what is still on its way would meet the next trouble
  }
  open();
  // Whatever fails, he reads why, and may try again.
  servers.faults.add(kWeb + "UserBuyPetProp.do=garbage*1");
  useProp(1, 1);
  learns();
  // The servers may have fed the pet in spite of the broken answer, so the need is set again
  // before each further try.
  pet(1).needs = {"1_1"};
  servers.faults.add(kWeb + "UserBuyPetProp.do=silent*1");
  useProp(1, 1);
  // The fault leaves the list when a request has met it. Only then may the clock run on to the
  // time-out, or there would be no request to give up.
  EXPECT_TRUE(waitFor([&] { return servers.faults.list().isEmpty(); }));
  clock.advance(30'000);
  learns();
  pet(1).needs = {"1_1"};
  const int health = pet(1).health;  // the servers may have counted what they did not answer
  useProp(1, 1);
  becomes([&] { return pet(1).health == health + 1; });
}

TEST_F(Pets, AreThereAtTheNextVisitThoughTheFirstOneStillWaitsForThem) {
  servers.faults.add(kWeb + "GetLobbyPetInfo.do=silent*1");
  signIn("victor", "moonlight2");
  chooseServer("1");
  raise(seat().gameLobbyFooterPane, "OpenYouFaXianEvent");
  seat().faXianPane.raise("ClickPetBtnEvent");
  // The request of the first visit has arrived and stays unanswered. He goes and returns, and the
  // second visit has to show the pets without waiting for it.
  ASSERT_TRUE(waitFor([&] { return servers.faults.list().isEmpty(); }));
  lobby().raise("ClickGoBackBtnEvent");
  seat().faXianPane.raise("ClickPetBtnEvent");
  EXPECT_TRUE(waitFor([&] { return findPicture(lobby(), "HealthBar1Pic") && isIdle(); }));
}

// A pet that is left alone wants more and more, also after the servers have failed to say what.
TEST_F(Pets, GoOnGrowingHungry) {
  enter("lena");
  for (const char* trouble : {"garbage", "late:1"}) {
    servers.faults.add(kWeb + "RefreshUserPetRequirement.do=" + trouble + "*1");
    // The constant counts seconds and the clock milliseconds, so this is one second past the
    // interval. The used-up fault proves that the client has asked, and the second round that a
    // broken answer did not end the asking.
    clock.advance((terms::REQUIREMENT_TIME_DIFF + 1) * 1000);
    EXPECT_TRUE(waitFor([&] { return servers.faults.list().isEmpty(); })) << "asked, " << trouble;
    settle();
  }
}

TEST_F(Pets, FlyOffAndComeHomeThoughNobodyHearsOfIt) {
  enter("victor");
  const auto& figure = *findPart<PetFigureUtil>(lobby());
  // Each look moves the clock on by 20, since the figure comes and goes as time passes.
  const auto isThere = [&] { return clock.advance(20), !figure.children().empty(); };
  ASSERT_TRUE(waitFor(isThere));
  openScreen<gamepet::PetMaoxianUI>("ClickMaoxianBtnEvent")
      .raise(gamepet::PetMaoXianEvent({.riskid = 1, .mapName = "Hot Volcano"}));
  servers.faults.add(kWeb + "UserPetRisk.do=garbage*1");
  confirm("Hot Volcano adventure");
  learns();
  EXPECT_EQ(pet(1).state, Pet::Adventuring);
  EXPECT_TRUE(waitFor([&] { return !isThere(); })) << "or it stands before the sign that it has left";
  look("pet-flown-off");

  auto& map = openScreen<gamepet::PetMaoxianUI>("ClickMaoxianBtnEvent");
  // The volcano cannot be chosen while the pet is away. The same map stays open and has to offer
  // it again after the return, although the answer about that return is lost too.
  EXPECT_FALSE(findPicture(map, "MaoXianChiReHuoShanBtn"));
  pet(1).until = 0;
  servers.faults.add(kWeb + "UserCompletePetRisk.do=garbage*1");
  touchPet(pet(1));
  learns();
  EXPECT_TRUE(findPicture(map, "MaoXianChiReHuoShanBtn")) << "it may set out again";
}

TEST_F(Pets, ComeFromEggsThatCostOnceHoweverOftenOneTouches) {
  enter("victor");
  house().pets.pop_back();  // a nest is free
  leave();
  open();
  const int gold = account().gold;
  auto& shop = openScreen<gamepet::PetShopUI>("ClickShopBtnEvent");
  look("pet-shop");
  // Two events in a row are a double touch. The egg costs 5000 and must be paid for once, and the
  // two touches for hatching below must fill one nest, from four pets to five.
  for (int finger = 0; finger < 2; ++finger) shop.raise(gamepet::BuyPetEggEvent({.petId = 1}));
  readsMessage("Purchase Succeeded");
  becomes([&] { return account().gold == gold - 5000; });
  for (int finger = 0; finger < 2; ++finger) shop.raise(gamepet::HatchPetEvent({.petId = 1}));
  readsMessage("Begin to Incubate");
  EXPECT_FALSE(sees<gamepet::PetShopUI>());
  ASSERT_EQ(house().pets.size(), 5);
  EXPECT_EQ(pet(5).species, 2) << "the child of that egg";
  EXPECT_EQ(pet(5).state, Pet::Hatching);
  choose(5);
  look("pet-hatching");
}

TEST_F(Pets, GoToFosteringAndComeBack) {
  enter("victor");
  auto& fostering = openScreen<gamepet::PetJiyangUI>("ClickJiYangBtnEvent");
  happens(gamepet::JiyangPetEvent({.userpetid = pet(1).id}));
  // Kept now, because pet(1) is another pet as soon as this one has left the list.
  const int id = pet(1).id, diamonds = account().diamonds;
  confirm(QString("Bring pets back after fostering for %1 hours.").arg(terms::FREEZE_PET_CD / 3600));
  becomes([&] { return house().fostered.size() == 5; });
  look("pet-fostering");
  // The 358 comes with the event and returns in the question. What the servers take is not fixed
  // here: it must merely be more than 175 * RECEIVE_FREEZE_PRICE.
  fostering.raise(gamepet::ClickJieChuBtnEvent({.userpetid = id, .receivePrice = 358}));
  confirm("Whether spend 358 diamonds to bring pet back or not?");
  becomes([&] { return house().pets.size() == 5; });
  EXPECT_LT(account().diamonds, diamonds - 175 * terms::RECEIVE_FREEZE_PRICE);

  happens(gamepet::UserDeletePetEvent({.userpetid = pet(1).id}));  // the dead one is first now
  confirm("Delete the pet?");
  becomes([&] { return house().pets.size() == 4; });
}

TEST_F(Pets, AreDyed) {
  enter("victor");
  pet(1).boughtColour = 0;  // the last one is decided
  auto& colours = openScreen<gamepet::PetChangeColorUI>("ClickChangecolorBtnEvent");
  colours.raise(gamepet::BuyColorQDEvent({.colorId = 2, .colorValue = 7}));
  confirm(QString("Whether spend %1 diamonds to buy this color or not?").arg(terms::COLOR_PRICE));
  // Buying sets boughtColour alone; the pet's own colour changes with the saving below.
  becomes([&] { return pet(1).boughtColour == 7; });
  colours.raise(gamepet::ClickSaveImageBtnEvent({.saveFlag = 1}));
  becomes([&] { return pet(1).colour == 7; });
  look("pet-dyed");
}

TEST_F(Pets, LeadNewcomersFromTheFirstEggToTheLastScreen) {
  Account& newcomer = servers.world.createAccount("nina", "lantern77");
  servers.world.createCharacter(newcomer, "Nina", 1, "Face_5_2,");
  signIn("nina", "lantern77");
  chooseServer("1");
  open();
  // The servers keep the step in guiding, so this waits for them and then for the client before it
  // takes the picture.
  const auto goesOnTo = [&](const QString& step) {
    becomes([&] { return house().guiding == step; });
    look("pet-guide-" + step);
  };
  const int diamonds = account().diamonds;
  ASSERT_TRUE(waitFor([&] { return sees<gamepet::PetShopUI>(); })) << "by itself";
  look("pet-guide-1_1");
  get<gamepet::PetShopUI>().raise(gamepet::BuyPetEggEvent({.petId = 1}));
  goesOnTo("2_1");
  get<gamepet::PetShopUI>().raise(gamepet::HatchPetEvent({.petId = 1}));
  goesOnTo("2_2");
  // Spoils the answer in the middle of the guide. The client has to find out by itself that the
  // egg has cracked and point the finger at it.
  servers.faults.add(kWeb + "UserSpeedUpHatchPet.do=garbage*1");
  touchPet(pet(1), 30);  // free, without a question
  learns();
  EXPECT_FALSE(findPicture(lobby(), "CountdownBGPic")) << "though the answer got lost";
  EXPECT_FALSE(findPicture(lobby(), "Guide2_2Pic"));
  EXPECT_TRUE(findPart<gamepet::SeenClip>(lobby().guide)) << "the finger points at the egg";
  look("pet-guide-cracked");
  touchPet(pet(1));
  goesOnTo("3_1");
  useProp(1, 1);
  goesOnTo("4_1");
  openScreen<gamepet::PetMaoxianUI>("ClickMaoxianBtnEvent")
      .raise(gamepet::PetMaoXianEvent({.riskid = 3, .mapName = "Primary Forest"}));
  confirm(QString("Whether take %1 minutes to go on Primary Forest adventure or not?")
              .arg(terms::MAO_XIAN_TIME / 60));
  goesOnTo("4_2");
  touchPet(pet(1), 30);
  becomes([&] { return pet(1).secondsLeft() == 0; });
  touchPet(pet(1));
  goesOnTo("5_1");
  EXPECT_EQ(account().diamonds, diamonds);
  get<gamepet::PetMaoXianJiangLiUI>().raise("CloseBtnEvent");
  happens(Event("ClickPetFigureEvent"));
  // From here guiding lists the screens still to be seen, and closing one strikes its number:
  // 6,7,8 becomes 7,8, then 8, and 0 when none is left.
  goesOnTo("6,7,8");
  EXPECT_TRUE(findText(get<PetCard>(), QDate::currentDate().toString("yyyy-MM-dd"))) << "its birthday";
  get<PetCard>().raise(FeatureModule::kClose);
  openScreen<gamepet::PetTujianUI>("ClickTujianBtnEvent").raise("CloseBtnEvent");
  goesOnTo("7,8");
  openScreen<gamepet::PetChangeColorUI>("ClickChangecolorBtnEvent").raise("CloseBtnEvent");
  goesOnTo("8");
  openScreen<gamepet::PetJiyangUI>("ClickJiYangBtnEvent").raise("CloseBtnEvent");
  goesOnTo("0");
}

// Every opening begins with the lobby alone.
TEST_F(Pets, KeepNoScreenOpenForTheNextVisit) {
  enter("victor");
  openScreen<gamepet::PetTujianUI>("ClickTujianBtnEvent");
  servers.faults.add(kWeb + "GetUserAllPetEggInfo.do=late:200*1");
  happens(Event("ClickShopBtnEvent"));
  leave();
  open();
  // Outlasts the 200 of the held answer about the eggs, which belongs to the visit before and must
  // not open the shop now.
  settle(400);
  EXPECT_FALSE(sees<gamepet::PetTujianUI>());
  EXPECT_FALSE(sees<gamepet::PetShopUI>());

  pet(1).needs = QStringList("1_1");  // what is paid meanwhile makes the shop ask again for its eggs
  servers.faults.add(kWeb + "UserBuyPetProp.do=late:200*1");
  useProp(1, 1);
  // Closed again while the prop is still being paid, so the eggs that are asked for afterwards
  // must not bring the shop back.
  openScreen<gamepet::PetShopUI>("ClickShopBtnEvent").raise("CloseBtnEvent");
  settle(400);
  EXPECT_FALSE(sees<gamepet::PetShopUI>());
}

}  // namespace
