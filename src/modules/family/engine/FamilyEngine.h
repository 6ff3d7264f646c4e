#pragma once
// The clans: for who has none the list of clans, for members the lobby of theirs with its rooms. The web
// server says what a player is to a clan, and the common server where in it he is; the screens follow.
// Collaborators send what the player wants.
//
// While the module is closed, what arrives changes what it knows and no more: a game may be running.
#include "family/Events.h"
#include "family/engine/LobbyActions.h"
#include "family/engine/MemberRestRoomEngine.h"
#include "family/engine/PresidentRoomEngine.h"
#include "family/engine/RoomActions.h"
#include "family/ui/lobby/FamilyPane.h"
#include "family/ui/lobby/FamilyPopPane.h"
#include "widgets/FamilyModule.h"

namespace family {

class FamilyEngine : public FamilyModule {
 public:
  FamilyEngine();

  void open(const Event& request) override;
  bool mayEnd() const override { return false; }
  void setServers(ServerConnection& gameSocket, ServerConnection& commonSocket) override;
  void setCommonSocket() override;
  void commonSocketDateHelper(const QString& xml) override;
  void addChatContentText(int chatType, const QString& markup) override;

  bool isOpen() const { return parent(); }
  void getMyFamilyStatus();  // and the screens for it
  void checkStatus();        // other screens only if that has changed: after a lost answer, or a refusal
  // The player belongs to a clan now. The servers show him in by a new common connection.
  void joined(const QString& familyId, const QString& userIdStr);
  void tellMembership(const QString& uidStr,
                      Membership joinOrLeave);   // of the player's clan, to both servers
  bool sendXmlToServer(const QString& message);  // to the common one; without it the player reads so
  void goTo(int location);                       // asks the common server for that
  void clearAllFamilyUIFun();                    // to the clan's lobby, and nobody is told
  RoomEngine* roomHere() const;                  // none outside the two rooms

  FamilyEntity myFamily;
  FamilyPane familyPane;
  FamilyPopPane familyPopPane{myFamily};
  std::unique_ptr<MemberRestRoomEngine> memberRestRoomEngine;  // from the first entry on
  std::unique_ptr<PresidentRoomEngine> presidentRoomEngine;
  ServerConnection* gameSocket = nullptr;
  ServerConnection* commonSocket = nullptr;
  AwaitedAnswers awaited{PublicCommonUICollection::showMessage};  // of the common server
  XMLOption web{this};
  LobbyActions lobbyActions{*this};

 private:
  void getMyFamilyStatusComplete(const XmlNode& answer);
  void forgetClan();
  void showLocation(int location);
  template <class Room>
  void showRoom(std::unique_ptr<Room>& room);
  void removeRooms();

  void myFamilyMemberInfoToClient(const ServerMessage& info);
  void familyNoticeToClient(const ServerMessage& notice);
  void familyNumToClient(const ServerMessage& rank);
  void todayCharmKingToClient(const ServerMessage& star);
  void familyLobbyInfoToClient(const ServerMessage& counts);
  void myLocationInfoToClient(const ServerMessage& place);
  void restRoomOneUserInfoToClient(const ServerMessage& member);
  void messageInfoToClient(const ServerMessage& message);

  int status_ = 0;               // last told by the web server
  bool waitForGetInfo_ = false;  // the next common connection brings another status
  int goal_ = 0;                 // the location asked for last; the server may be slow to confirm it
  RoomActions roomActions_{*this};
};

}  // namespace family
