#pragma once
#include "text/ui/profile/ShuJuTongJiEntity.h"
#include "widgets/LineUI.h"
#include "widgets/PortraitUI.h"

// The clan tab of a profile.
class PersonalJiaZuUI : public Sprite {
 public:
  PersonalJiaZuUI();
  void setJiaZuInfo(const ShuJuTongJiEntity& player);
  void clear();

 private:
  Picture background_{"text", "JiaZuBGPic"}, captions_{"text", "JiaZuCaptionsPic"},
      house_{"text", "JiaZuNonePic"};  // without a clan
  Sprite clan_;
  TextField introduction_;
  LineUI name_, leader_, tag_, founded_, members_, none_;
  PortraitUI leaderPic_{{.size = {168, 168}, .isCentred = true}};
};
