#pragma once
// What both rooms of a clan have in common: who sits where, what the seated figures act, the talk and the way
// out. The engine of the clans makes a room at the first entry, begins each visit and hands over what the
// common server says about it; it sends what the room raises:
//
// SendChatEvent, ShowPersonalInfoDiaEvent and ShowPetInfoEvent of a seated member, and the event of leaving.
// When nothing comes of that, "ReturnToLobbyEvent".
#include "family/entity/FamilyEntity.h"
#include "family/ui/room/RoomPane.h"
#include "rules/event/Events.h"
#include "rules/socketdata/AwaitedAnswers.h"
#include "rules/socketdata/MessageHandlers.h"
#include "rules/table/MotionQueue.h"
#include "widgets/PublicCommonUICollection.h"

namespace family {

class RoomEngine : public Sprite {
 public:
  virtual void startRoomEngine();
  virtual bool handle(const ServerMessage& message) = 0;  // false for what the room does not know

  void showMyInfo(Sprite& myInfo) { room_->showMyInfo(myInfo); }
  void addChatContentText(int chatType, const QString& markup) {
    room_->chat.addChatContentText(chatType, markup);
  }
  void clearChatInputUI() { room_->chat.clearChatInputUI(); }
  void updateMyNickname();
  void stay() { leaving_.refuse(); }  // the server has said why he can't leave
  int myChair() const;                // -1 for none

 protected:
  RoomEngine(FamilyEntity& family, std::unique_ptr<RoomPane> room);
  RoomPane& room() { return *room_; }

  void allSeatInfoToClient(const ServerMessage& list);
  void oneSeatInfoToClient(const ServerMessage& seat);
  void updateUserTitleToClient(const ServerMessage& title);
  virtual void seatsChanged() {}

  void leave(const QString& event);                                // which the server has to answer
  AwaitedAnswers leaving_{PublicCommonUICollection::showMessage};  // by these events

  FamilyEntity& family_;
  UserTableEntity table_;
  MotionQueue motions_;

 private:
  void dealOneSitUserInfo(int chair, const QString& record);
  void renWuMotionPlayOverEvent(const RenWuMotionPlayOverEvent& end);

  std::unique_ptr<RoomPane> room_;
};

}  // namespace family
