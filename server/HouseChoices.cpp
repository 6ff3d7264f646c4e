#include "server/HouseChoices.h"

#include "server/Chance.h"

namespace {
constexpr int kPause = 1500;
}

void HouseChoices::begin(const QList<int>& chairs) {
  waiting_ = chairs;
  accused_.clear();
  waiting_.removeIf([&](int chair) { return !villagers_.table.seats[chair].player->isBot; });
  std::shuffle(waiting_.begin(), waiting_.end(), *QRandomGenerator::global());
  wake();
}

void HouseChoices::wake() {
  if (!waiting_.isEmpty() && !next_.isRunning() && !villagers_.table.visitors().isEmpty())
    next_.every(kPause);
}

void HouseChoices::finish() {
  while (!waiting_.isEmpty()) next();
}

void HouseChoices::next() {
  if (!waiting_.isEmpty()) choose(waiting_.takeFirst());
  if (waiting_.isEmpty()) stop();
}

// Nobody troubles his own, and hunters have nothing to find out about whom they know.
void HouseChoices::choose(int chair) {
  if (!villagers_.isAlive(chair)) return;
  const int role = villagers_.roleOf(chair);
  QList<int> others = villagers_.living();
  others.removeIf([&](int other) {
    const bool isFutile = villagers_.roleOf(other) == role || (role == Hunter && night_.isOn());
    return other == chair || (isFutile && villagers_.knowsRole(chair, other));
  });
  if (others.isEmpty()) return;
  if (!night_.isOn()) {
    const int target = suspect(chair, others);
    day_.choose(chair, target);
    return accuse(chair, target);
  }
  const bool isThrifty = RoleInfo::of(role).uses > 0 && chance(2);
  if (!isThrifty) night_.choose(chair, pick(others));
}

// A hunter tells the village whom he has found out. Werewolves pretend to, and now and then somebody else is
// just as sure without a reason: otherwise whoever accuses an innocent one would have to be a werewolf. Each
// suspect has one accuser a day, so that the hunters do not give themselves away together.
void HouseChoices::accuse(int chair, int suspect) {
  const int role = villagers_.roleOf(chair);
  const bool isFound =
      villagers_.knowsRole(chair, suspect) && sideOf(villagers_.roleOf(suspect)) == Werewolves;
  const bool isSure = role == Hunter ? isFound : chance(role == Werewolf ? 8 : 24) == 0;
  if (!isSure || accused_.contains(suspect)) return;
  accused_.append(suspect);
  villagers_.table.toSay.append({chair, {"accuse", suspect}});
}

// A hunter votes for a werewolf that he knows, and many follow the one who leads.
int HouseChoices::suspect(int chair, const QList<int>& others) const {
  for (const int other : others) {
    const bool isKnown = villagers_.roleOf(chair) == Hunter && villagers_.knowsRole(chair, other);
    if (isKnown && sideOf(villagers_.roleOf(other)) != Hunters) return other;
  }
  const int leader = day_.condemned();
  return leader >= 0 && others.contains(leader) && chance(3) ? leader : pick(others);
}
