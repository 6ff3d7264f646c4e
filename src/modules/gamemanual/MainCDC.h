#pragma once
#include "widgets/FeatureModule.h"
#include "widgets/PagerUI.h"
#include "widgets/ReturnBtnUI.h"
#include "widgets/TabsUI.h"

namespace gamemanual {

// The manual: four tabs, and under each a few pages to leaf through.
class MainCDC : public FeatureModule {
 public:
  MainCDC();
  void open(const Event& request) override;  // at its first page

 private:
  struct Tabs : TabsUI {
    Tabs();
  };
  void choose(int tab);
  void showPage(int page);

  Picture background_{"gamemanual", "GameHelpBGPic"}, header_{"gamemanual", "GameLobbyHeadBGPic"};
  ReturnBtnUI returnBtn_{"gamemanual"};
  TextField title_;
  Tabs tabs_;
  Picture content_;
  FenYeUI pager_{"gamemanual"};
  int tab_ = 0, page_ = 1;
};

}  // namespace gamemanual
