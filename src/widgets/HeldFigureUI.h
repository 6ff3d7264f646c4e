#pragma once
#include "platform/view/Clip.h"
#include "widgets/PlayerFigureUI.h"

// The figure of a player whose row in a list is held, on a little stage above it. The owner adds this when
// the hold begins, with the stage's foot at the origin, and takes it off when the finger goes:
//   HeldFigureUI preview_{"PHBImageBGPicMC"};
// The stage is a carried clip: dark on its frame 1, lit on the last one, and its child `PT_Avatar` marks
// where the figure stands.
class HeldFigureUI : public Sprite {
 public:
  explicit HeldFigureUI(const QString& stage, double scale = 1.15, bool hasPet = true);

  void show(const QString& figure);  // "": the stage stays dark
  void clear();

 private:
  Clip stage_;
  PlayerFigureUI figure_;
};
