#pragma once
#include "common/ui/DigitsUI.h"
#include "common/ui/HeldFigureUI.h"
#include "common/ui/LineUI.h"
#include "text/entity/ShuJuTongJiEntity.h"

// A player's picture, name and value, as all rows of the ranking lists show them.
class PHBPlayerUI : public Sprite {
 public:
  PHBPlayerUI(QPointF picture, QPointF words);
  void show(const QString& largePic, const QString& nickName, const QString& value);

 private:
  ResourceUI picture_{{.size = {97, 97}, .isCentred = true, .isWhole = true, .isKept = true}};
  LineUI name_, value_;
};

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
