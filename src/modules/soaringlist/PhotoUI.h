#pragma once
#include "soaringlist/Boards.h"
#include "widgets/HeldFigureUI.h"
#include "widgets/PortraitUI.h"
#include "widgets/PressAndHold.h"

namespace soaringlist {

// The picture of a listed player. While it is held, the player stands above it, on the stage that all
// pictures share.
class PhotoUI : public Sprite {
 public:
  explicit PhotoUI(int holdTime);
  void show(const Player& player, HeldFigureUI& preview);
  void clear();

 private:
  void showFigure();
  void hideFigure();

  QString figure_;
  HeldFigureUI* preview_ = nullptr;
  bool isHeld_ = false;
  PortraitUI picture_{{.size = {97, 97}, .isCentred = true, .isWhole = true, .isKept = true}};
  PressAndHold hold_;
};

}  // namespace soaringlist
