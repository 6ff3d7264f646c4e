#pragma once
#include <deque>

#include "platform/view/ScrollArea.h"
#include "text/ui/lobby/AllFaXianBtnGfxUI.h"

// The lower half of the discover panel: a scrolling grid of the buttons that open the game's features. Raises
// the events of AllFaXianBtnInfoConstant.
class FaXianGfxUI : public Sprite {
 public:
  FaXianGfxUI();
  void showBtnTypeByIsLoginFlg(int isLoginFlg);  // 0: no game server is signed in
  void showTiShi(bool show, int faxianBtnID);

 private:
  Picture background_{"text", "GameLobbyBGPic"};
  ScrollArea scroll_;
  std::deque<AllFaXianBtnGfxUI> buttons_;
  Picture head_{"text", "GameLobbyHeadBGPic"}, title_{"text", "DiscoverHeadTitlePic"};
};
