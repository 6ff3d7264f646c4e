#pragma once
#include "family/entity/Answers.h"
#include "family/ui/lobby/CreateFamilyDiaUI.h"
#include "family/ui/lobby/FamilyCellDetailInfoUI.h"
#include "family/ui/lobby/FamilyCellDiaUI.h"
#include "widgets/DialogUI.h"
#include "widgets/NumberPlateUI.h"
#include "widgets/PagedGrid.h"
#include "widgets/TabsUI.h"

namespace family {

// Where a player finds clans: those that recruit, those that still look for founders, and the ranking. Who
// has no clan lives here, and may apply or found one of his own; for others it is a dialog to look around in.
//
// Raises ClickTabIconEvent for each page that it wants. Every one ends in one of the three calls below, but
// for those that a newer one has made useless. Raises ClickDetailBtnFunEvent, FamilyApplyRequestEvent and
// ClickFamilyFoundEvent too.
class FamilyListDiaUI : public DialogUI {
 public:
  enum Tab { ZhaoMu = 1, DengDai, PaiHang };  // recruiting, in founding, the ranking

  FamilyListDiaUI();
  void open(Tab tab, int location);  // on its first page; the owner puts it on the screen

  void showAllFamilyCell(const FamilyList& list);
  void showAllFamilyRankCell(const FamilyList& list);
  void showFailure();
  void showFamilyCellDetailInfo(const FamilyDetail& family);

 private:
  void clickTab(Tab tab);
  void refresh();
  void search();
  void ask(int page, const QString& showflag = "1");
  void showList(std::vector<FamilyCell> cells, int page, int pageCount);
  void showCounts();  // once the server has told them
  void setCurrentLocation(int location);
  QString listType() const { return QString::number(conditionType_ - ZhaoMu); }

  Tab conditionType_ = ZhaoMu;
  int pageNum_ = 1;       // the page last asked for
  QString conditionStr_;  // what its clans must have in their names
  QString detailType_;    // of the list from which details were last asked for
  int currentLocation_ = 0;
  bool isGetData_ = false;  // a tab was touched; until its list is there the others wait
  QString recruitTaotalCount_, createTaotalCount_;

  TextField title_;
  Picture searchBG_{"family", "SearchBG"};
  InputField search_;
  ThreeStatusWithNoteCommonBtnUI searchBtn_, createBtn_, refreshBtn_;
  TabsUI tabs_;
  NumberPlateUI createCount_{"family", "FamilyTabNumBG", "FamilyTabNum"},
      recruitCount_{"family", "FamilyTabNumBG", "FamilyTabNum"};
  Picture name_{"family", "FamilyMingChengPic"}, members_{"family", "FamilyShuLiangPic"}, value_;
  FenYeUI pager_{"family"};
  PagedGrid<FamilyCellDiaUI> cells_;
  CreateFamilyDiaUI createFamilyDiaUI_;
  FamilyCellDetailInfoUI detailInfoUI_;
};

}  // namespace family
