/*
 * Keeps the player's pets, props and eggs and passes changes on to the lobby pane. A pet comes in
 * through insertLobbyPetInfo(), which finds it a nest, and then moves between startState() and
 * startIdle(), which set status, needs and countdowns together. The lookups hand out pointers into
 * the list: adding a pet leaves them valid, deleting one may not. So they must not be kept across
 * a request; keep the userpetid and look it up again.
 */
#include "gamepet/LobbyPets.h"

#include "rules/event/Events.h"
#include "rules/util/PetInfoConstant.h"
#include "terms/Terms.h"
#include "widgets/PublicCommonUICollection.h"

namespace gamepet {

void LobbyPets::clickPetLobbyNestCell() {
  const Pet* const pet = shownPet();
  lobby_.showPetLobbyRole(showCellIndex, pet ? pet->userpetid : 0);
  if (pet) offerNeeds(*pet);
}

void LobbyPets::offerNeeds(const Pet& pet) {
  for (const PetProp* prop : PetPropConstant::ofNeeds(pet.requirement))
    lobby_.right.updatePropCellX(prop->type, prop->number);
}

UserPetInfoEntity* LobbyPets::getOneLobbyPetInfoByUserpetid(int userpetid) {
  const auto pet = std::ranges::find(all, userpetid, &Pet::userpetid);
  return pet == all.end() ? nullptr : &*pet;
}

UserPetInfoEntity* LobbyPets::shownPet() {
  const auto pet = std::ranges::find(all, showCellIndex, &Pet::nestIndex);
  return pet == all.end() ? nullptr : &*pet;
}

UserPetInfoEntity* LobbyPets::wantedPet() {
  Pet* const pet = shownPet();
  if (!pet) PublicCommonUICollection::showMessage("There is no pet in this nest.");
  return pet;
}

UserPetInfoEntity* LobbyPets::carried() {
  const auto pet = std::ranges::find(all, true, &Pet::takeflag);
  return pet == all.end() ? nullptr : &*pet;
}

void LobbyPets::carry(Pet* pet, bool isForced) {
  // Clearing every pet first leaves at most one carried, and none when pet is null.
  for (Pet& other : all) other.takeflag = other.forcetakeflag = false;
  if (pet) {
    pet->takeflag = true;
    pet->forcetakeflag = isForced;
  }
  raise(PetTakeFlagChangeEvent({.petInfo = petInfo()}));
}

QString LobbyPets::petInfo() {
  const Pet* const pet = carried();
  // Species 12 in color 3 gives Pet_12_3; the bare Pet_ stands for a player without a pet.
  return pet ? QString("Pet_%1_%2").arg(pet->petid).arg(pet->color) : "Pet_";
}

// Into the first nest that is free. Without one it waits in the list for the next load.
void LobbyPets::insertLobbyPetInfo(const Pet& now) {
  if (!isLoaded) return;  // it comes with the others
  Pet* pet = getOneLobbyPetInfoByUserpetid(now.userpetid);
  // Copied before the new data overwrites it: the old nest has to be put back, and the old state
  // decides below whether the status is shown anew.
  const Pet before = pet ? *pet : Pet();
  if (!pet) pet = &all.emplace_back();
  *pet = now;
  pet->nestIndex = before.nestIndex;
  // Only a pet without a nest looks for one, and it takes the lowest free number: with 1 and 3
  // taken it gets 2.
  for (int nest = 1; !pet->nestIndex && nest <= terms::NEST_COUNT; ++nest)
    if (std::ranges::find(all, nest, &Pet::nestIndex) == all.end()) pet->nestIndex = nest;
  showPet(*pet);
  const bool goesOn = before.nestIndex && before.status == now.status && before.isDead() == now.isDead() &&
                      before.petid == now.petid && before.color == now.color;
  if (!goesOn) showStatus(*pet);  // else nothing disturbs it
}

void LobbyPets::deleteLobbyPetInfo(int userpetid) {
  std::erase_if(all, [userpetid](const Pet& pet) { return pet.userpetid == userpetid; });
  lobby_.deleteLobbyPetInfo(userpetid);
}

void LobbyPets::countEggs(int change) {
  int& count = lobbyInfo.petEggCount;
  // Below 0 the count is unknown, and adding to it would make up a number. With a known count, a
  // change of 0 just shows it.
  if (count < 0) return;
  count = std::max(0, count + change);
  lobby_.left.setPetEggCountInShopBtnFun(count);
}

void LobbyPets::countProp(const PetProp& prop, int count) {
  props[prop.id] = count;
  lobby_.right.setPropCellCount(prop.type, prop.number, count);
}

void LobbyPets::addRewards(const QString& rewardsInfo) {
  for (const QString& item : rewardsInfo.split(',', Qt::SkipEmptyParts)) {
    // An item counts only if its first part is 6 and its second a known prop id, and it adds one
    // piece: 6_12,6_12 adds two of a known prop 12.
    const PetProp* const prop = PetPropConstant::getPropInfoByPropId(item.section('_', 1, 1).toInt());
    if (item.section('_', 0, 0) == "6" && prop) countProp(*prop, props[prop->id] + 1);
  }
}

void LobbyPets::showPet(const Pet& pet) {
  if (!pet.nestIndex) return;
  lobby_.setPetLobbyNestUserpetid(pet);
  lobby_.setHealthBar(pet.userpetid, pet.health);
  showGrow(pet);
  showNeeds(pet);
}

void LobbyPets::showGrow(const Pet& pet) {
  lobby_.setUpBar(pet.userpetid, pet.grow, PetInfoConstant::getPetInfoByPetId(pet.petid).upgrow.value_or(0));
}

void LobbyPets::showNeeds(const Pet& pet) {
  const bool isAsking = pet.status == PET_STATUS_DENG_DAI && !pet.isDead();
  lobby_.setRequestBtnUI(pet.userpetid, isAsking ? pet.requirement : QString());
}

void LobbyPets::showStatus(const Pet& pet) { lobby_.setPetStatus(pet.userpetid, pet.status); }

void LobbyPets::startState(Pet& pet, PetStatus status) {
  const int length = Constant::getLobbyPetStatusTime(status);
  pet.status = status;
  showNeeds(pet);
  if (status == PET_STATUS_JIN_HUA) lobby_.playClickMC(pet.userpetid, status);
  showStatus(pet);
  lobby_.setCountdown(pet.userpetid, length, length);
}

void LobbyPets::startIdle(Pet& pet, int health) {
  // The ended state is kept for playClickMC() below. The status has to change before showNeeds(),
  // which shows needs only for a living pet that waits.
  const int over = std::exchange(pet.status, PET_STATUS_DENG_DAI);
  pet.health = health;
  lobby_.setHealthBar(pet.userpetid, health);
  lobby_.setRefreshHealthCountdownTimer(pet.userpetid, terms::HEALTH_TIME_DIFF);
  showNeeds(pet);
  awaitRequirement(pet);
  if (over != PET_STATUS_DENG_DAI) lobby_.playClickMC(pet.userpetid, over);
  showStatus(pet);
}

// Whoever has three needs waits until one is met.
void LobbyPets::awaitRequirement(const Pet& pet, int seconds) {
  const auto needs = pet.requirement.split(',', Qt::SkipEmptyParts);
  if (needs.size() < terms::MAX_NEEDS) lobby_.setRefreshRequireCountdownTimer(pet.userpetid, seconds);
}

}  // namespace gamepet
