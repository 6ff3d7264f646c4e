#pragma once
#include "family/entity/Answers.h"
#include "family/ui/lobby/FamilyApplyRequestUI.h"
#include "widgets/ColumnUI.h"
#include "widgets/DialogUI.h"
#include "widgets/PortraitUI.h"

namespace family {

// All that is known of one clan, and the way to apply to it: with a few words where it recruits, and at once
// where it still looks for founders. Raises FamilyApplyRequestEvent for the clan that it shows.
class FamilyCellDetailInfoUI : public DialogUI {
 public:
  FamilyCellDetailInfoUI();
  // With the type of the list that the clan stood in; "" for who may not apply.
  void showFamilyCellDetailInfo(const FamilyDetail& family, const QString& conditionType);

 private:
  void apply();

  QString familyId_, conditionType_;
  int targetScore_ = 0;
  Picture captions_{"family", "FamilyDetailCaptionsPic"};
  LineUI name_, profile_;
  ColumnUI facts_;
  TextField introduction_;
  PortraitUI leaderPic_;
  ThreeStatusWithNoteCommonBtnUI applyBtn_;
  FamilyApplyRequestUI familyApplyRequestUI_;
};

}  // namespace family
