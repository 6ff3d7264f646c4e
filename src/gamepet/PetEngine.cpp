/*
 * Runs the pet lobby between the lobby pane, the screens opened over it and the server. Clicks and
 * finished countdowns arrive as events and are turned into requests, whose answers update the pet,
 * prop and egg records and the pane. startPetLobbyEngine has to come first, since handlers
 * registered through hear do their work only after the lobby answer has set isLoaded_. Answers
 * find their pet again by userpetid, because the list or the chosen nest may have changed while
 * the request was under way.
 */
#include "gamepet/PetEngine.h"

#include "gamepet/ColorPenConstant.h"
#include "gamepet/PetSpecies.h"
#include "text/dlgform/PublicCommonUICollection.h"
#include "text/event/Events.h"
#include "text/util/CommonMethod.h"

namespace gamepet {

namespace {

// Health after hatching and after a finished revival; a pet that has evolved or been woken goes on
// with a health of its own.
constexpr int kHealthy = 100;
constexpr int kAdvancedMedicine = 0, kOrdinaryMedicine = 1;  // as the server counts them
constexpr int kGladMotion = 2, kLeaveMotion = 10;
// Guide numbers as completeGuide sends them. The three marks must also appear in guiding, as 7
// does in 6,7,8, before they are sent; kLastGuide goes out without that check.
constexpr int kAtlasMark = 6, kColorMark = 7, kJiYangMark = 8, kLastGuide = 5;
// Passed to setLocation. The value 0 takes the extra offer away again when the screen closes, and
// is also used while the tutorial runs.
constexpr int kShopLocation = 1, kJiYangLocation = 2;  // what the nests offer besides

// Indexed by the risk id of an adventure, so the names start at 1 and the first entry just fills
// place 0.
const QStringList kMaps{"", "Hot Volcano", "Mysterious Cave", "Primary Forest"};

// A state that takes its time, and how it ends: by itself, or at once for diamonds.
struct TimedState {
  PetStatus status;
  const char* complete;
  // Request for ending the state early. Its answer does not finish the state but sets the
  // countdown to 0; the request in complete still has to follow.
  const char* speedUp;
  const char* question;
  const char* freeStep = "";  // of the tutorial, where nobody is asked
};
// Searched by status in clickStatus and completeState. Sleep has no row, because clickStatus deals
// with it before it looks here. A new row also needs its own branch in completeState, or its
// answer would change nothing.
constexpr TimedState kTimedStates[] = {
    {PET_STATUS_FU_HUA, "UserCompleteHatchPet", "UserSpeedUpHatchPet",
     "Whether spend %1 diamonds to  hatch out directly or not？", "2_2"},
    {PET_STATUS_JIN_HUA, "UserPetJinhuaComplete", "UserPetJinhuaSpeedUp",
     "Whether spend %1 diamonds to  evolve directly or not?"},
    {PET_STATUS_FU_HUO, "UserPetFuhuoComplete", "UserPetFuhuoSpeedUp",
     "Whether spend %1 diamonds to  revive directly or not?"},
    {PET_STATUS_MAO_XIAN, "UserCompletePetRisk", "UserSpeedUpPetRisk",
     "Whether spend %1 diamonds to end adventure  directly or not?", "4_2"},
};

struct NestPrice {
  int price;
  const char* question;
};
// Row open - 1 holds the price of the next nest: with 1 nest open, row 0 offers the second.
// NEST_COUNT may be at most one more than the number of rows, or openPetNest would read past the
// end.
constexpr NestPrice kNestPrices[] = {
    // by the number of open ones, from 1
    {Constant::PET_OPEN_NEST_2, "Whether spend %1 gold to unlock the second pet column or not?"},
    {Constant::PET_OPEN_NEST_3, "Whether spend %1 diamonds to unlock the third pet column or not?"},
    {Constant::PET_OPEN_NEST_4, "Whether spend %1 diamonds to unlock the fourth pet column or not?"},
    {Constant::PET_OPEN_NEST_5, "Whether spend %1 diamonds to unlock the fifth pet column or not?"},
};

QDateTime serverTime(const QString& text) { return CommonMethod::transformStrToDate(text, Qt::UTC); }

// What is left of a time that began then; below 0 when it is overdue, nothing when the server did not tell.
std::optional<int> secondsLeft(const QString& begin, const QDateTime& now, int length) {
  const QDateTime time = serverTime(begin);
  if (!time.isValid() || !now.isValid()) return {};
  // The elapsed time is held between 0 and twice the length, so the result lies between -length
  // and length. With a length of 600, a start 700 seconds ago gives -100, and a start in the
  // future counts as just now and gives 600.
  return length - int(std::clamp<qint64>(time.secsTo(now), 0, 2 * length));
}

// A revival may leave half a point.
double growth(const QString& text) {
  const double grow = text.toDouble();
  return std::isfinite(grow) ? std::clamp(grow, 0.0, 1e6) : 0;
}

// Counts the entries between commas and skips empty ones, so 3,5 and 3,,5 both give 2.
int needsIn(const QString& requirement) { return int(requirement.split(',', Qt::SkipEmptyParts).size()); }

}  // namespace

PetEngine::PetEngine(PetLobbyPane& lobby, PetLobbyScreens& screens) : lobby_(lobby), screens_(screens) {
  relay(requests_, {MoneyOrSilverChangeEvent::kType, "MoneyNotEnoughEvent", CompleteAchievementEvent::kType,
                    CompleteNewTaskEvent::kType});
  relay(screens_, {CompleteAchievementEvent::kType, CompleteNewTaskEvent::kType});
  // Listens without hear, so that a step arriving before the lobby has loaded is still stored;
  // applyGuiding draws it only when isLoaded_ is set.
  requests_.listen(NextGuidingEvent::kType, this,
                   [this](const NextGuidingEvent& event) { applyGuiding(event.guiding, false); });
  // Going back has to work while the lobby is still loading, so this click does not pass through
  // the isLoaded_ check of hear.
  lobby_.listen("ClickGoBackBtnEvent", this, [this] { raise("ClickGoBackBtnEvent"); });
  hearLobby();
  hearScreens();
}

// For events without data. Before the lobby has loaded, the handler is not run and the player gets
// a message instead, because the records it would read are not filled or belong to the last visit.
void PetEngine::hear(Notifier& source, const QString& type, std::function<void()> handler) {
  source.listen(type, this, [this, handler] {
    isLoaded_ ? handler() : PublicCommonUICollection::showMessage("Try Again Later");
  });
}
// Events with data are dropped silently while nothing is loaded. Some stem from countdowns rather
// than clicks, and a message would then appear without the player having done anything.
template <class E>
void PetEngine::hear(Notifier& source, std::function<void(const E&)> handler) {
  source.listen(E::kType, this, [this, handler](const E& event) {
    if (isLoaded_) handler(event);
  });
}

void PetEngine::hearLobby() {
  hear<ClickPetLobbyNestCellEvent>(lobby_, [this](const auto& event) {
    // The index has to be set first: clickPetLobbyNestCell finds its pet through shownPet, which
    // reads it.
    showCellIndex_ = event.nestIndex;
    closeShop();
    clickPetLobbyNestCell();
  });
  hear(lobby_, "UserOpenPetNestEvent", [this] { openPetNest(); });

  hear<ClickDianjiEvent>(lobby_, [this](const auto& event) { clickStatus(event); });
  hear<RefreshHealthEvent>(lobby_, [this](const auto& event) { refreshHealth(event.userpetid); });
  hear<RefreshRequestEvent>(lobby_, [this](const auto& event) { refreshRequirement(event.userpetid); });
  // Only begins the evolution. The new species comes later, with the answer that completeEvolution
  // handles.
  hear(lobby_, "ClickUpFullMCEvent", [this] {
    if (const Pet* pet = shownPet())
      requests_.send("UserPetJinhua", {pet->userpetid}, [this](const PetAnswer& answer) {
        if (Pet* evolving = getOneLobbyPetInfoByUserpetid(answer.userpetid))
          startState(*evolving, PET_STATUS_JIN_HUA);
      });
  });
  hear(lobby_, "ClickSleepBtnEvent", [this] { sleep(); });
  hear(lobby_, "ClickPuyaoBtnEvent", [this] { revive(kOrdinaryMedicine); });
  hear(lobby_, "ClickGaoyaoBtnEvent", [this] {
    ask(QString("Whether spend %1 diamonds to revive pet or not?").arg(Constant::GAOJI_YAO_PRICE),
        [this] { revive(kAdvancedMedicine); });
  });

  hear<RespondPetEvent>(lobby_, [this](const auto& event) { lobby_.showPropIcon(event.propType); });
  hear<ClickPropCellEvent>(lobby_, [this](const auto& event) { clickProp(*event.propInfo); });
  hear<ClickGuideEvent>(lobby_, [this](const auto& event) { clickGuide(event.guiding); });

  hear(lobby_, "ClickShopBtnEvent", [this] { openShop(); });
  hear(lobby_, "ClickMaoxianBtnEvent", [this] { openAdventure(); });
  hear(lobby_, "ClickTujianBtnEvent", [this] {
    screens_.atlas.setAllData(lobbyInfo_.atlas);
    screens_.open(screens_.atlas);
    completeGuide(kAtlasMark);
  });
  hear(lobby_, "ClickChangecolorBtnEvent", [this] {
    const Pet* const pet = shownPet();
    if (!pet) return;
    // changecolor is a bought colour that saveColor has not settled yet, so opening the screen
    // again brings it back.
    screens_.colours.setColor(pet->petid, pet->color, pet->changecolor);
    screens_.open(screens_.colours);
    completeGuide(kColorMark);
  });
  hear(lobby_, "ClickJiYangBtnEvent", [this] { openFostering(); });
  hear(lobby_, "ClickPetFigureEvent", [this] { openCard(); });

  hear<JiyangPetEvent>(lobby_, [this](const auto& event) { foster(event.userpetid); });
  hear<UserDeletePetEvent>(lobby_, [this](const auto& event) { sell(event.userpetid); });
}

void PetEngine::hearScreens() {
  hear<ScreenClosedEvent>(screens_, [this](const auto& event) { screenClosed(*event.screen); });

  hear<BuyPetEggEvent>(screens_, [this](const auto& event) {
    requests_.send("UserBuyPetEggInfo", {event.petId}, [this](const PetAnswer& answer) {
      const int petid = answer.number("petid");
      PublicCommonUICollection::showMessage("Purchase Succeeded");
      lobbyInfo_.updateAtlas(petid);
      countEggs(1);
      screens_.shop.buyPetEggCompleteFun(petid);
    });
  });
  hear<HatchPetEvent>(screens_, [this](const auto& event) {
    // Without moneyFlag the egg is paid for with charm, and nothing is asked.
    if (!event.moneyFlag) return hatch(event.petId, false);
    // Diamonds replace the charm at a fifth of its amount: an egg with a hatchcharm of 500 is
    // offered for 100. An unknown species, or one without a hatchcharm, shows 0.
    const std::optional<PetInfo> egg = PetSpecies::find(event.petId);
    ask(QString("Charm is not enough and cost %1 diamonds to hatch.")
            .arg(egg ? egg->hatchcharm.value_or(0) / 5 : 0),
        [this, petId = event.petId] { hatch(petId, true); });
  });

  hear<PetMaoXianEvent>(screens_, [this](const auto& event) {
    const Pet* const pet = shownPet();
    if (!pet) return;
    // The handler keeps the ids and not the pointer, because the pet may leave the list while the
    // question is open.
    ask(QString("Whether take 30 minutes to go on %1 adventure or not?").arg(kMaps.value(event.riskid)),
        [this, userpetid = pet->userpetid, map = event.riskid] {
          requests_.send("UserPetRisk", {userpetid, map},
                         [this](const PetAnswer& answer) {
                           // Closed before the pet is looked up, so the screen also goes away when
                           // the pet has left the list. A failed request closes it too.
                           closeAdventure();
                           Pet* const pet = getOneLobbyPetInfoByUserpetid(answer.userpetid);
                           if (!pet) return;
                           pet->riskmapid = answer.number("riskid");
                           startState(*pet, PET_STATUS_MAO_XIAN);
                         },
                         {.otherwise = [this] { closeAdventure(); }});
        });
  });
  hear<ClickHuaQianJiangLiBtnEvent>(screens_, [this](const auto& event) {
    // Uses the map kept by completeAdventure, since the pet's own riskmapid is already back to 0
    // when extra rewards are bought.
    requests_.send("UserAddPetRiskReward", {riskmapid_, event.jiangLiFlg},
                   [this, choice = event.jiangLiFlg](const PetAnswer& answer) {
                     screens_.rewards.removeAddPetRiskReward(choice);
                     addRewards(answer.text("rewardsInfo"));
                   });
  });

  hear<BuyColorQDEvent>(screens_, [this](const auto& event) {
    const Pet* const pet = shownPet();
    if (!pet) return;
    ask(QString("Whether spend %1 diamonds to buy this color or not?").arg(ColorPenConstant::PRICE),
        [this, values = QList<int>{pet->userpetid, event.colorId, event.colorValue}] {
          requests_.send("UserChosePetColor", values, [this](const PetAnswer& answer) {
            Pet* const pet = getOneLobbyPetInfoByUserpetid(answer.userpetid);
            if (!pet) return;
            // Stays apart from color until saveColor settles it. The screen is repainted only if
            // its pet is still the shown one.
            pet->changecolor = answer.number("changeColor");
            if (pet == shownPet()) screens_.colours.addPetColorDisFun(pet->changecolor);
          });
        });
  });
  hear<ClickSaveImageBtnEvent>(screens_, [this](const auto& event) { saveColor(event.saveFlag); });

  hear(screens_, kClickJiYangUnlockEvent, [this] {
    ask(QString("Whether spend %1 diamonds to unlock the pet column or not?")
            .arg(Constant::JIYANG_NEST_PRICE),
        [this] {
          requests_.send("UserOpenMudroomGrid", {},
                         [this](const PetAnswer&) { screens_.fostering.userOpenMudroomGridComplete(); });
        });
  });
  hear<ClickJieChuBtnEvent>(screens_, [this](const auto& event) { takeBack(event); });

  hear<ChangeNicknameEvent>(screens_, [this](const auto& event) {
    if (Pet* pet = getOneLobbyPetInfoByUserpetid(event.userpetid)) pet->nickname = event.nickname;
  });
  hear<TipChangeHoldPetEvent>(screens_, [this](const auto& event) {
    ask(event.tipMsg, [this] { screens_.card()->sendUserChangeHoldPet(); });
  });
  // Listens without hear, so the new balance is passed on even while the lobby is not loaded.
  screens_.listen(MoneyChangeEvent::kType, this, [this](const MoneyChangeEvent& event) {
    raise(MoneyOrSilverChangeEvent({.totlemoney = CommonMethod::balanceText(event.money)}));
  });
  screens_.listen(PetCarryEvent::kType, this, [this](const PetCarryEvent& event) {
    // Putting a pet down hands null to carry, which clears the flags of the whole list. A pet that
    // is not in the list changes nothing.
    if (Pet* pet = getOneLobbyPetInfoByUserpetid(event.userpetid))
      carry(event.takeflag ? pet : nullptr, event.forcetakeflag);
    if (lobbyInfo_.guiding == "6,7,8") lobby_.setGuideVisible(false);
  });
}

void PetEngine::ask(const QString& question, std::function<void()> ok) {
  PublicCommonUICollection::ask(question, &lobby_, {.ok = std::move(ok)});
}

// The lobby

void PetEngine::startPetLobbyEngine() {
  // Ends the last visit before the request goes out, so clicks during the wait are turned away and
  // no old screen stays open.
  leave();
  const bool isFirst = std::exchange(isFirstLoad_, false);
  requests_.send("GetLobbyPetInfo", {},
                 [this](const PetAnswer& answer) { getLobbyPetInfoComplete(answer.xml); },
                 {.wait = isFirst ? "Calling Pet....." : "Pet is flying......"});
}

void PetEngine::leave() {
  // Answers in openShop and openFostering compare this number with the one they were sent under,
  // and open no screen if the player has left since.
  ++visit_;
  isLoaded_ = false;
  screens_.closeAll();
  lobby_.clear();
}

void PetEngine::getLobbyPetInfoComplete(const XmlNode& answer) {
  if (!lobby_.isOnScreen()) return;  // the player has gone again
  // The server's own clock is the reference for the times in this answer, so a wrong clock on the
  // player's machine does not shift the countdowns.
  const QDateTime now = serverTime(answer.text("systemdatetime"));
  charm_ = answer.text("charm").toDouble();
  // Replaces the whole record, so the egg count and the guide step fall back to their defaults
  // unless the answer has them. gridcount is held between 0 and NEST_COUNT, because it drives the
  // loop over the nests and picks the price row in openPetNest.
  lobbyInfo_ = {.gridcount = std::clamp(answer.text("gridcount").toInt(), 0, Constant::NEST_COUNT),
                .freesleepcount = answer.text("freesleepcount").toInt(),
                .atlas = answer.text("atlas")};
  if (answer.child("petEggCount")) lobbyInfo_.petEggCount = answer.text("petEggCount").toInt();
  if (answer.child("guiding")) lobbyInfo_.guiding = answer.text("guiding");

  // Has to be set before the pets are read, since showPet and applyGuiding draw nothing without
  // it.
  isLoaded_ = true;
  // A change of 0 just sends the count to the shop button.
  countEggs(0);
  for (int nest = 1; nest <= lobbyInfo_.gridcount; ++nest) lobby_.openPetLobbyNest(nest);
  lobby_.showTipUI(lobbyInfo_.freesleepcount);

  pets_.clear();
  props_.clear();
  for (const XmlNode& child : answer.children) {
    if (child.name == "inestpetinfo") setOnePetInfoInNest(child, now);
    if (child.name != "ipetprop") continue;
    const int type = child.text("type").toInt(), number = child.text("number").toInt();
    // Assigns through the reference from countOfProp, which adds a record if there is none, and
    // then takes the stored number for the cell.
    const int count = countOfProp(type, number) = child.text("count").toInt();
    lobby_.setPropCellCount(type, number, count);
  }
  // The nest chosen on the last visit is kept as long as a pet lives there; otherwise the first
  // one is shown.
  if (!shownPet()) showCellIndex_ = 1;
  clickPetLobbyNestCell();
  applyGuiding(lobbyInfo_.guiding, true);
}

void PetEngine::setOnePetInfoInNest(const XmlNode& info, const QDateTime& now) {
  const auto number = [&info](const char* name) { return info.text(name).toInt(); };
  // Nodes without a positive id are passed over, and so are ids already in the list, because the
  // lookup by userpetid relies on one record per pet.
  if (number("userpetid") <= 0 || getOneLobbyPetInfoByUserpetid(number("userpetid"))) return;
  // Pets take their nests in the order of the answer. With three in the list the next one gets
  // nest 4; beyond NEST_COUNT the index is 0, and showPet leaves such a pet undrawn.
  const int place = int(pets_.size()) + 1;
  const Pet& pet = pets_.emplace_back(Pet{.userpetid = number("userpetid"),
                                          .petid = number("petid"),
                                          .status = number("status"),
                                          .nickname = info.text("nickname"),
                                          .birthday = info.text("birthday"),
                                          .grow = growth(info.text("grow")),
                                          .health = number("health"),
                                          .takeflag = info.text("takeflag") == "1",
                                          .forcetakeflag = info.text("forcetakeflag") == "1",
                                          .requirement = info.text("requirement"),
                                          .riskmapid = number("riskmapid"),
                                          .color = number("color"),
                                          .changecolor = number("changecolor"),
                                          .nestIndex = place <= Constant::NEST_COUNT ? place : 0});
  showPet(pet);
  // Only a status with a length gets a countdown. secsTo gives 0 when either time is invalid, so
  // an unreadable end counts as reached, and an end too far away is cut to the full length.
  if (const int length = Constant::getLobbyPetStatusTime(pet.status))
    lobby_.setCountdown(
        pet.userpetid, int(std::clamp<qint64>(now.secsTo(serverTime(info.text("statusendtime"))), 0, length)),
        length);

  const bool isAwake = pet.status == PET_STATUS_DENG_DAI || pet.status == PET_STATUS_MAO_XIAN;
  const std::optional<int> toHealth = secondsLeft(info.text("healthtime"), now, Constant::HEALTH_TIME_DIFF);
  if (isAwake && pet.health > 0) {
    // Overdue health is asked for at once. A missing start time is taken as 1 second left, which
    // avoids the request and leads to a full wait instead.
    if (toHealth.value_or(1) <= 0)
      refreshHealth(pet.userpetid);
    else
      lobby_.setRefreshHealthCountdownTimer(pet.userpetid, toHealth.value_or(Constant::HEALTH_TIME_DIFF));
  }
  // A missing time means a full wait here, while an overdue one is 0 or below and makes
  // awaitRequirement ask the server immediately.
  awaitRequirement(pet, secondsLeft(info.text("requirementtime"), now, Constant::REQUIREMENT_TIME_DIFF)
                            .value_or(Constant::REQUIREMENT_TIME_DIFF));
}

void PetEngine::clickPetLobbyNestCell() {
  const Pet* const pet = shownPet();
  // For an empty nest the pane gets 0 in place of a userpetid.
  lobby_.showPetLobbyRole(showCellIndex_, pet ? pet->userpetid : 0);
  if (pet) offerNeeds(*pet);
}

void PetEngine::offerNeeds(const Pet& pet) {
  for (const PetProp* prop : PetPropConstant::ofNeeds(pet.requirement))
    lobby_.updatePropCellX(prop->type, prop->number);
}

void PetEngine::openPetNest() {
  const int open = lobbyInfo_.gridcount;
  if (open >= Constant::NEST_COUNT) return PublicCommonUICollection::showMessage("Pet columns open max 5");
  // Without an open nest there is no price row, as open - 1 would be -1.
  if (open < 1) return;
  const NestPrice& next = kNestPrices[open - 1];
  ask(QString(next.question).arg(next.price), [this, open] {
    if (lobbyInfo_.gridcount != open) return openPetNest();  // one came meanwhile, and the next costs more
    // The number of nests grows only with a successful answer, and the raised number is also the
    // index of the nest to open: going from 2 to 3 opens nest 3.
    requests_.send("UserOpenPetNest", {},
                   [this](const PetAnswer&) { lobby_.openPetLobbyNest(++lobbyInfo_.gridcount); });
  });
}

// Records

UserPetInfoEntity* PetEngine::getOneLobbyPetInfoByUserpetid(int userpetid) {
  // Gives a pointer into pets_, so it must not be kept across a change of the list. Callers have
  // to check for null, since an answer can arrive after the pet was sold or fostered.
  const auto pet = std::ranges::find(pets_, userpetid, &Pet::userpetid);
  return pet == pets_.end() ? nullptr : &*pet;
}

UserPetInfoEntity* PetEngine::shownPet() {
  // Searches by place instead of id; null means that the chosen nest is empty.
  const auto pet = std::ranges::find(pets_, showCellIndex_, &Pet::nestIndex);
  return pet == pets_.end() ? nullptr : &*pet;
}

// Into the first nest that is free. Without one it waits in the list for the next opening.
void PetEngine::insertLobbyPetInfo(const Pet& newPet) {
  if (getOneLobbyPetInfoByUserpetid(newPet.userpetid)) return;
  Pet& pet = pets_.emplace_back(newPet);
  // Counting down lets the lowest free nest win, as each hit overwrites the one before. With nests
  // 1 and 3 taken out of 5, the pet gets 5, then 4, and finally 2.
  for (int nest = Constant::NEST_COUNT; nest >= 1; --nest)
    if (std::ranges::find(pets_, nest, &Pet::nestIndex) == pets_.end()) pet.nestIndex = nest;
  showPet(pet);
}

// Takes the pet from the pane and from the list. A caller that still needs its data must copy it
// before.
void PetEngine::deleteLobbyPetInfo(int userpetid) {
  lobby_.deleteLobbyPetInfo(userpetid);
  std::erase_if(pets_, [userpetid](const Pet& pet) { return pet.userpetid == userpetid; });
}

void PetEngine::countEggs(int change) {
  int& count = lobbyInfo_.petEggCount;
  // A count below 0 is left alone and not shown, so a purchase cannot turn it into a false number.
  // Other counts stop at 0: a change of -1 to 0 stays 0.
  if (count < 0) return;
  count = std::max(0, count + change);
  lobby_.setPetEggCountInShopBtnFun(count);
}

// Returns a reference, so callers can read, set or raise the count in place. A prop that is not
// listed yet gets a record, even if it is just looked at. Use the reference before the next call,
// since appending may move the records.
int& PetEngine::countOfProp(int type, int number) {
  for (UserPetPropInfoEntity& prop : props_)
    if (prop.type == type && prop.number == number) return prop.count;
  return props_.emplaceBack(type, number).count;
}

void PetEngine::addRewards(const QString& rewardsInfo) {
  // Items are separated by commas and their parts by underscores. 6_12 raises the prop with id 12
  // by one, and 6_12,6_12 by two; an item that does not begin with 6, or has an unknown id, is
  // skipped.
  for (const QString& item : rewardsInfo.split(',', Qt::SkipEmptyParts)) {
    const PetProp* const prop = PetPropConstant::getPropInfoByPropId(item.section('_', 1, 1).toInt());
    if (item.section('_', 0, 0) != "6" || !prop) continue;
    lobby_.setPropCellCount(prop->type, prop->number, ++countOfProp(prop->type, prop->number));
  }
}

// What the screen shows of a pet

void PetEngine::showPet(const Pet& pet) {
  // A pet without a nest has index 0 and is not drawn, and nothing is drawn in a lobby that has
  // been left.
  if (!pet.nestIndex || !isLoaded_) return;
  // Ties the userpetid to the nest first, as the calls after it name the pet by that id alone.
  lobby_.setPetLobbyNestUserpetid(pet.nestIndex, pet.userpetid, pet.petid, pet.color);
  lobby_.setHealthBar(pet.userpetid, pet.health);
  showGrow(pet);
  showNeeds(pet);
  showStatus(pet);
}

void PetEngine::showGrow(const Pet& pet) {
  // The upper bound depends on the species, so this has to run again when petid changes, as it
  // does in completeEvolution.
  lobby_.setUpBar(pet.userpetid, pet.grow, PetSpecies::upgrow(pet.petid));
}

void PetEngine::showNeeds(const Pet& pet) {
  // In other states the pane gets no needs to show, while the record keeps them for the time when
  // the pet is waiting again.
  lobby_.setRequestBtnUI(pet.userpetid, pet.status == PET_STATUS_DENG_DAI ? pet.requirement : QString());
}

// The tutorial must not point at a pet that is dead or not yet well again.
void PetEngine::showStatus(const Pet& pet) {
  lobby_.setPetStatus(pet.userpetid, pet.status);
  if (lobbyInfo_.isGuideRunning() && (pet.isDead() || pet.status == PET_STATUS_FU_HUO))
    lobby_.setGuideVisible(false);
}

void PetEngine::startState(Pet& pet, PetStatus status) {
  const int length = Constant::getLobbyPetStatusTime(status);
  // Stored before showNeeds and showStatus, since both read it. Because of the new status the
  // needs disappear from the pane.
  pet.status = status;
  showNeeds(pet);
  showStatus(pet);
  if (status == PET_STATUS_MAO_XIAN) lobby_.playActionByMotionNumber(pet.userpetid, kLeaveMotion);
  lobby_.setCountdown(pet.userpetid, length, length);
}

// Common end of hatching, evolving, reviving and sleeping. The caller must have put the
// requirement right beforehand, because the needs on show and the wait for the next one are
// derived from it here.
void PetEngine::startIdle(Pet& pet, int health) {
  // The old status is kept to play its closing scene; a pet that was already waiting gets none.
  const int over = std::exchange(pet.status, PET_STATUS_DENG_DAI);
  pet.health = health;
  lobby_.setHealthBar(pet.userpetid, health);
  lobby_.setRefreshHealthCountdownTimer(pet.userpetid, Constant::HEALTH_TIME_DIFF);
  showNeeds(pet);
  awaitRequirement(pet, Constant::REQUIREMENT_TIME_DIFF);
  if (over != PET_STATUS_DENG_DAI) lobby_.playClickMC(pet.userpetid, over);
  showStatus(pet);
}

// Time

void PetEngine::clickStatus(const ClickDianjiEvent& event) {
  const Pet* const pet = getOneLobbyPetInfoByUserpetid(event.userpetid);
  if (!pet) return;
  const int userpetid = pet->userpetid;
  if (pet->status == PET_STATUS_SHUI_MIAN) {
    const bool comesByItself = event.speedFlag && !event.remainTime;  // it has slept out
    // A pet that has slept out asks only if it is the shown one and no other question is open, so
    // questions do not pile up. A click by the player skips this check.
    if (comesByItself && (pet != shownPet() || PublicCommonUICollection::isAskOnShow())) return;
    return ask("Whether cancel the sleep or not? Sleeping pet does not consume health value.",
               [this, userpetid] { wakeUp(userpetid); });
  }
  const auto state = std::ranges::find(kTimedStates, pet->status, &TimedState::status);
  // A status without a row, such as waiting, ends here.
  if (state == std::end(kTimedStates)) return;
  // Without speedFlag nothing is to be shortened, so the server is asked directly for the result.
  if (!event.speedFlag) return completeState(userpetid, state->status);
  // state points into the constant table, which outlives the request, so the handlers may keep it.
  const auto speedUp = [this, userpetid, state] {
    requests_.send(state->speedUp, {userpetid}, [this, state](const PetAnswer& answer) {
      lobby_.setCountdown(answer.userpetid, 0, Constant::getLobbyPetStatusTime(state->status));
      lobby_.setGuideVisible(false);  // it has been done, and the pet calls by itself
    });
  };
  if (lobbyInfo_.isGuideRunning() && lobbyInfo_.guiding == state->freeStep) return speedUp();
  // The price follows the remaining time: a remainTime of 4 costs four times SPEED_UP_PRICE.
  ask(QString(state->question).arg(event.remainTime * Constant::SPEED_UP_PRICE), speedUp);
}

void PetEngine::completeState(int userpetid, PetStatus status) {
  // The status must have a row in the table, which clickStatus has made sure of. It is kept for
  // the answer, as the pet's record may hold another one by then.
  const auto state = std::ranges::find(kTimedStates, status, &TimedState::status);
  requests_.send(state->complete, {userpetid}, [this, status](const PetAnswer& answer) {
    if (status == PET_STATUS_FU_HUA) completeHatching(answer);
    if (status == PET_STATUS_JIN_HUA) completeEvolution(answer);
    if (status == PET_STATUS_FU_HUO) completeRevival(answer);
    if (status == PET_STATUS_MAO_XIAN) completeAdventure(answer);
  });
}

void PetEngine::completeHatching(const PetAnswer& answer) {
  Pet* const pet = getOneLobbyPetInfoByUserpetid(answer.userpetid);
  if (!pet) return;
  pet->requirement = answer.text("requirement");
  startIdle(*pet, kHealthy);
  // Redraws the chosen nest, so that the props for the new pet's needs are offered if it is the
  // one on show.
  clickPetLobbyNestCell();
}

void PetEngine::completeEvolution(const PetAnswer& answer) {
  Pet* const pet = getOneLobbyPetInfoByUserpetid(answer.userpetid);
  const int petid = answer.number("petid");
  // An unknown species leaves the record untouched, so petid goes on naming one that PetSpecies
  // can find.
  if (!pet || !PetSpecies::find(petid)) return;
  pet->petid = petid;
  lobbyInfo_.updateAtlas(petid);
  // A carried pet is announced again because the announcement contains its petid, so this has to
  // follow the change above. When takeOff is 1, no pet is carried afterwards.
  if (pet->takeflag) carry(answer.text("takeOff") == "1" ? nullptr : pet, false);
  if (pet->nestIndex) lobby_.setPetLobbyNestUserpetid(pet->nestIndex, pet->userpetid, petid, pet->color);
  showGrow(*pet);
  startIdle(*pet, pet->health);
}

void PetEngine::completeRevival(const PetAnswer& answer) {
  Pet* const pet = getOneLobbyPetInfoByUserpetid(answer.userpetid);
  if (!pet) return;
  pet->requirement.clear();
  // The server's value replaces the one that revive halved locally.
  pet->grow = growth(answer.text("grow"));
  showGrow(*pet);
  startIdle(*pet, kHealthy);
  // showStatus hides the guide while a pet is dead or reviving, so it is brought back here.
  if (lobbyInfo_.isGuideRunning()) lobby_.setGuideVisible(true);
}

void PetEngine::completeAdventure(const PetAnswer& answer) {
  riskmapid_ = answer.number("riskMapId");
  // Booked before the pet is looked up, so the rewards count even if it has left the list.
  addRewards(answer.text("rewardsInfo"));
  Pet* const pet = getOneLobbyPetInfoByUserpetid(answer.userpetid);
  if (!pet) return;
  // startIdle is not used here: the health countdown also runs during an adventure and must not
  // begin anew, and the pet may have died on the way.
  pet->status = PET_STATUS_DENG_DAI;
  pet->riskmapid = 0;
  showNeeds(*pet);
  showStatus(*pet);
  if (!pet->isDead()) lobby_.playClickMC(pet->userpetid, PET_STATUS_MAO_XIAN);
  // The records above are updated in any case; the rewards screen opens only in a loaded lobby.
  if (!isLoaded_) return;
  screens_.rewards.showRewardsInfo(answer.text("rewardsInfo"));
  screens_.rewards.addPetRiskRewardCompleteFun(answer.text("addRewardsInfo1"),
                                               answer.text("addRewardsInfo2"));
  screens_.open(screens_.rewards);
  lobby_.setGuideVisible(false);  // its next step is below them
}

void PetEngine::wakeUp(int userpetid) {
  requests_.send("UserPetWakeUp", {userpetid}, [this](const PetAnswer& answer) {
    Pet* const pet = getOneLobbyPetInfoByUserpetid(answer.userpetid);
    if (!pet) return PublicCommonUICollection::showMessage("Try Again Later");
    // An answer without a health keeps the old value, which fits a sleep that consumes none.
    startIdle(*pet, answer.text("health").isEmpty() ? pet->health : answer.number("health"));
  });
}

void PetEngine::sleep() {
  const Pet* const pet = shownPet();
  if (!pet) return;
  if (pet->status != PET_STATUS_DENG_DAI)
    return PublicCommonUICollection::showMessage("Unable to hibernate in this pet state");
  const auto send = [this, userpetid = pet->userpetid] {
    requests_.send("UserPetSleep", {userpetid}, [this](const PetAnswer& answer) {
      lobby_.showTipUI(++lobbyInfo_.freesleepcount);
      if (Pet* sleeper = getOneLobbyPetInfoByUserpetid(answer.userpetid))
        startState(*sleeper, PET_STATUS_SHUI_MIAN);
    });
  };
  // The count is of sleeps already taken, not of those left. At 0 the request goes out without a
  // question, its answer raises the count to 1, and the next sleep asks for SLEEP_PRICE.
  if (lobbyInfo_.freesleepcount <= 0) return send();
  ask(QString("Whether spend %1 diamonds to make pets go to sleep or not?").arg(Constant::SLEEP_PRICE), send);
}

void PetEngine::revive(int medicine) {
  const Pet* const dead = shownPet();
  if (!dead) return;
  requests_.send("UserPetFuhuo", {dead->userpetid, medicine}, [this](const PetAnswer& answer) {
    Pet* const pet = getOneLobbyPetInfoByUserpetid(answer.userpetid);
    if (!pet) return;
    // The answer decides which medicine was used. The advanced one ends in full health without
    // needs at once; the ordinary one starts a countdown that completeRevival ends.
    if (answer.number("fuhuoType") == kAdvancedMedicine) {
      pet->requirement.clear();
      startIdle(*pet, kHealthy);
      if (lobbyInfo_.isGuideRunning()) lobby_.setGuideVisible(true);
    } else {
      // A growth of 25 becomes 12.5, so growth has to be kept as a fraction and not as a whole
      // number.
      pet->grow /= 2;
      showGrow(*pet);
      startState(*pet, PET_STATUS_FU_HUO);
    }
  });
}

void PetEngine::refreshHealth(int userpetid) {
  // Plans the next attempt when the request fails or its answer has no health; otherwise this
  // pet's health would not be asked for again.
  const auto tryAgain = [this, userpetid] {
    lobby_.setRefreshHealthCountdownTimer(userpetid, Constant::HEALTH_TIME_DIFF);
  };
  requests_.send("RefreshUserPetHealth", {userpetid},
                 [this, tryAgain](const PetAnswer& answer) {
                   Pet* const pet = getOneLobbyPetInfoByUserpetid(answer.userpetid);
                   const int health = answer.number("health");
                   if (!pet || answer.text("health").isEmpty()) return tryAgain();
                   if (health == pet->health) return;
                   pet->health = health;
                   lobby_.setHealthBar(pet->userpetid, health);
                   const bool isAwake =
                       pet->status == PET_STATUS_DENG_DAI || pet->status == PET_STATUS_MAO_XIAN;
                   if (pet->isDead()) showStatus(*pet);  // others end first what they are at
                   // A sleeping pet, or one at 0, gets no further countdown here; startIdle sets
                   // one when it wakes or has been revived.
                   if (health > 0 && isAwake)
                     lobby_.setRefreshHealthCountdownTimer(pet->userpetid, Constant::HEALTH_TIME_DIFF);
                   if (answer.text("takeOff") == "1") carry(nullptr, false);
                 },
                 {.otherwise = tryAgain});
}

void PetEngine::refreshRequirement(int userpetid) {
  requests_.send("RefreshUserPetRequirement", {userpetid},
                 [this](const PetAnswer& answer) {
                   Pet* const pet = getOneLobbyPetInfoByUserpetid(answer.userpetid);
                   if (!pet) return;
                   // The pane is redrawn only on a change, but the wait for the next need is
                   // renewed either way.
                   if (const QString requirement = answer.text("requirement");
                       requirement != pet->requirement) {
                     pet->requirement = requirement;
                     showNeeds(*pet);
                     if (pet == shownPet()) offerNeeds(*pet);
                   }
                   awaitRequirement(*pet, Constant::REQUIREMENT_TIME_DIFF);
                 },
                 {.otherwise = [this, userpetid] {
                   // A failed request is tried again after a full period, provided the pet is
                   // still in the list.
                   if (const Pet* pet = getOneLobbyPetInfoByUserpetid(userpetid))
                     awaitRequirement(*pet, Constant::REQUIREMENT_TIME_DIFF);
                 }});
}

// Whoever has three needs waits until one is met.
void PetEngine::awaitRequirement(const Pet& pet, int seconds) {
  // This method and refreshRequirement call each other in turn. The chain stops at MAX_NEEDS, and
  // useProp can start it again.
  if (needsIn(pet.requirement) >= Constant::MAX_NEEDS) return;
  // Zero or less means overdue and asks at once. refreshRequirement comes back with the full
  // period, so this does not turn into a rapid series of requests.
  seconds > 0 ? lobby_.setRefreshRequireCountdownTimer(pet.userpetid, seconds)
              : refreshRequirement(pet.userpetid);
}

// Props, eggs, adventures

void PetEngine::clickProp(const PetProp& prop) {
  const Pet* const pet = shownPet();
  if (!pet) return;
  if (pet->status != PET_STATUS_DENG_DAI)
    return PublicCommonUICollection::showMessage("Unable to use props for pets in this pet state.");
  // A question is needed only for a prop that has run out and whose pricetype is 0. One in stock,
  // or with another pricetype, goes straight to useProp.
  const bool costsDiamonds = countOfProp(prop.type, prop.number) <= 0 && prop.pricetype == 0;
  if (!costsDiamonds) return useProp(pet->userpetid, prop);
  // prop is held by reference until the player answers, so it has to outlive the question.
  ask(QString("Whether spend %1 diamonds to use %2 prop or not?").arg(prop.price).arg(prop.name),
      [this, userpetid = pet->userpetid, &prop] { useProp(userpetid, prop); });
}

void PetEngine::useProp(int userpetid, const PetProp& prop) {
  requests_.send("UserBuyPetProp", {prop.type, prop.number, userpetid}, [this](const PetAnswer& answer) {
    // Type, number and remaining count come in one text: 1_2_7 leaves 7 of number 2 of type 1.
    // split gives at least one part, so owned[0] exists; the other two read as 0 when they are
    // absent.
    const QStringList owned = answer.text("iPetPropInfo").split('_');
    const int type = owned[0].toInt(), number = owned.value(1).toInt();
    const PetProp* const used = PetPropConstant::find(type, number);
    // The stock is corrected before the pet is looked up, since the prop is spent even if the pet
    // has gone.
    if (used) lobby_.setPropCellCount(type, number, countOfProp(type, number) = owned.value(2).toInt());

    Pet* const pet = getOneLobbyPetInfoByUserpetid(answer.userpetid);
    if (!pet) return;
    // Health and growth change only if the answer has them, whereas the needs are compared in any
    // case.
    if (const QString health = answer.text("health"); !health.isEmpty())
      lobby_.setHealthBar(pet->userpetid, pet->health = health.toInt());
    if (const QString grow = answer.text("grow"); !grow.isEmpty()) {
      pet->grow = growth(grow);
      showGrow(*pet);
    }
    if (const QString requirement = answer.text("requirementInfo"); requirement != pet->requirement) {
      pet->requirement = requirement;
      showNeeds(*pet);
    }
    // A pet with the full number of needs has no wait running; once one is met there is room for
    // another, and the wait begins again.
    if (!answer.text("requirementtime").isEmpty()) awaitRequirement(*pet, Constant::REQUIREMENT_TIME_DIFF);
    if (used) lobby_.useProp(pet->userpetid, *used);
  });
}

void PetEngine::openShop() {
  requests_.send("GetUserAllPetEggInfo", {}, [this, visit = visit_](const PetAnswer& answer) {
    // Stored before the visit check, because charm belongs to the player and still holds on the
    // next visit.
    charm_ = answer.text("charm").toDouble();
    if (visit != visit_) return;
    // eggs is a copy of the answer's text, while guiding refers to the stored step.
    const QString eggs = answer.text("peteggInfo"), &guiding = lobbyInfo_.guiding;
    screens_.close(screens_.fostering);
    screens_.shop.setAllInfo(eggs, charm_, !lobbyInfo_.isGuideRunning());
    screens_.open(screens_.shop);
    lobby_.setLocation(lobbyInfo_.isGuideRunning() ? 0 : kShopLocation);
    // The number before the first underscore picks the egg to point at. A result below 0 from
    // showEgg becomes 0, so the finger gets a valid index.
    if (guiding == "2_1")
      lobby_.setFingerCoordinateByFingerIndex(
          std::max(0, screens_.shop.showEgg(eggs.section('_', 0, 0).toInt())));
    // The guide stays visible over the shop only in the two steps that take place there.
    lobby_.setGuideVisible(guiding == "1_1" || guiding == "2_1");
  });
}

void PetEngine::closeShop() {
  // With the shop closed already, nothing may happen: the location could be the one set for
  // fostering.
  if (!screens_.isOpen(screens_.shop)) return;
  screens_.close(screens_.shop);
  lobby_.setLocation(0);
}

void PetEngine::hatch(int petid, bool isPaid) {
  requests_.send("UserHatchPet", {petid, isPaid}, [this](const PetAnswer& answer) {
    countEggs(-1);
    if (const QString message = answer.text("message"); !message.isEmpty())
      return PublicCommonUICollection::showMessage(message);
    // An answer without charm leaves the known value in place.
    if (const QString charm = answer.text("charm"); !charm.isEmpty()) charm_ = charm.toDouble();
    // carry notifies listeners each time, so it is called only if a pet is being carried.
    if (answer.text("takeOff") == "1" && std::ranges::any_of(pets_, &Pet::takeflag)) carry(nullptr, false);
    closeShop();
    screens_.shop.setPetCount();
    const int species = answer.number("petId");
    // The pet must be in the list and drawn before its countdown is set, as that refers to it by
    // id. insertLobbyPetInfo starts no countdown itself.
    insertLobbyPetInfo(
        {.userpetid = answer.userpetid, .petid = species, .status = PET_STATUS_FU_HUA, .health = kHealthy});
    lobby_.setCountdown(answer.userpetid, Constant::PET_FU_HUA_TIME, Constant::PET_FU_HUA_TIME);
    clickPetLobbyNestCell();
    lobbyInfo_.updateAtlas(species);
    PublicCommonUICollection::showMessage("Begin to Incubate");
  });
}

void PetEngine::openAdventure() {
  const Pet* const pet = shownPet();
  if (!pet) return;
  // A pet that is away shows its running adventure and a waiting one the start of a new one; in
  // other states the screen does not open.
  if (pet->status == PET_STATUS_MAO_XIAN)
    screens_.adventure.petTakingRiskFun(pet->riskmapid, pet->petid);
  else if (pet->status == PET_STATUS_DENG_DAI)
    screens_.adventure.petMaoXianInitFun();
  else
    return PublicCommonUICollection::showMessage("Unable to adventure in this pet state");
  screens_.open(screens_.adventure);
  lobbyInfo_.guiding == "4_1" ? lobby_.showClickGuideTip() : lobby_.setGuideVisible(false);
}

void PetEngine::closeAdventure() {
  if (!screens_.isOpen(screens_.adventure)) return;
  screens_.close(screens_.adventure);
  // Called directly, so the guide reacts as it does when the screen reports its own closing.
  screenClosed(screens_.adventure);
}

// Colours, the card, fostering and farewells

void PetEngine::saveColor(int saveFlag) {
  const Pet* const shown = shownPet();
  if (!shown) return;
  requests_.send("UserSavePetColor", {shown->userpetid, saveFlag}, [this](const PetAnswer& answer) {
    Pet* const pet = getOneLobbyPetInfoByUserpetid(answer.userpetid);
    if (!pet) return;
    pet->color = answer.number("color");
    // Whatever saveFlag said, the bought colour is settled now, and color holds what the server
    // answered.
    pet->changecolor = 0;
    if (pet->nestIndex)
      lobby_.setPetLobbyNestUserpetid(pet->nestIndex, pet->userpetid, pet->petid, pet->color);
    if (pet->status == PET_STATUS_DENG_DAI && !pet->isDead())
      lobby_.playActionByMotionNumber(pet->userpetid, kGladMotion);
    // Listeners outside the lobby are told only about the pet that is being carried.
    if (pet->takeflag) raise(ChangePetColorEvent({.color = pet->color}));
    if (pet == shownPet()) screens_.colours.userSavePetColorComplete(pet->color);
  });
}

void PetEngine::openCard() {
  const Pet* const pet = shownPet();
  if (!pet) return;
  PetCard* const card = screens_.card();
  if (!card) return PublicCommonUICollection::showMessage("Coming soon.");
  // The pet carried by force may be another than the shown one, so the card gets its id as well,
  // or 0 if there is none.
  const auto forced =
      std::ranges::find_if(pets_, [](const Pet& one) { return one.takeflag && one.forcetakeflag; });
  screens_.open(*card);
  card->showOwnPet({.userpetid = pet->userpetid,
                    .petid = pet->petid,
                    .color = pet->color,
                    .nickname = pet->nickname,
                    .birthday = pet->birthday,
                    .takeflag = pet->takeflag,
                    .forcetakeflag = pet->forcetakeflag},
                   forced == pets_.end() ? 0 : forced->userpetid, charm_);
  // Opening the card is itself what step 5_1 asks for, so it is reported as done from here.
  clickGuide("5_1");
}

void PetEngine::carry(Pet* pet, bool isForced) {
  // Clearing the whole list first keeps at most one pet carried. pet must point into pets_, and
  // its flags are set again after the loop, which is why isForced is passed in and not read from
  // the pet.
  for (Pet& other : pets_) other.takeflag = other.forcetakeflag = false;
  if (pet) {
    pet->takeflag = true;
    pet->forcetakeflag = isForced;
  }
  // Pet 3 in colour 2 is announced as Pet_3_2, and no pet at all as Pet_.
  raise(PetTakeFlagChangeEvent(
      {.petInfo = pet ? QString("Pet_%1_%2").arg(pet->petid).arg(pet->color) : "Pet_"}));
}

void PetEngine::openFostering() {
  requests_.send("GetAllFreezePetInfo", {}, [this, visit = visit_](const PetAnswer& answer) {
    // The list is replaced only if the answer has one, and before the visit check: the data
    // outlast a visit, the screen does not.
    if (const XmlNode* list = answer.xml.child("allFreezePetInfo")) {
      fostered_.clear();
      // The remaining time is capped at FREEZE_PET_CD and turned into a deadline when the answer
      // is read.
      for (const XmlNode& pet : list->children)
        fostered_ << FreezePetEntity{
            .userpetid = pet.text("userpetid").toInt(),
            .petid = pet.text("petid").toInt(),
            .nickname = pet.text("nickname"),
            .birthday = pet.text("birthday"),
            .grow = growth(pet.text("grow")),
            .health = pet.text("health").toInt(),
            .color = pet.text("color").toInt(),
            .freezeEnd = Deadline(std::min(pet.text("freezeRemainTime").toInt(), Constant::FREEZE_PET_CD))};
    }
    if (visit != visit_) return;
    closeShop();
    screens_.fostering.setAllInfo(answer.number("petCount"), fostered_, answer.number("mudroomgridcount"));
    screens_.open(screens_.fostering);
    lobby_.setLocation(lobbyInfo_.isGuideRunning() ? 0 : kJiYangLocation);
  });
  // Sent right after the request for the list, without waiting for its answer.
  completeGuide(kJiYangMark);
}

void PetEngine::foster(int userpetid) {
  const Pet* const pet = getOneLobbyPetInfoByUserpetid(userpetid);
  if (!pet) return;
  ask(pet->forcetakeflag
          ? "Whether lift the current carrying pets (It still takes the diamonds when carry again and bring "
            "pets back  after fostering for 3 hours?"
          : "Bring pets back after fostering for 3 hours.",
      [this, userpetid] {
        requests_.send("UserFreezePet", {userpetid}, [this](const PetAnswer& answer) {
          const Pet* const pet = getOneLobbyPetInfoByUserpetid(answer.userpetid);
          if (!pet) return;
          // Copied while the pet is still in the list, since deleteLobbyPetInfo removes the record
          // that pet points to. Needs and carrying flags are not taken along.
          fostered_ << FreezePetEntity{.userpetid = pet->userpetid,
                                       .petid = pet->petid,
                                       .nickname = pet->nickname,
                                       .birthday = pet->birthday,
                                       .grow = pet->grow,
                                       .health = pet->health,
                                       .color = pet->color,
                                       .freezeEnd = Deadline(Constant::FREEZE_PET_CD)};
          deleteLobbyPetInfo(answer.userpetid);
          if (answer.text("changeFigure") == "1") carry(nullptr, false);
          screens_.fostering.userFreezePetCompleteFun(fostered_);
        });
      });
}

void PetEngine::takeBack(const ClickJieChuBtnEvent& event) {
  const auto send = [this, userpetid = event.userpetid] {
    requests_.send("UserReceiveFreezePet", {userpetid}, [this](const PetAnswer& answer) {
      const auto found = std::ranges::find(fostered_, answer.userpetid, &FreezePetEntity::userpetid);
      if (found == fostered_.end()) return;
      // A copy, because the erase ends the entry while its fields are still needed below.
      const FreezePetEntity pet = *found;
      fostered_.erase(found);
      insertLobbyPetInfo({.userpetid = pet.userpetid,
                          .petid = pet.petid,
                          .nickname = pet.nickname,
                          .birthday = pet.birthday,
                          .grow = pet.grow,
                          .health = pet.health,
                          .color = pet.color,
                          .changecolor = answer.number("changecolor")});
      // Both waits begin at their full length here, as insertLobbyPetInfo draws the pet but sets
      // no timers.
      lobby_.setRefreshHealthCountdownTimer(pet.userpetid, Constant::HEALTH_TIME_DIFF);
      lobby_.setRefreshRequireCountdownTimer(pet.userpetid, Constant::REQUIREMENT_TIME_DIFF);
      clickPetLobbyNestCell();
      screens_.fostering.showAfterJieChuPetInfo(fostered_, pet.userpetid);
    });
  };
  // Without a price above 0 there is nothing to confirm, so the request goes out at once.
  if (event.receivePrice <= 0) return send();
  ask(QString("Whether spend %1 diamonds to bring pet back or not?").arg(event.receivePrice), send);
}

void PetEngine::sell(int userpetid) {
  // Indexed by the level of the species: level 2 gives PET_PUBERTY_PRICE, while an unknown
  // species, or a level outside the table such as 4, shows 0.
  constexpr int kPrices[] = {0, Constant::PET_CHILD_PRICE, Constant::PET_PUBERTY_PRICE,
                             Constant::PET_MATURE_PRICE};
  const Pet* const pet = getOneLobbyPetInfoByUserpetid(userpetid);
  if (!pet) return;
  const std::optional<PetInfo> species = PetSpecies::find(pet->petid);
  const int level = species ? species->level.value_or(0) : 0;
  // The amount is just displayed. The request carries the userpetid alone, and no gold is booked
  // here.
  ask(pet->health > 0 ? QString("To sale this pet will get %1 gold")
                            .arg(level >= 0 && level < int(std::size(kPrices)) ? kPrices[level] : 0)
                      : "Delete the pet?",
      [this, userpetid] {
        requests_.send("UserDeletePet", {userpetid}, [this](const PetAnswer& answer) {
          deleteLobbyPetInfo(answer.userpetid);
          if (answer.text("changeFigure") == "1") carry(nullptr, false);
        });
      });
}

// The tutorial

void PetEngine::applyGuiding(const QString& guiding, bool isOpening) {
  lobbyInfo_.guiding = guiding;
  if (!isLoaded_) return;
  if (lobbyInfo_.isGuideRunning()) {
    // The number before the underscore selects what the pane shows: 2_1 gives 2. Outside the
    // tutorial it is 0.
    lobby_.showUIByGuidId(guiding.section('_', 0, 0).toInt());
    lobby_.setGuideVisible(true);
    return lobby_.setGuideUI(guiding);
  }
  // The last tip stays until the player has left the card that it belongs to.
  if (isOpening || guiding != "6,7,8") lobby_.removeGuideUI();
  lobby_.showUIByGuidId(0);
  lobby_.showTanhaoPic(guiding);
}

void PetEngine::completeGuide(int guide) {
  const bool isLast = guide == kLastGuide;
  // The marks count only after the tutorial and as long as guiding still lists them: with 6,8
  // left, guide 7 is not sent again.
  if (!isLast && (lobbyInfo_.isGuideRunning() || !lobbyInfo_.guiding.contains(QString::number(guide))))
    return;
  requests_.send("UserCompletePetGuide", {guide}, [this](const PetAnswer& answer) {
    // Without a nextGuiding no step is left, so the guide is cleared here; a new step comes in
    // through NextGuidingEvent.
    if (!answer.xml.child("nextGuiding")) applyGuiding({}, false);
  });
}

void PetEngine::clickGuide(const QString& step) {
  const bool isNow = lobbyInfo_.guiding == step;
  if (isNow) lobby_.showClickGuideTip();
  if (step != "5_1") return;
  // At another step the guide is hidden while the card is open, and screenClosed settles it when
  // the card closes.
  isNow ? completeGuide(kLastGuide) : lobby_.setGuideVisible(false);
}

void PetEngine::screenClosed(const Sprite& screen) {
  const QString& guiding = lobbyInfo_.guiding;
  if (&screen == &screens_.shop) {
    lobby_.setLocation(0);
    // The reverse of openShop: steps 1_1 and 2_1 point into the shop and are hidden without it,
    // while others come back.
    lobby_.setGuideVisible(guiding != "1_1" && guiding != "2_1");
  } else if (&screen == &screens_.fostering) {
    lobby_.setLocation(0);
  } else if (&screen == &screens_.adventure) {
    guiding == "4_1" ? lobby_.showClickGuideTip() : lobby_.setGuideVisible(true);
  } else if (&screen == &screens_.rewards) {
    // completeAdventure hid the guide for as long as the rewards cover the lobby.
    lobby_.setGuideVisible(true);
  } else if (dynamic_cast<const PetCard*>(&screen)) {
    // The last tip belongs to the card and goes with it; applyGuiding has left it standing until
    // now.
    guiding == "6,7,8" ? lobby_.removeGuideUI() : lobby_.setGuideVisible(true);
  }
}

}  // namespace gamepet
