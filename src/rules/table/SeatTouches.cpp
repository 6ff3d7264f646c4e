/*
 * Turns touches on seats into requests to the server and shows what the player may touch. A touch
 * serves a waiting gift first, then the running game through act, and otherwise opens the personal
 * info of whoever sits there. Targets, task words and marks are worked out from the shared table,
 * which the server's answers change. Game actions go out under syncIds.actionSynId.
 */
#include "rules/table/SeatTouches.h"

#include "rules/socketdata/SendXmlHelper.h"
#include "rules/table/GameLogicEngine.h"
#include "rules/table/GameRole.h"
#include "rules/table/TableRules.h"

using Const = KillGameConst;

// Both events in the loop end the aiming of a gift, each through releaseMouse.
SeatTouches::SeatTouches(GameLogicEngine& engine) : engine_(engine) {
  Notifier& events = engine.scene.events();
  events.listen(this, &SeatTouches::clickRenWuEvent);
  events.listen("PyromaniaBurnEvent", this, &SeatTouches::pyromaniaBurnEvent);
  for (const char* event : {"CancelSendGiftEvent", "ClickGameExpressionBtnEvent"})
    events.listen(event, this, &SeatTouches::releaseMouse);
}

// By day, or when the player has no role in the game, the targets stay as they are.
void SeatTouches::setTargets() {
  UserTableEntity& table = engine_.table;
  if (table.gameStatus == Const::GAME_STATUS_NIGHT && TableRules::playsRole(table))
    TableRules::setNightTargets(table);
}

void SeatTouches::showTask() {
  // A waiting gift hides the task of the role. What the player waits for is asked only if he has
  // nothing to do and the game is not ending; otherwise empty words go to the scene.
  QString words =
      gift_ ? "Tap who gets it" : TableRules::task(engine_.table, engine_.phases.isClockRunning());
  if (words.isEmpty() && !engine_.phases.isEnding())
    words = TableRules::awaited(engine_.table, engine_.phases.isGameWaiting());
  engine_.scene.middle().showTask(words);
}

void SeatTouches::showPyromaniaBurnBtn() {
  engine_.scene.middle().showPyromaniaBurnBtn(TableRules::canBurn(engine_.table));
}

void SeatTouches::pyromaniaBurnEvent() {
  // The gift goes first, or showTask would still ask for its receiver. Button and targets are gone
  // before the request is sent, so the player cannot act again while he waits.
  releaseMouse();
  engine_.scene.middle().showPyromaniaBurnBtn(false);
  engine_.table.clearAllCanOperateFlg();
  showTask();
  engine_.send(SendXmlHelper::buildClientPyromaniaNightActionXml(engine_.table.tableId, engine_.player.uid,
                                                                 "1", "", engine_.syncIds.actionSynId));
}

// Marks of actions

void SeatTouches::showOperateIcon(int chair) {
  const QString action = engine_.table.seat(chair).currentOperateFlg;
  const GameRole& role = GameRole::of(engine_.mySeat().shenFen);
  // The player sees only marks of his own role's kind; a kidnapping, for instance, draws nothing
  // here for a doctor.
  if (role.marks == GameRole::NoMarks || action != role.action) return;
  // The old mark is removed before the new one is drawn, because the loop also passes over the
  // chair itself. Seats with a continuing mark keep theirs.
  if (role.marks == GameRole::OneMark)
    for (const OneUserEntity& seat : engine_.table.seats)
      if (seat.uid > 0 && seat.continueOperateFlg.isEmpty()) engine_.scene.removeOperateIcon(seat.chairId);
  engine_.scene.showOperateIcon(chair, action);
}

// The player's role decides: KeepsAll leaves the marks, ClearsAll removes flags and icons, and
// anything else clears the flags but leaves the icons standing.
void SeatTouches::clearNightMarks() {
  UserTableEntity& table = engine_.table;
  const GameRole::NightEnd end = GameRole::of(engine_.mySeat().shenFen).nightEnd;
  for (OneUserEntity& seat : table.seats) {
    if (seat.uid <= 0) continue;
    if (end != GameRole::KeepsAll) {
      // While a mark continues, the seat still names who set it, such as the kidnapper.
      if (seat.continueOperateFlg.isEmpty()) seat.actionChairId = -1;
      seat.currentOperateFlg.clear();
    }
    if (end == GameRole::ClearsAll) engine_.scene.removeOperateIcon(seat.chairId);
    // The release of the kidnapped does not depend on the player's role, so it clears again what
    // KeepsAll has skipped above.
    if (!TableRules::isKidnapped(table, seat, 1)) continue;
    seat.actionChairId = -1;
    seat.currentOperateFlg.clear();
    seat.continueOperateFlg.clear();
    seat.operateDayCount = 0;
    engine_.scene.removeKidnappedIcon(seat.chairId);
  }
}

// Gifts

void SeatTouches::aimGift(const GiftInfo& gift) {
  gift_ = gift;
  engine_.scene.footer().showGiftCancelSendUI(gift);
  showTask();
}

// Forgets the gift before the scene hears of it, since the scene may answer at once.
void SeatTouches::releaseMouse() {
  // Calls with no gift waiting end here, so any path may call this without asking first.
  if (!gift_) return;
  gift_.reset();
  engine_.scene.footer().removeGiftCancelSendUI();
  showTask();
}

// Touches

void SeatTouches::clickRenWuEvent(const ClickRenWuEvent& event) {
  const UserTableEntity& table = engine_.table;
  const int chair = event.choseChairId;
  // A copy is taken because releaseMouse empties gift_ before the gift is sent.
  if (const std::optional<GiftInfo> gift = gift_) {
    releaseMouse();
    engine_.scene.ignoreHastyTapsOn(chair);
    // A gift without a type counts as type 0. If this seat cannot receive it, nothing is sent, and
    // the player has to pick the gift again.
    if (table.isCanReceiveGiftPlayer(chair, gift->type.value_or(0)))
      engine_.gifts.sendPlayerUsePropXml(*gift, chair);
    return;
  }
  if (TableRules::isRunning(table)) return act(TableRules::actionAt(table, chair), chair);
  if (table.chairId >= 0 && engine_.phases.isEnding()) return;  // that was meant for the game
  const int uid = table.seat(chair).uid;
  // At a table whose matchTableFlag is "1" the player can open only his own info.
  const bool isKnown = table.matchTableFlag != "1" || chair == table.chairId;
  if (uid > 0 && isKnown) engine_.raise(ShowPersonalInfoDiaEvent({.uid = uid}));
}

// Taking a vote back names no chair. Actions other than the two votes find their message builder
// through the role, and one without a builder sends nothing.
void SeatTouches::act(const QString& action, int chair) {
  const UserTableEntity& table = engine_.table;
  const int uid = engine_.player.uid;
  const QString id = engine_.syncIds.actionSynId;
  if (action == Const::RENWU_OPERATE_FLG_TOUPIAO)
    engine_.send(SendXmlHelper::buildClientPlayerVoteActionXml(table.tableId, uid, chair, id));
  else if (action == Const::RENWU_OPERATE_FLG_HUIPIAO)
    engine_.send(SendXmlHelper::buildClientPlayerRegretActionXml(table.tableId, uid, id));
  else if (const auto message = GameRole::of(action).message)
    engine_.send(message(table, uid, chair, id));
}
