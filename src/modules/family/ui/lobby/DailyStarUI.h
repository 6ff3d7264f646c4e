#pragma once
#include "widgets/LineUI.h"
#include "widgets/PlayerFigureUI.h"

namespace family {

// The most charming player of the day: figure, charm and name in a frame.
class DailyStarUI : public Sprite {
 public:
  DailyStarUI();
  void show(int uid, int charm, const QString& figure, const QString& nickname);
  void clear();

 private:
  void followPlayer();  // whose new name shows here too, if he is the star

  int uid_ = 0;
  Picture background_{"family", "DailyStarBGPic"}, mask_{"family", "DailyStarMask"};
  PlayerFigureUI figure_;
  LineUI charm_, name_;
};

}  // namespace family
