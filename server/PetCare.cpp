// How players care for their pets: what pets ask for, sleep, health and revival. Also what ends a wait at
// once.
#include "server/PetCase.h"
#include "server/Quests.h"

namespace {

// The pet comes from byUid, so no password is checked here. An unknown player and an unknown pet
// get the same answer, an empty userPetId.
WebAnswer needs(World& world, const WebRequest& request) {
  const Pet* const pet = PetCase::byUid(world, request).pet;
  if (!pet) return element("r", elements({{"userPetId", ""}}));
  return element("r", elements({{"userPetId", pet->id}, {"requirement", pet->needs.join(',')}}));
}

// Only for a pet that has asked for it.
WebAnswer useProp(World& world, const WebRequest& request) {
  // The pet's id is in field e here, because c and d hold the type and number of the prop. With c
  // = 2 and d = 1 the prop is "2_1", the form in which both needs and house->props name it.
  const auto asked = PetCase::signedIn(world, request, "e");
  const int type = request["c"].toInt(), number = request["d"].toInt();
  const QString prop = QString("%1_%2").arg(type).arg(number);
  const bool isKnown = type >= 1 && type <= Pet::kPropTypes && number >= 1 && number <= Pet::kPropsOfEach;
  const bool isCheap = number == 1;
  // The first condition that holds gives the code, so the order matters: the pet is known to exist
  // before its needs are read. Code 0 also means that account and house are set, which the payment
  // below relies on.
  int code = !asked.account                                         ? 1
             : !isKnown                                             ? 2
             : !asked.pet                                           ? 3
             : !asked.isReady() || !asked.pet->needs.contains(prop) ? 4
                                                                    : 0;
  if (!code) {
    // A reference into the house, so that the decrement is kept; operator[] adds an entry of 0 for
    // a prop the player never had. A prop in stock is used up first. Without one, the price is
    // paid and the prop is spent at once, so the count stays 0. Number 1 costs gold and fails with
    // 6, the others cost diamonds and fail with 5.
    int& owned = asked.house->props[prop];
    if (owned > 0)
      --owned;
    else if (!world.pay(*asked.account, isCheap ? 0 : terms::PET_PROP_DIAMONDS,
                        isCheap ? terms::PET_PROP_GOLD : 0))
      code = isCheap ? 6 : 5;
  }
  if (code) return element("r", elements({{"message", code}, {"userPetId", request["e"]}}));
  Pet& pet = *asked.pet;
  // Must be read before removeOne, which makes a full list shorter. Only a list that was full
  // restarts needsSince and sends a requirementtime.
  const bool hadAllNeeds = pet.needs.size() == terms::MAX_NEEDS;
  pet.needs.removeOne(prop);
  // Number 1 gives 1 health and the others give 2, but not beyond FULL_HEALTH. Growth rises by 1
  // either way.
  pet.health = std::min(terms::FULL_HEALTH, pet.health + (isCheap ? 1 : 2));
  pet.growth += 1;
  if (hadAllNeeds) pet.needsSince = Pet::now();
  // The balances and the count of props are read after the payment. Building this answer also
  // changes state: countDeed records the deed, and tutorialGoesOn moves a player at step 3_1 on to
  // 4_1. That is why refusals return earlier.
  return element("r", elements({{"message", 0},
                                {"userPetId", pet.id},
                                {"health", pet.health},
                                {"grow", pet.growth},
                                {"requirementInfo", pet.needs.join(',')},
                                {"requirementtime", hadAllNeeds ? Pet::written(pet.needsSince) : ""},
                                {"iPetPropInfo", QString("%1_%2").arg(prop).arg(asked.house->props[prop])},
                                {"iMoney", asked.diamonds()},
                                {"iSilver", asked.gold()},
                                {"completeNewTask", countDeed(world, *asked.account, Deed::CareForPet)}}) +
                          asked.tutorialGoesOn("3_1", "4_1"));
}

// The first sleep is free and the later ones cost SLEEP_PRICE, as long as house->sleeps is above
// 0. home() sets that count back to 0 when it sees a new day.
WebAnswer sleep(World& world, const WebRequest& request) {
  const auto asked = PetCase::signedIn(world, request);
  int code = asked.code();
  if (!code) {
    int& sleeps = asked.house->sleeps;
    // Whether the pet is ready is tested before world.pay, so a pet that cannot sleep now costs
    // nothing.
    code = !asked.isReady() ? 4 : !world.pay(*asked.account, sleeps > 0 ? terms::SLEEP_PRICE : 0, 0) ? 3 : 0;
    if (!code) {
      ++sleeps;
      asked.pet->begin(Pet::Sleeping, terms::PET_SLEEP_TIME);
    }
  }
  return element("r",
                 elements({{"userpetid", request["c"]}, {"iMoney", asked.diamonds()}, {"message", code}}));
}

WebAnswer wake(World& world, const WebRequest& request) {
  Pet* const pet = PetCase::byUid(world, request).pet;
  // Only the state is tested, not the time left, so this also ends a sleep that has time to run.
  if (!pet || pet->state != Pet::Sleeping) return element("r", elements({{"userPetId", ""}}));
  pet->rest();
  return element("r", elements({{"userPetId", pet->id}, {"health", pet->health}}));
}

// Nobody goes out with a dead pet.
WebAnswer health(World& world, const WebRequest& request) {
  const auto asked = PetCase::byUid(world, request);
  if (!asked.pet) return element("r", elements({{"userPetId", ""}}));
  // putDown() changes who is carried, so it must run only for a dead pet; the && sees to that.
  // takeOff is 1 only if the pet was being carried until now.
  const bool isPutDown = asked.pet->isDead() && asked.putDown();
  return element(
      "r",
      elements({{"userPetId", asked.pet->id}, {"health", asked.pet->health}, {"takeOff", int(isPutDown)}}));
}

// The elixir works at once. The medicine takes its time, and the pet loses half of its growth.
WebAnswer revive(World& world, const WebRequest& request) {
  const auto asked = PetCase::signedIn(world, request);
  // Only "0" means the elixir; any other value is taken as the medicine.
  const bool isElixir = request["d"] == "0";
  int code = asked.code();
  // One of the two prices is 0, so a single call of world.pay serves both remedies. When it fails,
  // 4 stands for too few diamonds and 5 for too little gold.
  const int diamonds = isElixir ? terms::GAOJI_YAO_PRICE : 0, gold = isElixir ? 0 : terms::PUTONG_YAO_PRICE;
  if (!code) {
    // Death is tested before the payment, so nobody pays for a pet that is alive.
    code = !asked.pet->isDead() ? 3 : world.pay(*asked.account, diamonds, gold) ? 0 : isElixir ? 4 : 5;
  }
  if (!code) {
    if (isElixir) {
      asked.pet->revive();
    } else {
      // The growth is halved when the medicine is given, not when the wait ends, and rounds down:
      // 7 becomes 3. completeRevival() later takes nothing more.
      asked.pet->growth /= 2;
      asked.pet->begin(Pet::Reviving, terms::PET_FU_HUO_TIME);
    }
  }
  return element("r", elements({{"message", code},
                                {"userpetid", request["c"]},
                                {"fuhuoType", request["d"]},
                                {"status", asked.pet ? int(asked.pet->state) : 0},
                                {"iSilver", asked.gold()},
                                {"iMoney", asked.diamonds()}}));
}

// The second half of a revival by medicine: it takes a pet that revive() put into the Reviving
// state and whose time is up. 3 means another state, 4 that time is left. The pet's id is in field
// b, as in the other requests that use byUid.
WebAnswer completeRevival(World& world, const WebRequest& request) {
  const auto asked = PetCase::byUid(world, request);
  int code = asked.code();
  if (!code) code = asked.pet->state != Pet::Reviving ? 3 : asked.pet->secondsLeft() ? 4 : 0;
  if (!code) asked.pet->revive();
  return element("r", elements({{"message", code},
                                {"userpetid", request["b"]},
                                {"grow", asked.pet ? asked.pet->growth : 0}}));
}

// The four ways to end a wait differ in the names of the answer and in what their codes mean; during the
// tutorial two of them are free.
struct SpeedUp {
  // The state that the pet has to be in; in any other state speedUp() answers 3.
  Pet::State state;
  const char *root, *pet, *diamonds;
  // Sent when the diamonds do not suffice and when the wait has already ended. Hatching and
  // adventures use 4 and 5 for these, evolution and revival use 5 and 4.
  int shortage, over;  // codes
  // The tutorial step at which this wait costs nothing: 2_2 for hatching and 4_2 for an adventure.
  QString freeStep = {};
};

WebAnswer speedUp(World& world, const WebRequest& request, const SpeedUp& kind) {
  const auto asked = PetCase::signedIn(world, request);
  int code = asked.code();
  if (!code) {
    // Rounds up to whole minutes, so each minute begun is paid: 60 seconds make 1, 61 make 2. The
    // result is 0 only when no time is left, and that is what the test for kind.over uses.
    const int minutes = (asked.pet->secondsLeft() + 59) / 60;
    const bool isFree = asked.house->guiding == kind.freeStep;
    // The payment comes last, so a wrong state or a finished wait costs nothing.
    code = asked.pet->state != kind.state                                                ? 3
           : !minutes                                                                    ? kind.over
           : !world.pay(*asked.account, isFree ? 0 : minutes * terms::SPEED_UP_PRICE, 0) ? kind.shortage
                                                                                         : 0;
  }
  // Only the end of the wait moves; the state stays as it is. The request that completes the wait,
  // such as completeHatching() or completeRevival(), still has to follow and now finds no time
  // left.
  if (!code) asked.pet->until = Pet::now();
  return element(kind.root,
                 elements({{"message", code}, {kind.pet, request["c"]}, {kind.diamonds, asked.diamonds()}}));
}

WebAnswer speedUpHatching(World& world, const WebRequest& request) {
  return speedUp(world, request, {Pet::Hatching, "root", "userPetId", "money", 4, 5, "2_2"});
}
WebAnswer speedUpAdventure(World& world, const WebRequest& request) {
  return speedUp(world, request, {Pet::Adventuring, "root", "userPetId", "money", 4, 5, "4_2"});
}
WebAnswer speedUpEvolution(World& world, const WebRequest& request) {
  return speedUp(world, request, {Pet::Evolving, "r", "userpetid", "iMoney", 5, 4});
}
WebAnswer speedUpRevival(World& world, const WebRequest& request) {
  return speedUp(world, request, {Pet::Reviving, "r", "userpetid", "iMoney", 5, 4});
}

const WebAnswers kAnswers{{"/web/MirbKillGame/RefreshUserPetRequirement.do", needs},
                          {"/web/MirbKillGame/UserBuyPetProp.do", useProp},
                          {"/web/MirbKillGame/UserPetSleep.do", sleep},
                          {"/web/MirbKillGame/UserPetWakeUp.do", wake},
                          {"/web/MirbKillGame/RefreshUserPetHealth.do", health},
                          {"/web/MirbKillGame/UserPetFuhuo.do", revive},
                          {"/web/MirbKillGame/UserPetFuhuoComplete.do", completeRevival},
                          {"/web/MirbKillGame/UserSpeedUpHatchPet.do", speedUpHatching},
                          {"/web/MirbKillGame/UserSpeedUpPetRisk.do", speedUpAdventure},
                          {"/web/MirbKillGame/UserPetJinhuaSpeedUp.do", speedUpEvolution},
                          {"/web/MirbKillGame/UserPetFuhuoSpeedUp.do", speedUpRevival}};

}  // namespace
