#pragma once
// Takes the player to where a friend or the partner is. That can take several steps: leaving the table,
// changing servers, entering the other table. Each waits for a server, so the client controller, which owns
// this, calls again after every one of them.
#include <QString>

class ChoiceSeat;

class LocationFollower {
 public:
  explicit LocationFollower(ChoiceSeat& seat) : seat_(seat) {}

  // Where to: "<game type>_<server>_<table>", table 0 for the lobby; "" for nowhere. Outlives the sign-in,
  // since the way can lead through another one.
  QString& locate() const;

  void goWithFriend(const QString& location);      // or with the partner
  void joinTable(const QString& tableId);          // an invitation on this server
  void tryToGoToTheLocation(bool showPromptFlag);  // the next step; the flag: says when the player is there

 private:
  void giveUp(const QString& message);

  ChoiceSeat& seat_;
};
