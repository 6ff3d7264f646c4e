#pragma once
#include "couple/CoupleCellUI.h"
#include "couple/FaTieUI.h"
#include "couple/UnmarriedUI.h"
#include "widgets/Blessings.h"
#include "widgets/FeatureModule.h"
#include "widgets/PagedGrid.h"
#include "widgets/ReturnBtnUI.h"
#include "widgets/TabsUI.h"

namespace couple {

// The couple hall: couples by popularity or by sweetness, whom the player blesses with flowers, and the board
// on which singles introduce themselves. It begins anew at every opening.
class MainCDC : public FeatureModule {
 public:
  MainCDC();
  void open(const Event& request) override;
  bool mayEnd() const override {
    return FeatureModule::mayEnd() && !blessings_.isRunning() && faTie_.words().isEmpty();
  }

 private:
  enum Tab { Popular = 1, Sweet, Singles };

  void turnTo(int tab, int page);
  void getPage(int tab, int page);
  void showTab(int tab);
  void showCoupleList(int tab, const XmlNode& answer);
  void showUnmarriedList(const XmlNode& answer);
  void blessed(const BlessedEvent& blessing);
  void postNotice();
  void deleteNotice(const GmDeleteEvent& wish);
  static QString forBoard(const QStringList& values);

  int tab_ = Popular;
  bool isGetData_ = false;  // the player has turned a page: he waits for it before he turns another
  Picture background_{"couple", "CoupleBGPic"};
  ReturnBtnUI returnBtn_{"couple"};
  ThreeStatusWithNoteCommonBtnUI faTieBtn_;
  TabsUI tabs_;
  Sprite couplePage_, singlesPage_;
  FenYeUI couplePager_{"couple", true}, singlesPager_{"couple", true};
  PagedGrid<CoupleCellUI> couples_;
  PagedGrid<UnmarriedUI> singles_;
  FaTieUI faTie_;
  Blessings blessings_;
};

}  // namespace couple
