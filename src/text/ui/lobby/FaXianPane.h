#pragma once
#include "text/ui/lobby/GameGfxUI.h"

// The upper half of the discover panel: a notice that some features need a game server. It passes on the
// events of the buttons below and sets their marks.
class FaXianPane : public Sprite {
 public:
  explicit FaXianPane(GameGfxUI& gameGfxUI);

  void showMessageByIsLoginFlg(int isLoginFlg);  // 0: no game server is signed in, some buttons are grey
  // Marks of what waits behind a button
  void setNextOnlineAwardTiShi(bool waits);
  void showLobbySignBtn(int signAlert);  // 1: a check-in or its award waits
  void showTaskBtnShine(bool waits);
  void showMailMovie(bool waits);

 private:
  FaXianGfxUI& buttons_;
  Picture notice_{"text", "FaXianTiShiPic"};
};
