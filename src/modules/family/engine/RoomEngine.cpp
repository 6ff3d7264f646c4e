#include "family/engine/RoomEngine.h"

#include "family/Events.h"
#include "rules/entity/UserEntity.h"
#include "rules/table/TableRules.h"
#include "rules/util/KillRenWuConstant.h"
#include "widgets/PublicCommonUICollection.h"

namespace family {

using Motions = KillRenWuConstant;

RoomEngine::RoomEngine(FamilyEntity& family, std::unique_ptr<RoomPane> room)
    : leaving_([this] {
        PublicCommonUICollection::showMessage("No answer from the server.");
        raise("ReturnToLobbyEvent");
      }),
      family_(family),
      room_(std::move(room)) {
  add(*room_);
  relay(*room_, {SendChatEvent::kType, ShowPersonalInfoDiaEvent::kType, ShowPetInfoEvent::kType});
  room_->listen(RenWuMotionPlayOverEvent::kType, this, &RoomEngine::renWuMotionPlayOverEvent);
  listen(kWentOffScreen, this, [this] { leaving_.stop(); });
}

void RoomEngine::startRoomEngine() {
  table_ = UserTableEntity();
  room_->initRoomPane();
}

void RoomEngine::leave(const QString& event) {
  if (!leaving_.isRunning()) leaving_.start();  // who presses again and again waits no longer for that
  raise(event);
}

// Seats

int RoomEngine::myChair() const { return table_.getChairIdByUid(::PublicCommonEntity::myUserEntity->uid); }

void RoomEngine::allSeatInfoToClient(const ServerMessage& list) {
  if (list.text("allSeatInfo").isEmpty()) return;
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
  room_->showSeat(seat, chair == myChair());
  pushOneRenWuMotion({.chairId = chair, .motionNumber = Motions::RenWu_MC_Type_Static});
}

void RoomEngine::updateUserTitleToClient(const ServerMessage& title) {
  table_.seat(TableRules::chairOf(title.text("chairId"))).userTitle = title.text("userTitle");
}

void RoomEngine::updateMyNickname() {
  room_->updateNickName(myChair(), ::PublicCommonEntity::myUserEntity->nickname);
}

// What the figures act

void RoomEngine::pushOneRenWuMotion(RenWuMotion wanted) {
  OneUserEntity& seat = table_.seat(wanted.chairId);
  wanted.motionType = Motions::getRenWuMotionType(wanted.motionNumber);
  const auto motion = std::make_shared<RenWuMotion>(wanted);
  switch (TableRules::turnOf(seat, motion->motionNumber, false)) {
    case TableRules::MotionTurn::Dropped:
      break;
    case TableRules::MotionTurn::Waits:
      seat.pushOneRenWuMotion(motion);
      break;
    case TableRules::MotionTurn::ReplacesTheLast:
      seat.replaceLastRenWuMotion(motion);
      break;
    case TableRules::MotionTurn::PlaysNow:
      seat.renWuMotionList = {motion};
      playRenWuMotion(motion);
  }
}

// The end can come inside the last call.
void RoomEngine::playRenWuMotion(const std::shared_ptr<RenWuMotion>& motion) {
  OneUserEntity& seat = table_.seat(motion->chairId);
  motion->playFlg = 1;
  seat.isPlayRenWuMotionObject = motion;
  room_->playRenWuMotion(seat, RenWuMotion(*motion));
}

void RoomEngine::renWuMotionPlayOverEvent(const RenWuMotionPlayOverEvent& end) {
  OneUserEntity& seat = table_.seat(end.chairId);
  if (!seat.isPlayRenWuMotionObject || seat.isPlayRenWuMotionObject->motionNumber != end.motionNumber) return;
  seat.isPlayRenWuMotionObject = nullptr;
  if (const auto next = seat.getNextRenWuMotion()) playRenWuMotion(next);
}

}  // namespace family
