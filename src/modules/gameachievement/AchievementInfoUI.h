#pragma once
#include "gameachievement/AchievementInfoConst.h"
#include "platform/view/TextField.h"
#include "widgets/BarUI.h"
#include "widgets/LineUI.h"
#include "widgets/ResourceUI.h"

namespace gameachievement {

// One achievement and how far the player has come.
struct Progress {
  Achievement achievement;
  int count = 0;
};

// A row of the viewer: the medal, darker the more is missing, the name, what to do for it, and a bar unless
// once is enough.
class AchievementInfoUI : public Sprite {
 public:
  AchievementInfoUI();
  void show(const Progress& progress);

 private:
  void showMask(double share);

  Picture background_{"gameachievement", "LanMuBGPic"}, frame_{"gameachievement", "LanMuKuangPic"};
  ResourceUI icon_{
      {.size = {frame_.width(), frame_.height()}, .isCentred = true, .isWhole = true, .isKept = true}};
  Picture mask_, track_{"gameachievement", "WeiWanChengBGPic"};
  LineUI name_;
  TextField note_;
  BarUI bar_;
  TextField count_;
};

}  // namespace gameachievement
