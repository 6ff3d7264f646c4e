#pragma once
// The friend module as the client controller knows it: the screens behind the tabs "Messages" and "Friends".
// It is made at the sign-in and ends with it, and does its duty also while it is closed. open() gets the
// event of the tab.
#include "platform/core/TypedEvent.h"
#include "widgets/FeatureModule.h"

struct PrivateMessage {
  int fuid = 0;  // the other player
  QString username, content;
  QString userPic = {};  // the address of his picture
};

// The player wrote a line. The common server carries it.
using SendFriendMessageEvent = TypedEvent<"SendFriendMessageEvent", PrivateMessage>;

struct GoWithFriendFields {
  QString location;  // "<game type>_<server>_<table>"
};
using GoWithFriendEvent = TypedEvent<"GoWithFriendEvent", GoWithFriendFields>;

struct UnreadMessagesFields {
  int count = 0;  // in all conversations; told while the module is open
};
using UnreadMessagesEvent = TypedEvent<"UnreadMessagesEvent", UnreadMessagesFields>;

struct FriendsModule : FeatureModule {
  static inline const QString kClass = QStringLiteral("com.vzk.application.mirbkillfriend.main.MainCDC");
  // The messages are shown, also without a touch on their tab.
  static constexpr QLatin1String kShowsMessages{"ShowFootXiaoXiChose"};

  virtual void dealAddFriendEvent(const QString& nickname) = 0;
  virtual void dealJoinBlackEvent(const QString& nickname) = 0;
  virtual bool receiveNewFriendMsg(const PrivateMessage& message) = 0;  // whether the player reads it now
  // The answers come in the order of the lines.
  virtual void sendNewFriendMsgResult(const QString& sendFlag, const QString& message) = 0;
  virtual void keptNewestLine(const QString& message) = 0;  // it never left, and no answer comes
  virtual void connectionRenewed() = 0;  // what came in between is known to the servers alone
};
