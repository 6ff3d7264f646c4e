// What others see of a pet: its card, its name and its colour, and who goes out with it.
#include <QRegularExpression>

#include "server/PetCase.h"
#include "server/Quests.h"

namespace {

// Shade numbers run on from pen to pen, ten to each: pen 1 has 1 to 10, pen 2 has 11 to 20, and
// pen 11 ends at 110.
constexpr int kPens = 11, kShades = 10;

// A letter beyond ASCII counts two.
int widthOf(const QString& name) {
  // Counts UTF-16 units and adds one more for each above 127, so "Zoë" is 4 wide. A character that
  // takes two units, such as an emoji, counts 4.
  return int(name.size() + std::ranges::count_if(name, [](QChar letter) { return letter.unicode() > 127; }));
}

// The house's players have pets too, which stand in their figures alone.
WebAnswer carriedPet(World& world, const WebRequest& request) {
  // Captures the species and skips the colour. It reads the form that carry() in Pets.cpp writes,
  // closing comma included, so the two must change together.
  static const QRegularExpression kWorn("\\bPet_(\\d+)_\\d+,");
  const Player* const player = world.player(request["a"].toInt());
  if (!player) return element("r", elements({{"message", 1}}));
  // A pet in a house comes first, since its id, name and birthday are real. An account that
  // carries none falls through to the figure, like a player without an account.
  if (const Account* const account = world.accountOf(player->uid))
    if (const Pet* const pet = petsOf(world, *account).carried())
      return element("r", elements({{"message", 0},
                                    {"userPetId", pet->id},
                                    {"petid", pet->species},
                                    {"nickname", pet->name},
                                    {"birthday", pet->birthday}}));
  const QRegularExpressionMatch worn = kWorn.match(player->figure);
  if (!worn.hasMatch()) return element("r", elements({{"message", 2}}));
  // Everything is derived from the uid, so the same player shows the same pet at each request. Uid
  // 1007 gives name 1007 % 5 = 2, "Moony", and the birthday 2015-12-28. Days stop at 28, so the
  // date exists in any month.
  const char* const kNames[] = {"Biscuit", "", "Moony", "Pickle", "Socks"};
  return element(
      "r",
      elements({{"message", 0},
                {"userPetId", player->uid},
                {"petid", worn.captured(1)},
                {"nickname", kNames[player->uid % std::size(kNames)]},
                {"birthday", QString("2015-%1-%2").arg(player->uid % 12 + 1).arg(player->uid % 28 + 1)}}));
}

// Names begin with a capital.
WebAnswer rename(World& world, const WebRequest& request) {
  // Profiles.cpp has a rename of its own; the unnamed namespaces keep the two apart.
  const auto asked = PetCase::signedIn(world, request);
  QString name = request["d"];
  // The first test that holds decides the code. The order matters: the pet's state and name are
  // read after both account and pet are known to exist.
  const int refusal = !asked.account                                             ? 1
                      : !asked.pet                                               ? 5
                      : name.isEmpty() || widthOf(name) > terms::PET_NAME_LENGTH ? 2
                      : name.contains(' ')                                       ? 3
                      : !World::isProperName(name)                               ? 4
                      : asked.pet->state == Pet::Hatching                        ? 6
                      : name == asked.pet->name                                  ? 7
                                                                                 : 0;
  if (refusal) return element("r", elements({{"message", refusal}}));
  // Needs at least one letter, which code 2 has made sure of. The answer returns the name because
  // it may differ from what was typed: "moony" becomes "Moony".
  name[0] = name[0].toUpper();
  asked.pet->name = name;
  return element("r", elements({{"message", 0}, {"newName", name}}));
}

// Picks the pet up or sets it down, whichever it is not doing now. All refusals come before the
// first change to the house.
WebAnswer changeCarried(World& world, const WebRequest& request) {
  const auto asked = PetCase::signedIn(world, request);
  const auto refuse = [](int code) { return element("r", elements({{"message", code}})); };
  if (asked.code()) return refuse(asked.code());
  Pet& pet = *asked.pet;
  if (pet.state != Pet::Idle) return refuse(3);

  const bool isCarried = !pet.isCarried;
  const int needed = petSpecies().number(pet.species, "takecharm");
  // Setting a pet down costs nothing; payment comes up when it is picked up and charm is lacking.
  // Code 4 then asks the player to agree, which the client does by repeating the request with d as
  // 1.
  const bool isPaid = isCarried && asked.lacksCharm(needed);
  if (isPaid && request["d"] != "1") return refuse(4);
  if (isPaid && !world.pay(*asked.account, needed / terms::CARRYING_CHARM, 0)) return refuse(5);
  carry(*asked.account, *asked.house, isCarried ? &pet : nullptr);
  // Must follow carry(), which clears this mark on every pet of the house.
  pet.isCarriedForDiamonds = isPaid;
  return element("r",
                 elements({{"message", 0},
                           {"userPetId", pet.id},
                           {"iMoney", isPaid ? asked.diamonds() : QString()},
                           {"takeflag", int(isCarried)},
                           {"completeNewTask",
                            isCarried ? countDeed(world, *asked.account, Deed::CareForPet) : QString()}}));
}

WebAnswer buyColour(World& world, const WebRequest& request) {
  const auto asked = PetCase::signedIn(world, request);
  // The field d is one above the pen's number. With d = 3 and e = 15 the pen is 2, and (15 - 1) /
  // 10 + 1 = 2 agrees.
  const int pen = request["d"].toInt() - 1, shade = request["e"].toInt();
  if (asked.code()) return PetCase::refusal(request, asked.trouble());
  if (pen < 1 || pen > kPens || (shade - 1) / kShades + 1 != pen)
    return PetCase::refusal(request, "There is no such colour.");
  // Holds the shade between purchase and decision; 0 means that none is waiting. While one waits,
  // the answer names that shade, whatever was asked for this time.
  int& bought = asked.pet->boughtColour;
  if (!bought) {  // else the player has not heard of his purchase, and pays no second time
    if (!world.pay(*asked.account, terms::COLOR_PRICE, 0))
      return PetCase::refusal(request, PetCase::kNoDiamonds);
    bought = shade;
  }
  return element("root", elements({{"message", ""},
                                   {"userPetId", asked.pet->id},
                                   {"changeColor", bought},
                                   {"money", asked.diamonds()},
                                   {"res", 1}}));
}

// Without a bought colour it was the answer that got lost: the pet keeps what was decided.
WebAnswer saveColour(World& world, const WebRequest& request) {
  const auto asked = PetCase::signedIn(world, request);
  if (asked.code()) return PetCase::refusal(request, asked.trouble());
  Pet& pet = *asked.pet;
  // Clears the waiting shade whether the player takes it or not, so a repeated request finds 0 and
  // just reports the present colour.
  const int bought = std::exchange(pet.boughtColour, 0);
  if (bought && request["d"] == "1") pet.colour = bought;
  // The colour is part of the owner's figure too, so carry() has to write it anew. It resets the
  // diamond mark on the way, which is why that is kept and put back.
  if (pet.isCarried) {
    const bool isForced = pet.isCarriedForDiamonds;
    carry(*asked.account, *asked.house, &pet);
    pet.isCarriedForDiamonds = isForced;
  }
  return element("root", elements({{"message", ""},
                                   {"userPetId", pet.id},
                                   {"color", pet.colour},
                                   {"figureChange", int(pet.isCarried)},
                                   {"res", 1}}));
}

const WebAnswers kAnswers{{"/web/MirbKillGame/GetPersonalPetInfo.do", carriedPet},
                          {"/web/MirbKillGame/UserChangePetNickname.do", rename},
                          {"/web/MirbKillGame/UserChangeHoldPet.do", changeCarried},
                          {"/web/MirbKillGame/UserChosePetColor.do", buyColour},
                          {"/web/MirbKillGame/UserSavePetColor.do", saveColour}};

}  // namespace
