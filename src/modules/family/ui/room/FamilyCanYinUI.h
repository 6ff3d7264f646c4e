#pragma once
#include "family/util/FamilyGiftConstant.h"
#include "widgets/GiftPicUI.h"
#include "widgets/PickerUI.h"

namespace family {

class FamilyCanYinPropCellUI : public Sprite {
 public:
  FamilyCanYinPropCellUI();
  void show(const GiftInfo& gift);

 private:
  Shape area_;  // can be tapped without a picture too
  GiftPicUI picture_;
};

// The picker for food and drinks. It keeps its tab and its page while it is closed. Raises a
// GiftDiaClickOneGiftEvent for what the player can pay; nothing is paid yet.
class FamilyCanYinUI : public PickerUI {
 public:
  FamilyCanYinUI();
  void initBuildAllList();  // for a new visit

 private:
  void showTab(int category) override;
  void pick(int index) override;
  QString hold(int index) override;

  PagedGrid<FamilyCanYinPropCellUI> cells_;
  int category_ = 0;
  QHash<int, int> pages_;  // in which the player left each category
};

}  // namespace family
