#pragma once
#include "widgets/LineUI.h"
#include "widgets/PlayerFigureUI.h"
#include "widgets/PressAndHold.h"
#include "widgets/TransparentShelterUI.h"

namespace couple {

// A player in the hall: his name above his figure. A finger that rests on the figure asks for his card with
// ShowPersonalInfoDiaEvent.
class PartnerUI : public Sprite {
 public:
  static constexpr double kWidth = 210, kHeight = 316;

  PartnerUI();
  void show(int uid, const QString& name, const QString& figure);

 private:
  int uid_ = 0;
  QString shown_;
  PlayerFigureUI figure_;
  LineUI name_;
  TransparentShelterUI touched_;  // all of the figure, whatever shape it has
  PressAndHold hold_;
};

}  // namespace couple
