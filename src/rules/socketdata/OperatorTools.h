#pragma once
// What a game master can do to players and tell them, in the name of the signed-in account. The game server
// checks whether he may.
#include <QString>
#include <functional>

class OperatorTools {
 public:
  using Send = std::function<void(const QString& message)>;  // to the game server
  explicit OperatorTools(Send send) : send_(std::move(send)) {}

  // Accounts, by their user names; without one nothing is sent.
  void sendGMUpdatePW(const QString& updateName, const QString& updatePW) const;  // another password
  void sendGMSaveObjectMsg(const QString& ktName) const;                          // freezes it
  void sendGMKTMsg(const QString& ktName) const;                                  // puts its player out
  void sendGMMsgToPlayer(const QString& toUserName, const QString& msg) const;

  void sendGMAllMsg(const QString& msg) const;      // a notice for everybody on the server
  void sendGMAllChatMsg(const QString& msg) const;  // a line in the chat of every table

  void getNameListBySaveDate() const;         // asks who is on the server
  QString getGMUseRoomAllPlayerInfo() const;  // the last answer to that
 private:
  Send send_;
};
