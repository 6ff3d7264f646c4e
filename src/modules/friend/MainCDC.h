#pragma once
#include "friend/FriendListInfoPane.h"
#include "friend/MessageListInfoPane.h"
#include "friend/PlayerDetailInfoUI.h"
#include "friend/TalkWithFriendUI.h"
#include "widgets/FriendsModule.h"

namespace mirbkillfriend {

// The friend module: it asks the web server for lists, chats and players, and decides which screen shows. The
// card of a player lies over all others. Live lines travel through the common server, with which the client
// controller talks.
class MainCDC : public FriendsModule {
 public:
  MainCDC();
  void open(const Event& tab) override;

  void dealAddFriendEvent(const QString& nickname) override;
  void dealJoinBlackEvent(const QString& nickname) override;
  bool receiveNewFriendMsg(const PrivateMessage& message) override;
  void sendNewFriendMsgResult(const QString& sendFlag, const QString& message) override;
  void keptNewestLine(const QString& message) override;
  void connectionRenewed() override;

 private:
  // The tabs
  void showAllFriendsInfo();
  void showAllMessageInfoUI();
  void chooseMessages();
  void leaveTab();
  void getAllFriend();
  void getAllMessage();
  void renew();  // what is on the screen
  void refreshFriendList();
  void ignoreAllMessage();
  void resetNotReadCount();

  // The card
  void search(const QString& nickname);
  void showCard(const PlayerInfo& player);
  void closeCard();
  void changeRelation(const char* action, const QString& nickname, Subject subject);
  void changeRelationComplete(const XmlNode& answer);
  void deletePlayer();
  void deletePlayerComplete(const XmlNode& answer);

  // The chats
  void openTalk(int fuid, const QString& nickname);
  void getChatHistory(int fuid, const QString& nickname, int place);
  void getChatHistoryComplete(const XmlNode& answer, int place);
  void showTalk(const Talk& talk);
  void closeTalk();
  void sendLine(const QString& typed);
  void addLine(const Conversation& line);
  void takeBack(int number);  // of a refused line
  void setReceived(int fuid);
  bool isInTalkWith(int fuid) const { return fuid == talkUid_ && isOnScreen(); }
  bool isStillAt(int place) const { return place == place_ && isOnScreen(); }

  bool hasFriends_ = false, hasMessages_ = false;  // the servers' lists have come and hold
  QString ownPic_;
  std::map<int, Talk> talks_;    // by the other's uid, once their history has come
  QSet<int> outrun_;             // whose lines came while their history may have been on its way
  int sent_ = 0, answered_ = 0;  // lines
  int talkUid_ = 0;              // who is in the chat window; 0: it is closed
  int place_ = 0;                // grows as the player goes elsewhere: late answers open nothing there
  qint64 nextRefresh_ = 0;

  Shape background_;
  FriendListInfoPane friendListInfoPane_;
  MessageListInfoPane messageListInfoPane_;
  TalkWithFriendUI talkWithFriendUI_;
  PlayerDetailInfoUI playerDetailInfoUI_;
};

}  // namespace mirbkillfriend
