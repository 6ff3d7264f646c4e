// The pets' home: what stands there, its nests, and the tutorial that shows newcomers around.
#include "server/PetCase.h"

namespace {

// Writes the counts as id_count, in the order of the ids, and leaves out those of 0, such as eggs
// that are all hatched. {3: 2, 5: 0, 7: 1} becomes "3_2,7_1".
QString counted(const QMap<int, int>& counts) {
  QStringList items;
  for (const auto& [id, count] : counts.asKeyValueRange())
    if (count > 0) items << QString("%1_%2").arg(id).arg(count);
  return items.join(',');
}

WebAnswer home(World& world, const WebRequest& request) {
  const auto asked = PetCase::signedIn(world, request);
  if (!asked.account) return element("r", elements({{"message", 1}}));
  PetHouse& house = *asked.house;
  // The first visit on another day makes the next sleep free again. sleep() only looks at the
  // count and not at the day, so it relies on this reset.
  if (house.sleepDay != world.today()) {
    house.sleepDay = world.today();
    house.sleeps = 0;
  }
  const QString now = Pet::written(Pet::now());
  // petEggCount adds up the eggs of all kinds, so 2 of one and 1 of another make 3. The comma in
  // front of the atlas gives the first item a separator before it like the others, as in
  // ",3_2,7_1".
  QString answer = elements({{"message", 0},
                             {"charm", asked.account->charm},
                             {"petEggCount", std::accumulate(house.eggs.begin(), house.eggs.end(), 0)},
                             {"gridcount", house.nests},
                             {"mudroomgridcount", house.grids},
                             {"atlas", ',' + counted(house.atlas)},
                             {"freesleepcount", house.sleeps},
                             {"lastfreesleeptime", now},
                             {"guiding", house.guiding},
                             {"guidedid", 0},
                             {"systemdatetime", now}});
  // One element for each pet in the nests; fostered pets are listed by fostered() instead. An idle
  // pet waits for nothing, so its statusendtime is empty.
  for (const Pet& pet : house.pets)
    answer += element("inestpetinfo",
                      elements({{"userpetid", pet.id},
                                {"petid", pet.species},
                                {"form", 1},
                                {"status", int(pet.state)},
                                {"statusendtime", pet.state == Pet::Idle ? "" : Pet::written(pet.until)},
                                {"nickname", pet.name},
                                {"birthday", pet.birthday},
                                {"level", petSpecies().number(pet.species, "level")},
                                {"grow", pet.growth},
                                {"health", pet.health},
                                {"healthtime", Pet::written(pet.healthSince)},
                                {"takeflag", int(pet.isCarried)},
                                {"forcetakeflag", int(pet.isCarriedForDiamonds)},
                                {"requirement", pet.needs.join(',')},
                                {"requirementtime", Pet::written(pet.needsSince)},
                                {"riskmapid", pet.map},
                                {"color", pet.colour},
                                {"changecolor", pet.boughtColour}}));
  // Takes apart the key that useProp() builds: "2_1" is type 2, number 1. Unlike counted(), this
  // also sends props with a count of 0.
  for (const auto& [prop, count] : house.props.asKeyValueRange())
    answer += element(
        "ipetprop",
        elements({{"type", prop.section('_', 0, 0)}, {"number", prop.section('_', 1)}, {"count", count}}));
  return element("r", answer);
}

WebAnswer eggs(World& world, const WebRequest& request) {
  const auto asked = PetCase::signedIn(world, request);
  if (!asked.account) return element("root", elements({{"message", asked.trouble()}}));
  return element("root", elements({{"message", ""},
                                   {"peteggInfo", counted(asked.house->eggs)},
                                   {"charm", asked.account->charm}}));
}

WebAnswer openNest(World& world, const WebRequest& request) {
  // The index is the number of nests already open: with 1 open, the second costs gold, and with 2
  // open, the third costs diamonds. At most one of the two prices is above 0 at each index.
  constexpr int kGold[] = {0, terms::PET_OPEN_NEST_2, 0, 0, 0},
                kDiamonds[] = {0, 0, terms::PET_OPEN_NEST_3, terms::PET_OPEN_NEST_4,
                               terms::PET_OPEN_NEST_5};  // by the nests that are open
  const auto asked = PetCase::signedIn(world, request);
  if (!asked.account) return element("r", elements({{"message", asked.code()}}));
  // A reference, so that the increment below reaches the house.
  int& nests = asked.house->nests;
  // The limit is tested before the prices are read, which also keeps the index within the arrays;
  // NEST_COUNT must therefore not exceed their 5 entries. After a failed payment the diamond price
  // tells what was short: 3 for diamonds, 4 for gold.
  const int code = nests >= terms::NEST_COUNT                                  ? 2
                   : world.pay(*asked.account, kDiamonds[nests], kGold[nests]) ? 0
                   : kDiamonds[nests]                                          ? 3
                                                                               : 4;
  if (!code) ++nests;
  return element("r", elements({{"message", code}, {"iMoney", asked.diamonds()}, {"iSilver", asked.gold()}}));
}

// 5 is the last step of the tutorial, 6 to 8 are screens that the player has now seen.
WebAnswer completeGuide(World& world, const WebRequest& request) {
  const auto asked = PetCase::byUid(world, request);
  if (!asked.account) return element("root", elements({{"message", asked.trouble()}}));
  // A reference, so the assignments below change the house. The text holds either a step with an
  // underscore, such as 5_1, or a list of screens still to be seen.
  QString& guiding = asked.house->guiding;
  // Only the last step can be completed here. At an earlier step, such as 2_1, neither branch
  // applies and the tutorial stays where it is; those steps advance through tutorialGoesOn().
  if (guiding == "5_1" && request["b"] == "5") {
    guiding = "6,7,8";
  } else if (!guiding.contains('_')) {
    // Strikes the seen screen off the list: "6,7,8" with 7 becomes "6,8". Once the last one is
    // gone, "0" is stored, and further requests leave it at "0".
    QStringList left = guiding.split(',');
    left.removeAll(request["b"]);
    guiding = left.isEmpty() ? "0" : left.join(',');
  }
  // The answer carries the current value even if nothing changed, so a repeated request does no
  // harm.
  return element("root", elements({{"nextGuiding", guiding}}));
}

const WebAnswers kAnswers{{"/web/MirbKillGame/GetLobbyPetInfo.do", home},
                          {"/web/MirbKillGame/GetUserAllPetEggInfo.do", eggs},
                          {"/web/MirbKillGame/UserOpenPetNest.do", openNest},
                          {"/web/MirbKillGame/UserCompletePetGuide.do", completeGuide}};

}  // namespace
