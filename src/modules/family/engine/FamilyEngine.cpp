/*
 * Keeps the clan screens in step with two sources. The web server's status decides between the
 * clan list, a pending application, the founders' list and the clan itself, in
 * getMyFamilyStatusComplete(). Messages of the common server enter through
 * commonSocketDateHelper() and move the player between lobby and rooms by way of showLocation().
 * myFamily holds what is known of the clan and is shared with the panes and rooms, and awaited
 * tracks the answers still due. setServers() has to come before all that sends.
 */
#include "family/engine/FamilyEngine.h"

#include "family/socketdata/SendXmlHelper.h"
#include "family/socketdata/XmlDataHelper.h"
#include "family/util/Constant.h"
#include "platform/core/ClassRegistry.h"
#include "rules/entity/UserEntity.h"
#include "widgets/PublicCommonUICollection.h"

namespace family {

const EntryClass<FamilyEngine> kEntry("com.vzk.application.mirbkillfamily.main.MainCDC");

namespace {
const QString kMembership = "Membership";  // is answered by a status, after a new common connection
}  // namespace

FamilyEngine::FamilyEngine() {
  familyPane.listen("ClickGoBackBtnEvent", this, [this] { close(); });
  // Leaving the screen ends all waiting, so that an answer that never comes has no effect on a
  // closed module.
  listen(kWentOffScreen, this, [this] { awaited.clear(); });
}

void FamilyEngine::setServers(ServerConnection& game, ServerConnection& common) {
  // Only the addresses are kept, so both connections must outlive their use here. open() reads
  // commonSocket without a test for null.
  gameSocket = &game;
  commonSocket = &common;
}

void FamilyEngine::open(const Event&) {
  if (!commonSocket->isConnected()) {
    PublicCommonUICollection::showMessage("Disconnected");
    return close();
  }
  removeRooms();
  add({familyPane, familyPopPane});
  familyPopPane.removeFamilyListDiaUI();
  familyPopPane.removeFamilyMemberPane();
  familyPopPane.removeBankUIFun();
  getMyFamilyStatus();
}

// What the player is to a clan

void FamilyEngine::getMyFamilyStatus() {
  if (!isOpen()) return;  // every opening asks
  // What the screens show may no longer be true then.
  AskOptions options{.failed = [this] { close(); }};
  // The waiting text appears only while the clan's own screen is not up. A member who already sees
  // it is asked about quietly.
  if (!familyPane.has(familyPane.dailyStarUI)) options.wait = "Searching...";
  web.ask(
      requests::kStatus, {}, [this](const XmlNode& answer) { getMyFamilyStatusComplete(answer); }, options);
}

void FamilyEngine::checkStatus() {
  // One status question at a time is enough, as the full one renews the screens anyway.
  if (!isOpen() || web.isAsking(requests::kStatus)) return;
  web.ask(requests::kStatus, {},
          [this](const XmlNode& answer) {
            // If status_ is 2 and the answer is 2 again, the screens stay as they are.
            if (CommonMethod::wholeNumber(answer.text("resStatus")) != status_)
              getMyFamilyStatusComplete(answer);
          },
          {.failure = ""});
}

void FamilyEngine::getMyFamilyStatusComplete(const XmlNode& answer) {
  const int status = status_ = CommonMethod::wholeNumber(answer.text("resStatus"));
  enum { kNoClan = 1, kMember, kApplied, kFounding };
  // An application or a founding may be settled by others. The new common connection that follows
  // makes setCommonSocket() ask again.
  waitForGetInfo_ = status == kApplied || status == kFounding;
  awaited.settle(kMembership);
  if (status == kMember && roomHere() && has(*roomHere())) return;  // he was faster than this answer
  familyPopPane.removeFamilyListDiaUI();
  familyPopPane.removeFamilyMemberPane();
  if (status == kMember) {
    familyPane.removeApplyWaitUI();
    familyPopPane.removeExamineFamilyDiaUI();
    familyPane.showFamilyUI();
    showLocation(Constant::FAMILY_LOCATIN_LOBBY);
    waitForGetInfo_ = !commonSocket->isConnected();  // the next one will tell what the lobby shows
    commonSocket->send(
        SendXmlHelper::buildUserGetFamilyLobbyInfoXml(::PublicCommonEntity::myUserEntity->uid));
    return awaited.await("FamilyLobbyInfo");
  }
  // From here on the player is no member, whatever the number. One outside the enum also clears
  // the clan, then ends in a message and closes the module.
  forgetClan();
  if (status == kNoClan) {
    familyPopPane.initShowAllFamilyCell();
  } else if (status == kApplied) {
    familyPane.showPending(answer.text("familyname"));
  } else if (status == kFounding) {
    web.ask(requests::kFounders, {},
            [this](const XmlNode& founders) {
              // Without both it has been founded or given up since.
              if (!founders.child("allMember") && !founders.child("dayCount")) {
                WebActions::showRefusal(founders.text("message"));
                return close();
              }
              familyPopPane.showCreatingMemberList(CreatingFamily::of(founders));
            },
            {.failed = [this] { close(); }, .wait = "Loading..."});
  } else {
    PublicCommonUICollection::showMessage(::Characters::NO_ANSWER);
    close();
  }
}

// The player is in no clan any more. The next one shows nothing of the last.
void FamilyEngine::forgetClan() {
  // The rooms leave the stage before they are destroyed. Afterwards roomHere() finds none, even if
  // the location still names one.
  removeRooms();
  memberRestRoomEngine.reset();
  presidentRoomEngine.reset();
  familyPane.removeApplyWaitUI();
  familyPane.removeFamilyUI();
  familyPopPane.removeExamineFamilyDiaUI();
  familyPane.dailyStarUI.clear();
  familyPopPane.diQiuUI.setRankTextValue({}, {});
  familyPopPane.removeDiQiu();
  familyPopPane.removeFamilyNoticeDiaUI();
  familyPopPane.removeBankUIFun();
  familyPopPane.removeMyInfo();
  myFamily.clear();
}

void FamilyEngine::joined(const QString& familyId, const QString& userIdStr) {
  // The game server is told even while the module is closed. The waiting below is only for open
  // screens, because the next opening asks for the status anyway.
  gameSocket->send(
      SendXmlHelper::buildUpdateFamilyInfoXml(CommonMethod::wholeNumber(familyId), userIdStr, int(kJoined)));
  if (!isOpen()) return;
  waitForGetInfo_ = true;
  // The wait ends when a status arrives. Should no new connection come, the status is asked for
  // directly.
  awaited.await(kMembership, {.failed = [this] { getMyFamilyStatus(); }, .mustCome = true});
}

void FamilyEngine::tellMembership(const QString& uidStr, Membership joinOrLeave) {
  const QString message =
      SendXmlHelper::buildUpdateFamilyInfoXml(myFamily.familyId, uidStr, int(joinOrLeave));
  gameSocket->send(message);
  commonSocket->send(message);
}

void FamilyEngine::setCommonSocket() {
  if (waitForGetInfo_) getMyFamilyStatus();
}

// Where the player is

bool FamilyEngine::sendXmlToServer(const QString& message) {
  // False means that nothing was sent and the player has been told. True means only that the
  // message was handed over, not that the server agreed.
  if (!commonSocket->isConnected()) {
    PublicCommonUICollection::showMessage("Disconnected");
    return false;
  }
  commonSocket->send(message);
  return true;
}

void FamilyEngine::goTo(int location) {
  // Only the wish is noted here. myFamily.location changes when the server confirms it.
  goal_ = location;
  const int uid = ::PublicCommonEntity::myUserEntity->uid;
  if (!sendXmlToServer(SendXmlHelper::buildUserJoinInFamilySomeRoomXml(uid, location))) return;
  const bool isThere = location == myFamily.location;  // then the server need not answer
  awaited.await("MyLocationInfo", {.failure = isThere ? QString() : ::Characters::NO_ANSWER});
}

void FamilyEngine::clearAllFamilyUIFun() { showLocation(Constant::FAMILY_LOCATIN_LOBBY); }

void FamilyEngine::myLocationInfoToClient(const ServerMessage& place) {
  showLocation(place.number("location"));
}

void FamilyEngine::showLocation(int location) {
  if (location == Constant::FAMILY_LOCATIN_OUTSIDE) forgetClan();
  // Recorded even while the module is closed, and only the screens wait for it to be open.
  myFamily.location = location;
  if (!isOpen()) return;
  switch (location) {
    case Constant::FAMILY_LOCATIN_OUTSIDE: return close();
    case Constant::FAMILY_LOCATIN_LOBBY:
      familyPopPane.removeFamilyNoticeDiaUI();
      familyPopPane.showDiQiu();
      removeRooms();
      add(familyPopPane);
      return familyPopPane.showMyInfo();
    case Constant::FAMILY_LOCATIN_REST_ROOM: return showRoom(memberRestRoomEngine);
    case Constant::FAMILY_LOCATIN_LEADER_ROOM: return showRoom(presidentRoomEngine);
    case Constant::FAMILY_LOCATIN_GOLD_ROOM:  // which the player may have left before he was in
      // If the bank was closed before the server confirmed the entry, the player is sent back to
      // the lobby. If goal_ names another place, he has already asked to go there and needs no
      // second request. goTo() changes goal_, so a repeated confirmation does not ask twice.
      if (!familyPopPane.isFamilyBankOpen() && goal_ == location) goTo(Constant::FAMILY_LOCATIN_LOBBY);
  }
}

template <class Room>
void FamilyEngine::showRoom(std::unique_ptr<Room>& room) {
  web.giveUpAsking(requests::kBank);
  familyPopPane.removeFamilyNoticeDiaUI();
  familyPopPane.removeDiQiu();
  removeRooms();
  // A room is made at the first entry and kept until forgetClan(). Its events are connected only
  // then, since doing so at each entry would handle them several times.
  if (!room) {
    room = std::make_unique<Room>(myFamily);
    roomActions_.hear(*room);
  }
  room->startRoomEngine();
  add({*room, familyPopPane});
  room->showMyInfo(familyPopPane.myInfoUI);
}

void FamilyEngine::removeRooms() {
  if (memberRestRoomEngine) {
    memberRestRoomEngine->releaseMouse();
    remove(*memberRestRoomEngine);
  }
  if (presidentRoomEngine) remove(*presidentRoomEngine);
}

// Null in the lobby, and also in a room whose engine has not been made, as when the location
// arrived while the module was closed. Callers must test for it.
RoomEngine* FamilyEngine::roomHere() const {
  switch (myFamily.location) {
    case Constant::FAMILY_LOCATIN_REST_ROOM: return memberRestRoomEngine.get();
    case Constant::FAMILY_LOCATIN_LEADER_ROOM: return presidentRoomEngine.get();
    default: return nullptr;
  }
}

// What the common server says

void FamilyEngine::commonSocketDateHelper(const QString& xml) {
  static const MessageHandlers<FamilyEngine> handlers = {
      {"MyFamilyMemberInfo", &FamilyEngine::myFamilyMemberInfoToClient},
      {"FamilyNotice", &FamilyEngine::familyNoticeToClient},
      {"FamilyNum", &FamilyEngine::familyNumToClient},
      {"TodayCharmKing", &FamilyEngine::todayCharmKingToClient},
      {"FamilyLobbyInfo", &FamilyEngine::familyLobbyInfoToClient},
      {"MyLocationInfo", &FamilyEngine::myLocationInfoToClient},
      {"FamilyRestRoomOneUserInfo", &FamilyEngine::restRoomOneUserInfoToClient},
      {"MessageInfo", &FamilyEngine::messageInfoToClient},
  };
  const std::optional<ServerMessage> message = XmlDataHelper::dateHelper(xml);
  if (!message) return;
  // Has to come before the handlers. A confirmed gold room can make goTo() await a new
  // MyLocationInfo, which this same message would otherwise settle at once.
  awaited.hear(*message);
  if (handlers.handle(*this, *message)) return;
  // What has no handler above belongs to the room the player is in, and is dropped if there is
  // none.
  if (RoomEngine* const room = roomHere()) room->handle(*message);
}

void FamilyEngine::myFamilyMemberInfoToClient(const ServerMessage& info) {
  myFamily.familyId = info.number("familyId");
  myFamily.familyPosition = info.number("position");
  myFamily.charm = info.number("charm");
  myFamily.raise(FamilyEntity::kChangeEvent);
}

void FamilyEngine::familyNoticeToClient(const ServerMessage& notice) {
  // Equal ids are not enough: 0 on both sides names no clan and is turned away too.
  if (notice.number("familyId") <= 0 || notice.number("familyId") != myFamily.familyId) return;
  myFamily.familyNotice = notice.text("notice");
  myFamily.raise(FamilyEntity::kChangeEvent);
}

void FamilyEngine::familyNumToClient(const ServerMessage& rank) {
  familyPopPane.diQiuUI.setRankTextValue(rank.text("num"), rank.text("strength"));
}

void FamilyEngine::todayCharmKingToClient(const ServerMessage& star) {
  familyPane.dailyStarUI.show(star.number("uid"), star.number("charm"), star.text("figure"),
                              star.text("nickname"));
}

void FamilyEngine::familyLobbyInfoToClient(const ServerMessage& counts) {
  DiQiuUI& doors = familyPopPane.diQiuUI;
  doors.xiuXiShiNumber = counts.text("restRoomUserCount");
  doors.huiZhangShiNumber = counts.text("leaderRoomUserCount");
  doors.bankNumber = counts.text("goldRoomUserCount");
}

// The player's own charm is news wherever he is by now.
void FamilyEngine::restRoomOneUserInfoToClient(const ServerMessage& member) {
  // split() yields at least one field, so fields[0] exists even for an empty text. For a player
  // with uid 17, "17#,#a#,#b#,#c#,#250" sets the charm to 250.
  const QStringList fields = member.text("oneUserInfo").split("#,#");
  if (fields[0] == QString::number(::PublicCommonEntity::myUserEntity->uid)) {
    myFamily.charm = CommonMethod::wholeNumber(fields.value(4));
    myFamily.raise(FamilyEntity::kChangeEvent);
  }
  if (memberRestRoomEngine) memberRestRoomEngine->handle(member);
}

void FamilyEngine::messageInfoToClient(const ServerMessage& message) {
  // The server sends a text instead of what was asked for, so the waiting ends and the room is
  // told to stay before the player reads it.
  awaited.refuse();
  if (RoomEngine* const room = roomHere()) room->stay();
  if (isOpen()) PublicCommonUICollection::showMessage(message.text("content"));
}

// Rooms that were entered once go on collecting lines.
void FamilyEngine::addChatContentText(int chatType, const QString& markup) {
  // A line of any type but VIP counts as the answer to a chat message sent.
  if (chatType != Constant::CHAT_UI_TYPE_VIP) awaited.settle("FamilyChatInfo");
  if (memberRestRoomEngine) memberRestRoomEngine->addChatContentText(chatType, markup);
  if (presidentRoomEngine) presidentRoomEngine->addChatContentText(chatType, markup);
}

}  // namespace family
