/*
 * Turns the text fields of a finished game into data for the result views. The constructor cuts
 * each camp's text into rows at ";", and PlayerResult cuts a row into fields at "_". The lookups
 * then work on camps, which is indexed by the group constants. They also accept a watcher, whose
 * own group is negative.
 */
#include "text/ui/results/GameResultEntity.h"

#include "rules/util/CommonMethod.h"
#include "rules/util/KillGameConst.h"

using Const = KillGameConst;

namespace {
constexpr int kPingMin = Const::GROUP_PINGMIN, kJingCha = Const::GROUP_JINGCHA,
              kShaShou = Const::GROUP_SHASHOU, kJiangShi = Const::GROUP_JIANGSHI;

// By the own camp and the winning one. The last column serves any other winner.
constexpr int kOrders[4][4][4] = {
    // own camp: civilians
    {{kPingMin, kJingCha, kShaShou, kJiangShi},
     {kPingMin, kShaShou, kJingCha, kJiangShi},
     {kPingMin, kJiangShi, kJingCha, kShaShou},
     {kPingMin, kJingCha, kShaShou, kJiangShi}},
    // werewolf hunters
    {{kJingCha, kPingMin, kShaShou, kJiangShi},
     {kJingCha, kShaShou, kPingMin, kJiangShi},
     {kJingCha, kJiangShi, kPingMin, kShaShou},
     {kJingCha, kPingMin, kShaShou, kJiangShi}},
    // werewolves
    {{kShaShou, kJingCha, kPingMin, kJiangShi},
     {kShaShou, kJingCha, kPingMin, kJiangShi},
     {kShaShou, kJiangShi, kPingMin, kJingCha},
     {kShaShou, kJingCha, kPingMin, kJiangShi}},
    // zombies
    {{kJiangShi, kJingCha, kPingMin, kShaShou},
     {kJiangShi, kShaShou, kJingCha, kPingMin},
     {kJiangShi, kJingCha, kPingMin, kShaShou},
     {kJiangShi, kJingCha, kShaShou, kPingMin}},
};

// Any mark other than an empty text or "0" counts as set, whereas the flags for offline and dead
// demand exactly "1".
bool isSet(const QString& mark) { return !mark.isEmpty() && mark != "0"; }
int role(const QString& number) { return number.isEmpty() ? -1 : CommonMethod::wholeNumber(number); }
}  // namespace

PlayerResult::PlayerResult(const QString& row) {
  // value() yields an empty string past the end, so a short row gives empty or unset fields. The
  // row "3_0_2_2_x_abc_1_15" means chair 3, online, role 2 from start to end, name abc, dead,
  // score 15; the field at index 4 is not read.
  const QStringList fields = row.split('_');
  chairId = CommonMethod::wholeNumber(fields.value(0));
  isOffline = fields.value(1) == "1";
  shenFen = role(fields.value(2));
  // An unchanged role is stored as -1, so that a view can tell a change of role by this field
  // alone.
  startShenFen = fields.value(3) == fields.value(2) ? -1 : role(fields.value(3));
  nickname = fields.value(5);
  isDead = fields.value(6) == "1";
  score = fields.value(7);
  isVip = isSet(fields.value(8));
  hasLover = isSet(fields.value(9));
  hasPet = isSet(fields.value(10));
}

GameResultEntity::GameResultEntity(const SaveJieSuanInfoFields& result)
    : myChairId(result.myChairId),
      shenFen(result.shenFen),
      myGroup(result.myGroup),
      winGroup(result.winGroup),
      overReason(CommonMethod::wholeNumber(result.overReason)),
      isMatch(result.matchTableFlag == "1") {
  // The seats are counted down across the four texts in the order below. Rows beyond the size of
  // the table are dropped, those of the last groups first.
  int free = Const::TABLE_SEAT_COUNT;  // of all camps together
  const std::pair<int, const QString&> groups[] = {{kJingCha, result.policeGroupPlayerResult},
                                                   {kPingMin, result.pingminGroupPlayerResult},
                                                   {kShaShou, result.killerGroupPlayerResult},
                                                   {kJiangShi, result.zombieGroupPlayerResult}};
  for (const auto& [group, text] : groups)
    for (const QString& row : text.split(';', Qt::SkipEmptyParts))
      if (free-- > 0) camps[group].emplace_back(row);
}

bool GameResultEntity::hasWon(int group) const {
  // If winGroup names the hunters, this is true for hunters and civilians alike.
  return group == winGroup || (group == kPingMin && winGroup == kJingCha);
}

// A civilian plays for the hunters' camp and stands among the civilians.
const PlayerResult* GameResultEntity::own() const {
  // Gives null for a watcher, for a group out of range, and if no row has the player's chair. The
  // pointer leads into camps and is good only until this entity is changed or destroyed.
  if (myGroup < 0 || myGroup >= int(camps.size())) return nullptr;
  const bool isCivilian = myGroup == kJingCha && shenFen == Const::ShenFen_Type_PingMin;
  for (const auto& row : camps[isCivilian ? kPingMin : myGroup])
    if (row.chairId == myChairId) return &row;
  return nullptr;
}

std::vector<int> GameResultEntity::campOrder() const {
  if (myGroup >= int(camps.size())) return {};
  // The columns stand for hunters, werewolves and zombies as winners, in this order; anything else
  // takes column 3.
  const int winner = winGroup >= kJingCha && winGroup <= kJiangShi ? winGroup - kJingCha : 3;
  // A watcher gets the civilians' order. The chosen row begins with the own camp; a winner among
  // hunters, werewolves and zombies comes second if it is another camp.
  const auto& order = kOrders[std::max(myGroup, 0)][winner];
  return {std::begin(order), std::end(order)};
}
