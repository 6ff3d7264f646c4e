#pragma once
#include <map>

#include "halloffame/ChampionUI.h"
#include "platform/view/Clip.h"
#include "widgets/CloseBtnUI.h"
#include "widgets/FeatureModule.h"
#include "widgets/PlayerFigureUI.h"

namespace halloffame {

// The champions of the competition, season by season, three at a time; the chosen one stands above them with
// his trophy. A season that is over never changes, so it is asked for once.
class MainCDC : public FeatureModule {
 public:
  MainCDC();
  void open(const Event& request) override;

 private:
  void showSeason(int number);
  void heard(int asked, const XmlNode& answer);
  void tellNewcomer(const QString& words);
  void show(const Season& season);
  void showPage(int page);
  void choose(int cell);

  std::map<int, Season> seasons_;
  Season season_;         // on show
  bool isFresh_ = false;  // the latest season was asked for since the opening
  int page_ = 0;

  Picture background_{"halloffame", "BGPic"};
  CloseBtnUI closeBtn_;
  ThreeStatusWithNoteCommonBtnUI previousBtn_, nextBtn_, leftBtn_, rightBtn_;
  TextField hint_;
  Picture noChampion_{"halloffame", "NoChampionPic"};
  LineUI ordinal_, seasonName_, name_, score_;
  PlayerFigureUI figure_{false};
  Clip trophy_{"JiangBeiMC"};
  ChampionUI cells_[3];
};

}  // namespace halloffame
