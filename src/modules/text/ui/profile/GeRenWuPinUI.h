/*
 * Declares the items tab and its cell, which the grid creates and fills through show as pages
 * turn.
 */
#pragma once
#include "text/ui/profile/ShuJuTongJiEntity.h"
#include "widgets/LineUI.h"
#include "widgets/PagedGrid.h"
#include "widgets/ResourceUI.h"

// One item with its count; it takes no touches.
class GeRenWuPinCellUI : public Sprite {
 public:
  GeRenWuPinCellUI();
  void show(const PropEntity& prop);

 private:
  Picture background_{"text", "PropBGPic"}, plate_{"text", "GiftCellCountBGPic"};
  ResourceUI picture_{{.size = {50, 50}, .isCentred = true, .isWhole = true}};
  // Measured by plate_ in the constructor, so it has to be declared after it.
  LineUI count_;
};

// The items tab of a profile: what the player owns, 16 to a page.
class GeRenWuPinUI : public Sprite {
 public:
  GeRenWuPinUI();
  void setInfoFun(const ShuJuTongJiEntity& player);
  void clear();

 private:
  Picture background_{"text", "GeRenWuPinBGPic"};
  GeRenWuPinPageBtnUI pager_;
  // Built with pager_, which therefore has to stand before it.
  PagedGrid<GeRenWuPinCellUI> props_{
      pager_, {.columns = 4, .rows = 4, .stepX = 160, .stepY = 165, .empty = "No items yet."}};
};
