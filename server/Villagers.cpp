/*
 * Keeps what a game knows of its players beside the table's seats: first roles, special actions
 * left, who was found out, and the deeds to be praised. deal() has to come first, as it fills both
 * the seats and the villagers, which share the chair as index. Who is alive and who knows whom is
 * worked out from the seats at each call, so a death or a new role counts at once.
 */
#include "server/Villagers.h"

#include <algorithm>

#include "server/Achievements.h"
#include "server/Rows.h"

namespace {

// What the achievements count: deeds in a role, some only to players of another one.
const struct {
  int role;
  Feat feat;
  Merit merit;
  // -1 leaves the victim's role open. A Doctor's kill counts only against a Werewolf, his save for
  // anybody.
  int other = -1;
} kMerits[] = {{Sniper, Feat::Kill, Merit::SniperKills},
               {Doctor, Feat::Save, Merit::DoctorSaves},
               {Doctor, Feat::Kill, Merit::WerewolvesPoisoned, Werewolf},
               {Agent, Feat::Protect, Merit::AgentGuards},
               {Agent, Feat::TakeAlong, Merit::AgentVictims},
               {Terrorist, Feat::Kill, Merit::Bombs},
               {Cowboy, Feat::Kill, Merit::CowboyKills},
               {Kidnapper, Feat::Kill, Merit::KidnapperKills},
               {Zombie, Feat::Turn, Merit::Infections}};

}  // namespace

void Villagers::deal() {
  begun_ = table.server.world.clock.now();
  table.say("GameStart", {});
  QList<int> chairs;
  for (int chair = 0; chair < GameTable::kSeats; ++chair) {
    if (seats_[chair].player) chairs.append(chair);
  }
  // roles runs beside chairs: with only chairs 2 and 5 taken, place 1 is the role of chair 5.
  QList<int> roles = dealRoles(table.rules.roles(), int(chairs.size()));
  playCards(chairs, roles);
  for (qsizetype place = 0; place < chairs.size(); ++place) {
    const int chair = chairs[place], role = roles[place];
    // Made anew, so that fields not named here, such as isDead, fall back to their defaults after
    // an earlier game.
    seats_[chair] = {
        .player = seats_[chair].player, .plays = true, .role = role, .magic = seats_[chair].magic};
    villagers_[chair] = {.firstRole = role, .uses = RoleInfo::of(role).uses};
  }
  // Only when all seats are filled, since sendRole() looks through them for the team.
  for (Visitor* const visitor : table.visitors()) sendRole(*visitor);
  sendCounts();
}

// A role card brings its role if the game has one to give. A role that was set for this world comes even to a
// game that has none.
void Villagers::playCards(const QList<int>& chairs, QList<int>& roles) const {
  for (Visitor* const visitor : table.visitors()) {
    const qsizetype place = chairs.indexOf(table.chairOf(*visitor));
    // The wish is used up in any case, even a watcher's; the card itself only when its role was
    // found.
    const int card = std::exchange(visitor->account->wishedCard, 0);
    if (place < 0 || card == 0) continue;
    const int wish = Rows::of("giftInfo").number(card, "number");
    const qsizetype found = roles.indexOf(wish);
    if (found >= 0) {
      // An exchange keeps the set of roles as it was dealt: if he had Civilian and another one
      // Doctor, they change over.
      roles.swapItemsAt(place, found);
      --visitor->account->props[card];
    }
    visitor->send("PlayerUseShenFenCardResult",
                  {{"tableId", table.id}, {"successFlag", int(found >= 0)}, {"choseShenFen", wish}});
  }

  const QString set = table.server.world.setting("role");
  if (set.isEmpty()) return;
  const int role = RoleInfo::of(set.toInt()).role;
  for (const Visitor* const visitor : table.visitors()) {
    const qsizetype place = chairs.indexOf(table.chairOf(*visitor));
    if (place < 0) continue;
    qsizetype found = roles.indexOf(role);
    // A role that is missing replaces the first Civilian, or whatever is in place 0 if there is
    // none.
    if (found < 0) roles[found = std::max<qsizetype>(0, roles.indexOf(Civilian))] = role;
    roles.swapItemsAt(place, found);
  }
}

