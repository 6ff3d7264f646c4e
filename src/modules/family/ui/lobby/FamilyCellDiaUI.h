#pragma once
#include "widgets/DigitsUI.h"
#include "widgets/LineUI.h"
#include "widgets/ThreeStatusWithNoteCommonBtnUI.h"

namespace family {

// What a row of the clan list shows: name, members, and the needed score or the charm.
struct FamilyCell {
  QString familyId, name, members, value;
  QString recruitlevel = {};  // "1" and "2" have a mark
  int num = 0;                // its place in the ranking; 0 for none
  bool isOdd = false;
};

// A clan of the list. Raises ClickDetailBtnFunEvent.
class FamilyCellDiaUI : public Sprite {
 public:
  FamilyCellDiaUI();
  void show(const FamilyCell& cell);

 private:
  QString familyId_;
  ThreeStatusWithNoteCommonBtnUI even_, odd_, detailBtn_;
  Picture mark_;  // of the recruitment, or a medal
  DigitsUI num_{"family", "FamilyTabNum"};
  LineUI name_, members_, value_;
};

}  // namespace family
