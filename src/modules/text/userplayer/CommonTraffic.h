#pragma once
// The client's talk with the common server, which carries what crosses game servers: private messages, mail
// and notices. The client controller owns it. Nobody waits for the common server: without it the player goes
// on playing.
#include "rules/socketdata/ServerConnection.h"
#include "rules/socketdata/ServerMessage.h"

class ChoiceSeat;

class CommonTraffic : public Notifier {
 public:
  explicit CommonTraffic(ChoiceSeat& seat);
  void getCommonServerId(const QString& commonServerId);  // connects, if the sign-in named that server
  void close();

 private:
  void connected();
  void commonSocketDateHelper(const ServerConnection::MessageEvent& event);
  void userHaveNewMsg(const ServerMessage& message);
  void receiveNewFriendMsg(const ServerMessage& message);
  void sendNewFriendMsgResult(const ServerMessage& message);
  void playerRemainMoneyToClient(const ServerMessage& balances);
  void familyChatInfoToClient(const ServerMessage& line);

  ChoiceSeat& seat_;
  bool wasConnected_ = false;
  Timer logout_;
};
