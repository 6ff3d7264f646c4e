#pragma once
#include "platform/core/TypedEvent.h"
#include "platform/view/InputField.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

struct GoPageFields {
  int page = 0;  // as typed: there may be no such page
};
using GoPageEvent = TypedEvent<"GoPageEvent", GoPageFields>;

// The pagers: a strip to stand under a list, with a field for a page number if wanted, and a column to stand
// beside a grid. A pager counts no pages: it shows "<current>/<total>", enables its buttons by that and
// raises "ClickPrevPageBtnEvent", "ClickNextPageBtnEvent" or GoPageEvent. PagedGrid does the rest.
class PagerUI : public Sprite {
 public:
  struct Look {
    QString package;
    QString background;
    QString prev, next;
    bool isColumn = false;
    double textSize = 26;
    QString prevDisabled = {}, nextDisabled = {};  // where they differ from their rows in pictures.tsv
    QString field = {}, go = {};                   // none: without a page number to type
  };
  explicit PagerUI(const Look& look);

  void setContentText(int currentPage, int totalPage);
  bool repeatsPage = false;  // in its field; an empty one then means page 0

 protected:
  Picture background_;
  ThreeStatusWithNoteCommonBtnUI prev_, next_;
  TextField text_;

 private:
  void addField(double left);
  void goPage();

  Picture field_;
  InputField number_;
  ThreeStatusWithNoteCommonBtnUI go_;
};

// The small strip, in the pictures of the module that shows it.
class FenYeUI : public PagerUI {
 public:
  explicit FenYeUI(const QString& package, bool hasField = false);
};

// The wide strip with slim arrows.
class PageBtnUI : public PagerUI {
 public:
  explicit PageBtnUI(const QString& package);
};

// The wide strip with small ones.
class AwardPageBtnUI : public PagerUI {
 public:
  explicit AwardPageBtnUI(const QString& package, const QString& background = "PageBGPic");
};

class GeRenWuPinPageBtnUI : public PagerUI {
 public:
  explicit GeRenWuPinPageBtnUI(const QString& package = "text");
};

class DJSCPageBtnUI : public PagerUI {
 public:
  DJSCPageBtnUI();
};
