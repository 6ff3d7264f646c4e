#pragma once
#include <array>

#include "text/ui/ranking/PHBCellUI.h"
#include "widgets/PagedGrid.h"
#include "widgets/ReturnBtnUI.h"
#include "widgets/TabsUI.h"
#include "widgets/WebActions.h"

// The seven ranking lists: a tab for each, the player's own value and sixty others. A list is asked for once
// at each opening. Raises CompleteAchievementEvent and CompleteNewTaskEvent.
class PaiHangBangUI : public Sprite {
 public:
  PaiHangBangUI();
  void initPaiHangBang();  // begins with the scores

 private:
  struct Board {
    std::vector<PHBEntity> players;  // none: not here yet
    std::optional<int> ownValue;
  };
  void showBoard(int board);
  void askForBoard();
  void hear(int board, const XmlNode& answer);
  void offerAgain(int board);
  void showPlayers();
  void showOwn();
  void updateMyInfo();

  int shown_ = 0;
  std::array<Board, 7> boards_;
  WebActions web_;  // its answers also tell what the player has completed, so they count after it has closed
  Picture background_{"text", "PhbBGPic"}, boardBackground_, ownBackground_{"text", "PHBMeBGPic"};
  ReturnBtnUI returnBtn_{{"text", "GameLobbyReturnBtn", Hover::Pressed}};
  TabsUI tabs_;
  PHBPlayerUI own_;
  GeRenWuPinPageBtnUI pager_;
  HeldFigureUI preview_{"PHBImageBGPicMC"};
  PagedGrid<PHBCellUI> list_{
      pager_, {.columns = 1, .rows = 6, .stepX = 496, .stepY = 140, .empty = "Nobody is listed yet."}};
};
