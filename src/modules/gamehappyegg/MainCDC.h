#pragma once
#include "gamehappyegg/ErnieUI.h"
#include "gamehappyegg/PromptOfLotteryUI.h"
#include "widgets/FeatureModule.h"
#include "widgets/NumberPlateUI.h"
#include "widgets/ReturnBtnUI.h"

namespace gamehappyegg {

// The egg machine gives out prizes for copper tokens, one egg or ten at a time. The server draws them.
class MainCDC : public FeatureModule {
 public:
  MainCDC();
  void open(const Event& request) override;
  bool mayEnd() const override { return FeatureModule::mayEnd() && !ernie_.hasResult(); }

 private:
  void askForTokens();
  void showTokens(int count);
  void chooseDraw();
  void drawEggs(int count);
  void drawComplete(const XmlNode& answer);

  Picture background_{"gamehappyegg", "PaneBGPic"};
  ReturnBtnUI returnBtn_{"gamehappyegg"};
  NumberPlateUI tokens_{"gamehappyegg", "IcurrencyBgPic", "Number"};
  ErnieUI ernie_;
  PromptOfLotteryUI prompt_;

  std::optional<int> cutokens_;  // unknown until the server has told
};

}  // namespace gamehappyegg
