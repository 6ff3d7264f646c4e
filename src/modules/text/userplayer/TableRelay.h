#pragma once
// What passes between the table and the rest of the game: lines of chat that come from elsewhere, the
// password of a table, proposals. The client controller owns it.
#include "rules/socketdata/ServerMessage.h"
#include "text/ui/popup/CoupleRequestForm.h"
#include "text/ui/popup/CoupleTiShiForm.h"

class ChoiceSeat;

class TableRelay : public Notifier {
 public:
  explicit TableRelay(ChoiceSeat& seat);
  bool handle(const ServerMessage& message);

  // A loudspeaker's line for the table's chat: words in front, who speaks, and what.
  void addLoudspeaker(const QString& kind, const QString& familyNickname, const QString& chat,
                      const char* color);

 private:
  void vipChatToClient(const ServerMessage& message);
  void getAnnouncementChat(const ServerMessage& message);
  void playerMakeProposalToClient(const ServerMessage& proposal);
  void playerProposalReturnToClient(const ServerMessage& answer);
  void coupleAgreeOrRefuseEvent(const CoupleAgreeOrRefuseEvent& answer);

  ChoiceSeat& seat_;
  CoupleRequestForm proposal_;
  CoupleTiShiForm answer_;
};
