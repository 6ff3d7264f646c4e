/*
 * Runs the pet lobby: touches and countdowns become requests, and their answers change the pets,
 * which show themselves through LobbyPets. load() fetches the whole state and
 * getLobbyPetInfoComplete() merges it into what is there; the other answers change a single pet,
 * prop or nest. Wishes of the player that come through hear() or ask() wait for pets.isLoaded, so
 * nothing is ordered on stale data. A load may replace or remove pets while a request runs, so the
 * answer handlers look their pet up again by userpetid and cope with its absence.
 */
#include "gamepet/PetEngine.h"

#include <set>

#include "rules/entity/UserEntity.h"
#include "rules/event/Events.h"
#include "rules/util/CommonMethod.h"
#include "rules/util/PetInfoConstant.h"
#include "terms/Terms.h"
#include "widgets/PublicCommonUICollection.h"

namespace gamepet {

namespace {

constexpr int kAdvancedMedicine = 0, kOrdinaryMedicine = 1;  // as the server counts them

// A state that takes its time, and how it ends: by itself, or at once for diamonds.
struct TimedState {
  PetStatus status;
  const char* complete;
  const char* speedUp;
  const char* question;
  const char* freeStep = nullptr;  // of the tutorial, where nobody is asked
};
// Sleep is not in this table, because it ends by waking up; clickStatus() deals with it first. A
// state added here also needs its branch in completeState().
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
// With 2 nests open, entry 1 holds the price of the third. openPetNest() turns away counts below 1
// and from NEST_COUNT up before it reads here.
constexpr NestPrice kNestPrices[] = {
    // by the number of open ones, from 1
    {terms::PET_OPEN_NEST_2, "Whether spend %1 gold to unlock the second pet column or not?"},
    {terms::PET_OPEN_NEST_3, "Whether spend %1 diamonds to unlock the third pet column or not?"},
    {terms::PET_OPEN_NEST_4, "Whether spend %1 diamonds to unlock the fourth pet column or not?"},
    {terms::PET_OPEN_NEST_5, "Whether spend %1 diamonds to unlock the fifth pet column or not?"},
};

// The results are compared only with other times from the server, so the clock of the device plays
// no part.
QDateTime serverTime(const QString& text) { return CommonMethod::transformStrToDate(text, Qt::UTC); }

// What is left of a time that began then; all of it when the server did not tell.
int secondsLeft(const QString& begin, const QDateTime& now, int length) {
  const QDateTime time = serverTime(begin);
  if (!time.isValid() || !now.isValid()) return length;
  // With a length of 600, a time that began 150 seconds ago leaves 450. A beginning in the future
  // leaves all 600, one longer ago than the length leaves 0.
  return length - int(std::clamp<qint64>(time.secsTo(now), 0, length));
}

}  // namespace

PetEngine::PetEngine() {
  relay(pets, {PetTakeFlagChangeEvent::kType});
  relay(requests, {MoneyOrSilverChangeEvent::kType, "MoneyNotEnoughEvent", CompleteAchievementEvent::kType,
                   CompleteNewTaskEvent::kType});
  relay(screens, {CompleteAchievementEvent::kType, CompleteNewTaskEvent::kType});
  requests.listen("PetsUnclearEvent", this, [this] { load(); });
  PublicCommonEntity::myUserEntity->listen(Till::kLookedUp, this, [this] {
    pets.isLoaded = false;  // until he has seen what became of them, he does not know what he would pay
    load();
  });
  // Heard without isReady(), so the player can leave even while nothing is loaded.
  lobby.listen("ClickGoBackBtnEvent", this, [this] { raise("ClickGoBackBtnEvent"); });
  hearLobby();
}

// A wish that comes too early is dropped, not kept for later: the player reads a message, and a
// load starts unless one is already being asked for.
bool PetEngine::isReady() {
  if (pets.isLoaded) return true;
  PublicCommonUICollection::showMessage("Try Again Later");
  if (!requests.isAsking("GetLobbyPetInfo")) load();
  return false;
}

void PetEngine::hear(Notifier& source, const QString& type, std::function<void()> handler) {
  // Readiness is checked when the event arrives, not when the handler is registered, because every
  // leave or new load of the user can take it away.
  source.listen(type, this, [this, handler] {
    if (isReady()) handler();
  });
}

void PetEngine::hearLobby() {
  // Looking into another nest orders nothing, so it works without isReady(). The nest must be
  // chosen before clickPetLobbyNestCell(), which shows the pet of showCellIndex.
  lobby.listen(this, [this](const ClickPetLobbyNestCellEvent& event) {
    pets.showCellIndex = event.nestIndex;
    screens.close(screens.shop.get());
    pets.clickPetLobbyNestCell();
  });
  hear(lobby, "UserOpenPetNestEvent", [this] { openPetNest(); });

  hear<ClickDianjiEvent>(lobby, [this](const auto& event) { clickStatus(event); });
  // Both of these come from countdowns and not from a wish of the player. Through hear() they
  // would show him a message out of nowhere and be lost while nothing is loaded.
  lobby.listen(this, [this](const RefreshHealthEvent& event) { refreshHealth(event.userpetid); });
  lobby.listen(this, [this](const RefreshRequestEvent& event) { refreshRequirement(event.userpetid); });
  hear(lobby, "ClickUpFullMCEvent", [this] {
    if (const Pet* pet = pets.shownPet())
      requests.send("UserPetJinhua", {pet->userpetid}, [this](const PetAnswer& answer) {
        // Looked up by the answer's id and not taken from the pet that was shown when he clicked,
        // since he may have chosen another nest or a load may have removed it.
        if (Pet* evolving = pets.getOneLobbyPetInfoByUserpetid(answer.userpetid))
          pets.startState(*evolving, PET_STATUS_JIN_HUA);
      });
  });
  hear(lobby, "ClickSleepBtnEvent", [this] {
    if (const Pet* pet = pets.wantedPet()) sleep(pet->userpetid);
  });
  hear(lobby, "ClickPuyaoBtnEvent", [this] { revive(kOrdinaryMedicine); });
  hear(lobby, "ClickGaoyaoBtnEvent", [this] {
    ask(QString("Whether spend %1 diamonds to revive pet or not?").arg(terms::GAOJI_YAO_PRICE),
        [this] { revive(kAdvancedMedicine); });
  });

  hear<RespondPetEvent>(lobby, [this](const auto& event) { lobby.right.showPropIcon(event.propType); });
  hear<ClickPropCellEvent>(lobby, [this](const auto& event) {
    if (const Pet* pet = pets.wantedPet()) useProp(pet->userpetid, *event.propInfo);
  });
}

void PetEngine::ask(const QString& question, std::function<void()> ok) {
  // The question can stay open while the lobby is left or loaded again, so readiness is checked
  // once more when he agrees.
  PublicCommonUICollection::ask(question, &lobby, {.ok = [this, ok] {
                                  if (isReady()) ok();
                                }});
}

void PetEngine::pay(const QString& action, const QList<int>& values, PetRequests::Done done,
                    const QString& question, std::function<void()> again) {
  // An empty question means that no diamonds are asked for, and the request goes out at once. Only
  // then does again go along: it runs the caller from the start, which works out state and price
  // afresh and may then ask. After a question the player has already seen the price.
  if (question.isEmpty()) return requests.send(action, values, std::move(done), {.again = std::move(again)});
  ask(question, [=, this] { requests.send(action, values, done); });
}

// The lobby

void PetEngine::startPetLobbyEngine() {
  // The lobby is emptied here, so the list has to be emptied with it. A pet left in the list would
  // count as one that goes on unchanged, and insertLobbyPetInfo() would not show its status in the
  // cleared lobby. A plain load() keeps the list for just that reason.
  leave();
  pets.all.clear();
  const bool isFirst = std::exchange(isFirstLoad_, false);
  load({.wait = isFirst ? "Calling Pet....." : "Pet is flying......"});
}

void PetEngine::load(PetOptions options) {
  if (!lobby.isOnScreen()) return;  // the next visit asks
  raise("LoadPetsEvent");
  requests.send(
      "GetLobbyPetInfo", {}, [this](const PetAnswer& answer) { getLobbyPetInfoComplete(answer.xml); },
      std::move(options));
}

void PetEngine::leave() {
  pets.isLoaded = false;
  screens.closeAll();
  lobby.clear();
}

void PetEngine::getLobbyPetInfoComplete(const XmlNode& answer) {
  const QDateTime now = serverTime(answer.text("systemdatetime"));
  pets.charm = answer.text("charm").toDouble();
  // The fresh value also resets what is not named here: eggs to -1, the atlas to empty, the
  // tutorial to 1_1. The lines below fill these in only where the answer has them.
  pets.lobbyInfo = {.gridcount = std::clamp(answer.text("gridcount").toInt(), 0, terms::NEST_COUNT),
                    .freesleepcount = answer.text("freesleepcount").toInt()};
  for (const auto& [species, count] : readCounts(answer.text("atlas"))) pets.lobbyInfo.atlas[species] = count;
  if (answer.child("petEggCount")) pets.lobbyInfo.petEggCount = answer.text("petEggCount").toInt();
  if (answer.child("guiding")) pets.lobbyInfo.guiding = answer.text("guiding");

  // This has to come before the pets are set, because insertLobbyPetInfo() ignores them while
  // isLoaded is false.
  pets.isLoaded = true;
  pets.countEggs(0);
  for (int nest = 1; nest <= pets.lobbyInfo.gridcount; ++nest) lobby.openPetLobbyNest(nest);
  lobby.sleep.showTipUI(pets.lobbyInfo.freesleepcount);

  // What the player looks at stays as it is, but for what is new.
  std::set<int> here;
  QMap<int, int> props;
  for (const XmlNode& child : answer.children) {
    if (child.name == "inestpetinfo") here.insert(child.text("userpetid").toInt());
    if (child.name != "ipetprop") continue;
    if (const PetProp* prop = PetPropConstant::find(child.text("type").toInt(), child.text("number").toInt()))
      props[prop->id] = child.text("count").toInt();
  }
  // Goes over a copy, since deleting changes pets.all. The missing pets leave before the others
  // are set, so that a new one can take a nest that became free.
  for (const Pet& pet : std::deque(pets.all))
    if (!here.contains(pet.userpetid)) pets.deleteLobbyPetInfo(pet.userpetid);
  for (const XmlNode& child : answer.children)
    if (child.name == "inestpetinfo") setOnePetInfoInNest(child, now);
  // Runs over every known prop and not just those in the answer, so a prop that the server no
  // longer lists falls to 0.
  for (const PetProp& prop : PetPropConstant::PET_PROP_INFO()) pets.countProp(prop, props.value(prop.id));
  // The chosen nest may have lost its pet; the view then goes back to the first.
  if (!pets.shownPet()) pets.showCellIndex = 1;
  pets.clickPetLobbyNestCell();
  tutorial.goTo(pets.lobbyInfo.guiding);
  raise("PetsLoadedEvent");
  const QString figure = PublicCommonEntity::myUserEntity->getUserFigureStr();
  const auto carriedIn = [](const QString& text) {
    return CommonMethod::getUserFigureObjectByStr(text).value("Pet");
  };
  // Only the pet part of the two figures is compared, so a load that changes nothing about the
  // carried pet raises no event.
  if (carriedIn(figure) != carriedIn(pets.petInfo()))
    raise(PetTakeFlagChangeEvent({.petInfo = pets.petInfo()}));
}

void PetEngine::setOnePetInfoInNest(const XmlNode& info, const QDateTime& now) {
  const Pet pet = readPet(info);
  if (pet.userpetid <= 0) return;
  // Has to be asked before insertLobbyPetInfo(), after which each pet is known.
  if (!pets.getOneLobbyPetInfoByUserpetid(pet.userpetid))
    screens.close(screens.shop.get());  // it was hatched, though no answer has told him
  pets.insertLobbyPetInfo(pet);
  if (const int length = Constant::getLobbyPetStatusTime(pet.status)) {
    // With a length of 3600, an end 90 seconds from now leaves 90. An end that is past, missing or
    // unreadable leaves 0, and so the state counts as over.
    const qint64 left = std::clamp<qint64>(now.secsTo(serverTime(info.text("statusendtime"))), 0, length);
    if (lobby.isStateOver(pet.userpetid) && left > 0) pets.showStatus(pet);  // it is not, says the server
    if (!lobby.isStateOver(pet.userpetid)) lobby.setCountdown(pet.userpetid, int(left), length);
  }

  const bool isAwake = pet.status == PET_STATUS_DENG_DAI || pet.status == PET_STATUS_MAO_XIAN;
  // Only a living pet that waits or is on an adventure loses health. Sleep, hatching, evolving and
  // reviving get no health countdown; startIdle() sets one when they end.
  if (isAwake && pet.health > 0)
    lobby.setRefreshHealthCountdownTimer(pet.userpetid,
                                         secondsLeft(info.text("healthtime"), now, terms::HEALTH_TIME_DIFF));
  pets.awaitRequirement(pet, secondsLeft(info.text("requirementtime"), now, terms::REQUIREMENT_TIME_DIFF));
}

void PetEngine::openPetNest() {
  const int open = pets.lobbyInfo.gridcount;
  if (open >= terms::NEST_COUNT)
    return PublicCommonUICollection::showMessage(QString("Pet columns open max %1").arg(terms::NEST_COUNT));
  if (open < 1) return;
  const NestPrice& next = kNestPrices[open - 1];
  ask(QString(next.question).arg(next.price), [this, open] {
    if (pets.lobbyInfo.gridcount != open)
      return openPetNest();  // one came meanwhile, and the next costs more
    requests.send("UserOpenPetNest", {}, [this, open](const PetAnswer&) {
      // Set to open + 1 and not counted up, so a load that has already brought the new nest does
      // not make it count twice.
      lobby.openPetLobbyNest(pets.lobbyInfo.gridcount = open + 1);
    });
  });
}

// Time

void PetEngine::clickStatus(const ClickDianjiEvent& event) {
  const Pet* const pet = pets.getOneLobbyPetInfoByUserpetid(event.userpetid);
  if (!pet) return;
  // The id is copied for the question below, because the pet may be gone from the list by the time
  // the player answers.
  const int userpetid = pet->userpetid;
  if (pet->status == PET_STATUS_SHUI_MIAN) {
    // A sleeper that has slept out reports with speedFlag 1 and no minutes left. That is no touch,
    // so it asks only if this pet is on view and no other question is open.
    const bool comesByItself = event.speedFlag && !event.remainTime;  // it has slept out
    if (comesByItself && (pet != pets.shownPet() || Question::isOpen())) return;
    return ask("Whether cancel the sleep or not? Sleeping pet does not consume health value.",
               [this, userpetid] { wakeUp(userpetid); });
  }
  const auto state = std::ranges::find(kTimedStates, pet->status, &TimedState::status);
  if (state == std::end(kTimedStates)) return;
  if (!event.speedFlag) return completeState(userpetid, state->status);
  // At step 2_2 a hatching pet, and at 4_2 one on an adventure, is sped up without a question.
  const bool isFree = state->freeStep && pets.lobbyInfo.guiding == state->freeStep;
  // The answer only sets the countdown to 0. The state itself ends through completeState(), once
  // an event with speedFlag 0 arrives. remainTime is in minutes with the last one counted in full,
  // so 2 minutes and 10 seconds cost 3 times SPEED_UP_PRICE.
  pay(
      state->speedUp, {userpetid},
      [this, state](const PetAnswer& answer) {
        lobby.setCountdown(answer.userpetid, 0, Constant::getLobbyPetStatusTime(state->status));
      },
      isFree ? QString() : QString(state->question).arg(event.remainTime * terms::SPEED_UP_PRICE),
      [this, event] { clickStatus(event); });
}

void PetEngine::completeState(int userpetid, PetStatus status) {
  // The result is used unchecked, so status must be one of kTimedStates, as clickStatus() ensures.
  // It also travels with the request, because the pet may be in another state when the answer
  // comes.
  const auto state = std::ranges::find(kTimedStates, status, &TimedState::status);
  requests.send(state->complete, {userpetid}, [this, status](const PetAnswer& answer) {
    if (status == PET_STATUS_FU_HUA) completeHatching(answer);
    if (status == PET_STATUS_JIN_HUA) completeEvolution(answer);
    if (status == PET_STATUS_FU_HUO) completeRevival(answer);
    if (status == PET_STATUS_MAO_XIAN) completeAdventure(answer);
  });
}

void PetEngine::completeHatching(const PetAnswer& answer) {
  Pet* const pet = pets.getOneLobbyPetInfoByUserpetid(answer.userpetid);
  if (!pet) return;
  // The needs have to be in place before startIdle(), which shows them and counts them to decide
  // on the next countdown.
  pet->requirement = answer.text("requirement");
  if (answer.xml.child("birthday")) pet->birthday = answer.text("birthday");
  pets.startIdle(*pet, terms::FULL_HEALTH);
  pets.clickPetLobbyNestCell();
}

void PetEngine::completeEvolution(const PetAnswer& answer) {
  Pet* const pet = pets.getOneLobbyPetInfoByUserpetid(answer.userpetid);
  const int petid = answer.number("petid");
  // An answer with a species that PetInfoConstant does not know changes nothing.
  if (!pet || !PetInfoConstant::getPetInfoByPetId(petid).id) return;
  pet->petid = petid;
  ++pets.lobbyInfo.atlas[petid];
  // Even a pet that stays with the player is carried anew: its species is part of petInfo(), so
  // his figure changes with it. Hence petid is set first.
  if (pet->takeflag) pets.carry(answer.text("takeOff") == "1" ? nullptr : pet);
  lobby.setPetLobbyNestUserpetid(*pet);
  pets.showGrow(*pet);
  pets.startIdle(*pet, pet->health);
}

void PetEngine::completeRevival(const PetAnswer& answer) {
  Pet* const pet = pets.getOneLobbyPetInfoByUserpetid(answer.userpetid);
  if (!pet) return;
  // Emptied first, so that startIdle() shows no old needs and starts the countdown to the next
  // one.
  pet->requirement.clear();
  pet->grow = readGrowth(answer.text("grow"));
  pets.showGrow(*pet);
  pets.startIdle(*pet, terms::FULL_HEALTH);
}

void PetEngine::completeAdventure(const PetAnswer& answer) {
  pets.riskmapid = answer.number("riskMapId");
  const QString rewards = answer.text("rewardsInfo");
  Pet* const pet = pets.getOneLobbyPetInfoByUserpetid(answer.userpetid);
  // The props belong to the player and are counted even if the pet is no longer in the list.
  pets.addRewards(rewards);
  if (!pet) return;
  // startIdle() would be wrong here: health goes on falling during an adventure, so its countdown
  // must not begin anew, and the pet may even come back dead.
  pet->status = PET_STATUS_DENG_DAI;
  pet->riskmapid = 0;
  pets.showNeeds(*pet);
  pets.showStatus(*pet);
  if (!pet->isDead()) lobby.playClickMC(pet->userpetid, PET_STATUS_MAO_XIAN);
  // Without loaded pets the player has left or a load is on its way, and the rewards screen stays
  // closed. What was won is counted already.
  if (!pets.isLoaded) return;
  raise("PetsLoadedEvent");  // the map may be open
  screens.rewards->showRewardsInfo(rewards);
  screens.rewards->addPetRiskRewardCompleteFun(answer.text("addRewardsInfo1"),
                                               answer.text("addRewardsInfo2"));
  screens.open(*screens.rewards);
}

void PetEngine::wakeUp(int userpetid) {
  requests.send("UserPetWakeUp", {userpetid}, [this](const PetAnswer& answer) {
    Pet* const pet = pets.getOneLobbyPetInfoByUserpetid(answer.userpetid);
    if (!pet) {  // it is awake already, or gone
      PublicCommonUICollection::showMessage("Try Again Later");
      return load();
    }
    // An answer without health leaves the old value, where reading it as a number would give 0.
    pets.startIdle(*pet, answer.text("health").isEmpty() ? pet->health : answer.number("health"));
  });
}

void PetEngine::sleep(int userpetid) {
  const Pet* const pet = pets.getOneLobbyPetInfoByUserpetid(userpetid);
  if (!pet) return;
  // Checked on every call, since pay() may run this method again when the pet is no longer
  // waiting.
  if (pet->status != PET_STATUS_DENG_DAI)
    return PublicCommonUICollection::showMessage("Unable to hibernate in this pet state");
  // freesleepcount counts the sleeps taken today: at 0 this one is free, and the answer raises it
  // to 1, so the next one asks for SLEEP_PRICE.
  const bool isFree = pets.lobbyInfo.freesleepcount <= 0;
  const QString question = "Whether spend %1 diamonds to make pets go to sleep or not?";
  pay(
      "UserPetSleep", {userpetid},
      [this](const PetAnswer& answer) {
        lobby.sleep.showTipUI(++pets.lobbyInfo.freesleepcount);
        if (Pet* sleeper = pets.getOneLobbyPetInfoByUserpetid(answer.userpetid))
          pets.startState(*sleeper, PET_STATUS_SHUI_MIAN);
      },
      isFree ? QString() : question.arg(terms::SLEEP_PRICE), [this, userpetid] { sleep(userpetid); });
}

void PetEngine::revive(int medicine) {
  const Pet* const dead = pets.shownPet();
  if (!dead) return;
  requests.send("UserPetFuhuo", {dead->userpetid, medicine}, [this](const PetAnswer& answer) {
    Pet* const pet = pets.getOneLobbyPetInfoByUserpetid(answer.userpetid);
    if (!pet) return;
    // The answer says which medicine took effect. The advanced one wakes the pet at once with its
    // growth intact. The ordinary one halves growth, 80 to 40, and starts a timed state, at whose
    // end completeRevival() takes the growth from the server.
    if (answer.number("fuhuoType") == kAdvancedMedicine) {
      pet->requirement.clear();
      pets.startIdle(*pet, terms::FULL_HEALTH);
    } else {
      pet->grow /= 2;
      pets.showGrow(*pet);
      pets.startState(*pet, PET_STATUS_FU_HUO);
    }
  });
}

void PetEngine::refreshHealth(int userpetid) {
  // Keeps the health countdown going when an answer brings no health; it also serves as the
  // otherwise handler of the request.
  const auto tryAgain = [this, userpetid] {
    lobby.setRefreshHealthCountdownTimer(userpetid, terms::HEALTH_TIME_DIFF);
  };
  requests.send("RefreshUserPetHealth", {userpetid},
                [this, tryAgain](const PetAnswer& answer) {
                  Pet* const pet = pets.getOneLobbyPetInfoByUserpetid(answer.userpetid);
                  const int health = answer.number("health");
                  if (!pet || answer.text("health").isEmpty()) return tryAgain();
                  if (health == pet->health) return;
                  pet->health = health;
                  lobby.setHealthBar(pet->userpetid, health);
                  const bool isAwake =
                      pet->status == PET_STATUS_DENG_DAI || pet->status == PET_STATUS_MAO_XIAN;
                  if (pet->isDead()) pets.showStatus(*pet);  // others end first what they are at
                  // A dead pet gets no further countdown, nor does one that fell asleep or began
                  // another state while the request ran.
                  if (health > 0 && isAwake)
                    lobby.setRefreshHealthCountdownTimer(pet->userpetid, terms::HEALTH_TIME_DIFF);
                  if (answer.text("takeOff") == "1") pets.carry(nullptr);
                },
                {.otherwise = tryAgain});
}

void PetEngine::refreshRequirement(int userpetid) {
  requests.send("RefreshUserPetRequirement", {userpetid},
                [this](const PetAnswer& answer) {
                  Pet* const pet = pets.getOneLobbyPetInfoByUserpetid(answer.userpetid);
                  if (!pet) return;
                  pet->requirement = answer.text("requirement");
                  pets.showNeeds(*pet);
                  // The props on the right belong to the pet on view; the needs of another one
                  // must not reorder them.
                  if (pet == pets.shownPet()) pets.offerNeeds(*pet);
                  // With MAX_NEEDS open needs this starts nothing. The countdown then resumes from
                  // propUsed(), once a need is met.
                  pets.awaitRequirement(*pet);
                },
                {.otherwise = [this, userpetid] {
                  if (const Pet* pet = pets.getOneLobbyPetInfoByUserpetid(userpetid))
                    pets.awaitRequirement(*pet);
                }});
}

// Props

void PetEngine::useProp(int userpetid, const PetProp& prop) {
  const Pet* const pet = pets.getOneLobbyPetInfoByUserpetid(userpetid);
  if (!pet) return;
  if (pet->status != PET_STATUS_DENG_DAI)
    return PublicCommonUICollection::showMessage("Unable to use props for pets in this pet state.");
  // Only a prop that he has run out of and whose pricetype is 0 asks first. One that he owns, or
  // one of another pricetype, is sent without a question.
  const bool costsDiamonds = pets.props.value(prop.id) <= 0 && prop.pricetype == 0;
  const QString question = "Whether spend %1 diamonds to use %2 prop or not?";
  pay(
      "UserBuyPetProp", {prop.type, prop.number, userpetid},
      [this](const PetAnswer& answer) { propUsed(answer); },
      costsDiamonds ? question.arg(prop.price).arg(prop.name) : QString(),
      [this, userpetid, &prop] { useProp(userpetid, prop); });
}

void PetEngine::propUsed(const PetAnswer& answer) {
  // 2_1_5 means type 2, number 1, 5 left. split() gives at least one part even for an empty text,
  // so owned[0] exists, while value() covers the parts that may be missing.
  const QStringList owned = answer.text("iPetPropInfo").split('_');
  const PetProp* const used = PetPropConstant::find(owned[0].toInt(), owned.value(1).toInt());
  if (used) pets.countProp(*used, owned.value(2).toInt());
  Pet* const pet = pets.getOneLobbyPetInfoByUserpetid(answer.userpetid);
  if (!pet) return;
  // Health and growth change only if the answer has them. The needs below are replaced in any
  // case, as an empty text there means that none is left.
  if (const QString health = answer.text("health"); !health.isEmpty())
    lobby.setHealthBar(pet->userpetid, pet->health = health.toInt());
  if (const QString grow = answer.text("grow"); !grow.isEmpty()) {
    pet->grow = readGrowth(grow);
    pets.showGrow(*pet);
  }
  pet->requirement = answer.text("requirementInfo");
  pets.showNeeds(*pet);
  // A new countdown starts only if the answer has a requirementtime; otherwise one that is running
  // goes on undisturbed.
  if (!answer.text("requirementtime").isEmpty()) pets.awaitRequirement(*pet);
  if (used) lobby.useProp(pet->userpetid, *used);
}

}  // namespace gamepet
