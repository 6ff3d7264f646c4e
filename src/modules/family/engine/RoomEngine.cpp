/*
 * Keeps the table of seats and the pane of a clan's room in step with what the server says. Seat
 * messages, for all chairs or for one, end in `dealOneSitUserInfo`, which updates the table, then
 * the pane, then queues a motion. The pane reports each finished motion, and that starts the
 * chair's next one.
 */
#include "family/engine/RoomEngine.h"

#include "family/Events.h"
#include "rules/entity/UserEntity.h"
#include "rules/table/TableRules.h"
#include "rules/util/KillRenWuConstant.h"

namespace family {

using Motions = KillRenWuConstant;

// `room_` is declared last and so is built after `motions_`. The callback therefore reaches it
// through `this` and must not run before the constructor's body.
RoomEngine::RoomEngine(FamilyEntity& family, std::unique_ptr<RoomPane> room)
    : family_(family),
      motions_(
          table_,
          [this](const RenWuMotion& motion) { room_->playRenWuMotion(table_.seat(motion.chairId), motion); }),
      room_(std::move(room)) {
  add(*room_);
  relay(*room_, {SendChatEvent::kType, ShowPersonalInfoDiaEvent::kType, ShowPetInfoEvent::kType});
  room_->listen(this, &RoomEngine::renWuMotionPlayOverEvent);
  // Once the room is gone, a late failure of the wait must not raise "ReturnToLobbyEvent" any
  // more.
  listen(kWentOffScreen, this, [this] { leaving_.clear(); });
}

void RoomEngine::startRoomEngine() {
  // Without this the players of the last visit would still sit in the table.
  table_ = UserTableEntity();
  room_->initRoomPane();
}

void RoomEngine::leave(const QString& event) {
  // The wait comes first because a listener may act on the event at once, even take the room off
  // the screen, which has to find the wait in order to clear it.
  leaving_.await(event, {.failed = [this] { raise("ReturnToLobbyEvent"); }});
  raise(event);
}

// Seats

int RoomEngine::myChair() const { return table_.getChairIdByUid(::PublicCommonEntity::myUserEntity->uid); }

void RoomEngine::allSeatInfoToClient(const ServerMessage& list) {
  // Splitting an empty text still gives one empty record, which would be applied to chair 0.
  if (list.text("allSeatInfo").isEmpty()) return;
  // A record's place is its chair: "a:b:c" fills chairs 0, 1 and 2.
  for (int chair = 0; const QString& record : list.text("allSeatInfo").split(':'))
    dealOneSitUserInfo(chair++, record);
  seatsChanged();
}

void RoomEngine::oneSeatInfoToClient(const ServerMessage& seat) {
  dealOneSitUserInfo(TableRules::chairOf(seat.text("sitChairId")), seat.text("oneSeatInfo"));
  seatsChanged();
}

void RoomEngine::dealOneSitUserInfo(int chair, const QString& record) {
  OneUserEntity& seat = table_.seat(chair);
  if (seat.chairId < 0) return;
  const QStringList fields = record.split(';');
  // A split gives at least one field, so `fields[0]` exists even for an empty record. The later
  // ones are read with `value`, which gives an empty text where a record is short.
  const int uid = CommonMethod::wholeNumber(fields[0]);
  if (uid != seat.uid) seat.initInfo();  // nobody acts what was meant for the last one
  if (uid <= 0) return room_->removeOneChair(chair);

  seat.uid = uid;
  seat.familyNickname = fields.value(1);
  seat.nickName = fields.value(2);
  seat.userTitle = fields.value(3);
  seat.figureStr = fields.value(4);
  seat.vipGrade = CommonMethod::wholeNumber(fields.value(5));
  seat.score = CommonMethod::wholeNumber(fields.value(6));
  // `myChair` searches the table by uid, so `seat.uid` has to be set before this. A record
  // "7;TG;Ann;;;2;150" arrives here as uid 7, tag "TG", nickname "Ann", VIP grade 2 and score 150.
  room_->showSeat(seat, chair == myChair());
  motions_.push({.chairId = chair, .motionNumber = Motions::RenWu_MC_Type_Static});
}

void RoomEngine::updateUserTitleToClient(const ServerMessage& title) {
  table_.seat(TableRules::chairOf(title.text("chairId"))).userTitle = title.text("userTitle");
}

void RoomEngine::updateMyNickname() {
  room_->updateNickName(myChair(), ::PublicCommonEntity::myUserEntity->nickname);
}

void RoomEngine::renWuMotionPlayOverEvent(const RenWuMotionPlayOverEvent& end) {
  if (motions_.end(end.chairId, end.motionNumber)) motions_.playNext(end.chairId);
}

}  // namespace family
