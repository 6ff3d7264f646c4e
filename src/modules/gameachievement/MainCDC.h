#pragma once
#include "gameachievement/AchievementInfoUI.h"
#include "widgets/FeatureModule.h"
#include "widgets/PagedGrid.h"
#include "widgets/ReturnBtnUI.h"
#include "widgets/TabsUI.h"

namespace gameachievement {

// Shows how far a player has come: five kinds of achievements under tabs that count those done. The event
// that opens it may name another player.
class MainCDC : public FeatureModule {
 public:
  MainCDC();
  void open(const Event& request) override;

 private:
  void showCounters(const XmlNode& answer);
  void count();
  void showKind(int kind);

  Picture background_{"gameachievement", "AchievementBGPic"};
  ReturnBtnUI returnBtn_{"gameachievement"};
  TextField title_;
  TabsUI tabs_;
  std::vector<std::unique_ptr<TextField>> done_;  // under their tabs
  GeRenWuPinPageBtnUI pager_;
  PagedGrid<AchievementInfoUI> rows_;
  QHash<QString, int> counters_;  // by type
};

}  // namespace gameachievement
