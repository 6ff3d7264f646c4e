#pragma once
#include "text/ui/profile/ShuJuTongJiEntity.h"
#include "widgets/DigitsUI.h"
#include "widgets/HeldFigureUI.h"
#include "widgets/PHBPlayerUI.h"

struct PHBRow {
  PHBEntity player;
  int place = 0;  // from 0
  QString background;
  HeldFigureUI* preview = nullptr;  // shared by all rows
};

// One row of a list: a crown for the first three, the place for all others. While it is held, the player
// stands above it.
class PHBCellUI : public Sprite {
 public:
  PHBCellUI();
  void show(const PHBRow& row);

 private:
  void showUserFigure();
  void outBtn();

  PHBRow row_;
  Picture background_, crown_, over_{"text", "PHBNormalPlayerOverBGPic"};
  DigitsUI place_{"text", "PHBNumber"};
  PHBPlayerUI player_;
  PressAndHold hold_{*this, 300, [this] { showUserFigure(); }};
};
