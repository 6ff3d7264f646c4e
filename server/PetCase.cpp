/*
 * Finds the player and the pet that a request is about, and does the steps that several handlers
 * share. Both ways of looking up the account end in the constructor, which leaves house and pet
 * null when there is no account. The handlers therefore test the pointers or code() first, because
 * putDown(), leave() and tutorialGoesOn() follow them unchecked.
 */
#include "server/PetCase.h"

PetCase::PetCase(World& world, Account* accountIn, const QString& petId) : account(accountIn) {
  if (!account) return;
  house = &petsOf(world, *account);
  pet = house->find(petId.toInt());
}

PetCase PetCase::signedIn(World& world, const WebRequest& request, const char* petField) {
  return {world, world.signIn(request["a"], request["b"]), request[petField]};
}

PetCase PetCase::byUid(World& world, const WebRequest& request) {
  return {world, world.accountOf(request["a"].toInt()), request["b"]};
}

WebAnswer PetCase::refusal(const WebRequest& request, const char* why) {
  return element("root", elements({{"message", why}, {"userPetId", request["c"]}, {"res", 0}}));
}

bool PetCase::putDown() const {
  if (!pet->isCarried) return false;
  carry(*account, *house, nullptr);
  return true;
}

// The copy is made before erase, which destroys the pet or moves a later one into its place; the
// pointer difference gives its index. Afterwards the member pet no longer points to this pet, so
// callers go on with the returned copy.
Pet PetCase::leave() const {
  const Pet left = *pet;
  house->pets.erase(house->pets.begin() + (pet - house->pets.data()));
  return left;
}

QString PetCase::tutorialGoesOn(const QString& step, const QString& next) const {
  if (house->guiding != step) return {};
  house->guiding = next;
  return elements({{"nextGuiding", next}});
}
