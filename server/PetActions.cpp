// What players do with their pets, from the first egg to the evening of an old one. Prices are taken here;
// whoever lacks the money, the time or the right state is told so.
#include <QDateTime>
#include <QRandomGenerator>
#include <algorithm>

#include "server/Answers.h"
#include "server/Pets.h"
#include "server/Quests.h"
#include "server/Rows.h"

namespace {

constexpr int kHatching = 1800, kEvolving = 3600, kSleeping = 8 * 3600, kAdventuring = 1800,
              kReviving = 3 * 3600;
constexpr int kFostering = 3 * 3600;  // seconds, all of them
// The medicine is paid in gold, the others of these in diamonds.
constexpr int kMinutePrice = 2, kSleepPrice = 100, kElixirPrice = 220, kMedicinePrice = 2000,
              kColourPrice = 30;
constexpr int kGridPrice = 50, kExtraRewardPrice = 10;
// Rewards and props share kPropsOfEach: reward() packs a kind and a number into one value with it,
// and take() unpacks them again. Colours are numbered through all pens, kShades to each.
constexpr int kPropsOfEach = 11, kPens = 11, kShades = 10, kMaps = 3;
const char* const kBusy = "Try Again Later";
const char* const kNoPet = "No This Pet Records";
const char* const kNoDiamonds = "Diamonds Shortage";

// Eggs and grown forms are rows of the same table, so an egg's id can be looked up like a species
// and can be the father of another row.
const Rows& species() { return Rows::of("petInfo"); }

QString written(qint64 time) { return QDateTime::fromMSecsSinceEpoch(time).toString("yyyy-M-d hh:mm:ss"); }
qint64 now() { return QDateTime::currentMSecsSinceEpoch(); }

// Entries that have fallen to zero stay in the maps and are left out here: two of egg 3 and none
// of egg 5 give "3_2".
template <class Map, class Write>
QString joined(const Map& counts, Write write) {
  QStringList items;
  for (const auto& [key, count] : counts.asKeyValueRange())
    if (count > 0) items << write(key, count);
  return items.join(',');
}

// Whom a request comes from, and which pet it is about. An answer without an account refuses it.
struct Case {
  // The house is set whenever the account is. The pet may be missing though the account is there,
  // when the house has none with the id asked for. It points into the house's list of pets, so it
  // mustn't be used after that list has grown or shrunk.
  Account* account = nullptr;
  PetHouse* house = nullptr;
  Pet* pet = nullptr;

