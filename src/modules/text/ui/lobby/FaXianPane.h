#pragma once
#include <deque>

#include "platform/view/ScrollArea.h"
#include "text/ui/lobby/AllFaXianBtnGfxUI.h"

// The discover panel: a scrolling grid of the buttons that open the game's features, and a notice that some
// of them need a game server. Raises the events of AllFaXianBtnInfoConstant.
class FaXianPane : public Sprite {
 public:
  FaXianPane();

  void showMessageByIsLoginFlg(bool hasServer);  // without one, some buttons are grey
  void showTiShi(int faxianBtnID, bool waits);   // the mark of what waits behind a button

 private:
  Picture background_{"text", "GameLobbyBGPic"};
  ScrollArea scroll_;
  std::deque<AllFaXianBtnGfxUI> buttons_;
  Picture head_{"text", "GameLobbyHeadBGPic"}, title_{"text", "DiscoverHeadTitlePic"};
  Picture notice_{"text", "FaXianTiShiPic"};
};
