/*
 * Works out from the table's record who may do what: which buttons are live, which seats react to
 * a tap, which chat channel is open and what becomes of a new motion. Small tests such as
 * isRunning, takesPart and isKidnapped carry the larger answers. For taps the order of calls
 * matters: setNightTargets, setVoteTargets or setRegretTarget writes canOperateFlg into the seats,
 * and actionAt, task and canBurn read it back later. The other functions compute their result
 * without changing the record.
 */
#include "rules/table/TableRules.h"

#include "rules/table/Deaths.h"
#include "rules/table/GameRole.h"
#include "rules/table/TableScene.h"
#include "rules/util/GameClientConst.h"
#include "rules/util/KillRenWuConstant.h"

using Const = KillGameConst;
using Motions = KillRenWuConstant;

namespace TableRules {

// Reads the part before the first "_": "3_2" gives 3, "x_2" gives -1. A negative number passes
// through as it is, so callers test for >= 0 and not for -1 alone.
int chairOf(const QString& entry) {
  bool isNumber = false;
  const int chair = entry.section('_', 0, 0).toInt(&isNumber);
  return isNumber ? chair : -1;
}

// With ';', "2_1;5_0;" gives chairs 2 and 5; the empty piece after the last sign is skipped. The
// chair stays in fields[0], so what follows it starts at fields.value(1).
QList<ChairEntry> entriesOf(const QString& list, char sign) {
  QList<ChairEntry> entries;
  for (const QString& entry : list.split(sign, Qt::SkipEmptyParts))
    if (const int chair = chairOf(entry); chair >= 0) entries.append({chair, entry.split('_')});
  return entries;
}

bool isRunning(const UserTableEntity& table) { return table.gameStart == Const::GAME_START_YES; }

// Without the first test, a player who has no chair (-1) would pass for the host whenever fangZhu
// is -1 as well.
bool isHost(const UserTableEntity& table) { return table.chairId >= 0 && table.chairId == table.fangZhu; }

// Does not look at gameStart. Where the answer depends on a running game, the caller asks
// isRunning too, as buttons and canBurn do.
bool takesPart(const OneUserEntity& seat) {
  return seat.uid > 0 && seat.gamePlayerFlg == 1 && seat.deadFlg == 0;
}

bool takesPart(const UserTableEntity& table) {
  return table.chairId >= 0 && takesPart(table.seat(table.chairId));
}

// A negative shenFen stands for a role that is not known yet.
bool playsRole(const UserTableEntity& table) {
  return takesPart(table) && table.seat(table.chairId).shenFen >= 0;
}

bool isPhaseAtNight(const UserTableEntity& table) {
  return table.gameStatus == Const::GAME_STATUS_NIGHT || table.gameStatus == Const::GAME_STATUS_STOP_NIGHT;
}

// A kidnapping of day 3 matches daysAgo 0 while gameDayCount is 3, and daysAgo 1 when it is 4. A
// day count of 0 matches nothing, so an unset field cannot meet a game that is still on day 0. The
// sum is made in 64 bits so that a huge count cannot overflow.
bool isKidnapped(const UserTableEntity& table, const OneUserEntity& seat, int daysAgo) {
  return seat.continueOperateFlg == Const::RENWU_OPERATE_FLG_BANGJIA && seat.operateDayCount > 0 &&
         qint64(seat.operateDayCount) + daysAgo == table.gameDayCount;
}

// Joining and waiting for the next round exclude each other: both need a free chair and a player
// without one, and gameStart decides between them. In a match neither is offered, and the host can
// neither change settings nor start.
TableButtons buttons(const UserTableEntity& table, bool isGameWaiting, bool isClockRunning) {
  const bool running = isRunning(table), isMatch = table.matchTableFlag == "1";
  const bool isSeated = table.chairId >= 0, isFree = table.realInSeatPlayerCount < Const::TABLE_SEAT_COUNT;
  const bool canPlayHost =
      !isMatch && !running && isHost(table) && table.tableType != GameClientConst::GameRoom_Type_REST;
  const bool isEnough =
      table.realInSeatPlayerCount >= GameClientConst::getGameStartMinCountByTableType(table.tableType);
  // Before a game, whoever sits may send expressions and gifts; once it runs, the dead and those
  // waiting for the next round may not.
  const bool canAct = !isMatch && isSeated && (!running || takesPart(table));
  // In a running game, exit is open to those who do not take part. Otherwise it closes just for a
  // match while one of the two countdowns runs. The initializers must keep the order of the fields
  // in TableButtons.
  return {
      .join = !isMatch && !running && !isSeated && isFree,
      .waitNextRound = !isMatch && running && !isSeated && isFree,
      .hostSettings = canPlayHost,
      .start = canPlayHost && isEnough && !isGameWaiting,
      .vipInvite = !running && isHost(table) && table.vipFlag == "1",
      .exit = running ? !takesPart(table) : !(isMatch && (isClockRunning || isGameWaiting)),
      .expression = canAct,
      .gift = canAct,
  };
}

namespace {

// Whoever has acted, was kidnapped today or stands in smoke chooses nobody.
bool isBlocked(const UserTableEntity& table) {
  // The day matters here: a kidnapping of yesterday still marks the seat but no longer blocks the
  // player.
  const OneUserEntity& own = table.seat(table.chairId);
  return table.hasActionFlg == 1 || isKidnapped(table, own, 0) || own.yanWuOperateFlg == "1";
}

// Whom another kidnapper has held before can be kidnapped again, even in smoke.
bool isForbidden(const UserTableEntity& table, const OneUserEntity& seat, const QString& action) {
  // This case returns before the smoke test below, which is why smoke does not protect such a
  // seat. It stays forbidden if it was taken today or if the player himself was the one who held
  // it.
  if (action == Const::RENWU_OPERATE_FLG_BANGJIA && seat.continueOperateFlg == action)
    return isKidnapped(table, seat, 0) || seat.actionChairId == table.chairId;
  // A role with choosesAnew may not pick the seat that already bears its action in
  // currentOperateFlg.
  return seat.yanWuOperateFlg == "1" ||
         (GameRole::of(action).choosesAnew && seat.currentOperateFlg == action);
}

// Everybody includes the player's own seat. OtherRoles rules it out without a test of the chair,
// since his role equals itself, and the default excludes his chair and nobody else.
bool isCandidate(const UserTableEntity& table, const OneUserEntity& seat, const GameRole& role) {
  if (!takesPart(seat)) return false;
  switch (role.targets) {
    case GameRole::Everybody: return true;
    case GameRole::OtherRoles:  // as far as the player knows them
      return seat.shenFen != table.seat(table.chairId).shenFen;
    default: return seat.chairId != table.chairId;
  }
}

}  // namespace

// Leaves one of three values in each seat: empty where a tap means nothing, JINZHI where the seat
// would be a target but is forbidden now, or the action itself. Candidates are sorted out first,
// so a blocked player sees JINZHI on possible targets and not on the dead. Every seat is
// rewritten, so no flag of an earlier phase survives.
void setNightTargets(UserTableEntity& table) {
  const GameRole& role = GameRole::of(table.seat(table.chairId).shenFen);
  const QString action = role.actionWith(table.skillType);
  const bool isUsedUp = role.needsActionsLeft && table.remainActionCount <= 0, blocked = isBlocked(table);
  for (OneUserEntity& seat : table.seats) {
    if (action.isEmpty() || isUsedUp || !isCandidate(table, seat, role))
      seat.canOperateFlg.clear();
    else if (blocked || isForbidden(table, seat, action))
      seat.canOperateFlg = Const::RENWU_OPERATE_FLG_JINZHI;
    else
      seat.canOperateFlg = action;
  }
}

void setVoteTargets(UserTableEntity& table) {
  for (OneUserEntity& seat : table.seats) {
    const bool canBeChosen = seat.chairId != table.chairId && takesPart(seat);
    seat.canOperateFlg = canBeChosen ? QString(Const::RENWU_OPERATE_FLG_TOUPIAO) : QString();
  }
}

// After a vote, the seat voted for is the single one left to tap. All flags go first, because
// setVoteTargets has marked the other living seats; with no regrets left, nothing can be tapped.
void setRegretTarget(UserTableEntity& table, int votedChair) {
  table.clearAllCanOperateFlg();
  OneUserEntity& voted = table.seat(votedChair);
  if (table.remainRegretCount > 0 && takesPart(voted)) voted.canOperateFlg = Const::RENWU_OPERATE_FLG_HUIPIAO;
}

// Both ends are tested again here, since the player or the target may have died after the flags
// were set. JINZHI comes back as "", so callers need not know that value.
QString actionAt(const UserTableEntity& table, int chair) {
  const OneUserEntity& seat = table.seat(chair);
  const bool acts =
      takesPart(table) && takesPart(seat) && seat.canOperateFlg != Const::RENWU_OPERATE_FLG_JINZHI;
  return acts ? seat.canOperateFlg : QString();
}

// Until the next turn begins, seats keep the flags of the last one, whose end only the clock may tell.
QString task(const UserTableEntity& table, bool isClockRunning) {
  // The first seat with a usable action decides the words. That is enough because the functions
  // that set the flags give one and the same action to all open seats.
  if (!isClockRunning) return {};
  const bool isDay = table.gameStatus == Const::GAME_STATUS_SPEAK_VOTE;
  for (const OneUserEntity& seat : table.seats) {
    if (seat.canOperateFlg.isEmpty()) continue;
    const QString action = actionAt(table, seat.chairId);
    if (action.isEmpty()) continue;
    if (!isDay) return GameRole::of(action).taskOf(action);
    if (action == Const::RENWU_OPERATE_FLG_TOUPIAO) return "Tap whom to vote out";
    // Chairs count from 0 but are shown from 1: a vote for chair 4 reads "Tap 5 to take your vote
    // back".
    return QString("Tap %1 to take your vote back").arg(seat.chairId + 1);
  }
  return {};
}

QString awaited(const UserTableEntity& table, bool isGameWaiting) {
  const OneUserEntity& own = table.seat(table.chairId);
  const bool isMatch = table.matchTableFlag == "1";
  if (own.uid <= 0 || isMatch || table.tableType == GameClientConst::GameRoom_Type_REST) return {};
  // Tests gamePlayerFlg and not takesPart, so somebody who has died in this game is not told that
  // he plays in the next one.
  if (isRunning(table)) return own.gamePlayerFlg == 1 ? QString() : "You play in the next game";
  // With a minimum of 6 and 5 seated this is 1, "Waiting for 1 more player". Zero or less means
  // enough are there, and then the countdown decides between "soon" and now.
  const int missing =
      GameClientConst::getGameStartMinCountByTableType(table.tableType) - table.realInSeatPlayerCount;
  if (missing > 0) return QString("Waiting for %1 more player%2").arg(missing).arg(missing > 1 ? "s" : "");
  if (isGameWaiting) return isHost(table) ? "You can start soon" : "The host can start soon";
  return isHost(table) ? "You can start the game" : "The host can start the game";
}

bool canBurn(const UserTableEntity& table) {
  const OneUserEntity& own = table.seat(table.chairId);
  if (!isRunning(table) || table.gameStatus == Const::GAME_STATUS_SPEAK_VOTE || !takesPart(table) ||
      own.shenFen != Const::ShenFen_Type_Pyromania || table.remainActionCount <= 0 ||
      own.continueOperateFlg == Const::RENWU_OPERATE_FLG_BANGJIA || own.yanWuOperateFlg == "1")
    return false;
  // Needs another living seat, outside smoke, that is marked for fire and still open to the
  // action. Because of canOperateFlg the answer depends on setNightTargets: once the player has
  // acted, that puts JINZHI on the seats and burning is over.
  return std::ranges::any_of(table.seats, [&](const OneUserEntity& seat) {
    return seat.chairId != table.chairId && takesPart(seat) && seat.yanWuOperateFlg != "1" &&
           seat.fireOperateFlg == Const::RENWU_OPERATE_FLG_PYROMANIA &&
           seat.canOperateFlg == Const::RENWU_OPERATE_FLG_PYROMANIA;
  });
}

// Who is dead, or sits out a running game, gets the YouLing channel whatever his role.
int teamChannel(const UserTableEntity& table) {
  if (!isRunning(table)) return Const::CHAT_UI_TYPE_PINGMIN;
  if (!takesPart(table)) return Const::CHAT_UI_TYPE_YouLing;
  return GameRole::of(table.seat(table.chairId).shenFen).chat;
}

// PINGMIN, which teamChannel gives before a game, has no case here and falls to the default, so
// nobody writes to it.
bool maySpeak(const UserTableEntity& table, int channel) {
  const OneUserEntity& own = table.seat(table.chairId);
  switch (channel) {
    case Const::CHAT_UI_TYPE_PUBLIC:
      return !isRunning(table) || (takesPart(table) && table.gameStatus == Const::GAME_STATUS_SPEAK_VOTE);
    case Const::CHAT_UI_TYPE_YouLing: return !takesPart(table);
    case Const::CHAT_UI_TYPE_JINGCHA:
    case Const::CHAT_UI_TYPE_SHASHOU: return isRunning(table) && GameRole::of(own.shenFen).chat == channel;
    case Const::CHAT_UI_TYPE_VIP: return !isRunning(table);
    default: return false;
  }
}

// For these two figures, deaths, effects without a figure and the motions that make or change the
// shape still pass; standing, expressions and the other role motions do not.
bool isHeldBack(const OneUserEntity& seat, int motion) {
  if (seat.magicNumber != Const::GIFT_MAGIC_NUMBER_PIG && seat.magicNumber != Const::GIFT_MAGIC_NUMBER_SHIT)
    return false;
  switch (Motions::getRenWuMotionType(motion)) {
    case Motions::RENWU_MOTION_TYPE_STATIC:
    case Motions::RENWU_MOTION_TYPE_EXPRESS: return true;
    case Motions::RENWU_MOTION_TYPE_ROLE: return !Deaths::isDeath(motion);
    case Motions::RENWU_MOTION_TYPE_GIFT:
      return motion != Motions::RenWu_MC_Type_Gift_LeiShen && motion != Motions::RenWu_MC_Type_Gift_Shit &&
             motion != Motions::RenWu_MC_Type_Gift_Pig && !Motions::isEffectsMotion_Nobody(motion);
    default: return false;
  }
}

// Compares the new motion with the last one in the seat's queue. The type of that last motion
// picks the branch, and the type of the new one the result.
MotionTurn turnOf(const OneUserEntity& seat, int motion, bool isGameRunning) {
  using enum MotionTurn;
  const int type = Motions::getRenWuMotionType(motion);
  const bool isStatic = type == Motions::RENWU_MOTION_TYPE_STATIC;
  if (motion <= 0 || seat.uid <= 0 || (isStatic && seat.deadFlg == 1)) return Dropped;  // the dead stay down

  const auto last = seat.getLastPlayMotionObject();
  if (!last) return isHeldBack(seat, motion) ? Dropped : PlaysNow;
  const bool isPlaying = last->playFlg == 1;
  // Taking over depends on how far the last motion is: one that plays is interrupted, one that
  // still waits is replaced in the queue.
  const auto takeOver = isPlaying ? PlaysNow : ReplacesTheLast;
  switch (last->motionType) {
    // A death waits behind a standing pose that is playing; anything else takes over.
    case Motions::RENWU_MOTION_TYPE_STATIC: return isPlaying && Deaths::isDeath(motion) ? Waits : takeOver;
    // Role motions are not interrupted. Further role motions and the end of the game queue up
    // behind them, a gift does so unless the last motion is a death, and a standing pose waits
    // just between games. Expressions are dropped.
    case Motions::RENWU_MOTION_TYPE_ROLE:
      if (type == Motions::RENWU_MOTION_TYPE_GAMEOVER || type == Motions::RENWU_MOTION_TYPE_ROLE)
        return Waits;
      if (type == Motions::RENWU_MOTION_TYPE_GIFT)
        return Deaths::isDeath(last->motionNumber) ? Dropped : Waits;
      return isStatic && !isGameRunning ? Waits : Dropped;
    case Motions::RENWU_MOTION_TYPE_GIFT: {
      // While the figure is turned into a pig or dung, an expression has no person to play on.
      const bool isShape = last->motionNumber == Motions::RenWu_MC_Type_Gift_Shit ||
                           last->motionNumber == Motions::RenWu_MC_Type_Gift_Pig;
      if (isShape && type == Motions::RENWU_MOTION_TYPE_EXPRESS) return Dropped;
      return isStatic ? Waits : takeOver;
    }
    case Motions::RENWU_MOTION_TYPE_EXPRESS: return isStatic ? Waits : takeOver;
    case Motions::RENWU_MOTION_TYPE_GAMEOVER:
      if (isStatic) return Waits;
      return type == Motions::RENWU_MOTION_TYPE_GIFT ? takeOver : Dropped;
    default: return PlaysNow;
  }
}

}  // namespace TableRules
