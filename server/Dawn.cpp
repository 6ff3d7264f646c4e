/*
 * Turns the choices of one night into deaths, rescues and new roles. letDawn() runs the steps in a
 * fixed order: the hunters' inspection, the attacks, the doctors' needles, then the zombies'
 * bites. The attacks are all gathered before the first one strikes, so an attacker who dies at
 * dawn still hits. The steps share the hands and change them: a doctor whose rescue worked in
 * strike() loses his target, and treat() then passes him over.
 */
#include "server/Dawn.h"

namespace {

// The actor is a chair, or -1 for the werewolves, who attack as a pack.
struct Attack {
  int role;
  DeathReason reason;
  int actor, target;
};

class Dawn {
 public:
  Dawn(Villagers& villagers, Fates& fates, NightHands& hands)
      : villagers_(villagers), table_(villagers.table), fates_(fates), hands_(hands) {}

  void inspect();
  QList<Attack> attacks() const;
  void strike(const Attack& attack);
  void treat(int doctor);
  void infect();

 private:
  int targetOf(int role) const;
  int helperOf(int chair, int role, int skill = 0) const;

  Villagers& villagers_;
  GameTable& table_;
  Fates& fates_;
  NightHands& hands_;
};

// The one that most of this role chose.
int Dawn::targetOf(int role) const {
  int counts[GameTable::kSeats] = {}, chosen = -1;
  for (const int chair : villagers_.living(role)) {
    const int target = hands_[chair].target;
    if (target < 0) continue;
    ++counts[target];
    // In a tie, whoever reached the number first stays chosen. Choices of 3, 5, 5, 3 give 5, as
    // the second vote for 3 only draws level. Without any choice the result stays -1.
    if (chosen < 0 || counts[target] > counts[chosen]) chosen = target;
  }
  return chosen;
}

// A living player who chose to help this one.
int Dawn::helperOf(int chair, int role, int skill) const {
  for (const int helper : villagers_.living(role)) {
    const NightHand& hand = hands_[helper];
    // The skill matters for Dreadwind alone, since other helpers have just one way to help.
    if (hand.target == chair && (role != Dreadwind || hand.skill == skill)) return helper;
  }
  return -1;
}

void Dawn::inspect() {
  const int target = targetOf(Hunter);
  if (target < 0) return;
  const int role = villagers_.roleOf(target);
  const bool isNews = villagers_.reveal(target);
  villagers_.tellAll(Hunter, "PoliceCheckResult", {{"resultChairId", target}, {"shenFenType", role}});
  // The hunters are told the role each time, but praised only when it was not known before.
  if (!isNews) return;
  for (const int hunter : villagers_.living(Hunter)) villagers_.praise(hunter, Feat::Reveal, target);
}

QList<Attack> Dawn::attacks() const {
  QList<Attack> attacks;
  const int prey = targetOf(Werewolf);
  // The pack has a single victim, and its attack comes first in the list. That decides the cause
  // of death if others chose the same victim, because strike() passes over the dead.
  if (prey >= 0) attacks.append({Werewolf, ByWerewolves, -1, prey});
  for (const int chair : villagers_.living()) {
    const NightHand& hand = hands_[chair];
    const int target = hand.target;
    // Shots have their own list, so they count even when the chair has no target.
    for (const int shot : hand.shots)
      attacks.append({Cowboy, shot == chair ? ByOwnBullet : ByCowboy, chair, shot});
    if (target < 0) continue;
    const int role = villagers_.roleOf(chair);
    const NightHand& victim = hands_[target];
    const auto attackIf = [&](bool isEnough, DeathReason reason) {
      if (isEnough) attacks.append({role, reason, chair, target});
    };
    switch (role) {
      case Sniper: attackIf(true, BySniper); break;
      case Terrorist: attackIf(true, ByBomb); break;
      case Kidnapper: attackIf(victim.abductions > 1, ByKidnapper); break;
      // Three bites kill. With one or two the victim lives on and is left to infect().
      case Zombie: attackIf(victim.bites > 2, ByBites); break;
      case RiotPolice: attackIf(victim.smokes > 1, BySmoke); break;
      case Arsonist:
        for (const int other : villagers_.living()) {
          // The arsonist sets the fire by choosing himself, and then everyone living who is doused
          // burns, himself included.
          if (target == chair && hands_[other].isDoused) attacks.append({role, ByFire, chair, other});
        }
        break;
      case VineMonster: attackIf(victim.seeds > 1, ByVine); break;
      case Dreadwind: attackIf(hand.skill == Burst, ByStorm); break;
      default: break;
    }
  }
  return attacks;
}

void Dawn::strike(const Attack& attack) {
  const int target = attack.target;
  if (!villagers_.isAlive(target)) return;

  const int agent = helperOf(target, Agent), storm = helperOf(target, Dreadwind, Absorb);
  const int shield = agent >= 0 ? agent : storm;
  // Nobody is a shield against their own attack, and neither a bomb nor one's own bullet can be
  // warded off.
  if (shield >= 0 && shield != attack.actor && attack.reason != ByBomb && attack.reason != ByOwnBullet) {
    villagers_.praise(shield, Feat::Protect, target);
    fates_.report("saved", target);
    table_.say(shield == agent ? "SpySaveResult" : "TianShaSaveResult",
               {{"chairId", target}, {"killerShenFenType", attack.role}});
    return;
  }

  // The naughty kid gets away once, and everybody knows him then.
  if (villagers_.roleOf(target) == NaughtyKid && villagers_.expose(target)) {
    table_.say("ExposeNaughtyKidChairId", {{"chairId", target}});
    return;
  }

  const int doctor = helperOf(target, Doctor);
  const bool isCurable = QList{ByWerewolves, ByCowboy, ByKidnapper, ByOwnBullet}.contains(attack.reason);
  const bool isRevivable = QList{BySmoke, ByFire, ByVine}.contains(attack.reason);
  // A doctor who chose himself does not count as treated.
  const bool isTreated = doctor >= 0 && doctor != target;
  // Deaths in neither list, such as those by a sniper or a bomb, go ahead although the doctor is
  // praised for treating.
  const bool isSaved = isTreated && (isCurable || isRevivable);
  if (isTreated) villagers_.praise(doctor, Feat::Treat, target);
  if (isSaved) {
    villagers_.praise(doctor, Feat::Save, target);
    // The needle is spent. Otherwise treat() would give it to the same patient again.
    hands_[doctor].target = -1;
  }
  if (agent >= 0 && attack.reason == ByBomb) villagers_.praise(attack.actor, Feat::KillGuarded, target);
  fates_.kill(target, attack.reason, attack.actor, isSaved && isCurable);
  // After smoke, fire or vine the patient really dies first and is then brought back, while a
  // curable attack is passed to kill() as already saved.
  if (isSaved && isRevivable) {
    fates_.revive(target);
    table_.say("DoctorActionResult",
               {{"resultChairId", target}, {"resurgence", 1}, {"deadReason", int(attack.reason)}});
  }
}

// The needle saves who was hurt tonight. It does the healthy no good, and a second one kills them.
void Dawn::treat(int doctor) {
  const int patient = hands_[doctor].target;
  if (patient < 0) return;
  // Whoever treats a living terrorist dies of it, and the needle is not counted.
  if (villagers_.isAlive(patient) && villagers_.roleOf(patient) == Terrorist) {
    fates_.kill(doctor, ByBombOnDoctor, patient);
  } else if (villagers_.isAlive(patient) && ++hands_[patient].needles > 1) {
    fates_.kill(patient, ByNeedle, doctor);
  } else {
    // Also the answer for a patient who is already dead, who gets no needle counted.
    table_.say("DoctorActionResult", {{"resultChairId", patient}, {"resurgence", 0}, {"deadReason", ""}});
  }
}

void Dawn::infect() {
  const QList<int> zombies = villagers_.living(Zombie);  // before there are more
  for (const int chair : villagers_.living()) {
    // An agent's guard keeps the bitten from turning, and zombies cannot turn again.
    if (hands_[chair].bites == 0 || villagers_.roleOf(chair) == Zombie || helperOf(chair, Agent) >= 0)
      continue;
    for (const int zombie : zombies)
      if (hands_[zombie].target == chair) villagers_.praise(zombie, Feat::Turn, chair);
    table_.seats[chair].role = Zombie;
    villagers_.tellAll(Zombie, "PlayerComeToZombie", {{"chairId", chair}, {"type", 0}});
  }
}

}  // namespace

void letDawn(Villagers& villagers, Fates& fates, NightHands& hands) {
  Dawn dawn(villagers, fates, hands);
  const qsizetype oldNews = fates.news.size();
  // The guards are set before anything can strike.
  for (const int agent : villagers.living(Agent)) fates.guard(agent, hands[agent].target);
  dawn.inspect();
  for (const Attack& attack : dawn.attacks()) dawn.strike(attack);
  for (const int doctor : villagers.living(Doctor)) dawn.treat(doctor);
  dawn.infect();
  // The news may hold older entries, so the number from before is compared, not whether the list
  // is empty.
  if (fates.news.size() == oldNews) fates.report("quiet");
}
