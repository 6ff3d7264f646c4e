#pragma once
#include "common/ui/FeatureModule.h"
#include "common/ui/NumberPlateUI.h"
#include "common/ui/WebActions.h"
#include "gamehappyegg/ErnieUI.h"
#include "gamehappyegg/PromptOfLotteryUI.h"

namespace gamehappyegg {

// The egg machine gives out prizes for copper tokens, one egg or ten at a time. The server draws them.
class MainCDC : public FeatureModule {
 public:
  MainCDC();
  void open(const Event& request) override;

 private:
  void showTokens(int count);
  void chooseDraw();
  void draw(int count);
  void drawComplete(const XmlNode& answer);

  Picture background_{"gamehappyegg", "PaneBGPic"};
  ThreeStatusWithNoteCommonBtnUI returnBtn_;
  NumberPlateUI tokens_{"gamehappyegg", "IcurrencyBgPic", "Number"};
  ErnieUI ernie_;
  PromptOfLotteryUI prompt_;

  int cutokens_ = 0;
  WebActions web_;
};

}  // namespace gamehappyegg
