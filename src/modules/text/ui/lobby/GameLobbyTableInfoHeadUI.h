#pragma once
#include "widgets/ReturnBtnUI.h"
#include "widgets/ThreeStatusWithSelectBtnUI.h"

// The head of the lobby, with the way back, the tabs of the games and the competition, and the help. Raises
// "ClickGameLobbyReturnBtn", "ClickYouXiTabBtnEvent", "ClickPkTabBtnEvent" and "ClickGameLobbyHelpBtn".
class GameLobbyTableInfoHeadUI : public Sprite {
 public:
  GameLobbyTableInfoHeadUI();
  void showYouXiTab();  // as chosen, without an event
  void showHelp(bool show) { helpBtn_.setVisible(show); }

 private:
  void showPkTab();

  Picture background_{"text", "GameLobbyHeadBGPic"};
  ReturnBtnUI returnBtn_{"text"};
  ThreeStatusWithSelectBtnUI youXiTabBtn_{{"text", "YouXiTabBtnPic"}};
  ThreeStatusWithSelectBtnUI pkTabBtn_{{"text", "PKTabBtnPic"}};
  ThreeStatusWithSelectBtnUI helpBtn_{{"text", "GameLobbyHelpBtnPic"}};
};
