/*
 * Creates the friends module, subscribes to its events and passes them on to the common server
 * connection, the lobby footer and the location follower.
 */
#include "text/userplayer/FriendRelay.h"

#include "platform/core/ClassRegistry.h"
#include "rules/socketdata/SendXmlHelper.h"
#include "text/userplayer/ChoiceSeat.h"

void FriendRelay::initFriendClientPane() {
  module = ClassRegistry::create<FriendsModule>(FriendsModule::kClass);
  if (!module) return;
  // The events shared with other modules are handled there; the ones below concern only friends.
  seat_.moduleNews.hear(*module);
  module->listen(this, &FriendRelay::sendFriendMessage);
  module->listen(this, [this](const GoWithFriendEvent& event) {
    seat_.locationFollower.goWithFriend(QString(event.location));
  });
  module->listen(this, [this](const UnreadMessagesEvent& event) {
    seat_.gameLobbyFooterPane.showUserHaveNewMsg(QString::number(event.count));
  });
  module->listen(FriendsModule::kShowsMessages, this,
                 [this] { seat_.gameLobbyFooterPane.showFootXiaoXiChose(); });
}

void FriendRelay::sendFriendMessage(const SendFriendMessageEvent& message) {
  // Without a connection nothing is sent or queued, and the module is told why. It exists here,
  // since it raised the event.
  if (!seat_.commonSocket.isConnected()) return module->keptNewestLine("Disconnected");
  seat_.commonSocket.send(
      SendXmlHelper::buildSendFriendChatXml(seat_.myUserEntity.uid, message.fuid, message.content));
}
