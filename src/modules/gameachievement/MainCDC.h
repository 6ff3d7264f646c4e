#pragma once
#include "gameachievement/AchievementInfoUI.h"
#include "widgets/FeatureModule.h"
#include "widgets/ListNoteUI.h"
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
  void ask();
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
  ListNoteUI note_{32};  // where there are no rows yet

  int uid_ = 0, kind_ = 0;
  std::optional<QHash<QString, int>> counters_;  // by type; none until the server has told them
};

}  // namespace gameachievement
