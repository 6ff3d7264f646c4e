#pragma once
#include "platform/view/Clip.h"
#include "platform/view/Picture.h"
#include "platform/view/TextField.h"
#include "text/ui/popup/NoticeQueueUI.h"
#include "widgets/ResourceUI.h"

// The banner of unlocked achievements, each with its picture, its name and the title that it grants.
class ChengJiuShowerUI : public NoticeQueueUI {
 public:
  ChengJiuShowerUI();
  void showCompleteAchievement(const QString& completeAchievement);  // "<id>_<name>", perhaps with
                                                                     // "_<title>", joined by ","

 private:
  bool fill(const QString& item) override;
  void step(int frame) override;
  bool hasRoom() const override;  // a prompt stands in the same place, and is read first

  Sprite titleRow_;
  Picture background_{"text", "AchievementBGPic"}, ribbon_{"text", "AchievementTitlePic"};
  Picture placeholder_{"text", "AchievementPic"};  // until the real picture has come
  ResourceUI picture_{{.size = {placeholder_.width(), placeholder_.height()}}};
  TextField name_, title_;
  Clip congratulations_{"AchievementCongratulationsMC"}, titleEffect_{"AchievementTitleMC"};
};
