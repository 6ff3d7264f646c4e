#pragma once
#include "platform/view/TextField.h"
#include "widgets/CloseBtnUI.h"
#include "widgets/FeatureModule.h"
#include "widgets/ResourceUI.h"
#include "widgets/TabsUI.h"

namespace matchinstructions {

// Explains the competition: an introduction with the picture of the season, and the rules in three parts.
class MainCDC : public FeatureModule {
 public:
  MainCDC();
  void open(const Event& request) override;

 private:
  void showTab(int tab);
  void showRule(int rule);
  void loadPicture(const QString& file);

  int season_ = 0;
  QString seasonType_;
  Picture background_{"matchinstructions", "BGPic"}, heading_{"matchinstructions", "IntroductionTextPic"},
      textBackground_{"matchinstructions", "TextBGPic"};
  CloseBtnUI closeBtn_;
  TabsUI tabs_, rules_;
  ResourceUI picture_;
  TextField text_;
};

}  // namespace matchinstructions
