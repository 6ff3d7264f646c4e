#pragma once
#include "matchscore/RankRowUI.h"
#include "widgets/CloseBtnUI.h"
#include "widgets/FeatureModule.h"
#include "widgets/PagedGrid.h"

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
};

}  // namespace matchscore
