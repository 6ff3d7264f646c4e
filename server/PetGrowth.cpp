// How pets grow, from a bought egg to the last form of their kind.
#include "server/Achievements.h"
#include "server/Chance.h"
#include "server/PetCase.h"

namespace {

// The position matters: achievedBy() adds it to Merit::SpecialPet, so species 9 belongs to that
// value itself and 57 to the value 5 higher. A changed order would credit the wrong achievements.
constexpr int kSpecial[] = {9, 18, 27, 36, 45, 57};  // species that are achievements by themselves

// What a pet becomes: one of the forms that grow from this one.
int nextForm(int father) {
  // The probabilities are taken off the roll one by one until it falls below 0. With rows of 70
  // and 30, a roll of 69 gives -1 and picks the first; 85 leaves 15, then -15, and picks the
  // second. If the rows add up to too little, the last one is taken. Without rows the result is 0,
  // which callers read as the end of the line.
  int left = chance(100), next = 0;
  for (const QStringList& row : petSpecies().with("fatherid", {QString::number(father)})) {
    next = row[0].toInt();
    if ((left -= petSpecies().value(row, "appearprobability").toInt()) < 0) break;
  }
  return next;
}

WebAnswer buyEgg(World& world, const WebRequest& request) {
  const auto asked = PetCase::signedIn(world, request);
  const int egg = request["c"].toInt();
  const auto refuse = [](const char* why) {
    return element("root", elements({{"message", why}, {"buyRes", 0}}));
  };
  if (!asked.account) return refuse(PetCase::kBusy);
  if (!petSpecies().number(egg, "showinshop")) return refuse("This egg is not for sale.");
  // world.buy returns the reason for a refusal, and an empty text once the egg is paid for.
  if (const char* const shortage = world.buy(*asked.account, petSpecies(), egg); *shortage)
    return refuse(shortage);
  // eggs holds what can still be hatched, and hatch() takes from it. atlas also counts the egg but
  // is not reduced there, so it keeps what the player has once had.
  ++asked.house->eggs[egg];
  ++asked.house->atlas[egg];
  return element("root", elements({{"message", ""},
                                   {"petid", egg},
                                   {"money", asked.diamonds()},
                                   {"silver", asked.gold()},
                                   {"buyRes", 1}}) +
                             asked.tutorialGoesOn("1_1", "2_1"));
}

// For the answer, after there is a new pet or another form.
QString achievedBy(World& world, const PetCase& asked) {
  const PetHouse& house = *asked.house;
  int kinds = 0, rarities = 0;
  // The keys of the atlas are distinct species, so a second pet of the same kind does not raise
  // kinds or rarities.
  for (const int species : house.atlas.keys()) {
    if (!petSpecies().number(species, "level")) continue;  // an egg
    ++kinds;
    rarities += petSpecies().number(species, "starlevel") == 5;
  }
  for (int i = 0; i < int(std::size(kSpecial)); ++i) {
    if (!house.atlas.contains(kSpecial[i])) continue;
    reach(world, *asked.account, Merit(int(Merit::SpecialPet) + i), 1);
    reach(world, *asked.account, Merit::AnySpecialPet, 1);
  }
  // Fostered pets count as well, so sending one to the foster home does not lower the number.
  reach(world, *asked.account, Merit::Pets, int(house.pets.size() + house.fostered.size()));
  reach(world, *asked.account, Merit::PetKinds, kinds);
  reach(world, *asked.account, Merit::RarePetKinds, rarities);
  return newAchievements(world, *asked.account);
}

// With enough charm it is free.
WebAnswer hatch(World& world, const WebRequest& request) {
  const auto asked = PetCase::signedIn(world, request);
  const int egg = request["c"].toInt();
  const auto refuse = [](const char* why) {
    return element("root", elements({{"message", why}, {"res", 0}}));
  };
  if (!asked.account) return refuse(PetCase::kBusy);
  // value() reads without adding an entry for an egg the player never had.
  if (asked.house->eggs.value(egg) < 1) return refuse("You have no such egg.");
  if (!asked.house->hasFreeNest()) return refuse("All your nests are taken.");
  const int charm = petSpecies().number(egg, "hatchcharm");
  // "1" means paying with diamonds in place of having the charm, so the test of charm is skipped.
  const bool isPaid = request["d"] == "1";
  if (!isPaid && asked.lacksCharm(charm)) return refuse("Your charm is too low for this egg.");
  // The price is the charm the egg asks for, divided by HATCHING_CHARM and rounded down; at a rate
  // of 100, for example, a charm of 250 would cost 2. Without "1" the price is 0.
  if (!world.pay(*asked.account, isPaid ? charm / terms::HATCHING_CHARM : 0, 0))
    return refuse(PetCase::kNoDiamonds);
  --asked.house->eggs[egg];
  // The form is drawn now, at the start of hatching, so the answer can already name the species.
  // The pet has to be added before achievedBy() runs, which counts the pets in the house.
  Pet& pet = addPet(world, *asked.house, nextForm(egg));
  pet.begin(Pet::Hatching, terms::PET_FU_HUA_TIME);
  return element("root", elements({{"message", ""},
                                   {"petId", pet.species},
                                   {"userPetId", pet.id},
                                   {"eggPetId", egg},
                                   {"takeOff", 0},
                                   {"res", 1},
                                   {"money", asked.diamonds()},
                                   {"charm", asked.account->charm},
                                   {"completeNewAchievement", achievedBy(world, asked)}}) +
                             asked.tutorialGoesOn("2_1", "2_2"));
}

WebAnswer completeHatching(World& world, const WebRequest& request) {
  const auto asked = PetCase::signedIn(world, request);
  // A pet that exists but is not hatching gets the same answer as one that does not exist.
  const char* const why = !asked.account                                    ? PetCase::kBusy
                          : !asked.pet || asked.pet->state != Pet::Hatching ? PetCase::kNoPet
                          : asked.pet->secondsLeft() > 0                    ? "Time isn't up"
                                                                            : "";
  const QString answer = elements({{"message", why}, {"userPetId", request["c"]}});
  if (*why) return element("root", answer);
  asked.pet->rest();
  // The first need of three prop types, each with number 1, the kind that useProp() sells for
  // gold.
  asked.pet->needs = {"1_1", "2_1", "3_1"};  // what newcomers have for it
  return element(
      "root", answer +
                  elements({{"requirement", asked.pet->needs.join(',')}, {"birthday", asked.pet->birthday}}) +
                  asked.tutorialGoesOn("2_2", "3_1"));
}

WebAnswer evolve(World& world, const WebRequest& request) {
  const auto asked = PetCase::byUid(world, request);
  int code = asked.code();
  if (!code) {
    // The growth at which this form can evolve; reaching it exactly is enough. 0 marks a form that
    // cannot evolve, and it shares code 4 with too little growth.
    const int needed = petSpecies().number(asked.pet->species, "upgrow");
    code = !asked.isReady() ? 3 : !needed || asked.pet->growth < needed ? 4 : 0;
  }
  if (!code) asked.pet->begin(Pet::Evolving, terms::PET_JIN_HUA_TIME);
  return element("r", elements({{"userpetid", request["b"]}, {"message", code}}));
}

WebAnswer completeEvolution(World& world, const WebRequest& request) {
  const auto asked = PetCase::byUid(world, request);
  int code = asked.code();
  if (!code) code = asked.pet->state != Pet::Evolving ? 3 : asked.pet->secondsLeft() ? 4 : 0;
  // Unlike in hatching, the form is drawn at the end of the wait, and only if the earlier checks
  // passed, since asked.pet may be null otherwise. A species with no further form gives code 5.
  const int next = code ? 0 : nextForm(asked.pet->species);
  if (!code && !next) code = 5;
  bool isPutDown = false;
  if (!code) {
    // The species changes first, because the steps below and achievedBy() go by the new form.
    asked.pet->species = next;
    ++asked.house->atlas[next];
    asked.pet->rest();
    // The new form may ask for more charm than the old one. A player who lacks it can no longer
    // carry the pet, and takeOff reports that.
    isPutDown = asked.lacksCharm(petSpecies().number(next, "takecharm")) && asked.putDown();
    if (asked.pet->isCarried) carry(*asked.account, *asked.house, asked.pet);  // it looks different now
    // The drawn form does not matter here, only whether there is one: 0 means that the pet has
    // reached the last form of its line, and it is counted as grown.
    if (!nextForm(next)) count(world, *asked.account, Merit::GrownPets);
  }
  return element("r", elements({{"message", code},
                                {"userpetid", request["b"]},
                                {"petid", asked.pet ? asked.pet->species : 0},
                                {"takeOff", int(isPutDown)},
                                {"completeNewAchievement", code ? "" : achievedBy(world, asked)}}));
}

const WebAnswers kAnswers{{"/web/MirbKillGame/UserBuyPetEggInfo.do", buyEgg},
                          {"/web/MirbKillGame/UserHatchPet.do", hatch},
                          {"/web/MirbKillGame/UserCompleteHatchPet.do", completeHatching},
                          {"/web/MirbKillGame/UserPetJinhua.do", evolve},
                          {"/web/MirbKillGame/UserPetJinhuaComplete.do", completeEvolution}};

}  // namespace
