/*
 * Turns what the player does in the lobby and its screens into requests, and puts the answers into
 * the pets and back on the screens. The constructor connects everything; the player's wishes go
 * through the engine's hear(), which drops them until the lobby is ready. A handler typically
 * finds the pet, asks the player if something is at stake, sends, and changes the local state only
 * when the answer is there. Between these steps it keeps the pet's id and looks the pet up again,
 * as the pet may be gone by then. Fostered pets are kept in a list here.
 */
#include "gamepet/ScreenActions.h"

#include "gamepet/ColorPenConstant.h"
#include "gamepet/PetEngine.h"
#include "rules/event/Events.h"
#include "rules/util/CommonMethod.h"
#include "rules/util/PetInfoConstant.h"
#include "terms/Terms.h"
#include "widgets/PublicCommonUICollection.h"

namespace gamepet {

using Pet = UserPetInfoEntity;

namespace {
constexpr int kGladMotion = 2;
constexpr int kCarryGuide = 5, kAtlasMark = 6, kColorMark = 7, kJiYangMark = 8;  // of the tutorial
}  // namespace

ScreenActions::ScreenActions(PetEngine& engine)
    : engine_(engine),
      lobby_(engine.lobby),
      screens_(engine.screens),
      requests_(engine.requests),
      pets_(engine.pets) {
  // Open screens show what is new below them.
  engine.listen("LoadPetsEvent", &engine, [this] {
    // These two have lists of their own at the server, so they are asked for along with the pets
    // and need not wait for them.
    if (screens_.isOpen(screens_.shop.get())) openShop();
    if (screens_.isOpen(screens_.fostering.get())) openFostering();
  });
  engine.listen("PetsLoadedEvent", &engine, [this] {
    // These show a pet of the lobby, so they are filled again only when the new pets are there.
    // Without a shown pet they stay as they are.
    if (screens_.isOpen(screens_.adventure.get()) && pets_.shownPet()) openAdventure();
    if (screens_.isOpen(screens_.colours.get()) && pets_.shownPet()) openColours();
    if (screens_.isCardOpen()) openCard();
  });
  engine.hear(engine.tutorial, "ClickShopBtnEvent", [this] { openShop(); });
  engine.hear(lobby_, "ClickShopBtnEvent", [this] { openShop(); });
  engine.hear(lobby_, "ClickMaoxianBtnEvent", [this] { openAdventure(); });
  engine.hear(lobby_, "ClickTujianBtnEvent", [this] { openAtlas(); });
  engine.hear(lobby_, "ClickChangecolorBtnEvent", [this] { openColours(); });
  engine.hear(lobby_, "ClickJiYangBtnEvent", [this] { openFostering(); });
  engine.hear(lobby_, "ClickPetFigureEvent", [this] { openCard(); });
  engine.hear<JiyangPetEvent>(lobby_, [this](const auto& event) { foster(event.userpetid); });
  engine.hear<UserDeletePetEvent>(lobby_, [this](const auto& event) { sell(event.userpetid); });

  engine.hear<BuyPetEggEvent>(screens_, [this](const auto& event) { buyEgg(event.petId); });
  engine.hear<HatchPetEvent>(screens_, [this](const auto& event) { clickHatch(event); });
  engine.hear<PetMaoXianEvent>(screens_, [this](const auto& event) { setOut(event); });
  engine.hear<ClickHuaQianJiangLiBtnEvent>(screens_,
                                           [this](const auto& event) { buyReward(event.jiangLiFlg); });
  engine.hear<BuyColorQDEvent>(screens_, [this](const auto& event) { buyColor(event); });
  engine.hear<ClickSaveImageBtnEvent>(screens_, [this](const auto& event) { saveColor(event.saveFlag); });
  engine.hear(screens_, kClickJiYangUnlockEvent, [this] { buyGrid(); });
  engine.hear<ClickJieChuBtnEvent>(screens_, [this](const auto& event) { takeBack(event); });

  // Listens directly, not through the engine's hear(): the name has already changed, and the news
  // must not be lost while the lobby loads.
  screens_.listen(&engine, [this](const ChangeNicknameEvent& event) {
    if (Pet* pet = pets_.getOneLobbyPetInfoByUserpetid(event.userpetid)) pet->nickname = event.nickname;
  });
  engine.hear<TipChangeHoldPetEvent>(screens_, [this](const auto& event) {
    engine_.ask(event.tipMsg, [this] { screens_.card()->sendUserChangeHoldPet(); });
  });
  screens_.listen(&engine, [this](const MoneyChangeEvent& event) {
    engine_.raise(MoneyOrSilverChangeEvent({.totlemoney = CommonMethod::balanceText(event.money)}));
  });
  for (const QLatin1String& change : {ChangeNicknameEvent::kType, PetCarryEvent::kType})
    screens_.listen(change, &engine, [this] {
      if (requests_.isAsking("GetLobbyPetInfo")) engine_.load();  // the old answer may know less
    });
  // With takeflag unset nobody is carried any more. A pet unknown to the lobby changes nothing.
  screens_.listen(&engine, [this](const PetCarryEvent& event) {
    if (Pet* pet = pets_.getOneLobbyPetInfoByUserpetid(event.userpetid))
      pets_.carry(event.takeflag ? pet : nullptr, event.forcetakeflag);
  });
}

// A screen opens with its list. When that is loaded anew, an open screen gets it, or closes where that fails:
// the old list may not be true.
template <class Screen>
void ScreenActions::openList(const char* action, Later<Screen>& screen, PetRequests::Done show) {
  const auto isOpen = [this, &screen] { return screens_.isOpen(screen.get()); };
  requests_.send(action, {},
                 [=, isNew = std::make_shared<bool>(!isOpen())](const PetAnswer& answer) {
                   // The first answer may open a screen that was closed when the request went out.
                   // A screen that was open then but has been closed since stays closed. The flag
                   // is shared because the handler gets copied; each copy must see that it was
                   // used.
                   if (std::exchange(*isNew, false) || isOpen()) show(answer);
                 },
                 {.otherwise = [this, &screen] { screens_.close(screen.get()); }});
}

// Eggs

void ScreenActions::openShop() {
  openList("GetUserAllPetEggInfo", screens_.shop, [this](const PetAnswer& answer) {
    pets_.charm = answer.text("charm").toDouble();
    // Shop and fostering lie on the same layer, so one makes way for the other.
    screens_.close(screens_.fostering.get());
    screens_.shop->setAllInfo(answer.text("peteggInfo"), pets_.charm, !engine_.tutorial.isLeading());
    if (pets_.lobbyInfo.guiding == "2_1") lobby_.guide.pointAtEgg(screens_.shop->showHeldEgg());
    screens_.open(*screens_.shop);
  });
}

void ScreenActions::buyEgg(int petid) {
  requests_.send("UserBuyPetEggInfo", {petid}, [this](const PetAnswer& answer) {
    const int bought = answer.number("petid");
    PublicCommonUICollection::showMessage("Purchase Succeeded");
    ++pets_.lobbyInfo.atlas[bought];
    pets_.countEggs(1);
    screens_.shop->buyPetEggCompleteFun(bought);
  });
}

void ScreenActions::clickHatch(const HatchPetEvent& egg) {
  // Without moneyFlag the egg is hatched at once, with no question.
  if (!egg.moneyFlag) return hatch(egg.petId, false);
  // A species without a hatchcharm counts as 0. One of 200, at a HATCHING_CHARM of 10, would be
  // offered for 20 diamonds.
  const int hatchcharm = PetInfoConstant::getPetInfoByPetId(egg.petId).hatchcharm.value_or(0);
  engine_.ask(
      QString("Charm is not enough and cost %1 diamonds to hatch.").arg(hatchcharm / terms::HATCHING_CHARM),
      [this, petId = egg.petId] { hatch(petId, true); });
}

void ScreenActions::hatch(int petid, bool isPaid) {
  requests_.send("UserHatchPet", {petid, isPaid}, [this](const PetAnswer& answer) {
    // Comes before the message is looked at: a successful answer with a message also uses up the
    // egg, but brings no pet into the lobby.
    pets_.countEggs(-1);
    if (const QString message = answer.text("message"); !message.isEmpty())
      return PublicCommonUICollection::showMessage(message);
    if (const QString charm = answer.text("charm"); !charm.isEmpty()) pets_.charm = charm.toDouble();
    if (answer.text("takeOff") == "1" && pets_.carried()) pets_.carry(nullptr);
    screens_.close(screens_.shop.get());
    const int species = answer.number("petId");
    pets_.insertLobbyPetInfo({.userpetid = answer.userpetid,
                              .petid = species,
                              .status = PET_STATUS_FU_HUA,
                              .health = terms::FULL_HEALTH});
    lobby_.setCountdown(answer.userpetid, terms::PET_FU_HUA_TIME, terms::PET_FU_HUA_TIME);
    pets_.clickPetLobbyNestCell();
    ++pets_.lobbyInfo.atlas[species];
    PublicCommonUICollection::showMessage("Begin to Incubate");
  });
}

// Adventures

void ScreenActions::openAdventure() {
  const Pet* const pet = pets_.wantedPet();
  if (!pet) return;
  // Only a pet that waits can choose a map; one that is under way is shown on its map. For other
  // states the screen is not opened.
  if (pet->status == PET_STATUS_MAO_XIAN)
    screens_.adventure->petTakingRiskFun(pet->riskmapid, pet->petid);
  else if (pet->status == PET_STATUS_DENG_DAI)
    screens_.adventure->petMaoXianInitFun();
  else
    return PublicCommonUICollection::showMessage("Unable to adventure in this pet state");
  screens_.open(*screens_.adventure);
}

void ScreenActions::setOut(const PetMaoXianEvent& to) {
  const Pet* const pet = pets_.shownPet();
  if (!pet) return;
  // The time is in seconds, so 1800 would read as 30 minutes. The map's name is put in last, so
  // that a percent sign in it is not taken for the place of the minutes.
  engine_.ask(QString("Whether take %1 minutes to go on %2 adventure or not?")
                  .arg(terms::MAO_XIAN_TIME / 60)
                  .arg(to.mapName),
              [this, userpetid = pet->userpetid, map = to.riskid] {
                requests_.send("UserPetRisk", {userpetid, map},
                               [this](const PetAnswer& answer) {
                                 // Closed before the pet is looked up, so that the screen goes
                                 // away even if the pet has left the lobby.
                                 screens_.close(screens_.adventure.get());
                                 Pet* const pet = pets_.getOneLobbyPetInfoByUserpetid(answer.userpetid);
                                 if (!pet) return;
                                 pet->riskmapid = answer.number("riskid");
                                 pets_.startState(*pet, PET_STATUS_MAO_XIAN);
                               },
                               {.otherwise = [this] { screens_.close(screens_.adventure.get()); }});
              });
}

void ScreenActions::buyReward(int choice) {
  requests_.send("UserAddPetRiskReward", {pets_.riskmapid, choice}, [this, choice](const PetAnswer&) {
    screens_.rewards->removeAddPetRiskReward(choice);
    engine_.load();  // with what it was
  });
}

// The atlas, colours and the card

void ScreenActions::openAtlas() {
  // Nothing is asked of the server here: buying and hatching keep the counts in lobbyInfo up to
  // date.
  screens_.atlas->setAllData(pets_.lobbyInfo.atlas);
  screens_.open(*screens_.atlas);
  engine_.tutorial.complete(kAtlasMark);
}

void ScreenActions::openColours() {
  const Pet* const pet = pets_.wantedPet();
  if (!pet) return;
  screens_.colours->setColor(pet->petid, pet->color, pet->changecolor);
  screens_.open(*screens_.colours);
  engine_.tutorial.complete(kColorMark);
}

void ScreenActions::buyColor(const BuyColorQDEvent& color) {
  const Pet* const pet = pets_.shownPet();
  if (!pet) return;
  // The values are fixed now, so the color goes to this pet even if another is shown by the time
  // the player says yes.
  engine_.ask(QString("Whether spend %1 diamonds to buy this color or not?").arg(terms::COLOR_PRICE),
              [this, values = QList<int>{pet->userpetid, color.colorId, color.colorValue}] {
                requests_.send("UserChosePetColor", values, [this](const PetAnswer& answer) {
                  Pet* const pet = pets_.getOneLobbyPetInfoByUserpetid(answer.userpetid);
                  if (!pet) return;
                  pet->changecolor = answer.number("changeColor");
                  // The player may have turned to another pet meanwhile; the color is kept for
                  // this one, but the screen is left to the other.
                  if (pet == pets_.shownPet()) screens_.colours->addPetColorDisFun(pet->changecolor);
                });
              });
}

void ScreenActions::saveColor(int saveFlag) {
  const Pet* const shown = pets_.shownPet();
  if (!shown) return;
  requests_.send("UserSavePetColor", {shown->userpetid, saveFlag}, [this](const PetAnswer& answer) {
    Pet* const pet = pets_.getOneLobbyPetInfoByUserpetid(answer.userpetid);
    if (!pet) return;
    pet->color = answer.number("color");
    // No unsaved color is left after saving, whichever saveFlag was sent; the answer names the
    // color that holds.
    pet->changecolor = 0;
    lobby_.setPetLobbyNestUserpetid(*pet);
    // A pet that is dead or busy with another state does not play the motion.
    if (pet->status == PET_STATUS_DENG_DAI && !pet->isDead())
      lobby_.playActionByMotionNumber(pet->userpetid, kGladMotion);
    if (pet->takeflag) engine_.raise(ChangePetColorEvent({.color = pet->color}));
    if (pet == pets_.shownPet()) screens_.colours->userSavePetColorComplete(pet->color);
  });
}

void ScreenActions::openCard() {
  const Pet* const pet = pets_.shownPet();
  if (!pet) return;
  PetCard* const card = screens_.card();
  if (!card) return PublicCommonUICollection::showMessage("Coming soon.");
  // Only a carried pet with forcetakeflag is named to the card; for one carried without it, or
  // none, the card gets 0.
  const Pet* const carried = pets_.carried();
  screens_.open(*card);
  card->showOwnPet(*pet, carried && carried->forcetakeflag ? carried->userpetid : 0, pets_.charm);
  engine_.tutorial.complete(kCarryGuide);
}

// Fostering and farewells

void ScreenActions::openFostering() {
  openList("GetAllFreezePetInfo", screens_.fostering, [this](const PetAnswer& answer) {
    // An answer without this list leaves the old one standing; an empty list clears it.
    if (const XmlNode* list = answer.xml.child("allFreezePetInfo")) {
      fostered_.clear();
      for (const XmlNode& pet : list->children) fostered_ << readPet(pet);
    }
    screens_.close(screens_.shop.get());
    screens_.fostering->setAllInfo(answer.number("petCount"), fostered_, answer.number("mudroomgridcount"));
    screens_.open(*screens_.fostering);
  });
  // Counts as soon as the list has been asked for, even if no answer comes. It is reached again
  // when the open screen is reloaded.
  engine_.tutorial.complete(kJiYangMark);
}

void ScreenActions::buyGrid() {
  engine_.ask(
      QString("Whether spend %1 diamonds to unlock the pet column or not?").arg(terms::JIYANG_NEST_PRICE),
      [this] {
        requests_.send("UserOpenMudroomGrid", {},
                       [this](const PetAnswer&) { screens_.fostering->userOpenMudroomGridComplete(); });
      });
}

void ScreenActions::foster(int userpetid) {
  const Pet* const pet = pets_.getOneLobbyPetInfoByUserpetid(userpetid);
  if (!pet) return;
  const QString question =
      pet->forcetakeflag
          ? "Whether lift the current carrying pets (It still takes the diamonds when carry again and bring "
            "pets back  after fostering for %1 hours?"
          : "Bring pets back after fostering for %1 hours.";
  engine_.ask(question.arg(terms::FREEZE_PET_CD / 3600), [this, userpetid] {
    requests_.send("UserFreezePet", {userpetid}, [this](const PetAnswer& answer) {
      const Pet* const pet = pets_.getOneLobbyPetInfoByUserpetid(answer.userpetid);
      if (!pet) return;
      // Copied before the pet is deleted from the lobby below, as `pet` points to the lobby's own
      // entry. The copy must not count as carried or go on needing things.
      Pet& fostered = fostered_.emplace_back(*pet);
      fostered.takeflag = fostered.forcetakeflag = false;
      fostered.requirement.clear();
      fostered.freezeEnd = Deadline(terms::FREEZE_PET_CD);
      pets_.deleteLobbyPetInfo(answer.userpetid);
      // The server decides whether the carried pet is put down; the local flags are not asked.
      if (answer.text("changeFigure") == "1") pets_.carry(nullptr);
      screens_.fostering->userFreezePetCompleteFun(fostered_);
    });
  });
}

void ScreenActions::takeBack(const ClickJieChuBtnEvent& event) {
  // Sent either at once or after the question, so it takes the id by value: the event may be gone
  // by the time the player answers.
  const auto send = [this, userpetid = event.userpetid] {
    requests_.send("UserReceiveFreezePet", {userpetid}, [this](const PetAnswer& answer) {
      const auto found = std::ranges::find(fostered_, answer.userpetid, &Pet::userpetid);
      if (found == fostered_.end()) return;
      // Copied first, since erasing makes `found` invalid.
      Pet pet = *found;
      fostered_.erase(found);
      pet.status = PET_STATUS_DENG_DAI;
      pet.changecolor = answer.number("changecolor");
      pets_.insertLobbyPetInfo(pet);
      // Both countdowns start anew with their full interval, once the pet is in the lobby.
      lobby_.setRefreshHealthCountdownTimer(pet.userpetid, terms::HEALTH_TIME_DIFF);
      lobby_.setRefreshRequireCountdownTimer(pet.userpetid, terms::REQUIREMENT_TIME_DIFF);
      pets_.clickPetLobbyNestCell();
      screens_.fostering->showAfterJieChuPetInfo(fostered_, pet.userpetid);
    });
  };
  if (event.receivePrice <= 0) return send();
  engine_.ask(QString("Whether spend %1 diamonds to bring pet back or not?").arg(event.receivePrice), send);
}

void ScreenActions::sell(int userpetid) {
  // The index is the level: 0 for an egg, which brings nothing, then 1 to 3. Level 2 takes
  // PET_PUBERTY_PRICE; an unknown level is treated as 0.
  const QList<int> prices{0, terms::PET_CHILD_PRICE, terms::PET_PUBERTY_PRICE, terms::PET_MATURE_PRICE};
  const Pet* const pet = pets_.getOneLobbyPetInfoByUserpetid(userpetid);
  if (!pet) return;
  const int level = PetInfoConstant::getPetInfoByPetId(pet->petid).level.value_or(0);
  // No gold is promised at zero health. The price here is only for the question; the new balance
  // comes with the answer.
  engine_.ask(pet->health > 0 ? QString("To sale this pet will get %1 gold").arg(prices.value(level))
                              : "Delete the pet?",
              [this, userpetid] {
                requests_.send("UserDeletePet", {userpetid}, [this](const PetAnswer& answer) {
                  pets_.deleteLobbyPetInfo(answer.userpetid);
                  if (answer.text("changeFigure") == "1") pets_.carry(nullptr);
                });
              });
}

}  // namespace gamepet