  static Case of(World& world, Account* account, const QString& petId = {}) {
    if (!account) return {};
    PetHouse& house = petsOf(world, *account);
    return {account, &house, house.find(petId.toInt())};
  }
  // With a password the pet's id comes in field c; byUid() reads it from b.
  static Case signedIn(World& world, const WebRequest& request) {
    return of(world, world.signIn(request["a"], request["b"]), request["c"]);
  }
  static Case byUid(World& world, const WebRequest& request) {  // these actions send no password
    // A uid leads to the player, and his nickname to the account. An unknown uid gives an empty
    // Case, which the handlers refuse like a failed sign-in.
    const Player* const player = world.player(request["a"].toInt());
    return of(world, player ? world.accountOfNickname(player->nickname) : nullptr, request["b"]);
  }
  // A dead pet can be in the state Idle too, so health is tested as well.
  bool isIdle() const { return pet && pet->state == Pet::Idle && pet->health > 0; }
};

// Only notes the state and its end in milliseconds. Nothing is set off when the time is up: the
// pet keeps its state until a later request completes it.
void begin(Pet& pet, Pet::State state, int seconds) {
  pet.state = state;
  pet.until = now() + seconds * 1000LL;
}
// Health and needs count from now on, so the time spent waiting isn't held against the pet.
void end(Pet& pet) {
  pet.state = Pet::Idle;
  pet.healthSince = pet.needsSince = now();
}

// The tutorial goes on when the player has done what this step asks for.
QString nextStep(PetHouse& house, const QString& step, const QString& next) {
  if (house.guiding != step) return {};
  house.guiding = next;
  return elements({{"nextGuiding", next}});
}

// Every minute begun is paid in full: 60 seconds cost 2 diamonds, 61 cost 4, and a whole hatching
// of 1800 seconds costs 60.
int speedUpPrice(const Pet& pet) { return (pet.secondsLeft() + 59) / 60 * kMinutePrice; }

// What a pet becomes: one of the forms that grow from this one.
int nextForm(int father) {
  const Rows& table = species();
  const qsizetype fatherColumn = table.columns.indexOf("fatherid"),
                  share = table.columns.indexOf("appearprobability");
  int chance = QRandomGenerator::global()->bounded(100), next = 0;
  for (const QStringList& row : table.rows) {
    if (row[fatherColumn].toInt() != father) continue;
    next = row[0].toInt();
    if ((chance -= row[share].toInt()) < 0) break;
  }
  return next;
}

// The lobby

WebAnswer lobby(World& world, const WebRequest& request) {
  const Case asked = Case::signedIn(world, request);
  if (!asked.account) return element("r", elements({{"message", 1}}));
  PetHouse& house = *asked.house;
  // The day's count of sleeps starts again with the first look into the lobby on a new day. The
  // price in sleep() depends on it.
  if (house.sleepDay != world.today()) {
    house.sleepDay = world.today();
    house.sleeps = 0;
  }
  int eggs = 0;
  for (const int count : house.eggs) eggs += count;
  // The atlas begins with a comma, even when there is nothing in it.
  QString answer = elements(
      {{"message", 0},
       {"charm", asked.account->charm},
       {"petEggCount", eggs},
       {"gridcount", house.nests},
       {"mudroomgridcount", house.grids},
       {"atlas",
        ',' + joined(house.atlas, [](int id, int count) { return QString("%1_%2").arg(id).arg(count); })},
       {"freesleepcount", house.sleeps},
       {"lastfreesleeptime", written(now())},
       {"guiding", house.guiding},
       {"guidedid", 0},
       {"systemdatetime", written(now())}});
  // An idle pet has no end of its state to show, so that field stays empty; the time left in it
  // from its last wait would mislead.
  for (const Pet& pet : house.pets)
    answer +=
        element("inestpetinfo", elements({{"userpetid", pet.id},
                                          {"petid", pet.species},
                                          {"form", 1},
                                          {"status", int(pet.state)},
                                          {"statusendtime", pet.state == Pet::Idle ? "" : written(pet.until)},
                                          {"nickname", pet.name},
                                          {"birthday", pet.birthday},
                                          {"level", species().number(pet.species, "level")},
                                          {"grow", pet.growth},
                                          {"health", pet.health},
                                          {"healthtime", written(pet.healthSince)},
                                          {"takeflag", int(pet.isCarried)},
                                          {"forcetakeflag", int(pet.isCarriedForDiamonds)},
                                          {"requirement", pet.needs.join(',')},
                                          {"requirementtime", written(pet.needsSince)},
                                          {"riskmapid", pet.map},
                                          {"color", pet.colour},
                                          {"changecolor", pet.boughtColour}}));
  // The key holds kind and number, so "2_7" is sent as type 2 and number 7. Unlike in joined(),
  // props of which none are left are listed too.
  for (const auto& [prop, count] : house.props.asKeyValueRange())
    answer += element(
        "ipetprop",
        elements({{"type", prop.section('_', 0, 0)}, {"number", prop.section('_', 1)}, {"count", count}}));
  return element("r", answer);
}

// The price depends on how many nests are open already: the second costs 10000 gold, the third 100
// diamonds, the fourth 200 and the fifth 500.
WebAnswer openNest(World& world, const WebRequest& request) {
  constexpr int kGold[] = {0, 10000, 0, 0, 0},
                kDiamonds[] = {0, 0, 100, 200, 500};  // by the nests that are open
  const Case asked = Case::signedIn(world, request);
  const auto answer = [&](int code) {
    return element("r", elements({{"message", code},
                                  {"iMoney", asked.account ? asked.account->diamonds : 0},
                                  {"iSilver", asked.account ? asked.account->gold : 0}}));
  };
  if (!asked.account) return element("r", elements({{"message", 1}}));
  const int nests = asked.house->nests;
  // Must come before the prices are read: both tables have five entries, so kNests mustn't grow
  // beyond them.
  if (nests >= PetHouse::kNests) return answer(2);
  // The code tells which money was lacking, 3 for diamonds and 4 for gold. As each nest is priced
  // in one of them, the diamond price decides.
  if (!world.pay(*asked.account, kDiamonds[nests], kGold[nests])) return answer(kDiamonds[nests] ? 3 : 4);
  ++asked.house->nests;
  return answer(0);
}

WebAnswer needs(World& world, const WebRequest& request) {
  const Case asked = Case::byUid(world, request);
  if (!asked.pet) return element("r", elements({{"userPetId", ""}}));
  return element("r", elements({{"userPetId", asked.pet->id}, {"requirement", asked.pet->needs.join(',')}}));
}

WebAnswer health(World& world, const WebRequest& request) {
  const Case asked = Case::byUid(world, request);
  if (!asked.pet) return element("r", elements({{"userPetId", ""}}));
  // A dead pet can't go on being carried. It is put down by this very request, and takeOff tells
  // the client so.
  const bool isPutDown = asked.pet->isDead() && asked.pet->isCarried;
  if (isPutDown) carry(*asked.account, *asked.house, nullptr);
  return element(
      "r",
      elements({{"userPetId", asked.pet->id}, {"health", asked.pet->health}, {"takeOff", int(isPutDown)}}));
}

// Sleep

WebAnswer sleep(World& world, const WebRequest& request) {
  const Case asked = Case::signedIn(world, request);
  // Reads the account when called, so the answer after a payment shows the new balance.
  const auto answer = [&](int code) {
    return element("r", elements({{"userpetid", request["c"]},
                                  {"iMoney", asked.account ? QString::number(asked.account->diamonds) : ""},
                                  {"message", code}}));
  };
  if (!asked.account) return answer(1);
  if (!asked.pet) return answer(2);
  if (!asked.isIdle()) return answer(4);
  // The first sleep of the day is free, each later one costs 100 diamonds. Paying is the last
  // test, so a refusal costs nothing.
  if (!world.pay(*asked.account, asked.house->sleeps > 0 ? kSleepPrice : 0, 0)) return answer(3);
  ++asked.house->sleeps;
  begin(*asked.pet, Pet::Sleeping, kSleeping);
  return answer(0);
}

// The time left isn't looked at: a sleeping pet can be woken before its eight hours are over.
WebAnswer wake(World& world, const WebRequest& request) {
  const Case asked = Case::byUid(world, request);
  if (!asked.pet || asked.pet->state != Pet::Sleeping) return element("r", elements({{"userPetId", ""}}));
  end(*asked.pet);
  return element("r", elements({{"userPetId", asked.pet->id}, {"health", asked.pet->health}}));
}

// Eggs

WebAnswer eggs(World& world, const WebRequest& request) {
  const Case asked = Case::signedIn(world, request);
  if (!asked.account) return element("root", elements({{"message", kBusy}}));
  return element(
      "root",
      elements({{"message", ""},
                {"peteggInfo", joined(asked.house->eggs,
                                      [](int id, int count) { return QString("%1_%2").arg(id).arg(count); })},
                {"charm", asked.account->charm}}));
}

WebAnswer buyEgg(World& world, const WebRequest& request) {
  const Case asked = Case::signedIn(world, request);
  const int egg = request["c"].toInt();
  const auto refuse = [](const char* why) {
    return element("root", elements({{"message", why}, {"buyRes", 0}}));
  };
  if (!asked.account) return refuse(kBusy);
  // The id comes from the client, and the table says which species the shop offers. This must be
  // tested before any money is taken.
  if (!species().number(egg, "showinshop")) return refuse("This egg is not for sale.");
  // A price type of 1 means gold, everything else diamonds.
  const bool costsGold = species().number(egg, "pricetype") == 1;
  const int price = species().number(egg, "price");
  if (!world.pay(*asked.account, costsGold ? 0 : price, costsGold ? price : 0))
    return refuse(costsGold ? "Gold Shortage" : kNoDiamonds);
  ++asked.house->eggs[egg];
  // The atlas counts what the player has ever had, so it isn't lowered when the egg hatches.
  ++asked.house->atlas[egg];
  return element("root", elements({{"message", ""},
                                   {"petid", egg},
                                   {"money", asked.account->diamonds},
                                   {"silver", asked.account->gold},
                                   {"buyRes", 1}}) +
                             nextStep(*asked.house, "1_1", "2_1"));
}

// With enough charm it is free. Each third one completes an achievement.
WebAnswer hatch(World& world, const WebRequest& request) {
  // The egg is taken only after all tests and the payment, so a refusal leaves both egg and money
  // alone.
  const Case asked = Case::signedIn(world, request);
  const int egg = request["c"].toInt();
  const auto refuse = [](const char* why) {
    return element("root", elements({{"message", why}, {"res", 0}}));
  };
  if (!asked.account) return refuse(kBusy);
  // value() is used because the index operator would add an empty entry for an egg that the player
  // never had.
  if (asked.house->eggs.value(egg) < 1) return refuse("You have no such egg.");
  if (!asked.house->hasFreeNest()) return refuse("All your nests are taken.");
  const int charm = species().number(egg, "hatchcharm");
  const bool isPaid = request["d"] == "1";
  if (!isPaid && asked.account->charm < charm) return refuse("Your charm is too low for this egg.");
  // Diamonds replace the charm at a fifth of its number, so an egg that needs 500 charm costs 100.
  // Charm is only compared and never spent.
  if (!world.pay(*asked.account, isPaid ? charm / 5 : 0, 0)) return refuse(kNoDiamonds);
  --asked.house->eggs[egg];
  // The egg's own id serves as the father, so what hatches is drawn from the forms that grow from
  // it. Adding a pet can move the others in the list, so from here on only this reference is used.
  Pet& pet = addPet(world, *asked.house, nextForm(egg));
  begin(pet, Pet::Hatching, kHatching);
  return element(
      "root", elements({{"message", ""},
                        {"petId", pet.species},
                        {"userPetId", pet.id},
                        {"eggPetId", egg},
                        {"takeOff", 0},
                        {"res", 1},
                        {"money", asked.account->diamonds},
                        {"charm", asked.account->charm},
                        {"completeNewAchievement", pet.id % 3 ? "" : "142_Collector Lv.1_Collector Lv.1"}}) +
                  // Whoever hatches an egg that he was given needn't buy one.
                  nextStep(*asked.house, asked.house->guiding == "1_1" ? "1_1" : "2_1", "2_2"));
}

WebAnswer completeHatching(World& world, const WebRequest& request) {
  const Case asked = Case::signedIn(world, request);
  const auto refuse = [&](const char* why) {
    return element("root", elements({{"message", why}, {"userPetId", request["c"]}}));
  };
  if (!asked.account) return refuse(kBusy);
  if (!asked.pet || asked.pet->state != Pet::Hatching) return refuse(kNoPet);
  if (asked.pet->secondsLeft() > 0) return refuse("Time isn't up");
  // Must come after the test of the time, since it makes the pet idle and starts the clocks of its
  // health and needs.
  end(*asked.pet);
  // Three needs are a full set, which useProp() recognises by their number.
  asked.pet->needs = {"1_1", "2_1", "3_1"};  // what newcomers have for it
  return element(
      "root",
      elements({{"message", ""}, {"userPetId", asked.pet->id}, {"requirement", asked.pet->needs.join(',')}}) +
          nextStep(*asked.house, "2_2", "3_1"));
}

// Ends a wait at once. The four ways differ in the names of the answer and in what their codes mean; during
// the tutorial two of them are free.
struct SpeedUp {
  // The pet must be in this state, or the answer is code 3.
  Pet::State state;
  const char *root, *pet, *diamonds;
  // Hatching and adventures use 4 for too few diamonds and 5 for a wait that is already over;
  // evolution and revival have them the other way round.
  int shortage, over;  // codes
  // The tutorial step at which this costs nothing.
  QString freeStep = {};
};

WebAnswer speedUp(World& world, const WebRequest& request, const SpeedUp& kind) {
  const Case asked = Case::signedIn(world, request);
  const auto answer = [&](int code) {
    return element(
        kind.root,
        elements({{"message", code},
                  {kind.pet, request["c"]},
                  {kind.diamonds, asked.account ? QString::number(asked.account->diamonds) : ""}}));
  };
  if (!asked.account) return answer(1);
  if (!asked.pet) return answer(2);
  if (asked.pet->state != kind.state) return answer(3);
  // A wait that is over is refused before the payment, so nobody pays for nothing.
  if (!asked.pet->secondsLeft()) return answer(kind.over);
  const bool isFree = asked.house->guiding == kind.freeStep;
  if (!world.pay(*asked.account, isFree ? 0 : speedUpPrice(*asked.pet), 0)) return answer(kind.shortage);
  // Only the time is cut short. The state stays, and the matching request for completion still has
  // to follow, which now finds no seconds left.
  asked.pet->until = now();
  return answer(0);
}

// Free at step 2_2, which hatch() sets and completeHatching() leaves behind.
WebAnswer speedUpHatching(World& world, const WebRequest& request) {
  return speedUp(world, request, {Pet::Hatching, "root", "userPetId", "money", 4, 5, "2_2"});
}
WebAnswer speedUpEvolution(World& world, const WebRequest& request) {
  return speedUp(world, request, {Pet::Evolving, "r", "userpetid", "iMoney", 5, 4});
}
WebAnswer speedUpRevival(World& world, const WebRequest& request) {
  return speedUp(world, request, {Pet::Reviving, "r", "userpetid", "iMoney", 5, 4});
}
// Free at step 4_2, which lasts from startAdventure() to completeAdventure().
WebAnswer speedUpAdventure(World& world, const WebRequest& request) {
  return speedUp(world, request, {Pet::Adventuring, "root", "userPetId", "money", 4, 5, "4_2"});
}

// Evolution

WebAnswer evolve(World& world, const WebRequest& request) {
  const Case asked = Case::byUid(world, request);
  const int needed = asked.pet ? species().number(asked.pet->species, "upgrow") : 0;
  // The order of the tests protects the later ones: growth is read only when a pet is known to be
  // there. A species without a needed growth can't evolve, and growth equal to the need is enough.
  const int code = !asked.account                          ? 1
                   : !asked.pet                            ? 2
                   : !asked.isIdle()                       ? 3
                   : !needed || asked.pet->growth < needed ? 4
                                                           : 0;
  if (!code) begin(*asked.pet, Pet::Evolving, kEvolving);
  return element("r", elements({{"userpetid", request["b"]}, {"message", code}}));
}

WebAnswer completeEvolution(World& world, const WebRequest& request) {
  const Case asked = Case::byUid(world, request);
  // The species is read when the answer is made, so a success already shows the new form.
  const auto answer = [&](int code, bool isPutDown = false) {
    return element("r", elements({{"message", code},
                                  {"userpetid", request["b"]},
                                  {"petid", asked.pet ? asked.pet->species : 0},
                                  {"takeOff", int(isPutDown)},
                                  {"completeNewAchievement", code ? "" : "141_Full Grown_Full Grown"}}));
  };
  if (!asked.account) return answer(1);
  if (!asked.pet) return answer(2);
  if (asked.pet->state != Pet::Evolving) return answer(3);
  if (asked.pet->secondsLeft()) return answer(4);
  // The new form is drawn on completion, not when the evolution begins. Zero means that nothing
  // grows from this species.
  const int next = nextForm(asked.pet->species);
  if (!next) return answer(5);
  asked.pet->species = next;
  ++asked.house->atlas[next];
  end(*asked.pet);
  if (!asked.pet->isCarried) return answer(0);
  // The new form may ask for more charm than the old one did. If the player has less, the pet is
  // put down; otherwise it is carried anew in its new form.
  const bool isPutDown = asked.account->charm < species().number(next, "takecharm");
  carry(*asked.account, *asked.house, isPutDown ? nullptr : asked.pet);
  return answer(0, isPutDown);
}

// Revival

WebAnswer revive(World& world, const WebRequest& request) {
  const Case asked = Case::signedIn(world, request);
  // Any other value than 0 means the medicine.
  const bool isElixir = request["d"] == "0";
  const auto answer = [&](int code) {
    return element("r",
                   elements({{"message", code},
                             {"userpetid", request["c"]},
                             {"fuhuoType", request["d"]},
                             {"status", asked.pet ? int(asked.pet->state) : 0},
                             {"iSilver", asked.account ? QString::number(asked.account->gold) : ""},
                             {"iMoney", asked.account ? QString::number(asked.account->diamonds) : ""}}));
  };
  if (!asked.account) return answer(1);
  if (!asked.pet) return answer(2);
  if (!asked.pet->isDead()) return answer(3);
  // The elixir costs 220 diamonds and works at once. The medicine costs 2000 gold, halves the
  // growth and takes three hours.
  if (!world.pay(*asked.account, isElixir ? kElixirPrice : 0, isElixir ? 0 : kMedicinePrice))
    return answer(isElixir ? 4 : 5);
  asked.pet->needs.clear();
  asked.pet->health = 100;
  if (isElixir) {
    end(*asked.pet);
  } else {
    // Whole numbers, so a growth of 7 becomes 3.
    asked.pet->growth /= 2;
    begin(*asked.pet, Pet::Reviving, kReviving);
  }
  return answer(0);
}

WebAnswer completeRevival(World& world, const WebRequest& request) {
  const Case asked = Case::byUid(world, request);
  // Codes 1 to 3 must be ruled out in this order, as the later tests read the pet.
  const int code = !asked.account                      ? 1
                   : !asked.pet                        ? 2
                   : asked.pet->state != Pet::Reviving ? 3
                   : asked.pet->secondsLeft()          ? 4
                                                       : 0;
  if (!code) end(*asked.pet);
  return element("r", elements({{"message", code},
                                {"userpetid", request["b"]},
                                {"grow", asked.pet ? asked.pet->growth : 0}}));
}

// Adventures

// Gold or a thing for pets; each map has things of its own.
QString reward(int map) {
  QRandomGenerator& chance = *QRandomGenerator::global();
  if (!chance.bounded(3)) return QString("1_%1").arg((chance.bounded(8) + 2) * 50);
  return QString("6_%1").arg((map - 1) * kPropsOfEach + chance.bounded(kPropsOfEach) + 1);
}
// Undoes the numbering of reward(): "6_16" gives 15 / 11 + 1 = 2 and 15 % 11 + 1 = 5, hence prop
// "2_5". An empty reward matches neither kind and gives nothing. The caller must tell the new
// balance.
void take(const Case& asked, const QString& reward) {
  const int value = reward.section('_', 1).toInt();
  if (reward.startsWith("1_")) asked.account->gold += value;
  if (reward.startsWith("6_"))
    ++asked.house
          ->props[QString("%1_%2").arg((value - 1) / kPropsOfEach + 1).arg((value - 1) % kPropsOfEach + 1)];
}

WebAnswer startAdventure(World& world, const WebRequest& request) {
  const Case asked = Case::signedIn(world, request);
  const int map = request["d"].toInt();
  // An empty reason means success. The tutorial is touched only then, because without an account
  // there is no house to ask.
  const auto answer = [&](const char* why) {
    return element(
        "root",
        elements({{"message", why}, {"userPetId", request["c"]}, {"riskid", map}, {"res", int(!*why)}}) +
            (*why ? QString() : nextStep(*asked.house, "4_1", "4_2")));
  };
  if (!asked.account) return answer(kBusy);
  if (!asked.pet) return answer(kNoPet);
  if (!asked.isIdle()) return answer("Your pet cannot leave now.");
  // The map numbers the rewards later on, so only maps that have props of their own are let
  // through.
  if (map < 1 || map > kMaps) return answer("Nobody knows the way there.");
  begin(*asked.pet, Pet::Adventuring, kAdventuring);
  asked.pet->map = map;
  return answer("");
}

WebAnswer completeAdventure(World& world, const WebRequest& request) {
  const Case asked = Case::signedIn(world, request);
  const auto refuse = [&](const char* why) {
    return element("root", elements({{"message", why}, {"userPetId", request["c"]}, {"res", 0}}));
  };
  if (!asked.account) return refuse(kBusy);
  if (!asked.pet || asked.pet->state != Pet::Adventuring) return refuse(kNoPet);
  if (asked.pet->secondsLeft()) return refuse("Your pet is still on its way.");
  // Keeps reward() within the numbers of the three maps, whatever the pet has noted.
  const int map = std::clamp(asked.pet->map, 1, kMaps);
  asked.pet->map = 0;
  asked.pet->state = Pet::Idle;  // adventures tire pets out, so health and needs go on
  // The third reward is for VIPs. For others an empty one keeps its place in the list, so the
  // joined text still has three parts.
  const QStringList rewards{reward(map), reward(map), asked.account->vipLevel > 0 ? reward(map) : ""};
  for (const QString& found : rewards) take(asked, found);
  world.tellBalances(*asked.account);
  // Two more rewards are offered for diamonds. They belong to the house and not to the pet, so the
  // next completed adventure replaces them, bought or not.
  for (QString& extra : asked.house->extraRewards) extra = reward(map);
  // Cleared along with the new offers, or buyReward() would take them for paid and hand out
  // nothing.
  for (bool& hasBought : asked.house->hasBoughtExtra) hasBought = false;
  return element("root", elements({{"message", ""},
                                   {"userPetId", asked.pet->id},
                                   {"rewardsInfo", rewards.join(',')},
                                   {"addRewardsInfo1", asked.house->extraRewards[0]},
                                   {"addRewardsInfo2", asked.house->extraRewards[1]},
                                   {"silverCount", asked.account->gold},
                                   {"res", 1},
                                   {"riskMapId", map}}) +
                             nextStep(*asked.house, "4_2", "5_1"));
}

WebAnswer buyReward(World& world, const WebRequest& request) {
  const Case asked = Case::signedIn(world, request);
  const auto refuse = [](const char* why) {
    return element("root", elements({{"message", why}, {"res", 0}}));
  };
  if (!asked.account) return refuse(kBusy);
  const int choice = request["d"].toInt() - 1;
  // The client counts from 1. The range is tested first, since the choice is an index into the
  // offers.
  if (choice < 0 || choice > 1 || asked.house->extraRewards[choice].isEmpty())
    return refuse("This reward is gone.");
  const QString& bought = asked.house->extraRewards[choice];
  if (!asked.house->hasBoughtExtra[choice]) {  // else the player has not heard of his purchase
    if (!world.pay(*asked.account, kExtraRewardPrice, 0)) return refuse(kNoDiamonds);
    // The offer itself stays in place, so a repeated request gets the same answer without a second
    // payment or a second reward.
    asked.house->hasBoughtExtra[choice] = true;
    take(asked, bought);
    world.tellBalances(*asked.account);
  }
  return element("root", elements({{"message", ""},
                                   {"rewardsInfo", bought},
                                   {"money", asked.account->diamonds},
                                   {"silver", asked.account->gold},
                                   {"res", 1}}));
}

// Props. One helps only a pet that has asked for it.

WebAnswer useProp(World& world, const WebRequest& request) {
  // Fields c and d hold the prop here, so the pet's id comes in e and signedIn() won't do.
  const Case asked = Case::of(world, world.signIn(request["a"], request["b"]), request["e"]);
  const int type = request["c"].toInt(), number = request["d"].toInt();
  const QString prop = QString("%1_%2").arg(type).arg(number);
  const auto refuse = [&](int code) {
    return element("r", elements({{"message", code}, {"userPetId", request["e"]}}));
  };
  if (!asked.account) return refuse(1);
  // Also keeps the client from adding keys of its own making to the house's props.
  if (type < 1 || type > 3 || number < 1 || number > kPropsOfEach) return refuse(2);
  if (!asked.pet) return refuse(3);
  if (!asked.isIdle()) return refuse(4);
  const bool isCheap = number == 1;
  // Adds an entry of zero for a prop that the player never had. One that he owns is used up first;
  // otherwise one is paid for and used at once, and the count stays as it is. Number 1 of each
  // kind costs 100 gold, the others 20 diamonds.
  int& owned = asked.house->props[prop];
  if (owned > 0)
    --owned;
  else if (!world.pay(*asked.account, isCheap ? 0 : 20, isCheap ? 100 : 0))
    return refuse(isCheap ? 6 : 5);
  Pet& pet = *asked.pet;
  // The size must be read before the need is removed. The prop is gone by now, even if the pet
  // didn't ask for it.
  const bool hadAllNeeds = pet.needs.size() == 3, helps = pet.needs.removeOne(prop);
  if (helps) {
    // Health stops at 100, so 99 and a dearer prop give 100. Growth rises by one with either sort.
    pet.health = std::min(100, pet.health + (isCheap ? 1 : 2));
    pet.growth += 1;
    // The clock for new needs starts when the first of a full set is met. Meeting the second or
    // third doesn't put it off again.
    if (hadAllNeeds) pet.needsSince = now();
  }
  // Health and growth stay empty when the prop didn't help, but the deed counts for the player's
  // tasks all the same.
  return element("r", elements({{"message", 0},
                                {"userPetId", pet.id},
                                {"health", helps ? QString::number(pet.health) : ""},
                                {"grow", helps ? QString::number(pet.growth) : ""},
                                {"requirementInfo", pet.needs.join(',')},
                                {"requirementtime", helps && hadAllNeeds ? written(pet.needsSince) : ""},
                                {"iPetPropInfo", QString("%1_%2").arg(prop).arg(owned)},
                                {"iMoney", asked.account->diamonds},
                                {"iSilver", asked.account->gold},
                                {"completeNewTask", countDeed(world, *asked.account, Deed::CareForPet)}}) +
                          nextStep(*asked.house, "3_1", "4_1"));
}

// Colours

WebAnswer buyColour(World& world, const WebRequest& request) {
  const Case asked = Case::signedIn(world, request);
  // The client's pens start at 2, hence the one taken off.
  const int pen = request["d"].toInt() - 1, shade = request["e"].toInt();
  const auto refuse = [&](const char* why) {
    return element("root", elements({{"message", why}, {"userPetId", request["c"]}, {"res", 0}}));
  };
  if (!asked.account) return refuse(kBusy);
  if (!asked.pet) return refuse(kNoPet);
  // The shade must belong to the pen: a d of 4 means pen 3, which has shades 21 to 30, so 25 fits,
  // as 24 / 10 + 1 is 3, and 31 doesn't.
  if (pen < 1 || pen > kPens || (shade - 1) / kShades + 1 != pen) return refuse("There is no such colour.");
  if (!asked.pet->boughtColour) {  // else the player has not heard of his purchase, and pays no second time
    if (!world.pay(*asked.account, kColourPrice, 0)) return refuse(kNoDiamonds);
    // Bought but not yet worn: saveColour() decides that. Until then another request gets this
    // same shade back, even if it names a different one.
    asked.pet->boughtColour = shade;
  }
  return element("root", elements({{"message", ""},
                                   {"userPetId", asked.pet->id},
                                   {"changeColor", asked.pet->boughtColour},
                                   {"money", asked.account->diamonds},
                                   {"res", 1}}));
}

// Without a bought colour it was the answer that got lost: the pet keeps what was decided.
WebAnswer saveColour(World& world, const WebRequest& request) {
  const Case asked = Case::signedIn(world, request);
  const auto refuse = [&](const char* why) {
    return element("root", elements({{"message", why}, {"userPetId", request["c"]}, {"res", 0}}));
  };
  if (!asked.account) return refuse(kBusy);
  if (!asked.pet) return refuse(kNoPet);
  // Any other choice than 1 drops the bought colour, and its price isn't given back.
  if (asked.pet->boughtColour && request["d"] == "1") asked.pet->colour = asked.pet->boughtColour;
  // Cleared either way, since buyColour() takes money only while no purchase is open.
  asked.pet->boughtColour = 0;
  if (asked.pet->isCarried) {
    // Remembered over the call of carry() and put back afterwards, so that a pet carried for
    // diamonds remains one.
    const bool isForced = asked.pet->isCarriedForDiamonds;
    carry(*asked.account, *asked.house, asked.pet);
    asked.pet->isCarriedForDiamonds = isForced;
  }
  return element("root", elements({{"message", ""},
                                   {"userPetId", asked.pet->id},
                                   {"color", asked.pet->colour},
                                   {"figureChange", int(asked.pet->isCarried)},
                                   {"res", 1}}));
}

// Fostering and farewells

WebAnswer fostered(World& world, const WebRequest& request) {
  const Case asked = Case::signedIn(world, request);
  if (!asked.account) return element("r", elements({{"message", kBusy}, {"res", 0}}));
  QString pets;
  // Fostered pets live in a list of their own, apart from those in the nests, and are shown with
  // the seconds left instead of an end time.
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

WebAnswer openGrid(World& world, const WebRequest& request) {
  const Case asked = Case::signedIn(world, request);
  // The payment is itself the last test, so it happens only when there is an account and room for
  // another place.
  const char* const why = !asked.account                              ? kBusy
                          : asked.house->grids >= PetHouse::kGrids    ? "There are no more places."
                          : !world.pay(*asked.account, kGridPrice, 0) ? kNoDiamonds
                                                                      : "";
  if (!*why) ++asked.house->grids;
  return element("r", elements({{"message", why},
                                {"money", asked.account ? QString::number(asked.account->diamonds) : ""},
                                {"res", int(!*why)}}));
}

WebAnswer foster(World& world, const WebRequest& request) {
  const Case asked = Case::signedIn(world, request);
  const char* const why = !asked.account    ? kBusy
                          : !asked.pet      ? kNoPet
                          : !asked.isIdle() ? "Your pet cannot leave now."
                          : int(asked.house->fostered.size()) >= asked.house->grids
                              ? "All places in the foster home are taken."
                              : "";
  bool wasCarried = false;
  if (!*why) {
    // Noted before carry() puts the pet down, because the answer has to report it.
    wasCarried = asked.pet->isCarried;
    if (wasCarried) carry(*asked.account, *asked.house, nullptr);
    // Must come before the copy is made, so that the fostered pet has the new state and time.
    begin(*asked.pet, Pet::Fostered, kFostering);
    asked.house->fostered.push_back(*asked.pet);
    // The pointer's distance from the start of the list gives the place to erase. Afterwards it no
    // longer points to this pet, so the answer takes the id from the request.
    asked.house->pets.erase(asked.house->pets.begin() + (asked.pet - asked.house->pets.data()));
  }
  return element("r", elements({{"message", why},
                                {"changeFigure", int(wasCarried)},
                                {"res", int(!*why)},
                                {"userPetId", request["c"]}}));
}

WebAnswer takeBack(World& world, const WebRequest& request) {
  const Case asked = Case::signedIn(world, request);
  const auto refuse = [&](const char* why) {
    return element("r", elements({{"message", why}, {"res", 0}, {"userPetId", request["c"]}}));
  };
  if (!asked.account) return refuse(kBusy);
  std::vector<Pet>& fostered = asked.house->fostered;
  // Looked up among the fostered ones, since the pet in Case comes from the nests.
  const auto pet = std::ranges::find(fostered, request["c"].toInt(), &Pet::id);
  if (pet == fostered.end()) return refuse(kNoPet);
  if (!asked.house->hasFreeNest()) return refuse("All your nests are taken.");
  // Here only full minutes are paid, unlike in speedUpPrice(): 59 seconds are free, and the whole
  // three hours cost 360 diamonds.
  if (!world.pay(*asked.account, pet->secondsLeft() / 60 * kMinutePrice, 0)) return refuse(kNoDiamonds);
  end(*pet);
  pet->needs.clear();
  // Copied into the nests before it is erased from the foster home, because the iterator is
  // worthless after that.
  asked.house->pets.push_back(*pet);
  fostered.erase(pet);
  return element("r", elements({{"message", ""},
                                {"money", asked.account->diamonds},
                                {"res", 1},
                                {"userPetId", request["c"]},
                                {"changecolor", asked.house->pets.back().boughtColour}}));
}

WebAnswer sell(World& world, const WebRequest& request) {
  constexpr int kPrices[] = {0, 500, 1500, 4500};  // by level
  const Case asked = Case::signedIn(world, request);
  // A pet that is hatching, evolving, reviving or adventuring can't be sold, but a sleeping one
  // can.
  const bool isHome = asked.pet && (asked.pet->state == Pet::Idle || asked.pet->state == Pet::Sleeping);
  const int code = !asked.account ? 1 : !asked.pet ? 2 : !isHome ? 3 : 0;
  bool wasCarried = false;
  if (!code) {
    wasCarried = asked.pet->isCarried;
    if (wasCarried) carry(*asked.account, *asked.house, nullptr);
    // A dead pet may be given away too but brings no gold. The level is held between 0 and 3 to
    // stay within the prices.
    if (!asked.pet->isDead())
      asked.account->gold += kPrices[std::clamp(species().number(asked.pet->species, "level"), 0, 3)];
    world.tellBalances(*asked.account);
    // Comes last, since the price and the carrying are read from the pet that this removes.
    asked.house->pets.erase(asked.house->pets.begin() + (asked.pet - asked.house->pets.data()));
  }
  return element("r", elements({{"message", code},
                                {"iSilver", asked.account ? QString::number(asked.account->gold) : ""},
                                {"userPetId", request["c"]},
                                {"changeFigure", int(wasCarried)}}));
}

// The tutorial: 5 is its last step, 6 to 8 are screens that the player has now seen.
WebAnswer completeGuide(World& world, const WebRequest& request) {
  const Case asked = Case::byUid(world, request);
  if (!asked.account) return element("root", elements({{"message", kBusy}}));
  // A reference, so what is set below is kept in the house.
  QString& guiding = asked.house->guiding;
  // Step 5_1 turns into a list of screens. Each one seen is struck from it, so "6,7,8" becomes
  // "6,8" after 7, and the empty list ends as "0".
  if (guiding == "5_1" && request["b"] == "5") {
    guiding = "6,7,8";
  } else if (!guiding.contains('_')) {
    QStringList left = guiding.split(',');
    left.removeAll(request["b"]);
    guiding = left.isEmpty() ? "0" : left.join(',');
  }
  return element("root", elements({{"nextGuiding", guiding}}));
}

// The four speed-ups have a path each but share one function behind them. The path for buying a
// prop leads to useProp(), which buys and uses it in one go.
const WebAnswers kAnswers{
    {"/web/MirbKillGame/GetLobbyPetInfo.do", lobby},
    {"/web/MirbKillGame/UserOpenPetNest.do", openNest},
    {"/web/MirbKillGame/RefreshUserPetRequirement.do", needs},
    {"/web/MirbKillGame/RefreshUserPetHealth.do", health},
    {"/web/MirbKillGame/UserPetSleep.do", sleep},
    {"/web/MirbKillGame/UserPetWakeUp.do", wake},
    {"/web/MirbKillGame/GetUserAllPetEggInfo.do", eggs},
    {"/web/MirbKillGame/UserBuyPetEggInfo.do", buyEgg},
    {"/web/MirbKillGame/UserHatchPet.do", hatch},
    {"/web/MirbKillGame/UserCompleteHatchPet.do", completeHatching},
    {"/web/MirbKillGame/UserSpeedUpHatchPet.do", speedUpHatching},
    {"/web/MirbKillGame/UserPetJinhuaSpeedUp.do", speedUpEvolution},
    {"/web/MirbKillGame/UserPetFuhuoSpeedUp.do", speedUpRevival},
    {"/web/MirbKillGame/UserSpeedUpPetRisk.do", speedUpAdventure},
    {"/web/MirbKillGame/UserPetJinhua.do", evolve},
    {"/web/MirbKillGame/UserPetJinhuaComplete.do", completeEvolution},
    {"/web/MirbKillGame/UserPetFuhuo.do", revive},
    {"/web/MirbKillGame/UserPetFuhuoComplete.do", completeRevival},
    {"/web/MirbKillGame/UserPetRisk.do", startAdventure},
    {"/web/MirbKillGame/UserCompletePetRisk.do", completeAdventure},
    {"/web/MirbKillGame/UserAddPetRiskReward.do", buyReward},
    {"/web/MirbKillGame/UserBuyPetProp.do", useProp},
    {"/web/MirbKillGame/UserChosePetColor.do", buyColour},
    {"/web/MirbKillGame/UserSavePetColor.do", saveColour},
    {"/web/MirbKillGame/GetAllFreezePetInfo.do", fostered},
    {"/web/MirbKillGame/UserOpenMudroomGrid.do", openGrid},
    {"/web/MirbKillGame/UserReceiveFreezePet.do", takeBack},
    {"/web/MirbKillGame/UserFreezePet.do", foster},
    {"/web/MirbKillGame/UserDeletePet.do", sell},
    {"/web/MirbKillGame/UserCompletePetGuide.do", completeGuide},
};

}  // namespace
