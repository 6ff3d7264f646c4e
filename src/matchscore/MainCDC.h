#pragma once
#include "common/ui/CloseBtnUI.h"
#include "common/ui/FeatureModule.h"
#include "common/ui/PagedGrid.h"
#include "common/ui/WebActions.h"
#include "matchscore/RankRowUI.h"

namespace matchscore {

// Who stands in the three highest levels of the competition.
class MainCDC : public FeatureModule {
 public:
  MainCDC();
  void open(const Event& request) override;

 private:
  void heard(const XmlNode& answer);

  Picture background_{"matchscore", "BGPic"};
  CloseBtnUI closeBtn_;
  PageBtnUI pager_{"matchscore"};
  PagedGrid<RankRowUI> ranks_{pager_, {.rows = 7, .stepX = 620, .stepY = 120}};
  WebActions web_;
};

}  // namespace matchscore
