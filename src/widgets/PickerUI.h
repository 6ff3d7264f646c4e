#pragma once
// What the panels above a footer share, from which the player picks a gift or an expression: tabs, ten cells
// with their pager, and a tip over the cell under a resting finger. One that was held can still be picked by
// the tap that follows. When picking closes the panel, another quick tap reaches nobody below. A derived
// class adds its grid and fills it.
#include "platform/view/Shape.h"
#include "widgets/PagedGrid.h"
#include "widgets/ShieldUI.h"
#include "widgets/TabsUI.h"
#include "widgets/TipTextUI.h"

class PickerUI : public Sprite {
 protected:
  struct Look {
    double height = 0;
    QString package = "text";
    QString background = {};  // a picture; without one a shade of that height
  };
  PickerUI(const TabsUI::Places& tabs, const Look& look);
  void addCells(PagedCells& cells, double left, double top);
  void openTab(int id);

  virtual void showTab(int id) = 0;     // from its first page, with nothing selected
  virtual void pick(int index) = 0;     // an item of the grid
  virtual QString hold(int index) = 0;  // its tip; "" for none

  TabsUI tabs_;
  DJSCPageBtnUI pager_;

 private:
  Shape shade_;
  Picture background_, tabsBackground_;
  TipTextUI tip_;
  ShieldUI shield_;
};
