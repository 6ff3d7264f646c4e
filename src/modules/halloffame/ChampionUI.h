#pragma once
#include "halloffame/Season.h"
#include "widgets/DigitsUI.h"
#include "widgets/LineUI.h"
#include "widgets/PortraitUI.h"

namespace halloffame {

// A champion among those of his season: the day, his picture, his name, the date and his score.
class ChampionUI : public Sprite {
 public:
  ChampionUI();
  void show(const Champion& champion);
  void setChosen(bool isChosen) { frame_.setVisible(isChosen); }

 private:
  Picture background_{"halloffame", "CellBGPic"}, frame_{"halloffame", "CellSelectedPic"};
  Picture sign_{"halloffame", "QiPic"};
  DigitsUI number_{"halloffame", "Number"};
  PortraitUI picture_{{.size = {110, 110}, .isCentred = true, .isWhole = true, .isKept = true}};
  LineUI name_, date_, score_;
};

}  // namespace halloffame
