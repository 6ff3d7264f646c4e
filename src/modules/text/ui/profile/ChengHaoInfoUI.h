#pragma once
#include "text/ui/profile/ShuJuTongJiEntity.h"
#include "widgets/DialogUI.h"
#include "widgets/LineUI.h"
#include "widgets/PagedGrid.h"
#include "widgets/TabsUI.h"
#include "widgets/WebActions.h"

struct ChengHaoRow {
  TitleEntity title;
  bool isSelected = false;
};

class ChengHaoSelUI : public Sprite {
 public:
  ChengHaoSelUI();
  void show(const ChengHaoRow& row);

 private:
  Picture background_{"text", "ChengHaoNormalPic"};
  LineUI title_;
};

// The player's titles by their kinds, to wear one or to take off the one that he wears. Raises
// UpdateChengHaoEvent or "DelChengHaoSuccessEvent" when that is done.
class ChengHaoInfoUI : public DialogUI {
 public:
  ChengHaoInfoUI();

  void setAllTitle(const QList<TitleEntity>& titles) { titles_ = titles; }  // from the next look on
  void open();

 private:
  void showKind(int kind);
  void select(int row);  // -1: none
  void wear();
  void takeOff();

  QList<TitleEntity> titles_;
  TabsUI kinds_;
  GeRenWuPinPageBtnUI pager_;
  PagedGrid<ChengHaoSelUI> rows_{
      pager_, {.columns = 1, .rows = 5, .stepX = 290, .stepY = 90, .empty = "No such titles yet."}};
  int selected_ = -1;
  ThreeStatusWithNoteCommonBtnUI delBtn_, wearBtn_, cancelBtn_;
  WebActions web_{this};
};
