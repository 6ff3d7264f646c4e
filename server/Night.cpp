/*
 * Leads the players through a night: open() clears last night's choices, start() hands out turns
 * and passes, and end() closes the night and gives the collected hands to letDawn(). In between, a
 * choice arrives through act(), which checks role and pass, or directly through choose(), which
 * applies the rules and calls confirm() to record the effects and tell the players. The turns say
 * who may still choose, and the hands say what was chosen. Being held takes both away, and the
 * step is hurried on as soon as nobody is left to wait for.
 */
#include "server/Night.h"

#include "server/Chance.h"

namespace {
enum Bullet { NoBullet, OneBullet, TwoBullets, BadBullet };
// One entry is drawn for a cowboy's first shot. OneBullet stands here three times out of six to
// make it the commonest.
constexpr Bullet kBullets[] = {NoBullet, OneBullet, OneBullet, OneBullet, TwoBullets, BadBullet};
constexpr int kBurn = 1;  // the arsonist's second way to act
}  // namespace

// Must come before start(), because a target left from the night before would still count as a
// choice. Of the marks on a hand only the bites are cleared here; doused seats, for instance, stay
// doused.
void Night::open(int day, int milliseconds) {
  villagers_.nightFalls();
  for (const int chair : villagers_.living()) {
    NightHand& hand = hands_[chair];
    hand.target = -1;
    hand.shots.clear();
    hand.bites = 0;
    // Drawn before the roles may choose, so that sendSkill() can tell the player what tonight's
    // action will do.
    if (villagers_.roleOf(chair) == Dreadwind) hand.skill = chance(2);
    sendSkill(chair);
  }
  villagers_.table.say("StartPlayNightMC", {{"gameDayCount", day},
                                            {"gameStepTimeCount", milliseconds},
                                            {"zombieCount", villagers_.living(Zombie).size()}});
  for (const int chair : villagers_.living()) {
    // Zero uses in the role's description means that there is no limit, so there is nothing to
    // count down.
    if (RoleInfo::of(villagers_.roleOf(chair)).uses == 0) continue;
    villagers_.tell(chair, "SpecialActionRemainCountMC", {{"remainCount", villagers_.usesOf(chair)}});
  }
}

void Night::start(int day, int milliseconds) {
  isOn_ = true;
  villagers_.table.say("StartNight", {{"gameDayCount", day}, {"gameStepTimeCount", milliseconds}});
  for (const int chair : villagers_.living()) {
    const RoleInfo& role = RoleInfo::of(villagers_.roleOf(chair));
    const bool mayAct = *role.nightMessage && (role.uses == 0 || villagers_.usesOf(chair) > 0);
    // A new pass makes those of earlier nights worthless, so a late message can't act in this one.
    turns_[chair] = {mayAct, villagers_.table.server.world.newPass()};
    sendWindow(chair);
  }
}

void Night::end() {
  // Closed first, so that choose() refuses whatever comes while dawn is worked out from the hands.
  isOn_ = false;
  villagers_.table.say("StopNight", {});
  letDawn(villagers_, fates_, hands_);
}

QList<int> Night::awaited() const {
  QList<int> chairs = villagers_.living();
  chairs.removeIf([this](int chair) { return !turns_[chair].mayAct; });
  return chairs;
}

void Night::sendState(int chair) const {
  sendSkill(chair);
  sendWindow(chair);
}

void Night::sendSkill(int chair) const {
  if (villagers_.roleOf(chair) == Dreadwind)
    villagers_.tell(chair, "TianShaSkillType", {{"skillType", hands_[chair].skill}});
}

void Night::sendWindow(int chair) const {
  // Whoever can't act gets -1 in place of a pass.
  villagers_.tell(chair, "PlayerNightActionTimeAndSyncId",
                  {{"shenFenTyp", villagers_.roleOf(chair)},
                   {"actionTimeCount", steps_.remaining()},
                   {"actionSynId", turns_[chair].mayAct ? turns_[chair].pass : QString("-1")}});
}

void Night::act(int chair, int role, int target, int skill, const QString& pass) {
  if (villagers_.roleOf(chair) == role && pass == turns_[chair].pass) choose(chair, target, skill);
}

// Callers may come here without a pass, so whether the night is on, whether the player lives and
// whether he has a turn is all tested again.
void Night::choose(int chair, int target, int skill) {
  const int role = villagers_.roleOf(chair), chosen = hands_[chair].target;
  // Being held sets the target to -1, so a held terrorist can't get back in this way. His pass
  // stays the same after the first choice and serves for the next.
  const bool choosesAnew = role == Terrorist && chosen >= 0 && chosen != target;  // the last choice counts
  if (!isOn_ || !villagers_.isAlive(chair) || !(turns_[chair].mayAct || choosesAnew)) return;
  const bool isBurning = role == Arsonist && skill == kBurn;
  if (isBurning) target = chair;
  const bool isFriend =
      (role == Werewolf || role == Hunter) && villagers_.isAlive(target) && villagers_.roleOf(target) == role;
  if (!villagers_.isAlive(target) || isFriend) return;
  // Turn and target are set before confirm(), which may reopen a cowboy's turn and which counts
  // this vote among the tickets.
  turns_[chair].mayAct = false;
  hands_[chair].target = target;
  // Spent before confirm(), which reports how many are left. The arsonist pays for kBurn but not
  // for dousing.
  if (RoleInfo::of(role).uses && (role != Arsonist || isBurning)) villagers_.use(chair);
  confirm(chair);
  // Asked last, since confirm() can give a cowboy a second turn or take away the turn of someone
  // held.
  if (awaited().isEmpty()) steps_.hurry();
}

