#pragma once
#include <deque>

#include "text/ui/results/JieSuanZoneCellUI.h"
#include "widgets/DialogUI.h"

// All players of a game, camp by camp: the own camp first, then the winners, then the others. Raises
// "CloseJieSuanUIEvent".
class JieSuanDiaUI : public DialogUI {
 public:
  JieSuanDiaUI();
  void showAllInfo(const GameResultEntity& result);

 private:
  void close() override { raise("CloseJieSuanUIEvent"); }
  struct Head {
    Picture camp, win{"text", "JieSuanZhenYingWinIconPic"};
  };

  Sprite page_;                                   // shown as one picture
  Picture village_{"text", "JieSuanVillagePic"};  // below short lists
  std::array<TextField, 3> titles_;
  std::array<Head, 4> heads_;
  std::deque<JieSuanZoneCellUI> cells_;
};
