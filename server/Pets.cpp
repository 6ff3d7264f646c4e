/*
 * Keeps the house of pets of each account in memory and works out what time has done to them when
 * somebody looks, without a timer. Callers come in through petsOf, which makes and furnishes a
 * house at the first call and then brings its pets up to date. Ids come from one counter for all
 * houses. Carrying a pet is noted twice, in the pet and in its owner's figure, and carry() keeps
 * both in step.
 */
#include "server/Pets.h"

#include <QDateTime>
#include <QRegularExpression>
#include <algorithm>

#include "server/Chance.h"

namespace {

constexpr int kSecond = 1000;
// In milliseconds, as are the times of a pet.
constexpr int kHealthTime = terms::HEALTH_TIME_DIFF * kSecond,
              kNeedTime = terms::REQUIREMENT_TIME_DIFF * kSecond;
constexpr int kSlack = 5 * kSecond;  // devices count whole seconds and may ask a little early

// The cheap things most of the time.
QString newNeed() {
  // Types and numbers start at 1. One draw may settle for number 1 at once; otherwise a second
  // goes over all the numbers.
  const int type = chance(Pet::kPropTypes) + 1;
  return QString("%1_%2").arg(type).arg(chance(2) ? 1 : chance(Pet::kPropsOfEach) + 1);
}

// A std::map leaves its entries where they are when others join, so a PetHouse& stays good while
// new houses are made. The first pet gets id 501.
struct Houses {
  std::map<int, PetHouse> houses;  // by uid
  int lastId = 500;
};

// One row of the table in furnish(). The seconds count from the moment of furnishing and may be
// negative for something already over.
struct FirstPet {
  int species;
  Pet::State state;
  int secondsLeft;
  double growth;
  int health;
  QStringList needs;
};

void furnish(World& world, const Account& account, PetHouse& house) {
  // Each pet goes through addPet, which gives it an id and counts it in the atlas, even if it then
  // moves on to another place.
  const auto move = [&](std::initializer_list<FirstPet> pets, std::vector<Pet>* place = nullptr) {
    for (const FirstPet& first : pets) {
      Pet& pet = addPet(world, house, first.species);
      pet.state = first.state;
      pet.until = Pet::now() + first.secondsLeft * kSecond;
      pet.growth = first.growth;
      pet.health = first.health;
      pet.needs = first.needs;
      if (!place) continue;
      // Copy first, then pop: pet refers to the last element of house.pets, which is the one that
      // pop_back destroys.
      place->push_back(pet);
      house.pets.pop_back();
    }
  };
  if (account.userName == "victor") {
    house.nests = terms::NEST_COUNT;
    house.grids = 7;
    house.eggs = {{46, 1}, {52, 1}};
    house.props = {{"1_1", 3}, {"1_4", 2}, {"2_1", 1}, {"3_5", 4}};
    move({{3, Pet::Idle, 0, 50, 62, {"1_1", "2_4", "3_5"}},
          {11, Pet::Idle, 0, 7, 0, {}},
          {20, Pet::Hatching, 40, 0, 100, {}},
          {30, Pet::Sleeping, 50, 31, 80, {"3_1"}},
          {25, Pet::Adventuring, 30, 50, 95, {"1_2"}}});
    house.pets[0].boughtColour = 65;
    // The last row above, the pet on its adventure.
    house.pets.back().isCarried = house.pets.back().isCarriedForDiamonds = true;
    house.pets.back().map = 1;
    move({{2, Pet::Fostered, 3 * 3600 - 20, 12, 90, {}},
          {31, Pet::Fostered, 5400, 20, 70, {}},
          {47, Pet::Fostered, 50, 3, 55, {}},
          {40, Pet::Fostered, -60, 44, 81, {}}},
         &house.fostered);
    // None of these is among the pets above, so the atlas ends with 9 + 15 = 24 species, one of
    // each.
    for (const int species : {1, 4, 7, 10, 12, 19, 21, 28, 29, 37, 38, 46, 48, 52, 56})
      ++house.atlas[species];
  } else if (account.userName == "lena") {
    house.props = {{"1_1", 2}, {"2_1", 1}, {"3_1", 1}};
    move({{17, Pet::Idle, 0, 50, 74, {"1_1", "3_1"}}});
    house.pets[0].name = "Salsa";
    house.pets[0].isCarried = house.pets[0].isCarriedForDiamonds = true;
  } else if (account.userName == "oskar") {
    move({{29, Pet::Idle, 0, 4, 38, {"1_1", "2_3"}}});
  } else {  // a newcomer is shown around
    // Starts without a pet. takePetGoods moves this step on to "2_1" when an egg arrives as a
    // gift.
    house.guiding = "1_1";
    house.props = {{"1_1", 3}, {"2_1", 2}, {"3_1", 2}};
  }
}

}  // namespace