// Tells those who may know it that the action counts. Some actions show at once.
void Night::confirm(int chair) {
  NightHand& hand = hands_[chair];
  NightHand& victim = hands_[hand.target];
  const int role = villagers_.roleOf(chair), target = hand.target;
  const WireField chosen("choseChairId", target), left("remainCount", villagers_.usesOf(chair));
  // Votes of living players of this role for the same target: if two of three werewolves have
  // chosen this seat, the count is 2.
  const auto tickets = [&] {
    return std::ranges::count_if(villagers_.living(role),
                                 [&](int voter) { return hands_[voter].target == target; });
  };
  switch (role) {
    case Werewolf:
    case Hunter:
      villagers_.tellAll(role, role == Werewolf ? "PlayerKillerTicketOver" : "PlayerPoliceTicketOver",
                         {{"actionChairId", chair}, chosen, {"ticketCount", tickets()}});
      break;
    case Doctor: villagers_.tell(chair, "PlayerDoctorSaveOver", {chosen, left}); break;
    case Sniper: villagers_.tell(chair, "SniperRemainShootCount", {left}); break;
    case Agent: villagers_.tell(chair, "SpySaveOver", {chosen}); break;
    case Terrorist:  // for whom the client marks no seat
      // Chairs count from 0 but players read them from 1, so chair 4 is shown as [5].
      villagers_.tell(chair, "FaGuanMessage",
                      {{"message", QString("Your bomb is for [%1].").arg(target + 1)}});
      break;
    case Cowboy: {
      auto& [mayAct, pass] = turns_[chair];
      // The draw is for the first shot only. After TwoBullets the list is no longer empty, so the
      // second shot is a plain OneBullet and the turn ends with it. A BadBullet records the
      // cowboy's own chair as the one hit.
      hand.skill = hand.shots.isEmpty() ? pick(kBullets) : OneBullet;
      if (hand.skill != NoBullet) hand.shots.append(hand.skill == BadBullet ? chair : target);
      mayAct = hand.skill == TwoBullets;  // and the cowboy chooses again
      // The pass just used is replaced, so the same message sent twice can't fire the second
      // bullet.
      pass = villagers_.table.server.world.newPass();
      villagers_.tell(chair, "CowboyKillOver", {chosen, {"bulletType", hand.skill}, {"synId", pass}});
      break;
    }
    case Kidnapper:
      ++victim.abductions;
      hold(target);
      villagers_.praise(chair, Feat::Hold, target);
      if (villagers_.living(Hunter).size() <= 2) villagers_.praise(chair, Feat::HoldLate, target);
      villagers_.table.say("KidnapResult", {{"actionChairId", chair}, chosen});
      break;
    case Zombie:
      ++victim.bites;
      villagers_.tell(chair, "ZombieWorryOver", {chosen});
      break;
    case RiotPolice:
      ++victim.smokes;
      // Praised only if there was something to hold back, unlike the kidnapper, who is praised in
      // any case.
      if (hold(target)) villagers_.praise(chair, Feat::Hold, target);
      villagers_.tell(chair, "RiotpoliceRemainShellCount", {left});
      villagers_.table.say("RiotpoliceActionResult", {chosen, {"showMovie", 1}});
      break;
    case Arsonist:
      if (target == chair) {  // sets fire to all that are doused
        villagers_.tell(chair, "PyromaniaRemainFireCount", {left, {"type", 1}});
      } else {
        victim.isDoused = true;
        villagers_.tell(chair, "PyromaniaActionResult", {chosen, {"showMovie", 1}});
      }
      break;
    case VineMonster:
      ++victim.seeds;
      villagers_.tell(chair, "TengMoActionResult", {chosen});
      break;
    case Dreadwind: villagers_.tell(chair, "TianShaActionResult", {chosen, {"skillType", hand.skill}}); break;
    default: break;
  }
}

// Whoever is held can do nothing tonight, and what he did counts no more.
bool Night::hold(int chair) {
  // Both exchanges must run, so they aren't joined in one condition, where the second would be
  // skipped after a true first.
  const bool hadTurn = std::exchange(turns_[chair].mayAct, false);
  const bool hadChosen = std::exchange(hands_[chair].target, -1) >= 0;
  hands_[chair].shots.clear();
  return hadTurn || hadChosen;
}
