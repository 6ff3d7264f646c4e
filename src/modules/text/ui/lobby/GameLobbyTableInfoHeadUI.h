#pragma once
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
  ThreeStatusWithNoteCommonBtnUI returnBtn_{
      {"text", "GameLobbyReturnBtn", "GameLobbyReturnBtn", "GameLobbyReturnClickBtn", {}}};
  ThreeStatusWithSelectBtnUI youXiTabBtn_{{"text", "YouXiTabBtnPic", "YouXiTabBtnClickPic", {}, {}}};
  ThreeStatusWithSelectBtnUI pkTabBtn_{{"text", "PKTabBtnPic", "PKTabBtnClickPic", {}, {}}};
  ThreeStatusWithSelectBtnUI helpBtn_{{"text", "GameLobbyHelpBtnPic", "GameLobbyHelpSelBtnPic", {}, {}}};
};
