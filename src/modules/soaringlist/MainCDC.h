#pragma once
#include "soaringlist/BoardUI.h"
#include "widgets/CloseBtnUI.h"
#include "widgets/FeatureModule.h"
#include "widgets/PagedGrid.h"
#include "widgets/ThreeStatusWithSelectBtnUI.h"

namespace soaringlist {

// The boards of the week and of the month: whose gifts, whose games and which couples stood out. Each opening
// asks for them anew.
class MainCDC : public FeatureModule {
 public:
  MainCDC();
  void open(const Event& request) override;

 private:
  enum Period { Week, Month, kPeriods };

  using Tabs = std::vector<std::unique_ptr<ThreeStatusWithSelectBtnUI>>;
  void addTabs(Tabs& tabs, const QStringList& names, double top, void (MainCDC::*choose)(int));
  void ask();
  void heard(const XmlNode& answer);
  void choosePeriod(int period);
  void chooseCategory(int category);
  void chooseCouples(bool isFlower);
  void showBoards(bool keepsPage);
  void showCouples();

  std::array<Boards, kPeriods> boards_;
  bool areHere_ = false;
  int period_ = Week, category_ = Gifts;
  bool isFlower_ = true;

  Picture background_{"soaringlist", "BiaoShengBGPic"};
  CloseBtnUI closeBtn_;
  ThreeStatusWithNoteCommonBtnUI flowerTitle_, intimacyTitle_;
  Tabs categoryTabs_, periodTabs_;
  AwardPageBtnUI boardPager_{"soaringlist"}, couplePager_{"soaringlist"};
  PagedGrid<BoardUI> boardPages_;
  PagedGrid<CoupleUI> couples_;
  Sprite boardSide_, coupleSide_;
  HeldFigureUI preview_{"FigureSampleBGMC", 1.5, false};
};

}  // namespace soaringlist