qint64 Pet::now() { return QDateTime::currentMSecsSinceEpoch(); }

// In the local time of the server, with no leading zero in month and day.
QString Pet::written(qint64 time) {
  return QDateTime::fromMSecsSinceEpoch(time).toString("yyyy-M-d hh:mm:ss");
}

void Pet::begin(State what, int seconds) {
  state = what;
  until = now() + seconds * kSecond;
}

// Starts both clocks afresh, so the time spent on the activity costs neither health nor new needs.
void Pet::rest() {
  state = Idle;
  healthSince = needsSince = now();
}

void Pet::revive() {
  health = terms::FULL_HEALTH;
  needs.clear();
  rest();
}

// Rounds up, so 1500 ms left are 2 seconds and 1 ms is still 1. A time that is past gives 0.
int Pet::secondsLeft() const { return int(std::max<qint64>(0, (until - now() + kSecond - 1) / kSecond)); }

// The pointer leads into the vector and goes stale once a pet is added or removed.
Pet* PetHouse::find(int id) {
  const auto found = std::ranges::find(pets, id, &Pet::id);
  return found == pets.end() ? nullptr : &*found;
}

Pet* PetHouse::carried() {
  const auto found = std::ranges::find(pets, true, &Pet::isCarried);
  return found == pets.end() ? nullptr : &*found;
}

PetHouse& petsOf(World& world, const Account& account) {
  // Builds a house just for a uid not seen before, so furnish() runs once for each account.
  const auto [house, isNew] = world.data<Houses>().houses.try_emplace(account.uid);
  if (isNew) furnish(world, account, house->second);
  for (Pet& pet : house->second.pets) letTimePass(pet);
  return house->second;
}

// Doesn't look for a free nest; hasFreeNest() tells. The reference is good until house.pets next
// changes.
Pet& addPet(World& world, PetHouse& house, int species) {
  Pet pet;
  pet.id = ++world.data<Houses>().lastId;
  pet.species = species;
  pet.birthday = QDate::currentDate().toString("yyyy-MM-dd");
  pet.healthSince = pet.needsSince = Pet::now();
  house.pets.push_back(pet);
  ++house.atlas[species];
  return house.pets.back();
}

void letTimePass(Pet& pet) {
  const bool isAwake = (pet.state == Pet::Idle || pet.state == Pet::Adventuring) && pet.health > 0;
  // The clocks move along with a pet that sleeps, hatches or is dead, so this time is not charged
  // to it later.
  if (!isAwake) {
    pet.healthSince = pet.needsSince = Pet::now();
    return;
  }
  // The clock advances by whole steps and not to the present, so the remainder counts next time.
  // If a step were an hour, 2 h 30 min would cost 2 health and leave 30 min. The slack brings the
  // moment forward but does not shift the rhythm.
  for (; Pet::now() - pet.healthSince >= kHealthTime - kSlack && pet.health > 0;
       pet.healthSince += kHealthTime)
    --pet.health;
  for (; Pet::now() - pet.needsSince >= kNeedTime - kSlack && pet.needs.size() < terms::MAX_NEEDS;
       pet.needsSince += kNeedTime) {
    // Draws until the need is a new one. There are 3 * 11 = 33 different needs, so MAX_NEEDS must
    // not exceed 33, or this would never end.
    QString need = newNeed();
    while (pet.needs.contains(need)) need = newNeed();
    pet.needs << need;
  }
}

// Clears the flags of all pets and the figure first, so at most one pet is carried afterwards.
// Null just clears.
void carry(Account& account, PetHouse& house, Pet* pet) {
  for (Pet& other : house.pets) other.isCarried = other.isCarriedForDiamonds = false;
  static const QRegularExpression kWorn("Pet_\\d+_\\d+,");
  account.figure.remove(kWorn);
  if (!pet) return;
  pet->isCarried = true;
  // The closing comma is needed: kWorn looks for it, and the next item is appended straight after
  // it.
  account.figure += QString("Pet_%1_%2,").arg(pet->species).arg(pet->colour);
}

void takePetGoods(World& world, const Account& account, const QString& item) {
  const QStringList fields = item.split('_');
  // A missing or unreadable count becomes 1. "6_15_2_4_Soap_0_5" adds 5 to the prop "2_4";
  // "7_1_1_1_Devil Ovum_0_1" adds one egg of species 1. Other kinds change nothing here.
  const int count = std::max(1, fields.value(6).toInt());
  PetHouse& house = petsOf(world, account);
  if (fields[0] == "6") house.props[fields.value(2) + '_' + fields.value(3)] += count;
  if (fields[0] == "7") {
    house.eggs[fields.value(1).toInt()] += count;
    house.atlas[fields.value(1).toInt()] += count;
    if (house.guiding == "1_1") house.guiding = "2_1";  // needn't buy one
  }
}