// A minute counts once it has begun: 59'999 milliseconds make 1, 60'000 make 2.
int Villagers::minutes() const { return 1 + int((table.server.world.clock.now() - begun_) / 60'000); }

// Takes any number, so that a watcher's negative chair can be asked about.
bool Villagers::isAlive(int chair) const {
  return chair >= 0 && chair < GameTable::kSeats && seats_[chair].plays && !seats_[chair].isDead;
}

QList<int> Villagers::living() const {
  QList<int> chairs;
  for (int chair = 0; chair < GameTable::kSeats; ++chair) {
    if (isAlive(chair)) chairs.append(chair);
  }
  return chairs;
}

QList<int> Villagers::living(int role) const {
  QList<int> chairs = living();
  chairs.removeIf([&](int chair) { return roleOf(chair) != role; });
  return chairs;
}

// The werewolves know each other, and so do the hunters and the zombies.
bool Villagers::knowsRole(int viewer, int chair) const {
  // Comes before the test for watchers, who may know of the dead and the exposed as well.
  if (viewer == chair || seats_[chair].isDead || villagers_[chair].isExposed) return true;
  if (viewer < 0 || !seats_[viewer].plays) return false;
  const int role = roleOf(viewer);
  const bool isTeam = role == Werewolf || role == Hunter || role == Zombie;
  return (isTeam && roleOf(chair) == role) || (role == Hunter && villagers_[chair].isFound);
}

bool Villagers::reveal(int chair) { return !std::exchange(villagers_[chair].isFound, true); }

bool Villagers::expose(int chair) { return !std::exchange(villagers_[chair].isExposed, true); }

void Villagers::praise(int chair, Feat feat, int other) {
  const int role = roleOf(chair), otherRole = roleOf(other);
  // Roles and night are written down as they are now, because a role can change later in the game.
  praises_.append({feat, chair, role, other, otherRole, nights_});
  for (const auto& [merited, meritedFeat, merit, victim] : kMerits)
    if (merited == role && meritedFeat == feat && (victim < 0 || victim == otherRole))
      count(table.server.world, *seats_[chair].player, merit);
}

void Villagers::tell(int chair, const char* type, std::initializer_list<WireField> fields) const {
  table.say(type, fields, [chair](int listener) { return listener == chair; });
}

void Villagers::tellAll(int role, const char* type, std::initializer_list<WireField> fields) const {
  table.say(type, fields,
            [this, role](int listener) { return isAlive(listener) && roleOf(listener) == role; });
}

void Villagers::sendRole(Visitor& visitor) const {
  const int chair = table.chairOf(visitor);
  if (chair < 0 || !seats_[chair].plays) return;
  const int role = roleOf(chair);
  QList<int> team;
  for (int other = 0; other < GameTable::kSeats; ++other) {
    // The player himself is in the list, others of his role only if he may know them. A Doctor
    // learns nothing of a second one who is alive and not exposed.
    if (seats_[other].plays && roleOf(other) == role && knowsRole(chair, other)) team.append(other);
  }
  visitor.send("TeamShenFenAndChairId", {{"tableId", table.id},
                                         {"shenFenType", role},
                                         {"teamChairId", joined(team)},
                                         {"group", sideOf(role)},
                                         {"remainCount", usesOf(chair)}});
}

void Villagers::sendCounts() const {
  // The camp is the index, so the camps must have values from 0 to 3.
  int left[4] = {};
  for (const int chair : living()) ++left[RoleInfo::of(roleOf(chair)).camp];
  table.sendAll("ShenFenRemainCount", {{"tableId", table.id},
                                       {"zombieCount", left[Zombies]},
                                       {"killerCount", left[Werewolves]},
                                       {"policeCount", left[Hunters]},
                                       {"pingMinCount", left[Civilians]}});
}

void Villagers::sendState(Visitor& visitor) const {
  sendRole(visitor);
  sendCounts();
  const int chair = table.chairOf(visitor);
  // The chair is tested first, since roleOf() doesn't check its index.
  if (chair < 0 || roleOf(chair) != Hunter) return;
  QStringList found;
  for (int other = 0; other < GameTable::kSeats; ++other) {
    // Chair 3 with role 5 becomes 3_5.
    if (villagers_[other].isFound) found.append(QString("%1_%2").arg(other).arg(roleOf(other)));
  }
  visitor.send("AllCheckedPlayerInfo", {{"tableId", table.id}, {"allCheckedPlayerInfo", found.join(';')}});
}
