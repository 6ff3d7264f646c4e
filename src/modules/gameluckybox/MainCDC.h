#pragma once
#include "gameluckybox/ExhibitionUI.h"
#include "gameluckybox/HelpUI.h"
#include "gameluckybox/PromptUI.h"
#include "gameluckybox/RewardUI.h"
#include "gameluckybox/ShowAllAwardUI.h"
#include "widgets/ClipOnce.h"
#include "widgets/FeatureModule.h"
#include "widgets/Later.h"
#include "widgets/PlayerFigureUI.h"
#include "widgets/ReturnBtnUI.h"

namespace gameluckybox {

// Treasure chests for diamonds, one or eleven at a time. The server draws the prizes; a reveal opens the
// chests. Between purchases a figure wears the outfits that may be won, one after the other.
class MainCDC : public FeatureModule {
 public:
  MainCDC();
  void open(const Event& request) override;
  bool mayEnd() const override { return FeatureModule::mayEnd() && bought_.empty() && !isRevealing(); }

 private:
  void getChestAward(const XmlNode& answer);
  void showNextOutfit();
  void stopChangeClothesMC();  // and the outfits with it

  void ask(int buyType);
  void buy();
  void buyChestComplete(const XmlNode& answer);
  void hear(RewardUI& reward);
  bool isRevealing() const { return has(allAward_) || (reward_.get() && has(*reward_.get())); }
  void showDrawResult();
  void endReveal(Sprite& view);
  void leave();

  Picture background_{"gameluckybox", "LuckyBoxPaneBGPic"};
  Picture light_{"gameluckybox", "RewardBGPic"};  // behind the figure
  PlayerFigureUI figure_{false};
  Clip changeClothesMC_{"ChangeClothesMC"};
  ClipOnce changing_;
  ReturnBtnUI returnBtn_{"gameluckybox"};
  ThreeStatusWithNoteCommonBtnUI helpBtn_, buyLessSilverBtn_, buyMoreSilverBtn_;
  TextField lessPrice_, morePrice_;
  ExhibitionUI exhibition_;
  HelpUI help_;
  PromptUI prompt_;
  Later<RewardUI> reward_{[this](RewardUI& reward) { hear(reward); }};
  ShowAllAwardUI allAward_;

  std::vector<QString> allFigure_;  // the figure in each outfit
  size_t index_ = 0;                // of the next one
  bool changeFlg_ = false;          // the next outfit comes with a puff of stars
  Timer outfits_{[this] { showNextOutfit(); }};

  std::vector<std::vector<Chest>> bought_;  // purchases that nobody has seen yet
};

}  // namespace gameluckybox
