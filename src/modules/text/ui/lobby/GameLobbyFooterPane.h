#pragma once
#include <array>

#include "platform/view/Clip.h"
#include "platform/view/Picture.h"
#include "platform/view/Shape.h"

// The tab bar at the bottom of the main screens. It marks the tab that is touched and raises
// "OpenXiaoXiEvent" (messages), "OpenHaoYouEvent" (friends), "OpenYouXiEvent" (game), "OpenYouFaXianEvent"
// (discover) or "OpenGeRenEvent" (the own profile); the client controller then changes the screen.
class GameLobbyFooterPane : public Sprite {
 public:
  GameLobbyFooterPane();

  // Mark a tab without an event.
  void showFootXiaoXiChose() { choose(kXiaoXi); }
  void showFootYouXiChose() { choose(kYouXi); }
  void showTabBefore() { choose(before_); }  // when the screen of the touched one cannot be opened

  void showUserHaveNewMsg(const QString& hasFlg);  // "0": no unread message
  void showFaXianTiShi(bool show);                 // something waits behind the discover tab

 private:
  enum { kXiaoXi, kHaoYou, kYouXi, kFaXian, kGeRen, kTabCount };
  void choose(int tab);

  struct Tab {
    Picture normal, chosen;
  };
  Shape bar_;
  std::array<Tab, kTabCount> tabs_;
  int chosen_ = kYouXi, before_ = kYouXi;
  Clip newMsg_{"TanHaoMC"}, faXianTiShi_{"TanHaoMC"};  // an exclamation mark; only the second one hops
};
