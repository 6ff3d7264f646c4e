// The cards of pets: what others see of a pet that somebody carries, its name, and who goes out with it.
#include "server/Answers.h"
#include "server/Pets.h"
#include "server/Quests.h"
#include "server/Rows.h"

namespace {

// Answers three requests about pets: showing the one a player carries, renaming one, and picking
// one up or putting it down. Each answer is an "r" element whose message is 0 on success and
// otherwise a code for the reason. carriedPet needs no sign-in; the other two sign the player in,
// look the pet up in his own house and change it only after their checks have passed.
constexpr int kLongestName = 10;  // a letter beyond ASCII counts two
constexpr int kCharmForADiamond = 50;

// size() counts UTF-16 units, and those above 127 are counted once more, so "Zoé" is 4 wide.
int widthOf(const QString& name) {
  return int(name.size() + std::ranges::count_if(name, [](QChar letter) { return letter.unicode() > 127; }));
}

// The house's players have pets too, which stand in their figures alone.
WebAnswer carriedPet(World& world, const WebRequest& request) {
  static const QRegularExpression kWorn("\\bPet_(\\d+)_\\d+,");
  const Player* const player = world.player(request["a"].toInt());
  if (!player) return element("r", elements({{"message", 1}}));
  if (const Account* const account = world.accountOfNickname(player->nickname))
    if (const Pet* const pet = petsOf(world, *account).carried())
      return element("r", elements({{"message", 0},
                                    {"userPetId", pet->id},
                                    {"petid", pet->species},
                                    {"nickname", pet->name},
                                    {"birthday", pet->birthday}}));
  // Reached without an account or a carried pet. A figure with "Pet_12_3," gives petid 12; the
  // closing comma is required.
  const QRegularExpressionMatch worn = kWorn.match(player->figure);
  if (!worn.hasMatch()) return element("r", elements({{"message", 2}}));
  // The name and birthday are worked out from the uid, so they stay the same on each request: uid
  // 7 gives Moony, born 2015-8-8. Days end at 28 to fit every month.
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
  const Account* const account = world.signIn(request["a"], request["b"]);
  Pet* const pet = account ? petsOf(world, *account).find(request["c"].toInt()) : nullptr;
  QString name = request["d"];
  // The first reason that fits wins, so pet is read only once it is known not to be null.
  const int refusal = !account                                         ? 1
                      : !pet                                           ? 5
                      : name.isEmpty() || widthOf(name) > kLongestName ? 2
                      : name.contains(' ')                             ? 3
                      : !World::isProperName(name)                     ? 4
                      : pet->state == Pet::Hatching                    ? 6
                      : name == pet->name                              ? 7
                                                                       : 0;
  if (refusal) return element("r", elements({{"message", refusal}}));
  name[0] = name[0].toUpper();
  pet->name = name;
  return element("r", elements({{"message", 0}, {"newName", name}}));
}

WebAnswer changeCarried(World& world, const WebRequest& request) {
  const auto refuse = [](int code) { return element("r", elements({{"message", code}})); };
  Account* const account = world.signIn(request["a"], request["b"]);
  if (!account) return refuse(1);
  PetHouse& house = petsOf(world, *account);
  Pet* const pet = house.find(request["c"].toInt());
  if (!pet) return refuse(2);
  if (pet->state != Pet::Idle) return refuse(3);

  // The same request picks a pet up or puts it down, depending on how it stands now.
  const bool isCarried = !pet->isCarried;
  const int needed = Rows::of("petInfo").number(pet->species, "takecharm");
  const bool isPaid = isCarried && account->charm < needed;
  // With too little charm the player must agree to pay: code 4 goes back unless d is "1".
  if (isPaid && request["d"] != "1") return refuse(4);
  // A pet that needs 120 charm costs 2 diamonds. Paying before carry means a failed payment leaves
  // the house as it was.
  if (isPaid && !world.pay(*account, needed / kCharmForADiamond, 0)) return refuse(5);
  carry(*account, house, isCarried ? pet : nullptr);
  // Putting the pet down clears this mark too, since isPaid is then false.
  pet->isCarriedForDiamonds = isPaid;
  return element(
      "r",
      elements({{"message", 0},
                {"userPetId", pet->id},
                {"iMoney", isPaid ? QString::number(account->diamonds) : QString()},
                {"takeflag", int(isCarried)},
                {"completeNewTask", isCarried ? countDeed(world, *account, Deed::CareForPet) : QString()}}));
}

const WebAnswers kAnswers{{"/web/MirbKillGame/GetPersonalPetInfo.do", carriedPet},
                          {"/web/MirbKillGame/UserChangePetNickname.do", rename},
                          {"/web/MirbKillGame/UserChangeHoldPet.do", changeCarried}};

}  // namespace
