#pragma once
// The friend module of this sign-in, and what it does beyond its own screens: lines to the common server, the
// marks in the tab bar, the way to a friend's table. The client controller owns it and shows the module as
// one of its screens.
#include "widgets/FriendsModule.h"

class ChoiceSeat;

class FriendRelay : public Notifier {
 public:
  explicit FriendRelay(ChoiceSeat& seat) : seat_(seat) {}
  void initFriendClientPane();  // once the player is known

  std::unique_ptr<FriendsModule> module;  // none before that, or without its package

 private:
  void sendFriendMessage(const SendFriendMessageEvent& message);

  ChoiceSeat& seat_;
};
