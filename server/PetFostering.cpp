// Pets that leave: to the foster home, from where they come back, or for good.
#include "server/PetCase.h"

namespace {

// The index is the level of the species. Level 0 brings nothing, and sell() clamps the level to 0
// to 3 to stay within the array.
constexpr int kSalePrices[] = {0, terms::PET_CHILD_PRICE, terms::PET_PUBERTY_PRICE,
                               terms::PET_MATURE_PRICE};  // by level

// Lists the whole foster home, so only the account has to exist and no pet is looked for in the
// answer. mudroomgridcount is the number of places opened, petCount the number taken.
WebAnswer fostered(World& world, const WebRequest& request) {
  const auto asked = PetCase::signedIn(world, request);
  if (!asked.account) return element("r", elements({{"message", asked.trouble()}, {"res", 0}}));
  QString pets;
  for (const Pet& pet : asked.house->fostered)
    pets += element("freezepet", elements({{"userpetid", pet.id},
                                           {"petid", pet.species},
                                           {"nickname", pet.name},
                                           {"birthday", pet.birthday},
                                           {"grow", pet.growth},
                                           {"health", pet.health},
                                           {"color", pet.colour},
                                           {"freezeRemainTime", pet.secondsLeft()}}));
  return element("r", elements({{"message", ""},
                                {"res", 1},
                                {"mudroomgridcount", asked.house->grids},
                                {"petCount", int(asked.house->fostered.size())}}) +
                          element("allFreezePetInfo", pets));
}

WebAnswer openPlace(World& world, const WebRequest& request) {
  const auto asked = PetCase::signedIn(world, request);
  // An empty text means success, which is why *why is tested below. The payment is the last
  // condition, so a player who already has FREEZE_TOTAL_COUNT places is not charged.
  const char* const why = !asked.account                                    ? PetCase::kBusy
                          : asked.house->grids >= terms::FREEZE_TOTAL_COUNT ? "There are no more places."
                          : !world.pay(*asked.account, terms::JIYANG_NEST_PRICE, 0) ? PetCase::kNoDiamonds
                                                                                    : "";
  if (!*why) ++asked.house->grids;
  return element("r", elements({{"message", why}, {"money", asked.diamonds()}, {"res", int(!*why)}}));
}

WebAnswer foster(World& world, const WebRequest& request) {
  const auto asked = PetCase::signedIn(world, request);
  // code() comes first and rules out a missing player or pet before the house is read. With 2
  // places open and 2 pets fostered, the third is refused.
  const char* const why = asked.code()       ? asked.trouble()
                          : !asked.isReady() ? "Your pet cannot leave now."
                          : int(asked.house->fostered.size()) >= asked.house->grids
                              ? "All places in the foster home are taken."
                              : "";
  // Has to happen before leave(), since putDown() reads the pet through the pointer that leave()
  // makes stale. The test of *why keeps a refused pet in its player's company.
  const bool wasCarried = !*why && asked.putDown();
  if (!*why) {
    // The state is set before leave() copies the pet, so the copy in the foster home carries it
    // along with its end time.
    asked.pet->begin(Pet::Fostered, terms::FREEZE_PET_CD);
    asked.house->fostered.push_back(asked.leave());
  }
  return element("r", elements({{"message", why},
                                {"changeFigure", int(wasCarried)},
                                {"res", int(!*why)},
                                {"userPetId", request["c"]}}));
}

// Moves a pet from the foster home to the nests. A refusal changes nothing, as the pet is touched
// only after the payment.
WebAnswer takeBack(World& world, const WebRequest& request) {
  const auto asked = PetCase::signedIn(world, request);
  const auto refuse = [&](const char* why) {
    return element("r", elements({{"message", why}, {"res", 0}, {"userPetId", request["c"]}}));
  };
  if (!asked.account) return refuse(PetCase::kBusy);
  std::vector<Pet>& fostered = asked.house->fostered;
  // The search runs through house->fostered itself; asked.pet is not used in this handler.
  const auto pet = std::ranges::find(fostered, request["c"].toInt(), &Pet::id);
  if (pet == fostered.end()) return refuse(PetCase::kNoPet);
  // Tested before the payment, so a player without a free nest keeps the diamonds.
  if (!asked.house->hasFreeNest()) return refuse("All your nests are taken.");
  // Charges for the full minutes left, rounded down: 150 seconds cost 2 times
  // RECEIVE_FREEZE_PRICE, and less than 60 seconds cost nothing. speedUp() rounds up instead.
  if (!world.pay(*asked.account, pet->secondsLeft() / 60 * terms::RECEIVE_FREEZE_PRICE, 0))
    return refuse(PetCase::kNoDiamonds);
  // The pet is reset before it is copied into the nests, so that it arrives without a wait and
  // without old needs. The erase comes last because pet is an iterator into fostered and is
  // invalid afterwards; the answer reads the copy at the back of the nests.
  pet->rest();
  pet->needs.clear();
  asked.house->pets.push_back(*pet);
  fostered.erase(pet);
  return element("r", elements({{"message", ""},
                                {"money", asked.diamonds()},
                                {"res", 1},
                                {"userPetId", request["c"]},
                                {"changecolor", asked.house->pets.back().boughtColour}}));
}

// A dead pet brings nothing.
WebAnswer sell(World& world, const WebRequest& request) {
  const auto asked = PetCase::signedIn(world, request);
  int code = asked.code();
  // Only an idle or sleeping pet can be sold; one that is hatching, evolving, reviving or on an
  // adventure gives code 3.
  if (!code && asked.pet->state != Pet::Idle && asked.pet->state != Pet::Sleeping) code = 3;
  // As in foster(), the pet is put down while asked.pet still points to it.
  const bool wasCarried = !code && asked.putDown();
  if (!code) {
    // From here on only the copy may be read. It supplies the species for the price and tells
    // whether the pet was dead.
    const Pet sold = asked.leave();
    if (!sold.isDead())
      asked.account->gold += kSalePrices[std::clamp(petSpecies().number(sold.species, "level"), 0, 3)];
    // The gold was added to the account directly and not through world.pay, so the new balances
    // are announced here.
    world.tellBalances(*asked.account);
  }
  return element("r", elements({{"message", code},
                                {"iSilver", asked.gold()},
                                {"userPetId", request["c"]},
                                {"changeFigure", int(wasCarried)}}));
}

const WebAnswers kAnswers{{"/web/MirbKillGame/GetAllFreezePetInfo.do", fostered},
                          {"/web/MirbKillGame/UserOpenMudroomGrid.do", openPlace},
                          {"/web/MirbKillGame/UserFreezePet.do", foster},
                          {"/web/MirbKillGame/UserReceiveFreezePet.do", takeBack},
                          {"/web/MirbKillGame/UserDeletePet.do", sell}};

}  // namespace
