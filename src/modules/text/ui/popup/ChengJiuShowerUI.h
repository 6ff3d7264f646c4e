#pragma once
#include "platform/view/Clip.h"
#include "platform/view/Picture.h"
#include "platform/view/TextField.h"
#include "text/ui/popup/NoticeUI.h"
#include "widgets/ResourceUI.h"

// The card of an unlocked achievement, with its picture, its name and the title that it grants.
class ChengJiuShowerUI : public NoticeUI {
 public:
  ChengJiuShowerUI();

 private:
  void fill(const QString& item) override;  // "<id>_<name>", perhaps with "_<title>"
  bool step(int frame) override;

  Sprite titleRow_;
  Picture background_{"text", "AchievementBGPic"}, ribbon_{"text", "AchievementTitlePic"};
  Picture placeholder_{"text", "AchievementPic"};  // until the real picture has come
  ResourceUI picture_{{.size = {placeholder_.width(), placeholder_.height()}}};
  TextField name_, title_;
  Clip congratulations_{"AchievementCongratulationsMC"}, titleEffect_{"AchievementTitleMC"};
};
