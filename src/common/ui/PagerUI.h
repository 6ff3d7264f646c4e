#pragma once
#include "common/ui/ThreeStatusWithNoteCommonBtnUI.h"
#include "platform/view/TextField.h"

// The two pagers: a strip to stand under a list and a column to stand beside a grid. A pager counts no pages:
// it shows "<current>/<total>", enables its buttons by that and raises "ClickPrevPageBtnEvent" or
// "ClickNextPageBtnEvent".
class PagerUI : public Sprite {
 public:
  struct Look {
    QString package;
    QString background;
    QString prev, prevClick, prevDisabled;
    QString next, nextClick, nextDisabled;
    bool isColumn = false;
    double textSize = 26;
  };
  explicit PagerUI(const Look& look);

  void setContentText(int currentPage, int totalPage);

 protected:
  Picture background_;
  ThreeStatusWithNoteCommonBtnUI prev_, next_;
  TextField text_;
};

class GeRenWuPinPageBtnUI : public PagerUI {
 public:
  GeRenWuPinPageBtnUI();
};

class DJSCPageBtnUI : public PagerUI {
 public:
  DJSCPageBtnUI();
  void shopPrevDisBtn() { prev_.showDisBtn(); }
  void showPrevNomalBtn() { prev_.showNomalBtn(); }
  void shopNextDisBtn() { next_.showDisBtn(); }
  void showNextNomalBtn() { next_.showNomalBtn(); }
};
