#pragma once
// The clans as the client controller knows them. They send over both connections; what arrives there the
// controller hands over, also while they are closed.
#include "widgets/FeatureModule.h"

class ServerConnection;

struct FamilyModule : FeatureModule {
  static constexpr int kVipChat = 3;  // the other chats, 1 and 2, are the clan's own

  virtual void setServers(ServerConnection& gameSocket,
                          ServerConnection& commonSocket) = 0;  // before all else
  virtual void setCommonSocket() = 0;  // there is a new common connection, or a new sign-in to a game server
  virtual void commonSocketDateHelper(
      const QString& xml) = 0;  // a message that the main client does not know
  virtual void addChatContentText(int chatType, const QString& markup) = 0;
};
